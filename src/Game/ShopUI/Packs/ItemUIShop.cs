namespace Tavro.ShopUI;

/// <summary>A pack of soul, tickets or stamina with its price, in the shop or in the suggestion for what is missing.</summary>
public sealed class ItemUIShop : Component
{
    public Label txtPrice = null!, txtValue = null!, txtValueBonus = null!, txtValueNobonus = null!, txtName = null!, txtBonus = null!;
    public SceneObject firstPurchaseObj = null!;
    public Label txtFirstPurchase = null!;
    public SceneObject? mostPopularObj, bestChoiceObj;
    public Sprite icon = null!;

    /// <summary>One for each of soul, tickets and stamina; the cell's place says how much they show. None where any pack may come.</summary>
    public List<SpriteImage> pictures = [];

    /// <summary>The same for its ground; none where that stays as it is.</summary>
    public List<SpriteImage> grounds = [];

    [Live] public TypeTabShop typeTabShop;
    [Live] public ShopItemValue? item;

    public TypeResourcesValue Currency => typeTabShop switch
    {
        TypeTabShop.Skip => TypeResourcesValue.Skip,
        TypeTabShop.Stamina => TypeResourcesValue.Stamina,
        _ => TypeResourcesValue.Soul,
    };

    public static bool IsFirstPurchase(TypeTabShop tab) => tab != TypeTabShop.Stamina && Preferences.GetInt(UtilityGame.PurchaseMoneyCount + tab) == 0;

    /// <summary>With all that it brings: nobody should wonder whether the amount on the card is doubled already.</summary>
    public static string FirstPurchaseOf(ShopItemValue pack) =>
        UtilityGame.Text("label_and_value",
            Localize.GetLocalizedString("shop_badge_first"), UtilityGame.ConvertKMT((pack.value + pack.bonus) * ResourcesUtil.TimesOfFirstPack));

    protected override void OnWake() => this.RegisterListener(EventID.BuyMoneySuccess, (_, _) => Refresh());

    protected override void OnFrame() => Costs.Show(txtPrice, TypeResourcesValue.Soul, item is { isSoul: true } ? (int)item.price : 0);

    public void LoadInfo(TypeTabShop tab, ShopItemValue row)
    {
        Object.Active = true;
        (typeTabShop, item) = (tab, row);
        txtPrice.Text = row.isSoul
            ? UtilityGame.PriceText((int)TypeResourcesValue.Soul, (int)row.price)
            : IAPManager.Instance.PriceText(row.idStore, row.price);
        ShowAmounts(row);
        txtFirstPurchase.Text = FirstPurchaseOf(row);
        if (pictures.Count > 0) icon.Image = pictures[(int)tab];
        if (grounds.Count > 0) Get<Sprite>()!.Image = grounds[(int)tab];
        var name = tab switch { TypeTabShop.Skip => "shop_skip_name_", TypeTabShop.Stamina => "shop_stamina_name_", _ => "shop_gem_name_" };
        txtName.Text = UtilityGame.Format(Localize.GetLocalizedString(name + row.id), row.value);
        Refresh();
    }

    void ShowAmounts(ShopItemValue row)
    {
        txtValue.Text = txtValueNobonus.Text = UtilityGame.ConvertKMT(row.value);
        txtValueBonus.Text = "+" + UtilityGame.ConvertKMT(row.bonus);
        txtValue.Object.Active = txtValueBonus.Object.Active = row.bonus > 0;
        txtValueNobonus.Object.Active = row.bonus <= 0;
        txtBonus.Object.Parent!.Active = row.percent >= 1;
        txtBonus.Text = $"{Localize.GetLocalizedString("bonus")} {UtilityGame.ConvertKMT(row.percent)}%";
    }

    /// <summary>The badges share one place, and that of the first purchase goes before the others.</summary>
    public void Refresh()
    {
        var isFirst = IsFirstPurchase(typeTabShop);
        firstPurchaseObj.Active = isFirst;
        mostPopularObj?.Active = !isFirst;
        bestChoiceObj?.Active = !isFirst;
    }

    public void ClickBuyItem()
    {
        if (item is null)
        {
            Log.Error("item is null");
            return;
        }
        if (GetInParents<ControlUIShop>() is { } shop)
        {
            shop.wantedPack = this;
            if (item.isSoul && !ResourcesUtil.Instance.CheckResource(Item.Soul((int)item.price))) shop.stall.Regret();
        }
        IAPManager.Instance.BuyIAP(item);
    }
}
