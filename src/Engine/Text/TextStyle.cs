using System.Numerics;

namespace Tavro.Engine;

/// <summary>Where lines stand in their box, or to which side of a point.</summary>
public enum TextAlign { Left, Centre, Right }

public enum TextRise { Top, Middle, Bottom }

/// <summary>What a text that is larger than its box does.</summary>
public enum TextFit
{
    /// <summary>Runs over the box's edge.</summary>
    Over,
    /// <summary>Becomes smaller, down to <see cref="TextStyle.LeastSize"/>, then is cut.</summary>
    Shrink,
    /// <summary>Ends with three dots.</summary>
    Cut,
}

/// <summary>How a text looks. Lengths are in the units that it is measured in: 720 to the screen's height for widgets.</summary>
public sealed record TextStyle
{
    public float Size { get; set; } = 20;

    /// <summary>400 is regular, 700 bold, 900 black.</summary>
    public int Weight { get; set; } = 700;

    public bool Italic { get; set; }

    public Colour Colour { get; set; } = new(1, 246 / 255f, 222 / 255f);

    /// <summary>The colour at the foot of the letters, if they change from top to bottom.</summary>
    public Colour? Foot { get; set; }

    public Colour Outline { get; set; } = new(26 / 255f, 20 / 255f, 48 / 255f);

    /// <summary>How far the outline reaches beyond the letters; 0 for none.</summary>
    public float OutlineWidth { get; set; }

    public Colour Shadow { get; set; } = new(26 / 255f, 20 / 255f, 48 / 255f);

    /// <summary>Where the shadow falls, y up; zero for none.</summary>
    public Vector2 ShadowOffset { get; set; }

    public TextAlign Align { get; set; }

    public TextRise Rise { get; set; } = TextRise.Middle;

    /// <summary>From one line to the next, as a multiple of the size.</summary>
    public float LineHeight { get; set; } = 1.3f;

    /// <summary>Further space where the text itself begins a new line, as a multiple of the size.</summary>
    public float ParagraphGap { get; set; }

    /// <summary>Breaks lines at the box's width.</summary>
    public bool Wrap { get; set; }

    public TextFit Fit { get; set; }

    public float LeastSize { get; set; } = 10;

    /// <summary>Off for what players write: brackets and colons stay what they are.</summary>
    public bool Markup { get; set; } = true;
}
