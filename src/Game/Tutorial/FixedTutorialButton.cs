/*
 * Forwards a tutorial step's click to the main menu's own handlers, looked up anew on each call. A
 * panel that is null makes the call do nothing, but the menu scene's controls must already exist.
 */
namespace Tavro.Tutorial;

/// <summary>Does for a step what a control under the overlay would have done.</summary>
public sealed partial class FixedTutorialButton : Component
{
    static ControlUIMainMenu Menu => SceneMainMenu.controls!.controlsUI;

    public void PlayState1_1() => Menu.controlRequestMap?.PlayGame();

    public void ClickSkip() => Menu.controlRequestMap?.SkipButtonOnClick();

    public void Quest() => Menu.controlUIQuestAchievement?.GetInChildren<ControlUIDailyQuest>()?.ClaimFirstQuest();

    public void Achievement() => Menu.controlUIQuestAchievement?.GetInChildren<ControlUIDailyAchievement>()?.ClaimFirstAchievement();

    public void PlaySuvival() => Menu.controlPanelMode?.ButtonPlayOnClick();
}
