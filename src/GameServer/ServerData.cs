using Microsoft.Data.Sqlite;

namespace Tavro.GameServer;

/// <summary>What the server remembers. Each file of routes makes its own tables; values go into its SQL as ?1, ?2 and so on.</summary>
public sealed class ServerData : IDisposable
{
    const string Tables = "create table if not exists moments (name text primary key, time integer not null) without rowid";

    readonly Lock oneAtATime = new();
    readonly SqliteConnection connection;

    public ServerData(string folder, TimeProvider calendar)
    {
        connection = DatabaseFile.Open(Path.Combine(folder, "server.db"), Tables, out var isDamaged);
        if (isDamaged) Journal.Write(JournalLevel.Warning, $"The server's data could not be read. It was put aside in {folder}, and the server begins anew.");
        Run("insert or ignore into moments values ('opened', ?1)", calendar.GetUtcNow().ToUnixTimeSeconds());
        Opened = DateTimeOffset.FromUnixTimeSeconds(Rows("select time from moments where name = 'opened'", static row => row.GetInt64(0))[0]);
    }

    /// <summary>When this server ran for the first time: its seasons count from there.</summary>
    public DateTimeOffset Opened { get; }

    /// <returns>How many rows it has changed.</returns>
    public int Run(string sql, params ReadOnlySpan<object> values)
    {
        using var command = Command(sql, values);
        return command.ExecuteNonQuery();
    }

    public List<T> Rows<T>(string sql, Func<SqliteDataReader, T> read, params ReadOnlySpan<object> values)
    {
        using var command = Command(sql, values);
        using var reader = command.ExecuteReader();
        List<T> rows = [];
        while (reader.Read()) rows.Add(read(reader));
        return rows;
    }

    /// <summary>Lets one request at a time work, and keeps all that it writes or, if it throws, nothing.</summary>
    public T Together<T>(Func<T> work)
    {
        lock (oneAtATime)
        {
            using var transaction = connection.BeginTransaction();
            var result = work();
            transaction.Commit();
            return result;
        }
    }

    SqliteCommand Command(string sql, ReadOnlySpan<object> values)
    {
        var command = connection.CreateCommand();
        command.CommandText = sql;
        for (var i = 0; i < values.Length; i++) command.Parameters.AddWithValue($"?{i + 1}", values[i]);
        return command;
    }

    public void Dispose()
    {
        lock (oneAtATime) connection.Dispose();
    }
}
