/*
 * Checks that a video advert pays, fails or is skipped exactly once, whether it is the game's own
 * shadow play or comes from one of two networks. Show passes three callbacks that write into the
 * list told. Begin hands the same list to the fake Networks, so one list holds which network was
 * asked and how it ended, in order. A Desk must exist before Show is called, and Dispose closes it
 * after the case.
 */
namespace Tavro.Tests;

public sealed class VideoTests : IDisposable
{
    readonly List<string> told = [];
    Desk? desk;

    static AdsManager Ads => AdsManager.Instance;

    public void Dispose() => desk?.Dispose();

    void Show(bool prefersSecond = false) =>
        Ads.ShowAds(AdsPlacement.ADS_REVIVE, prefersSecond, () => told.Add("finished"), () => told.Add("failed"), () => told.Add("skipped"));

    /// <summary>
    /// The reward is earned somewhere between 4.5 and 5.1 seconds. Before that a click on finish
    /// does nothing, as the case at 3.5 seconds shows, and leaving counts as skipped. After it,
    /// leaving by skip or Escape pays as well. The pause below proves that the play does not run on
    /// game time.
    /// </summary>
    [Theory]
    [InlineData("run 5.1; click Video/finish", "finished"), InlineData("run 5.1; click Video/skip; press Escape", "finished")]
    [InlineData("run 3.5; click Video/finish; click Video/skip", "skipped"), InlineData("run 4.5; press Escape", "skipped")]
    public void The_shadow_play_pays_whoever_stays_also_while_the_game_stands_still(string script, string outcome)
    {
        desk = new Desk();
        UtilityGame.PauseGame();
        Show();
        Assert.False(Ads.HaveAds());
        desk.Play(script + "; gone Video; run .1");
        Assert.Equal([outcome], told);
        Assert.Equal((outcome == "finished" ? 1 : 0, true, true), (Watched, Ads.HaveAds(), PopupManager.Instance.IsAllPopupClose));
    }

    [Fact]
    public void Another_shadow_play_comes_each_time_until_all_were_shown_also_on_the_next_day()
    {
        desk = new Desk();
        var shown = new List<string>();
        for (var video = 0; video < 8; video++)
        {
            // The counters of the day are reset in the middle of the first round, which must not
            // begin the round again.
            if (video == 2) GameCounter.Instance.ResetGameCounter();
            Show();
            var play = ((VideoDialog)StandInDialog.Current!).play;
            Assert.InRange(play.LengthOf(play.Animation), 5, 8);
            shown.Add(play.Animation);
            desk.Play("click Video/finish; gone Video; run .1");
        }
        Assert.Equal(4, shown.Take(4).Distinct().Count());
        Assert.Equal(shown.Take(4), shown.Skip(4));
    }

    static int Watched => GameCounter.Instance.dailyCounterData.watchAdsCount;

    /// <summary>Each network is not ready (-), or ends its video in one way: finished, x for failed, skipped.</summary>
    [Theory]
    [InlineData("ff", false, false, "first finished"), InlineData("ff", true, false, "second finished")]
    [InlineData("s-", true, false, "first skipped"), InlineData("-s", false, false, "second skipped"), InlineData("--", true, false, "")]
    [InlineData("fx", true, false, "second first finished"), InlineData("-x", true, false, "second failed"), InlineData("xf", false, false, "first failed")]
    [InlineData("-f", true, true, "finished"), InlineData("xf", true, true, "first finished"), InlineData("s-", false, true, "first finished")]
    public void The_networks_are_tried_in_their_order_and_a_member_is_always_paid(string networks, bool prefersSecond, bool isMember, string course)
    {
        // With "fx" and the second preferred, the second network fails and the first one then
        // pays. With "xf" and the first in front, the failure is final. A network that is not
        // ready is passed over. A member gets only the first network, whatever is preferred, and
        // is paid even if it fails, is skipped or is not ready.
        Begin(networks);
        GameManager.Instance.IsClaimGiftWithoutVideo = isMember;
        GameManager.Instance.dataAccount.rewardAdsMain.isEnableVipSkip = true;
        Show(prefersSecond);
        // The fake calls back at once, inside Show, yet the reward must wait for a later step of
        // the world.
        Assert.DoesNotContain("finished", told);
        desk!.World.Step(2);
        if (course != "") Ads.AdCallBackSuccessHandle(); // A network that says it twice.
        desk.World.Step(2);
        Assert.Equal(course, string.Join(' ', told));
        Assert.Equal(course.EndsWith("failed") ? Desk.Text("notification_dont_have_ads") : "", Desk.Notice);
    }

    [Fact]
    public void A_video_is_asked_for_once_in_thirty_seconds_and_adverts_spare_who_has_paid()
    {
        var networks = Begin("--");
        // The seconds add up to 10, 29 and 31. The thirty seconds cannot run from the call at 10,
        // for the call at 31 already brings the second request.
        foreach (var (seconds, requests) in new[] { (10, 1), (19, 1), (2, 2) })
        {
            desk!.World.Run(seconds);
            Ads.RequestVideo();
            Assert.Equal(requests, networks.Requests);
        }

        Assert.False(Ads.ShowAdmod());
        networks.IsLoadedInterstitial = true;
        Assert.True(Ads.ShowAdmod());
        GameManager.Instance.isBuyVersion = true;
        Assert.False(Ads.ShowAdmod());
        // Taken back so that the last check rests on RemoveAdInGame alone.
        GameManager.Instance.isBuyVersion = false;
        GameManager.Instance.RemoveAdInGame();
        Assert.False(Ads.ShowAdmod());
    }

    Networks Begin(string ends)
    {
        var networks = new Networks(ends, told) { IsReadyVideo = ends[0] != '-', IsReadyVideoPellamAds = ends[1] != '-' };
        // The fake goes into the world's kept objects through the action given to Desk, so Ads
        // finds it there in place of real networks.
        desk = new Desk(() => World.Current.Kept.Add("networks").Add(networks));
        return networks;
    }

    sealed class Networks(string ends, List<string> shown) : AdvertisementManager
    {
        public int Requests { get; private set; }

        public override void RequestVideo() => Requests++;

        public override void ShowVideo(Action? finished, Action? failed, Action? skipped) => Play("first", ends[0], finished, failed, skipped);

        public override void ShowVideoPellamAds(AdsPlacement placement, Action? finished, Action? failed, Action? skipped) =>
            Play("second", ends[1], finished, failed, skipped);

        void Play(string network, char end, params Action?[] callbacks)
        {
            shown.Add(network);
            // The letter's place in "fxs" picks the callback. A network marked "-" gives -1 and
            // throws, so a case also fails when a network that is not ready is asked to play.
            callbacks["fxs".IndexOf(end)]!();
        }
    }
}
