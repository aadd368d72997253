using System.Numerics;
using System.Xml.Linq;
using SkiaSharp;
using Tavro.Engine;

namespace Tavro.Baker;

/// <summary>One picture to be: some shapes of a drawing, and how the game will know them. All measures are the file's own, y down.</summary>
sealed class Piece : IDisposable
{
    /// <summary>How far a limb or a spark may reach out of its box.</summary>
    const int Reach = 256;

    readonly Lazy<SKPicture> picture;

    public Piece(SvgFile file, string name, IEnumerable<XElement> shapes) : this(name, file.Name, file.Box, null!) =>
        picture = new Lazy<SKPicture>(() => file.Draw(shapes, Area));

    /// <param name="picture">Drawn by other means, or for several pieces together; its zero is the box's corner.</param>
    public Piece(string name, string drawing, SKRectI box, Lazy<SKPicture> picture) =>
        (Name, Drawing, Box, Window, this.picture) = (name, drawing, box, box, picture);

    public string Name { get; }

    /// <summary>The name of the drawing that it is cut from.</summary>
    public string Drawing { get; }

    /// <summary>Its shapes as Skia draws them, their zero at the corner of the <see cref="Area"/>, or of the whole <see cref="Box"/> if it joins.</summary>
    public SKPicture Picture => picture.Value;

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

    public void Dispose()
    {
        if (picture.IsValueCreated) Picture.Dispose();
    }
}
