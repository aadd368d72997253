/*
 * Opens and closes the dialogs of a battle and picks what Escape does. The open and close methods
 * for settings, result and tutorial go through AnimationPopup, which switches the touch controls
 * against the dialog's state. A HUD takes its result in SetValueWinLose, and FillResult is the
 * shared body for those that have a controlUIWinLose.
 */
namespace Tavro.BattleUI;

/// <summary>The dialogs of a battle. While one is open the touch controls take no fingers.</summary>
public abstract partial class ControlUIModeBase
{
    public UIAniamtionOnOff dialogSetting = new(), dialogWinLose = new(), dialogFinishTutorialTryHero = new();

    /// <summary>Duels have results of their own.</summary>
    public ControlUIWinLose? controlUIWinLose;

    public ControlUIBonus controlUIBonus = null!;
    public ControlUIContinue controlUIContinue = null!;

    public void OpenSetting() => AnimationPopup(dialogSetting, true);

    public void CloseSetting() => AnimationPopup(dialogSetting, false);

    public abstract void SetValueWinLose(DataWinLose data);

    public void OpenWinLoseDialog()
    {
        AnimationPopup(dialogWinLose, true);
        AnalyticManager.LogEventUserBehaviour(FireBaseManager.EventOpenWinLoseDialog, true);
    }

    public void CloseWinLoseDialog() => AnimationPopup(dialogWinLose, false);

    public void OpenFinishTutorialTryHero() => AnimationPopup(dialogFinishTutorialTryHero, true);

    public void CloseFinishTutorialTryHero() => AnimationPopup(dialogFinishTutorialTryHero, false);

    public void AnimationPopup(UIAniamtionOnOff anima, bool isOpen)
    {
        // Closing a dialog that is already shut stops here, so it cannot give touch back while
        // another one is open.
        if (anima.IsOpen == isOpen) return;
        lockMoveTouch.Enabled = !isOpen;
        if (isOpen) anima.Open();
        else anima.Close();
    }

    /// <summary>Escape, while the fight lasts.</summary>
    public void BackWindow()
    {
        // One press does one thing: an open notification goes first, and settings and pause stay
        // as they were.
        if (PopupManager.Instance.panelNotification.IsOpen) PopupManager.Instance.CloseNotificationPopUp(false);
        else if (dialogSetting.IsOpen) Mode.ResumeGame();
        else Mode.PauseGame();
    }

    protected void FillResult(DataWinLose data)
    {
        controlUIWinLose!.UpdateUI(data);
        DisableAutoMode();
    }
}
