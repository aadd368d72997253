namespace Tavro.Heroes;

/// <summary>What heroes wear: their own weapons and armours, a ring and an amulet for all, and what each level is worth.</summary>
public sealed class EquipmentCollection
{
    [Authored] Equipment _ring = new();
    [Authored] Equipment _armulet = new();
    [Authored] List<Equipment> _listWeapon = [];
    [Authored] List<Equipment> _listArmor = [];
    [Authored] List<EquipmentDataLevel>? _listEquipmentDataLevel;

    public Equipment Ring { get => _ring; set => _ring = value; }
    public Equipment Armulet { get => _armulet; set => _armulet = value; }

    /// <summary>By hero id.</summary>
    public List<Equipment> ListWeapon => _listWeapon;

    /// <summary>By hero id.</summary>
    public List<Equipment> ListArmor => _listArmor;

    public List<EquipmentDataLevel> ListEquipmentDataLevel
    {
        get => _listEquipmentDataLevel ??= [];
        set => _listEquipmentDataLevel = value;
    }

    public Equipment? GetWeapon(int heroId) => Of(_listWeapon, heroId, "Can't find Weapon of hero Id: ");

    public Equipment? GetArmor(int heroId) => Of(_listArmor, heroId, "Can't find Armor of hero Id: ");

    static Equipment? Of(List<Equipment> list, int heroId, string complaint)
    {
        if (heroId < list.Count) return list[heroId];
        Log.Error(complaint + heroId);
        return null;
    }

    /// <summary>The row of a level; past the end the last one.</summary>
    public EquipmentDataLevel? GetDataLevel(int level)
    {
        level = Math.Max(level, 0);
        var rows = ListEquipmentDataLevel;
        if (level < rows.Count) return rows[level];
        var complaint = "Equip data is not exist: " + level;
        if (rows.Count == 0)
        {
            Log.Error(complaint);
            return null;
        }
        Log.Warning(complaint);
        return rows[^1];
    }
}

/// <summary>A piece of equipment: how it looks as it grows.</summary>
public sealed class Equipment
{
    [Authored] List<EquipmentLink> _listEquipmentLink = [];

    public List<EquipmentLink> ListEquipmentLink => _listEquipmentLink;

    public string GetLinkIcon(int iconId)
    {
        if (iconId < _listEquipmentLink.Count) return _listEquipmentLink[iconId].Icon;
        Log.Error("Equip link icon is not exist: " + iconId);
        return "";
    }

    public string GetLinkSpine(int spineId)
    {
        if (spineId < _listEquipmentLink.Count) return _listEquipmentLink[spineId].Spine;
        Log.Error("Equip link spine is not exist: " + spineId);
        return _listEquipmentLink[^1].Spine;
    }
}

/// <summary>One look: its picture and its part of the hero's skeleton.</summary>
public sealed class EquipmentLink
{
    public string Icon { get; set; } = "";
    public string Spine { get; set; } = "";
}

/// <summary>The four pieces that every hero wears.</summary>
public enum EquipmentType { None, Weapon, Armor, Ring, Amulet }
