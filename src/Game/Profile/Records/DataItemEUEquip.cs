namespace Tavro.Profile;

/// <summary>One of a hero's four pieces: weapon, armour, ring or amulet.</summary>
public sealed class DataItemEUEquip
{
    public EquipmentType typeItem;

    /// <summary>The kind of hero that it fits; 0 for rings and amulets, which fit all.</summary>
    public int id;

    public int level;

    public DataItemEUEquip() { }

    public DataItemEUEquip(ShortDataItemEUEquip? form)
    {
        if (form is not null) SetInfoItem(form.ti, form.id, form.lv);
    }

    public void SetInfoItem(EquipmentType typeItem, int heroId, int level)
    {
        this.typeItem = typeItem;
        id = heroId;
        this.level = level;
    }
}
