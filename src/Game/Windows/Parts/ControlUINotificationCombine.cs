/*
 * Puts a question to the player and runs the callback of the answer: Init stores text and
 * callbacks, and a click calls Leave first and goes on only if that returns true.
 */
namespace Tavro.Windows;

/// <summary>Asks before two accessories become one.</summary>
public sealed class ControlUINotificationCombine : AnimatorPanel
{
    public Label descript = null!;
    public Action? actionNo;
    public Action? actionYes;
    public Action? actionVideoFinish;
    public Action? actionVideoFalse;

    /// <summary>
    /// Replaces all callbacks, so none is left from an earlier question; with null, that answer
    /// only leaves.
    /// </summary>
    public void Init(string des, Action? actionYes, Action? actionVideoFinish, Action? actionVideoFalse, Action? actionNo)
    {
        descript.Text = des;
        this.actionYes = actionYes;
        this.actionVideoFinish = actionVideoFinish;
        this.actionVideoFalse = actionVideoFalse;
        this.actionNo = actionNo;
    }

    public void OnClickYes()
    {
        if (Leave()) actionYes?.Invoke();
    }

    public void OnClickNo()
    {
        if (Leave()) actionNo?.Invoke();
    }
}
