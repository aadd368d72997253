/*
 * Parses the CSV texts of the item catalogue into the list fields of this class. Plain tables go
 * through CSVReader.Rows with a row constructor, and the result replaces the old list. Tables that
 * may lose a bad row go through AddReadable, which builds rows one at a time and reports those
 * refused. Accessories, upgrades, crates and stage drops also depend on their neighbours: on
 * running shares, on grouping, or on a position that pairs a row with another text. An index by id
 * is built once and then kept, so the tables must be read before the first lookup.
 */
namespace Tavro.DesignData;

/// <summary>How the tables come from their texts. The build does this; the running game only reads the result.</summary>
public sealed partial class AccessoriesData
{
    public void ReadDataMonsterDrop(TextAsset text) => _monsterDropData = CSVReader.Rows(text, static row => new MonsterDropData(row));

    public void ReadDataRecipes(TextAsset text) => _recipesData = CSVReader.Rows(text, static row => new RecipeData(row));

    public void ReadDataMaterials(TextAsset text) => _materialsData = CSVReader.Rows(text, static row => new MaterialData(row));

    /// <summary>A property that cannot be read is told and left out.</summary>
    public void ReadDataProperties(TextAsset text) => AddReadable(text, _propertiesData = [], static row => new PropertyData(row), static (text, place, why) =>
        Log.Info($"Skip property in row :{place} => {why}"));

    public void ReadDataAccessories(TextAsset text)
    {
        // The weights must be in place for the whole table before any rarity is summed, because a
        // share depends on all rows of its rarity.
        _accessoriesData = CSVReader.Rows(text, static row => new AccessoryData(row));
        // Run this once per reading. FixRate overwrites the weights it reads: weights 1 and 3
        // become 25 and 100, and a second pass would take those as weights.
        foreach (var rarity in Enum.GetValues<RarityType>()) FixRate(rarity);
    }

    /// <summary>Turns the weights of a rarity's accessories into shares in percent, each with those before it.</summary>
    public void FixRate(RarityType rarity) => RateItem.AddUp(
        _accessoriesData.FindAll(accessory => accessory.rarity == rarity),
        static accessory => accessory.fragmentRate,
        static (accessory, share) => accessory.fragmentRate = share * 100);

    /// <summary>The rows of one rarity are its levels, however they are mixed with others.</summary>
    public void ReadDataUpgradeAccessories(TextAsset text)
    {
        // Starts from an empty list, since the loop looks up groups in it and appends levels to
        // those it finds.
        _upgradeAccessoryData = [];
        foreach (var row in CSVReader.Read(text))
        {
            var rarity = (RarityType)row.Int("idRarity");
            // The first row of a rarity opens its group and later rows join it, so the rows of a
            // rarity need not be adjacent, but their order among themselves sets the level.
            var data = _upgradeAccessoryData.Find(other => other.rarity == rarity);
            if (data is null) _upgradeAccessoryData.Add(data = new UpgradeAccessoryData { rarity = rarity });
            data.goldPrices.Add(row.Item("price_1"));
            data.soulPrices.Add(row.Item("price_2"));
            // The count before adding numbers the entry: 0 for the first row of the rarity, 1 for
            // the second. The two price lists grow in step, so one index fits all three.
            data.combineRate.Add(new RateItem(data.combineRate.Count, row.Float("combineRate")));
        }
    }

    public void ReadDataCards(TextAsset text) => _cardsData = CSVReader.Rows(text, static row => new CardData(row));

    public void ReadDataCrystals(TextAsset text) => _crystalsData = CSVReader.Rows(text, static row => new CrystalData(row));

