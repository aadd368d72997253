/*
 * Checks how money spent is measured against the spending tiers, in the store's currency and
 * without a store. Store sets the currency and prices that the IAP manager holds, while prices
 * learned earlier live on in Preferences. Clearing the manager alone therefore imitates a later
 * run, and the constructor deletes the stored keys too, so that each test starts with no price
 * known.
 */
using static Tavro.Tests.Books;

namespace Tavro.Tests;

/// <summary>The tiers ask for 0.99, 9.99, 29.99, 49.99, 69.99 and 99.99 dollars.</summary>
public sealed class SpendingTests : IDisposable
{
    readonly Books books = new();

    /// <summary>No store has ever answered.</summary>
    public SpendingTests()
    {
        Store("");
        Tiers.ForEach(static tier => Preferences.DeleteKey(tier.keyIap));
    }

    public void Dispose() => books.Dispose();

    static List<AccumulateSpendData> Tiers => ObjectDataManager.Instance.listAccumulateSpendData;

    /// <summary>The store has told its currency, and the prices of the first tiers.</summary>
    static void Store(string currency, params decimal[] prices)
    {
        IAPManager.Instance.isoCurrencyCode = currency;
        IAPManager.Instance.localPrices.Clear();
        // Zip stops at the shorter list, so tiers beyond the given prices stay without one.
        foreach (var (tier, price) in Tiers.Zip(prices)) IAPManager.Instance.localPrices[tier.keyIap] = price;
    }

    /// <summary>
    /// A total equal to a price reaches its tier, so 20 gives level 2. Even 5000 stops at 3, since
    /// no price is known for the later tiers.
    /// </summary>
    [Theory]
    [InlineData(4.99f, 0)]
    [InlineData(20, 2)]
    [InlineData(49, 2)]
    [InlineData(5000, 3)]
    public void The_level_follows_the_local_prices_also_in_a_later_run_without_a_store(float total, int level)
    {
        Store("EUR ", 5, 20, 50);
        Assert.Equal(level, Counts.GetAccumulateSpentLevel(total));
        Store("");
        Assert.Equal(level, Counts.GetAccumulateSpentLevel(total));
    }

    [Fact]
    public void Other_money_is_never_measured_in_dollars()
    {
        Player.accumulateSpendLocal = 25_000;
        Manager.TrySetPremiumUser();
        Assert.Equal(TypePremiumUser.None, Counts.LastPremiumUser);
        // With no currency known the tier shows its dollar figure, yet 25,000 of unknown money
        // does not make it claimable.
        Assert.Equal((9.99f, false), (Tiers[1].requireLocal, Tiers[1].IsClaimable(25_000)));

        Store("USD ");
        Manager.TrySetPremiumUser();
        Assert.Equal((TypePremiumUser.BigBoss, true), (Counts.LastPremiumUser, Tiers[1].IsClaimable(25_000)));
        Preferences.SetInt("AccumulateSpendRewarded1", 1);
        Assert.False(Tiers[1].IsClaimable(25_000));
    }

    [Fact]
    public void A_purchase_counts_for_the_fair_while_it_runs_and_a_gift_code_is_no_purchase()
    {
        var told = Listen(EventID.SpendMoney);
        Account.firstpurchaseData.IsShow = true;
        // The gift code is worth this price times its argument: 1.5 × 2 = 3.
        IAPManager.Instance.localPrices[IAPManager.kProductIDNonConsumableNoAds] = 1.5m;
        Counts.AddSpendLocalMoneyWithGifeCode(2);
        Assert.True(Account.firstpurchaseData.IsShow);

        // No menu has been open in this run, as when a hero is bought right after the start.
        var fair = ObjectDataManager.Instance.seasonNoel;
        (var end, fair.end) = (fair.end, "20261214000000");
        // The fair ended the day before, so these 4 count only in the whole sum. After its end is
        // put back, the 8 count in both: 3 + 4 + 8 = 15 in all, and 8 for the fair.
        Counts.AddSpendLocalMoney(4);
        fair.end = end;
        Counts.AddSpendLocalMoney(8);
        var saved = RecordStore.LoadDataCreatePlayer()!;
        Assert.Equal((15, 8, 0), (saved.accumulateSpendLocal, saved.accumulateSpendLocalEvent, Counts.SpentMoney));
        Assert.False(SavedAccount.firstpurchaseData.IsShow);
        Assert.Equal([3f, 4f, 8f], told);
    }

    /// <summary>
    /// 19.98 dollars are twice the 9.99 tier, whose local price is 450, which makes 900. Half a
    /// dollar reaches no tier and becomes 0.
    /// </summary>
    [Theory]
    [InlineData(19.98f, 900)]
    [InlineData(.5f, 0)]
    public void Dollars_of_an_old_save_become_local_money_once_the_store_has_answered(float dollars, float local)
    {
        Counts.SpentMoney = dollars;
        Counts.LoadSpentMoneyCounterData();
        Store("CZK ", 45, 450, 1350);
        Counts.LoadSpentMoneyCounterData();
        Counts.AddSpendMoney(.1f);
        // Loading once more after a further payment in dollars must not convert the old sum a
        // second time.
        Counts.LoadSpentMoneyCounterData();
        Assert.Equal(local, Player.accumulateSpendLocal, .01f);
    }
}
