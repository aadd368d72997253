namespace Tavro.Menu;

/// <summary>Knows whether somebody is being shown around.</summary>
public sealed class TutorialUiManager : SingletonMonoDontDestroy<TutorialUiManager>
{
    [Live] public bool isPlaying;

    public void OnClickSkipButton() => isPlaying = false;
}
