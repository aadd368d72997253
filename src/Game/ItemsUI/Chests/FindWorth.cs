namespace Tavro.ItemsUI;

/// <summary>What a find leads to: the accessory behind it, and what is still between that and the player.</summary>
public sealed class FindWorth
{
    /// <summary>Until the hero has grown by so many levels, the rest of what it takes is found.</summary>
    const int LevelsAhead = 5;

    /// <summary>A recipe as it was found; for a material the one that it helps most. None where nothing needs it.</summary>
    public readonly RecipeData? recipe;

    /// <summary>It can be made at once.</summary>
    public readonly bool isReady;

    public readonly string gain = "", state = "";

    static ResourcesUtil Owned => ResourcesUtil.Instance;

    public FindWorth(BaseItem find)
    {
        recipe = find as RecipeData ?? MostHelpedBy(find.id);
        if (recipe?.Accessory() is not { } made) return;
        var isOwned = IsOwned(recipe);
        isReady = isOwned && ReadyRecipes.HasForGold(recipe);
        gain = find is RecipeData ? TwinGain.Of(made) ?? made.GetStat(0) : UtilityGame.Text("find_needed_for", made.NameLocalize);
        state = !isOwned ? UtilityGame.Text("find_missing", recipe.NameLocalize)
            : PopupInventoryController.Hindrance(made) is { } hindrance ? hindrance
            : !isReady ? UtilityGame.Text("find_missing", UtilityGame.ListOf(Missing(recipe)))
            : TwinGain.IsThere(made) ? UtilityGame.Text("find_twin")
            : UtilityGame.Text("find_ready");
    }

    static bool IsOwned(RecipeData recipe) => Owned.GetResourceRecipes().Exists(entry => entry.idItem == recipe.id);

    /// <summary>What can be worn soon goes before the rest, then what the player has the recipe for, then what he has not made yet.</summary>
    static RecipeData? MostHelpedBy(int material)
    {
        var level = GameManager.Instance.HeroLv.UILevel;
        return ObjectDataManager.Instance.accessoriesData.RecipesDataDict.Values
            .Where(recipe => recipe.materialsRequired.Exists(part => part.idMat == material) && SpareAccessories.SuitsClass(recipe.Accessory()!))
            .OrderBy(recipe => LevelOf(recipe) > level + LevelsAhead).ThenByDescending(IsOwned)
            .ThenBy(static recipe => Owned.GetItemsByIdItem(TypeResources.Accessory, recipe.idAccessory).Count)
            .ThenBy(recipe => Math.Abs(LevelOf(recipe) - level)).FirstOrDefault();
    }

    static int LevelOf(RecipeData recipe) => recipe.Accessory()!.levelRequired;

    static IEnumerable<string> Missing(RecipeData recipe)
    {
        foreach (var (material, owned, needed) in Materials(recipe))
            if (owned < needed)
                yield return Words(material, owned, needed);
        if (!ReadyRecipes.HasGoldFor(recipe))
            yield return $"{UtilityGame.ConvertKMT(recipe.craftPriceGold - Owned.GetResourceGold())} {UtilityGame.GoldSymbol}";
    }

    /// <summary>All that a recipe uses up, in a warning colour where it is not there.</summary>
    public static string CostsOf(RecipeData recipe) => UtilityGame.ListOf(Materials(recipe)
        .Select(static part => Marked(Words(part.Material, part.Owned, part.Needed), part.Owned >= part.Needed))
        .Append(Marked(UtilityGame.PriceText((int)TypeResourcesValue.Gold, recipe.craftPriceGold), ReadyRecipes.HasGoldFor(recipe))));

    static string Marked(string words, bool isThere) => isThere ? words : XMathf.ToUITextFormat(words, CraftAccessoriesController.Warning);

    static string Words(int material, long owned, int needed) => $"{AccessoriesHelper.GetMaterialsData(material).NameLocalize} {owned}/{needed}";

    static IEnumerable<(int Material, long Owned, int Needed)> Materials(RecipeData recipe) => recipe.materialsRequired
        .GroupBy(static part => part.idMat, static part => part.count)
        .Select(static part => (part.Key, (long)Owned.GetCountItemByIdItem(TypeResources.Materials, part.Key), part.Sum()));
}
