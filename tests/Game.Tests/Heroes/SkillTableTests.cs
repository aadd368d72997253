/*
 * Casts each hero's skills by key in a Yard battle and compares the hits on two standing dummies
 * with the table row of the skill's level. One theory runs the same round four times on one yard,
 * at levels 1 and 10, facing right and then left. Skills whose share is None are judged by one of
 * three helpers instead of by their hits. Each round ends by checking that control, animations,
 * pools and companions are at rest again, because the next round goes on in the same world.
 */
using static Tavro.Heroes.SkillTypeName;

namespace Tavro.Tests;

/// <summary>Every skill on a button, cast by its key in a running battle: to the right and to the left, at its first level and at its last.</summary>
public sealed class SkillTableTests
{
    /// <summary>
    /// Near is the distance for heroes numbered below Yard.Pip, Far for the others, and both
    /// dummies first stand at Far.
    /// </summary>
    const float Near = 2.1f, Far = 3.2f;

    /// <summary>For skills whose worth is not their own damage.</summary>
    const float None = 0;

    /// <param name="kind">The hero.</param>
    /// <param name="name">The skill.</param>
    /// <param name="share">Of its row's damage, in each hit.</param>
    /// <param name="count">Hits on who stands ahead.</param>
    /// <param name="allRound">Who stands behind is hit, too.</param>
    [Theory]
    [InlineData(Yard.Rowan, SwordQuake, 1, 1, true)]
    [InlineData(Yard.Rowan, SlashHit, 1, 1)]
    [InlineData(Yard.Rowan, RollingBlade, 1f / 6, 6, true)]
    [InlineData(Yard.Rowan, DragonBreath, 1f / 5, 5)]
    [InlineData(Yard.Rowan, FireDragon, 1, 1)]
    [InlineData(Yard.Rowan, GodOfDestruction, None)]
    [InlineData(Yard.Brunna, HammerStorm, 1f / 5, 5)]
    [InlineData(Yard.Brunna, LightningArmor, None)]
    [InlineData(Yard.Brunna, LightningWeapon, 1, 1)]
    [InlineData(Yard.Brunna, RhythmOfTheGods, 1f / 4, 4, true)]
    [InlineData(Yard.Brunna, LightningGodsRampage, 1f / 3, 3)]
    [InlineData(Yard.Brunna, GodOfLightning, None)]
    [InlineData(Yard.Pip, BigBang, 1f / 10, 28)]
    [InlineData(Yard.Pip, ComboShoot, 1f / 12, 12)]
    [InlineData(Yard.Pip, UltraTechnology, None)]
    [InlineData(Yard.Pip, MegaBomb, 1f / 3, 3)]
    [InlineData(Yard.Pip, Flamethrower, 1f / 10, 10)]
    [InlineData(Yard.Pip, MachineWar, None)]
    [InlineData(Yard.Sylas, ArrowRain, 1f / 8, 24)]
    [InlineData(Yard.Sylas, ChargeShot, 1, 1)]
    [InlineData(Yard.Sylas, MultiShot, 1f / 7, 9)]
    [InlineData(Yard.Sylas, SkillTypeName.SlideCombo, .75f, 2)]
    [InlineData(Yard.Sylas, TyphoonBlow, 1, 1)]
    [InlineData(Yard.Sylas, GodOfWind, None)]
    [InlineData(Yard.Ondine, FireSpirit, 1, 5, true)]
    [InlineData(Yard.Ondine, EarthSpirit, 1, 1)]
    [InlineData(Yard.Ondine, WindSpirit, 1, 7, true)]
    [InlineData(Yard.Ondine, BlackHole, 1, 9)]
    [InlineData(Yard.Ondine, Chaos, 1, 1, true)]
    [InlineData(Yard.Ondine, VoidCreature, None)]
    public void It_does_what_its_row_says_ends_and_leaves_nothing_behind(int kind, SkillTypeName name, float share, int count = 0, bool allRound = false)
    {
        using var yard = new Yard(kind, 35);
        // Home is read once, before anything moves him: the walk that ends each round would
        // otherwise shift the start of the next.
        var (hero, dummies, home) = (yard.Hero, yard.Dummies(Far, -Far), yard.Hero.Position);
        var calls = name is GodOfDestruction or GodOfLightning or MachineWar or GodOfWind or VoidCreature;
        // Equip fills the slots from the first on, so a skill for the fourth key is given four
        // times over and the last copy is the one that is cast.
        var (slot, key, id) = (calls ? 3 : 0, calls ? Key.D4 : Key.D1, 0);
        // Where chance aims, somebody so broad that nothing can miss him.
        if (name is BigBang or MegaBomb or ArrowRain) dummies[0].Enemy.Get<BoxCollider>()!.Size = new Vector2(4.4f, 1);
        foreach (var (level, side) in ((int, int)[])[(1, 1), (1, -1), (10, 1), (10, -1)])
        {
            var skill = yard.Equip(level, [.. Enumerable.Repeat(name, slot + 1)]);
            // The first dummy always stands where the hero looks: with side -1 and Near it is at
            // home.X - 2.1, and the second at home.X + 2.1.
            var (row, way) = (skill.DataLevel, side * (kind < Yard.Pip ? Near : Far));
            hero.Position = home;
            hero.FlipPlayer(side < 0);
            dummies[0].Reset(home.X + way);
            dummies[1].Reset(home.X - way);

            yard.Tap(key);
            var castAt = skill.UsedTime;
            Assert.Equal(!calls && name is not (FireDragon or UltraTechnology), hero.isSkill);
            if (calls) CompanionFights(yard, row, dummies);
            else if (name == LightningArmor) CoatAnswers(yard, row, dummies[0]);
            else if (name == UltraTechnology) LanceBurns(yard, row, dummies[0]);
            yard.Until(() => hero is { isControl: true, isSkill: false, isAttack: false, CanHurt: true }, 4);

            // Three tenths of a second before the rest is over a second tap must leave UsedTime
            // alone; .4 seconds later the slot must be ready.
            yard.Until(() => yard.World.Clock.GameTime > castAt + row.timeCoolDown - .3, 60);
            yard.Tap(key);
            yard.World.Run(.4);
            Assert.Equal(castAt, skill.UsedTime);
            Assert.True(hero.skillController.CanUseSkill(slot));
            if (share != None)
            {
                // The slide fires plain arrows, too.
                var hits = dummies[0].Hits.FindAll(hit => name != SkillTypeName.SlideCombo || Math.Abs(hit - row.Attack * share) <= 1);
                // The share is taken of each hit, not of the sum: an Attack of 300 at a share of
                // 1/10 asks for 30 each time, give or take 1.01.
                Assert.All(hits, hit => Assert.Equal(row.Attack * share, hit, 1.01));
                // Without allRound the dummy behind must have no hit at all, so a skill that
                // reaches backwards fails here.
                Assert.Equal((count, allRound ? count : 0), (hits.Count, dummies[1].Hits.Count));
                // Of an Attack of 100 the slide deals two hits of 75, counted above, and exactly
                // one arrow of 50.
                if (name == SkillTypeName.SlideCombo) Assert.Single(dummies[0].Hits, hit => Math.Abs(hit - row.Attack / 2) <= 1);
            }
            Assert.Empty(yard.OutOfPool);
            Assert.Empty(yard.Mode.listPets);
            Assert.Equal(("idle", "", ""), (yard.Playing(0), yard.Playing(1), yard.Playing(5)));
            Assert.NotEqual(true, hero.skeletonGhost?.Emitting);

            var stood = hero.positionX;
            yard.Play("hold D .1");
            Assert.True(hero.positionX > stood + .3);
            id = skill.SkillId;
        }
        // One use for each round; the taps that came too early must not be counted.
        Assert.Equal(4, GameCounter.Instance.dailyUsedSkillsTime[$"{id}"]);
        Assert.Empty(yard.Faults);
    }

