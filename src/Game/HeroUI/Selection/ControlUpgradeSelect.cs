/*
 * Shows the four pieces of equipment and the accessories of the chosen hero. HeroPanel calls
 * UpdateInfo with the hero's record when the choice or the data changes, and each piece is then
 * drawn from its level, each accessory from its id in the inventory.
 */
namespace Tavro.HeroUI;

/// <summary>What the chosen hero wears.</summary>
public sealed class ControlUpgradeSelect : HeroPanel
{
    public ItemUpdradeSelect weapon = new();
    public ItemUpdradeSelect armor = new();
    public ItemUpdradeSelect ring = new();
    public ItemUpdradeSelect vong = new();

    /// <summary>A picture for each place that an accessory can be worn in.</summary>
    public Sprite[] iconAccessory = [];

    /// <summary>The names beside the pictures.</summary>
    public Label[] nameAccessory = [];

    protected override void UpdateInfo(int place, DataCreatePlayerInfo hero)
    {
        Show(weapon, EquipmentType.Weapon, hero, hero.LvWeapon);
        Show(armor, EquipmentType.Armor, hero, hero.LvArmor);
        Show(ring, EquipmentType.Ring, hero, hero.LvRing);
        Show(vong, EquipmentType.Amulet, hero, hero.LvVong);
        // A place beyond the hero's list gets -1, which hides it: with four pictures and two ids,
        // places 2 and 3 are hidden.
        for (var i = 0; i < iconAccessory.Length; i++) ShowAccessory(i, i < hero.IdAccessory.Count ? hero.IdAccessory[i] : -1);
    }

    static void Show(ItemUpdradeSelect piece, EquipmentType type, DataCreatePlayerInfo hero, int level)
    {
        // The look is one number that picks both the icon and the frame; a level without data
        // falls back to look 0.
        var look = ObjectDataManager.Instance.equipmentCollection.GetDataLevel(level)?.IconId ?? 0;
        piece.UpdateInfo(GameManager.GetIcon(type, hero.idPlayer, look), level);
        piece.frame?.ShowGear(look);
    }

    void ShowAccessory(int place, int idOnInventory)
    {
        var icon = iconAccessory[place];
        icon.Object.Active = idOnInventory >= 0;
        // There may be fewer names than pictures, so the place is checked before a name is
        // touched.
        if (place < nameAccessory.Length) nameAccessory[place].Object.Active = idOnInventory >= 0;
        if (ResourcesUtil.Instance.GetResourceAccessory().Find(item => item.idOnInventory == idOnInventory) is not { } worn || idOnInventory < 0) return;
        // The id in the inventory tells which owned item is worn; its idItem leads to the picture
        // and the name.
        var accessory = AccessoriesHelper.GetAccessoryData(worn.idItem);
        icon.Image = ObjectDataManager.Instance.GetIconAccessory(accessory.spriteName);
        if (place < nameAccessory.Length) nameAccessory[place].Text = accessory.NameLocalize;
    }
}

/// <summary>A piece of equipment: its picture, its level and the frame around it.</summary>
public sealed class ItemUpdradeSelect
{
    public Sprite image = null!;
    public Label level = null!;
    public RarityFrame? frame;

    public void UpdateInfo(string spriteName, int level)
    {
        image.Image = Art.Of(spriteName);
        this.level.Text = "Lv." + LevelBase.Displayed(level);
    }
}
