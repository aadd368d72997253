/*
 * Brings enemies, traps and companions into a battle and puts each in its place, while subclasses
 * decide when that happens and may alter the enemy that SpawnEnemy returns. An enemy is fetched by
 * id, given its level data, then placed by SetPosition according to its own typeSpawn. The field
 * spawnLeft carries the side from one enemy to the next. Companions go through SetPet, which ties
 * them to the hero or to his opponent in a duel and places them at their owner. Traps fall at a
 * random spot between the gates.
 */
namespace Tavro.Enemies;

/// <summary>Where an enemy appears: at the sides in turn, in the air, anywhere, at one of several points, at the gates in turn, at the hero.</summary>
public enum TypeSpawnEnemy { LEFT_RIGHT, TOP, BOTTOM, GROUND, GATE, POSPLAYER }

public sealed class PosSpawnEnemy
{
    public TypeSpawnEnemy typeSpawn;
    public SceneObject? position;
}

/// <summary>Brings enemies and companions into a battle, and puts them in their places.</summary>
public class ManagerSpawnEnemyBase : Component
{
    const float TrapMargin = 2;
    const int TrapsReady = 2;

    static readonly WorldSlot<ManagerSpawnEnemyBase?> current = new();

    public SceneObject posSpawnEnemyLeft = null!;
    public SceneObject posSpawnEnemyRight = null!;

    /// <summary>Holds the rifts that the enemies come out of.</summary>
    public SceneObject? HellGate;

    public SceneObject? posCollLock;
    public SceneObject posGateLeft = null!;
    public SceneObject posGateRight = null!;
    public List<SceneObject> listSpawnGround = [];
    public SceneObject? objTrap;
    public float zTrap = EnemyController.OutOfSight;
    public float timeSpawnTrap = 20;

    /// <summary>Those that appear anywhere keep this far from both sides.</summary>
    public float rangePadding = 10;

    [Live] public SpawnPointEnemy? listTurnEnemy;
    /// <summary>
    /// The side of the next enemy. LEFT_RIGHT, GATE and BOTTOM share it, so a gate enemy also turns
    /// the side for the next LEFT_RIGHT one.
    /// </summary>
    [Live] public bool spawnLeft;
    [Live] public bool isFinish;

    PlayerController? eController;

    /// <summary>The one in charge now.</summary>
    public static ManagerSpawnEnemyBase controls
    {
        get => current.Value!;
        set => current.Value = value;
    }

    /// <summary>The hero on the other side of a duel.</summary>
    public PlayerController EController => SetEnemy();

    public SceneObject ETransform => EController.transformPosAnim;

    /// <summary>
    /// Null without a HellGate, hence the ?. at its callers.
    /// </summary>
    protected Rifts? Rifts => HellGate?.GetOrAdd<Rifts>();

    static PlayerController Hero => ManagerModeBase.Instance.GetPlayer();

    /// <summary>
    /// The last manager to wake takes the slot, so controls needs one that has woken.
    /// </summary>
    protected override void OnWake() => controls = this;

    // ---- enemies ----

    public virtual EnemyController SpawnEnemy(int id, int level, bool isSpecial)
    {
        var enemy = ManagerModeBase.Instance.InstanceEnemy(id).Get<EnemyController>()!;
        // An id without level data fails here, before the enemy is set up or placed.
        enemy.dataLevelConfig = ObjectDataManager.Instance.dataLevelConfigPVE[id];
        enemy.OnSpawn();
        enemy.UpdateInfoSpawn(level, isSpecial);
        SetPosition(enemy);
        // Needs SetPosition first, as the rift opens at the X given there.
        if (enemy.typeSpawn == TypeSpawnEnemy.LEFT_RIGHT) Rifts?.LetOut(enemy.positionX);
        return enemy;
    }

