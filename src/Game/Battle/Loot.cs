using Things = System.Collections.Generic.Dictionary<Tavro.Core.TypeResources, System.Collections.Generic.Dictionary<int, int>>;

namespace Tavro.Battle;

/// <summary>What one cell shows of the loot.</summary>
public readonly record struct LootShare(TypeResources Kind, int Id, int Quantity, int Multiplier);

/// <summary>Things that a stage leaves, whether it is fought or skipped: how many of which, by kind and id.</summary>
public static class Loot
{
    const float SureRate = 100;

    /// <summary>Members get their materials several times over.</summary>
    static int MultiplierOf(TypeResources kind) =>
        kind == TypeResources.Materials ? ObjectDataManager.Instance.premiumUserDatas[(int)GameCounter.Instance.LastPremiumUser].multiplierLootMaterials : 1;

    // ---- the campaign's tables; stages are counted through all maps ----

    public static bool IsSure(MapItemDropGroupData group) => group.totalRate >= SureRate;

    /// <summary>The sure groups that the player has brought home from a stage, where they never drop again.</summary>
    public static List<int> DroppedGroups(int stage)
    {
        var stages = GameCounter.Instance.allTimeCounterData.AllGroupDropped;
        while (stages.Count <= stage) stages.Add([]);
        return stages[stage];
    }

    /// <summary>The groups that may still drop there. The very first stage has none.</summary>
    public static IEnumerable<MapItemDropGroupData> GroupsDue(int stage, TypeLevelMap difficulty)
    {
        var (tables, dropped) = (ObjectDataManager.Instance.accessoriesData.allMapDropData, DroppedGroups(stage));
        if (stage < 1 || stage >= tables.Count) return [];
        return (tables[stage].GetDataDropByTypeMap(difficulty) ?? []).Where(group => !IsSure(group) || !dropped.Contains(group.group));
    }

    /// <summary>In percent, for one battle from now on. None is known while each enemy leaves what it likes.</summary>
    public static float ChanceOf(TypeResources kind, int id, int stage, TypeLevelMap difficulty) =>
        GameManager.Instance.remoteConfigvalue is { EnableOldDropRateOld: true } ? 0
            : 100 * (1 - GroupsDue(stage, difficulty).Aggregate(1f, (without, group) => without * (1 - group.Of(kind, id).Chance / 100)));

    // ---- what was found ----

    public static void Add(Things found, TypeResources kind, int id, int quantity)
    {
        if (!found.TryGetValue(kind, out var things)) found[kind] = things = [];
        things[id] = ValueChecking.CheckedAdd(things.GetValueOrDefault(id), quantity);
    }

    /// <summary>As it goes into the bag.</summary>
    public static IEnumerable<Item> Items(Things found) =>
        found.SelectMany(static kind => kind.Value.Select(thing => new Item(kind.Key, thing.Key, thing.Value * MultiplierOf(kind.Key))));

    /// <summary>A failure here does not keep back what is paid afterwards.</summary>
    public static void Grant(Things found)
    {
        try
        {
            foreach (var item in Items(found)) ResourcesUtil.Instance.AddResource(item, false);
            GameManager.Instance.SaveDataPlayerCreated();
        }
        catch (Exception failure)
        {
            Log.Error("Save accessory failed: " + failure);
        }
    }

    /// <summary>A cell for each single recipe, then one for each kind of anything else.</summary>
    /// <param name="found">What was gathered.</param>
    /// <param name="copies">How many the lucky wheel has made of each recipe and material; a member's share stays that of the first.</param>
    public static IEnumerable<LootShare> InCells(Things found, int copies = 1)
    {
        foreach (var (id, count) in found.GetValueOrDefault(TypeResources.Recipes) ?? [])
            for (var i = 0; i < count * copies; i++)
                yield return new LootShare(TypeResources.Recipes, id, 0, 1);
        foreach (var (id, count) in found.GetValueOrDefault(TypeResources.Materials) ?? [])
        {
            var times = MultiplierOf(TypeResources.Materials);
            yield return copies == 1 ? new LootShare(TypeResources.Materials, id, count, times)
                : new LootShare(TypeResources.Materials, id, count * (times + copies - 1), 1);
        }
        foreach (var (kind, things) in found)
        {
            if (kind is TypeResources.Recipes or TypeResources.Materials) continue;
            foreach (var (id, count) in things) yield return new LootShare(kind, id, count, 1);
        }
    }
}
