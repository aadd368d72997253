namespace Tavro.ItemsUI;

/// <summary>Selling many: things are marked on all three pages, and go together after one question.</summary>
public sealed partial class InventoryUIController
{
    /// <summary>From here on the question warns.</summary>
    const RarityType checkRarity = RarityType.ELITE;

    /// <summary>The buttons outside of a sale, and within one.</summary>
    public SceneObject sellGroup = null!, confirmGroup = null!;

    public Button btnConfirm = null!;

    [Live] public bool isClickSell;

    /// <summary>What is marked, with its kind. Stacks go whole.</summary>
    readonly Dictionary<ItemAccessories, TypeResources> marked = [];

    public void OnClickSell() => SetSelling(true);

    public void OnClickCancel() => SetSelling(false);

    void SetSelling(bool isOn)
    {
        marked.Clear();
        (isClickSell, sellGroup.Active, confirmGroup.Active) = (isOn, !isOn, isOn);
        ShowMarks();
    }

    // ---- marking ----

    void ShowMarks()
    {
        foreach (var list in Lists) list.Refill();
        btnConfirm.Usable = marked.Count > 0;
    }

    void ShowMark(ItemInventoryUI cell)
    {
        if (!isClickSell) cell.NonSell();
        else if (marked.ContainsKey(cell.item!)) cell.SelectSell();
        else cell.UnSelectSell();
    }

    void ToggleMark(ItemInventoryUI cell)
    {
        if (!cell.canSelectSell) return;
        if (!marked.Remove(cell.item!)) marked.Add(cell.item!, cell.typeResources);
        ShowMark(cell);
        btnConfirm.Usable = marked.Count > 0;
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
            foreach (var item in items)
                if (RarityOf(kind, item) is not { } rarity || rarityType.Contains(rarity))
                    marked[item] = kind;
        }
    }

    static RarityType? RarityOf(TypeResources kind, ItemAccessories item) => AccessoriesHelper.GetItemData(kind, item.idItem)?.Rarity();

    // ---- selling ----

    public void OnClickConfirm()
    {
        if (!isClickSell || marked.Count == 0) return;
        var goods = marked.Select(static mark => (Item: mark.Key, Kind: mark.Value, Count: mark.Key.count)).ToList();
        var proceeds = new Proceeds((int)Math.Min(goods.Sum(static good => (long)good.Item.GetGoldSell(good.Kind)), int.MaxValue));
        var question = proceeds.In("do_you_want_sell");
        if (goods.Exists(static good => RarityOf(good.Kind, good.Item) >= checkRarity)) question += "\n" + Localize.GetLocalizedString("contains_elite");
        PopupManager.Instance.OpenNotification(question, () => Sell(goods, proceeds), true);
    }

    void Sell(List<(ItemAccessories Item, TypeResources Kind, int Count)> goods, Proceeds proceeds)
    {
        if (!this.Alive() || !isClickSell) return;
        var stock = ResourcesUtil.Instance;
        if (goods.TrueForAll(good => stock.Owns(good.Kind, good.Item, good.Count)))
            proceeds.PayFor(() => goods.ForEach(good => stock.SubResource(good.Kind, good.Item.idOnInventory, good.Count, false)));
        Show();
    }
}
