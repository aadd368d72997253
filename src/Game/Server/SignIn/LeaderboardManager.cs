namespace Tavro.Server;

/// <summary>Reports the score of all time to the platform's own board.</summary>
public sealed class LeaderboardManager : SingletonMono<LeaderboardManager>
{
    static string Board => LeaderboardIdMagager.Instance.ScoreRank;

    static long Score => GameCounter.Instance.allTimeCounterData.Score;

    /// <summary>Once for each menu, at the first sign-in there.</summary>
    public void Post()
    {
        if (!SocialManager.Instance.localUser.authenticated) return;
        SocialManager.Instance.PostScore(Board, Score, null);
        LoginGameService.loginSucceededEvent -= Post;
    }

    public void TryShowLeaderboardUI() => SocialManager.Instance.PostScore(Board, Score, static isReported =>
    {
        if (isReported) SocialManager.Instance.ShowLeaderboard(Board);
        else PopupManager.Instance.OpenNotification(Localize.GetLocalizedString("noti_cant_open_leaderboard"));
    });
}

/// <summary>What a platform calls the game's boards.</summary>
public abstract class LeaderboardIdMagager
{
    static readonly WorldSlot<LeaderboardIdMagager> instance = new(static () => new LeaderboardIdService());

    public static LeaderboardIdMagager Instance => instance.Value;

    public virtual string ScoreRank { get; set; } = "";
    public virtual string PumkinRank { get; set; } = "";
    public virtual string SurvivalRank { get; set; } = "";
}

/// <summary>A desk has no such boards, so their ids stay empty.</summary>
public sealed class LeaderboardIdService : LeaderboardIdMagager;
