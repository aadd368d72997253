namespace Tavro.Menu;

/// <summary>Knows the window that a button opens. Its pictures are sent for as soon as the pointer comes, which is a moment before the click.</summary>
public sealed class LeadsTo : Component, IHoverTarget
{
    static readonly TimeSpan workOfFrame = TimeSpan.FromMilliseconds(2);

    public TypeWindowInMainMenu window;

    /// <summary>For the main menu's own buttons; others have something to do first.</summary>
    public void Open()
    {
        var windows = SceneMainMenu.controls!.controlsUI.controllerPanel;
        windows.OpenPopupAndKeepParent(window);
        if (windows.currentWindow == window) (windows.GetControllerUI(window) as IHoldsGifts)?.ShowGift();
    }

    public void Hover(bool over)
    {
        StopRoutines();
        if (over && Object.ActiveInTree && window != TypeWindowInMainMenu.None) StartRoutine(SendingFor(PanelController.PathOf(window)));
    }

    static IEnumerator<Wait> SendingFor(string template)
    {
        var ahead = new Preloader();
        ahead.Template(template);
        while (!ahead.IsDone)
        {
            yield return Wait.Frame;
            ahead.Work(workOfFrame);
        }
    }
}
