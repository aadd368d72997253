namespace Tavro.Tutorial;

/// <summary>The first level for the weapon.</summary>
public sealed class TutorialUpgradeItem : IdleMenuTutorial
{
    protected override bool IsLearnt =>
        Manager.GetCurrDataPlayerCreated() is { } hero && hero.LvWeapon + hero.LvArmor + hero.LvRing + hero.LvVong > 0 || IsOutgrown;
}

/// <summary>The first skill of the tree.</summary>
public sealed class TutorialUpgradeSkill : IdleMenuTutorial
{
    protected override bool IsLearnt => Manager.currentDataPlayer.skillData.Exists(static skill => skill.level >= 1) || IsOutgrown;
}
