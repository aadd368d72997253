namespace Tavro.ShopUI;

/// <summary>What is on the shelves, and when it may be changed.</summary>
public sealed partial class ControlUIBlackMarket
{
    const int countItem = 10;
    const int totalSecondFree = 6 * 60 * 60;

    DataBlackMarketUser dataUser = new();

    static IEnumerable<BlackMarketData> Offers => ObjectDataManager.Instance.accessoriesData.BlackMarketDataDict.Values;

    TimeSpan TimeToFree => TimeSpan.FromSeconds(totalSecondFree) - (UtilityGame.TimeUtcNow - dataUser.timeLastReset.DateTime);

    bool isFree => TimeToFree <= TimeSpan.Zero;

    /// <summary>A new day brings the paid restocks back, and a free one at once.</summary>
    void Caculator()
    {
        LoadFromLocal();
        var now = UtilityGame.TimeUtcNow;
        if (!dataUser.timeLogin.IsSameDay(now))
        {
            dataUser.numberResetOnday = 0;
            dataUser.timeLogin = new TimeInGame(now);
            dataUser.timeLastReset = new TimeInGame(now.AddSeconds(-totalSecondFree));
            SaveToLocal();
        }
        if (dataUser.itemsIdCurrent.Count == 0) GetRandomItem(false);
        else FillItemMarket(dataUser.itemsIdCurrent, false);
    }

    /// <param name="isResetTime">It is the free restock, and the wait for the next one begins.</param>
    /// <param name="price">Of a paid one; it is taken and counted in the save that brings the wares.</param>
    void GetRandomItem(bool isResetTime, Item? price = null)
    {
        GameManager.Instance.Together(() =>
        {
            if (price is not null)
            {
                if (price.value > 0) ResourcesUtil.Instance.SubResource(price, true);
                dataUser.numberResetOnday++;
            }
            if (isResetTime) dataUser.timeLastReset = new TimeInGame(UtilityGame.TimeUtcNow);
            (dataUser.itemsIdCurrent, dataUser.itemsHaveBuy) = (DrawStock(), []);
            SaveToLocal();
        });
        SoundManager.Instance.PlayAudioSE(TypeSoundSE.BuyPackage);
        FillItemMarket(dataUser.itemsIdCurrent, true);
    }

    /// <summary>The ids of a new stock. Where no offer has any weight left, the table's first fills the place.</summary>
    public static List<int> DrawStock()
    {
        var stock = new List<int>();
        for (var draw = 0; draw < countItem; draw++)
        {
            var rest = RandNumber.Random(0, GetTotalCurrent(stock));
            if (Offers.FirstOrDefault(offer => (rest -= GetCurrentRate(stock, offer.id)) <= 0) is { } drawn) stock.Add(drawn.id);
        }
        return stock;
    }

    static float GetTotalCurrent(List<int> ids) => Offers.Sum(offer => GetCurrentRate(ids, offer.id));

    /// <summary>The weight of an offer's next copy.</summary>
    static float GetCurrentRate(List<int> listIds, int id) =>
        AccessoriesHelper.GetBlackmarketData(id).rate.ElementAtOrDefault(listIds.Count(other => other == id));

    /// <summary>To look at all that is sold for money: it takes the first places of the stock.</summary>
    public List<int> GetRandomItemReview()
    {
        var forMoney = Offers.Where(static offer => offer.IsForMoney).Select(static offer => offer.id).ToList();
        return dataUser.itemsIdCurrent = [.. forMoney, .. dataUser.itemsIdCurrent.Skip(forMoney.Count)];
    }

    void LoadFromLocal() => dataUser = RecordStore.Read<DataBlackMarketUser>(UtilityGame.KeyBlackMarketUserData) ?? new DataBlackMarketUser();

    void SaveToLocal() => dataUser.Save();
}
