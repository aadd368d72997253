namespace Tavro.Bench;

/// <summary>An hour or less at the game: the player takes what is free, grows, and fights until the stamina is gone.</summary>
sealed partial class Visit(string folder, HandCalendar calendar, Content content, Diary diary) : Sitting(folder, calendar, content, diary.Visits)
{
    static GameManager Manager => GameManager.Instance;
    static PopupManager Popups => PopupManager.Instance;
    static TutorialUiManager Lessons => TutorialUiManager.Instance;
    static ControlUIMainMenu Menu => SceneMainMenu.controls!.controlsUI;
    static TypeWindowInMainMenu Window => Menu.controllerPanel.currentWindow;

    string Scene => World.Scene.Name;

    bool Sees(string path) => World.Scene.FindActive(path) is not null;

    /// <summary>From the title to the main menu; the first time through the trial battle and the choice of a hero.</summary>
    public void Enter()
    {
        var isNew = diary.Visits == 0;
        Play("wait tap");
        if (isNew) Play("click \"Go on\"; gone \"Go on\"");
        Play("click tap");
        if (isNew)
        {
            Play("follow Tutorial First Battle; patience 300; fight; patience 20; wait SelectCharacter; click \"OK\"; follow Tutorial Select Character");
            Play("follow Tutorial First Game");
            return;
        }
        Play("wait SelectCharacter; run .5; click selection/play; wait mainMenu; run 1.5");
    }

    /// <summary>Lets lessons, notices and windows that come by themselves have their turn, until the menu is bare.</summary>
    void Clear()
    {
        for (var turn = 0; ; turn++)
        {
            if (turn > 60) throw new InvalidOperationException($"The menu does not become bare: {Window}, {Popups.currentPopup}, {Lessons.playingTutorial?.Object.Name}");
            if (Lessons is { isPlaying: true, IsAside: false }) Play("follow");
            else if (!Popups.IsAllPopupClose || Window != TypeWindowInMainMenu.None) Play("press Escape; run .4");
            else
            {
                Play("run 1");
                if (Popups.IsAllPopupClose && Window == TypeWindowInMainMenu.None && !Lessons.isPlaying) return;
            }
        }
    }

    /// <summary>From the bare menu through these buttons. A lesson that comes between leads elsewhere, and then all begins anew.</summary>
    void Go(params string[] buttons)
    {
        for (var turn = 0; turn < 5; turn++)
        {
            Clear();
            if (Array.TrueForAll(buttons, Click)) return;
        }
        throw new InvalidOperationException($"{string.Join(", ", buttons)}: lessons without an end.");
    }

    bool Click(string button)
    {
        if (Lessons.isPlaying) return false;
        try
        {
            Play($"click {button}; run .3");
            return true;
        }
        catch (SourceError failure) when (failure.Message.EndsWith("lies over it."))
        {
            // A lesson or a notice has come just now.
            return false;
        }
    }

    // ---- battles ----

    static int Stamina => (int)ResourcesUtil.Instance.GetResourceStamina();

    /// <summary>The next stage of the campaign, once.</summary>
    /// <returns>False if there is too little stamina.</returns>
    public bool FightOn()
    {
        Clear();
        var maps = MapLevelManager.Instance;
        maps.SetMapProcess();
        var (map, stage) = (maps.mapProcessing, maps.stageProcessing);
        if (Stamina < maps.GetDataStageRaw(map, stage).stamina) return false;
        Go("startPve", "goOn", "MapRequest/play");
        Play("wait gameplayPVEMode");
        Fight();
        return true;
    }

    /// <summary>Buttons that lead back from a battle, the foremost first.</summary>
    static readonly string[] waysOn = ["class/GreenButton", "buttonsWon/menu", "buttonsLost/menu"];

    public void Fight()
    {
        var mode = ManagerModeBase.Instance;
        Play("patience 700; fight; patience 20");
        diary.Note(mode);
        for (var turn = 0; Scene != nameof(NameScene.mainMenu); turn++)
        {
            if (turn > 60) throw new InvalidOperationException("The battle's end does not lead back to the menu.");
            if (Lessons is { isPlaying: true, IsAside: false }) Play("follow");
            else if (!Popups.IsAllPopupClose) Play("press Escape; run .4");
            else if (mode.controlUI.controlUIContinue is { IsOpened: true }) Play("press Escape; run .4");
            else if (Array.Find(waysOn, Sees) is { } way) Click(way);
            else Play("run .5");
        }
    }

    // ---- growing ----

    static long Gold => ResourcesUtil.Instance.GetResourceGold();

    /// <summary>Skills first, where one is to be had, and gear for the rest of the gold.</summary>
    public void Grow()
    {
        if (MainMenuController.Instance!.ListSkillPlayer.Any(IsPayable)) Learn();
        if (MainMenuController.Instance!.CanUpdateEquipment()) Equip();
    }

    static bool IsPayable(SkillPlayer node) => !node.IsHighest && node.CheckIsActive() && node.CheckLevelUpdateByGold() && node.GoldUpgrade <= Gold;

    void Learn()
    {
        Go("buttons/skill");
        while (Array.Find(MainMenuController.Instance!.ListSkillPlayer, IsPayable) is { } node)
        {
            var level = node.Level.Lv;
            if (!Click($"node{node.SkillIndex}") || !Click("btnGoldButton")) return;
            // The first fork asks whether the player is sure.
            if (Popups.IsNotificationOpening) Play("click \"Yes\"; run .3");
            if (node.Level.Lv == level) throw new InvalidOperationException($"{node.SkillBase.Name} was not raised.");
        }
    }

    /// <summary>Whatever piece is the cheapest, as long as there is gold.</summary>
    void Equip()
    {
        Go("buttons/upgrade");
        while (true)
        {
            var gear = Menu.controlUpgradeEquipment!;
            var payable = new[] { gear.weapon, gear.armor, gear.ring, gear.armulet }.Where(static piece => piece.btnUpdateGold.Usable && piece.valgold <= Gold);
            if (payable.MinBy(static piece => piece.valgold) is not { } next || !Click($"{next.Object.Name}/btnUpdateGold")) return;
        }
    }
}
