/*
 * Checks cells against what their readers can handle: kinds of rewards, words from a fixed list,
 * lower bounds that stay below upper ones, and lines that have to follow each other without a gap.
 * Run goes through the private checks one after another and then through a few rules that concern
 * a single table. What is allowed stands in the static lists at the top, so a new rule of the same
 * sort needs just an entry there. The checks share no state and report to mistakes, so their order
 * matters only for the order of the reports.
 */
using Tavro.Core;
using Tavro.DesignData;
using Tavro.Profile;
using static Tavro.Core.TypeResources;

namespace Tavro.Baker.Tables;

/// <summary>Cells that read well and still are not what the screen or the battle behind their table counts on.</summary>
sealed class ReaderCheck(Design design, Mistakes mistakes)
{
    /// <summary>
    /// The first is an index into dataEnemyPVE, the second the exact count of states that the enemy
    /// there has to have.
    /// </summary>
    const int FiveThroated = 31, Heads = 5;

    /// <summary>Tables whose rewards can be paid or shown only if they are of these kinds.</summary>
    static readonly (string Table, TypeResources[] Kinds)[] rewards =
    [
        ("arena/week-prizes", [Resources, Cards, Crystals, KeyItem]),
        ("gifts/welcome-back", [Resources]),
        ("ladder/shop", [Resources, Skin, Accessory, Materials, Recipes, Cards, Crystals, KeyItem, TypeResources.Hero]),
    ];

    /// <summary>Words that code compares, where a misspelt one would only never be equal.</summary>
    static readonly (string Table, string Column, string Words)[] words =
    [
        ("battle/difficulties", "difficult", "easy normal hard extreme nightmare hell"), ("battle/potions", "type", "HP Speed Atk Def"),
        ("battle/revive-prices", "valueGameOver", "gold soul"), ("battle/revive-prices", "valueTimeOver", "gold soul"),
        ("events/pumpkin-wheel", "type", "gold soul skip pumpkin skin"), ("gifts/daily", "isSpecial", "true false"),
        ("gifts/videos", "isSpecial", "true false"), ("items/enemy-drop-amounts", "difficulty", "Easy Normal Hard Extreme Nightmare Hell"),
        ("trick/difficulties", "difficult", "easy normal hard extreme nightmare hell"),
        ("trick/difficulties", "bonus", "easy normal hard extreme nightmare hell"),
        ("trick/wheel", "type", "bonus unlucky"),
    ];

    /// <summary>
    /// Two columns of the same row, of which the first may not be above the second. Equal values
    /// pass.
    /// </summary>
    static readonly (string Table, string Least, string Most)[] bounds =
    [
        ("arena/bets", "goldDefault", "goldMax"), ("arena/bets", "soulDefault", "soulMax"),
        ("battle/videos", "goldRewardMin", "goldRewardMax"), ("battle/videos", "soulRewardMin", "soulRewardMax"),
        ("battle/videos", "staminaRewardMin", "staminaRewardMax"), ("items/enemy-drop-amounts", "least", "most"),
        ("items/chest-contents", "least", "most"), ("survival/prize", "minTime", "maxTime"),
    ];

    public void Run()
    {
        CheckKinds();
        CheckNumbers();
        CheckBots();
        CheckRanks();
        // Upper and lower case count: 'easy' fits the first table here, but not
        // items/enemy-drop-amounts, which wants 'Easy'. An empty cell is none of the words either,
        // and is reported.
        foreach (var (table, column, known) in words)
            foreach (var row in Rows(table))
                if (!known.Split(' ').Contains(row.Text(column))) mistakes.Add(row, column, $"'{row.Text(column)}' is none of {known.Replace(" ", ", ")}");
        foreach (var row in Rows("events/pumpkin-wheel"))
            if (row.Text("type") == "skin" && !IsCostume(row.Text("value"))) mistakes.Add(row, "value", $"there is no costume {row.Text("value")}");
        // Groups keep the order of the table, so Last is the line written last for a hero,
        // whatever its level. The climb therefore has to be written upwards.
        foreach (var steps in Rows("events/long-climb").GroupBy(static row => row.Int("hero")))
            if (steps.Last().Int("levelRequired") != UtilityGame.MAX_HERO_LEVEL + 1)
                mistakes.Add(steps.Last(), "levelRequired", $"the climb is won at level {UtilityGame.MAX_HERO_LEVEL + 1}, and its last step should be there");
        // The states are counted over the whole enemy, so there is no single row to blame and the
        // mistake goes to the table's first line.
        if (design.Data.dataEnemyPVE[FiveThroated].dataLevel.dataState.Count != Heads)
            mistakes.Add("tables/enemies/second-states.csv", 1, $"Enemy {FiveThroated} needs a state for each of its {Heads} heads.");
    }

