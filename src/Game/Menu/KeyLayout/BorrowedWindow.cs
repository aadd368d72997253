namespace Tavro.Menu;

/// <summary>Shows a window of the usual main menu as a panel of the one that goes by keys.</summary>
public sealed class BorrowedWindow : Component
{
    public TypeWindowInMainMenu kind;

    MainMenuBasePanel? window;

    protected override void OnEnabled()
    {
        window ??= Make();
        window.CloseNotPlayAnimation();
        window.Open();
    }

    MainMenuBasePanel Make()
    {
        var made = Templates.Current.Make(PanelController.PathOf(kind), Object)!;
        // The menu has purses and a way back of its own.
        made.Find("header")!.Active = false;
        return made.Get<MainMenuBasePanel>()!;
    }
}
