namespace Tavro.Engine;

/// <summary>Lets the scroll view on the panel above come to rest only with one of its own children in the middle: pages.</summary>
public sealed class CentreOnChild : Component
{
    ScrollView? view;

    /// <summary>The child in the middle, or on its way there.</summary>
    [Live] public SceneObject? Centred { get; private set; }

    public event Action<SceneObject>? Changed;

    protected internal override void OnStart()
    {
        view = GetInParents<ScrollView>();
        view?.OnRest.Add(Settle);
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
        var middle = view.Get<Panel>()!.Box.Centre;
        SceneObject? nearest = null;
        var least = float.MaxValue;
        foreach (var child in Object.Children)
        {
            if (!child.Active) continue;
            var way = (view.Object.ToLocal(new System.Numerics.Vector2(child.Position.X, child.Position.Y)) - middle).Length();
            if (way < least) (nearest, least) = (child, way);
        }
        if (nearest is not null && least > 1) CentreOn(nearest);
    }
}
