namespace Tavro.Core;

/// <summary>Gives the label on its object the text of a key, and the texts of the current language to everybody.</summary>
public sealed class Localize : Component, IPreloads
{
    static readonly WorldSlot<LanguageType> language = new(static () => LanguageType.Unknown);
    static readonly WorldSlot<IReadOnlyDictionary<string, string>> strings = new(static () => new Dictionary<string, string>());

    [TextKey] public string localizationKey = "";

    Label? text;

    public static IReadOnlyDictionary<string, string> CurrentLanguageStrings => strings.Value;

    public static LanguageType CurrentLanguage
    {
        get => language.Value;
        set
        {
            language.Value = value;
            TextLayout.Language = TagOf(value);
            if (LanguageManager.GetLanguage(value) is { } data) strings.Value = data.GetData();
            else Log.Error("Can't define your language");
        }
    }

    /// <summary>Where the same characters are written in several ways, the language decides.</summary>
    static string TagOf(LanguageType language) => language switch
    {
        LanguageType.Japanese => "ja",
        LanguageType.Korean => "ko",
        LanguageType.ChineseSimplified => "zh-Hans",
        LanguageType.ChineseTraditional => "zh-Hant",
        _ => "en",
    };

    /// <summary>The language that the player has chosen.</summary>
    public static LanguageType PlayerLanguage => LanguageManager.Instance.selectedLanguage;

    /// <summary>The text of a key; one that does not exist is a fault, and empty. Authored texts write a line break as a backslash and an n.</summary>
    public static string GetLocalizedString(string key)
    {
        if (key != "" && CurrentLanguageStrings.Count > 0 && !CurrentLanguageStrings.ContainsKey(key)) Log.Error($"There is no text '{key}'.");
        return GetLocalizedString(key, "");
    }

    /// <param name="instead">What is shown where the key has no text.</param>
    public static string GetLocalizedString(string key, string instead) =>
        CurrentLanguageStrings.TryGetValue(key, out var text) && text.Length > 0 ? Break(text) : instead;

    static string Break(string text) => text.Replace("\\n", "\n");

    /// <summary>Changes the language of everything that can be seen; what is switched off follows when it is switched on.</summary>
    public static void SetCurrentLanguage(LanguageType language)
    {
        CurrentLanguage = language;
        foreach (var root in (SceneObject[])[World.Current.Kept, World.Current.Scene])
        {
            foreach (var label in root.GetAll<Localize>()) label.OnLocalize();
            foreach (var image in root.GetAll<LocalizeImage>()) image.UpdateLocale();
        }
    }

    /// <summary>The letters that the current language uses most.</summary>
    public static string CommonLetters(int count) => string.Concat(
        CurrentLanguageStrings.Values.SelectMany(static text => text.Where(static letter => !char.IsAscii(letter) && !char.IsSurrogate(letter)))
            .CountBy(static letter => letter).OrderByDescending(static use => use.Value).Take(count).Select(static use => use.Key));

    public void Preload(Preloader ahead) => Get<Label>()?.Preload(ahead, GetLocalizedString(localizationKey, ""));

    protected override void OnEnabled()
    {
        text = Get<Label>();
        OnLocalize();
    }

    /// <summary>A label whose key has no text keeps the one it was drawn with.</summary>
    public void OnLocalize()
    {
        if (CurrentLanguage != LanguageType.Unknown && text is { Enabled: true } && Object.ActiveInTree
            && CurrentLanguageStrings.TryGetValue(localizationKey, out var found)) text.Text = Break(found);
    }
}

/// <summary>Shows the picture that the player's language has of its own, where there is one.</summary>
public sealed class LocalizeImage : Component
{
    const string STR_LOCALIZATION_PREFIX = "localization/UI/";

    public string localizationKey = "";

    protected override void OnStart() => UpdateLocale();

    public void UpdateLocale()
    {
        if (Get<Sprite>() is { } image && Templates.Current.Assets.Find<SpriteImage>(
            $"{STR_LOCALIZATION_PREFIX}{Localize.CurrentLanguage}/{localizationKey}") is { } own) image.Image = own;
    }
}
