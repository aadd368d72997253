/*
 * Keeps the damage of one cast with the dragon, so that its hits do not change with what the hero
 * casts later.
 */
namespace Tavro.Heroes;

/// <summary>Rowan's wyrm, which flies on when he has long turned to other things.</summary>
public sealed class SkillFireDragon : SkillEffect
{
    public SkillObjectController skillController = null!;
    public FireDragonDamageController damageControl = null!;

    public void Init()
    {
        // Comes first, since it sets the characterController that the next line reads.
        Init(skillController.characterController);
        damageControl.DamageMagic = characterController.attackMagic;
    }
}

public sealed class FireDragonDamageController : DamageControllerBase
{
    [Live] public float DamageMagic { get; set; }

    public override DamageAttack? GetDamage() =>
        characterController is null ? null : new DamageAttack { damage = DamageMagic, isSkill = true, canHurt = true, reduceDamage = 1 };
}
