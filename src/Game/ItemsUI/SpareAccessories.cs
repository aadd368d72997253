namespace Tavro.ItemsUI;

/// <summary>What lies in the bag and could be worn by the selected hero.</summary>
public static class SpareAccessories
{
    /// <summary>What each hero has taken off, or was shown and left alone, since the game began: nobody wants to be sent there again and again.</summary>
    static readonly WorldSlot<HashSet<(DataCreatePlayerInfo Hero, int Accessory)>> declined = new(static () => []);

    static GameManager Manager => GameManager.Instance;

    static DataCreatePlayerInfo Hero => Manager.GetCurrDataPlayerCreated();

    public static bool HasFreePlace => Hero.IdAccessory.Exists(static place => place < 0);

    static IEnumerable<AccessoryData> Wearable => Manager.dataPlayerCreated.Inventory.accessories
        .Where(static spare => Manager.dataPlayerCreated.WearerOf(spare.idOnInventory) is null)
        .Select(static spare => AccessoriesHelper.GetAccessoryData(spare.idItem))
        .Where(static data => SuitsClass(data) && SuitsLevel(data) && !Manager.CheckEquippedAccessory(data.id));

    static IEnumerable<long> WornPoints =>
        Manager.GetAccessoryEquipped().Select(static thing => AccessoriesHelper.GetAccessoryData(thing.idItem).PointsAt(thing.level));

    /// <summary>Worth more than anything that the hero wears.</summary>
    public static AccessoryData? FinerThanWorn =>
        Wearable.Where(static data => !declined.Value.Contains((Hero, data.id))).MaxBy(static data => data.PointsAt(0)) is { } finest
        && WornPoints.All(points => points < finest.PointsAt(0)) ? finest : null;

    /// <summary>Into a free place, or else instead of something plainer.</summary>
    public static AccessoryData? ToPutOn => !ModeManager.Instance.CanUnlockAccessory ? null
        : HasFreePlace ? Wearable.MaxBy(static data => data.PointsAt(0))
        : FinerThanWorn;

    public static void Decline(int accessory) => declined.Value.Add((Hero, accessory));

    /// <summary>Whether the hero would gain by one: it has a place, or is no plainer than the plainest that he wears.</summary>
    public static bool IsOfUse(AccessoryData data) =>
        !Manager.CheckEquippedAccessory(data.id) && (HasFreePlace || WornPoints.Any(points => points <= data.PointsAt(0)));

    public static bool SuitsClass(AccessoryData data) => !data.isRequiredHero || data.heroIDRequired.Contains(Manager.selectedHeroId);

    public static bool SuitsLevel(AccessoryData data) => Manager.HeroLv.UILevel >= data.levelRequired;
}
