namespace Tavro.Menu;

/// <summary>Shows newcomers where to tap.</summary>
public sealed class TutorialUiManager : SingletonMonoDontDestroy<TutorialUiManager>
{
    public void Init() => className = nameof(TutorialUiManager);
}
