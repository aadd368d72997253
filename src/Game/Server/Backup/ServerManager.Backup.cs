namespace Tavro.Server;

/// <summary>The two routes of the backup.</summary>
public sealed partial class ServerManager
{
    public const string KeyBackupTicket = "UnansweredBackup";

    static readonly WorldSlot<string> testersChoice = new(static () => "");

    /// <summary>
    /// This device has sent a backup, perhaps long ago, and never got a reply that tells whose copy the server has. It may be its own,
    /// whatever its version.
    /// </summary>
    public static bool MissesBackupReply => Preferences.HasKey(KeyBackupTicket);

    /// <summary>A backup is on its way. Another one would go by a version that this one is about to change.</summary>
    public bool IsBackingUp { get; private set; }

    /// <summary>In the test mode: whose backup is asked for in the place of the player's own.</summary>
    public static string idTest
    {
        get => testersChoice.Value;
        set => testersChoice.Value = value;
    }

    static int Edition => GameManager.Instance.isBuyVersion ? 1 : 0;

    /// <param name="isAuto">The player has not asked for it, and is not told that the server keeps another device's save.</param>
    /// <param name="onBackupDataComplete">Told whether the server has taken it, and the status.</param>
    public void BackupData(bool isAuto, string id, string data, Action<bool, int>? onBackupDataComplete) =>
        StartRoutine(IEBackupData(isAuto, id, data, onBackupDataComplete));

    public IEnumerator<Wait> IEBackupData(bool isAuto, string id, string data, Action<bool, int>? onBackupDataComplete)
    {
        var version = GameManager.Instance.isTest ? BackupResult.AnyVersion : Preferences.GetInt(UtilityGame.KeyVersionDataBackup);
        var ticket = Ticket.After(Preferences.GetString(KeyBackupTicket));
        Preferences.SetString(KeyBackupTicket, ticket);
        // The server may have it before this frame ends, and the game may end before the server's reply.
        Preferences.Save();
        IsBackingUp = true;
        var request = new ServerRequest(Config.Instance.BackupHost, Config.RouterBackupData,
            ("id", id), ("dt", data), ("bv", Edition), ("vd", version), ("dv", Device.Model))
        { Headers = [.. GetDataHeader(data), (Ticket.Header, ticket)], IsOwners = true };
        return Asking<BackupResult>(request, reply =>
        {
            IsBackingUp = false;
            // Only these two tell for certain whose copy the server has.
            if (reply.IsGood || reply.ti != "") Preferences.DeleteKey(KeyBackupTicket);
            if (reply.IsGood)
            {
                Preferences.SetInt(UtilityGame.KeyVersionDataBackup, reply.vd);
                Preferences.SetInt(UtilityGame.KeyEnableRestore, 1);
            }
            if (reply.IsGood || reply.ti == "") TellStatus(reply.er, !isAuto);
            else if (!isAuto) TellOfOtherSave(reply);
            onBackupDataComplete?.Invoke(reply.IsGood, reply.er);
        }, _ =>
        {
            IsBackingUp = false;
            TellStatus(Disconnected, !isAuto);
            onBackupDataComplete?.Invoke(false, Disconnected);
        });
    }

    /// <summary>A waiting panel that is open while the game backs up by itself waits for something else, and must stay.</summary>
    void TellStatus(int status, bool isAwaited)
    {
        if (isAwaited || PopupManager.Instance.panelWaiting is not { ActiveInTree: true }) GetErrorCode(status);
    }

    static void TellOfOtherSave(BackupResult refusal)
    {
        var made = UtilityGame.TryConvertStringTime(refusal.ti, out var time) ? SaveCloudManager.LocalTimeOf(time) : "?";
        PopupManager.Instance.OpenNotification(UtilityGame.Format(Localize.GetLocalizedString("save_data_at_on_device"), made, refusal.dv));
        Preferences.SetInt(UtilityGame.KeyEnableRestore, 0);
    }

    /// <param name="onRestoreDataComplete">Told whether the backup has come, the reply, and whether there was none to read.</param>
    public void RestoreData(string id, bool isNotice, Action<bool, BackupData?, bool> onRestoreDataComplete) =>
        StartRoutine(IERestoreData(id, isNotice, onRestoreDataComplete));

    public IEnumerator<Wait> IERestoreData(string id, bool isNotice, Action<bool, BackupData?, bool> onRestoreDataComplete)
    {
        if (GameManager.Instance.isTest && idTest != "") id = idTest;
        var request = new ServerRequest(Config.Instance.BackupHost, Config.RouterRestoreData, ("id", id), ("bv", Edition))
        { Headers = GetDataHeader(id), IsOwners = true };
        return Asking<BackupData>(request, reply =>
        {
            if (isNotice) GetErrorCode(reply.er);
            onRestoreDataComplete(reply.IsGood, reply, false);
        }, _ =>
        {
            TellStatus(Disconnected, isNotice);
            onRestoreDataComplete(false, null, true);
        });
    }
}
