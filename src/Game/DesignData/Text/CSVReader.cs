using System.Text.RegularExpressions;

namespace Tavro.DesignData;

/// <summary>
/// The text form of every design table: a line of column names, then a line for each row, cells separated by
/// commas. A cell writes its own commas as "|", and quotes around it are dropped.
/// </summary>
public static partial class CSVReader
{
    public const string SPLIT_RE = ",";
    public const string LINE_SPLIT_RE = "\r\n|\n\r|\n|\r";
    public const char comma = '|';
    public static readonly char[] TRIM_CHARS = ['"'];

    /// <summary>The rows in file order. A line without a first cell is no row, so notes may begin with a comma.</summary>
    public static List<TableRow> Read(TextAsset data)
    {
        var rows = new List<TableRow>();
        var lines = Lines().Split(data.Text);
        if (lines.Length < 2) return rows;
        var names = lines[0].Split(SPLIT_RE);
        for (var line = 1; line < lines.Length; line++)
        {
            var cells = lines[line].Split(SPLIT_RE);
            if (cells[0].Length == 0) continue;
            var row = new TableRow(data.Name, data.LineInFile(line));
            for (var i = 0; i < names.Length && i < cells.Length; i++) row[names[i]] = Clean(cells[i]);
            rows.Add(row);
        }
        return rows;
    }

    /// <summary>A record of each row.</summary>
    public static List<T> Rows<T>(TextAsset data, Func<TableRow, T> read) => [.. Read(data).Select(read)];

    /// <summary>For tables of a single row.</summary>
    public static TableRow FirstRow(TextAsset data) =>
        Read(data) is [var first, ..] ? first : throw new TableError(data.Name, data.LineInFile(0), null, "this table needs a row");

    /// <summary>The cells of each column. No line is skipped: an empty one adds an empty cell to the first column.</summary>
    public static TableColumns ReadPro(TextAsset data)
    {
        var columns = new TableColumns(data);
        var lines = Lines().Split(data.Text);
        if (lines.Length < 2) return columns;
        var names = lines[0].Split(SPLIT_RE);
        foreach (var name in names)
            if (name.Length > 0)
                columns.TryAdd(name, []);
        for (var line = 1; line < lines.Length; line++)
        {
            var cells = lines[line].Split(SPLIT_RE);
            for (var i = 0; i < names.Length && i < cells.Length; i++) columns[names[i]].Add(Clean(cells[i]));
        }
        return columns;
    }

    static string Clean(string cell) => cell.Trim(TRIM_CHARS).Replace(comma, ',');

    [GeneratedRegex(LINE_SPLIT_RE)]
    private static partial Regex Lines();
}
