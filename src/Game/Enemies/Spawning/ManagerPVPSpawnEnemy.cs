namespace Tavro.Enemies;

/// <summary>An arena has no enemies: only the companions of both sides, and on two of its grounds a trap now and then.</summary>
public sealed class ManagerPVPSpawnEnemy : ManagerSpawnEnemyBase
{
    const int FruitMap = 1, IceMap = 2;
    const float FirstTrapAfter = 12, FruitEvery = 10, IceEvery = 5;

    public SceneObject? objTrapFruit, objTrapIce;

    [Live] public int typeMap;

    protected override void OnStart()
    {
        typeMap = ManagerPVPMode.mapId;
        InitTrap();
        CallSpawnTrap();
    }

    public void InitTrap()
    {
        objTrap = typeMap switch { FruitMap => objTrapFruit, IceMap => objTrapIce, _ => null };
        PreloadTraps();
    }

    public void CallSpawnTrap()
    {
        if (objTrap is not null) CallEvery(AutoTrap, FirstTrapAfter, typeMap == IceMap ? IceEvery : FruitEvery);
    }
}
