/*
 * Ends runs of the trick mode by surrender, by death or by stopping the game at an awkward moment,
 * and checks what is shown, paid and recorded. Ended gathers the loot, ends the run and waits for
 * the buttons of the result. Rig then fixes what the lucky wheel draws, and has to be called
 * before btnRotate is clicked. Leave goes away from the result, and only after it does run.Gained
 * hold the loot. A second Leave shows that nothing is paid twice.
 */
using Trick = Tavro.Tests.EndlessRun<Tavro.Battle.ManagerTrickMode>;

namespace Tavro.Tests;

/// <summary>The end of a run of the trick mode, in which 1000 gold, 7 soul and some things were gathered.</summary>
public sealed class TrickEndTests
{
    const string GiveUp = "press Escape; click surrender; click \"Yes\"";

    /// <summary>
    /// Looked up at each use, so after Leave it is the data that the game holds by then.
    /// </summary>
    static DataPlayer Record => GameManager.Instance.currentDataPlayer;

    /// <summary>
    /// What is given as before goes to the constructor of the run, for data that must be in place
    /// when the run starts.
    /// </summary>
    static Trick Ended(bool byDeath = false, Action? before = null)
    {
        var run = new Trick(before);
        run.Gather();
        if (byDeath) run.Die();
        else run.Play(GiveUp);
        run.Play("wait Result/buttons");
        return run;
    }

    /// <summary>Lets the lucky wheel have only this slot to draw.</summary>
    static void Rig(string value)
    {
        var slices = ObjectDataManager.Instance.spinTrickModeData.data;
        // Slots that share the value all keep the rate 1. Which of them is drawn may differ, but
        // not what it gives.
        foreach (var slice in slices) slice.rate = slice.value == value ? 1 : 0;
    }

    [Theory]
    [InlineData(true, "click Result/menu"), InlineData(false, "press Enter; run .5; click \"No\"; run .5; click Result/replay; click \"Yes\"")]
    [InlineData(true, "press Escape"), InlineData(false, "")]
    [InlineData(false, "click btnSpin; click btnBack; run .5; press Escape")]
    [InlineData(true, "click btnSpin; run .5; press Escape; run .5; press Escape")]
    public void Without_the_wheel_it_pays_once_however_it_is_left(bool byDeath, string way)
    {
        using var run = Ended(byDeath);
        // While the result is still open, no gold has been paid.
        Assert.Equal(0, run.Gained.Gold);
        run.Leave(way);
        // In order these are gold, soul, a value the wheel never touches, experience, recipes and
        // materials.
        Assert.Equal(new(1000, 7, 4, 50, 2, 5), run.Gained);
        if (way.Contains("replay")) run.Play("wait TrickGame/buttonPlay");
        // An empty way clicks nothing, so the game ends on the result. Only then are the things
        // shown afterwards; who left by himself has seen them.
        run.Play(way == "" ? "wait ShowItems/frame" : "gone ShowItems/frame");
        run.Leave("");
        Assert.Equal(new(1000, 7, 4, 50, 2, 5), run.Gained);
        Assert.Equal((1, 1, 1000, 7, 50),
            (Record.roundBestTrickMode, Record.skipRoundTrickMode, Record.skipGoldTrickMode, Record.skipSoulTrickMode, Record.skipExpTrickMode));
    }

    /// <summary>The wheel multiplies things, too.</summary>
    [Theory, InlineData(0, "click Result/replay"), InlineData(5, "click Result/replay; click \"Yes\"")]
    public void Only_who_has_found_something_is_asked_for_the_wheel_before_another_run(int materials, string way)
    {
        using var run = new Trick();
        // Without materials the run has found nothing, and replay goes ahead at once. With 5 of
        // them a question comes first, which the second way answers with "Yes".
        if (materials > 0) run.Mode.AddAccessory(TypeResources.Materials, 0, materials);
        run.Play($"{GiveUp}; wait Result/buttons");
        run.Leave(way);
    }

