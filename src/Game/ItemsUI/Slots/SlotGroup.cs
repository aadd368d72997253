namespace Tavro.ItemsUI;

/// <summary>One of the three parts of the bag, each with places of its own. Any kind of thing names the one that it lies in.</summary>
public readonly struct SlotGroup(TypeResources kind)
{
    static DataCreatePlayer Profile => GameManager.Instance.dataPlayerCreated;

    bool IsAccessories => kind == TypeResources.Accessory;

    bool IsMaterials => kind is TypeResources.Materials or TypeResources.Recipes;

    public bool Holds(TypeResources other) => new SlotGroup(other) is var group && (group.IsAccessories, group.IsMaterials) == (IsAccessories, IsMaterials);

    public string Name => Localize.GetLocalizedString(IsAccessories ? "acccessories" : IsMaterials ? "material" : "consumable");

    public string Picture => IsAccessories ? "items/worn/accessory-37" : IsMaterials ? "items/found/material-0" : "items/key-0";

    public int Bought => IsAccessories ? Profile.SlotAccessoryPurchase : IsMaterials ? Profile.SlotMaterialPurchase : Profile.SlotOtherPurchase;

    public int Capacity => IsAccessories ? Profile.totalSlotAccessoryUnlock : IsMaterials ? Profile.totalSlotMaterialUnlock : Profile.totalSlotOtherUnlock;

    public void Add(int slots)
    {
        if (IsAccessories) Profile.SlotAccessoryPurchase += slots;
        else if (IsMaterials) Profile.SlotMaterialPurchase += slots;
        else Profile.SlotOtherPurchase += slots;
    }

    /// <summary>Opens the window that sells places, or tells that there are no more to buy.</summary>
    /// <param name="makeWay">Runs before the window opens.</param>
    public void OfferMore(Action? makeWay = null)
    {
        if (Bought >= Inventory.maxSlotFull)
        {
            PopupManager.Instance.OpenNotification(UtilityGame.Format(Localize.GetLocalizedString("cant_expand_more"), Name));
            return;
        }
        makeWay?.Invoke();
        ItemBuySlotUI.typeResource = kind;
        SceneMainMenu.controls?.controlsUI.controllerPanel.OpenPopupAndKeepParent(TypeWindowInMainMenu.PopupBuySlotInventory);
    }
}
