/*
 * Supplies TimedPackWindow with the starter bundle, its countdown key and its closing name, puts
 * the costume on the stand and starts the store purchase. BuyCompletePopup follows a purchase,
 * removing the entry button and announcing the goods.
 */
namespace Tavro.ShopUI;

/// <summary>The one bundle for beginners, with its costume on show.</summary>
public sealed class ControlUIStarterPackage : TimedPackWindow
{
    static StarterPackageData starterPackageData => ObjectDataManager.Instance.starterPackageData;

    protected override TimedPack Pack => starterPackageData;
    protected override KeyCountTime CountdownKey => KeyCountTime.StarterPack;
    protected override string ClosingName => "MM_Close_Starter_Package";

    protected override void ShowFeatured()
    {
        // The last costume in the bundle wins. Its id leads to the hero and its value to the
        // costume; if either lookup finds nothing, stand and name stay untouched.
        if (Pack.rewardData.allItem.FindLast(static item => item.type == TypeResources.Skin) is not { } gift) return;
        if (ObjectDataHelper.GetDataSkin(gift.value, GameManager.Instance.HeroOfCostume(gift.id)) is not { } costume) return;
        stand.Show(costume);
        featuredName.Text = costume.SkinName;
    }

    protected override void Buy() => IAPManager.Instance.BuyIAP(starterPackageData);

    public void BuyCompletePopup(ItemGroup goods)
    {
        Buttons.SetStarterPackage(false);
        TellOfPurchase(goods, Localize.GetLocalizedString("starter_bundle"));
    }
}
