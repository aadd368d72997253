/*
 * Gives the first scene's code one place to switch its loading bar, its tab and its animated
 * picture, passing the loading panel's calls on to controlUILoading.
 */
namespace Tavro.Battle;

/// <summary>The interface of the first scene.</summary>
public sealed class ControlUILoadingScene : Component
{
    public ControlUILoading controlUILoading = null!;
    public SceneObject panelTab = null!;
    public Bar loading = null!;

    /// <summary>Whose steps the whole picture follows.</summary>
    public Skeleton skeleton = null!;

    /// <summary>
    /// Freezes the picture in its present pose; StartSplashScreen lets it go on from there.
    /// </summary>
    public void StopSplashScreen() => skeleton.TimeScale = 0;

    public void StartSplashScreen() => skeleton.TimeScale = 1;

    public void TurnOnLoadingSlider() => loading.Object.Active = true;

    public void TurnOffLoadingSlider() => loading.Object.Active = false;

    /// <summary>
    /// Changes only the value: showing the bar is left to TurnOnLoadingSlider.
    /// </summary>
    public void SetValueLoadingSlider(float value) => loading.Value = value;

    public void TurnOnTabToPlay() => panelTab.Active = true;

    public void TurnOffTabToPlay() => panelTab.Active = false;

    public void TurnOnLoading() => controlUILoading.TurnOnLoading();

    public void TurnOffLoading() => controlUILoading.TurnOffLoading();

    public void CloseWellComePopUp() { }

    public void BackGlobalWindow() { }
}
