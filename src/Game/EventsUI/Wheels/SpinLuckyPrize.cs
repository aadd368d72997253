namespace Tavro.EventsUI;

/// <summary>How a wheel turns: for so many seconds and whole rounds, along this curve.</summary>
public sealed class SpinData
{
    public float time;
    public int round;
    public EasingCurve animaCurve = new();
}

/// <summary>A wheel whose owner says how each spin goes. It turns anticlockwise, so that its slots pass the pointer in their order.</summary>
public sealed class SpinLuckyPrize : SpinWheel
{
    Action? endSpin;

    /// <summary>Its owner lays out the slots.</summary>
    protected override void OnWake() => finishSpin += () =>
    {
        (var ended, endSpin) = (endSpin, null);
        ended?.Invoke();
    };

    protected override float AngleOf(int indexSlot, int round) => FullTurn * round + indexSlot * anglePerItem;

    public void Rotate(int indexSlot, SpinData how, Action? endSpin)
    {
        if (spinning) return;
        this.endSpin = endSpin;
        Spin(indexSlot, how.time, how.round, how.animaCurve);
    }

    /// <summary>To any slot.</summary>
    public void Rotate(SpinData how, Action? endSpin) => Rotate(RandNumber.Random(0, maxSlot), how, endSpin);

    /// <summary>For a time and along a curve of the wheel's own choice.</summary>
    public void Rotate(int indexSlot, Action? endSpin)
    {
        if (spinning) return;
        this.endSpin = endSpin;
        Rotate(indexSlot);
    }
}
