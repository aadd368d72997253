namespace Tavro.Tutorial;

/// <summary>Finds what the step points at, and stays with it.</summary>
public sealed partial class TutorialPoint
{
    /// <summary>So many seconds a target may be missing before the lesson gives up.</summary>
    const float Patience = 4;

    const float HoleMargin = 11;

    public SceneObject? posObj;

    /// <summary>Something in the battle that is pointed at instead.</summary>
    public string posTargetTag = "";

    /// <summary>
    /// For what is not there when the scene begins: names on the way to it, as "MapRequest/play". Others may lie between them, and only what is on counts.
    /// </summary>
    public string posPath = "";

    /// <summary>The path leads into the notice that the step before has opened. To every other pop-up a lesson gives way.</summary>
    public bool isInNotice;

    /// <summary>Takes the place of <see cref="posPath"/> where only code can tell.</summary>
    [Live] public Func<SceneObject?>? findTarget;

    /// <summary>What was found in one of these two ways is also operated.</summary>
    public bool isClickTarget = true;

    /// <summary>The target holds several buttons, of which the one that is clicked is operated.</summary>
    public bool isChoice;

    /// <summary>Told for how many seconds the step is due, it says whether this is a good moment to show it.</summary>
    [Live] public Func<double, bool>? isMoment;

    /// <summary>The player has shown that it is learnt already, and it hands its turn on.</summary>
    [Live] public Func<bool>? isLearnt;

    /// <summary>It waits for its target as long as that takes, and leaves the screen to the player meanwhile.</summary>
    public bool isPatient;

    SceneObject? found;

    /// <summary>Its key went down while the step was fading in, and counts as soon as it is there.</summary>
    bool isKeyEarly;

    bool IsFoundLate => posPath != "" || findTarget is not null;

    SceneObject? Target => (IsFoundLate ? found : posObj) is { Destroyed: false } target ? target : null;

    /// <summary>The hole's middle, as the interface's camera sees it.</summary>
    public Vector2 Pos
    {
        get
        {
            if (posTargetTag is "" or "Untagged") return Target is not { } target ? default : target.ToWorld(target.Get<Widget>()?.Box.Centre ?? default);
            if (FindTagged(World.Scene) is not { } thing || Camera.All.FirstOrDefault(camera => (camera.Mask >> thing.Layer & 1) != 0) is not { } seeing)
                return default;
            return (thing.Position - seeing.Position).AsVector2() / seeing.HalfHeight;
        }
    }

    /// <summary>The buttons of the battle that lie in the hole; their keys do the step, too.</summary>
    List<InputAction> ActionsInHole => enableActionName switch
    {
        InputHandler.MoveLeft => [Input.Current.Action(Input.Left)],
        InputHandler.MoveRight => [Input.Current.Action(Input.Right)],
        _ => Target?.GetAll<TouchButton>().ConvertAll(static button => Input.Current.Action(button.Action)) ?? [],
    };

    /// <summary>The keys that do the step: two for one action, else one for each.</summary>
    public List<Key> Keys => ActionsInHole is [var only] ? [.. only.Keys.Take(2)] : [.. ActionsInHole.SelectMany(static action => action.Keys.Take(1))];

    public List<string> KeyNames => Keys.ConvertAll(static key => key switch { Key.Left => "←", Key.Right => "→", _ => KeyCap.NameOf(key) });

    static Vector2? FingerPlace => Input.Current.Pointers.FirstOrDefault() is { } pointer ? Camera.All[^1].ToWorld(pointer.Position) : null;

    /// <summary>A key reaches the hero by itself.</summary>
    SceneObject? ControlPointedAt()
    {
        if (!isClickTarget || found is null || isKeyEarly || ActionsInHole.Exists(static action => action.Held)) return null;
        if (!isChoice) return found;
        if ((Overlay.earlyPress ?? FingerPlace) is not { } place) return null;
        return found.GetAll<Widget>().FindLast(widget => widget.Get<IPressTarget>() is not null && widget.Covers(place))?.Object;
    }

    public Vector2 HoleSize(SceneObject space)
    {
        if (boxSize != Vector2.Zero || !IsFoundLate || Target?.Get<Widget>() is not { } widget) return boxSize;
        var box = widget.Box.Through(widget.Object.Matrix);
        return Vector2.Round((space.ToLocal(box.High) - space.ToLocal(box.Low)) / 2 + new Vector2(HoleMargin)) * 2;
    }

    SceneObject? FindTagged(SceneObject place) => place.Tag == posTargetTag
        ? place
        : place.Children.Where(static child => child.Active).Select(FindTagged).FirstOrDefault(static thing => thing is not null);

    IEnumerator<Wait> Lead()
    {
        var (due, missedFor, isDrawn) = (Clock.RealTime + delayTime, 0f, false);
        List<InputAction> actions = [];
        while (true)
        {
            yield return Wait.Frame;
            if (!isDrawn && (!IsNeedMet || isLearnt?.Invoke() == true))
            {
                PassOver();
                yield break;
            }
            var isThere = LookForTarget();
            // In the menu a reward may lie over it that comes by itself.
            var mayWait = isPatient && Clock.RealTime >= due || SceneMainMenu.controls is not null && !PopupManager.Instance.IsFreeFor(Turn.Reward);
            Overlay.IsAside = !isInNotice && !PopupManager.Instance.IsAllPopupClose || !isThere && mayWait;
            if (Overlay.IsAside || Clock.RealTime < due || !isDrawn && isMoment?.Invoke(Clock.RealTime - due) == false) continue;
            if (!isThere && isDrawn && isInNotice)
            {
                // Escape has closed the question, and says the same to the lesson as at any other step.
                Overlay.OnClickSkipButton();
                yield break;
            }
            if (!isThere)
            {
                missedFor += Clock.RealDelta;
                if (!isDrawn && missedFor < Patience) continue;
                Log.Info($"{Object.Name} has nothing to point at");
                Overlay.BreakOff(GetInParents<TutorialController>()!);
                yield break;
            }
            if (isDrawn) Overlay.Follow(this);
            else
            {
                Overlay.ShowClickHere(this);
                (isDrawn, actions) = (true, joystick is null ? ActionsInHole : []);
            }
            var isDone = isKeyEarly || actions.Exists(static action => action.Pressed);
            if (Overlay.isShowComplete && isDone) Overlay.ClickButtonClickHere();
            else isKeyEarly = isDone;
        }
    }

    /// <summary>Whether it is there, and in the menu also in the foremost window.</summary>
    bool LookForTarget()
    {
        if (!IsFoundLate) return true;
        if (isInNotice) return PopupManager.Instance is { IsNotificationOpening: true } popups && (found = popups.Object.FindActive(posPath)) is not null;
        if (found is not { ActiveInTree: true }) found = findTarget is null ? World.Scene.FindActive(posPath) : findTarget();
        if (found is not { ActiveInTree: true }) return false;
        DockGroup.Reveal(found);
        return SceneMainMenu.controls is not { } menu
            || menu.controlsUI.controllerPanel.currentWindow == (found.GetInParents<MainMenuBasePanel>()?.windowType ?? TypeWindowInMainMenu.None);
    }
}
