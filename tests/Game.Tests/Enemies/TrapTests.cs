/*
 * Checks the traps of the battle maps: how many blows break them, what they give, when they show
 * their hint, how they hurt the hero and when they go by themselves. TrapTests drops single traps
 * beside a hero in a Lair, MapTrapTests lets the sections of a map choose theirs, and
 * LowTargetTests tries the heroes against low targets. Many numbers are sums of the time already
 * spent, so a change to the length of a blow or a pause shifts the assertions after it.
 */
using Tavro.DevTools;

namespace Tavro.Tests;

public sealed class TrapTests : IDisposable
{
    /// <summary>
    /// xUnit creates a new instance of the class for each test case, so a case gets its own Lair
    /// and Dispose ends it. Pooled traps and learnt hints carry over within a case, which some
    /// tests rely on.
    /// </summary>
    readonly Lair lair = new();

    PlayerController Hero => lair.Hero;
    /// <summary>
    /// The full health after bonuses, not what is left of it. Fractions of damage and healing are
    /// measured against this.
    /// </summary>
    float Health => Hero.stat.health.FinalValue;

    public void Dispose() => lair.Dispose();

    static T Drop<T>(string name, float x) where T : Trap =>
        SmartPool.Instance.Spawn(Templates.Current.Find("Traps/" + name)!, new Vector3(x, 0, EnemyController.OutOfSight)).Get<T>()!;

    static bool IsTelling(Trap trap) => trap.Get<TrapHint>()!.label.Object.ActiveInTree;

    /// <summary>One cut of the sword each.</summary>
    void Strike(int times)
    {
        // The hero is put back at 0 before each cut, so that knocks and steps do not add up. A cut
        // takes .9 seconds, and later sums count on it: five of them make 4.5.
        for (var i = 0; i < times; i++)
        {
            lair.Place(0);
            lair.Sparring.Play("press J; run 0.9");
        }
    }

    /// <summary>
    /// Runs the barrel through two lives of the same pooled object, so the count of blows must
    /// start afresh and the hint, once learnt, must stay away.
    /// </summary>
    [Fact]
    public void The_fourth_blow_breaks_a_barrel_and_its_potion_can_be_fetched()
    {
        // At half health there is room for two potions of a fifth each, which bring it to .7 and
        // then .9.
        Hero.stat.health.Hp = Health / 2;
        SceneObject? first = null;
        for (var life = 1; life <= 2; life++)
        {
            var barrel = Drop<TrapControl>("Barrel", 1.5f);
            Assert.Same(first ??= barrel.Object, barrel.Object);
            Strike(2); // Too early to count.
            // Two cuts and this pause make 2.1 seconds since the barrel was dropped, after which
            // blows count.
            lair.World.Run(.3);
            Assert.Equal(life == 1, IsTelling(barrel)); // Whoever has broken one knows.
            Strike(3);
            Assert.False(barrel.isDead);
            Strike(1);
            Assert.True(barrel.isDead);
            lair.Sparring.Play("run 0.5; hold D 0.5; run 2");
            Assert.Equal(.5f + .2f * life, Hero.stat.health.Hp / Health, .02f);
            Assert.False(barrel.Object.Active);
        }
    }

    [Fact]
    public void What_can_be_broken_says_so_only_where_it_is_seen_and_not_into_a_lesson()
    {
        var (barrel, enemy) = (Drop<TrapControl>("Barrel", 4), lair.Ready(Lair.Thornling, 4, idle: true));
        // The barrel has been out for longer than the 2.1 seconds after which other tests find it
        // breakable, so it is the enemy standing in the same place that keeps the hint away.
        lair.World.Run(2.5);
        Assert.False(IsTelling(barrel));
        enemy.Position = enemy.Position with { X = 6 };
        lair.World.Run(.1);
        Assert.True(IsTelling(barrel));
        var (place, camera) = (barrel.Position, ManagerStateCamera.Instance!);
        // Half the picture's width to the left of the camera is its left edge, so this puts the
        // barrel one unit inside it.
        barrel.Position = place with { X = camera.Position.X - camera.Get<Camera>()!.View.Size.X / 2 + 1 };
        lair.World.Run(.1);
        Assert.False(IsTelling(barrel)); // The picture's edge would cut off half of its words.
        barrel.Position = place;
        lair.World.Run(.1);
        Assert.True(IsTelling(barrel));
        TutorialUiManager.Instance.isPlaying = true;
        lair.World.Run(.1);
        Assert.False(IsTelling(barrel));
    }

