namespace Tavro.ItemsUI;

/// <summary>What lies in the bag and could be worn by the selected hero.</summary>
public static class SpareAccessories
{
    static GameManager Manager => GameManager.Instance;

    /// <summary>A place is free, and something would fit there.</summary>
    public static bool HasOneToWear => Manager.GetCurrDataPlayerCreated().IdAccessory.Exists(static place => place < 0)
        && Manager.dataPlayerCreated.Inventory.accessories.Exists(static spare => AccessoriesHelper.GetAccessoryData(spare.idItem) is var data
            && SuitsClass(data) && SuitsLevel(data) && !Manager.CheckEquippedAccessory(data.id)
            && Manager.dataPlayerCreated.WearerOf(spare.idOnInventory) is null);

    public static bool SuitsClass(AccessoryData data) => !data.isRequiredHero || data.heroIDRequired.Contains(Manager.selectedHeroId);

    public static bool SuitsLevel(AccessoryData data) => Manager.HeroLv.UILevel >= data.levelRequired;
}
