using System.Numerics;

namespace Tavro.Engine.Tests;

public sealed class DrawingTests : IDisposable
{
    readonly World world = new();

    public DrawingTests() => world.Scene.Add("camera").Add<Camera>();

    public void Dispose() => world.Dispose();

    Picture Take(int width = 640, int height = 360) => Darkroom.Only.Take(world, DrawingPages.Only, width, height);

    void Write(float x, float y, string text, float size, string colour, float outline = 0, TextAlign align = TextAlign.Left)
    {
        var item = world.Scene.Add(text);
        // svg gives the feet
        item.LocalPosition = new Vector3((x - 640) / 100, (360 - y + size * .3636f) / 100, 0);
        var t = item.Add<TextRenderer>();
        t.Text = text;
        t.Style = new TextStyle { Size = size, Colour = Colour.Parse(colour), OutlineWidth = outline, Align = align };
    }

    [Fact]
    public void Try()
    {
        world.Scene.GetInChildren<Camera>()!.Background = Colour.Parse("#33284f");
        Write(146, 46, "Marlow", 20, "#fff6de");
        Write(550, 49.5f, "34/40", 20, "#fff6de", 0, TextAlign.Right);
        Write(260, 143, "Weapons", 18, "#b9a9cf", 0, TextAlign.Centre);
        Write(392, 143, "Armour", 18, "#b9a9cf", 0, TextAlign.Centre);
        Write(514, 143, "Jewels", 18, "#b9a9cf", 0, TextAlign.Centre);
        Write(642, 143, "Materials", 18, "#b9a9cf", 0, TextAlign.Centre);
        Write(142, 142, "All", 20, "#fff6de", 0, TextAlign.Centre);
        Write(127, 208, "24", 17, "#fff6de", 3);
        Write(233, 208, "18", 17, "#fff6de", 3);
        Write(974, 156, "Emberfall", 28, "#fff6de");
        Write(974, 182, "Legendary blade", 17, "#f2a33a");
        Write(974, 254, "Level 24", 17, "#fff6de");
        Write(1164, 254, "of 30", 17, "#b9a9cf", 0, TextAlign.Right);
        Write(866, 341, "Attack", 18, "#d8cbe8");
        Write(1094, 341, "486", 20, "#fff6de", 0, TextAlign.Right);
        Write(820, 536, "Every third stroke leaves a trail", 16, "#d8cbe8");
        Write(820, 558, "of embers on the ground.", 16, "#d8cbe8");
        Write(1085, 618, "Equip", 26, "#fff6de", 3, TextAlign.Centre);
        Write(640, 62, "Inventory", 30, "#fff6de", 0, TextAlign.Centre);
        Take(1280, 720).Save("/tmp/dr/text.png");
    }
}
