
/*
 * Plays the winter fair of the main menu: its bank, thank-you gifts, wreath, chest and stall, and
 * the coins that enemies drop for it. SetNumbers replaces the design values that the expected sums
 * are built on. The tests then give currency or book spending with Spend and SpendLocal, click
 * through the tabs by script, and compare what is shown with what is owned. Restart stands between
 * an action and its check where the result has to be saved already. Several tests move the
 * calendar, since prices and the fair itself hang on the day.
 */
namespace Tavro.Tests;

public sealed class MidwinterTests : WheelTestBase
{
    protected override void SetNumbers()
    {
        var fair = Design.dataNoelEvent;
        (fair.shopData[2].reward, fair.shopData[2].price.value, fair.shopData[8].price.value) = (new Item("KeyItem:3:1"), 400, 800);
        (fair.dataSpin[0].reward, fair.dataSpin[0].increase, fair.dataSpin[3].reward) = (Item.Gold(1200), 40, new Item("KeyItem:1:2"));
        (fair.spendDataEvent[0].allItem, fair.spendDataEvent[1].allItem) = ([Item.Gold(5000)], [Item.Soul(80)]);
        // What a band pays in pumpkins for a dollar. Zip pairs by position and stops at the
        // shorter list.
        foreach (var (band, profit) in fair.listBankData.Zip([60, 80, 100, 130])) band.profitPerExchangeRate = profit;
    }

    static ControlUIEventNoel Fair => UI.controlNoel!;

    /// <summary>
    /// Names the lit tabs in tab order, with an empty string when none is lit.
    /// </summary>
    static string Dots =>
        string.Join(' ', Fair.controlUiTab.allTabButton.OfType<UITabNoel>().Where(static tab => tab.notiObj!.Active).Select(static tab => tab.tab));

    static T Tab<T>() where T : class => Fair.GetInChildren<T>()!;

    /// <summary>The wreath's rates are added up.</summary>
    internal static void OnlyBauble(int bauble)
    {
        // The entry whose running total first passes the roll wins. For bauble 3 the rates are 0 0
        // 0 1 and then 1 to the end, so entries 0 to 2 add nothing and 3 takes the whole first
        // unit.
        foreach (var (index, entry) in Design.dataNoelEvent.dataSpin.Index()) entry.rate = index < bauble ? 0 : 1;
    }

    /// <summary>Without the membership that a real purchase would announce over everything.</summary>
    static void SpendLocal(float money)
    {
        Profile.accumulateSpendLocalEvent += money;
        Profile.accumulateSpendLocal = .01f;
        // Comes after the sums are written, so that whoever listens reads the new ones.
        UI.PostEvent(EventID.SpendMoney, money);
    }

    /// <summary>In a money of which 220 buy what costs 99 cents.</summary>
    static void Spend(float dollars)
    {
        // The local price of this product gives the exchange rate. Spend(15) books 15 / .99 * 220
        // = 3333.3 in local money, which counts as 15 dollars again.
        Preferences.SetFloat(IAPManager.kProductIDNonConsumableNoAds, 220);
        SpendLocal(dollars / .99f * 220);
    }

    [Fact]
    public void The_fair_counts_down_and_is_gone_after_its_day()
    {
        // The hour 21.9541 is 21:57:14. With one day, 2 hours, 2 minutes and some 45 seconds left,
        // the fair ends at midnight before January 20. The last digit of the seconds is left out
        // of the checks, because the clock runs on.
        GoTo(2027, 1, 18, 21.9541);
        game.Play("click buttonNoel; run .3");
        Assert.StartsWith("01d:02:02:4", Visit.Right.buttonNoel.timeRemainingText.Text);
        Assert.StartsWith("01d:02h:02m:4", Fair.timeTextRemainingOnPanel.Text);
        Assert.Equal((false, false), (GameManager.Instance.isEndNoelEvent, Visit.Seen(Visit.Right.buttonHaloween)));
        game.Play("later 2 days; expect buttonNoel/timeRemainingText \"-\"");
        // About half a minute after that midnight, the first moments in which the fair has to be
        // over.
        GoTo(2027, 1, 20, .01);
        Assert.Equal((true, false), (GameManager.Instance.isEndNoelEvent, Visit.Seen(Visit.Right.buttonNoel)));
    }

