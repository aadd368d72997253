namespace Tavro.Menu;

/// <summary>Keeps a button out of sight while the game does not have the window that it opens, whoever wants to show it.</summary>
public sealed class LeadsTo : Component
{
    public TypeWindowInMainMenu window;

    protected override void OnEnabled()
    {
        if (window == TypeWindowInMainMenu.None) return;
        if (!(SceneMainMenu.controls?.controlsUI.controllerPanel.Has(window) ?? PanelController.HasTemplate(window))) Object.Active = false;
    }
}
