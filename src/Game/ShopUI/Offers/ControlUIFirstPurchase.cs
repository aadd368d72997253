/*
 * Presents the first-purchase bundle and passes it to the store. Opening sets the buy button,
 * fills the texts from the offer and records that the window was seen today, which also clears the
 * notification. Buy only starts the purchase; BuySuccess follows it, removing the entry button,
 * closing the window and announcing the rewards.
 */
namespace Tavro.ShopUI;

/// <summary>A bundle around an accessory, only for those who have never paid for anything.</summary>
public sealed class ControlUIFirstPurchase : AnimatorPanel
{
    public UIShowItemsData items = null!;
    public Button buttonBuy = null!;
    public Label labelBuy = null!, nameItem = null!, statItem = null!, descriptionsItem = null!, rarityItem = null!;
    /// <summary>
    /// Chooses only the accessory that is described. The goods come from Offer.rewards, so the two
    /// must be kept in step.
    /// </summary>
    public int idAccessorySpecial = 21;

    static FirstPurchaseData Offer => ObjectDataManager.Instance.firstPurchaseData;

    /// <summary>
    /// Both conditions must hold: the account still shows the offer and nothing has been spent.
    /// Without a GameManager the pattern fails and the answer is false.
    /// </summary>
    static bool IsOnOffer => GameManager.Instance is { dataAccount.firstpurchaseData.IsShow: true, dataPlayerCreated.accumulateSpendLocal: 0 };

    static ControlUIPanelRight Buttons => SceneMainMenu.controls!.controlsUI.controlPanelRight;

    public override void OpenPanelOnly()
    {
        base.OpenPanelOnly();
        CheckButton();
        Init();
        NoteSeenToday();
    }

    void CheckButton() => buttonBuy.Object.Active = IsOnOffer;

    void Init()
    {
        items.GenerateItems(Offer.rewards);
        var featured = AccessoriesHelper.GetAccessoryData(idAccessorySpecial);
        (nameItem.Text, statItem.Text, descriptionsItem.Text) = (featured.NameLocalize, featured.GetStat(0), featured.GetDescription());
        rarityItem.Text = UtilityGame.GetLocalizeRarity(featured.Rarity() ?? RarityType.BASIC);
        labelBuy.Text = IAPManager.Instance.PriceText(Offer.StoreID, ObjectDataHelper.GetLocalPrice(Offer.price, ""));
    }

    static void NoteSeenToday()
    {
        var days = GameManager.Instance.managerFeatureMain;
        days.dataDaiLyResetOnDay.wasNotiFirstPurchase = true;
        days.SaveDataLocalAccount();
        Buttons.SetNotificationFirstPurchase(false);
    }

    public void Buy()
    {
        // Leave is called first, even if the offer has ended meanwhile; the store is reached only
        // when it returns true and the offer still stands.
        if (Leave() && IsOnOffer) IAPManager.Instance.BuyIAP(Offer);
    }

    /// <summary>The purchase itself has ended the offer and brought the goods.</summary>
    public void BuySuccess()
    {
        Buttons.SetActiveStartPurchase(false);
        CloseIfInFront();
        this.PostEvent(EventID.ReceiveItemData, ItemDataPost.Received(Offer.rewards, Localize.GetLocalizedString("first_purchase"), isShowSkinOfAllHero: true));
    }
}
