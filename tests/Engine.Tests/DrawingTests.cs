/*
 * Draws small scenes off screen and compares chosen pixels, draw costs and sort orders with values
 * worked out beforehand. A fresh world with one camera on black is made for each test; Sprite and
 * Paint fill the scene, Take has the darkroom render it, and Same compares a pixel with a colour.
 * Pixel numbers follow from that camera's scale: 100 pixels are one unit, the world's origin lies
 * at (640, 360) and y points up, so a sprite at x = -3 is centred on column 340.
 */
using System.Numerics;

namespace Tavro.Engine.Tests;

public sealed class DrawingTests : IDisposable
{
    readonly World world = new();
    readonly Camera camera;

    public DrawingTests()
    {
        camera = world.Scene.Add("camera").Add<Camera>();
        // Half-transparent colours blend with this black and empty places read as #000000, so the
        // expected values rest on it.
        camera.Background = Colour.Black;
    }

    public void Dispose() => world.Dispose();

    /// <summary>Draws what a test tells it to, and can stand in a panel.</summary>
    sealed class Sketch : Drawable
    {
        public Action<ICanvas, Matrix3x2> Paint = (_, _) => { };
        /// <summary>
        /// While this is null the base class works out the place from the depth; a value here
        /// overrides it whatever the depth.
        /// </summary>
        public DrawPlace? Place;
        /// <summary>
        /// Stays upright in the world when the object turns; Light_adds_and_clips_cut holds it to
        /// that at 45 degrees.
        /// </summary>
        public Box? Cut;

        public override Box? Clip => Cut;
        public override DrawPlace PlaceAt(float depth) => Place ?? base.PlaceAt(depth);
        public override void Draw(ICanvas canvas, in Matrix3x2 matrix) => Paint(canvas, matrix);
    }

    /// <summary>
    /// The colour's text also becomes the object's name. The tests count on the white picture being
    /// 100 pixels wide: at x = 0 it covers columns 590 to 690.
    /// </summary>
    SpriteRenderer Sprite(string colour, float x = 0, float y = 0, float z = 0)
    {
        var item = world.Scene.Add(colour);
        item.LocalPosition = new Vector3(x, y, z);
        var sprite = item.Add<SpriteRenderer>();
        sprite.Image = DrawingPages.White;
        sprite.Colour = Colour.Parse(colour);
        return sprite;
    }

    void Paint(Action<ICanvas, Matrix3x2> paint) => world.Scene.Add("sketch").Add<Sketch>().Paint = paint;

    /// <summary>A pixel of it is a drawing unit.</summary>
    Picture Take(float share = 1) => Darkroom.Only.Take(world, DrawingPages.Only, 1280, 720, share);

    /// <summary>
    /// Compares red, green and blue as one distance and leaves alpha out. The limit of .012 is
    /// about three steps of 1/255, which leaves room for rounding: half of #204060 and half of
    /// #ffcc00 give 143.5 in red, which no byte can hold.
    /// </summary>
    static void Same(string expected, Colour found)
    {
        var wanted = Colour.Parse(expected);
        var distance = Vector3.Distance(new Vector3(wanted.R, wanted.G, wanted.B), new Vector3(found.R, found.G, found.B));
        Assert.True(distance < .012f, $"{found} is not {expected}.");
    }

