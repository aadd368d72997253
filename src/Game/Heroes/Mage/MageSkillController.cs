/*
 * Fixes the damage of a spell once per cast and hands it on before the spell starts. UseSkillIndex
 * takes the skill from BeginSkill, stores the result in control.attackMagic and in that spell's
 * own damage object, and only then calls Mage to play it. Were the order reversed, the spell would
 * start with the figure of an earlier cast.
 */
namespace Tavro.Heroes;

/// <summary>Fixes the damage of Ondine's spells when she casts them.</summary>
public sealed class MageSkillController : SkillController
{
    public readonly SkillFireSpiritDamageMagic damageSkillFireSpirit = new();
    public readonly SkillDamageMagic damageSkillEarthSpirit = new(), damageSkillBlackHole = new(), damageSkillChaos = new(), damageSkillWindSpirit = new();

    MageController Mage => (MageController)control;

    /// <summary>
    /// Goes by the numeric order of the enum, so a member put between these two is known too and
    /// needs its own case in UseSkillIndex to be played.
    /// </summary>
    protected override bool Knows(SkillTypeName kind) => kind is >= SkillTypeName.FireSpirit and <= SkillTypeName.Chaos;

    public override void UseSkillIndex(int index)
    {
        if (BeginSkill(index) is not { } item) return;
        StandStill();
        control.soundController.PlayAudioFileSpecial(item.SkillBase.Sound, false);
        // With a multiplier of 2, skill damage 100, passive damage 40 and a share of 0.25 this
        // gives 2 * (100 + 10) = 220: the share cuts only the passive part, luck raises both.
        var damage = control.attackMagic = DrawMultiplier() * (GetSkillDamage(item) + GetPassiveMagicDamage() * ShareOfPassive(item.TypeName));
        switch (item.TypeName)
        {
            case SkillTypeName.FireSpirit:
                (damageSkillFireSpirit.MagicDamage, damageSkillFireSpirit.targetAttack) = (damage, item.DataLevel.targetAttack);
                Mage.PlaySkillFireSpirit(item);
                break;
            case SkillTypeName.EarthSpirit:
                damageSkillEarthSpirit.MagicDamage = damage;
                Mage.PlaySkillEarthSpirit(item);
                break;
            case SkillTypeName.WindSpirit:
                damageSkillWindSpirit.MagicDamage = damage;
                Mage.PlaySkillWindSpirit(item);
                break;
            case SkillTypeName.BlackHole:
                damageSkillBlackHole.MagicDamage = damage;
                Mage.PlaySkillBlackHole(item);
                break;
            case SkillTypeName.Chaos:
                damageSkillChaos.MagicDamage = damage;
                Mage.PlaySkillChaos(item);
                break;
        }
    }

    /// <summary>A spell that hits again and again gets only a part of it each time.</summary>
    static float ShareOfPassive(SkillTypeName kind) => kind switch
    {
        SkillTypeName.FireSpirit => ObjectDataManager.Instance.statsSkillFireSpirit.reduceDamage,
        SkillTypeName.WindSpirit => ObjectDataManager.Instance.statsSkillWindSpirit.reduceDamage,
        SkillTypeName.BlackHole => ObjectDataManager.Instance.statsSkillBlackHole.reduceDamage,
        _ => 1,
    };

    float DrawMultiplier()
    {
        var luck = control.statPlayer.rateMultiMagicDamage;
        // At a rate of 0.2 a draw of 0.19 multiplies and one of 0.2 does not.
        if (!luck.Enable || RandNumber.Random01() >= luck.Rate) return 1;
        ManagerModeBase.Instance.SetTextMultiDamage(control.posShowLostHp.Position, luck.Multiplier);
        return luck.Multiplier;
    }
}
