namespace Tavro.Server;

/// <summary>Sends a copy of everything that is saved away for safe keeping, and brings it back. Where to is a subclass's business.</summary>
public abstract partial class SaveCloudManager : Component
{
    /// <summary>The waiting panel covers the way back to the title.</summary>
    const float RestartSeconds = 2;

    const string KeyCopyIsBetter = "SavesLostSinceBackup";

    /// <summary>Null once the game is ending.</summary>
    public static SaveCloudManager? Instance => LastingService<SaveCloudService>.Get(nameof(SaveCloudManager));

    static GameManager Manager => GameManager.Instance;

    protected override void OnDestroyed() => LastingService<SaveCloudService>.IsQuit = true;

    /// <param name="data">The packed <see cref="AllDataSaving"/>.</param>
    public abstract void BackupData(bool isAuto, string data, Action? callbackSuccess, Action? callbackFail);

    /// <param name="isNotice">The player is told of a refusal.</param>
    /// <param name="callbackFail">Gets the status of a refusal.</param>
    /// <param name="callbackError">No reply came that could be read.</param>
    public abstract void RestoreData(bool isNotice, Action<BackupData>? callbackSuccess, Action<int>? callbackFail, Action? callbackError);

    /// <param name="again">What a yes does; without it there is nothing to answer.</param>
    protected static void EndWaiting(string notice, Action? again = null) => EndWaitingWith(Localize.GetLocalizedString(notice), again);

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
        }, failedCallBack);
    }

    /// <summary>The backup that the player has asked for. Its copy carries its time; the profile gets that only when the server has the copy.</summary>
    public void BackupAllData(Action? successCallBack, Action? failedCallBack)
    {
        var profile = Manager.dataPlayerCreated;
        var (before, now) = (profile.timeBackupData, new TimeInGame(UtilityGame.TimeServerNow));
        PopupManager.Instance.OpenWaiting(UtilityGame.Waiting);
        profile.timeBackupData = now;
        try
        {
            BackupDataToServer(false, Kept, Failed);
        }
        finally
        {
            profile.timeBackupData = before;
        }

        void Kept()
        {
            if (Config.Instance.BacksUpBesideSaves)
                EndWaitingWith(UtilityGame.Format(Localize.GetLocalizedString("noti_backup_beside_saves"), DataFolder.Path), null);
            else EndWaiting("noti_backup_success");
            profile.timeBackupData = now;
            Preferences.DeleteKey(KeyCopyIsBetter);
            Manager.SaveDataPlayerCreated();
            AnalyticManager.LogBackUpdata(true);
            successCallBack?.Invoke();
        }

        void Failed()
        {
            EndWaiting("noti_backup_not_success", () => BackupAllData(successCallBack, failedCallBack));
            AnalyticManager.LogBackUpdata(false);
            failedCallBack?.Invoke();
        }
    }

    public void BackupDataToServer(bool isAutom, Action? successCallBack, Action? failedCallBack)
    {
        var envelope = new AllDataSaving();
        envelope.InitData();
        BackupData(isAutom, StringCompressor.CompressString(Json.Write(envelope)), successCallBack, failedCallBack);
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
            EndWaiting("noti_get_data_success_to_restore", () => Apply(backup));
            AnalyticManager.LogRestoreData(true);
        }, static _ => AnalyticManager.LogRestoreData(false), TellOfFailure);
    }

    void TellOfFailure()
    {
        EndWaiting("noti_restore_not_success", RestoreAllData);
        AnalyticManager.LogRestoreData(false);
    }

    void Apply(BackupData backup)
    {
        if (!TryReplaceSaves(backup))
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
    static bool TryReplaceSaves(BackupData backup)
    {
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
            Preferences.SetInt(UtilityGame.KeyVersionDataBackup, backup.vd);
        });
    }

    public void CloseWaiting() => PopupManager.Instance.CloseWaiting();
}
