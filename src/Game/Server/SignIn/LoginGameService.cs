namespace Tavro.Server;

/// <summary>Signs the player in when the main menu opens, and watches that the saves on this device stay one account's.</summary>
public sealed class LoginGameService : Component
{
    public const string KeyNoticeRestore = "NoticeRestore";

    const float ArenaAfter = .3f;

    static readonly WorldSlot<Action?> succeeded = new();

    /// <summary>The sign-in that the menu asks for by itself has been asked for.</summary>
    bool isStart;

    /// <summary>Told after every sign-in, in whatever scene its listener was added.</summary>
    public static event Action? loginSucceededEvent
    {
        add => succeeded.Value += value;
        remove => succeeded.Value -= value;
    }

    static DataCreatePlayer Profile => GameManager.Instance.dataPlayerCreated;

    /// <summary>The account that the saves belong to; empty before the first sign-in.</summary>
    static string Owner => Preferences.GetString(UtilityGame.KeyIdUser);

    /// <summary>The account's window, if it was ever opened in this menu.</summary>
    static ControlSocial? ControlLoginPanel => SceneMainMenu.controls?.controlsUI.controllerPanel.GetControllerUI(TypeWindowInMainMenu.Login) as ControlSocial;

    protected override void OnStart()
    {
        loginSucceededEvent += LeaderboardManager.Instance.Post;
        Login();
        isStart = true;
    }

    public void Login()
    {
        var social = SocialManager.Instance;
        if (social.IsLogin && !IsOtherUser() && social.localUser.id != "")
        {
            SignIn();
            return;
        }
        var isAskedByPlayer = isStart;
        if (isAskedByPlayer) PopupManager.Instance.OpenWaiting(UtilityGame.Waiting);
        social.Login(isSignedIn =>
        {
            if (isAskedByPlayer) PopupManager.Instance.CloseWaiting();
            // An empty id would be the same account for everybody.
            if (isSignedIn && social.localUser.id != "")
            {
                SignIn();
                if (this.Alive()) CallLater(nameof(ControlSocial.LoggedAndTryOpenPvP), static () => ControlLoginPanel?.LoggedAndTryOpenPvP(), ArenaAfter);
            }
            else if (!isAskedByPlayer) Tell("noti_login_fail");
        });
    }

    /// <summary>Signs out whoever is not the profile's player.</summary>
    static bool IsOtherUser()
    {
        if (Owner == "" || SocialManager.Instance.localUser.id == Profile.GetIdAccount()) return false;
        SocialManager.Instance.Logout();
        return true;
    }

    static void SignIn()
    {
        var user = SocialManager.Instance.localUser;
        GameManager.Instance.InOneSave(() =>
        {
            (Profile.nameGoogle, Profile.idGoogle) = (user.userName, user.id);
            CheckIDLogin();
            if (Profile.isLoggedGoogle) Preferences.SetInt(KeyNoticeRestore, 1);
            Profile.isLoggedGoogle = true;
            GameManager.Instance.SaveDataPlayerCreated();
        });
        succeeded.Value?.Invoke();
    }

    static void CheckIDLogin()
    {
        if (IsForeign)
        {
            TellOfOwner();
            return;
        }
        Preferences.SetString(UtilityGame.KeyIdUser, Profile.GetIdAccount()!);
        Log.Try(static () =>
        {
            FireBaseManager.Instance?.SetUserProperty("InGameId", Profile.GetSocialId());
            FireBaseManager.Instance?.SetUserId(Profile.GetSocialId());
        });
    }

    /// <summary>These saves are another account's than the one that is signed in.</summary>
    public static bool IsForeign => Owner != "" && Owner != Profile.GetIdAccount();

    public static void TellOfOwner()
    {
        var hint = string.IsNullOrEmpty(Profile.emailGoogle) ? "" : "\nEmail correct : " + Profile.emailGoogle;
        PopupManager.Instance.OpenNotification(Localize.GetLocalizedString("login_with_diffirent_account") + hint);
    }

    /// <summary>The backup that the player asks for: says why not, or asks once more and then sends it.</summary>
    public void BackUp()
    {
        if (!UtilityGame.haveTimeServer) Tell("disconnect_server");
        else if (IsForeign) Tell("backup_diffirent_account");
        else if (!GameManager.Instance.isTest && Profile.timeBackupData?.IsSameDay(UtilityGame.TimeServerNow) == true)
            Tell("you_just_can_backup_one_time_per_day");
        else PopupManager.Instance.OpenNotification(Localize.GetLocalizedString("restore_rule"),
            static () => SaveCloudManager.Instance?.BackupAllData(BackedUp, static () => ControlLoginPanel?.UpdateLocalInfo()));
    }

    static void BackedUp()
    {
        GameManager.Instance.SaveDataPlayerCreated();
        Log.Info("BackupSuccess. Backup time = " + Profile.timeBackupData);
        ControlLoginPanel?.UpdateLocalInfo();
    }

    public void Restore()
    {
        ServerManager.idTest = ControlLoginPanel?.input?.Text.Trim() ?? "";
        SaveCloudManager.Instance?.RestoreAllData();
    }

    static void Tell(string key) => PopupManager.Instance.OpenNotification(Localize.GetLocalizedString(key));
}
