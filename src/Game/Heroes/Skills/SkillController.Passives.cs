namespace Tavro.Heroes;

/// <summary>What lasting skills and accessories add to the hero's hits, and to those that it takes.</summary>
public abstract partial class SkillController
{
    StatPlayerController Stats => control.statPlayer;

    protected float PhysicalDamage => Stats.physicalDamage.GetFinal();

    /// <summary>Each of its two sources comes by chance.</summary>
    public float GetPassiveMagicDamage()
    {
        var bySkill = Stats.magicDamage.Enable ? Stats.magicDamage.GetFinalDamage(PhysicalDamage) : 0;
        return bySkill + (Stats.addMagicDamageAccessory.Enable ? Stats.addMagicDamageAccessory.GetFinalDamage(PhysicalDamage) : 0);
    }

    public void GetDamageSkillPassive(DamageAttack damageTake)
    {
        if (damageTake.isSkill)
        {
            GetPassiveMagicDamage(damageTake);
            return;
        }
        GetPassLifeSteal(damageTake);
        GetPassiveDesolator(damageTake);
    }

    public void GetPassiveMagicDamage(DamageAttack damageTake)
    {
        if (!ModeManager.Instance.IsDuel && GetPassiveMagicDamage() is not 0 and var magic) damageTake.damageMagic = magic;
    }

    public void GetPassiveDesolator(DamageAttack damageTake)
    {
        if (Stats.desolator.Enable) damageTake.desolatorValue = Stats.desolator.GetFinalDamage(damageTake.damage);
    }

    /// <summary>An opponent in the middle of a skill cannot be hurt, so nothing is drawn from him.</summary>
    void GetPassLifeSteal(DamageAttack damageTake)
    {
        damageTake.isDrain = false;
        if (!Stats.lifeSteal.Enable || ModeManager.Instance.IsDuel && Opponent is { isSkill: true }) return;
        var health = Stats.lifeSteal.GetFinalHealth(damageTake.damage * damageTake.reduceDamage);
        damageTake.isDrain = health > 1;
        if (damageTake.isDrain) control.AddHealth(health);
    }

    PlayerController? Opponent => control.isEnemy ? ManagerModeBase.Instance.GetPlayer() : ManagerModeBase.Instance.GetEnemy();

    public void SetPassiveSpikeArmor(BaseCharacterController e, float weight)
    {
        if (e.typePlayer != TypeCharacter.Pet) StrikeBack(e, weight * Stats.spikeArmor.GetFinalDamage(PhysicalDamage), passesMagicArmor: true);
    }

    /// <summary>Answers whether there was any damage to deal.</summary>
    protected bool StrikeBack(BaseCharacterController attacker, float damage, bool passesMagicArmor)
    {
        if (damage <= 0) return false;
        attacker.takeDamage.Execute(
            new DamageAttack { damage = damage, canHurt = true, isSkill = true, isMagicArmorResist = passesMagicArmor, characterController = control });
        return true;
    }
}