    /// <summary>
    /// Each sketch wins or loses by one criterion against the ones before it: layer beats order,
    /// order beats panel, panel beats front, and the tree settles ties. So "back" comes first in
    /// spite of order 9 and panel 9, and "panel" lies over "depth" although its front is -3 against
    /// 2.
    /// </summary>
    [Fact]
    public void What_stands_in_front_is_decided_by_layer_order_panel_depth_and_tree()
    {
        SortingLayers.Order = ["Back", "Default", "Front"];
        Sketch Add(string name, string layer = "Default", int order = 0, int panel = 0, float front = 0)
        {
            var sketch = world.Scene.Add(name).Add<Sketch>();
            (sketch.SortingLayer, sketch.Order, sketch.Place) = (layer, order, new DrawPlace(panel, front));
            return sketch;
        }
        Add("front", layer: "Front", order: -5);
        Add("back", layer: "Back", order: 9, panel: 9);
        Add("order", order: 1);
        Add("panel", panel: 1, front: -3);
        Add("depth", front: 2);
        Add("first");
        Add("second").Object.Add("child").Add<Sketch>();
        Add("behind", front: -1);
        Assert.Equal("back, behind, first, second, child, depth, panel, order, front", Order());

        // The same list must follow later changes: "second" takes its child along before "first",
        // the inactive "panel" drops out, and "front" with order -5 now lies beneath "back" with
        // order 9 in the same layer.
        world.Scene.Find("second")!.Index = 0;
        world.Scene.Find("panel")!.Active = false;
        world.Scene.Find("front")!.Get<Sketch>()!.SortingLayer = "Back";
        Assert.Equal("front, back, behind, second, child, first, depth, order", Order());

        string Order()
        {
            var names = new List<string>();
            foreach (var drawable in world.Life.Drawn.BackToFront()) names.Add(drawable.Object.Name);
            return string.Join(", ", names);
        }
    }

    [Fact]
    public void The_order_holds_however_much_changes_at_once()
    {
        // The fixed seed makes a failure repeatable.
        var chance = new Random(2);
        var items = Enumerable.Range(0, 400).Select(i => world.Scene.Add($"{i}")).ToList();
        foreach (var item in items) item.Add<Sketch>();
        for (var round = 0; round < 30; round++)
        {
            // In round 0 each of the 400 items moves, in round 29 about one in 30, so both a full
            // reordering and a few strays are tried. With only 20 depths there are many ties for
            // the index to settle.
            foreach (var item in items)
                if (chance.Next(round + 1) == 0)
                    item.LocalPosition = new Vector3(0, 0, chance.Next(20));
            items[chance.Next(400)].Active = round % 3 == 0;
            // The depth is negated so that plain ascending order means farthest first, and at
            // equal depth the lower index first.
            var depths = new List<(float, int)>();
            foreach (var drawable in world.Life.Drawn.BackToFront()) depths.Add((-drawable.Object.Depth, drawable.Object.Index));
            Assert.Equal(depths.Order(), depths);
            Assert.Equal(items.Count(item => item.Active), depths.Count);
        }
    }

    /// <summary>
    /// Red was added first and would lie beneath green by the tree alone, but its smaller z puts it
    /// in front: column 670 is covered by both and shows red, 720 by green only. Blue at z = -100
    /// is not drawn, so its place stays black.
    /// </summary>
    [Fact]
    public void Depth_hides_and_orders_world_pictures()
    {
        Sprite("#ff0000", z: 0);
        Sprite("#00ff00", .5f, z: 1);
        Sprite("#0000ff", 0, 2, z: -100);
        var picture = Take();
        Same("#ff0000", picture[670, 360]);
        Same("#00ff00", picture[720, 360]);
        Same("#000000", picture[640, 160]);
    }

    /// <summary>
    /// The fill's share mixes the picture's colour with the fill's: 1 replaces it, .5 gives the
    /// mean, (#204060 + #ffcc00) / 2 = #908630. The picture's own alpha still holds, so white over
    /// #20406080 covers black by half and gives #808080.
    /// </summary>
    [Fact]
    public void A_fill_lays_an_exact_colour_over_a_picture()
    {
        Sprite("#204060", -3).Fill = new Fill(Colour.Parse("#ffcc00"), 1);
        Sprite("#204060").Fill = new Fill(Colour.Parse("#ffcc00"), .5f);
        Sprite("#20406080", 3).Fill = new Fill(Colour.White, 1);
        var picture = Take();
        Same("#ffcc00", picture[340, 360]);
        Same("#908630", picture[640, 360]);
        Same("#808080", picture[940, 360]);
    }

