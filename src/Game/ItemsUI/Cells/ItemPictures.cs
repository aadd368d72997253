namespace Tavro.ItemsUI;

/// <summary>How a thing from the bag looks, wherever it is shown.</summary>
public static class ItemPictures
{
    /// <summary>The accessory that it is, or that it will become.</summary>
    public static AccessoryData? Accessory(this BaseItem item) => item switch
    {
        RecipeData recipe => AccessoriesHelper.GetAccessoryData(recipe.idAccessory),
        FragmentAccessoryData fragment => AccessoriesHelper.GetAccessoryData(fragment.idAccessory),
        _ => item as AccessoryData,
    };

    /// <summary>None for things that are neither rare nor common.</summary>
    public static RarityType? Rarity(this BaseItem item) => item is FragmentRarityData ? (RarityType)item.id : item.Accessory()?.rarity;

    /// <summary>The empty thing that stands for an unknown one has no picture.</summary>
    public static void ShowItem(this Sprite icon, BaseItem item) =>
        icon.Image = item.spriteName.Length == 0 ? null : ObjectDataManager.Instance.GetIconAccessory(item.spriteName);

    /// <param name="inlay">Lies on the icon of a recipe, and shows what it makes.</param>
    public static void ShowItem(this Sprite icon, BaseItem item, RarityFrame frame, Sprite? inlay)
    {
        icon.ShowItem(item is FragmentAccessoryData ? item.Accessory()! : item);
        frame.Show(item.Rarity());
        inlay?.Object.Active = item is RecipeData;
        if (item is RecipeData) inlay?.ShowItem(item.Accessory()!);
    }

    /// <summary>Writes in the colour of a rarity, or without one in the label's own.</summary>
    public static void Write(this Label label, string text, RarityType? rarity)
    {
        label.Text = text;
        label.Ink = rarity is { } known ? UtilityGame.GetColorRarity(known) : null;
    }
}
