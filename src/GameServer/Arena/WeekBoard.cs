namespace Tavro.GameServer;

/// <summary>The ratings of each week, of players and regulars together. Of two equal ones a player's stands higher, and among players the earlier.</summary>
sealed class WeekBoard
{
    public const int Unranked = -1;

    const int Podium = 3, Listed = 7, MostTies = 500;

    /// <summary>From so many regulars of about a hero's level come those whom he reads of.</summary>
    const int Peers = 24;

    /// <summary>The level at which the steps of <see cref="NamedTo"/> begin, and by how much each is higher than the last.</summary>
    const double FirstStep = 31, StepUp = 1.5;

    /// <summary>For so long after a week's end, the report of a fight that began in it still counts for it.</summary>
    static readonly TimeSpan grace = TimeSpan.FromHours(1);

    // A place is the sum over a few hundred rows of 'week_crowds', where counting those ahead would walk through all of them.
    // 'told_in' is the week in which the place was first asked for, or 0 for a place that is told no more.
    const string Tables = $"""
        create table if not exists weeks (
            id text not null, week integer not null, rating integer not null, fights integer not null, share real not null, time integer not null,
            told_in integer, primary key (id, week)) without rowid;
        create index if not exists weeks_best on weeks (week, rating desc, time);
        create table if not exists week_crowds (week integer, rating integer, heroes integer not null, primary key (week, rating)) without rowid;
        create trigger if not exists week_joined after insert on weeks begin
            insert into week_crowds values (new.week, new.rating, 1) on conflict do update set heroes = heroes + 1;
        end;
        create trigger if not exists week_moved after update of rating on weeks begin
            update week_crowds set heroes = heroes - 1 where week = old.week and rating = old.rating;
            insert into week_crowds values (new.week, new.rating, 1) on conflict do update set heroes = heroes + 1;
        end;
        create trigger if not exists weeks_of_replaced {StoredHeroes.WhenReplaced} begin
            delete from weeks where id = new.id;
        end;
        create trigger if not exists week_left after delete on weeks begin
            update week_crowds set heroes = heroes - 1 where week = old.week and rating = old.rating;
        end
        """;

    const string KeepResult = """
        insert into weeks values (?1, ?2, ?3, ?4, ?5, ?6, null)
        on conflict do update set rating = ?3, fights = ?4, share = ?5, time = ?6 where (rating, fights) <> (?3, ?4)
        """;

    const string Best = $"""
        select {StoredHeroes.FighterColumns}, heroes.level, weeks.rating, weeks.fights, weeks.share from weeks cross join heroes using (id)
        where week = ?1 order by weeks.rating desc, time, weeks.id limit ?2
        """;

    const string PlayersAhead = """
        select weeks.rating, (select total(heroes) from week_crowds where week = ?2 and rating > weeks.rating) + (select count(*) from (
            select 1 from weeks as tie where week = ?2 and rating = weeks.rating and (time, id) < (weeks.time, ?1) limit ?3))
        from weeks where id = ?1 and week = ?2
        """;

    readonly ServerData data;
    readonly Timetable times;
    (int Week, int Hour, (BaseUserLeaderBoard Row, Regular Who)[] Results) ofRunning, ofPast;

    public WeekBoard(ServerData data, Timetable times)
    {
        (this.data, this.times) = (data, times);
        data.Run(Tables);
    }

    /// <param name="decided">When the last of these fights was.</param>
    /// <param name="ofWeek">
    /// Whose numbers these are: until a hero has collected the prize they are still the old week's, and would stand at the top of the new one. Null
    /// where the game does not tell.
    /// </param>
    public void Keep(string id, int rating, int fights, float share, DateTime decided, int? ofWeek)
    {
        if (fights == 0) return;
        var week = times.WeekAt(decided);
        ofWeek ??= Latest(id, before: week.Number + 1) is (var last, var known, null) && fights >= known ? last : week.Number;
        if (ofWeek == week.Number || ofWeek == week.Number - 1 && decided - week.Start < grace)
            data.Run(KeepResult, id, ofWeek, rating, fights, share, decided.Ticks);
    }

