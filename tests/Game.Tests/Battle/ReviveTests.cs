/*
 * Plays campaign stages to a loss and checks what the offer to go on costs, gives back and leaves
 * behind. Begin sets up a stage with a known amount of soul and round rewards; a test then ends
 * the battle by death or by the clock, answers controlUIContinue, and compares Soul, Gold and
 * Experience with sums done by hand. Where a payment has to have been saved, Restart comes before
 * the comparison, because it drops whatever was not.
 */
using Tavro.DevTools;
using static Tavro.Tests.Campaign;

namespace Tavro.Tests;

public sealed class ReviveTests
{
    /// <summary>
    /// Takes away all the soul there is before adding the given number, so the player owns exactly
    /// that many whatever the sample started with. Later sums rest on the 90 gold and 90 experience
    /// put into the stage's row: a win with one star pays a third of them, 30.
    /// </summary>
    static Campaign Begin(int soul, int stage = 0) => new(stage, before: () =>
    {
        var resources = ResourcesUtil.Instance;
        resources.SubResource(TypeResources.Resources, (int)TypeResourcesValue.Soul, (int)Soul, false);
        resources.AddResource(TypeResources.Resources, (int)TypeResourcesValue.Soul, soul, true);
        // The win after a revive subtracts its playing time from this 1000.
        resources.TotalTimeAuto = 1000;
        Numbers.SetPacks();
        var row = MapLevelManager.Instance.GetDataStageRaw(0, stage);
        row.rwGold = row.rwExp = 90;
    });

    static bool IsOffered(Campaign battle) => battle.Mode.controlUI.controlUIContinue.IsOpened;

    /// <summary>
    /// A loss on time costs 5 soul and a death 10, so 50 becomes 45 and then 35. After one of each,
    /// a further death brings no offer.
    /// </summary>
    [Fact]
    public void Each_kind_of_loss_can_be_bought_off_once()
    {
        using var battle = Begin(50);
        var (mode, gold) = (battle.Mode, Gold);
        battle.RunOutOfTime();
        Assert.True(IsOffered(battle));
        mode.controlUI.controlUIContinue.OnClickGem();
        // The click has revived him already. This second call must neither charge again nor turn
        // the clock back further, hence still 45 soul and 180 seconds.
        mode.RevivePlayer();
        Assert.Equal((45, 180), (Soul, mode.TotalTimePlay));

        battle.Die();
        Assert.Equal(4.5, battle.AwaitDialog(), .1);
        Assert.True(IsOffered(battle));
        // Only the loss on time turned the clock back; after this death it must stay where it is.
        var seconds = mode.TotalTimePlay;
        mode.controlUI.controlUIContinue.OnClickGem();
        Assert.Equal((35, seconds, false), (Soul, mode.TotalTimePlay, battle.Hero.isDead));
        Assert.Equal(gold, Gold);

        battle.Die();
        battle.AwaitDialog();
        Assert.False(IsOffered(battle));
        mode.NoRevive();
        // Giving up pays the stage's 90 gold and no experience, and the restart shows that it was
        // saved.
        battle.Restart();
        Assert.Equal((35, gold + 90, 0), (Soul, Gold, Experience));
    }

    /// <summary>
    /// He falls with 3 seconds left and gets up with 10, for 10 soul and with one star. Running 8
    /// of those 10 seconds must therefore not finish the game.
    /// </summary>
    [Fact]
    public void Who_falls_in_the_last_seconds_gets_up_with_time_to_fight()
    {
        using var battle = Begin(50);
        battle.Mode.TotalTimePlay = battle.Mode.timeToFinish - 3;
        battle.Die();
        battle.AwaitDialog();
        battle.Mode.controlUI.controlUIContinue.OnClickGem();
        Assert.Equal((40, 10, 1), (Soul, battle.Mode.timeToFinish - battle.Mode.TotalTimePlay, battle.Mode.GetStar()));
        battle.Game.Play("run 8");
        Assert.False(battle.Mode.isFinishGame);
    }

