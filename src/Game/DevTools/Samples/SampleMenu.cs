namespace Tavro.DevTools;

/// <summary>The real main menu, for whoever wants to see something in it.</summary>
public static class SampleMenu
{
    /// <summary>The menu asks its server and builds itself in its first moments.</summary>
    const float Settling = .25f;

    public static PanelController Windows =>
        SceneMainMenu.controls?.controlsUI?.controllerPanel ?? throw new InvalidOperationException("The main menu is not open.");

    /// <summary>The window of this kind, made if need be but not opened.</summary>
    public static T Window<T>(TypeWindowInMainMenu kind) where T : MainMenuBasePanel => Windows.GetPanelControl<T>(kind)!;

    /// <summary>Goes to the main menu, and does this there.</summary>
    public static void Open(Action then) => World.Current.ChangeScene(() =>
    {
        var menu = Templates.Current.Get(SceneManager.PathOf(NameScene.mainMenu)).CopyAsleep();
        menu.Name = nameof(NameScene.mainMenu);
        menu.Add(new Visitor { Then = then });
        return menu;
    });

    /// <summary>A page that belongs into another window gets a plain one around it.</summary>
    public static void OpenPage(string page, string title)
    {
        var window = Templates.Current.Get("Gallery/PageWindow").CopyAsleep();
        window.GetInChildren<Localize>(true)!.localizationKey = title;
        window.GetInChildren<ClipPlayer>(true)!.Object.Find("field")!.Add(Templates.Current.Get(page).CopyAsleep());
        Windows.allPanelMainMenuPrefabs.Add(window.Add(new EmptyWindow { windowType = TypeWindowInMainMenu.Shop }));
        Windows.OpenPopupAndKeepParent(TypeWindowInMainMenu.Shop);
    }

    sealed class EmptyWindow : AnimatorPanel;

    sealed class Visitor : Component
    {
        public required Action Then { get; init; }

        protected override void OnStart() => CallLaterInRealTime(Then, Settling);
    }
}
