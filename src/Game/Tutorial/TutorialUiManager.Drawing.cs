namespace Tavro.Tutorial;

/// <summary>The dark around a hole, the hand in it, and what Wick has to say.</summary>
public sealed partial class TutorialUiManager
{
    const float FadeSeconds = .4f, ArrowFadeSeconds = .2f;

    /// <summary>In units of the interface: around the hole, within the box, and kept free at the screen's edge.</summary>
    const int HoleGap = 20, TextPadding = 50, ScreenMargin = 12;

    /// <summary>So far does a hand that drags reach beyond what it points at: it hid the game's first word.</summary>
    const int WayOfDrag = 50;

    /// <summary>The height of what a result says at its very bottom.</summary>
    const int LastLine = 54;

    /// <summary>The fingertip lies beside the hole's middle by these shares of it, so that it hides no words.</summary>
    static readonly Vector2 Fingertip = new(.22f, .16f);

    /// <summary>So much room the hand takes below its fingertip. It reaches further into a hole near the screen's edge.</summary>
    const float HandLength = 130;

    public Widget screen = null!, shade = null!, textBoxParent = null!, speaker = null!;
    public SceneObject clickHereObj = null!, handParent = null!;
    public Sprite rightLocker = null!, leftLocker = null!, topLocker = null!, bottomLocker = null!, circleLocker = null!, corners = null!;
    public Sprite frame = null!, ring = null!;
    public Sprite textBox = null!, horizontalArrow = null!, verticalArrow = null!;
    public Label textLabel = null!, tapOnScreen = null!;
    public Button clickButton = null!, skipButton = null!;
    public Skeleton hand = null!;
    public CellList keys = null!;

    /// <summary>Keeps fingers off while the overlay fades in, and in the menu also between steps.</summary>
    public SceneObject locker = null!;

    public float lockerDeltaX = .2f, lockerDeltaY = .2f, boxDeltaX = 10, boxDeltaY = 10;
    public float arrowWithTopBorderDeltaPos = 10, arrowWithBottomBorderDeltaPos = 2, arrowWithLeftBorderDeltaPos = 9, arrowWithRightBorderDeltaPos = 3;

    /// <summary>A step is drawn; it has faded in and takes input.</summary>
    [Live] public bool isShow, isShowComplete;

    /// <summary>The lesson waits, unseen, while something else has the screen.</summary>
    [Live]
    public bool IsAside
    {
        get => !screen.Object.Active;
        set => screen.Object.Active = !value;
    }

    /// <summary>Of the hole: the dark, which keeps fingers off.</summary>
    Sprite[] Sides => [rightLocker, leftLocker, topLocker, bottomLocker];

    Widget SkipPicture => skipButton.Get<Widget>()!;

    /// <summary>All that these steps will show.</summary>
    public void Preload(Preloader ahead, List<TutorialPoint> points)
    {
        ahead.Add(this);
        foreach (var point in points.Where(static point => point.isShowTextBox))
        {
            textLabel.Preload(ahead, Localize.GetLocalizedString(point.textBoxContentKey));
            foreach (var name in point.KeyNames) keys.cell.GetInChildren<Label>(true)!.Preload(ahead, name);
        }
    }

    /// <summary>Draws a step.</summary>
    public void ShowClickHere(TutorialPoint point)
    {
        (isShow, isShowComplete, earlyPress) = (true, false, null);
        clickHereObj.Active = true;
        clickButton.Object.Active = !point.isOpen;
        foreach (var side in Sides) side.Object.Active = !point.isOpen;
        var isHint = playingTutorial is { IsHint: true };
        locker.Active = !point.isOpen && !isHint;
        KeepOff(!isHint);
        handParent.Active = point.isShowHand;
        hand.Object.Active = false;
        tapOnScreen.Object.Active = !point.isShowHand && !point.isOpen;
        textBoxParent.Object.Active = point.isShowTextBox;
        if (point.isShowHand) PoseHand(point);
        if (point.isShowTextBox) Write(point);
        foreach (var dark in (Sprite[])[.. Sides, circleLocker, corners]) dark.Alpha = point.isOpen ? 0 : point.dimming;
        ShowSkipButton(!point.isHideSkipButton);
        Follow(point);
        foreach (var part in (Widget[])[shade, textBoxParent, tapOnScreen]) part.Alpha = 0;
        Fade(1).OnComplete(TakeInput);
        (enableActionName, dragOutType, autoFinishTime) = (point.enableActionName, point.dragOutType, point.autoFinishTime);
        StartTimers(point.delayPauseGame);
    }

    void KeepOff(bool fingers)
    {
        foreach (var side in Sides) side.Get<PressBlocker>()!.Enabled = fingers;
    }

