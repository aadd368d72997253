namespace Tavro.ItemsUI;

/// <summary>What lies in the bag and could be worn by the selected hero.</summary>
public static class SpareAccessories
{
    /// <summary>The key of what a hero was last advised to put on or to make, and went into a battle without.</summary>
    static readonly WorldSlot<Dictionary<DataCreatePlayerInfo, string>> passedOver = new(static () => []);

    static GameManager Manager => GameManager.Instance;

    static DataCreatePlayerInfo Hero => Manager.GetCurrDataPlayerCreated();

    public static bool HasFreePlace => Hero.IdAccessory.Exists(static place => place < 0);

    /// <summary>Nothing before the bag is open: a gift may lie in it by then.</summary>
    static IEnumerable<ItemDistinc> Wearable => !ModeManager.Instance.CanUnlockAccessory ? [] : Manager.dataPlayerCreated.Inventory.accessories
        .Where(static spare => Manager.dataPlayerCreated.WearerOf(spare.idOnInventory) is null)
        .Where(static spare => DataOf(spare) is var data && SuitsClass(data) && SuitsLevel(data) && !Manager.CheckEquippedAccessory(data.id));

    static ItemDistinc? Finest => Wearable.Where(static spare => spare.level > Preferences.GetInt(DeclinedLevel(spare.idItem), -1)).MaxBy(PointsOf);

    /// <summary>
    /// By which the hero surely gains: something for a free place, or finer than all that he wears. Basic and common things differ in kind more than in
    /// worth: whoever likes his speed would not give it for a little healing.
    /// </summary>
    public static AccessoryData? FinerThanWorn =>
        Finest is { } finest && (HasFreePlace || Outshines(DataOf(finest), finest.level)) ? DataOf(finest) : null;

    /// <summary>The same, if it were made: among all the recipes of an evening the one good one lay unread, with the gold for it in the purse.</summary>
    public static RecipeData? FinerToMake => HasFreePlace || !ModeManager.Instance.CanUnlockAccessory ? null : ReadyRecipes.All
        .Where(static recipe => ReadyRecipes.HasGoldFor(recipe) && recipe.Accessory() is { } made && Outshines(made, 0)
            && Preferences.GetInt(DeclinedLevel(made.id), -1) < 0 && !Preferences.HasKey(DeclinedMaking(made.id)))
        .MaxBy(static recipe => recipe.Accessory()!.PointsAt(0));

    static bool Outshines(AccessoryData thing, int level) => thing.rarity >= RarityType.ELITE
        && Manager.GetAccessoryEquipped().TrueForAll(worn => DataOf(worn).rarity < thing.rarity && PointsOf(worn) < thing.PointsAt(level));

    /// <summary>In a free place even something that was declined is better than nothing.</summary>
    public static AccessoryData? ToPutOn => FinerThanWorn ?? (HasFreePlace && Wearable.MaxBy(PointsOf) is { } spare ? DataOf(spare) : null);

    static AccessoryData DataOf(ItemAccessories thing) => AccessoriesHelper.GetAccessoryData(thing.idItem);

    static long PointsOf(ItemAccessories thing) => DataOf(thing).PointsAt(thing.level);

    /// <summary>
    /// The hero has taken it off, or was shown it and left it alone: nobody wants to be sent there again and again, also not tomorrow, unless it has been
    /// combined since.
    /// </summary>
    public static void Decline(ItemAccessories thing) => Preferences.SetInt(DeclinedLevel(thing.idItem), thing.level);

    /// <summary>A new hero may get the slot id of a deleted one.</summary>
    public static void Forget(int slotId)
    {
        foreach (var key in Preferences.Keys.Where(key => key.StartsWith(Declined(slotId))).ToList()) Preferences.DeleteKey(key);
    }

    static string Declined(int slotId) => $"declined_{slotId}_";

    static string DeclinedLevel(int accessory) => Declined(Hero.indexCreate) + accessory;

    /// <summary>Whoever keeps his gold and materials would still wear the thing if he found one.</summary>
    static string DeclinedMaking(int accessory) => $"{DeclinedLevel(accessory)}_made";

    /// <summary>Twice, and he prefers what he wears: the advice would stand before each stage, where there is more to say.</summary>
    public static void PassOver()
    {
        var (declined, level) = FinerThanWorn is { } finer ? (DeclinedLevel(finer.id), Finest!.level)
            : FinerToMake is { } recipe ? (DeclinedMaking(recipe.idAccessory), 0)
            : ("", 0);
        if (HasFreePlace || declined == "") return;
        if (passedOver.Value.GetValueOrDefault(Hero) == declined) Preferences.SetInt(declined, level);
        passedOver.Value[Hero] = declined;
    }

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
