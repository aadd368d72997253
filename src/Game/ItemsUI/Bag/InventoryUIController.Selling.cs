namespace Tavro.ItemsUI;

/// <summary>Selling many: things are marked on all three pages, and go together after one question.</summary>
public sealed partial class InventoryUIController
{
    /// <summary>From here on the question warns.</summary>
    const RarityType checkRarity = RarityType.ELITE;

    /// <summary>The buttons outside of a sale, and within one.</summary>
    public SceneObject sellGroup = null!, confirmGroup = null!;

    /// <summary>How much room there is, and in its place during a sale, that things are to be clicked.</summary>
    public SceneObject room = null!, marking = null!;

    public Button btnSell = null!, btnConfirm = null!, btnCancel = null!;

    [Live] public bool isClickSell;

    // What is marked. Stacks go whole.
    [Live] public List<ItemAccessories> itemSellAccessory = [], itemSellRecipe = [], itemSellMaterial = [];
    [Live] public Dictionary<TypeResources, List<ItemAccessories>> itemSellOther = [];

    /// <summary>What the last question offered, in the currency that sales pay today.</summary>
    [Live] public int gold;

    /// <summary>The marked things that the question warns of.</summary>
    public List<ItemAccessories> itemSellRarity => [.. PreciousAmong(Marked).Select(static mark => mark.Item)];

    IEnumerable<(ItemAccessories Item, TypeResources Kind, int Count)> Marked =>
        from kind in itemSellOther.Keys.Concat([TypeResources.Accessory, TypeResources.Recipes, TypeResources.Materials])
        from item in MarksOf(kind)
        select (item, kind, item.count);

    public void OnClickSell() => SetSelling(true);

    public void OnClickCancel() => SetSelling(false);

    void SetSelling(bool isOn)
    {
        (itemSellAccessory, itemSellRecipe, itemSellMaterial, itemSellOther, gold) = ([], [], [], [], 0);
        (isClickSell, sellGroup.Active, confirmGroup.Active) = (isOn, !isOn, isOn);
        (room.Active, marking.Active) = (!isOn, isOn);
        ShowMarks();
    }

    // ---- marking ----

    List<ItemAccessories> MarksOf(TypeResources kind) => kind switch
    {
        TypeResources.Accessory => itemSellAccessory,
        TypeResources.Recipes => itemSellRecipe,
        TypeResources.Materials => itemSellMaterial,
        _ => itemSellOther.GetValueOrDefault(kind) ?? (itemSellOther[kind] = []),
    };

    void ShowMarks()
    {
        foreach (var list in Lists) list.Refill();
        AllowConfirm();
    }

    void AllowConfirm() => btnConfirm.UsableIf(Marked.Any(), "bag_mark_for_sale");

    void ShowMark(ItemInventoryUI cell)
    {
        if (!isClickSell) cell.NonSell();
        else if (MarksOf(cell.typeResources).Contains(cell.item!)) cell.SelectSell();
        else cell.UnSelectSell();
    }

    void ToggleMark(ItemInventoryUI cell)
    {
        if (!cell.canSelectSell) return;
        var marks = MarksOf(cell.typeResources);
        if (!marks.Remove(cell.item!)) marks.Add(cell.item!);
        ShowMark(cell);
        AllowConfirm();
    }

    public void OnClickChoseItem() => Menu.controllerPanel.OpenPopupAndKeepParent(TypeWindowInMainMenu.ChoseItemSell);

    /// <summary>Marks whole kinds on top of what is marked. Materials have no rarity, so all of them are meant.</summary>
    public void OnClickConfirminPopup(List<TypeResources> typeResources, List<RarityType> rarityType)
    {
        if (!isClickSell) return;
        var worn = Game.dataPlayerCreated.listPlayerCreated.SelectMany(static hero => hero.IdAccessory).ToHashSet();
        Mark(TypeResources.Accessory, dataAccessory.Where(item => !worn.Contains(item.idOnInventory)));
        Mark(TypeResources.Recipes, dataRecipe);
        Mark(TypeResources.Materials, dataMaterial);
        ShowMarks();

        void Mark(TypeResources kind, IEnumerable<ItemAccessories> items)
        {
            if (!typeResources.Contains(kind)) return;
            var meant = items.Where(item => RarityOf(kind, item) is not { } rarity || rarityType.Contains(rarity));
            MarksOf(kind).AddRange([.. meant.Except(MarksOf(kind))]);
        }
    }

    public void MarkTwinRecipes()
    {
        if (!isClickSell) return;
        itemSellRecipe.AddRange([.. TwinRecipes.Among(dataRecipe.Except(itemSellRecipe))]);
        ShowPageOf(TypeResources.Recipes);
        ShowMarks();
    }

    /// <summary>The rarest first.</summary>
    public static IEnumerable<(ItemAccessories Item, TypeResources Kind, int Count)> PreciousAmong(
        IEnumerable<(ItemAccessories Item, TypeResources Kind, int Count)> goods) =>
        from good in goods let rarity = RarityOf(good.Kind, good.Item) where rarity >= checkRarity orderby rarity descending select good;

    static RarityType? RarityOf(TypeResources kind, ItemAccessories item) => AccessoriesHelper.GetItemData(kind, item.idItem)?.Rarity();

    // ---- selling ----

    public void OnClickConfirm()
    {
        if (!isClickSell || !Marked.Any()) return;
        var goods = Marked.ToList();
        gold = (int)Math.Min(goods.Sum(static good => (long)good.Item.GetGoldSell(good.Kind)), int.MaxValue);
        var proceeds = new Proceeds(gold);
        proceeds.AskForAll(goods, () => Sell(goods, proceeds));
    }

    void Sell(List<(ItemAccessories Item, TypeResources Kind, int Count)> goods, Proceeds proceeds)
    {
        if (!this.Alive() || !isClickSell) return;
        proceeds.PayFor(goods);
        Show();
    }
}
