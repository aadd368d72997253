namespace Tavro.GameServer;

/// <summary>
/// The made-up members of a hero's group, who play and grow as he does. Each follows from its number, the season and the seat, and is stored nowhere:
/// name, class and place stay, and between two looks nobody changes unless the hero has grown.
/// </summary>
static class Rivals
{
    /// <summary>Shares of the hero's own levels.</summary>
    const double Weakest = .7, Strongest = 1.2;

    /// <summary>Mixes weak and strong, so that every page of the list has something for everybody.</summary>
    const int Stride = 21;

    const int LowestLevel = 4, MostWins = 46;

    /// <param name="id">The hero's.</param>
    /// <param name="seat">Its seat, which says by whose levels the rivals go.</param>
    /// <param name="gone">How much of the season is over, from 0 to 1.</param>
    public static IEnumerable<DataUser> Of(string id, LadderSeat seat, double gone)
    {
        var seed = id.Aggregate(seat.Season, static (sum, letter) => unchecked(sum * 31 + letter));
        var names = new Random(seed);
        HashSet<string> taken = [];
        foreach (var (number, rival) in seat.BotIds.Index())
        {
            var dice = new Random(unchecked(seed + (number + 1) * 7919));
            var share = Weakest + (Strongest - Weakest) * (number * Stride % LadderSeasons.GroupSize + dice.NextDouble()) / LadderSeasons.GroupSize;
            var (keenness, rank) = (dice.NextDouble(), seat.Standing.rk + dice.Next(-1, 2));
            var level = Math.Clamp((int)(seat.Pace[0] * share), LowestLevel, DataPlayerInGamePlay.LastLevel);
            var gear = Array.ConvertAll(seat.Pace[1..], piece => piece * share);
            var fighter = MadeUpHero.Draw(dice, level, gear);
            (fighter.id, fighter.n) = (rival, FreeName());
            var wins = (int)(MostWins * keenness * gone);
            yield return new DataUser
            {
                dt = fighter,
                dtl = new()
                {
                    id = rival, rk = Math.Clamp(rank, 0, GameTables.RankPrizes.Length - 1), wi = wins,
                    // Now and then somebody loses once or twice.
                    wa = wins == 0 ? 0 : Math.Max(0, (number + wins) % 5 - 2),
                },
            };
        }

        string FreeName()
        {
            while (true)
                if (Regulars.DrawName(names) is var name && !Regulars.Have(name) && taken.Add(name))
                    return name;
        }
    }
}