    public virtual void SetPosition(EnemyController enemy)
    {
        var (left, ground) = (spawnLeft, posSpawnEnemyRight.Position.Y);
        // The goal matters only to a passing boss; the others use just the place. GROUND needs at
        // least one entry in listSpawnGround.
        var (place, goal) = enemy.typeSpawn switch
        {
            TypeSpawnEnemy.LEFT_RIGHT => left ? (posSpawnEnemyLeft.Position, posSpawnEnemyRight) : (posSpawnEnemyRight.Position, posSpawnEnemyLeft),
            TypeSpawnEnemy.GATE => left ? (posGateLeft.Position, posGateRight) : (posGateRight.Position, posGateLeft),
            TypeSpawnEnemy.BOTTOM => (new Vector3(AnywhereX(), ground, 0), left ? posGateRight : posGateLeft),
            TypeSpawnEnemy.TOP => (new Vector3(AwayFromHeroX(), enemy.flyHeight, 0), Hero.transformPosAnim),
            TypeSpawnEnemy.GROUND => (listSpawnGround[RandNumber.Random(0, listSpawnGround.Count)].Position, Hero.transformPosAnim),
            _ => (new Vector3(Hero.positionX, ground, 0), Hero.transformPosAnim),
        };
        // X and Y come from the chosen place, but its Z is always replaced.
        enemy.Position = place with { Z = EnemyController.OutOfSight };
        if (enemy.IsPassingBoss) enemy.AimAt(goal);
        if (enemy.isBoss) (enemy.posGateLeft, enemy.posGateRight) = (posGateLeft.Position, posGateRight.Position);
        // Except for BOTTOM, targetTransform must be set by now.
        if (enemy.typeSpawn != TypeSpawnEnemy.BOTTOM) enemy.Face(enemy.targetTransform!.Position.X);
        else if (left) enemy.FlipCharacterAsDefault();
        else enemy.FlipEnemy();
        if (enemy.typeSpawn is TypeSpawnEnemy.LEFT_RIGHT or TypeSpawnEnemy.BOTTOM or TypeSpawnEnemy.GATE) spawnLeft = !left;
    }

    /// <summary>On a field that is narrower than both paddings, its middle.</summary>
    float AnywhereX()
    {
        var (left, right) = (posSpawnEnemyLeft.Position.X, posSpawnEnemyRight.Position.X);
        // Sides at 0 and 40 with padding 10 give 10 to 30; sides at 0 and 12 cut the padding to 6,
        // so both ends meet at 6.
        var padding = Math.Min(rangePadding, (right - left) / 2);
        return RandNumber.Random(left + padding, right - padding);
    }

    /// <summary>Who begins overhead would strike before anybody had looked up.</summary>
    float AwayFromHeroX()
    {
        var (x, middle) = (AnywhereX(), (posSpawnEnemyLeft.Position.X + posSpawnEnemyRight.Position.X) / 2);
        // A draw on the hero's half is mirrored across the middle. With sides at 0 and 40 and the
        // hero at 30, 28 becomes 12 and 15 stays.
        return x > middle == Hero.positionX > middle ? 2 * middle - x : x;
    }

    // ---- traps ----

    protected void PreloadTraps()
    {
        if (objTrap is not null) SmartPool.Instance.Preload(objTrap, TrapsReady);
    }

    /// <summary>It is put on the ground: a fall is part of its entrance.</summary>
    public void AutoTrap()
    {
        // Checked on every call, so a repeating timer may keep running after isFinish is set.
        if (isFinish || objTrap is null) return;
        // Gates at -20 and 20 give -18 to 18.
        var x = RandNumber.Random(posGateLeft.Position.X + TrapMargin, posGateRight.Position.X - TrapMargin);
        SmartPool.Instance.Spawn(objTrap, new Vector3(x, ManagerMapBase.Instance.groundY, zTrap));
    }

    // ---- companions ----

    public PetController SpawnPet(bool isEnemy) => SetPet(isEnemy, OwnerOn(isEnemy).id);

    public PetController SpawnSummoner(bool isEnemy) => SetPet(isEnemy, UtilityGame.SUMMONER_ID);

    public PetController SetPet(bool isEnemy, int id)
    {
        var pet = ManagerModeBase.Instance.InstancePet(id).Get<PetController>()!;
        pet.playerController = OwnerOn(isEnemy);
        pet.autoController = null!;
        pet.autoController.aiBase.mController = pet.playerController;
        pet.InitUpdateInfo();
        pet.autoController.aiBase.EnableAI();
        // Listeners hear of the pet before it is placed at its owner.
        this.PostEvent(EventID.SpawnPet, pet);
        SetPosition(pet, isEnemy);
        return pet;
    }

    public void SetPosition(PetController pet, bool isEnemy)
    {
        pet.targetTransform = OwnerOn(isEnemy).transformPosAnim;
        pet.Position = isEnemy
            ? new Vector3(ETransform.Position.X, posSpawnEnemyRight.Position.Y, 0)
            : new Vector3(Hero.positionX, ManagerModeBase.Instance.groundY, 0);
    }

    /// <summary>
    /// Looked up once and kept; a null result is not kept, so the next call asks again.
    /// </summary>
    public PlayerController SetEnemy() => eController ??= ManagerModeBase.Instance.GetEnemy()!;

    PlayerController OwnerOn(bool isEnemy) => isEnemy ? EController : Hero;
}
