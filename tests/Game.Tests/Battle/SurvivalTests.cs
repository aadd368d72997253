/*
 * Checks the endless mode: when enemies come and how strong they are, what ends a run, and what
 * the run pays and records. Only swaps the design tables for small known ones and is handed to
 * Survival as the action to run first; Crowd then adds enemies at will, outside the timetable. A
 * test ends the run by death, by the crowd or by giving up, leaves it, and compares run.Gained and
 * Record with sums done by hand. Design and Record look up the current instance at each use, so
 * they still read the right data after a restart.
 */
using Tavro.DevTools;
using Survival = Tavro.Tests.EndlessRun<Tavro.Battle.ManagerSurvivalMode>;

namespace Tavro.Tests;

public sealed class SurvivalTests
{
    /// <summary>
    /// Never is a number of seconds that no run here reaches. As the interval of a kind it makes
    /// that kind come just once.
    /// </summary>
    const int Thornling = 0, Never = 99_999;

    static ObjectDataManager Design => ObjectDataManager.Instance;

    static DataPlayer Record => GameManager.Instance.currentDataPlayer;

    /// <summary>It gains 3 levels every 4 s, and attack, defence, health, gold and experience every 2, 3, 5, 6 and 7.</summary>
    static SurvivalEnemy Kind(int first, int every, int many) => new(Thornling, first, every, many, 4, 3, 2, 10, 3, 20, 5, 300, 6, 4000, 7, 50);

    /// <summary>
    /// Only these come, with the numbers of their levels; the prize is 100 gold and 1 soul for a minute, 40 and .5 more for every half, and 900 and 9 beyond
    /// ten.
    /// </summary>
    static Action Only(params SurvivalEnemy[] kinds) => () =>
    {
        Difficulty.Multiplies(TypeLevelMap.Normal, 1);
        Design.listSurvivalEnemies = [.. kinds];
        Design.survivalPrize = new ServivalPrize(60, 100, 1, 30, 40, .5f, 600, 900, 9);
        // Without this a chance special enemy would upset the expected numbers; the test that
        // wants them sets its own rate on the mode.
        Design.dataSurvivalMechanic.rateSpecialMonster = 0;
    };

    /// <summary>
    /// Posts the spawn event directly, so the enemies come at once and in an exact number, whatever
    /// the timetable says.
    /// </summary>
    static void Crowd(Survival run, int count)
    {
        for (var i = 0; i < count; i++) run.Mode.PostEvent(EventID.SpawnEnemySurvival, new EnemySurvivalData(Thornling));
    }

    [Fact]
    public void A_kind_comes_by_its_times_and_has_levels_only_once_it_has_come()
    {
        var (row, state) = (Kind(10, 5, 2), new EnemySurvivalData(Thornling));
        // Age moves the state on by a second, so the list is made once and kept: going through the
        // query again would age the kind further. Within the tuple, the level is read after that
        // second has passed.
        var seconds = Enumerable.Range(1, 30).Select(second => (second, due: state.Age(row, 1), state.level)).ToList();
        Assert.Equal([(10, 2), (15, 2), (20, 2), (25, 2), (30, 2)], seconds.Where(static at => at.due > 0).Select(static at => (at.second, at.due)));
        // Levels count from the arrival at 10: seconds 10 to 13 are the first four and give 1 + 3
        // = 4. After 10 at second 21 the next gain does not make 13 but settles at 9.
        Assert.Equal([(1, 1), (13, 4), (17, 7), (21, 10), (25, 9)], seconds.DistinctBy(static at => at.level).Select(static at => (at.second, at.level)));
        // Unlike levels, the other gains count from the start of the run. In 30 s attack grows 30
        // / 2 = 15 times by 10, defence 10 times by 20, health 6 times by 300, gold 5 times by
        // 4000 and experience 4 times by 50.
        Assert.Equal((9, 150, 200, 1800, 20_000, 200), (state.level, state.atk, state.def, state.hp, state.gold, state.exp));
    }