    [Theory, InlineData(1), InlineData(2)]
    public void A_game_that_ends_before_the_result_pays_as_it_would_on_it(int round)
    {
        using var run = new Trick();
        run.Gather();
        run.Die();
        if (round > 1) run.Mode.FinishRound(); // By a blow that was on its way.
        run.World.Run(1);
        run.Leave("");
        run.Play("wait ShowItems/frame");
        run.Leave("");
        Assert.Equal(new(1000, 7, 4, 50, 2, 5), run.Gained);
        // A round finished after the hero's death still counts, so the record says 2, while gold
        // and experience stay as gathered.
        Assert.Equal((round, round, 1000, 50), (Record.roundBestTrickMode, Record.skipRoundTrickMode, Record.skipGoldTrickMode, Record.skipExpTrickMode));
    }

    [Fact]
    public void A_hero_who_falls_with_the_last_enemy_reads_the_same_round_in_the_battle_and_in_its_result()
    {
        using var run = new Trick();
        run.Die();
        // The round is finished after the death, so the battle and the result must both have moved
        // on from 1 to 2.
        run.Mode.FinishRound();
        run.Play("expect txtRound \"2\"; wait Result/buttons; run 1; expect round/now/value \"2\"");
    }

    [Theory]
    [InlineData("click leave"), InlineData("press Escape; run .5; click btnSpin; gone btnRotate; press Escape"), InlineData("")]
    public void The_wheel_multiplies_gold_soul_and_things_once(string way)
    {
        using var run = Ended();
        Rig("x3");
        // The second click on btnRotate, the back button and Escape all come between the first
        // turn and the verdict. None of them may draw again or lose the prize.
        run.Play("click btnSpin; click btnRotate; click btnRotate; click btnBack; press Escape; expect verdict \"Three times as much\"");
        // Gold, soul, two recipes in a cell each, and five materials in one cell.
        Assert.Equal(["1000 X3", "7 X3", "1 X3", "1 X3", "5 X3"], Cells(run));
        run.Leave(way);
        run.Leave("");
        // Three times 1000, 7, 2 and 5 is 3000, 21, 6 and 15. The 4 and the 50 experience are not
        // multiplied.
        Assert.Equal(new(3000, 21, 4, 50, 6, 15), run.Gained);
    }

    /// <summary>Two slots of 13 each, of 100.</summary>
    [Fact]
    public void The_wheel_tells_how_likely_bad_luck_is_and_can_be_turned_afterwards()
    {
        using var run = Ended();
        run.Play("click btnSpin; click btnOdds; run .5; expect grid/item \"Bad luck\"; expect grid/percent \"25.00%\"; press Escape; run .5");
        // The odds are closed once by Escape and once by their own button. The wheel must still be
        // there to turn after both.
        run.Play("click btnOdds; run .5; click PopupPercent/close; run .5; click btnRotate; wait verdict");
    }

    [Fact]
    public void Three_times_nothing_is_no_prize()
    {
        using var run = new Trick();
        run.Mode.AddValueResourcesCommon(TypeResourcesValue.Gold, 500);
        run.Play($"{GiveUp}; wait Result/buttons");
        Rig("x3");
        run.Play("click btnSpin; click btnRotate; wait verdict");
        // Only gold was found, so soul and things get no cell, not even one with a zero.
        Assert.Equal(["500 X3"], Cells(run));
    }

    /// <summary>A member gets his materials twice, and the wheel adds two more of each to that.</summary>
    [Theory, InlineData(1, 15), InlineData(2, 20)]
    public void Back_on_the_result_the_things_are_as_many_as_were_paid(int memberTimes, int materials)
    {
        // The multiplier has to be set before the run starts, for the premium user whom
        // GameCounter names last.
        using var run = Ended(before: () =>
            ObjectDataManager.Instance.premiumUserDatas[(int)GameCounter.Instance.LastPremiumUser].multiplierLootMaterials = memberTimes);
        Rig("x3");
        run.Play("click btnSpin; click btnRotate; wait verdict; click spinRewardController/close; run .5");
        // A cell stands for its quantity times its multiplier. Recipes are told by the number of
        // cells, materials by the product in their single cell.
        var shown = run.World.Scene.GetAll<ItemAccessoryWinLose>().ToLookup(static cell => cell.type, static cell => cell.quantity * cell.multiplier);
        Assert.Equal((6, materials), (shown[TypeResources.Recipes].Count(), Assert.Single(shown[TypeResources.Materials])));
        run.Leave("click Result/menu");
        // The wheel multiplies the 5 materials found, not the doubled ones: a member has 5 × 2 and
        // gets 5 × 2 more, which is 20 and not 30. Without the doubling it is 5 + 10 = 15.
        Assert.Equal(new(3000, 21, 4, 50, 6, materials), run.Gained);
    }

