/*
 * Checks how promptly and in which direction a hero obeys keys pressed while he is busy. Each test
 * sets up a `Yard` with one hero and often a dummy, presses keys at chosen moments, steps the
 * world on, and reads the hero's flags, his position, the animation on a track or the hits on the
 * dummy. `Until` runs the world until its condition holds and gives the time that took. Facing is
 * read from `flipChar`: false looks right, true looks left. Keys pressed through `Input.Current`
 * stay down until a script lets them go.
 */
using Tavro.DevTools;
using static Tavro.Fighters.PlayerSpineController;

namespace Tavro.Tests;

/// <summary>The free heroes do what was asked of them, as soon as they can and where the player pointed.</summary>
public sealed class AnswerTests
{
    /// <summary>However early the key went down. Nothing hurts him from the skill's beginning to the dash's end.</summary>
    [Theory]
    [InlineData(Yard.Rowan, SkillTypeName.SwordQuake), InlineData(Yard.Rowan, SkillTypeName.SlashHit), InlineData(Yard.Rowan, SkillTypeName.DragonBreath)]
    [InlineData(Yard.Brunna, SkillTypeName.HammerStorm), InlineData(Yard.Brunna, SkillTypeName.LightningWeapon)]
    [InlineData(Yard.Brunna, SkillTypeName.RhythmOfTheGods)]
    public void A_dash_that_is_asked_for_in_a_skill_comes_right_after_its_last_hit(int kind, SkillTypeName skill)
    {
        // Once almost at the start and once well into the skill, since an early key must be
        // remembered longer.
        foreach (var pressedAt in (int[])[3, 20])
        {
            using var yard = new Yard(kind, 35);
            var (hero, dummy, lastHit) = (yard.Hero, yard.Dummies(1.5f)[0], 0);
            yard.Equip(1, skill);
            yard.Tap(Key.D1);
            yard.World.Step(pressedAt);
            // The attack is asked for first, yet the dash has to come before it.
            yard.Tap(Key.J);
            yard.Tap(Key.L);
            var frame = 0;
            // Counts frames until the dash begins, at most 120. Nothing else in the loop moves
            // time on, so `Strike` does, and it hits the hero each time, which is what the check
            // of his health rests on.
            for (var hits = 0; !hero.inputHandler.isDash && frame < 120; frame++, yard.Strike(Yard.Spell(1)))
                if (dummy.Hits.Count > hits)
                    (hits, lastHit) = (dummy.Hits.Count, frame);
            // At most five frames from the last hit to the dash. A dash that began earlier and
            // cost a hit would not show here; the test with the undisturbed run counts those.
            Assert.InRange(frame - lastHit, 0, 5);
            Assert.True(hero is { isSkill: false } && yard.Playing(AttackTrack) == "");
            // Still at full health after a blow in each frame, so he was protected without a gap.
            Assert.Equal(hero.stat.health.GetFinal(), yard.Hp);
        }
    }

