/*
 * Checks raids from their start to the payment of the prize, including games that end early. Begin
 * opens a raid stage and waits until the hero can be controlled, and WinAfter clears it with a
 * chosen time. Mode then gives the state of the battle, while Profile, Campaign and Done show what
 * was kept for the player. Several tests call Restart to see what survives the end of the game and
 * whether a payment is made just once.
 */
using Tavro.DevTools;

namespace Tavro.Tests;

public sealed class RaidTests : Lobby
{
    /// <summary>
    /// Looked up on each use, since every battle has its own mode; the cast fails if the current
    /// mode is not a raid.
    /// </summary>
    static ManagerRaidMode Mode => (ManagerRaidMode)ManagerModeBase.Instance;

    void Begin(int raid = 0, int stage = 0)
    {
        BattleSamples.Raid(raid, stage);
        game.World.Step(2);
        game.World.Until(static () => Mode.GetPlayer().isControl);
    }

    void WinAfter(int seconds)
    {
        Campaign.Clear(game.World, static () => Mode.isWinGame);
        // The time counter is stopped before the time is overwritten, as it would otherwise go on
        // changing the chosen value. The result has been reached once the clock stands still.
        Mode.CancelCalls("TimeCountOver");
        Mode.TotalTimePlay = seconds;
        game.World.Until(() => game.World.Clock.Scale == 0);
    }

    [Fact]
    public void Only_a_better_time_is_kept_and_the_campaign_learns_nothing()
    {
        var stars = MapLevelManager.Instance.GetMapStar();
        Hero.stageIdLose = 7;
        foreach (var (time, best, lit) in new[] { (80, 80, 3), (95, 80, 2), (70, 70, 3) })
        {
            // Stars go by the time left of 180 seconds: after 80 there are 100 left, at least 90,
            // for 3 stars; after 95 there are 85 left, at least 40, for 2.
            var stage = MapLevelManager.Instance.GetRaidStage(1, 0);
            (stage.timeInMap, stage.time3Star, stage.time2Star) = (180, 90, 40);
            Begin(1);
            WinAfter(time);
            Assert.Equal(lit, ((ControlUIPVEWinLose)Mode.controlUI.controlUIWinLose!).star.sprStars.Count(static star => star.Active));
            Assert.Equal((0, 0), (Mode.bonusGold, Mode.bonusEXP));
            Restart();
            // The slower 95 leaves the best time at 80, the faster 70 replaces it, and the second
            // stage stays at 0 throughout.
            Assert.Equal([best, 0], Profile.GetBestTimeRaid(1).Take(2));
        }
        Assert.Equal((stars, 7, 3), (MapLevelManager.Instance.GetMapStar(), Hero.stageIdLose, Done(QuestType.PlayRaid)));
    }

    [Fact]
    public void Auto_play_is_not_offered_where_it_does_nothing()
    {
        // Auto time is in stock, so a hidden button is due to the raid and not to an empty
        // balance.
        ResourcesUtil.Instance.TotalTimeAuto = 600;
        Begin();
        Assert.False(Mode.controlUI.autoIcons!.btnAutoAttack.Object.ActiveInTree);
    }

