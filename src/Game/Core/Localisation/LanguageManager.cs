using System.Collections.Immutable;

namespace Tavro.Core;

/// <summary>Which language the player reads: the one chosen, else the device's, else English.</summary>
public sealed class LanguageManager : SingletonMonoDontDestroy<LanguageManager>
{
    const string KeySelectedLanguage = "SelectedLanguage";
    const string KeyIsSelectedLanguage = "IsSelectedLanguage";

    public static readonly ImmutableArray<LanguageType> LanguageSupported =
    [
        LanguageType.Vietnamese, LanguageType.English, LanguageType.French, LanguageType.German, LanguageType.Italian,
        LanguageType.Indonesian, LanguageType.Malaysia, LanguageType.Portuguese, LanguageType.Polish, LanguageType.Korean,
        LanguageType.Russian, LanguageType.ChineseSimplified, LanguageType.Thai, LanguageType.Japanese, LanguageType.Spanish,
    ];

    public LanguageType selectedLanguage { get; private set; } = LanguageType.English;

    public static bool CheckSupport(LanguageType language) => LanguageSupported.Contains(language);

    /// <summary>Some scripts need a font of the machine, and a game in empty boxes could not even be set to another language.</summary>
    public static bool CanWrite(LanguageType language) =>
        GetLanguage(language)?.GetData().GetValueOrDefault(ControlUISelectLanguage.KeyOf(language)) is not { } name || TextFaces.CanWrite(name);

    public static LanguageData? GetLanguage(LanguageType language) =>
        Templates.CurrentOrNull?.Assets.Find<LanguageData>(language.ToString());

    /// <summary>Called when the first scene and the main menu set themselves up. Asks the player once, on the very first run.</summary>
    public void InitLanguage()
    {
        if (IsSelectedLanguage()) LoadSelectedLanguage();
        else selectedLanguage = LanguageOf(Device.Language);
        SetLanguage(CheckSupport(selectedLanguage) && CanWrite(selectedLanguage) ? selectedLanguage : LanguageType.English);
        CallLater(OpenAskSelectLanguage, .5f);
    }

    public void SetLanguage(LanguageType language)
    {
        Localize.SetCurrentLanguage(language);
        selectedLanguage = language;
        Preferences.SetInt(KeySelectedLanguage, (int)language);
    }

    public void LoadSelectedLanguage()
    {
        selectedLanguage = (LanguageType)Preferences.GetInt(KeySelectedLanguage);
        if (!CheckSupport(selectedLanguage)) selectedLanguage = LanguageType.English;
    }

    public bool IsSelectedLanguage() => Preferences.GetInt(KeyIsSelectedLanguage) == UtilityGame.TRUE;

    public void SetLanguageSelected() => Preferences.SetInt(KeyIsSelectedLanguage, UtilityGame.TRUE);

    /// <summary>The question counts as answered when it is asked: whoever closes it is content with what they read.</summary>
    void OpenAskSelectLanguage()
    {
        if (IsSelectedLanguage()) return;
        // Saves that were lost have taken the choice with them, and the player must read of that first.
        if (PopupManager.Instance is { IsNotificationOpening: true })
        {
            CallLater(OpenAskSelectLanguage, .1f);
            return;
        }
        PopupManager.Instance?.OpenSelectLanguagePopup();
        SetLanguageSelected();
    }

    /// <summary>From a name like "pt-BR".</summary>
    static LanguageType LanguageOf(string name) => name.Split('-') switch
    {
        ["vi", ..] => LanguageType.Vietnamese,
        ["en", ..] => LanguageType.English,
        ["fr", ..] => LanguageType.French,
        ["de", ..] => LanguageType.German,
        ["it", ..] => LanguageType.Italian,
        ["id", ..] => LanguageType.Indonesian,
        ["ms", ..] => LanguageType.Malaysia,
        ["pt", ..] => LanguageType.Portuguese,
        ["pl", ..] => LanguageType.Polish,
        ["ko", ..] => LanguageType.Korean,
        ["ru", ..] => LanguageType.Russian,
        ["zh", "TW" or "HK" or "MO" or "Hant", ..] => LanguageType.ChineseTraditional,
        ["zh", ..] => LanguageType.ChineseSimplified,
        ["th", ..] => LanguageType.Thai,
        ["ja", ..] => LanguageType.Japanese,
        ["es", ..] => LanguageType.Spanish,
        _ => LanguageType.Unknown,
    };
}
