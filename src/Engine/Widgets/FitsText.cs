using System.Numerics;

namespace Tavro.Engine;

/// <summary>Makes the widget on its object as large as the text on it needs: ribbons, tabs, hints. Every language has its own lengths.</summary>
public sealed class FitsText : Component
{
    string? fitted;

    /// <summary>The first label on it, unless set. It should stretch with the widget.</summary>
    public Label? Label { get; set; }

    /// <summary>The free space beside the text: left and right, above and below.</summary>
    public Vector2 Padding
    {
        get;
        set
        {
            field = value;
            fitted = null;
        }
    }

    public Vector2 Least { get; set; }

    /// <summary>A longer text shrinks or breaks, as its label says; 0 for no limit.</summary>
    public Vector2 Most { get; set; }

    /// <summary>Whether the height follows the text, too. The width of a stretched widget never does.</summary>
    public bool Tall { get; set; }

    protected internal override void OnEnabled()
    {
        Label ??= GetInChildren<Label>();
        Fit();
    }

    protected internal override void OnLateFrame()
    {
        if (Label.Alive() && !ReferenceEquals(Label.Text, fitted)) Fit();
    }

    void Fit()
    {
        if (!Label.Alive() || Get<Widget>() is not { } widget) return;
        fitted = Label.Text;
        var (width, height) = (widget.Size.X, widget.Size.Y);
        if (widget.Stretch is Stretch.None or Stretch.Height) width = Limit(Label.SizeOnLines(0).X + 2 * Padding.X, Least.X, Most.X);
        if (Tall) height = Limit(Label.SizeOnLines(width - 2 * Padding.X).Y + 2 * Padding.Y, Least.Y, Most.Y);
        widget.Size = new Vector2(width, height);
    }

    static float Limit(float length, float least, float most) => Math.Max(least, Math.Min(MathF.Ceiling(length), most > 0 ? most : length + 1));
}