    [Theory]
    [InlineData("click leave"), InlineData("click spinRewardController/close; run .5; gone loot/gold/row; gone wager; click Result/replay"), InlineData("")]
    public void Bad_luck_takes_gold_and_soul_and_nothing_else(string way)
    {
        using var run = Ended(byDeath: true);
        Rig("x0");
        run.Play("wait wager; click btnSpin; click btnRotate; wait verdict");
        // Only gold and soul are at stake, so there are two cells and the things have none.
        Assert.Equal(["0", "0"], Cells(run));
        run.Leave(way);
        run.Leave("");
        Assert.Equal(new(0, 0, 4, 50, 2, 5), run.Gained);
    }

    [Theory]
    [InlineData("x4", 4000, 28, 8, 20), InlineData("x0", 0, 0, 2, 5)]
    public void A_game_that_ends_while_the_wheel_turns_has_what_it_was_going_to_show(string drawn, int gold, int soul, int recipes, int materials)
    {
        using var run = Ended();
        Rig(drawn);
        // After a tenth of a second the verdict is not out yet, so what is paid must have been
        // settled when the wheel was set going.
        run.Play("click btnSpin; click btnRotate; run .1");
        run.Leave("");
        // With x4 the next start shows the loot with its 4000 gold. With x0 no such window comes,
        // though two recipes and five materials are still paid.
        run.Play(gold > 0 ? $"wait \"Trick Door\"; wait \"{gold}\"" : "gone ShowItems/frame");
        run.Leave("");
        Assert.Equal(new(gold, soul, 4, 50, recipes, materials), run.Gained);
    }

    /// <summary>
    /// A cell's labels are joined by a blank, so an amount and its multiplier read as "1000 X3".
    /// </summary>
    static IEnumerable<string> Cells(Trick run) =>
        run.World.Scene.GetAll<ItemSpinRewardEndGame>().Select(static cell => string.Join(' ', cell.Object.GetAll<Label>().Select(static label => label.Text)));

    [Fact]
    public void A_game_that_ends_in_the_middle_of_a_run_has_lost_its_loot()
    {
        using var run = new Trick();
        run.Gather();
        run.Play("run 31");
        run.Leave("");
        // Experience alone outlives a run that was broken off; gold, soul and things are lost.
        Assert.Equal(new(0, 0, 0, 50, 0, 0), run.Gained);
    }

    [Theory]
    [InlineData("click \"No\""), InlineData("press Escape")]
    public void Who_thinks_better_of_giving_up_fights_on(string answer)
    {
        using var run = new Trick();
        run.Play("press Escape; click surrender; run 3");
        var time = run.Mode.timeTrickMode;
        // The clock stands still while the question is open, so the three seconds before it and
        // the time until the answer add nothing to the run.
        Assert.Equal(0, run.World.Clock.Scale);
        run.Play(answer + "; run 2; gone Pause/frame; press J");
        // The blow reaches the switch only if the hero obeys again after the window has closed.
        run.World.Until(() => !run.Mode.boxSpinMap.singleTrigger, 1);
        Assert.Equal((false, time + 2), (run.Mode.isFinishGame, run.Mode.timeTrickMode));
    }

    [Theory]
    [InlineData(1, true), InlineData(3, false), InlineData(8, true), InlineData(14, false)]
    public void Nothing_goes_on_behind_the_result(int secondsAfterSwitch, bool byDeath)
    {
        // One row whose first threshold is 100 makes map 0 certain.
        using var run = new Trick(static () => ObjectDataManager.Instance.roundMapTrickModeData.data = [new(0, [100])]);
        run.Play($"press J; run {secondsAfterSwitch}");
        if (byDeath) run.Die();
        else run.Play(GiveUp);
        var time = run.Mode.timeTrickMode;
        run.Play("run 20");
        // The run's clock must stand still through the 20 seconds, and the record must hold that
        // same time. The round stays 1 although its enemies are gone.
        Assert.Equal((time, time, 1), (run.Mode.timeTrickMode, Record.skipTimeTrickMode, run.Mode.Round));
        Assert.Empty(run.World.Scene.GetAll<EnemyController>());
        Assert.Empty(run.Game.Faults);
    }

