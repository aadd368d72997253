/*
 * Checks that what is sold or given away has a price, a known text and sensible steps from one row
 * to the next, and adds what fails to the shared Mistakes. Run first calls the checks for packs,
 * achievements and names, then goes through prices, texts and store ids itself. Cells are read as
 * table rows, while pack ids and achievement types are looked up in design.Data. Packs and
 * achievements are compared with their neighbours, so the order of rows in those tables matters.
 */
using Tavro.DesignData;
using Tavro.Rewards;

namespace Tavro.Baker.Tables;

/// <summary>Shops, gifts and events.</summary>
sealed class OfferCheck(Design design, Mistakes mistakes)
{
    readonly ObjectDataManager general = design.Data;

    /// <summary>The columns with what a product of the store costs.</summary>
    static readonly string[] prices = ["price", "priceUsd", "moneyPrice", "money_price"];

    public void Run()
    {
        CheckPacks();
        CheckAchievements();
        CheckNames();
        // An empty currency cell is accepted as long as one of the money columns holds more than
        // 0, so a row may be sold for either.
        foreach (var (table, column) in sold)
            foreach (var row in Rows(table))
                if (row.Text(column).Length == 0 && !prices.Any(price => row.FloatOrZero(price) > 0)) mistakes.Add(row, column, "it has no price");
        foreach (var row in Rows("offers/packages").Concat(Rows("offers/savings")))
        {
            // The name is turned into a text key: "Big Pack" is looked up as big_pack.
            var key = row.Text("name").ToLowerInvariant().Replace(' ', '_');
            if (!design.Names.Texts.ContainsKey(key)) mistakes.Add(row, "name", $"content/texts/English.txt has no text '{key}'");
        }
        // An id used three times gives one message, which stands at the last use and points to the
        // first. Uses are counted by cell, so two android columns of one row with the same id
        // clash as well.
        foreach (var product in Products().GroupBy(static offer => offer.Id).Where(static offers => offers.Count() > 1))
            mistakes.Add(product.Last().Row, product.Last().Column,
                $"'{product.Key}' is sold in line {product.First().Row.Line} of {product.First().Row.File} already");
        // Products yields an entry for each filled android cell, so a row with two ids and no
        // price is reported twice.
        foreach (var (id, row, column) in Products())
            if (!prices.Any(price => row.FloatOrZero(price) > 0)) mistakes.Add(row, column, $"'{id}' has no price");
    }

    /// <summary>What is sold for a currency, or else for money.</summary>
    static readonly (string Table, string Column)[] sold =
    [
        ("items/chests", "priceSingle"), ("items/chests", "priceMulti"), ("items/slot-packs", "priceSlot"), ("shop/restocks", "resetPrices"),
        ("shop/things", "price"), ("shop/night-market", "price"), ("events/midwinter-stall", "price"), ("events/pumpkin-stall", "price"),
        ("events/swap-stall", "price_0"), ("ladder/shop", "price"),
    ];

    void CheckPacks()
    {
        // Both followers must exist as an idPack in the game data, so even the last pack of a
        // chain has to point to a real one.
        foreach (var row in Rows("offers/limited"))
            foreach (var next in (string[])["idPackNextNotBuy", "idPackNextBuy"])
                if (!general.listLimitedOfferData.Exists(offer => offer.idPack == row.Int(next))) mistakes.Add(row, next, $"there is no pack {row.Int(next)}");
        // Packs without a price are left out, which also keeps WorthOf from dividing by zero. The
        // rest must stand from cheap to dear within their typeResource, and give more for the
        // money each time. After 100 for a price of 1, a pack of 550 for 5 is worth 110 and
        // passes, but 500 for 5 stays at 100 and is reported.
        foreach (var kind in Rows("shop/packs").Where(static row => row.Float("price") > 0).GroupBy(static row => row.Text("typeResource")))
            foreach (var (before, row) in kind.Zip(kind.Skip(1)))
                if (row.Float("price") <= before.Float("price")) mistakes.Add(row, "price", $"the smaller pack, {before.Text("name")}, costs no less");
                else if (WorthOf(row) <= WorthOf(before)) mistakes.Add(row, "price", $"for its money the smaller pack, {before.Text("name")}, gives more");
        // The stated percentage may be off by 1 to allow for rounding: a bonus of 20 on 60 is
        // 33.3, so 33 passes and 35 does not.
        foreach (var row in Rows("shop/packs"))
            if (100 * row.Float("bonusValue") / row.Float("originalValue") is var share && Math.Abs(share - row.Float("percentBonus")) > 1)
                mistakes.Add(row, "percentBonus", $"{row.Text("bonusValue")} are {share:0} % of {row.Text("originalValue")}");
        var heroPacks = Rows("offers/hero-packs");
        // The first row sets the stages for the others. With no rows the loop body does not run,
        // so heroPacks[0] is not read.
        foreach (var row in heroPacks)
            if (row.Text("stageShow") != heroPacks[0].Text("stageShow"))
                mistakes.Add(row, "stageShow", $"all hero packs take turns from the same stages on, {heroPacks[0].Text("stageShow")}");
    }

    static float WorthOf(TableRow pack) => (pack.Float("originalValue") + pack.Float("bonusValue")) / pack.Float("price");

    void CheckAchievements()
    {
        // Texts are compared, not numbers: a reward_value of 50 needs exactly Resources:Soul:50.
        foreach (var row in Rows("gifts/achievements"))
            if (row.Text("reward") != $"Resources:Soul:{row.Text("reward_value")}")
                mistakes.Add(row, "reward_value", $"players read {row.Text("reward_value")} soul, and get {row.Text("reward")}");
        // Neighbours of one type must ask for more and more steps, so 10, 50, 50 fails at the
        // third. The two flags are read from the later row only, and types that begin with Map are
        // exempt.
        foreach (var type in Rows("gifts/achievements").GroupBy(static row => row.Text("type")))
            foreach (var (before, row) in type.Zip(type.Skip(1)))
                if (row.Flag("is_incremental") && row.Flag("is_compare_greater") && row.Int("total_steps") <= before.Int("total_steps")
                    && !type.Key.StartsWith("Map", StringComparison.Ordinal))
                    mistakes.Add(row, "total_steps", $"the achievement before it asks for {before.Int("total_steps")} already");
        if (general.listAchievement.Exists(static achievement => achievement.type == AchievementType.None))
            mistakes.Add("tables/gifts/achievements.csv", 1, "An achievement has a type that the game does not know.");
    }

    void CheckNames()
    {
        // The two lengths are added without a space between them: 8 and 7 letters pass, 8 and 8 do
        // not.
        foreach (var row in Rows("ladder/names").Concat(Rows("heroes/names")))
            if (row.Text("firstName").Length + row.Text("lastName").Length > 15)
                mistakes.Add(row, "firstName", "a first and a last name may have 15 letters together");
    }

    /// <summary>What the store sells under an id of its own.</summary>
    IEnumerable<(string Id, TableRow Row, string Column)> Products() =>
        from table in (string[])["offers/packages", "offers/limited", "offers/savings", "offers/hero-packs", "offers/starter", "offers/first-purchase",
            "offers/growing-up", "offers/growing-up-fast", "shop/packs", "shop/costumes", "shop/things", "shop/night-market", "heroes/sale"]
        from row in Rows(table)
        from cell in row
        where cell.Key.Contains("android", StringComparison.OrdinalIgnoreCase) && cell.Value.Length > 0
        select (cell.Value, row, cell.Key);

    List<TableRow> Rows(string table) => design.Tables.Rows(table);
}
