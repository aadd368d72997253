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
        using var turn = DatabaseFile.TakeTurn(folder);
        first = new PreferenceFile(Path.Combine(folder, "preferences.db"));
        try
        {
            spare = new PreferenceFile(Path.Combine(folder, "preferences.spare.db"));
            var isSpareAhead = (spare.FoundSave, !spare.WasDamaged).CompareTo((first.FoundSave, !first.WasDamaged)) > 0;
            var (newer, older) = isSpareAhead ? (spare, first) : (first, spare);
            (Found, saves) = (Reunion.Of(newer, older), newer.FoundSave);
            var isMissing = newer == spare && first.FoundStamp == 0;
            if (first.WasDamaged || spare.WasDamaged || isMissing) Problem = Found.Count > 0 ? StorageProblem.Mended : StorageProblem.Damaged;
            var isPair = first.FoundStamp == spare.FoundStamp;
            newer.Settle(saves, Found, isPair);
            older.Settle(saves, Found, isPair);
            // Nobody waits for the spare one, so it can wait for the disk and outlive a power cut.
            spare.Connection.Run("pragma synchronous = full");
            // SQLite would do it in the midst of a save, and a battle would stand still for it.
            first.Connection.Run("pragma wal_autocheckpoint = 0");
            Stamp();
        }
        catch
        {
            spare?.Dispose();
            first.Dispose();
            throw;
        }
    }

    internal PreferenceFile[] Both => [first, spare];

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
        if (!first.CopyAside(reason)) return false;
        Stamp();
        return true;
    }

    /// <summary>Marks both as a pair, by a number that no copy of them has.</summary>
    void Stamp()
    {
        var stamp = Random.Shared.Next();
        foreach (var file in Both) file.Stamp(stamp);
    }

    public void Dispose()
    {
        following.Wait();
        spare.Dispose();
        first.Dispose();
    }
}
