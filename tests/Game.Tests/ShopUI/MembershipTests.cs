/*
 * Checks what the membership tiers 0 to 6 bring: room in the bag, payouts, prices, bets, videos,
 * keys, packages and the notices that tell of a rise. Tests of a benefit call Become, which books
 * the tier's money and restarts, then drive the game with script lines for Play and compare counts
 * from before and after. Tests of notices and first gifts book the money themselves while the game
 * runs on, because the order of the windows is what they look at. The index of a tier ties its
 * money in dollars, its data from Row and its page in LinesOf together.
 */
using Tavro.DevTools;
using static Tavro.Tests.Books;
using static Tavro.Tests.Visit;

namespace Tavro.Tests;

/// <summary>Each promise of each tier, measured where the player meets it.</summary>
public sealed class MembershipTests : InMainMenu
{
    /// <summary>
    /// The total spending that reaches a tier, with the tier as index and 0 for nobody's tier.
    /// Spending adds up, so a test that climbs in steps has to book the difference between two
    /// entries.
    /// </summary>
    static readonly float[] dollars = [0, .99f, 9.99f, 29.99f, 49.99f, 69.99f, 99.99f];

    static long Count(Item thing) => ResourcesUtil.Instance.GetCountItemByIdItem(thing.type, thing.id);

    /// <summary>
    /// Indexed by the tier itself, with the row of non-members at 0. The pages in the premium
    /// window start at tier 1 instead, which is why LinesOf subtracts one.
    /// </summary>
    static PremiumUserData Row(int tier) => ObjectDataManager.Instance.premiumUserDatas[tier];

    /// <summary>
    /// Reads the texts from the window, so the window has to be open. The benefit cells come first
    /// and the daily gifts after them, one entry for each line of their text; the colour marks are
    /// cut out so that tests compare plain words.
    /// </summary>
    static List<string> LinesOf(int tier)
    {
        var page = UI.controlUIPremiumUser!.allPremiumUser[tier - 1];
        var benefits = page.gridDescription.Cells<BenefitLine>().Select(static line => line.words.Text);
        return [.. benefits.Concat(page.dailyGifts.Text.Split('\n')).Select(static line => line.Replace("[ffe9a0]", "").Replace("[-]", ""))];
    }

    /// <summary>Pays, and comes back in a new run of the game: nothing may last only as long as this one.</summary>
    void Become(int tier)
    {
        game.World.Run(.5);
        Counts.AddSpendLocalMoney(dollars[tier]);
        Restart();
    }

    /// <summary>
    /// The columns are the tier, the extra slots, the factor for materials and the factor for daily
    /// gifts. Tier 3 has 15 more slots and doubles both, so 7 materials become 14.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 1, 1), InlineData(1, 5, 1, 1), InlineData(2, 10, 1, 2), InlineData(3, 15, 2, 2)]
    [InlineData(4, 20, 2, 2), InlineData(5, 30, 3, 3), InlineData(6, 40, 3, 3)]
    public void The_bag_grows_and_materials_and_daily_gifts_are_multiplied(int tier, int slots, int materials, int gifts)
    {
        // The free slots are counted before the tier is reached. Afterwards the loop adds one
        // accessory at a time until the bag calls itself full, so room is what really fitted, not
        // what a field claims.
        var free = Profile.totalSlotAccessoryUnlock - Profile.Inventory.accessories.Count;
        Become(tier);
        var room = 0;
        for (; !Profile.Inventory.IsFullSlot(TypeResources.Accessory); room++) ResourcesUtil.Instance.AddResource(TypeResources.Accessory, 0, 1, false);
        Assert.Equal(free + slots, room);

        Loot.Grant(new() { [TypeResources.Materials] = new() { [3] = 7 } });
        Assert.Equal(7 * materials, Count(new Item("Materials:3:0")));

        // The gift may be something the player owns already, so the count before the claim is part
        // of the expected sum.
        var (gift, before) = (DailyGifts.Rows[0].reward, Count(DailyGifts.Rows[0].reward));
        DailyGifts.Claim();
        Assert.Equal(before + gift.value * gifts, Count(gift));
    }

