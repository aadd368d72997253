namespace Tavro.Core;

/// <summary>A countdown and whom it tells, every second, how much time is left.</summary>
public sealed class CountTimeData(TypeCountTime type, DateTime timeEnd, Action<TimeSpan>? callback, int timeRepeatCall = 1)
{
    public readonly TypeCountTime type = type;
    public DateTime timeEnd = timeEnd;

    /// <summary>Only every so many seconds are told.</summary>
    public int timeToCallAction = timeRepeatCall;

    public Action<TimeSpan>? actionPerTime = callback;

    /// <summary>Never below zero.</summary>
    public TimeSpan remainingTime;

    public void CallAction() => actionPerTime?.Invoke(remainingTime);
}

/// <summary>
/// The main menu's countdowns by name. One that has run out goes on telling so: what then happens is up to its
/// listeners. While no server has told the time, those that follow a server's clock stand still and say nothing.
/// </summary>
public sealed class CountToTimeController : Component
{
    readonly Dictionary<KeyCountTime, CountTimeData> allCountTimeRemaining = [];
    readonly List<CountTimeData> temp = [];
    Routine? counttime;
    int time;

    public void Init() => StartCountTime();

    /// <summary>One more listener; a countdown that runs already keeps its end.</summary>
    public void RegisterOrAddCallBack(KeyCountTime key, CountTimeData data, bool isCallInit)
    {
        if (!allCountTimeRemaining.TryAdd(key, data)) allCountTimeRemaining[key].actionPerTime += data.actionPerTime;
        if (isCallInit) CallInit(key);
    }

    /// <summary>Another end; a countdown that runs already keeps its listeners.</summary>
    public void RegisterOrOverrideTime(KeyCountTime key, CountTimeData data, bool isCallInit)
    {
        if (!allCountTimeRemaining.TryAdd(key, data)) OverrideTimeEnd(key, data.timeEnd);
        if (isCallInit) CallInit(key);
    }

    public void OverrideTimeEnd(KeyCountTime key, DateTime timeEnd)
    {
        if (allCountTimeRemaining.TryGetValue(key, out var data)) data.timeEnd = timeEnd;
    }

    /// <summary>Tells the listeners at once, not only with the next second.</summary>
    public void CallInit(KeyCountTime key)
    {
        if (allCountTimeRemaining.TryGetValue(key, out var data) && Measure(data)) data.CallAction();
    }

    void StartCountTime()
    {
        counttime?.Stop();
        counttime = StartRoutine(Count());
    }

    IEnumerator<Wait> Count()
    {
        while (true)
        {
            time++;
            Check();
            yield return UtilityGame.OneSecond;
        }
    }

    /// <summary>Listeners are called when all is measured, so they may start and change countdowns.</summary>
    void Check()
    {
        temp.Clear();
        foreach (var data in allCountTimeRemaining.Values)
            Log.Try(() => Collect(data));
        foreach (var data in temp)
            Log.Try(data.CallAction);
    }

    void Collect(CountTimeData data)
    {
        if (Measure(data) && time % data.timeToCallAction == 0) temp.Add(data);
    }

    bool Measure(CountTimeData data)
    {
        if (data.type == TypeCountTime.Server_GMT_0 && !UtilityGame.haveTimeServer) return false;
        var now = data.type == TypeCountTime.Server_GMT_0 ? UtilityGame.TimeServerNow : UtilityGame.TimeDeviceNow;
        data.remainingTime = data.timeEnd > now ? data.timeEnd - now : TimeSpan.Zero;
        return true;
    }
}
