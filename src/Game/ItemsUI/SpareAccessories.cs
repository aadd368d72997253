namespace Tavro.ItemsUI;

/// <summary>What lies in the bag and could be worn by the selected hero.</summary>
public static class SpareAccessories
{
    static GameManager Manager => GameManager.Instance;

    static DataCreatePlayerInfo Hero => Manager.GetCurrDataPlayerCreated();

    public static bool HasFreePlace => Hero.IdAccessory.Exists(static place => place < 0);

    /// <summary>Nothing before the bag is open: a gift may lie in it by then.</summary>
    static IEnumerable<ItemDistinc> Wearable => !ModeManager.Instance.CanUnlockAccessory ? [] : Manager.dataPlayerCreated.Inventory.accessories
        .Where(static spare => Manager.dataPlayerCreated.WearerOf(spare.idOnInventory) is null)
        .Where(static spare => DataOf(spare) is var data && SuitsClass(data) && SuitsLevel(data) && !Manager.CheckEquippedAccessory(data.id));

    /// <summary>The finest thing for a free place.</summary>
    public static AccessoryData? ToPutOn => HasFreePlace && Wearable.MaxBy(PointsOf) is { } spare ? DataOf(spare) : null;

    static AccessoryData DataOf(ItemAccessories thing) => AccessoriesHelper.GetAccessoryData(thing.idItem);

    static long PointsOf(ItemAccessories thing) => DataOf(thing).PointsAt(thing.level);

    /// <summary>Whether the hero would gain by one: it has a place, or is no plainer than the plainest that he wears.</summary>
    public static bool IsOfUse(AccessoryData data) =>
        !Manager.CheckEquippedAccessory(data.id) && (HasFreePlace || Manager.GetAccessoryEquipped().Exists(worn => PointsOf(worn) <= data.PointsAt(0)));

    /// <summary>The plainest thing that the hero wears, if this one is rarer and would need its place.</summary>
    public static AccessoryData? OutshoneBy(AccessoryData data)
    {
        if (HasFreePlace || !SuitsClass(data) || Manager.CheckEquippedAccessory(data.id)) return null;
        var plainest = Manager.GetAccessoryEquipped().ConvertAll(DataOf).MinBy(static worn => worn.rarity)!;
        return plainest.rarity < data.rarity ? plainest : null;
    }

    public static bool SuitsClass(AccessoryData data) => !data.isRequiredHero || data.heroIDRequired.Contains(Manager.selectedHeroId);

    public static bool SuitsLevel(AccessoryData data) => Manager.HeroLv.UILevel >= data.levelRequired;
}
