namespace Tavro.Core;

/// <summary>The pop-ups above every window. Until one has been drawn, opening it is noted in the log.</summary>
public sealed class PopupManager : SingletonMonoDontDestroy<PopupManager>
{
    public void OpenSelectLanguagePopup() => Log.Info("There is no pop-up yet to choose a language in");
}
