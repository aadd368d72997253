namespace Tavro.Tutorial;

/// <summary>A lesson that is given once: a chain of <see cref="TutorialPoint"/>s below it. Its object's name is what it is remembered by.</summary>
public class TutorialController : Component, IPreloads
{
    /// <summary>Above this level a hero has outgrown the lessons of the menu.</summary>
    const int LastLevelOfLearner = 20;

    public TutorialPoint startTutorialPoint = null!;

    /// <summary>The way to what the player looks at or needs in the upper right corner, where the button to skip would cover it.</summary>
    public string cornerPath = "";

    /// <summary>That corner is in use as far as the ribbon, and the lower left one is free but for a last line.</summary>
    public bool isSkipLow;

    /// <summary>It has begun. One that is broken off does not begin again in the same scene.</summary>
    [Live] public bool isPlaying;

    /// <summary>What <see cref="CheckCondition"/> found last.</summary>
    [Live] public bool isCanPlay = true;

    [Live]
    public virtual bool IsComplete
    {
        get => Preferences.GetInt(GetKey()) == 1 || IsLearnt;
        set => Preferences.SetInt(GetKey(), value ? 1 : 0);
    }

    /// <summary>Between its steps the player does as he likes.</summary>
    public virtual bool LeavesFree => false;

    /// <summary>It can wait: until it can be read, a click does what it was meant for, and the hint comes another time.</summary>
    public virtual bool IsHint => false;

    internal Widget? InCorner => cornerPath == "" ? null : World.Scene.FindActive(cornerPath)?.Get<Widget>();

    /// <summary>The player has found it out alone.</summary>
    protected virtual bool IsLearnt => false;

    protected static GameManager Manager => GameManager.Instance;
    protected static TutorialUiManager Overlay => TutorialUiManager.Instance;
    protected static bool IsOutgrown => Manager.HeroLv.Lv > LastLevelOfLearner;

    /// <summary>No window and no pop-up is open, or about to open by itself.</summary>
    protected static bool IsMenuIdle => SceneMainMenu.controls is not null && PopupManager.Instance.IsFreeFor(Turn.Lesson);

    string GetKey() => Object.Name.ToLowerInvariant().Replace(' ', '_');

    public void Preload(Preloader ahead)
    {
        if (!Overlay.isTurnOffTutorial && !IsComplete) Overlay.Preload(ahead, Object.GetAll<TutorialPoint>(true));
    }

    protected override void OnStart()
    {
        if (!Manager.isTryingHero && IsComplete) Object.Destroy();
    }

    protected override void OnDestroyed() => Overlay?.BreakOff(this);

    /// <summary>Begins, if this is the moment for it.</summary>
    public virtual void Active()
    {
        if (Overlay.isTurnOffTutorial) return;
        CheckCondition();
        if (IsComplete || isPlaying || !isCanPlay || Overlay.isPlaying) return;
        UtilityGame.UnPauseGame();
        Object.Active = true;
        Overlay.StartTutorial(this);
        PlayStartTutorialPoint();
        isPlaying = true;
    }

    public virtual void CheckCondition() { }

    void PlayStartTutorialPoint() => startTutorialPoint.ShowClickHere();

    public void CompleteTutorial()
    {
        IsComplete = true;
        Object.Destroy();
    }

    public void Skip() => CompleteTutorial();

    /// <summary>The player is where it would lead him. If he has come there by himself, it has nothing more to show.</summary>
    public void FindOut()
    {
        if (!isPlaying) CompleteTutorial();
    }

    /// <summary>Ends it without doing the step, where that is the player's own choice.</summary>
    public void Dismiss()
    {
        Overlay.HideTutorial(false);
        Overlay.EndTutorial();
    }
}
