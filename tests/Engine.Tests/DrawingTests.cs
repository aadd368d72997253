using System.Numerics;

namespace Tavro.Engine.Tests;

public sealed class DrawingTests : IDisposable
{
    readonly World world = new();

    public DrawingTests() => world.Scene.Add("camera").Add<Camera>();

    public void Dispose() => world.Dispose();

    SpriteRenderer Add(string name, Vector3 place, string colour)
    {
        var item = world.Scene.Add(name);
        item.LocalPosition = place;
        var sprite = item.Add<SpriteRenderer>();
        sprite.Image = DrawingPages.White;
        sprite.Colour = Colour.Parse(colour);
        return sprite;
    }

    Picture Take(int width = 640, int height = 360) => Darkroom.Only.Take(world, DrawingPages.Only, width, height);

    [Fact]
    public void Try()
    {
        Add("a", new Vector3(0, 0, 0), "#ff0000");
        Add("b", new Vector3(.5f, 0, 1), "#00ff00");
        Add("c", new Vector3(1, 1, 0), "#0000ff").Fill = new Fill(Colour.Parse("#ffcc00"), 1);
        Take().Save("/tmp/dr/try.png");
    }
}
