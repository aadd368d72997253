/*
 * Compares the hero's attack, defence and health with what they would be after the offer, and
 * passes the answer on. The longer Open keeps the callbacks and calls the shorter one, which fills
 * the rows. The continue and close buttons shut the window first and then invoke their callback.
 */
namespace Tavro.BattleUI;

/// <summary>Offers to be stronger in the next battle for watching a video.</summary>
public sealed class ControlUIPowerUpVideo : Component
{
    const int PercentAfter = 120;

    public UIAniamtionOnOff panelPowerUpVideo = new();
    public StatPowerUp atk = null!, def = null!, hp = null!;
    public Action? actionContinue, actionClose, actionWatchVideoFinish, actionWatchVideoFalse;

    protected override void OnWake() => panelPowerUpVideo.Hide();

    /// <summary>
    /// The callbacks are stored before the check for an open panel, so a second call still replaces
    /// them.
    /// </summary>
    public void Open(Action? actionContinue, Action? actionClose, Action? actionWatchVideoFinish, Action? actionWatchVideoFalse)
    {
        (this.actionContinue, this.actionClose) = (actionContinue, actionClose);
        (this.actionWatchVideoFinish, this.actionWatchVideoFalse) = (actionWatchVideoFinish, actionWatchVideoFalse);
        Open();
    }

    public void Open()
    {
        // An open panel keeps the numbers it was opened with.
        if (panelPowerUpVideo.IsOpen) return;
        Get<Panel>()!.BringToFront();
        panelPowerUpVideo.Open();
        var stats = GameManager.Instance.GetHeroStat();
        Preview(atk, stats[Stat.StatType.PhysicalDamage]);
        Preview(def, stats[Stat.StatType.PhysicalDefense]);
        Preview(hp, stats[Stat.StatType.Health]);
    }

    /// <summary>
    /// Multiplying comes before dividing, as whole numbers would lose the rest: 57 gives 6840 / 100
    /// = 68, while 57 / 100 would already be 0.
    /// </summary>
    static void Preview(StatPowerUp row, long value) => row.Show(value, value * PercentAfter / 100);

    public void Close()
    {
        if (!panelPowerUpVideo.IsOpen) return;
        panelPowerUpVideo.Close();
        PopupManager.Instance.Closed(PopupType.PowerUpVideo);
    }

    public void OnClickContinue()
    {
        Close();
        actionContinue?.Invoke();
    }

    public void OnClickClose()
    {
        Close();
        actionClose?.Invoke();
    }

    /// <summary>Nothing in the game opens this offer, and no video is set aside for it.</summary>
    public static void OnClickWatchVideo() { }
}