    [Fact]
    public void Enter_buys_no_life_but_says_that_it_wants_a_click()
    {
        using var battle = Begin(50);
        battle.Die();
        battle.AwaitDialog();
        battle.Game.Play("run 2; press Enter; run .3");
        Assert.Equal((50, true, true), (Soul, IsOffered(battle), PopupManager.Instance.whyNot!.words.Text.StartsWith("This wants a click")));
    }

    /// <summary>The stage has 90 gold, the hero has found 60, 8 souls, 3 event coins, 2 materials and a sure thing.</summary>
    [Theory]
    [InlineData(true, 10), InlineData(false, 5)]
    public void A_game_that_ends_on_the_offer_pays_what_giving_up_would(bool byDeath, int price)
    {
        // In the order of Owned: 90 + 60 gold, 8 soul, 3 event coins, 2 materials, 1 sure thing, 1
        // dropped group, 1 battle counted, 7 experience.
        long[] pay = [150, 8, 3, 2, 1, 1, 1, 7];
        Assert.Equal(pay, Lose(byDeath, "click Revive/cancel; wait Result/menu"));
        // Here the game ends while the offer stands unanswered.
        Assert.Equal(pay, Lose(byDeath, "wait Revive/btnGem"));
        // Only a death leaves a gap, about 4.5 s, before the offer shows; when time runs out it is
        // up at once. So this way of leaving exists for a death alone.
        if (byDeath) Assert.Equal(pay, Lose(true, "run 1; gone Revive/btnGem"));
        // Once the revive is bought the battle is open again, and a game that ends now loses the
        // finds and the stage's gold. The price stays paid, no battle is counted, and the
        // experience is kept.
        Assert.Equal([0, -price, 0, 0, 0, 0, 0, 7], Lose(byDeath, "click btnGem; gone btnGem; run 1"));
    }

    /// <returns>What the player has of it after two more starts.</returns>
    static IEnumerable<long> Lose(bool byDeath, string way)
    {
        using var battle = Begin(50, stage: 2);
        var mode = battle.Mode;
        var sure = mode.monsterDropData.Find(static drop => drop.group >= 0)!;
        long[] Owned() =>
        [
            Gold, Soul, Count(TypeResources.Resources, (int)TypeResourcesValue.EventCoin), Count(TypeResources.Materials, 3),
            Count(sure.rewardDrop.type, sure.rewardDrop.id), Loot.DroppedGroups(2).Count,
            GameCounter.Instance.allTimeCounterData.PassPVEBattleCount, Experience,
        ];
        // Taken before anything is found, so that the differences at the end hold all the finds.
        var before = Owned();
        sure.isDrop = true;
        mode.AddAccessory(sure.rewardDrop.type, sure.rewardDrop.id, 1);
        mode.AddAccessory(TypeResources.Materials, 3, 2);
        mode.AddValueResourcesCommon(TypeResourcesValue.Gold, 60);
        mode.AddValueResourcesCommon(TypeResourcesValue.Soul, 8);
        mode.AddValueResourcesCommon(TypeResourcesValue.EventCoin, 3);
        // The 7 experience come after a death but before a loss on time, and must count either
        // way.
        if (byDeath) battle.Die();
        mode.AddExpToPlayer(7, true);
        if (!byDeath) battle.RunOutOfTime();
        battle.Game.Play(way);
        battle.Restart();
        // A second start follows the first: a payment made again would show up here, and so would
        // one that was never saved.
        battle.Game.Play("run 1");
        battle.Restart();
        return Owned().Zip(before, static (now, then) => now - then);

        static long Count(TypeResources kind, int id) => ResourcesUtil.Instance.GetCountItemByIdItem(kind, id);
    }

