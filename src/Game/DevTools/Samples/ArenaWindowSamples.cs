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

    [Sample("UI/PVPMainMenu/Bets")]
    static void Bets()
    {
        AllowBets();
        Versus();
    }

    /// <summary>All the soul that a week allows has been won.</summary>
    [Sample("UI/PVPMainMenu/Bets/Limit")]
    static void Limit()
    {
        GameManager.Instance.dataAccount.betData.totalSoulBetWin = 1_000_000;
        Bets();
    }

    /// <summary>As accounts have them that are older than the game's present rules.</summary>
    static void AllowBets() => GameManager.Instance.dataAccount.betData.IsEnable = true;

    [Sample("UI/PVPMainMenu/Gate")]
    static void Gate()
    {
        Board();
        var arena = Menu.controlUIPvpMainMenu!;
        arena.controlPanelPvp.EnableFindEnemy();
        arena.controlFinding.OnFindingGate();
    }

    [Sample("UI/RewardPVP/Bets")]
    static void PrizeWithBets()
    {
        AllowBets();
        Prize();
    }

    [Sample("UI/RewardPVP")]
    static void Prize()
    {
        var prize = ObjectDataManager.Instance.managerPvpData.listPrizeRankWeekData[1];
        Menu.controlUIPvpReward!.UpdateInfo(prize.minRank, new ServerTime("20261214000000", "20261221000000"), 1640, 12500, -20, prize.listPrizeResources);
        Menu.TryOpen(TypeWindowInMainMenu.RewardPVP);
    }
}
