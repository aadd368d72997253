namespace Tavro.Core;

/// <summary>Small questions to the design tables.</summary>
public static partial class UtilityGame
{
    public static bool IsUnlockStageUnlockHero(int idHero) =>
        ObjectDataManager.Instance.inAppPurchaseHero.purchaseHeroDatas.Find(hero => hero.HeroId == idHero) is { isUnlocked: true };

    /// <summary>
    /// Draws one of the items by their rates, each being the sum of its own chance and those before. Sorts the list.
    /// </summary>
    public static int GetRateId(List<RateItem> items)
    {
        items.Sort();
        return RandNumber.Pick(items, static item => item.rate, items[^1].rate)?.idItem ?? 0;
    }

    public static float AddTraitsCharacter(float input, TraitsCharacters trait)
    {
        var amount = trait.percent ? trait.value * input / 100 : trait.value;
        return trait.buff ? input + amount : input - amount;
    }

    /// <summary>What a reward is called; empty for kinds that have no name of their own.</summary>
    public static string GetLocalizeFromType(TypeResources type, int id)
    {
        // The event coin goes by its picture, which every season draws anew.
        if (type == TypeResources.Resources) return id == (int)TypeResourcesValue.EventCoin ? "" : Text(ResourcesUtil.GetNameFromType(type, id));
        if (IsItemInventory(type)) return AccessoriesHelper.GetItemData(type, id)!.NameLocalize;
        Journal.Write(JournalLevel.Error, Format("Null resource {0}", type));
        return "";
    }
}
