using Tavro.DevTools;

namespace Tavro.Tests;

/// <summary>
/// A real stage of Amberwood, with ways to end it that take no skill. It has 240 s, of which more than 191 must be left for three stars and more than 166 for
/// two, and a win with all three pays 30 gold and 30 experience.
/// </summary>
sealed class Campaign(int stage = 0, int level = 1, Action? before = null) : RealBattle<ManagerPVEMode>(new SamplePlayer(Level: level), () =>
{
    Numbers.SetFares();
    Numbers.SetBattle();
    var row = MapLevelManager.Instance.GetDataStageRaw(0, stage);
    (row.timeInMap, row.time3Star, row.time2Star, row.rwGold, row.rwExp) = (240, 191, 166, 30, 30);
    before?.Invoke();
    BattleSamples.Stage(0, stage);
})
{
    public static long Gold => ResourcesUtil.Instance.GetResourceGold();
    public static long Soul => ResourcesUtil.Instance.GetResourceSoul();
    public static long Stamina => ResourcesUtil.Instance.GetResourceStamina();

    /// <summary>All that the saved hero has ever earned.</summary>
    public static long Experience => Total(GameManager.Instance.HeroLv);

    /// <summary>The same of the hero in the battle.</summary>
    public long Earned => Total(Hero.Level);

    static long Total(CharacterLevel level) =>
        (long)level.ExpCurrent + ObjectDataManager.Instance.GetHero(0).ListDataLevel.Take(level.Lv).Sum(static row => (long)row.NextExp);

    /// <summary>Carries the hero from section to section and strikes everybody down, until it holds.</summary>
    public static void Clear(World world, Func<bool> enough) => world.Until(() =>
    {
        var mode = (StageMode)ManagerModeBase.Instance;
        if (enough()) return true;
        if (mode.managerMapBase.SpawnPoint.ElementAtOrDefault(mode.countSpawn) is { isInSpawn: false } next) mode.GetPlayer().Position = next.Position;
        foreach (var enemy in mode.listEnemies.ToList()) enemy.ReduceHealth(Deadly, false);
        return enough();
    }, 200);

    /// <summary>Up to the first frame of the ending.</summary>
    public void Win() => Clear(World, () => Mode.isWinGame);

    public void RunOutOfTime()
    {
        Mode.TotalTimePlay = Mode.timeToFinish - 1;
        World.Until(() => Mode.isFinishGame);
    }

    /// <summary>Until the battle stands still behind a dialog.</summary>
    public double AwaitDialog() => World.Until(() => World.Clock.Scale == 0);
}
