namespace Tavro.Shop;

/// <summary>One place of the black market's stock.</summary>
public sealed class ItemBlackMarket
{
    public BlackMarketData dataItem = new();
    public bool isBought;

    /// <summary>-1 until it is on show.</summary>
    public int indexOnShop = -1;
}
