using Tavro.Stat;

namespace Tavro.Enemies;

/// <summary>An enemy's numbers for one life.</summary>
public sealed class StatEnemyController(EnemyController eController) : StatController
{
    /// <summary>No two are quite as fast, so that a pack spreads out.</summary>
    const float SpeedSpread = .2f;

    /// <summary>The boss of the first battle lasts at least so many seconds within reach, all his shapes together.</summary>
    const float FirstFight = 20;

    readonly EnemyController _eController = eController;

    /// <summary>How much more than its power says a hard blow costs.</summary>
    public float HardBlow { get; set; } = 1;

    public void InitStats(DataLevel dataLevel, DataGameDifficult gameDifficult)
    {
        var (row, by) = (dataLevel, gameDifficult);
        var giant = _eController.isSpecial ? ObjectDataManager.Instance.dataSpecialEnemy : null;
        var speed = RandNumber.Random(row.Speed - SpeedSpread, row.Speed + SpeedSpread) + by.moveSpeed;
        moveSpeed = new MoveSpeed(speed * (giant?.specialMoveSpeed ?? 1), 0);
        var most = row.HpMax * by.hp * (giant?.specialHp ?? 1);
        health = _eController.IsFirstBoss ? new SteadyHealth(_eController, most, FirstFight / _eController.Shapes) : new Health(_eController, most, 0);
        physicalDamage = new EnemyPhysicalDamage(row.Attack * by.damage * (giant?.specialAttack ?? 1), 0);
        physicalDefense = new EnemyPhysicalDefense(row.Def * by.def * (giant?.specialDef ?? 1), 0);
        critical = new Critical(row.Crit * by.critDamage * (giant?.specialCritDamage ?? 1), 0);
        criticalRate = new CriticalRate(row.CritRate * by.critRate * (giant?.specialCritRate ?? 1));
        attackSpeed = new AttackSpeed(row.SpeedAttack * by.attackSpeed * (giant?.specialAttackSpeed ?? 1), 0);
        magicResistance = new MagicResistance(row.reduceMagic);
        HardBlow = Math.Min(row.hardBlow, by.hardBlow);
        InitEffects();
    }

    /// <summary>A part of an enemy is worth what the whole is at this moment.</summary>
    public void InitStats(EnemyController parentController)
    {
        var whole = parentController.stat;
        moveSpeed = new MoveSpeed(whole.moveSpeed.GetFinal(), 0);
        health = new Health(_eController, whole.health.GetFinal(), 0);
        physicalDamage = new EnemyPhysicalDamage(whole.physicalDamage.GetFinal(), 0);
        physicalDefense = new EnemyPhysicalDefense(whole.physicalDefense.GetFinal(), 0);
        critical = new Critical(whole.critical.GetFinal(), 0);
        criticalRate = new CriticalRate(whole.criticalRate.GetFinal());
        attackSpeed = new AttackSpeed(whole.attackSpeed.GetFinal(), 0);
        magicResistance = new MagicResistance(whole.magicResistance.GetFinal());
        HardBlow = parentController.statEnemy.HardBlow;
        InitEffects();
    }

    /// <summary>What the mode adds to all its enemies, or takes from them after a defeat.</summary>
    public void NeftStats(float multiplier)
    {
        var bonus = new Bonus(0, multiplier);
        health.AddBonus(bonus);
        physicalDamage.AddBonus(bonus);
        physicalDefense.AddBonus(bonus);
    }

    public void UpdateSurvivalInfo(float atkIncrease, float defIncrease, float hpIncrease, float ratio)
    {
        physicalDamage.BaseValue += atkIncrease * ratio;
        physicalDefense.BaseValue += defIncrease * ratio;
        health.BaseValue += hpIncrease * ratio;
        SetFullHp();
    }

    public override void Reset() => gungnir.Reset();

    public override void Dead() => gungnir.Dead();

    void InitEffects()
    {
        hpToDamageLoop = new HpToDamageLoop(_eController); // The gnats sting only in the arena, as their text says.
        gungnir = _eController.Object.GetOrAdd<Gungnir>();
        gungnir.pController = _eController;
        Reset();
    }
}

/// <summary>For an enemy that the hero's gnats are to sting.</summary>
public sealed class EnemyHpToDamageLoop(BaseCharacterController pController) : HpToDamageLoop(pController)
{
    public override void Run()
    {
        _eController = ManagerModeBase.Instance?.GetPlayer();
        base.Run();
    }
}

/// <summary>An enemy's level; its experience is what it pays.</summary>
public sealed class EnemyLevel(List<DataLevel> listDataLevel) : CharacterLevel(listDataLevel)
{
    public override void SetCurrentExp(float value) => ExpCurrent = value;
}

/// <summary>An enemy's numbers without a level.</summary>
public sealed record DataEnemy(float HpMax, float MpMax, float Attack, float Def, float Speed, float SpeedAttack, float Crit, float CritRate);
