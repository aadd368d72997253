namespace Tavro.Menu;

/// <summary>
/// Knows the window that a button opens. The button stays out of sight while the game does not have it, whoever wants to show it;
/// and its pictures are sent for as soon as the pointer comes, which is a moment before the click.
/// </summary>
public sealed class LeadsTo : Component, IHoverTarget
{
    static readonly TimeSpan workOfFrame = TimeSpan.FromMilliseconds(2);

    public TypeWindowInMainMenu window;

    /// <summary>Where that window leads on to, if it is of no use without.</summary>
    public TypeWindowInMainMenu beyond;

    protected override void OnEnabled()
    {
        if (IsMissing(window) || IsMissing(beyond)) Object.Active = false;
    }

    public void Hover(bool over)
    {
        StopRoutines();
        if (over && Object.ActiveInTree && PanelController.HasTemplate(window)) StartRoutine(SendingFor(PanelController.PathOf(window)));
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

    static bool IsMissing(TypeWindowInMainMenu type) =>
        type != TypeWindowInMainMenu.None && !(SceneMainMenu.controls?.controlsUI.controllerPanel.Has(type) ?? PanelController.HasTemplate(type));
}
