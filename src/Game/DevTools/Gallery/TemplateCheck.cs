using System.Reflection;
using Tavro.AI;

namespace Tavro.DevTools;

/// <summary>Finds the fields that a template leaves empty, though their classes count on them.</summary>
public static class TemplateCheck
{
    /// <summary>What code finds for itself is [Live]; what a template may leave out has a question mark.</summary>
    public static IEnumerable<string> Unbound(string path)
    {
        var nullability = new NullabilityInfoContext();
        return from component in Templates.Current.Get(path).GetAll<Component>(true)
               from field in component.GetType().GetFields()
               where !field.IsDefined(typeof(LiveAttribute)) && field.GetValue(component) is null
                   && nullability.Create(field).ReadState == NullabilityState.NotNull
               select $"{PlaceOf(path, component.GetType())}: {component.GetType().Name}.{field.Name} gets nothing. Which part has the id '{field.Name}'?";
    }

    /// <summary>What would fail nowhere, and do nothing either.</summary>
    public static IEnumerable<string> Idle(string path) => IdleCues(path).Concat(DeadEnds(path));

    /// <summary>The cues of a figure that nothing will ever call up, since it has no such animation, event or bone.</summary>
    static IEnumerable<string> IdleCues(string path) =>
        from cues in Templates.Current.Get(path).GetAll<AnimationCues>(true)
        let skeleton = cues.figure ?? cues.GetInChildren<Skeleton>(true) ?? cues.GetInParents<Skeleton>()
        where skeleton?.Figure is not null
        from cue in cues.cues
        let name = LackedBy(skeleton, cue)
        where name is not null
        select $"{Templates.Current.PlaceOf(path, name) ?? path + ".xml:1"}: a cue needs '{name}', and {skeleton.Figure!.Name} has nothing of that name";

    static string? LackedBy(Skeleton skeleton, Cue cue)
    {
        if (cue.during != "" && skeleton.Figure!.Find(cue.during) is null) return cue.during;
        if (cue.bone != "" && skeleton.Bone(cue.bone) is null) return cue.bone;
        // Many figures share one list of noises.
        return cue.on == "" || cue is { opens: null, effect: null, strip: null }
            || skeleton.Figure!.Motions.Any(motion => motion.Events.Any(mark => mark.Name == cue.on)) ? null : cue.on;
    }

    /// <summary>States of a tree of decisions that lead nowhere, or have a move that they never make.</summary>
    static IEnumerable<string> DeadEnds(string path) =>
        from state in Templates.Current.Get(path).GetAll<AIState>(true)
        where state.action is null && state.Get<AIAction>() is not null
            || state.transitions.Exists(static step => step is not { decision: not null, trueState: not null, falseState: not null })
        select $"{Templates.Current.PlaceOf(path, state.Object.Name) ?? path + ".xml:1"}: '{state.Object.Name}' needs an action for its move, "
            + "and each of its transitions a decision, a trueState and a falseState";

    /// <summary>The line that names this class, in the template itself or in one that it is made of.</summary>
    static string PlaceOf(string path, Type type) =>
        Templates.Current.All.Prepend(path).Select(name => Templates.Current.PlaceOf(name, type.Name))
            .FirstOrDefault(static place => place is not null) ?? path;
}
