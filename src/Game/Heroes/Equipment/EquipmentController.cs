/*
 * Keeps one level for each equipment type, filled from the battle data and changed by type
 * afterwards; a duplicate or unknown type is logged and leaves the levels as they were.
 */
namespace Tavro.Heroes;

/// <summary>The levels of the four pieces that a hero wears in battle.</summary>
public sealed class EquipmentController
{
    public Dictionary<EquipmentType, int> EquipmentDict { get; } = [];

    public void AddEquipment(DataPlayerInGamePlay data)
    {
        AddEquipment(EquipmentType.Weapon, data.w);
        AddEquipment(EquipmentType.Armor, data.a);
        AddEquipment(EquipmentType.Ring, data.r);
        AddEquipment(EquipmentType.Amulet, data.v);
    }

    /// <summary>
    /// Changes only a type that AddEquipment has already put in, so that must come first.
    /// </summary>
    public void SetEquipment(EquipmentType type, int level)
    {
        if (EquipmentDict.ContainsKey(type)) EquipmentDict[type] = level;
        else Log.Error("Equipment is not exist");
    }

    void AddEquipment(EquipmentType type, int level)
    {
        if (!EquipmentDict.TryAdd(type, level)) Log.Error("Equipment is exist");
    }
}