    [Theory, InlineData(0, 1), InlineData(35, 1), InlineData(37, 0)]
    public void Enemies_drop_pumpkins_only_while_a_festival_lasts(int daysLater, int pumpkins)
    {
        // The ring brings a game of its own, so the one set up for the menu is closed first.
        game.Dispose();
        using var ring = new Sparring();
        ring.Game.Calendar.Advance(TimeSpan.FromDays(daysLater));
        // Makes the drop certain, so that a count of 0 can only mean that no festival is on.
        ring.Mode.rateDropEventCoin = 1;
        ring.Mode.OnEnemyDie(ring.Spawn(0, x: 5));
        Assert.Equal(pumpkins, ring.World.Scene.GetAll<EventCoinInGame>().Count);
    }

    /// <summary>Harvest Night's day is in the past, until somebody moves it.</summary>
    [Theory, InlineData("2026-11-04", "pumpkin-icon-winter"), InlineData("2027-11-04", "pumpkin-icon")]
    public void The_festivals_coins_fit_their_season(string endOfHarvest, string picture)
    {
        // The end is stored as 14 digits, such as 20271104000000. While it lies ahead the harvest
        // picture is used, afterwards the winter one.
        ObjectDataManager.Instance.seasonHaloween.end = DateTime.Parse(endOfHarvest).ToString("yyyyMMddHHmmss");
        Assert.Equal(picture, UtilityGame.GetSpriteNameResources((int)TypeResourcesValue.EventCoin));
    }

    [Fact]
    public void Dots_are_lit_exactly_while_something_waits()
    {
        game.Play("run 1.1; gone buttonNoel/notification; give KeyItem:3 1; wait buttonNoel/notification; click buttonNoel; run .3");
        Assert.Equal("Chest", Dots);
        // A tenth of a cent earns 60 * .001 = .06 pumpkins, less than a whole one, so the bank
        // must not light its dot.
        Spend(.001f);
        Assert.Equal("Chest", Dots);
        // At a price of .99 one unit of local money is one dollar. That earns whole pumpkins and
        // also reaches the first thank-you, so two more dots come on.
        Preferences.SetFloat(IAPManager.kProductIDNonConsumableNoAds, .99f);
        SpendLocal(1);
        Assert.Equal("AccumulateSpend Bank Chest", Dots);
        game.Play("click tabBank; click buttonClaim; press Escape; run .3");
        Assert.Equal("AccumulateSpend Chest", Dots);
        var gold = ResourcesUtil.Instance.GetResourceGold();
        game.Play($"click tabAccumulateSpend; click btnCanClaim; click \"Go on\"; run .5; owns Gold {gold + 5000}; wait AccumulateSpend/tick");
        Assert.Equal("Chest", Dots);
        // The last key is used up, and with it the last reason for a dot on the tabs and on the
        // menu button.
        game.Play("click tabChest; click buttonOpenSingle; wait PopupOpenChest; owns KeyItem:3 0; run 1.1");
        Assert.Equal(("", false), (Dots, Visit.HasDot(Visit.Right.buttonNoel)));
    }

    [Fact]
    public void The_bank_pays_each_band_once_however_the_claims_are_spread()
    {
        Spend(15);
        game.Play("click buttonNoel; click tabBank; run .3");
        var bands = Tab<TabBank>().gridBank.Cells<BankElementView>().ToList();
        // Of 15 dollars the first 10 fill the first band, 10 * 60 = 600, and the other 5 fall into
        // the second, 5 * 80 = 400. The star marks the band that glows, the one being filled.
        Assert.Equal(["600", "400*", "0", "0"], bands.Select(static band => band.rewardAmount.Text.Split(' ')[0] + (band.outerGlow.Active ? "*" : "")));
        game.Play("click buttonClaim; owns EventCoin 1000");
        Restart();
        // A claim after the restart adds nothing, so what was paid is remembered with the save.
        game.Play("click buttonNoel; click tabBank; click buttonClaim; owns EventCoin 1000");
        Spend(195);
        // 210 dollars in all, split as 10, 40, 150 and 10 over the four bands: 600 + 3200 + 15000
        // + 1300 = 20100. The 1000 claimed earlier is part of this sum and not paid again.
        game.Play($"click buttonClaim; owns EventCoin {600 + 40 * 80 + 150 * 100 + 10 * 130}; press Escape");

        // Without a price there is no rate for turning local money into dollars, so even 500 units
        // give nothing to claim and light no dot.
        Preferences.SetFloat(IAPManager.kProductIDNonConsumableNoAds, 0);
        SpendLocal(500);
        Assert.Equal((false, false), (Tab<TabBank>().buttonClaim.Usable, Fair.allNoti.Contains(UiTabNoel.Bank)));
    }

