using Tavro.DevTools;

namespace Tavro.Bench;

/// <summary>An hour or less at the game: the player takes what is free, grows, and fights in every way that is open.</summary>
sealed partial class Visit(string folder, HandCalendar calendar, Content content, Player player, Diary diary)
    : Sitting(folder, calendar, content, diary.Visits, player.Manners)
{
    const int MostInterruptions = 60;

    static GameManager Manager => GameManager.Instance;
    static PopupManager Popups => PopupManager.Instance;
    static TutorialUiManager Lessons => TutorialUiManager.Instance;
    static ControlUIMainMenu Menu => SceneMainMenu.controls!.controlsUI;
    static TypeWindowInMainMenu Window => Menu.controllerPanel.currentWindow;
    static bool IsLessonWaiting => Lessons is { isPlaying: true, IsAside: false };

    string Scene => World.Scene.Name;

    /// <summary>What is on the screen, for whoever asks why a life has ended early.</summary>
    public string Situation => SceneMainMenu.controls is null
        ? Scene
        : $"{Window}, {Popups.currentPopup}, {(Popups.IsNotificationOpening ? Popups.controlNotification!.txtDes.Text : Lessons.playingTutorial?.Object.Name)}";

    public void Live()
    {
        if (!IsOnTheWay) TakeGifts();
        if (player.TriesEverything) LookAround();
        do Grow();
        while (World.Clock.RealTime < player.Minutes * 60 && (player.TriesEverything && FightElsewhere() || FightOn()));
        TakeGifts();
        diary.EndVisit();
    }

    /// <summary>From the title to the main menu; the first time through the trial battle, the choice of a hero and the first stage.</summary>
    public void Enter()
    {
        Play("gather on; wait tap");
        if (diary.Visits == 0)
        {
            Play("click \"Go on\"; gone \"Go on\"; click tap; follow Tutorial First Battle; patience 300; fight; patience 20");
            Play($"wait SelectCharacter; click \"OK\"; follow Tutorial Select Character 1; run 1; click \"{player.Hero}\"; run 1");
            Play("follow Tutorial Select Character; follow Tutorial First Game; wait gameplayPVEMode");
            Fight(stage: "1-1");
        }
        else Play("click tap; wait SelectCharacter; run .5; click selection/play; wait mainMenu; run 1.5");
    }

    /// <summary>Whatever the menu has got since the last visit is opened once, to see what it is about.</summary>
    void LookAround()
    {
        Clear();
        foreach (var door in World.Scene.GetAll<LeadsTo>().Where(static door => door.window != TypeWindowInMainMenu.None))
        {
            if (door.Get<Button>() is not { Usable: true, Object.ActiveInTree: true } || !diary.IsNew(door.Object.Name)) continue;
            Clear();
            if (Click(door) && Window == TypeWindowInMainMenu.None && Popups.IsAllPopupClose)
                throw new InvalidOperationException($"{door.Object.Name} leads nowhere.");
        }
        Clear();
    }

    // ---- finding the way ----

    bool Sees(string path) => World.Scene.FindActive(path) is not null;

    /// <summary>Lets lessons, notices and windows that come by themselves have their turn, until the menu is bare.</summary>
    void Clear() => BackTo(TypeWindowInMainMenu.None);

    void BackTo(TypeWindowInMainMenu window)
    {
        for (var turn = 0; turn < MostInterruptions; turn++)
        {
            diary.Seen.Add(Window);
            if (IsLessonWaiting) Play("follow");
            else if (!Popups.IsAllPopupClose || Window != window && Window != TypeWindowInMainMenu.None) Play("press Escape; run .4");
            else
            {
                Play(window == TypeWindowInMainMenu.None ? "run 1" : "run .3");
                if (Popups.IsAllPopupClose && (Window == window || Window == TypeWindowInMainMenu.None) && !Lessons.isPlaying) return;
            }
        }
        throw new InvalidOperationException($"No way back to {window} from {Window}, {Popups.currentPopup}, {Lessons.playingTutorial?.Object.Name}.");
    }

    /// <summary>From the bare menu through these buttons. A lesson that comes between leads elsewhere, and then all begins anew.</summary>
    void Go(params string[] buttons)
    {
        for (var turn = 0; turn < 5; turn++)
        {
            Clear();
            if (Array.TrueForAll(buttons, Click)) return;
        }
        throw new InvalidOperationException($"{string.Join(", ", buttons)}: something always lies over them.");
    }

    bool Click(string button) => Do(() => Play($"click {button}; run .3"));

    bool Click(Component button) => Do(() =>
    {
        Touch(button.Object);
        Play("run .3");
    });

    /// <returns>False if a lesson or a notice has come just now, and lies over the button.</returns>
    bool Do(Action click)
    {
        if (Lessons.isPlaying) return false;
        try
        {
            click();
            if (SceneMainMenu.controls is not null) diary.Seen.Add(Window);
            return true;
        }
        catch (Exception failure) when (failure.InnerException is CoveredError)
        {
            return false;
        }
    }
}
