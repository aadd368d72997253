/*
 * Supplies TimedPackWindow with the hero bundle that the account's index points to. The pack is
 * looked up anew at each use, so a changed index takes effect without reopening.
 */
namespace Tavro.ShopUI;

/// <summary>The current one of the bundles that each bring a hero.</summary>
public sealed class ControlUiAdvancePack : TimedPackWindow
{
    /// <summary>
    /// An index outside the list gives null, and then ShowFeatured and Buy do nothing.
    /// </summary>
    static AdvancePackData? advancePackageData =>
        ObjectDataManager.Instance.advancePackageData.ElementAtOrDefault(GameManager.Instance.dataAccount.advancePackData.indexPackCurrent);

    protected override TimedPack? Pack => advancePackageData;
    protected override KeyCountTime CountdownKey => KeyCountTime.AdvancePackage;
    protected override string ClosingName => "MM_Close_Advance_Package";

    protected override void ShowFeatured()
    {
        if (advancePackageData?.hero is not { id: var hero }) return;
        stand.Show(hero);
        featuredName.Text = ObjectDataManager.Instance.GetHero(hero).NameLocalize;
    }

    protected override void Buy()
    {
        if (advancePackageData is { } pack) IAPManager.Instance.BuyIAP(pack);
    }

    /// <summary>
    /// Takes the bought pack as an argument, so the message stays right even if the current index
    /// has moved on.
    /// </summary>
    public void BuyCompletePopup(AdvancePackData bought)
    {
        Buttons.SetAdvancePackage(false);
        TellOfPurchase(bought.rewardData, Localize.GetLocalizedString("advance_pack_title"));
    }
}
