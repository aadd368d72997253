namespace Tavro.ArenaUI;

/// <summary>The way into arena and ladder: a hero of the right level and account, signed in, under a name that the server accepts.</summary>
public static class JoinCheck
{
    static PopupManager Popups => PopupManager.Instance;

    /// <param name="isLadder">Where the player wants to go, and comes back to after signing in or choosing a name.</param>
    /// <param name="admitted">Runs with the waiting panel still open.</param>
    public static void Run(bool isLadder, Action admitted)
    {
        var (manager, menu) = (GameManager.Instance, SceneMainMenu.controls!.controlsUI);
        var level = isLadder ? ModeManager.Instance.RequireLevelToUnlockLadder : ModeManager.Instance.RequireLevelToUnlockPVP;
        if (manager.HeroLv.UILevel < level) Popups.OpenNotification(UtilityGame.Format(UtilityGame.TryPlayPVPMode, level));
        else if (LoginGameService.IsForeign) LoginGameService.TellOfOwner();
        else if (!manager.dataPlayerCreated.isLoggedGoogle)
        {
            Popups.CloseWaitingAtOnce();
            Popups.OpenNotification(UtilityGame.LoginGoogle, actionClose: () => OpenSignIn(menu, isLadder));
        }
        else
        {
            Popups.OpenWaiting(UtilityGame.Waiting);
            ServerManager.Instance!.CheckValidJoinPVP(DataPlayer.GetPVPId(), manager.currentDataPlayer.namePVP, status =>
            {
                if (menu.Alive()) Hear(menu, (ErrorCode)status, isLadder, admitted);
                else Popups.CloseWaitingAtOnce();
            });
        }
    }

    static void OpenSignIn(ControlUIMainMenu menu, bool isLadder)
    {
        if (menu.controlUILogin is not { } account) return;
        (account.isOpenLadder, account.isOpenPVP) = (isLadder, !isLadder);
        menu.TryOpen(TypeWindowInMainMenu.Login);
    }

    static void Hear(ControlUIMainMenu menu, ErrorCode status, bool isLadder, Action admitted)
    {
        var hero = GameManager.Instance.currentDataPlayer;
        var isShut = status is ErrorCode.Version_Old or ErrorCode.Banned or ErrorCode.Server_Error_Pass or ErrorCode.Server_Error_Phrase;
        var needsName = status == ErrorCode.Change_Name || hero.namePVP == "" && !isShut && (isLadder || status != ErrorCode.Disconnect);
        if (status == ErrorCode.Success && !needsName)
        {
            if (!hero.IsNamePVPEqualNamePlayer()) TakeName(hero.namePVP);
            // Places, prizes and turns depend on fights that the server may not have heard of.
            ServerManager.Instance!.Fights.Tell(_ =>
            {
                if (menu.Alive()) admitted();
                else Popups.CloseWaitingAtOnce();
            });
            return;
        }
        Popups.CloseWaitingAtOnce();
        if (needsName)
        {
            var window = menu.controlUiNamePVP!;
            (window.isOpenLadder, window.isOpenPVP) = (isLadder, !isLadder);
            menu.controllerPanel.OpenPopupAndCloseParent(TypeWindowInMainMenu.InputNamePVP);
        }
        else if (status == ErrorCode.Version_Old) TellOfNewVersion();
        else TellOfFailure(status);
    }

    static void TellOfNewVersion()
    {
        if (Addresses.Current.store == "") Popups.OpenNotification(Localize.GetLocalizedString("newest_version_by_hand"));
        else Popups.OpenNotification(UtilityGame.UpdateVersion, GameManager.Instance.managerFeatureMain.OpenMarket, true);
    }

    public static void TellOfFailure(ErrorCode status) => Popups.OpenNotification(ServerManager.Meaning(status) ?? UtilityGame.DisconnectServer);

    /// <summary>The hero goes by its arena name everywhere.</summary>
    public static void TakeName(string name)
    {
        var manager = GameManager.Instance;
        manager.currentDataPlayer.namePVP = manager.currentDataPlayer.Name = manager.GetDataCreatePlayerInfo().Name = name;
        manager.SaveDataToLocal();
    }
}
