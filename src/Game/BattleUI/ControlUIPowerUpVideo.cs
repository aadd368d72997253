/*
 * Opens and closes the panel of an offer and holds the four callbacks that its opener hands over.
 */
namespace Tavro.BattleUI;

/// <summary>Offers to be stronger in the next battle for watching a video.</summary>
public sealed class ControlUIPowerUpVideo : Component
{
    public UIAniamtionOnOff panel = new();

    public Action? actionContinue;
    public Action? actionClose;
    public Action? actionWatchVideoFinish;
    public Action? actionWatchVideoFalse;

    /// <summary>
    /// The callbacks are replaced even while the panel is open, so those of the latest caller
    /// count.
    /// </summary>
    public void Open(Action? actionContinue, Action? actionClose, Action? actionWatchVideoFinish, Action? actionWatchVideoFalse)
    {
        this.actionContinue = actionContinue;
        this.actionClose = actionClose;
        this.actionWatchVideoFinish = actionWatchVideoFinish;
        this.actionWatchVideoFalse = actionWatchVideoFalse;
        if (!panel.IsOpen) panel.Open();
    }

    public void Close()
    {
        // PopupManager hears of a closing only if the panel was open.
        if (!panel.IsOpen) return;
        panel.Close();
        PopupManager.Instance.Closed(PopupType.PowerUpVideo);
    }
}
