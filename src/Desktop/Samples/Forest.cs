using System.Numerics;
using Tavro.Engine;

namespace Tavro.Desktop;

static partial class Samples
{
    /// <summary>A wood at dusk in layers, with everything in it that flies, glows and fades.</summary>
    static void ShowForest(World world, Content content)
    {
        var eye = AddCamera(world);
        eye.LocalPosition = new Vector3(0, 2.3f, 0);
        eye.Add<Wanderer>();

        Layer("sky", "Sky", 0, 1);
        Layer("far", "Sky", 1, .85f);
        Layer("middle", "Sky", 2, .6f);
        Layer("near", "Sky", 3, .3f);
        Layer("ground", "Sky", 4, 0);
        Layer("front", "Front", 0, -.35f);

        var leaves = eye.Add("leaves").Add<Particles>();
        leaves.Images = [Shapes.Leaf];
        (leaves.Area, leaves.Rate, leaves.Life, leaves.Before) = (new Vector2(16, 8), 5, new Vector2(5, 8), 8);
        (leaves.Direction, leaves.Spread, leaves.Speed, leaves.Gravity) = (220, 20, new Vector2(.3f, .7f), new Vector2(-.02f, -.05f));
        (leaves.Size, leaves.Spin, leaves.Sway, leaves.AnyAngle) = (new Vector2(.2f, .35f), new Vector2(-90, 90), new Vector2(.3f, .3f), true);
        leaves.Colours = [Colour.Parse("#f2b94b00"), Colour.Parse("#f2a33a"), Colour.Parse("#d0622a"), Colour.Parse("#d0622a00")];

        var fire = world.Scene.Add("fire").Add<Particles>();
        fire.Object.LocalPosition = new Vector3(-3.5f, .2f, 0);
        fire.Images = [Shapes.Glow];
        (fire.Rate, fire.Life, fire.Spread, fire.Speed) = (60, new Vector2(.6f, 1.1f), 18, new Vector2(1, 2.2f));
        (fire.Area, fire.Size, fire.Sizes, fire.Light) = (new Vector2(.5f, .1f), new Vector2(.7f, 1.1f), [.6f, 1, .2f], true);
        fire.Colours = [Colour.Parse("#ffe9a050"), Colour.Parse("#f2a33a60"), Colour.Parse("#e0465a40"), Colour.Parse("#8f1f4500")];

        var sword = world.Scene.Add("sword");
        var picture = sword.Add<SpriteRenderer>();
        picture.Image = content.Get<SpriteImage>("items/accessory-10");
        sword.Add<GhostTrail>();
        var band = sword.Add<RibbonTrail>();
        (band.Width, band.Life, band.Light, band.Colour) = (new Vector2(.5f, .05f), .35f, true, Colour.Parse("#8fb4e8"));
        sword.Add<Juggler>().Picture = picture;

        void Layer(string name, string group, int order, float follow)
        {
            var layer = world.Scene.Add(name).Add<BackdropRenderer>();
            layer.Backdrop = content.Get<Backdrop>($"scenery/amberwood/{name}");
            (layer.SortingLayer, layer.Order, layer.Follow) = (group, order, new Vector2(follow, 0));
        }
    }

    /// <summary>Walks the camera to and fro.</summary>
    sealed class Wanderer : Component
    {
        protected override void OnFrame() => Object.LocalPosition = new Vector3(3 * MathF.Sin((float)Clock.GameTime * .4f), 2.3f, 0);
    }

    /// <summary>Throws its object through the air; each time it turns it is hit, flashes and says by how much.</summary>
    sealed class Juggler : Component
    {
        static readonly TextStyle hit = new() { Size = 48, Colour = Colour.Parse("#ffe27a"), OutlineWidth = 4, Align = TextAlign.Centre };

        int turns;
        float sinceHit = 1;

        public SpriteRenderer? Picture { get; set; }

        protected override void OnFrame()
        {
            var time = (float)Clock.GameTime * 1.6f;
            Object.LocalPosition = new Vector3(3.4f * MathF.Sin(time), 2.4f + 1.3f * MathF.Sin(time * 2), 0);
            Object.LocalRotation = new Rotation(time * 140);
            sinceHit += Clock.Delta;
            Picture!.Fill = new Fill(Colour.White, Math.Max(0, 1 - sinceHit * 6));
            var turn = (int)(time / MathF.PI + .5f);
            if (turn == turns) return;
            turns = turn;
            sinceHit = 0;
            var place = Object.Parent!.Add("hit");
            place.LocalPosition = Object.LocalPosition + new Vector3(0, .5f, -1);
            var text = new PopText { Text = $"{1284 + turn * 37}", Style = hit };
            text.Ended.Add(place.Destroy);
            place.Add(text);
            var sparks = new Particles { Images = [Shapes.Line], Burst = 14, Streaks = true, Light = true };
            (sparks.Speed, sparks.Drag, sparks.Life, sparks.Size) = (new Vector2(3, 8), 4, new Vector2(.2f, .45f), new Vector2(.15f, .4f));
            sparks.Colours = [Colour.Parse("#ffffff"), Colour.Parse("#ffd59a"), Colour.Parse("#f2a33a00")];
            place.Add(sparks);
        }
    }
}
