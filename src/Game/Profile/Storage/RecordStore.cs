namespace Tavro.Profile;

/// <summary>
/// The saved records as texts in the preferences. Beside each lie a copy and a checksum, so that a text that was damaged costs
/// nothing; the damaged one is set aside and never overwritten. Writing waits for <see cref="Preferences.Save"/>.
/// </summary>
public static partial class RecordStore
{
    /// <summary>Marks saves that a script or a sample has begun, and may go on with.</summary>
    public const string ForTrials = "ForTrials";

    /// <summary>In front, since files keep their keys in order: no lost page costs a record and its copy.</summary>
    const string Copy = "(copy)";

    /// <summary>Ends the key of a copy in older saves.</summary>
    public const string OldCopy = "_lastGood";

    const string Check = "_checksum";
    const string Aside = "_unreadable";

    /// <summary>What other features keep for a slot. A new hero may get the slot id of a deleted one.</summary>
    static readonly string[] keysOfSlot =
    [
        UtilityGame.DataPlayer, UtilityGame.DataPlayerObscured, UtilityGame.Session,
        UtilityGame.KeyGroupLadder, UtilityGame.KeyTimeGetGroupDataLadder, UtilityGame.KeySaveBotLadderData, UtilityGame.KeyServerOfLadder,
        ControlUpdatePlayerData.KeyChangeData, FightReports.Key,
    ];

    /// <summary>On a thread of its own this is done before the title has to ask for the saves.</summary>
    public static void LearnRecords()
    {
        foreach (var record in (Type[])[typeof(DataCreatePlayer), typeof(DataAccount), typeof(DataPlayer)]) Json.Learn(record);
    }

    public static void SaveUserData(DataCreatePlayer profile) => Write(UtilityGame.DataCreatePlayerObscured, profile);

    public static void SaveDataAccount(DataAccount account) => Write(UtilityGame.DataAccountObscured, account);

    public static void SaveSlotData(int slotId, DataPlayer hero) => Write(UtilityGame.DataPlayerObscured + slotId, hero);

    /// <summary>The stored profile, or null when there is none yet.</summary>
    public static DataCreatePlayer? LoadDataCreatePlayer() =>
        Read<DataCreatePlayer>(UtilityGame.DataCreatePlayerObscured, static profile => profile.HasSoundSlots, RecordDamage.ProfileLost);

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

    public static bool HasDataPlayer(int slotId) =>
        Preferences.HasKey(UtilityGame.DataPlayerObscured + slotId) || Preferences.HasKey(UtilityGame.DataPlayer + slotId);

    /// <summary>Forgets everything but the mark of trials and the texts that were set aside, which somebody may yet be able to mend.</summary>
    public static void Clear()
    {
        foreach (var key in Preferences.Keys.Where(static key => key != ForTrials && !key.Contains(Aside, StringComparison.Ordinal)).ToList())
            Preferences.DeleteKey(key);
    }

    public static void RemoveDataPlayer(int slotId)
    {
        Log.Info($"RemoveDataPlayer: slotIndex:{slotId}");
        foreach (var key in keysOfSlot) Delete(key + slotId);
    }

    internal static void Write(string key, object record)
    {
        var text = Json.Write(record);
        Preferences.SetString(key, text);
        Preferences.SetString(Copy + key, text);
        Preferences.SetInt(key + Check, (int)Checksum.Of(text));
    }

    static void Delete(string key)
    {
        Preferences.DeleteKey(key);
        Preferences.DeleteKey(Copy + key);
        Preferences.DeleteKey(key + Check);
    }
}