    void TakeInput()
    {
        (hand.Object.Active, locker.Active, isShowComplete) = (true, false, true);
        KeepOff(true);
        if (earlyPress is { } place && clickButton.Get<Widget>()!.Covers(place)) ClickButtonClickHere();
        earlyPress = null;
    }

    public void HideTutorial(bool isHideImmediate)
    {
        // A second click on a hole that still fades out would do the next step unseen.
        isShowComplete = clickButton.Object.Active = false;
        locker.Active = playingTutorial is not { LeavesFree: true };
        if (isHideImmediate)
        {
            shade.Object.StopTweens();
            clickHereObj.Active = skipButton.Object.Active = tapOnScreen.Object.Active = false;
        }
        else if (isShow)
        {
            hand.Object.Active = false;
            Fade(0).OnComplete(() => clickHereObj.Active = false);
        }
        isShow = false;
    }

    Tween Fade(float alpha)
    {
        foreach (var arrow in (Sprite[])[horizontalArrow, verticalArrow]) Fade(arrow, alpha, ArrowFadeSeconds);
        Fade(textBoxParent, alpha);
        Fade(tapOnScreen, alpha);
        return Fade(shade, alpha);
    }

    static Tween Fade(Widget part, float alpha, float seconds = FadeSeconds)
    {
        part.Object.StopTweens();
        return part.TweenAlpha(alpha, seconds).Ease(Easing.Linear).InRealTime();
    }

    void ShowSkipButton(bool show)
    {
        // From step to step it stays, and does not blink.
        if (show && !skipButton.Object.Active) (skipButton.Object.Active, SkipPicture.Alpha) = (true, 0);
        skipButton.Enabled = show;
        Fade(SkipPicture, show ? 1 : 0);
    }

    void PoseHand(TutorialPoint point)
    {
        handParent.LocalScale = new Vector2(point.isHandReverse ? -1 : 1, point.isHandUp ? -1 : 1);
        hand.Reset();
        hand.Play(0, point.isHandDrag ? "vuot" : "bam", true);
    }

    void Write(TutorialPoint point)
    {
        var names = point.KeyNames;
        keys.Object.Active = names.Count > 0;
        keys.Show(names, static (Sprite cap, string name) =>
        {
            var letters = cap.GetInChildren<Label>()!;
            letters.Text = name;
            cap.Size = cap.Size with { X = name.Length > 1 ? 56 : cap.Size.Y };
        });
        textLabel.Text = Localize.GetLocalizedString(point.textBoxContentKey);
        textLabel.Size = point.textBoxSize - new Vector2(TextPadding);
        textBox.Size = point.textBoxSize;
        speaker.Get<ClipPlayer>()?.Replay();
    }

    // ---- places ----

    /// <summary>Lays the step out where its target is now: a window may still be swinging open, and the screen may take another shape.</summary>
    public void Follow(TutorialPoint point)
    {
        var place = screen.Object.ToLocal(point.Pos);
        clickHereObj.LocalPosition = new Vector3(place, 0);
        var hole = point.isUseCircle ? new Vector2(2 * point.circleR) : point.HoleSize(screen.Object);
        SizeHole(hole, point.isUseCircle);
        handParent.LocalPosition = new Vector3(point.isHandDrag ? default : PlaceOfFinger(place, hole), 0);
        var taken = Box.Around(place, hole);
        var words = point.isShowTextBox ? PlaceTextBox(point, place, hole) : taken;
        var beyond = point.textBoxPosType == TextBoxPosType.Top ? 1 : -1;
        tapOnScreen.Object.LocalPosition = new Vector3(words.Centre + new Vector2(0, beyond * (words.Size.Y / 2 + tapOnScreen.Size.Y)), 0);
        PlaceSkipButton(taken, words);
    }

    Vector2 PlaceOfFinger(Vector2 place, Vector2 hole)
    {
        var finger = hole * Fingertip * handParent.LocalScale;
        var least = HandLength - screen.Size.Y / 2 - place.Y;
        return handParent.LocalScale.Y < 0 ? finger with { Y = Math.Clamp(least, finger.Y, Math.Max(hole.Y / 4, finger.Y)) } : finger;
    }

