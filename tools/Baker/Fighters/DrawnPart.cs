using System.Numerics;
using System.Xml.Linq;
using SkiaSharp;
using Tavro.Engine;

namespace Tavro.Baker;

/// <summary>A group of a fighter's drawing: one part of a body.</summary>
sealed record DrawnPart(SvgFile File, XElement Group)
{
    public string Name => Group.Attribute("id")!.Value;

    public string Joint => Group.Attribute("data-bone")!.Value;

    public string? Parent => Group.Attribute("data-parent")?.Value;

    /// <summary>y up.</summary>
    public Vector2 Pivot => File.Numbers(Group, "data-pivot", 2) is [var x, var y] ? new Vector2(x, -y) : Vector2.Zero;

    /// <summary>An empty group hides what it replaces, and a joint may need no picture.</summary>
    public bool IsEmpty => !Group.Elements().Any();

    /// <summary>The name by which the game loads its picture.</summary>
    public string Picture => $"{File.Name}/{Name}";

    /// <summary>Its pixels, so many for a unit, and the box in the drawing (y up) that they fill.</summary>
    public (SKImage? Image, Box Box) Paint(float scale)
    {
        if (IsEmpty) return default;
        using var piece = new Piece(File, Picture, [Group]) { Free = true, Scales = [scale] };
        var found = Painter.Measure(piece);
        var painted = found.Painted;
        if (painted.IsEmpty) return default;
        using var bitmap = found.Paint(0);
        using var whole = SKImage.FromBitmap(bitmap);
        var inside = SKRectI.Create(Painter.Margin, Painter.Margin, bitmap.Width - 2 * Painter.Margin, bitmap.Height - 2 * Painter.Margin);
        return (whole.Subset(inside), new Box(new Vector2(painted.Left, -painted.Bottom), new Vector2(painted.Right, -painted.Top)));
    }

    public static IReadOnlyList<DrawnPart> Read(SourceFolder content, string path) =>
        [.. SvgFile.LoadLooks(content, path).SelectMany(file => file.Parts.Select(group => new DrawnPart(file, group)))];
}
