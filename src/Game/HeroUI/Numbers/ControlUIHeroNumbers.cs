namespace Tavro.HeroUI;

/// <summary>All that counts for the selected hero in a fight. It opens from the three numbers that are always seen.</summary>
public sealed class ControlUIHeroNumbers : AnimatorPanel
{
    public CellList lines = null!;

    public static void Show() => SceneMainMenu.controls?.controlsUI.controllerPanel.OpenPopupAndKeepParent(TypeWindowInMainMenu.HeroNumbers);

    public override void OpenPanelOnly()
    {
        base.OpenPanelOnly();
        lines.Show(HeroNumbers.OfSelected(), static (HeroNumberRow row, HeroNumber line) => row.Show(line));
        var view = lines.GetInParents<ScrollView>()!;
        view.LeaveForBar(lines.Get<Widget>()!.Size.Y > view.Get<Widget>()!.Size.Y);
        view.ResetPosition();
    }
}
