/*
 * Checks how switch texts from the remote configuration become events, features, id lists and time
 * windows, and what the values that come with the game switch on. The static readers of
 * RemoteConfigValue are given a text and a fixed moment. Where an object of that class is needed,
 * the switches, clock or content it reads are put in place first, because it takes its answers
 * from them.
 */
using System.Reflection;
using Microsoft.Extensions.Time.Testing;

namespace Tavro.Tests;

public sealed class RemoteTests
{
    static readonly DateTime now = new(2026, 6, 15, 12, 0, 0);

    /// <summary>
    /// Times are written as yyyyMMddHHmmss. A time standing alone is a start and must lie before
    /// the moment asked about: 11:59:59 is on at 12:00:00, but 12:00:00 itself is off. An end equal
    /// to the moment is off too. A bare "true" parts the two readers, since an event needs a start
    /// and a feature does not.
    /// </summary>
    [Theory]
    [InlineData("true", false, true)]
    [InlineData("True~20260615115959", true, true)]
    [InlineData("true~20260615120000", false, false)]
    [InlineData("true~20260601000000~20260701000000~2", true, true)]
    [InlineData("true~20260601000000~20260615120000", false, false)]
    [InlineData("false~never", false, false)]
    public void What_is_on(string text, bool asEvent, bool asFeature)
    {
        using var run = new Run();
        Assert.Equal(asEvent, RemoteConfigValue.TryGetStateEvent(text, now));
        Assert.Equal(asFeature, RemoteConfigValue.TryGetStateFeatureOnOffCanHaventTime(text, now));
    }

    [Theory]
    [InlineData("")]
    [InlineData("1")]
    [InlineData("yes~20260601000000")]
    [InlineData("true~20261301000000")]
    [InlineData("true~soon")]
    public void What_cannot_be_read_is_off_and_said(string text)
    {
        using var run = new Run();
        Assert.False(RemoteConfigValue.TryGetStateEvent(text, now));
        Assert.False(RemoteConfigValue.TryGetStateFeatureOnOffCanHaventTime(text, now));
        // One line comes from each of the two readers, so unreadable text is reported and not just
        // taken as off.
        Assert.Equal(2, run.Lines.Count);
    }

    [Theory]
    [InlineData("3~5~7", new[] { 3, 5, 7 })]
    [InlineData("3~x~7", new int[0])]
    [InlineData("3~~7", new int[0])]
    [InlineData("", new int[0])]
    public void Lists_are_whole_or_empty(string text, int[] ids) => Assert.Equal(ids, RemoteConfigValue.TryGetListIdFromRemove(text));

    [Fact]
    public void The_window_of_an_event_changes_only_when_there_is_a_new_one()
    {
        // The times are handed on as text, unparsed, which is why x and y will do. Without a
        // second time, or when switched off, the caller gets back the very object it passed in.
        var old = new TimeEvent { timeStart = "a", timeEnd = "b" };
        Assert.Equal(("x", "y"), (RemoteConfigValue.TryGetTimeStartEvent("true~x~y", old) is var window ? window.timeStart : "", window.timeEnd));
        Assert.Same(old, RemoteConfigValue.TryGetTimeStartEvent("true~x", old));
        Assert.Same(old, RemoteConfigValue.TryGetTimeStartEvent("false~x~y", old));
    }

    [Fact]
    public void The_place_of_the_first_battle_stays_when_the_service_answers_later()
    {
        using var books = new Books();
        // An empty switch gives 0, and the object keeps that answer after the switch has changed.
        // Only the object added afterwards reads 1 from "1:100".
        books.Switches.Values[RemoteConfigKey.KeyTutorials] = "";
        var values = books.Add<RemoteConfigValue>();
        Assert.Equal(0, values.IndexMapTutorials);
        books.Switches.Values[RemoteConfigKey.KeyTutorials] = "1:100";
        Assert.Equal((0, 1), (values.IndexMapTutorials, books.Add<RemoteConfigValue>().IndexMapTutorials));
    }

    /// <summary>Whoever begins on the last day of a year has as many days for an event as anybody else.</summary>
    [Fact]
    public void What_comes_with_the_game_switches_everything_on_for_two_weeks_at_a_time()
    {
        using var run = new Run(new FakeTimeProvider(new DateTimeOffset(2026, 12, 31, 23, 0, 0, TimeSpan.Zero)));
        GameWorld.Prepare(run.World, Run.SharedContent);
        RemoteConfig.Instance.Init();
        Assert.True(RemoteConfig.Instance.IsHasData);
        var values = run.Add<RemoteConfigValue>();
        UtilityGame.haveTimeServer = true;
        UtilityGame.currentTimeServerTimeZoneZero = new DateTime(2026, 12, 31, 23, 0, 0);
        Assert.True(values is { EnableEventLadder: true, EnableEventSpin: true, EnableEventLogin: true, EnableEventStage: true, EnableEventViral: true });
        Assert.True(values is { EnableEventContinuousSpend: true, EnableEventExchange: true, EnableEventLevelChallenges: true, EnableFeatureOnlineGift: true });
        // The two weeks count from midnight of the first day: 31 December plus 14 days is 14
        // January. On 20 January that window is over, and the next one ends 28 days after the
        // first day.
        Assert.Equal("20270114000000", values.GetTimeStartEvent(LimitedEventTab.EventWheel, new TimeEvent()).timeEnd);
        GameManager.Instance.dataPlayerCreated.firstTimeEnterGame = new TimeInGame(UtilityGame.currentTimeServerTimeZoneZero);
        UtilityGame.currentTimeServerTimeZoneZero = new DateTime(2027, 1, 20);
        Assert.Equal("20270128000000", values.GetTimeStartEvent(LimitedEventTab.EventWheel, new TimeEvent()).timeEnd);
        UtilityGame.currentTimeServerTimeZoneZero = new DateTime(2026, 12, 30); // The clock was fast on the first day.
        Assert.True(values.EnableEventLogin);
        Assert.Equal(0, values.IndexMapTutorials);
        // The keys are found by reflection, so a new public key without a built-in value fails
        // here.
        foreach (var key in typeof(RemoteConfigKey).GetFields(BindingFlags.Public | BindingFlags.Static))
            Assert.NotEqual("", RemoteConfig.Instance.GetStringValue((string)key.GetValue(null)!));
        Assert.Equal("", RemoteConfig.Instance.GetStringValue("no such key"));
        Assert.Empty(run.Lines);
    }
}
