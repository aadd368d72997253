/*
 * Checks the shared helpers: shortened numbers, formatted texts, times, versions, colours, table
 * cells, enum names, capped sums, log lines, chance and delays. Most tests call a static helper
 * and compare its result, so they need no set-up beyond the Run made for each test. That Run
 * supplies the current World with a fake clock and gathers log output in run.Lines. Several tests
 * count those lines, so a new call that logs, placed before such a check, changes its result.
 */
using Microsoft.Extensions.Time.Testing;

namespace Tavro.Tests;

public sealed class UtilityTests : IDisposable
{
    readonly Run run = new(new FakeTimeProvider(new DateTimeOffset(2024, 12, 31, 23, 59, 0, TimeSpan.Zero)));

    public void Dispose() => run.Dispose();

    /// <summary>
    /// Shortening begins above 9999 and cuts after one decimal: 19999 is 19.999 thousand and shows
    /// 19.9K, while 10050 loses its zero decimal and shows 10K. Negative numbers are written out in
    /// full.
    /// </summary>
    [Theory]
    [InlineData(9999, "9999")]
    [InlineData(10050, "10K")]
    [InlineData(19999, "19.9K")]
    [InlineData(999_999, "999.9K")]
    [InlineData(1_250_000, "1.2M")]
    [InlineData(999_999_999, "999.9M")]
    [InlineData(int.MaxValue, "2.1B")]
    [InlineData(99_999_999_999, "99.9B")]
    [InlineData(1_500_000_000_000, "1.5T")]
    [InlineData(-50_000, "-50000")]
    public void Whole_numbers_are_shortened_and_never_rounded_up(long number, string text) =>
        Assert.Equal(text, UtilityGame.ConvertKMT(number));

    /// <summary>
    /// T is the largest unit, so 4e20 is written as 400000000 of them.
    /// </summary>
    [Theory]
    [InlineData(9999.5f, "9999.5")]
    [InlineData(-1234.5f, "-1234.5")]
    [InlineData(12345.6f, "12.3K")]
    [InlineData(1.5e12f, "1.5T")]
    [InlineData(4e20f, "400000000T")]
    public void Decimal_numbers_are_shortened(float number, string text) => Assert.Equal(text, UtilityGame.ConvertKMT(number));

    [Fact]
    public void A_wrong_format_shows_instead_of_failing()
    {
        // Doubled braces are literal, so the inner {1} becomes 10 and keeps one pair around it.
        Assert.Equal("Level 7 of {10}", UtilityGame.Format("Level {0} of {{{1}}}", 7, 10));
        Assert.Equal("7%, 1,234,567", UtilityGame.Format("{0}%, {1:n0}", 0.07f * 100, 1234567));
        // No text, a missing argument, an unclosed brace and a stray one all end in the same
        // fallback text.
        foreach (var wrong in new[] { null, "{1}", "{0", "}" }) Assert.Equal("Error Content!", UtilityGame.Format(wrong, 1));
        // The D format takes whole numbers, so a float makes formatting fail.
        Assert.Equal("Error Content!", UtilityGame.Format("{0:D2}", 1.5f));
    }

    [Fact]
    public void Times_are_written_and_read()
    {
        // Days are folded into the hours: 24 + 2 = 26.
        Assert.Equal("26:03:04", UtilityGame.TimeSpanToString(new TimeSpan(1, 2, 3, 4)));
        Assert.Equal("00:00:59", UtilityGame.TimeSpanToString(TimeSpan.FromSeconds(59.9)));
        // 90061 seconds are one day, 1:01:01, and here the day is dropped, unlike in
        // TimeSpanToString.
        Assert.Equal("01:01:01", UtilityGame.ConvertIntTimeToString(90061));
        // X holds the minutes and Y the seconds: 125 = 2 * 60 + 5.
        Assert.Equal(new Vector2(2, 5), UtilityGame.ConvertTime(125));
        Assert.Equal(125, UtilityGame.ConvertSecond(new Vector2(2, 5)));

        var time = UtilityGame.ConvertStringTime("20180514000001");
        Assert.Equal(new DateTime(2018, 5, 14, 0, 0, 1), time);
        Assert.Equal("20180514000001", UtilityGame.ConvertTimeToString(time));
        // One digit short of the fourteen; the reader throws rather than guess.
        Assert.Throws<FormatException>(() => UtilityGame.ConvertStringTime("2018051400000"));

        // A date that can be read loses its time of day.
        Assert.Equal(new DateTime(1994, 11, 5), UtilityGame.GetTimeFromString("Sat, 05 Nov 1994 08:12:31 GMT"));
        // Unreadable text gives the local now with its time. Exact equality holds because the fake
        // clock stands still until it is advanced.
        Assert.Equal(World.Current.Calendar.GetLocalNow().DateTime, UtilityGame.GetTimeFromString("no date"));
    }

