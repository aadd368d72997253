/*
 * Builds a hero's battle numbers in layers. LoadBaseStats makes the attribute objects from the
 * level row and the worn equipment, and the other loaders add bonuses to those objects, so it has
 * to run first. LoadSkillPassive belongs before LoadPowerUps, which scales its percentages by the
 * bonusPercentOfBonusItem set there. Effects held in readonly fields stay the same objects for the
 * controller's whole life, and skills reach them through Grant.
 */
using Tavro.Stat;

namespace Tavro.Fighters;

/// <summary>
/// A hero's numbers for one battle: level and equipment, then skills, accessories and power-ups. Every effect is there
/// from the beginning and sleeps until one of these grants it. It must be the hero's <c>stat</c> before it is filled.
/// </summary>
public sealed partial class StatPlayerController(PlayerController _pController) : StatController
{
    /// <summary>
    /// Null until LoadBaseStats has run, so nothing may pay out gold, experience or combos before
    /// that.
    /// </summary>
    public AddGoldDrop addGoldDrop = null!;
    public AddExpRecieve addExpRecieve = null!;
    public ComboHit comboHit = null!;
    /// <summary>
    /// LoadBaseStats does not make this one, so it can still be null afterwards and has to be
    /// checked before use.
    /// </summary>
    public DongSonDrum? dongSonDrum;

    /// <summary>
    /// An initializer cannot read instance members such as Hero, so these effects are handed the
    /// constructor parameter directly.
    /// </summary>
    public readonly AddHealthGold addHealthGold = new(_pController);
    public readonly MagicArmor magicArmor = new();
    public readonly MagicDamage magicDamage = new(), addMagicDamageAccessory = new();
    public readonly LifeSteal lifeSteal = new();
    public readonly PhilosopherStone philosopherStone = new(_pController);
    public readonly DoubleDash doubleDash = new(_pController);
    public readonly HealthInvincialTime healthInvincialTime = new(_pController);
    public readonly Desolator desolator = new();
    public readonly PlayerPhysicalResistance physicalResistance = new();
    public readonly SpikeArmor spikeArmor = new(_pController);
    public readonly AddStatOneTime oneTimeReduceDefensePlayerEnemy = new(), oneTimeReduceAttackPlayerEnemy = new();
    public readonly TimeAddStatStackCount ancientCrown = new();
    public readonly ReduceStatEnemyInit reduceAttackEnemyInit = new(), reduceDefenseEnemyInit = new(), reduceHealthEnemyInit = new();
    public readonly DropItem dropItem = new();
    public readonly DropGold dropGold = new();
    public readonly DropRateMaterial dropRateMaterial = new();
    public readonly TheLastBullet theLastBullet = new();
    public readonly AttackSpeedTime griffinFeather = new(_pController);
    /// <summary>
    /// One class serves both accessories, and the status moment given here is what tells them
    /// apart.
    /// </summary>
    public readonly OneTimeHealthToDamage excalibur = new(StatusMoment.Pin), brick = new(StatusMoment.Cobble);
    public readonly HolyGrail holyGrail = new(_pController);
    public readonly SnowFlower snowFlower = new();
    public readonly ReduceEnemyHealthLoopTime maskOfSevenSins = new(_pController);
    public readonly CursedDoll cursedDoll = new(_pController);
    public readonly PlayerReduceTimeHealthLoop playerReduceTimeHealthLoop = new(_pController);
    public readonly AddAllStatsStackCount maskOfGreed = new(_pController), pandoraBox = new(_pController);
    public readonly MaskOfEnvy maskOfEnvy = new(_pController);
    public readonly MaskOfLust maskOfLust = new(_pController);
    public readonly TimeBleed katana = new();
    public readonly BlackAcid blackAcid = new(_pController);
    public readonly Summoner summoner = new(_pController);
    public readonly RateMultiMagicDamage rateMultiMagicDamage = new();

