/*
 * Loads what the shop sells: currency items sorted into tabs, costumes grouped by hero,
 * accessories and exchange rates. The tabs and the costumes are cleared and refilled in place, so
 * whoever holds one of those lists sees the new content, while the accessories and rates get a new
 * list. ProductId holds the texts that tell the kinds of store products apart.
 */
namespace Tavro.DesignData;

public abstract partial class GeneralGameData
{
    public List<ShopItemValue> listItemShopTabSoul = [];
    public List<ShopItemValue> listItemShopTabStamina = [];
    public List<ShopItemValue> listItemShopTabSkip = [];

    /// <summary>By hero id.</summary>
    public List<ListSkinData> listSkinsData = [];
    public List<ItemShopAccessoriesData> listItemShopAccessories = [];
    public List<ExchangeRate> listExchangeRate = [];

    /// <summary>Each row goes to the tab of what it sells; gold has none.</summary>
    public void LoadItemValue(TextAsset? dataAssetTabShop)
    {
        // Without a table the tabs keep what they held.
        if (dataAssetTabShop is null) return;
        listItemShopTabSoul.Clear();
        listItemShopTabStamina.Clear();
        listItemShopTabSkip.Clear();
        foreach (var row in CSVReader.Read(dataAssetTabShop))
        {
            var item = new ShopItemValue(row);
            var tab = item.typeBuy switch
            {
                TypeItemSell.Soul => listItemShopTabSoul,
                TypeItemSell.Stamina => listItemShopTabStamina,
                TypeItemSell.Skip => listItemShopTabSkip,
                _ => null,
            };
            // A row of any other kind has no tab and is dropped without a message.
            tab?.Add(item);
        }
    }

    /// <summary>The first costume of a hero must come after the first one of the hero before.</summary>
    public void LoadSkinData(TextAsset dataAssetSkin)
    {
        listSkinsData.Clear();
        foreach (var row in CSVReader.Read(dataAssetSkin))
        {
            // The arguments go by position and neighbours share a type, such as price and soul, so
            // swapping two of them would still compile.
            var skin = new SkinData(
                row.Text("name"), row.Int("playerId"), row.Int("id"), row.Float("price"), row.Float("soul"), row.Int("priority"),
                row.Flag("isEvent"), row.Flag("isFreeInPaidVersion"), row.Text("androidIdStore"), row.Text("iosIdStore"), row.Text("animationSkinName"));
            // Opens at most one new hero per row. With heroes 0 and 1 present, playerId 2 adds the
            // third list and fits.
            if (skin.PlayerId >= listSkinsData.Count) listSkinsData.Add(new ListSkinData());
            // Still too high means a hero was left out: with heroes 0 and 1 present, playerId 3
            // gets here with a count of 3, and the error names hero 2.
            if (skin.PlayerId >= listSkinsData.Count) throw row.Wrong("playerId", $"hero {listSkinsData.Count - 1} has no costume above this line");
            listSkinsData[skin.PlayerId].Add(skin);
        }
    }

    public void LoadItemShopAccessoriesData(TextAsset dataShopAccessories) =>
        listItemShopAccessories = CSVReader.Rows(dataShopAccessories, static row => new ItemShopAccessoriesData(row));

    public void LoadExchangeRate(TextAsset data) => listExchangeRate = CSVReader.Rows(data, static row => new ExchangeRate(row));
}

/// <summary>The kinds of store products.</summary>
public static class ProductId
{
    /// <summary>
    /// The texts don't all follow the names, as here and in growUpPackage, so use the constants
    /// instead of retyping them.
    /// </summary>
    public const string gem = "gem_1";
    public const string skip = "skip";
    public const string package = "package";
    public const string limitedOffer = "limitedOffer";
    public const string investment = "investment";
    public const string growUpPackage = "GrowUpPackage";
    public const string removeAds = "removeAds";
}