    [Theory]
    [InlineData("Fruit", "Health")]
    [InlineData("Ice", "Health")]
    [InlineData("Urn", "Defence")]
    [InlineData("Coffer", "Attack")]
    public void Each_holds_its_own_potion_and_food_for_who_is_hurt(string trap, string potion)
    {
        // At full health the trap gives its own potion, at six tenths a healing one, whatever it
        // is. The trap is dropped after the health is set.
        foreach (var (health, expected) in new[] { (1, potion), (.6f, "Health") })
        {
            Hero.stat.health.Hp = health * Health;
            var (broken, blade) = (Drop<TrapControl>(trap, 4), Lair.Area());
            blade.Add(new DamageController { characterController = Hero });
            lair.World.Run(2.1);
            Assert.EndsWith(expected.ToLowerInvariant(), broken.sign.Image!.Name);
            // Calls the damage method directly with a collider that belongs to the hero, so the
            // four blows need neither a swing nor the right distance.
            for (var blow = 0; blow < 4; blow++) broken.TakeDamge(blade.Get<Collider>()!);
            Assert.StartsWith(expected, Assert.Single(lair.Running<BonusInGame>()).Object.Name);
            // The bonus must be gone before the next round, or Assert.Single would find two.
            lair.Until(() => lair.Running<BonusInGame>().Count == 0);
        }
    }

    [Fact]
    public void What_is_left_alone_or_cannot_be_hurt_falls_apart_and_gives_nothing()
    {
        var urn = Drop<TrapControl>("Urn", 1.5f);
        urn.canHurt = false;
        lair.World.Run(2.1);
        Strike(5);
        // The urn lasts 18 seconds. Of these 2.1 went by in waiting and 4.5 in five cuts, 6.6
        // together, so about 11.4 remain.
        Assert.Equal(18 - 6.6, lair.Until(() => urn.isDead, 15), .7);
        Assert.InRange(urn.GetInChildren<Skeleton>()!.Colour.A, .1f, .2f); // It has not been broken.
        lair.Until(() => !urn.Object.Active, 1);
        Assert.Empty(lair.Running<BonusInGame>());
    }

    [Fact]
    public void Every_blow_on_a_trap_shakes_out_the_gold_of_an_accessory()
    {
        Hero.statPlayer.dropGold.AddBonus(new Stat.Bonus(10, 0));
        Drop<TrapControl>("Coffer", 1.5f);
        lair.World.Run(2.1);
        for (var blow = 0; blow < 5; blow++)
        {
            var before = lair.Mode.listCoinInGame.Count;
            Strike(1);
            // The fourth blow breaks the coffer and still shakes out gold. The fifth meets
            // nothing, so the number of coins must not grow.
            Assert.Equal(blow < 4, lair.Mode.listCoinInGame.Count > before);
        }
    }

    [Fact]
    public void The_plant_poisons_five_times_and_five_blows_fell_it()
    {
        var plant = Drop<Trap6Controller>("PoisonPlant", 1.1f);
        lair.Until(() => Hero.Get<DamagePosionMap6>() is not null, 4);
        // Once poisoned, the hero is taken out of the plant's reach, so that one dose is measured:
        // five times 1.5 percent, or 7.5 percent of full health.
        lair.Place(-4);
        lair.World.Run(6);
        Assert.Equal(5 * .015f * Health, lair.Lost, 3f);
        Assert.True(IsTelling(plant));

        Strike(4);
        Assert.False(plant.isDie);
        Strike(1);
        Assert.True(plant.isDie);
        lair.Until(() => !plant.Object.Active, 3);

        Assert.Same(plant, Drop<Trap6Controller>("PoisonPlant", 1.1f));
        Strike(4);
        Assert.False(IsTelling(plant)); // Whoever has felled one knows.
        // Left standing, the plant dies after 15 seconds, of which four cuts have used 3.6. That
        // the fifth blow is not needed shows that this is age. The body then stays for three
        // seconds more.
        Assert.Equal(15 - 3.6, lair.Until(() => plant.isDie, 16), .6);
        Assert.Equal(3, lair.Until(() => !plant.Object.Active), .1);
    }

    [Fact]
    public void The_plant_feels_nothing_while_the_hero_dashes()
    {
        var (plant, blade) = (Drop<Trap6Controller>("PoisonPlant", -4), Lair.Area());
        (blade.Tag, blade.LocalPosition) = (Tags.PlayerAttack, new Vector3(-4, 0, 0));
        lair.World.Scene.Add(blade);
        // Dashing has to come first, because the second pass fells the plant.
        foreach (var dashes in (bool[])[true, false])
        {
            lair.Sparring.Play(dashes ? "down L" : "up L");
            lair.Until(() => Hero.inputHandler.isDash == dashes);
            // Ten flips switch the blade on five times, whichever state it starts in, and five
            // blows are what fells a plant.
            for (var frame = 0; frame < 10; frame++)
            {
                blade.Active = !blade.Active;
                lair.World.Step();
            }
            Assert.Equal(!dashes, plant.isDie);
        }
    }

