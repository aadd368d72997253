/*
 * Breaks trades in the middle and checks that nothing is lost, doubled or given in part.
 * Manager.Together runs a group of changes that must be undone as a whole if one throws, while
 * PurchaseJournal keeps a confirmed purchase until its grant succeeds and LoadPlayerCreated tries
 * the open ones again. Each test starts with Ann selected and 100 gold saved; loading again leaves
 * no hero selected.
 */
namespace Tavro.Tests;

/// <summary>Trades that go wrong halfway.</summary>
public sealed class TogetherTests : IDisposable
{
    const int Gold = (int)TypeResourcesValue.Gold, Exp = (int)TypeResourcesValue.EXP;

    readonly SavedGame game = new();

    public TogetherTests()
    {
        Journal.Written += static _ => { };
        game.Design.listItemShopTabSoul = [new() { typeBuy = TypeItemSell.Soul, value = 100, androidIdStore = "soul" }];
        game.Design.inAppPurchaseHero.purchaseHeroDatas = [new() { heroId = 3, keyAndroid = "hero", dola = 4 }];
        Manager.LoadPlayerCreated();
        Manager.CreateHero(1, "Ann");
        Manager.SelectPlayerStartGame(0);
        Resources.AddResource(TypeResources.Resources, Gold, 100, true);
    }

    GameManager Manager => game.Manager;

    ResourcesUtil Resources => game.Resources;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Storage as one text, with keys in order so that two snapshots can be compared. Both the
    /// string and the number are read for each key, since a key does not tell which of them it
    /// holds.
    /// </summary>
    static string Stored() => string.Join('\n', Preferences.Keys.Order().Select(static key => $"{key} {Preferences.GetString(key)}{Preferences.GetInt(key)}"));

    /// <summary>
    /// The same for what is in memory, which may be ahead of storage.
    /// </summary>
    string Held() => Json.Write(Manager.dataPlayerCreated) + Json.Write(Manager.dataAccount) + Json.Write(Manager.currentDataPlayer) + Manager.HeroLv.Lv;

    [Fact]
    public void Changes_that_throw_are_taken_back_and_what_was_unsaved_before_them_stays()
    {
        // Not saved, so memory has 5 materials that storage lacks. Undoing must bring back both
        // states as they were, and not make one from the other.
        Resources.AddResource(TypeResources.Materials, 4, 5, false);
        var (stored, held, hero) = (Stored(), Held(), Manager.currentDataPlayer);
        var shown = 0L;
        // Gold falls to 40 inside the trade. The listener ends at 100 only if the change is
        // announced once the old amount is back, so that no display keeps a wrong number.
        Manager.RegisterListener(EventID.ChangeGold, (_, _) => shown = Resources.GetResourceGold());

        Assert.Throws<TimeoutException>(() => Manager.Together(() =>
        {
            Resources.SubResource(new Item(TypeResources.Resources, Gold, 60), true);
            Resources.SubResource(new Item(TypeResources.Materials, 4, 5), true);
            Resources.AddResource([new(TypeResources.Accessory, 2, 9), new(TypeResources.Resources, Exp, 250), new(TypeResources.PowerUp, 1, 3)]);
            Manager.BuyHeroComplete(3);
            Manager.CreateHero(2, "Bob");
            Manager.RemovePlayer(0);
            throw new TimeoutException();
        }));

        Assert.Equal((stored, held, 100), (Stored(), Held(), shown));
        // The very same object, not an equal copy: code that holds on to the current hero must
        // still hold the right one.
        Assert.Same(hero, Manager.currentDataPlayer);
        // This save also stores the 5 materials from before the trade. The power-ups come to 2,
        // not 5, because the 3 from the trade are gone.
        Resources.AddResource(TypeResources.PowerUp, 1, 2, true);
        Manager.LoadPlayerCreated();
        Manager.SelectPlayerStartGame(0);
        Assert.Equal((5, 2), (Resources.GetCountItemByIdItem(TypeResources.Materials, 4), Resources.GetResource(TypeResources.PowerUp)!.GetValue(1)));
    }

