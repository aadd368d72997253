namespace Tavro.HeroUI;

/// <summary>
/// Runs the scene in which a hero is chosen or made. It has two windows, the heroes that there are and the making of a
/// new one, and shows one of them.
/// </summary>
public sealed partial class SelectCharacterManager : Component, IPreloads
{
    static readonly WorldSlot<SelectCharacterManager?> instance = new();

    public Label numberCharCurrent = null!;
    public ControlUILoading? loading;
    public ControlUICreateCharacter createCharacter = null!;
    public SceneObject createWindow = null!;
    public SceneObject selectWindow = null!;

    /// <summary>Leads from the new hero back to the others, if there are any.</summary>
    public SceneObject buttonBack = null!;

    /// <summary>Of the new hero's page. Whoever has left his own hero to look at it reads the way back to him instead.</summary>
    public SceneObject heading = null!;

    public Label wayBack = null!;

    /// <summary>Who had hardly seen what he has won feared for it here.</summary>
    public SceneObject lootWaits = null!;

    /// <summary>On the way to a new hero, while one is to be had for nothing.</summary>
    public FreeHero? freeTag;

    /// <summary>One figure for each kind of hero.</summary>
    public CharacterAnimaSelect[] allHeroSelect = [];

    public TutorialController? tutorialSelectCharacter;

    /// <summary>A hero has gone, and others may have moved up.</summary>
    public event Action? changeData;

    /// <summary>The scene's own, or null in every other scene.</summary>
    public static SelectCharacterManager? Instance =>
        instance.Value.IfAlive() ?? (instance.Value = World.Current.Scene.GetInChildren<SelectCharacterManager>(true));

    public static List<DataCreatePlayerInfo> dataCreatePlayerInfos => GameManager.Instance.dataPlayerCreated.listPlayerCreated;

    /// <summary>A hero has been sent on the way; whatever is pressed now comes too late.</summary>
    [Live] public bool IsLeaving { get; private set; }

    public void Preload(Preloader ahead)
    {
        foreach (var hero in dataCreatePlayerInfos) SkinPlayer.Preload(ahead, hero.idPlayer, figure => figure.UpdateInfoSkin(hero));
    }

    protected override void OnWake()
    {
        instance.Value = this;
        loading?.TurnOffLoading();
        UpdateNumberSlot();
        var hasHeroes = dataCreatePlayerInfos.Count > 0;
        if (DataSceneManager.Instance.finishTryHero)
        {
            buttonBack.Active = hasHeroes;
            BackTryHeroFinish();
        }
        else if (hasHeroes) HasData();
        else HasNotData();
    }

    protected override void OnStart()
    {
        AnalyticManager.LogScenceTitle("SelectChar");
        CheckToShowTutorial();
        foreach (var figure in allHeroSelect) figure.Init();
        TellTutorialTrial();
        this.RegisterListener(EventID.EscapeButton, (_, _) => BackButton());
    }

    public void CheckToShowTutorial() => OfferLesson(tutorialSelectCharacter);

    /// <summary>Only for the first game, and only once.</summary>
    public static void OfferLesson(TutorialController? lesson)
    {
        if (!lesson.Alive()) return;
        if (!GameManager.Instance.isFirstGame || lesson.IsComplete) lesson.Object.Destroy();
        else lesson.Active();
    }

    /// <summary>The very first battle is over: whoever fought it with a borrowed hero makes one of their own now.</summary>
    static void TellTutorialTrial()
    {
        if (!DataSceneManager.Instance.finishTutorialTryHero) return;
        DataSceneManager.Instance.finishTutorialTryHero = false;
        PopupManager.Instance.OpenNotification(Localize.GetLocalizedString("popup_after_try_hero"));
        const string state = "TutorialStartCompleteAndCreateChar";
        AnalyticManager.LogClick(state);
        AnalyticManager.LogEventFacebook(FacebookManager.CompleteTutorial, FacebookManager.ParameterState, state);
    }

    // ---- the two windows ----

    public void HasData()
    {
        buttonBack.Active = true;
        ShowSelect();
    }

    public void HasNotData()
    {
        buttonBack.Active = false;
        ShowCreate();
    }

    /// <summary>Among their heroes nobody is a visitor any more: the one who was left may be deleted here.</summary>
    public void ShowSelect()
    {
        DataSceneManager.Instance.isVisiting = false;
        createWindow.Active = false;
        selectWindow.Active = true;
        freeTag.IfAlive()?.Show();
    }

    public void ShowCreate()
    {
        if (dataCreatePlayerInfos.Count >= UtilityGame.MAX_NUMBER_SLOT)
        {
            PopupManager.Instance.OpenNotification(UtilityGame.Format(Localize.GetLocalizedString("max_slots"), UtilityGame.MAX_NUMBER_SLOT));
            return;
        }
        selectWindow.Active = false;
        createWindow.Active = true;
        var isVisiting = DataSceneManager.Instance.isVisiting && dataCreatePlayerInfos.Count > 0;
        (heading.Active, wayBack.Object.Active) = (!isVisiting, isVisiting);
        lootWaits.Active = DataSceneManager.Instance.unread is not null;
        if (isVisiting) wayBack.Text = UtilityGame.Text("hero_back_to", GameManager.Instance.currentDataPlayer.Name);
    }

    /// <summary>Somebody has tried a hero out: that one is shown, and bought if that was the answer at the end.</summary>
    public void BackTryHeroFinish()
    {
        var trial = DataSceneManager.Instance;
        ShowCreate();
        if (!createWindow.Active) ShowSelect(); // The camp is full.
        createCharacter.Init();
        createCharacter.playerDataIndex.Index = UtilityGame.GetIndexHero(trial.heroId);
        if (trial.buyTryHero) PopupManager.Instance.InTurn(Turn.Question, this, createCharacter.OnClickBuyIap);
        trial.finishTryHero = trial.buyTryHero = false;
    }

    public void BackButton()
    {
        if (IsLeaving) return;
        if (TextField.Current is { } name) name.Leave();
        else if (createWindow.Active && buttonBack.Active)
        {
            if (DataSceneManager.Instance.isVisiting) PlayGamePlayer(GameManager.Instance.selectedSlotIndex);
            else ShowSelect();
        }
        else Quit();
    }

    public static void Quit() => PopupManager.Instance.OpenNotification(UtilityGame.NotiQuitGame, UtilityGame.QuitGame, true);

    public void UpdateNumberSlot() =>
        numberCharCurrent.Text = UtilityGame.Format("{0}/{1}", dataCreatePlayerInfos.Count, UtilityGame.MAX_NUMBER_SLOT);
}
