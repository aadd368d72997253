namespace Tavro.Settings;

/// <summary>Help: the keys, common questions, and the game's pages in the web where it has any.</summary>
public sealed class ControlUIContactUs : AnimatorPanel
{
    public Widget board = null!, contact = null!;
    public Stack columns = null!;
    public SceneObject fanpage = null!, group = null!;

    protected override void OnWake()
    {
        (fanpage.Active, group.Active) = (Addresses.Current.fanpage != "", Addresses.Current.group != "");
        if (Addresses.Current.HasContact) return;
        contact.Object.Active = false;
        board.Size -= new Vector2(contact.Size.X + columns.Gap, 0);
    }

    public void OnClickGotoFacebookFanpage() => FBManager.Instance?.OpenFanpageOnApp();

    public void OnClickGotoFacebookGroup() => FBManager.Instance?.OpenGroupOnApp();
}

/// <summary>A common question in the help's list.</summary>
public sealed class ItemProblem : Component
{
    public Label title = null!;
    [TextKey] public string keyTitle = "", keyQuestion = "", keyAnswer = "";

    protected override void OnWake() => title.Text = Localize.GetLocalizedString(keyTitle);

    public void OnClickProblem()
    {
        if (SceneMainMenu.controls?.controlsUI is not { controlUIQAndA: { } window } menu) return;
        // One answer tells where the saves lie: an account is this desk's own, and moves with its folder.
        var answer = UtilityGame.Format(Localize.GetLocalizedString(keyAnswer), DataFolder.Path);
        window.FillData(Localize.GetLocalizedString(keyTitle), Localize.GetLocalizedString(keyQuestion), answer);
        menu.controllerPanel.OpenPopupAndCloseParent(TypeWindowInMainMenu.QAndA);
    }
}
