/*
 * Holds the numbers of the tables in use against the ranges written for their columns, and reports
 * strays as mistakes. Read turns the text in Ranges into a lookup by table and column when the
 * check is built. Run then takes table after table, sends cells with a range to Look, and columns
 * without one to LookForNumbers. Ends of ranges may be words, which End turns into numbers taken
 * from the game's limits or from the length of other tables.
 */
using System.Text.RegularExpressions;
using Tavro.Core;
using Tavro.DesignData;

namespace Tavro.Baker.Tables;

/// <summary>
/// Every number has to make sense in its column: a slip of one column, a wrong sign or a share written as percent reads well, and nobody would
/// notice before a player does.
/// </summary>
sealed partial class RangeCheck(Design design, Mistakes mistakes)
{
    sealed record Column(string[] Ranges, bool MayBeEmpty, bool MayBeWords);

    readonly Dictionary<string, Dictionary<string, Column>> tables = Read();

    /// <summary>Ends of ranges that the game's rules or other tables decide.</summary>
    readonly Dictionary<string, float> words = new()
    {
        ["heroes"] = UtilityGame.MAX_HERO - 1, ["stages"] = UtilityGame.MAX_STAGE_IN_MAP, ["gear"] = UtilityGame.MAX_EQUIPMENT_LEVEL,
        ["levels"] = UtilityGame.MAX_HERO_LEVEL, ["top"] = UtilityGame.MAX_HERO_LEVEL + 1,
        ["maps"] = LastOf(design, "stages/maps"), ["enemies"] = LastOf(design, "enemies/enemies"),
        ["accessories"] = LastOf(design, "items/accessories"), ["ranks"] = LastOf(design, "ladder/ranks"),
    };

    /// <summary>
    /// Rows count from 0, so a table of 12 rows ends at 11.
    /// </summary>
    static int LastOf(Design design, string table) => design.Tables.Rows(table).Count - 1;

    /// <summary>
    /// An entry like 'a: b? 0..5|9, c* 1..top' becomes table a, where b may be empty and takes 0 to
    /// 5 or 9, and c may hold words. Whitespace is collapsed first, as the splits count on single
    /// spaces.
    /// </summary>
    static Dictionary<string, Dictionary<string, Column>> Read() => Regex.Replace(Ranges, @"\s+", " ").Split("; ")
        .Select(static table => table.Split(": ")).ToDictionary(static table => table[0], static table => table[1].Split(", ")
            .Select(static column => column.Split(' '))
            .ToDictionary(static column => column[0].TrimEnd('?', '*'),
                static column => new Column(column[1].Split('|'), column[0].EndsWith('?'), column[0].EndsWith('*'))));

    public void Run()
    {
        foreach (var table in design.Tables.Used)
        {
            // The wave tables of all maps share one entry. A table without an entry gets an empty
            // one, so its columns all go to LookForNumbers.
            var columns = tables.GetValueOrDefault(StageCheck.IsOfMap(table) ? "stages/N" : table) ?? [];
            var rows = RowsOf(table).ToList();
            foreach (var name in rows.SelectMany(static row => row.Keys).Distinct())
                if (!columns.ContainsKey(name)) LookForNumbers(rows, name);
            foreach (var row in rows)
                foreach (var (name, cell) in row)
                    if (columns.TryGetValue(name, out var column)) Look(row, name, cell, column);
        }
    }

    /// <summary>A column without a range is new, or one of words.</summary>
    void LookForNumbers(List<TableRow> rows, string name)
    {
        var filled = rows.Where(row => row.TextOrEmpty(name).Length > 0).ToList();
        var numbers = filled.Where(row => float.TryParse(row.Text(name), out _)).ToList();
        // Without the first condition a column of words or empty cells could get as far as
        // numbers[0] and fail. Cells 3 and 4 give one mistake for the column; 3, x and an empty
        // cell give one for the 3.
        if (numbers.Count > 0 && numbers.Count == filled.Count)
            mistakes.Add(numbers[0], name, "tools/Baker/Tables/Checks/RangeCheck.Ranges.cs does not say yet which numbers make sense in this column");
        else foreach (var row in numbers) mistakes.Add(row, name, $"{row.Text(name)} is a number, and other lines have words here");
    }

    /// <summary>Some tables are calculated anew for each hero, enemy or skill.</summary>
    IEnumerable<TableRow> RowsOf(string table) => table switch
    {
        "heroes/levels" => design.Tables.Rows("heroes/heroes").SelectMany(hero => design.Tables.Sheet(table).Rows(hero)),
        "enemies/levels" or "skills/levels" => design.Tables.AllRows.Where(row => row.File == $"tables/{table}.csv"),
        _ => design.Tables.Rows(table),
    };

    void Look(TableRow row, string name, string cell, Column column)
    {
        if (cell.Length == 0)
        {
            if (!column.MayBeEmpty) mistakes.Add(row, name, "a number is missing");
            return;
        }
        // A cell may hold several numbers, and each is judged alone: of 3~7 in a range 0..5, the 7
        // is reported.
        foreach (var part in cell.Split('~'))
            if (!float.TryParse(part, out var number))
            {
                if (!column.MayBeWords) mistakes.Add(row, name, $"'{part}' is no number");
            }
            else if (!column.Ranges.Any(range => IsWithin(range, number)))
                mistakes.Add(row, name, $"{part} makes no sense here, only {string.Join(" or ", column.Ranges.Select(Said))}");
    }

    bool IsWithin(string range, float number)
    {
        // A range without dots has a single part, which is then both its ends. The margin forgives
        // the rounding of floats.
        var ends = range.Split("..");
        return number >= End(ends[0]) - 1e-4f && number <= End(ends[^1]) + 1e-4f;
    }

    /// <summary>
    /// Ends are told as numbers, so that nobody has to know the words.
    /// </summary>
    string Said(string range) => string.Join(" to ", range.Split("..").Select(End));

    /// <summary>
    /// An end that is neither a known word nor a number throws here, once a cell is compared with
    /// it.
    /// </summary>
    float End(string end) => words.TryGetValue(end, out var number) ? number : float.Parse(end);
}
