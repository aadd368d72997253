/*
 * Most of this code passes the menu's requests on to the store, the social service, the pop-ups
 * and the server. The country is looked up once, kept in Preferences, and then used to refresh the
 * exchange rate. The count of videos also lives in Preferences, beside the day it belongs to.
 * Reading canWatchVideo is what starts a new day's count, so it has to be read before isMaxVideo
 * or notiCountVideo can reflect that day.
 */
namespace Tavro.Menu;

/// <summary>What the menu asks of the store, of the platform's game service and about the player's country.</summary>
public sealed partial class SceneMainMenu
{
    const string keyDayVideo = "DayVideo", keyCountVideo = "CountVideo";
    const int maxVideo = 5;

    public static IAPManager IapControl => IAPManager.Instance;

    public void BuyRemoveAd() => IapControl.RemoveAd();

    public void TryOpenLeaderboardUi()
    {
        var social = SocialManager.Instance;
        if (!social.IsLogin)
        {
            // Without a login the leaderboard waits for the login's callback; the click is logged
            // only on the direct path below.
            social.Login(_ => social.ShowLeaderboard());
            return;
        }
        social.ShowLeaderboard();
        AnalyticManager.LogClick("MM_Leaderboard");
    }

    void PostScore()
    {
        var counter = GameCounter.Instance;
        SocialManager.Instance.PostScore(LeaderboardIdMagager.Instance.ScoreRank, counter.allTimeCounterData.Score, null);
        SocialManager.Instance.PostScore(LeaderboardIdMagager.Instance.PumkinRank, counter.allTimeAllSlotCounterData.PumkinScore, null);
    }

    /// <summary>Nobody is asked for kind words while the game has no page to leave them on.</summary>
    public void TryShowRate()
    {
        if (!Manager.isShowRate || Addresses.Current.store == "") return;
        // The question stays due for the next visit.
        if (!PopupManager.Instance.IsFreeFor(Turn.Question)) return;
        AnalyticManager.LogEventUserBehaviour(FireBaseManager.EventOpenRateAsk);
        PopupManager.Instance.OpenNotification(Localize.GetLocalizedString("notification_rating_content"), static () =>
        {
            AnalyticManager.LogClick("RATE_YES");
            UtilityGame.RatingGame();
        }, true, static () => AnalyticManager.LogClick("RATE_NO"));
        // Cleared as soon as the question is put, whatever the answer, while both early returns
        // above leave it set.
        Manager.isShowRate = false;
    }

    // ---- the country ----

    IEnumerator<Wait> GetCountryFromFreeGeoIP()
    {
        UtilityGame.country_code = Preferences.GetString(UtilityGame.country_code_key);
        if (UtilityGame.country_code == "")
        {
            var call = new ServerRequest(Config.Instance.GiftCodeHost, Config.RouterRegion).Send();
            yield return call.Done;
            // Only a code of two characters is accepted. A failed call or any other length ends
            // the routine before anything is stored or the exchange rate is refreshed.
            if (!call.IsGood || ServerManager.Read<IpInfo>(call.Text, Config.RouterRegion) is not { country_code: { Length: 2 } code })
            {
                Log.Info("Can't get ip");
                yield break;
            }
            // Sets the field and the stored preference together, in capitals: "de" is kept as
            // "DE".
            Preferences.SetString(UtilityGame.country_code_key, UtilityGame.country_code = code.ToUpperInvariant());
        }
        GetExchangeRate();
    }

    public void GetExchangeRate() => ServerManager.Instance?.RefreshExchangeRate(UtilityGame.country_code);

    // ---- a count of videos that no window of today's game goes by ----

    public bool canWatchVideo
    {
        get
        {
            if (!UtilityGame.haveTimeServer) return false;
            var today = UtilityGame.currentTimeServerTimeZoneZero.Day;
            // The day of the month is compared, by the server's time, so going from the 31st to
            // the 1st resets the count. This must come before isMaxVideo is read below, or
            // yesterday's five videos would still block today's first.
            if (Preferences.GetInt(keyDayVideo) != today)
            {
                Preferences.SetInt(keyDayVideo, today);
                videoCount = 0;
            }
            return AdsManager.Instance.HaveAds() && !isMaxVideo;
        }
    }

    [Live]
    public int videoCount
    {
        get => Preferences.GetInt(keyCountVideo);
        set => Preferences.SetInt(keyCountVideo, value);
    }

    /// <summary>
    /// True from the fifth video on: a count of 4 still allows one more.
    /// </summary>
    public bool isMaxVideo => videoCount >= maxVideo;

    public string notiCountVideo => $"{videoCount}/{maxVideo}";
}
