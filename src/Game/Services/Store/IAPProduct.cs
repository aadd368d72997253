namespace Tavro.Services;

/// <summary>A product that a template describes, for a screen that sells something outside the tables.</summary>
public sealed class IAPProduct
{
    public string productId = "";
    public ProductType type;
    public string androidId = "";
    public string iosId = "";
    public float dolaPrice;
    public Action<bool>? onBuyComplete;

    public string LocalPrices { get; set; } = "";

    public string StoreId => StoreProduct.IdOf(androidId, iosId);

    public void BuyComplete(bool isBought) => onBuyComplete?.Invoke(isBought);
}
