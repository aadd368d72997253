namespace Tavro.GameServer;

/// <summary>A hero's place in the last season that it has entered.</summary>
sealed class LadderSeat
{
    const int WinsToRise = 40, WinsToStay = 10, TurnsOfDay = 40, MostMarks = 2;

    public int Season;
    public DataLadderOfPlayer Standing = new();
    public int PowerAtStart;
    public int FreeTurnsUsed;

    /// <summary>The players of the group, and how many places the game fills with bots; none of either until it has asked for the group.</summary>
    public List<string> Members = [];

    public int Bots;

    public List<string> Beaten = [];

    /// <summary>The tickets that have come with results.</summary>
    public List<string> Told = [];

    /// <summary>What the season before has brought; null in a hero's first.</summary>
    public PlayerRewardLadder? Reward;

    public IEnumerable<string> BotIds => Enumerable.Range(0, Bots).Select(static number => $"bot-{number}");

    /// <summary>Settles this season and begins another. Those between, in which the hero never came, count nothing.</summary>
    public LadderSeat Next(int season, int power)
    {
        var (rank, wins) = (Math.Min(Standing.rk, GameTables.RankPrizes.Length - 1), Standing.wi);
        var next = Math.Clamp(rank + (wins >= WinsToRise ? 1 : wins < WinsToStay ? -1 : 0), 0, GameTables.RankPrizes.Length - 1);
        return new LadderSeat
        {
            Season = season, PowerAtStart = power, Standing = new() { rk = next, tw = Standing.tw },
            Reward = new PlayerRewardLadder { lp = GameTables.RankPrizes[next], lrr = rank, cr = next, lw = wins, lsr = Season },
        };
    }

    /// <summary>
    /// The clock has gone back to an earlier season, in which the game forgets that it has paid. The seat waits for its own season if that is the next;
    /// else it would stand still for as long as the clock was wrong, and is moved.
    /// </summary>
    public LadderSeat TurnBack(int season)
    {
        Reward = null;
        if (Season > season + 1) Season = season;
        return this;
    }

    /// <param name="day">Of the season, from 0. What a day leaves over is kept for the next.</param>
    public int FreeTurns(int day) => Math.Max(0, TurnsOfDay * (day + 1) - FreeTurnsUsed);

    /// <summary>False for a result that has come before.</summary>
    public bool Hears(string ticket)
    {
        var isNew = !Told.Contains(ticket);
        if (isNew) Told.Add(ticket);
        return isNew;
    }

    /// <param name="day">Of the season, from 0.</param>
    /// <param name="beaten">Empty for a loss. Each member counts once.</param>
    public void Fought(int day, string beaten)
    {
        // Beyond the free turns it was a bought one, which takes nothing from tomorrow's.
        if (FreeTurns(day) > 0) FreeTurnsUsed++;
        Standing.wa = beaten == "" ? Math.Min(Standing.wa + 1, MostMarks) : 0;
        if (beaten == "" || Beaten.Contains(beaten)) return;
        Beaten.Add(beaten);
        Standing.wi++;
        Standing.tw++;
    }
}
