/*
 * Draws one game world twice from the same state, first with pixel sparing off and then on, and
 * compares the two pictures byte by byte.
 */
using Microsoft.Xna.Framework.Graphics;

namespace Tavro.Tests;

/// <summary>Leaving out what is clear or hidden must never show.</summary>
public sealed class OverdrawTests
{
    [Theory]
    [InlineData("Battle/1-5", 1280, 720, 2.5)]
    [InlineData("Map/PVE/Map1", 1366, 768, 2.5)]
    [InlineData("Map/PVE/Map2", 1920, 1080, 2.5)]
    [InlineData("Map/PVE/Map3", 1280, 720, 2.5)]
    [InlineData("Map/PVE/Map4", 1024, 768, 2.5)]
    [InlineData("Map/PVE/Map5", 1280, 720, 2.5)]
    [InlineData("UI/MapRequest", 1280, 720, 3.5)]
    public void The_picture_is_the_same_with_fewer_pixels(string exhibit, int width, int height, double mostScreens)
    {
        using var game = new SampleGame(ownContent: true);
        game.Play($"size {width}x{height}; show {exhibit}; run 4.5; hold D 0.35");
        Darkroom.Only.Do(device =>
        {
            using var renderer = new Renderer(device, game.OwnContent) { IsPatient = true };
            using var target = new RenderTarget2D(device, width, height);
            // The result is dropped, so both compared pictures come from a renderer that has drawn
            // this world before.
            Take(true);
            var (all, spared) = (Take(false), Take(true));
            // A pixel has four bytes, and each may differ by up to 6: 100 against 106 passes, 100
            // against 107 counts as wrong.
            Assert.Equal(0, all.Zip(spared).Count(static pair => Math.Abs(pair.First - pair.Second) > 6));
            // The tuple is evaluated from left to right, so the sparing draw came last before this
            // reading.
            Assert.InRange(renderer.Filled, 1, mostScreens);

            byte[] Take(bool spares)
            {
                renderer.SparesPixels = spares;
                device.SetRenderTarget(target);
                renderer.Draw(game.World);
                device.SetRenderTarget(null);
                var pixels = new byte[width * height * 4];
                target.GetData(pixels);
                return pixels;
            }
        });
    }
}
