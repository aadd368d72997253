/*
 * Sends single requests to the game's servers through ServerManager and shows each reply when its
 * callback runs. Nothing here waits: a method returns at once, and requests that build on each
 * other are chained in their callbacks, as in TurnWeek. The inputs are fields that the page keeps
 * up to date, and callbacks that touch the page check first that it is still alive.
 */
namespace Tavro.Developer;

/// <summary>The console of the game's servers. This file has the buttons that send one request each.</summary>
public sealed partial class TestServer : Component
{
    const string TestPlayer = "Tavro0";

    /// <summary>0 is the desktop, 1 Android, 2 iOS.</summary>
    public int platform;

    public string currentVersion = "", forceVersion = "", androidVersion = "", iOSVersion = "";

    /// <summary>Ids: whose group is asked for; who has won on the ladder, and against whom; who is banned or pardoned.</summary>
    public string data = "", id = "", defeatId = "", idBan = "";

    public EndBattleData endBattleData = new();

    [Live] public int success, failed;

    static ServerManager Line => ServerManager.Instance!;

    // ---- players ----

    public void SetBan() => Line.SendBanUser(idBan, done => Show("SetBan: ", done));

    public void LiftBan() => Line.SendUnbanUser(idBan, Printer("UnbanUser: "));

    public void SendBanUser() => Line.SendBanUser(TestPlayer, Printer("BanUser: "));

    public void SendUnbanUser() => Line.SendUnbanUser(TestPlayer, Printer("UnbanUser: "));

    public void UnlockGiftCode() => Line.UnlockGiftCode(idBan, status => Print($"UnlockGiftCode: {status}", status == ServerManager.Good));

    /// <summary>
    /// Counts into the same numbers as the arena run, which zeroes them when it starts.
    /// </summary>
    public void SendEndBattle() => Line.SendEndBattle(endBattleData, (status, _) =>
    {
        Count(status);
        Show("SendEndBattle: ", status);
    }, true, Ticket.Make());

    /// <summary>
    /// Whatever is not Good counts as failed, so the two together equal the replies received.
    /// PrintResult relies on that to know when a run is over.
    /// </summary>
    void Count(int status)
    {
        if (status == ServerManager.Good) success++;
        else failed++;
    }

    // ---- the week ----

    public void GetTime() => Line.GetTime(time => Print($"Time: {time}", time != ""));

    public void GetTimeEnd() => Line.GetTimeEnd((status, start, end, now) =>
    {
        Print($"Time End: {start}, {end}, {now}", status == ServerManager.Good);
        // The boxes then hold the server's own dates, ready to be edited and sent back by
        // SetTimeArena.
        if (status == ServerManager.Good && this.Alive()) (weekStartBox.Text, weekEndBox.Text) = (start, end);
    });

    /// <summary>By the server's clock, which need not be this machine's.</summary>
    public void TurnWeek() => Line.GetSession((status, week) =>
    {
        // Three requests in a row: the session's number, the server's time, and then the change.
        // Week 7 is sent as 8 with that time; if the number cannot be had, nothing is changed.
        if (status == ServerManager.Good) Line.GetTime(now => Line.SendUpdateSession(now, week + 1, WeekChanged($"UpdateSession {week + 1}: ")));
    });

    public void SetTimeArena() => Line.SendSetTimeArena(weekStartBox.Text, weekEndBox.Text, WeekChanged("SetTimeArena: "));

    /// <summary>A game asks for the week's end only when the one that it knows has come.</summary>
    Action<bool> WeekChanged(string what) => Printer(what) + (done =>
    {
        // Printer's part has already run and shown the result. After a refusal the typed dates
        // stay in the boxes for another try.
        if (!done) return;
        // Asks at once, so that this game does not go on with the end it knew before.
        Line.GetTimeArena();
        if (this.Alive()) weekStartBox.Text = weekEndBox.Text = "";
    });

    public void UpdateRewarded() => Line.SendUpdateRewarded(rewardedBox.Text, Printer("UpdateRewarded: "));

    // ---- versions ----

    public void GetVersion() => Line.GetVersion((status, version) => Print($"Version: {version}", status == ServerManager.Good));

    public void SendUpdateVersion()
    {
        // Both texts must be readable before anything is sent; one bad version stops the whole
        // request.
        if (NumberOf(currentVersion) is { } current && NumberOf(forceVersion) is { } forced)
            Line.SendSetVersion(platform, current, forced, Printer("SendUpdateVersion: "));
        else Show("A version has three numbers, like 1.2.3.", Bad);
    }

