/*
 * Plays the skills of the three heroes who fight from afar, with some of the others for
 * comparison, and breaks them off with ice, death, the end of the battle, gates or other inputs. A
 * test usually equips a skill, taps its button, runs the yard for a set time and then reads the
 * hits that the dummies have recorded. Dummies are placed by their distance from the hero, a
 * negative one to his left. AssertFightsAsEver is the common last step wherever a broken skill
 * might leave the hero, his weapon or the pools in a wrong state.
 */
using static Tavro.Heroes.SkillTypeName;

namespace Tavro.Tests;

/// <summary>What can come between a skill of Pip, Sylas or Ondine and its end.</summary>
public sealed class FarSkillTests
{
    static void AssertFightsAsEver(Yard yard)
    {
        // A skill may still be under way when this is called, so it waits for control first;
        // otherwise the keys below would be swallowed.
        yard.Until(() => yard.Hero is { isControl: true, isAttack: false, isSkill: false });
        // The recorder has to be running before the script, since it notes blows as they begin.
        var (begun, from) = (yard.RecordAttacks(), yard.Hero.positionX);
        yard.Play("run 1; hold A .2; run .1; hold J .1; run .2");
        // He runs to the left for .2, so .8 to 1.5 means 4 to 7.5 a second. A slowed walk would
        // fall short of it.
        Assert.InRange(from - yard.Hero.positionX, .8, 1.5);
        Assert.Matches("^attack(-1|_a)$", Assert.Single(begun));
        // The plain weapon has at most one missile on its way; more would mean that the skill is
        // still shooting.
        Assert.InRange(yard.World.Scene.GetAll<Missile>().Count, 0, 1);
        // Six seconds give effects and missiles time to go back to their pools before these are
        // counted.
        yard.World.Run(6);
        Assert.Empty(yard.OutOfPool);
        Assert.Empty(yard.Faults);
    }

    [Theory]
    [InlineData(Yard.Pip, Flamethrower, .1), InlineData(Yard.Pip, Flamethrower, 1), InlineData(Yard.Pip, Flamethrower, 2.6), InlineData(Yard.Pip, MegaBomb, .4)]
    [InlineData(Yard.Sylas, SkillTypeName.SlideCombo, .2), InlineData(Yard.Sylas, ChargeShot, .3), InlineData(Yard.Sylas, ArrowRain, .1)]
    public void Ice_ends_a_skill_and_the_plain_weapon_is_back(int kind, SkillTypeName name, double after)
    {
        using var yard = new Yard(kind, 35);
        yard.Equip(1, name);
        yard.Tap(Key.D1);
        yard.World.Run(after);
        // The ice is set and ended by hand, so it lasts .5 whatever caused it. The rows differ in
        // how far the skill has come by then.
        yard.Hero.SetFreeze();
        yard.World.Run(.5);
        yard.Hero.EndFreeze();
        AssertFightsAsEver(yard);
    }

    [Theory]
    [InlineData(Yard.Pip, ComboShoot, 1.2), InlineData(Yard.Ondine, WindSpirit, 3)]
    public void A_skill_that_takes_control_gives_it_back_unless_the_battle_has_ended(int kind, SkillTypeName name, double seconds)
    {
        using var yard = new Yard(kind, 35);
        var (hero, from) = (yard.Hero, yard.Hero.positionX);
        yard.Equip(1, name);
        yard.Tap(Key.D1);
        // The key is held for the whole skill. It must neither move nor turn her, which is why the
        // place is compared exactly.
        Input.Current.Press(Key.A);
        // Until returns the seconds that passed, which here are the length of the skill.
        Assert.Equal(seconds, yard.Until(() => hero.isControl), .05);
        Assert.Equal((from, false), (hero.positionX, hero.flipChar));
        yard.Play("up A; run 1");

        yard.Equip(1, name);
        yard.Play("press D1; run .5");
        // The battle ends .5 into the skill. The 6 seconds after it outlast the longest skill
        // here, which takes 3, so a late return of control would show.
        hero.FinishGamePlay();
        yard.World.Run(6);
        Assert.Equal((false, false), (hero.isControl, hero.isSkill));
        Assert.Empty(yard.OutOfPool);
    }

