namespace Tavro.Menu;

/// <summary>What concerns the player rather than the hero: membership, collections, the account, rankings.</summary>
public sealed class ControlUIPanelLeft : MenuBar
{
    public ButtonWithNotification buttonPremiumUser = null!, buttonCollections = null!, buttonSaveGame = null!, buttonLeaderBoardGoogle = null!;
    public SceneObject buttonRemoveAds = null!;

    protected override void OnWake()
    {
        buttonPremiumUser.OnClick = PremiumuserOnClick;
        buttonLeaderBoardGoogle.OnClick = LeaderBoardOnClick;
        buttonLeaderBoardGoogle.Object.Active = SocialManager.Instance.HasLeaderboards;
        GameManager.Instance.callRemoveAds += OfferNoAds;
        this.RegisterListener(EventID.BuySuccessRemoveAds, (_, _) => OfferNoAds());
        OfferNoAds();
    }

    protected override void OnDestroyed() => GameManager.Instance?.callRemoveAds -= OfferNoAds;

    /// <summary>Only where an advert could come.</summary>
    void OfferNoAds() => buttonRemoveAds.Active = !GameManager.Instance.removeAds && AdvertisementManager.Instance.IsLoadedInterstitial;

    public void PremiumuserOnClick()
    {
        OpenOver(TypeWindowInMainMenu.PremiumUser);
        GameManager.Instance.isNewPremiumUser = false;
        Menu.CheckPremiumUser();
    }

    public void OpenCollection() => buttonCollections.OnClickButton();
    public void OpenLogin() => buttonSaveGame.OnClickButton();
    public void LeaderBoardOnClick() => Menu.TryOpenLeaderboardUi();

    public void SetNotificationPremiumUser(bool value) => buttonPremiumUser.notification.Active = value;
}
