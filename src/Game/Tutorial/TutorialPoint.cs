namespace Tavro.Tutorial;

/// <summary>One step of a lesson: what it shows, and what follows when the player does it. Its object is off until its turn comes.</summary>
public sealed partial class TutorialPoint : Component
{
    public TypeTutorials typeTutorials;

    /// <summary>Real seconds between its turn and its being drawn.</summary>
    public float delayTime = .5f;

    /// <summary>The hole. Without a size it is as large as what <see cref="posPath"/> names, or there is none.</summary>
    public Vector2 boxSize;

    public bool isUseCircle;
    public int circleR = 75;

    /// <summary>How much of its full dark lies around the hole.</summary>
    public float dimming = 1;

    /// <summary>It only shows: the whole screen stays the player's, and the lesson notes when the step is done.</summary>
    public bool isOpen;

    /// <summary>Without the hand the player is asked to click anywhere.</summary>
    public bool isShowHand = true;

    public bool isHandUp = true, isHandDrag, isHandReverse;

    public bool isShowTextBox, isHideArrow;
    public TextBoxPosType textBoxPosType;
    public Vector2 textBoxSize = new(300, 150);
    [TextKey] public string textBoxContentKey = "";

    /// <summary>Where along the box the arrow stands, from -1 to 1.</summary>
    public float centerArrow;

    /// <summary>The one action of the battle that it allows.</summary>
    public string enableActionName = "";

    public DragOutType dragOutType;
    public bool isHideSkipButton, isHideTutorialImmediate, isTutorialTheEnd;

    /// <summary>Real seconds after it is drawn until the game stands still; never if negative.</summary>
    public float delayPauseGame = -1;

    /// <summary>Real seconds after which it is done by itself; never unless positive.</summary>
    public float autoFinishTime;

    /// <summary>What a click in the hole operates.</summary>
    public List<SceneObject?> clickTargets = [];

    public TouchStick? joystick;

    /// <summary>The first three run once. Clicks outside and drags count only where something is bound to them.</summary>
    public Signal onUserClick = new(), onUserClickOutSide = new(), onUserDragOut = new(), onNextTutorial = new();

    /// <summary>It has had its turn, and has no other in this scene.</summary>
    [Live] public bool isPlaying;

    static TutorialUiManager Overlay => TutorialUiManager.Instance;

    protected override void OnEnabled() => Log.Try(() =>
    {
        (Overlay.type, Overlay.step) = (typeTutorials, Object.Name);
        Overlay.OnClickButtonClickHere += OnClickHole;
        if (!onUserClickOutSide.IsEmpty) Overlay.OnClickButtonOutSide += OnClickOutSide;
        if (!onUserDragOut.IsEmpty) Overlay.OnDragOutButtonClickHere += OnDragOut;
        joystick?.MovedLeft += Joystick_OnMoveLeft;
        joystick?.MovedRight += Joystick_OnMoveRight;
    });

    protected override void OnDisabled()
    {
        joystick?.MovedLeft -= Joystick_OnMoveLeft;
        joystick?.MovedRight -= Joystick_OnMoveRight;
        if (Overlay is not { } overlay) return;
        overlay.OnClickButtonClickHere -= OnClickHole;
        overlay.OnClickButtonOutSide -= OnClickOutSide;
        overlay.OnDragOutButtonClickHere -= OnDragOut;
    }

    public void ShowClickHere() => Log.Try(() =>
    {
        if (isPlaying) return;
        isPlaying = true;
        Object.Active = true;
        StartRoutine(Lead());
    });

    /// <summary>Shows what lies on its own object, and draws no step.</summary>
    public void ShowDialog() => Log.Try(() => Object.Active = true);

    public void NextTutorialPoint()
    {
        if (!Overlay.isTurnOffTutorial) Log.Try(onNextTutorial.Invoke);
    }

    /// <summary>Does the step.</summary>
    public void ClickHere() => Log.Try(() =>
    {
        Log.Info(Object.Name);
        Overlay.StopTimers();
        var pointedAt = ControlPointedAt();
        RunOnce(ref onUserClick);
        foreach (var control in clickTargets.Append(pointedAt))
            if (control.Alive())
                Operate(control);
        // Whatever was operated may have ended the lesson.
        if (!this.Alive()) return;
        Overlay.HideTutorial(isHideTutorialImmediate);
        Object.Active = false;
        if (isTutorialTheEnd) EndLesson();
    });

    internal static void EndLesson()
    {
        Overlay.EndTutorial();
        SoundManager.Instance.PlayAudioSE(TypeSoundSE.TutorialComplete);
    }

    static void RunOnce(ref Signal signal)
    {
        (var due, signal) = (signal, new Signal());
        due.Invoke();
    }

    static void Operate(SceneObject control)
    {
        if (control.Get<Button>() is { } button)
        {
            if (button.Usable) button.OnClick.Invoke();
        }
        else if (control.Get<Toggle>() is { } toggle) toggle.On = true;
        else if (control.Get<TextField>() is { } field) field.Focus();
        else control.Get<TouchButton>()?.Click();
    }

    // ---- what the player does ----

    void OnClickHole()
    {
        Overlay.OnClickButtonClickHere -= OnClickHole;
        ClickHere();
    }

    void OnClickOutSide()
    {
        Overlay.OnClickButtonOutSide -= OnClickOutSide;
        Log.Try(() => RunOnce(ref onUserClickOutSide));
    }

    void OnDragOut()
    {
        Overlay.OnDragOutButtonClickHere -= OnDragOut;
        Log.Try(() => RunOnce(ref onUserDragOut));
    }

    void Joystick_OnMoveLeft()
    {
        joystick!.MovedLeft -= Joystick_OnMoveLeft;
        Steered(InputHandler.MoveLeft, nameof(Joystick_OnMoveLeft));
    }

    void Joystick_OnMoveRight()
    {
        joystick!.MovedRight -= Joystick_OnMoveRight;
        Steered(InputHandler.MoveRight, nameof(Joystick_OnMoveRight));
    }

    void Steered(string way, string how)
    {
        if (enableActionName != way) return;
        // A quick player steers before the step is drawn, and is let go on.
        Overlay.enableActionName = way;
        ClickHere();
        Log.Info($"{Object.Name}: {how}");
    }
}
