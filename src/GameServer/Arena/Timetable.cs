namespace Tavro.GameServer;

/// <summary>A week or a season.</summary>
readonly record struct Period(int Number, DateTime Start, DateTime End)
{
    public static string Text(DateTime time) => time.ToString("yyyyMMddHHmmss");

    public T Tell<T>(DateTime now, T reply) where T : TimeArenaData
    {
        (reply.ts, reply.te, reply.ti) = (Text(Start), Text(End), Text(now));
        return reply;
    }
}

/// <summary>Weeks and seasons follow from the calendar, in UTC, so nothing has to run when they turn.</summary>
sealed class Timetable(Router router)
{
    const int SeasonsInWeek = 3, SeasonDays = 2;

    public DateTime Now => router.Now.UtcDateTime;

    /// <summary>The week in which the server opened is the first; each begins on a Monday.</summary>
    public Period Week
    {
        get
        {
            var opened = router.Data.Opened.UtcDateTime.Date;
            var first = opened.AddDays(-(((int)opened.DayOfWeek + 6) % 7));
            var past = Math.Max(0, (Now - first).Days) / 7;
            return new Period(past + 1, first.AddDays(7 * past), first.AddDays(7 * past + 7));
        }
    }

    /// <summary>
    /// They begin on Monday, Wednesday and Friday. The game works out the dates of earlier ones from the number, whose rest by three is 0 on Mondays.
    /// </summary>
    public Period Season
    {
        get
        {
            var week = Week;
            var place = Math.Clamp((Now - week.Start).Days / SeasonDays, 0, SeasonsInWeek - 1);
            var start = week.Start.AddDays(SeasonDays * place);
            return new Period(SeasonsInWeek * week.Number + place, start, place == SeasonsInWeek - 1 ? week.End : start.AddDays(SeasonDays));
        }
    }
}
