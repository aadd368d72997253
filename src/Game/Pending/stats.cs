// Stand-ins for what others are building. Whoever lands the real thing deletes its stand-in here.
namespace Tavro.Fighters
{
    public class InputHandler
    {
        public float timeToNextDash;
    }

    public class PlayerController : BaseCharacterController
    {
        public bool isEnemy, isPlaying;
        public override void InitLevel() { }
        public override void UpdateInfo() { }
        public override void UpdateCharacter(float deltaTime) { }
        public override void SetCritDamage(DamageAttack attackValue) { }
        public SceneObject transformPosAnim = null!, heart = null!;
        public GhostTrail? skeletonGhost;
        public SkillController skillController => null!;
        public InputHandler inputHandler => null!;
        public void SetAnimatorGetHurt() { }
        public void CheckPushBack(DamageAttack value) { }
        public void OnPlayerBeAttacked(BaseCharacterController attacker) { }
    }

    public sealed class Summoner(PlayerController hero)
    {
        public PlayerController Hero => hero;
        public void Init(int level, float timeSpawn, float duration) { }
        public void Run() { }
    }
}

namespace Tavro.Heroes
{
    public abstract class SkillController : Component
    {
        public bool isSK_SkillActiveSpikeArmor;
        public List<SkillDataInGame> ListSkillPassive => [];
        public void GetDamageSkillPassive(DamageAttack damageTake) { }
    }

    public sealed class SkillDataInGame
    {
        public SkillTypeName TypeName { get; set; }
        public DataSkillLevel DataLevel { get; set; } = null!;
    }

    public sealed class EquipmentController
    {
        public Dictionary<EquipmentType, int> EquipmentDict { get; } = [];
    }
}

namespace Tavro.Enemies
{
    public partial class EnemyController
    {
        public bool isBoss;
        public override void InitLevel() { }
        public override void UpdateInfo() { }
        public override void UpdateCharacter(float deltaTime) { }
        public override void SetCritDamage(DamageAttack attackValue) { }
    }

    public sealed class EnemyGetDamage : IGetDamage
    {
        public DamageAttack GetDamage(DamageController? control) => new();
    }

    public sealed class EnemyTakeDamage(BaseCharacterController control) : TakeDamage(control)
    {
        public override void OnTakeAttack() { }
        public override void OnGetAttack() { }
    }
}

namespace Tavro.Battle
{
    public enum TypeBonusInMap { HP, Def, Speed, Atk }

    public static class PendingStageIndex
    {
        public static int GetLevelMap(this MapLevelManager manager) => 0;
    }

    public abstract class ManagerModeBase : Component
    {
        public static ManagerModeBase Instance => World.Current.Scene.GetInChildren<ManagerModeBase>()!;
        public int ratioGold = 1, ratioExp = 1;
        public List<int>? dataPowerUp;
        public List<BaseCharacterController> listEnemies = [], listPlayers = [];
        public PlayerController GetPlayer() => null!;
        public virtual PlayerController? GetEnemy() => null;
        public void AddEnemy(BaseCharacterController c) { }
        public void RemoveEnemy(BaseCharacterController c) { }
        public void SetHpLostInMap(Vector3 position, float damage, bool isCrit) { }
        public void SetHpGainInMap(Vector3 position, float hp) { }
        public void SetDodgeInMap(Vector3 position) { }
        public void SetPowerBuffInMap(Vector3 position) { }
        public void SetCoolDownInputDash(float seconds) { }
        public void OnOffBonusUI(TypeBonusInMap type, bool on, bool isEnemy) { }
        public void GetHurtPlayer() { }
        public void DropReward() { }
        public void DropGoldAccessory(PlayerController hero, Vector3 position) { }
    }
}