    [Fact]
    public void A_win_after_a_revive_is_a_whole_win_and_one_battle()
    {
        using var battle = Begin(50);
        var mode = battle.Mode;
        battle.RunOutOfTime();
        var beforeRevive = mode.TotalTimePlay;
        mode.controlUI.controlUIContinue.OnClickGem();
        battle.Win();
        var earned = battle.Earned;
        battle.Game.Play("press Escape");
        battle.AwaitDialog();

        // The seconds bought back count as played. If time ran out at 240, the clock went back to
        // 180 and the win came at 190, that is 240 + 190 - 180 = 250, or the final clock plus 60.
        var played = beforeRevive + mode.TotalTimePlay - (beforeRevive - 60);
        Assert.Equal(1000 - played, ResourcesUtil.Instance.TotalTimeAuto);
        Assert.Equal(mode.TotalTimePlay + 60, mode.bestTime);
        Assert.Equal((1, earned + 90 / 3), (mode.GetStar(), Experience));
        // The loss before the revive must not count as a battle of its own, nor mark the stage as
        // lost.
        Assert.Equal(1, GameCounter.Instance.allTimeCounterData.PassPVEBattleCount);
        Assert.Equal(-1, GameManager.Instance.currentDataPlayer.stageIdLose);
    }

    [Fact]
    public void Who_lacks_the_soul_is_offered_some_and_then_asked_again()
    {
        // 4 soul do not cover the 10 that a death costs.
        using var battle = Begin(4);
        battle.Die();
        battle.AwaitDialog();
        Assert.True(battle.Mode.controlUI.controlUIContinue.btnGem.LooksOff);
        battle.Mode.controlUI.controlUIContinue.OnClickGem();
        Assert.Equal((PopupType.BuyItem, false), (PopupManager.Instance.currentPopup, IsOffered(battle)));
        battle.Game.Play("run 0.5; press Escape; run 0.5");
        // Closing the shop brings the offer back with nothing spent, and a clock scale of 0 keeps
        // the battle standing still meanwhile.
        Assert.Equal((true, 4, 0f), (IsOffered(battle), Soul, battle.World.Clock.Scale));
    }

    [Fact]
    public void Who_pays_for_a_revive_is_welcomed_as_a_member_before_the_fight_goes_on()
    {
        using var battle = Begin(0);
        battle.Die();
        battle.AwaitDialog();
        // With no soul the first click on btnGem leads to the store, and only the second one
        // revives: 120 bought less 10 is 110.
        battle.Game.Play("""
            click btnGem; click suggestion/small/buy; click Store/buy; expect notice/text "You bought: 120 :soul:."; click "OK"
            wait "You now carry the Gold Lantern. Thank you. It brings Auto in battle and a gift each day. See the Circle at home for the rest."
            press Escape; click btnGem; run 3
            """);
        Assert.Equal((110, false, true), (Soul, battle.Hero.isDead, PopupManager.Instance.IsAllPopupClose));
        Assert.Empty(battle.Game.Faults);
    }

    [Fact]
    public void The_last_enemy_falling_as_time_runs_out_is_a_win_and_paid_once()
    {
        using var battle = Begin(0);
        var (mode, gold) = (battle.Mode, Gold);
        battle.RunOutOfTime();
        // The win arrives while the offer is up, and has to withdraw it.
        mode.CheckToWin();
        Assert.False(IsOffered(battle));
        battle.AwaitDialog();
        mode.NoRevive();
        // Neither giving up nor a second check may pay again: the gold grows by one star's 90 / 3
        // = 30, once.
        mode.CheckToWin();
        battle.World.Run(8);
        Assert.Equal(gold + 30, Gold);
    }

    /// <summary>
    /// Stats drop by a tenth only where stage and difficulty both match the loss: not in 1-2, and
    /// not in 1-1 on Hard. The restart makes the loss come from what was saved.
    /// </summary>
    [Fact]
    public void Enemies_go_easier_in_the_stage_that_was_just_lost()
    {
        using var battle = Begin(0);
        Assert.Equal(0, battle.Mode.BuffMultiStatsEnemy);
        battle.RunOutOfTime();
        battle.Restart();
        battle.Game.Play("show Battle/1-2");
        Assert.Equal(0, battle.Mode.BuffMultiStatsEnemy);
        battle.Game.Play("show Battle/1-1");
        Assert.Equal(-.1f, battle.Mode.BuffMultiStatsEnemy);
        BattleSamples.Stage(0, 0, TypeLevelMap.Hard);
        battle.World.Step(2);
        Assert.Equal(0, battle.Mode.BuffMultiStatsEnemy);
    }
}
