namespace Tavro.BattleUI;

/// <summary>A wheel of equal slots under a pointer at its top. Whoever spins it has drawn the slot already; the wheel only makes a show of it.</summary>
public class SpinWheel : Component
{
    protected const float FullTurn = 360;

    const float FirstNotch = 15;

    /// <summary>A gap of so many degrees closes in one frame, and one of so few counts as none.</summary>
    const float WideGap = 20, NoGap = .5f;

    /// <summary>A notch knocks the pointer so far aside, and it comes back by so many degrees a second.</summary>
    const float Knock = 16, KnockBack = 140;

    /// <summary>Its children are the slots.</summary>
    public SceneObject slotContent = null!;

    /// <summary>A spin makes from so many whole turns to one less than so many, and takes as many seconds.</summary>
    public Vector2 timeSpinning = new(8, 10);

    /// <summary>Below 0 it turns clockwise, and its slots follow each other that way.</summary>
    public int speed;

    public List<EasingCurve> animationCurves = [];
    public bool isRandomCurve = true;
    public int animationCurveNumber;

    /// <summary>Shown for a spin, and for some seconds more.</summary>
    public SceneObject? arrow;

    public float delayDeActiveArrow;

    /// <summary>A pointer that the notches knock against.</summary>
    public SceneObject? flapper;

    /// <summary>A template that sounds once.</summary>
    public SceneObject? tickSound;

    public Action? finishSpin;

    [Live] public int itemNumber;
    [Live] public bool spinning;

    int checkAngle;

    public int maxSlot => slotContent.Children.Count;

    /// <summary>Counts half slots.</summary>
    public int GetIntAngle => (int)((Math.Abs(Shortest(Angle)) - FirstNotch) / (anglePerItem / 2));

    /// <summary>In whole degrees.</summary>
    protected float anglePerItem => (int)FullTurn / maxSlot;

    int Way => speed < 0 ? -1 : 1;

    float Angle
    {
        get => Object.LocalRotation.Degrees;
        set => Object.LocalRotation = new Rotation(value - FullTurn * MathF.Floor(value / FullTurn));
    }

    static float Shortest(float degrees) => MathF.IEEERemainder(degrees, FullTurn);

    protected override void OnWake() => Setup();

    protected override void OnEnabled() => checkAngle = GetIntAngle;

    /// <summary>Its routine has ended with it, and the next spin must not be refused.</summary>
    protected override void OnDisabled() => spinning = false;

    public void Setup()
    {
        for (var i = 0; i < maxSlot; i++)
            (slotContent.Children[i].LocalRotation, slotContent.Children[i].LocalPosition) = (new Rotation(i * Way * anglePerItem), Vector3.Zero);
    }

    protected override void OnFrame()
    {
        var knocked = Math.Max(Math.Abs(flapper?.LocalRotation.Degrees ?? 0) - KnockBack * Clock.Delta, 0);
        if (GetIntAngle != checkAngle)
        {
            (checkAngle, knocked) = (GetIntAngle, Knock);
            if (tickSound is not null) OneShot.Show(tickSound, Vector3.Zero);
        }
        flapper?.LocalRotation = new Rotation(-Way * knocked);
    }

    public void Rotate() => Rotate(itemNumber);

    public void Rotate(int indexSlot)
    {
        if (spinning) return;
        if (isRandomCurve) animationCurveNumber = RandNumber.Random(0, animationCurves.Count);
        var randomTime = RandNumber.Random((int)timeSpinning.X, (int)timeSpinning.Y);
        Spin(indexSlot, randomTime, randomTime, animationCurves[animationCurveNumber]);
    }

    protected void Spin(int indexSlot, float time, int round, EasingCurve curve)
    {
        itemNumber = indexSlot;
        ActiveArrow();
        StartRoutine(SpinTheWheel(time, AngleOf(indexSlot, round), curve));
    }

    /// <summary>A slot comes to the top against the way in which it lies from there.</summary>
    protected virtual float AngleOf(int indexSlot, int round) => Way * (FullTurn * round - indexSlot * anglePerItem);

    IEnumerator<Wait> SpinTheWheel(float time, float maxAngle, EasingCurve curve)
    {
        spinning = true;
        var start = Angle;
        for (var timer = 0f; timer < time && Enabled; timer += Clock.Delta)
        {
            Angle = float.Lerp(start, maxAngle, curve.At(timer / time));
            yield return Wait.Frame;
        }
        var fracJourney = Math.Min(Math.Abs(Shortest(maxAngle - Angle)) / WideGap, 1);
        while (Shortest(maxAngle - Angle) is var gap && Math.Abs(gap) > NoGap)
        {
            Angle += gap * fracJourney;
            yield return Wait.Frame;
        }
        (Angle, spinning) = (maxAngle, false);
        CallLater(DeActiveArrow, delayDeActiveArrow);
        if (Enabled) finishSpin?.Invoke();
    }

    /// <summary>For good: it stays where it is, and tells nobody.</summary>
    public void StopSpin()
    {
        StopRoutines();
        Enabled = false;
    }

    public void ActiveArrow() => arrow?.Active = true;

    public void DeActiveArrow() => arrow?.Active = false;
}
