/*
 * Follows purchases through the pretend store, the purchase journal and the saves, including
 * cut-offs, late answers, lost saves and restores. A test sets the clerk's answer and delay, buys
 * through IAPManager, and lets the world run or restarts the desk to see what arrives. Without an
 * agreed answer the store's dialog opens and is played by script. A delay of 100 seconds keeps a
 * purchase paid but undelivered, so that the next start has to finish it. The assertions compare
 * goods, money spent, and what store and journal still hold open.
 */
namespace Tavro.Tests;

/// <summary>From the click to the goods, through the pretend store.</summary>
public sealed class PurchaseTests : IDisposable
{
    /// <summary>330 soul and 50 more for 4.99, doubled the first time.</summary>
    const int Lantern = 380;

    /// <summary>
    /// Replaced at every restart. The static shortcuts below look up their managers at each use, so
    /// they follow the new desk; a clerk set up before a restart has to be set up again.
    /// </summary>
    Desk desk = new();

    static IAPManager Store => IAPManager.Instance;
    static GameManager Manager => GameManager.Instance;
    static ObjectDataManager Design => ObjectDataManager.Instance;
    static StandIn Clerk => DeskStore.Current.StandIn;
    static long Soul => ResourcesUtil.Instance.GetResourceSoul();
    static float Spent => Manager.dataPlayerCreated.accumulateSpendLocal;
    static PurchaseHeroData Pip => ObjectDataManager.Instance.inAppPurchaseHero.GetPurchaseHeroData(2)!;
    static SkinData WyrmHunter => Design.GetSkinData(0, 2)!;

    public void Dispose() => desk.Dispose();

    static void BuyLantern() => Store.BuyIAP(Design.listItemShopTabSoul[2]);

    /// <summary>
    /// Removes only the preference files. The store's own file stays, so whatever returns
    /// afterwards has come from there.
    /// </summary>
    static void LoseSaves(string folder)
    {
        foreach (var file in Directory.GetFiles(folder, "preferences*")) File.Delete(file);
    }

    [Theory]
    [InlineData("click Store/buy", true), InlineData("click Store/cancel", false), InlineData("press Escape", false)]
    public void The_store_asks_before_it_sells(string answer, bool isSold)
    {
        var before = Soul;
        // The dialog and its answer must work while the game itself stands still.
        UtilityGame.PauseGame();
        BuyLantern();
        desk.Play("""expect Store/product "A lantern"; expect Store/price "USD 4.99"; run 2""");
        Assert.Equal((before, false), (Soul, PopupManager.Instance.IsAllPopupClose));

        desk.Play(answer + "; gone Store; run 1");
        // A first sale gives 2 * 380 = 760 soul and raises both money counters by 4.99; a refusal
        // leaves all three alone.
        Assert.Equal(isSold ? (before + 2 * Lantern, 4.99f, 4.99f) : (before, 0, 0), (Soul, Spent, GameCounter.Instance.SpentMoney));
        // A sale ends with a notice about the goods, a refusal with none. In both cases nothing
        // may stay open in the store or the journal.
        Assert.Equal(!isSold, PopupManager.Instance.IsAllPopupClose);
        Assert.Equal((0, 0), (DeskStore.Current.Unfinished.Count, PurchaseJournal.Read().asked.Count));
        Assert.Empty(desk.Faults);
    }

    /// <summary>0.99 lights the first, and 9.99 the second: two of these packs fall short of it by a cent.</summary>
    [Fact]
    public void The_till_names_the_lantern_that_a_purchase_lights()
    {
        // The sums after each purchase are 4.99, 9.98 and 14.97. The second lights nothing, so its
        // line must be empty, and the third passes 9.99.
        foreach (var lantern in (string[])["Gold Lantern", "", "Platinum Lantern"])
        {
            BuyLantern();
            var promise = lantern == "" ? "" : $"Also lights: {lantern} (Auto in battle, a gift each day)";
            Assert.Equal(promise, ((StoreDialog)StandInDialog.Current!).lantern.Text);
            desk.Play("click Store/buy; gone Store; run 1");
        }
    }

