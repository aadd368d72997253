using Microsoft.Data.Sqlite;

namespace Tavro.GameServer;

/// <summary>Everybody's seats, the groups and the three boards. A hero's season is settled when the hero next comes.</summary>
sealed class LadderSeasons
{
    const int GroupSize = 50, MostPlayers = 40, Listed = 50;

    /// <summary>So many players are in a group however strong they are, and also when they come later: on a small server all meet.</summary>
    const int FewPlayers = 10;

    /// <summary>Fewer than a board lists, so that a player alone is on it.</summary>
    const int RegularsOnBoards = 36;

    const double FarthestPower = 1.5;

    // What boards and groups need of a seat is repeated in columns, for the indexes.
    const string Tables = $"""
        create table if not exists ladder (
            id text primary key, season integer not null, rank integer not null, wins integer not null, marks integer not null, all_wins integer not null,
            power integer not null, growth integer not null, seat text not null);
        create index if not exists ladder_by_power on ladder (rank, power);
        create index if not exists ladder_by_wins on ladder (rank, all_wins);
        create index if not exists ladder_by_growth on ladder (season, growth);
        create trigger if not exists seat_of_replaced {StoredHeroes.WhenReplaced} begin delete from ladder where id = new.id; end
        """;

    const string Others = "account <> ?2 and account not in bans";

    const string Neighbours = $"""
        select * from (select id, power from heroes where power >= ?1 and {Others} order by power limit ?3) union all
        select * from (select id, power from heroes where power between 1 and ?1 - 1 and {Others} order by power desc limit ?3)
        """;

    const string Members = $"""
        select {StoredHeroes.FighterColumns}, coalesce(rank, 0), iif(season = ?2, wins, 0), iif(season = ?2, marks, 0)
        from json_each(?1) cross join heroes on heroes.id = value left join ladder on ladder.id = heroes.id where account not in bans
        """;

    // Replacing the row would also write anew each index whose numbers are the same.
    const string KeepSeat = """
        insert into ladder values (?1, ?2, ?3, ?4, ?5, ?6, ?7, ?8, ?9) on conflict do update set
        season = ?2, rank = ?3, wins = ?4, marks = ?5, all_wins = ?6, power = ?7, growth = ?8, seat = ?9
        """;

    const string Rows = """
        select id, name, level, rank, ladder.power, iif(season = ?1, growth, 0), iif(season = ?1, wins, 0), iif(season = ?1, marks, 0), all_wins
        from ladder cross join heroes using (id)
        """;

    readonly ServerData data;
    readonly Timetable times;

    public LadderSeasons(ServerData data, Timetable times)
    {
        (this.data, this.times) = (data, times);
        data.Run(Tables);
    }

    public int Day => Math.Max(0, (times.Now - times.Season.Start).Days);

    /// <summary>How much of the season is over, from 0 to 1.</summary>
    double Gone => Math.Clamp((times.Now - times.Season.Start) / (times.Season.End - times.Season.Start), 0, 1);

    /// <summary>Null for a hero who has never entered.</summary>
    public LadderSeat? Find(string id) =>
        data.Rows("select seat from ladder where id = ?1", static row => Json.Read<LadderSeat>(row.GetString(0)), id).FirstOrDefault();

    /// <summary>The seat in the running season, for a hero whose fighter has been uploaded.</summary>
    public LadderSeat Enter(string id)
    {
        var (season, power, seat) = (times.Season.Number, PowerOf(id), Find(id));
        if (power == 0) throw new Refusal(ErrorCode.Server_User_Not_Exist);
        if (seat is null || seat.Season < season) Keep(id, seat = seat?.Next(season, power) ?? new LadderSeat { Season = season, PowerAtStart = power });
        else if (seat.Season > season) Keep(id, seat.TurnBack(season));
        return seat;
    }

    public void Keep(string id, LadderSeat seat)
    {
        var (own, power) = (seat.Standing, PowerOf(id));
        (own.id, own.poh, own.poch) = (id, power, Math.Max(0, power - seat.PowerAtStart));
        data.Run(KeepSeat, id, seat.Season, own.rk, own.wi, own.wa, own.tw, own.poh, own.poch, Json.Write(seat));
    }

    int PowerOf(string id) => data.Rows("select power from heroes where id = ?1", static row => row.GetInt32(0), id).FirstOrDefault();

    public AllDataGroupMem GroupOf(string id, LadderSeat seat)
    {
        if (seat.Members.Count < FewPlayers && Gather(id, seat)) Keep(id, seat);
        var players = data.Rows(Members, static row => new DataUser
        {
            dt = StoredHeroes.ReadFighter(row), dtl = new() { id = row.GetString(0), rk = row.GetInt32(4), wi = row.GetInt32(5), wa = row.GetInt32(6) },
        }, Json.Write(seat.Members), seat.Season);
        return new AllDataGroupMem { pdt = seat.Standing, ldid = seat.Beaten, ldtu = players, lbid = [.. seat.BotIds] };
    }

    /// <summary>Bots get the places that no player takes. Players who come later take none of theirs but one more.</summary>
    /// <returns>Whether anybody has joined.</returns>
    bool Gather(string id, LadderSeat seat)
    {
        var (isNew, before, power) = (seat.Bots == 0, seat.Members.Count, PowerOf(id));
        var nearest = data.Rows(Neighbours, row => (Id: row.GetString(0), Apart: Math.Abs(Math.Log((double)row.GetInt32(1) / power))),
            power, AccountId.OwnerOf(id)!, MostPlayers).OrderBy(static other => other.Apart);
        foreach (var other in nearest.Where(other => !seat.Members.Contains(other.Id)))
            if (seat.Members.Count < (isNew && other.Apart <= Math.Log(FarthestPower) ? MostPlayers : FewPlayers))
                seat.Members.Add(other.Id);
        if (isNew) seat.Bots = GroupSize - seat.Members.Count;
        return isNew || seat.Members.Count > before;
    }

    public DataLeaderBoardTabResult Boards()
    {
        var season = times.Season;
        var regulars = Regulars.All.Where(static (_, number) => number % (Regulars.All.Length / RegularsOnBoards) == 0)
            .Select(regular => regular.StandingIn(season.Number, Gone)).ToArray();
        return new DataLeaderBoardTabResult
        {
            bpl = Board($"{Rows} order by rank desc, ladder.power desc limit ?2", static row => (row.rk, row.poh)),
            wll = Board($"{Rows} order by rank desc, all_wins desc limit ?2", static row => (row.rk, row.tw)),
            bpcl = Board($"{Rows} where season = ?1 order by growth desc limit ?2", static row => (0, row.poch)),
        };

        DataLeaderBoardTab Board(string best, Func<LadderDataJsonLadder, (int, int)> worth)
        {
            LadderDataJsonLadder[] rows = [.. data.Rows(best, ReadRow, season.Number, Listed).Concat(regulars).OrderByDescending(worth).Take(Listed)];
            return new DataLeaderBoardTab { dt = rows, dtl = rows.Length == Listed ? rows[^1] : new() };
        }
    }

    static LadderDataJsonLadder ReadRow(SqliteDataReader row) => new()
    {
        id = row.GetString(0), na = row.GetString(1), lv = row.GetInt32(2), rk = row.GetInt32(3), poh = row.GetInt32(4), poch = row.GetInt32(5),
        wi = row.GetInt32(6), wa = row.GetInt32(7), tw = row.GetInt32(8),
    };
}
