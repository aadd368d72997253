/*
 * Describes a fighter by hero, levels, skills and accessories, with the equipment levels reachable
 * by type as well as by field.
 */
namespace Tavro.DesignData;

/// <summary>A fighter made ready for a trial or a lesson.</summary>
public sealed class DataPlayerObj
{
    public int heroId;
    public int heroLevel;
    public int weaponLevel;
    public int armorLevel;
    public int ringLevel;
    public int amuletLevel;
    public string heroName = "";
    public int skinId;
    public List<int> listSkills = [];
    public List<int> listAccessories = [];

    public void SetEquipmentLevel(EquipmentType type, int level)
    {
        // Keeps the level from 0 to the maximum, so -3 is stored as 0. Writing the fields directly
        // skips this limit.
        level = Math.Clamp(level, 0, UtilityGame.MAX_EQUIPMENT_LEVEL);
        switch (type)
        {
            case EquipmentType.Weapon: weaponLevel = level; break;
            case EquipmentType.Armor: armorLevel = level; break;
            case EquipmentType.Ring: ringLevel = level; break;
            case EquipmentType.Amulet: amuletLevel = level; break;
        }
    }

    /// <summary>
    /// A type without a field reads as 0, just as SetEquipmentLevel ignores it.
    /// </summary>
    public int GetEquipmentLevel(EquipmentType type) => type switch
    {
        EquipmentType.Weapon => weaponLevel,
        EquipmentType.Armor => armorLevel,
        EquipmentType.Ring => ringLevel,
        EquipmentType.Amulet => amuletLevel,
        _ => 0,
    };
}