    [Theory]
    [InlineData("the game has not heard"), InlineData("the journal has it"), InlineData("the store has not heard"), InlineData("the goods were not saved")]
    public void Wherever_the_game_is_cut_off_the_goods_come_once(string moment)
    {
        var before = Soul;
        (Clerk.Answer, Clerk.Delay) = (StandInAnswer.Agreed, 100);
        // The store books the payment at once, but its answer is 100 seconds away. The restart
        // comes first, so the game has not heard of it.
        BuyLantern();
        var paid = Assert.Single(DeskStore.Current.Unfinished);
        // Each of these steps brings the purchase further before the cut: entered in the journal
        // as open, confirmed by the journal but not reported to the store, or processed without
        // the saves being kept.
        if (moment == "the journal has it")
            new PurchaseJournal { open = [new ConfirmedPurchase { productId = paid.productId, transactionId = paid.transactionId, price = 4.99f }] }.Write();
        if (moment == "the store has not heard") PurchaseJournal.Confirm(paid.productId, paid.transactionId);
        if (moment == "the goods were not saved")
            Assert.Throws<IOException>(() => Manager.Together(() =>
            {
                // The goods are granted inside Together, and the exception then ends it before the
                // saves are written. The purchase must therefore still be found at the next start.
                Store.ProcessPurchase(paid);
                throw new IOException();
            }));

        // The first start must deliver the goods, and the second must not deliver them again.
        for (var start = 0; start < 2; start++)
        {
            desk = desk.Restart();
            Assert.Equal((before + 2 * Lantern, 4.99f, TypePremiumUser.Gold), (Soul, Spent, Manager.GetMaxPremiumUser()));
            Assert.Equal((TypePremiumUser.Gold, true, 0), (GameCounter.Instance.LastPremiumUser, Manager.removeAds, DeskStore.Current.Unfinished.Count));
        }
    }

    [Fact]
    public void What_comes_with_the_saves_is_told_at_the_title()
    {
        new PurchaseJournal { open = [new ConfirmedPurchase { productId = "game.tavro.gem_1_2", transactionId = "paid", price = 4.99f }] }.Write();
        LanguageManager.Instance.SetLanguageSelected();
        // Disposed at the end of the method, and so before the desk whose folder it uses.
        using var title = desk.RestartAtTitle();
        // The entry in the journal stands for the doubled pack of 2 * 380 soul. Closing its notice
        // lets the next one, about the gold membership, appear.
        title.Play("""press Escape; wait tap; expect notice/text "You bought: 760 :soul:."; click "OK"; run 1""");
        Assert.Equal(Desk.Text("you_have_become_gold_member"), Desk.Notice);
        Assert.Empty(title.Faults);
    }

    [Fact]
    public void Late_answers_grant_what_they_name_and_nothing_is_sold_twice_meanwhile()
    {
        var (soul, tickets) = (Soul, ResourcesUtil.Instance.GetResourceSkip());
        (Clerk.Answer, Clerk.Delay) = (StandInAnswer.Agreed, 5);
        BuyLantern();
        // The same product again while its first purchase is still open: it is refused with a
        // notice and must not be charged.
        BuyLantern();
        Assert.Equal(Desk.Text("purchase_under_way"), Desk.Notice);
        // Counts only for purchases begun from here on. The lantern keeps its five seconds, so the
        // two below overtake it.
        Clerk.Delay = 1;
        Store.BuyIAP(Design.listInvestmentData[0], 30);
        Store.BuyIAP(Design.listItemShopTabSkip[0]);
        // Long enough for the two quick answers, but not for the lantern, whose soul must still be
        // missing.
        desk.World.Run(2);
        Assert.Equal((soul, tickets + 20, 1), (Soul, ResourcesUtil.Instance.GetResourceSkip(), Manager.GetInvestmentPref(0)!.packageId));
        desk.World.Run(10);
        Assert.Equal(soul + 2 * Lantern, Soul);

        BuyLantern();
        desk.World.Run(2);
        // The doubling is used up: 2 * 380 from the first purchase and 380 from this one make
        // three times the pack.
        Assert.Equal(soul + 3 * Lantern, Soul);
    }

    [Fact]
    public void A_fund_waits_for_the_hero_it_was_bought_for()
    {
        Manager.CreateHero(1, "Bess");
        Manager.SelectPlayerStartGame(1);
        (Clerk.Answer, Clerk.Delay) = (StandInAnswer.Agreed, 100);
        Store.BuyIAP(Design.growUpDatas[0]);

        // The restarted game selects slot 0, so the fund for slot 1 may neither be granted nor
        // counted as spent, and the store keeps it unfinished.
        desk = desk.Restart();
        Assert.Equal((0, false, 0), (Manager.selectedSlotId, Manager.currentDataPlayer.isBoughtGrowUpPackage, Spent));
        Assert.Single(DeskStore.Current.Unfinished);
        // Selecting the slot is what delivers the fund; no further restart or restore is needed.
        Manager.SelectPlayerStartGame(1);
        Assert.Equal((true, Design.growUpDatas[0].Price), (Manager.currentDataPlayer.isBoughtGrowUpPackage, Spent));
    }

