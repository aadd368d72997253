namespace Tavro.Heroes;

/// <summary>The skills of Rowan and Brunna. Their table says all that they do, but for the storm coat.</summary>
public sealed class SlashSkillController : SkillController
{
    public const string ShockTemplate = "Effects/Brunna/StormCoatShock";

    const float SpikeArmorSeconds = 8;

    public override void UseSkillIndex(int index)
    {
        if (BeginSkill(index) is not { SkillBase: var skill } item) return;
        control.attackMagic = (GetSkillDamage(item) + GetPassiveMagicDamage()) / item.DataLevel.RatioDivisionDamage;
        control.soundController.PlayAudioFileSpecial(skill.Sound, false);
        isAnimChar = skill.IsAnimChar;
        if (skill.IsUseSpeed) control.SetSpeed(SpeedType.AttackSpeed);
        else control.SetSpeed(SpeedType.NormalSpeed, skill.Speed);
        isGhostSkill = skill.IsUseGhost;
        if (isGhostSkill && control.skeletonGhost is { } ghost) (ghost.Tint, ghost.Emitting) = (skill.GhostColor, true);
        if (item.TypeName == SkillTypeName.LightningArmor)
        {
            sk_SkillActiveSpikeArmor = new SkillPassEquip(item.DataLevel);
            control.buffController.buffSpikeArmor?.Execute(SpikeArmorSeconds, 0);
        }
        if (skill.IsUseObj) UseObject(item);
        else UseAnim(item);
    }

    /// <summary>An object does the work, and the hero is free at once.</summary>
    public void UseObject(SkillDataInGame item)
    {
        var skill = item.SkillBase;
        if (skill.ObjectId < control.listObjectSkill.Count)
        {
            var made = SmartPool.Instance.Spawn(control.listObjectSkill[skill.ObjectId], control.Position, control.Object.LocalRotation);
            var hub = made.Get<SkillObjectController>()!;
            hub.characterController = control;
            hub.RunEvent();
        }
        Release();
        control.playerSpine.PlayGesture(skill.NameAnimChar);
    }

    /// <summary>The hero's animation does the work, and its end ends the skill.</summary>
    public void UseAnim(SkillDataInGame item)
    {
        var skill = item.SkillBase;
        if (!control.skeletonAnimation.Has(skill.NameAnimChar) || skill.Speed <= 0 && !skill.IsUseSpeed)
        {
            // Nothing would ever end it.
            Log.Error($"{item} has no animation that runs");
            Release();
            return;
        }
        StandStill();
        if (isAnimChar) control.playerSpine.PlaySkill(item);
        else PlayLoop(skill, skill.Time);
    }

    /// <summary>The storm coat's answer to a hit.</summary>
    public void SetActiveSpikeArmor(BaseCharacterController e, float weight)
    {
        if (e.typePlayer == TypeCharacter.Pet || sk_SkillActiveSpikeArmor is not { } coat) return;
        if (StrikeBack(e, weight * (PhysicalDamage * coat.ValuePercent + coat.Value), passesMagicArmor: false))
            OneShot.Show(Templates.Current.Get(ShockTemplate), e.Position with { Z = 0 });
    }
}
