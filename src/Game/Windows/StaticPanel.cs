/*
 * Shows and hides a window by switching scene objects, with no animation: opening and closing both
 * end in Show, and Close alone goes on to OpenPanelParent.
 */
namespace Tavro.Windows;

/// <summary>A window that is simply there or not.</summary>
public abstract class StaticPanel : MainMenuBasePanel
{
    public SceneObject panelWindow = null!;
    public SceneObject? layerBg;

    public override bool IsOpened => panelWindow.ActiveInTree;

    public override void Open() => OpenPanelOnly();

    public override void Close()
    {
        ClosePanelOnly();
        OpenPanelParent();
    }

    public override void OpenPanelOnly() => Show(true);

    public override void ClosePanelOnly() => Show(false);

    public override void CloseNotPlayAnimation() => ClosePanelOnly();

    void Show(bool shown)
    {
        panelWindow.Active = shown;
        // The layer is optional and skipped when null or no longer alive; panelWindow must be set.
        if (layerBg.Alive()) layerBg.Active = shown;
    }
}