    /// <summary>
    /// At a step of 1.2 the sprites lie apart, so the two red and the two blue ones go out in 2
    /// calls. At .5 neighbours overlap and joining them would change the picture, so it takes 4.
    /// </summary>
    [Theory, InlineData(1.2f, 2, "#800000"), InlineData(.5f, 4, "#800040")]
    public void What_looks_the_same_is_drawn_together_where_nothing_else_lies_between(float step, int calls, string third)
    {
        for (var i = 0; i < 4; i++) Sprite("#ffffff80", i * step).Fill = new Fill(Colour.Parse(i % 2 == 0 ? "#ff0000" : "#0000ff"), 1);
        // Looks 25 pixels left of the third sprite's centre. At a step of .5 that is column 715,
        // where half blue gives #000080 and half red over it #800040; the other order would give
        // #400080.
        Same(third, Take()[(int)(640 + 200 * step - 25), 360]);
        Darkroom.Only.Do(device =>
        {
            using var renderer = new Renderer(device, DrawingPages.Only) { IsPatient = true };
            renderer.Draw(world);
            Assert.Equal((calls, 4), renderer.Cost);
        });
    }

    /// <summary>
    /// The first call enters a second world, which is then disposed. The next call must find this
    /// test's world current again, or whatever it draws would belong to the wrong one.
    /// </summary>
    [Fact]
    public void The_darkroom_works_in_the_world_of_whoever_asks_and_not_in_the_last_ones()
    {
        using (var other = new World()) Darkroom.Only.Do(_ => other.Enter());
        Darkroom.Only.Do(_ => Assert.Same(world, World.Current));
    }

    /// <summary>
    /// Two quads meet at x = 0, where both are fully white. Column 590 is x = -.5, halfway up the
    /// first slope, so white at half alpha over black gives #808080.
    /// </summary>
    [Fact]
    public void A_band_of_light_runs_in_and_out()
    {
        Paint((canvas, _) =>
        {
            Half(-1, Colour.White with { A = 0 }, Colour.White);
            Half(0, Colour.White, Colour.White with { A = 0 });

            // Corners go round from the bottom left by way of the top. The second vector runs from
            // 0 to .5 across the left half and from .5 to 1 across the right, and falls from 1 to
            // 0 upwards because y points up in the world.
            void Half(float left, Colour from, Colour to) => canvas.Quad(DrawingPages.White,
            [
                new(new Vector2(left, -1), new Vector2((left + 1) / 2, 1), from), new(new Vector2(left, 1), new Vector2((left + 1) / 2, 0), from),
                new(new Vector2(left + 1, 1), new Vector2(left / 2 + 1, 0), to), new(new Vector2(left + 1, -1), new Vector2(left / 2 + 1, 1), to),
            ]);
        });
        var picture = Take();
        Same("#808080", picture[590, 360]);
        Same("#ffffff", picture[640, 360]);
    }

    /// <summary>What is large and upright is cut before the card gets it, all else by the card.</summary>
    [Theory, InlineData(0), InlineData(45)]
    public void Light_adds_and_clips_cut(float turn)
    {
        Sprite("#400000");
        var sketch = world.Scene.Add("sketch").Add<Sketch>();
        sketch.Object.LocalRotation = new Rotation(turn);
        // The cut reaches 25 pixels from the centre. Pixel (616, 384) lies 24 away both ways and
        // is drawn; columns beyond, such as 614, are not. Had the cut turned by 45 degrees, these
        // two would change places.
        sketch.Cut = new Box(new Vector2(-.25f), new Vector2(.25f));
        sketch.Paint = (canvas, matrix) =>
        {
            canvas.Light = true;
            canvas.Image(DrawingPages.White, matrix, Colour.Parse("#104080"));
        };
        Sprite("#00ff00", 2);
        var picture = Take();
        // Light is added to what lies beneath: #400000 + #104080 = #504080.
        Same("#504080", picture[640, 360]);
        Same("#504080", picture[616, 384]);
        Same("#400000", picture[614, 360]);
        Same("#400000", picture[640, 386]);
        // A sprite drawn after the sketch must be neither lit nor cut, so both settings have to
        // end with the sketch.
        Same("#00ff00", picture[840, 360]);
    }