    /// <summary>
    /// The jump from tier 1 to tier 4 books 49.99 - .99 = 49 in one go. The player gets a single
    /// notice, for tier 4, while the event log has a line for each tier passed on the way.
    /// </summary>
    [Fact]
    public void A_rise_over_several_tiers_is_reported_with_each_of_them_and_told_once()
    {
        game.Play("run .5");
        Counts.AddSpendLocalMoney(dollars[1]);
        game.Play($"""expect notice/text "{Localize.GetLocalizedString("you_have_become_gold_member")}"; click "OK"; click "Go on"; run .5""");
        Counts.AddSpendLocalMoney(dollars[4] - dollars[1]);
        game.Play($"""expect notice/text "{Localize.GetLocalizedString("you_have_become_luxury_member")}"; click "OK"; click "Go on"; run .5""");
        Assert.Null(Notice);
        // The name of a tier is what stands between VipReach_ and the next quotation mark.
        // Comparing the whole sequence also catches a tier that is logged twice or out of order.
        var told = File.ReadLines(Path.Combine(DataFolder.Path!, "events.log")).Where(static line => line.Contains("\"event\":\"VipReach_"));
        Assert.Equal(["Gold", "Platium", "Diamond", "Luxury"], told.Select(static line => line.Split("VipReach_")[1].Split('"')[0]));
    }

    /// <summary>
    /// The columns are the tier, the gold and the experience for a hundred of each. Gold rises at
    /// tier 4 and experience at tier 5, so the two steps have to be told apart.
    /// </summary>
    [Theory]
    [InlineData(0, 200, 109), InlineData(1, 200, 109), InlineData(2, 200, 109), InlineData(3, 200, 109)]
    [InlineData(4, 300, 109), InlineData(5, 300, 209), InlineData(6, 300, 209)]
    public void A_battle_pays_more_plays_itself_and_is_followed_by_no_advert(int tier, int gold, int experience)
    {
        Become(tier);
        Switches[RemoteConfigKey.KeyEnableIntensityAds] = "true";
        MapLevelManager.Instance.StartMapLevel(TypeLevelMap.Normal, 0, 1, false);
        game.Play("wait gameplayPVEMode; run 1");
        // Tier 0 is the one row that may show adverts and has no auto-play; from tier 1 on both
        // are the other way round.
        Assert.Equal((tier == 0, tier > 0), (ManagerModeBase.Instance.IsCanShowAds, Manager.IsActiveAutoMode));
        Assert.Equal((gold, experience), PaidForAHundred());
    }

    /// <summary>
    /// Tier 5 is the lowest that raises gold and experience alike, so one row per battle shows
    /// both. The numbers are those of tier 5 in the normal battle above.
    /// </summary>
    [Theory]
    [InlineData(NameScene.gameplayRaidMode), InlineData(NameScene.gameplayServivalMode), InlineData(NameScene.gameplayTrickGameMode)]
    public void The_other_battles_pay_a_member_more_as_well(NameScene battle)
    {
        Become(5);
        if (battle == NameScene.gameplayRaidMode) MapLevelManager.Instance.StartRaidLevel(TypeLevelMap.Normal, 0, 0);
        else if (battle == NameScene.gameplayServivalMode) MapLevelManager.Instance.StartSurvival(new bool[4]);
        else MapLevelManager.Instance.StartTrickMode(new bool[4]);
        game.Play($"wait {battle}; run 1");
        Assert.Equal((300, 209), PaidForAHundred());
    }

    /// <summary>
    /// The coins and the experience for an enemy worth a hundred of each. Every hero finds its gold twice, and each further step
    /// of the ratio once more; the sample hero has 11% more experience by himself.
    /// </summary>
    static (int Gold, int Experience) PaidForAHundred()
    {
        // The sum takes in whatever coins the battle's list holds, so this has to run before
        // anything else drops gold, and once per battle.
        var mode = ManagerModeBase.Instance;
        mode.DropGold(100, new Vector2(3, 5), new Vector3(5, 1, 0));
        return (mode.listCoinInGame.Sum(static coin => coin.Get<CoinInGame>()!.valueCoin), mode.AddExpToPlayer(100, true));
    }

    /// <summary>Those of a raid have this price, and those of survival twice as much.</summary>
    [Theory]
    [InlineData(0, 1, 20), InlineData(1, 2, 20), InlineData(2, 3, 18), InlineData(3, 4, 16), InlineData(4, 5, 14), InlineData(5, 6, 12), InlineData(6, 8, 10)]
    public void More_turns_are_sold_for_less(int tier, int turns, int price)
    {
        Become(tier);
        Assert.Equal((turns, price), (RaidTurns.ForSale(0), RaidTurns.Price));
        // Survival turns cost twice the raid price. At tier 3 that makes 4 turns at 2 * 16 soul,
        // 128 in all, and the counter then reads 7/3.
        game.Play("click survival; click playSurvival; click buyTurn; run .5");
        var soul = Soul;
        // Ten presses are more than the largest offer of 8, so the number chosen has to stop at
        // the tier's limit by itself.
        for (var more = 0; more < 10; more++) PopupManager.Instance.controlUiBuyTurn!.Inc();
        game.Play($"""click "Buy"; expect numberTurnRemaining "{3 + turns}/3"; owns Soul {soul - turns * 2 * price}""");
    }

