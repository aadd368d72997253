namespace Tavro.Tutorial;

/// <summary>The first level for the weapon.</summary>
public sealed class TutorialUpgradeItem : IdleMenuTutorial
{
    protected override bool IsLearnt =>
        SceneMainMenu.HasHero && (Manager.GetCurrDataPlayerCreated() is not { LvWeapon: 0, LvArmor: 0, LvRing: 0, LvVong: 0 } || IsOutgrown);
}

/// <summary>The first skill of the tree.</summary>
public sealed class TutorialUpgradeSkill : IdleMenuTutorial
{
    protected override bool IsLearnt => SceneMainMenu.HasHero && (Manager.currentDataPlayer.skillData.Exists(static skill => skill.level >= 1) || IsOutgrown);
}
