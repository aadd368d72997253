using System.Numerics;
using System.Xml.Linq;
using SkiaSharp;
using Svg.Skia;
using Tavro.Engine;

namespace Tavro.Baker;

/// <summary>One picture to be: some shapes of a drawing, and how the game will know them. All measures are the file's own, y down.</summary>
sealed class Piece
{
    /// <summary>How far a limb or a spark may reach out of its box.</summary>
    const int Reach = 256;

    readonly SvgFile file = null!;
    readonly IReadOnlyList<XElement> shapes = [];

    public Piece(SvgFile file, string name, IEnumerable<XElement> shapes)
    {
        this.file = file;
        this.shapes = [.. shapes];
        Name = name;
        Box = SKRectI.Create((int)file.Corner.X, (int)file.Corner.Y, (int)file.Size.X, (int)file.Size.Y);
        Window = Box;
    }

    /// <summary>A picture that was drawn by other means; its zero is the box's corner.</summary>
    public Piece(string name, SKRectI box, SKPicture drawn)
    {
        (Name, Box, Window, Drawn) = (name, box, box, drawn);
        Zero = new Vector2(box.MidX, box.MidY);
    }

    public string Name { get; }

    /// <summary>The name of the drawing that it is cut from.</summary>
    public string Drawing => Drawn is null ? file.Name : Name;

    public SKPicture? Drawn { get; }

    /// <summary>The box that the picture declares to the game.</summary>
    public SKRectI Box { get; init; }

    /// <summary>The part of the box that this piece shows: a backdrop is cut into several.</summary>
    public SKRectI Window { get; init; }

    /// <summary>The point that comes to an object's place.</summary>
    public Vector2 Zero { get; init; }

    public Vector4 Border { get; init; }

    /// <summary>Pixels for each unit in each set.</summary>
    public IReadOnlyList<float> Scales { get; init; } = PictureIndex.Sets;

    /// <summary>True for what may be seen outside of its box.</summary>
    public bool Free { get; init; }

    /// <summary>True for a backdrop, whose right side goes on at its left.</summary>
    public bool Joins { get; init; }

    /// <summary>Where there may be paint.</summary>
    public SKRectI Area => Free ? SKRectI.Inflate(Window, Reach, Reach) : Window;

    /// <summary>The shapes as Skia draws them, its zero at the <see cref="Area"/>'s corner.</summary>
    public SKSvg Draw()
    {
        // The whole drawing's definitions and coordinates stay, so a gradient over several parts keeps its run.
        var view = Joins ? Box : Area;
        var root = new XElement(file.Root.Name,
            file.Root.Attributes().Where(attribute => attribute.Name.LocalName is not ("width" or "height" or "viewBox")),
            new XAttribute("width", view.Width), new XAttribute("height", view.Height),
            new XAttribute("viewBox", FormattableString.Invariant($"{view.Left} {view.Top} {view.Width} {view.Height}")),
            file.Root.Elements(SvgFile.Svg + "defs"), shapes);
        var svg = new SKSvg();
        try
        {
            if (svg.FromSvg(root.ToString(SaveOptions.DisableFormatting)) is null) throw new InvalidDataException("nothing to draw");
            return svg;
        }
        catch (Exception mistake)
        {
            svg.Dispose();
            throw file.Error(shapes.FirstOrDefault() ?? file.Root, $"This cannot be drawn: {mistake.Message}");
        }
    }
}
