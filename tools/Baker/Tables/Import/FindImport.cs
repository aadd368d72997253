using Tavro.Battle;
using Tavro.Core;
using Tavro.DesignData;

namespace Tavro.Baker.Tables;

/// <summary>Works out where each thing can be found, for players who look for it.</summary>
sealed class FindImport(ObjectDataManager design, StageMaps stages)
{
    /// <summary>A stage is good for a thing if it yields this share of what the best stage does that is no harder.</summary>
    const float GoodShare = .5f;

    readonly AccessoriesData items = design.accessoriesData;

    public void Run()
    {
        Fill(design.collectionAccessoryDataByMap, DropsOfStages);
        Fill(design.collectionAccessoryDataByMonster, DropsOfEnemies);
        foreach (var places in design.collectionAccessoryDataByMap.accessoryCollection) PutBestFirst(TypeResources.Recipes, places);
        foreach (var places in design.collectionAccessoryDataByMap.materialCollection) PutBestFirst(TypeResources.Materials, places);
    }

    void Fill(CollectionAccessoryData places, Func<TypeResources, int, IEnumerable<InfoMapContainItem>> drops)
    {
        places.accessoryCollection = [.. items._recipesData.Select(recipe => Places(TypeResources.Recipes, recipe.id, drops))];
        places.materialCollection = [.. items._materialsData.Select(material => Places(TypeResources.Materials, material.id, drops))];
    }

    AccessoryCollection Places(TypeResources type, int id, Func<TypeResources, int, IEnumerable<InfoMapContainItem>> drops)
    {
        var material = type == TypeResources.Materials;
        var places = new AccessoryCollection
        {
            id = id,
            cratesSingle = Chests(chest => material ? chest.singleRateMaterials : chest.singleRateRecipes),
            cratesMulti = Chests(chest => material ? chest.multiRateMaterials : chest.multiRateRecipes),
            dropAccessoryCollectionMap = [.. drops(type, id)],
            onShop = design.listItemShopAccessories.Exists(offer => offer.type == type && offer.idItem == id),
            onBlackMarket = items._blackMarketData.Exists(offer => offer.reward.type == type && offer.reward.id == id),
        };
        places.Sort();
        return places;

        List<int> Chests(Func<CrateData, List<RateItem>> contents) =>
            [.. items._cratesData.Where(chest => contents(chest).Exists(entry => entry.idItem == id && entry.rate > 0)).Select(static chest => chest.id)];
    }

    /// <summary>The very first stage drops nothing, whatever its table says.</summary>
    IEnumerable<InfoMapContainItem> DropsOfStages(TypeResources type, int id) =>
        from stage in items.allMapDropData.Skip(1)
        from difficulty in stage.dataDrop
        where difficulty.dropGroup.Exists(drops => drops.reward.Exists(reward => reward.type == type && reward.id == id))
        select new InfoMapContainItem(difficulty.typeMap, stage.mapId, stage.stageId);

    /// <summary>The good stages, then the poor ones, then those that give it only once; in each the easiest first, which are open first.</summary>
    void PutBestFirst(TypeResources type, AccessoryCollection places)
    {
        var yields = places.dropAccessoryCollectionMap.ToDictionary(static place => place, place => Yield(type, places.id, place));
        places.dropAccessoryCollectionMap =
        [
            .. from place in places.dropAccessoryCollectionMap
            let best = yields.Where(other => other.Key.typeMap <= place.typeMap).Max(static other => other.Value)
            orderby yields[place] == 0, yields[place] < best * GoodShare, place.typeMap
            select place,
        ];
    }

    /// <summary>How many a hundred battles bring, without what is given once and for all.</summary>
    float Yield(TypeResources type, int id, InfoMapContainItem place) =>
        items.allMapDropData[place.mapId * UtilityGame.MAX_STAGE_IN_MAP + place.stageId].GetDataDropByTypeMap(place.typeMap)!
            .Where(static drops => !Loot.IsSure(drops)).Sum(drops => drops.Of(type, id).Yield);

    /// <summary>The stages whose enemies can leave it.</summary>
    IEnumerable<InfoMapContainItem> DropsOfEnemies(TypeResources type, int id)
    {
        foreach (var difficulty in UtilityGame.listTypeMap)
        {
            var drops = type == TypeResources.Materials ? items.GetDropRateMaterialsData(difficulty) : items.GetDropRateRecipesData(difficulty);
            var enemies = drops.Where(enemy => enemy.Likely.Any(drop => drop.idItem == id)).Select(static enemy => enemy.monsterID).ToHashSet();
            for (var map = 0; map < stages.listAllMap.Count; map++)
                foreach (var stage in stages.listAllMap[map].listMapState)
                    if (stage.listEnemyId.Keys.Any(enemies.Contains))
                        yield return new InfoMapContainItem(difficulty, map, stage.stageId);
        }
    }
}
