using System.Numerics;

namespace Tavro.Engine.Tests;

/// <summary>One page of plain pictures, so that drawing can be tested without any art.</summary>
public sealed class DrawingPages : IPageSource
{
    const int Size = 256;

    public static readonly DrawingPages Only = new();

    /// <summary>A white square, one world unit wide, its origin in the middle.</summary>
    public static readonly SpriteImage White = Square("white", 0, new Vector4());

    /// <summary>A black frame, 10 wide, around white.</summary>
    public static readonly SpriteImage Frame = Square("frame", 110, new Vector4(10));

    static SpriteImage Square(string name, int left, Vector4 border)
    {
        var box = new Box(Vector2.Zero, new Vector2(100));
        return new SpriteImage
        {
            Name = name, Size = box.Size, Origin = box.Centre, Border = border, Painted = box, Page = 0,
            Pixels = new Box(new Vector2(left, 0), new Vector2(left + 100, 100)),
        };
    }

    public event Action? PagesChanged { add { } remove { } }

    public void FitWindow(int lines) { }

    public PagePixels ReadPage(int page)
    {
        var pixels = new PagePixels(Size, Size, 1);
        pixels.All.Fill(255);
        for (var y = 0; y < 100; y++)
            for (var x = 110; x < 210; x++)
                if (x < 120 || x >= 200 || y < 10 || y >= 90)
                    pixels.All.Slice((y * Size + x) * 4, 3).Clear();
        return pixels;
    }
}
