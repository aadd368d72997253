namespace Tavro.GameServer;

/// <summary>Tells the time, which the player's own clock is not trusted with, and the arena's week.</summary>
static class TimeRoutes
{
    public static void Add(Router router)
    {
        router.Get(Config.RouterTime, _ => new TimeData { ti = router.Now.ToString("yyyyMMddHHmmss") });
        router.Get(Config.RouterGetSession, _ => new SessionData { ss = Week(router) });
    }

    /// <summary>The week in which the server opened is the first; each begins on a Monday, in UTC.</summary>
    static int Week(Router router)
    {
        var opened = router.Data.Opened.UtcDateTime.Date;
        var monday = opened.AddDays(-(((int)opened.DayOfWeek + 6) % 7));
        return 1 + Math.Max(0, (router.Now.UtcDateTime - monday).Days) / 7;
    }
}
