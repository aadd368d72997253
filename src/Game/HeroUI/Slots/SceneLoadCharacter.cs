namespace Tavro.HeroUI;

/// <summary>Runs the scene in which heroes have a slot each: it makes, starts and deletes them for its two windows.</summary>
public sealed class SceneLoadCharacter : Component
{
    const int Slots = 5;

    public NameScene mainScene = NameScene.mainMenu;
    public ControlUISelectPlayer controlUI = null!;
    public TutorialController? tutorialSelectCharacter;

    /// <summary>The place in the list of the hero to start or delete.</summary>
    [Live] public int SelectedSlotIndex { get; private set; }

    /// <summary>False once somebody has set out; whatever is pressed then comes too late.</summary>
    [Live] public bool isClickStart { get; private set; } = true;

    static List<DataCreatePlayerInfo> Heroes => SelectCharacterManager.dataCreatePlayerInfos;

    public static int numberHeroesCreated => Heroes.Count;

    protected override void OnWake()
    {
        Garbage.Collect();
        this.RegisterListener(EventID.EscapeButton, (_, _) => controlUI.BackWindow());
    }

    protected override void OnStart()
    {
        controlUI.TurnOffLoading();
        AnalyticManager.LogScenceTitle("SelectChar");
        LoadData();
        CheckToShowTutorial();
    }

    public void CheckToShowTutorial() => SelectCharacterManager.OfferLesson(tutorialSelectCharacter);

    public void LoadData()
    {
        if (numberHeroesCreated == 0)
        {
            controlUI.ChangeToCreateChar();
            controlUI.SetActiveButtonBackCreateChar(false);
            return;
        }
        LoadDataSelectPlayer();
        controlUI.ChangeToSelectChar();
    }

    public void LoadDataSelectPlayer()
    {
        foreach (var (place, hero) in Heroes.Index()) controlUI.SetInitDataSlot(place, hero, false, false);
        var hasRoom = numberHeroesCreated < Slots;
        controlUI.SetInitDataSlot(numberHeroesCreated, null, hasRoom, !hasRoom);
        controlUI.GirdRefresh();
    }

    public void LoadDataCreatePlayer() => controlUI.LoadInfoCharCreate(0);

    public void ClickNextSelect() => SelectedSlotIndex = Math.Max(Math.Min(SelectedSlotIndex + 1, numberHeroesCreated - 1), 0);

    public void ClickBackSelect() => SelectedSlotIndex = Math.Max(SelectedSlotIndex - 1, 0);

    /// <summary>The scene is complete as its template has it.</summary>
    public void CustomScene() { }

    // ---- setting out ----

    /// <summary>Covers the scene; false if it was being left already.</summary>
    public bool Leave()
    {
        if (!isClickStart) return false;
        isClickStart = false;
        controlUI.TurnOnLoading();
        return true;
    }

    public void StartGameWithChar(int selectedSlotIndex)
    {
        if (!HoldsHero(selectedSlotIndex)) return;
        SelectedSlotIndex = selectedSlotIndex;
        StartGame();
    }

    public void StartGame()
    {
        if (!HoldsHero(SelectedSlotIndex) || !Leave()) return;
        GameManager.Instance.SelectPlayerStartGame(SelectedSlotIndex);
        SceneManager.Instance.LoadScence(mainScene, true);
    }

    public void CreatePlayerAndStart(int heroId, string heroName)
    {
        if (!isClickStart) return;
        SoundManager.Instance.PlayAudioSE(TypeSoundSE.StartGame);
        GameManager.Instance.Together(() => ControlUICreateCharacter.CreatePlayer(heroId, heroName));
        StartGameWithChar(numberHeroesCreated - 1);
    }

    static bool HoldsHero(int place) => place >= 0 && place < numberHeroesCreated;

    // ---- deleting ----

    public void DeletePlayer(int slotIndex)
    {
        if (!isClickStart || !HoldsHero(slotIndex)) return;
        SelectedSlotIndex = slotIndex;
        SelectCharacterManager.AskToDelete(Heroes[slotIndex], RemovePlayer);
    }

    public void RemovePlayer()
    {
        if (!HoldsHero(SelectedSlotIndex)) return;
        SelectCharacterManager.RemovePlayer(SelectedSlotIndex);
        SelectedSlotIndex = 0;
        controlUI.ClearList();
    }

    /// <summary>Erases every record and setting. For the test mode; no button of a player's leads here.</summary>
    public void ClearData()
    {
        if (GameManager.Instance.isTest) Preferences.DeleteAll();
    }
}