    /// <summary>He hurries, and what he began still strikes as often. Only Both Barrels, the Dragon Pipe and the Borrowed Wind keep him to the end.</summary>
    [Theory]
    [InlineData(Yard.Rowan, SkillTypeName.SwordQuake), InlineData(Yard.Rowan, SkillTypeName.SlashHit), InlineData(Yard.Rowan, SkillTypeName.RollingBlade)]
    [InlineData(Yard.Rowan, SkillTypeName.DragonBreath), InlineData(Yard.Rowan, SkillTypeName.FireDragon)]
    [InlineData(Yard.Brunna, SkillTypeName.HammerStorm), InlineData(Yard.Brunna, SkillTypeName.LightningArmor)]
    [InlineData(Yard.Brunna, SkillTypeName.LightningWeapon), InlineData(Yard.Brunna, SkillTypeName.RhythmOfTheGods)]
    [InlineData(Yard.Brunna, SkillTypeName.LightningGodsRampage)]
    [InlineData(Yard.Pip, SkillTypeName.BigBang), InlineData(Yard.Pip, SkillTypeName.UltraTechnology), InlineData(Yard.Pip, SkillTypeName.MegaBomb)]
    [InlineData(Yard.Sylas, SkillTypeName.ArrowRain), InlineData(Yard.Sylas, SkillTypeName.ChargeShot), InlineData(Yard.Sylas, SkillTypeName.MultiShot)]
    [InlineData(Yard.Sylas, SkillTypeName.SlideCombo), InlineData(Yard.Sylas, SkillTypeName.TyphoonBlow)]
    [InlineData(Yard.Ondine, SkillTypeName.FireSpirit), InlineData(Yard.Ondine, SkillTypeName.EarthSpirit), InlineData(Yard.Ondine, SkillTypeName.BlackHole)]
    [InlineData(Yard.Ondine, SkillTypeName.Chaos)]
    public void A_dash_comes_out_of_a_skill_within_half_a_second_and_costs_none_of_its_hits(int kind, SkillTypeName skill)
    {
        // Marks the run in which no dash is asked for; it is not a frame to wait for.
        const int Never = 999;
        var all = 0;
        foreach (var away in (float[])[.5f, 2, 5])
            foreach (var pressedAt in (int[])[Never, 1, 12, 30])
            {
                using var yard = new Yard(kind, 35);
                var (hero, dummy) = (yard.Hero, yard.Dummies(away)[0]);
                yard.Equip(1, skill);
                yard.Tap(Key.D1);
                if (pressedAt != Never)
                {
                    yard.World.Step(pressedAt);
                    Input.Current.Press(Key.L);
                    // The time until the dash begins, which may be at most half a second.
                    Assert.InRange(yard.Until(() => hero.inputHandler.isDash), 0, .5);
                }
                // Long enough for whatever the skill left behind to finish striking.
                yard.World.Run(8);
                // More hits than in the undisturbed run are allowed, since the dash changes where
                // he stands; fewer are not.
                if (pressedAt == Never) all = dummy.Hits.Count;
                else Assert.True(dummy.Hits.Count >= all, $"{dummy.Hits.Count} of {all} hits {away} away, asked at {pressedAt}");
            }
    }

    /// <summary>It stays there while he dashes off, and he may come back the other way round.</summary>
    [Fact]
    public void Each_whirlwind_breaks_out_where_its_archer_stands()
    {
        using var yard = new Yard(Yard.Sylas, 35);
        var (hero, dummy) = (yard.Hero, yard.Dummies(.5f)[0]);
        // Three casts from wherever the dashes have brought him, so a whirlwind bound to an
        // earlier place would miss.
        for (var cast = 0; cast < 3; cast++)
        {
            yard.Equip(1, SkillTypeName.TyphoonBlow);
            // Puts the dummy half a step in front of him, on the side he faces, and clears its
            // earlier hits.
            dummy.Reset(hero.positionX + (hero.flipChar ? -.5f : .5f));
            yard.Tap(Key.D1);
            yard.Play("press L; run 3");
            Assert.NotEmpty(dummy.Hits);
            // Turns him round, so the next cast goes the other way.
            hero.FlipPlayer(!hero.flipChar);
        }
    }

    /// <summary>It may have to wait, and meanwhile he wants to be elsewhere already.</summary>
    [Theory, InlineData(Yard.Rowan, Key.J), InlineData(Yard.Rowan, Key.D1), InlineData(Yard.Rowan, Key.D2)]
    [InlineData(Yard.Brunna, Key.J), InlineData(Yard.Brunna, Key.D1), InlineData(Yard.Brunna, Key.K)]
    public void A_dash_goes_where_the_player_pointed_as_he_asked_for_it(int kind, Key during)
    {
        using var yard = new Yard(kind, 35);
        var hero = yard.Hero;
        yard.Equip(1, kind == Yard.Rowan ? [SkillTypeName.DragonBreath, SkillTypeName.RollingBlade] : [SkillTypeName.HammerStorm]);
        yard.Tap(during);
        // K needs ten frames to take effect before the attack is added; the other keys start at
        // once.
        yard.World.Step(during == Key.K ? 10 : 1);
        if (during == Key.K) yard.Tap(Key.J);
        // A is held as the dash is asked for and exchanged for D right after. The dash must go by
        // the first, though D is what is down when it begins.
        Input.Current.Press(Key.A);
        yard.Tap(Key.L);
        yard.Play("up A; down D");
        yard.Until(() => hero.inputHandler.isDash, 3);
        var from = hero.positionX;
        yard.Until(() => !hero.inputHandler.isDash);
        // More than two units to the left, so a mere slide or a turn on the spot is not taken for
        // the dash.
        Assert.True(hero.positionX < from - 2);
        yard.World.Step(3);
        // After the dash D counts again, and he looks right.
        Assert.False(hero.flipChar);
    }

