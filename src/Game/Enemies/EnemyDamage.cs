/*
 * Hits go both ways through this code. EnemyGetDamage builds the one an enemy deals, from its
 * character's damage and the power of the collider that lands it. EnemyTakeDamage receives one:
 * DoAction picks who bears it and how the enemy reacts, while Wound works out the loss and hands
 * it to the base class. The two buffs only write a bonus on the enemy, and set it back to 0 when
 * they end.
 */
namespace Tavro.Enemies;

/// <summary>Turns a hit into lost health and a reaction.</summary>
public sealed class EnemyTakeDamage(BaseCharacterController control) : TakeDamage(control)
{
    EnemyController Enemy => (EnemyController)control;

    public override void DoAction()
    {
        var (enemy, hit) = (Enemy, value);
        if (enemy.isDead) return;
        if (enemy.conToChangeMode2) enemy.countHit++;
        enemy.GetHurtColor();
        enemy.FeelBlow(hit.isCrit);
        // While the other part lives, it bears the wound, and the child shows no more than its
        // colour and the feel of the blow. Once that part is dead, the child goes on below and is
        // wounded itself.
        if (enemy is { isChild: true, controlerParent: { isDead: false } whole })
        {
            if (hit.canHurt) whole.takeDamage.Execute(hit);
            return;
        }
        enemy.SetAnimatorGetHurt();
        if (hit.canHurt) Wound(enemy, hit);
        if (hit.isCrit) ManagerStateCamera.Instance.AttackShake();
        // Asked again because the wound may have been the last: a dead enemy drops no item, plays
        // no hurt sound and is not pushed into a fall.
        if (enemy.isDead) return;
        if (enemy.useChildSpawn && !hit.isSkill) enemy.DropItemBoss3();
        enemy.soundController.PlayGetHurt();
        if (hit.isFall) enemy.SetFallAndPushBack(hit);
        else enemy.SetFall(hit.isSkill ? 1 : hit.reduceDamage);
    }

    public override void OnTakeAttack() { }

    public override void OnGetAttack() { }

    void Wound(EnemyController enemy, DamageAttack hit)
    {
        // A skill meets magic resistance alone. For a blow, desolatorValue is added after the
        // defence, so the defence does not lessen it: 30 left by the defence and 5 added, at a
        // reduceDamage of .5 and a crit of 2, make 35.
        var damage = hit.isSkill
            ? enemy.stat.magicResistance.GetFinal(hit.damage)
            : (enemy.stat.physicalDefense.GetFinal(hit.damage) + hit.desolatorValue) * hit.reduceDamage * (hit.isCrit ? hit.crit : 1);
        if (!hit.isSkill && hit.characterController is PlayerController) enemy.PostEvent(EventID.PlayerAttackNormalEnemy, enemy);
        // Rounded up and never below 1: 12.1 costs 13, and a blow that the defence swallows whole
        // still costs 1.
        hit.damage = Math.Max(1, MathF.Ceiling(damage));
        value = hit; // An accessory that heard of the hit may have dealt one of its own meanwhile.
        base.DoAction();
    }
}

public sealed class EnemyGetDamage : IGetDamage
{
    public DamageAttack GetDamage(DamageController? control)
    {
        if (control is null) return new DamageAttack();
        var hit = control.characterController.GetDamage(0);
        hit.canHurt = true;
        hit.damage *= control.power;
        hit.isHard = control.power >= EnemyController.HardBlow;
        if (hit.isHard) hit.damage *= ((EnemyController)control.characterController).statEnemy.HardBlow;
        // The division comes after power and the hard blow's factor: 20 at power 1, if that is not
        // hard, with a reduceDamge of 4 gives 5.
        if (control.isChilds) (hit.damage, hit.isSkill) = (hit.damage / control.reduceDamge, control.isSkill);
        return hit;
    }
}

/// <summary>What an aura of attack gives, for whoever wants it without one.</summary>
public sealed class EnemyBuffAttack : BuffAttack
{
    EnemyController Enemy => (EnemyController)control;

    public override IEnumerator<Wait> AddEffect() => Last(EnemyController.AuraAttack * Enemy.stat.physicalDamage.GetFinal(), time);

    public override void Add(float bonus)
    {
        Enemy.bonusAttack = bonus;
        Enemy.ShowGhost(true);
    }

    public override void Remove() => ClearEffect();

    public override void ClearEffect()
    {
        Enemy.bonusAttack = 0;
        Enemy.ShowGhost(false);
    }
}

/// <summary>What an aura of speed gives, for whoever wants it without one.</summary>
public sealed class EnemyBuffSpeed : BuffSpeed
{
    EnemyController Enemy => (EnemyController)control;

    public override IEnumerator<Wait> AddEffect() => Last(EnemyController.AuraAttackSpeed * Enemy.stat.attackSpeed.GetFinal(), time);

    public override void Add(float bonus) => Enemy.bonusSpeedAtk = bonus;

    public override void Remove() => ClearEffect();

    public override void ClearEffect() => Enemy.bonusSpeedAtk = 0;
}
