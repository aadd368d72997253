using Tavro.DevTools;

namespace Tavro.Developer;

/// <summary>The developers' window in the main menu, with a tab for each panel.</summary>
public sealed class DeveloperDesk : AnimatorPanel
{
    /// <summary>Far beyond the player's windows, whose list does not know of this one.</summary>
    public const TypeWindowInMainMenu Kind = (TypeWindowInMainMenu)1000;

    protected override void OnStart() => Object.Name = nameof(DeveloperDesk);

    /// <summary>For what no other button takes back.</summary>
    public static void Ask(string question, Action yes) => PopupManager.Instance.OpenNotification(question, yes, true);
}

/// <summary>Opens the <see cref="DeveloperDesk"/> over whatever the main menu shows.</summary>
public sealed class DeskOpener : Component
{
    public DeveloperDesk desk = null!;

    [Sample("Developer/Desk")]
    static void OpenInGallery() => World.Current.Scene.GetInChildren<DeskOpener>()!.Open();

    static PanelController Windows => SceneMainMenu.controls!.controlsUI.controllerPanel;

    protected override void OnStart()
    {
        desk.windowType = DeveloperDesk.Kind;
        Windows.allPanelMainMenuPrefabs.Add(desk);
    }

    public void Open()
    {
        if (Windows.GetControllerUI(DeveloperDesk.Kind) is not { IsOpened: true }) Windows.OpenPopupAndKeepParent(DeveloperDesk.Kind);
    }
}
