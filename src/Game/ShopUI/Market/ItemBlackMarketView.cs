/*
 * Draws one place of the market's shelf and starts the purchase of what lies there. The panel
 * hands a ware to FillDataView, which fills the cell at once or first schedules the refresh clip;
 * isFilling stays true, and blocks clicks, until FillView runs. A click leads to the store, to a
 * question or straight to payment in game currency. After a success the panel calls SellOut, which
 * marks itemData as bought and draws the cell again.
 */
namespace Tavro.ShopUI;

/// <summary>One ware of the Night Market on its cushion, with its price.</summary>
public sealed class ItemBlackMarketView : Component
{
    /// <summary>
    /// Staggers the refresh along the shelf: place 0 starts at once, place 4 after 0.2 seconds.
    /// </summary>
    const float SecondsBetweenPlaces = .05f;

    /// <summary>By the rarity of what a recipe makes; everything else lies on the first.</summary>
    static readonly string[] itemBoxSpriteNames = ["itemBox", "itemBox_common", "itemBox_elite", "itemBox_unique", "itemBox_legend", "itemBox_relic"];

    public ItemView itemView = null!;

    /// <summary>Leads to the details of the ware; a currency has none.</summary>
    public Button buttonItem = null!;

    public Sprite itemBox = null!;
    public SceneObject outLine = null!, buttonBuyBySoul = null!, buttonBuyByMoney = null!, soldOutLabel = null!;
    public Label labelValueSoul = null!, labelValueSoulIcon = null!, labelValueMoney = null!;
    public ClipPlayer animRefresh = null!;
    public Skeleton skeletonSpecialItem = null!;

    /// <summary>The looks of the light around a recipe, from unique upwards.</summary>
    public List<string> skinAnims = [];

    public Colour soldTint = Colour.White;

    /// <summary>It still shows the ware before.</summary>
    [Live] public bool isFilling;

    [Live] public ItemBlackMarket itemData = new();

    public void FillDataView(ItemBlackMarket data, int index, bool isRefresh)
    {
        // Read before anything is filled, because FillView gives the view an item. A cell that has
        // shown nothing yet has no old ware to replace, so it skips the clip.
        var isEmpty = itemView.ItemData is null;
        (itemData, data.indexOnShop, isFilling) = (data, index, true);
        // A refresh still waiting from an earlier fill would otherwise replay over the new ware.
        CancelCalls(nameof(Refresh));
        animRefresh.Jump(toEnd: true);
        if (isRefresh && Object.ActiveInTree && !isEmpty) CallLater(Refresh, index * SecondsBetweenPlaces);
        else FillView();
    }

    void Refresh() => animRefresh.Replay();

    /// <summary>
    /// Reads everything from itemData, so it can be repeated whenever that changes, as SellOut
    /// does.
    /// </summary>
    public void FillView()
    {
        isFilling = false;
        var offer = itemData.dataItem;
        itemView.SetItem(offer.reward);
        buttonItem.Usable = offer.reward.type != TypeResources.Resources;
        var isRecipe = offer.reward.type == TypeResources.Recipes;
        if (isRecipe && offer.reward.value == 1) itemView.txtValue.Text = "";
        // Only a recipe is looked up for its rarity. Other goods, and a recipe whose item is not
        // found, count as BASIC.
        ShowRarity(isRecipe ? AccessoriesHelper.GetItemData(offer.reward.type, offer.reward.id)?.Rarity() ?? RarityType.BASIC : RarityType.BASIC);

        var isSold = itemData.isBought;
        (soldOutLabel.Active, outLine.Active) = (isSold, !isSold);
        // White has to be set as well, since the cell is reused: after a restock a fresh ware
        // would otherwise keep the tint of the sold one.
        foreach (var picture in itemView.Object.GetAll<Sprite>(true)) picture.Colour = isSold ? soldTint : Colour.White;
        (buttonBuyBySoul.Active, buttonBuyByMoney.Active) = (!isSold && !offer.IsForMoney, !isSold && offer.IsForMoney);
        if (offer.IsForMoney) labelValueMoney.Text = IAPManager.Instance.PriceText(offer.StoreID, $"{offer.money_price}$");
        else (labelValueSoul.Text, labelValueSoulIcon.Text) = (UtilityGame.ConvertKMT(offer.price.value), UtilityGame.GetSymbolItem(offer.price.id));
    }

