using System.Text.Json;

namespace Tavro.Profile;

/// <summary>
/// The saved records as texts in the preferences. Beside each lies a copy, so that a text that was damaged costs
/// nothing; the damaged one is set aside and never overwritten. Writing waits for <see cref="Preferences.Save"/>.
/// </summary>
public static class RecordStore
{
    const string Copy = "_lastGood";
    const string Aside = "_unreadable";

    /// <summary>What other features keep for a slot. A new hero may get the slot id of a deleted one.</summary>
    static readonly string[] keysOfSlot =
    [
        UtilityGame.DataPlayer, UtilityGame.DataPlayerObscured, UtilityGame.Session,
        UtilityGame.KeyGroupLadder, UtilityGame.KeyTimeGetGroupDataLadder, UtilityGame.KeySaveBotLadderData,
        "KeyChangeDataUser",
    ];

    static readonly WorldSlot<bool> foundDamage = new();

    /// <summary>A record could not be read since the game started. The player is owed a word about it.</summary>
    public static bool FoundDamage
    {
        get => foundDamage.Value;
        set => foundDamage.Value = value;
    }

    public static void SaveUserData(DataCreatePlayer profile) => Write(UtilityGame.DataCreatePlayerObscured, profile);

    public static void SaveDataAccount(DataAccount account) => Write(UtilityGame.DataAccountObscured, account);

    public static void SaveSlotData(int slotId, DataPlayer hero) => Write(UtilityGame.DataPlayerObscured + slotId, hero);

    /// <summary>The stored profile, or null when there is none yet.</summary>
    public static DataCreatePlayer? LoadDataCreatePlayer() => Read<DataCreatePlayer>(UtilityGame.DataCreatePlayerObscured);

    public static DataAccount? LoadDataAccount() => Read<DataAccount>(UtilityGame.DataAccountObscured);

    /// <summary>The hero in this slot; a record under the key of earlier versions moves to today's.</summary>
    public static DataPlayer? LoadDataPlayer(int slotId)
    {
        if (Read<DataPlayer>(UtilityGame.DataPlayerObscured + slotId) is { } hero) return hero;
        var oldKey = UtilityGame.DataPlayer + slotId;
        if (Read<DataPlayer>(oldKey) is not { } old) return null;
        SaveSlotData(slotId, old);
        Delete(oldKey);
        return old;
    }

    public static void RemoveDataPlayer(int slotId)
    {
        Log.Info($"RemoveDataPlayer: slotIndex:{slotId}");
        foreach (var key in keysOfSlot) Delete(key + slotId);
    }

    static void Write(string key, object record)
    {
        var text = Json.Write(record);
        Preferences.SetString(key, text);
        Preferences.SetString(key + Copy, text);
    }

    /// <summary>Any record under this key, or null when there is none to be read.</summary>
    public static T? Read<T>(string key) where T : class => ReadText<T>(key) ?? ReadText<T>(key + Copy);

    static T? ReadText<T>(string key) where T : class
    {
        var text = Preferences.GetString(key);
        if (text == "") return null;
        try
        {
            if (Json.Read<T>(text) is { } record) return record;
        }
        catch (JsonException failure)
        {
            Log.Error($"{key} cannot be read: {failure.Message}");
        }
        FoundDamage = true;
        SetAside(key, text);
        return null;
    }

    static void SetAside(string key, string text)
    {
        var number = 1;
        while (Preferences.GetString($"{key}{Aside}{number}") is var other && other != "" && other != text) number++;
        Preferences.SetString($"{key}{Aside}{number}", text);
    }

    static void Delete(string key)
    {
        Preferences.DeleteKey(key);
        Preferences.DeleteKey(key + Copy);
    }
}
