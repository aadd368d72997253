using System.Text.Json.Serialization;

namespace Tavro.Profile;

/// <summary>
/// A created hero as the profile lists it: who it is, and what the selection screens show of it without its own
/// record.
/// </summary>
public sealed partial class DataCreatePlayerInfo
{
    /// <summary>The slot id, part of the hero's storage keys for life. The place in the list is something else.</summary>
    public int indexCreate;

    /// <summary>The kind of hero.</summary>
    public int idPlayer;

    [JsonPropertyName("_lvPlayer")] public int LvPlayer;
    [JsonPropertyName("namePlayer")] public string Name = "";
    [JsonPropertyName("_expPlayer")] public float ExpPlayer;
    [JsonPropertyName("_lvWeapon")] public int LvWeapon;
    [JsonPropertyName("_lvArmor")] public int LvArmor;
    [JsonPropertyName("_lvRing")] public int LvRing;
    [JsonPropertyName("_lvVong")] public int LvVong;
    [JsonInclude] List<int> _idAccessory = NoAccessories();
    [JsonInclude] List<int>? _idAccessoryNew;
    public int activeSkinId;
    public bool isActiveSkin;

    /// <summary>The hero's own record, once it is loaded.</summary>
    [JsonIgnore] public DataPlayer? dataPlayer;

    public DataCreatePlayerInfo() { }

    public DataCreatePlayerInfo(int slotId, int heroId, string heroName)
    {
        indexCreate = slotId;
        idPlayer = heroId;
        Name = heroName;
    }

    /// <summary>The two worn accessories by their numbers in the bag; -1 is an empty place.</summary>
    public List<int> IdAccessory
    {
        get => _idAccessoryNew is { Count: > 0 } worn ? worn
            : _idAccessoryNew = _idAccessory is { Count: > 0 } old ? [.. old] : NoAccessories();
        set => _idAccessoryNew = value;
    }

    static List<int> NoAccessories() => [-1, -1];
}
