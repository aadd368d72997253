namespace Tavro.HeroUI;

/// <summary>
/// What would make the selected hero stronger right now, also asked after a battle, where there is no menu. Only gold counts: soul may be kept for a hero.
/// </summary>
public static class HeroGrowth
{
    /// <summary>One that only fills the purse wins no battle.</summary>
    public static bool HasSkill => Array.Exists(SkillPlayer.ReadTree(), static node => node is { CanRaiseForGold: true, IsForIncome: false });

    public static bool HasGear => EquipmentStat.CanRaiseAny(forGoldOnly: true);

    public static bool HasAccessory => SpareAccessories.ToPutOn is not null;

    /// <summary>Nothing has been done for it yet.</summary>
    public static bool IsGearBare =>
        GameManager.Instance.currentDataPlayer is { itemWeapon.level: 0, itemArmor.level: 0, itemRing.level: 0, itemVong.level: 0 };

    /// <summary>The window to begin with; none where nothing can be paid or put on.</summary>
    public static TypeWindowInMainMenu First => HasSkill ? TypeWindowInMainMenu.Skill
        : HasGear ? TypeWindowInMainMenu.Update
        : HasAccessory ? TypeWindowInMainMenu.Accessories
        : TypeWindowInMainMenu.None;
}
