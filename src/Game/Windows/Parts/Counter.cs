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
    public Func<long, string>? Write;

    /// <summary>Thousands are not shortened.</summary>
    [Live]
    public bool IsInFull
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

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
        Show();
    }

    void Show() => label.Text = Write is not null ? Write((long)shown) : IsInFull ? $"{(long)shown}" : UtilityGame.ConvertKMT((long)shown);

    protected override void OnFrame()
    {
        if (shown == value) return;
        var step = perSecond * Clock.RealDelta;
        shown = Math.Abs(value - shown) <= step ? value : shown + Math.Sign(value - shown) * step;
        Show();
    }
}

/// <summary>Writes a purse's number in full while the mouse rests on it.</summary>
public sealed class FullSum : Component, IHoverTarget
{
    public void Hover(bool over) => Get<Counter>()!.IsInFull = over;
}
