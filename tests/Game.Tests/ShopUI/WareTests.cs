/*
 * Takes each shelf of Wares as one test case and buys its wares one after another in the same
 * running game. On yields a ware only after Settle has brought the menu back to rest, and the next
 * ware is prepared only once the loop asks for it. Expect counts the player's goods, money and
 * counters, does the deed, settles, and compares a second count with what the ware's table
 * promises. One test covers paying, cancelling and failing, the other a restart in the middle of a
 * purchase.
 */
namespace Tavro.Tests;

/// <summary>Buys every one of the <see cref="Wares"/> through its real button, and counts all that the player has before and after.</summary>
public sealed class WareTests : InMainMenu
{
    /// <summary>
    /// Ids from 0 to 63 are counted. A ware with a higher id would be expected but not found, and
    /// the test would fail until this is raised.
    /// </summary>
    const int MostIds = 64;

    /// <summary>
    /// Costumes and heroes are missing because they are owned or not, rather than held in a number.
    /// Count asks for them separately.
    /// </summary>
    static readonly TypeResources[] kinds =
    [
        TypeResources.Resources, TypeResources.Accessory, TypeResources.Materials, TypeResources.Recipes, TypeResources.Cards, TypeResources.Crystals,
        TypeResources.KeyItem, TypeResources.FragmentAccessory, TypeResources.FragmentRarityAccessory, TypeResources.ChestItem,
    ];

    /// <summary>
    /// Read from the marked methods, so a new shelf becomes a test case by itself.
    /// </summary>
    public static TheoryData<string> Shelves => [.. Wares.Shelves.Select(static shelf => shelf.Name)];

    static StandIn Clerk => DeskStore.Current.StandIn;

    [Theory, MemberData(nameof(Shelves))]
    public void What_is_paid_for_comes_and_what_is_not_paid_for_does_not(string shelf)
    {
        foreach (var ware in On(shelf))
        {
            if (ware.Price is { } price)
            {
                // One short of the price, then exactly the price: the two sides of the border.
                Afford(price, -1);
                Expect(ware, false, () => ware.ClickPrice(game));
                Afford(price, 0);
                Expect(ware, true, () => ware.ClickPrice(game));
                continue;
            }
            Expect(ware, false, () => Order(ware, "click Store/cancel; gone Store"));
            Expect(ware, false, () =>
            {
                Clerk.Answer = StandInAnswer.Failed;
                ware.ClickPrice(game);
                Assert.Equal(Localize.GetLocalizedString("purchase_not_started"), Visit.Notice);
                // Without an answer set beforehand the dialog opens again, which the order below
                // needs to click in.
                Clerk.Answer = null;
            });
            Expect(ware, true, () => Order(ware, "click Store/buy; gone Store"));
        }
    }

    /// <summary>For money the plug is pulled when the store has sold and the game has not heard; for a currency right after the click.</summary>
    [Theory, MemberData(nameof(Shelves))]
    public void A_purchase_that_is_cut_off_comes_whole_and_once(string shelf)
    {
        Ware? last = null;
        foreach (var ware in On(shelf))
        {
            if (ware.Price is { } price) Afford(price, 7);
            Expect(ware, true, () =>
            {
                (Clerk.Answer, Clerk.Delay) = (StandInAnswer.Agreed, 100);
                // The store agrees, but the long delay keeps its word from the game until the
                // restart. The newest unfinished purchase must be this one.
                ware.ClickPrice(game);
                if (ware.Product is not null) Assert.Equal(ware.Product, DeskStore.Current.Unfinished[^1].productId);
                Restart();
            });
            last = ware;
        }
        // Everything has been delivered by now, so one more restart must bring nothing. Without
        // this a purchase handed out at each start could go unseen.
        Expect(last!, false, () => Restart());
        Assert.Empty(DeskStore.Current.Unfinished);
    }

    IEnumerable<Ware> On(string shelf)
    {
        // The shelf may set a scene as soon as it is asked for a ware, so the menu is at rest
        // before that and again after it.
        Settle();
        var count = 0;
        foreach (var ware in Wares.On(shelf))
        {
            count++;
            Settle();
            yield return ware;
        }
        // A shelf that lists nothing would otherwise pass without a single purchase. This is
        // reached only when the caller runs the loop to its end.
        Assert.NotEqual(0, count);
    }

    /// <summary>
    /// Sets the amount instead of adding to it, so whatever earlier wares left behind does not
    /// matter.
    /// </summary>
    static void Afford(Item price, int more) => Visit.SetCurrency((TypeResourcesValue)price.id, price.value + more);