    /// <summary>He turns as he whirls and charges. Who points nowhere means ahead.</summary>
    [Theory, InlineData(Yard.Rowan, SkillTypeName.RollingBlade), InlineData(Yard.Brunna, SkillTypeName.LightningGodsRampage)]
    public void A_dash_goes_where_he_faced_as_it_was_asked_for(int kind, SkillTypeName skill)
    {
        using var yard = new Yard(kind, 35);
        var hero = yard.Hero;
        yard.Equip(1, skill);
        // L goes down with no direction held, and A follows only .16 seconds later. He may turn
        // during the skill, but the dash has to keep the way he faced when it was asked for.
        yard.Play("press D1; run .4; down L; run .16; down A");
        yard.Until(() => hero.inputHandler.isDash, 1);
        Assert.False(hero.flipChar);
    }

    /// <summary>Whirling and charging, which go on for seconds.</summary>
    [Theory]
    [InlineData(Yard.Rowan, SkillTypeName.RollingBlade, Key.L), InlineData(Yard.Rowan, SkillTypeName.RollingBlade, Key.J)]
    [InlineData(Yard.Brunna, SkillTypeName.LightningGodsRampage, Key.L), InlineData(Yard.Brunna, SkillTypeName.LightningGodsRampage, Key.D2)]
    public void No_key_is_forgotten_in_a_long_skill(int kind, SkillTypeName skill, Key key)
    {
        using var yard = new Yard(kind, 35);
        var hero = yard.Hero;
        // The second skill is there for the case in which D2 is the key that must be remembered.
        yard.Equip(1, skill, kind == Yard.Rowan ? SkillTypeName.SwordQuake : SkillTypeName.HammerStorm);
        yard.Tap(Key.D1);
        yard.World.Run(.5);
        // Half a second in, with the skill still going on, so the wish has to outlast the rest of
        // it.
        yard.Tap(key);
        yard.Until(() => !hero.isSkill, 3);
        yard.World.Step(2);
        var strikes = yard.Playing(AttackTrack) == "attack-1";
        // Compares all three outcomes at once: the wished one must happen and the other two must
        // not.
        Assert.Equal((key == Key.L, key == Key.D2, key == Key.J), (hero.inputHandler.isDash, hero.isSkill, strikes));
    }

    /// <summary>A short turn while he cannot turn: in a third blow, a skill or a dash.</summary>
    [Theory]
    [InlineData(Yard.Rowan, "attack-3"), InlineData(Yard.Rowan, "skill_quake"), InlineData(Yard.Rowan, "dash")]
    [InlineData(Yard.Brunna, "attack-3"), InlineData(Yard.Brunna, "skill_hammer_storm"), InlineData(Yard.Brunna, "dash")]
    public void The_next_blow_goes_where_the_player_pointed_last(int kind, string during)
    {
        using var yard = new Yard(kind, 35);
        var hero = yard.Hero;
        // J stays down, so the blows follow one another up to the third; a dash or a skill needs
        // its key only once.
        Input.Current.Press(during == "attack-3" ? Key.J : during == "dash" ? Key.L : Key.D1);
        // A dash plays on a track of its own, so looking at the attack track would never find it.
        yard.Until(() => yard.Playing(during == "dash" ? DashTrack : AttackTrack) == during);
        // The other keys are let go first, so nothing but the short press of A can decide the
        // direction.
        yard.Play("up J; up L; up D1; hold A .08");
        // He must not have turned yet, or the blow would have nothing to remember.
        Assert.False(hero.flipChar);
        // Recording begins only now, so the blows that led up to this moment are not taken for the
        // next one.
        var begun = yard.RecordAttacks();
        yard.Tap(Key.J);
        yard.Until(() => begun.Count > 0, 2);
        Assert.True(hero.flipChar);
    }

