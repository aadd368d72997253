namespace Tavro.Heroes;

/// <summary>A <see cref="SkillEffect"/> that belongs to an animation.</summary>
public sealed class OwnedEffect
{
    /// <summary>The animation.</summary>
    public string during = "";

    /// <summary>The event at which it comes; without one, at the beginning.</summary>
    public string on = "";

    public SceneObject effect = null!;
    public Vector2 offset;

    /// <summary>For what lasts: the animation whose beginning ends it.</summary>
    public string until = "";

    [Live] public SkillEffect? shown;
}

/// <summary>Lets a fighter's animations bring forth the effects of its skills, which strike in its name.</summary>
public sealed class OwnedEffects : Component
{
    public List<OwnedEffect> effects = [];

    BaseCharacterController owner = null!;

    protected override void OnWake()
    {
        owner = Get<BaseCharacterController>()!;
        var figure = GetInChildren<Skeleton>(true)!;
        figure.AnimationStarted += playing => Follow(playing, "");
        figure.EventReached += Follow;
    }

    void Follow(Playing playing, string name)
    {
        foreach (var entry in effects)
        {
            if (entry.until == playing.Name) End(entry);
            if (entry.during != playing.Name || entry.on != name) continue;
            var shown = SkillEffect.Show(entry.effect, owner, entry.offset);
            if (entry.until != "") entry.shown = shown;
        }
    }

    /// <summary>For a fighter that is stopped before the animations that would have ended them.</summary>
    public void EndLasting() => effects.ForEach(End);

    static void End(OwnedEffect entry)
    {
        entry.shown?.End();
        entry.shown = null;
    }

    protected override void OnDisabled() => effects.ForEach(static entry => entry.shown = null);
}
