using System.Globalization;

namespace Tavro.GameServer;

/// <summary>A week or a season.</summary>
readonly record struct Period(int Number, DateTime Start, DateTime End)
{
    public const string Form = "yyyyMMddHHmmss";

    public static string Text(DateTime time) => time.ToString(Form);

    public T Tell<T>(DateTime now, T reply) where T : TimeArenaData
    {
        (reply.ts, reply.te, reply.ti) = (Text(Start), Text(End), Text(now));
        return reply;
    }
}

/// <summary>
/// Weeks and seasons follow from the calendar, in UTC, so nothing has to run when they turn. The keeper may give the arena's weeks
/// other times and numbers; after the last of those they go on from Monday to Monday. Seasons know only the calendar.
/// </summary>
sealed class Timetable
{
    public const int LastWeek = 1_000_000;

    const int SeasonsInWeek = 3, SeasonDays = 2;

    static readonly TimeSpan usualLength = TimeSpan.FromDays(7), longest = TimeSpan.FromDays(366);

    readonly Router router;
    List<Period>? known;

    public Timetable(Router router)
    {
        this.router = router;
        router.Data.Run("create table if not exists week_times (week integer primary key, begins integer not null, ends integer not null)");
    }

    public DateTime Now => router.Now.UtcDateTime;

    /// <summary>The arena's.</summary>
    public Period Week => WeekAt(Now);

    public Period Season => SeasonAt(Now);

    /// <summary>The week in which the server opened is the first.</summary>
    DateTime FirstMonday => MondayOf(router.Data.Opened.UtcDateTime);

    /// <summary>In their order; the last ends on a Monday.</summary>
    List<Period> KeepersWeeks => known ??= router.Data.Rows("select week, begins, ends from week_times order by week",
        static row => new Period(row.GetInt32(0), new DateTime(row.GetInt64(1)), new DateTime(row.GetInt64(2))));

    public Period WeekAt(DateTime time)
    {
        if (KeepersWeeks is not [var first, .., var last] || time < first.Start) return CountFrom(1, FirstMonday, time);
        foreach (var week in KeepersWeeks)
            if (time < week.End)
                return week;
        return CountFrom(last.Number + 1, last.End, time);
    }

    public Period WeekOf(int number)
    {
        if (KeepersWeeks.Find(kept => kept.Number == number) is { Number: > 0 } found) return found;
        var (first, monday) = KeepersWeeks is [.., var last] && number > last.Number ? (last.Number + 1, last.End) : (1, FirstMonday);
        return CountFrom(first, monday, monday + (number - first) * usualLength);
    }

    /// <summary>
    /// They begin on Monday, Wednesday and Friday. The game works out the dates of earlier ones from the number, whose rest by three is 0 on Mondays.
    /// </summary>
    public Period SeasonAt(DateTime time)
    {
        var week = CountFrom(1, FirstMonday, time);
        var place = Math.Clamp((time - week.Start).Days / SeasonDays, 0, SeasonsInWeek - 1);
        var start = week.Start.AddDays(SeasonDays * place);
        return new Period(SeasonsInWeek * week.Number + place, start, place == SeasonsInWeek - 1 ? week.End : start.AddDays(SeasonDays));
    }

    /// <summary>When a fight was decided of which the game tells only now; a game that does not know the time leaves it out.</summary>
    public DateTime Past(string text) =>
        DateTime.TryParseExact(text, Period.Form, CultureInfo.InvariantCulture, DateTimeStyles.None, out var time) && time < Now ? time : Now;

    /// <summary>
    /// Ends the running week at a moment that has come, and begins this one. Its own number only moves its start, so a request that is sent twice
    /// turns once. A lower one is refused: games would forget that they have paid.
    /// </summary>
    public void BeginWeek(int number, DateTime start)
    {
        var running = Week;
        if (number == running.Number) MoveWeek(start, running.End);
        else if (number < running.Number || start < running.Start || start > Now)
            throw Refusal.Of("A new week needs a higher number and a start that has come.");
        else Keep(running with { End = start }, new Period(number, start, MondayOf(Now) + usualLength));
    }

    /// <summary>Gives the running week other times. The next one begins at its end, which may be over already, and lasts until a Monday.</summary>
    public void MoveWeek(DateTime start, DateTime end)
    {
        var running = Week;
        if (start > Now || end <= start || end <= running.Start || end - start > longest)
            throw Refusal.Of($"The running week has to have begun, and to end after that and after its last start, within {longest.Days} days.");
        Keep(new Period(running.Number, start, end), new Period(running.Number + 1, end, MondayOf(end > Now ? end : Now) + usualLength));
    }

    public void Reload() => known = null;

    void Keep(Period running, Period next)
    {
        router.Data.Run("delete from week_times where week >= ?1", running.Number);
        foreach (var week in (Period[])[running, next])
            router.Data.Run("insert into week_times values (?1, ?2, ?3)", week.Number, week.Start.Ticks, week.End.Ticks);
        Reload();
    }

    static Period CountFrom(int number, DateTime monday, DateTime time)
    {
        var past = Math.Max(0, (time - monday).Days) / 7;
        return new Period(number + past, monday.AddDays(7 * past), monday.AddDays(7 * past + 7));
    }

    static DateTime MondayOf(DateTime time) => time.Date.AddDays(-(((int)time.DayOfWeek + 6) % 7));
}
