namespace Tavro.Windows;

/// <summary>
/// Writes the time that is left into the label on its object. While no server has told the time, a server's countdown shows none and never
/// ends.
/// </summary>
public sealed class Countdown : Component
{
    const string Unknown = "--:--:--";

    /// <summary>A text with a place for the time; without one the time stands alone.</summary>
    [TextKey] public string sentence = "";

    /// <summary>Follows the device's clock instead of the server's.</summary>
    public bool byDevice;

    DateTime? end;
    Action? whenOver;
    long shown;

    /// <param name="moment">When it is over.</param>
    /// <param name="over">Runs once, when the label is seen to reach zero.</param>
    public void CountTo(DateTime moment, Action? over = null)
    {
        (end, whenOver, shown) = (moment, over, long.MinValue);
        Write();
    }

    public void Stop() => (end, whenOver) = (null, null);

    protected override void OnFrame()
    {
        Write();
        if (end is null || shown != 0) return;
        var over = whenOver;
        Stop();
        over?.Invoke();
    }

    void Write()
    {
        if (end is not { } moment) return;
        var now = byDevice ? UtilityGame.TimeDeviceNow : UtilityGame.TimeServerNow;
        var left = byDevice || UtilityGame.haveTimeServer ? (long)Math.Max(0, Math.Ceiling((moment - now).TotalSeconds)) : -1;
        if (left == shown) return;
        shown = left;
        var time = left < 0 ? Unknown : UtilityGame.TimeSpanToString(TimeSpan.FromSeconds(left));
        Get<Label>()!.Text = sentence == "" ? time : UtilityGame.Format(Localize.GetLocalizedString(sentence), time);
    }
}
