namespace Tavro.Core;

/// <summary>Puts what its object draws into a sorting layer, once.</summary>
public sealed class SetOrderRenderer : Component
{
    public int orderLayout = 100;
    public string nameLayer = GameLayers.Interface;

    public void SetSpriteRenderer()
    {
        var drawn = Get<Drawable>()!;
        (drawn.Order, drawn.SortingLayer) = (orderLayout, nameLayer);
        Remove();
    }
}

/// <summary>Gives the labels below it one plain colour where their look has two.</summary>
public sealed class FixGradien : Component
{
    public void Fix()
    {
        foreach (var label in Object.GetAll<Label>(true)) label.Ink ??= label.Look?.Style.Colour;
    }
}

/// <summary>Marks what would move aside for a notch in the screen. A desk has none.</summary>
public sealed class FixPositionIphoneX : Component
{
    public float delta = 40;
}

public sealed class Line
{
    public Vector3 p0, p1;
}

/// <summary>A boss's button on a map: the name of its picture at rest, and the picture that shows it pressed.</summary>
public sealed class ImgBossSelect
{
    public string sprNormal = "";
    public Sprite? sprPress;
}

/// <summary>The edges of a picture that keep their size when it is stretched.</summary>
public sealed class AtlasBorder
{
    public string spriteName = "";
    public float left, right, bottom, top;
}
