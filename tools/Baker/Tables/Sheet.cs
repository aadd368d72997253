using System.Globalization;
using System.Text.RegularExpressions;
using System.Text;
using Tavro.DesignData;
using Tavro.Engine;

namespace Tavro.Baker.Tables;

/// <summary>
/// A table as people write it: the game's own form and a little more. A row with a range in a cell (0..499) stands for
/// as many rows. A calculation in braces stands for its result; it may use n, the number from the range, and the
/// columns before it. Columns named in brackets are for such calculations only. Lines that begin with a # are notes.
/// </summary>
sealed partial class Sheet
{
    readonly Curves curves;
    readonly Dictionary<string, Formula> formulas = [];
    readonly List<(int Line, string[] Cells)> rows = [];
    readonly string[] columns;
    readonly bool[] shown;

    public Sheet(string file, string text, Curves curves, Mistakes mistakes)
    {
        File = file;
        this.curves = curves;
        var lines = text.ReplaceLineEndings("\n").Split('\n');
        for (var i = 0; i < lines.Length; i++)
            if (lines[i].Length > 0 && lines[i][0] != '#')
                rows.Add((i + 1, lines[i].Split(',')));
        if (rows.Count == 0) throw new SourceError(file, 1, "This table is empty.");
        columns = [.. rows[0].Cells.Select(name => name.Trim('(', ')'))];
        shown = [.. rows[0].Cells.Select(name => !name.StartsWith('('))];
        rows.RemoveAt(0);
        foreach (var (line, cells) in rows)
            if (cells.Length != columns.Length)
                mistakes.AddLine(new SourceError(file, line,
                    $"There are {cells.Length} cells for {columns.Length} columns. A comma within a cell is written as |."));
        for (var i = 0; i < rows.Count; i++) rows[i] = (rows[i].Line, [.. columns.Select((name, at) => Readable(i, at, name, mistakes))]);
    }

    /// <summary>A cell that is known to be wrong borrows from the nearest line, so that the rest can be read.</summary>
    string Readable(int row, int column, string name, Mistakes mistakes)
    {
        if (!IsWrong(rows[row])) return rows[row].Cells[column];
        return rows.OrderBy(other => Math.Abs(other.Line - rows[row].Line)).FirstOrDefault(other => !IsWrong(other)).Cells?[column] ?? "1";

        bool IsWrong((int Line, string[] Cells) other) => mistakes.Has(File, other.Line, name);
    }

    public string File { get; }

    public IReadOnlyList<string> Columns => columns;

    /// <summary>The lines as they are written: one for a whole range of rows, and calculations as such.</summary>
    public IEnumerable<TableRow> Written => rows.Select(line => RowOf(line.Line, line.Cells));

    TableRow RowOf(int line, string[] cells)
    {
        var row = new TableRow(File, line);
        for (var i = 0; i < columns.Length; i++) row[columns[i]] = cells[i].Replace(CSVReader.comma, ',');
        return row;
    }

    /// <summary>The table in the game's form.</summary>
    /// <param name="given">More names for its calculations, such as the columns of the hero that the table is for.</param>
    /// <param name="only">Keeps the rows that have this value in this column.</param>
    /// <param name="withNames">Some of the game's tables want no column names.</param>
    public TextAsset Expand(IReadOnlyDictionary<string, string>? given = null, (string Column, string Value)? only = null, bool withNames = true)
    {
        var text = new StringBuilder();
        var from = new List<int>();
        if (withNames) Add(rows.Count > 0 ? rows[0].Line - 1 : 1, columns);
        foreach (var (line, cells) in Calculated(given, only)) Add(line, cells);
        // The readers of columns would count one more line break as a cell.
        return new TextAsset(File, text.ToString().TrimEnd('\n'), from);

        void Add(int line, string[] cells)
        {
            text.AppendJoin(',', cells.Where((_, i) => shown[i])).Append('\n');
            from.Add(line);
        }
    }

    /// <summary>The rows with all their columns, for what the build makes of them.</summary>
    public List<TableRow> Rows(IReadOnlyDictionary<string, string>? given = null) =>
        [.. Calculated(given, null).Select(line => RowOf(line.Line, line.Cells))];

    IEnumerable<(int Line, string[] Cells)> Calculated(IReadOnlyDictionary<string, string>? given, (string Column, string Value)? only)
    {
        var sorted = only is { } wanted ? Array.IndexOf(columns, wanted.Column) : -1;
        foreach (var (line, cells) in rows)
        {
            if (sorted >= 0 && cells[sorted] != only!.Value.Value && !Range().IsMatch(cells[sorted])) continue;
            var spread = Array.FindIndex(cells, cell => Range().IsMatch(cell));
            if (spread < 0)
            {
                yield return (line, Calculate(cells, null, line, given));
                continue;
            }
            var ends = cells[spread].Split("..").Select(end => int.Parse(end, CultureInfo.InvariantCulture)).ToArray();
            for (var n = ends[0]; n <= ends[1]; n++)
            {
                var row = (string[])cells.Clone();
                row[spread] = n.ToString(CultureInfo.InvariantCulture);
                if (sorted < 0 || row[sorted] == only!.Value.Value) yield return (line, Calculate(row, n, line, given));
            }
        }
    }

    string[] Calculate(string[] cells, int? n, int line, IReadOnlyDictionary<string, string>? given)
    {
        var row = (string[])cells.Clone();
        for (var i = 0; i < row.Length; i++)
            if (row[i].Contains('{'))
                row[i] = Calculation().Replace(row[i], match => Result(match.Groups[1].Value, row, i, n, line, given));
        return row;
    }

    string Result(string calculation, string[] row, int before, int? n, int line, IReadOnlyDictionary<string, string>? given)
    {
        try
        {
            if (!formulas.TryGetValue(calculation, out var formula)) formulas[calculation] = formula = new Formula(calculation, curves);
            return formula.Calculate(Find).ToString("0.#####", CultureInfo.InvariantCulture);
        }
        catch (FormatException refusal)
        {
            throw new TableError(File, line, columns[before], refusal.Message);
        }

        double? Find(string name)
        {
            if (name == "n") return n;
            var place = Array.IndexOf(columns, name, 0, before);
            var cell = place >= 0 ? row[place] : given?.GetValueOrDefault(name);
            return double.TryParse(cell, CultureInfo.InvariantCulture, out var number) ? number : null;
        }
    }

    [GeneratedRegex(@"^\d+\.\.\d+$")]
    private static partial Regex Range();

    [GeneratedRegex(@"\{([^}]*)\}")]
    private static partial Regex Calculation();
}
