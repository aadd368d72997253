/*
 * Shows the round, the map's level and the reward's level, a bar for bosses and rare enemies, and
 * the wheel with its prize. Enemies reach the bar through the events that Serve listens to. The
 * wheel's path runs from OpenPanelSpin to OpenPanelSpinReward, and ClosePanelSpinReward then
 * leaves for the main menu.
 */
namespace Tavro.BattleUI;

/// <summary>The HUD behind the trick door: the round, and how hard and how rich it is.</summary>
public sealed class ControlUITrickMode : ControlUIModeBase
{
    public Label txtRound = null!, txtLevelMap = null!, txtLevelReward = null!;
    public SceneObject? warningBoss;
    public ControlUIBossHP processBossHp = null!;

    public ControlSpinTrickMode controlSpinTrickMode = null!;
    public SpinRewardController spinRewardController = null!;

    /// <summary>Frames that take the wheel's place: it closes while the first is open. The wheel and its prize bring their own.</summary>
    public UIAniamtionOnOff dialogSpin = new(), dialogSpinReward = new();

    protected override void OnStart()
    {
        base.OnStart();
        // After this the bar is hidden, until ShowProcessHp gets a boss or a rare enemy.
        processBossHp.Serve(this, ShowProcessHp);
    }

    public override void UpdateUI()
    {
        Uncover();
        if (GameManager.Instance.IsActiveAutoMode) EnableAutoMode();
    }

    public override void SetValueWinLose(DataWinLose data) => FillResult(data);

    public override void ShowWarning(EnemyController e)
    {
        // Rare enemies fall through to the base, which has the warning for them.
        if (e is { isBoss: true, isSpecial: false }) warningBoss?.Active = true;
        else base.ShowWarning(e);
    }

    public void ShowProcessHp(EnemyController e)
    {
        if (!e.isBoss && !e.isSpecial) return;
        processBossHp.Object.Active = true;
        processBossHp.Init(e);
    }

    public void OpenPanelSpin() => controlSpinTrickMode.Open();

    public void ClosePanelSpin() => controlSpinTrickMode.Close();

    public void OpenPanelSpinReward()
    {
        // The wheel has to go before its prize takes the screen.
        ClosePanelSpin();
        spinRewardController.Open();
    }

    public void ClosePanelSpinReward()
    {
        // The cast holds because this HUD serves that mode; under another one it would throw.
        spinRewardController.Close();
        ((ManagerTrickMode)Mode).BackMainMenu();
    }

    public void BackGameOver()
    {
        // A frame that is already closed is skipped, so this can be called whichever of the two is
        // open.
        AnimationPopup(dialogSpinReward, false);
        AnimationPopup(dialogSpin, false);
    }

    public void SetUiRound(int round) => txtRound.Text = round.ToString();

    public void ResetUiMapReward() => txtLevelMap.Text = txtLevelReward.Text = "";

    public void SetUiLevelMap(string lvMap) => txtLevelMap.Text = lvMap;

    public void SetUiLevelReward(string lvReward) => txtLevelReward.Text = lvReward;
}