    [Fact]
    public void A_gust_throws_once_and_only_when_it_has_risen()
    {
        var gust = Drop<TrapWind>("Gust", 0);
        Assert.InRange(lair.Until(() => Hero.rigitBody.Velocity.Y > 9), .45, .6);
        // Leaves the gust and comes back with no speed, so any height at the end could come only
        // from a second throw.
        foreach (var x in (float[])[3, 0])
        {
            (Hero.Position, Hero.rigitBody.Velocity) = (new Vector3(x, 0, 0), Vector2.Zero);
            lair.World.Run(.2);
        }
        Assert.True(Hero.positionY < .1f);
        lair.Until(() => !gust.Object.Active, .7);

        Assert.Same(gust, Drop<TrapWind>("Gust", 4));
        // Here the gust stands away from the hero and throws nobody, and so lasts its full five
        // seconds.
        Assert.Equal(5, lair.Until(() => !gust.Object.Active), .1);
    }

    [Fact]
    public void A_vent_takes_a_twentieth_with_each_of_its_three_flames()
    {
        var vent = Drop<TrapVent>("FireVent", 0);
        Assert.InRange(lair.Until(() => lair.Lost > 0), 2.5, 3);
        lair.Until(() => !vent.Object.Active, 12);
        // Measured after the vent has gone, so all its flames are in the sum: three times 5
        // percent, or 15 percent of full health.
        Assert.Equal(3 * .05f * Health, lair.Lost, 3f);
    }
}

public sealed class MapTrapTests
{
    [Theory]
    [InlineData(0, "Fruit", TypeGround.Normal)]
    [InlineData(1, "Urn", TypeGround.Normal)]
    [InlineData(2, "Ice", TypeGround.Ice)]
    [InlineData(3, "Gust", TypeGround.Wind)]
    [InlineData(4, "FireVent", TypeGround.Normal)]
    [InlineData(5, "PoisonPlant", TypeGround.Normal)]
    public void Each_of_four_sections_sets_the_trap_of_its_map_on_the_ground(int mapId, string trap, TypeGround ground)
    {
        using var sparring = new Sparring(new SamplePlayer(), mapId);
        var map = sparring.Mode.managerMapBase;
        Assert.Equal((4, ground), (map.SpawnPoint.Count, map.typeGround));
        foreach (var section in map.SpawnPoint) section.AutoTrap();
        sparring.World.Run(.2);
        var traps = sparring.World.Scene.GetAll<Trap>().OrderBy(static dropped => dropped.Position.X).ToList();
        // The sections lie 20 apart, and dividing by that and rounding gives the number of the
        // section: a trap at 43 gives 2.15 and so 2. Two traps in one section, or none, would
        // break the sequence.
        Assert.Equal([0, 1, 2, 3], traps.Select(static dropped => Math.Round(dropped.Position.X / 20)));
        Assert.All(traps, dropped => Assert.Equal((true, 0, 0), (dropped.Object.Name.StartsWith(trap), dropped.Position.Y, dropped.Position.Z)));
        Assert.Empty(sparring.Game.Faults);
    }
}

/// <summary>What is low must not lie under the shots of those who fight from afar.</summary>
public sealed class LowTargetTests
{
    /// <summary>
    /// The distance suits the hero's reach: 1.4 for the first two, 3 for the rest. The attack key
    /// is held down until the target breaks or dies, for at most six seconds.
    /// </summary>
    [Theory]
    [InlineData(0, 1.4f)]
    [InlineData(1, 1.4f)]
    [InlineData(2, 3)]
    [InlineData(3, 3)]
    [InlineData(4, 3)]
    public void Every_hero_can_break_a_coffer_and_kill_a_spider_child(int heroId, float distance)
    {
        using var sparring = new Sparring(new SamplePlayer(heroId, 10));
        var coffer = Ahead("Traps/Coffer").Get<TrapControl>()!;
        sparring.Play("run 2.1; down J");
        sparring.Until(() => coffer.isDead, 6);
        sparring.Play("up J; run 2");

        // The child is spawned by hand, without a section. It needs its level table before OnSpawn
        // and UpdateInfoSpawn are called, and its AI is off so that it stays at the chosen
        // distance.
        var child = Ahead("Enemy/Things/Silkhollow/SpiderChild").Get<EnemyController>()!;
        (child.dataLevelConfig, child.Get<EnemyAIMain>()!.Enabled) = (ObjectDataManager.Instance.dataLevelConfigPVE[child.id], false);
        child.OnSpawn();
        child.UpdateInfoSpawn(0, false);
        sparring.Play("run 2; down J");
        sparring.Until(() => child.isDead, 6);

        // Measured from where the hero stands at the moment of the call, since fighting the coffer
        // may have moved him.
        SceneObject Ahead(string template) =>
            SmartPool.Instance.Spawn(Templates.Current.Find(template)!, new Vector3(sparring.Hero.positionX + distance, 0, 0));
    }
}
