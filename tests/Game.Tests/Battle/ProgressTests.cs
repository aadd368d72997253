/*
 * Checks how campaign progress is stored and what a player takes into a fight. Each test starts a
 * fresh SampleGame at level 1 and works on the MapLevelManager singleton through Maps. Win records
 * a result directly, without a battle, and the tests then ask for unlocks, stars or the stage in
 * progress. The later tests start the fighting modes themselves and compare the running mode, or
 * the stock of power-ups, with what the player owned.
 */
using Tavro.DevTools;
using static Tavro.Core.TypeLevelMap;

namespace Tavro.Tests;

public sealed class ProgressTests : IDisposable
{
    readonly SampleGame game = new(new SamplePlayer(Level: 1));

    public void Dispose() => game.Dispose();

    static MapLevelManager Maps => MapLevelManager.Instance;

    static void Win(TypeLevelMap difficulty, int map, int stage, int stars = 3) => Maps.DoneLevelStateGame(difficulty, map, stage, stars, 70, 70, 0, 0);

    [Fact]
    public void A_stage_opens_the_next_one_and_its_own_next_difficulty()
    {
        Assert.Equal((Normal, None), (Maps.GetLevelMapMaxUnlock(0, 0), Maps.GetLevelMapMaxUnlock(0, 1)));
        Win(Normal, 0, 14);
        // Extreme is recorded without Hard having been won, which leaves a gap that the checks
        // below use.
        Win(Extreme, 0, 14);
        // Stage 14 is the last of its map, so winning it opens the first stage of the next map and
        // nothing further.
        Assert.Equal(Normal, Maps.GetLevelMapMaxUnlock(1, 0));
        Assert.Equal(None, Maps.GetLevelMapMaxUnlock(1, 1));
        Assert.Equal(None, Maps.GetLevelMapMaxUnlock(0, 13));
        Assert.Equal((Nightmare, Extreme), (Maps.GetLevelMapMaxUnlock(0, 14), Maps.GetLevelMapMaxPass(0, 14)));
        // The highest unlock follows the highest win, here Nightmare after Extreme, but IsUnlocked
        // still refuses Extreme because Hard was not won.
        Assert.Equal((true, false), (Maps.IsUnlocked(Hard, 0, 14), Maps.IsUnlocked(Extreme, 0, 14)));
        // A map counts as completed by its last stage alone, since no other stage of map 0 was
        // won. With None nothing is required, so even map 5 passes.
        Assert.Equal((true, false, true), (Maps.IsCompletedMap(Normal, 0), Maps.IsCompletedMap(Hard, 0), Maps.IsCompletedMap(None, 5)));
    }

    [Theory]
    [InlineData(0, 0, 0), InlineData(22, 1, 7), InlineData(15, 1, 0), InlineData(90, 5, 14)]
    public void The_stage_in_progress_is_the_first_that_is_not_won(int won, int map, int stage)
    {
        SamplePlayer.WinStages(won);
        Maps.SetMapProcess();
        Assert.Equal((map, stage), (Maps.mapProcessing, Maps.stageProcessing));
    }

    [Fact]
    public void Stars_count_wherever_they_were_won()
    {
        Win(Normal, 0, 0, 2);
        Win(Hard, 0, 9);
        Win(Normal, 3, 0, 1);
        // Map 0 adds 2 and 3 stars across two difficulties, and map 3 brings the total to 6. The
        // list has 4 entries though only two maps were won, so its length is no count of won maps.
        Assert.Equal((5, 6, 4), (Maps.GetMapStar(0), Maps.GetMapStar(), GameManager.Instance.dataPlayerCreated.listDataMap.Count));
    }

    /// <summary>A power-up that was bought, experience doubled for good, gold tripled for a week, and the festival's pumpkins.</summary>
    [Theory]
    [InlineData(NameScene.gameplayPVEMode), InlineData(NameScene.gameplayRaidMode), InlineData(NameScene.gameplayServivalMode)]
    [InlineData(NameScene.gameplayTrickGameMode)]
    public void Every_way_to_fight_gets_what_the_player_has_paid_for(NameScene scene)
    {
        game.Play("give PowerUp:1 1");
        GameManager.Instance.SetRatioExp(2, 0);
        GameManager.Instance.SetRatioGold(3, 7);
        int[] powerUps = [];
        switch (scene)
        {
            case NameScene.gameplayPVEMode: Maps.StartMapLevel(Normal, 0, 0, false); break;
            case NameScene.gameplayRaidMode: Maps.StartRaidLevel(Normal, 0, 0); break;
            // Survival and trick mode take their choice as one flag for each power-up, and flag 1
            // arrives in the mode as id 1. The campaign and the raid are started without a choice,
            // so their list stays empty.
            case NameScene.gameplayServivalMode: Maps.StartSurvival([false, true, false, false]); powerUps = [1]; break;
            default: Maps.StartTrickMode([false, true, false, false]); powerUps = [1]; break;
        }
        game.Play($"wait {scene}");
        var mode = ManagerModeBase.Instance;
        Assert.Equal((2, 3, true), (mode.ratioExp, mode.ratioGold, mode.rateDropEventCoin > 0));
        Assert.Equal(powerUps, mode.dataPowerUp);
    }

    [Fact]
    public void Only_power_ups_that_are_owned_and_chosen_are_spent()
    {
        game.Play("give PowerUp:0 2; give PowerUp:1 1");
        // ToArray is needed here: a lazy query would read the stock only after the start had spent
        // from it.
        var before = Enumerable.Range(0, 4).Select(Maps.GetTotalPowerUp).ToArray();
        Maps.StartSurvival([true, false, false, false]);
        Assert.Equal([before[0] - 1, before[1], before[2], before[3]], Enumerable.Range(0, 4).Select(Maps.GetTotalPowerUp));
        Assert.False(Maps.UsedPower(4));
    }

    [Fact]
    public void Power_ups_stay_with_the_way_to_fight_that_they_were_given_for()
    {
        int[] Owned(TypeMode mode)
        {
            // GetTotalPowerUp answers for the current mode, so the mode is switched first and the
            // four counts are copied before the next switch.
            ModeManager.Instance.CurrentModePlay = mode;
            return [.. Enumerable.Range(0, 4).Select(Maps.GetTotalPowerUp)];
        }
        var (survival, trick) = (Owned(TypeMode.SurvivalMode), Owned(TypeMode.TrickMode));
        ResourcesUtil.Instance.AddAllPowerUp(TypeMode.SurvivalMode, 2);
        Assert.Equal([survival.Select(static count => count + 2), trick], [Owned(TypeMode.SurvivalMode), Owned(TypeMode.TrickMode)]);
    }
}