    public LeaderBoardData Show(string id)
    {
        var week = times.Week.Number;
        // A game that is shown an earlier week than before, because the clock has gone back, forgets that it has paid.
        data.Run("update weeks set told_in = 0 where id = ?1 and told_in > ?2", id, week);
        var players = data.Rows(Best, static row => (Row: new BaseUserLeaderBoard
        {
            id = row.GetString(0), na = row.GetString(1), lv = row.GetInt32(4), el = row.GetInt32(5), bc = row.GetInt32(6), wr = row.GetFloat(7),
        }, Fighter: StoredHeroes.ReadFighter(row)), week, Listed);
        var regulars = RegularsOf(week).Zip(NamedTo(LevelOf(id)), static (result, who) =>
            (Row: result.Row with { id = who.Fighter.id, na = who.Fighter.n, lv = who.Fighter.l }, who.Fighter));
        var best = players.Concat(regulars)
            .OrderByDescending(static entry => entry.Row.el).Take(Listed).ToArray();
        for (var place = 0; place < Listed; place++) best[place].Row.rk = place;
        return new LeaderBoardData
        {
            rk = PlaceOf(id, week),
            t3 = new() { t0 = best[0].Fighter.Pack(), t1 = best[1].Fighter.Pack(), t2 = best[2].Fighter.Pack() },
            l7 = new() { l0 = best[0].Row, l1 = best[1].Row, l2 = best[2].Row, l3 = best[3].Row, l4 = best[4].Row, l5 = best[5].Row, l6 = best[6].Row },
        };
    }

    /// <summary>
    /// Whose names stand beside the best results of regulars. Those are the same for everybody, but nobody believes a board on which the mighty
    /// are no better than he is: to each hero they are told of regulars of about his level, in the order in which these have done. Nor would he
    /// believe in rivals who change with each new level, so all heroes of a step are told of the same.
    /// </summary>
    public Regular[] NamedTo(int level)
    {
        var step = FirstStep;
        while (level >= step * StepUp) step *= StepUp;
        var peers = Regulars.All.OrderBy(regular => Math.Abs(regular.Fighter.l - step * Math.Sqrt(StepUp))).Take(Peers).ToHashSet();
        var best = RegularsOf(times.Week.Number).Select(static result => result.Who).Where(peers.Contains).Union(peers).ToArray();
        // One hero three times would be a poor podium.
        return [.. best.DistinctBy(static who => who.Fighter.h).Take(Podium).Union(best).Take(Listed)];
    }

    /// <summary>Nobody fights before the server knows him; whoever only looks is told what beginners are.</summary>
    int LevelOf(string id) =>
        data.Rows("select level from heroes where id = ?1", static row => row.GetInt32(0), id) is [var level] ? level : Regulars.BeginnersLevel;

    /// <summary>The place in the last week that the hero has fought in. It is told for one week, however often, so that a lost reply loses no prize.</summary>
    public LastRankData Collect(string id)
    {
        var running = times.Week.Number;
        if (Latest(id, before: running) is not var (week, _, toldIn) || (toldIn ?? running) != running)
            return new LastRankData { rk = Unranked, ss = running };
        data.Run("update weeks set told_in = ?3 where id = ?1 and week = ?2", id, week, running);
        return times.WeekOf(week).Tell(times.Now, new LastRankData { rk = PlaceOf(id, week), ss = running });
    }

    (int Week, int Fights, int? ToldIn)? Latest(string id, int before) => data.Rows(
        "select week, fights, told_in from weeks where id = ?1 and week < ?2 order by week desc limit 1",
        static row => (row.GetInt32(0), row.GetInt32(1), row.IsDBNull(2) ? (int?)null : row.GetInt32(2)), id, before) is [var found] ? found : null;

    int PlaceOf(string id, int week) =>
        data.Rows(PlayersAhead, static row => (Rating: row.GetInt32(0), Ahead: (int)row.GetDouble(1)), id, week, MostTies) is [var own]
            ? own.Ahead + RegularsOf(week).Count(result => result.Row.el > own.Rating)
            : Unranked;

    /// <summary>Those who have fought, the best first. They move once an hour, and no further than the week has lasted.</summary>
    (BaseUserLeaderBoard Row, Regular Who)[] RegularsOf(int week)
    {
        const int hoursOfWeek = 7 * 24;
        var (running, period) = (times.Week, times.WeekOf(week));
        var gone = (week < running.Number ? period.End : times.Now) - period.Start;
        var hour = (int)Math.Clamp(gone.TotalHours, 0, hoursOfWeek);
        ref var known = ref week < running.Number ? ref ofPast : ref ofRunning;
        if ((known.Week, known.Hour) != (week, hour))
            known = (week, hour, [.. Regulars.All.Select(who => (Row: who.ResultOf(week, (double)hour / hoursOfWeek), who))
                .Where(static result => result.Row.bc > 0).OrderByDescending(static result => result.Row.el)]);
        return known.Results;
    }
}
