/*
 * Follows prices, goods, store purchases, restores and timed multipliers through ResourcesUtil,
 * GameManager and PurchaseJournal. The constructor loads the profile and creates Ann but selects
 * nobody, so tests about goods for a hero select her themselves, some only halfway to show what
 * happens before. Amounts are mostly read through Stored, which loads the profile again and so
 * sees only what was saved. Time moves only when a test advances the clock.
 */
namespace Tavro.Tests;

public sealed class TradeTests : IDisposable
{
    const int Gold = (int)TypeResourcesValue.Gold, Soul = (int)TypeResourcesValue.Soul, Exp = (int)TypeResourcesValue.EXP;

    readonly SavedGame game = new();

    ResourcesUtil Resources => game.Resources;

    public TradeTests()
    {
        game.Manager.LoadPlayerCreated();
        game.Manager.CreateHero(1, "Ann");
    }

    public void Dispose() => game.Dispose();

    /// <summary>What is owned of it once everything was read from storage again.</summary>
    long Stored(TypeResources kind, int id)
    {
        // Drops whatever was changed in memory without a save. It also leaves no hero selected, so
        // a test that needs one has to select again.
        game.Manager.LoadPlayerCreated();
        return Resources.GetCountItemByIdItem(kind, id);
    }

    /// <summary>
    /// The numbers are owned, price and what is left: 5 − 3 leaves 2, while a price of 6 takes
    /// nothing from 5. Accessories and rarity items are refused as payment even when enough was
    /// added, and a rarity item is not kept in the first place, hence 0.
    /// </summary>
    [Theory]
    [InlineData(TypeResources.Materials, 5, 3, true, 2)]
    [InlineData(TypeResources.Materials, 5, 6, false, 5)]
    [InlineData(TypeResources.Recipes, 3, 2, true, 1)]
    [InlineData(TypeResources.ChestItem, 4, 4, true, 0)]
    [InlineData(TypeResources.Accessory, 2, 1, false, 2)]
    [InlineData(TypeResources.RarityItem, 2, 1, false, 0)]
    public void A_price_is_paid_in_full_or_not_at_all(TypeResources kind, int owned, int price, bool isPaid, int left)
    {
        const int id = 9;
        // Another item first, so that an item's id is not its number in the bag.
        Resources.AddResource(kind, 1, 1, true);
        Resources.AddResource(kind, id, owned, true);

        // The goods come first and the price second.
        Assert.Equal(isPaid, Resources.BuyResourceByIngameMoney(new Item(TypeResources.Resources, Gold, 100), new Item(kind, id, price)));

        Assert.Equal(isPaid ? 100 : 0, Stored(TypeResources.Resources, Gold));
        Assert.Equal(left, Stored(kind, id));
    }

    /// <summary>Neither what is given, nor what a damaged save says.</summary>
    [Theory, InlineData(0, 0), InlineData(3, 0), InlineData(9, 4)]
    public void No_purse_holds_less_than_nothing(int owned, int left)
    {
        if (owned > 0) Resources.AddResource(TypeResources.Resources, Soul, owned, true);
        // Taking 5 from 3 stops at 0, and from 9 leaves 4.
        Resources.AddResource(TypeResources.Resources, Soul, -5, true);
        Assert.Equal(left, Stored(TypeResources.Resources, Soul));

        // A save with a negative purse, and with 7 soul in the inventory, where soul does not
        // count. Both must read as 0.
        RecordStore.SaveUserData(new DataCreatePlayer { _gems = -owned, Inventory = { resources = [new ItemResources { idItem = Soul, value = 7 }] } });
        Assert.Equal(0, Stored(TypeResources.Resources, Soul));
    }

    [Fact]
    public void Goods_for_a_hero_cost_nothing_while_none_is_selected()
    {
        Resources.AddResource(TypeResources.Resources, Gold, 100, true);
        var price = new Item(TypeResources.Resources, Gold, 100);

        // Experience has nobody to go to, so the trade fails before the gold is taken.
        Assert.False(Resources.BuyResourceByIngameMoney(new Item(TypeResources.Resources, Exp, 50), price));
        Assert.Equal(100, Resources.GetResourceGold());

        game.Manager.SelectPlayerStartGame(0);
        Assert.True(Resources.BuyResourceByIngameMoney(new Item(TypeResources.Resources, Exp, 250), price));
        // SavedGame's levels need 100 experience each, so 250 make two levels with 50 left over.
        Assert.Equal((0, 2, 50), (Resources.GetResourceGold(), game.Manager.currentDataPlayer.Level, game.Manager.currentDataPlayer.Exp));
    }

