namespace Tavro.Tutorial;

/// <summary>The overlay with which every lesson is given, in every scene. It knows whether one is playing, and tells its step what the player did.</summary>
public sealed partial class TutorialUiManager : SingletonMonoDontDestroy<TutorialUiManager>
{
    const float SecondsOfDoubleClick = .2f;

    /// <summary>What the analytics are told of the step.</summary>
    [Live] public TypeTutorials type;

    [Live] public string step = "";

    /// <summary>No lesson begins for the rest of the run.</summary>
    [Live] public bool isTurnOffTutorial;

    [Live] public bool isPlaying;
    [Live] public TutorialController? playingTutorial;

    /// <summary>The one action of the battle that the step allows.</summary>
    [Live] public string enableActionName = "";

    /// <summary>The hero does only what the step allows. Between two steps of a battle he does whatever he is asked for.</summary>
    public bool HoldsHero => isPlaying && (isShow || playingTutorial is not { LeavesFree: true });

    [Live] public DragOutType dragOutType;
    [Live] public float autoFinishTime;

    /// <summary>Somebody has pressed here while the step was fading in, and is answered as soon as it is there.</summary>
    [Live] public Vector2? earlyPress;

    public event Action? OnSkipButtonClick, OnClickButtonClickHere, OnDragOutButtonClickHere, OnClickButtonOutSide;

    /// <summary>The first battle is played on one of several maps, which are told apart.</summary>
    string AnalyticName => type == TypeTutorials.TUT_START ? $"{type}_{GameManager.Instance.remoteConfigvalue?.IndexMapTutorials ?? 0}" : type.ToString();

    static bool IsLive(Action? listeners) => listeners is not null && (listeners.Target is not Component owner || owner.Alive());

    // ---- a lesson ----

    public void StartTutorial(TutorialController playingTutorial)
    {
        if (isTurnOffTutorial || isPlaying) return;
        (isPlaying, this.playingTutorial, enableActionName) = (true, playingTutorial, "");
        locker.Active = !playingTutorial.IsHint;
        AnalyticManager.LogBeginTutorial(AnalyticName);
    }

    public void EndTutorial()
    {
        var finished = playingTutorial;
        Release();
        finished?.CompleteTutorial();
    }

    /// <summary>A lesson cannot go on, as when its scene is left. The game is the player's again, and the lesson is not marked as given.</summary>
    public void BreakOff(TutorialController tutorial)
    {
        if (playingTutorial != tutorial) return;
        HideTutorial(true);
        Release();
        foreach (var point in tutorial.Object.GetAll<TutorialPoint>()) point.Object.Active = false;
    }

    void Release()
    {
        StopTimers();
        UtilityGame.UnPauseGame();
        (isPlaying, playingTutorial, IsAside) = (false, null, false);
        locker.Active = skipButton.Object.Active = tapOnScreen.Object.Active = false;
        CallLaterInRealTime(LetThrough, SecondsOfDoubleClick);
    }

    /// <summary>The dark goes on fading, but whoever has read the lesson may already use what lies below.</summary>
    void LetThrough() => KeepOff(false);

    // ---- a step ----

    void StartTimers(float delayPauseGame)
    {
        StopTimers();
        UtilityGame.UnPauseGame();
        if (delayPauseGame >= 0) CallLaterInRealTime(UtilityGame.PauseGame, delayPauseGame);
        if (autoFinishTime > 0) CallLaterInRealTime(AutoFinish, autoFinishTime);
    }

    /// <summary>Comes before a step's reactions, which may start the next step's timers.</summary>
    public void StopTimers() => CancelCalls();

    void AutoFinish()
    {
        if (OnClickButtonOutSide is not null) ClickOutSiteButton();
        else ClickButtonClickHere();
    }

    public void ClickButtonClickHere()
    {
        if (!IsLive(OnClickButtonClickHere)) return;
        CompleteStep(AnalyticName);
        OnClickButtonClickHere!();
    }

    public void ClickOutSiteButton()
    {
        if (OnClickButtonOutSide is not { } listeners) return;
        CompleteStep(type.ToString());
        listeners();
        SoundManager.Instance.PlayAudioSE(TypeSoundSE.TutorialClickOutSide);
    }

    /// <param name="way">How far to the right the finger has come since it went down in the hole.</param>
    public void DragOut(float way)
    {
        if (!IsLive(OnDragOutButtonClickHere) || (dragOutType, way) is not ((DragOutType.Left, <= -1) or (DragOutType.Right, >= 1))) return;
        StopTimers();
        OnDragOutButtonClickHere!();
    }

    void CompleteStep(string analyticName)
    {
        StopTimers();
        Log.Info($"Complete {type} {step}");
        if (type != TypeTutorials.NONE) AnalyticManager.LogCompleteTutorial(analyticName, step);
    }

    public void OnClickSkipButton()
    {
        if (!isPlaying) return;
        if (IsLive(OnSkipButtonClick)) OnSkipButtonClick!();
        HideTutorial(false);
        SoundManager.Instance.PlayAudioSE(TypeSoundSE.ClickButton);
        var skipped = playingTutorial;
        Release();
        skipped?.Skip();
        Log.Info("Skip " + skipped?.Object.Name);
        if (type != TypeTutorials.NONE) AnalyticManager.LogSkipTutorial(AnalyticName, step);
    }
}

/// <summary>Keeps fingers off, and tells the overlay of those that are quicker than its step.</summary>
public sealed class TutorialLocker : Component, IPressTarget
{
    public void PressBegins(Press press) => TutorialUiManager.Instance.earlyPress = press.Place;

    public void PressEnds(Press press, bool counts) { }
}

/// <summary>Tells the overlay of a finger that is dragged in its hole.</summary>
public sealed class TutorialDrag : Component, IDragTarget
{
    static TutorialUiManager Overlay => TutorialUiManager.Instance;

    public bool WantsDrag(Vector2 way) => Overlay.dragOutType != DragOutType.None;

    public void DragBegins(Press press) => Drag(press);

    public void Drag(Press press) => Overlay.DragOut(Object.ToLocal(press.Place).X - Object.ToLocal(press.Start).X);

    public void DragEnds(Press press) { }
}
