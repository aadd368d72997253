using System.Numerics;
using Tavro.Engine;

namespace Tavro.Desktop;

static partial class Samples
{
    /// <summary>A window of the interface over the wood: nine-slices, a list that is cut off at its panel's edge, fills.</summary>
    static void ShowWindow(World world, Content content)
    {
        ShowForest(world, content);
        var root = AddInterface(world);
        Add(root, (canvas, matrix) => canvas.Image(Shapes.Plain, new Box(new Vector2(-3000, -360), new Vector2(3000, 360)), matrix, Colour.Parse("#1a1430a0")));
        Picture("panel", -562, -314, 1124, 608);
        Picture("inner-field", -546, -298, 690, 500);
        var field = new Box(new Vector2(-540, -292), new Vector2(138, 196));
        for (var i = 0; i < 30; i++)
        {
            var (x, y) = (-530 + i % 6 * 108, 70 - i / 6 * 116 + 30);
            Picture(i % 5 == 0 ? "frame-legendary" : i % 3 == 0 ? "frame-unique" : "slot", x, y, 110, 110, field);
        }
        Picture("button-green", 360, -290, 170, 68);
        Write(root, "Equip", new TextStyle { Size = 26, OutlineWidth = 3, Align = TextAlign.Centre }, 360, -284, 170, 68);
        Write(root, "Emberfall", new TextStyle { Size = 28 }, 334, 190, 300, 40);
        Write(root, "Legendary blade", new TextStyle { Size = 17, Colour = Colour.Parse("#f2a33a") }, 334, 166, 300, 30);

        void Picture(string name, float left, float low, float width, float height, Box? clip = null)
        {
            var image = content.Get<SpriteImage>($"interface/kit/{name}");
            var box = new Box(new Vector2(left, low), new Vector2(left + width, low + height));
            var inWorld = clip is { } cut ? new Box(cut.Low / 360, cut.High / 360) : (Box?)null;
            Add(root, (canvas, matrix) => canvas.Image(image, box, matrix, Colour.White), inWorld);
        }
    }
}
