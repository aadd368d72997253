/*
 * Lists the wares sold outside the shop window, each behind its own button in the main menu. A
 * shelf first puts the player into the state in which the offer appears, and where that state was
 * written by hand it saves it, so that it survives a restart. Each ware carries the clicks that
 * lead to its price, along with the product, price, counter and mark from its table row. The
 * shelves with a yield in a loop set the scene anew for each ware, so they must be read one ware
 * at a time.
 */
namespace Tavro.Tests;

/// <summary>The Night Market, the offers and the members' packages.</summary>
static partial class Wares
{
    static DataAccount Account => GameManager.Instance.dataAccount;
    static UserLimitedOffer Chain => GameManager.Instance.dataPlayerCreated.UserLimitedOffer;

    [Shelf]
    static IEnumerable<Ware> Market()
    {
        // The goods of the whole shelf pile up in one bag, and a full bag would stop the later
        // sales.
        GameManager.Instance.dataPlayerCreated.slotInventoryUnlockFree = 200;
        foreach (var row in ObjectDataManager.Instance.accessoriesData._blackMarketData)
        {
            // The last digit of the id is the place in the market: row 23 lies at place 3, and the
            // other nine places get 0.
            var place = row.id % 10;
            MarketTests.Stock([.. Enumerable.Range(0, 10).Select(other => other == place ? row.id : 0)]);
            yield return new Ware($"ware {row.id}", game =>
            {
                game.Play("click buttonBlackMarket");
                var cell = Shown<ItemBlackMarketView>()[place];
                if (row.money_price > 0) ClickPriced(game, cell.buttonBuyByMoney, InStore(row.money_price));
                else
                {
                    // The cell writes large prices in a short form, so the same conversion is used
                    // to look for the label.
                    ClickPriced(game, cell.buttonBuyBySoul, UtilityGame.ConvertKMT(row.price.value));
                    // Whoever can pay much soul is asked first.
                    if (Visit.Notice?.Contains("Buy ") == true) game.Play("click \"Yes\"");
                }
            }, [row.reward])
            {
                Product = row.money_price > 0 ? $"game.tavro.market_{row.id}" : null,
                Dollars = row.money_price,
                Price = row.money_price > 0 ? null : row.price,
                Counter = $"ItemOnBlackMarket{row.id}",
                IsMarked = () => MarketTests.Saved.itemsHaveBuy.SequenceEqual([place]),
            };
        }
    }

    [Shelf]
    static IEnumerable<Ware> StarterPack()
    {
        // Opens the offer by hand. The button must be in the menu before the ware is handed out,
        // and saving keeps it there for the test that restarts.
        Account.starterPackData.isCanBought = true;
        Visit.UI.TryShowStarterPackage();
        GameManager.Instance.SaveDataToLocal();
        var pack = ObjectDataManager.Instance.starterPackageData;
        yield return new Ware("starter", game => ClickTimedPack(game, "buttonStarterPack", pack), pack.rewardData.allItem)
        {
            Product = "game.tavro.starter",
            Dollars = pack.price,
            Counter = "StartedPackage0",
            IsMarked = static () => !Account.starterPackData.isCanBought && !Visit.Seen(Visit.Right.buttonStarterPack),
        };
    }

    [Shelf]
    static IEnumerable<Ware> HeroPacks()
    {
        // The shelf needs a player who has come far enough. The stages are won once, before the
        // first pack.
        DevTools.SamplePlayer.WinStages(90);
        foreach (var (place, pack) in Design.advancePackageData.Index())
        {
            // Makes this row the current pack and keeps it from opening by itself. After the sale
            // the index must have moved on and the button be gone.
            Account.advancePackData = new UserAdvancePackData { indexPackCurrent = place, isAutoShow = false };
            Visit.UI.TryShowAdvancePack();
            GameManager.Instance.SaveDataToLocal();
            yield return new Ware($"hero pack {pack.id}", game => ClickTimedPack(game, "buttonAdvancePack", pack), pack.rewardData.allItem)
            {
                Product = $"game.tavro.advance_{pack.id}",
                Dollars = pack.price,
                IsSpending = false,
                Counter = "AdvancePackage0",
                IsMarked = () => Account.advancePackData.indexPackCurrent != place && !Visit.Seen(Visit.Right.buttonAdvancePack),
            };
        }
    }

    /// <summary>
    /// Both prices are checked before the click, so a pack that shows a wrong one fails before
    /// anything is ordered.
    /// </summary>
    static void ClickTimedPack(SampleGame game, string button, TimedPack pack) =>
        game.Play($"""click {button}; expect oldPrice "{InStore(pack.originPrice)}"; expect buyButton "{InStore(pack.price)}"; click buyButton""");

    [Shelf]
    static IEnumerable<Ware> FirstPurchase()
    {
        DevTools.SamplePlayer.WinStages(90);
        Visit.UI.CalculatorFirstPurchase();
        GameManager.Instance.SaveDataToLocal();
        // The price is written out here and in Dollars below, while the goods come from the table.
        // A changed price must be changed in both places.
        yield return new Ware("first purchase", static game => game.Play("""click buttonFirstPurchase; expect buttonBuy "USD 0.99"; click buttonBuy"""),
            Design.firstPurchaseData.rewards.allItem)
        {
            Product = "game.tavro.first",
            Dollars = .99f,
            IsSpending = false,
            Counter = "FirstPurchasePackage0",
            IsMarked = static () => Account.firstpurchaseData.wasClaim && !Visit.Seen(Visit.Right.buttonFirstPurchase),
        };
    }

    [Shelf]
    static IEnumerable<Ware> PassingOffers()
    {
        foreach (var offer in Design.listLimitedOfferData)
        {
            // Begins the offers anew for each ware. The mark asks for this id alone in the list of
            // bought ones, so nothing may be left from the ware before.
            PassingOfferTests.Begin(offer.idPack);
            yield return new Ware($"offer {offer.id}", game =>
            {
                game.Play("click buttonLimitedOffer");
                // The offers of a pack are shown together, so the cell is found by its id and not
                // by its place.
                var cell = Shown<ItemUILimitedOffer>().Single(cell => cell.idItem == offer.id);
                Assert.Equal(InStore(offer.originalPrice), cell.lbRealPrice.Text);
                ClickPriced(game, cell.btnBuy.Object, InStore(offer.price));
            }, [offer.reward])
            {
                Product = $"game.tavro.limited_{offer.id}",
                Dollars = offer.price,
                Counter = $"LimitedOffer{offer.id}",
                IsMarked = () => Chain.idsBought.SequenceEqual([offer.id]),
            };
        }
    }

    [Shelf]
    static IEnumerable<Ware> MemberPackages()
    {
        // There is no yield here, so this runs once, as soon as the shelf is called. The notices
        // it raises are closed before the first ware is bought.
        GameCounter.Instance.AddSpendLocalMoney(500);
        // The first tier has no package to sell and is skipped. The lantern must be clicked first,
        // as it brings the tier with its button into view.
        return ObjectDataManager.Instance.premiumUserDatas.Skip(1).Select(static tier => new Ware($"package of tier {tier.id}", game => game.Play(
            $"""click buttonPremiumUser; click lantern{tier.id}; run 1; expect tier{tier.id}/btnBuy "{tier.pricePackage!.value}:soul:" """
            + $"; click tier{tier.id}/btnBuy"), tier.listItem)
        { Price = tier.pricePackage, IsMarked = () => GameCounter.Instance.BoughtToday.Contains(tier.id) });
    }
}
