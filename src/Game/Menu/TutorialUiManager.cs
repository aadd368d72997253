namespace Tavro.Menu;

/// <summary>Shows newcomers where to tap.</summary>
public sealed class TutorialUiManager : SingletonMonoDontDestroy<TutorialUiManager>
{
    /// <summary>Somebody is being shown around.</summary>
    [Live] public bool isPlaying;

    public void Init() => className = nameof(TutorialUiManager);

    public void OnClickSkipButton() => isPlaying = false;
}
