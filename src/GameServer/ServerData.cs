using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Tavro.GameServer;

/// <summary>What the server remembers. Each file of routes makes its own tables; values go into its SQL as ?1, ?2 and so on.</summary>
public sealed class ServerData : IDisposable
{
    /// <summary>So many are copied before the next request gets its turn.</summary>
    const int PagesAtOnce = 500;

    const string Tables = "create table if not exists moments (name text primary key, time integer not null) without rowid";

    readonly TimeProvider calendar;
    readonly Lock oneAtATime = new();
    readonly SqliteConnection connection;

    /// <summary>Reading a statement's text costs more than running most of them.</summary>
    readonly Dictionary<string, SqliteCommand> prepared = [];

    public ServerData(string folder, TimeProvider calendar)
    {
        this.calendar = calendar;
        connection = DatabaseFile.Open(Path.Combine(folder, "server.db"), Tables, out var isDamaged);
        if (isDamaged) Journal.Write(JournalLevel.Warning, $"The server's data could not be read. It was put aside in {folder}, and the server begins anew.");
        Run("insert or ignore into moments values ('opened', ?1)", calendar.GetUtcNow().ToUnixTimeSeconds());
        Opened = Moment("opened")!.Value;
        WentBackTo = Moment("copied");
    }

    /// <summary>When this server ran for the first time: its seasons count from there.</summary>
    public DateTimeOffset Opened { get; }

    /// <summary>When the copy was made that the keeper has put in the place of this data; null if he never has. What came behind it is lost.</summary>
    public DateTimeOffset? WentBackTo { get; }

    DateTimeOffset? Moment(string name) =>
        Rows("select time from moments where name = ?1", static row => DateTimeOffset.FromUnixTimeSeconds(row.GetInt64(0)), name) is [var time] ? time : null;

    /// <returns>How many rows it has changed.</returns>
    public int Run(string sql, params ReadOnlySpan<object> values) => Command(sql, values).ExecuteNonQuery();

    public List<T> Rows<T>(string sql, Func<SqliteDataReader, T> read, params ReadOnlySpan<object> values)
    {
        using var reader = Command(sql, values).ExecuteReader();
        List<T> rows = [];
        while (reader.Read()) rows.Add(read(reader));
        return rows;
    }

    /// <summary>Lets one request at a time work, and keeps all that it writes or, if it throws, nothing.</summary>
    public T Together<T>(Func<T> work)
    {
        lock (oneAtATime)
        {
            Run("begin");
            try
            {
                var result = work();
                Run("commit");
                return result;
            }
            finally
            {
                // A full disk ends the transaction by itself.
                if (raw.sqlite3_get_autocommit(connection.Handle) == 0) Run("rollback");
            }
        }
    }

    /// <summary>Copies everything into one file. Requests go on meanwhile, and what they write is copied, too.</summary>
    /// <exception cref="SqliteException">It cannot be read, or there is no room.</exception>
    public void CopyTo(string path)
    {
        var unfinished = path + ".part";
        File.Delete(unfinished);
        using (var copy = new SqliteConnection($"Data Source={unfinished};Pooling=false"))
        {
            copy.Open();
            CopyPages(copy);
            using var mark = new SqliteCommand($"insert or replace into moments values ('copied', {calendar.GetUtcNow().ToUnixTimeSeconds()})", copy);
            mark.ExecuteNonQuery();
        }
        File.Move(unfinished, path, true);
    }

    void CopyPages(SqliteConnection copy)
    {
        using var pages = raw.sqlite3_backup_init(copy.Handle, "main", connection.Handle, "main");
        int state;
        do
            lock (oneAtATime) state = raw.sqlite3_backup_step(pages, PagesAtOnce);
        while (state == raw.SQLITE_OK);
        if (state != raw.SQLITE_DONE) SqliteException.ThrowExceptionForRC(state, copy.Handle);
    }

    SqliteCommand Command(string sql, ReadOnlySpan<object> values)
    {
        if (!prepared.TryGetValue(sql, out var command)) prepared[sql] = command = new SqliteCommand(sql, connection);
        command.Parameters.Clear();
        for (var i = 0; i < values.Length; i++) command.Parameters.AddWithValue($"?{i + 1}", values[i]);
        return command;
    }

    public void Dispose()
    {
        lock (oneAtATime) connection.Dispose();
    }
}
