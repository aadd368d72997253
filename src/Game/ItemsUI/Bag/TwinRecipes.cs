namespace Tavro.ItemsUI;

/// <summary>Recipes take a place each, however many are alike, and so fill the bag by themselves. One of each kind stays.</summary>
public static class TwinRecipes
{
    public static IEnumerable<ItemAccessories> Among(IEnumerable<ItemAccessories> recipes) =>
        recipes.GroupBy(static recipe => recipe.idItem).SelectMany(static alike => alike.Skip(1));
}
