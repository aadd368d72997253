using Tavro.Battle;
using Tavro.Core;
using Tavro.DesignData;

namespace Tavro.Baker.Tables;

/// <summary>Works out where each thing can be found, for players who look for it.</summary>
sealed class FindImport(ObjectDataManager design, StageMaps stages)
{
    readonly AccessoriesData items = design.accessoriesData;

    public void Run()
    {
        Fill(design.collectionAccessoryDataByMap, DropsOfStages);
        Fill(design.collectionAccessoryDataByMonster, DropsOfEnemies);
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
            onShop = design.generalGameData.listItemShopAccessories.Exists(offer => offer.type == type && offer.idItem == id),
            onBlackMarket = items._blackMarketData.Exists(offer => offer.reward.type == type && offer.reward.id == id),
        };
        places.Sort();
        return places;

        List<int> Chests(Func<CrateData, List<RateItem>> contents) =>
            [.. items._cratesData.Where(chest => contents(chest).Exists(entry => entry.idItem == id && entry.rate > 0)).Select(static chest => chest.id)];
    }

    IEnumerable<InfoMapContainItem> DropsOfStages(TypeResources type, int id) =>
        from stage in items.allMapDropData
        from difficulty in stage.dataDrop
        where difficulty.dropGroup.Exists(drops => drops.reward.Exists(reward => reward.type == type && reward.id == id))
        select new InfoMapContainItem(difficulty.typeMap, stage.mapId, stage.stageId);

    /// <summary>The stages whose enemies can leave it.</summary>
    IEnumerable<InfoMapContainItem> DropsOfEnemies(TypeResources type, int id)
    {
        foreach (var difficulty in UtilityGame.listTypeMap)
        {
            var drops = type == TypeResources.Materials ? items.GetDropRateMaterialsData(difficulty) : items.GetDropRateRecipesData(difficulty);
            var enemies = drops.Where(enemy => enemy.GetDropItem(id) is not null).Select(static enemy => enemy.monsterID).ToHashSet();
            for (var map = 0; map < stages.listAllMap.Count; map++)
                foreach (var stage in stages.listAllMap[map].listMapState)
                    if (stage.listEnemyId.Keys.Any(enemies.Contains))
                        yield return new InfoMapContainItem(difficulty, map, stage.stageId);
        }
    }
}