    /// <summary>Costumes have the same numbers for every hero, so another one would come back in what is not his.</summary>
    [Fact]
    public void A_costume_is_for_the_hero_whom_its_window_has_shown()
    {
        Manager.CreateHero(1, "Bess");
        Manager.SelectPlayerStartGame(1);
        (Clerk.Answer, Clerk.Delay) = (StandInAnswer.Agreed, 100);
        // Two purchases for hero 1: the package stays open until the restart, and the costume is
        // answered after a second, when hero 0 has already been selected.
        Store.BuyIAP(Design.starterPackageData);
        Clerk.Delay = 1;
        Store.BuyIAP(Design.GetSkinData(1, 2)!);
        Manager.SelectPlayerStartGame(0);
        desk.World.Run(2);
        // Hero 1 owns the costume, and the -1 shows that it was not put on hero 0, who is selected
        // when the answer comes.
        Assert.Equal((true, -1), (Manager.IsOwnedSkin(1, 2), Manager.currentDataPlayer.activeSkinId));

        desk = desk.Restart();
        // The package's costume 3 goes to hero 1 although hero 0 is selected. Unlike the fund, it
        // does not wait for its hero to be chosen.
        Assert.Equal((0, false, true), (Manager.selectedHeroId, Manager.IsOwnedSkin(0, 3), Manager.IsOwnedSkin(1, 3)));
    }

    [Fact]
    public void What_no_table_knows_stays_open_and_counts_for_nothing()
    {
        Clerk.Answer = StandInAnswer.Agreed;
        // The store sells this product, but no table of the game has goods for it. It must stay
        // unfinished, add nothing to the money spent, and leave one fault that names it.
        Store.BuyProductID("game.tavro.package_5.99");
        Assert.Equal((0, 1), (Spent, DeskStore.Current.Unfinished.Count));
        Assert.Contains("game.tavro.package_5.99", Assert.Single(desk.Faults));
    }

    [Theory]
    [InlineData("closed"), InlineData("unknown"), InlineData("declined"), InlineData("full disk")]
    public void A_purchase_that_does_not_come_about_says_so(string trouble)
    {
        // The store has to be closed before the managers come up, which is why this goes through a
        // restart and not through the running desk.
        if (trouble == "closed") desk = desk.Restart(before: static () => DeskStore.Current.IsClosed = true);
        // A directory in the place of the store's new file makes its saving fail, much as a full
        // disk would.
        if (trouble == "full disk") Directory.CreateDirectory(Path.Combine(desk.Folder, "store.json.new"));
        var before = Soul;
        // Set after the restart above, because that brings a new clerk.
        Clerk.Answer = trouble == "declined" ? StandInAnswer.Failed : StandInAnswer.Agreed;
        Store.BuyProductID(trouble == "unknown" ? "game.tavro.nothing" : "game.tavro.gem_1_2");
        Assert.Equal((before, 0, Desk.Text("purchase_not_started")), (Soul, Spent, Desk.Notice));
    }

    [Fact]
    public void What_was_bought_for_good_comes_back_when_the_saves_are_lost()
    {
        var before = Soul;
        Clerk.Answer = StandInAnswer.Agreed;
        // Freedom from adverts costs nothing, so the money spent stays at zero.
        Store.RemoveAd();
        Assert.Equal((true, 0, UtilityGame.NotificationRemoveAds), (Manager.removeAds, Spent, Desk.Notice));
        Store.BuyIAP(Pip);
        BuyLantern();

        desk = desk.Restart(LoseSaves);
        // The adverts' removal and the hero return without being asked for. The lantern was soul
        // to be used up, so neither its soul nor its 4.99 comes back, and only the hero's 1.99
        // counts.
        Assert.Equal((true, true, before, 1.99f), (Manager.removeAds, Manager.dataPlayerCreated.IsUnlockedHero(2), Soul, Spent));
        // Another restore finds the same hero again and must not count his price twice.
        Store.RestorePurchases();
        Assert.Equal(1.99f, Spent);
    }

