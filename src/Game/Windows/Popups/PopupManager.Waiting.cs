namespace Tavro.Windows;

/// <summary>
/// Covers the screen while a request runs: for a second at least, or it would only flicker, and for 45 at most. Both
/// in real time, or a game that stands still would be locked.
/// </summary>
public sealed partial class PopupManager
{
    const float LeastSeconds = 1, MostSeconds = 45;

    public void OpenWaiting(string content)
    {
        if (!controlUIWaiting.Alive() || !panelWaiting.Alive()) return;
        controlUIWaiting.canCloseWaiting = false;
        controlUIWaiting.lbWaiting.Text = content;
        panelWaiting.Active = true;
        CallLaterInRealTime(CloseWatingOnTimeOut, MostSeconds);
        CallLaterInRealTime(CanCloseWaiting, LeastSeconds);
    }

    /// <summary>Before its first second is over the panel stays, and the callback waits with it; asked twice, it goes at once.</summary>
    public void CloseWaiting(Action? callback = null)
    {
        if (!controlUIWaiting.Alive()) return;
        if (!controlUIWaiting.canCloseWaiting)
        {
            controlUIWaiting.canCloseWaiting = true;
            controlUIWaiting.callback = callback;
            return;
        }
        controlUIWaiting.callback = null;
        if (panelWaiting.Alive()) panelWaiting.Active = false;
        CancelCalls(nameof(CloseWatingOnTimeOut));
        CancelCalls(nameof(CanCloseWaiting));
        callback?.Invoke();
    }

    void CanCloseWaiting()
    {
        CancelCalls(nameof(CanCloseWaiting)); // Opened twice, the panel need not wait twice.
        if (controlUIWaiting!.canCloseWaiting) CloseWaiting(controlUIWaiting.callback);
        else controlUIWaiting.canCloseWaiting = true;
    }

    void CloseWatingOnTimeOut() => CloseWaitingAtOnce();

    /// <summary>For what begins the moment its reply is there. The panel fades in late, so a quick reply never shows it.</summary>
    public void CloseWaitingAtOnce()
    {
        controlUIWaiting?.canCloseWaiting = true;
        CloseWaiting();
    }
}
