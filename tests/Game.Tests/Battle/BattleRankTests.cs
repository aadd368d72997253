/*
 * Plays one battle of each kind to its result or breaks it off just before, then asks the
 * leaderboard whether the player's points have arrived. The points are planted in the battle's
 * clock shortly before the end, so the expected entry is known. Afterwards the music must be back
 * at its full volume.
 */
namespace Tavro.Tests;

public sealed class BattleRankTests
{
    /// <summary>Also if the game ends between the last blow and the result.</summary>
    [Theory]
    [InlineData(RankType.Campaign, 48), InlineData(RankType.Campaign, 48, false)]
    [InlineData(RankType.Survival, 200), InlineData(RankType.TrickMode, 1_099_800)]
    public void A_battle_comes_onto_its_board_and_the_menu_has_its_music_again(RankType board, int points, bool seesResult = true)
    {
        using var first = new SampleGame();
        var (game, maps) = (first, MapLevelManager.Instance);
        game.World.Until(static () => GameManager.Instance.dataPlayerCreated.isLoggedGoogle);
        if (board == RankType.Campaign) maps.StartMapLevel(TypeLevelMap.Normal, 0, 0, false);
        else if (board == RankType.Survival) maps.StartSurvival([]);
        else maps.StartTrickMode([]);
        game.Play("wait lockMoveTouch; run 2");
        var mode = ManagerModeBase.Instance;
        if (mode is ManagerPVEMode stage)
        {
            Campaign.Clear(game.World, () => stage.TotalEnemyRemaining == 1 && stage.listEnemies.Count == 1);
            // With the countdown still running, the planted time would have moved on before the
            // last enemy falls.
            stage.CancelCalls("TimeCountOver");
            stage.TotalTimePlay = points;
            Campaign.Clear(game.World, () => stage.isWinGame);
        }
        else
        {
            (mode.TotalTimePlay, mode.isFinishGame) = (200, true);
            mode.LoseGame();
        }
        if (seesResult) game.Play("run 2; click Result/menu; wait mainMenu");
        else game = game.Restart();

        game.Play("run 2");
        RankResultData? shown = null;
        // The campaign has a board for each stage, found by its key; the other two are asked for
        // with 0.
        var place = board == RankType.Campaign ? MapLevelManager.StageKey(TypeLevelMap.Normal, 0, 0) : 0;
        RankHelper.GetRankData(new RankPostData { type = board, mapId = place }, reply => shown = reply);
        // The answer comes through a callback, so the world has to run until it is there.
        game.World.Until(() => shown is not null);
        Assert.Contains(shown!.users, user => (user.Name, user.Point) == ("Marlow", points));
        Assert.Equal(SoundManager.Instance.GetAudioMaxVol(), SoundManager.Instance.GetAudioTransVal());
        // After a restart this is another game than the one that the using declaration closes.
        game.Dispose();
    }
}
