/*
 * Takes results from games and answers with a board for one kind and map. Update checks a result
 * and stores it under its worth, which Keep compares with the old row; Board reads rows by that
 * same worth and mixes in the Regulars. Both go through WorthOf, so storing and sorting must agree
 * on its sign.
 */
namespace Tavro.GameServer;

/// <summary>Keeps each hero's best result on each board. Of two equal ones the earlier stands higher.</summary>
static class RankingRoutes
{
    const int LongestBoard = 100, LongestName = 64, LongestResult = 1024;

    // Every board is sorted by rising 'worth': the seconds of a stage, or the points with a minus before them.
    const string Tables = """
        create table if not exists rankings (
            kind integer not null, map integer not null, id text not null, name text not null, hero integer not null, level integer not null,
            points integer not null, worth integer not null, time integer not null, primary key (kind, map, id)) without rowid;
        create index if not exists rankings_best on rankings (kind, map, worth, time)
        """;

    /// <summary>
    /// The comparison is strict: a result that only equals the old one changes nothing, not even
    /// name or time, and so keeps its earlier place.
    /// </summary>
    const string Keep = """
        insert into rankings values (?1, ?2, ?3, ?4, ?5, ?6, ?7, ?8, ?9) on conflict do update
        set name = ?4, hero = ?5, level = ?6, points = ?7, worth = ?8, time = ?9 where ?8 < worth
        """;

    const string Best = "select id, name, hero, level, points, time from rankings where kind = ?1 and map = ?2 order by worth, time limit ?3";

    public static void Add(Router router, Bans bans)
    {
        router.Data.Run(Tables);
        router.Post(Config.RouterUpdateRankingData, call => Update(router, bans, call));
        router.Post(Config.RouterGetRankingData, call => Board(router.Data, call));
    }

    /// <summary>A result keeps the name under which it was made, until the keeper has all of them follow their heroes' new ones.</summary>
    public static void Refresh(ServerData data) =>
        data.Run("update rankings set name = heroes.name from heroes where heroes.id = rankings.id and rankings.name <> heroes.name");

    static Error Update(Router router, Bans bans, Call call)
    {
        router.Door.CheckPassword(call);
        var result = call.Record<UserRanking>("data", LongestResult);
        // Points must be above 0, and a missing name fails the length pattern just as one of 65
        // letters does.
        if (!Enum.IsDefined((RankType)result.tr) || result is not { rp: > 0, mp: >= 0, hi: >= 0, lv: >= 0, na.Length: <= LongestName })
            throw Refusal.Of("The field 'data' is no result: its kind, points, map, hero, level or name cannot be.");
        router.Door.CheckOwner(call, result.id);
        bans.Check(result.id);
        var worth = WorthOf(result.tr, result.rp);
        router.Data.Run(Keep, result.tr, result.mp, result.id, result.na, result.hi, result.lv, result.rp, worth, router.Now.ToUnixTimeSeconds());
        return new Error();
    }

    /// <summary>
    /// Smaller is better: 95 seconds in the campaign beat 100, and elsewhere 1200 points become
    /// -1200 and beat -900.
    /// </summary>
    static int WorthOf(int kind, int points) => kind == (int)RankType.Campaign ? points : -points;

    static ResultRequestData Board(ServerData data, Call call)
    {
        var (kind, map) = (call.Number("tr", 0, (int)RankType.Campaign), call.Number("mp"));
        // A size of 0 or less, or of 100 and more, gives the full 100.
        var size = call.Number("sl") is var asked and > 0 and < LongestBoard ? asked : LongestBoard;
        // The sort is stable, so on equal worth stored players stay in order of time and stand
        // before the Regulars. Reading 'size' rows is enough, since the Regulars can only push
        // players down.
        var rows = data.Rows(Best, static row => new RankMapData
        {
            UserId = row.GetString(0), Name = row.GetString(1), HeroId = row.GetInt32(2), Level = row.GetInt32(3), Point = row.GetInt32(4),
            TimeUpdate = (int)Math.Min(row.GetInt64(5), int.MaxValue),
        }, kind, map, size).Concat(Regulars.On((RankType)kind, map)).OrderBy(row => WorthOf(kind, row.Point)).Take(size).ToList();
        // Ranks count from 0.
        for (var place = 0; place < rows.Count; place++) (rows[place].Rank, rows[place].MapId) = (place, map);
        // The least points are told only for a full board: with 40 rows of 100 it is 0, with 100
        // it is the last row's points.
        return new ResultRequestData { data = Json.Write(new RankResultData { users = rows, minPoint = rows.Count == size ? rows[^1].Point : 0 }) };
    }
}
