/*
 * Begins a skill of the archer: it checks the slot, works out the damage and then starts the
 * matching PlaySkill method. The results lie in SkillDamageMagic holders, which ArcherController
 * reads later, when arrows fly or effects are armed. So each holder must be filled before its
 * skill is played. BreakOff takes the archer back to plain shots and shuts the slide's box.
 */
namespace Tavro.Heroes;

/// <summary>Shares out the damage of Sylas's skills among their arrows.</summary>
public sealed class ArcherSkillController : SkillController
{
    /// <summary>
    /// The holders are made once and refilled; each keeps its last number until its skill is used
    /// again.
    /// </summary>
    public readonly SkillDamageMagic damageSkillArrowRain = new(), damageSkillChargeShot = new(), damageSkillMultiShot = new();
    public readonly SkillDamageMagic damageSkillSlideCombo = new(), damageSkillTyphoonBlow = new();

    ArcherController Archer => (ArcherController)control;

    /// <summary>
    /// This relies on the order of SkillTypeName: a kind placed between these two counts as known
    /// and then needs a case in UseSkillIndex.
    /// </summary>
    protected override bool Knows(SkillTypeName kind) => kind is >= SkillTypeName.ArrowRain and <= SkillTypeName.TyphoonBlow;

    public override void UseSkillIndex(int index)
    {
        // BeginSkill gives null when the skill can't begin, and then nothing has been changed
        // here.
        if (BeginSkill(index) is not { } item) return;
        StandStill();
        // The total takes in attackMagic as it stands now, before the slide or the whirlwind
        // writes a new value there.
        var (total, design) = (GetPassiveMagicDamage() + control.attackMagic, ObjectDataManager.Instance);
        switch (item.TypeName)
        {
            case SkillTypeName.ArrowRain:
                // A total of 100 with five arrows gives 20 each. That is the share for one turn,
                // so three turns of the rain hold 300 in all.
                damageSkillArrowRain.MagicDamage = total / design.statsSkillArrowRain.NumberBullet;
                Archer.PlaySkillArrowRain(item);
                break;
            case SkillTypeName.ChargeShot:
                damageSkillChargeShot.MagicDamage = total;
                Archer.PlaySkillChargeShot(item);
                break;
            case SkillTypeName.MultiShot:
                damageSkillMultiShot.MagicDamage = total / design.statsSkillMultiShot.NumberBullet;
                Archer.PlaySkillMultiShot(item);
                break;
            case SkillTypeName.SlideCombo:
                // The slide has two numbers. With a total of 100, RateLastShot .5 and SlideDamage
                // 4, the armed effects get 100 * .5 = 50 and attackMagic gets 100 / 4 = 25: the
                // first multiplies, the second divides.
                damageSkillSlideCombo.MagicDamage = total * design.statsSkillSlideCombo.RateLastShot;
                control.attackMagic = total / design.statsSkillSlideCombo.SlideDamage;
                Archer.PlaySkillSlideComboStart(item);
                break;
            case SkillTypeName.TyphoonBlow:
                control.attackMagic = damageSkillTyphoonBlow.MagicDamage = total;
                Archer.PlaySkillTyphoonBlow(item);
                break;
        }
    }

    /// <summary>However a skill ends, the next shot is a plain one.</summary>
    public override void BreakOff()
    {
        // With the box switched off, a late call of PlaySkillSlideComboEnd does nothing, and with
        // Normal set OnLateFrame stops following the animation.
        base.BreakOff();
        (Archer.typeShoot, Archer.slideCombo.Object.Active) = (ArcherSkillType.Normal, false);
    }
}
