namespace Tavro.ItemsUI;

/// <summary>What one draw of a chest gave: pieces of a material, or a recipe.</summary>
public sealed class ChestResultItem(BaseItem item, int count = 1)
{
    public readonly BaseItem item = item;
    public readonly int count = count;

    /// <summary>What a recipe makes; nothing for a material.</summary>
    public AccessoryData? Accessory => item.Accessory();

    /// <summary>Which glow a recipe above elite wears, from 0 for unique.</summary>
    public int? Glow => Accessory is { rarity: > RarityType.ELITE and var rarity } ? rarity - RarityType.UNIQUE : null;
}

/// <summary>The rolls. Materials and recipes share one range of weights, the materials at its low end.</summary>
public sealed partial class ControlUIOpenChest
{
    /// <summary>Draws once and gives it; the caller saves.</summary>
    public ChestResultItem RandomSingleItem(CrateData data)
    {
        var result = DrawSingle(data);
        Grant(result, FireBaseManager.EventOpenChestSingleaFormat, data);
        return result;
    }

    /// <summary>Draws once for each cell and gives it all; the caller saves.</summary>
    public List<ChestResultItem> RandomMultiItem(CrateData data)
    {
        var results = DrawMulti(data, multiChestItem.Count);
        foreach (var result in results) Grant(result, FireBaseManager.EventOpenChestMultiFormat, data);
        return results;
    }

    static void Grant(ChestResultItem result, string eventFormat, CrateData chest)
    {
        var kind = result.item is RecipeData ? TypeResources.Recipes : TypeResources.Materials;
        ResourcesUtil.Instance.AddResource(kind, result.item.id, result.count, false);
        object[] told = result.Accessory is { } accessory ? [kind, result.item.id, accessory.rarity] : [kind, result.item.id];
        AnalyticManager.LogEventUserBehaviour(UtilityGame.Format(eventFormat, chest.id), told);
    }

    public static ChestResultItem DrawSingle(CrateData data) =>
        Draw(data, data.singleRateMaterials, data.singleRateRecipes, data.singleRateRecipes.Sum(static entry => entry.rate));

    /// <summary>After the first relic the others weigh a tenth, after the second nothing.</summary>
    public static List<ChestResultItem> DrawMulti(CrateData data, int draws)
    {
        var idsRelic = data.multiRateRecipes.ConvertAll(static entry => entry.idItem).FindAll(static id => IsRelic(RecipeOf(id)));
        var results = new List<ChestResultItem>();
        for (var relics = 0; results.Count < draws;)
        {
            var recipes = data.multiRateRecipes.ConvertAll(entry => new RateItem(entry.idItem, Damped(entry, relics, idsRelic)));
            results.Add(Draw(data, data.multiRateMaterials, recipes, GetRateOpenMultiChest(data.multiRateRecipes, relics, idsRelic)));
            if (IsRelic(results[^1])) relics++;
        }
        return results;

        static bool IsRelic(ChestResultItem result) => result.Accessory?.rarity == RarityType.RELIC;
    }

    /// <summary>The weight of all recipes in a multi opening that has given so many relics.</summary>
    public static float GetRateOpenMultiChest(List<RateItem> multiRateRecipes, int numberRelic, List<int> idsRelic) =>
        multiRateRecipes.Sum(entry => Damped(entry, numberRelic, idsRelic));

    static float Damped(RateItem entry, int relics, List<int> idsRelic) =>
        relics == 0 || !idsRelic.Contains(entry.idItem) ? entry.rate : relics == 1 ? entry.rate / 10 : 0;

    static ChestResultItem Draw(CrateData data, List<RateItem> materials, List<RateItem> recipes, float recipeTotal)
    {
        var place = Walk([.. materials, .. recipes], RandNumber.Random(0, materials.Sum(static entry => entry.rate) + recipeTotal));
        if (place >= materials.Count) return RecipeOf(recipes[place - materials.Count].idItem);
        var id = materials[place].idItem;
        var (least, most) = (GetNumberItem(data.minNumberMaterial, id)?.count ?? 1, GetNumberItem(data.maxNumberMaterial, id)?.count ?? 1);
        return new ChestResultItem(AccessoriesHelper.GetMaterialsData(id), RandNumber.Random(least, most + 1));
    }

    static ChestResultItem RecipeOf(int id) => new(AccessoriesHelper.GetRecipesData(id));

    /// <summary>The place of the entry whose weight uses the draw up. What rounding leaves over falls to the last entry that weighs anything.</summary>
    public static int Walk(List<RateItem> entries, float draw)
    {
        for (var place = 0; place < entries.Count; place++)
            if (entries[place].rate > 0 && (draw -= entries[place].rate) <= 0)
                return place;
        return entries.FindLastIndex(static entry => entry.rate > 0);
    }

    public static NumberItem? GetNumberItem(List<NumberItem> total, int id) => total.Find(entry => entry.id == id);
}
