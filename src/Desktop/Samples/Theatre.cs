using System.Numerics;
using Tavro.Engine;

namespace Tavro.Desktop;

static partial class Samples
{
    /// <summary>The first hero against everybody of the first map, one after the other.</summary>
    static void ShowTheatre(World world, Content content)
    {
        var eye = AddCamera(world);
        eye.LocalPosition = new Vector3(0, 2.3f, 0);
        foreach (var (name, order, follow) in ((string, int, float)[])[("sky", 0, 1), ("far", 1, .85f), ("middle", 2, .6f), ("near", 3, .3f), ("ground", 4, 0), ("front", 5, -.35f)])
        {
            var layer = world.Scene.Add(name).Add<BackdropRenderer>();
            layer.Backdrop = content.Get<Backdrop>($"scenery/amberwood/{name}");
            (layer.SortingLayer, layer.Order, layer.Follow) = (name == "front" ? "Front" : "Sky", order, new Vector2(follow, 0));
        }
        var play = world.Scene.Add("hero").Add<Play>();
        play.Content = content;
        play.Eye = eye;
    }

    /// <summary>Runs up, strikes three times, lets the other one strike back, and goes on to the next.</summary>
    sealed class Play : Component
    {
        static readonly TextStyle numbers = new() { Size = 46, Colour = Colour.Parse("#ffe27a"), OutlineWidth = 4, Align = TextAlign.Centre };

        public Content? Content { get; set; }
        public SceneObject? Eye { get; set; }

        Skeleton hero = null!;
        Skeleton foe = null!;
        float speed;

        protected override void OnStart()
        {
            hero = new Skeleton { Figure = Content!.Get<Figure>("hero-0") };
            Object.Add(hero);
            hero.EventReached += (_, name) =>
            {
                if (name == "strike") Hit(foe);
            };
            StartRoutine(Run());
        }

        protected override void OnFrame()
        {
            Object.MoveAlong(speed * Clock.Delta);
            Eye!.LocalPosition = new Vector3(float.Lerp(Eye.LocalPosition.X, Position.X + 1.5f, .08f), 2.3f, 0);
        }

        IEnumerator<Wait> Run()
        {
            yield return Do(hero, "start");
            for (var number = 0; ; number = (number + 1) % 8)
            {
                Enter($"enemy-{number}");
                hero.Play(0, "run", true);
                speed = hero.SpeedOf("run");
                yield return Wait.Until(() => foe.Position.X - Position.X < (number == 7 ? 2.2f : 1.5f));
                speed = 0;
                foreach (var attack in (string[])["attack-1", "attack-2", "attack-3"]) yield return Do(hero, attack);
                hero.Play(0, "idle", true);
                yield return Do(foe, "attack-1");
                yield return Do(foe, "attack-2");
                foe.Play(0, "idle", true);
                yield return Do(hero, "jump-up");
                yield return Do(hero, "air-attack");
                yield return Do(hero, "land");
                hero.Play(0, "idle", true);
                yield return Do(foe, "die");
                foe.Object.Destroy();
            }
        }

        void Enter(string name)
        {
            var stage = Object.Parent!.Add(name);
            stage.LocalPosition = new Vector3(Position.X + 6, 0, .1f);
            stage.LocalRotation = Rotation.HalfTurn;
            foe = new Skeleton { Figure = Content!.Get<Figure>(name) };
            stage.Add(foe);
            foe.EventReached += (_, happened) =>
            {
                if (happened is "strike" or "shoot" or "spores") Hit(hero);
            };
            foe.Play(0, "appear");
            foe.Queue(0, "idle", true);
        }

        static Wait Do(Skeleton who, string what)
        {
            var playing = who.Play(0, what);
            return Wait.Until(() => playing.Over);
        }

        void Hit(Skeleton who)
        {
            if (!who.Alive()) return;
            who.Play(2, "hurt").Then(() => who.Clear(2));
            who.Fill = new Fill(Colour.White, .85f);
            CallLater("flash", () => who.Fill = Fill.None, .07f);
            var place = Object.Parent!.Add("hit");
            place.LocalPosition = who.Position + new Vector3(0, 1, -1);
            var text = new PopText { Text = $"{Random.Shared.Next(80, 160)}", Style = numbers };
            text.Ended.Add(place.Destroy);
            place.Add(text);
            var sparks = new Particles { Images = [Shapes.Line], Burst = 14, Streaks = true, Light = true };
            (sparks.Speed, sparks.Drag, sparks.Life, sparks.Size) = (new Vector2(3, 8), 4, new Vector2(.2f, .45f), new Vector2(.15f, .4f));
            sparks.Colours = [Colour.Parse("#ffffff"), Colour.Parse("#ffd59a"), Colour.Parse("#f2a33a00")];
            place.Add(sparks);
        }
    }
}
