namespace Tavro.Menu;

/// <summary>Says at a button of the menu what has opened behind it, or only that it is new itself, until the player looks there.</summary>
public sealed class FeatureNews : Component
{
    public Label? words;

    /// <summary>Of the window behind the button.</summary>
    public string tab = "";

    /// <summary>The pages to which the player has been led since the game began, perhaps before the bare menu could tell him of them.</summary>
    static readonly WorldSlot<HashSet<(TypeWindowInMainMenu Window, string Tab)>> seen = new(static () => []);

    static ControlUIMainMenu Menu => SceneMainMenu.controls!.controlsUI;

    TypeWindowInMainMenu Window => GetInParents<LeadsTo>()!.window;

    public static void See(TypeWindowInMainMenu window, string tab) => seen.Value.Add((window, tab));

    /// <summary>A player who comes from far may have several at once; the last one is the newest.</summary>
    protected override void OnEnabled()
    {
        if (seen.Value.Contains((Window, tab)))
        {
            Object.Active = false;
            return;
        }
        foreach (var other in GetInParents<Grid>()!.Object.GetAll<FeatureNews>())
            if (other != this)
                other.Object.Active = false;
        words?.Text = UtilityGame.Format(
            Localize.GetLocalizedString("menu_new_feature"), ObjectDataManager.Instance.dictionaryDataUnlock[Get<ButtonUnlock>()!.Id].News);
    }

    protected override void OnFrame()
    {
        if (Menu.controllerPanel.currentWindow == Window) Object.Active = false;
    }

    public void Open()
    {
        if (GetInParents<ButtonWithNotification>() is { } button) button.OnClickButton();
        else Menu.OpenTab(Window, tab);
    }
}
