/*
 * Picks the picture place that belongs to an equipment type and fills it with the icon for a given
 * hero and look.
 */
namespace Tavro.HeroUI;

/// <summary>The pictures of any hero's four pieces of equipment.</summary>
public sealed class InfoItem : Component
{
    public TypeUIItemEU weapon = new(), armor = new(), ring = new(), vong = new();

    /// <param name="level">Which of the piece's looks.</param>
    public void LoadIconEquipment(EquipmentType type, int heroId, int level)
    {
        var place = type switch
        {
            EquipmentType.Weapon => weapon,
            EquipmentType.Armor => armor,
            EquipmentType.Ring => ring,
            EquipmentType.Amulet => vong,
            _ => null,
        };
        // An unknown type is only logged, and no picture changes.
        if (place is null) Log.Error("TypeItem is not exist: " + type);
        else place.ImgType.Image = Art.Of(GameManager.GetIcon(type, heroId, level));
    }
}

/// <summary>
/// InfoItem creates these empty, so ImgType must be set before an icon is loaded into it.
/// </summary>
public sealed class TypeUIItemEU
{
    public int idItem;
    public Sprite ImgType = null!;
}