    /// <summary>
    /// With a half height of 1 the second camera shows 360 pixels to the unit. The widget, .2 units
    /// wide at y = .5, is therefore 72 pixels wide around (640, 180): column 610 is inside, 600
    /// outside. Red stays at the centre because the second camera does not clear the first one's
    /// picture.
    /// </summary>
    [Fact]
    public void Each_camera_draws_its_own_layers_over_the_one_before()
    {
        camera.Sees = "Default";
        var second = world.Scene.Add("interface camera").Add<Camera>();
        (second.HalfHeight, second.Order, second.Sees) = (1, 1, "Interface");
        Sprite("#ff0000");
        var widget = Sprite("#0000ff", 0, .5f).Object;
        widget.LocalScale = new Vector2(.2f);
        widget.Layer = Layers.Of("Interface");
        var picture = Take();
        Same("#ff0000", picture[640, 360]);
        Same("#0000ff", picture[640, 180]);
        Same("#0000ff", picture[610, 210]);
        Same("#000000", picture[600, 180]);
    }

    /// <summary>Their edges come to the middle of a pixel here, between two of the card's 256 steps: there the last digit decides who has it.</summary>
    [Fact]
    public void Between_two_pieces_of_scenery_no_pixel_is_left_out()
    {
        var white = DrawingPages.White;
        var scenery = world.Scene.Add("scenery").Add<BackdropRenderer>();
        scenery.Backdrop = new Backdrop { Name = "plain", Size = white.Size, Pieces = [white] };
        scenery.Object.LocalScale = new Vector2(1.3f);
        for (var section = 0; section < 20; section++)
        {
            // Each section moves on by 730 pixels to other seams. The small offset is half a pixel
            // plus 1/512 of one, which is half of a 256th step.
            camera.Object.LocalPosition = new Vector3(section * 7.3f - (.5f + 1 / 512f) / 100, 0, 0);
            world.Step(2);
            var picture = Take();
            // White scenery over black leaves green below 1 wherever a seam lets anything through;
            // -1 stands for no such column, since 0 is a valid one.
            var gap = Enumerable.Range(0, 1280).FirstOrDefault(x => picture[x, 360].G < 1, -1);
            Assert.True(gap < 0, $"Section {section} has a gap at {gap}.");
        }
    }

    [Fact]
    public void A_stretched_frame_keeps_its_edges_sharp_and_on_whole_pixels()
    {
        Paint((canvas, _) =>
            canvas.Image(DrawingPages.Frame, new Box(new Vector2(-150.4f, -60.3f), new Vector2(149.6f, 59.7f)), Matrix3x2.CreateScale(.01f), Colour.White));
        var picture = Take();
        // The left side falls on 640 - 150.4 = 489.6 and the right on 789.6, which round to 490
        // and 790 without changing the width of 300. The inner edges at 500 and 780 are measured,
        // the outer ones reckoned 10 pixels out from them.
        Assert.Equal("490 500 780 790", Edges(x => picture[x, 360], 1280));
        Assert.Equal("300 310 410 420", Edges(y => picture[640, y], 720));

        // The frame is black on black, so only its light inside shows.
        string Edges(Func<int, Colour> at, int length) => string.Join(' ', Enumerable.Range(1, length - 1)
            .Where(i => MathF.Abs(at(i).R - at(i - 1).R) > .9f)
            .SelectMany(i => at(i).R > .5f ? new[] { i - 10, i } : [i, i + 10]));
    }

    /// <summary>
    /// The share says how far the picture is between the last step and the present state: 1 shows x
    /// = -1 at column 540, .5 shows x = -2 at column 440.
    /// </summary>
    [Fact]
    public void Between_two_steps_things_are_drawn_on_their_way()
    {
        var sprite = Sprite("#ffffff", -3);
        world.Step();
        sprite.Object.LocalPosition = new Vector3(-1, 0, 0);
        Same("#ffffff", Take()[540, 360]);
        var halfway = Take(.5f);
        Same("#ffffff", halfway[440, 360]);
        Same("#000000", halfway[540, 360]);
    }

