/*
 * Fills the manager's tables from text assets, mostly through CSVReader with named columns;
 * equipment alone is split by hand because its lines have no names. Loaders that accept a null
 * text leave the old table untouched when it is missing, and several do the same when the object
 * to fill is absent. Hero, skill and equipment data go into objects that already exist, while most
 * of the others assign a fresh list. Loading again therefore replaces rows instead of doubling
 * them.
 */
namespace Tavro.DesignData;

/// <summary>How the manager's own tables come from their texts. The build does this; the running game only reads the result.</summary>
public sealed partial class ObjectDataManager
{
    /// <summary>One text of levels for each hero.</summary>
    public void LoadDataPlayer(IReadOnlyList<TextAsset> text)
    {
        // The place in the list is the hero's id, so it needs at least MAX_HERO texts in hero
        // order.
        for (var id = 0; id < UtilityGame.MAX_HERO; id++) heroCollection.GetHero(id).LoadDataPlayer(text[id]);
    }

    /// <summary>One text for each skill of the collection, in its order; a missing one leaves its skill as it is.</summary>
    public void LoadDataSkill(IReadOnlyList<TextAsset?> _skillTextAsset, TextAsset skillPriceData)
    {
        for (var i = 0; i < skillCollection.ListSkill.Count; i++)
        {
            // A missing text is passed over before the clearing below, which is why its skill
            // keeps its levels. The list still needs a place for each skill, null or not.
            if (_skillTextAsset[i] is not { } text) continue;
            var levels = skillCollection.ListSkill[i].DataLevel;
            // Emptied in place, so the skill keeps the same list object and a second import
            // doesn't append to the first.
            levels.Clear();
            foreach (var row in CSVReader.Read(text)) levels.Add(new DataSkillLevel(row));
        }
        skillPrice.LoadData(skillPriceData);
    }

    /// <summary>
    /// Reads a line for each level, without column names: look, attack, defence, health, critical damage, gold, soul.
    /// </summary>
    public void LoadDataEquipment(TextAsset? dataEqipment)
    {
        if (dataEqipment is null) return;
        var levels = equipmentCollection.ListEquipmentDataLevel;
        levels.Clear();
        var lines = dataEqipment.Text.Split('\n');
        for (var i = 0; i < lines.Length; i++)
        {
            // Trimming also removes the carriage return left when lines end in CR LF.
            var cells = lines[i].Trim().Split(',');
            // Skips blank lines, such as the one after a final line break, and other short ones. A
            // skipped line adds no level, so the place of a level can differ from its line.
            if (cells.Length < 7) continue;
            try
            {
                levels.Add(new EquipmentDataLevel(
                    Cells.Int(cells[0]), Cells.Float(cells[1]), Cells.Float(cells[2]), Cells.Float(cells[3]), Cells.Float(cells[4]),
                    Cells.Int(cells[5]), Cells.Int(cells[6])));
            }
            catch (FormatException refusal)
            {
                // The cell reader knows neither file nor line. Here i still counts skipped lines,
                // so LineInFile can name the right one.
                throw new TableError(dataEqipment.Name, dataEqipment.LineInFile(i), null, refusal.Message);
            }
        }
    }

    public void LoadInAppPurchaseHero(TextAsset? csvDataPurchaseHero)
    {
        if (csvDataPurchaseHero is null || inAppPurchaseHero is null) return;
        inAppPurchaseHero.purchaseHeroDatas = CSVReader.Rows(csvDataPurchaseHero, static row => new PurchaseHeroData(row));
    }

