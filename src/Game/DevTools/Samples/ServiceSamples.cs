/*
 * Each sample asks the same manager that the game asks and leaves it to that service to open its
 * dialog; no window is opened here directly. Whatever a sample has no value for is passed as null,
 * so nothing here hears how a dialog ends.
 */
namespace Tavro.DevTools;

/// <summary>The dialogs in the place of outside services, as their services open them.</summary>
static class ServiceSamples
{
    /// <summary>
    /// Takes the third entry of the soul tab, so that list must hold at least three.
    /// </summary>
    [Sample("UI/StandIns/Store")]
    static void Store() => IAPManager.Instance.BuyIAP(ObjectDataManager.Instance.listItemShopTabSoul[2]);

    [Sample("UI/StandIns/StorePack")]
    static void StorePack() => IAPManager.Instance.BuyIAP(ObjectDataManager.Instance.starterPackageData);

    [Sample("UI/StandIns/Video")]
    static void Video() => AdsManager.Instance.ShowAds(AdsPlacement.ADS_MAIN, false, null, null, null);

    [Sample("UI/StandIns/Letter")]
    static void Share() => FacebookManager.Instance.ShareLink(Addresses.Current.share, null, null, null);

    [Sample("UI/StandIns/Invite")]
    static void Invite() => FacebookManager.Instance.InviteFriend(
        Localize.GetLocalizedString("invite_dialog_tittle"), Localize.GetLocalizedString("invite_dialog_message"), null, null, null);

    [Sample("UI/StandIns/SignIn")]
    static void SignIn() => FacebookManager.Instance.Login(null, null);
}
