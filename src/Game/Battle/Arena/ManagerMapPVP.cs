namespace Tavro.Battle;

/// <summary>An arena: one screen wide, in one of several looks, and a potion is thrown in every few seconds.</summary>
public class ManagerMapPVP : ManagerMapBase
{
    public SceneObject posGateLeft = null!, posGateRight = null!, posStartEnemy = null!;
    public List<SceneObject> positionDropBonus = [];

    /// <summary>Holds the scenery.</summary>
    public SceneObject map = null!;

    SceneObject? scenery;

    protected override void OnStart()
    {
        base.OnStart();
        SetPosCamera();
    }

    /// <summary>The window may change its shape at any time; in a high one the scenery grows to fill it.</summary>
    protected override void OnFrame() => map.LocalScale = new Vector2(ManagerStateCamera.Instance.ShowBothGates());

    public override void SetPosCamera() => ManagerStateCamera.Instance.UpdatePosGate(posGateLeft.Position.X, posGateRight.Position.X);

    public virtual void UpdateMap(int mapId)
    {
        PutUp(mapId);
        CancelCalls(nameof(DropBonusItem));
        CallEvery(DropBonusItem, ManagerPVPMode.TimeDropBonusItem, ManagerPVPMode.TimeDropBonusItem);
    }

    protected void PutUp(int mapId)
    {
        typeGround = TypeGround.Normal;
        scenery?.Destroy();
        scenery = Templates.Current.Get($"Map/PVP/Bg{mapId + 1}").Copy(map);
    }

    public void DropBonusItem() =>
        PlayerAI.itemBonus = ManagerModeBase.Instance.DropBonus(positionDropBonus[RandNumber.Random(0, positionDropBonus.Count)].Position, true);
}
