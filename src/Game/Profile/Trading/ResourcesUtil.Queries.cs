namespace Tavro.Profile;

/// <summary>What is there, by kind, id and rarity. None of these changes anything.</summary>
public sealed partial class ResourcesUtil
{
    public long GetResourceGold() => Amount(TypeResourcesValue.Gold);

    public long GetResourceSoul() => Amount(TypeResourcesValue.Soul);

    public long GetResourceSkip() => Amount(TypeResourcesValue.Skip);

    public long GetResourceStamina() => Amount(TypeResourcesValue.Stamina);

    public long GetResourceLadderPoint() => Amount(TypeResourcesValue.LadderPoint);

    public long GetResourceCoinNormal() => Amount(TypeResourcesValue.CoinNormal);

    public long GetResourceCoinVip() => Amount(TypeResourcesValue.CoinVip);

    public long GetResourceEventCoin() => Amount(TypeResourcesValue.EventCoin);

    public float GetResourceEXP() => Manager.HeroLv.ExpCurrent;

    long Amount(TypeResourcesValue currency) => currencies.GetValue((int)currency);

    /// <summary>The power-ups of the mode being played, by their number.</summary>
    public List<DataPowerUp> GetResourcePowerUp() => powerUps.CollectionsValue;

    public List<int> GetResourceSkin() => skins.CollectionsValue;

    public List<ItemDistinc> GetResourceAccessory() => accessories.CollectionsValue;

    public List<ItemDistinc> GetResourceRecipes() => recipes.CollectionsValue;

    // Stacks as the bag shows them, made anew at each call.

    public List<ItemStack> GetResourceMaterials() => materials.CollectionsValue;

    public List<ItemStack> GetResourceCards() => cards.CollectionsValue;

    public List<ItemStack> GetResourceCrystals() => crystals.CollectionsValue;

    public List<ItemStack> GetResourceKey() => keys.CollectionsValue;

    public List<ItemStack> GetResourceFragmentAccessory() => fragments.CollectionsValue;

    public List<ItemStack> GetResourceFragmentRarity() => rarityFragments.CollectionsValue;

    public List<ItemStack> GetResourceChestItem() => chests.CollectionsValue;

    /// <summary>The items of a kind with these item ids, as the bag shows them; they carry their kind.</summary>
    public List<ItemAccessories> GetItemsByIdItems(TypeResources kind, List<int> idsItem)
    {
        var found = new List<ItemAccessories>();
        foreach (var item in Bag(kind)?.Shown ?? [])
        {
            if (!idsItem.Contains(item.idItem)) continue;
            item.type = kind;
            found.Add(item);
        }
        return found;
    }

    public List<ItemAccessories> GetItemsByIdItem(TypeResources kind, int idItem) => GetItemsByIdItems(kind, [idItem]);

    public List<ItemAccessories> GetItemsByRarityItem(TypeResources kind, RarityType rarity) =>
        GetItemsByIdItems(kind, AccessoriesHelper.GetItemsWithRarity(kind, rarity));

    /// <summary>How many there are; for a rarity, how many items of that kind have it.</summary>
    public long GetCountItemByIdItem(TypeResources kind, int idItem)
    {
        if (kind != TypeResources.RarityItem) return GetResource(kind)?.GetValue(idItem) ?? 0;
        var wanted = AccessoriesHelper.GetRarityItemData(idItem);
        return GetItemsByRarityItem(wanted.typeItem, wanted.rarity).Count;
    }

    public ItemAccessories? GetItemByIdOnInventory(TypeResources kind, int idOnInventory) =>
        Bag(kind)?.Stored.FirstOrDefault(item => item.idOnInventory == idOnInventory);

    /// <summary>Whether so many of what a screen has shown are still in the bag.</summary>
    public bool Owns(TypeResources kind, ItemAccessories shown, int count) =>
        GetItemByIdOnInventory(kind, shown.idOnInventory) is { } stored && stored.idItem == shown.idItem && stored.count >= count;

    /// <summary>The number in the bag of the first such item, -1 for none.</summary>
    public int GetIdOnInventoryOfItemStackByIdItem(TypeResources kind, int idItem) =>
        Bag(kind)?.Stored.FirstOrDefault(item => item.idItem == idItem)?.idOnInventory ?? -1;

    /// <summary>The places of the bag that stacks take.</summary>
    public static int GetNumberSlot(List<ItemStack> stacks) =>
        stacks.Sum(static stack => (stack.count + UtilityGame.limitSlotInventory1 - 1) / UtilityGame.limitSlotInventory1);

    /// <summary>Seconds of automatic play that are left.</summary>
    public int TotalTimeAuto
    {
        get => Manager.dataPlayerCreated.timeAutoTotal;
        set => Manager.dataPlayerCreated.timeAutoTotal = value;
    }

    // ---- names ----

    /// <summary>The text key of a reward's name.</summary>
    public static string GetNameFromType(TypeResources kind, int id) => kind switch
    {
        TypeResources.Resources => (TypeResourcesValue)id switch
        {
            TypeResourcesValue.Gold => "gold",
            TypeResourcesValue.Soul => "soul",
            TypeResourcesValue.Skip => "skip",
            TypeResourcesValue.Stamina => "stamina",
            TypeResourcesValue.LadderPoint => "ladder_point",
            TypeResourcesValue.CoinNormal => "lucky_coin",
            TypeResourcesValue.CoinVip => "fortune_coin",
            TypeResourcesValue.EventCoin => "event_coin",
            TypeResourcesValue.EXP => "exp",
            _ => "",
        },
        TypeResources.PowerUp => "pu",
        TypeResources.Skin => "skin",
        TypeResources.Level => "level",
        TypeResources.Recipes => "recipe",
        TypeResources.ChestItem => AccessoriesHelper.GetItemData(kind, id)!.localizeName,
        TypeResources.Accessory or TypeResources.Materials or TypeResources.Cards or TypeResources.Crystals or
            TypeResources.KeyItem or TypeResources.FragmentRarityAccessory => "fragment",
        _ => $"{kind}{id}",
    };

    public static string GetNameLocalizeFromType(TypeResources kind, int id) => kind switch
    {
        TypeResources.Resources or TypeResources.PowerUp or TypeResources.Skin or TypeResources.Level =>
            Localize.GetLocalizedString(GetNameFromType(kind, id)),
        TypeResources.Accessory or TypeResources.Materials or TypeResources.Recipes or TypeResources.Cards or
            TypeResources.Crystals or TypeResources.KeyItem or TypeResources.FragmentRarityAccessory or
            TypeResources.ChestItem => AccessoriesHelper.GetItemData(kind, id)!.NameLocalize,
        _ => $"{kind}{id}",
    };

    /// <summary>From a text like "0:1:2~1:3", hero and costumes, the costumes of the selected hero.</summary>
    public static List<int> GetSkin(string text)
    {
        foreach (var entry in text.Split('~'))
        {
            var numbers = entry.Split(':').Select(static number => int.Parse(number)).ToList();
            if (numbers[0] == Manager.selectedHeroId) return numbers[1..];
        }
        return [];
    }
}