    /// <summary>
    /// Each of the first four scripts begins something between 7.2 and 7.9 seconds after the tap,
    /// so that the end of the lance falls into it. In the last one she fires early and it runs out
    /// while she stands idle.
    /// </summary>
    [Theory]
    [InlineData("run 7.9; press L"), InlineData("run 7.2; press K"), InlineData("run 7.8; hold J+D .15"), InlineData("run 7.5; press D2")]
    [InlineData("hold J .2; run 8")]
    public void The_lance_may_run_out_in_a_dash_a_landing_a_beam_or_another_skill(string script)
    {
        using var yard = new Yard(Yard.Pip, 35);
        // The names go to the buttons in their order: the lance to D1, the barrels to D2.
        yard.Equip(1, UltraTechnology, ComboShoot);
        yard.Tap(Key.D1);
        yard.Play(script + "; run 1");
        AssertFightsAsEver(yard);
        Assert.False(((GunnerController)yard.Hero).lens.Active);
    }

    [Fact]
    public void The_lance_cuts_through_a_row_holds_her_only_while_it_fires_and_outlasts_both_barrels()
    {
        using var yard = new Yard(Yard.Pip, 35);
        var (hero, dummies) = (yard.Hero, yard.Dummies(3, 7, -3));
        yard.Equip(1, UltraTechnology, ComboShoot);
        yard.Play("press D1; run .5; press D2; run 2.5");
        // The 12 hits are those of the barrels. The second in the row gets them too because the
        // lance is on, while the one behind her gets none.
        Assert.Equal([12, 12, 0], dummies.Select(static dummy => dummy.Hits.Count));

        var from = hero.positionX;
        // She fires once with D held and must not move from the spot. That shot is the thirteenth
        // hit for both in the row, so the lance still cuts through after the barrels are done.
        yard.Play("down D; hold J .15; up D");
        Assert.Equal(from, hero.positionX);
        yard.Play("run .5; press L; run 1");
        Assert.Equal([13, 13, 0], dummies.Select(static dummy => dummy.Hits.Count));
    }

    [Fact]
    public void With_the_pipe_she_walks_at_half_her_speed_and_the_flame_turns_with_her()
    {
        using var yard = new Yard(Yard.Pip, 35);
        var (hero, dummies, from) = (yard.Hero, yard.Dummies(3, -3.5f), yard.Hero.positionX);
        yard.Equip(1, Flamethrower);
        // D is held while she takes up the pipe, and she must not take a step before it burns.
        yard.Play("press D1; hold D .15");
        Assert.Equal(from, hero.positionX);
        // Of the four keys only A may work: the flame stays on, and she neither jumps nor dashes.
        // With .4 at half speed she goes a fifth of what she runs in a second.
        yard.Play("run .6; hold A+J+K+L .4");
        Assert.Equal(from - hero.stat.moveSpeed.GetFinal() * .4 / 2, hero.positionX, .1);
        Assert.Equal(("idle_fire", true), (yard.Playing(0), hero.grounded));
        Assert.Single(yard.World.Scene.GetAll<BulletEffectController>(), static effect => effect.flameThrowerController.Object.Active);
        yard.World.Run(2);
        // The flame points right for the first 3 hits and, after the turn, left for the other 8.
        Assert.Equal([3, 8], dummies.Select(static dummy => dummy.Hits.Count));
    }

    [Theory]
    [InlineData(TypeMode.PVEMode, true), InlineData(TypeMode.RaidMode, false)]
    public void The_wasps_dive_on_the_first_enemy_but_in_a_raid_beside_her(TypeMode mode, bool finds)
    {
        using var yard = new Yard(Yard.Pip, 35);
        var dummy = yard.Dummies(7)[0];
        // The mode changes only after the dummy is in place, so both rows start from the same
        // scene, with the enemy 7 away.
        ModeManager.Instance.CurrentModePlay = mode;
        yard.Equip(1, MegaBomb);
        yard.Play("press D1; run 4.5");
        Assert.Equal(finds ? 3 : 0, dummy.Hits.Count);
    }