    protected override void OnFrame()
    {
        if (buttonBuyBySoul.Active) Costs.Show(labelValueSoul, itemData.dataItem.price);
    }

    void ShowRarity(RarityType rarity)
    {
        // The rarity's number is the index, so the names must stay in the order of RarityType,
        // with one for each value that can occur.
        itemBox.Image = Art.Of("shop/market/" + itemBoxSpriteNames[(int)rarity]);
        skeletonSpecialItem.Object.Active = rarity > RarityType.ELITE && !itemData.isBought;
        if (!skeletonSpecialItem.Object.Active) return;
        // UNIQUE takes look 0 and each step above it the next. Higher rarities share the last
        // look: with two looks, a rarity two steps above UNIQUE gets min(2, 1) = 1. At least one
        // look is needed.
        skeletonSpecialItem.Look = skinAnims[Math.Min(rarity - RarityType.UNIQUE, skinAnims.Count - 1)];
        skeletonSpecialItem.PlayThenLoop("appear", "idle");
    }

    /// <summary>
    /// The mark comes first because FillView reads it, and FillView comes before the clip because
    /// it switches the label on.
    /// </summary>
    public void SellOut()
    {
        itemData.isBought = true;
        FillView();
        soldOutLabel.Get<ClipPlayer>()!.Replay();
    }

    /// <summary>
    /// The panel listens for this event and answers by noting the sale and calling SellOut on the
    /// cell at the ware's place.
    /// </summary>
    public void BuyItemSuccess() => this.PostEvent(EventID.BuyBlackMarketSuccess, itemData);

    public void OnClickBuyItem()
    {
        if (isFilling || itemData.isBought) return;
        var offer = itemData.dataItem;
        // The && binds first: game currency is checked only for wares not sold for money, room for
        // both kinds. Whoever is short of currency is turned away before the room check runs.
        if (!offer.IsForMoney && !Costs.Check(offer.price) || !this.HasRoomOrTell(offer.reward.type))
            GetInParents<ControlUIBlackMarket>()!.Act("sorry");
        else if (offer.IsForMoney) IAPManager.Instance.BuyIAP(itemData);
        else if (Costs.IsDear(offer.price)) Ask(itemData);
        else ResourcesUtil.Instance.BuyItembyIngameMoneySuccess(itemData, offer.price);
    }

    /// <summary>By the time of the answer the cell may show another ware.</summary>
    static void Ask(ItemBlackMarket ware)
    {
        var (goods, price) = (ware.dataItem.reward, ware.dataItem.price);
        var name = ResourcesUtil.GetNameLocalizeFromType(goods.type, goods.id);
        var question = Costs.Question("buy_ask", goods.value > 1 ? $"{goods.value} × {name}" : name, price);
        var accessory = AccessoriesHelper.GetItemData(goods.type, goods.id)?.Accessory();
        // A recipe's own picture is a blank scroll.
        var picture = goods.type == TypeResources.Recipes && accessory is not null ? new Item(TypeResources.Accessory, accessory.id, 1) : goods;
        PopupManager.Instance.AskToBuy(UIItemChest.AfterLevelOf(goods, PopupInventoryController.BeforePaying(accessory, question)), picture, Buy);

        void Buy()
        {
            // The answer may come much later, so the sale and the player's means are checked again
            // before paying.
            if (!ware.isBought && Costs.Check(price)) ResourcesUtil.Instance.BuyItembyIngameMoneySuccess(ware, price);
        }
    }
}