    [Fact]
    public void Versions_compare_by_their_parts()
    {
        // 11000 fits 1 * 10000 + 10 * 100 + 0, so a part of two digits does not spill into the
        // next. All three parts must be present.
        Assert.Equal(11000, UtilityGame.ConvertVersionToNumber("1.10.0"));
        Assert.Throws<FormatException>(() => UtilityGame.ConvertVersionToNumber("1.2"));
    }

    [Fact]
    public void Colours_are_read_and_written()
    {
        // Both prefixes, # and 0x, and both six and eight digits are read; the short form of three
        // digits is refused. Hex 35 is 53.
        Assert.Equal(new Colour(1, 53 / 255f, 53 / 255f), UtilityGame.HexToColor("#FF3535FF"));
        Assert.Equal(new Colour(0, 0, 1), UtilityGame.HexToColor("0x0000ff"));
        Assert.Throws<FormatException>(() => UtilityGame.HexToColor("#fff"));
        // Channels are clamped and then cut: 0.5 * 255 = 127.5 gives 7F, and -0.2 gives 00. Alpha
        // is not written.
        Assert.Equal("[FF7F00]hot[-]", XMathf.ToUITextFormat("hot", new Colour(1, .5f, -.2f, .3f)));
    }

    [Fact]
    public void Cells_of_tables_are_read()
    {
        // A single number is both ends of the range, whereas ReadValVector2 below fills the
        // missing second part with 0.
        Assert.Equal(new Vector2(5, 5), UtilityGame.ReadValRandom(" 5 "));
        Assert.Equal(new Vector2(1.5f, 3), UtilityGame.ReadValRandom("1.5~3"));
        Assert.Equal(new Vector2(1.5f, 0), UtilityGame.ReadValVector2("1.5", ':'));
        Assert.Equal("3,-4", UtilityGame.ReadVector2Int("3:-4", ':').ToString());
        // With its second part missing the whole pair becomes 0,0, not 3,0. All five reads
        // together log one line.
        Assert.Equal("0,0", UtilityGame.ReadVector2Int("3", ':').ToString());
        Assert.Single(run.Lines);
        // Decimals are cut towards zero, so -1.9 becomes -1 and not -2.
        Assert.Equal("-1,3", new Vector2Int(new Vector2(-1.9f, 3.9f)).ToString());
    }

    [Fact]
    public void Difficulties_have_a_hole_in_their_numbers()
    {
        // The values 2, 3 and 6 give an id one lower; 0 and 7 fall back to 1.
        Assert.Equal([1, 1, 2, 5, 1], new[] { 0, 2, 3, 6, 7 }.Select(type => UtilityGame.GetTypeMapId((TypeLevelMap)type)));
        Assert.Equal(TypeLevelMap.Normal, UtilityGame.GetTypeLevelMap(1));
        Assert.Equal(TypeLevelMap.Hell, UtilityGame.GetTypeLevelMap("hell"));
        // Case matters in this lookup, unlike in XMathf.ParseEnum, so the capital letter leads to
        // None.
        Assert.Equal(TypeLevelMap.None, UtilityGame.GetTypeLevelMap("Hard"));
    }

