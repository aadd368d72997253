namespace Tavro.DesignData;

/// <summary>A table read by columns, for the few whose columns are of different length.</summary>
public sealed class TableColumns(TextAsset source) : Dictionary<string, List<string>>
{
    public List<string> Column(string name) =>
        TryGetValue(name, out var cells) ? cells : throw new TableError(source.Name, source.LineInFile(0), name, "there is no such column");

    public string Text(string name, int row) =>
        row < Column(name).Count ? this[name][row] : throw Wrong(name, row, "the column ends here");

    public int Int(string name, int row) =>
        Cells.TryInt(Text(name, row), out var number) ? number : throw Wrong(name, row, $"'{Text(name, row)}' is no whole number");

    public float Float(string name, int row) =>
        Cells.TryFloat(Text(name, row), out var number) ? number : throw Wrong(name, row, $"'{Text(name, row)}' is no number");

    public Item Item(string name, int row)
    {
        try
        {
            return new Item(Text(name, row));
        }
        catch (FormatException refusal) when (refusal is not TableError)
        {
            throw Wrong(name, row, refusal.Message);
        }
    }

    TableError Wrong(string name, int row, string reason) => new(source.Name, source.LineInFile(row + 1), name, reason);
}