    [Fact]
    public void A_marker_leads_to_its_thank_you_or_claims_it()
    {
        SpendLocal(Design.dataNoelEvent.spendDataEvent[1].requireLocal);
        var soul = ResourcesUtil.Instance.GetResourceSoul();
        // Steps are numbered from zero. Step 3 is not reached yet, so a click on its marker only
        // moves the row to its card, and at that end there is no next arrow.
        game.Play("click buttonNoel; click tabAccumulateSpend; run .4; wait step3/threshold; gone step2/threshold; click step3; run 1; gone nextBtn");
        Assert.Equal([true, true, false, false], Tab<TabAccumulateSpendEvent>().allSpendStep.Select(static card => card.btnCanClaim.Usable));
        // Step 1 is reached, so its marker leads to a claim. It pays the 80 Soul of entry 1 and
        // leaves step 0 as the one still open.
        game.Play($"click step1; click btnReceive; click \"Go on\"; wait step1/tickObj; owns Soul {soul + 80}");
        Assert.Equal([true, false, false, false], Tab<TabAccumulateSpendEvent>().allSpendStep.Select(static card => card.CanReward));
    }

    [Fact]
    public void The_wreath_pays_at_once_keeps_the_player_and_costs_more_each_time_of_a_day()
    {
        OnlyBauble(0);
        // The first prize is 1200 + 40 * 34 = 2560 gold on top of what is owned.
        var gold = ResourcesUtil.Instance.GetResourceGold() + 1200 + 40 * 34;
        // Escape, the missing close button and the call to Focus below are three ways out of the
        // tab. While the wreath turns, none of them may work.
        game.Play("give EventCoin 150; click buttonNoel; click tabSpin; run .4; click btnRotate; run .5; press Escape; gone NoelEvent/close");
        Fair.controlUiTab.Focus(UiTabNoel.Shop);
        game.Play($"wait Spin; gone Shop; wait ShowItems; owns Gold {gold}; click 0 -340; run .5; click \"Go on\"");
        game.Play("wait NoelEvent/close; expect txtPrice \"-100\"");
        OnlyBauble(3);
        game.Play("click btnRotate; run 1");
        // Cuts the second spin off after a second. The prize and the price were booked at its
        // start: 150 - 50 - 100 = 0 pumpkins, two keys, and the gold of the first spin not paid
        // again.
        Restart();
        game.Play($"run 7; owns Gold {gold}; owns KeyItem:1 2; owns EventCoin 0; click buttonNoel; click tabSpin; expect txtPrice \"-150\"");
        Assert.False(Tab<TabSpin>().btnRotate.Usable);
        Restart(TimeSpan.FromDays(1));
        game.Play("give EventCoin 50; click buttonNoel; click tabSpin; expect txtPrice \"-50\"; click btnRotate; wait ShowItems; click \"Go on\"");
        // The twelve hours cross into a new day while the tab is open, and the price has to fall
        // back without reopening it.
        game.Play("expect txtPrice \"-100\"; later 12 hours; run 2; expect txtPrice \"-50\"");
    }

    [Fact]
    public void The_light_rests_on_what_was_paid_and_a_second_costume_turns_into_pumpkins()
    {
        game.Play("give EventCoin 1000; click buttonNoel; click tabSpin; run .4");
        foreach (var bauble in (int[])[4, 1, 4])
        {
            OnlyBauble(bauble);
            // The price label carries its minus sign, so adding takes it off: 1000 + -50 = 950.
            var left = Pumpkins + int.Parse(Tab<TabSpin>().txtPrice!.Text);
            // While the light still runs the counter shows just the price gone. In the third round
            // that keeps the 10000 from giving the result away.
            game.Play($"click btnRotate; run 1; expect eventCointCount \"{left}\"");
            game.World.Until(static () => !Fair.isSpinning);
            Assert.Equal([bauble], Tab<SpinWheel2>().ItemSpin.Index().Where(static cell => cell.Item.effect.Alpha > 0).Select(static cell => cell.Index));
            // The second costume is answered by a notice and not by a reward window, so there is
            // no "Go on" to click in that round.
            if (Visit.Notice is null) game.Play("click \"Go on\"; run .4");
        }
        // The three spins cost 50 + 100 + 150 = 300, and the costume that is already owned pays
        // 10000.
        Assert.Equal((true, 1000 - 300 + 10000), (GameManager.Instance.IsOwnedSkin(3, 4), Pumpkins));
        Assert.Contains("10000 :pumpkin:", Visit.Notice);
    }

    [Fact]
    public void A_full_bag_costs_neither_pumpkins_nor_keys()
    {
        game.Play("give EventCoin 50; give KeyItem:3 1; click buttonNoel; click tabSpin; run .4");
        FillBag(TypeResources.Recipes);
        // The first popup is closed before the chest is tried, so the window found at the end must
        // come from the chest.
        game.Play("click btnRotate; wait PopupFullSlot; press Escape; run .4; click tabChest; click buttonOpenSingle; run .4");
        Assert.Equal((TypeWindowInMainMenu.PopupFullSlot, 50, 1), (Visit.Window, Pumpkins, MidwinterFair.Keys));
    }

