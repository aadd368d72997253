namespace Tavro.Engine;

/// <summary>
/// A change that runs by itself and ends with its object. Its settings are written in one line:
/// <c>coin.TweenLocalPosition(place, .4f).Ease(Easing.OutBack).Delay(1).OnComplete(Hide)</c>
/// </summary>
public readonly struct Tween
{
    public const int Endless = -1;

    readonly TweenState? state;
    readonly int life;

    internal Tween(TweenState state) => (this.state, life) = (state, state.Life);

    TweenState? Live => state is { Stopped: false } && state.Life == life ? state : null;

    public bool Running => Live is not null;

    /// <summary>For a step routine: <c>yield return door.TweenX(3, 1).Done;</c></summary>
    public Wait Done
    {
        get
        {
            var tween = this;
            return Wait.Until(() => !tween.Running);
        }
    }

    public Tween Ease(Easing easing)
    {
        if (Live is { } running) running.Easing = easing;
        return this;
    }

    public Tween Delay(float seconds)
    {
        if (Live is { } running) running.Delay = seconds;
        return this;
    }

    public Tween Repeat(int times = Endless) => Repeat(times, false);

    /// <summary>Goes there and back; each way counts as once.</summary>
    public Tween Swing(int times = Endless) => Repeat(times, true);

    Tween Repeat(int times, bool swing)
    {
        if (Live is { } running) (running.Runs, running.Yoyo) = (times, swing);
        return this;
    }

    /// <summary>Goes on while the game stands still.</summary>
    public Tween InRealTime(bool real = true)
    {
        if (Live is { } running) running.RealTime = real;
        return this;
    }

    public Tween OnComplete(Action action)
    {
        if (Live is { } running) running.Completed += action;
        return this;
    }

    /// <summary>Ends it where it is, without completing.</summary>
    public void Stop()
    {
        if (Live is { } running) running.Stopped = true;
    }

    // ---- sequences ----

    /// <summary>Adds a tween to this sequence, after everything in it.</summary>
    public Tween Then(Tween next) => Place(next, Live?.Duration ?? 0);

    /// <summary>Adds a tween that begins together with the one added last.</summary>
    public Tween With(Tween other) => Place(other, Live?.LastStart ?? 0);

    /// <summary>Calls something after everything in this sequence.</summary>
    public Tween Then(Action action)
    {
        if (Live is not { } sequence) return this;
        var call = Tweens.Start(sequence.Target, TweenKind.Call, 0);
        call.Completed = action;
        return Then(new Tween(call));
    }

    Tween Place(Tween other, double start)
    {
        if (Live is not { } sequence || other.Live is not { } part) return this;
        if (sequence.Kind != TweenKind.Sequence) throw new InvalidOperationException("Only a sequence has parts.");
        if (part.Runs < 0) throw new InvalidOperationException("A part of a sequence must have an end.");
        if (part.Nested || part == sequence) throw new InvalidOperationException("A tween can be part of one sequence only, and not of itself.");
        part.Nested = true;
        sequence.Parts.Add((start, part));
        sequence.LastStart = start;
        sequence.Duration = Math.Max(sequence.Duration, start + part.Length);
        return this;
    }
}
