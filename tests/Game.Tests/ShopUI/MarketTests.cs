/*
 * Checks what the black market draws, sells, restocks and refuses, and how its windows give way to
 * each other. A test usually writes the wares with Stock, opens the market by script and then
 * compares the screen with Saved, which is read from the preferences. Stock has to come before the
 * market is opened, or the market shows other wares. SetNumbers fixes the prices that the sums of
 * soul below depend on.
 */
using Tavro.DevTools;
using static Tavro.Tests.Visit;

namespace Tavro.Tests;

public sealed class MarketTests : InMainMenu
{
    const string Key = "KeyBlackMarketDataUser";

    /// <summary>A restock costs 10 soul, the drum's recipe 300, and 200 are sold for money.</summary>
    protected override void SetNumbers()
    {
        Tables._dataResetMarket[0].resetPrices[0].value = 10;
        (AccessoriesHelper.GetBlackmarketData(29).price.value, AccessoriesHelper.GetBlackmarketData(37).reward.value) = (300, 200);
    }

    /// <summary>
    /// Parsed anew on each use, so the checks see what was really stored and not what the market
    /// holds in memory.
    /// </summary>
    internal static DataBlackMarketUser Saved => Json.Read<DataBlackMarketUser>(Preferences.GetString(Key))!;

    static AccessoriesData Tables => ObjectDataManager.Instance.accessoriesData;
    static ControlUIBlackMarket Market => UI.controlBlackMarket!;
    static List<ItemBlackMarketView> Cells => [.. Market.allViewOfshop.Cells<ItemBlackMarketView>()];

    /// <summary>These wares have just come with today's free restock.</summary>
    internal static void Stock(params int[] ids)
    {
        // Both times are the present of the world's own calendar. With an older restock time the
        // market could bring its free restock and replace the wares that the test has chosen.
        var now = new TimeInGame(World.Current.Calendar.GetUtcNow().UtcDateTime);
        Preferences.SetString(Key, Json.Write(new DataBlackMarketUser { itemsIdCurrent = [.. ids], timeLogin = now, timeLastReset = now }));
    }

    [Fact]
    public void Each_copy_is_drawn_with_its_own_weight_and_the_first_row_fills_what_is_left()
    {
        // A row's list holds one weight per copy: ware 3 can come twice, with weights 6 and 1, and
        // ware 7 once with weight 2. Rows with an empty list are not drawn, and the places left of
        // the ten are filled with ware 0.
        foreach (var row in Tables._blackMarketData) row.rate = row.id switch { 3 => [6, 1], 7 => [2], _ => [] };
        var stocks = Enumerable.Range(0, 2000).Select(static _ => ControlUIBlackMarket.DrawStock()).ToList();

        Assert.All(stocks, static stock => Assert.Equal([3, 3, 7, 0, 0, 0, 0, 0, 0, 0], [.. stock.Take(3).Order(), .. stock.Skip(3)]));
        // First 6 against 2, then 1 against 2.
        Assert.InRange(stocks.Count(static stock => stock[0] == 3), 1420, 1580);
        // Ware 3 comes first in 6 of 8 draws, about 1500 of 2000. Its second copy then has 1
        // chance in 3 against ware 7, which leaves about 500. The ranges are wide enough that
        // chance seldom breaks them.
        Assert.InRange(stocks.Count(static stock => stock is [3, 3, ..]), 430, 570);
    }

    /// <summary>The bag is a little smaller, and the market's edge would look out behind it.</summary>
    [Fact]
    public void The_way_to_a_trunk_leads_to_the_bag_in_the_markets_place_and_back()
    {
        Stock(40);
        game.Play("click buttonBlackMarket; run 1");
        Cells[0].OnClickBuyItem();
        game.Play("run .5; click \"Yes\"; run 1");
        Assert.Equal((TypeWindowInMainMenu.Accessories, false), (Window, Market.IsOpened));
        game.Play("press Escape; run 1");
        Assert.Equal((TypeWindowInMainMenu.BlackMarket, true), (Window, Market.IsOpened));
    }