    void CheckKinds()
    {
        // Columns are found by how their names begin, so a further reward column is checked
        // without a change here. Of several wrong items in one cell, the first is reported.
        foreach (var (table, kinds) in rewards)
            foreach (var row in Rows(table))
                foreach (var column in row.Keys.Where(static column => column.StartsWith("reward", StringComparison.Ordinal)))
                    if (row.Items(column).Find(item => !kinds.Contains(item.type)) is { } other)
                        mistakes.Add(row, column, $"{other.type} cannot be given here, only {string.Join(", ", kinds)}");
    }

    void CheckNumbers()
    {
        foreach (var (table, least, most) in bounds)
            foreach (var row in Rows(table))
                if (row.IntOrZero(least) > row.IntOrZero(most)) mistakes.Add(row, least, $"{row.Text(least)} is more than {row.Text(most)}, the most");
        // Zipping the rows with themselves moved by one pairs each with the one before: 0 to 100
        // has to be followed by a line from 100. A single row makes no pair and passes.
        foreach (var (before, row) in Rows("events/midwinter-bank").Zip(Rows("events/midwinter-bank").Skip(1)))
            if (row.Int("from") != before.Int("to")) mistakes.Add(row, "from", $"the line before goes up to {before.Text("to")}");
        // Of four parts between colons, the last two are the bounds, and each may be a list. For
        // 1~5 and 3~4, 1 against 3 passes and 5 against 4 is reported. A cell with another count
        // of parts is passed over.
        foreach (var row in Rows("gifts/videos"))
            if (row.Text("rewardRange_0").Split(':') is [_, _, var least, var most]
                && least.Split('~').Zip(most.Split('~')).Any(static ends => float.Parse(ends.First) > float.Parse(ends.Second)))
                mistakes.Add(row, "rewardRange_0", $"{least}:{most} is upside down");
    }

    void CheckBots()
    {
        foreach (var rows in Rows("arena/bots").GroupBy(static row => row.Int("hero")))
        {
            // Ranges of bots share their ends: 0~10 is followed by 10~20, and a hero's first has
            // to start at 0.
            var next = 0;
            foreach (var row in rows)
            {
                // What is upside down is told elsewhere.
                if (row.Ints("level") is not [var from, var to] || from > to) return;
                if (from != next) mistakes.Add(row, "level", $"it should go on from level {next}");
                next = to;
            }
            // The upper end lies outside its range, so the last one has to reach MAX_HERO_LEVEL +
            // 1 for the highest level to have a bot.
            if (next <= UtilityGame.MAX_HERO_LEVEL) mistakes.Add(rows.Last(), "level", $"it should go on up to {UtilityGame.MAX_HERO_LEVEL + 1}");
        }
    }

    void CheckRanks()
    {
        // Unlike the levels of bots, ranks include both ends and start at 1: 1~10 is followed by
        // 11~20.
        var next = 1;
        foreach (var row in Rows("arena/week-prizes"))
        {
            // A refused row leaves next as it was, so the rows after it are still measured against
            // the last good one.
            if (row.Ints("rank") is not [var from, var to] || from != next || to < from)
                mistakes.Add(row, "rank", $"it should go on from rank {next}, like {next}~{next + 9}");
            else next = to + 1;
        }
    }

    /// <summary>
    /// Written as hero_skin, so 3_1 asks for skin 1 of hero 3. The hero's range is tested before
    /// GetSkinData is asked, so that no number outside it gets there.
    /// </summary>
    bool IsCostume(string cell) =>
        cell.Split('_') is [var first, var second] && int.TryParse(first, out var hero) && int.TryParse(second, out var skin)
        && hero is >= 0 and < UtilityGame.MAX_HERO && design.Data.GetSkinData(hero, skin) is not null;

    List<TableRow> Rows(string table) => design.Tables.Rows(table);
}
