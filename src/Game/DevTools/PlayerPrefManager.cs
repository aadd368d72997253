namespace Tavro.DevTools;

public enum TypeValue { Int, Float, String }

/// <summary>A preference with what it held when it was listed.</summary>
public sealed class PlayerPrefData
{
    public string key = "";
    public int id;
    public bool isSave;
    public TypeValue type;
    public string data = "";
}

/// <summary>Shows developers which preferences there are and what they hold.</summary>
public sealed class PlayerPrefManager : SingletonMonoDontDestroy<PlayerPrefManager>
{
    [Live] public List<PlayerPrefData> listKeys = [];

    int countKey;

    public override void Init()
    {
        listKeys.Clear();
        countKey = 0;
    }

    /// <summary>The place for the keys that a developer wants to watch; the game itself lists none.</summary>
    public void AddAllKeys() { }

    /// <summary>Lists a preference once, if there is one under this key.</summary>
    public void AddKey(TypeValue type, bool isSave, params object[] parts)
    {
        var key = GetKey(parts);
        if (key == "" || !Preferences.HasKey(key) || isContainKey(key)) return;
        listKeys.Add(new PlayerPrefData { key = key, id = countKey++, isSave = isSave, type = type, data = GetData(type, key) });
    }

    public string GetKey(params object[] parts) => string.Concat(parts);

    public bool isContainKey(string key) => listKeys.Exists(entry => entry.key == key);

    public string GetData(TypeValue type, string key) => type switch
    {
        TypeValue.Float => $"{Preferences.GetFloat(key)}",
        TypeValue.String => Preferences.GetString(key),
        _ => $"{Preferences.GetInt(key)}",
    };
}
