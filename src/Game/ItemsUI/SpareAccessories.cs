namespace Tavro.ItemsUI;

/// <summary>What lies in the bag and could be worn by the selected hero.</summary>
public static class SpareAccessories
{
    static GameManager Manager => GameManager.Instance;

    public static bool HasFreePlace => Manager.GetCurrDataPlayerCreated().IdAccessory.Exists(static place => place < 0);

    public static AccessoryData? FirstToWear => Manager.dataPlayerCreated.Inventory.accessories
        .Where(static spare => Manager.dataPlayerCreated.WearerOf(spare.idOnInventory) is null)
        .Select(static spare => AccessoriesHelper.GetAccessoryData(spare.idItem))
        .FirstOrDefault(static data => SuitsClass(data) && SuitsLevel(data) && !Manager.CheckEquippedAccessory(data.id));

    public static bool SuitsClass(AccessoryData data) => !data.isRequiredHero || data.heroIDRequired.Contains(Manager.selectedHeroId);

    public static bool SuitsLevel(AccessoryData data) => Manager.HeroLv.UILevel >= data.levelRequired;
}
