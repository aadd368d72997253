/*
 * Works out what a hit costs a hero. Execute in the base copies the hit into value, and DoAction
 * lessens that copy in place: a skill by magic resistance alone, a plain hit through Lessen. Both
 * then pass through Suffer, whose base call takes the health from value, so every step has to
 * change that same object.
 */
namespace Tavro.Fighters;

public sealed class PlayerTakeDamage(BaseCharacterController control) : TakeDamage(control)
{
    PlayerController Hero => (PlayerController)control;

    StatPlayerController Stats => (StatPlayerController)control.stat;

    public override void DoAction()
    {
        // Thorns may answer thorns, and then this receiver takes another hit before it is done with this one.
        var hit = value;
        Flinch(hit);
        if (hit.isSkill)
        {
            hit.damage = Stats.magicResistance.GetFinal(hit.damage);
            Suffer(hit);
            return;
        }
        // The armour heals by the damage as it stands before the defence, and does so before the
        // loss is taken.
        if (Stats.magicArmor.Enable && !hit.isMagicArmorResist && Stats.magicArmor.GetGainHealth(hit.damage * hit.reduceDamage) is > 0 and var gain)
            Hero.AddHealth(gain);
        Lessen(hit);
        Suffer(hit);
        if (hit.characterController is { } attacker) Hero.OnPlayerBeAttacked(attacker, hit.reduceDamage);
    }

    /// <summary>It is counted first, since the last one ends the battle.</summary>
    void Suffer(DamageAttack hit)
    {
        if (Hero is { CanHurt: true, isEnemy: false })
        {
            var distance = hit.characterController is { } attacker ? Math.Abs(attacker.Position.X - Hero.Position.X) : 0;
            // No more is counted than the hero has left: a hit of 50 at 20 health adds 20.
            ManagerModeBase.Instance.toll.Add(hit, Math.Min(hit.damage, Stats.health.Hp), distance);
        }
        base.DoAction();
    }

    public override void OnTakeAttack() => Stats.playerHealth.AddWhenBeAttacked();

    public override void OnGetAttack() => Stats.playerHealth.AddWhenAttack();

    void Flinch(DamageAttack hit)
    {
        if (!Hero.isAttack) Hero.playerSpine.GetHurt();
        Hero.SetAnimatorGetHurt();
        Hero.CheckPushBack(hit);
        Hero.GetHurtColor();
        if (!Hero.isEnemy) ManagerModeBase.Instance.GetHurtPlayer();
    }

    void Lessen(DamageAttack hit)
    {
        // Held at 0 so that bonusDef cannot eat into desolatorValue. With 60 left by the defence,
        // a bonusDef of 10, a desolatorValue of 10 and a reduceDamage of 0.5, the hit becomes 30.
        var through = Math.Max(0, Stats.physicalDefense.GetFinal(hit.damage) - Hero.bonusDef);
        hit.damage = Math.Max(1, (through + hit.desolatorValue) * hit.reduceDamage);
        if (hit.isCrit) hit.damage *= hit.crit = Stats.critResistance.GetFinal(hit.crit);
        hit.damage = Stats.physicalResistance.GetFinal(hit);
        hit.damage = Stats.blockDamage.GetFinal(hit.damage, hit.characterController);
        hit.damage = Stats.dodgeAttack.GetFinal(hit.damage);
    }
}