    /// <summary>A spell still burns, and a coin is on its way, until the result has covered them.</summary>
    [Fact]
    public void What_is_won_behind_the_result_is_neither_paid_nor_shown()
    {
        using var run = new Trick(static () => ObjectDataManager.Instance.roundMapTrickModeData.data = [new(0, [100])]);
        run.Gather();
        run.Play("press J; run 14; " + GiveUp);
        // The run is already given up here, but the result does not cover it yet. Enemies fall, a
        // coin of 700 appears and whatever lies about flies to the hero.
        run.StrikeAllDown();
        run.Mode.SpawnCoinInMap(700, run.Hero.Position);
        run.World.Scene.GetAll<Pickup>().ForEach(pickup => pickup.FlyTo(run.Hero));
        run.Play("wait Result/buttons");
        // Still 1000 and not 1700: what arrives after the end is not added.
        Assert.Equal((1000, 50), (run.Mode.goldEndGame, run.Mode.expEndGame));
        run.Leave("click Result/menu");
        Assert.Equal(new(1000, 7, 4, 50, 2, 5), run.Gained);
    }

    /// <summary>In the second round.</summary>
    [Theory, InlineData(1, true), InlineData(2, false), InlineData(3, false)]
    public void Only_a_new_record_is_celebrated(int best, bool isRecord)
    {
        using var run = new Trick(() => Record.roundBestTrickMode = best);
        // Brings the run to round 2. That beats a best of 1, but neither 2 nor 3, so an equal
        // round is no record.
        run.Mode.FinishRound();
        run.Die();
        run.Play("wait Result/buttons");
        var result = run.Mode.controlUI.controlUIWinLose!.Object;
        Assert.Equal((isRecord, isRecord, !isRecord),
            (result.FindActive("newRecord") is not null, result.FindActive("won") is not null, result.FindActive("lost") is not null));
    }

    [Fact]
    public void A_worse_run_leaves_the_best_to_go_on_from()
    {
        // The round decides, not the gold: this run ends in round 1 with 1000 gold and must not
        // replace round 3 with 400.
        using var run = new Trick(static () => (Record.skipRoundTrickMode, Record.skipGoldTrickMode) = (3, 400));
        run.Gather();
        run.Die();
        run.Play("wait Result/buttons");
        Assert.Equal((3, 400), (Record.skipRoundTrickMode, Record.skipGoldTrickMode));
    }

    [Fact]
    public void A_continued_run_has_the_round_clock_gold_and_experience_of_the_best()
    {
        using var run = new Trick(static () =>
        {
            // This flag makes the run start from the skip values set below instead of from round
            // 1.
            DataSceneManager.Instance.isSkipTrickMode = true;
            (Record.skipRoundTrickMode, Record.skipTimeTrickMode, Record.skipGoldTrickMode, Record.skipSoulTrickMode) = (3, 190, 400, 9);
            (Record.skipExpTrickMode, Record.roundBestTrickMode) = (30, 8);
        });
        run.Gather();
        // The clock goes on from 190 seconds, which is 03:10, and is seen ten seconds later.
        run.Play($"expect txtRound \"3\"; expect txtTime \"03:20\"; {GiveUp}; expect now/value \"3\"; expect best/value \"8\"");
        Assert.Equal(3_099_800, run.Mode.RankPoint);
        run.Leave("press Escape");
        // Gold is 400 + 1000 and experience 30 + 50. Soul is 7 and not 16, so the 9 of the stored
        // run are not paid again.
        Assert.Equal(new(1400, 7, 4, 80, 2, 5), run.Gained);
        // Coming to round 3 again is enough to replace the stored gold and experience, while the
        // best round stays 8.
        Assert.Equal((8, 1400, 80), (Record.roundBestTrickMode, Record.skipGoldTrickMode, Record.skipExpTrickMode));
    }
}
