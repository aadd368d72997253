using Microsoft.Data.Sqlite;

namespace Tavro.GameServer;

/// <summary>What the server remembers.</summary>
sealed class ServerData : IDisposable
{
    const string Tables = "create table if not exists moments (name text primary key, time integer not null) without rowid";

    readonly SqliteConnection connection;

    public ServerData(string folder, TimeProvider calendar)
    {
        connection = DatabaseFile.Open(Path.Combine(folder, "server.db"), Tables, out var isDamaged);
        if (isDamaged) Journal.Write(JournalLevel.Warning, $"The server's data could not be read. It was put aside in {folder}, and the server begins anew.");
        using var opening = new SqliteCommand(
            "insert or ignore into moments values ('opened', $now); select time from moments where name = 'opened'", connection);
        opening.Parameters.AddWithValue("$now", calendar.GetUtcNow().ToUnixTimeSeconds());
        Opened = (long)opening.ExecuteScalar()!;
    }

    /// <summary>When this server ran for the first time, in seconds since 1970: its seasons count from there.</summary>
    public long Opened { get; }

    public void Dispose() => connection.Dispose();
}
