/*
 * Compares the drawing of sprites by the engine's Renderer with plain SpriteBatch calls for the
 * same places, and times outlined labels besides. Rows builds the scene first, then does all the
 * measuring inside one Darkroom action, which has the graphics device, and leaves the figures in
 * locals for the rows after it. The goals of the sprite rows are not fixed numbers but what
 * SpriteBatch took in the same run.
 */
using Microsoft.Xna.Framework.Graphics;
using Xna = Microsoft.Xna.Framework;

namespace Tavro.Bench;

/// <summary>
/// A thousand sprites through the tree against the same thousand given to SpriteBatch by hand. Drawn on a single
/// pixel, since filling a screen without a graphics card would hide everything else.
/// </summary>
static class DrawingBench
{
    const int Count = 1000;

    /// <summary>
    /// Serves a single blank page without any files. The accessors of the event are empty because
    /// its pages do not change.
    /// </summary>
    sealed class OnePage : IPageSource
    {
        public event Action? PagesChanged { add { } remove { } }

        public void FitWindow(int lines) { }

        public PagePixels ReadPage(int page) => new(64, 64, 1);
    }

    sealed class Mover : Component
    {
        /// <summary>
        /// Moves up on even frames and down on odd ones, so a sprite changes its place on each call
        /// but does not drift away.
        /// </summary>
        protected override void OnFrame() => Object.LocalPosition += new Vector3(0, Clock.Frame % 2 == 0 ? .01f : -.01f, 0);
    }

    public static IEnumerable<Row> Rows()
    {
        using var world = new World();
        world.Scene.Add("camera").Add<Camera>();
        var box = new Box(Vector2.Zero, new Vector2(64));
        var image = new SpriteImage { Name = "", Size = box.Size, Origin = box.Centre, Painted = box, Pixels = box, Page = 0 };
        var chance = new Random(1);
        var places = new (Vector3 Place, float Turn)[Count];
        for (var i = 0; i < Count; i++)
        {
            // Kept in the array so that both sides draw the same scene: x from -6 to 6, y from
            // -3.5 to 3.5, depth from 0 to 1, and a turn in degrees.
            places[i] = (new Vector3(chance.NextSingle() * 12 - 6, chance.NextSingle() * 7 - 3.5f, chance.NextSingle()), chance.NextSingle() * 360);
            var item = world.Scene.Add("");
            item.LocalPosition = places[i].Place;
            item.LocalRotation = new Rotation(places[i].Turn);
            item.Add<SpriteRenderer>().Image = image;
            item.Add<Mover>();
        }

        (double Milliseconds, double Bytes) ours = default, theirs = default, unsorted = default, between = default, labels = default;
        Darkroom.Only.Do(device =>
        {
            // A step has to come before the first picture, so that the new objects have been
            // through one.
            world.Step();
            using var renderer = new Renderer(device, new OnePage());
            using var target = new RenderTarget2D(device, 1, 1);
            device.SetRenderTarget(target);
            between = Measure.Of(() => renderer.Draw(world, .5f));
            ours = Measure.Of(() => renderer.Draw(world));

            using var page = new World();
            page.Scene.Add("camera").Add<Camera>();
            for (var i = 0; i < 100; i++)
            {
                var label = page.Scene.Add("label").Add<TextRenderer>();
                // Ten labels to a row: number 37 is in column 7 of row 3, at x = 2 and y = -0.5.
                label.Object.LocalPosition = new Vector3(i % 10 - 5, i / 10 * .5f - 2, 0);
                (label.Text, label.Style) = ($"Attack {i}", new TextStyle { OutlineWidth = 3 });
            }
            labels = Measure.Of(() => renderer.Draw(page));
            // Goes back to the first world, since page was created after it.
            world.Enter();

            using var batch = new SpriteBatch(device);
            using var texture = new Texture2D(device, 64, 64);
            theirs = Measure.Of(() => Submit(SpriteSortMode.BackToFront));
            unsorted = Measure.Of(() => Submit(SpriteSortMode.Deferred));
            // Takes the target off the device before the end of the action disposes it.
            device.SetRenderTarget(null);

            void Submit(SpriteSortMode order)
            {
                device.Clear(Xna.Color.Black);
                batch.Begin(order);
                // Does by hand what a camera would: 100 pixels to a unit, with y pointing down.
                // The place (-6, 3.5) lands on (40, 10), and the turn becomes radians, as
                // SpriteBatch expects.
                foreach (var (place, turn) in places)
                    batch.Draw(texture, new Xna.Vector2(640 + place.X * 100, 360 - place.Y * 100), null, Xna.Color.White,
                        turn * (MathF.PI / 180), new Xna.Vector2(32), 1, SpriteEffects.None, place.Z);
                // Both sort modes hold the sprites back until End, so it has to be part of what is
                // timed.
                batch.End();
            }
        });
        yield return new Row("1,000 sprites through the tree", ours.Text(), $"{theirs.Milliseconds:0.000} ms: SpriteBatch, sorted");
        yield return new Row("100 labels with an outline", labels.Text(), "0.200 ms, 0 bytes");
        yield return new Row("1,000 sprites between two steps", between.Text(), $"{unsorted.Milliseconds:0.000} ms: SpriteBatch, unsorted");
    }
}
