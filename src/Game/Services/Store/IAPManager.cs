namespace Tavro.Services;

/// <summary>The door to the platform's store.</summary>
public sealed partial class IAPManager : SingletonMonoDontDestroy<IAPManager>
{
    /// <summary>Every product's id begins with it.</summary>
    public const string ApplicationId = "game.tavro";

    public const string kProductIDNonConsumableNoAds = ApplicationId + ".noads";

    /// <summary>What the store has told, by product id, in the player's own money.</summary>
    public Dictionary<string, decimal> localPrices = [];

    /// <summary>The currency of these prices and a blank; empty until the store has answered.</summary>
    public string isoCurrencyCode = "";

    /// <summary>Earlier purchases are coming back; nobody needs to hear of each.</summary>
    [Live] public bool isRestore { get; set; }

    /// <summary>At a desk there is no store that would ask for money: it confirms at once.</summary>
    static void Buy(string product)
    {
        if (product.Length > 0) PurchaseJournal.Confirm(product, Guid.NewGuid().ToString());
        else Log.Error("This is not for sale");
    }

    /// <summary>Stamina is sold for soul, the other currencies for money.</summary>
    public void BuyIAP(ShopItemValue pack)
    {
        if (pack.typeBuy != TypeItemSell.Stamina)
        {
            Buy(pack.idStore);
            return;
        }
        var stamina = new Item(TypeResources.Resources, (int)TypeResourcesValue.Stamina, pack.value + pack.bonus);
        var price = new Item(TypeResources.Resources, (int)TypeResourcesValue.Soul, (int)pack.price);
        if (ResourcesUtil.Instance.CheckOrSuggest(price)) ResourcesUtil.Instance.BuyResourceByIngameMoney(stamina, price);
    }

    public void BuyIAP(PurchaseHeroData hero) => Buy(hero.keyIap);

    public decimal GetPriceById(string id) => PriceOf(id) ?? 0;

    public string GetPriceStringById(string id) =>
        PriceOf(id) is { } price ? isoCurrencyCode + price : "";

    /// <summary>A price to show: what the store has told, or what was designed, until then; empty for what is not sold for money.</summary>
    public string PriceText(string id, float dollars) =>
        dollars == 0 ? "" : localPrices.ContainsKey(id) ? GetPriceStringById(id) : Dollars(dollars);

    public static string Dollars(float price) => $"${price:0.00}";

    decimal? PriceOf(string id)
    {
        if (id.Length == 0) return null;
        if (localPrices.TryGetValue(id, out var price)) return price;
        Log.Error("The store knows no price of " + id);
        return null;
    }
}