    public void ReadDataCrates(TextAsset text, IReadOnlyList<TextAsset> rates)
    {
        _cratesData = [];
        foreach (var row in CSVReader.Read(text))
        {
            // The count of crates read so far is also the index of the next rate text. With two
            // texts, a third row finds the count at 2 and is refused here, before the list is
            // indexed out of range.
            if (_cratesData.Count == rates.Count) throw row.Wrong(null, "this chest has no table of what is in it");
            _cratesData.Add(new CrateData(row, rates[_cratesData.Count]));
        }
    }

    public void ReadDataFragmentAccessory(TextAsset text) => _fragmentAccessoryData = CSVReader.Rows(text, static row => new FragmentAccessoryData(row));

    public void ReadDataFragmentRarity(TextAsset text) => _fragmentRarityData = CSVReader.Rows(text, static row => new FragmentRarityData(row));

    public void ReadDataChestItem(TextAsset text) => _chestItemData = CSVReader.Rows(text, static row => new ChestItemData(row));

    /// <summary>
    /// The position in the list becomes the id, so reordering the texts renumbers the chests'
    /// rates.
    /// </summary>
    public void ReadDataChestItemRate(IReadOnlyList<TextAsset> texts) =>
        _chestItemRateData = [.. texts.Select(static (text, id) => new ChestItemRate(id, text))];

    public void ReadDataRarityItemData(TextAsset text) => _rarityItemData = CSVReader.Rows(text, static row => new ItemRarityData(row));

    public void ReadBlackMarketData(TextAsset text) => _blackMarketData = CSVReader.Rows(text, static row => new BlackMarketData(row));

    public void ReadKeyItemData(TextAsset text) => _keyItemData = CSVReader.Rows(text, static row => new KeyItemData(row));

    public void ReadDataResetMarket(TextAsset text) => AddReadable(text, _dataResetMarket = [], static row => new DataResetMarket(row), TellLine);

    public void ReadDataRewardUnlockPVE(TextAsset text) => AddReadable(text, _dataRewardUnlock = [], static row => new RewardUnlockPVE(row), TellLine);

    public void ReadSlotInventoryUnlock(TextAsset text) => slotInventoryData = CSVReader.Rows(text, static row =>
        new SlotInventoryData { level = row.Int("level"), slotUnlock = row.Int("slot") });

    public void ReadSlotPurchase(TextAsset text) => slotPurchaseData = CSVReader.Rows(text, static row =>
        new SlotPurchaseData { slot = row.Int("numberSlot"), price = row.Item("priceSlot") });

    /// <summary>One text for each stage, in order.</summary>
    public void ReadDataMapDropRateItemsData(IReadOnlyList<TextAsset> texts)
    {
        // Clearing restarts the numbering, because the count before each add is the stage index.
        // The 34th text gets 33, which is map 2, stage 3, both counted from zero.
        allMapDropData.Clear();
        foreach (var text in texts) allMapDropData.Add(new MapItemDropData(allMapDropData.Count, CSVReader.Read(text)));
    }

    public void ReadDataDropRateItemsData(TextAsset text, List<DropRateData> target)
    {
        // Empties the caller's list in place, so the field that holds it keeps the same object.
        // AddReadable only appends.
        target.Clear();
        AddReadable(text, target, static row => new DropRateData(row), TellLine);
    }

    static void AddReadable<T>(TextAsset text, List<T> target, Func<TableRow, T> read, Action<TextAsset, int, string> tell)
    {
        // Reading the text as a whole stands outside the try: a failure here reaches the caller,
        // and only single rows can be skipped.
        var rows = CSVReader.Read(text);
        for (var place = 0; place < rows.Count; place++)
        {
            try
            {
                // The row is built before Add runs, so a refused row leaves no gap or half-made
                // entry. Exceptions other than TableError are not caught.
                target.Add(read(rows[place]));
            }
            catch (TableError refusal)
            {
                // The place counts data rows from zero, so the first row is told as 0.
                tell(text, place, refusal.Message);
            }
        }
    }

    static void TellLine(TextAsset text, int place, string why) => Log.Error($"{text.Name} Line {place} => {why}");
}
