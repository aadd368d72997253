/*
 * Builds a small main menu in a test world, with three simple windows and the game's own pop-ups.
 * Tests open windows through Windows, press keys with Press, and compare Seen and Heard with what
 * they expect. TestWindow stands in for a real window and lets a test refuse closing or count back
 * presses.
 */
namespace Tavro.Tests;

/// <summary>A window of the kit that notes what happens to it.</summary>
public sealed class TestWindow : AnimatorPanel
{
    public bool Refuses { get; set; }
    public int Backs { get; private set; }

    public override bool CanClose => !Refuses;

    /// <summary>
    /// Only counts: the base class is not called, so the back button alone does not close such a
    /// window.
    /// </summary>
    public override void ProcessBackButton() => Backs++;
}

/// <summary>The main menu with the game's real pop-ups and sounds, and windows of its own.</summary>
sealed class Menu : Run
{
    public readonly PanelController Windows;
    public readonly List<string> Heard = [];

    /// <summary>
    /// Runs once, before the first Menu is made, so that the types of this assembly are known by
    /// then.
    /// </summary>
    static Menu() => TypeNames.Know(typeof(Menu).Assembly);

    public Menu()
    {
        GameWorld.Prepare(World, SharedContent);
        Localize.CurrentLanguage = LanguageType.English;
        var menu = GameWorld.AddScreen(World.Scene).Add("menu");
        Windows = new PanelController();
        menu.Add(Windows);
        var interfaces = new ControlUIMainMenu { controllerPanel = Windows };
        menu.Add(interfaces);
        var leaving = menu.Add("leaving");
        leaving.Active = false;
        menu.Add(new SceneMainMenu { controlsUI = interfaces, controlResource = menu.Add<UIResourceControl>(), leaving = leaving });
        foreach (var type in new[] { TypeWindowInMainMenu.Mail, TypeWindowInMainMenu.Setting, TypeWindowInMainMenu.Event })
            Windows.allPanelMainMenuPrefabs.Add(Template(type));
        Popups.Init();
        // These two frames are already on the clock when a test begins, and exact time checks must
        // subtract them.
        World.Step(2);
    }

    static TestWindow Template(TypeWindowInMainMenu type)
    {
        var window = Templates.Current.Find("Parts/Window")!.CopyAsleep();
        return window.Add(new TestWindow { windowType = type });
    }

    /// <summary>
    /// The cast fails for a window that was not made from a TestWindow template.
    /// </summary>
    public TestWindow this[TypeWindowInMainMenu type] => (TestWindow)Windows.GetControllerUI(type)!;

    public static PopupManager Popups => PopupManager.Instance;

    /// <summary>What can be seen of the windows, the foremost last.</summary>
    public string Seen => string.Join(" ", Windows.allController.Values.Where(static window => window.Alive() && Frame(window).Active)
        .OrderBy(static window => window.Get<Panel>()!.Depth).Select(static window => window.windowType));

    static SceneObject Frame(MainMenuBasePanel window) => window.Object.Find("frame")!;

    /// <summary>
    /// Returns an action to pass as a callback; Heard then shows which callbacks ran and in which
    /// order.
    /// </summary>
    public Action Hear(string word) => () => Heard.Add(word);

    public void Press(Key key)
    {
        // The key is held for one frame and released for another, so that the game sees both
        // changes.
        Input.Current.Press(key);
        World.Step();
        Input.Current.Release(key);
        World.Step();
    }
}
