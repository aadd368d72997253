using Tavro.DesignData;
using Tavro.Engine;

namespace Tavro.Baker.Tables;

/// <summary>All tables by their names ("items/keys"), and what has been made of them for the game.</summary>
sealed class TableFolder
{
    const string Folder = "tables/", Ending = ".csv", Balance = "tables/balance.txt";

    readonly Curves curves;
    readonly Mistakes mistakes;
    readonly Dictionary<string, Sheet> sheets = [];
    readonly Dictionary<string, SourceError> broken = [];
    readonly HashSet<string> used = [];
    readonly List<TextAsset> texts = [];
    readonly Dictionary<string, List<TableRow>> rows = [];

    public TableFolder(SourceFolder content, Mistakes mistakes)
    {
        this.mistakes = mistakes;
        if (!content.In("tables").Contains(Balance)) throw new SourceError(Balance, 1, "The curves of the balance are missing.");
        curves = new Curves(Balance, content.ReadText(Balance));
        foreach (var file in content.In("tables", Ending))
        {
            var name = file[Folder.Length..^Ending.Length];
            try
            {
                sheets.Add(name, new Sheet(file, content.ReadText(file), curves, mistakes));
            }
            catch (SourceError error)
            {
                broken.Add(name, error);
            }
        }
    }

    /// <summary>The value of a curve that the build itself asks for.</summary>
    public float Curve(string name, params double[] values) =>
        (float)(curves.Call(name, values) ?? throw new SourceError(Balance, 1, $"The curve {name} with {values.Length} value(s) is missing."));

    /// <summary>All rows that were read, to look at them once more. What one line stands for comes many times.</summary>
    public IEnumerable<TableRow> AllRows => rows.Values.Concat(texts.Select(static text => CSVReader.Read(text))).SelectMany(static rows => rows);

    /// <summary>Tables that the game has not asked for: their names are probably wrong.</summary>
    public IEnumerable<Sheet> Unused => sheets.Where(sheet => !used.Contains(sheet.Key)).Select(sheet => sheet.Value);

    public IEnumerable<string> Used => used.Order(StringComparer.Ordinal);

    public Sheet Sheet(string name)
    {
        used.Add(name);
        return sheets.TryGetValue(name, out var sheet) ? sheet
            : throw broken.GetValueOrDefault(name) ?? new SourceError(Folder + name + Ending, 1, "This table is missing.");
    }

    /// <summary>Whether a column stands in the file itself.</summary>
    public bool HasWritten(string file, string column) => sheets[file[Folder.Length..^Ending.Length]].Columns.Contains(column);

    /// <summary>The rows of a table with all their columns.</summary>
    public List<TableRow> Rows(string name)
    {
        if (!rows.TryGetValue(name, out var all)) rows.Add(name, all = Sheet(name).Rows());
        return all;
    }

    /// <summary>The only table of a folder whose name begins so.</summary>
    public Sheet SheetFrom(string beginning) =>
        Sheet(sheets.Keys.FirstOrDefault(name => name.StartsWith(beginning, StringComparison.Ordinal)) ?? beginning);

    public TextAsset Text(string name, IReadOnlyDictionary<string, string>? given = null, (string, string)? only = null, bool withNames = true) =>
        Keep(Sheet(name).Expand(given, only, withNames), withNames);

    /// <summary>One text for each value of a column that sorts the rows, from 0 up.</summary>
    public List<TextAsset> Texts(string name, string column, int count) =>
        [.. Enumerable.Range(0, count).Select(value => Text(name, only: (column, value.ToString())))];

    /// <summary>Remembers a text that is about to be read.</summary>
    public TextAsset Keep(TextAsset text, bool hasNames = true)
    {
        mistakes.Reading = text;
        if (hasNames) texts.Add(text);
        return text;
    }
}
