namespace Tavro.Server;

/// <summary>Says that there is a newer version of the game, and does not go away when this one is too old to be played.</summary>
public sealed class VersionRequired : AnimatorPanel
{
    const string keyVersionForceUpdateData = "Key_Force_Update_Ver";
    const string keyVersionShouldUpdateData = "Key_Should_Update_Ver";

    public Label description = null!;
    public SceneObject cancel = null!;

    /// <summary>In its place where the game must be renewed: the store may have no address, and nobody shall be stuck.</summary>
    public SceneObject quit = null!;

    public Grid grid = null!;

    bool isForceUpdate = true;

    /// <summary>Without one no button leads to the newest version, and the player has to fetch it.</summary>
    static bool HasStore => Addresses.Current.store != "";

    protected override void OnWake() => CloseNotPlayAnimation();

    /// <summary>What the server has said counts from the next start on.</summary>
    public static void Remember(VersionRequiredData versions)
    {
        Preferences.SetInt(keyVersionForceUpdateData, versions.fv);
        Preferences.SetInt(keyVersionShouldUpdateData, versions.cv);
    }

    /// <param name="version">Of the game that runs, as a number.</param>
    public void SetLocal(int version)
    {
        if (version < Preferences.GetInt(keyVersionForceUpdateData)) SetForceUpdate();
        else if (version < Preferences.GetInt(keyVersionShouldUpdateData)) SetShouldupdate();
    }

    public void SetForceUpdate()
    {
        Show(HasStore ? "noti_force_update" : "noti_force_update_by_hand");
        (cancel.Active, quit.Active) = (false, true);
        grid.Reposition();
    }

    public void SetShouldupdate()
    {
        isForceUpdate = false;
        Show(HasStore ? "noti_should_update" : "noti_should_update_by_hand");
    }

    void Show(string text)
    {
        description.Text = Localize.GetLocalizedString(text);
        Open();
    }

    public override void Open()
    {
        if (!IsOpened) OpenPanelOnly();
    }

    public override void Close()
    {
        if (!isForceUpdate) ClosePanelOnly();
    }

    // ---- its buttons ----

    public void OpenMarket() => GameManager.Instance.managerFeatureMain.OpenMarket();

    public void Fanpage() => FBManager.Instance?.OpenFanpageOnApp();

    public void Later() => Close();

    public void Quit() => UtilityGame.QuitGame();
}
