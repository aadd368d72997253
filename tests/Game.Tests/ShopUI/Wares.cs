/*
 * Describes all that is sold as a list of Ware records, so that one test can buy everything in the
 * same manner. Methods marked with Shelf are found by reflection, and On calls one by its name. A
 * shelf turns the rows of a design table into wares: the goods and price come from the row, and
 * ClickPrice plays the way from the bare menu to the button, checking the price shown there. Some
 * shelves also change the player's state between wares, so their order and their lazy reading
 * matter. The helpers for clicking and finding cells serve the other tests too.
 */
using System.Reflection;

namespace Tavro.Tests;

/// <summary>Something that is sold, as its table tells it.</summary>
/// <param name="ClickPrice">From the bare main menu to the click on its price.</param>
sealed record Ware(string Name, Action<SampleGame> ClickPrice, IEnumerable<Item> Goods)
{
    /// <summary>The store's id, where it is sold for money.</summary>
    public string? Product { get; init; }

    /// <summary>
    /// Stays 0 where the ware has a Price, so such a purchase adds no cents.
    /// </summary>
    public float Dollars { get; init; }

    /// <summary>Where it is sold for a currency.</summary>
    public Item? Price { get; init; }

    /// <summary>The end of the key under which its purchases are counted.</summary>
    public string? Counter { get; init; }

    /// <summary>Its dollars count for the thank-yous of events. For the membership all money does.</summary>
    public bool IsSpending { get; init; } = true;

    /// <summary>What else is so once it has been bought, and not before.</summary>
    public Func<bool>? IsMarked { get; init; }
}

/// <summary>Marks a method of <see cref="Wares"/> that lists one table. It runs in the game, and may set the scene before each ware.</summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class ShelfAttribute : Attribute;

/// <summary>All that is sold.</summary>
static partial class Wares
{
    static ObjectDataManager Design => ObjectDataManager.Instance;

    /// <summary>
    /// Only static methods that are not public are looked at, so a shelf made public would silently
    /// drop out of the tests.
    /// </summary>
    public static IEnumerable<MethodInfo> Shelves =>
        typeof(Wares).GetMethods(BindingFlags.Static | BindingFlags.NonPublic).Where(static method => method.IsDefined(typeof(ShelfAttribute)));

    /// <summary>
    /// A shelf must take no arguments and give wares, or this call fails. For one written with
    /// yield, nothing in its body runs until the first ware is asked for.
    /// </summary>
    public static IEnumerable<Ware> On(string shelf) => (IEnumerable<Ware>)Shelves.Single(method => method.Name == shelf).Invoke(null, null)!;

    /// <summary>Scrolls to a button and clicks it with a real finger.</summary>
    public static void Click(this SampleGame game, SceneObject button)
    {
        // A button outside any scroll view is clicked where it is.
        button.GetInParents<ScrollView>()?.ShowInMiddle(button);
        // Time for the scrolling to come to rest, so that the finger meets the button where it was
        // found.
        game.World.Run(.6);
        var name = button.Name;
        // Scripts click by name, and the cells of a list share their names. For the one click this
        // button gets a name of its own, and then its old one back, since later scripts look for
        // that.
        button.Name = "wanted";
        game.Play("click wanted");
        button.Name = name;
    }

    /// <summary>The cells of this class that are switched on in the main menu.</summary>
    public static List<T> Shown<T>() where T : Component => Visit.UI.Object.GetAll<T>();

    static void ClickPriced(SampleGame game, SceneObject button, string price)
    {
        // One label must equal the price in full: "USD 4.99" is not found inside a longer text.
        Assert.Contains(price, button.GetAll<Label>().Select(static label => label.Text));
        game.Click(button);
    }

    static string InStore(float dollars) => $"USD {dollars:0.00}";

    [Shelf]
    static IEnumerable<Ware> SoulPacks() => MoneyPacks("tabGem", TypeResourcesValue.Soul, Design.listItemShopTabSoul);

    [Shelf]
    static IEnumerable<Ware> TicketPacks() => MoneyPacks("tabSkip", TypeResourcesValue.Skip, Design.listItemShopTabSkip);

