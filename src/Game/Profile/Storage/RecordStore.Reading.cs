using System.Text.Json;
using System.Text.Json.Nodes;

namespace Tavro.Profile;

/// <summary>The worst that reading the records has met with.</summary>
public enum RecordDamage
{
    None,

    /// <summary>A copy stood in for what was damaged.</summary>
    Mended,

    PartLost,
    ProfileLost,
}

/// <summary>Telling a sound text from a damaged one.</summary>
public static partial class RecordStore
{
    static readonly WorldSlot<RecordDamage> damage = new();

    /// <summary>What the player is still owed a word about.</summary>
    public static RecordDamage Damage
    {
        get => damage.Value;
        set => damage.Value = value;
    }

    /// <summary>Any record under this key, or null when there is none to be read.</summary>
    public static T? Read<T>(string key) where T : class => Read<T>(key, static _ => true, RecordDamage.PartLost);

    static T? Read<T>(string key, Predicate<T> makesSense, RecordDamage ifLost) where T : class
    {
        string[] keys = [.. new[] { key, Copy + key, key + OldCopy }.Where(static place => Preferences.GetString(place) != "")];
        if (keys.Length == 0) return null;
        // A text that reads well may still be wrong, and only the checksum knows. Failing that, the whole one is the better guess.
        foreach (var place in keys.OrderBy(place => !FitsChecksum(key, place)).ThenBy(HasGaps))
        {
            var text = Preferences.GetString(place);
            var hasGaps = HasGaps(place);
            if (Parse<T>(place, hasGaps) is not { } record || !makesSense(record)) continue;
            var damaged = Array.FindAll(keys, other => hasGaps || Preferences.GetString(other) != text);
            if (damaged.Length == 0 && place == key) return record;
            SetAside(damaged, RecordDamage.Mended);
            if (keys is [var only] && only == key) Preferences.SetString(key, Json.Write(record));
            else Write(key, record);
            return record;
        }
        SetAside(keys, ifLost);
        Delete(key);
        return null;
    }

    static bool FitsChecksum(string key, string place) => Preferences.GetInt(key + Check) == (int)Checksum.Of(Preferences.GetString(place));

    static T? Parse<T>(string place, bool hasGaps) where T : class
    {
        var text = Preferences.GetString(place);
        try
        {
            return Json.Read<T>(hasGaps ? CloseGaps(JsonNode.Parse(text))!.ToJsonString() : text);
        }
        catch (Exception failure) when (failure is JsonException or ArgumentException or InvalidOperationException)
        {
            Log.Error($"{place} cannot be read: {failure.Message}");
            return null;
        }
    }

    /// <summary>Whether a list has a null in it, on which no record's code counts.</summary>
    static bool HasGaps(string place)
    {
        var text = Preferences.GetString(place);
        if (!text.Contains("null", StringComparison.Ordinal)) return false;
        try
        {
            var record = JsonNode.Parse(text);
            return record?.ToJsonString() != CloseGaps(record)?.ToJsonString();
        }
        catch (Exception failure) when (failure is JsonException or ArgumentException or InvalidOperationException)
        {
            return false;
        }
    }

    static JsonNode? CloseGaps(JsonNode? node)
    {
        (node as JsonArray)?.RemoveAll(static element => element is null);
        foreach (var part in node as JsonArray ?? (node as JsonObject)?.Select(static member => member.Value) ?? []) CloseGaps(part);
        return node;
    }

    static void SetAside(string[] places, RecordDamage found)
    {
        if (found > Damage) Damage = found;
        foreach (var place in places)
        {
            var (text, number) = (Preferences.GetString(place), 1);
            while (Preferences.GetString($"{place}{Aside}{number}") is var other && other != "" && other != text) number++;
            Preferences.SetString($"{place}{Aside}{number}", text);
        }
    }
}
