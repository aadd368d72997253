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

    public void SetEquipment(EquipmentType type, int level)
    {
        if (EquipmentDict.ContainsKey(type)) EquipmentDict[type] = Possible(level);
        else Log.Error("Equipment is not exist");
    }

    void AddEquipment(EquipmentType type, int level)
    {
        if (!EquipmentDict.TryAdd(type, Possible(level))) Log.Error("Equipment is exist");
    }

    /// <summary>An opponent's levels come from the server.</summary>
    static int Possible(int level) => Math.Clamp(level, 0, EquipmentStat.LastLevel);
}
