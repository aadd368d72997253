using Tavro.Battle;

namespace Tavro.Menu;

/// <summary>The main menu's scene.</summary>
public sealed class SceneMainMenu : Component
{
    static readonly WorldSlot<SceneMainMenu?> running = new();

    public ControlUIMainMenu? controlsUI;
    public UIResourceControl? controlResource;
    public CountToTimeController? controlsTimes;
    public ControlUILoading? loading;

    /// <summary>Where the way back leads.</summary>
    public NameScene preScene = NameScene.SelectCharacter;

    bool isChangeScene;

    /// <summary>The live main menu; null while another scene is loaded.</summary>
    public static SceneMainMenu? controls => running.Value.IfAlive();

    protected override void OnWake()
    {
        running.Value = this;
        loading?.TurnOffLoading();
        controlsTimes?.Init();
        this.RegisterListener(EventID.EscapeButton, (_, _) => Back());
    }

    void Back()
    {
        if (controlsUI?.controllerPanel is not { } windows) return;
        if (windows.currentWindow == TypeWindowInMainMenu.PVPMainMenu) windows.CloseCurrentPopupAndOpenOrigin();
        else if (PopupManager.Instance.IsAllPopupClose) windows.BackGlobalWindow();
    }

    /// <summary>Leaves the menu for the choice of heroes.</summary>
    public void BacktoSceneSelectCharacter() => LeaveFor(preScene);

    /// <summary>Begins anew.</summary>
    public void Reload() => LeaveFor(NameScene.mainMenu);

    void LeaveFor(NameScene scene)
    {
        if (isChangeScene) return;
        isChangeScene = true;
        SceneManager.Instance.LoadScence(scene, true);
        loading?.TurnOnLoading();
    }
}
