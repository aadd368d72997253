/*
 * Fills one cell from an owned accessory, or from a bare id for the catalogue. Filling with an
 * owned one looks up its definition, then works out the level badges, then searches the created
 * heroes for a wearer. The flags this leaves decide whether the cell can be sold, and grids filter
 * by them. A click only calls onSelect, which the filling screen sets.
 */
namespace Tavro.ItemsUI;

/// <summary>An accessory with its level, and who wears it.</summary>
public sealed class ItemAccessoryUI : ItemInventoryUI
{
    /// <summary>Written once, since cells are filled while a list scrolls.</summary>
    static readonly IReadOnlyList<string> LevelTexts = [.. Enumerable.Range(0, 32).Select(static level => $"+{level}")];

    public RarityFrame frame = null!;
    public Sprite icon = null!;
    public SceneObject maxLevelObject = null!;

    /// <summary>Each is switched with what it lies on.</summary>
    public Label txtEquip = null!, txtLevel = null!;

    public SceneObject? outLine;

    [Live] public AccessoryData data = null!;
    [Live] public bool canUpgrade, isMaxLevel;

    /// <summary>The hero being played wears it, or another one does.</summary>
    [Live] public bool isEquipCurentSlot, isEquipOtherSlot;

    /// <summary>The wearer's place among the created heroes.</summary>
    [Live] public int selectedSlotIndex;

    public Action<ItemAccessoryUI>? onSelect;

    public bool isEquip => isEquipCurentSlot || isEquipOtherSlot;

    public override TypeResources typeResources => TypeResources.Accessory;

    public override bool canSelectSell => !isEquip;

    public override RarityType rarity => data.rarity;

    public override int GetGollSell() => item?.GetGoldSell(typeResources) ?? 0;

    /// <summary>
    /// Levels 0 to 31 come from the table; from 32 on the text is built on each call.
    /// </summary>
    public static string LevelText(int level) => level < LevelTexts.Count ? LevelTexts[level] : $"+{level}";

    /// <summary>As the catalogue shows it.</summary>
    public void Init(int idAccessory)
    {
        data = AccessoriesHelper.GetAccessoryData(idAccessory);
        icon.ShowItem(data);
        frame.Show(data.rarity);
    }

    public void Init(ItemAccessories? item)
    {
        this.item = item;
        if (item is null)
        {
            txtLevel.Object.Parent!.Active = false;
            return;
        }
        // Must come first, since ShowLevel reads the top level from data.
        Init(item.idItem);
        ShowLevel(item.level);
        ShowWearer(item.idOnInventory);
    }

    void ShowLevel(int level)
    {
        // A negative top means it cannot grow: with top -1 and level 0, canUpgrade is false yet
        // isMaxLevel is true, so grids that leave out maxed cells drop it too, while the badge
        // stays hidden.
        var top = data.TopLevel;
        (canUpgrade, isMaxLevel) = (top >= 0, level >= top);
        maxLevelObject.Active = canUpgrade && isMaxLevel;
        txtLevel.Object.Parent!.Active = level >= 1 && !maxLevelObject.Active;
        if (level >= 1) txtLevel.Text = LevelText(level);
    }

    void ShowWearer(int idOnInventory)
    {
        var heroes = GameManager.Instance.dataPlayerCreated.listPlayerCreated;
        // Searches from the last hero down and ends at -1 when nobody wears it.
        var wearer = heroes.Count - 1;
        while (wearer >= 0 && !heroes[wearer].IdAccessory.Contains(idOnInventory)) wearer--;
        // Keeps its former value when there is no wearer, so read it only while isEquip is true.
        if (wearer >= 0) selectedSlotIndex = wearer;
        SetEquip(wearer >= 0, wearer == GameManager.Instance.selectedSlotIndex);
    }

    public void SetEquip(bool isEquip, bool isCurrentSlot)
    {
        if (item is null) return;
        (isEquipCurentSlot, isEquipOtherSlot) = (isEquip && isCurrentSlot, isEquip && !isCurrentSlot);
        txtEquip.Object.Parent!.Active = isEquip;
        if (isEquip) txtEquip.Text = Localize.GetLocalizedString(isCurrentSlot ? "equipped" : "setting_other");
    }

    public void SelectItem() => outLine?.Active = true;

    public void UnSelectItem() => outLine?.Active = false;

    public override void OnClickItem() => onSelect?.Invoke(this);
}