    [Fact]
    public void Without_a_server_the_wreath_says_so_and_without_room_for_cards_it_takes_nothing()
    {
        game.Play("give EventCoin 50; click buttonNoel; run .4; server off; click tabSpin; run 1");
        Assert.Equal(UtilityGame.DisconnectServer, Visit.Notice);
        // The server is still off here, so the popup shows that room is checked before the server
        // is needed.
        FillBag(TypeResources.Cards, 0, 999);
        game.Play("press Escape; click btnRotate; wait PopupFullSlot; owns EventCoin 50");
    }

    [Fact]
    public void Ten_keys_open_the_great_chest_and_what_it_held_is_saved_with_them()
    {
        // Adds up all twelve kinds, since which of them a chest holds is left to chance.
        static long Materials() => Enumerable.Range(0, 12).Sum(static id => ResourcesUtil.Instance.GetCountItemByIdItem(TypeResources.Materials, id));
        var before = Materials();
        game.Play("give KeyItem:3 9; click buttonNoel; click tabChest; click buttonOpenMulti; owns KeyItem:3 9");
        game.Play("expect why-not/bubble \"You need 1 more: Crescent Key.\"");
        // The bubble must not outlive the window. Enter then brings it up again without a mouse
        // click.
        game.Play("press Escape; click buttonNoel; click tabChest; gone why-not/bubble; press Enter; wait why-not/bubble");
        game.Play("give KeyItem:3 12; click tabChest; expect keyNumberText \"x21\"; click buttonOpenMulti");
        // The second click of a double one.
        Tab<TabChest>().RequestOpenMultiChest();
        Assert.Equal(10, UI.controllerPanel.GetPanelControl<ControlUIOpenChest>(TypeWindowInMainMenu.PopupOpenChest)!.multiItemData.Count);
        Restart();
        // 9 + 12 = 21 keys less one opening of ten. A second click that counted would leave 1.
        Assert.Equal(11, MidwinterFair.Keys);
        Assert.True(Materials() > before + 10);
    }

    [Fact]
    public void The_stalls_arrows_lead_to_both_of_its_ends()
    {
        // Two steps lead from one end to the other. The second after each click lets the row come
        // to rest before the next.
        game.Play("click buttonNoel; click tabShop; run .4; gone Shop/back; click Shop/next; run 1; click Shop/next; run 1; gone Shop/next");
        game.Play("click Shop/back; run 1; click Shop/back; run 1; gone Shop/back; wait Shop/next");
    }

    [Fact]
    public void The_stall_sells_each_offer_as_often_as_it_may()
    {
        Design.dataNoelEvent.shopData[2].maxBuyTimes = 2;
        // One pumpkin below the price of 400, so nothing may be sold.
        game.Play("give EventCoin 399; click buttonNoel; click Summary/shop; run .4; click offer2/buyButton; owns KeyItem:3 0");
        Assert.Equal(UtilityGame.NotiNotEnoughtPumkin, Visit.Notice);
        game.Play("expect offer2/txtName \"Crescent Key\"; expect offer2/txtTitle \"1\"");
        // 399 + 1201 = 1600 pays for two keys at 400 and leaves the 800 that offer 8 costs. The
        // label counts what may still be bought, so after one purchase of two it reads 1/2.
        game.Play("press Escape; give EventCoin 1201; click offer2/buyButton; click \"Go on\"; expect offer2/txtBuyCount \"1/2\"");
        game.Play("click offer2/buyButton; click \"Go on\"; wait offer2/tickObj; gone offer2/buyButton; owns EventCoin 800");
        // The pictures on the first tab lead to where the thing can be had: one costume to the
        // wreath, the key to the chest, the other costume to its offer in the stall.
        game.Play("click tabIntroduce; click costume3; wait Spin; click tabIntroduce; click key3; wait Chest");
        game.Play("click tabIntroduce; click costume4; run 1.5; click offer8/buyButton");
        Restart();
        // The limit of two was set on the loaded data and is gone after the restart. The two
        // purchases were saved, so of the ten now allowed 10 - 2 = 8 are left.
        game.Play("owns EventCoin 0; owns KeyItem:3 2; click buttonNoel; click tabShop; wait offer8/tickObj; expect offer2/txtBuyCount \"8/10\"");
        Assert.True(GameManager.Instance.IsOwnedSkin(4, 4));
    }
}
