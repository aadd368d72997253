namespace Tavro.Menu;

/// <summary>The languages to choose from, each in its own script.</summary>
public sealed class ControlUISelectLanguage : Component
{
    /// <summary>In the order in which they are shown.</summary>
    public List<LanguageType> languages = [];

    public SceneObject tile = null!;
    public Grid grid = null!;

    readonly Dictionary<LanguageType, LanguageTile> tiles = [];

    public void Init()
    {
        foreach (var language in languages)
            if (!tiles.ContainsKey(language))
                tiles.Add(language, MakeTile(language));
        grid.Reposition();
        Highlight();
    }

    LanguageTile MakeTile(LanguageType language)
    {
        var made = tile.Copy(grid.Object).Get<LanguageTile>()!;
        made.Object.Name = language.ToString();
        made.flag.Image = Templates.Current.Assets.Get<SpriteImage>($"interface/flags/{language}");
        // Whoever looks for their language cannot read the present one.
        made.ownName.Text = Localize.GetLocalizedString(KeyOf(language));
        made.Get<Button>()!.OnClick.Add(() => SetLanguage(language));
        return made;
    }

    /// <summary>From ChineseSimplified to language_chinese_simplified.</summary>
    static string KeyOf(LanguageType language) =>
        "language" + string.Concat(language.ToString().Select(static letter => char.IsUpper(letter) ? "_" + char.ToLowerInvariant(letter) : letter.ToString()));

    void Highlight()
    {
        foreach (var (language, shown) in tiles) shown.Choose(language == LanguageManager.Instance.selectedLanguage);
    }

    /// <summary>In the main menu, whose windows hold texts made long ago, the change is asked for first.</summary>
    public void SetLanguage(LanguageType language)
    {
        if (language == LanguageManager.Instance.selectedLanguage) return;
        if (SceneMainMenu.controls is null)
        {
            Apply(language);
            return;
        }
        PopupManager.Instance.CloseSelectLanguagePopup();
        PopupManager.Instance.OpenNotification(Localize.GetLocalizedString("noti_reload_language"), () => Apply(language), true);
    }

    void Apply(LanguageType language)
    {
        LanguageManager.Instance.SetLanguage(language);
        Highlight();
    }
}

/// <summary>One language of the chooser.</summary>
public sealed class LanguageTile : Component
{
    public Sprite flag = null!;
    public Label ownName = null!;
    public SceneObject tick = null!;
    public SpriteImage? normal;
    public SpriteImage? chosen;
    public Colour chosenInk = Colour.White;

    public void Choose(bool isChosen)
    {
        tick.Active = isChosen;
        if (Get<Sprite>() is { } tile) tile.Image = isChosen ? chosen : normal;
        ownName.Ink = isChosen ? chosenInk : null;
    }
}