    [Fact]
    public void What_the_store_confirms_comes_once_and_waits_for_its_hero()
    {
        var general = game.Design;
        general.listItemShopTabSoul = [new ShopItemValue { typeBuy = TypeItemSell.Soul, value = 100, bonus = 20, price = 2, androidIdStore = "soul" }];
        general.growUpDatas = [new GrowUpData { AndroidId = "fund", Price = 5 }];
        general.listSkinsData = [new ListSkinData { listSkinsData = [new SkinData { PlayerId = 3, Id = 4, Price = 1, androidIdStore = "costume" }] }];

        IAPManager.Instance.localPrices = new() { ["soul"] = 50 };

        // Transaction "a" comes twice, as a store may repeat itself, and "d" is a new purchase of
        // the same pack. No hero is selected yet, which matters for the fund alone.
        foreach (var (product, transaction) in new[] { ("soul", "a"), ("fund", "b"), ("costume", "c"), ("soul", "a"), ("soul", "d") })
            PurchaseJournal.Confirm(product, transaction);
        game.Manager.LoadPlayerCreated();

        // 100 + 20 bonus, doubled for the first purchase, make 240; "d" adds 120 and the repeated
        // "a" nothing.
        Assert.Equal(240 + 120, Resources.GetResourceSoul());
        Assert.True(game.Manager.IsOwnedSkin(3, 4));
        // The fund belongs to a hero, so it waits in the journal until one is selected and it is
        // confirmed again below.
        Assert.False(game.Manager.dataPlayerCreated.listPlayerCreated[0].dataPlayer!.isBoughtGrowUpPackage);

        game.Manager.SelectPlayerStartGame(0);
        PurchaseJournal.Confirm("fund", "b");
        Assert.True(game.Manager.currentDataPlayer.isBoughtGrowUpPackage);
        // The fund's 5 count only now that it was handed over. Only the soul pack has a local
        // price, so two purchases of 50 make up the local sum.
        Assert.Equal((2 + 2 + 1 + 5, 50 + 50), (GameCounter.Instance.SpentMoney, game.Manager.dataPlayerCreated.accumulateSpendLocal));
    }

    [Fact]
    public void A_bundle_s_power_ups_are_for_survival_and_the_trick_mode()
    {
        game.Manager.SelectPlayerStartGame(0);

        Assert.True(Resources.ReceiveItem(new ItemGroup { pu = 2 }));

        var hero = game.Manager.currentDataPlayer;
        // Each power-up of these two lists gets the full 2, and those of the map list stay at 0.
        Assert.All(hero.listDataPowerUpServival.Concat(hero.listDataPowerUpTrickMode), static powerUp => Assert.Equal(2, powerUp.total));
        Assert.All(hero.listDataPowerUpMap, static powerUp => Assert.Equal(0, powerUp.total));
    }

    [Fact]
    public void What_is_handed_in_is_gone_with_all_there_is_of_it()
    {
        Resources.AddResource(TypeResources.Materials, 4, 5, true);
        Resources.AddResource(TypeResources.Accessory, 4, 2, true);

        // Hands in the materials as one lot of 5, but only the first of two accessories, which are
        // held one by one. So 0 and 1 are left.
        Resources.GiveItem([.. Resources.GetItemsByIdItem(TypeResources.Materials, 4), Resources.GetItemsByIdItem(TypeResources.Accessory, 4)[0]]);

        Assert.Equal((0, 1), (Stored(TypeResources.Materials, 4), Stored(TypeResources.Accessory, 4)));
    }

    [Fact]
    public void What_is_bought_for_soul_counts_as_no_money_spent()
    {
        Resources.AddResource(TypeResources.Resources, Soul, 100, true);

        // The costume has a price in money, but 80 soul are paid for it. That leaves 20 soul and
        // must not add 1.99 to the money spent.
        Assert.True(Resources.BuyItembyIngameMoneySuccess(new SkinData { PlayerId = 3, Id = 4, Price = 1.99f }, Item.Soul(80)));

        Assert.Equal((true, 20, 0), (game.Manager.IsOwnedSkin(3, 4), Resources.GetResourceSoul(), GameCounter.Instance.SpentMoney));
    }

