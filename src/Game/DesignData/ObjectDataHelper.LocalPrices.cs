namespace Tavro.DesignData;

/// <summary>Dollar prices in the money of the player's country.</summary>
public static partial class ObjectDataHelper
{
    static readonly WorldSlot<ExchangeRate?> cachedRate = new();

    /// <summary>The row that was found last.</summary>
    public static ExchangeRate? cacheExchangeRate
    {
        get => cachedRate.Value;
        set => cachedRate.Value = value;
    }

    public static string GetCurrency(string countryCode)
    {
        if (Find(countryCode) is not { } found) return "USD";
        cacheExchangeRate = found;
        return found.currency;
    }

    public static string GetLocalPrice(float priceUSD, string? countryCode) =>
        RateOf(countryCode) is { } rate
            ? UtilityGame.ConvertKMT(rate * MathF.Round(priceUSD)) + " " + cacheExchangeRate!.currency
            : priceUSD.ToString("G7") + "$";

    public static float GetValuePriceLocal(float priceUSD, string? countryCode) => RateOf(countryCode) is { } rate ? rate * priceUSD : priceUSD;

    /// <summary>How much of the country's money a dollar is; nothing for a country without a row.</summary>
    static float? RateOf(string? countryCode)
    {
        if (string.IsNullOrEmpty(countryCode)) countryCode = UtilityGame.country_code;
        if (!string.Equals(cacheExchangeRate?.countryCode, countryCode, StringComparison.OrdinalIgnoreCase))
        {
            if (Find(countryCode) is not { } found) return null;
            cacheExchangeRate = found;
        }
        return StoreProduct.OnIphone ? DollarOnIphone : cacheExchangeRate!.exchangeRate;
    }

    /// <summary>The first price that the store there has told for its product of about a dollar.</summary>
    static float DollarOnIphone => Preferences.HasKey(IAPManager.kProductIDNonConsumableNoAds)
        ? Preferences.GetFloat(IAPManager.kProductIDNonConsumableNoAds)
        : (float)IAPManager.Instance.GetPriceById(IAPManager.kProductIDNonConsumableNoAds);

    static ExchangeRate? Find(string countryCode) => Data.listExchangeRate.Find(row => row.countryCode == countryCode);
}
