namespace Tavro.ItemsUI;

/// <summary>One thing at a time: looking closer, wearing it, selling it.</summary>
public sealed partial class InventoryUIController
{
    const int EmptyPlace = -1;

    /// <summary>In the order of the hero's places.</summary>
    public List<SlotEquipAccessoryUI> slotEquipAccessoryUI = [];

    /// <summary>Says what the rest is good for, once the hero wears all that he can.</summary>
    public SceneObject elsewhere = null!;

    /// <summary>Where the hero stands.</summary>
    public SceneObject hero = null!;

    SkinPlayer? figure;

    /// <summary>What the hero wears since the page was opened, without the player's own click on it.</summary>
    [Live] ItemAccessories? putOn;

    static List<int> Places => Game.GetCurrDataPlayerCreated().IdAccessory;

    public bool CanEquip => Places.Exists(static worn => worn < 0);

    // ---- wearing ----

    public void LoadItemEquip()
    {
        for (var i = 0; i < slotEquipAccessoryUI.Count; i++)
        {
            var worn = i < Places.Count ? ResourcesUtil.Instance.GetItemByIdOnInventory(TypeResources.Accessory, Places[i]) : null;
            slotEquipAccessoryUI[i].Init(worn, isNews: worn is not null && worn == putOn);
        }
        elsewhere.Active = !CanEquip && Stock.accessories.Count > Places.Count;
        if (figure is null)
        {
            figure = SkinPlayer.Make(Game.selectedHeroId, hero);
            figure.Get<Skeleton>()!.RealTime = true;
        }
        figure.UpdateInfoSkin(Game.GetCurrDataPlayerCreated());
    }

    public void EquipItem(ItemAccessories item)
    {
        var place = Places.Contains(item.idOnInventory) ? EmptyPlace : Places.FindIndex(static worn => worn < 0);
        if (!Put(place, item.idOnInventory)) return;
        SoundManager.Instance.PlayAudioSE(TypeSoundSE.Unlock);
        figure?.PlayOnce(figure.victory[0]);
        slotEquipAccessoryUI.ElementAtOrDefault(place)?.arrival.Replay();
    }

    /// <summary>Where no place is free, its window offers to take something off for it.</summary>
    public void WearBestOf(int accessory)
    {
        if (GoToBestOf(accessory) is not { } item) return;
        if (CanEquip)
        {
            putOn = item;
            EquipItem(item);
            return;
        }
        Select(item);
    }

    /// <summary>For a free place: the finest thing for it, beside all others; or else what can be made for it.</summary>
    public void FillPlace()
    {
        SetSelling(false);
        if (SpareAccessories.ToPutOn is { } spare && GoToBestOf(spare.id) is { } item) Select(item);
        else if (ReadyRecipes.First is { } recipe) Menu.controlAccessory!.Make(recipe.id);
        else PopupManager.Instance.OpenNotification(Localize.GetLocalizedString("nothing_to_wear"));
    }

    ItemDistinc? GoToBestOf(int accessory)
    {
        ShowPageOf(TypeResources.Accessory);
        var item = dataAccessory.Where(owned => owned.idItem == accessory && Game.dataPlayerCreated.WearerOf(owned.idOnInventory) is null)
            .MaxBy(static owned => (owned.level, owned.idOnInventory));
        if (item is not null) wrapAccessory.GoTo(dataAccessory.IndexOf(item));
        return item;
    }

    void Select(ItemDistinc item)
    {
        if (wrapAccessory.Object.GetAll<ItemAccessoryUI>().Find(cell => cell.item == item) is { } cell) SelectAccessory(cell);
    }

    public void UnEquipItem(ItemAccessories item) => Put(Places.IndexOf(item.idOnInventory), EmptyPlace);

    bool Put(int place, int idOnInventory)
    {
        if (place >= 0) Places[place] = idOnInventory;
        Game.SaveDataPlayerCreated();
        if (place < 0) return false;
        LoadItemEquip();
        wrapAccessory.Refill();
        this.PostEvent(EventID.ChangeAccessoryEquipped);
        return true;
    }

    // ---- a click on a cell; the cell may show something else by the time that the window calls back ----

    public void SelectAccessory(ItemAccessoryUI cell)
    {
        var item = cell.item!;
        if (LookCloser(cell) is not { } details) return;
        details.onSwap = given => Game.Together(() =>
        {
            UnEquipItem(given);
            EquipItem(item);
        });
        details.InitIAccessory(cell, () => EquipItem(item), () => UnEquipItem(item), _ => SellAccessory(item, 1));
    }

    public void SelectRecipe(ItemRecipeUI cell)
    {
        var item = cell.item!;
        LookCloser(cell)?.InitRecipe(cell, count => SellRecipe(item, count));
    }

    public void SelectMaterial(ItemMaterialUI cell)
    {
        var item = cell.item!;
        LookCloser(cell)?.InitMaterial(cell, count => SellMaterial(item, count));
    }

    public void SelectOther(ItemOtherUI cell)
    {
        var (item, kind) = (cell.item!, cell.typeResource);
        if (LookCloser(cell) is not { } details) return;
        // What is made of fragments or found in a chest lands on the other pages.
        details.onCraft = details.onOpenChest = Show;
        details.InitOther(cell, count => SellOther(item, kind, count));
    }

    /// <summary>Opens the window for it; while things are being marked for sale a click does that instead, and there is none.</summary>
    PopupInventoryController? LookCloser(ItemInventoryUI cell)
    {
        if (isClickSell)
        {
            ToggleMark(cell);
            return null;
        }
        Menu.controllerPanel.OpenPopupAndKeepParent(TypeWindowInMainMenu.PopupInfoItemInventory);
        return Menu.popupInventoryController;
    }

    // ---- what the window has paid for ----

    public void SellAccessory(ItemAccessories item, int count) => HandOver(TypeResources.Accessory, item, count, LoadAccessories);

    public void SellRecipe(ItemAccessories item, int count) => HandOver(TypeResources.Recipes, item, count, LoadMaterial);

    public void SellMaterial(ItemAccessories item, int count) => HandOver(TypeResources.Materials, item, count, LoadMaterial);

    public void SellOther(ItemAccessories item, TypeResources kind, int count) => HandOver(kind, item, count, LoadOther);

    static void HandOver(TypeResources kind, ItemAccessories item, int count, Action loadPage)
    {
        ResourcesUtil.Instance.SubResource(kind, item.idOnInventory, count, true);
        loadPage();
    }
}
