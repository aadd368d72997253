/*
 * Checks what GameCounter counts, when it stores it and what it reads back. Counts is the live
 * object, while Saved loads the account from the store, and comparing the two shows whether a
 * change has been saved yet. Books gives each test a new player and a clock set by hand, and its
 * world must be stepped or run for anything that depends on frames or seconds.
 */
using static Tavro.Tests.Books;

namespace Tavro.Tests;

public sealed class CounterTests : IDisposable
{
    readonly Books books = new();

    public void Dispose() => books.Dispose();

    /// <summary>
    /// Each use loads the account again, so an assertion on it proves that the value was saved.
    /// </summary>
    static AllTimeCounterData Saved => SavedAccount.achievementData.allTimeCounterData;

    [Theory]
    [InlineData(TypeMode.PVEMode, 0, 0, "2 1 | 0 0 | 0 0")]
    [InlineData(TypeMode.PVPMode, 0, 0, "0 0 | 2 1 | 0 0")]
    [InlineData(TypeMode.PVPMode, 0, 5, "0 0 | 2 1 | 2 1")]
    [InlineData(TypeMode.PVPMode, 5, 0, "0 0 | 2 1 | 2 1")]
    [InlineData(TypeMode.Ladder, 0, 0, "0 0 | 2 1 | 0 0")]
    [InlineData(TypeMode.RaidMode, 0, 0, "0 0 | 0 0 | 0 0")]
    public void Two_battles_and_a_win_count_where_they_belong(TypeMode mode, int soul, int gold, string campaignArenaBets)
    {
        // Listening starts before the first count. Both calls must be told, even in raid mode,
        // where no number changes.
        var told = Listen(EventID.UpdateAchievementProcess);
        Counts.AddPassBattle(2, mode, soul, gold);
        // Read between the two calls, so the battles must be saved before the win comes. Ladder
        // battles go into the arena's count, and a stake in soul or in gold is enough for the
        // count of bets.
        Assert.Equal(mode == TypeMode.RaidMode ? 0 : 2, Saved.PassPVEBattleCount + Saved.PassPVPBattleCount);
        Counts.AddWinBattle(1, mode, soul, gold);
        var all = Saved;
        Assert.Equal(campaignArenaBets, $"{all.PassPVEBattleCount} {all.WinPVEBattleCount} | {all.PassPVPBattleCount} {all.WinPVPBattleCount} | "
            + $"{all.PassPVPBattleInBetCount} {all.WinPVPBattleInBetCount}");
        Assert.Equal(2, told.Count);
    }

    [Fact]
    public void A_count_never_runs_over_and_a_trial_counts_nothing()
    {
        // One more would wrap round to a negative number. Instead the value stays at the limit and
        // exactly one fault is reported.
        Counts.allTimeCounterData.PassPVEBattleCount = int.MaxValue;
        Counts.AddPassBattle(1, TypeMode.PVEMode);
        Assert.Equal(int.MaxValue, Counts.allTimeCounterData.PassPVEBattleCount);
        Assert.Contains("Value out of range!", Assert.Single(books.Faults));

        // While a hero is being tried, the win must leave the counter at 0.
        Manager.isTryingHero = true;
        Counts.AddWinBattle(1, TypeMode.PVEMode);
        Manager.isTryingHero = false;
        Assert.Equal(0, Counts.allTimeCounterData.WinPVEBattleCount);
    }

    [Fact]
    public void All_who_fall_to_one_blow_are_saved_together_with_that_frame()
    {
        // The monster is the target of quest 0, so the same three kills also bring that quest to
        // 3.
        for (var enemy = 0; enemy < 3; enemy++) Counts.AddKilledMonster(Account.questData.GetQuest(0)!.target, 1, 10);
        Counts.AddKilledBoss("7", 1, 300);
        // Nothing is stored until the world has stepped.
        Assert.Equal(0, Saved.Score);
        books.World.Step();
        // Three times 10 and 300 for the boss make 330, from four dead of two kinds.
        Assert.Equal((330, 4, 2), (Saved.Score, Saved.GetAllKilledEnemies(), Saved.GetTotalKilledEnemyType()));
        Assert.Equal(3, SavedAccount.questData.GetQuest(0)!.value);
    }

    [Fact]
    public void Only_better_results_replace_the_best()
    {
        // For ranks lower is better: 5 is taken, 7 is ignored and 3 replaces it. The select runs
        // in order, one save and one reading at a time.
        Assert.Equal([5, 5, 3], new[] { 5, 7, 3 }.Select(static rank =>
        {
            Counts.TrySaveBestPVPRank(rank);
            return Saved.BestPVPRank;
        }));
        // For survival time longer is better. The 40 must not replace the 90, and loading again
        // shows that the record of the day and that of the event were both stored.
        Counts.TrySaveDailyBestSurvivalTime(90);
        Counts.TrySaveDailyBestSurvivalTime(40);
        Counts.LoadValue();
        Assert.Equal((90, 90), (Counts.dailyCounterData.bestSurvivalTime, Counts.dailyCounterDataEvent.bestSurvivalTime));
    }

