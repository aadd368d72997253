namespace Tavro.HeroUI;

/// <summary>What would make the selected hero stronger right now. It is also asked after a battle, where there is no menu.</summary>
public static class HeroGrowth
{
    public static bool HasGear => EquipmentStat.CanRaiseAny();

    public static bool HasSkill => SkillPlayer.CanRaiseAny(SkillPlayer.ReadTree());

    public static bool HasAccessory => ModeManager.Instance.CanUnlockAccessory && (SpareAccessories.HasOneToWear || ReadyRecipes.Any);

    /// <summary>The window that helps most; none where everything is done. Soul is not counted, since it may be kept for a hero.</summary>
    public static TypeWindowInMainMenu Advice =>
        EquipmentStat.CanRaiseAny(forGoldOnly: true) ? TypeWindowInMainMenu.Update
        : SkillPlayer.CanRaiseAny(SkillPlayer.ReadTree(), forGoldOnly: true) ? TypeWindowInMainMenu.Skill
        : HasAccessory ? TypeWindowInMainMenu.Accessories
        : TypeWindowInMainMenu.None;
}