    /// <summary>The first that is bought counts twice.</summary>
    static IEnumerable<Ware> MoneyPacks(string tab, TypeResourcesValue currency, List<ShopItemValue> packs) => packs.Select((pack, place) =>
        new Ware(pack.name, game => ClickPack(game, tab, place, InStore(pack.price), place == 0 ? (pack.value + pack.bonus) * 2 : null),
            [Item.Of(currency, (pack.value + pack.bonus) * (place == 0 ? 2 : 1))])
        {
            // The shelf relies on its packs being bought once each and in order. The first then
            // counts twice, as 60 soul become 120, and the counter of purchases in this currency
            // reads 1 after the first pack, 2 after the second and so on.
            Product = pack.androidIdStore,
            Dollars = pack.price,
            Counter = $"{currency}{pack.id}",
            IsMarked = () => Preferences.GetInt($"PurchaseMoneyCout{currency}") == place + 1,
        });

    /// <summary>
    /// Stamina is paid in soul and never doubled. It names neither counter nor mark, so only the
    /// amounts are checked.
    /// </summary>
    [Shelf]
    static IEnumerable<Ware> StaminaPacks() => Design.listItemShopTabStamina.Select(static (pack, place) =>
        new Ware(pack.name, game => ClickPack(game, "tabStamina", place, $":soul: {pack.price}"),
            [Item.Of(TypeResourcesValue.Stamina, pack.value + pack.bonus)])
        { Price = Item.Soul((int)pack.price) });

    /// <param name="promised">What its badge says that it brings.</param>
    static void ClickPack(SampleGame game, string tab, int place, string price, int? promised = null)
    {
        game.Play($"click shop; click {tab}");
        // Only the first pack of a shelf passes a promise. The later ones find it already used up.
        if (promised is not null) game.Play($"""expect pack-{place}/firstPurchaseObj/label "First pack ×2: {promised}" """);
        game.Play($"""expect pack-{place}/buy "{price}"; click pack-{place}/buy""");
    }

    [Shelf]
    static IEnumerable<Ware> Bundles() => ObjectDataManager.Instance.listPackageData.Select(static (bundle, page) => new Ware(bundle.name, game =>
    {
        game.Play("click shop; click tabPackage");
        while (Shown<PackageUIController>()[0].controller.Index < page) game.Play("click btnRight; run 1");
        // The arrow turns one page at a time, and only the bundle at rest shows this button. So
        // the price is read after the strip has reached the bundle's page.
        game.Play($"""expect rightGroup/buy "{InStore(bundle.price)}"; click rightGroup/buy""");
    }, bundle.allItem)
    { Product = bundle.keyAndroid, Dollars = bundle.price, Counter = $"Package{bundle.id}" });

    [Shelf]
    static IEnumerable<Ware> Things() => Design.listItemShopAccessories.Select(static (row, place) => new Ware($"thing {row.id}", game =>
    {
        game.Play("click shop; click tabAccessories");
        // Cells stand in the order of the table, so the place in the one is the place in the
        // other.
        var cell = Shown<ItemUIShopAccessories>()[place];
        // A price in money goes before one in game currency. Product and Price below follow the
        // same rule, so exactly one of them is set.
        if (row.money_price > 0) ClickPriced(game, cell.buttonBuyByMoney, InStore(row.money_price));
        else ClickPriced(game, cell.buttonBuyByIngameMoney, $"{row.price.value}");
    }, [new Item(row.type, row.idItem, row.count)])
    {
        Product = row.money_price > 0 ? row.idStoreAndroid : null,
        Dollars = row.money_price,
        Price = row.money_price > 0 ? null : row.price,
        Counter = $"ItemShopAccessories{row.id}",
    });

