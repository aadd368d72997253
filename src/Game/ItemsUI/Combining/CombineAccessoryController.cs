namespace Tavro.ItemsUI;

/// <summary>The bag's combine page: a second copy, a price and some luck raise an accessory by one level. This part does the choosing.</summary>
public sealed partial class CombineAccessoryController : Component
{
    public CombineAccessorySpineController combineAccessorySpineController = null!;
    public TabUiCombine tabAccessory = null!, tabOther = null!;
    public ItemRows wrapAccessory = null!, wrapOther = null!;

    /// <summary>Says why the list of accessories is empty.</summary>
    public Label noAccessories = null!;

    public SceneObject noOthers = null!;

    /// <summary>The one to raise, and the copy that is used up for it.</summary>
    [Live] public ItemAccessories? item1, item2;

    /// <summary>At most one of the two.</summary>
    [Live] public ItemAccessories? itemCard, itemCrystal;

    [Live] public List<ItemDistinc> dataAccessory = [];

    static ResourcesUtil Owned => ResourcesUtil.Instance;

    static IEnumerable<int> listAccessoryEquip => GameManager.Instance.dataPlayerCreated.listPlayerCreated.SelectMany(static hero => hero.IdAccessory);

    /// <summary>Both copies are of this design.</summary>
    AccessoryData? data1 => item1 is null ? null : AccessoriesHelper.GetAccessoryData(item1.idItem);

    CardData? cardData => itemCard is null ? null : AccessoriesHelper.GetCardData(itemCard.idItem);
    CrystalData? crystalData => itemCrystal is null ? null : AccessoriesHelper.GetCrystalData(itemCrystal.idItem);

    public ItemAccessoryUI? firstAccessory => wrapAccessory.GetInChildren<ItemAccessoryUI>();

    protected override void OnWake()
    {
        var altar = combineAccessorySpineController;
        (altar.hideIconTop, altar.hideIconCenter, altar.hideIconClaim, altar.showIconClaim) = (HideItemTop, HideItemCenter, HideItemClaim, ShowItemClaim);
        (altar.showFailure, altar.endCombineFail, altar.endCombineSuccess, altar.endClaim) = (ShowFailure, EndCombineFail, EndCombineSuccess, EndClaim);
    }

    protected override void OnEnabled()
    {
        BagTutorial.Offer(this, SceneMainMenu.controls?.tutorialAccessoryCombine);
        LoadPage();
    }

    void LoadPage()
    {
        LoadOther();
        LoadAccessories();
        LoadAltar();
    }

    /// <summary>A show that is cut off has been paid out already, and must not keep the page shut.</summary>
    protected override void OnDisabled()
    {
        if (block.Active) ResetCombine();
    }

    // ---- the lists ----

    /// <summary>
    /// What can be raised; once one is chosen, its copies that nobody wears. Choices that the other pages have sold, put on or, in the test mode,
    /// raised to the top are dropped.
    /// </summary>
    public void LoadAccessories()
    {
        var (owned, worn) = (Owned.GetResourceAccessory(), listAccessoryEquip.ToHashSet());
        var raisable = owned.FindAll(static entry => entry.level < AccessoriesHelper.GetAccessoryData(entry.idItem).TopLevel);
        if (!raisable.Contains(item1)) item1 = null;
        if (item1 is null || !owned.Contains(item2) || worn.Contains(item2!.idOnInventory)) item2 = null;
        dataAccessory = item1 is null
            ? raisable
            : owned.FindAll(entry => entry.idItem == item1.idItem && entry != item1 && entry != item2 && !worn.Contains(entry.idOnInventory));
        wrapAccessory.Show(dataAccessory, (place, entry) =>
        {
            var cell = place.Show<ItemAccessoryUI>();
            cell.Init(entry);
            cell.onSelect ??= SelectAccessory;
        });
        noAccessories.Object.Active = dataAccessory.Count == 0 && item2 is null;
        noAccessories.Text = Localize.GetLocalizedString(item1 is null ? "label_no_accessories" : "label_no_copy");
    }

    public void LoadOther()
    {
        var (dataCard, dataCrystal) = (Owned.GetResourceCards(), Owned.GetResourceCrystals());
        dataCard.ForEach(static stack => stack.type = TypeResources.Cards);
        dataCrystal.ForEach(static stack => stack.type = TypeResources.Crystals);
        itemCard = dataCard.Find(stack => stack.idItem == itemCard?.idItem);
        itemCrystal = dataCrystal.Find(stack => stack.idItem == itemCrystal?.idItem);
        noOthers.Active = dataCard.Count + dataCrystal.Count == 0;
        wrapOther.Show<ItemStack>([.. dataCard, .. dataCrystal], (place, stack) =>
        {
            var cell = stack.type == TypeResources.Cards ? CardIn(place, stack) : CrystalIn(place, stack);
            if (stack == itemCard || stack == itemCrystal) cell.SelectItem();
            else cell.UnSelectItem();
        });
    }

    ItemStackUI CardIn(InventoryPlace place, ItemStack stack)
    {
        var cell = place.Show<ItemCardUI>();
        cell.Init(stack);
        cell.onSelect ??= SelectCard;
        return cell;
    }

    ItemStackUI CrystalIn(InventoryPlace place, ItemStack stack)
    {
        var cell = place.Show<ItemCrystalUI>();
        cell.Init(stack);
        cell.onSelect ??= SelectCrystal;
        return cell;
    }

    // ---- choosing ----

    public void SelectAccessory(ItemAccessoryUI cell)
    {
        if (item1 is null) item1 = cell.item;
        else if (item2 is null && cell.item != item1)
        {
            item2 = cell.item;
            if (itemCard is null && itemCrystal is null) tabOther.OnSelectTab();
        }
        LoadAccessories();
        LoadAltar();
    }

    public void SelectCard(ItemCardUI cell) => ChooseOther(cell.item, null);

    public void SelectCrystal(ItemCrystalUI cell) => ChooseOther(null, cell.item);

    public void OnUnEquipItem3() => ChooseOther(null, null);

    void ChooseOther(ItemAccessories? card, ItemAccessories? crystal)
    {
        (itemCard, itemCrystal) = (card, crystal);
        wrapOther.Refill();
        LoadAltar();
    }

    public void OnUnEquipItem1()
    {
        item1 = null;
        OnUnEquipItem2();
    }

    /// <summary>The list comes to the front from which the empty place is filled.</summary>
    public void OnUnEquipItem2()
    {
        item2 = null;
        tabAccessory.OnSelectTab();
        LoadAccessories();
        LoadAltar();
    }
}
