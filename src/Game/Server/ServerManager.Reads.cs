namespace Tavro.Server;

/// <summary>The routes that read one value each.</summary>
public sealed partial class ServerManager
{
    const int LockUnknown = -2;

    static readonly WorldSlot<int> week = new();

    /// <summary>The arena's week that the selected hero has last seen.</summary>
    public static int session
    {
        get => week.Value;
        set => week.Value = value;
    }

    /// <summary>What a server is told of when something has happened; empty while the time is not known.</summary>
    public static string TimeNow => UtilityGame.haveTimeServer ? UtilityGame.ConvertTimeToString(UtilityGame.TimeServerNow) : "";

    static ServerRequest OfArena(string route, params (string, object)[] fields) => new(Config.Instance.PvpHost, route, fields);

    /// <summary>Tells the server's time, or an empty text.</summary>
    public void GetTime(Action<string>? callback) =>
        Ask<TimeData>(OfArena(Config.RouterTime), reply => callback?.Invoke(reply.ti), _ => callback?.Invoke(""));

    /// <summary>Tells the status and the arena's week, unless there is no reply.</summary>
    public void GetSession(Action<int, int>? callback) =>
        AskAndTell<SessionData>(OfArena(Config.RouterGetSession), reply => callback?.Invoke(reply.er, reply.ss));

    /// <summary>Looks whether a week has ended since the selected hero was here.</summary>
    /// <param name="reward">Gets the new week, and stores it once the last one's prize is paid.</param>
    public void GetSessionInPVP(Action? finished, Action<int>? reward)
    {
        var key = UtilityGame.Session + GameManager.Instance.selectedSlotId;
        session = Preferences.GetInt(key) is var own and not 0 ? own : Preferences.GetInt(UtilityGame.Session);
        GetSession((status, running) =>
        {
            if (status != Good) return;
            if (running < 1)
            {
                PopupManager.Instance.OpenNotification(UtilityGame.DisconnectServer);
                return;
            }
            if (session != 0 && running > session) ForgetWeek();
            if (session == 0 || running < session) Preferences.SetInt(key, session = running);
            else if (running > session && ObjectDataManager.Instance.managerPvpData.listPrizeRankWeekData.Count > 0) reward?.Invoke(running);
            finished?.Invoke();
        });
    }

    /// <summary>Tells the status and the published version of the game.</summary>
    public void GetVersion(Action<int, string>? callback) => AskAndTell<VersionData>(
        OfArena(Config.RouterGetVersionAndroid), reply => callback?.Invoke(reply.er, reply.ve), () => callback?.Invoke(Disconnected, ""));

    public void GetRewarded(Action<int, string>? callback) =>
        AskAndTell<RewardedData>(OfArena(Config.RouterGetRewarded), reply => callback?.Invoke(reply.er, reply.rw));

    /// <summary>Tells 1 for locked, 0 for open, and -2 without a reply.</summary>
    public void GetLockIos(Action<int>? callback) =>
        Ask<GetLockIosData>(OfArena(Config.RouterGetLockIos), reply => callback?.Invoke(reply.lo ? 1 : 0), _ => callback?.Invoke(LockUnknown));

    /// <summary>Tells by the status whether this hero may use a code that is not for everybody. What a plain refusal means is for the caller to say.</summary>
    public void CheckGiftCode(string id, Action<int>? callback)
    {
        Ask<Error>(OfArena(Config.RouterCheckGiftCode, ("id", id)), reply => Tell(reply.er), _ => Tell(Disconnected));

        void Tell(int status)
        {
            if (status == Good || Meaning((ErrorCode)status) is not null) GetErrorCode(status);
            callback?.Invoke(status);
        }
    }

    /// <summary>Tells which versions are still good, or nothing.</summary>
    public void SendGetVersion(Action<VersionRequiredData?> callback)
    {
        var platform = OperatingSystem.IsAndroid() ? 1 : OperatingSystem.IsIOS() ? 2 : 0;
        Ask<VersionRequiredData>(new ServerRequest(Config.Instance.RankingHost, Config.RouterGetVersion, ("pf", platform)), callback, _ => callback(null));
    }
}