    /// <summary>The answer comes after eight seconds; or the game ends before, and the store is closed at its next start.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void What_was_asked_for_with_money_takes_no_soul_before_the_store_has_answered(bool endsBefore)
    {
        // Enough soul for both goods, so that a refusal below can only come from the purchases
        // under way.
        ResourcesUtil.Instance.AddResource(Item.Soul(5000), true);
        var soul = Soul;
        (Clerk.Answer, Clerk.Delay) = (StandInAnswer.Agreed, 8);
        Store.BuyIAP(Pip);
        Store.BuyIAP(WyrmHunter);
        // Either the store is closed at the next start and cannot answer, or four of the eight
        // seconds pass. In both cases the money purchases are still undecided.
        if (endsBefore) desk = desk.Restart(before: static () => DeskStore.Current.IsClosed = true);
        else desk.World.Run(4);
        Assert.False(ResourcesUtil.Instance.BuyItembyIngameMoneySuccess(Pip, Item.Soul(Pip.Gem)));
        Assert.Equal(Desk.Text("purchase_under_way"), Desk.Notice);
        Assert.False(ResourcesUtil.Instance.BuyItembyIngameMoneySuccess(WyrmHunter, Item.Soul((int)WyrmHunter.Soul)));
        Assert.Equal((soul, false, false), (Soul, Manager.dataPlayerCreated.IsUnlockedHero(2), Manager.IsOwnedSkin(0, 2)));

        // An open store settles them at its start; otherwise five more seconds make nine, past the
        // eight. Both goods arrive and the soul is untouched.
        if (endsBefore) desk = desk.Restart();
        else desk.World.Run(5);
        Assert.Equal((soul, true, true), (Soul, Manager.dataPlayerCreated.IsUnlockedHero(2), Manager.IsOwnedSkin(0, 2)));
    }

    [Fact]
    public void A_class_that_the_store_did_not_sell_can_be_had_for_soul()
    {
        ResourcesUtil.Instance.AddResource(Item.Soul(5000), true);
        var soul = Soul;
        Store.BuyIAP(Pip);
        // Cancelling ends the purchase under way, so the hero may be paid for with soul
        // immediately afterwards.
        desk.Play("click Store/cancel; gone Store; run .1");
        Assert.True(ResourcesUtil.Instance.BuyItembyIngameMoneySuccess(Pip, Item.Soul(Pip.Gem)));
        Assert.Equal(soul - Pip.Gem, Soul);
    }

    [Fact]
    public void A_restore_brings_back_peace_from_adverts_without_a_word()
    {
        Clerk.Answer = StandInAnswer.Agreed;
        Store.RemoveAd();
        // The notice of the first grant is closed and its stored key deleted, so that the restore
        // has something to bring back and any word from it would show.
        PopupManager.Instance.CloseNotificationPopUp(true);
        Preferences.DeleteKey("removeAds");
        Store.RestorePurchases();
        Assert.Equal((true, 0, ""), (Manager.removeAds, Spent, Desk.Notice));
    }

    [Fact]
    public void Offers_are_used_up_without_their_windows()
    {
        (UtilityGame.currentTimeServerTimeZoneZero, UtilityGame.haveTimeServer) = (SampleGame.Noon.UtcDateTime, true);
        DevTools.SamplePlayer.WinStages(30);
        DevTools.SamplePlayer.AllowOffers();
        Manager.dataPlayerCreated.UserLimitedOffer.NextPack(SampleGame.Noon.UtcDateTime, 0);
        var market = ObjectDataManager.Instance.accessoriesData._blackMarketData.Find(static offer => offer.id == 37)!;
        // Offer 37 lies at places 0 and 2. The one at place 2 is bought below, and the expected
        // [2] shows that the place is recorded, not the offer's id or its first match.
        Preferences.SetString("KeyBlackMarketDataUser", Json.Write(new DataBlackMarketUser { itemsIdCurrent = [37, 3, 37] }));
        Manager.dataAccount.starterPackData.isCanBought = true;
        Manager.dataAccount.advancePackData.dayShow = new TimeInGame(SampleGame.Noon.UtcDateTime);
        Clerk.Answer = StandInAnswer.Agreed;
        Store.BuyIAP(Design.firstPurchaseData);
        Store.BuyIAP(Design.advancePackageData[0]);
        Assert.Equal(0, GameCounter.Instance.SpentMoney);
        // The next three are answered only after the restart, when none of the windows that sold
        // them is open. Their offers must still be marked as used.
        Clerk.Delay = 100;
        Store.BuyIAP(ObjectDataManager.Instance.starterPackageData);
        Store.BuyIAP(new ItemBlackMarket { dataItem = market, indexOnShop = 2 });
        Store.BuyIAP(Design.listLimitedOfferData.Find(
            offer => offer is { id: 1 } && offer.idPack == Manager.dataPlayerCreated.UserLimitedOffer.idPackCurrent)!);

        desk = desk.Restart();
        var account = Manager.dataAccount;
        Assert.Equal((false, true), (account.starterPackData.isCanBought, account.firstpurchaseData.wasClaim));
        Assert.Equal((1, 16), (account.advancePackData.indexPackCurrent, account.advancePackData.dayShow!.Day));
        Assert.Equal([2], Json.Read<DataBlackMarketUser>(Preferences.GetString("KeyBlackMarketDataUser"))!.itemsHaveBuy);
        Assert.Equal([1], Manager.dataPlayerCreated.UserLimitedOffer.idsBought);
    }

