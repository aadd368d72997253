namespace Tavro.Server;

/// <summary>The ladder's routes. Whoever waits for one of them is always called back, with 999 where no reply came that makes sense.</summary>
public sealed partial class ServerModuleLadder
{
    /// <summary>The boards are always fetched, unless the device's clock was turned back.</summary>
    public const int TIME_CACHE_LEADER_BOARD = 0;

    const int Good = ServerManager.Good, Disconnected = ServerManager.Disconnected;

    /// <summary>No server that is well counts so far.</summary>
    const int MostSeasons = 100_000, MostRows = 200;

    static string Password => ServerManager.configSercurity.PasswordServer;

    static string Host => Config.Instance.PvpHost;

    ServerManager Client => Get<ServerManager>()!;

    /// <summary>Reports a fight, unless a hero is being tried out.</summary>
    /// <param name="data">A <see cref="WinLoseUpdate"/> as JSON.</param>
    /// <param name="ticket">By it the server knows a fight of which it has heard before.</param>
    /// <param name="slot">Whose fight it was; the selected hero's unless given.</param>
    public void UpdateWinLose(string data, Action<int>? callback, string ticket = "", int? slot = null)
    {
        if (GameManager.Instance.isTryingHero) return;
        var stamp = UtilityGame.KeyTimeGetGroupDataLadder + (slot ?? GameManager.Instance.selectedSlotId);
        var request = new ServerRequest(Host, Config.RouterUpdateWinLose, ("pa", Password), ("dt", data))
        { Headers = [.. ServerManager.GetDataHeader(data), (Ticket.Header, ticket)], IsOwners = true };
        Client.Ask<DataResult>(request, reply =>
        {
            if (reply.er == (int)ErrorCode.Server_User_Not_Exist) Preferences.DeleteKey(stamp);
            callback?.Invoke(reply.er);
        }, _ => callback?.Invoke(Disconnected));
    }

    public void GetLeaderBoardLadder(Action<int, DataLeaderBoardTabResult?> callback)
    {
        if (IsFresh(UtilityGame.KeyTimeGetLeaderBoard, TIME_CACHE_LEADER_BOARD)
            && ReadBoards(Preferences.GetString(UtilityGame.KeyDataLadderLeaderBoard)) is { } stored)
        {
            callback(Good, stored);
            return;
        }
        Client.Ask<DataResult>(new ServerRequest(Host, Config.RouterGetLeaderBoardLadder, ("pa", Password)), reply =>
        {
            if (!reply.IsGood) callback(reply.er, null);
            else if (ReadBoards(reply.dt) is not { } boards) callback(Disconnected, null);
            else
            {
                Store(UtilityGame.KeyDataLadderLeaderBoard, reply.dt, UtilityGame.KeyTimeGetLeaderBoard);
                callback(Good, boards);
            }
        }, _ => callback(Disconnected, null));
    }

    static DataLeaderBoardTabResult? ReadBoards(string packed)
    {
        if (Unpack<DataLeaderBoardTabResult>(packed) is not { } boards) return null;
        foreach (var board in (DataLeaderBoardTab[])[boards.bpl, boards.wll, boards.bpcl])
        {
            board.dt = [.. board.dt.OfType<LadderDataJsonLadder>().Take(MostRows)];
            foreach (var row in board.dt)
                (row.na, row.lv, row.rk, row.poh, row.tw) =
                    (PeerFigures.Name(row.na), Math.Clamp(row.lv, 0, UtilityGame.MAX_HERO_LEVEL), Tier(row.rk), Math.Max(row.poh, 0), Math.Max(row.tw, 0));
        }
        return boards;
    }

    /// <summary>Tells the season; with a good status its three times can be read.</summary>
    public void GetTimeEndLadder(Action<int, TimeAndSesionLadder?>? callback) =>
        Client.Ask<TimeAndSesionLadder>(new ServerRequest(Host, Config.RouterGetTimeLadder), reply =>
        {
            var isSound = reply.ss is >= 0 and < MostSeasons && Array.TrueForAll([reply.ts, reply.te, reply.ti], IsTime);
            if (!reply.IsGood) callback?.Invoke(reply.er, null);
            else callback?.Invoke(isSound ? Good : Disconnected, isSound ? reply : null);
        }, _ => callback?.Invoke(Disconnected, null));

    static bool IsTime(string text) => UtilityGame.TryConvertStringTime(text, out var time) && time > DateTime.UnixEpoch;

    /// <summary>Tells the status and a <see cref="PlayerRewardLadder"/> as JSON.</summary>
    public void GetRewardedLadder(string id, Action<int, string?>? callback) => Client.Ask<DataResult>(
        new ServerRequest(Host, Config.RouterGetRewardLadder, ("id", id)) { IsOwners = true },
        reply => callback?.Invoke(reply.er, reply.dt), _ => callback?.Invoke(Disconnected, null));

    /// <summary>Tells what each rank pays, if the server does.</summary>
    public void GetAllRewardedLadder(Action<int, AllRewardLadder>? callback) =>
        Client.Ask<AllRewardLadder>(new ServerRequest(Host, Config.RouterGetAllRewardLadder), reply =>
        {
            if (reply.IsGood) callback?.Invoke(Good, reply);
        }, _ => Client.GetErrorCode(Disconnected));

    /// <summary>Tells by the status, if one comes, whether this hero was in the last season. A "b" marks the ids of the paid game.</summary>
    public void CheckOnLadderBefore(string id, Action<int>? callback) => Client.Ask<DataResult>(
        new ServerRequest(Host, Config.RouterCheckOnLadderBefore, ("id", id.Replace("b", ""))), reply => callback?.Invoke(reply.er), static _ => { });

    // ---- what is kept ----

    static int Tier(int rank) => Math.Max(0, Math.Min(rank, ObjectDataManager.Instance.listRankLadder.Count - 1));

    static bool IsFresh(string stampKey, int seconds) =>
        Read<TimeInGame>(Preferences.GetString(stampKey)) is { } stamp && (UtilityGame.TimeDeviceNow - stamp.DateTime).TotalSeconds < seconds;

    static void Store(string key, string packed, string stampKey)
    {
        Preferences.SetString(stampKey, Json.Write(new TimeInGame(UtilityGame.TimeDeviceNow)));
        Preferences.SetString(key, packed);
    }

    /// <summary>Null for a text that is empty or damaged.</summary>
    public static T? Read<T>(string text) where T : class => Json.NullIfDamaged(() => Json.Read<T>(text), Log.Info);

    static T? Unpack<T>(string packed) where T : class =>
        packed == "" ? null : Json.NullIfDamaged(() => Json.Read<T>(StringCompressor.DecompressString(packed)), Log.Info);
}
