using Tavro.DevTools;

namespace Tavro.Tests;

/// <summary>Whoever only strikes a boss is hit by what it announces, wherever he stands; whoever heeds the mark is not.</summary>
public sealed class BossBlowTests
{
    /// <summary>Half a hero, and a little.</summary>
    const float Beside = .6f;

    static readonly int[] bosses = [Lair.Knight, Lair.Idol, Lair.Wyvern, Lair.Grindmaw, Lair.Weaver];

    /// <summary>Right under it as well as at the end of its reach.</summary>
    [Fact]
    public void A_hard_blow_lands_on_its_whole_mark_and_nowhere_else()
    {
        using var lair = new Lair();
        var (wrong, tried) = (new List<string>(), 0);
        foreach (var id in bosses)
        {
            var fighter = ObjectDataManager.Instance.GetEnemy(id).Object.GetAll<EnemyController>(true)[^1];
            foreach (var step in fighter.list_a_attack.SelectMany(static pattern => pattern.stepAttack).Where(static step => step.ground != default)
                .DistinctBy(static step => step.nameAnim))
                foreach (var (place, hurts) in PlacesOn(step.ground))
                {
                    tried++;
                    if (IsHurt(lair, id, step, place) == hurts) continue;
                    wrong.Add($"{id} {step.nameAnim} {(hurts ? "misses" : "hits")} whoever stands {place:0.0} before it");
                }
        }
        Assert.True(wrong.Count == 0, string.Join("\n", wrong));
        Assert.True(tried >= 24);
    }

    static IEnumerable<(float Place, bool Hurts)> PlacesOn(Vector2 ground) =>
        [(Math.Max(0, ground.X), true), ((ground.X + ground.Y) / 2, true), (ground.Y, true), (ground.Y + Beside, false), (ground.X - Beside, false)];

    /// <summary>He is put there when it has begun.</summary>
    static bool IsHurt(Lair lair, int id, StepAttack step, float place)
    {
        lair.Place(0);
        var boss = lair.Ready(id, 2, idle: id != Lair.Knight);
        if (boss.Get<ManagerBoss1>() is not null) boss = lair.Unseat(boss);
        boss.stat.physicalDamage.BaseValue = 1;
        Lair.Drill(boss, step, Lair.Rest(9));
        lair.Until(() => boss.isAttack, 20);
        lair.Hero.RecoveryFullHP();
        lair.Place(boss.positionX + place * (boss.flipChar ? -1 : 1));
        lair.World.Run(1.6);
        var isHurt = lair.Lost > 0;
        lair.Clear();
        lair.World.Run(6);
        return isHurt;
    }

    /// <summary>
    /// The Idol's rain leaves gaps to stand in, the Wyvern's fills them in turn, and Grindmaw's comes after the hero, so that he has to keep going.
    /// Whoever does nothing is hit by one thing after another, never by two at once.
    /// </summary>
    [Theory]
    [InlineData(Lair.Idol, "attack-5", 4, 0)]
    [InlineData(Lair.Wyvern, "air-roar", 2, 2)]
    [InlineData(Lair.Grindmaw, "erupt", 6, 5)]
    public void Each_rain_has_an_answer_of_its_own(int id, string animation, int falls, int fallsBeside)
    {
        using var lair = new Lair();
        Assert.Equal(falls, Hits("stand 0").Count);
        Assert.Equal(fallsBeside, Hits("stand 1.1").Count);
        if (id == Lair.Grindmaw) Assert.Empty(Hits("walk"));

        List<double> Hits(string way)
        {
            lair.Place(way == "walk" ? 7 : 0);
            var boss = lair.Ready(id, 5, idle: true);
            boss.stat.physicalDamage.BaseValue = 1000;
            var step = boss.list_a_attack.SelectMany(static pattern => pattern.stepAttack).First(step => step.nameAnim == animation);
            Assert.True(step.IsHard);
            lair.Perform(boss, 5, step);
            lair.Until(() => lair.Running<PerilSign>().Exists(static sign => sign.Object.ActiveInTree));
            if (way.Split(' ') is [_, var x]) lair.Place(float.Parse(x));
            else Input.Current.Press(Key.A);
            var (hits, lost) = (new List<double>(), lair.Lost);
            for (var end = lair.World.Clock.GameTime + 6; lair.World.Clock.GameTime < end; lair.World.Step())
            {
                if (lair.Lost > lost) hits.Add(lair.World.Clock.GameTime);
                lost = lair.Lost;
            }
            Input.Current.Release(Key.A);
            Assert.All(hits.Zip(hits.Skip(1)), static pair => Assert.InRange(pair.Second - pair.First, .2, 3));
            lair.Clear();
            lair.World.Run(6);
            return hits;
        }
    }