    [Fact]
    public void A_purchase_whose_grant_threw_waits_and_comes_once_while_others_go_on()
    {
        Manager.purchaseHeroFinish = static _ => throw new TimeoutException();
        // Confirm returns true although the grant throws, as the purchase is kept in the journal.
        // The money counts only once the hero is handed over.
        Assert.True(PurchaseJournal.Confirm("hero", "a"));
        Assert.True(PurchaseJournal.Confirm("soul", "b"));
        // 200 from a pack of 100: the first purchase of a pack pays double.
        Assert.Equal((false, 200, 0), (Manager.dataPlayerCreated.IsUnlockedHero(3), Resources.GetResourceSoul(), GameCounter.Instance.SpentMoney));

        Manager.purchaseHeroFinish = null;
        // The first load hands over the hero and counts 4 spent; the second must find nothing left
        // to do.
        Manager.LoadPlayerCreated();
        Manager.LoadPlayerCreated();
        Assert.Equal((true, 200, 4), (Manager.dataPlayerCreated.IsUnlockedHero(3), Resources.GetResourceSoul(), GameCounter.Instance.SpentMoney));
    }

    [Fact]
    public void A_listener_that_confirms_another_purchase_doubles_nothing()
    {
        // Confirms a purchase from inside the event of another one, while the journal is still at
        // work. The listener runs again for its own purchase, so the repeated transaction id has
        // to end the chain.
        Manager.RegisterListener(EventID.BuyMoneySuccess, static (_, _) => PurchaseJournal.Confirm("soul", "second"));
        new PurchaseJournal { open = [new() { productId = "soul", transactionId = "from the last run" }] }.Write();

        PurchaseJournal.Confirm("soul", "first");
        Manager.LoadPlayerCreated();

        // Three transactions, "first", "second" and the one from the last run: one pays double as
        // the first of its pack, the others 100 each. Confirming "second" again returns true and
        // adds nothing.
        Assert.Equal(200 + 100 + 100, Resources.GetResourceSoul());
        Assert.True(PurchaseJournal.Confirm("soul", "second"));
        Assert.Equal(200 + 100 + 100, Resources.GetResourceSoul());
    }

    [Fact]
    public void A_deleted_hero_s_power_ups_no_longer_pay()
    {
        Resources.AddResource(TypeResources.PowerUp, 1, 3, true);
        Manager.RemovePlayer(0);

        // The power-ups were the price and went with the hero, so the trade is refused.
        Assert.False(Resources.BuyResourceByIngameMoney(new Item(TypeResources.Resources, Gold, 50), new Item(TypeResources.PowerUp, 1, 3)));
    }

    [Fact]
    public void A_reward_that_needs_a_hero_is_not_given_in_part()
    {
        Manager.LoadPlayerCreated();

        // Gold alone could be given, but experience needs a hero. The list is refused as a whole
        // and the gold stays at 100.
        Assert.False(Resources.AddResource([new(TypeResources.Resources, Gold, 50), new(TypeResources.Resources, Exp, 50)]));
        Assert.Equal(100, Resources.GetResourceGold());
    }

    [Fact]
    public void A_pack_of_stamina_leaves_no_count_behind()
    {
        var before = Resources.GetResourceStamina();

        Assert.True(Resources.IAPSuccess(new ShopItemValue { typeBuy = TypeItemSell.Stamina, value = 30, price = 2 }));

        // Despite its price of 2 the pack adds nothing to the money spent.
        Assert.Equal((before + 30, 0), (Resources.GetResourceStamina(), GameCounter.Instance.SpentMoney));
        Assert.DoesNotContain(Preferences.Keys, static key => key.StartsWith("Purchase", StringComparison.Ordinal));
    }
}
