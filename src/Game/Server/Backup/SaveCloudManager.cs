namespace Tavro.Server;

/// <summary>Sends a copy of everything that is saved away for safe keeping, and brings it back. Where to is a subclass's business.</summary>
public abstract partial class SaveCloudManager : Component
{
    /// <summary>The waiting panel covers the way back to the title.</summary>
    const float RestartSeconds = 2;

    const string KeyCopyIsBetter = "SavesLostSinceBackup";

    /// <summary>Null once the game is ending.</summary>
    public static SaveCloudManager? Instance => LastingService<SaveCloudService>.Get(nameof(SaveCloudManager));

    /// <summary>Who waits for the reply to the backup that is on its way, to send another.</summary>
    readonly List<(bool IsAuto, Action? Kept, Action<int>? Failed)> waiting = [];

    static GameManager Manager => GameManager.Instance;

    protected override void OnDestroyed() => LastingService<SaveCloudService>.IsQuit = true;

    /// <param name="data">The packed <see cref="AllDataSaving"/>.</param>
    /// <param name="callbackFail">Gets the status.</param>
    public abstract void BackupData(bool isAuto, string data, Action? callbackSuccess, Action<int>? callbackFail);

    /// <param name="isNotice">The player is told of a refusal.</param>
    /// <param name="callbackFail">Gets the status of a refusal.</param>
    /// <param name="callbackError">No reply came that could be read.</param>
    public abstract void RestoreData(bool isNotice, Action<BackupData>? callbackSuccess, Action<int>? callbackFail, Action? callbackError);

    /// <param name="again">What a yes does; without it there is nothing to answer.</param>
    /// <param name="more">What stands below it.</param>
    protected static void EndWaiting(string notice, Action? again = null, string more = "") =>
        EndWaitingWith(Localize.GetLocalizedString(notice) + more, again);

    static void EndWaitingWith(string text, Action? again)
    {
        PopupManager.Instance.CloseWaitingAtOnce();
        PopupManager.Instance.OpenNotification(text, again);
    }

    // ---- there ----

    /// <summary>After what luck has decided, and outside its save: a silent backup, if the saves belong to whoever is signed in.</summary>
    public static void BackUpIfOwn()
    {
        if (SocialManager.Instance.IsLogin && Manager.dataPlayerCreated.IsOfSignedInAccount) Log.Try(static () => Instance?.AutoBackupData(null, null));
    }

    /// <summary>A record is lost here that the server's copy still has. That is offered, and only the player may replace it.</summary>
    public static void SpareCopy()
    {
        if (!Preferences.HasKey(UtilityGame.KeyVersionDataBackup)) return;
        Preferences.SetInt(KeyCopyIsBetter, UtilityGame.TRUE);
        foreach (var key in new[] { UtilityGame.KeyEnableRestore, UtilityGame.KeyTimeAutoBackup, LoginGameService.KeyNoticeRestore })
            Preferences.DeleteKey(key);
    }

    public void AutoBackupData(Action? successCallBack, Action? failedCallBack)
    {
        if (Manager.isTest || Preferences.HasKey(KeyCopyIsBetter)) return;
        BackupDataToServer(true, () =>
        {
            if (UtilityGame.haveTimeServer) Preferences.SetInt(UtilityGame.KeyTimeAutoBackup, UtilityGame.TimeServerNow.Day);
            successCallBack?.Invoke();
        }, _ => failedCallBack?.Invoke());
    }

    /// <summary>The backup that the player has asked for.</summary>
    public void BackupAllData(Action? successCallBack, Action? failedCallBack)
    {
        PopupManager.Instance.OpenWaiting(UtilityGame.Waiting);
        BackupDataToServer(false, Kept, Failed);

        void Kept()
        {
            if (Config.Instance.BacksUpBesideSaves)
                EndWaitingWith(UtilityGame.Format(Localize.GetLocalizedString("noti_backup_beside_saves"), DataFolder.Path), null);
            else EndWaiting("noti_backup_success");
            Manager.dataPlayerCreated.timeBackupData = new TimeInGame(UtilityGame.TimeServerNow);
            Preferences.DeleteKey(KeyCopyIsBetter);
            Manager.SaveDataPlayerCreated();
            AnalyticManager.LogBackUpdata(true);
            successCallBack?.Invoke();
        }

        void Failed(int status)
        {
            // A server that says why would say so again.
            if (status != ServerManager.Disconnected && ServerManager.Meaning((ErrorCode)status) is { } why) EndWaitingWith(why, null);
            else EndWaiting("noti_backup_not_success", () => BackupAllData(successCallBack, failedCallBack));
            AnalyticManager.LogBackUpdata(false);
            failedCallBack?.Invoke();
        }
    }

    /// <summary>One at a time: the next waits for the reply and takes the saves as they are then, for everybody who has asked meanwhile.</summary>
    public void BackupDataToServer(bool isAutom, Action? successCallBack, Action<int>? failedCallBack)
    {
        waiting.Add((isAutom, successCallBack, failedCallBack));
        if (ServerManager.Instance is not { IsBackingUp: true }) SendNewest();
    }

