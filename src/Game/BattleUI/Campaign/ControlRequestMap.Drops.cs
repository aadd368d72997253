namespace Tavro.BattleUI;

/// <summary>What may be found in the stage: accessories, the rarest first, and behind them materials.</summary>
public sealed partial class ControlRequestMap
{
    public CellList itemsGridRecipes = null!;
    public ScrollView scrollRecipes = null!;

    public IEnumerable<MapRequestItemView> listItemsRecipes => itemsGridRecipes.Cells<MapRequestItemView>();

    public void ShowAccessoriesInMap(TypeLevelMap typeMap, int mapId, int stageId)
    {
        var (places, catalogue) = (ObjectDataManager.Instance.CollectionAccessoryData, ObjectDataManager.Instance.accessoriesData);
        var accessories = Found(places.accessoryCollection, catalogue.AccessoriesDataDict);
        SortByRarity(accessories);
        BaseItem[] items = [.. accessories, .. Found(places.materialCollection, catalogue.MaterialsDataDict)];
        itemsGridRecipes.Show(items, static (MapRequestItemView cell, BaseItem item) => cell.SetItemInventory(item));
        scrollRecipes.ResetPosition();

        List<T> Found<T>(List<AccessoryCollection> collection, Dictionary<int, T> known) =>
        [
            .. from thing in collection
            from place in thing.dropAccessoryCollectionMap
            where (place.typeMap, place.mapId, place.stageId) == (typeMap, mapId, stageId) && known.ContainsKey(thing.id)
            select known[thing.id],
        ];
    }

    static void SortByRarity(List<AccessoryData> accessories)
    {
        for (var i = 1; i < accessories.Count; i++)
            for (var j = 0; j < i; j++)
                if (accessories[j].rarity < accessories[i].rarity)
                    (accessories[i], accessories[j]) = (accessories[j], accessories[i]);
    }
}
