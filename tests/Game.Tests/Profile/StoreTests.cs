/*
 * Checks the money side of the shops against the design tables that a Camp brings along. One test
 * gathers the product ids from the tables and grants each order to the selected hero; the other
 * spends enough for the first tier and follows the order of the notices. The constructor selects
 * the hero at position 0 before either runs, since some goods belong to a hero.
 */
namespace Tavro.Tests;

/// <summary>With the shops' real tables and a hero to buy for.</summary>
public sealed class StoreTests : IDisposable
{
    readonly Camp camp = new("Ann1");

    public StoreTests() => GameManager.Instance.SelectPlayerStartGame(0);

    public void Dispose() => camp.Dispose();

    /// <summary>The store knows products by their ids alone; a second one under an id would be paid for and never come.</summary>
    [Fact]
    public void Whatever_is_sold_for_money_can_be_handed_over()
    {
        var design = ObjectDataManager.Instance;
        var general = design;
        // A new table of things sold for money has to be added here, or its products go unchecked.
        // Funds and heroes bring two ids each, for heroes the usual one and the one at a sale
        // price.
        string[] products =
        [
            IAPManager.kProductIDNonConsumableNoAds, design.starterPackageData.StoreID, general.firstPurchaseData.StoreID,
            .. general.listItemShopTabSoul.Select(static pack => pack.idStore),
            .. general.listItemShopTabSkip.Select(static pack => pack.idStore),
            .. design.listSkinsData.SelectMany(static hero => hero.GetListSkins()).Select(static skin => skin.IdStore),
            .. design.listLimitedOfferData.Select(static offer => offer.idStore),
            .. design.listPackageData.Select(static package => package.idStore),
            .. design.listInvestmentData.SelectMany(static fund => new[] { fund.GetIdStore(0), fund.GetIdStore(1) }),
            .. design.inAppPurchaseHero.purchaseHeroDatas.SelectMany(static hero => new[] { hero.keyIap, hero.keyIapSalePrice }),
            .. general.growUpDatas.Select(static fund => fund.AndroidId),
            .. general.advancePackageData.Select(static pack => pack.StoreID),
            .. design.accessoriesData._blackMarketData.Select(static item => item.StoreID),
            .. general.listItemShopAccessories.Select(static item => item.StoreID),
        ];
        var sold = products.Where(static id => id != "").ToList();

        Assert.Equal([], sold.GroupBy(static id => id).Where(static same => same.Count() > 1).Select(static same => same.Key));
        // An id fails if no order is found for it or if Grant returns false. The grants really
        // happen, one after another on the same profile, so an earlier one may not stand in the
        // way of a later one.
        Assert.Equal([], sold.Where(static id => IAPDataInGame.GetDataById(id) is not { } order || !order.Grant(order.Entry!)));
    }

    [Fact]
    public void A_new_tier_is_announced_once_the_notice_of_the_purchase_is_read()
    {
        PopupManager.Instance.OpenNotification("It is yours.");
        IAPManager.Instance.isoCurrencyCode = "USD ";
        // Spends exactly what the first row requires, so reaching the amount must be enough. The
        // first notice is still open at this point, and the new one has to wait behind it.
        GameCounter.Instance.AddSpendLocalMoney(ObjectDataManager.Instance.listAccumulateSpendData[0].require);
        camp.World.Step(60);
        Assert.Equal("It is yours.", camp.Notice);

        camp.Answer(true);
        camp.World.Step(60);
        Assert.Equal(Localize.GetLocalizedString("you_have_become_gold_member"), camp.Notice);
    }
}
