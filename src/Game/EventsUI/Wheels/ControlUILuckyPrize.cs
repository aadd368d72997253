namespace Tavro.EventsUI;

/// <summary>The choice between the two wheels.</summary>
public sealed class ControlUILuckyPrize : AnimatorPanel
{
    public void OnClickPeasantRraw() => OpenWheel(TypeLuckyPrize.Peasant);

    public void OnClickRoyalDraw() => OpenWheel(TypeLuckyPrize.Royal);

    void OpenWheel(TypeLuckyPrize type)
    {
        if (!IsOpened) return;
        SceneMainMenu.controls!.controlsUI.controlLuckyPrizeWheel!.type = type;
        Manager!.OpenPopupAndCloseParent(TypeWindowInMainMenu.LuckyPrizeWheel);
    }
}

/// <summary>Tells how the wheels work; its template says it all.</summary>
public sealed class ControlUIDescriptionLuckyWheel : AnimatorPanel;