    [Fact]
    public void The_lance_is_heard_once_a_second_and_again_after_she_was_switched_off()
    {
        using var yard = new Yard(Yard.Pip);
        var sounds = ((GunnerController)yard.Hero).gunnerSoundController;
        sounds.PlaySkillLaser();
        Assert.Equal(1, yard.Until(() => sounds.canPlayLaser), .05);
        sounds.PlaySkillLaser();
        // She is switched off while the sound still rests. No time passes before the check, so the
        // switching itself has to make it ready again.
        yard.Hero.Object.Active = false;
        yard.Hero.Object.Active = true;
        Assert.True(sounds.canPlayLaser);
    }

    /// <summary>Nobody would see in the smoke who is about to strike.</summary>
    [Theory, InlineData(MegaBomb, "mega_bomb_effect"), InlineData(BigBang, "bullet_rain_effect")]
    public void A_blast_hides_whoever_stands_in_it_only_for_a_moment(SkillTypeName name, string blast)
    {
        const int skillTrack = 2;
        using var yard = new Yard(Yard.Pip, 35);
        yard.Dummies(3);
        yard.Equip(1, name);
        yard.Tap(Key.D1);
        BulletEffectController? effect = null;
        // Find gives null until some effect plays the blast on that track, and the wait goes on
        // until then.
        yard.Until(() =>
        {
            effect = yard.World.Scene.GetAll<BulletEffectController>().Find(shown => shown.skeletonAnimation.IsPlaying(blast, skillTrack));
            return effect is not null;
        });
        // The smaller Z is the nearer one to the viewer: the blast begins in front of her and
        // after .3 lies behind.
        Assert.True(effect!.Position.Z < yard.Hero.Position.Z);
        yard.World.Run(.3);
        // The same animation must still be playing, or the new depth might belong to an effect
        // that has finished and been used again.
        Assert.True(effect.skeletonAnimation.IsPlaying(blast, skillTrack));
        Assert.True(effect.Position.Z > yard.Hero.Position.Z);
    }

    [Fact]
    public void The_slowing_shell_slows_and_does_not_hurt()
    {
        using var yard = new Yard(Yard.Pip);
        var dummy = yard.Dummies(3)[0];
        var gunner = (GunnerController)yard.Hero;
        // The aim is .5 above the dummy's position, which is the point at its feet.
        gunner.targetPosition.Position = dummy.Enemy.Position + Vector3.UnitY * .5f;
        gunner.ShootSlowBullet();
        yard.World.Run(1);
        Assert.Equal((.4f, 0), (dummy.Enemy.speedEffect, dummy.Hits.Count));
    }

    [Fact]
    public void Her_feeler_rests_after_a_touch_and_while_she_is_not_in_control()
    {
        using var yard = new Yard(Yard.Pip);
        // The feeler is built by hand, with a trigger box, a kinematic body and the finder bound
        // to her, and enters the scene only when it is complete and in place.
        var (dummy, feeler) = (yard.Dummies(3)[0], new SceneObject("feeler"));
        var box = feeler.Add(new BoxCollider { Trigger = true, Size = new Vector2(2) });
        feeler.Add(new Body { Kinematic = true });
        feeler.Add(new BulletFinding { shooterController = (GunnerController)yard.Hero });
        feeler.LocalPosition = dummy.Enemy.Position;
        yard.World.Scene.Add(feeler);
        yard.Until(() => !box.Enabled, .15);
        // An enemy who cannot be hurt is no longer worth a touch. Otherwise the box would find him
        // again at once and go off before it could be seen to have come back.
        dummy.Enemy.CanHurt = false;
        yard.World.Run(.3);
        Assert.True(box.Enabled);
        yard.Hero.isControl = false;
        yard.World.Run(.3);
        Assert.False(box.Enabled);
    }

    /// <summary>He slides 4.1 and leaps 1.86 back.</summary>
    [Theory]
    [InlineData(0, null, 2.24), InlineData(0, 3f, -.1), InlineData(6.5, null, 5.55)]
    public void The_slide_leaves_him_where_he_is_seen_and_ends_at_an_enemy_or_a_gate(float from, float? enemy, float to)
    {
        using var yard = new Yard(Yard.Sylas, 35);
        var hero = yard.Hero;
        hero.Position = hero.Position with { X = from };
        if (enemy is { } way) yard.Dummies(way);
        yard.Equip(1, SkillTypeName.SlideCombo);
        yard.Tap(Key.D1);
        // Seen holds where he was drawn a frame ago. The animation carries him away from his real
        // place and that place is caught up later, so a step of more than .3 would be a visible
        // jump.
        for (var (frame, seen) = (0, from); frame < 120; frame++, seen = hero.transformPosAnim.Position.X)
        {
            yard.World.Step();
            Assert.InRange(hero.transformPosAnim.Position.X - seen, -.3, .3);
            Assert.True(hero.positionX < AIBase.rightBox);
        }
        Assert.Equal(to, hero.positionX, .3);
        AssertFightsAsEver(yard);
    }

