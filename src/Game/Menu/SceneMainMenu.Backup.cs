namespace Tavro.Menu;

/// <summary>Once a day the menu looks at the server's copy of the saves, and renews it or offers to fetch it.</summary>
public sealed partial class SceneMainMenu
{
    Routine? dailyBackup;

    /// <summary>What stands below the offer to fetch the server's copy.</summary>
    string originOfCopy = "";

    IEnumerator<Wait> BackUpOnceADay()
    {
        do yield return UtilityGame.OneSecond;
        while (!SocialManager.Instance.IsLogin);

        var now = UtilityGame.currentTimeServerTimeZoneZero;
        if (LoginGameService.IsForeign || Manager.dataPlayerCreated.timeBackupData?.IsSameDay(now) == true
            || Preferences.GetInt(UtilityGame.KeyTimeAutoBackup) == now.Day) yield break;
        SaveCloudManager.Instance?.RestoreData(false, backup => IfStillOpen(() => Compare(backup)), status => IfStillOpen(() => MakeFirst(status)), null);
    }

    void IfStillOpen(Action step)
    {
        try
        {
            if (this.Alive()) step();
        }
        catch (Exception failure)
        {
            Log.Warning($"auto backup: {failure.Message}");
        }
    }

    static void MakeFirst(int status)
    {
        if (status == (int)ErrorCode.Maintain) return;
        SaveCloudManager.Instance?.AutoBackupData(null, null);
        Log.Info("first autobackup");
    }

    void Compare(BackupData backup)
    {
        if (SaveCloudManager.IsOwn(backup))
        {
            SaveCloudManager.Instance?.AutoBackupData(null, null);
            return;
        }
        // The offer comes once for each save of another device; the account's window has the button all the time.
        var isKnown = Preferences.GetInt(UtilityGame.KeyEnableRestore) == 0 && Preferences.GetInt(LoginGameService.KeyNoticeRestore) != 0;
        Preferences.SetInt(UtilityGame.KeyEnableRestore, 0);
        originOfCopy = SaveCloudManager.OriginOf(backup);
        if (!isKnown) NoticeRestore();
    }

    /// <summary>It is made only once, so it waits until it can be seen.</summary>
    public void NoticeRestore() => PopupManager.Instance.InTurn(Turn.Question, this, () =>
    {
        Preferences.SetInt(LoginGameService.KeyNoticeRestore, 1);
        PopupManager.Instance.OpenNotification(Localize.GetLocalizedString("id_has_data_ask") + originOfCopy, () => loginGameServices?.Restore(), true);
    });
}
