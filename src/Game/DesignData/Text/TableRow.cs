namespace Tavro.DesignData;

/// <summary>
/// One row of a table: its cells by column name, and readers for each form of cell. Whatever cannot be read is a
/// <see cref="TableError"/> with file, line and column.
/// </summary>
public sealed class TableRow(string file, int line) : Dictionary<string, string>
{
    /// <summary>Reward and price columns are numbered from 0 up to here.</summary>
    public const int NumberedColumns = 50;

    public string File => file;
    public int Line => line;

    public string Text(string column) =>
        TryGetValue(column, out var cell) ? cell : throw Wrong(column, "there is no such column");

    public string TextOrEmpty(string column) => TryGetValue(column, out var cell) ? cell : "";

    public int Int(string column) => Cells.TryInt(Text(column), out var number) ? number : throw NoNumber(column, "whole number");

    /// <summary>A whole number that must fit into 16 bits.</summary>
    public int Short(string column) =>
        Int(column) is var number && number == (short)number ? number : throw Wrong(column, $"{number} is beyond 32767");

    public float Float(string column) => Cells.TryFloat(Text(column), out var number) ? number : throw NoNumber(column, "number");

    /// <summary>A whole number, or 0 where the cell holds none.</summary>
    public int IntOrZero(string column) => Cells.TryInt(TextOrEmpty(column), out var number) ? number : 0;

    public float FloatOrZero(string column) => Cells.TryFloat(TextOrEmpty(column), out var number) ? number : 0;

    public bool Flag(string column) =>
        bool.TryParse(Text(column), out var flag) ? flag : throw Wrong(column, $"'{Text(column)}' is neither true nor false");

    public bool FlagOrFalse(string column) => bool.TryParse(Text(column), out var flag) && flag;

    public T Member<T>(string column) where T : struct, Enum => (T)Member(typeof(T), column);

    /// <summary>The name of a member in any letter case, or its number.</summary>
    public object Member(Type kind, string column) =>
        Enum.TryParse(kind, Text(column), true, out var member) && Enum.IsDefined(kind, member)
            ? member
            : throw Wrong(column, Spelling.NoneOf(Enum.GetNames(kind), Text(column)));

    public Item Item(string column) => Read(column, Text(column), static text => new Item(text));

    /// <summary>Entries joined by "~"; none in an empty cell.</summary>
    public List<Item> Items(string column) => Entries(column, static text => new Item(text));

    /// <summary>The entries of the columns that begin so and end with a number, in order.</summary>
    public List<T> Numbered<T>(string prefix, Func<string, T> read)
    {
        var all = new List<T>();
        for (var i = 0; i < NumberedColumns; i++)
        {
            var column = prefix + i;
            if (TryGetValue(column, out var cell) && cell.Length > 0) all.AddRange(Entries(column, read));
        }
        return all;
    }

    public List<T> Entries<T>(string column, Func<string, T> read)
    {
        var cell = Text(column);
        return cell.Length == 0 ? [] : [.. cell.Split('~').Select(part => Read(column, part, read))];
    }

    public List<int> Ints(string column) =>
        [.. Text(column).Split('~').Select(part => Cells.TryInt(part, out var number) ? number : throw NoNumber(column, "list of whole numbers"))];

    /// <summary>Reads a cell in a form of its own; a reader that refuses the text need not know where it stands.</summary>
    public T Read<T>(string column, Func<string, T> read) => Read(column, Text(column), read);

    T Read<T>(string column, string text, Func<string, T> read)
    {
        try
        {
            return read(text);
        }
        catch (Exception refusal) when (refusal is FormatException and not TableError or IndexOutOfRangeException or OverflowException or ArgumentException)
        {
            throw Wrong(column, refusal.Message);
        }
    }

    public TableError Wrong(string? column, string reason) => new(file, line, column, reason);

    TableError NoNumber(string column, string wanted) => Wrong(column, $"'{Text(column)}' is no {wanted}");
}
