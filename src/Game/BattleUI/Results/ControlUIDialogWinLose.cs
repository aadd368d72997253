namespace Tavro.BattleUI;

/// <summary>The buttons of the campaign's result.</summary>
public sealed partial class ControlUIDialogWinLose : Component
{
    /// <summary>After a loss they lead to where the hero can become stronger.</summary>
    public Button buttonAccessories = null!, buttonUpdateChar = null!, buttonUpdateSkill = null!;

    /// <summary>Whoever always fights again would not see the menu's own dots, and lose with a full purse.</summary>
    public SceneObject gearDot = null!, skillDot = null!, accessoryDot = null!;

    public Arranger gridStronger = null!;
    public SceneObject? shareFacebookObj;

    public static ManagerPVEMode managerPVEMode => (ManagerPVEMode)ManagerModeBase.Instance;

    protected override void OnEnabled()
    {
        gridStronger.Object.Active = !managerPVEMode.isWinGame;
        (gearDot.Active, skillDot.Active, accessoryDot.Active) = (HeroGrowth.HasGear, HeroGrowth.HasSkill, HeroGrowth.HasAccessory);
        buttonAccessories.Object.Active = ModeManager.Instance.CanUnlockAccessory;
        gridStronger.Reposition();
    }

    public static void OnClickReplayButton()
    {
        managerPVEMode.ReplayGame();
        AnalyticManager.LogClick("PVE_Replay_Result");
    }

    public static void OnClickGrowButton()
    {
        managerPVEMode.GrowFirst();
        AnalyticManager.LogClick("PVE_Grow_Result");
    }

    public static void OnClickNextButton()
    {
        managerPVEMode.NextToMap();
        AnalyticManager.LogClick("PVE_Next_Result");
    }

    public static void OpenStronger() => ManagerModeBase.Instance.OpenStronger();

    public static void OpenAccessories() => managerPVEMode.OpenAccessories();

    public static void OpenUpdateChar() => managerPVEMode.OpenUpgradeChar();

    public static void OpenUpdateSkill() => managerPVEMode.OpenUpgradeSkill();

    public IEnumerator<Wait> ShowButtonShareFacebook()
    {
        yield return Wait.RealSeconds(1);
        shareFacebookObj?.Active = true;
    }

    /// <summary>There is no such button to set up.</summary>
    public static void SetButtonTakeScreenshot() { }
}
