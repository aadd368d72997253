using System.Numerics;

namespace Tavro.Engine;

/// <summary>A text of the interface. What it sets itself wins over its look.</summary>
public class Label : Widget, IPreloads
{
    readonly TextLayout layout = new();
    TextStyle? style;
    string text = "";
    LabelLook? look;
    float fontSize;
    Colour? ink;
    TextAlign? align;
    TextRise? rise;
    bool? wrap;
    TextFit? fit;
    float lineHeight;
    float spacing;
    bool markup = true;

    public string Text
    {
        get => text;
        set
        {
            if (text == value) return;
            text = value ?? "";
            if (Running && Size.X == 0) TellArranger();
        }
    }

    public LabelLook? Look { get => look; set => Change(ref look, value); }

    /// <summary>0 for the look's own.</summary>
    public float FontSize { get => fontSize; set => Change(ref fontSize, value); }

    public Colour? Ink { get => ink; set => Change(ref ink, value); }
    public TextAlign? Align { get => align; set => Change(ref align, value); }
    public TextRise? Rise { get => rise; set => Change(ref rise, value); }
    public bool? Wrap { get => wrap; set => Change(ref wrap, value); }

    /// <summary>Unless it says otherwise, a text that is too large for its rectangle shrinks.</summary>
    public TextFit? Fit { get => fit; set => Change(ref fit, value); }

    public float LineHeight { get => lineHeight; set => Change(ref lineHeight, value); }

    /// <summary>Further free space between two lines.</summary>
    public float Spacing { get => spacing; set => Change(ref spacing, value); }

    /// <summary>Off for names that players gave themselves.</summary>
    public bool Markup { get => markup; set => Change(ref markup, value); }

    /// <summary>How much room the text takes up.</summary>
    public Vector2 TextSize => Layout.Size;

    /// <summary>The size of its letters after the text was made to fit, and whether it still had to be cut.</summary>
    public (float Size, bool IsCut) Fitted => (Layout.FontSize, Layout.IsCut);

    /// <summary>How much it would take up at its full size, on lines of this width; 0 for lines without end.</summary>
    public Vector2 SizeOnLines(float width)
    {
        var free = new TextLayout();
        free.Set(text, Build() with { Wrap = width > 0, Fit = TextFit.Over }, new Box(Vector2.Zero, new Vector2(width, 0)));
        return free.Size;
    }

    /// <summary>Wherever the text is aligned to in or beside its rectangle, it lies in here, outline and all.</summary>
    public override Box? Bounds => Box.Around(Box.Centre, Vector2.Max(Box.Size, Layout.Size * 2) + new Vector2(24));

    internal TextLayout Layout
    {
        get
        {
            layout.Set(text, style ??= Build(), Box);
            return layout;
        }
    }

    TextStyle Build()
    {
        var built = (look?.Style ?? new TextStyle()) with { Markup = markup };
        if (fontSize > 0) built.Size = fontSize;
        if (ink is { } colour) (built.Colour, built.Foot) = (colour, null);
        if (align is { } toSide) built.Align = toSide;
        else if (look is null) built.Align = TextAlign.Centre;
        if (rise is { } height) built.Rise = height;
        if (wrap is { } breaks) built.Wrap = breaks;
        if (lineHeight > 0) built.LineHeight = lineHeight;
        built.LineHeight += spacing / built.Size;
        built.Fit = fit ?? (Size.X > 0 ? TextFit.Shrink : TextFit.Over);
        return built;
    }

    void Change<T>(ref T field, T value)
    {
        field = value;
        style = null;
    }

    public void Preload(Preloader ahead) => Preload(ahead, text);

    /// <summary>For a text that it will be given.</summary>
    public void Preload(Preloader ahead, string later) => ahead.Text(later, style ??= Build());

    public override void Draw(ICanvas canvas, in Matrix3x2 matrix)
    {
        // What cannot be seen yet need not be laid out yet.
        if (text.Length > 0 && Shown is { A: > 0 } shown) canvas.Text(Layout, matrix, shown, Fill);
    }
}
