namespace Tavro.Menu;

/// <summary>The buttons of the two festivals. The menu keeps them itself, so that their windows are only made when they are opened.</summary>
public sealed partial class SceneMainMenu
{
    static Season Midwinter => ObjectDataManager.Instance.seasonNoel;
    static Season Harvest => ObjectDataManager.Instance.seasonHaloween;

    void WatchSeasons()
    {
        CheckSeasons();
        CallEvery(ShowSeasons, 1, 1);
    }

    /// <summary>A festival that ends while the menu is open stays until it opens again.</summary>
    public void CheckSeasons()
    {
        (Manager.isEndNoelEvent, Manager.isEndHaloweenEvent) = (Midwinter.IsOver, Harvest.IsOver);
        controlsUI.controlPanelRight.SetActiveNoelButton(!Manager.isEndNoelEvent);
        controlsUI.controlPanelRight.SetActiveHaloweenButton(!Manager.isEndHaloweenEvent);
        ShowSeasons();
    }

    /// <summary>The fair's keys come and go in many windows, and none of them tells.</summary>
    void ShowSeasons()
    {
        var right = controlsUI.controlPanelRight;
        if (!Manager.isEndHaloweenEvent) ShowTimeLeft(right.buttonHaloween, Harvest.timeToEnd);
        if (Manager.isEndNoelEvent) return;
        ShowTimeLeft(right.buttonNoel, Midwinter.timeToEnd);
        right.SetNotiNoel(MidwinterFair.HasSomethingWaiting);
    }

    static void ShowTimeLeft(ButtonWithNotificationAndTime button, TimeSpan left)
    {
        button.timeTag.Active = left < ButtonWithNotificationAndTime.LastDay;
        button.timeRemainingText.Text = left > TimeSpan.Zero ? $"{left.Days:00}d:{left.Hours:00}:{left.Minutes:00}:{left.Seconds:00}" : "-";
    }
}