    /// <summary>
    /// The columns are the tier, the restocks that cost soul and the free ones. Tier 6 restocks
    /// eleven times: twice for free, then nine times for soul.
    /// </summary>
    [Theory]
    [InlineData(0, 3, 0), InlineData(1, 4, 0), InlineData(2, 5, 0), InlineData(3, 6, 0), InlineData(4, 7, 0), InlineData(5, 8, 1), InlineData(6, 9, 2)]
    public void The_market_is_restocked_more_often_and_at_the_top_for_free(int tier, int paid, int free)
    {
        Become(tier);
        MarketTests.Stock(0);
        game.Play("click buttonBlackMarket");
        var costs = new List<long>();
        // Free restocks come first and have a button of their own. The first paid one, at turn ==
        // free, asks for a confirmation that the later ones do not repeat, so "Yes" is clicked
        // once.
        for (var turn = 0; turn < paid + free; turn++)
        {
            var soul = Soul;
            game.Play($"click {(turn < free ? "buttonRestFree" : "buttonRestShop")}; run 1");
            if (turn == free) game.Play("click \"Yes\"; run 1");
            costs.Add(soul - Soul);
        }
        // The free turns are in costs as 0 and are left out of this count. After the last paid
        // restock the button has to be dead.
        Assert.Equal((paid, false), (costs.Count(static cost => cost > 0), UI.controlBlackMarket!.buttonRestShop.Usable));
        // The price table must list the free restocks as zeros at its start, or the two sequences
        // would not match entry by entry.
        Assert.Equal(AccessoriesHelper.GetResetMarketData(tier).resetPrices.Select(static price => (long)price.value), costs);
    }

    /// <summary>
    /// The columns are the tier, the gold that a lost bet of 1000 really costs and the factor for
    /// the highest bets. Tier 6 loses 700 and may bet 4 * 5000 = 20000 gold or 4 * 10 = 40 soul.
    /// </summary>
    [Theory]
    [InlineData(0, 1000, 1), InlineData(1, 950, 1), InlineData(2, 900, 1), InlineData(3, 850, 2)]
    [InlineData(4, 800, 2), InlineData(5, 750, 3), InlineData(6, 700, 4)]
    public void Bets_are_open_go_higher_and_cost_less_when_lost(int tier, int loss, int limit)
    {
        Become(tier);
        var gold = Gold;
        ArenaBets.Lose(1000, 0);
        Assert.Equal((loss, tier > 0), (gold - Gold, Preferences.GetInt("unlockBet") == 1));

        JoinCheck.TakeName("Marlow");
        ServerManager.Instance!.SendEndBattle(Manager.GetEndBattleData(), null, false, Ticket.Make());
        game.Play("run 1; open ArenaMode; click arenaMode; click arenaPage/play; wait leaderBoard; gone waiting");
        // The answer to the matching request is held by a using variable, so it stays in force
        // until the method ends and covers the search on the next line.
        using var equal = ArenaVisit.Answer(Config.RouterMatching, ("el", 1000));
        game.Play("click find; gone findEnemy");
        Assert.Equal((5000 * limit, 10 * limit), (ArenaVisit.Versus.MaxGold, ArenaVisit.Versus.MaxSoul));
    }