    /// <summary>One that has both prices is sold for each of them.</summary>
    [Shelf]
    static IEnumerable<Ware> Costumes()
    {
        // A costume with a price in dollars is listed twice, first for soul and then for money.
        // Those of events are not sold here.
        foreach (var costume in Design.GetListSkinData(0).Where(static costume => !costume.IsEvent))
            foreach (var isForMoney in costume.Price > 0 ? new[] { false, true } : [false])
            {
                // Takes the costume away again, or the second sale would find it owned already. It
                // is saved so that a restart does not bring it back.
                GameManager.Instance.dataPlayerCreated.dataSkinHeroes.GetDataSkinHero(0).ownedSkinsId.Remove(costume.Id);
                GameManager.Instance.SaveDataToLocal();
                yield return new Ware($"costume {costume.Id}", game =>
                {
                    game.Play("click shop; click tabSkin");
                    var prices = Shown<ItemUISkin>().Single(cell => cell.skinData.Id == costume.Id).prices;
                    // With one price the cell has a single button, buy1Obj. With two there is one
                    // for each, and the ware picks its own.
                    var button = costume.Price == 0 ? "buy1Obj" : isForMoney ? "forMoney" : "forSoul";
                    ClickPriced(game, prices.Object.Find(button)!, isForMoney ? InStore(costume.Price) : $":soul: {costume.Soul}");
                    // The question comes only in some cases, so it is answered only when it is
                    // there.
                    if (Visit.Notice?.StartsWith("Buy this") == true) game.Play("click \"Yes\"");
                }, [new Item(TypeResources.Skin, 0, costume.Id)])
                {
                    Product = isForMoney ? $"game.tavro.skin_0_{costume.Id}" : null,
                    Dollars = isForMoney ? costume.Price : 0,
                    Price = isForMoney ? null : Item.Soul((int)costume.Soul),
                    Counter = $"Skin{costume.Id}",
                };
            }
    }

    /// <summary>They bring nothing until somebody claims it.</summary>
    [Shelf]
    static IEnumerable<Ware> Plans() =>
        from row in Design.listInvestmentData.Index()
        from package in Enumerable.Range(0, 2)
        let plan = row.Item
        select new Ware($"plan {plan.Id}/{package}", game =>
        {
            game.Play("click shop; click tabInvesment");
            // The first click, on the plan's price, opens the choice of its two packages. The
            // order is made by the second click.
            ClickPriced(game, Shown<UiItemInvestment>()[row.Index].price.Object.Parent!, InStore(plan.Price));
            game.Play($"""expect package{package + 1}/buy "{InStore(plan.Price)}"; click package{package + 1}/buy""");
        }, [])
        {
            // Package 0 runs for 7 days and package 1 for 30. On the screen they count from 1,
            // hence package1 and package2 in the script.
            Product = $"game.tavro.investment_{plan.Id}_{(package == 0 ? 7 : 30)}day",
            Dollars = plan.Price,
            Counter = $"Invesment{plan.Id}",
            IsMarked = () => GameManager.Instance.dataPlayerCreated.listInvestmentPlayerPrefData
                .Count(bought => (bought.id, bought.packageId, bought.claimedDay) == (plan.Id, package, -1)) == 1,
        };

    [Shelf]
    static IEnumerable<Ware> Funds()
    {
        // The event button is needed for the way to the funds. This is spent once, when the shelf
        // is called, and not again for each fund.
        GameCounter.Instance.AddSpendLocalMoney(ObjectDataManager.Instance.listAccumulateSpendData[1].require);
        // The goods are empty because a fund only unlocks later rewards. Its mark is the flag of
        // the player, one for fund 0 and another for the rest.
        return Design.growUpDatas.Select(static fund => new Ware($"fund {fund.Id}", game =>
            game.Play($"""click buttonEvent; click buttonLevelUpPackage{(fund.Id == 0 ? "" : "Skip")}; expect priceText "USD 4.99"; click buyButton"""), [])
        {
            Product = fund.AndroidId,
            Dollars = fund.Price,
            Counter = $"GrowUp{fund.Id}",
            IsMarked = () => fund.Id == 0
                ? GameManager.Instance.currentDataPlayer.isBoughtGrowUpPackage
                : GameManager.Instance.currentDataPlayer.isBoughtGrowUpPackageSkip,
        });
    }
}
