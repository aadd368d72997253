namespace Tavro.ItemsUI;

/// <summary>What lies in the bag and could be worn by the selected hero.</summary>
public static class SpareAccessories
{
    /// <summary>What each hero has taken off since the game began: nobody wants to be sent back to that.</summary>
    static readonly WorldSlot<HashSet<(DataCreatePlayerInfo Hero, int Accessory)>> putAside = new(static () => []);

    static GameManager Manager => GameManager.Instance;

    public static bool HasFreePlace => Manager.GetCurrDataPlayerCreated().IdAccessory.Exists(static place => place < 0);

    static IEnumerable<AccessoryData> Wearable => Manager.dataPlayerCreated.Inventory.accessories
        .Where(static spare => Manager.dataPlayerCreated.WearerOf(spare.idOnInventory) is null)
        .Select(static spare => AccessoriesHelper.GetAccessoryData(spare.idItem))
        .Where(static data => SuitsClass(data) && SuitsLevel(data) && !Manager.CheckEquippedAccessory(data.id))
        .Where(static data => !putAside.Value.Contains((Manager.GetCurrDataPlayerCreated(), data.id)));

    static AccessoryData? Finest => Wearable.MaxBy(static data => data.rarity);

    static IEnumerable<RarityType> WornRarities =>
        Manager.GetAccessoryEquipped().Select(static thing => AccessoriesHelper.GetAccessoryData(thing.idItem).rarity);

    /// <summary>Of a higher rarity than anything that the hero wears.</summary>
    public static AccessoryData? FinerThanWorn => Finest is { } finest && WornRarities.All(rarity => rarity < finest.rarity) ? finest : null;

    /// <summary>Into a free place, or else instead of something plainer.</summary>
    public static AccessoryData? ToPutOn => !ModeManager.Instance.CanUnlockAccessory ? null : HasFreePlace ? Finest : FinerThanWorn;

    public static void PutAside(int accessory) => putAside.Value.Add((Manager.GetCurrDataPlayerCreated(), accessory));

    /// <summary>Whether the hero would gain by one: it has a place, or is no plainer than the plainest that he wears.</summary>
    public static bool IsOfUse(AccessoryData data) =>
        !Manager.CheckEquippedAccessory(data.id) && (HasFreePlace || WornRarities.Any(rarity => rarity <= data.rarity));

    public static bool SuitsClass(AccessoryData data) => !data.isRequiredHero || data.heroIDRequired.Contains(Manager.selectedHeroId);

    public static bool SuitsLevel(AccessoryData data) => Manager.HeroLv.UILevel >= data.levelRequired;
}
