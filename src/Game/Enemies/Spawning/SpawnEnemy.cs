namespace Tavro.Enemies;

/// <summary>
/// Where the enemies of one kind come from. Making it loads their template with all its pictures and sounds, checks it, and fills the
/// pools of the enemy and of what it throws: do that before the battle is seen.
/// </summary>
public sealed class SpawnEnemy
{
    public readonly int idEnemy;
    public readonly SceneObject enemy;

    public SpawnEnemy(int idEnemy)
    {
        this.idEnemy = idEnemy;
        var template = ObjectDataManager.Instance.GetEnemy(idEnemy);
        enemy = template.Object;
        foreach (var fault in EnemyCheck.Told(idEnemy)) Log.Error(fault);
        SmartPool.Instance.Preload(enemy, 1);
    }

    /// <summary>Out of the pool, where it may last have been somebody's child.</summary>
    public SceneObject GetObject()
    {
        var (made, template) = (SmartPool.Instance.Spawn(enemy, Vector3.One).Get<EnemyController>()!, enemy.Get<EnemyController>()!);
        (made.dontCountDie, made.isBoss) = (template.dontCountDie, template.isBoss);
        return made.Object;
    }

    /// <summary>For a boss, who is never used twice.</summary>
    public SceneObject GetNewObject() => enemy.Copy(World.Current.Scene, Vector3.One);
}

/// <summary>The children of an enemy. They count for nothing in the stage.</summary>
public sealed class SpawnChildEnemy
{
    public int idChild;

    /// <summary>At the most: no child is above its parent's level.</summary>
    public int levelChild;

    [Live] public SceneObject objChild = null!;

    public void Init() => objChild = ObjectDataManager.Instance.GetEnemy(idChild).Object;

    public SceneObject GetObjectWithTarget(SceneObject? target, int levelOfParent)
    {
        var child = SmartPool.Instance.Spawn(objChild, Vector3.Zero).Get<EnemyController>()!;
        child.dataLevelConfig = ObjectDataManager.Instance.dataLevelConfigPVE[idChild];
        (child.dontCountDie, child.isSpecial, child.isBoss) = (true, false, false);
        child.Level.SetLevel(Math.Min(levelChild, levelOfParent));
        child.OnSpawn();
        child.UpdateInfo();
        child.RecoveryFullHP();
        child.AimAt(target);
        child.ShowTimeAnim();
        return child.Object;
    }
}
