namespace Tavro.GameServer;

/// <summary>Tells the time, which the player's own clock is not trusted with, the arena's week and the ladder's season.</summary>
static class TimeRoutes
{
    public static void Add(Router router, Timetable times)
    {
        router.Get(Config.RouterTime, _ => new TimeData { ti = Period.Text(times.Now) });
        router.Get(Config.RouterGetSession, _ => new SessionData { ss = times.Week.Number });
        router.Get(Config.RouterGetTimeArena, _ => times.Week.Tell(times.Now, new TimeArenaData()));
        router.Get(Config.RouterGetTimeLadder, _ =>
        {
            var season = times.Season;
            return season.Tell(times.Now, new TimeAndSesionLadder { ss = season.Number });
        });
    }
}