    [Theory]
    [InlineData(0, 1), InlineData(1, 3)]
    public void Those_who_are_due_come_one_by_one_with_what_their_kind_has_gained(float specialRate, int times)
    {
        using var run = new Survival(Only(Kind(7, Never, 3)));
        run.Mode.rateSpecialMonster = specialRate;
        run.World.Until(() => run.Mode.listEnemies.Count == 1);
        Assert.Equal(7, run.Mode.TotalTimePlay);
        // An ordinary enemy has no giant, and the factors below then fall back to 1.
        var (enemy, giant) = ((EnemyController)run.Mode.listEnemies[0], times > 1 ? Design.dataSpecialEnemy : null);
        var row = enemy.dataLevel[1];
        // By second 7 the kind has gained attack 3 times, defence twice, and health, gold and
        // experience once. A special enemy multiplies its base by its own factor and takes the
        // gains threefold, so 30 attack becomes 90.
        Assert.Equal(row.Attack * (giant?.specialAttack ?? 1) + 30 * times, enemy.stat.physicalDamage.GetFinal(), .01);
        Assert.Equal(row.Def * (giant?.specialDef ?? 1) + 40 * times, enemy.stat.physicalDefense.GetFinal(), .01);
        Assert.Equal(row.HpMax * (giant?.specialHp ?? 1) + 300 * times, enemy.stat.health.Hp, .01);
        Assert.Equal(row.NextExp * (giant?.specialExp ?? 1) + 50 * times, enemy.Level.ExpCurrent, .01);
        Assert.InRange(enemy.coin_drop, 4000 * times, 4000 * times + 500);
        // Three are due at the same second, but the other two take another second to arrive.
        Assert.Equal(1, run.World.Until(() => run.Mode.listEnemies.Count == 3), .05);
        run.Play("run 3; expect txtCountEnemies \"3 enemies\"");
        run.StrikeAllDown();
        run.Play("run 3; expect txtCountEnemies \"0 enemies\"");
    }

    [Theory]
    [InlineData(300, TypeLevelMap.Normal, 1), InlineData(301, TypeLevelMap.Hard, 2), InlineData(721, TypeLevelMap.Extreme, 5)]
    public void Time_makes_the_drops_richer_and_all_newcomers_stronger(int second, TypeLevelMap drops, float factor)
    {
        // Both tables take effect only after their time has passed: second 300 still changes
        // nothing, 301 does. At 721 the later row replaces the earlier one, so health is 5 times
        // the base and not 2 * 5.
        using var run = new Survival(Only());
        Design.upgradeMonsterByTimeSurvival =
            [new() { time = 300, multiStats = 2, multiPrize = 20 }, new() { time = 600, multiStats = 5, multiPrize = 50 }];
        Design.listDataDifficultSurvivalLevel =
            [new() { typeMap = TypeLevelMap.Normal }, new() { typeMap = TypeLevelMap.Hard, time = 300 }, new() { typeMap = TypeLevelMap.Extreme, time = 720 }];
        while (run.Mode.TotalTimePlay < second) run.Mode.TimeCountOver();
        // The time has to pass first, since the strength is looked at on an enemy that comes
        // afterwards.
        Crowd(run, 1);
        var enemy = run.Mode.listEnemies[0];
        Assert.Equal(drops, run.Mode.LevelMap);
        Assert.Equal(enemy.dataLevel[1].HpMax * factor, enemy.stat.health.Hp, .01);
        // The prize factors 20 and 50 are ten times the stat factors 2 and 5.
        Assert.Equal(enemy.dataLevel[1].NextExp * (factor > 1 ? 10 * factor : 1), enemy.Level.ExpCurrent, .01);
    }

