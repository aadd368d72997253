using System.Globalization;
using Microsoft.Data.Sqlite;

namespace Tavro.Engine;

/// <summary>The preferences on disk: one table in one file, which belongs to one running game at a time.</summary>
sealed class PreferenceFile : IDisposable
{
    const string FileName = "preferences.db";

    // Numbers that SQLite gives its failures.
    const int Busy = 5, Corrupt = 11, NotADatabase = 26;

    /// <summary>Seconds to wait for a copy of the game that is just closing.</summary>
    const int Patience = 2;

    PreferenceFile(SqliteConnection connection) => Connection = connection;

    internal SqliteConnection Connection { get; }

    /// <param name="folder">Where the file lies or will lie.</param>
    /// <param name="isDamaged">Whether there was one that could not be read; it is kept beside the fresh one.</param>
    public static PreferenceFile Open(string folder, out bool isDamaged)
    {
        var path = Path.Combine(folder, FileName);
        isDamaged = false;
        try
        {
            try
            {
                if (new FileInfo(path) is { Exists: true, Length: 0 }) throw new SqliteException("The file is empty.", Corrupt);
                return Connect(path);
            }
            catch (SqliteException failure) when (failure.SqliteErrorCode is Corrupt or NotADatabase)
            {
                isDamaged = true;
                PutAside(path);
                return Connect(path);
            }
        }
        catch (SqliteException failure) when (failure.SqliteErrorCode == Busy)
        {
            throw new StorageError($"The game is already running with the saves in {folder}.", failure);
        }
        catch (Exception failure) when (failure is SqliteException or IOException or UnauthorizedAccessException)
        {
            throw new StorageError($"The saves in {folder} cannot be opened: {failure.Message}", failure);
        }
    }

    static PreferenceFile Connect(string path)
    {
        var settings = new SqliteConnectionStringBuilder { DataSource = path, Pooling = false, DefaultTimeout = Patience };
        var connection = new SqliteConnection(settings.ToString());
        try
        {
            connection.Open();
            // A change is handed to the system before a save returns, so it outlives the game's end, however sudden.
            Run(connection, "pragma locking_mode = exclusive; pragma journal_mode = wal; pragma synchronous = normal");
            using (var check = new SqliteCommand("pragma quick_check(1)", connection))
                if (check.ExecuteScalar() as string != "ok") throw new SqliteException("The file is damaged.", Corrupt);
            Run(connection, "create table if not exists preferences (key text primary key, value) without rowid");
            return new PreferenceFile(connection);
        }
        catch
        {
            connection.Dispose();
            throw;
        }
    }

    static void PutAside(string path)
    {
        var time = DateTime.Now.ToString("yyyyMMdd-HHmmss-fff", CultureInfo.InvariantCulture);
        foreach (var ending in new[] { "", "-wal", "-shm" })
            if (File.Exists(path + ending))
                File.Move(path + ending, Path.ChangeExtension(path, $"damaged-{time}.db{ending}"));
    }

    static void Run(SqliteConnection connection, string text)
    {
        using var command = new SqliteCommand(text, connection);
        command.ExecuteNonQuery();
    }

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