    [Fact]
    public void Records_outside_the_account_are_stored_under_their_old_names()
    {
        // The record is put under its key before LoadValue, so the one ad added below has to make
        // 8 out of 7.
        Preferences.SetString($"player_{Manager.selectedSlotId}_DailyCounterData", """{"watchAdsCount":7}""");
        Counts.LoadValue();
        Counts.AddWatchAdsCount(1);
        Counts.AddShareNumber(1);
        Counts.AddInviteNumber(2);
        Counts.allTimeAllSlotCounterData.PumkinScore = 12;
        Counts.LoadValue();
        Assert.Equal(8, Counts.dailyCounterData.watchAdsCount);
        // The whole text is compared, so renaming or adding a stored field breaks this on purpose:
        // players' existing records use these names.
        Assert.Equal("""{"shareNumber":1,"inviteNumber":2}""", Preferences.GetString("AllSlotDailyCounterData"));
        Assert.Equal("""{"pumkinScore":12}""", Preferences.GetString("AllTimeAllSlotCounterData"));
    }

    [Theory]
    [InlineData("2026-11-03T20:00:00", "2026-11-03 20:00")]
    [InlineData("11/03/2026 20:00:00", "2026-11-03 20:00")]
    [InlineData("01/01/0001 00:00:00", "2026-12-15 12:00")]
    [InlineData("12/31/9999 23:59:59", "2026-12-15 12:00")]
    [InlineData("the other day", "2026-12-15 12:00")]
    public void The_last_visit_outlasts_a_menu_that_does_not_know_the_time(string stored, string read)
    {
        Preferences.SetString("LastPlayGameTime", stored);
        // Without the server's time the update must leave the stored text alone. Once the time is
        // known, a readable date is returned in either format, while nonsense and the two extreme
        // dates give the present moment.
        UtilityGame.haveTimeServer = false;
        Counts.UpdateLastPlayTime();
        SetDay(15);
        Assert.Equal(DateTime.Parse(read), Counts.LastPlayTime);
        Counts.UpdateLastPlayTime();
        // With the time known, the update overwrites whatever was there, in one fixed format.
        Assert.Equal("2026-12-15T12:00:00", Preferences.GetString("LastPlayGameTime"));
    }

    [Fact]
    public void The_ticker_counts_game_seconds_and_saves_every_ten()
    {
        var start = Account.dataOnlineGift.timeInGameFromLastReceive;
        // The half second keeps the checks away from the edge of a second: 5.5 seconds count as 5.
        books.World.Run(5.5);
        UtilityGame.PauseGame();
        // These twenty seconds are paused and must add nothing, or the count would be past 5 and a
        // save would have happened.
        books.World.Run(20);
        Assert.Equal((start + 5, start), (Account.dataOnlineGift.timeInGameFromLastReceive, SavedAccount.dataOnlineGift.timeInGameFromLastReceive));
        UtilityGame.UnPauseGame();
        books.World.Run(5);
        // Now 10.5 seconds have been played. The save has taken place, and it holds 9.
        Assert.Equal(9, SavedAccount.dataOnlineGift.timeInGameFromLastReceive);
    }

    [Theory]
    [InlineData(1), InlineData(0)]
    public void What_fails_every_second_stops_neither_the_count_nor_the_saves(int period)
    {
        // The listener throws whenever it is due. The saved value must still be 9, the same as in
        // the undisturbed run above.
        GameCounter.Instance.countTimeInGame.RegisterListener(9, new ActionRepeatTimeOnGame(period, static () => throw new IOException("The disk is full.")));
        books.World.Run(10.5);
        Assert.Equal(9, SavedAccount.dataOnlineGift.timeInGameFromLastReceive);
    }

    [Fact]
    public void What_is_not_saved_yet_is_saved_when_the_window_closes()
    {
        // Both values are set directly in memory, past any method that saves. One belongs to the
        // account and the other to the player's slot, so closing has to write both records.
        Account.dataOnlineGift.timeInGameFromLastReceive = 7;
        Manager.currentDataPlayer.turnSurvivalWasPlay = 2;
        Host.Close();
        Assert.Equal(7, SavedAccount.dataOnlineGift.timeInGameFromLastReceive);
        Assert.Equal(2, RecordStore.LoadDataPlayer(Manager.selectedSlotId)!.turnSurvivalWasPlay);
    }

    [Fact]
    public void Soul_that_is_paid_counts_as_spent_and_other_currencies_do_not()
    {
        // Each currency is first filled with 50 so that 30 can be paid. If gold counted as well,
        // the result would be 60.
        foreach (var currency in new[] { TypeResourcesValue.Soul, TypeResourcesValue.Gold })
        {
            ResourcesUtil.Instance.AddResource(TypeResources.Resources, (int)currency, 50, true);
            ResourcesUtil.Instance.SubResource(TypeResources.Resources, (int)currency, 30, true);
        }
        Assert.Equal(30, SavedAccount.achievementData.allTimeCounterData.SpenedSoul);
    }
}
