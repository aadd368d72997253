using Microsoft.Data.Sqlite;

namespace Tavro.Engine;

/// <summary>The preferences on disk: one table in one file, which belongs to one running game at a time.</summary>
sealed class PreferenceFile : IDisposable
{
    const string FileName = "preferences.db";
    const string Table = "create table if not exists preferences (key text primary key, value) without rowid";

    PreferenceFile(SqliteConnection connection) => Connection = connection;

    internal SqliteConnection Connection { get; }

    /// <param name="folder">Where the file lies or will lie.</param>
    /// <param name="isDamaged">Whether there was one that could not be read; it is kept beside the fresh one.</param>
    public static PreferenceFile Open(string folder, out bool isDamaged) =>
        new(DatabaseFile.Open(Path.Combine(folder, FileName), Table, out isDamaged));

    public Dictionary<string, object> Read()
    {
        var all = new Dictionary<string, object>(StringComparer.Ordinal);
        using var command = new SqliteCommand("select key, value from preferences", Connection);
        using var rows = command.ExecuteReader();
        while (rows.Read()) all[rows.GetString(0)] = rows.GetValue(1);
        return all;
    }

    /// <summary>Writes all or nothing; a value of null deletes its key.</summary>
    public bool Write(IEnumerable<(string Key, object? Value)> changes)
    {
        try
        {
            using var together = Connection.BeginTransaction();
            using var put = new SqliteCommand("insert or replace into preferences values ($key, $value)", Connection, together);
            using var delete = new SqliteCommand("delete from preferences where key = $key", Connection, together);
            foreach (var (key, value) in changes)
            {
                var command = value is null ? delete : put;
                command.Parameters.Clear();
                command.Parameters.AddWithValue("$key", key);
                if (value is not null) command.Parameters.AddWithValue("$value", value);
                command.ExecuteNonQuery();
            }
            together.Commit();
            return true;
        }
        catch (SqliteException)
        {
            return false;
        }
    }

    public void Dispose() => Connection.Dispose();
}
