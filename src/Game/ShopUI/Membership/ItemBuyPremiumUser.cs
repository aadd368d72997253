namespace Tavro.ShopUI;

/// <summary>One thing of a package, with its amount in the short form.</summary>
public sealed class ItemBuyPremiumUser : ItemGiftCode
{
    public void UpdateItem(TypeResources typeItem, int id, int value)
    {
        SetItem(new Item(typeItem, id, value));
        txtValue.Text = GetItemValue(value, typeItem);
    }

    /// <summary>A costume's value says which one it is, not how many.</summary>
    public static string GetItemValue(int value, TypeResources typeItem) => typeItem == TypeResources.Skin ? "" : UtilityGame.ConvertKMT(value);
}
