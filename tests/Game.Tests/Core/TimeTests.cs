/*
 * Checks time stamps, event spans, the stamina timer and the shared countdowns against a clock
 * that stands at a known moment. xUnit makes a new instance for each test, so each gets its own
 * fake device clock and its own Run, which Dispose ends. The countdown tests add a controller to
 * the run, call Init, register callbacks and then let the world run, collecting what the callbacks
 * are told in a list. One of them also sets the static server time on UtilityGame before it
 * registers anything.
 */
using Microsoft.Extensions.Time.Testing;

namespace Tavro.Tests;

public sealed class TimeTests : IDisposable
{
    static readonly DateTime start = new(2019, 3, 5, 14, 30, 0);
    readonly FakeTimeProvider device = new(new DateTimeOffset(start, TimeSpan.Zero));
    readonly Run run;

    /// <summary>
    /// The run is built here because a field initializer could not read `device`, another instance
    /// field.
    /// </summary>
    public TimeTests() => run = new Run(device);

    public void Dispose() => run.Dispose();

    [Fact]
    public void A_stamp_keeps_a_moment()
    {
        var stamp = new TimeInGame();
        Assert.Equal(new DateTime(9999, 12, 31, 23, 59, 59), stamp.DateTime);
        // The gap of nearly 8000 years is more seconds than an int holds, so the result stops at
        // int.MaxValue instead of wrapping.
        Assert.Equal(int.MaxValue, TimeInGame.GetSecond(new TimeInGame(start), stamp));

        // The order is day, month, year, then minute before hour: 30, 14, 0 means 14:30:00.
        stamp.SetTime(5, 3, 2019, 30, 14, 0);
        Assert.Equal(start, stamp.DateTime);
        Assert.Equal("5/3/2019", stamp.ToString());
        Assert.True(stamp.IsSameDay(start.Date.AddSeconds(1)));
        Assert.False(stamp.IsSameDay(start.Date.AddSeconds(-1)));
        Assert.Equal(14.5f * 60, stamp.CountMinutes());
        Assert.Equal(-1, stamp.CompareTo(new TimeInGame()));
        // From 5 March 14:30 to 7 April 00:00 is 32 days and 9.5 hours, and the part of a day is
        // dropped.
        Assert.Equal(30 + 2, TimeInGame.GetDay(stamp, new TimeInGame(2019, 4, 7, 0, 0, 0)));
    }

    [Fact]
    public void An_empty_stamp_reads_as_now_but_cannot_be_compared()
    {
        var empty = new TimeInGame((ShortTimeInGame?)null);
        Assert.Equal((0, 0), (empty.Day, empty.Second));
        // Reading an empty stamp falls back to the device's now and logs one warning; comparing it
        // has no such fallback and throws.
        Assert.Equal(start, empty.DateTime);
        Assert.StartsWith("Warning : ", Assert.Single(run.Lines));
        Assert.Throws<ArgumentOutOfRangeException>(() => empty.CompareTo(new TimeInGame()));
    }

    [Fact]
    public void Events_count_their_days()
    {
        var time = new TimeEvent { timeStart = "20190301230000", timeEnd = "20190308010000" };
        // A part of a day counts as a whole one here: 6 days and 2 hours give 7, and below 2 days
        // and 10.5 hours give 3.
        Assert.Equal(7, time.GetTotalDayEvent());
        Assert.Equal(3, time.GetRemainingDay(start));
        // The two ends differ, so equality does not look at the end.
        Assert.Equal(time, new TimeEvent(new ShortTimeEvent { ts = "20190301230000", te = "20200101000000" }));
        Assert.Equal("08:05:00", new TimeOnDay("8:5:0").ToString());
    }

    /// <summary>
    /// Reaching zero is not yet the finish: after 60 steps one minute shows 0:0:0, and step 61
    /// finishes it. The last case borrows across a minute, from 0:2:1 over 0:2:0 to 0:1:59.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 0, 1, "0:0:59")]
    [InlineData(0, 1, 0, 60, "0:0:0")]
    [InlineData(0, 1, 0, 61, "finished")]
    [InlineData(1, 0, 0, 1, "0:59:59")]
    [InlineData(0, 2, 1, 2, "0:1:59")]
    public void The_stamina_timer_goes_down_second_by_second(int hours, int minutes, int seconds, int steps, string shows)
    {
        var timer = new TimeCoolDown(hours, minutes, seconds);
        for (var i = 0; i < steps; i++) timer.CoolDownSec();
        Assert.Equal(shows, timer.isFinishCount() ? "finished" : $"{timer.hours}:{timer.minute}:{timer.second}");
    }

    [Fact]
    public void Countdowns_tell_everybody_each_second_and_go_on_at_zero()
    {
        var counts = run.Add<CountToTimeController>();
        var told = new List<string>();
        run.World.Run(5); // Nobody asks for the time in the first moment.
        UtilityGame.currentTimeServerTimeZoneZero = start;
        UtilityGame.haveTimeServer = true;
        counts.Init();
        counts.RegisterOrAddCallBack(KeyCountTime.OnlineGift, Ends(2, left => told.Add($"a{left.TotalSeconds:0}")), false);
        // The key already has an end after 2 seconds, so this callback joins it and its own 99
        // seconds are ignored.
        counts.RegisterOrAddCallBack(KeyCountTime.OnlineGift, Ends(99, left => told.Add($"b{left.TotalSeconds:0}")), true);
        // A callback that throws must not keep the others from being told.
        counts.RegisterOrAddCallBack(KeyCountTime.Event_Wheel, Ends(9, _ => throw new InvalidOperationException()), false);
        run.World.Run(3.1);
        // Four rounds fit into 3.1 seconds, the first at the beginning; past the end the time left
        // stays at zero.
        Assert.Equal(["a2", "b2", "a1", "b1", "a0", "b0", "a0", "b0"], told);

        told.Clear();
        // Overriding moves the end but keeps the callbacks a and b, and "c" is not added. About 4
        // of the 13 seconds have gone, which leaves 9.
        counts.RegisterOrOverrideTime(KeyCountTime.OnlineGift, Ends(13, _ => told.Add("c")), false);
        run.World.Run(1);
        Assert.Equal(["a9", "b9"], told);

        CountTimeData Ends(int seconds, Action<TimeSpan> tell) => new(TypeCountTime.Server_GMT_0, start.AddSeconds(seconds), tell);
    }

    [Fact]
    public void While_no_server_has_told_the_time_only_the_device_counts()
    {
        var counts = run.Add<CountToTimeController>();
        var told = new List<string>();
        counts.Init();
        counts.RegisterOrAddCallBack(KeyCountTime.StarterPack, new CountTimeData(TypeCountTime.Server_GMT_0, start, _ => told.Add("server")), true);
        counts.RegisterOrAddCallBack(KeyCountTime.EndOfDay, new CountTimeData(TypeCountTime.LocalTime, start, _ => told.Add("device")), true);
        run.World.Run(1.1);
        // The end equals the device's now, so this countdown is over from the beginning and is
        // still told each second.
        Assert.Equal(["device", "device"], told);
        Assert.Equal(DateTime.MaxValue, UtilityGame.TimeServerNow);
    }
}