    /// <summary>
    /// The columns are the tier, the factor for the reward and whether a cancelled video pays as
    /// well. The last begins at tier 3, together with the first higher factor.
    /// </summary>
    [Theory]
    [InlineData(0, 1, false), InlineData(1, 1, false), InlineData(2, 1, false), InlineData(3, 2, true)]
    [InlineData(4, 2, true), InlineData(5, 3, true), InlineData(6, 3, true)]
    public void Videos_pay_more_and_need_not_be_watched(int tier, int times, bool paysUnwatched)
    {
        GoFar();
        Account.rewardAdsMain.isEnableVipSkip = true;
        Become(tier);
        game.Play("run 3; click buttonDailyVideoReward; wait itemsGrid");
        var card = Wares.Shown<RewardAdsMainView>()[0].reward.ItemData!;
        var before = Count(card);
        var network = AdvertisementManager.Instance.Get<AdvertisementService>()!.StandIn;
        var usual = network.Answer;
        // The advert network is made to report a cancelled video. If the count grows all the same,
        // the reward came without watching.
        network.Answer = StandInAnswer.Cancelled;
        game.Play("click AdsRewardMain/button; run 12");
        Assert.Equal(paysUnwatched, Count(card) > before);

        network.Answer = usual;
        // Tiers 0 to 2 got nothing above and now watch a video to its end; the others have their
        // reward and must not click again. Either way exactly one reward is compared, for example
        // 2 * card.value at tier 3.
        if (!paysUnwatched) game.Play("click AdsRewardMain/button; run 5.1; click Video/finish; wait ShowItems/claim");
        Assert.Equal(before + times * card.value, Count(card));
    }

    [Theory, InlineData(1), InlineData(2), InlineData(3), InlineData(4), InlineData(5), InlineData(6)]
    public void The_keys_come_once_on_every_day(int tier)
    {
        var keys = Row(tier).items.Single(static item => item.type == TypeResources.KeyItem);
        Become(tier);
        // Eleven hours on it is still the same day, so another start must add no keys. Two hours
        // more cross into the next day and bring the second portion.
        Restart(TimeSpan.FromHours(11));
        Assert.Equal(keys.value, Count(keys));
        Restart(TimeSpan.FromHours(2));
        Assert.Equal(2 * keys.value, Count(keys));
    }

    [Fact]
    public void The_first_gift_of_a_tier_that_was_reached_in_a_battle_waits_for_the_menu()
    {
        game.Play("run 1; show Battle/1-1; run 1");
        // One dollar is just over the .99 of tier 1, so the tier is reached in the middle of the
        // battle.
        Counts.AddSpendLocalMoney(1);
        game.Play("""wait notice/text; click "OK"; run 2""");
        DevTools.SampleMenu.Open(static () => { });
        game.Play($"wait ShowItems/claim; owns KeyItem:0 {Row(1).items[0].value}");
    }

    [Fact]
    public void Two_tiers_that_one_battle_brings_give_both_their_first_gifts_and_tell_of_them()
    {
        game.Play("run 1; show Battle/1-1; run 1");
        Counts.AddSpendLocalMoney(1);
        game.Play("run 2; click \"OK\"; run 2");
        // With the dollar from before this makes 10, just over the 9.99 of tier 2. Both rises
        // happen before the menu opens.
        Counts.AddSpendLocalMoney(9);
        game.Play("run 2; click \"OK\"; run 2");
        DevTools.SampleMenu.Open(static () => { });
        game.Play("click ShowItems/claim; run .3; wait ShowItems/claim");
        // The sum of both gifts is owned while the second window still waits for its click: the
        // windows tell of the keys, they do not hold them back.
        game.Play($"owns KeyItem:0 {Row(1).items[0].value + Row(2).items[0].value}; click ShowItems/claim; gone ShowItems/claim");
    }

    [Fact]
    public void The_pages_promise_what_this_account_can_have()
    {
        // With bets and unwatched videos switched off for the account, their lines have to be
        // missing. The first comparison lists the whole page of tier 1 in order, so one line too
        // many fails it as well.
        Account.betData.IsEnable = Account.rewardAdsMain.isEnableVipSkip = false;
        game.Play("click buttonPremiumUser");
        Assert.Equal(
        [
            "5 more slots on each page of the bag", "Auto-play without end, except in raids", "Extra Night Market restocks: 1",
            "Buy up to 2 extra turns a day for each raid", "Buy up to 2 extra survival turns a day", $"Every day: {Row(1).items[0].value} × Lamplighter's Key",
            $"Every day: {Row(1).items[1].value} :stamina:",
        ], LinesOf(1));
        var without = LinesOf(5);
        // The first argument is the larger set: the five lines have to be on the page, which may
        // hold others.
        Assert.Subset(without.ToHashSet(), new HashSet<string>
        {
            "Enemies drop more gold, for good", "Daily gifts ×3",
            "Shadow play rewards ×3", "Materials from battles ×3", "Extra Night Market restocks: 5 (+1 Free)",
        });

        Account.betData.IsEnable = Account.rewardAdsMain.isEnableVipSkip = true;
        // 25.5% is told as 25%, so the promise is cut down to whole per cents and not rounded up.
        ObjectDataManager.Instance.premiumUserDatas[5].losePvpBetReduce = .255f;
        // Taking away the lines read while both switches were off leaves what the switches add, in
        // its order.
        Assert.Equal(
            ["The gifts of shadow plays without watching", "Bets in the arena", "Highest bets ×3", "Lost bets cost 25% less"],
            MemberBenefits.Of(ObjectDataManager.Instance.premiumUserDatas[5]).Select(static line => line.Words).Except(without));
    }

