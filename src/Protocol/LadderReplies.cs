namespace Tavro.Server;

/// <summary>What most of the ladder's routes answer. Whether <see cref="dt"/> is packed depends on the route.</summary>
public class DataResult : Error
{
    public string dt = "";
}

/// <summary>The player's group: <see cref="DataResult.dt"/> is an <see cref="AllDataGroupMem"/>, packed.</summary>
public sealed class DataLadderResult : DataResult
{
    /// <summary>The free turns that the player has left.</summary>
    public int tr;
}

/// <summary>The season's start, its end, the time now, and its number.</summary>
public sealed class TimeAndSesionLadder : TimeArenaData
{
    public int ss;
}

/// <summary>Those whom a player meets in one season.</summary>
public sealed class AllDataGroupMem
{
    /// <summary>The other members.</summary>
    public List<DataUser> ldtu = [];

    public DataLadderOfPlayer pdt = new();

    /// <summary>The ids of those whom the player has beaten.</summary>
    public List<string> ldid = [];

    /// <summary>The ids of the places that the game fills with bots of its own making.</summary>
    public List<string> lbid = [];
}

/// <summary>A member of a group: the fighter, and how it stands.</summary>
public sealed class DataUser
{
    public DataPlayerInGamePlay dt = new();
    public DataLadder dtl = new();
}

/// <summary>How somebody stands in the running season.</summary>
public class DataLadder
{
    public string id = "";

    /// <summary>Wins.</summary>
    public int wi;

    /// <summary>The rank: a row of the ladder's ranks, from 0.</summary>
    public int rk;

    /// <summary>Losses in a row, up to 2.</summary>
    public int wa;
}

/// <summary>The player's own standing, with what the three boards count: all wins, the battle point's growth, the battle point.</summary>
public sealed class DataLadderOfPlayer : DataLadder
{
    public int tw;
    public int poch;
    public int poh;
}

/// <summary>A fight's outcome, as it is reported.</summary>
public sealed class WinLoseUpdate
{
    public string id = "";

    /// <summary>Who was beaten; empty after a loss.</summary>
    public string did = "";

    /// <summary>When it was decided, by the server's clock; empty for now.</summary>
    public string ti = "";
}

/// <summary>The ladder's boards: by battle point, by wins, and by the battle point's growth. It travels packed.</summary>
public sealed class DataLeaderBoardTabResult
{
    public DataLeaderBoardTab bpl = new(), wll = new(), bpcl = new();
}

public sealed class DataLeaderBoardTab
{
    /// <summary>From the first place down.</summary>
    public LadderDataJsonLadder[] dt = [];

    /// <summary>The row by which those who are not listed guess their place: the last one.</summary>
    public LadderDataJsonLadder dtl = new();
}

/// <summary>A row of a board: id, name, level from 0, and the rest as in <see cref="DataLadderOfPlayer"/>.</summary>
public sealed class LadderDataJsonLadder
{
    public string id = "", na = "";
    public int lv;
    public int rk;
    public int poh;
    public int poch;
    public int wi;
    public int wa;
    public int tw;
}

/// <summary>What the player's last season has brought. It travels as plain text in <see cref="DataResult.dt"/>.</summary>
public sealed class PlayerRewardLadder
{
    public int id;

    /// <summary>Ladder points.</summary>
    public int lp;

    /// <summary>The rank in that season, and the rank now.</summary>
    public int lrr, cr;

    /// <summary>That season's wins, and its number.</summary>
    public int lw, lsr;
}

/// <summary>What each rank pays.</summary>
public sealed class AllRewardLadder : Error
{
    public List<RewardLadder> dt = [];
}

public sealed class RewardLadder
{
    public int id;
    public int lp;
}