    void SendNewest()
    {
        var (asked, isAuto) = (waiting.ToArray(), waiting.TrueForAll(static one => one.IsAuto));
        waiting.Clear();
        BackupData(isAuto, Pack(isAuto), () => End(static one => one.Kept?.Invoke()), status => End(one => one.Failed?.Invoke(status)));

        void End(Action<(bool, Action? Kept, Action<int>? Failed)> tell)
        {
            foreach (var one in asked) Log.Try(() => tell(one));
            if (waiting.Count > 0) SendNewest();
        }
    }

    /// <summary>A copy that the player has asked for carries its time; the profile gets that only when the server has the copy.</summary>
    static string Pack(bool isAuto)
    {
        var (profile, envelope) = (Manager.dataPlayerCreated, new AllDataSaving());
        var before = profile.timeBackupData;
        if (!isAuto) profile.timeBackupData = new TimeInGame(UtilityGame.TimeServerNow);
        try
        {
            envelope.InitData();
        }
        finally
        {
            profile.timeBackupData = before;
        }
        return StringCompressor.CompressString(Json.Write(envelope));
    }

    // ---- and back ----

    /// <summary>For testers: asks whether to go on with the save of somebody who stands on a board.</summary>
    public static void OfferRestoreOf(string name, string id)
    {
        if (!GameManager.Instance.isTest) return;
        PopupManager.Instance.OpenNotification($"{name}: {id}", () =>
        {
            ServerManager.idTest = id;
            Instance?.RestoreAllData();
        }, true);
    }

    public void RestoreAllData()
    {
        PopupManager.Instance.OpenWaiting(UtilityGame.Waiting);
        RestoreData(true, backup =>
        {
            var known = Preferences.GetInt(UtilityGame.KeyVersionDataBackup);
            EndWaiting("noti_get_data_success_to_restore", () => Apply(backup, known), OriginOf(backup));
            AnalyticManager.LogRestoreData(true);
        }, static _ => AnalyticManager.LogRestoreData(false), TellOfFailure);
    }

    /// <summary>A line for the question whether to fetch a copy: how old it is, and from which device. Empty where the server does not tell.</summary>
    public static string OriginOf(BackupData copy)
    {
        if (!UtilityGame.TryConvertStringTime(copy.ti, out var made)) return "";
        var now = UtilityGame.haveTimeServer ? UtilityGame.TimeServerNow : World.Current.Calendar.GetUtcNow().UtcDateTime;
        var age = now > made ? now - made : TimeSpan.Zero;
        var shown = age.Days > 0 ? $"{age.Days}d {age.Hours:00}h" : $"{age.Hours}h {age.Minutes:00}m";
        return "\n" + UtilityGame.Format(Localize.GetLocalizedString("copy_origin"), shown, LocalTimeOf(made), copy.dv);
    }

    internal static string LocalTimeOf(DateTime time) =>
        $"{TimeZoneInfo.ConvertTimeFromUtc(DateTime.SpecifyKind(time, DateTimeKind.Utc), World.Current.Calendar.LocalTimeZone):yyyy-MM-dd HH:mm}";

    /// <summary>Whether the server's copy was made or fetched here, and nothing has come between but the loss of a later one.</summary>
    public static bool IsOwn(BackupData copy) => !Preferences.HasKey(KeyCopyIsBetter) && Preferences.GetInt(UtilityGame.KeyVersionDataBackup) is var known
        && (copy.vd == known || copy.cp && copy.vd < known || ServerManager.MissesBackupReply);

    void TellOfFailure()
    {
        EndWaiting("noti_restore_not_success", RestoreAllData);
        AnalyticManager.LogRestoreData(false);
    }

    /// <param name="known">The version that this device knew when the copy was read.</param>
    void Apply(BackupData backup, int known)
    {
        if (!TryReplaceSaves(backup, known))
        {
            TellOfFailure();
            return;
        }
        PopupManager.Instance.OpenWaiting(UtilityGame.Waiting);
        CallLaterInRealTime(CloseWaiting, RestartSeconds);
        TutorialUiManager.Instance.isTurnOffTutorial = true;
        Manager.SelectPlayerStartGame(0);
        IAPManager.Instance.RestorePurchases();
        PopupManager.Instance.CloseNotificationPopUp(false);
        SceneManager.Instance.LoadScence(NameScene.loadingMenu, true);
    }

    /// <summary>Nothing that is stored is touched before the whole backup has been read and found to be this player's.</summary>
    static bool TryReplaceSaves(BackupData backup, int known)
    {
        // A backup of this device may have gone out since the copy was read, or be on its way. The next one must be let replace it.
        var (latest, unanswered) = (Preferences.GetInt(UtilityGame.KeyVersionDataBackup), Preferences.GetString(ServerManager.KeyBackupTicket));
        Saves saves;
        try
        {
            saves = new Saves(AllDataSaving.Unpack(backup.dt));
            saves.CheckFit();
        }
        catch (Exception unfit)
        {
            Log.Warning($"The backup cannot be used: {unfit.Message}");
            return false;
        }
        return Manager.Restore(() =>
        {
            saves.Write();
            Preferences.SetInt(UtilityGame.KeyEnableRestore, 1);
            Preferences.SetInt(UtilityGame.KeyVersionDataBackup, latest == known ? backup.vd : latest);
            if (unanswered != "") Preferences.SetString(ServerManager.KeyBackupTicket, unanswered);
        });
    }

    public void CloseWaiting() => PopupManager.Instance.CloseWaiting();
}
