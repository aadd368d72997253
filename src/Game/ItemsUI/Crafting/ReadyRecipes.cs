namespace Tavro.ItemsUI;

/// <summary>Which recipes wear a red dot: those for this hero whose materials are there, and one of whose prices can be paid.</summary>
public static class ReadyRecipes
{
    static ResourcesUtil Owned => ResourcesUtil.Instance;

    /// <summary>Asked every second, of a bag in which copies lie side by side.</summary>
    public static bool Any
    {
        get
        {
            var (catalogue, before) = (ObjectDataManager.Instance.accessoriesData.RecipesDataDict, -1);
            foreach (var entry in Owned.GetResourceRecipes())
            {
                if (entry.idItem != before && catalogue.TryGetValue(entry.idItem, out var recipe) && Has(recipe)) return true;
                before = entry.idItem;
            }
            return false;
        }
    }

    /// <summary>Asked for each cell that scrolls into view, so it leaves no garbage.</summary>
    public static bool Has(RecipeData recipe)
    {
        var made = AccessoriesHelper.GetAccessoryData(recipe.idAccessory);
        if (!SpareAccessories.SuitsClass(made) || !SpareAccessories.SuitsLevel(made)) return false;
        if (!CanPay(recipe.craftPriceGold, Owned.GetResourceGold()) && !CanPay(recipe.craftPriceSoul, Owned.GetResourceSoul())) return false;
        foreach (var needed in recipe.materialsRequired)
        {
            var left = 0L;
            foreach (var stack in GameManager.Instance.dataPlayerCreated.Inventory.materials) left += stack.idItem == needed.idMat ? stack.count : 0;
            foreach (var same in recipe.materialsRequired) left -= same.idMat == needed.idMat ? same.count : 0;
            if (left < 0) return false;
        }
        return true;
    }

    static bool CanPay(int price, long owned) => price > 0 && owned >= price;
}
