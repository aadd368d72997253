using Tavro.DesignData;
using Tavro.Engine;

namespace Tavro.Baker.Tables;

/// <summary>Finds ids by the names that people write.</summary>
sealed class Ids
{
    readonly Dictionary<string, int> ids = new(StringComparer.Ordinal);
    readonly string kind;

    /// <param name="kind">What is named, for complaints: "material".</param>
    /// <param name="rows">Rows with an id and a name.</param>
    /// <param name="column">Where the name stands.</param>
    public Ids(string kind, IEnumerable<TableRow> rows, string column = "name")
    {
        this.kind = kind;
        foreach (var row in rows)
            if (!ids.TryAdd(row.Text(column), row.Int("id")))
                throw row.Wrong(column, $"another {kind} is called {row.Text(column)} already");
    }

    /// <summary>The id of what a cell names.</summary>
    public int Find(TableRow row, string column, string name)
    {
        if (ids.TryGetValue(name, out var id)) return id;
        throw row.Wrong(column, $"there is no {kind} '{name}'" + Spelling.Near(ids.Keys, name));
    }
}
