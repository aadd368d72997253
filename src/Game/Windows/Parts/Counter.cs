namespace Tavro.Windows;

/// <summary>A number that counts up or down to its new value, so that the player sees what has changed.</summary>
public sealed class Counter : Component
{
    const float Seconds = .6f;

    double shown;
    double perSecond;
    long value;

    public Label label = null!;

    /// <summary>How the number is written; short, unless somebody says otherwise.</summary>
    public Func<long, string> Write = UtilityGame.ConvertKMT;

    [Live]
    public long Value
    {
        get => value;
        set
        {
            this.value = value;
            perSecond = Math.Abs(value - shown) / Seconds;
        }
    }

    /// <summary>Shows a number at once, as when a window opens.</summary>
    public void Jump(long to)
    {
        shown = value = to;
        label.Text = Write(to);
    }

    protected override void OnFrame()
    {
        if (shown == value) return;
        var step = perSecond * Clock.RealDelta;
        shown = Math.Abs(value - shown) <= step ? value : shown + Math.Sign(value - shown) * step;
        label.Text = Write((long)shown);
    }
}
