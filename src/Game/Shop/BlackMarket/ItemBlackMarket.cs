namespace Tavro.Shop;

/// <summary>One place of the black market's stock.</summary>
public sealed class ItemBlackMarket
{
    /// <summary>The place of an offer that was bought from some other stock.</summary>
    public const int NoPlace = 99;

    public BlackMarketData dataItem = new();
    public bool isBought;

    /// <summary>-1 until it is on show.</summary>
    public int indexOnShop = -1;
}
