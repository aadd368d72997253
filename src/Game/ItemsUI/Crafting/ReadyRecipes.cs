namespace Tavro.ItemsUI;

/// <summary>
/// Which recipes can be made now: those for this hero whose materials are there, and one of whose prices can be paid. Only new ones that he
/// has a use for light the red dot, or it would never go out.
/// </summary>
public static class ReadyRecipes
{
    const string KeySeen = "RecipesSeenReady", KeyMet = "RecipesMet";

    /// <summary>Red dots ask every second, so it is read anew only when its text has changed.</summary>
    static readonly WorldSlot<(string Text, List<int> Recipes)> lastSeen = new(static () => ("", []));

    static ResourcesUtil Owned => ResourcesUtil.Instance;

    public static bool Any => First is not null;

    public static bool AnyNew => Find(isNew: true) is not null;

    public static RecipeData? First => Find(isNew: false);

    public static IEnumerable<RecipeData> All => Owned.GetResourceRecipes().Select(static entry => entry.idItem).Distinct()
        .Select(AccessoriesHelper.GetRecipesData).Where(Has);

    /// <summary>Those that were ready when the player last looked.</summary>
    static List<int> Seen
    {
        get
        {
            var text = Preferences.GetString(KeySeen);
            if (lastSeen.Value.Text != text) lastSeen.Value = (text, Parse(text));
            return lastSeen.Value.Recipes;
        }
    }

    static List<int> Parse(string text) => Json.NullIfDamaged(() => Json.Read<List<int>>(text), Log.Info) ?? [];

    /// <summary>The player sees them all, and has had the news. Those that he has had before are not told again.</summary>
    /// <returns>What was new.</returns>
    public static List<int> Look()
    {
        var ready = All.Select(static recipe => recipe.id).ToList();
        var news = ready.Except(Seen).ToList();
        // What only another hero can wear is still known when that one comes back.
        Preferences.SetString(KeySeen, Json.Write(ready.Union(Seen.Where(static id => !Suits(AccessoriesHelper.GetRecipesData(id))))));
        return news;
    }

    /// <summary>Whether they can be made or not. On the very first look everything is new, and nothing stands out.</summary>
    /// <returns>What the player has never had in his bag before.</returns>
    public static List<int> Meet()
    {
        var owned = Owned.GetResourceRecipes().Select(static entry => entry.idItem).Distinct().ToList();
        var met = Preferences.HasKey(KeyMet) ? Parse(Preferences.GetString(KeyMet)) : owned;
        Preferences.SetString(KeyMet, Json.Write(met.Union(owned)));
        return [.. owned.Except(met)];
    }

    /// <summary>Asked every second, of a bag in which copies lie side by side.</summary>
    static RecipeData? Find(bool isNew)
    {
        var (catalogue, before) = (ObjectDataManager.Instance.accessoriesData.RecipesDataDict, -1);
        foreach (var entry in Owned.GetResourceRecipes())
        {
            if (entry.idItem != before && !(isNew && Seen.Contains(entry.idItem)) && catalogue.TryGetValue(entry.idItem, out var recipe) && Has(recipe)
                && (!isNew || SpareAccessories.IsOfUse(recipe.Accessory()!)))
                return recipe;
            before = entry.idItem;
        }
        return null;
    }

    /// <summary>Asked for each cell that scrolls into view, so it leaves no garbage.</summary>
    public static bool Has(RecipeData recipe)
    {
        if (!Suits(recipe) || !CanPay(recipe)) return false;
        foreach (var needed in recipe.materialsRequired)
        {
            var left = 0L;
            foreach (var stack in GameManager.Instance.dataPlayerCreated.Inventory.materials) left += stack.idItem == needed.idMat ? stack.count : 0;
            foreach (var same in recipe.materialsRequired) left -= same.idMat == needed.idMat ? same.count : 0;
            if (left < 0) return false;
        }
        return true;
    }

    /// <summary>Soul would do, too, but whoever has no gold does not take that for "now".</summary>
    public static bool HasForGold(RecipeData recipe) => HasGoldFor(recipe) && Has(recipe);

    public static bool HasGoldFor(RecipeData recipe) => Owned.GetResourceGold() >= recipe.craftPriceGold;

    /// <summary>What the player has the recipe for, and enough of these materials only as long as he keeps them.</summary>
    public static AccessoryData? MadeWith(Item materials)
    {
        if (materials.type != TypeResources.Materials) return null;
        var left = Owned.GetCountItemByIdItem(materials.type, materials.id) - materials.value;
        return Owned.GetResourceRecipes().Select(static entry => AccessoriesHelper.GetRecipesData(entry.idItem))
            .FirstOrDefault(recipe => SpareAccessories.SuitsClass(recipe.Accessory()!)
                && recipe.materialsRequired.Sum(part => part.idMat == materials.id ? part.count : 0) > left)?.Accessory();
    }

    static bool Suits(RecipeData recipe) =>
        AccessoriesHelper.GetAccessoryData(recipe.idAccessory) is var made && SpareAccessories.SuitsClass(made) && SpareAccessories.SuitsLevel(made);

    static bool CanPay(RecipeData recipe) =>
        CanPay(recipe.craftPriceGold, Owned.GetResourceGold()) || CanPay(recipe.craftPriceSoul, Owned.GetResourceSoul());

    static bool CanPay(int price, long owned) => price > 0 && owned >= price;
}