    /// <summary>How much stronger power-ups and potions are for this hero.</summary>
    public float bonusPercentOfBonusItem;

    /// <summary>
    /// The cast holds because LoadBaseStats puts a PlayerHealth into health; another kind of health
    /// there would throw.
    /// </summary>
    public PlayerHealth playerHealth => (PlayerHealth)health;

    PlayerController Hero => _pController;

    /// <summary>
    /// Needs the gungnir that LoadBaseStats attaches, as does Dead.
    /// </summary>
    public override void Reset() => gungnir.Reset();

    public override void Dead() => gungnir.Dead();

    /// <summary>
    /// Attributes are replaced here, not adjusted: bonuses given to the old objects are gone, and
    /// the later loaders have to run again. A level attack of 100 and a weapon of 20 make a base of
    /// 120.
    /// </summary>
    public void LoadBaseStats(DataLevel dataLevel, EquipmentController equipmentControl)
    {
        physicalDamage = new PlayerPhysicalDamage(Hero, dataLevel.Attack + Worn(EquipmentType.Weapon).Attack, 0);
        physicalDefense = new PlayerPhysicalDefense(Hero, dataLevel.Def + Worn(EquipmentType.Armor).Defend, 0);
        health = new PlayerHealth(Hero, dataLevel.HpMax + Worn(EquipmentType.Ring).Hp, 0);
        critical = new Critical(dataLevel.Crit + Worn(EquipmentType.Amulet).Critical, 0);
        moveSpeed = new MoveSpeed(dataLevel.Speed, 0);
        attackSpeed = new AttackSpeed(dataLevel.SpeedAttack, 0);
        criticalRate = new CriticalRate(dataLevel.CritRate);
        critResistance = new CritResistance();
        magicResistance = new MagicResistance(dataLevel.reduceMagic);
        dodgeAttack = new DodgeAttack(Hero);
        blockDamage = new BlockDamage(Hero);
        hpToDamageLoop = new PlayerHpToDamageLoop(Hero);

        var mode = ManagerModeBase.Instance;
        addGoldDrop = new AddGoldDrop(mode.ratioGold);
        addExpRecieve = new AddExpRecieve(0);
        // The ratio is a multiplier but a bonus holds only the share on top, hence the minus one:
        // a ratio of 1.5 becomes .5, and a ratio of 1 adds nothing.
        addExpRecieve.AddBonus(new Bonus(0, mode.ratioExp - 1));

        comboHit = Fresh<ComboHit>();
        gungnir = Fresh<Gungnir>();
        // Fresh can only use the constructor without parameters, so the owner is set afterwards.
        gungnir.pController = Hero;

        // The hero needs an entry for each of the four pieces asked for above. The exclamation
        // mark checks nothing at run time, so a missing data row fails as soon as its number is
        // read.
        EquipmentDataLevel Worn(EquipmentType piece) => ObjectDataManager.Instance.equipmentCollection.GetDataLevel(equipmentControl.EquipmentDict[piece])!;
    }

    public void LoadSkillPassive()
    {
        // BoostBonus assigns this only if the hero has that skill, so without the zero a value
        // from an earlier load would live on.
        bonusPercentOfBonusItem = 0;
        foreach (var skill in Hero.skillController.ListSkillPassive)
        {
            var row = skill.DataLevel;
            physicalDamage.AddBonus(new Bonus(row.Attack, row.AttackPer));
            physicalDefense.AddBonus(new Bonus(row.Def, row.DefPer));
            health.AddBonus(new Bonus(row.Heath, row.HeathPer));
            attackSpeed.AddBonus(new Bonus(0, row.attackSpeed));
            // The columns above are read for whatever skill it is; this adds the part that depends
            // on its type.
            SetPassSkillType(skill.TypeName, row);
        }
    }

