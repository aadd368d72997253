using Tavro.DesignData;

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
        throw row.Wrong(column, $"there is no {kind} '{name}'" + Near(ids.Keys, name));
    }

    /// <summary>Asks whether one that is written nearly the same was meant.</summary>
    public static string Near(IEnumerable<string> names, string name) =>
        names.Where(other => Distance(other, name) <= 3).MinBy(other => Distance(other, name)) is { } near ? $"; is it {near}?" : "";

    /// <summary>How many letters have to be added, taken away or changed.</summary>
    static int Distance(string a, string b)
    {
        var before = Enumerable.Range(0, b.Length + 1).ToArray();
        for (var i = 1; i <= a.Length; i++)
        {
            var now = new int[b.Length + 1];
            now[0] = i;
            for (var j = 1; j <= b.Length; j++)
                now[j] = Math.Min(Math.Min(now[j - 1], before[j]) + 1, before[j - 1] + (a[i - 1] == b[j - 1] ? 0 : 1));
            before = now;
        }
        return before[^1];
    }
}
