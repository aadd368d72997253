/*
 * Goes through lists of tables and columns, with a loop in Run for each kind of rule, and adds
 * what breaks a rule to the shared Mistakes. To put another table under a rule, add it to the list
 * that the loop reads; Run itself can stay as it is. Some expected counts come from constants of
 * UtilityGame, so a change there also changes how many rows the tables need. The loops do not
 * depend on one another.
 */
using Tavro.Core;
using Tavro.DesignData;

namespace Tavro.Baker.Tables;

/// <summary>
/// Looks at tables as a whole: the game finds some rows by their place, and others by adding up chances.
/// </summary>
sealed class OrderCheck(Design design, Mistakes mistakes)
{
    /// <summary>Tables whose rows are found by their place, with the column that says so.</summary>
    static readonly (string Table, string Column)[] byPlace =
    [
        ("heroes/heroes", "id"), ("skills/tree", "index"), ("enemies/enemies", "id"), ("stages/maps", "id"), ("items/accessories", "id"),
        ("items/materials", "id"), ("items/chests", "id"), ("items/chest-items", "id"), ("items/keys", "id"), ("battle/power-ups", "levelMap"),
        ("battle/revive-prices", "level"), ("battle/videos", "level"), ("offers/packages", "id"), ("offers/savings", "id"),
        ("gifts/achievements", "id"), ("gifts/quests", "id"), ("gifts/welcome-back", "id"), ("gifts/online", "id"), ("ladder/ranks", "id"),
        ("shop/members", "id"), ("survival/growth", "id"), ("trick/maps", "round"), ("events/swap-stall", "id"), ("events/pumpkin-stall", "Id"),
    ];

    /// <summary>
    /// Answers from the same list that Run checks, so a table added there is both checked and known
    /// here as one whose rows must keep their places.
    /// </summary>
    public static bool IsByPlace(string table) => byPlace.Any(entry => entry.Table == table);

    /// <summary>How many rows a table must have for the game to work.</summary>
    static readonly (string Table, int Rows, string Why)[] counts =
    [
        ("heroes/heroes", UtilityGame.MAX_HERO, "classes"), ("skills/tree", UtilityGame.MAX_SKILL, "nodes"), ("skills/skills", 48, "skills"),
        ("battle/difficulties", 7, "difficulties"), ("battle/potions", 4, "potions"),
        ("items/rarities", 6, "rarities"), ("items/enemy-drop-amounts", 6, "difficulties"), ("shop/members", 7, "tiers"),
        ("gifts/videos", UtilityGame.MAX_VIDEO_MAIN, "videos"), ("gifts/welcome-back", 4, "gifts"), ("gifts/thank-yous", 6, "tiers with a price"),
    ];

    /// <summary>Tables with a row for each stage of the campaign.</summary>
    static readonly string[] byStage = ["stages/stages", "battle/power-ups", "battle/revive-prices", "battle/videos"];

    /// <summary>Chances that must add up to all there is.</summary>
    static readonly (string Table, string Column, float Sum)[] chances =
        [("battle/potions", "rateDrop", 1), ("survival/videos", "rate", 1), ("trick/videos", "rate", 1)];

    /// <summary>Numbers that rise from row to row.</summary>
    static readonly (string Table, string Column)[] rising =
    [
        ("items/slots", "level"), ("items/slots", "slot"), ("survival/growth", "time"), ("survival/difficulty", "timeChange"),
        ("gifts/thank-yous", "slot"), ("events/wheel-gifts", "roll"), ("offers/growing-up", "level"), ("offers/growing-up-fast", "level"),
    ];

    /// <summary>Columns of ranges like 4~10.</summary>
    static readonly (string Table, string Column)[] ranges =
    [
        ("arena/bots", "level"), ("arena/week-prizes", "rank"), ("survival/videos", "value"), ("survival/videos", "valueIncrease"),
        ("trick/videos", "value"), ("trick/videos", "valueIncrease"),
    ];

    public void Run()
    {
        foreach (var (table, column) in byPlace)
        {
            // Counting starts at 0, and place has already moved on when the message is built,
            // hence place - 1. With ids 0, 1, 3 the third row fails and the message asks for 2.
            var place = 0;
            foreach (var row in Rows(table))
                if (row.Int(column) != place++)
                {
                    mistakes.Add(row, column, $"{place - 1} should stand here: the game finds this row by its place");
                    // One missing row shifts those after it, so only the first wrong place is
                    // reported for a table.
                    break;
                }
        }
        // The number of stages follows from the maps: another map asks for MAX_STAGE_IN_MAP more
        // rows in each table of byStage.
        var stages = Rows("stages/maps").Count * UtilityGame.MAX_STAGE_IN_MAP;
        // A table without rows is passed over here, since the message needs a last row to point
        // to.
        foreach (var (table, count, what) in counts.Concat(byStage.Select(table => (table, stages, "stages"))))
            if (Rows(table) is { Count: > 0 } rows && rows.Count != count)
                mistakes.Add(rows[^1].File, rows[^1].Line, $"There are {rows.Count} rows for {count} {what}.");
        // The "is var" patterns only give names to the rows and their sum. The tolerance forgives
        // float rounding, but not shares that were cut short: three rows of 0.33 make 0.99 and are
        // reported.
        foreach (var (table, column, sum) in chances)
            if (Rows(table) is var rows && rows.Sum(row => row.Float(column)) is var all && Math.Abs(all - sum) > 0.0001)
                mistakes.Add(rows[^1], column, $"all rows together are {all:0.###} and should be {sum}");
        // Skipping one row pairs each row with the one before it. Equal numbers are a mistake too,
        // so 10, 20, 20 fails at the third row.
        foreach (var (table, column) in rising)
            foreach (var (before, row) in Rows(table).Zip(Rows(table).Skip(1)))
                if (row.Float(column) <= before.Float(column))
                    mistakes.Add(row, column, $"{row.Text(column)} should be more than {before.Text(column)} in the line before");
        // Only a cell of exactly two parts is compared, so a single number is passed over. 4~4 is
        // accepted, and 10~4 is reported.
        foreach (var (table, column) in ranges)
            foreach (var row in Rows(table))
                if (row.Text(column).Split('~') is [var low, var high] && float.Parse(low) > float.Parse(high))
                    mistakes.Add(row, column, $"{row.Text(column)} is upside down");
        // With three maps, 20, 60, 100 passes, and so does 20, 20, 100, because equal neighbours
        // keep the order; 60, 20, 100 fails. The count is tested first, so a list that is too
        // short is reported before its last number is looked at.
        foreach (var row in Rows("trick/maps"))
            if (row.Ints("rate") is var rates && (rates.Count != Rows("stages/maps").Count || rates[^1] != 100 || !rates.SequenceEqual(rates.Order())))
                mistakes.Add(row, "rate", "it needs a number for each map that rises to 100");
        foreach (var sheet in design.Tables.Unused) mistakes.Add(sheet.File, 1, "Nothing reads this table. Is its name right?");
    }

    List<TableRow> Rows(string table) => design.Tables.Rows(table);
}
