namespace Tavro.Windows;

/// <summary>Lets the button on its object close the window or pop-up that it lies on, and a click beside that do the same.</summary>
public sealed class ClosesWindow : Component
{
    protected override void OnStart()
    {
        Get<Button>()?.OnClick.Add(Close);
        GetInParents<Panel>()?.Object.Children.FirstOrDefault(static part => part.Name == "ground")?.Get<PressBlocker>()?.OnClick.Add(Close);
    }

    void Close()
    {
        if (GetInParents<MainMenuBasePanel>() is { } window) window.Close();
        else PopupManager.Instance.CloseAllPopups();
    }
}