    /// <summary>Without the pause the next blow would begin, and the dash would have to wait for that.</summary>
    [Theory, InlineData(Yard.Rowan), InlineData(Yard.Brunna)]
    public void A_held_attack_lets_a_dash_go_first_that_will_have_rested_in_a_moment(int kind)
    {
        using var yard = new Yard(kind);
        var hero = yard.Hero;
        // Sets the last dash back so that its rest ends in .1 seconds. At time 10 with a rest of 2
        // this gives 8.1, and 8.1 + 2 is 10.1.
        hero.inputHandler.timeToDash = yard.World.Clock.GameTime - hero.inputHandler.timeNextDash + .1;
        Input.Current.Press(Key.J);
        yard.Tap(Key.L);
        // Not before the rest is over and hardly later: a blow begun in between would push the
        // dash past .12.
        Assert.InRange(yard.Until(() => hero.inputHandler.isDash, 1), .08, .12);
    }

    /// <summary>Each hit pushes its victim on, and the first stands a little beyond the weapon.</summary>
    [Theory, InlineData(Yard.Rowan, 1.2f), InlineData(Yard.Rowan, 2.1f), InlineData(Yard.Brunna, 1.2f), InlineData(Yard.Brunna, 2.3f)]
    public void He_steps_after_whom_he_strikes(int kind, float away)
    {
        using var yard = new Yard(kind);
        // The greater distances lie just beyond the weapon, so even the first blow needs a step
        // forward.
        var dummy = yard.Dummies(away)[0];
        (dummy.Enemy.useVelocityPushBack, dummy.Enemy.isCanFall) = (true, false);
        var begun = yard.RecordAttacks();
        yard.Play("hold J 3; run .5");
        // Each blow begun must have hit, except the last, which may not have landed when the test
        // ends.
        Assert.InRange(dummy.Hits.Count, begun.Count - 1, begun.Count);
        // He keeps up with the pushed victim but neither runs into it nor falls behind.
        Assert.InRange(dummy.Enemy.positionX - yard.Hero.positionX, 1, 2);
    }

    [Fact]
    public void A_dash_carries_him_clear_of_what_he_went_through()
    {
        using var yard = new Yard();
        yard.Tap(Key.L);
        yard.Until(() => !yard.Hero.inputHandler.isDash);
        var health = yard.Hp;
        // Just after the dash he is still protected, so this first blow must do nothing.
        yard.World.Step(4);
        yard.Strike(Yard.Spell(10));
        Assert.Equal(health, yard.Hp);
        // A little later the protection has to be over, and the same blow takes its full 10.
        yard.World.Step(4);
        yard.Strike(Yard.Spell(10));
        Assert.Equal(health - 10, yard.Hp);
    }

    /// <summary>Unless he is steered on.</summary>
    [Theory, InlineData("press L", true), InlineData("down D; press L; run .1; up D", true), InlineData("down D; press L", false)]
    public void Whoever_dashes_through_somebody_strikes_him_next(string keys, bool isStruck)
    {
        using var yard = new Yard();
        // Near enough that the dash carries him past, which leaves the dummy behind his back.
        var dummy = yard.Dummies(1.6f)[0];
        yard.Play(keys);
        yard.Until(() => !yard.Hero.inputHandler.isDash);
        // He has to turn round by himself to hit. Only in the last case is D still down, and then
        // the blow follows the key and misses.
        yard.Play("press J; run .4");
        Assert.Equal(isStruck, dummy.Hits.Count > 0);
    }
}
