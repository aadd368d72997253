namespace Tavro.ItemsUI;

/// <summary>What lies in the bag and could be worn by the selected hero.</summary>
public static class SpareAccessories
{
    static GameManager Manager => GameManager.Instance;

    public static bool HasFreePlace => Manager.GetCurrDataPlayerCreated().IdAccessory.Exists(static place => place < 0);

    static IEnumerable<AccessoryData> Wearable => Manager.dataPlayerCreated.Inventory.accessories
        .Where(static spare => Manager.dataPlayerCreated.WearerOf(spare.idOnInventory) is null)
        .Select(static spare => AccessoriesHelper.GetAccessoryData(spare.idItem))
        .Where(static data => SuitsClass(data) && SuitsLevel(data) && !Manager.CheckEquippedAccessory(data.id));

    public static AccessoryData? FirstToWear => Wearable.FirstOrDefault();

    /// <summary>Of a higher rarity than anything that the hero wears.</summary>
    public static AccessoryData? FinerThanWorn
    {
        get
        {
            var places = Manager.GetCurrDataPlayerCreated().IdAccessory;
            var worn = Manager.dataPlayerCreated.Inventory.accessories.Where(thing => places.Contains(thing.idOnInventory))
                .Select(static thing => AccessoriesHelper.GetAccessoryData(thing.idItem).rarity);
            return Wearable.MaxBy(static data => data.rarity) is { } finest && worn.All(rarity => rarity < finest.rarity) ? finest : null;
        }
    }

    /// <summary>Whether the hero would gain by one: it has a place, or is no plainer than the plainest that he wears.</summary>
    public static bool IsOfUse(AccessoryData data)
    {
        var worn = Manager.GetAccessoryEquipped();
        return !worn.Exists(thing => thing.idItem == data.id)
               && (HasFreePlace || worn.Exists(thing => AccessoriesHelper.GetAccessoryData(thing.idItem).rarity <= data.rarity));
    }

    public static bool SuitsClass(AccessoryData data) => !data.isRequiredHero || data.heroIDRequired.Contains(Manager.selectedHeroId);

    public static bool SuitsLevel(AccessoryData data) => Manager.HeroLv.UILevel >= data.levelRequired;
}
