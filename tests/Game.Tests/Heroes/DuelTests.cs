/*
 * Lets two heroes meet in one yard, either playing by themselves to the end or with a single skill
 * or shot whose effect on the other is measured. Yard builds the player's hero and Rival puts an
 * opponent beside him, if need be from a record of his own. Where a rival has to act, the test
 * gives him control by hand. The yard's clock moves only when a test runs it, so health is read
 * before and after a fixed stretch of play.
 */
namespace Tavro.Tests;

/// <summary>One hero against another.</summary>
public sealed class DuelTests
{
    /// <summary>If nobody is hurt for so long, they have stopped fighting.</summary>
    const double LongestLull = 10;

    /// <summary>
    /// The matrix makes 25 pairs, with each hero against his own kind among them.
    /// </summary>
    public static MatrixTheoryData<int, int> Pairs => new([0, 1, 2, 3, 4], [0, 1, 2, 3, 4]);

    /// <summary>Both are of one level and play by themselves. The pairs take turns with the two trees of each hero.</summary>
    [Theory, MemberData(nameof(Pairs))]
    public void Every_duel_is_fought_to_its_end_and_both_land_their_hits(int kind, int rivalKind)
    {
        using var yard = new Yard(kind, 35, branch: rivalKind % 2);
        var (hero, record) = (yard.Hero, DataSceneManager.Instance.dataPlayer!);
        // The rival is made from the player's own record with another hero in it. The yard has
        // built its hero by then, so the change does not reach him.
        record.h = rivalKind;
        var rival = yard.Rival(4, rivalKind, rivalKind % 2, record);

        // Only in a team battle does the player's side get such a mind.
        (hero.startStatePVPs, ModeManager.Instance.CurrentModePlay) = ([hero.startStatePVPs[1 - kind % 2]], TypeMode.TeamBattle);
        // The mind is made anew while the mode is still TeamBattle and the list holds a single
        // tree: index 1 for an even kind, 0 for an odd one. Only then does the mode become Ladder,
        // in which the duel is fought.
        hero.autoController.RemoveAI();
        hero.autoController.AddAI();
        (ModeManager.Instance.CurrentModePlay, rival.isControl) = (TypeMode.Ladder, true);
        hero.UpdateInfo();
        hero.RecoveryFullHP();
        hero.autoController.SetAutoPlayer(true);
        rival.autoController.SetAutoPlayer(true);

        // Health starts at 0, so the first look counts as a change and starts the lull from there.
        var (clock, hurtAt, health) = (yard.World.Clock, 0.0, 0f);
        yard.Until(() =>
        {
            // The health of both is added up, and a change of the sum in either direction, healing
            // too, begins the lull anew.
            if (yard.Hp + rival.stat.health.Hp is var now && now != health) (health, hurtAt) = (now, clock.GameTime);
            Assert.True(clock.GameTime < hurtAt + LongestLull, "They have stopped fighting.");
            return hero.isDead || rival.isDead;
        }, 600);
        // The loser is below nine tenths in any case; the check on both makes sure that the winner
        // was hit as well.
        Assert.All([hero, rival], static fighter => Assert.True(fighter.stat.health.Hp < .9f * fighter.stat.health.GetFinal()));
        Assert.Empty(yard.Faults);
    }

    [Fact]
    public void A_bullet_stops_at_the_other_hero_and_the_wasps_dive_on_him()
    {
        using var yard = new Yard(Yard.Pip, 35);
        var (gunner, rival) = ((GunnerController)yard.Hero, yard.Rival(4));
        rival.isControl = true;
        yard.Tap(Key.J);
        // The pattern does not match null, so this waits until the bullet has been fired and then
        // switched off again.
        yard.Until(() => gunner.bulletController is { Object.Active: false });
        Assert.True(gunner.bulletController!.Position.X < rival.positionX);

        // Health is read a second later, so that the harm of the shot is not put down to the
        // wasps.
        yard.World.Run(1);
        var health = rival.stat.health.Hp;
        yard.Equip(1, SkillTypeName.MegaBomb);
        yard.Play("press D1; run 4.5");
        Assert.True(rival.stat.health.Hp < health);
    }

    [Fact]
    public void The_companion_of_an_opponent_fights_the_players_hero()
    {
        using var yard = new Yard(Yard.Rowan, 35);
        var rival = yard.Rival(4, record: new DataPlayerInGamePlay { h = Yard.Brunna, l = 30, sn = -1, sl = [100, 0, 300, 0, 1300, 0, 1900, 0] });
        var health = (yard.Hp, rival.stat.health.Hp);
        rival.isControl = true;
        rival.skillController.UseUltiSkill();
        yard.World.Run(12);
        // The second half matters as much as the first: the companion must not wound the one who
        // called it.
        Assert.Equal((true, false), (yard.Hp < health.Item1, rival.stat.health.Hp < health.Item2));
    }

    [Fact]
    public void The_wasps_of_an_opponent_dive_on_the_players_hero()
    {
        using var yard = new Yard(Yard.Rowan, 35);
        var rival = yard.Rival(7, record: new DataPlayerInGamePlay { h = Yard.Pip, l = 30, sn = -1, sl = [300, 1] });
        var health = yard.Hp;
        rival.isControl = true;
        rival.skillController.UseSkillIndex(0);
        yard.World.Run(4.5);
        Assert.True(yard.Hp < health);
    }

    [Fact]
    public void The_slide_ends_at_the_other_hero()
    {
        using var yard = new Yard(Yard.Sylas, 35);
        var rival = yard.Rival(1);
        yard.Equip(1, SkillTypeName.SlideCombo);
        yard.Tap(Key.D1);
        // He is compared as soon as the end of the slide begins to play, so that the leap back
        // after it cannot hide that he went through her.
        yard.Until(() => yard.Playing(5) == "skill_slice_combo_end");
        Assert.True(yard.Hero.positionX < rival.positionX);
    }

    [Fact]
    public void Ondine_aims_at_the_other_hero_however_far_if_she_faces_him()
    {
        using var yard = new Yard(Yard.Ondine);
        var (mage, rival) = ((MageController)yard.Hero, (MageController)yard.Rival(7, Yard.Ondine));
        // This puts 14 between them. They face each other, so each finds the other; turned to the
        // left, she has the rival behind her and finds nobody.
        mage.Position = mage.Position with { X = -7 };
        Assert.Equal((rival, mage), (mage.GetEnemyDirection(), rival.GetEnemyDirection()));
        mage.FlipPlayer(true);
        Assert.Null(mage.GetEnemyDirection());
    }
}
