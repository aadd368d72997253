namespace Tavro.EventsUI;

/// <summary>A wheel that stands still while a light runs round its cells. Whoever starts it has drawn the cell already.</summary>
public sealed class SpinWheel2 : Component
{
    /// <summary>A run takes from so many to so many seconds, and rounds.</summary>
    public Vector2 timeSpin = new(3, 5), roundSpin = new(8, 10);

    public List<EasingCurve> animationCurves = [];
    public bool isRandomCurve = true;
    public int animationCurveNumber;
    public SceneObject slotContent = null!;

    /// <summary>A template that sounds once, at each step.</summary>
    public SceneObject? tickSound;

    public Action? finishSpin;

    [Live] public int targetIndex, currentIndex;
    [Live] public bool spinning;

    public List<ItemSpinWheel> ItemSpin => field ??= slotContent.GetAll<ItemSpinWheel>(true);

    protected override void OnEnabled()
    {
        foreach (var cell in ItemSpin) cell.UnSelect();
        ItemSpin[currentIndex].Select();
    }

    /// <summary>Its routine has ended with it, and the next run must not be refused.</summary>
    protected override void OnDisabled() => spinning = false;

    public void Rotate() => RotateIndex(targetIndex);

    public void RotateIndex(int indexSlot)
    {
        if (spinning) return;
        if (isRandomCurve) animationCurveNumber = RandNumber.Random(0, animationCurves.Count);
        (targetIndex, spinning) = (indexSlot, true);
        StartRoutine(SpinTheWheel());
    }

    IEnumerator<Wait> SpinTheWheel()
    {
        var (time, rounds) = (RandNumber.Random(timeSpin.X, timeSpin.Y), (int)RandNumber.Random(roundSpin.X, roundSpin.Y));
        var count = ItemSpin.Count * (currentIndex >= targetIndex ? rounds + 1 : rounds) + targetIndex - currentIndex;
        var curve = animationCurves[animationCurveNumber];
        var (stepSize, last) = ((curve.At(1) - curve.At(0)) / count, 0);
        for (var elapsed = 0f; elapsed < time;)
        {
            yield return Wait.Frame;
            elapsed += Clock.Delta;
            var step = elapsed < time ? (int)(curve.At(elapsed / time) / stepSize) : count;
            if (step != last) MoveLight(last, step);
            last = step;
        }
        (currentIndex, spinning) = (targetIndex, false);
        finishSpin?.Invoke();
    }

    /// <summary>The cells that it passes within one frame flash too, which draws its trail.</summary>
    void MoveLight(int from, int to)
    {
        for (var step = from; step != to; step += Math.Sign(to - from)) CellOf(step).UnSelect();
        CellOf(to).Select();
        if (tickSound is not null) OneShot.Show(tickSound, Vector3.Zero);
    }

    ItemSpinWheel CellOf(int step) => ItemSpin[((step + currentIndex) % ItemSpin.Count + ItemSpin.Count) % ItemSpin.Count];
}

/// <summary>The light on one cell of it.</summary>
public sealed class ItemSpinWheel : Component
{
    const float FadePerSecond = 5;

    public Sprite effect = null!;

    bool isSelected;

    public void Select() => (isSelected, effect.Alpha) = (true, 1);

    /// <summary>It flashes, and fades.</summary>
    public void UnSelect() => (isSelected, effect.Alpha) = (false, 1);

    protected override void OnFrame()
    {
        if (!isSelected) effect.Alpha = Math.Max(effect.Alpha - FadePerSecond * Clock.Delta, 0);
    }
}
