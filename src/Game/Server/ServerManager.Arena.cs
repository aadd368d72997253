namespace Tavro.Server;

/// <summary>The start and the end of the arena's week, as the server writes times.</summary>
public sealed record ServerTime(string timeStart, string timeEnd);

/// <summary>The arena's routes, its week and the board that it keeps for a while.</summary>
public sealed partial class ServerManager
{
    public const int MaxTimeLeaderBoardRequest = 30;

    const int Maintain = (int)ErrorCode.Maintain, PlatformAndroid = 11, PlatformIos = 8, PlatformDesktop = 7;

    static readonly WorldSlot<Deadline?> weekEnd = new();

    LeaderBoardData? leaderboardData;
    string leaderboardId = "";
    Deadline? leaderboardStale;

    /// <summary>Null until the server has told it.</summary>
    [Live] public ServerTime? serverTime { get; private set; }

    /// <summary>Seconds until the arena's week ends; -1 until the server has told it.</summary>
    public static int cooldownTime => weekEnd.Value?.SecondsLeft ?? -1;

    public int cooldownLeaderBoardRequest => leaderboardStale?.SecondsLeft ?? 0;

    /// <summary>Reports how the hero stands after a fight, or under a new name.</summary>
    /// <param name="isNoti">The player is told of a failure.</param>
    /// <param name="ticket">By it the server knows a fight of which it has heard before; a new name needs none.</param>
    public void SendEndBattle(EndBattleData data, Action<int, bool>? callback, bool isNoti, string ticket = "")
    {
        if (GameManager.Instance.isTryingHero) return;
        var request = new ServerRequest(Config.Instance.PvpHost, Config.RouterPvp,
            ("id", data.id), ("na", data.na), ("lv", data.lv), ("lel", data.lel), ("wel", data.wel), ("bc", data.bc), ("bw", data.bw), ("bs", data.bs),
            ("wr", data.wr), ("dt", data.dt), ("pa", configSercurity.PasswordServer),
            ("ss", data.ss), ("ti", data.ti), ("ch", data.ch))
        { Headers = [(Ticket.Header, ticket)], IsOwners = true };
        Ask<Error>(request,
            reply =>
            {
                if (isNoti) GetErrorCode(reply.er);
                callback?.Invoke(reply.er, true);
            },
            why =>
            {
                if (why == NoReply.Empty) callback?.Invoke((int)ErrorCode.Time_Out, true);
                else if (isNoti) GetErrorCode(Disconnected);
                else callback?.Invoke(Disconnected, true);
            });
    }

    /// <summary>Tells an opponent, whose record is another player's: read it through <see cref="PeerRecord"/>.</summary>
    public void FindMatching(string id, Action<int, FindMatchingData?>? callback) => AskAndTell<FindMatchingData>(
        OfArena(Config.RouterMatching, ("id", id)), reply => callback?.Invoke(reply.er, reply), () => callback?.Invoke((int)ErrorCode.Normal_Error, null));

    /// <summary>Calls back only with a whole board; for half a minute, at once with the last one of the same hero.</summary>
    public void GetLeaderBoard(string id, Action<int, LeaderBoardData>? callback)
    {
        if (cooldownLeaderBoardRequest > 0 && leaderboardData is not null && leaderboardId == id)
        {
            callback?.Invoke(Good, leaderboardData);
            return;
        }
        AskAndTell<LeaderBoardData>(OfArena(Config.RouterLeaderboard, ("id", id)), reply =>
        {
            if (!reply.IsGood) return;
            if (reply.t3.t0 == "" || reply.t3.t1 == "" || reply.t3.t2 == "")
            {
                GetErrorCode(Disconnected);
                return;
            }
            (leaderboardData, leaderboardId, leaderboardStale) = (reply, id, new Deadline(MaxTimeLeaderBoardRequest));
            callback?.Invoke(Good, reply);
        });
    }

