namespace Tavro.Events;

/// <summary>What waits for the player at the fair, and what its bank pays for the money that was spent while it lasts.</summary>
public static class MidwinterFair
{
    /// <summary>Of the fair's chest, and of its key.</summary>
    public const int IdChest = 3;

    /// <summary>The price in dollars of the product by which the player's own money is measured.</summary>
    const float NoAdsDollars = .99f;

    static NoelEventData Design => ObjectDataManager.Instance.dataNoelEvent;
    static DataCreatePlayer Profile => GameManager.Instance.dataPlayerCreated;

    public static int Keys => (int)ResourcesUtil.Instance.GetCountItemByIdItem(TypeResources.KeyItem, IdChest);

    public static bool HasThankYou =>
        Profile.accumulateSpendLocalEvent > 0 && Design.spendDataEvent.Exists(static tier => tier.IsClaimable(Profile.accumulateSpendLocalEvent));

    public static bool HasSomethingWaiting => Keys > 0 || Unclaimed > 0 || HasThankYou;

    // ---- the bank ----

    /// <summary>None while the store has told no price to measure them by.</summary>
    public static float SpentDollars
    {
        get
        {
            const string product = IAPManager.kProductIDNonConsumableNoAds;
            var price = Preferences.GetFloat(product, (float)IAPManager.Instance.localPrices.GetValueOrDefault(product));
            return price > 0 ? Profile.accumulateSpendLocalEvent / price * NoAdsDollars : 0;
        }
    }

    public static int Unclaimed => Math.Max(GetRewardBySpendMoney(SpentDollars) - GetRewardBySpendMoney(Profile.moneyBankLastReceive), 0);

    /// <summary>All that so many dollars have earned, through every band.</summary>
    public static int GetRewardBySpendMoney(float spend) => (int)MathF.Round(Design.listBankData.Sum(band => Earned(band, spend, 0)));

    /// <summary>What one band has earned since the last claim.</summary>
    public static int GetRewardByBlock(BankData data, float spendNew, float spendOld) => (int)MathF.Round(Earned(data, spendNew, spendOld));

    static float Earned(BankData band, float spendNew, float spendOld)
    {
        var (lower, upper) = (Math.Max(band.from, spendOld), band.to > 0 ? Math.Min(band.to, spendNew) : spendNew);
        return Math.Max(upper - lower, 0) * band.profitPerExchangeRate / band.exchangeRate;
    }

    /// <summary>Pays what is unclaimed, and says how much that was.</summary>
    public static int ClaimBank()
    {
        var coins = Unclaimed;
        if (coins == 0) return 0;
        GameManager.Instance.Together(() =>
        {
            Profile.moneyBankLastReceive = SpentDollars;
            ResourcesUtil.Instance.AddResource(Item.Of(TypeResourcesValue.EventCoin, coins), true);
        });
        return coins;
    }
}
