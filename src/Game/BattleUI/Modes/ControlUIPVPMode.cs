/*
 * Lets the player choose between the arena and the ladder, whose tabs are refreshed each time the
 * page opens, while the rules are written once at the start. The play buttons hand over to the
 * main menu's own panels.
 */
namespace Tavro.BattleUI;

/// <summary>The choice between the ladder and the arena.</summary>
public sealed class ControlUIPVPMode : AnimatorPanel
{
    public ControlUnlockMode arenaMode = null!, ladderMode = null!;
    public Label pvpRule = null!, ladderRule = null!;

    static SceneMainMenu Hub => SceneMainMenu.controls!;

    protected override void OnStart() => (pvpRule.Text, ladderRule.Text) = (ControlUIPVPMainMenu.Rules, ControlUILadder.Rules);

    public override void OpenPanelOnly()
    {
        base.OpenPanelOnly();
        OpenPanel();
    }

    public void OpenPanel()
    {
        arenaMode.UpdateUnlock();
        ladderMode.UpdateUnlock();
    }

    public void SelectArena() => arenaMode.OnSelectTab();

    public void SelectLadder() => ladderMode.OnSelectTab();

    public void ButtonPlayArenaOnClick() => Hub.controlsUI.controlUIPvpMainMenu?.CalculatorPanelPvpMainMenu();

    public void ButtonPlayLadderOnClick()
    {
        Hub.controlsUI.controlUiLadder!.Calculator();
        // Set and saved before the notifications are checked, so that the check runs on the new
        // state.
        GameManager.Instance.currentDataPlayer.isPlayedLadder = true;
        GameManager.Instance.SaveDataPlayer();
        Hub.controlNotification.CheckNotiPVPMode();
    }
}
