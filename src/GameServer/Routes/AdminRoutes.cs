namespace Tavro.GameServer;

/// <summary>What the keeper changes while the server runs. Each route wants the keeper's secret where others want the players' password.</summary>
static class AdminRoutes
{
    const int LastPlatform = 2;

    /// <summary>
    /// A locked server closes arena and ladder. The time, the week's number, backups and gifts go on; so does a ladder fight's result,
    /// to which the status of a repair would mean that the season is over.
    /// </summary>
    static readonly string[] closedByLock =
    [
        Config.RouterIsValidPVP, Config.RouterGetNameRandom, Config.RouterCheckName, Config.RouterCheckRequireChangeName, Config.RouterMatching,
        Config.RouterPvp, Config.RouterLeaderboard, Config.RouterLastRank, Config.RouterGetTimeArena, Config.RouterGetTimeLadder,
        Config.RouterUpdatePlayerData, Config.RouterGetGroupLadder, Config.RouterGetRewardLadder, Config.RouterGetLeaderBoardLadder,
    ];

    /// <summary>After all other routes.</summary>
    public static void Add(Router router, string folder, KeeperSettings settings, Bans bans, Timetable times)
    {
        var (data, secret) = (router.Data, new AdminSecret(folder));
        router.Guard(closedByLock, () =>
        {
            if (settings.Number(KeeperSettings.Locked) != 0) throw new Refusal(ErrorCode.Maintain);
        });

        Answer(Config.RouterUpdateVersionAndroid, call => Publish(KeeperSettings.Version, call.Text("ve")));
        Answer(Config.RouterUpdateVersionIos, call => Publish(KeeperSettings.VersionIos, call.Text("ve")));
        Do(Config.RouterUpdateSession, call => times.BeginWeek(call.Number("ns", 1, Timetable.LastWeek), call.Time("ti")));
        Do(Config.RouterSetTimeArena, call => times.MoveWeek(call.Time("ts"), call.Time("te")));
        Do(Config.RouterUpdateRewarded, call => settings.Set(KeeperSettings.Rewarded, call.Text("rw")));
        Do(Config.RouterBanUser, call => bans.Set(AccountId.OwnerOf(Named(call))!, call.Flag("ch")));
        Do(Config.RouterUnbanUser, call => bans.Set(AccountId.OwnerOf(Named(call))!, false));
        Do(Config.RouterUnlockGiftCode, call => data.Run("insert or ignore into gift_code_players values (?1)", Named(call)));
        Do(Config.RouterSetLockIos, call => settings.Set(KeeperSettings.OffersLocked, call.Flag("lo")));
        Do(Config.RouterLockServer, call => settings.Set(KeeperSettings.Locked, call.Flag("lock")));
        Do(Config.RouterWriteLog, _ => LogRoutes.WriteFile(data, folder));
        Do(Config.RouterUpdateConfigDB, _ =>
        {
            secret.Reload();
            settings.Reload();
            bans.Reload();
            times.Reload();
        });
        // Accounts, backups and claimed codes stay: else a stranger could take an id with its backup, and gifts would be paid again.
        // So do banned heroes, whose names are all that the keeper has to pardon them by.
        Do(Config.RouterResetDB, _ =>
        {
            data.Run("delete from week_crowds; delete from heroes where account not in bans");
            bans.ClearBoards();
        });
        Do(Config.RouterForceUpdateRanking, _ => RankingRoutes.Refresh(data), ErrorCode.Server_Success);
        Do(Config.RouterUpdateVersion, call =>
        {
            var (platform, current) = (call.Number("pf", 0, LastPlatform), call.Number("cv"));
            // Nobody is forced to a version that is not out.
            settings.Set(KeeperSettings.Of(KeeperSettings.ForcedVersion, platform), call.Number("fv", 0, current));
            settings.Set(KeeperSettings.Of(KeeperSettings.CurrentVersion, platform), current);
        }, ErrorCode.Server_Success);

        void Answer(string route, Func<Call, Error> answer) => router.Post(route, call =>
        {
            Doorkeeper.CheckKeeper(call, secret);
            return answer(call);
        });

        void Do(string route, Action<Call> change, ErrorCode success = ErrorCode.Success) => Answer(route, call =>
        {
            change(call);
            return new Error { er = (int)success };
        });

        ServerVersionData Publish(string setting, string version)
        {
            settings.Set(setting, Version.TryParse(version, out var read) && read.Build >= 0 ? version
                : throw Refusal.Of("A version is written like 1.2.3."));
            return new ServerVersionData { ve = version };
        }

        // The game's boards show names and no ids, so a hero's name will do for its id.
        string Named(Call call) => call.Text("id") is var given && AccountId.OwnerOf(given) is not null ? given
            : data.Rows("select id from heroes where name = ?1", static row => row.GetString(0), given).FirstOrDefault()
            ?? throw new Refusal(ErrorCode.Server_User_Not_Exist);
    }
}
