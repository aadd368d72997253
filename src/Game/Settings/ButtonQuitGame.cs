namespace Tavro.Settings;

/// <summary>Asks before the game ends. The program saves on its way out.</summary>
public class ButtonQuitGame : Component
{
    public virtual void OnClickQuitButton()
    {
        var popups = PopupManager.Instance;
        if (popups.IsNotificationOpening) return;
        popups.OpenNotification(UtilityGame.NotiQuitGame, QuitGame, true);
        popups.controlNotification!.ClickNo = OnClose;
    }

    public static void QuitGame() => UtilityGame.QuitGame();

    /// <summary>The player stays.</summary>
    public virtual void OnClose() { }
}

/// <summary>The question takes the place of the settings, which come back for a player who stays.</summary>
public sealed class QuitMainMenu : ButtonQuitGame
{
    static ControlUIMainMenu? Menu => SceneMainMenu.controls?.controlsUI;

    public override void OnClickQuitButton()
    {
        Menu?.controlUISetting?.Close();
        base.OnClickQuitButton();
    }

    public override void OnClose() => Menu?.controllerPanel.OpenPopupOnly(TypeWindowInMainMenu.Setting);
}
