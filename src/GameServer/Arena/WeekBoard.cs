namespace Tavro.GameServer;

/// <summary>A hero's rating in a week, the fights that led there, and the share of them that was won.</summary>
readonly record struct WeekResult(int Rating, int Fights, float Share)
{
    public WeekResult After(int change) => new(Math.Max(0, Rating + change), Fights + 1, (Share * Fights + (change > 0 ? 1 : 0)) / (Fights + 1));
}

/// <summary>The ratings of each week, of players and regulars together. Of two equal ones a player's stands higher, and among players the earlier.</summary>
sealed class WeekBoard
{
    public const int Unranked = -1;

    const int Listed = 7, MostTies = 500;

    /// <summary>For so long after a week's end, the report of a fight that began in it still counts for it.</summary>
    static readonly TimeSpan grace = TimeSpan.FromHours(1);

    // A place is the sum over a few hundred rows of 'week_crowds', where counting those ahead would walk through all of them.
    // 'told_in' is the week in which the place was first asked for, or 0 for a place that is told no more. 'heard' has the tickets of its fights.
    const string Tables = $"""
        create table if not exists weeks (
            id text not null, week integer not null, rating integer not null, fights integer not null, share real not null, time integer not null,
            told_in integer, heard text not null, primary key (id, week)) without rowid;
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
        insert into weeks values (?1, ?2, ?3, ?4, ?5, ?6, null, ?7)
        on conflict do update set rating = ?3, fights = ?4, share = ?5, time = ?6, heard = heard || ' ' || ?7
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
    /// <param name="ticket">The last fight's <see cref="Call.FightTicket"/>.</param>
    /// <param name="change">Of the rating, by that fight.</param>
    public void Keep(string id, WeekResult result, DateTime decided, int? ofWeek, string ticket, int change)
    {
        if (result.Fights == 0) return;
        var week = times.WeekAt(decided);
        ofWeek ??= Latest(id, before: week.Number + 1) is (var last, var fights, null) && result.Fights >= fights ? last : week.Number;
        if (ofWeek != week.Number && (ofWeek != week.Number - 1 || decided - week.Start >= grace)) return;
        if (data.Rows("select rating, fights, share, heard from weeks where id = ?1 and week = ?2", static row =>
            (new WeekResult(row.GetInt32(0), row.GetInt32(1), row.GetFloat(2)), row.GetString(3)), id, ofWeek) is [var (known, heard)])
        {
            if (heard.Contains(ticket, StringComparison.Ordinal)) return;
            // Somebody plays the hero on another machine, too, of whose fights this one knows nothing.
            if (result.Fights <= known.Fights) result = known.After(change);
        }
        data.Run(KeepResult, id, ofWeek, result.Rating, result.Fights, result.Share, decided.Ticks, ticket);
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
        var best = players.Concat(RegularsOf(week).Take(Listed).Select(static result => (result.Row, result.Who.Fighter)))
            .OrderByDescending(static entry => entry.Row.el).Take(Listed)
            .Select(static (entry, place) => (Row: entry.Row with { rk = place }, entry.Fighter)).ToArray();
        return new LeaderBoardData
        {
            rk = PlaceOf(id, week),
            t3 = new() { t0 = best[0].Fighter.Pack(), t1 = best[1].Fighter.Pack(), t2 = best[2].Fighter.Pack() },
            l7 = new() { l0 = best[0].Row, l1 = best[1].Row, l2 = best[2].Row, l3 = best[3].Row, l4 = best[4].Row, l5 = best[5].Row, l6 = best[6].Row },
        };
    }

    /// <summary>The best regulars of the week, some of whom may stand on the board.</summary>
    public IEnumerable<Regular> Leaders => RegularsOf(times.Week.Number).Take(Listed).Select(static result => result.Who);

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