    /// <summary>Each row adds five thresholds, from attack to poison.</summary>
    public void LoadRateDropTrickMode(TextAsset? csvRateDropTrickMode)
    {
        if (csvRateDropTrickMode is null || rateDropTrickMode is null) return;
        rateDropTrickMode.data = [];
        foreach (var row in CSVReader.Read(csvRateDropTrickMode))
        {
            // One field serves the whole table, so the value of the last row is the one that
            // stays.
            rateDropTrickMode.rate = row.Float("rateDropPotion");
            // Starts again at 0 for each row. Rates of 10, 20, 30, 25 and 15 are stored as 10, 30,
            // 60, 85 and 100; they are not divided by their sum. Row r, counted from 0, fills
            // places 5r to 5r + 4, so the order of the columns below must stay.
            var sum = 0f;
            foreach (var column in (ReadOnlySpan<string>)["rateAttack", "rateArmor", "rateHP", "rateSpeed", "ratePoison"])
                rateDropTrickMode.data.Add(sum += row.Float(column));
        }
    }

    public void LoadStatEnemyRoundData(TextAsset? csvRoundEnemy)
    {
        if (csvRoundEnemy is null || statEnemyRoundData is null) return;
        statEnemyRoundData.data = CSVReader.Rows(csvRoundEnemy, static row => new ItemStatEnemyRoundData(row));
    }

    public void LoadSpinTrickModeData(TextAsset? csvSpinTrickMode)
    {
        if (csvSpinTrickMode is null || spinTrickModeData is null) return;
        spinTrickModeData.data = CSVReader.Rows(csvSpinTrickMode, static row =>
            new ItemSpinLuckyTrickModeData(row.Float("rate"), row.Text("type"), row.Text("value"), 0));
    }

    public void LoadHaloweenTrickOrTreat(TextAsset? dataSpinHalloween)
    {
        if (dataSpinHalloween is null || spinHalloweenData is null) return;
        // An empty increaseValue counts as 0; the length is tested first so that an empty cell is
        // never read as a number.
        spinHalloweenData.dataSpinHalloween = CSVReader.Rows(dataSpinHalloween, static row => new ItemSpinHalloweenData(
            row.Float("rate"), row.Text("type"), row.Text("value"), row.Text("increaseValue").Length > 0 ? row.Int("increaseValue") : 0));
    }

    /// <summary>Both wheels of the trick mode from one table; a colour that cannot be read repeats the one before.</summary>
    public void LoadDifficultTrickMode(TextAsset? csvDifficultTrickMode)
    {
        if (csvDifficultTrickMode is null || spinDifficultMapData is null) return;
        spinDifficultMapData.data = [];
        spinDifficultRewardData.data = [];
        // Shared by both wheels and kept from row to row; all zeros until a first colour is read.
        var colour = new Colour(0, 0, 0, 0);
        foreach (var row in CSVReader.Read(csvDifficultTrickMode))
        {
            // The result goes to a separate variable, so a failed parse can't overwrite the last
            // good colour. An unreadable colorDifficult takes the last colour read, which may be
            // the bonus colour of the row before.
            if (Colour.TryParse(row.Text("colorDifficult"), out var found)) colour = found;
            spinDifficultMapData.data.Add(new ItemSpinDifficultMapData(
                UtilityGame.GetTypeLevelMap(row.Text("difficult")), colour.R, colour.G, colour.B, colour.A));
            // Read after colorDifficult, so an unreadable bonus colour repeats the one just used
            // for the map wheel in this row.
            if (Colour.TryParse(row.Text("colorBonus"), out found)) colour = found;
            spinDifficultRewardData.data.Add(new ItemSpinDifficultRewardData(
                UtilityGame.GetTypeLevelMap(row.Text("bonus")), colour.R, colour.G, colour.B, colour.A));
        }
    }

    public void LoadDataPVP(
        TextAsset rulesPvpDataAsset, TextAsset eloDataAsset, TextAsset betPrizeDataAsset, TextAsset prizeRewardedAsset,
        IReadOnlyList<TextAsset> accessoriesRandom) =>
        managerPvpData.LoadAllPVPData(rulesPvpDataAsset, eloDataAsset, betPrizeDataAsset, prizeRewardedAsset, accessoriesRandom);
}
