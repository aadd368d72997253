/*
 * Hands the tables of items, chests, the market and drops to one AccessoriesLoadDataHelper and has
 * it load them. Tables used as they are written come straight from tables.Text. Those that are
 * worked out come from AccessoryImport and DropImport, and pass through tables.Keep on their way.
 */
using Tavro.Core;
using Tavro.DesignData;

namespace Tavro.Baker.Tables;

/// <summary>Everything that can lie in the bag, and where it comes from.</summary>
static class ItemImport
{
    public static void Run(TableFolder tables, ObjectDataManager design, Func<string, bool> hasText)
    {
        var accessories = new AccessoryImport(tables, hasText);
        var drops = new DropImport(tables);
        TextAsset Made(TextAsset text) => tables.Keep(text);
        // The texts stay in their order, and the list is filled at once, so each has been kept
        // before LoadData runs.
        List<TextAsset> All(IReadOnlyList<TextAsset> texts) => [.. texts.Select(text => tables.Keep(text))];
        // LoadData runs once the whole initializer is done, so a further table must be set inside
        // it. Drops of chests and stages are asked for by count: four maps ask for 4 *
        // MAX_STAGE_IN_MAP stages, and a new row raises the number by itself.
        new AccessoriesLoadDataHelper
        {
            dataScriptable = design.accessoriesData,
            accessoriesData = Made(accessories.Accessories()),
            propertiessData = Made(accessories.Properties()),
            recipesData = Made(accessories.Recipes()),
            fragmentAccessoryData = Made(accessories.Pieces()),
            fragmentRarityData = Made(accessories.Scraps()),
            materialsData = tables.Text("items/materials"),
            upgradeAccessoriesData = tables.Text("items/combine"),
            cardsData = tables.Text("items/cards"),
            crystalsData = tables.Text("items/crystals"),
            dataKeyItemData = tables.Text("items/keys"),
            rarityItemData = tables.Text("items/rarity-items"),
            cratesData = tables.Text("items/chests"),
            crateRateData = All(drops.OfChests(tables.Rows("items/chests").Count)),
            chestItemData = tables.Text("items/chest-items"),
            chestItemRateData = All(drops.OfChestsInBag(tables.Rows("items/chest-items").Count)),
            blackMarketData = tables.Text("shop/night-market"),
            dataResetMarket = tables.Text("shop/restocks"),
            dataRewardUnlockPVE = tables.Text("items/first-finds"),
            slotInventoryData = tables.Text("items/slots"),
            slotPurchaseData = tables.Text("items/slot-packs"),
            monsterDropData = Made(drops.KindsOfEnemies()),
            materialsDropData = All(drops.MaterialsOfEnemies()),
            recipesDropData = All(drops.RecipesOfEnemies()),
            mapDropItemsCSVs = All(drops.OfStages(tables.Rows("stages/maps").Count * UtilityGame.MAX_STAGE_IN_MAP)),
        }.LoadData();
    }
}