    [Fact]
    public void The_seventy_fifth_who_stands_ends_the_run_and_no_further_one_puts_that_off()
    {
        using var run = new Survival(Only());
        BattleSamples.Harden(run.Hero);
        // 59 give no warning yet, and 15 more, 74 in all, do.
        Crowd(run, 59);
        run.Play("run 1; gone danger");
        Crowd(run, 15);
        run.Play("wait danger");
        // One of the 74 falls, so the next newcomer makes 74 again and only the one after it 75.
        // The limit goes by those still standing, not by how many have come.
        run.Mode.listEnemies[0].stat.health.Minus(1e6f);
        Crowd(run, 1);
        Assert.False(run.Mode.isFinishGame);
        Crowd(run, 1);
        Assert.Equal((true, TypeGameOver.EnemiesOver), (run.Mode.isFinishGame, run.Mode.typeGameOver));
        run.World.Run(2);
        Crowd(run, 1);
        run.Hero.OnDead();
        // 2 s have passed since the end and 2.5 remain, 4.5 in all. Another enemy and the hero's
        // own death in between must not start the wait anew.
        Assert.Equal(2.5, run.World.Until(() => run.Mode.canBackToMenu), .1);
    }

    /// <summary>
    /// At 90 s one half minute is complete: 100 + 40 gold and 1 + .5 soul. At 600 s there are (600
    /// - 60) / 30 = 18 steps, 820 gold and 10 soul. Beyond that the last prize replaces the sum, so
    /// soul goes from 10 to 9.
    /// </summary>
    [Theory]
    [InlineData(60, 100, 1), InlineData(89, 100, 1), InlineData(90, 140, 1.5f), InlineData(600, 820, 10), InlineData(601, 900, 9)]
    public void The_prize_grows_by_whole_steps_between_a_first_and_a_last(int seconds, float gold, float soul)
    {
        using var run = new Survival(Only());
        run.Mode.TotalTimePlay = seconds;
        Assert.Equal(new Vector2(gold, soul), run.Mode.GetBonus());
    }