    /// <summary>
    /// Plain attributes take just the bonus, while chance effects go through Grant and get the
    /// row's rateChange as well. A type without a case changes nothing here.
    /// </summary>
    public void SetPassSkillType(SkillTypeName typeSkill, DataSkillLevel dataSkill)
    {
        var bonus = new Bonus(dataSkill.enumPassive, dataSkill.enumPassivePer);
        switch (typeSkill)
        {
            case SkillTypeName.AddExpRecieve: addExpRecieve.AddBonus(bonus); break;
            case SkillTypeName.AddGoldDrop: addGoldDrop.AddBonus(bonus); break;
            case SkillTypeName.MagicArmor: Grant(magicArmor, bonus, dataSkill.rateChange); break;
            case SkillTypeName.LifeSteal: Grant(lifeSteal, bonus, dataSkill.rateChange); break;
            case SkillTypeName.MagicDamage: Grant(magicDamage, bonus, dataSkill.rateChange); break;
            case SkillTypeName.MoveSpeed: moveSpeed.AddBonus(bonus); break;
            // Only the flat value counts for this one; the row's percentage is not passed on.
            case SkillTypeName.CriticalRate: criticalRate.AddBonus(new Bonus(dataSkill.enumPassive, 0)); break;
            case SkillTypeName.Desolator: Grant(desolator, bonus, dataSkill.rateChange); break;
            // Assigned instead of added, so with several such skills the last one decides.
            case SkillTypeName.BoostBonus: bonusPercentOfBonusItem = dataSkill.enumPassivePer; break;
            case SkillTypeName.SpikeArmor: Grant(spikeArmor, bonus, dataSkill.rateChange); break;
        }
    }

    public void LoadPowerUps()
    {
        // Null and an empty list both end here, before the row for the current map level is looked
        // up.
        if (ManagerModeBase.Instance.dataPowerUp is not { Count: > 0 } bought) return;
        var row = ObjectDataManager.Instance.GetDataPowerUp(MapLevelManager.Instance.GetLevelMap());
        foreach (var id in bought)
            switch (id)
            {
                case 0: Raise(physicalDamage, row.percentDamage); break;
                case 1: Raise(health, row.percentHP); break;
                case 2: Raise(attackSpeed, row.percentSpeed); break;
                case 3: Raise(physicalDefense, row.percentDef); break;
                // An unknown id is logged and skipped, and the remaining ones still count.
                default: Log.Info("ReloadUpdatePowerInGamePlay failed: " + id); break;
            }

        // With a percent of .1 and a bonusPercentOfBonusItem of .5 the attribute gets .1 * 1.5 =
        // .15. Attribute is written with its namespace because System has one too.
        void Raise(Stat.Attribute attribute, float percent) => attribute.AddBonus(new Bonus(0, percent * (1 + bonusPercentOfBonusItem)));
    }

    /// <summary>
    /// Gives one fixed share to damage, health and defence. Unlike Raise it leaves
    /// bonusPercentOfBonusItem out, and attack speed is not touched.
    /// </summary>
    public void LoadPowerUpVideo()
    {
        if (!DataSceneManager.Instance.isPowerUpVideo) return;
        physicalDamage.AddBonus(new Bonus(0, UtilityGame.POWER_UP_VIDEO));
        health.AddBonus(new Bonus(0, UtilityGame.POWER_UP_VIDEO));
        physicalDefense.AddBonus(new Bonus(0, UtilityGame.POWER_UP_VIDEO));
    }

    /// <summary>
    /// The rate is overwritten while the bonus is added, so after two grants to one effect the
    /// later rate holds.
    /// </summary>
    static void Grant(ChanceEffect effect, Bonus bonus, float rate)
    {
        effect.AddBonus(bonus);
        effect.Rate = rate;
    }

    /// <summary>
    /// Takes off the component left by an earlier load, so that the hero starts with a new one and
    /// its state does not carry over. On the first load there is none, and the removal is skipped.
    /// </summary>
    T Fresh<T>() where T : Component, new()
    {
        Hero.Get<T>()?.Remove();
        return Hero.Object.Add<T>();
    }
}