    /// <summary>It ploughs the whole floor, and nobody is to think that it is over before it has come.</summary>
    [Fact]
    public void The_sign_of_the_idols_fist_goes_with_it_until_it_is_spent()
    {
        using var lair = new Lair();
        var idol = lair.Ready(Lair.Idol, 5, idle: true);
        idol.stat.physicalDamage.BaseValue = 1;
        lair.Perform(idol, 5, idol.list_a_attack[1].stepAttack[0]);
        lair.Until(() => lair.Lost > 0);
        var sign = Assert.Single(lair.Running<PerilSign>(), static sign => sign.Object.ActiveInTree);
        Assert.InRange(Math.Abs(sign.Position.X - lair.Hero.positionX), 0, 1.6);
        lair.Until(() => !sign.Object.ActiveInTree, 1);
    }

    /// <summary>About half of what its power says, and a little more on the last of Hard.</summary>
    [Theory]
    [InlineData(TypeLevelMap.Normal, 10, 1.9915f), InlineData(TypeLevelMap.Normal, 60, 1.7801f), InlineData(TypeLevelMap.Hard, 97, 2.0153f)]
    public void A_hard_blow_costs_half_of_its_power_on_Normal_and_more_beyond(TypeLevelMap difficulty, int level, float usualBlows)
    {
        using var ring = new Sparring(difficulty: difficulty);
        var box = new DamageController { characterController = ring.Spawn(0, level, 5) };
        box.characterController.stat.physicalDamage.BaseValue = 100_000; // The dice add up to two points.
        Assert.Equal(usualBlows, Blow(4) / Blow(1), .001f);

        float Blow(float power)
        {
            box.power = power;
            return GetDamageFactory.GetDamage(TypeCharacter.Enemy).GetDamage(box).damage;
        }
    }

    /// <summary>What it warns of so long has to be worth the warning. Of the Five-Throated several heads bite at once.</summary>
    [Theory]
    [InlineData(0), InlineData(1), InlineData(2), InlineData(4), InlineData(5)]
    public void No_ordinary_enemy_of_its_map_strikes_as_hard_as_the_boss(int map)
    {
        var level = (map + 1) * UtilityGame.MAX_STAGE_IN_MAP;
        using var ring = new Sparring(new SamplePlayer(Level: level), map);
        var ids = Enumerable.Range(0, ObjectDataManager.Instance.listEnemiesName.Count).Where(id => ObjectDataManager.Instance.HomeOf(id) == map).ToList();
        var boss = Hardest(bosses.Intersect(ids).Single());
        foreach (var id in ids.SkipLast(2)) Assert.True(Hardest(id) < boss, $"{id} strikes for {Hardest(id):0}, its map's boss for {boss:0}.");

        float Hardest(int id)
        {
            var enemy = ring.Spawn(id, level - 1, 5);
            ring.World.Step();
            var attack = enemy.stat.physicalDamage.GetFinal();
            if (enemy.Get<ManagerBoss1>() is { enemyBossHero: var rider })
            {
                ring.Until(() => enemy.CanHurt);
                Lair.Kill(enemy);
                ring.Until(() => rider.CanHurt);
                (enemy, attack) = (rider, rider.stat.physicalDamage.GetFinal());
            }
            var power = enemy.list_a_attack.SelectMany(static pattern => pattern.stepAttack).Max(static step => step.power);
            var cost = ring.Hero.stat.physicalDefense.GetFinal(attack * power);
            Lair.Kill(enemy);
            ring.World.Run(1);
            return cost;
        }
    }
}
