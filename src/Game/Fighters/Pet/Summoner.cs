namespace Tavro.Fighters;

/// <summary>Where the companions of one kind come from.</summary>
public sealed class SpawnPet(int idPet)
{
    public int idPet { get; } = idPet;
    public SceneObject pet { get; } = ObjectDataManager.GetPet(idPet)!.Object;

    public SceneObject GetObject() => SmartPool.Instance.Spawn(pet, Vector3.Zero);
}

/// <summary>The accessory that calls a small friend again and again, until the scene changes.</summary>
public sealed class Summoner(PlayerController _pController)
{
    public int Level { get; private set; }

    /// <summary>Seconds that the friend stays.</summary>
    public float Duration { get; private set; }

    public float TimeSpawn { get; private set; }
    public bool IsRunning { get; private set; }

    public void Init(int level, float timeSpawn, float duration) => (Level, TimeSpawn, Duration) = (level, timeSpawn, duration);

    public void Run()
    {
        if (IsRunning) return;
        IsRunning = true;
        GameManager.Instance.StartDelayMethod(TimeSpawn, LoopRegen);
    }

    void LoopRegen()
    {
        if (!_pController.Alive()) return;
        if (_pController.isPlaying) ManagerSpawnEnemyBase.controls?.SpawnSummoner(_pController.isEnemy);
        GameManager.Instance.StartDelayMethod(TimeSpawn, LoopRegen);
    }
}

/// <summary>The accessory's friend.</summary>
public sealed class SummonerController : PetController
{
    protected override void GetInfoSkill()
    {
        var summoner = playerController.statPlayer.summoner;
        Level.SetLevel(summoner.Level);
        (timeLife, timeChangeRate, percentRate) = (summoner.Duration, 0, 1);
    }
}
