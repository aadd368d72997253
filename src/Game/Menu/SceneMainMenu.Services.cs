namespace Tavro.Menu;

/// <summary>What the menu asks of the store and of the platform's game service.</summary>
public sealed partial class SceneMainMenu
{
    public static IAPManager IapControl => IAPManager.Instance;

    public void BuyRemoveAd() => IapControl.RemoveAd();

    public void TryOpenLeaderboardUi()
    {
        var social = SocialManager.Instance;
        if (!social.IsLogin)
        {
            social.Login(_ => social.ShowLeaderboard());
            return;
        }
        social.ShowLeaderboard();
        AnalyticManager.LogEventUserBehaviour(FireBaseManager.EventOtherClick, "MM_Leaderboard");
    }

    void PostScore()
    {
        var counter = GameCounter.Instance;
        SocialManager.Instance.PostScore(LeaderboardIdMagager.Instance.ScoreRank, counter.allTimeCounterData.Score, null);
        SocialManager.Instance.PostScore(LeaderboardIdMagager.Instance.PumkinRank, counter.allTimeAllSlotCounterData.PumkinScore, null);
    }
}
