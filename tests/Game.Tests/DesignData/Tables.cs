namespace Tavro.Tests;

/// <summary>A running world with a design to fill.</summary>
public sealed class Tables : Run
{
    public Tables() => Design = World.Kept.Add("managers").Add<ObjectDataManager>();

    public ObjectDataManager Design { get; }
    public GeneralGameData General => Design;
    public AccessoriesData Items => Design.accessoriesData;

    public static TextAsset Text(string text) => new("table.csv", text);

    /// <summary>Gives the game these texts, written as in their files.</summary>
    public static void Texts(params string[] lines)
    {
        var assets = new AssetSource();
        assets.Register(name => name == "English" ? new LanguageData(LanguageType.English, string.Join('\n', lines)) : null);
        Templates.Current = new Templates("", assets);
        Localize.CurrentLanguage = LanguageType.English;
    }

    /// <summary>What the last action wrote to the log.</summary>
    public string Log(Action action)
    {
        Lines.Clear();
        action();
        return string.Join('\n', Lines);
    }
}