    [Fact]
    public void A_steady_picture_leaves_no_garbage()
    {
        for (var i = 0; i < 50; i++) Sprite("#ffffff", i * .1f);
        var words = world.Scene.Add("words").Add<TextRenderer>();
        (words.Text, words.Style) = ("Rowan [ff0000]27[-]", new TextStyle { OutlineWidth = 3 });
        var sparks = world.Scene.Add("sparks").Add<Particles>();
        (sparks.Images, sparks.Rate, sparks.Life) = ([Shapes.Glow], 60, new Vector2(.2f, .4f));
        var runner = Sprite("#00ff00").Object;
        runner.Add<GhostTrail>();
        runner.Add<RibbonTrail>();
        long garbage = 0;
        Darkroom.Only.Do(device =>
        {
            using var renderer = new Renderer(device, DrawingPages.Only);
            for (var i = 0; i < 400; i++)
            {
                // The first 300 rounds let buffers and pools grow to their size; only the last 100
                // are measured. Both readings are taken inside the callback because the counter
                // belongs to the thread that draws.
                if (i == 300) garbage = GC.GetAllocatedBytesForCurrentThread();
                runner.LocalPosition = new Vector3(MathF.Sin(i * .1f), 1, 0);
                world.Step();
                renderer.Draw(world, .5f);
            }
            garbage = GC.GetAllocatedBytesForCurrentThread() - garbage;
        });
        Assert.Equal(0, garbage);
    }

    /// <summary>
    /// No picture is taken here, so each call of Paint comes from the trail. The count runs on from
    /// the standing second, and 60 steps of movement bring it to 12 to 16, about one ghost in four
    /// or five steps.
    /// </summary>
    [Fact]
    public void Only_who_moves_leaves_ghosts()
    {
        var ghosts = 0;
        var runner = world.Scene.Add("runner");
        runner.Add<Sketch>().Paint = (_, _) => ghosts++;
        runner.Add<GhostTrail>();
        world.Run(1);
        Assert.InRange(ghosts, 0, 1);
        for (var frame = 0; frame < 60; frame++)
        {
            runner.LocalPosition += new Vector3(.1f, 0, 0);
            world.Step();
        }
        Assert.InRange(ghosts, 12, 16);
    }

    [Fact]
    public void Effects_come_to_their_end()
    {
        var ended = 0;
        var burst = new Particles { Images = [Shapes.Dot], Burst = 30, Life = new Vector2(.1f, .5f) };
        var hit = new PopText { Text = "1 284", Life = .5f };
        var puff = new AnimatedSprite { Animation = new FrameAnimation { Name = "", Frames = [DrawingPages.White, DrawingPages.Frame], Rate = 10 } };
        foreach (var (effect, end) in new (Drawable, Signal)[] { (burst, burst.OnEnd), (hit, hit.OnEnd), (puff, puff.OnEnd) })
        {
            end.Add(() => ended++);
            world.Scene.Add("effect").Add(effect);
        }
        Assert.Equal(30, burst.Count);
        // At a rate of 10 the second frame shows from .1 to .2 seconds, so .15 catches it before
        // the animation or any other effect has ended.
        world.Run(.15);
        Assert.Equal((DrawingPages.Frame, 0), (puff.Image, ended));
        world.Run(2);
        Assert.Equal((0, 3), (burst.Count, ended));
    }

    /// <summary>Its letters had to make room meanwhile, and others lie in their places.</summary>
    [Fact]
    public void A_text_that_was_hidden_for_long_comes_back_with_its_own_letters()
    {
        var text = world.Scene.Add("text").Add<TextRenderer>();
        (text.Text, text.Style) = ("Soul", new TextStyle { Size = 90 });
        // From the second picture on it is remembered as it lies in the atlas.
        Take();
        Take();
        var before = Take().Pixels;
        text.Object.Active = false;
        var flood = world.Scene.Add("flood").Add<TextRenderer>();
        // Draws 25 sizes of 18 different letters, 450 in all. Each size needs its own picture,
        // since letters get their place in the atlas when they are drawn.
        for (var size = 150; size < 200; size += 2)
        {
            (flood.Text, flood.Style) = ("ABCDEGHKMNOPQRSUWX", new TextStyle { Size = size });
            Take();
        }
        flood.Object.Active = false;
        text.Object.Active = true;
        Assert.True(before.AsSpan().SequenceEqual(Take().Pixels));
    }
}