    void Order(Ware ware, string answer)
    {
        ware.ClickPrice(game);
        game.Play($"""expect Store/price "USD {ware.Dollars:0.00}"; run .5; {answer}""");
    }

    /// <summary>Back to the bare menu, past all notices and gifts.</summary>
    void Settle()
    {
        // Gives notices that are still on their way the time to open. Otherwise the check below
        // could find the menu bare too early.
        game.World.Run(.5);
        for (var turn = 0; !PopupManager.Instance.IsAllPopupClose || !UI.IsAllPopupClose; turn++)
        {
            Assert.True(turn < 12, $"{Visit.Window} does not close.");
            game.Play("press Escape; run .4");
        }
    }

    void Expect(Ware ware, bool isBought, Action deed)
    {
        // The tier is noted before the deed, because the purchase itself may raise it.
        var (expected, tier) = (Count(ware), GameCounter.Instance.LastPremiumUser);
        deed();
        Settle();
        if (isBought)
        {
            foreach (var item in ware.Goods) Add(item, 1);
            if (ware.Price is { } price) Add(price, -1);
            // A new tier of the membership pays its daily gift at once.
            if (GameCounter.Instance.LastPremiumUser is var reached && reached != tier)
                ObjectDataManager.Instance.premiumUserDatas[(int)reached].items.ForEach(item => Add(item, 1));
            expected["cents"] += Cents(ware.Dollars);
            expected["cents for events"] += ware.IsSpending ? Cents(ware.Dollars) : 0;
            expected["purchases"] += ware.Counter is null ? 0 : 1;
            // The mark must be off beforehand: a mark already on would make 2 expected, and the
            // count finds at most 1.
            expected["marked"] += ware.IsMarked is null ? 0 : 1;
        }
        var found = Count(ware);
        // Keys of both counts are compared and a missing one is 0, so an unpromised gain is caught
        // as well as a missing one.
        var wrong = expected.Keys.Union(found.Keys).Where(key => expected.GetValueOrDefault(key) != found.GetValueOrDefault(key)).ToList();
        Assert.True(wrong.Count == 0, $"{ware.Name}, {(isBought ? "bought" : "not bought")}: "
            + string.Join(", ", wrong.Select(key => $"{key} is {found.GetValueOrDefault(key)} and not {expected.GetValueOrDefault(key)}")));

        void Add(Item item, int sign)
        {
            var (key, amount) = item.type switch
            {
                TypeResources.Skin => (Costume(GameManager.Instance.HeroOfCostume(item.id), item.value), 1),
                TypeResources.Hero => ($"hero {item.id}", 1),
                _ => ($"{item.type} {item.id}", item.value),
            };
            // A costume or hero is owned or not, so it is set to 1. Amounts add up, and a price is
            // taken off by the sign.
            expected[key] = item.type is TypeResources.Skin or TypeResources.Hero ? 1 : expected.GetValueOrDefault(key) + sign * amount;
        }
    }

    static string Costume(int hero, int id) => $"costume {hero}/{id}";

    /// <summary>
    /// A float holds 4.99 only nearly, and cutting off its cents could give 498. Whole cents can be
    /// compared exactly.
    /// </summary>
    static long Cents(float dollars) => (long)Math.Round(dollars * 100);

    static Dictionary<string, long> Count(Ware ware)
    {
        var owned = new Dictionary<string, long>
        {
            ["cents"] = Cents(Profile.accumulateSpendLocal),
            ["cents for events"] = Cents(GameCounter.Instance.SpentMoney),
            ["purchases"] = Preferences.GetInt("PurchaseCounter" + ware.Counter),
            ["marked"] = ware.IsMarked?.Invoke() == true ? 1 : 0,
        };
        // For the resources the range stops before EventCoin, so that one is not counted.
        foreach (var kind in kinds)
            foreach (var id in Enumerable.Range(0, kind == TypeResources.Resources ? (int)TypeResourcesValue.EventCoin : MostIds))
                owned[$"{kind} {id}"] = ResourcesUtil.Instance.GetCountItemByIdItem(kind, id);
        foreach (var hero in Enumerable.Range(0, ObjectDataManager.Instance.listSkinsData.Count))
        {
            owned[$"hero {hero}"] = Profile.IsUnlockedHero(hero) ? 1 : 0;
            foreach (var skin in ObjectDataManager.Instance.listSkinsData[hero].GetListSkins())
                owned[Costume(hero, skin.Id)] = GameManager.Instance.IsOwnedSkin(hero, skin.Id) ? 1 : 0;
        }
        return owned;
    }
}
