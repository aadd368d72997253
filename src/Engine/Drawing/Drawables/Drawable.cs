using System.Numerics;

namespace Tavro.Engine;

/// <summary>A colour laid over what is drawn, and how much of it: at share 1 a shape is that colour alone, so a hit can flash white.</summary>
public readonly record struct Fill(Colour Colour, float Share)
{
    public static Fill None => default;
}

/// <summary>Decides between two drawables of the same sorting layer and order: first the panel, then what stands further in front.</summary>
public readonly record struct DrawPlace(int Panel, float Front);

/// <summary>Something in the tree that can be seen.</summary>
public abstract class Drawable : Component
{
    /// <summary>So near that it is behind the camera: what stands there is not drawn, though it can be pressed.</summary>
    internal const float HiddenDepth = -100;

    internal int SortingId { get; private set; }

    // Kept by the list of everything that is drawn.
    internal bool Listed;
    internal bool Hidden;
    internal int TreePlace;
    internal int Lateness;
    internal Matrix3x2 DrawnWith;

    /// <summary>Decides before everything else; see <see cref="SortingLayers"/>.</summary>
    public string SortingLayer
    {
        get => SortingLayers.NameOf(SortingId);
        set => SortingId = SortingLayers.IdOf(Vocabulary.Checked(NameKind.SortingLayer, value));
    }

    public int Order { get; set; }

    public Colour Colour { get; set; } = Colour.White;

    /// <summary>How visible it is: 0 is not at all.</summary>
    public virtual float Alpha
    {
        get => Colour.A;
        set => Colour = Colour.WithAlpha(value);
    }

    public Fill Fill { get; set; }

    /// <summary>The colour to draw with, paled by the widgets that it lies on: a figure fades with its window.</summary>
    protected Colour Shown => Colour with { A = Colour.A * AlphaInTree };

    /// <summary>How visible it is by the widgets that it lies on.</summary>
    public virtual float AlphaInTree => Above?.AlphaInTree ?? 1;

    /// <summary>Puts its pictures on the canvas. <paramref name="matrix"/> leads from the object's own space to the world's.</summary>
    public abstract void Draw(ICanvas canvas, in Matrix3x2 matrix);

    /// <summary>The box it fills in its own space, for leaving out what no camera sees; null: always drawn.</summary>
    public virtual Box? Bounds => null;

    /// <summary>Its place within its sorting layer and order. World things stand in front by their depth alone.</summary>
    public virtual DrawPlace PlaceAt(float depth) => new(Panel?.DepthInTree ?? 0, -depth);

    /// <summary>The only part of the world's space that it can be seen in, as a panel cuts off what hangs over its edge.</summary>
    public virtual Box? Clip => Panel?.Window;

    Widget? above;
    int aboveFoundIn;

    /// <summary>The widget that this one lies on.</summary>
    internal Widget? Above
    {
        get
        {
            var version = World.Life.Drawn.TreeVersion;
            if (aboveFoundIn == version) return above;
            aboveFoundIn = version;
            return above = Object.Parent?.GetInParents<Widget>();
        }
    }

    /// <summary>The panel that it lies on, if any.</summary>
    internal Panel? Panel => Above as Panel ?? Above?.Panel;
}
