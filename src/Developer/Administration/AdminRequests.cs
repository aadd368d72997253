namespace Tavro.Developer;

/// <summary>What a server's keeper asks of it. A flag that is called back is true only where the server has done it; without a reply none is.</summary>
public static class AdminRequests
{
    const int Unreadable = (int)ErrorCode.Server_Normal_Error;

    extension(ServerManager server)
    {
        /// <summary>Tells the version that the server now publishes; an empty text where it has refused.</summary>
        public void SendUpdateVersion(string platform, string version, Action<string>? onSendUpdateVersionComplete)
        {
            var route = platform == "Android" ? Config.RouterUpdateVersionAndroid
                : platform.EndsWith("iOS", StringComparison.Ordinal) ? Config.RouterUpdateVersionIos : "";
            server.Ask<ServerVersionData>(OfArena(route, ("ve", version)), reply => onSendUpdateVersionComplete?.Invoke(reply.ve), why =>
            {
                if (why == NoReply.Unreadable) onSendUpdateVersionComplete?.Invoke("");
            });
        }

        /// <summary>Begins the arena's week of this number, at a time that has come.</summary>
        public void SendUpdateSession(string timeStart, int numberSession, Action<bool>? onSendUpdateSessionComplete) =>
            AskForStatus(server, OfArena(Config.RouterUpdateSession, ("ti", timeStart), ("ns", numberSession)), IsDone(onSendUpdateSessionComplete));

        public void SendUpdateRewarded(string rewarded, Action<bool>? onSendUpdateRewardedComplete) =>
            AskForStatus(server, OfArena(Config.RouterUpdateRewarded, ("rw", rewarded)), IsDone(onSendUpdateRewardedComplete));

        public void SendSetTimeArena(string timeStart, string timeEnd, Action<bool>? onSendSetTimeArenaComplete) =>
            AskForStatus(server, OfArena(Config.RouterSetTimeArena, ("ts", timeStart), ("te", timeEnd)), IsDone(onSendSetTimeArenaComplete));

        public void SendBanUser(string id, Action<bool>? onSendBanUserComplete) =>
            AskForStatus(server, OfArena(Config.RouterBanUser, ("id", id), ("ch", true)), IsDone(onSendBanUserComplete), logsReply: true);

        public void SendUnbanUser(string id, Action<bool>? onSendUnbanUserComplete) => server.Ask<Error>(OfArena(Config.RouterUnbanUser, ("id", id)),
            reply => onSendUnbanUserComplete?.Invoke(reply.IsGood), _ => server.GetErrorCode(ServerManager.Disconnected));

        /// <summary>Lets a hero use the codes that are not for everybody.</summary>
        public void UnlockGiftCode(string id, Action<int>? onUnlockGiftCodeComplete) =>
            AskForStatus(server, OfArena(Config.RouterUnlockGiftCode, ("id", id)), onUnlockGiftCodeComplete, logsReply: true);

        public void SetLockIos(bool isLock, Action<int>? onSetLockIosComplete) =>
            AskForStatus(server, OfArena(Config.RouterSetLockIos, ("lo", isLock)), onSetLockIosComplete, logsReply: true);

        public void SendUpdateConfigFromDB(Action<bool>? onSendUpdateConfigFromDBComplete) =>
            AskForStatus(server, OfArena(Config.RouterUpdateConfigDB), IsDone(onSendUpdateConfigFromDBComplete));

        public void SendResetDB(Action<bool>? onSendResetDBComplete) => AskForStatus(server, OfArena(Config.RouterResetDB), IsDone(onSendResetDBComplete));

        public void SendSetLock(bool isLock, Action<bool>? onSendSetLockComplete) =>
            AskForStatus(server, OfArena(Config.RouterLockServer, ("lock", isLock)), IsDone(onSendSetLockComplete), logsReply: true);

        public void SendWriteLog(Action<bool>? onSendWriteLogComplete) =>
            AskForStatus(server, OfArena(Config.RouterWriteLog), IsDone(onSendWriteLogComplete));

        public void ForceUpdateRanking(Action<bool>? callback) => AskRankings(server, callback, Config.RouterForceUpdateRanking);

        public void SendSetVersion(int platform, int currentVersion, int forceVersion, Action<bool>? callback) =>
            AskRankings(server, callback, Config.RouterUpdateVersion, ("pf", platform), ("cv", currentVersion), ("fv", forceVersion));
    }

    static ServerRequest Request(string host, string route, (string, object)[] fields) => new(host, route, [("pa", KeepersKey.Text ?? ""), .. fields]);

    static ServerRequest OfArena(string route, params (string, object)[] fields) => Request(Config.Instance.PvpHost, route, fields);

    static Action<int> IsDone(Action<bool>? callback) => status => callback?.Invoke(status == ServerManager.Good);

    static void AskForStatus(ServerManager server, ServerRequest request, Action<int>? callback, bool logsReply = false) => server.Ask<Error>(request,
        reply =>
        {
            if (logsReply) Log.Info(Json.Write(reply));
            callback?.Invoke(reply.er);
        },
        why =>
        {
            if (why == NoReply.Unreadable) callback?.Invoke(Unreadable);
        });

    /// <summary>That host has a status of its own for its keeper's successes.</summary>
    static void AskRankings(ServerManager server, Action<bool>? callback, string route, params (string, object)[] fields) => server.Ask<Error>(
        Request(Config.Instance.RankingHost, route, fields), reply => callback?.Invoke(reply.er == (int)ErrorCode.Server_Success), static _ => { });
}
