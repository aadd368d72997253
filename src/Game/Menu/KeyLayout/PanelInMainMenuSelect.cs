namespace Tavro.Menu;

/// <summary>A panel that is shown while its key is the menu's.</summary>
public sealed class PanelInMainMenuSelect : SelectBase
{
    /// <summary>Brings the panel in when it plays forwards.</summary>
    public ClipPlayer? anima;

    public SceneObject? window;
    public SceneObject? bg;

    protected override void OnStart() => InitSelect(UiMainMenuController.Instance.controller);

    protected override void Normal() => UnSelect();

    protected override void Select() => Show(true);

    protected override void UnSelect() => Show(false);

    void Show(bool isShown)
    {
        anima?.Play(isShown);
        window?.Active = isShown;
        bg?.Active = isShown;
    }
}

/// <summary>A tab that stands out while its key is the menu's.</summary>
public sealed class TabBottonMainMenu : SelectBase
{
    public SceneObject outLineButton = null!;

    protected override void OnStart() => InitSelect(UiMainMenuController.Instance.controller);

    protected override void Normal() => UnSelect();

    protected override void Select() => outLineButton.Active = true;

    protected override void UnSelect() => outLineButton.Active = false;
}
