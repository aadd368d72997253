/*
 * Fills one shop cell from its row and sells what it holds. FillDataView must run first, as the
 * other methods read the itemData it stores. The StoreID decides the way of payment throughout:
 * with one, the money button shows and BuyIAP takes the purchase; without one, the price is in a
 * game currency and ResourcesUtil carries out the purchase.
 */
namespace Tavro.ShopUI;

/// <summary>Some of one thing, for a currency or for money.</summary>
public sealed class ItemUIShopAccessories : Component
{
    const float RecipeScale = 1.1f;

    public Label nameLabel = null!, countLabel = null!;
    public Sprite iconItem = null!;

    /// <summary>Lies on a recipe, and shows what it makes.</summary>
    public Sprite iconAccessory = null!;

    public SceneObject buttonBuyByIngameMoney = null!, buttonBuyByMoney = null!;
    public Label labelPriceValue = null!, labelPriceIcon = null!, labelValueMoney = null!;
    public int spriteWidthMax = 130, spriteHeightMax = 130;

    [Live] public ItemShopAccessoriesData itemData = null!;

    public bool isSellByRealMonney => !string.IsNullOrEmpty(itemData.StoreID);

    BaseItem? itemDataofView => AccessoriesHelper.GetItemData(itemData.type, itemData.idItem);

    public void FillDataView(ItemShopAccessoriesData row)
    {
        itemData = row;
        // When the lookup gives null, name, count and pictures stay as they were; buttons and
        // price are still set.
        if (itemDataofView is { } thing) ShowThing(thing);
        (buttonBuyByMoney.Active, buttonBuyByIngameMoney.Active) = (isSellByRealMonney, !isSellByRealMonney);
        if (isSellByRealMonney) labelValueMoney.Text = IAPManager.Instance.PriceText(row.StoreID, $"{row.money_price}$");
        else (labelPriceIcon.Text, labelPriceValue.Text) = (UtilityGame.GetSymbolItem(row.price.id), $"{row.price.value}");
    }

    protected override void OnFrame()
    {
        if (buttonBuyByIngameMoney.Active) Costs.Show(labelPriceValue, itemData.price);
    }

    void ShowThing(BaseItem thing)
    {
        var isLarge = thing is RecipeData;
        nameLabel.Text = thing.NameLocalize;
        countLabel.Text = $"x{itemData.count}";
        (countLabel.Object.Active, iconAccessory.Object.Active) = (!isLarge, isLarge);
        if (isLarge) iconAccessory.ShowItem(thing.Accessory()!);
        iconItem.ShowItem(thing);
        // With the default limits a recipe gets 130 * 1.1 = 143 each way, other things 130.
        var scale = isLarge ? RecipeScale : 1;
        iconItem.SetNativeSizeUi((int)(spriteWidthMax * scale), (int)(spriteHeightMax * scale), false);
    }

    public void OnClickOnItem()
    {
        if (itemDataofView is { } thing) this.PostEvent(EventID.ShowInfoItem, thing);
    }

    public void OnClickBuyItem()
    {
        // Too little currency opens the suggestion of packs, given the whole price and not the
        // missing part, and ends the click before room is checked.
        if (!isSellByRealMonney && !ResourcesUtil.Instance.CheckResource(itemData.price))
        {
            PopupManager.Instance.OpenBuyItems(itemData.price.type, itemData.price.id, itemData.price.value);
            GetInParents<ControlUIShop>()?.stall.Regret();
            return;
        }
        // Comes before both ways of paying, so nothing is spent when there is no room.
        if (!this.HasRoomOrTell(itemData.type)) return;
        if (isSellByRealMonney) IAPManager.Instance.BuyIAP(itemData);
        else ResourcesUtil.Instance.BuyItembyIngameMoneySuccess(itemData, itemData.price);
    }
}
