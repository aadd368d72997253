namespace Tavro.Engine;

/// <summary>
/// Finds out from two files, of which one or both were damaged, what was saved last. Their seals tell which rows are to the letter those
/// of a save. Rows of different saves are mixed, and damaged ones taken, only where nothing else is left.
/// </summary>
static class Reunion
{
    public static Dictionary<string, object> Of(PreferenceFile newer, PreferenceFile older) =>
        Whole(newer, older) ?? Whole(older, newer) ?? Union(newer, older);

    /// <summary>All that the one file once held, or null where that cannot be made out.</summary>
    static Dictionary<string, object>? Whole(PreferenceFile file, PreferenceFile other)
    {
        if (!file.WasDamaged) return file is { Found.Count: 0, FoundSave: 0 } && other.WasDamaged ? null : file.Found;
        var rows = new Dictionary<string, object>(StringComparer.Ordinal);
        Take(rows, file, other, file.FoundSums);
        return rows.Count > 0 && rows.Count == file.FoundSums.Count ? rows : null;
    }

    static Dictionary<string, object> Union(PreferenceFile newer, PreferenceFile older)
    {
        var rows = new Dictionary<string, object>(StringComparer.Ordinal);
        foreach (var sums in new[] { newer.FoundSums, older.FoundSums, null }) Take(rows, newer, older, sums);
        return rows;
    }

    /// <summary>Adds the rows that have one of these checksums; without any, all that are still missing.</summary>
    static void Take(Dictionary<string, object> rows, PreferenceFile first, PreferenceFile second, HashSet<uint>? sums)
    {
        foreach (var (key, value) in first.Found.Concat(second.Found))
            if (sums?.Contains(PreferenceFile.SumOf(key, value)) != false)
                rows.TryAdd(key, value);
    }
}
