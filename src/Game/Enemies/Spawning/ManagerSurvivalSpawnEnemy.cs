namespace Tavro.Enemies;

/// <summary>Lets out whomever the clock of survival asks for, as strong as their kind has grown.</summary>
public sealed class ManagerSurvivalSpawnEnemy : ManagerSpawnEnemyBase
{
    /// <summary>
    /// Each kind is drawn a hair before the last, and all of them behind the hero. Mixed as they come, nearly everybody would be a draw
    /// call for another page.
    /// </summary>
    const float KindsApart = .0005f;

    protected override void OnStart()
    {
        Rifts?.Open();
        this.RegisterListener(EventID.SpawnEnemySurvival, (_, data) => SpawnEnemy((EnemySurvivalData)data!));
    }

    public override EnemyController SpawnEnemy(int id, int level, bool isSpecial)
    {
        var enemy = base.SpawnEnemy(id, level, isSpecial);
        enemy.skeletonAnimation.Behind = ObjectDataManager.Instance.GetEnemy(id).Get<Skeleton>()!.Behind - id * KindsApart;
        return enemy;
    }

    public void SpawnEnemy(EnemySurvivalData data) =>
        SpawnEnemy(data.id, data.level, data.isSpecial).UpdateSurvivalInfo(data.atk, data.def, data.hp, data.gold, data.exp);
}
