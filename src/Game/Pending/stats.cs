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
        /// <summary>
        /// The null! only quiets the compiler: both are null until someone assigns them, so that
        /// must come before the first use.
        /// </summary>
        public SceneObject transformPosAnim = null!, heart = null!;
        /// <summary>
        /// May be null, so test it before use.
        /// </summary>
        public GhostTrail? skeletonGhost;
        public SkillController skillController => null!;
        public InputHandler inputHandler => null!;
        public void SetAnimatorGetHurt() { }
        public void CheckPushBack(DamageAttack value) { }
        public void OnPlayerBeAttacked(BaseCharacterController attacker) { }
    }

    /// <summary>
    /// The hero is given once and cannot be exchanged; another hero needs another Summoner.
    /// </summary>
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
        /// <summary>
        /// Builds a new empty list on each read, so anything added to the result is gone at the
        /// next read.
        /// </summary>
        public List<SkillDataInGame> ListSkillPassive => [];
        public void GetDamageSkillPassive(DamageAttack damageTake) { }
    }

    public sealed class SkillDataInGame
    {
        public SkillTypeName TypeName { get; set; }
        /// <summary>
        /// Starts as null despite its type; set it when creating the object, before anything reads
        /// the level.
        /// </summary>
        public DataSkillLevel DataLevel { get; set; } = null!;
    }

    public sealed class EquipmentController
    {
        /// <summary>
        /// The dictionary itself cannot be replaced from outside, only its entries changed.
        /// </summary>
        public Dictionary<EquipmentType, int> EquipmentDict { get; } = [];
    }
}
