namespace Tavro.Core;

/// <summary>Counts hours, minutes and seconds down, as the stamina timer shows them.</summary>
public sealed class TimeCoolDown(int hour, int min, int sec)
{
    public int minute = min;
    public int second = sec;
    public int hours = hour;

    public void CoolDownSec()
    {
        if (--second >= 0) return;
        second = 59;
        if (--minute >= 0 || hours < 1) return;
        minute = 59;
        hours--;
    }

    /// <summary>True one second after the last one was shown.</summary>
    public bool isFinishCount() => hours < 0 || minute < 0 || second < 0;

    public int GetSecondTime() => hours * 3600 + minute * 60 + second;
}
