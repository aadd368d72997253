using System.Numerics;

namespace Tavro.Engine;

/// <summary>White pictures that need no art: to be coloured, stretched, and bent into trails and glows.</summary>
public static class Shapes
{
    internal const int Page = -2;

    const int Side = 64;
    const int Count = 5;

    /// <summary>Each goes on a little outside of its box, so that its neighbour never shows.</summary>
    const int Rim = 4;

    /// <summary>White all over, with hard edges.</summary>
    public static SpriteImage Plain { get; } = Cut("plain", 0);

    /// <summary>White with a soft upper and lower edge, for lines and ribbons at any angle.</summary>
    public static SpriteImage Line { get; } = Cut("line", 1);

    /// <summary>A round light that fades to its rim.</summary>
    public static SpriteImage Glow { get; } = Cut("glow", 2);

    /// <summary>A round with a soft edge.</summary>
    public static SpriteImage Dot { get; } = Cut("dot", 3);

    /// <summary>For templates, which know them by name.</summary>
    internal static SpriteImage? Find(string name) => name switch
    {
        "plain" => Plain,
        "line" => Line,
        "glow" => Glow,
        "dot" => Dot,
        "leaf" => Leaf,
        _ => null,
    };

    static SpriteImage Cut(string name, int place)
    {
        var box = new Box(Vector2.Zero, new Vector2(Side));
        var corner = new Vector2(place * Side, 0);
        return new SpriteImage
        {
            Name = name, Size = box.Size, Origin = box.Centre, Painted = box, Page = Page,
            Pixels = new Box(corner + new Vector2(Rim), corner + new Vector2(Side - Rim)),
        };
    }

    /// <summary>Pointed at its left and right end, for leaves, petals and sparks.</summary>
    public static SpriteImage Leaf { get; } = Cut("leaf", 4);

    internal static PagePixels Paint()
    {
        var pixels = new PagePixels(Side * Count, Side, 1);
        for (var y = 0; y < Side; y++)
            for (var x = 0; x < Side * Count; x++)
            {
                var from = new Vector2(x % Side + .5f - Side / 2f, y + .5f - Side / 2f) / (Side / 2f - Rim);
                var cover = (x / Side) switch
                {
                    0 => 1,
                    1 => Math.Clamp((1 - MathF.Abs(from.Y)) * 6, 0, 1),
                    2 => MathF.Pow(Math.Max(0, 1 - from.Length()), 2),
                    3 => Math.Clamp((1 - from.Length()) * 8, 0, 1),
                    _ => Math.Clamp((.5f - .5f * from.X * from.X - MathF.Abs(from.Y)) * 12, 0, 1),
                };
                pixels.All.Slice((y * Side * Count + x) * 4, 4).Fill((byte)(cover * 255 + .5f));
            }
        return pixels;
    }
}