    [Fact]
    public void The_arrows_of_the_sting_are_plain_blows()
    {
        using var yard = new Yard(Yard.Sylas, 35);
        var (dummy, blow) = (yard.Dummies(3)[0], yard.Hero.stat.physicalDamage.GetFinal());
        // The box is made 4 high so that arrows at different heights all find it.
        dummy.Enemy.Get<BoxCollider>()!.Size = new Vector2(.6f, 4);
        yard.Equip(10, SkillTypeName.SlideCombo);
        yard.Play("press D1; run 2");
        // Other hits of the skill may be stronger or weaker, so only those within 3 of a plain
        // blow are counted.
        Assert.Equal(5, dummy.Hits.Count(hit => Math.Abs(hit - blow) <= 3));
    }

    [Fact]
    public void Full_draw_goes_through_a_row_and_throws_back_who_cannot_fall()
    {
        using var yard = new Yard(Yard.Sylas, 35);
        var dummies = yard.Dummies(2, 5);
        // The place is read before the shot. This one cannot fall and is pushed by velocity
        // instead, so he has to be found more than .4 further on.
        var (heavy, from) = (dummies[1].Enemy, dummies[1].Enemy.positionX);
        (heavy.isCanFall, heavy.useVelocityPushBack, heavy.throwOut) = (false, true, new Vector2(.1f, 0));
        yard.Equip(1, ChargeShot);
        yard.Play("press D1; run 2");
        Assert.Equal([1, 1], dummies.Select(static dummy => dummy.Hits.Count));
        Assert.True(heavy.positionX > from + .4);
    }

    [Fact]
    public void Seven_at_once_are_seven()
    {
        using var yard = new Yard(Yard.Sylas, 35);
        yard.Equip(1, MultiShot);
        yard.Tap(Key.D1);
        // The wait ends in the first frame that has any arrow and no time passes before the count,
        // so all seven must appear together.
        yard.Until(() => yard.World.Scene.GetAll<MultiShotMovement>().Count > 0, 2);
        Assert.Equal(7, yard.World.Scene.GetAll<MultiShotMovement>().Count);
    }

    [Fact]
    public void Luck_multiplies_a_spell_and_one_that_hits_often_gets_a_part_of_the_passive_magic()
    {
        using var yard = new Yard(Yard.Ondine, 35);
        var (stats, dummy, hole) = (yard.Hero.statPlayer, yard.Dummies(3.6f)[0], yard.Equip(1, BlackHole));
        // A rate of 1 makes the passive certain, and likewise the luck below, which triples the
        // hit. Of the 500 a fifth counts for the hole, so one hit is 3 * (attack + 100).
        stats.SetPassSkillType(MagicDamage, new DataSkillLevel { rateChange = 1, enumPassive = 500 });
        (stats.rateMultiMagicDamage.Rate, stats.rateMultiMagicDamage.Multiplier) = (1, 3);
        yard.Play("press D1; run 1");
        Assert.Equal(3 * (hole.DataLevel.Attack + 500 * .2f), dummy.Hits[0], 1.01);
    }

    [Fact]
    public void The_waking_stone_stuns_for_its_time_and_no_boss()
    {
        using var yard = new Yard(Yard.Ondine, 35);
        var enemies = yard.Dummies(3, 4.5f).Select(static dummy => dummy.Enemy).ToArray();
        // They are freed first, so that a stun seen later can only come from the stone.
        foreach (var enemy in enemies) enemy.EndStun();
        enemies[1].isBoss = true;
        yard.Equip(1, EarthSpirit);
        yard.Tap(Key.D1);
        yard.Until(() => enemies[0].isStun, 2);
        // The boss is looked at in the very frame in which the other is stunned, not after the
        // stun could have worn off.
        Assert.False(enemies[1].isStun);
        Assert.Equal(ObjectDataManager.Instance.statsSkillEarthSpirit.timeStun, yard.Until(() => !enemies[0].isStun), .05);
    }