    [Theory]
    [InlineData("de-DE", "EUR 4.59"), InlineData("vi-VN", "VND 124750"), InlineData("de", "USD 4.99")]
    public void Prices_are_in_the_money_of_the_first_start(string language, string price)
    {
        // The store's file is deleted so that the first restart chooses the currency by language.
        // The second restart goes back to English, so the price must come from what was stored. A
        // language without a region gives dollars.
        desk = desk.Restart(static folder => File.Delete(Path.Combine(folder, "store.json")), () => Device.Language = language).Restart();
        Assert.Equal(price, Store.GetPriceStringById("game.tavro.gem_1_2"));
        Clerk.Answer = StandInAnswer.Agreed;
        BuyLantern();
        // Skips the three letters of the currency and the space. Even 124750 dong lights only the
        // gold lantern, as the dollar price would.
        Assert.Equal((float.Parse(price[4..]), TypePremiumUser.Gold), (Spent, Manager.GetMaxPremiumUser()));

        desk = desk.Restart(before: static () => DeskStore.Current.IsClosed = true);
        // A closed store still knows the currency. The first four characters include the space, so
        // the code is expected with it.
        Assert.Equal(price[..4], Store.IsoCurrencyCode);
        desk = desk.Restart();
        Assert.Equal(price, Store.GetPriceStringById("game.tavro.gem_1_2"));
    }

    [Fact]
    public void Every_product_has_a_price_a_name_a_picture_and_goods()
    {
        foreach (var entry in StoreEntry.All)
        {
            Store.BuyProductID(entry.ProductId);
            var dialog = (StoreDialog)StandInDialog.Current!;
            // The product id is the assertion's message, as a loop over the whole table would not
            // otherwise tell which entry failed.
            Assert.True(Store.GetPriceById(entry.ProductId) > 0
                && dialog is { product.Text: not "", contents.Text: not "", picture.Image: not null }, entry.ProductId);
            dialog.Cancel();
            // Waits until the dialog has gone, so that the next purchase opens its own and the
            // cast does not pick up the old one.
            desk.Play("gone Store; run .05");
        }
        Assert.Empty(desk.Faults);
    }

    [Fact]
    public void A_purchase_is_reported_but_a_restored_one_only_to_the_log_server()
    {
        using var server = new ScriptedServer("");
        Clerk.Answer = StandInAnswer.Agreed;
        Store.BuyIAP(Pip);
        // The restore sends the hero to the log server a second time, but the last assertion
        // allows only one purchase event in the game's own log.
        Store.RestorePurchases();

        Assert.Equal(["POST /log/transaction", "POST /log/transaction"], server.Asked.Select(static asked => asked.Line));
        var headers = server.Asked.First().Headers;
        Assert.Equal("""{"id":"game.tavro.hero_2","storeSpecificId":"game.tavro.hero_2","type":"NonConsumable","enabled":true}""",
            headers["product_definition"]);
        Assert.EndsWith("""USD","localizedPrice":1.99}""", headers["product_metadata"]);
        // Server and journal must know the purchase by the same transaction id.
        Assert.Equal(PurchaseJournal.Read().done[0], headers["transaction_id"]);
        Assert.Single(File.ReadLines(Path.Combine(desk.Folder, "events.log")),
            static line => line.Contains("\"Purchase\",\"amount\":1.99,\"currency\":\"USD\""));
    }
}
