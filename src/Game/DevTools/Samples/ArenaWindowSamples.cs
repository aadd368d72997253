namespace Tavro.DevTools;

/// <summary>The arena's windows, with what the sample player's own server tells.</summary>
static class ArenaWindowSamples
{
    static ControlUIMainMenu Menu => SceneMainMenu.controls!.controlsUI;

    [Sample("UI/PVPMainMenu")]
    static void Board()
    {
        JoinCheck.TakeName(GameManager.Instance.currentDataPlayer.Name);
        ServerManager.Instance!.GetTimeArena();
        Menu.TryOpen(TypeWindowInMainMenu.PVPMainMenu);
    }

    [Sample("UI/PVPMainMenu/Versus")]
    static void Versus()
    {
        Board();
        Menu.controlUIPvpMainMenu!.OnClickFind();
    }

    [Sample("UI/PVPMainMenu/Gate")]
    static void Gate()
    {
        Board();
        var arena = Menu.controlUIPvpMainMenu!;
        arena.controlPanelPvp.EnableFindEnemy();
        arena.controlFinding.OnFindingGate();
    }

    [Sample("UI/RewardPVP")]
    static void Prize()
    {
        var prize = ObjectDataManager.Instance.managerPvpData.listPrizeRankWeekData[1];
        Menu.controlUIPvpReward!.UpdateInfo(prize.minRank, new ServerTime("20261221000000", "20261228000000"), 1640, 12500, -20, prize.listPrizeResources);
        Menu.TryOpen(TypeWindowInMainMenu.RewardPVP);
    }
}
