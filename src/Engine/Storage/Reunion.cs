namespace Tavro.Engine;

/// <summary>
/// Finds out from two files, of which one or both were damaged, what was saved last. Rows of different saves are mixed only where
/// nothing else is left: a seal tells whether what was put together is its save to the letter.
/// </summary>
static class Reunion
{
    /// <summary>As many rows may differ for all choices among them to be tried.</summary>
    const int MostDoubts = 16;

    public static Dictionary<string, object> Of(PreferenceFile newer, PreferenceFile older) =>
        Whole(newer, older) ?? Whole(older, newer) ?? Union(newer, older);

    /// <summary>All that the one file once held, or null where that cannot be made out.</summary>
    static Dictionary<string, object>? Whole(PreferenceFile file, PreferenceFile other)
    {
        var isNew = file is { Found.Count: 0, FoundSeal: "" };
        if (!file.WasDamaged) return isNew && other.WasDamaged ? null : file.Found;
        return isNew ? null : Fit(file, other, new(file.Found, StringComparer.Ordinal)) ?? Fit(file, other, Union(file, other));
    }

    static Dictionary<string, object> Union(PreferenceFile newer, PreferenceFile older)
    {
        var rows = new Dictionary<string, object>(newer.Found, StringComparer.Ordinal);
        foreach (var (key, value) in older.Found) rows.TryAdd(key, value);
        return rows;
    }

    /// <summary>Takes from the other file whichever of its rows make the seal fit.</summary>
    static Dictionary<string, object>? Fit(PreferenceFile file, PreferenceFile other, Dictionary<string, object> rows)
    {
        var sum = rows.Sum(static row => (long)PreferenceFile.SumOf(row.Key, row.Value));
        var doubts = other.Found.Where(row => rows.TryGetValue(row.Key, out var value) && !value.Equals(row.Value))
            .Select(row => (row.Key, row.Value, Change: (long)PreferenceFile.SumOf(row.Key, row.Value) - PreferenceFile.SumOf(row.Key, rows[row.Key])))
            .ToList();
        if (doubts.Count > MostDoubts) return null;
        for (var choice = 0; choice < 1 << doubts.Count; choice++)
        {
            var chosen = doubts.Where((_, place) => (choice >> place & 1) == 1);
            if (PreferenceFile.SealOf(file.FoundSave, sum + chosen.Sum(static row => row.Change)) != file.FoundSeal) continue;
            foreach (var (key, value, _) in chosen.ToList()) rows[key] = value;
            return rows;
        }
        return null;
    }
}
