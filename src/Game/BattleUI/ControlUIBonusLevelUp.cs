/*
 * Opens and closes a panel and keeps the two levels it was given; Close tells PopupManager only
 * about a panel that was open.
 */
namespace Tavro.BattleUI;

/// <summary>Shows what new levels have brought.</summary>
public sealed class ControlUIBonusLevelUp : Component
{
    public UIAniamtionOnOff panel = new();

    [Live] public int lv1;
    [Live] public int lv2;

    public void Open(int lv1, int lv2)
    {
        (this.lv1, this.lv2) = (lv1, lv2);
        if (!panel.IsOpen) panel.Open();
    }

    public void Close()
    {
        if (!panel.IsOpen) return;
        panel.Close();
        PopupManager.Instance.Closed(PopupType.BonusLevelUp);
    }
}
