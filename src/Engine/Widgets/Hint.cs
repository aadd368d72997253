namespace Tavro.Engine;

/// <summary>Shows something while the mouse rests on its widget.</summary>
public sealed class Hint : Component, IHoverTarget
{
    const float Patience = .3f;

    public SceneObject? Shown { get; set; }

    protected internal override void OnWake() => Show(false);

    protected internal override void OnDisabled() => Show(false);

    public void Hover(bool over)
    {
        CancelCalls();
        if (over) CallLaterInRealTime(Appear, Patience);
        else Show(false);
    }

    void Appear() => Show(true);

    void Show(bool shown)
    {
        if (Shown.Alive()) Shown.Active = shown;
    }
}
