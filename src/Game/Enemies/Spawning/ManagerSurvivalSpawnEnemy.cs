namespace Tavro.Enemies;

/// <summary>Lets out whomever the clock of survival asks for, as strong as their kind has grown.</summary>
public sealed class ManagerSurvivalSpawnEnemy : ManagerSpawnEnemyBase
{
    protected override void OnStart()
    {
        Rifts?.Open();
        this.RegisterListener(EventID.SpawnEnemySurvival, (_, data) => SpawnEnemy((EnemySurvivalData)data!));
    }

    public void SpawnEnemy(EnemySurvivalData data) =>
        SpawnEnemy(data.id, data.level, data.isSpecial).UpdateSurvivalInfo(data.atk, data.def, data.hp, data.gold, data.exp);
}
