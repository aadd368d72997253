/*
 * Cuts a fighter's SVG drawing into body parts and paints each one as a tightly cropped picture.
 * Read loads the file and makes a DrawnPart of each top-level group with a data-bone, in the order
 * of the drawing, with its joint from PivotOf. Paint later draws one part alone, and BoundsOf
 * finds the pixels it covers. The drawing counts y downwards, while pivots and boxes count it
 * upwards, so both are turned over here.
 */
using System.Globalization;
using System.Numerics;
using System.Xml;
using System.Xml.Linq;
using SkiaSharp;
using Svg.Skia;
using Tavro.Engine;

namespace Tavro.Baker;

/// <summary>A group of a fighter's drawing: one part of a body.</summary>
sealed record DrawnPart(string File, string Name, string Joint, string? Parent, Vector2 Pivot, XElement Group, XElement? Definitions, SKRectI Area)
{
    /// <summary>An empty group hides what it replaces, and a joint may need no picture.</summary>
    public bool IsEmpty => !Group.Elements().Any();

    /// <summary>The name by which the game loads its picture.</summary>
    public string Picture => $"{File["art/".Length..^".svg".Length]}/{Name}";

    /// <summary>Its pixels, so many for a unit, and the box in the drawing (y up) that they fill.</summary>
    public (SKImage Image, Box Box) Paint(float scale)
    {
        // An element that already has a parent is copied when it is added, so the drawing stays
        // whole for the other parts. Missing definitions are null, which XElement skips.
        var root = new XElement(Group.Name.Namespace + "svg", new XAttribute("viewBox", $"{Area.Left} {Area.Top} {Area.Width} {Area.Height}"),
            new XAttribute("width", Area.Width), new XAttribute("height", Area.Height), Definitions, Group);
        using var svg = new SKSvg();
        var picture = svg.FromSvg(root.ToString(SaveOptions.DisableFormatting))!;
        using var bitmap = new SKBitmap((int)(Area.Width * scale), (int)(Area.Height * scale), SKColorType.Rgba8888, SKAlphaType.Premul);
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Clear();
            canvas.Scale(scale);
            canvas.DrawPicture(picture);
        }
        var paint = BoundsOf(bitmap);
        // Without paint there is nothing to crop: the whole clear image comes back with an empty
        // box.
        if (paint.IsEmpty) return (SKImage.FromBitmap(bitmap), default);
        // Leaves a clear pixel on each side. The 40 units that Read adds around the drawing give
        // room for it.
        paint.Inflate(1, 1);
        using var whole = SKImage.FromBitmap(bitmap);
        // With Area.Top -40 and a scale of 2, pixel rows 20 to 100 become y from -10 to 30. The
        // lower corner comes from paint.Bottom, because y is turned over.
        return (whole.Subset(paint), new Box(
            new Vector2(Area.Left + paint.Left / scale, -Area.Top - paint.Bottom / scale),
            new Vector2(Area.Left + paint.Right / scale, -Area.Top - paint.Top / scale)));
    }

    static SKRectI BoundsOf(SKBitmap image)
    {
        // Each pixel is read as one number of four bytes. Colours are premultiplied, so a fully
        // clear pixel is 0.
        var pixels = System.Runtime.InteropServices.MemoryMarshal.Cast<byte, uint>(image.GetPixelSpan());
        // Left starts too high and right too low, so the first painted row sets both; a top of -1
        // means none was found yet. Right and bottom lie one past the paint: columns 3 to 5 of row
        // 2 give 3, 2, 6, 3.
        var (left, right, top, bottom) = (image.Width, 0, -1, 0);
        for (var y = 0; y < image.Height; y++)
        {
            var row = pixels.Slice(y * image.Width, image.Width);
            var first = row.IndexOfAnyExcept(0u);
            if (first < 0) continue;
            if (top < 0) top = y;
            (left, right, bottom) = (Math.Min(left, first), Math.Max(right, row.LastIndexOfAnyExcept(0u) + 1), y + 1);
        }
        return top < 0 ? SKRectI.Empty : new SKRectI(left, top, right, bottom);
    }

    public static IReadOnlyList<DrawnPart> Read(SourceFolder content, string file)
    {
        // Without the line info, PivotOf could not tell the line of a mistake.
        var root = XDocument.Load(content.FullPath(file), LoadOptions.SetLineInfo).Root!;
        // The box must be whole numbers with single spaces between them; int.Parse throws on
        // others.
        var box = Array.ConvertAll(root.Attribute("viewBox")!.Value.Split(' '), int.Parse);
        // Parts may reach out of the box that the whole drawing declares.
        var area = SKRectI.Inflate(SKRectI.Create(box[0], box[1], box[2], box[3]), 40, 40);
        var definitions = root.Element(root.Name.Namespace + "defs");
        return [.. root.Elements().Where(group => group.Attribute("data-bone") is not null).Select(group => new DrawnPart(
            file, group.Attribute("id")!.Value, group.Attribute("data-bone")!.Value, group.Attribute("data-parent")?.Value,
            PivotOf(file, group), group, definitions, area))];
    }

    static Vector2 PivotOf(string file, XElement group)
    {
        // A missing attribute gives no words and so ends in the same error as a wrong count or a
        // word that is no number. "10 20" becomes (10, -20).
        var words = group.Attribute("data-pivot")?.Value.Split(' ') ?? [];
        return words.Length == 2 && float.TryParse(words[0], CultureInfo.InvariantCulture, out var x) && float.TryParse(words[1], CultureInfo.InvariantCulture, out var y)
            ? new Vector2(x, -y)
            : throw new SourceError(file, ((IXmlLineInfo)group).LineNumber, "A body part needs data-pivot=\"x y\", its joint.");
    }
}
