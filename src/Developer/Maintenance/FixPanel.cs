namespace Tavro.Developer;

/// <summary>Puts the widgets on and below its object in order, the hidden ones too.</summary>
public sealed class FixPanel : Component
{
    /// <summary>An offset of depths.</summary>
    public int index;

    public string atlas = "";

    /// <summary>Keeps the order of drawing, and leaves no two widgets the same depth. A panel's depth orders panels, and stays.</summary>
    public void FixLayerSprite()
    {
        var (shift, last) = (0, (int?)null);
        foreach (var widget in Object.GetAll<Widget>(true).Where(static widget => widget is not Panel).OrderBy(static widget => widget.Depth))
        {
            if (widget.Depth == last) shift++;
            last = widget.Depth;
            widget.Depth += shift;
        }
    }

    public void FixAtlas()
    {
        foreach (var sprite in Object.GetAll<Sprite>(true).Where(static sprite => sprite.Atlas is not null)) sprite.Assign(atlas, sprite.SpriteName);
    }

    public void FixSprite()
    {
        foreach (var sprite in Object.GetAll<Sprite>(true)) sprite.Depth += index;
    }

    public void FixText()
    {
        foreach (var (place, label) in Object.GetAll<Label>(true).Index()) label.Depth = place + index;
    }
}
