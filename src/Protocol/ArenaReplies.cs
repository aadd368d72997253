namespace Tavro.Server;

/// <summary>A name for a fighter.</summary>
public sealed class NameData : Error
{
    public string na = "";
}

/// <summary>How a hero stands after a fight. It travels as a form with these fields.</summary>
public sealed class EndBattleData
{
    /// <summary>The hero's id and name in the arena.</summary>
    public string id = "", na = "";

    public int lv;

    /// <summary>The rating of all time, and that of this week.</summary>
    public int lel, wel;

    /// <summary>This week's fights: all, won and given up.</summary>
    public int bc, bw, bs;

    /// <summary>The share of wins.</summary>
    public float wr;

    /// <summary>What the last fight has changed the ratings by. It counts by itself where the server has heard of fights that this game has not.</summary>
    public int ch;

    /// <summary>The fighter, packed.</summary>
    public string dt = "";

    /// <summary>The arena's week that the numbers belong to; 0 where the game does not know.</summary>
    public int ss;

    /// <summary>When the last fight was decided, by the server's clock; empty for now.</summary>
    public string ti = "";
}

/// <summary>An opponent, as the game server proposes one.</summary>
public sealed class FindMatchingData : Error
{
    public string na = "";

    /// <summary>The fighter, packed.</summary>
    public string dt = "";

    public int el;
    public int bc;
    public int lv;
    public float wr;
}

/// <summary>The week's best, and the place of whoever asked.</summary>
public sealed class LeaderBoardData : Error
{
    public Top7UserLeaderBoard l7 = new();
    public int rk;
    public Top3UserLeaderBoard t3 = new();
}

/// <summary>The fighters on the podium, packed.</summary>
public sealed class Top3UserLeaderBoard
{
    public string t0 = "", t1 = "", t2 = "";
}

public sealed class Top7UserLeaderBoard
{
    public BaseUserLeaderBoard l0 = new(), l1 = new(), l2 = new(), l3 = new(), l4 = new(), l5 = new(), l6 = new();
}

/// <summary>A row of the board: id, battles, elo, level, name, rank and the share of wins.</summary>
public sealed record BaseUserLeaderBoard
{
    public string id = "";
    public int bc;
    public int el;
    public int lv;
    public string na = "";
    public int rk;
    public float wr;
}

/// <summary>The player's place in the last week that the hero has fought in, and when that week was.</summary>
public sealed class LastRankData : TimeArenaData
{
    public int rk;

    /// <summary>The running week, in which this place is told. It may have begun since the game has asked for the week.</summary>
    public int ss;
}

/// <summary>The week's start, its end, and the time now.</summary>
public class TimeArenaData : Error
{
    public string ts = "";
    public string te = "";
    public string ti = "";
}
