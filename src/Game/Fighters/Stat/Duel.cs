namespace Tavro.Stat;

/// <summary>What the stats ask about a fight of hero against hero.</summary>
static class Duel
{
    /// <summary>By then the stats of both stand.</summary>
    const float BothReady = 2;

    public static bool IsOn => ModeManager.Instance is { IsDuel: true };

    public static void SoonAfterStart(Action action)
    {
        if (IsOn) GameManager.Instance.StartDelayMethod(BothReady, action);
    }

    public static PlayerController? OpponentOf(PlayerController hero) =>
        hero.isEnemy ? ManagerModeBase.Instance.GetPlayer() : ManagerModeBase.Instance.GetEnemy();

    public static StatPlayerController? OpposingStats(PlayerController hero)
    {
        var stats = OpponentOf(hero)?.stat as StatPlayerController;
        if (stats is null) Log.Error("Wrong wrong");
        return stats;
    }
}
