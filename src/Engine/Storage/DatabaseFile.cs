using System.Globalization;
using Microsoft.Data.Sqlite;

namespace Tavro.Engine;

/// <summary>Opens SQLite files so that they outlive crashes and belong to one running program at a time.</summary>
public static class DatabaseFile
{
    // Numbers that SQLite gives its failures.
    const int UnreadableSector = 266, CutOff = 522;
    const int Error = 1, Busy = 5, NoMemory = 7, ReadOnly = 8, NoAccess = 10, Corrupt = 11, Full = 13, CannotOpen = 14, TooBig = 18, NotADatabase = 26;

    const int HeaderSize = 100;

    /// <summary>Seconds that each step waits for a copy of the game that is just closing.</summary>
    const int Patience = 1;

    /// <param name="path">The file; made when there is none.</param>
    /// <param name="tables">What to run on it first: "create table if not exists …".</param>
    /// <param name="isDamaged">Whether there was one that could not be read; it is kept beside the fresh one.</param>
    /// <exception cref="StorageError">Another program uses it, or nothing can be written there.</exception>
    public static SqliteConnection Open(string path, string tables, out bool isDamaged)
    {
        var sound = OpenSound(path, tables, static _ => true);
        isDamaged = sound is null;
        return sound ?? Replace(path, tables, static _ => { });
    }

    /// <summary>Null, and nothing is changed, if there is a file that cannot be read or that holds what is not sound.</summary>
    internal static SqliteConnection? OpenSound(string path, string tables, Predicate<SqliteConnection> isSound) => Guard(path, () =>
    {
        // SQLite would take what is less than its header for a new file.
        if (new FileInfo(path) is { Exists: true, Length: < HeaderSize }) return null;
        SqliteConnection? connection = null;
        var isKept = false;
        try
        {
            connection = Connect(path, tables);
            isKept = isSound(connection);
        }
        catch (SqliteException failure) when (IsDamage(failure, path)) { }
        finally
        {
            if (!isKept) connection?.Dispose();
        }
        return isKept ? connection : null;
    });

    /// <summary>
    /// Held while a folder's files are opened. In a damaged one, which is read and replaced, nothing tells a second game that it is in
    /// use. Null where it cannot be had in time: then the first has opened them by now, or they will say themselves what is wrong.
    /// </summary>
    internal static IDisposable? TakeTurn(string folder)
    {
        for (var patience = 20; patience > 0; patience--)
            try
            {
                return new FileStream(Path.Combine(folder, "opening"),
                    FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None, 1, FileOptions.DeleteOnClose);
            }
            catch (Exception refused) when (refused is IOException or UnauthorizedAccessException)
            {
                Thread.Sleep(Patience * 1000 / 20);
            }
        return null;
    }

    /// <summary>
    /// Puts a damaged file aside. The new one takes its place only when it is full: whoever is cut off here, or has no room for it,
    /// still finds the damaged one the next time.
    /// </summary>
    internal static SqliteConnection Replace(string path, string tables, Action<SqliteConnection> fill) => Guard(path, () =>
    {
        var fresh = Path.ChangeExtension(path, "new.db");
        Clear(fresh);
        try
        {
            using (var connection = Connect(fresh, tables))
            {
                fill(connection);
                connection.Run("pragma wal_checkpoint(truncate)");
            }
            var aside = PathAside(path, "damaged");
            foreach (var file in FilesOf(path).Where(static file => file.Ending != "")) File.Move(file.Path, aside + file.Ending);
            File.Replace(fresh, path, aside);
            return Connect(path, tables);
        }
        finally
        {
            Clear(fresh);
        }
    });

    internal static object? Run(this SqliteConnection connection, string text)
    {
        using var command = new SqliteCommand(text, connection);
        return command.ExecuteScalar();
    }

    /// <summary>A name beside the file that tells why and when something was put there.</summary>
    internal static string PathAside(string path, string reason) =>
        Path.ChangeExtension(path, $"{reason}-{DateTime.Now.ToString("yyyyMMdd-HHmmss-fff", CultureInfo.InvariantCulture)}.db");

    /// <summary>One wrong bit can also make a length enormous, or the file look like one that only a later SQLite may write.</summary>
    static bool IsDamage(SqliteException failure, string path) => failure.SqliteErrorCode switch
    {
        Corrupt or NotADatabase or NoMemory or TooBig => true,
        NoAccess => failure.SqliteExtendedErrorCode is UnreadableSector or CutOff,
        ReadOnly => !new FileInfo(path).IsReadOnly,
        Error => failure.Message.Contains("unsupported file format", StringComparison.Ordinal),
        _ => false,
    };

    static SqliteConnection Connect(string path, string tables)
    {
        var settings = new SqliteConnectionStringBuilder { DataSource = path, Pooling = false, DefaultTimeout = Patience };
        var connection = new SqliteConnection(settings.ToString());
        var isNew = !File.Exists(path);
        try
        {
            connection.Open();
            // A change is handed to the system before a save returns, so it outlives the game's end, however sudden.
            connection.Run("pragma locking_mode = exclusive; pragma journal_mode = wal; pragma synchronous = normal");
            if (connection.Run("pragma quick_check(1)") as string != "ok") throw new SqliteException("The file is damaged.", Corrupt);
            connection.Run(tables);
            return connection;
        }
        catch
        {
            connection.Dispose();
            // What a full disk has left of a new file would look like a damaged one the next time.
            if (isNew) File.Delete(path);
            throw;
        }
    }

    static T Guard<T>(string path, Func<T> open)
    {
        try
        {
            return open();
        }
        catch (SqliteException failure) when (failure.SqliteErrorCode == Busy)
        {
            throw new StorageError($"The game is already running with the saves in {Path.GetDirectoryName(path)}.", failure) { IsInUse = true };
        }
        catch (Exception failure) when (failure is SqliteException or IOException or UnauthorizedAccessException)
        {
            var reason = failure switch
            {
                SqliteException { SqliteErrorCode: Full } => "the disk is full.",
                SqliteException { SqliteErrorCode: ReadOnly or NoAccess or CannotOpen } or UnauthorizedAccessException => "nothing can be written there.",
                _ => failure.Message,
            };
            throw new StorageError($"The saves in {Path.GetDirectoryName(path)} cannot be opened: {reason}", failure);
        }
    }

    /// <summary>With what SQLite keeps beside it.</summary>
    static IEnumerable<(string Path, string Ending)> FilesOf(string path) =>
        ((string[])["", "-wal", "-shm"]).Select(ending => (path + ending, ending)).Where(static file => File.Exists(file.Item1));

    static void Clear(string path)
    {
        foreach (var file in FilesOf(path)) File.Delete(file.Path);
    }
}
