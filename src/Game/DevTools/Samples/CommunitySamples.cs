namespace Tavro.DevTools;

/// <summary>The account, the videos and the community in the states that the sample player's own windows do not show.</summary>
public static class CommunitySamples
{
    /// <summary>As if the game had been published.</summary>
    public static void FillAddresses()
    {
        var pages = Addresses.Current;
        (pages.store, pages.fanpage, pages.group) = (Page("store"), Page("page"), Page("groups/{0}"));
        (pages.instagramLink, pages.twitterLink, pages.redditLink, pages.youtubeLink) = (Page("pictures"), Page("news"), Page("forum"), Page("films"));

        static string Page(string name) => "https://tavro.example/" + name;
    }

    [Sample("Community/AllPages")]
    static void AllPages()
    {
        FillAddresses();
        FBManager.Instance.IsLike = true;
        SampleMenu.Windows.OpenPopupAndKeepParent(TypeWindowInMainMenu.Facebook);
    }

    [Sample("Community/SignedOut")]
    static void SignedOut()
    {
        GameManager.Instance.dataPlayerCreated.isLoggedGoogle = false;
        SampleMenu.Windows.OpenPopupAndKeepParent(TypeWindowInMainMenu.Login);
    }

    [Sample("Community/Friends")]
    static void Friends()
    {
        FacebookManager.Instance.IsLogin = true;
        SampleMenu.Windows.OpenPopupAndKeepParent(TypeWindowInMainMenu.FriendsLeaderboard);
        SampleMenu.Window<ControlUIFriendsLeaderBoard>(TypeWindowInMainMenu.FriendsLeaderboard).LoginFB();
    }

    [Sample("Community/VideosBegun")]
    static void VideosBegun()
    {
        (GameManager.Instance.dataAccount.rewardAdsMain.countVideoMainInDay, GameManager.Instance.dataPlayerCreated.MultiRewardVideo) = (2, 2);
        SampleMenu.Windows.OpenPopupAndKeepParent(TypeWindowInMainMenu.AdsRewardMain);
    }

    [Sample("Community/GiftCode")]
    static void FoundCode()
    {
        SceneMainMenu.controls!.controlsUI.OpenTab(TypeWindowInMainMenu.Event, "giftcode");
        var page = World.Current.Scene.GetInChildren<ControlUIGiftCode>()!;
        page.txtGiftCode.Text = "LANTERN";
        page.ClickGetItemInGiftCode();
    }
}
