/*
 * Plays a small game from its title to a dialog and checks what each round leaves behind. Play
 * builds the world and changes the scenes; after that the components drive one another: the blade
 * touches the foe, the foe posts its death to the battle and spawns a coin, and the coin's
 * animation pays the purse. The purse lies in the kept part of the world and adds up over the
 * rounds, while battle and templates are made anew. Games on several threads pass only if Instance
 * gives each its own singletons.
 */
namespace Tavro.Tests;

/// <summary>The way of the real game, in small: a start scene, a manager that is kept, a loading scene, a battle, a dialog.</summary>
public sealed class JourneyTests
{
    public sealed class Purse : SingletonMonoDontDestroy<Purse>
    {
        public int Coins;
    }

    /// <summary>Makes its hero while the battle wakes and uses it in the next line.</summary>
    public sealed class Battle : Component
    {
        public Hero Hero = null!;
        public Foe Foe = null!;
        public int Deaths;
        public SceneObject Coin = null!;

        protected override void OnWake()
        {
            var thing = Object.Add("hero");
            thing.Add(new BoxCollider());
            Hero = thing.Add<Hero>();
            // The hero has to wake inside Add. Then Power is 3, just the foe's health, and one
            // strike kills; if it woke later, Power would be 0 and the foe would keep its 3.
            Hero.Power = Hero.IsAwake ? 3 : 0;
            this.RegisterListener(EventID.KillEnemy, (_, _) => Deaths++);
            Foe = Object.Add("foe").Add(new Foe { Coin = Coin });
        }
    }

    public sealed class Hero : Component
    {
        public bool IsAwake;
        public int Power;

        protected override void OnWake() => IsAwake = true;
    }

    public sealed class Foe : Component
    {
        public SceneObject Coin = null!;
        public int Health = 3;

        protected override void OnWake() => Object.Add(new BoxCollider { Trigger = true });

        protected override void OnContactBegin(Contact contact)
        {
            // The hero has a collider as well but is given no such tag, so its touch costs the foe
            // nothing.
            if (contact.Other.Object.Tag != "PlayerAttack") return;
            Health -= World.Scene.GetInChildren<Battle>()!.Hero.Power;
            // The blade goes back to the pool before the health is looked at, whether the foe
            // falls or not. Play counts on it: it expects the same object from its next Spawn.
            SmartPool.Instance.Despawn(contact.Other.Object);
            if (Health > 0) return;
            this.PostEvent(EventID.KillEnemy);
            SmartPool.Instance.Spawn(Coin, Position);
        }
    }

    /// <summary>Goes back to its pool when its animation says that it has been taken.</summary>
    public sealed class Coin : Component
    {
        protected override void OnWake() => Get<Skeleton>()!.EventReached += (_, name) =>
        {
            if (name != "strike") return;
            Purse.Instance.Coins++;
            SmartPool.Instance.Despawn(Object);
        };

        protected override void OnEnabled() => Get<Skeleton>()!.Play(0, "attack-1");
    }

    static SceneObject Template(string name, string tag, params Component[] components)
    {
        var template = new SceneObject(name) { Tag = tag };
        foreach (var component in components) template.Add(component);
        return template;
    }

    static void Play(int rounds)
    {
        var content = new Content(Content.DefaultFolder);
        content.Register(name => Figure.Load(content, name));
        using var world = new World();
        world.Kept.Add("purse").Add<Purse>();
        world.Scene.Add("title");
        Purse.Instance.Coins = 10;

        for (var round = 1; round <= rounds; round++)
        {
            world.ChangeScene(() => new SceneObject("loading"));
            world.Step(3);
            var coin = Template("coin", "", new Skeleton { Figure = content.Get<Figure>("hero-0") }, new Coin());
            var blade = Template("blade", "PlayerAttack", new BoxCollider { Trigger = true }, new Body { GravityScale = 0 });
            Battle battle = null!;
            world.ChangeScene(() =>
            {
                var scene = new SceneObject("battle");
                // The coin is set before the battle wakes, because OnWake hands it on to the foe.
                battle = scene.Add(new Battle { Coin = coin });
                return scene;
            });
            world.Step(2);

            var strike = SmartPool.Instance.Spawn(blade, Vector3.Zero);
            world.Run(1);
            Assert.False(strike.Active);
            Assert.Equal((0, 1), (battle.Foe.Health, battle.Deaths));
            // One coin a round on top of the first 10, so 14 after the fourth; a purse lost with
            // its scene would fail here.
            Assert.Equal(10 + round, Purse.Instance.Coins);

            // While the clock stands still, the tween has to go on in real time: its .2 seconds
            // fit into the .3 that are run. The scale is set back below because the next round
            // uses the same world.
            world.Clock.Scale = 0;
            var dialog = world.Scene.Add("dialog");
            dialog.TweenScale(2, .2f).InRealTime();
            world.Run(.3);
            Assert.Equal(2, dialog.LocalScale.X);
            Assert.Same(strike, SmartPool.Instance.Spawn(blade, new Vector3(50, 0, 0)));
            world.Clock.Scale = 1;
        }
    }

    [Theory]
    [InlineData(1)]
    [InlineData(4)]
    public void A_battle_runs_from_the_title_to_its_dialog(int rounds) => Play(rounds);

    [Fact]
    public void Two_games_run_side_by_side_and_neither_notices_the_other()
    {
        var failures = new List<Exception>();
        var games = Enumerable.Range(1, 4).Select(rounds => new Thread(() => Run(rounds))).ToList();
        games.ForEach(static game => game.Start());
        games.ForEach(static game => game.Join());
        Assert.Empty(failures);

        void Run(int rounds)
        {
            // An exception that leaves a thread would end the whole process. It is kept under a
            // lock instead, and the list is read after all threads have been joined.
            try
            {
                Play(rounds);
            }
            catch (Exception failure)
            {
                lock (failures) failures.Add(failure);
            }
        }
    }
}
