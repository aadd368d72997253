/*
 * Ends a run of each endless mode by hand, goes back to the menu and asks the board for the
 * player's entry. Sign-in has to come first, and the mode's time has to be set before LoseGame,
 * since survival expects those same 200 as its points.
 */
namespace Tavro.Tests;

public sealed class EndlessRankTests
{
    [Theory]
    [InlineData(RankType.Survival, 200), InlineData(RankType.TrickMode, 1_099_800)]
    public void A_run_comes_onto_its_board_and_the_menu_has_its_music_again(RankType board, int points)
    {
        using var game = new SampleGame();
        game.World.Until(static () => GameManager.Instance.dataPlayerCreated.isLoggedGoogle);
        if (board == RankType.Survival) MapLevelManager.Instance.StartSurvival([]);
        else MapLevelManager.Instance.StartTrickMode([]);
        game.Play("wait lockMoveTouch; run 2");
        var mode = ManagerModeBase.Instance;
        (mode.TotalTimePlay, mode.isFinishGame) = (200, true);
        mode.LoseGame();
        game.Play("run 2; click Result/menu; wait mainMenu; run 2");

        RankResultData? shown = null;
        RankHelper.GetRankData(new RankPostData { type = board }, reply => shown = reply);
        // The reply comes through a callback, so the world runs until it has arrived.
        game.World.Until(() => shown is not null);
        Assert.Contains(shown!.users, user => (user.Name, user.Point) == ("Marlow", points));
        Assert.Equal(SoundManager.Instance.GetAudioMaxVol(), SoundManager.Instance.GetAudioTransVal());
    }
}