    [Fact]
    public void Each_raid_has_best_times_of_its_own()
    {
        // Writes straight into the list that GetBestTimeRaid returns, so the test depends on that
        // being the stored list.
        for (var raid = 0; raid < 3; raid++) Profile.GetBestTimeRaid(raid)[0] = 60 + raid;
        GameManager.Instance.SaveDataPlayerCreated();
        Restart();
        Assert.Equal([60, 61, 62], Enumerable.Range(0, 3).Select(static raid => Profile.GetBestTimeRaid(raid)[0]));
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void A_loss_is_final_at_once_and_pays_the_pickups_but_no_prize(bool isDeath)
    {
        var gold = Campaign.Gold;
        Begin();
        Mode.AddValueResourcesCommon(TypeResourcesValue.Gold, 33);
        // The blow has to wait until the hero can be hurt. The other case moves the clock to one
        // second before the limit and lets it run out.
        game.World.Until(static () => Mode.GetPlayer().CanHurt);
        if (isDeath) Mode.GetPlayer().ReduceHealth(1e7f, false);
        else Mode.TotalTimePlay = Mode.timeToFinish - 1;
        game.World.Until(() => game.World.Clock.Scale == 0);
        // None of these late calls may revive the hero, end the raid again or turn the loss into a
        // win, which the single quest count and the best time of 0 confirm.
        Mode.RevivePlayer();
        Mode.GameOver(false);
        Mode.CheckToWin();
        game.Play($"wait Result/goOn; run 8; press Escape; wait mainMenu; run 1; owns Gold {gold + 33}; owns Soul 950");
        Assert.Equal((1, 0), (Done(QuestType.PlayRaid), Profile.GetBestTimeRaid(0)[0]));
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void A_game_that_ends_before_the_result_pays_pickups_and_prize_once(bool isWin)
    {
        var (gold, prize) = (Campaign.Gold, MapLevelManager.Instance.GetRaidStage(0, 1).reward.Single().value);
        Begin(0, 1);
        Mode.AddValueResourcesCommon(TypeResourcesValue.Gold, 33);
        if (isWin) Campaign.Clear(game.World, static () => Mode.isWinGame);
        else
        {
            game.World.Until(static () => Mode.GetPlayer().CanHurt);
            Mode.GetPlayer().ReduceHealth(1e12f, false);
        }
        game.World.Run(1);
        // Read before Restart, while the battle's mode still exists. The gold found may exceed the
        // 33 added, as coins can be picked up during the fight.
        var (found, seconds) = (Mode.goldEndGame, Mode.TotalTimePlay);
        Restart();
        // The second restart would pay again if the first had not cleared what was owed.
        Restart();
        Assert.Equal(gold + found + (isWin ? prize : 0), Campaign.Gold);
        Assert.Equal(1, Done(QuestType.PlayRaid));
        Assert.Equal(isWin ? seconds : 0, Profile.GetBestTimeRaid(0)[1]);
    }

    [Fact]
    public void A_prize_waits_for_the_hero_who_won_it()
    {
        Begin(1);
        WinAfter(50);
        // The winner's experience is noted before another hero is selected, because the new hero
        // must show 0 and the prize must appear only in the winner's figure.
        var (manager, earned) = (GameManager.Instance, Campaign.Experience);
        manager.CreateHero(1, "Wren");
        manager.SelectPlayerStartGame(1);
        SceneManager.Open(NameScene.mainMenu);
        game.Play("run 1; owns EXP 0");
        Restart();
        Assert.Equal(MapLevelManager.Instance.GetRaidStage(1, 0).reward.Single().value, Campaign.Experience - earned);
    }

    [Fact]
    public void The_levels_that_a_prize_brings_are_rewarded_in_the_same_visit()
    {
        (DataSceneManager.Instance.idModeRaid, DataSceneManager.Instance.idStageRaid, DataSceneManager.Instance.isWinRaid) = (1, 3, true);
        SceneManager.Open(NameScene.mainMenu);
        // No battle is played: the flags set above are enough for the menu to offer the prize.
        // Claiming it has to lead to the level-up window within this visit.
        game.Play("click ShowItems/claim; wait LevelUp/close; run 3; click LevelUp/close; gone ShowItems/frame");
        Assert.False(GameManager.Instance.IsLevelUpDue);
    }

    [Fact]
    public void A_prize_goes_with_its_hero_and_not_to_the_next_in_that_slot()
    {
        var manager = GameManager.Instance;
        DataSceneManager.Instance.isWinRaid = true;
        // Keep stores the win for the hero in the selected slot, who is then removed. The new hero
        // takes over slot 0 and must find neither the win flag nor a pending payment.
        new EndedRaid().Keep();
        manager.RemovePlayer(manager.selectedSlotId);
        manager.CreateHero(1, "Wren");
        manager.SelectPlayerStartGame(0);
        Assert.False(DataSceneManager.Instance.isWinRaid);
        Assert.Empty(PendingPay.PayAll());
    }

    [Theory]
    [InlineData(0), InlineData(1), InlineData(2)]
    public void Every_stage_can_be_cleared_at_its_own_difficulty(int raid)
    {
        // The stages run one after another in the same game, so each Begin also has to replace the
        // battle just won.
        foreach (var stage in MapLevelManager.Instance.listRaidMap[raid].listMapState)
        {
            Begin(raid, stage.idStage);
            Campaign.Clear(game.World, static () => Mode.isWinGame);
            Assert.Equal((stage.typeMap, 2), (Mode.LevelMap, Mode.lengthSpawnPoint));
        }
    }

    [Fact]
    public void No_raid_has_the_waves_of_another_under_other_names()
    {
        // Each stage becomes a text of enemy counts alone, such as 3 2|4 for a wave of two rows
        // and a wave of one. Enemy ids are left out, so a copied stage is found even if its
        // enemies were swapped.
        var shapes = MapLevelManager.Instance.listRaidMap.Select(static raid => raid.listMapState.ConvertAll(static stage => string.Join('|',
            stage.listDataSpawnEnemy.SelectMany(static section => section.dataSpawnPoint)
                .Select(static wave => string.Join(' ', wave.dataEnemyOfTurn.Select(static row => row.randNumEnemy)))))).ToList();
        Assert.Empty(shapes[0].Intersect(shapes[1]).Concat(shapes[1].Intersect(shapes[2])).Concat(shapes[2].Intersect(shapes[0])));
    }
}
