namespace Tavro.GameServer;

/// <summary>A bot who comes to the arena every week, as keen and as skilled as ever. Its results follow from the time, and are stored nowhere.</summary>
sealed class Regular
{
    const int FirstRating = 1000, MostFights = 64;

    /// <summary>Up to here the arena is new to heroes, who shall not lose to somebody with less of everything: these bring less gear.</summary>
    const int LastLevelOfNovices = 40;

    const double GearOfNovices = .8;

    readonly int number;
    readonly double zeal, skill;

    public Regular(int number, string name, int level, Random dice)
    {
        (this.number, zeal, skill) = (number, Math.Pow(dice.NextDouble(), 2), .42 + .36 * dice.NextDouble());
        // What the campaign's gold buys by this level.
        var gear = .58 * Math.Pow(level, .724) * (level <= LastLevelOfNovices ? GearOfNovices : 1);
        Fighter = MadeUpHero.Draw(dice, level, gear);
        (Fighter.id, Fighter.n) = ($"regular-{number}", name);
        Fighter.po = (int)(MadeUpHero.PowerAt(level) * (.94 + .12 * dice.NextDouble()));
        Packed = Fighter.Pack();
    }

    public DataPlayerInGamePlay Fighter { get; }

    public string Packed { get; }

    /// <param name="week">Its number.</param>
    /// <param name="gone">How much of it is over, from 0 to 1.</param>
    public BaseUserLeaderBoard ResultOf(int week, double gone)
    {
        var dice = DiceOf(week);
        // Some are there at the stroke of midnight, so that the podium is never empty.
        var fights = (int)((number % 12 == 0 ? 1 : 0) + (3 + MostFights * zeal) * (.6 + .8 * dice.NextDouble()) * gone);
        var wins = 0;
        for (var fight = 0; fight < fights; fight++) wins += dice.NextDouble() < skill ? 1 : 0;
        return new BaseUserLeaderBoard
        {
            id = Fighter.id, na = Fighter.n, lv = Fighter.l, bc = fights, wr = fights == 0 ? .5f : (float)wins / fights,
            el = FirstRating + wins * GameTables.RatingWon - (fights - wins) * GameTables.RatingLost,
        };
    }

    /// <summary>The fights of a life that would end at this rating, and the share won.</summary>
    public (int Fights, float Won) CareerTo(int rating)
    {
        var risen = rating - FirstRating;
        var fights = (int)(MostFights * (1 + zeal)) + Math.Abs(risen) / GameTables.RatingLost;
        return (fights, MathF.Round((float)(risen + fights * GameTables.RatingLost) / (GameTables.RatingWon + GameTables.RatingLost)) / fights);
    }

    /// <param name="season">Its number.</param>
    /// <param name="gone">How much of it is over, from 0 to 1.</param>
    public LadderDataJsonLadder StandingIn(int season, double gone)
    {
        var winsOfSeason = 8 + 40 * Math.Sqrt(zeal);
        return new LadderDataJsonLadder
        {
            id = Fighter.id, na = Fighter.n, lv = Fighter.l, poh = Fighter.po,
            rk = Math.Min((int)(zeal * skill * 1.5 * GameTables.RankPrizes.Length), Math.Min(season - 1, GameTables.RankPrizes.Length - 1)),
            wi = (int)(winsOfSeason * gone), tw = (int)(winsOfSeason * (season - 1 + gone)),
            poch = (int)(Fighter.po * .06 * DiceOf(-season).NextDouble() * gone),
        };
    }

    Random DiceOf(int period) => new(unchecked((int)((uint)(number * 7919 + period * 104_729) * 2_654_435_761u >> 1)));
}

/// <summary>The bots that fill arena and boards, of every level and the same on every server.</summary>
static class Regulars
{
    const int Count = 180, LowestLevel = 35;

    /// <summary>For heroes to whom the arena has just opened. They come last, so that the others stay who they are.</summary>
    const int Beginners = 15;

    const int BeginnersLevel = 30;

    public static readonly Regular[] All = Invent();

    static readonly HashSet<string> names = new(All.Select(static regular => regular.Fighter.n), StringComparer.OrdinalIgnoreCase);

    public static bool Have(string name) => names.Contains(name);

    /// <summary>One such as players give themselves, but none that the game's dice roll: a hero may keep the name that he was given.</summary>
    public static string DrawName(Random dice)
    {
        var (first, last) = (GameTables.FirstNames[dice.Next(GameTables.FirstNames.Length)], GameTables.LastNames[dice.Next(GameTables.LastNames.Length)]);
        return dice.Next(8) switch
        {
            0 or 1 => $"{first}{dice.Next(10, 100)}",
            2 => $"{first}_{last}".ToLowerInvariant(),
            3 => first + last,
            _ => $"{first} {last[0]}.",
        };
    }

    /// <summary>Results that a player can beat, and fewer than the game shows of a board, so that a first result has a place.</summary>
    public static IEnumerable<RankMapData> On(RankType kind, int map)
    {
        const int round = 1_000_000, slowest = 100_000, bossStage = 14;
        var dice = new Random(map);
        return kind switch
        {
            // One to chase for a while, and one whom a first good run may pass.
            RankType.Campaign => [Row(dice.Next(Count / 2), Seconds(25, 35)), Row(dice.Next(Count / 2, Count), Seconds(40, 62))],
            RankType.Survival when map == 0 => [Row(7, 145), Row(64, 330)],
            RankType.TrickMode when map == 0 => Enumerable.Range(0, 7).Select(place =>
            {
                var rounds = 3 + place * 3 / 2;
                return Row(3 + 17 * place, rounds * round + slowest - Enumerable.Range(0, rounds).Sum(_ => dice.Next(32, 59)));
            }),
            _ => [],
        };

        int Seconds(int from, int to) => (map % 1000 == bossStage ? 2 : 1) * dice.Next(from, to);

        static RankMapData Row(int number, int points)
        {
            var who = All[number].Fighter;
            return new RankMapData { UserId = who.id, Name = who.n, HeroId = who.h, Level = who.l, Point = points };
        }
    }

    static Regular[] Invent()
    {
        var dice = new Random(Count);
        HashSet<string> taken = new(StringComparer.OrdinalIgnoreCase);
        return [.. Enumerable.Range(0, Count + Beginners).Select(number => new Regular(number, FreeName(), LevelOf(number), dice))];

        // As among players, the low levels are the crowded ones.
        static int LevelOf(int number) => number >= Count
            ? BeginnersLevel + number % (LowestLevel - BeginnersLevel)
            : (int)(LowestLevel * Math.Pow((double)DataPlayerInGamePlay.LastLevel / LowestLevel, Math.Pow(number / (Count - 1.0), 1.4)));

        string FreeName()
        {
            while (true)
                if (DrawName(dice) is var name && taken.Add(name))
                    return name;
        }
    }
}
