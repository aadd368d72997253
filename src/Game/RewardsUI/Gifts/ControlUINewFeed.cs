namespace Tavro.RewardsUI;

/// <summary>What this version has brought, and our other game, with a gift for those who have it.</summary>
public sealed class ControlUINewFeed : AnimatorPanel
{
    internal const string KeyRewarded = "RewardInstallHM";
    const float TabRow = 56;

    public PageTab btnChangelog = null!, btnMoreGame = null!;
    public SceneObject tabs = null!, pages = null!;
    public Widget board = null!;
    public SceneObject groupInstallReward = null!, installAppBtn = null!;
    public Label labelVersion = null!, labelGem = null!, labelOtherGame = null!;
    public int gem = 50;

    /// <summary>What is stored once the gift is taken.</summary>
    public int valueRewarded = 2;

    /// <summary>What a platform's store calls the other game; at a desk there is none.</summary>
    public string androidBundleId = "";

    bool IsRewarded => Preferences.GetInt(KeyRewarded) == valueRewarded;

    /// <summary>Without its name the other game cannot be found on the device, and nothing is promised for it.</summary>
    bool IsGiftOffered => androidBundleId != "" && !IsRewarded;

    bool HasOtherGame => androidBundleId != "" || Addresses.Current.store != "";

    public override void Open()
    {
        if (IsOpened) return;
        base.Open();
        if (tabs.Active != HasOtherGame) ToggleTabs();
        if (UtilityGame.IsClickNewFeed && HasOtherGame) OnClickMoreGame();
        else OnClickChangeLog();
        UtilityGame.IsClickNewFeed = true;
        CheckHideButon();
        labelVersion.Text = "v" + UtilityGame.GetVersion();
        labelGem.Text = gem.ToString();
    }

    /// <summary>A single tab would only say the title again, so the window does without its row.</summary>
    void ToggleTabs()
    {
        tabs.Active = !tabs.Active;
        var gained = new Vector2(0, tabs.Active ? TabRow : -TabRow);
        board.Size += gained;
        pages.LocalPosition -= new Vector3(gained / 2, 0);
    }

    /// <summary>The news come while the menu starts, and so do notices. It makes room for them, and their closing brings it back.</summary>
    protected override void OnFrame()
    {
        if (IsOpened && PopupManager.Instance.IsNotificationOpening) CloseNotPlayAnimation();
    }

    public void OnClickMoreGame() => btnMoreGame.OnSelectTab();

    public void OnClickChangeLog() => btnChangelog.OnSelectTab();

    public void OpenPanel() => OnClickMoreGame();

    public void SetShowed() => Preferences.SetInt(UtilityGame.NewVersion + UtilityGame.GetVersion(), UtilityGame.TRUE);

    public void OpenFanpage() => FBManager.Instance?.OpenFanpageOnApp();

    public void GotoFanpage()
    {
        OpenFanpage();
        AnalyticManager.LogClick("GotoFanpageEventHM");
    }

    // ---- the other game ----

    public void CheckHideButon()
    {
        groupInstallReward.Active = IsGiftOffered;
        installAppBtn.Active = !IsGiftOffered;
        labelOtherGame.Text = Localize.GetLocalizedString(IsGiftOffered ? "news_more_games" : "news_more_games_plain");
    }

    public void OpenHMInstallLink()
    {
        Addresses.OpenStore(androidBundleId);
        AnalyticManager.LogClick("InstallHM");
    }

    public void ClaimHMInstall()
    {
        AnalyticManager.LogClick("ClaimInstall");
        if (IsRewarded) PopupManager.Instance.OpenNotification(Localize.GetLocalizedString("news_gift_taken"));
        else if (Device.Programs.Contains(androidBundleId)) ClaimRewardSuccess();
        else PopupManager.Instance.OpenNotification(Localize.GetLocalizedString("news_install_first"), OpenHMInstallLink, true);
    }

    void ClaimRewardSuccess()
    {
        GameManager.Instance.Together(() =>
        {
            ResourcesUtil.Instance.AddResource(Item.Soul(gem), true);
            Preferences.SetInt(KeyRewarded, valueRewarded);
        });
        PopupManager.Instance.OpenNotification(UtilityGame.Received($"{gem} {UtilityGame.SoulSymbol}"));
        CheckHideButon();
        AnalyticManager.LogClick("ClaimInstallSuccess");
    }
}
