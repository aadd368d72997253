namespace Tavro.Menu;

/// <summary>Keeps a button out of sight while the game does not have the window that it opens, whoever wants to show it.</summary>
public sealed class LeadsTo : Component
{
    public TypeWindowInMainMenu window;

    /// <summary>Where that window leads on to, if it is of no use without.</summary>
    public TypeWindowInMainMenu beyond;

    protected override void OnEnabled()
    {
        if (IsMissing(window) || IsMissing(beyond)) Object.Active = false;
    }

    static bool IsMissing(TypeWindowInMainMenu type) =>
        type != TypeWindowInMainMenu.None && !(SceneMainMenu.controls?.controlsUI.controllerPanel.Has(type) ?? PanelController.HasTemplate(type));
}