    void SizeHole(Vector2 size, bool isCircle)
    {
        var isOpen = isCircle ? size.X >= 2 : size != Vector2.Zero;
        circleLocker.Object.Active = ring.Object.Active = isOpen && isCircle;
        frame.Object.Active = corners.Object.Active = isOpen && !isCircle;
        circleLocker.Size = corners.Size = clickButton.Get<Widget>()!.Size = size;
        (frame.Size, ring.Size) = (size + new Vector2(6), size * 1.12f);
        var half = Half(size);
        var (right, top, bottom, height) = isOpen ? (half.X, half.Y, -half.Y, 2 * half.Y) : (1280, -600, -600, 150);
        rightLocker.Object.LocalPosition = new Vector3(right - lockerDeltaX, 0, 0);
        leftLocker.Object.LocalPosition = new Vector3(lockerDeltaX - right, 0, 0);
        topLocker.Object.LocalPosition = new Vector3(0, top - lockerDeltaY, 0);
        bottomLocker.Object.LocalPosition = new Vector3(0, bottom + lockerDeltaY, 0);
        rightLocker.Size = leftLocker.Size = leftLocker.Size with { Y = height };
    }

    static Vector2 Half(Vector2 size) => Vector2.Truncate(size / 2);

    /// <returns>The part of the screen that it takes.</returns>
    Box PlaceTextBox(TutorialPoint point, Vector2 place, Vector2 hole)
    {
        var side = point.textBoxPosType;
        var (away, arrowDelta, arrowScale) = side switch
        {
            TextBoxPosType.Top => (Vector2.UnitY, arrowWithTopBorderDeltaPos, new Vector2(1, 1)),
            TextBoxPosType.Bottom => (-Vector2.UnitY, arrowWithBottomBorderDeltaPos, new Vector2(1, -1)),
            TextBoxPosType.Right => (Vector2.UnitX, arrowWithRightBorderDeltaPos, new Vector2(-1, -1)),
            _ => (-Vector2.UnitX, arrowWithLeftBorderDeltaPos, new Vector2(1, -1)),
        };
        var (half, along) = (Half(textBox.Size), Vector2.One - Vector2.Abs(away));
        var gap = HoleGap + (point.isHandDrag ? WayOfDrag : 0);
        var edge = away * (Half(hole) + new Vector2(gap + boxDeltaX, gap + boxDeltaY));
        var middle = edge + (away + along * (point.isHideArrow ? point.centerArrow : -point.centerArrow)) * half;

        // Wick sits on the corner that is further from the arrow, and has to stay on the screen, too.
        var seat = side == TextBoxPosType.Right || side == TextBoxPosType.Bottom && middle.X > half.X / 2 ? 1 : -1;
        var room = screen.Size / 2 - half - new Vector2(ScreenMargin);
        var (low, high) = (-room + new Vector2(seat < 0 ? speaker.Size.X * .6f : 0, 0), room - speaker.Size * new Vector2(seat > 0 ? .6f : 0, .3f));
        middle = Vector2.Clamp(place + middle, low, high) - place;
        textBox.Object.LocalPosition = new Vector3(middle, 0);
        keys.Object.LocalPosition = new Vector3(middle + new Vector2(0, half.Y + 9), 0);
        speaker.Object.LocalPosition = new Vector3(middle + new Vector2(seat * (half.X + 16), half.Y + 8), 0);

        var arrow = away.X == 0 ? verticalArrow : horizontalArrow;
        verticalArrow.Object.Active = !point.isHideArrow && arrow == verticalArrow;
        horizontalArrow.Object.Active = !point.isHideArrow && arrow == horizontalArrow;
        var reach = half - arrow.Size;
        var foot = along * Vector2.Clamp(Vector2.Zero, middle - reach, middle + reach) + Vector2.Abs(away) * middle - away * half;
        (arrow.Object.LocalPosition, arrow.Object.LocalScale) = (new Vector3(foot + away * arrowDelta, 0), arrowScale);
        verticalArrow.Object.LocalRotation = new Rotation(side == TextBoxPosType.Bottom ? 90 : -90);
        return Box.Around(place + middle, textBox.Size);
    }

    /// <summary>In the upper right corner, beside what is in use there, or in the left one where it would lie over the step.</summary>
    void PlaceSkipButton(Box hole, Box words)
    {
        var corner = screen.Size / 2;
        if (playingTutorial is { isSkipLow: true })
        {
            skipButton.Object.LocalPosition = new Vector3(SkipPicture.Size / 2 + new Vector2(ScreenMargin, ScreenMargin + LastLine) - corner, 0);
            return;
        }
        if (playingTutorial?.InCorner is { } taken) corner.X = screen.Object.ToLocal(taken.Box.Through(taken.Object.Matrix).Low).X + ScreenMargin / 2;
        var home = Box.Around(corner - SkipPicture.Size / 2 - new Vector2(ScreenMargin), SkipPicture.Size);
        skipButton.Object.LocalPosition = new Vector3(home.Centre * new Vector2(home.Overlaps(hole) || home.Overlaps(words) ? -1 : 1, 1), 0);
    }
}