    /// <summary>Always calls back, since the gate waits for it.</summary>
    public void GetNameRandom(Action<int, string>? callback) => AskAndTell<NameData>(
        OfArena(Config.RouterGetNameRandom), reply => callback?.Invoke(reply.er, reply.na), () => callback?.Invoke(Disconnected, ""));

    /// <summary>Tells the place, from 0, in the last week that the hero has fought in, or -1 where no prize waits; and the running week.</summary>
    public void GetLastRank(string id, Action<int, LastRankData>? callback) => AskAndTell<LastRankData>(
        new ServerRequest(Config.Instance.PvpHost, Config.RouterLastRank, ("id", id)) { IsOwners = true },
        reply => callback?.Invoke(reply.er, reply));

    /// <summary>Tells by the status whether nobody has this name.</summary>
    public void CheckName(string name, Action<int>? callback) => AskForStatus(OfArena(Config.RouterCheckName, ("na", name)), callback);

    /// <summary>Tells by the status whether this hero may have this name.</summary>
    public void CheckRequiredChangeName(string id, string name, Action<int>? callback) =>
        AskForStatus(OfArena(Config.RouterCheckRequireChangeName, ("id", id), ("na", name)), callback);

    void AskForStatus(ServerRequest request, Action<int>? callback) =>
        Ask<Error>(request, reply => callback?.Invoke(reply.er), _ => GetErrorCode(Disconnected));

    /// <summary>Tells by the status whether the hero may enter arena and ladder. Always calls back, and tells the player nothing.</summary>
    public void CheckValidJoinPVP(string id, string name, Action<int>? callback)
    {
        var platform = OperatingSystem.IsAndroid() ? PlatformAndroid : OperatingSystem.IsIOS() ? PlatformIos : PlatformDesktop;
        var request = new ServerRequest(Config.Instance.PvpHost, Config.RouterIsValidPVP,
            ("id", id), ("na", name), ("vs", UtilityGame.GetVersion()), ("pf", platform))
        { Headers = GetDataHeader(id) };
        Ask<Error>(request, reply => callback?.Invoke(reply.er), _ => callback?.Invoke(Disconnected));
    }

    /// <summary>Learns <see cref="serverTime"/> and <see cref="cooldownTime"/>.</summary>
    public void GetTimeArena() => GetTimeEnd((status, start, end, now) =>
    {
        if (status != Good) return;
        if (!UtilityGame.TryConvertStringTime(end, out var then) || !UtilityGame.TryConvertStringTime(now, out var time))
        {
            GetErrorCode(Disconnected);
            return;
        }
        serverTime = new ServerTime(start, end);
        weekEnd.Value = new Deadline(int.CreateSaturating((then - time).TotalSeconds));
    });

    /// <summary>The server's keeper may turn a week before its time, while its board and its end are still held.</summary>
    void ForgetWeek()
    {
        leaderboardStale = null;
        if (cooldownTime > 0) GetTimeArena();
    }

    /// <summary>Tells the status, the week's start and end, and the time now.</summary>
    public void GetTimeEnd(Action<int, string, string, string>? callback) => Ask<TimeArenaData>(OfArena(Config.RouterGetTimeArena),
        reply =>
        {
            if (reply.er == Maintain) isMaintain = true;
            callback?.Invoke(reply.er, reply.ts, reply.te, reply.ti);
        },
        why =>
        {
            if (why == NoReply.Unreadable) GetErrorCode(Disconnected);
        });

    /// <summary>Follows the device's clock, which goes on while a battle is paused or the machine sleeps. One that is turned back ends it.</summary>
    sealed class Deadline(int seconds)
    {
        readonly DateTimeOffset start = Now;

        static DateTimeOffset Now => World.Current.Calendar.GetUtcNow();

        public int SecondsLeft => seconds <= 0 ? seconds : Now < start ? 0 : (int)Math.Max(0, seconds - Math.Floor((Now - start).TotalSeconds));
    }
}
