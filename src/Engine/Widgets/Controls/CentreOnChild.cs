using System.Numerics;

namespace Tavro.Engine;

/// <summary>Lets the scroll view on the panel above come to rest only with one of its own children in the middle: pages.</summary>
public sealed class CentreOnChild : Component
{
    /// <summary>The child in the middle gives way to the next when it is pulled farther than this; a notch of the wheel is enough.</summary>
    const float Pull = 60;

    ScrollView? view;

    /// <summary>The child in the middle, or on its way there.</summary>
    [Live] public SceneObject? Centred { get; private set; }

    public event Action<SceneObject>? Changed;

    protected internal override void OnStart()
    {
        view = GetInParents<ScrollView>();
        view?.OnFree.Add(Settle);
    }

    public void CentreOn(SceneObject child)
    {
        (view ??= GetInParents<ScrollView>())?.ShowInMiddle(child);
        if (Centred == child) return;
        Centred = child;
        Failures.TellAll(Changed, child);
    }

    void Settle()
    {
        if (view is null) return;
        var middle = view.Get<Panel>()!.Box.Centre - view.Ahead;
        var children = Object.Children.Where(static child => child.Active).ToList();
        if (children.MinBy(Way) is not { } goal) return;
        var pull = From(goal);
        if (goal == Centred && pull.Length() > Pull) goal = children.Where(child => Vector2.Dot(From(child), pull) < 0).MinBy(Way) ?? goal;
        if (Way(goal) > 1) CentreOn(goal);

        Vector2 From(SceneObject child) => view.Object.ToLocal(new Vector2(child.Position.X, child.Position.Y)) - middle;
        float Way(SceneObject child) => From(child).Length();
    }
}
