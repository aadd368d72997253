namespace Tavro.Menu;

/// <summary>A row or column of the main menu's buttons. It shows what it is told, and opens windows.</summary>
public abstract class MenuBar : Component
{
    protected static SceneMainMenu Menu => SceneMainMenu.controls!;

    protected static ControlUIMainMenu controlsUI => Menu.controlsUI;

    protected static void OpenOver(TypeWindowInMainMenu window) => controlsUI.controllerPanel.OpenPopupAndKeepParent(window);

    protected static void OpenInstead(TypeWindowInMainMenu window) => controlsUI.controllerPanel.OpenPopupAndCloseParent(window);
}
