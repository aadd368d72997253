/*
 * Plays a survival run and a trick mode run to their ends under the watch of NothingIsLoaded. The
 * first lambda of each test sets the odds and starts the mode, and the second plays it once the
 * loading scene has gone. A file read or a glyph awaited during that play fails the test.
 */
using Tavro.DevTools;
using static Tavro.Tests.LoadingTests;

namespace Tavro.Tests;

/// <summary>Nobody knows beforehand who will come in survival and the trick mode, and still no frame of them reads a file.</summary>
public sealed class EndlessLoadingTests
{
    /// <summary>So late that every kind comes at once.</summary>
    [Fact]
    public void Survival_is_fought_and_lost_with_what_was_loaded() => NothingIsLoaded(new SamplePlayer(), static () =>
    {
        (ManagerSurvivalMode.isUsedSkip, ManagerSurvivalMode.skipTime) = (true, 1800);
        MapLevelManager.Instance.StartSurvival([]);
    }, static game =>
    {
        BattleSamples.Harden(ManagerModeBase.Instance.GetPlayer());
        game.Play("patience 120; fight; wait Result/loot; run 5");
    });

    [Theory]
    [InlineData(0, "x3"), InlineData(3, "x0"), InlineData(5, "x4")]
    public void The_trick_mode_meets_a_boss_and_spins_its_wheels_with_what_was_loaded(int map, string luck) => NothingIsLoaded(new SamplePlayer(), () =>
    {
        var design = ObjectDataManager.Instance;
        // With map 3 the list is -1, -1, -1, 100, so the only positive entry stands at index 3.
        design.roundMapTrickModeData.data = [new(0, [.. Enumerable.Repeat(-1, map), 100])];
        // Only the slice named by luck keeps a rate, which settles where the wheel stops.
        design.spinTrickModeData.data.ForEach(slice => slice.rate = slice.value == luck ? 1 : 0);
        design.rateDropTrickMode.rate = 1;
        MapLevelManager.Instance.StartTrickMode([]);
    }, static game =>
    {
        var mode = (ManagerTrickMode)ManagerModeBase.Instance;
        BattleSamples.Harden(mode.GetPlayer());
        mode.Round = UtilityGame.MAX_STAGE_IN_MAP;
        mode.AddAccessory(TypeResources.Recipes, 20, 1);
        foreach (var number in (int[])[123, 456, 789, 0])
        {
            // Between them 123, 456, 789 and 0 show all ten digits.
            mode.numberRoundController.SetNumber(number);
            game.Play("run .5");
        }
        game.Play("press J; run 12; fight 45; press Escape; click surrender; click \"Yes\"; run 5");
        PopupManager.Instance.CloseAllPopups();
        game.Play("click btnSpin; click btnRotate; wait verdict; run 1");
    });
}
