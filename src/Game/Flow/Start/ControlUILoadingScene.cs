/*
 * Gives SceneLoadData one place from which to switch the parts of the title scene: first the bar,
 * then the panel to tap, and at last the cover. The welcome window keeps its own state, with
 * IsOpen guarding against repeated calls and typeWindow telling the back button what to close. The
 * offline notice fades by itself in each frame.
 */
namespace Tavro.Flow;

/// <summary>The interface of the first scene.</summary>
public sealed class ControlUILoadingScene : Component
{
    public ControlUILoading controlUILoading = null!;
    public UIAniamtionOnOff panelWellcome = new();

    /// <summary>What the player taps to play.</summary>
    public SceneObject panelTab = null!;

    public Bar loading = null!;

    /// <summary>The wanderer whose steps the whole picture follows.</summary>
    public Skeleton skeleton = null!;

    public Label lbVersion = null!;

    /// <summary>Says that the game plays on without its server.</summary>
    public Widget offline = null!;

    /// <summary>
    /// Changed together with panelWellcome by the open and close methods; BackGlobalWindow relies
    /// on the two agreeing.
    /// </summary>
    TypeWindowInMainMenu typeWindow;

    protected override void OnWake()
    {
        lbVersion.Text = UtilityGame.GetVersion();
        panelWellcome.Hide();
    }

    protected override void OnFrame()
    {
        // False as well while there is no server manager.
        var isSilent = ServerManager.Instance is { IsSilent: true };
        // Changes by 2 for each second of real time, so a full fade takes half a second. A frame
        // of .1 takes .5 to .7 when silent, else to .3.
        offline.Alpha = Math.Clamp(offline.Alpha + (isSilent ? 2 : -2) * Clock.RealDelta, 0, 1);
    }

    /// <summary>
    /// LanternRoad eases its pace towards the TimeScale of its first wanderer, so the road slows
    /// down over several frames.
    /// </summary>
    public void StopSplashScreen() => skeleton.TimeScale = 0;

    public void StartSplashScreen() => skeleton.TimeScale = 1;

    public void TurnOnLoadingSlider() => loading.Object.Active = true;

    public void TurnOffLoadingSlider() => loading.Object.Active = false;

    /// <summary>
    /// SceneLoadData's last value lies a little above 1, as 34 steps of .03 make 1.02.
    /// </summary>
    public void SetValueLoadingSlider(float value) => loading.Jump(value);

    public void TurnOnTabToPlay() => panelTab.Active = true;

    public void TurnOffTabToPlay() => panelTab.Active = false;

    public void TurnOnLoading() => controlUILoading.TurnOnLoading();

    public void TurnOffLoading() => controlUILoading.TurnOffLoading();

    // ---- the welcome ----

    public void OpenWellComePopUp()
    {
        if (panelWellcome.IsOpen) return;
        typeWindow = TypeWindowInMainMenu.Welcome;
        panelWellcome.Open();
    }

    public void CloseWellComePopUp()
    {
        if (!panelWellcome.IsOpen) return;
        typeWindow = TypeWindowInMainMenu.None;
        panelWellcome.Close();
    }

    public void BackGlobalWindow()
    {
        if (typeWindow == TypeWindowInMainMenu.Welcome) CloseWellComePopUp();
    }
}