    [Theory]
    [InlineData(false, "click Result/menu"), InlineData(true, "click Result/replay"), InlineData(false, "press Escape; press Escape")]
    [InlineData(true, ""), InlineData(false, "")]
    public void However_it_ends_and_is_left_it_pays_once(bool byTheLimit, string way)
    {
        using var run = new Survival(Only());
        run.Gather();
        // Stops the clock, so that the time stays at exactly 125 until the result is shown.
        run.Mode.CancelCalls(nameof(run.Mode.TimeCountOver));
        (run.Mode.TotalTimePlay, ResourcesUtil.Instance.TotalTimeAuto) = (125, 200);
        if (byTheLimit) Crowd(run, 75);
        else run.Die();
        run.Play("press Escape; wait Result/buttons; expect best/value \"02:05\"");
        Assert.Equal((125, 75), (GameCounter.Instance.dailyCounterData.bestSurvivalTime, ResourcesUtil.Instance.TotalTimeAuto));
        run.Leave(way);
        // 125 s hold two whole steps after the first minute, a prize of 180 gold and 2 soul. With
        // the 1000 gold and 7 soul gathered that makes 1180 and 9.
        Assert.Equal(new(1180, 9, 4, 50, 2, 5), run.Gained);

        run.Restart();
        Assert.Equal(new(1180, 9, 4, 50, 2, 5), run.Gained);
        // The best time is kept as minutes and seconds, 2 and 5. The gold and soul to go on from
        // are those gathered, without the prize.
        Assert.Equal((new Vector2(2, 5), 125, 1000, 7, 50), (Record.timeBestSurvival, Record.skipTime, Record.skipGold, Record.skipSoul, Record.skipExp));
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void A_game_that_ends_before_the_result_pays_as_it_would_on_it(bool byTheLimit)
    {
        var (best, gained) = End("wait Result/buttons");
        Assert.Equal(new(1180, 9, 4, 50, 2, 5), gained);
        // The clock is not stopped here, so a range is all that can be asked. The prize stays the
        // same, because the third step comes only at 150 s.
        Assert.InRange(best.Time, 127, 128);
        Assert.Equal((best, gained), End("run 1"));

        ((int Time, int Gold, int Soul, int Experience, Vector2 Shown) Best, Survival.Owned Gained) End(string moment)
        {
            using var run = new Survival(Only());
            run.Gather();
            run.Mode.TotalTimePlay = 125;
            if (byTheLimit) Crowd(run, 75);
            else run.Die();
            run.Play(moment);
            run.Leave("");
            // Leaving a second time must add nothing to what the first has paid.
            run.Leave("");
            return ((Record.skipTime, Record.skipGold, Record.skipSoul, Record.skipExp, Record.timeBestSurvival), run.Gained);
        }
    }

    [Fact]
    public void The_multipliers_and_the_events_coins_of_the_request_reach_the_run()
    {
        // Opens the scene by itself instead of through Survival, because the request has to be
        // stored before the scene starts.
        using var game = new SampleGame(scene: static () =>
        {
            DataSceneManager.Instance.SaveDataSurvival([], 2, 3, .25f);
            SceneManager.Open(NameScene.gameplayServivalMode);
        });
        game.World.Until(static () => ManagerModeBase.Instance is not null);
        var mode = ManagerModeBase.Instance;
        Assert.Equal((2, 3, .25f), (mode.ratioGold, mode.ratioExp, mode.rateDropEventCoin));
    }

    [Fact]
    public void Who_gives_up_keeps_only_the_experience()
    {
        using var run = new Survival(Only());
        run.Gather();
        // The first surrender is answered with No and the run goes on; only the second is
        // confirmed. The gathered gold and soul are then forfeited, and no time is recorded to
        // continue from.
        run.Play("press Escape; gone Pause/replay; click surrender; run .5; click \"No\"; run 1; press Escape; click surrender");
        run.Leave("click \"Yes\"");
        run.Restart();
        Assert.Equal(new(0, 0, 0, 50, 0, 0), run.Gained);
        Assert.Equal(0, Record.skipTime);
    }

    /// <summary>
    /// 70 seconds beat 69 but not 90. Names are joined in the order of the array in the assertion,
    /// not in that of the screen.
    /// </summary>
    [Theory]
    [InlineData(69, "newRecord record won"), InlineData(90, "lost")]
    public void Only_a_new_record_ends_in_the_evening_of_a_win(int best, string seen)
    {
        using var run = new Survival(Only());
        (run.Mode.bestTime, run.Mode.TotalTimePlay) = (best, 70);
        run.Die();
        run.Play("wait Result/buttons; expect lbTitle \"A glorious defeat\"");
        var result = run.Mode.controlUI.controlUIWinLose!.Object;
        Assert.Equal(seen, string.Join(' ', ((string[])["newRecord", "record", "lost", "won"]).Where(part => result.FindActive(part) is not null)));
    }

    [Fact]
    public void A_worse_run_leaves_the_best_to_go_on_from()
    {
        // The 1000 gold that Gather brings are more than these 777, yet the shorter time must
        // leave both values alone: time decides, not gold.
        using var run = new Survival(static () => (Record.skipTime, Record.skipGold) = (300, 777));
        run.Gather();
        run.Die();
        run.Play("wait Result/buttons");
        Assert.Equal((300, 777), (Record.skipTime, Record.skipGold));
    }

    [Fact]
    public void A_continued_run_has_the_time_gold_and_enemies_of_the_best_and_leaves_a_better_best_time_alone()
    {
        long experience = 0;
        using var run = new Survival(() =>
        {
            Only(Kind(10, Never, 1), Kind(400, Never, 1))();
            (experience, Record.timeBestSurvival) = (Campaign.Experience, new Vector2(9, 0));
            (ManagerSurvivalMode.isUsedSkip, ManagerSurvivalMode.skipTime, ManagerSurvivalMode.skipGold, ManagerSurvivalMode.skipExp) = (true, 300, 777, 60);
        });
        run.World.Until(() => run.Mode.listEnemies.Count > 0, 2);
        var enemy = Assert.Single(run.Mode.listEnemies);
        // The first kind was due at 10 and has had 290 seconds to reach level 9. The second is not
        // due before 400 and so is still at level 1.
        Assert.Equal((9, 1), (enemy.Level.Lv, run.Mode.listEnemiesData[1].level));
        Assert.Equal(enemy.dataLevel[9].HpMax + 60 * 300, enemy.stat.health.BaseValue, .1);
        var kind = run.Mode.listEnemiesData[0];
        // The gains of all 300 skipped seconds are made up for: 300 / 2 = 150 of attack, 100 of
        // defence, 50 of gold, and 300 / 7 = 42 of experience, the rest dropped. Health above has
        // 60.
        Assert.Equal((150 * 10, 100 * 20, 50 * 4000, 42 * 50), (kind.atk, kind.def, kind.gold, kind.exp));
        Assert.InRange(run.Mode.TotalTimePlay, 301, 302);

        run.Die();
        run.Play("wait Result/buttons; expect best/value \"09:00\"; gone record");
        // Eight whole half minutes lie between 60 and about 301 s: 100 + 8 * 40 = 420 gold, on top
        // of the 777 carried over.
        Assert.Equal((777 + 420, experience + 60), (run.Gained.Gold, Campaign.Experience));
        Assert.Equal((new Vector2(9, 0), 777, 60), (Record.timeBestSurvival, Record.skipGold, Record.skipExp));
    }

    /// <summary>
    /// Chances of 0 and 1 take luck out of it: none or all of the three leave soul.
    /// </summary>
    [Theory]
    [InlineData(0, 0), InlineData(1, 3)]
    public void Enemies_leave_soul_by_the_rules_chance(float chance, int souls)
    {
        using var run = new Survival(Only());
        Design.dataSurvivalMechanic.rateDropSoul = chance;
        Crowd(run, 3);
        run.World.Run(2);
        run.StrikeAllDown();
        Assert.Equal(souls, run.World.Scene.GetAll<SoulInGame>().Count);
    }

    [Fact]
    public void The_gift_grows_with_the_time_survived()
    {
        using var run = new Survival(Only());
        Design.listDataSurvivalVideoReward = [new() { value = new(10, 20), valueIncrease = new(1.5f, 2.5f), timeIncrease = 60, rate = 1 }];
        run.Mode.TotalTimePlay = 239;
        run.Mode.OnClickGift();
        var range = Assert.Single(run.Mode.controlUI.controlUIBonus.itemRangeAndRates).itemRange.valueRange;
        // 239 s hold three whole minutes: 10 + 3 * 1.5 = 14.5 and 20 + 3 * 2.5 = 27.5, both with
        // the fraction cut off.
        Assert.Equal((14, 27), (range.firstValue, range.secondValue));
    }

    [Fact]
    public void In_a_throng_the_hero_stands_before_everybody_in_a_light()
    {
        using var run = new Survival(Only());
        BattleSamples.Harden(run.Hero);
        var light = run.World.Scene.GetInChildren<HeroBeacon>()!.light;
        Assert.False(light.Enabled);
        Crowd(run, 20);
        run.World.Until(() => light is { Enabled: true, Alpha: 1 });
        Assert.Equal(run.Hero.positionX, light.Position.X, .5);
        // The hero has to be above every enemy in the drawing order, and goes back to 0 with the
        // light once the throng is gone.
        Assert.All(run.Mode.listEnemies, enemy => Assert.True(enemy.skeletonAnimation.Order < run.Hero.skeletonAnimation.Order));
        run.StrikeAllDown();
        run.World.Until(() => !light.Enabled && run.Hero.skeletonAnimation.Order == 0, 1);
    }
}
