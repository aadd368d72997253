namespace Tavro.Server;

/// <summary>The statuses of replies. The last is the client's own, for a reply that never came.</summary>
public enum ErrorCode
{
    Success = 200,
    Time_Out = 399,
    Maintain = 401,
    None_Enemy = 402,
    Normal_Error = 404,
    Banned = 405,
    Change_Name = 406,
    Version_Old = 407,
    Server_Success = 500,
    Server_Error_Pass = 501,
    Server_User_Not_Exist = 502,
    Server_Error_Phrase = 503,
    Server_Normal_Error = 504,
    Server_Error_Owner = 505,
    Disconnect = 999,
}

/// <summary>What every reply has: its status, an <see cref="ErrorCode"/> or a number that this version does not know.</summary>
public class Error
{
    public int er;

    public bool IsGood => er == (int)ErrorCode.Success;
}

/// <summary>What the server's clock shows: yyyyMMddHHmmss, in UTC.</summary>
public sealed class TimeData : Error
{
    public string ti = "";
}

/// <summary>The number of the arena's running week.</summary>
public sealed class SessionData : Error
{
    public int ss;
}

/// <summary>The published version of the game.</summary>
public sealed class VersionData : Error
{
    public string ve = "";
}

/// <summary>What the server answers to its keeper's changes.</summary>
public sealed class ServerVersionData : Error
{
    public string ve = "";
}

/// <summary>Versions as numbers: 1.2.3 is 10203.</summary>
public sealed class VersionRequiredData : Error
{
    /// <summary>What is older can no longer be played.</summary>
    public int fv;

    /// <summary>The newest one.</summary>
    public int cv;
}

/// <summary>A setting of the server's keeper.</summary>
public sealed class RewardedData : Error
{
    public string rw = "";
}

/// <summary>Whether passing offers are locked.</summary>
public sealed class GetLockIosData : Error
{
    public bool lo;
}

/// <summary>How much of a country's money one dollar is.</summary>
public sealed class ExchangeRateResult : Error
{
    public string cd = "";
    public float ex;
}
