using Microsoft.Data.Sqlite;

namespace Tavro.GameServer;

/// <summary>Finds an opponent: a player near in rating and level who was not met just now, or else a regular.</summary>
sealed class Matchmaker(ServerData data, Timetable times, WeekBoard board, Random dice)
{
    const int Near = 6, Remembered = 3, FirstRating = 1000;

    /// <summary>A level counts like so much rating.</summary>
    const int LevelWeight = 10;

    /// <summary>A week's rating that is higher by this would bring regulars of twice the level.</summary>
    const double RatingPerDoubling = 4000;

    /// <summary>One that has sunk by this brings regulars of half the level, at the most. Who lost his first two fights soon wanted no third.</summary>
    const double RatingPerHalving = 250;

    const string Own = """
        select level, coalesce(heroes.rating, ?3), coalesce(weeks.rating, ?3) from heroes left join weeks on weeks.id = heroes.id and week = ?2
        where heroes.id = ?1
        """;

    const string Others = "account <> ?3 and account not in bans";

    const string Neighbours = $"""
        select * from (select id, level, rating from heroes where league = ?1 and rating >= ?2 and {Others} order by rating limit ?4) union all
        select * from (select id, level, rating from heroes where league = ?1 and rating < ?2 and {Others} order by rating desc limit ?4)
        """;

    const string Opponent = $"select {StoredHeroes.FighterColumns}, level, rating, fights, share from heroes where id = ?1";

    /// <summary>Anybody may ask under any id, so this is kept off the disk.</summary>
    readonly Dictionary<string, List<string>> lastMet = [];

    /// <summary>Null for a hero whom the server does not know.</summary>
    public FindMatchingData? Find(string id)
    {
        var week = times.Week.Number;
        if (data.Rows(Own, static row => (row.GetInt32(0), row.GetInt32(1), row.GetInt32(2)), id, week, FirstRating) is not [var (level, rating, ofWeek)])
            return null;
        if (!lastMet.TryGetValue(id, out var met)) lastMet[id] = met = [];
        var (opponent, found) = Player(AccountId.OwnerOf(id)!, level, rating, met)
            ?? Bot(level * ShareOfLevel(ofWeek - FirstRating), rating, [.. met, .. board.Leaders.Select(static who => who.Fighter.id)]);
        met.Add(opponent);
        if (met.Count > Remembered) met.RemoveAt(0);
        return found;
    }

    static double ShareOfLevel(int risen) => risen < 0 ? 1 + Math.Max(risen, -RatingPerHalving) / (2 * RatingPerHalving) : 1 + risen / RatingPerDoubling;

    (string, FindMatchingData)? Player(string account, int level, int rating, List<string> met)
    {
        var league = StoredHeroes.LeagueOf(level);
        var nearest = Enumerable.Range(league - 1, 3)
            .SelectMany(near => data.Rows(Neighbours, ReadNeighbour, near, rating, account, Near))
            .Where(other => !met.Contains(other.Id))
            .OrderBy(other => Math.Abs((long)other.Rating - rating) + LevelWeight * Math.Abs(other.Level - level)).Take(Near).ToArray();
        if (nearest.Length == 0) return null;
        var id = nearest[dice.Next(nearest.Length)].Id;
        return (id, data.Rows(Opponent, ReadOpponent, id)[0]);
    }

    static (string Id, int Level, int Rating) ReadNeighbour(SqliteDataReader row) => (row.GetString(0), row.GetInt32(1), row.GetInt32(2));

    static FindMatchingData ReadOpponent(SqliteDataReader row) => new()
    {
        na = row.GetString(1), dt = StoredHeroes.ReadFighter(row).Pack(),
        lv = row.GetInt32(4), el = row.GetInt32(5), bc = row.GetInt32(6), wr = row.GetFloat(7),
    };

    /// <summary>
    /// A regular's rating of all time is always one near the player's, on which the bets depend. So it is nobody whom the player may just have seen on
    /// the week's board, with other numbers.
    /// </summary>
    (string, FindMatchingData) Bot(double level, int rating, List<string> known)
    {
        var who = Regulars.All.Where(regular => !known.Contains(regular.Fighter.id))
            .OrderBy(regular => Math.Abs(regular.Fighter.l - level)).ElementAt(dice.Next(Near));
        var itsRating = Math.Max(0, rating + 5 * dice.Next(-4, 7));
        var (fights, won) = who.CareerTo(itsRating);
        return (who.Fighter.id, new FindMatchingData
        {
            na = who.Fighter.n, dt = who.Packed, lv = who.Fighter.l, el = itsRating, bc = fights, wr = won,
        });
    }
}