    [Theory, InlineData(FireSpirit, false), InlineData(BlackHole, false), InlineData(WindSpirit, true)]
    public void Of_her_spells_only_the_wind_wounds_on_when_she_has_fallen(SkillTypeName spell, bool woundsOn)
    {
        using var yard = new Yard(Yard.Ondine, 35);
        var dummy = yard.Dummies(2)[0];
        yard.Equip(1, spell);
        yard.Tap(Key.D1);
        // Two hits prove that the spell is at work before she falls.
        yard.Until(() => dummy.Hits.Count > 1, 4);
        yard.Hero.OnDead();
        yard.World.Run(.5);
        // Blows already on their way may land in the first .5. The record is then emptied, so only
        // what comes in the next 1.2 counts.
        dummy.Forget();
        yard.World.Run(1.2);
        Assert.Equal(woundsOn, dummy.Hits.Count > 0);
    }

    [Fact]
    public void The_hole_wounds_a_boss_but_cannot_pull_it()
    {
        using var yard = new Yard(Yard.Ondine, 35);
        var dummy = yard.Dummies(2)[0];
        dummy.Enemy.isBoss = true;
        yard.Equip(1, BlackHole);
        yard.Play("press D1; run 6");
        // The place is compared exactly, since the slightest pull would move it, and more than 5
        // hits show that the hole did reach the boss.
        Assert.Equal((yard.Hero.positionX + 2, true), (dummy.Enemy.positionX, dummy.Hits.Count > 5));
    }

    [Fact]
    public void The_hole_draws_nobody_out_through_a_gate()
    {
        using var yard = new Yard(Yard.Ondine, 35);
        // She stands 2 before the gate and the dummy .8 ahead of her, that is 1.2 before it. To
        // pass he must be drawn at least .2 closer and still not through.
        yard.Hero.Position = new Vector3(AIBase.rightBox - 2, 0, 0);
        var dummy = yard.Dummies(.8f)[0];
        yard.Equip(1, BlackHole);
        yard.Play("press D1; run 6");
        Assert.InRange(dummy.Enemy.positionX, AIBase.rightBox - 1, AIBase.rightBox);
    }

    /// <summary>It is shared out among the hits of the skill, or the slower ones would gain nothing by it.</summary>
    [Theory]
    [InlineData(Yard.Rowan, SwordQuake, 1), InlineData(Yard.Brunna, RhythmOfTheGods, 4)]
    [InlineData(Yard.Pip, ComboShoot, 12), InlineData(Yard.Sylas, MultiShot, 7), InlineData(Yard.Ondine, EarthSpirit, 1)]
    public void Passive_magic_makes_every_classs_skills_stronger(int kind, SkillTypeName name, int hits)
    {
        using var yard = new Yard(kind, 35);
        var (dummy, skill) = (yard.Dummies(3)[0], yard.Equip(1, name));
        yard.Hero.statPlayer.SetPassSkillType(MagicDamage, new DataSkillLevel { rateChange = 1, enumPassive = 700 });
        yard.Play("press D1; run 2");
        // The sum is divided, not the attack alone: 700 adds 100 to each of seven arrows, but only
        // about 58 to each of twelve shots.
        Assert.Equal((skill.DataLevel.Attack + 700) / hits, dummy.Hits[0], 1.01);
    }

    [Theory]
    [InlineData(Yard.Pip, MachineWar), InlineData(Yard.Sylas, GodOfWind), InlineData(Yard.Ondine, VoidCreature)]
    public void A_skill_on_a_button_where_the_class_cannot_cast_it_does_nothing(int kind, SkillTypeName name)
    {
        using var yard = new Yard(kind, 35);
        yard.Equip(1, name);
        yard.Tap(Key.D1);
        // Being open to harm shows that no skill has begun to shield him, and isAttack that no
        // blow came in its place.
        Assert.True(yard.Hero is { CanHurt: true, isAttack: false });
    }
}
