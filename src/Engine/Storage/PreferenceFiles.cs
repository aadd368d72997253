namespace Tavro.Engine;

/// <summary>
/// The preferences twice, in files that share no page. A save is done when the first has it; the spare one follows on
/// another thread, and always before the next save begins. At the start the later one of those that are sound counts.
/// </summary>
sealed class PreferenceFiles : IDisposable
{
    /// <summary>Letters saved until the first file's log is emptied.</summary>
    const int LogLength = 2_000_000;

    readonly PreferenceFile first;
    readonly PreferenceFile spare;
    Task following = Task.CompletedTask;
    long saves;
    int logged;

    public PreferenceFiles(string folder)
    {
        first = new PreferenceFile(Path.Combine(folder, "preferences.db"));
        try
        {
            spare = new PreferenceFile(Path.Combine(folder, "preferences.spare.db"));
        }
        catch
        {
            first.Dispose();
            throw;
        }
        // SQLite would do it in the midst of a save, and a battle would stand still for it.
        first.Connection.Run("pragma wal_autocheckpoint = 0");
        var (latest, other) = spare.FoundSave > first.FoundSave || first.WasDamaged ? (spare, first) : (first, spare);
        // One wrong bit in each file need not cost everything: whoever keeps copies of their records can still tell the right ones.
        if (latest is { FoundSave: 0, Found.Count: 0 } && (first.Doubtful ?? spare.Doubtful) is { } rows) latest.TakeUp(rows);
        (Found, saves) = (latest.Found, latest.FoundSave);
        if (spare.WasDamaged || latest == spare)
            Problem = saves > 0 || Found.Count > 0 ? StorageProblem.Mended : StorageProblem.Damaged;
        var differences = Found.Keys.Union(other.Found.Keys).Where(key => !Equals(Found.GetValueOrDefault(key), other.Found.GetValueOrDefault(key)));
        other.Write(saves, differences.Select(key => (key, Found.GetValueOrDefault(key))));
        other.Found.Clear();
    }

    public Dictionary<string, object> Found { get; }

    public bool AreThere => File.Exists(first.Connection.DataSource);

    /// <summary>What the start has met with.</summary>
    public StorageProblem Problem { get; }

    /// <summary>Writes all or nothing; a value of null deletes its key.</summary>
    public bool Write(List<(string Key, object? Value)> changes)
    {
        following.Wait();
        if (!first.Write(saves + 1, changes))
        {
            // On a full disk this makes the room that the log has taken free for the next try.
            first.Tidy();
            return false;
        }
        var save = ++saves;
        // However little has changed, whole pages are logged.
        logged += changes.Sum(static change => 4096 + ((change.Value as string)?.Length ?? 0));
        following = Task.Run(() =>
        {
            spare.Write(save, changes);
            if (logged > LogLength && first.Tidy()) logged = 0;
        });
        return true;
    }

    public bool CopyAside(string reason)
    {
        following.Wait();
        return first.CopyAside(reason);
    }

    public void Dispose()
    {
        following.Wait();
        spare.Dispose();
        first.Dispose();
    }
}