    static int? NumberOf(string version) =>
        Version.TryParse(version, out var read) && read is { Major: < 10_000, Minor: < 100, Build: >= 0 and < 100, Revision: < 0 }
            ? UtilityGame.ConvertVersionToNumber(version)
            : null;

    /// <summary>
    /// Goes by the platform named here, whatever the platform field says, and sends the text as
    /// typed without NumberOf's check.
    /// </summary>
    public void SendUpdateVersionAndroid() => Line.SendUpdateVersion("Android", androidVersion, PrintVersion);

    public void SendUpdateVersionIOS() => Line.SendUpdateVersion("iOS", iOSVersion, PrintVersion);

    void PrintVersion(string version) => Print($"CurrentVersion: {version}", version != "");

    // ---- the server ----

    public void SetLock(bool isLock) => Line.SendSetLock(isLock, Printer(isLock ? "LockServer: " : "UnlockServer: "));

    public void SetLockIos(bool isLock) => Line.SetLockIos(isLock, status => Print($"SetLockIos: {status}", status == ServerManager.Good));

    /// <summary>
    /// Zero is a valid answer; only a negative one is shown as bad.
    /// </summary>
    public void GetLockIos() => Line.GetLockIos(answer => Print($"GetLockIos: {answer}", answer >= 0));

    /// <summary>
    /// Sends without asking. AskToReset is the way that puts the question first.
    /// </summary>
    public void SendResetDB() => Line.SendResetDB(Printer("SendResetDB: "));

    /// <summary>The server goes by the secret that its settings have now, and so does this game.</summary>
    public void SendUpdateConfig() => Line.SendUpdateConfigFromDB(Printer("UpdateConfig: ") + (_ =>
    {
        // Done whatever the server replied. The reload has to come before the next line, which
        // reads the secret again.
        KeepersKey.Reload();
        if (this.Alive()) noSecret.Active = KeepersKey.Text is null;
    }));

    public void SendWriteLog() => Line.SendWriteLog(Printer("WriteLog: "));

    // ---- boards and ladder ----

    public void SendForceUpdateRanking() => Line.ForceUpdateRanking(Printer("SendForceUpdateRanking: "));

    /// <summary>
    /// Each press draws its id anew from 100,000, so two presses seldom send the same one.
    /// </summary>
    public void SendUpdateRanking() => Line.UpdateRanking(Json.Write(new UserRanking
    {
        na = "Test Runner", id = $"tavro_{RandNumber.Random(0, 100_000)}", lv = RandNumber.Random(0, 500), tr = (int)RankType.TrickMode, rp = 159_012_312,
        hi = RandNumber.Random(0, 4), mp = 2_000_000,
    }), done => Show("UpdateRanking: ", done));

    public void SendGetRanking() =>
        Line.GetRanking((int)RankType.Campaign, 0, 0, board => Show($"GetRanking, {board.data.users.Count} rows: ", board.er));

    public void GetGroup()
    {
        // The stored group would answer in the server's place, and afterwards pass for the selected hero's own.
        var stamp = UtilityGame.KeyTimeGetGroupDataLadder + GameManager.Instance.selectedSlotId;
        Preferences.DeleteKey(stamp);
        Line.ModuleLadder.GetGroupData(data, 0, (status, group) =>
        {
            // Deleted a second time because the reply has stamped the group as fresh for the
            // selected slot.
            Preferences.DeleteKey(stamp);
            Show($"GetGroup, {group?.ldtu.Count ?? 0} members: ", (int)status);
        });
    }

    public void UpdateWinLose() =>
        Line.ModuleLadder.UpdateWinLose(Json.Write(new WinLoseUpdate { id = id, did = defeatId }), status => Show("UpdateWinLose: ", status));

    public void GetLeaderBoard() =>
        Line.ModuleLadder.GetLeaderBoardLadder((status, boards) => Show($"GetLeaderBoard, {boards?.bpl.dt.Length ?? 0} rows: ", status));

    public void GetTimmeLadder() => Line.ModuleLadder.GetTimeEndLadder((status, season) =>
    {
        // The log gets the whole season, the page only its number and dates. Without a season the
        // page shows the bare status.
        if (season is not null) Log.Info(Json.Write(season));
        Show(season is null ? "GetTimeLadder: " : $"Season {season.ss}, {season.ts} to {season.te}: ", status);
    });
}
