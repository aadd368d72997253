namespace Tavro.Community;

/// <summary>The player's account, with the way to sign in and the buttons of the backup. The arena sends those here who are not signed in.</summary>
public sealed class ControlSocial : AnimatorPanel
{
    const float GreyIcon = .5f;

    public Label lbName = null!, lbIdentification = null!, versionName = null!, advice = null!;
    public Sprite avatar = null!;

    /// <summary>Before the profile's first sign-in, and after it.</summary>
    public SceneObject objLogin = null!, objUserInfo = null!;

    /// <summary>While somebody is signed in, and while nobody is.</summary>
    public SceneObject signedIn = null!, done = null!, signIn = null!;

    public Button btnBackUp = null!, btnRestore = null!;
    public Sprite iconBackUp = null!, iconRestore = null!;
    public Grid copies = null!;
    public SceneObject iconGoogle = null!, iconGameCenter = null!;

    /// <summary>In the test mode: whose backup to fetch.</summary>
    public TextField? input;

    /// <summary>Where the player wanted to go.</summary>
    [Live] public bool isOpenPVP, isOpenLadder;

    static GameManager Game => GameManager.Instance;

    static LoginGameService Service => SceneMainMenu.controls!.loginGameServices!;

    protected override void OnWake()
    {
        versionName.Text = $"v{UtilityGame.GetVersion()}{(Game.isBuyVersion ? "p" : "f")}";
        (iconGoogle.Active, iconGameCenter.Active) = (OperatingSystem.IsAndroid(), !OperatingSystem.IsAndroid());
        LoginGameService.loginSucceededEvent += UpdateLocalInfo;
    }

    protected override void OnDestroyed() => LoginGameService.loginSucceededEvent -= UpdateLocalInfo;

    public override void OpenPanelOnly()
    {
        base.OpenPanelOnly();
        UpdateLocalInfo();
        input?.Object.Active = Game.isTest;
        if (Game.isTest) input?.Text = ServerManager.idTest;
    }

    /// <summary>Back closes a window without a word to its <see cref="AnimatorPanel.Close"/>.</summary>
    public override void ClosePanelOnly()
    {
        isOpenPVP = false;
        base.ClosePanelOnly();
    }

    public override void CloseNotPlayAnimation()
    {
        isOpenPVP = false;
        base.CloseNotPlayAnimation();
    }

    public void UpdateLocalInfo()
    {
        var profile = Game.dataPlayerCreated;
        var isKnown = profile.isLoggedGoogle;
        (objUserInfo.Active, objLogin.Active) = (isKnown, !isKnown);
        // A sign-in that has failed today can be tried again, whoever was here before.
        signedIn.Active = done.Active = isKnown && SocialManager.Instance.IsLogin;
        signIn.Active = !done.Active;
        advice.Text = Localize.GetLocalizedString(!done.Active ? "you_need_login_to_backup_and_restore_data"
            : Config.Instance.BacksUpBesideSaves ? "account_copy_beside_saves" : "account_one_copy");

        var hindrance = isKnown || Game.isTest ? null : Localize.GetLocalizedString("you_need_login_to_backup_and_restore_data");
        btnBackUp.UsableUnless(hindrance);
        btnRestore.UsableUnless(hindrance);
        iconBackUp.Alpha = iconRestore.Alpha = btnBackUp.Usable ? 1 : GreyIcon;
        btnRestore.Object.Active = !isKnown || Game.isTest || Preferences.GetInt(UtilityGame.KeyEnableRestore) == 0;
        copies.Reposition();
        if (!isKnown) return;

        (lbName.Text, lbIdentification.Text) = (profile.nameGoogle ?? "", profile.GetSocialId());
        var address = string.IsNullOrEmpty(profile.urlAvatar) ? Portrait.OfDeskAccount : profile.urlAvatar;
        if (Object.ActiveInTree) RestartRoutine(nameof(avatar), Portrait.Load(address, picture => avatar.Image = picture ?? Portrait.Nobody));
    }

    public void LoggedAndTryOpenPvP()
    {
        if (isOpenPVP && Leave()) SceneMainMenu.controls!.controlsUI.controlUIPvpMainMenu?.CalculatorPanelPvpMainMenu();
    }

    public void LoginGame() => Service.Login();

    public void Backup() => Service.BackUp();

    public void Restore() => Service.Restore();
}
