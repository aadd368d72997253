namespace Tavro.Shop;

/// <summary>The black market's stock on show and what was bought from it. Has a key of its own in the preferences.</summary>
public sealed class DataBlackMarketUser
{
    /// <summary>Restocks paid for today.</summary>
    public int numberResetOnday;

    /// <summary>The beginning of the wait for the next free restock.</summary>
    public TimeInGame timeLastReset = new();

    /// <summary>The day that <see cref="numberResetOnday"/> counts for.</summary>
    public TimeInGame timeLogin = new();

    /// <summary>The offers by place; one can come several times.</summary>
    public List<int> itemsIdCurrent = [];

    /// <summary>The places that are sold out.</summary>
    public List<int> itemsHaveBuy = [];

    /// <summary>Marks an offer's place as sold out, unless the stock has been renewed since it was on show.</summary>
    public static void NoteSold(ItemBlackMarket offer)
    {
        var place = offer.indexOnShop;
        if (RecordStore.Read<DataBlackMarketUser>(UtilityGame.KeyBlackMarketUserData) is not { } stock || stock.itemsHaveBuy.Contains(place)) return;
        if (place < 0 || place >= stock.itemsIdCurrent.Count || stock.itemsIdCurrent[place] != offer.dataItem.id) return;
        stock.itemsHaveBuy.Add(place);
        stock.Save();
    }

    public void Save() => Preferences.SetString(UtilityGame.KeyBlackMarketUserData, Json.Write(this));
}
