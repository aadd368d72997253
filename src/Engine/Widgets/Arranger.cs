namespace Tavro.Engine;

/// <summary>Whether things stand in lines or in columns.</summary>
public enum Arrangement { Horizontal, Vertical }

/// <summary>Puts what lies on its object in order, anew whenever a widget there comes, goes or changes its size.</summary>
public abstract class Arranger : Component
{
    bool pending;

    public Arrangement Arrangement { get; set; }

    internal void ArrangeSoon() => pending = true;

    protected internal override void OnEnabled() => Reposition();

    protected internal override void OnLateFrame()
    {
        if (pending) Reposition();
    }

    /// <summary>At once, for code that needs the places in its next line.</summary>
    public void Reposition()
    {
        Arrange();
        pending = false;
    }

    protected abstract void Arrange();
}