    static void CompanionFights(Yard yard, DataSkillLevel row, Dummy[] dummies)
    {
        var pet = Assert.Single(yard.Mode.listPets);
        // Waiting for its death also empties listPets for the check at the end of the round.
        Assert.Equal(row.duration, yard.Until(() => pet.isDead, 45), .1);
        Assert.True(dummies.Sum(static dummy => dummy.Hits.Count) > row.duration / 3);
    }

    static void CoatAnswers(Yard yard, DataSkillLevel row, Dummy attacker)
    {
        // A blow counts only once the hero can be hurt again after the cast.
        yard.Until(() => yard.Hero.CanHurt);
        yard.Strike(new DamageAttack { damage = 1, canHurt = true, reduceDamage = 1, characterController = attacker.Enemy });
        Assert.Equal(yard.Hero.stat.physicalDamage.GetFinal() * row.enumPassivePer, Assert.Single(attacker.Hits), 1.01);
    }

    /// <summary>A blow is up to two more or less than her damage.</summary>
    static void LanceBurns(Yard yard, DataSkillLevel row, Dummy victim)
    {
        // The plain blow is read before the keys are played. With a duration of 10 they strike at
        // about 9 and 11 seconds, once inside the bonus and once after it.
        var blow = yard.Blow;
        yard.Play($"run {row.duration - 1}; press J; run 2; press J; run .5");
        Assert.Equal(2, victim.Hits.Count);
        // The bonus multiplies the scatter of the blow as well, so the tolerance grows by the same
        // factor.
        Assert.Equal(blow * (1 + row.AttackPer), victim.Hits[0], 3 * (1 + row.AttackPer));
        Assert.Equal(blow, victim.Hits[1], 3.0);
    }
}
