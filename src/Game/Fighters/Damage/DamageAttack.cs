namespace Tavro.Fighters;

/// <summary>One hit, as the attacker made it. Each victim works on a copy.</summary>
public class DamageAttack
{
    public float damage;

    /// <summary>What the hero's passive skills add to a skill. It is only shown; the skill has counted it already.</summary>
    public float damageMagic;

    /// <summary>It has healed its attacker, which is shown on the victim.</summary>
    public bool isDrain;

    public bool isCrit;
    public float crit;

    /// <summary>It was an enemy's hard blow, which had its sign.</summary>
    public bool isHard;

    /// <summary>It knocks an enemy down.</summary>
    public bool isFall;

    /// <summary>Without this it takes no health.</summary>
    public bool canHurt;

    /// <summary>Only magic resistance lessens it.</summary>
    public bool isSkill;

    public bool isPushBack;
    public float distancePushBack;

    /// <summary>The attacker, if there is one.</summary>
    public BaseCharacterController? characterController;

    /// <summary>Added after the defence.</summary>
    public float desolatorValue;

    /// <summary>The victim's magic armour does not heal on it.</summary>
    public bool isMagicArmorResist;

    /// <summary>A factor after the defence. Whoever makes a plain hit must set it, or the hit takes a single point.</summary>
    public float reduceDamage;

    public virtual DamageAttack Clone() => (DamageAttack)MemberwiseClone();
}
