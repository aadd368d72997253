/*
 * Shows the game manager's test mode and the player's figures, read anew each frame, and passes
 * its buttons on to the main menu and its top panel. It keeps no copy of the mode, so a switch
 * made elsewhere shows here by the next frame.
 */
namespace Tavro.Developer;

/// <summary>The desk's page of the test mode: its switch, and the main menu's own cheats beside what they change.</summary>
public sealed class TestModePage : Component
{
    public Toggle isOn = null!;
    public TextField ipLevelHack = null!, ipLadderPointHack = null!, ipVipHack = null!;
    public Label level = null!, ladderPoints = null!, membership = null!, soul = null!, frameRate = null!;

    /// <summary>Holds what does nothing outside the test mode.</summary>
    public SceneObject cheats = null!;

    static GameManager Manager => GameManager.Instance;
    static SceneMainMenu Menu => SceneMainMenu.controls!;
    static ControlUIPanelTop Top => Menu.controlsUI.controlUITop;

    /// <summary>
    /// Lends the typed fields to the top panel, whose own methods are called below. The main menu
    /// must already exist when this page wakes.
    /// </summary>
    protected override void OnWake() => (Top.ipLevelHack, Top.ipLadderPointHack, Top.ipVipHack) = (ipLevelHack, ipLadderPointHack, ipVipHack);

    protected override void OnEnabled() => OnFrame();

    protected override void OnFrame()
    {
        isOn.On = Manager.isTest;
        foreach (var button in cheats.GetAll<Button>()) button.Usable = Manager.isTest;
        level.Text = $"{Manager.HeroLv.UILevel}";
        ladderPoints.Text = $"{ResourcesUtil.Instance.GetResourceLadderPoint()}";
        membership.Text = $"{(int)Manager.GetMaxPremiumUser()}";
        soul.Text = $"{ResourcesUtil.Instance.GetResourceSoul()}";
        frameRate.Text = $"{Host.FrameRate}";
    }

    public void Switch()
    {
        // TurnOnCheat flips the mode instead of setting it, so it may run only when toggle and
        // mode differ: on against off flips once, and a repeated call finds them equal.
        if (isOn.On != Manager.isTest) World.Scene.GetInChildren<CheatController>()!.TurnOnCheat();
    }

    public void SetLevelHero() => Top.SetLevelHero();

    public void SetLadderPoint() => Top.SetLadderPoint();

    public void SetVip() => Top.SetVip();

    public void BuySoul(int pack) => Menu.BuySoulDoneInShop(pack);

    public void SetFrameRate() => Menu.SetFrameRate();
}
