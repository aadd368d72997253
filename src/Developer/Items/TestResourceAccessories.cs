/*
 * Exercises the player's resources with random picks and logs the outcome as JSON. AddTest and
 * SubTest change what is owned and then log the list again, while GetTest only reads.
 */
namespace Tavro.Developer;

/// <summary>Tries the bag: adds and removes things at random, and writes what is owned into the log.</summary>
public sealed class TestResourceAccessories : Component
{
    /// <summary>
    /// Ids 0, 1 and 2 are drawn, so the catalogue needs entries for these.
    /// </summary>
    const int FirstIds = 3;

    static ResourcesUtil Owned => ResourcesUtil.Instance;

    public void AddTest()
    {
        var (id, amount) = (RandNumber.Random(0, FirstIds), RandNumber.Random(1, 5));
        Log.Info($"{TypeResources.Accessory}  {id}  {amount}");
        Owned.AddResource(TypeResources.Accessory, id, amount, true);
        Log.Error(Json.Write(Owned.GetResourceAccessory()));
    }

    public void SubTest()
    {
        (TypeResources Kind, Func<IReadOnlyList<ItemAccessories>> Items)[] kinds =
        [
            (TypeResources.Materials, Owned.GetResourceMaterials), (TypeResources.Accessory, Owned.GetResourceAccessory),
            (TypeResources.Cards, Owned.GetResourceCards), (TypeResources.Crystals, Owned.GetResourceCrystals),
            (TypeResources.Recipes, Owned.GetResourceRecipes),
        ];
        // The table holds getters, not lists, so only the chosen kind is read. The amount is 1 or
        // 2.
        var ((kind, items), amount) = (kinds[RandNumber.Random(0, kinds.Length)], RandNumber.Random(1, 3));
        // Covers a missing list as well as an empty one, from which no entry could be drawn.
        if (items() is not { Count: > 0 } owned)
        {
            Log.Info($"There are no {kind} to remove.");
            return;
        }
        var entry = owned[RandNumber.Random(0, owned.Count)];
        Log.Info($"Sub :{kind}  {entry.idOnInventory}");
        // Removal goes by the entry's id in the inventory, whereas AddTest adds by catalogue id.
        Owned.SubResource(kind, entry.idOnInventory, amount, true);
        // Calls the getter again, to log the state after the removal.
        Log.Error(Json.Write(items()));
    }

    public void GetTest()
    {
        GetAccessoriesPlayer();
        // One id is looked up in five catalogues, so the entries logged need have nothing else in
        // common.
        var id = RandNumber.Random(0, FirstIds);
        Log.Info(id);
        Log.Info(Json.Write(AccessoriesHelper.GetAccessoryData(id)));
        Log.Info(Json.Write(AccessoriesHelper.GetCardData(id)));
        Log.Info(Json.Write(AccessoriesHelper.GetCrystalData(id)));
        Log.Info(Json.Write(AccessoriesHelper.GetMaterialsData(id)));
        Log.Info(Json.Write(AccessoriesHelper.GetRecipesData(id)));
    }

    public void GetAccessoriesPlayer() => Log.Error(Json.Write(Owned.GetResourceMaterials()));
}
