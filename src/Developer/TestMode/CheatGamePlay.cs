namespace Tavro.Developer;

/// <summary>The cheats of a battle, which are there only if it began in the test mode.</summary>
public sealed class CheatGamePlay : Component
{
    const int Seconds = 10;

    protected override void OnWake()
    {
        if (!GameManager.Instance.isTest) Object.Destroy();
    }

    public void OnClickCheatTime() => ManagerModeBase.Instance.TotalTimePlay += Seconds;

    public void OnClickCheatHealthPlayer()
    {
        var hero = ManagerModeBase.Instance.GetPlayer();
        hero.ReduceHealth(hero.stat.health.GetFinal() / 10, false);
    }
}
