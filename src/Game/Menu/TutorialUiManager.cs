namespace Tavro.Menu;

/// <summary>Knows whether somebody is being shown around.</summary>
public sealed class TutorialUiManager : SingletonMonoDontDestroy<TutorialUiManager>
{
    [Live] public bool isPlaying;

    /// <summary>The one action of the battle that the running step allows, and whether its prompt is fully shown.</summary>
    [Live] public string enableActionName = "";

    [Live] public bool isShowComplete;

    public void OnClickSkipButton() => isPlaying = false;
}
