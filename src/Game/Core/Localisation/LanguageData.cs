namespace Tavro.Core;

/// <summary>
/// One language's texts by key, as "texts/French.txt" lists them: a key and its text a line, parted by a tab or
/// an equals sign. Lines without either are for whoever writes them.
/// </summary>
public sealed class LanguageData : IAsset
{
    readonly DictionaryOfStringAndString currentLanguageStrings = [];

    public LanguageData(LanguageType language, string text)
    {
        this.language = language;
        SetData(text);
    }

    public LanguageType language { get; }

    public string Name => language.ToString();

    public DictionaryOfStringAndString GetData() => currentLanguageStrings;

    /// <summary>Gives the game the languages of this folder, and the templates the keys that they may use.</summary>
    public static void Register(Templates templates, string folder)
    {
        templates.Assets.Register(name => Load(folder, name));
        templates.HasText = key => templates.Assets.Find<LanguageData>(nameof(LanguageType.English))!.GetData().ContainsKey(key);
    }

    static LanguageData? Load(string folder, string name)
    {
        var file = Path.Combine(folder, name + ".txt");
        return Enum.TryParse<LanguageType>(name, out var language) && File.Exists(file)
            ? new LanguageData(language, File.ReadAllText(file))
            : null;
    }

    void SetData(string text)
    {
        currentLanguageStrings.EnsureCapacity(2000);
        foreach (var line in text.AsSpan().EnumerateLines())
        {
            if (!TryRead(line, out var key, out var value)) continue;
            if (!currentLanguageStrings.TryAdd(key.ToString(), value.ToString())) throw new InvalidDataException($"Error Key: {key}");
        }
    }

    public static bool TryRead(ReadOnlySpan<char> line, out ReadOnlySpan<char> key, out ReadOnlySpan<char> text)
    {
        var cut = line.IndexOfAny('\t', '=');
        key = cut < 0 ? default : line[..cut].Trim();
        text = cut < 0 ? default : line[(cut + 1)..].Trim();
        return key.Length > 0;
    }
}