    [Fact]
    public void A_restore_takes_no_purchase_away_and_a_broken_backup_takes_nothing()
    {
        game.Design.growUpDatas = [new GrowUpData { AndroidId = "fund" }];
        game.Design.listSkinsData = [new ListSkinData { listSkinsData = [new SkinData { PlayerId = 3, Id = 4, androidIdStore = "costume" }] }];
        game.Design.inAppPurchaseHero.purchaseHeroDatas = [new PurchaseHeroData { heroId = 2, keyAndroid = "hero" }];
        Resources.AddResource(TypeResources.Resources, Gold, 70, true);
        // Costume and hero are given at once; the fund waits, as no hero is selected.
        foreach (var product in new[] { "fund", "costume", "hero" }) PurchaseJournal.Confirm(product, product);

        // The callback overwrites the profile before it throws. Restore returns false and has to
        // bring back the 70 gold and the one slot.
        Assert.False(game.Manager.Restore(static () =>
        {
            RecordStore.SaveUserData(new DataCreatePlayer());
            throw new FormatException("The rest of the backup is missing.");
        }));
        Assert.Equal((70, 1), (Resources.GetResourceGold(), game.Manager.dataPlayerCreated.NumberSlotCreated));

        Assert.True(game.Manager.Restore(static () =>
        {
            var profile = new DataCreatePlayer { _gold = 5 };
            profile.AddSlot(2, "Bob");
            RecordStore.SaveUserData(profile);
        }));
        game.Manager.SelectPlayerStartGame(0);
        // The backup's 5 gold replace the 70 and are not added to them. The purchases are missing
        // from the backup and still come back, the fund with the restored hero once he is
        // selected.
        Assert.Equal((5, true), (Resources.GetResourceGold(), game.Manager.currentDataPlayer.isBoughtGrowUpPackage));
        Assert.True(game.Manager.IsOwnedSkin(3, 4) && game.Manager.dataPlayerCreated.IsUnlockedHero(2));
    }

    [Fact]
    public void A_multiplier_that_is_bought_again_runs_on_and_never_becomes_lasting()
    {
        var manager = game.Manager;
        // The arguments are the factor and the number of days.
        manager.SetRatioExp(2, 7);
        manager.SetRatioGold(3, 1);
        manager.SetRatioGold(2, 1); // The better one goes on.
        Assert.Equal(3, manager.dataPlayerCreated.RatioGold);
        game.Time.Advance(TimeSpan.FromDays(3));
        Assert.Equal((2, 1), (manager.dataPlayerCreated.RatioExp, manager.dataPlayerCreated.RatioGold));
        // 4 of the 7 days are left, and 7 more make 11 from here.
        manager.SetRatioExp(2, 7);
        // A factor of 1 for 0 days must neither end the running one nor take away its time limit.
        manager.SetRatioExp(1, 0);

        game.Time.Advance(TimeSpan.FromDays(10));
        Assert.Equal(2, manager.dataPlayerCreated.RatioExp);
        // 10 days were still within the 11; this goes one minute past them, and loading again must
        // not revive the factor.
        game.Time.Advance(TimeSpan.FromDays(1) + TimeSpan.FromMinutes(1));
        Assert.Equal(1, manager.dataPlayerCreated.RatioExp);
        manager.LoadPlayerCreated();
        Assert.Equal(1, manager.dataPlayerCreated.RatioExp);
    }

    [Fact]
    public void Skills_that_do_not_follow_one_another_are_paid_back_in_the_same_save()
    {
        var hero = game.Manager.dataPlayerCreated.listPlayerCreated[0].dataPlayer!;
        // The second skill stands at place 3 with nothing at the places between, which makes the
        // tree invalid.
        hero.skillData = [new(0, 2, 1, true, true), new(3, 1, 0, true, false)];
        game.Design.skillPrice = new SkillPrice
        {
            listSkillTiers = new int[20],
            listTierLevels = [new TierLevel { tiers = [new Tier { goldUpgrade = 10 }, new Tier { goldUpgrade = 30 }] }],
        };

        // Selecting the hero checks the skills. Levels 2 and 1 are worth (10 + 30) + 10 = 50 gold,
        // and both the gold and the emptied list must already be in storage, or a load could pay
        // them back twice.
        game.Manager.SelectPlayerStartGame(0);

        Assert.Equal(10 + 30 + 10, Stored(TypeResources.Resources, Gold));
        Assert.Empty(game.Manager.dataPlayerCreated.listPlayerCreated[0].dataPlayer!.skillData);
    }
}
