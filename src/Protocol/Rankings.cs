namespace Tavro.Server;

/// <summary>The boards. In the campaign the points are seconds, and fewer are better.</summary>
public enum RankType { Survival, TrickMode, Campaign }

/// <summary>One result, as it is sent.</summary>
public sealed class UserRanking
{
    /// <summary>The <see cref="RankType"/>.</summary>
    public int tr;

    /// <summary>The hero's id and name in the arena.</summary>
    public string id = "", na = "";

    public int rk;

    /// <summary>The hero's class and level.</summary>
    public int hi, lv;

    /// <summary>The points.</summary>
    public int rp;

    /// <summary>The stage; 0 where there is only one board.</summary>
    public int mp;
}

/// <summary>Which board a screen wants.</summary>
public sealed class RankPostData
{
    public RankType type;
    public int limit = 10;
    public int startRank;
    public int mapId;
}

/// <summary>A board as it travels: <see cref="data"/> is a <see cref="RankResultData"/> as text.</summary>
public sealed class ResultRequestData : Error
{
    public string data = "";
}

/// <summary>A board as a screen gets it.</summary>
public sealed class ResultRequestRank : Error
{
    public RankResultData data = new();
}

public sealed class RankResultData
{
    /// <summary>What a result has to beat to be on the board; 0 while there is room.</summary>
    public int minPoint;

    public List<RankMapData> users = [];
}

public sealed class RankMapData
{
    public string UserId = "";
    public string Name = "";

    /// <summary>0 is the first place.</summary>
    public int Rank;

    public int HeroId;
    public int Level;
    public int Point;
    public int MapId;

    /// <summary>In seconds since 1970.</summary>
    public int TimeUpdate;
}
