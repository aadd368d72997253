/*
 * Gathers the texts of the item tables and feeds each to its reader on one AccessoriesData. The
 * owner sets the required members, then calls LoadData, which fills the target in place. Where a
 * table comes as a list of texts, the position carries meaning: a crate row, a chest, a stage or a
 * difficulty. ReadDrops pairs the difficulty texts with their target lists by that position.
 */
namespace Tavro.DesignData;

/// <summary>The texts of the item catalogue, and the order in which they are read.</summary>
public sealed class AccessoriesLoadDataHelper
{
    /// <summary>
    /// Required members must be set in the object initializer, so a text that was forgotten fails
    /// at compile time.
    /// </summary>
    public required TextAsset monsterDropData;
    public required TextAsset materialsData;
    public required TextAsset recipesData;
    public required TextAsset propertiessData;
    public required TextAsset accessoriesData;
    public required TextAsset upgradeAccessoriesData;
    public required TextAsset cardsData;
    public required TextAsset crystalsData;
    public required TextAsset cratesData;

    /// <summary>One for each row of <see cref="cratesData"/>.</summary>
    public required IReadOnlyList<TextAsset> crateRateData;
    public required TextAsset blackMarketData;
    public required TextAsset dataResetMarket;
    public required TextAsset dataRewardUnlockPVE;
    public required TextAsset dataKeyItemData;
    public required TextAsset fragmentAccessoryData;
    public required TextAsset fragmentRarityData;
    public required TextAsset chestItemData;

    /// <summary>From easy, which no stage has, to hell.</summary>
    public required IReadOnlyList<TextAsset> materialsDropData;

    /// <summary>From easy, which no stage has, to hell.</summary>
    public required IReadOnlyList<TextAsset> recipesDropData;
    /// <summary>
    /// Its rows must rise by level, since the slot lookups stop at the first row that fits.
    /// </summary>
    public required TextAsset slotInventoryData;
    public required TextAsset slotPurchaseData;
    public required TextAsset rarityItemData;

    /// <summary>One for each campaign stage.</summary>
    public required IReadOnlyList<TextAsset> mapDropItemsCSVs;

    /// <summary>One for each chest.</summary>
    public required IReadOnlyList<TextAsset> chestItemRateData;
    /// <summary>
    /// The object to fill; LoadData changes it and returns nothing.
    /// </summary>
    public required AccessoriesData dataScriptable;

    /// <summary>
    /// No exception is caught here: if a reader throws, the tables after it keep their former
    /// contents while those before it are already replaced.
    /// </summary>
    public void LoadData()
    {
        var data = dataScriptable;
        data.ReadDataMonsterDrop(monsterDropData);
        data.ReadDataRecipes(recipesData);
        data.ReadDataMaterials(materialsData);
        data.ReadDataProperties(propertiessData);
        data.ReadDataAccessories(accessoriesData);
        data.ReadDataUpgradeAccessories(upgradeAccessoriesData);
        data.ReadDataCards(cardsData);
        data.ReadDataCrystals(crystalsData);
        // Both texts go in together because each crate is built from its row and the rate text at
        // the same position.
        data.ReadDataCrates(cratesData, crateRateData);
        data.ReadDataFragmentAccessory(fragmentAccessoryData);
        data.ReadDataFragmentRarity(fragmentRarityData);
        data.ReadDataChestItem(chestItemData);
        data.ReadDataChestItemRate(chestItemRateData);
        data.ReadDataRarityItemData(rarityItemData);
        // The targets must stand in the order of the texts, easy to hell. A swap would raise no
        // error but would give one difficulty the drops of another.
        ReadDrops(materialsDropData,
            data._easyDropMaterialsData, data._normalDropMaterialsData, data._hardDropMaterialsData,
            data._extremeDropMaterialsData, data._nightmareDropMaterialsData, data._hellDropMaterialsData);
        // Same order as for materials, with the recipe lists as targets.
        ReadDrops(recipesDropData,
            data._easyDropRecipesData, data._normalDropRecipesData, data._hardDropRecipesData,
            data._extremeDropRecipesData, data._nightmareDropRecipesData, data._hellDropRecipesData);
        data.ReadBlackMarketData(blackMarketData);
        data.ReadKeyItemData(dataKeyItemData);
        data.ReadDataResetMarket(dataResetMarket);
        data.ReadDataRewardUnlockPVE(dataRewardUnlockPVE);
        data.ReadSlotInventoryUnlock(slotInventoryData);
        data.ReadSlotPurchase(slotPurchaseData);
        // The order of these texts fixes the index by which a stage finds its drops, so a text
        // left out shifts all later stages.
        data.ReadDataMapDropRateItemsData(mapDropItemsCSVs);
    }

    void ReadDrops(IReadOnlyList<TextAsset> texts, params ReadOnlySpan<List<DropRateData>> targets)
    {
        // The number of targets sets the count: six lists need at least six texts, or the index
        // fails, and further texts are not read. The text at index 2 fills the hard list.
        for (var i = 0; i < targets.Length; i++) dataScriptable.ReadDataDropRateItemsData(texts[i], targets[i]);
    }
}
