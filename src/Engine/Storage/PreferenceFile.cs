using Microsoft.Data.Sqlite;

namespace Tavro.Engine;

/// <summary>
/// The preferences in one table of one file, which belongs to one running game at a time. SQLite notices damage to its
/// own structure but not to what it holds, so one row is a seal: the number of the save and a checksum of all the rest.
/// </summary>
sealed class PreferenceFile : IDisposable
{
    const string Table = "preferences (key text primary key, value) without rowid";
    const string SealKey = "(seal)";

    readonly Dictionary<string, uint> checksums = new(StringComparer.Ordinal);

    /// <summary>What a write that failed has left for the next one.</summary>
    readonly Dictionary<string, object?> owed = new(StringComparer.Ordinal);

    public PreferenceFile(string path)
    {
        Connection = DatabaseFile.Open(path, "create table if not exists " + Table, out var isDamaged, Read);
        WasDamaged = isDamaged;
    }

    internal SqliteConnection Connection { get; }

    /// <summary>There was a file that could not be read; it is kept beside this fresh one.</summary>
    public bool WasDamaged { get; }

    /// <summary>What it held when it was opened.</summary>
    public Dictionary<string, object> Found { get; private set; } = [];

    /// <summary>The number of the save that it held then; 0 for a new file, and for those from before there were seals.</summary>
    public long FoundSave { get; private set; }

    /// <summary>What a damaged file held whose rows could all be read: something in them is wrong, most is right.</summary>
    public Dictionary<string, object>? Doubtful { get; private set; }

    bool Read(SqliteConnection connection)
    {
        (Found, FoundSave) = (new(StringComparer.Ordinal), 0);
        checksums.Clear();
        if (connection.Run("select group_concat(sql) from sqlite_schema") as string != "CREATE TABLE " + Table) return false;
        using (var command = new SqliteCommand("select key, value from preferences", connection))
        using (var rows = command.ExecuteReader())
            while (rows.Read())
                if (rows.GetValue(0) is not string key || !Found.TryAdd(key, rows.GetValue(1)))
                    return false;
        Touch(connection);
        Found.Remove(SealKey, out var seal);
        foreach (var (key, value) in Found) Count(key, value);
        if (seal is null) return true;
        FoundSave = seal is string text && long.TryParse(text.Split(' ')[0], out var number) ? number : 0;
        if (Seal(FoundSave).Equals(seal)) return true;
        Doubtful = Found;
        return false;
    }

    /// <summary>Fills a fresh file with what a damaged one has left.</summary>
    public void TakeUp(Dictionary<string, object> rows)
    {
        Found = rows.Where(static row => row.Value is long or double or string).ToDictionary(StringComparer.Ordinal);
        Write(FoundSave, Found.Select(static row => (row.Key, (object?)row.Value)));
    }

    /// <summary>Writes all or nothing; a value of null deletes its key.</summary>
    public bool Write(long save, IEnumerable<(string Key, object? Value)> changes)
    {
        foreach (var (key, value) in changes) Count(key, owed[key] = value);
        owed[SealKey] = Seal(save);
        return Try(() =>
        {
            using var together = Connection.BeginTransaction();
            using var put = new SqliteCommand("insert or replace into preferences values ($key, $value)", Connection, together);
            using var delete = new SqliteCommand("delete from preferences where key = $key", Connection, together);
            foreach (var (key, value) in owed)
            {
                var command = value is null ? delete : put;
                command.Parameters.Clear();
                command.Parameters.AddWithValue("$key", key);
                if (value is not null) command.Parameters.AddWithValue("$value", value);
                command.ExecuteNonQuery();
            }
            together.Commit();
            owed.Clear();
        });
    }

    /// <summary>Empties SQLite's log into the file. That waits for the disk, and so does the first write after it.</summary>
    public bool Tidy() => Try(() =>
    {
        Connection.Run("pragma wal_checkpoint");
        Touch(Connection);
    });

    public bool CopyAside(string reason) => Try(() =>
    {
        using var command = new SqliteCommand("vacuum into $path", Connection);
        command.Parameters.AddWithValue("$path", DatabaseFile.PathAside(Connection.DataSource, reason));
        command.ExecuteNonQuery();
    });

    public void Dispose() => Connection.Dispose();

    /// <summary>A write that changes nothing.</summary>
    static void Touch(SqliteConnection connection) => connection.Run("pragma user_version = 0");

    void Count(string key, object? value)
    {
        if (value is null) checksums.Remove(key);
        else checksums[key] = Checksum.Of(value as string ?? FormattableString.Invariant($"{value}"), Checksum.Of($"{key} {value.GetType().Name}"));
    }

    string Seal(long save) => $"{save} {save + checksums.Values.Sum(static sum => (long)sum)}";

    static bool Try(Action action)
    {
        try
        {
            action();
            return true;
        }
        catch (SqliteException)
        {
            return false;
        }
    }
}
