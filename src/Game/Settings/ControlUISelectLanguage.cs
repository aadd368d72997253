namespace Tavro.Settings;

/// <summary>The languages to choose from, each in its own script.</summary>
public sealed class ControlUISelectLanguage : Component
{
    const string NotiReloadLanguageKey = "noti_reload_language";

    /// <summary>In the order in which they are shown.</summary>
    public List<LanguageType> languages = [];

    public SceneObject tile = null!;
    public Grid grid = null!;

    readonly Dictionary<LanguageType, FlagLanguageObj> languageFlags = [];

    public void Init()
    {
        foreach (var language in languages)
            if (!languageFlags.ContainsKey(language))
                languageFlags.Add(language, MakeTile(language));
        grid.Reposition();
        SetHightLight(LanguageManager.Instance.selectedLanguage);
    }

    FlagLanguageObj MakeTile(LanguageType language)
    {
        var made = tile.Copy(grid.Object).Get<FlagLanguageObj>()!;
        made.Object.Name = language.ToString();
        made.controlUISelectLanguage = this;
        made.language = language;
        made.flag.Image = Art.Of($"interface/flags/{language}");
        made.ownName.Text = NameOf(language);
        if (!TextFaces.CanWrite(made.ownName.Text)) made.Refuse();
        return made;
    }

    /// <summary>In the language itself: whoever looks for theirs cannot read the present one.</summary>
    public static string NameOf(LanguageType language) => Localize.GetLocalizedString(KeyOf(language));

    /// <summary>From ChineseSimplified to language_chinese_simplified.</summary>
    internal static string KeyOf(LanguageType language) =>
        "language" + string.Concat(language.ToString().Select(static letter => char.IsUpper(letter) ? "_" + char.ToLowerInvariant(letter) : letter.ToString()));

    /// <summary>A language without a flag leaves the mark where it is.</summary>
    public void SetHightLight(LanguageType language)
    {
        if (!languageFlags.ContainsKey(language)) return;
        foreach (var shown in languageFlags.Values) shown.Choose(shown.language == language);
    }

    /// <summary>The main menu's windows hold texts made long ago, so it has to begin anew, and the player is asked first.</summary>
    public void SetLanguage(LanguageType language)
    {
        if (language == LanguageManager.Instance.selectedLanguage) return;
        if (!UtilityGame.IsLoadedSceneMainMenu())
        {
            SetDefaultLanguage(language);
            return;
        }
        var popups = PopupManager.Instance;
        popups.CloseSelectLanguagePopup();
        popups.OpenNotification(Localize.GetLocalizedString(NotiReloadLanguageKey), () =>
        {
            SetDefaultLanguage(language);
            SceneMainMenu.controls?.Reload();
        }, true);
        popups.controlNotification!.ClickNo = static () => OpenOver(SceneMainMenu.controls!.controlsUI.controllerPanel);
    }

    /// <summary>The window of the main menu that is open steps aside meanwhile: it would look out behind the board.</summary>
    public static void OpenOver(PanelController windows)
    {
        windows.HideCurrentPanel();
        PopupManager.Instance.panelSelectLanguage.callbackClose = windows.ShowCurrentPanel;
        PopupManager.Instance.OpenSelectLanguagePopup();
    }

    /// <summary>Changes the language without asking.</summary>
    public void SetDefaultLanguage(LanguageType language)
    {
        LanguageManager.Instance.SetLanguage(language);
        SetHightLight(language);
    }
}

/// <summary>One language of the chooser.</summary>
public sealed class FlagLanguageObj : Component
{
    [Live] public ControlUISelectLanguage controlUISelectLanguage = null!;
    [Live] public LanguageType language;
    public Sprite flag = null!;
    public Label ownName = null!;
    public SceneObject tick = null!;
    public SpriteImage? normal;
    public SpriteImage? chosen;
    public Colour chosenInk = Colour.White;

    /// <summary>The flag says which language it is, and the words, why it cannot be had.</summary>
    public void Refuse()
    {
        ownName.Text = Localize.GetLocalizedString("language_without_font");
        (flag.Alpha, ownName.Alpha) = (.4f, .7f);
        Get<Button>()!.Usable = false;
    }

    public void OnClick() => controlUISelectLanguage.SetLanguage(language);

    public void Choose(bool isChosen)
    {
        tick.Active = isChosen;
        if (Get<Sprite>() is { } tile) tile.Image = isChosen ? chosen : normal;
        ownName.Ink = isChosen ? chosenInk : null;
    }
}