    [Fact]
    public void Names_parse_in_any_case_and_unknown_ones_give_the_first()
    {
        Assert.Equal(TypeLevelMap.Hard, XMathf.ParseEnum<TypeLevelMap>("hard"));
        // Digits are read as the number of the value.
        Assert.Equal(TypeResources.Accessory, XMathf.ParseEnum<TypeResources>("4"));
        // Successful parses log nothing, so the two lines counted below come from the unknown name
        // and the null.
        Assert.Empty(run.Lines);
        Assert.Equal(TypeLevelMap.None, XMathf.ParseEnum<TypeLevelMap>("Nightmare2"));
        Assert.Equal(TypeLevelMap.None, XMathf.ParseEnum<TypeLevelMap>(null));
        Assert.Equal(2, run.Lines.Count);

        var currencies = new List<TypeResourcesValue>();
        UtilityGame.ForEachEnum<TypeResourcesValue>(currencies.Add);
        // Expects signed order, -1 to 8. Enum.GetValues sorts by unsigned magnitude and would put
        // -1 last.
        Assert.Equal(Enumerable.Range(-1, 10), currencies.Select(currency => (int)currency));
    }

    [Fact]
    public void Rewards_never_wrap_and_a_debt_counts_as_nothing()
    {
        // A negative operand counts as zero, so -10 + 5 gives 5, and this is not logged.
        Assert.Equal(5, ValueChecking.CheckedAdd(-10, 5));
        Assert.Equal(0, ValueChecking.CheckedMulti(-3L, 4));
        Assert.Empty(run.Lines);
        // Results beyond the type's range stop at its maximum, and each of these three calls logs
        // a line.
        Assert.Equal(int.MaxValue, ValueChecking.CheckedAdd(int.MaxValue - 10, 20));
        Assert.Equal(long.MaxValue, ValueChecking.CheckedAdd(long.MaxValue - 10, 20));
        Assert.Equal(long.MaxValue, ValueChecking.CheckedMulti(long.MaxValue / 2, 3));
        Assert.Equal(3, run.Lines.Count);
    }

    [Fact]
    public void Log_lines_carry_their_level()
    {
        Log.Info("");
        Log.Error(42);
        // Here the format text is logged without a level in front, and a null first argument is
        // accepted.
        Common.LogWarning(null, "{0} and {1}", 1, 2);
        Assert.Equal(["Info : ", "Error : 42", "1 and 2"], run.Lines);
    }

    [Fact]
    public void Chance_stays_within_its_bounds()
    {
        Assert.Equal(5, RandNumber.Random(5, 5));
        for (var i = 0; i < 1000; i++)
        {
            // For whole numbers the upper bound is left out, so 5 must not appear.
            Assert.InRange(RandNumber.Random(2, 5), 2, 4);
            Assert.InRange(RandNumber.Random(.1f, .3f), .1f, .3f);
        }
        IndexRandom[] choice = [new() { random = 2 }, new() { random = 3 }, new()];
        // Init replaces the weights in place with running sums: 2, 2 + 3 = 5, and the entry
        // without a weight adds 1 to make 6.
        IndexRandom.Init(choice);
        Assert.Equal([2, 5, 6], choice.Select(entry => entry.random));
    }

    [Fact]
    public void Delays_follow_the_game_and_real_waits_the_player()
    {
        var component = run.Add<Idle>();
        var done = new List<string>();
        component.StartDelayMethod(.5f, () => done.Add("game"));
        component.StartRoutine(Then(XMathf.WaitForRealSeconds(1), () => done.Add("real")));
        // With game time stopped the delay cannot run out, while the wait in real seconds still
        // ends within 1.1 seconds.
        run.World.Clock.Scale = 0;
        run.World.Run(1.1);
        Assert.Equal(["real"], done);
        run.World.Clock.Scale = 2;
        // At double speed 0.3 seconds are 0.6 of game time, enough for the delay of 0.5.
        run.World.Run(.3);
        Assert.Equal(["real", "game"], done);
    }

    /// <summary>
    /// Passes on each wait of the first routine and calls the action once that routine has ended.
    /// </summary>
    static IEnumerator<Wait> Then(IEnumerator<Wait> first, Action then)
    {
        while (first.MoveNext()) yield return first.Current;
        then();
    }

    /// <summary>
    /// Adds nothing of its own; it serves as a component that routines can run on.
    /// </summary>
    sealed class Idle : Component;
}