    [Fact]
    public void While_the_wares_change_nothing_is_sold_restocked_or_closed()
    {
        Stock(8, 8, 8, 8, 8, 8, 8, 8, 8, 8);
        // "No" costs nothing. After "Yes" the wares are changing, and the purchase, the second
        // restock and Escape that follow must all come to nothing: soul falls by 10 once, one
        // restock is counted, and the window stays.
        game.Play("click buttonBlackMarket; click buttonRestShop; click \"No\"; run .5; owns Soul 950; click buttonRestShop; click \"Yes\"");
        var gold = Books.Gold;
        Cells[9].OnClickBuyItem();
        Market.RequestReset();
        game.Play("press Escape; owns Soul 940");
        Assert.Equal((TypeWindowInMainMenu.BlackMarket, 1, 0, gold), (Window, Saved.numberResetOnday, Saved.itemsHaveBuy.Count, Books.Gold));

        game.Play("run 1.2");
        var wares = Saved.itemsIdCurrent.Select(static id => AccessoriesHelper.GetBlackmarketData(id).reward);
        Assert.Equal(wares, Cells.Select(static cell => cell.itemView.ItemData));
        game.Play("press Escape");
        Assert.Equal(TypeWindowInMainMenu.None, Window);
    }

    [Fact]
    public void A_market_that_was_put_aside_during_a_restock_comes_back_whole()
    {
        game.Play("click buttonBlackMarket; run 1; click buttonRestFree");
        // Another window covers the market while its wares are still changing. If the change were
        // left half done, the market could not be closed and its items would keep a wrong size.
        UI.controllerPanel.OpenPopupAndCloseParent(TypeWindowInMainMenu.PremiumUser);
        game.Play("run 1; press Escape; run 1");
        Assert.True(Market.CanClose);
        Assert.All(Cells, static cell => Assert.Equal(System.Numerics.Vector2.One, cell.itemView.Object.LocalScale));
    }

    /// <summary>Three hundred soul for a recipe that the hero could not use for twenty levels. One of these drums is in his bag already.</summary>
    [Fact]
    public void What_costs_much_soul_is_asked_about_and_says_who_can_wear_it_and_what_a_second_is_for()
    {
        Stock(29);
        game.Play("give Accessory:43 1; click buttonBlackMarket; click buttonBuyBySoul; run .5; owns Soul 950");
        var drum = AccessoriesHelper.GetAccessoryData(43);
        var gain = AccessoriesHelper.GetPropertyData(drum.listIdsPropertype[^1]).GetText(1);
        Assert.Contains($"Wear it from level {drum.levelRequired}[-]\n[8DD070]Combined with yours: {gain} …[-]\n", Notice);
        // "No" leaves the soul at 950. "Yes" takes the 300 of the recipe, which makes 650, and
        // puts the recipe into the bag.
        game.Play("click \"No\"; run .5; owns Soul 950; click buttonBuyBySoul; click \"Yes\"; run .5; owns Soul 650; owns Recipes:43 1");
    }

    /// <summary>On some of the shelves what pays lies where the price was.</summary>
    [Theory, InlineData(29, "No"), InlineData(37, "Cancel")]
    public void A_slow_double_click_on_a_price_pays_nothing_unread(int ware, string refusal)
    {
        Stock([.. Enumerable.Repeat(ware, 10)]);
        game.Play("click buttonBlackMarket; run 1");
        // The places are gathered before the first press, so each second press lands where the
        // price was, even if a question now covers it. The presses begin .33 seconds apart and are
        // held for .08. If the second one reached a paying button, soul would be spent or the
        // refusal would be gone.
        foreach (var price in Cells.Select(static cell => Drive.PlaceOf(cell.buttonBuyBySoul)).ToList())
        {
            for (var half = 0; half < 2; half++)
            {
                Input.Current.Press(price);
                game.World.Run(.08);
                Input.Current.Release();
                game.World.Run(.33 - .08);
            }
            game.Play($"run .5; owns Soul 950; click \"{refusal}\"; run .5");
        }
        Assert.Empty(Saved.itemsHaveBuy);
    }

    /// <summary>The Forge Strongbox holds recipes for about level 60, and the hero is of level 35.</summary>
    [Fact]
    public void A_chest_for_later_says_so_before_it_is_paid()
    {
        Stock(42);
        game.Play("click buttonBlackMarket; click buttonBuyBySoul; run .5");
        Assert.Contains("For about level 60", Notice);
    }

    [Fact]
    public void Whoever_buys_a_trunk_is_led_to_where_it_opens()
    {
        Stock(41);
        // The confirmed purchase leads straight to the tab of the bag where the trunk lies. Escape
        // then returns to the market and not to the main menu.
        game.Play("click buttonBlackMarket; click buttonBuyBySoul; run 1; click yes-no/yes; wait scrollViewOther/wrapOther; run 1");
        game.Play("press Escape; run 1");
        Assert.Equal(TypeWindowInMainMenu.BlackMarket, Window);
    }

