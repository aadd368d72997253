using System.Collections.Concurrent;
using System.Reflection;

namespace Tavro.DesignData;

/// <summary>What the name of a field does not say about its column.</summary>
/// <param name="names">What it is called instead; with several, the first that the table has.</param>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ColumnAttribute(params string[] names) : Attribute
{
    public IReadOnlyList<string> Names => names;

    /// <summary>In an empty cell the field keeps its value.</summary>
    public bool MayBeEmpty { get; init; }

    /// <summary>So it does in a table without the column.</summary>
    public bool MayBeMissing { get; init; }

    /// <summary>It keeps it for any cell that holds none of its kind, too: no number, or no thing with its ":".</summary>
    public bool MayBeUnfit { get; init; }

    /// <summary>It must fit into 16 bits.</summary>
    public bool IsShort { get; init; }
}

/// <summary>The record itself sets this field, from other columns or from none.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NoColumnAttribute : Attribute;

/// <summary>
/// Sets the fields of a record from the columns of their names: numbers, texts, flags, members, things, and lists of
/// whole numbers. Fields of other kinds are left to the record.
/// </summary>
static class Filling
{
    sealed record Cell(FieldInfo Field, ColumnAttribute Column, Func<TableRow, string, object> Read);

    static readonly ConcurrentDictionary<Type, Cell[]> known = new();

    static readonly ColumnAttribute plain = new();

    public static void Fill(this TableRow row, object record)
    {
        foreach (var cell in known.GetOrAdd(record.GetType(), static type => [.. CellsOf(type)]))
        {
            var column = cell.Column.Names.FirstOrDefault(row.ContainsKey) ?? cell.Column.Names[0];
            if (cell.Column.MayBeUnfit && !Holds(cell.Field.FieldType, row.TextOrEmpty(column))) continue;
            if (cell.Column.MayBeMissing && !row.ContainsKey(column)) continue;
            if ((cell.Column.MayBeMissing || cell.Column.MayBeEmpty) && string.IsNullOrWhiteSpace(row.Text(column))) continue;
            cell.Field.SetValue(record, cell.Read(row, column));
        }
    }

    static bool Holds(Type type, string text) =>
        type == typeof(Item) ? text.Contains(':') : type == typeof(int) ? Cells.TryInt(text, out _) : Cells.TryFloat(text, out _);

    static IEnumerable<Cell> CellsOf(Type type)
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        if (type.BaseType is { } above && above != typeof(object))
            foreach (var cell in CellsOf(above))
                yield return cell;
        foreach (var field in type.GetFields(own))
        {
            if (field.IsDefined(typeof(NoColumnAttribute)) || field.IsDefined(typeof(LiveAttribute))) continue;
            var column = field.GetCustomAttribute<ColumnAttribute>() ?? plain;
            if (ReaderOf(field.FieldType, column.IsShort) is not { } read) continue;
            if (column.Names.Count == 0)
                column = new ColumnAttribute(NameOf(field))
                {
                    MayBeEmpty = column.MayBeEmpty, MayBeMissing = column.MayBeMissing, MayBeUnfit = column.MayBeUnfit,
                };
            yield return new Cell(field, column, read);
        }
    }

    /// <summary>Behind a property stands a field named &lt;Price&gt;…, whose column is called price.</summary>
    static string NameOf(FieldInfo field) =>
        field.Name.Split('<', '>') is [_, var property, _] ? char.ToLowerInvariant(property[0]) + property[1..] : field.Name;

    static Func<TableRow, string, object>? ReaderOf(Type type, bool isShort) =>
        type == typeof(int) ? isShort ? static (row, column) => row.Short(column) : static (row, column) => row.Int(column)
        : type == typeof(float) ? static (row, column) => row.Float(column)
        : type == typeof(string) ? static (row, column) => row.Text(column)
        : type == typeof(bool) ? static (row, column) => row.Flag(column)
        : type == typeof(Item) ? static (row, column) => row.Item(column)
        : type == typeof(List<int>) ? static (row, column) => row.Ints(column)
        : type.IsEnum ? (row, column) => row.Member(type, column)
        : null;
}
