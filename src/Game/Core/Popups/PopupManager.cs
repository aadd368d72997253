namespace Tavro.Core;

/// <summary>The pop-ups above every window. Until one has been drawn, opening it is noted in the log.</summary>
public sealed class PopupManager : SingletonMonoDontDestroy<PopupManager>
{
    public void Init() { }

    public bool IsAllPopupClose => true;

    public void OpenNotification(string text, Action? action = null, bool isYesNo = false, Action? actionClose = null, bool isImidiate = true) =>
        Log.Info($"There is no pop-up yet to say: {text}");

    public void OpenBonusLevelUp(int lv1, int lv2) => Log.Info($"There is no pop-up yet for the reward of levels {lv1} to {lv2}");

    public void OpenSelectLanguagePopup() => Log.Info("There is no pop-up yet to choose a language in");
}