    [Fact]
    public void Each_reached_tier_sells_its_package_once_until_midnight()
    {
        // The zone is moved to show that it does not count: the countdown below starts just under
        // twelve hours, the same span as in the next test, which leaves the zone alone.
        game.Calendar.Zone = TimeSpan.FromHours(-8);
        Become(2);
        var (first, second) = (Row(1).pricePackage!.value, Row(2).pricePackage!.value);
        game.Play("click buttonPremiumUser; gone tier2/condition; gone tier3/btnBuy; click tier2/btnBuy");
        var rows = UI.controlUIPremiumUser!.allPremiumUser;
        // This second click goes straight to the row of tier 2, past the screen. The soul on the
        // next lines shows that it bought nothing.
        rows[1].OnClickButton();
        game.Play($"""
            expect ShowItems/ribbon "Lantern Circle"; owns Soul {950 - second}; press Escape; run .5
            click backbtn; run 1; click tier1/btnBuy; owns Soul {950 - second - first}
            """);
        Assert.Equal(("11:59:", false), (rows[1].lbPrice.Text[..6], rows[1].btnBuy.Usable));
        Assert.Equal("From spending step 3 (USD\u00a029.99)", rows[2].conditionLabel.Text);

        // After eleven hours the day is not over and the click changes nothing. At thirteen hours
        // the package of tier 2 can be bought a second time.
        Restart(TimeSpan.FromHours(11));
        game.Play("click buttonPremiumUser; click tier2/btnBuy; owns Soul " + (950 - second - first));
        Restart(TimeSpan.FromHours(2));
        game.Play("wait ShowItems/claim; press Escape; click buttonPremiumUser; click tier2/btnBuy; owns Soul " + (950 - 2 * second - first));
    }

    [Fact]
    public void A_package_whose_countdown_ends_under_the_open_window_is_for_sale_again_once()
    {
        Become(1);
        var price = Row(1).pricePackage!.value;
        // 719 of the 720 minutes have passed, so this click still has to be refused. One minute
        // later the button shows its price again, without the window having been reopened.
        game.Play($"click buttonPremiumUser; click tier1/btnBuy; click ShowItems/claim; later 719 minutes; run 2; click tier1/btnBuy; owns Soul {950 - price}");
        game.Play($"""later 1 minute; run 2; expect tier1/btnBuy "{price}:soul:"; click tier1/btnBuy; owns Soul {950 - 2 * price}""");
        // The second purchase has to be in the saved data: after a restart another click takes no
        // soul.
        Restart();
        game.Play("wait ShowItems/claim; press Escape; click buttonPremiumUser; click tier1/btnBuy; owns Soul " + (950 - 2 * price));
    }

    [Theory, InlineData("click ShowItems/claim"), InlineData("press Escape")]
    public void The_goods_the_welcome_to_their_tier_and_its_gift_come_one_after_the_other(string close)
    {
        game.Play("""click buttonFirstPurchase; click buttonBuy; run .5; click Store/buy; expect ShowItems/ribbon "First Purchase"; run 2""");
        // The window with the goods does not count as a popup here. This shows that the notice
        // waits for the goods to be closed, even after two seconds.
        Assert.True(PopupManager.Instance.IsAllPopupClose);
        game.Play($"{close}; wait notice/text; run 1; gone ShowItems/claim");
        Assert.StartsWith("You now carry the Gold Lantern", PopupManager.Instance.controlNotification!.txtDes.Text);
        game.Play("""click "OK"; expect ShowItems/ribbon "Reward"; owns KeyItem:0 1""");
    }

    [Fact]
    public void A_tier_that_is_reached_under_the_open_window_opens_its_page()
    {
        // Without a tier the page has no buy button. The money is booked with the window open, and
        // the page has to change without a new visit.
        game.Play("click buttonPremiumUser; run 1; gone tier1/btnBuy");
        Counts.AddSpendLocalMoney(1);
        game.Play("wait tier1/btnBuy; gone tier1/condition");
    }
}