    [Fact]
    public void Without_a_price_or_the_means_nothing_is_drawn()
    {
        Stock(1, 2, 3);
        // One soul short of the 10 that a restock costs, so the way to buy soul is offered
        // instead. With 500 more the means are there, and the second refusal can only come from
        // the missing price.
        SetCurrency(TypeResourcesValue.Soul, 9);
        game.Play("click buttonBlackMarket; click buttonRestShop; wait middle/buy; press Escape; run .5; press Escape; run .5; owns Soul 9; give Soul 500");

        AccessoriesHelper.GetResetMarketData(0).resetPrices.Clear();
        game.Play("""click buttonBlackMarket; expect timesResetOnday "(0/0)" """);
        Market.RequestReset();
        Assert.False(Market.buttonRestShop.Usable);
        Assert.Equal([1, 2, 3], Saved.itemsIdCurrent);
    }

    [Fact]
    public void A_payment_that_is_confirmed_after_a_restock_sells_out_nothing_of_the_new_stock()
    {
        Stock(37);
        // Without weights the new stock is all ware 0, so the ware being paid for cannot turn up
        // in it again. The payment still counts: 950 less 10 for the restock plus 200 bought makes
        // 1140, but no place in the new stock is marked as sold.
        foreach (var row in Tables._blackMarketData) row.rate = [];
        game.Play("click buttonBlackMarket; click buttonBuyByMoney; run .5");
        Market.RequestReset();
        PopupManager.Instance.controlNotification!.ClickBtnYes();
        game.Play("run 1.2; click Store/buy; run 1; owns Soul 1140; gone soldOutLabel");
        Assert.Empty(Saved.itemsHaveBuy);
    }

    [Fact]
    public void A_ware_without_room_in_the_bag_is_not_sold()
    {
        Stock(13, 39);
        // With no free slot both ways of paying must stop before the price is taken: the soul
        // stays at 950 and the store does not open.
        Profile.slotInventoryUnlockFree = 0;
        foreach (var button in new[] { "buttonBuyBySoul", "buttonBuyByMoney" })
            game.Play($"click buttonBlackMarket; click {button}; wait PopupFullSlot; gone Store; owns Soul 950; press Escape; run .5; press Escape; run .5");
        Assert.Empty(Saved.itemsHaveBuy);
    }

    [Fact]
    public void Rare_recipes_shine_on_their_cushions_and_money_has_a_price_without_the_store()
    {
        // The rarity is set on the accessory that the recipe makes, since the cushion and the
        // shine follow that one. With the store's prices cleared, the button must fall back on a
        // price of its own.
        AccessoriesHelper.GetAccessoryData(((RecipeData)AccessoriesHelper.GetItemData(TypeResources.Recipes, 5)!).idAccessory).rarity = RarityType.RELIC;
        IAPManager.Instance.localPrices.Clear();
        Stock(22, 38);
        game.Play("""click buttonBlackMarket; expect buttonBuyByMoney "4.99$" """);
        Assert.Equal([Cushion("itemBox_relic"), Cushion("itemBox")], Cells.Select(static cell => cell.itemBox.Image));
        Assert.Equal(("skin-special-relic", false), (Cells[0].skeletonSpecialItem.Look, Seen(Cells[1].skeletonSpecialItem)));

        static SpriteImage? Cushion(string name) => Templates.Current.Assets.Get<SpriteImage>("shop/market/" + name);
    }

    [Fact]
    public void Without_a_server_the_wait_goes_on_by_the_devices_universal_time()
    {
        Stock(1, 2, 3);
        // Five hours pass and one is left, so the wait is six hours long. Were local time used, a
        // zone 13 hours ahead would make the wait look long over. The pattern allows up to ten
        // seconds for the clicks.
        game.Calendar.Zone = TimeSpan.FromHours(13);
        game = game.Restart(TimeSpan.FromHours(5), WebLine.Dead);
        game.Play("""click "OK"; click buttonBlackMarket""");
        Assert.False(UtilityGame.haveTimeServer);
        Assert.Matches(@"^Free in \[\w+\](01:00:00|00:59:5\d)", Market.timeRemaining.Text);
    }

    [Fact]
    public void A_new_tier_brings_its_restocks_into_the_open_market()
    {
        Stock(37);
        // Buying soul for money raises the player's tier, and the limit goes from 3 to 4 while the
        // market stays open. The ware just paid for must be marked as sold out in the same view.
        game.Play("""click buttonBlackMarket; expect timesResetOnday "(0/3)"; click buttonBuyByMoney; run .5; click Store/buy""");
        game.Play("""expect timesResetOnday "(0/4)"; wait soldOutLabel; gone buttonBuyByMoney""");
    }
}
