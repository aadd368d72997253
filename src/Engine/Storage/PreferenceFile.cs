using System.Runtime.InteropServices;
using System.Text;
using Microsoft.Data.Sqlite;

namespace Tavro.Engine;

/// <summary>
/// The preferences in one table of one file, which belongs to one running game at a time. SQLite notices damage to its
/// own structure but not to what it holds, so one row is a seal: the number of the save, a checksum of all the rest, and one of each row.
/// </summary>
sealed class PreferenceFile : IDisposable
{
    const string Table = "preferences (key text primary key, value) without rowid";
    const string MakeTable = "create table if not exists " + Table;
    const string SealKey = "(seal)";

    readonly string path;
    readonly Dictionary<string, uint> checksums = new(StringComparer.Ordinal);

    /// <summary>What a write that failed has left for the next one.</summary>
    readonly Dictionary<string, object?> owed = new(StringComparer.Ordinal);

    SqliteConnection? connection;
    string seal = "";

    public PreferenceFile(string path)
    {
        this.path = path;
        StrangeLog.Clear(path);
        connection = DatabaseFile.OpenSound(path, MakeTable, Read);
        if (connection is not null) return;
        WasDamaged = true;
        checksums.Clear();
        Take(DamagedFile.Read(path));
    }

    internal SqliteConnection Connection => connection ?? throw new InvalidOperationException($"{path} is damaged and was not mended.");

    /// <summary>It cannot be written before it was mended.</summary>
    public bool WasDamaged { get; }

    /// <summary>What it held when it was opened; of a damaged one, what could still be read.</summary>
    public Dictionary<string, object> Found { get; private set; } = [];

    /// <summary>The number of the save that it held then. 0 for a new file, and for those from before there were seals.</summary>
    public long FoundSave { get; private set; }

    /// <summary>What <see cref="Stamp"/> gave it last; 0 for a new file.</summary>
    public long FoundStamp { get; private set; }

    /// <summary>A checksum of each row of that save, or none where the seal is damaged or from before they were in it.</summary>
    public HashSet<uint> FoundSums { get; } = [];

    bool Read(SqliteConnection opened)
    {
        if (opened.Run("select group_concat(sql) from sqlite_schema") as string != "CREATE TABLE " + Table) return false;
        var rows = new Dictionary<string, object>(StringComparer.Ordinal);
        using (var command = new SqliteCommand("select key, value from preferences", opened))
        using (var reader = command.ExecuteReader())
            while (reader.Read())
                if (reader.GetValue(0) is not string key || !rows.TryAdd(key, reader.GetValue(1)))
                    return false;
        Touch(opened);
        FoundStamp = (long)opened.Run("pragma user_version")!;
        Take(rows);
        foreach (var (key, value) in Found) Count(key, value);
        return seal == "" || $"{seal} ".StartsWith($"{SealOf(FoundSave, checksums.Values)} ", StringComparison.Ordinal);
    }

    void Take(Dictionary<string, object> rows)
    {
        seal = rows.Remove(SealKey, out var row) ? $"{row}" : "";
        Found = rows;
        var parts = seal.Split(' ');
        FoundSave = long.TryParse(parts[0], out var save) ? save : 0;
        if (parts is not [_, _, var list]) return;
        var sums = new uint[list.Length / 8];
        Convert.FromHexString(list, MemoryMarshal.AsBytes(sums.AsSpan()), out _, out _);
        if (seal == $"{SealOf(save, sums)} {list}") FoundSums.UnionWith(sums);
        else FoundSave = 0;
    }

    /// <summary>Makes these rows what the file holds. A damaged one is put aside, and a new one takes its place.</summary>
    /// <param name="save">The number of the save that they are.</param>
    /// <param name="rows">By their keys.</param>
    /// <param name="isPair">Whether the game itself has left this file beside the other.</param>
    public void Settle(long save, Dictionary<string, object> rows, bool isPair)
    {
        if (WasDamaged) connection = DatabaseFile.Replace(path, MakeTable, fresh => Put(fresh, save, rows.Select(static row => (row.Key, (object?)row.Value))));
        else if (Found != rows)
        {
            // Somebody has put it here, and may want it back.
            if (!isPair && Found.Count > 0 && save - FoundSave > 1) CopyAside("replaced");
            var differences = Found.Keys.Union(rows.Keys).Where(key => !Equals(Found.GetValueOrDefault(key), rows.GetValueOrDefault(key)));
            Write(save, differences.Select(key => (key, rows.GetValueOrDefault(key))));
        }
        Found = rows;
    }

    /// <summary>Writes all or nothing; a value of null deletes its key.</summary>
    public bool Write(long save, IEnumerable<(string Key, object? Value)> changes) => Try(() => Put(Connection, save, changes));

    void Put(SqliteConnection target, long save, IEnumerable<(string Key, object? Value)> changes)
    {
        foreach (var (key, value) in changes) Count(key, owed[key] = value);
        owed[SealKey] = $"{SealOf(save, checksums.Values)} {Convert.ToHexString(MemoryMarshal.AsBytes<uint>([.. checksums.Values]))}";
        using var together = target.BeginTransaction();
        using var put = new SqliteCommand("insert or replace into preferences values ($key, iif(typeof($value) = 'blob', cast($value as text), $value))",
            target, together);
        using var delete = new SqliteCommand("delete from preferences where key = $key", target, together);
        foreach (var (key, value) in owed)
        {
            var command = value is null ? delete : put;
            command.Parameters.Clear();
            command.Parameters.AddWithValue("$key", key);
            // A long text would end at a zero within it, as a damaged one may have.
            var kept = value is string text && text.Contains('\0') ? Encoding.UTF8.GetBytes(text) : value;
            if (kept is not null) command.Parameters.AddWithValue("$value", kept);
            command.ExecuteNonQuery();
        }
        together.Commit();
        owed.Clear();
    }

    /// <summary>Empties SQLite's log into the file. That waits for the disk, and so does the first write after it.</summary>
    public bool Tidy() => Try(() =>
    {
        Connection.Run("pragma wal_checkpoint");
        Touch(Connection);
    });

    /// <summary>Writes a number into the file's first page, by which it and its log are known.</summary>
    public void Stamp(int number)
    {
        Try(() => Connection.Run($"pragma user_version = {number}"));
        Tidy();
    }

    public bool CopyAside(string reason) => Try(() =>
    {
        using var command = new SqliteCommand("vacuum into $path", Connection);
        command.Parameters.AddWithValue("$path", DatabaseFile.PathAside(path, reason));
        command.ExecuteNonQuery();
    });

    public void Dispose() => connection?.Dispose();

    /// <summary>A write that changes nothing.</summary>
    static void Touch(SqliteConnection connection) => connection.Run("pragma application_id = 0");

    void Count(string key, object? value)
    {
        if (value is null) checksums.Remove(key);
        else checksums[key] = SumOf(key, value);
    }

    public static uint SumOf(string key, object value) =>
        Checksum.Of(value as string ?? FormattableString.Invariant($"{value}"), Checksum.Of($"{key} {value.GetType().Name}"));

    static string SealOf(long save, IEnumerable<uint> sums) => $"{save} {save + sums.Sum(static sum => (long)sum)}";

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
