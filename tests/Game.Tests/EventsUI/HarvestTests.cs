/*
 * Plays the pumpkin event's wheel and stall through the menu and checks labels, notices and what
 * is owned. The constructor sets the clock, then a test forces the wheel's outcome with OnlySlot
 * or counts on the prices from SetNumbers, and starts its script with OpenWheel or OpenStall.
 * Pumpkins are the currency EventCoin, and spins cost 25, 30, 35 and so on within a day, which the
 * expected sums build on. A Restart within a test shows that a result was saved and not merely
 * displayed.
 */
namespace Tavro.Tests;

public sealed class HarvestTests : WheelTestBase
{
    const string OpenWheel = "click buttonHaloween; click HaloweenPopup/lucky; run .4", OpenStall = "click buttonHaloween; click HaloweenPopup/shop; run .4";

    /// <summary>The stall's offers cost so many pumpkins here.</summary>
    protected override void SetNumbers()
    {
        // Zip pairs by position, so offer6 costs 800 and offer7 costs 2500; the sums in the stall
        // tests depend on this order.
        foreach (var (offer, price) in Design.listPumkinShopData.Zip([40, 60, 90, 120, 200, 350, 800, 2500])) offer.price.value = price;
        Design.dataNoelEvent.shopData[0].price.value = 50;
    }

    /// <summary>
    /// At 20:59:24 midnight is 3:00:36 away, so the countdown of 8 days and 3 hours leads to the
    /// first moment of the 4th of November.
    /// </summary>
    public HarvestTests() => GoTo(2026, 10, 26, 20.99);

    static ControlUISpinHalloween Wheel => UI.controlUIHaloweenTrickOrTreat!.controlUISpinHalloween;

    static void OnlySlot(int slot) => Weigh(Design.spinHalloweenData.dataSpinHalloween, slot, static (slice, rate) => slice.rate = rate);

    [Fact]
    public void It_counts_down_to_its_day_and_is_gone_after_it()
    {
        game.Play("give EventCoin 12345; click buttonHaloween; expect txtPumkinCount \"12345\"; expect txtCountdownTimeEnd \" 08d 03:00:30\"");
        game.Play("later 9 days; expect txtCountdownTimeEnd \"-\"");
        GoTo(2026, 11, 4);
        Assert.False(Visit.Seen(Visit.Right.buttonHaloween));
    }

    /// <summary>
    /// The wallet is read before the spin is paid for, so a prize in pumpkins counts less its
    /// price: 25 - 25 + 150 is 125 more than before.
    /// </summary>
    [Theory]
    [InlineData(0, TypeResourcesValue.Gold, 800 + 30 * 35), InlineData(2, TypeResourcesValue.Skip, 3), InlineData(6, TypeResourcesValue.Soul, 15)]
    [InlineData(7, TypeResourcesValue.EventCoin, 150 - 25)]
    public void The_wheel_cannot_be_left_and_stops_at_what_it_has_paid(int slot, TypeResourcesValue currency, int gain)
    {
        OnlySlot(slot);
        game.Play($"give EventCoin 25; {OpenWheel}");
        var before = Owned(Item.Of(currency, 0));
        // The label must read 0 even when the prize is pumpkins: it shows the price as paid, but
        // does not give the result away while the wheel turns.
        game.Play("click btnRotate; press Escape; run 1; gone btnBack; expect txtPumpkinCount \"0\"");
        // Called directly, past the button, to prove that a second spin during the first neither
        // starts nor complains of too few pumpkins.
        Wheel.Rotate();
        Assert.Equal((TypeWindowInMainMenu.HaloweenTrickOrTreat, null), (Visit.Window, Visit.Notice));
        game.World.Until(static () => Visit.Notice is not null);
        Assert.Equal((slot, before + gain), (SlotAtTheTop(Wheel.spin), Owned(Item.Of(currency, 0))));
        // The next spin costs 30. Only the slot that pays 150 pumpkins leaves enough for it; after
        // the others there are 0 and the button is unusable.
        Assert.Equal(("-30", Pumpkins >= 30), (Wheel.txtPumpkinPrice.Text, Wheel.btnRotate.Usable));
        game.Play("press Escape; click btnBack; gone btnRotate");
    }

    [Fact]
    public void The_guide_tells_what_the_spins_of_a_day_cost()
    {
        game.Play("click buttonHaloween; click HaloweenPopup/guide; run .4");
        Assert.Contains("costs 25 :pumpkin:, and each further one 5 more", PopupManager.Instance.controlBigInfo!.txtDes.Text);
    }

    /// <summary>
    /// The restart comes right after the click, so price and prize must both be booked before the
    /// wheel stops. The first spin leaves 100 - 25 = 75. The second costs 30 and pays 1000 in place
    /// of the costume, which makes 1045, so the count of spins outlasted the restart too.
    /// </summary>
    [Fact]
    public void Cut_off_the_costume_is_there_and_a_second_turns_into_pumpkins()
    {
        OnlySlot(4);
        game.Play($"give EventCoin 100; {OpenWheel}; click btnRotate");
        Restart();
        Assert.Equal((true, 75), (GameManager.Instance.IsOwnedSkin(1, 5), Pumpkins));
        OnlySlot(4);
        game.Play($"{OpenWheel}; click btnRotate; run 8; owns EventCoin 1045");
        Assert.Contains(":pumpkin: 1000", Visit.Notice);
        Restart(TimeSpan.FromDays(1));
        game.Play($"{OpenWheel}; expect txtPumpkinPrice \"-25\"");
    }

    /// <summary>
    /// Both spins are paid, 100 - 25 - 30 = 45, but the one that was hidden must not block the
    /// wheel or leave it at a wrong angle. Twelve hours on from about nine in the evening it is the
    /// next day, and the price falls back to 25 with the window still open.
    /// </summary>
    [Fact]
    public void A_wheel_that_was_hidden_while_it_turned_turns_again()
    {
        OnlySlot(6);
        game.Play($"give EventCoin 100; {OpenWheel}; click btnRotate; run 1");
        UI.controllerPanel.CloseToNonePopup();
        game.Play($"run 1; {OpenWheel}; click btnRotate; run 8; owns EventCoin 45");
        Assert.Equal((6, "You got: :soul: 15."), (SlotAtTheTop(Wheel.spin), Visit.Notice));
        game.Play("expect txtPumpkinPrice \"-35\"; later 12 hours; run 2; expect txtPumpkinPrice \"-25\"");
    }

    [Fact]
    public void A_prize_waits_for_what_is_being_read_and_is_pictured_in_its_own_notice_alone()
    {
        OnlySlot(6);
        game.Play($"give EventCoin 25; {OpenWheel}; click btnRotate; run 1");
        // Opened while the wheel turns, so that the prize finds the board taken and has to queue
        // behind it.
        PopupManager.Instance.OpenNotification("Before");
        game.Play("run 8");
        PopupManager.Instance.OpenNotificationNext("After");
        var board = PopupManager.Instance.controlNotification!;
        var read = new List<(string?, string, string?)>();
        // Each notice is read before Escape brings up the next. Title and picture are read along
        // with it, since the board is shared and must drop both after the prize.
        for (; Visit.Notice is not null; game.Play("press Escape; run .5"))
            read.Add((Visit.Notice, board.txtLabel.Text, board.prize!.Object.ActiveInTree ? board.prize.Image!.Name : null));
        Assert.Equal([("Before", "A word with you", null), ("You got: :soul: 15.", "Lucky you!", "shop/gem_3"), ("After", "A word with you", null)], read);
    }

    [Fact]
    public void Without_a_server_the_wheel_closes_with_its_notice()
    {
        game.Play($"run 1; server off; {OpenWheel}; run 1");
        Assert.Equal(UtilityGame.DisconnectServer, Visit.Notice);
        // One Escape dismisses the notice, and the window beneath is already the popup, so the
        // wheel has closed by itself.
        game.Play("press Escape");
        Assert.Equal(TypeWindowInMainMenu.HaloweenPopup, Visit.Window);
    }

    [Fact]
    public void The_stall_takes_its_prices_and_runs_out()
    {
        // 799 is one pumpkin short, and a refused purchase must take nothing. With 3301 more there
        // are 4100, exactly two of offer6 and one of offer7 (2 * 800 + 2500), hence the 0 after
        // the restart.
        game.Play($"give EventCoin 799; {OpenStall}; click offer6/buyButton; owns EventCoin 799");
        Assert.Equal(UtilityGame.NotiNotEnoughtPumkin, Visit.Notice);
        game.Play("press Escape; give EventCoin 3301; click offer6/buyButton; press Escape; expect offer6/txtBuyCount \"1/2\"; click offer6/buyButton");
        game.Play("press Escape; click offer7/buyButton");
        Assert.Equal("You bought: Pumpkin Knight.", Visit.Notice);
        Restart();
        game.Play($"owns EventCoin 0; owns FragmentRarityAccessory:4 20..; {OpenStall}; wait offer6/tickObj; gone offer6/buyButton; wait offer7/tickObj");
        Assert.True(GameManager.Instance.IsOwnedSkin(0, 5));
    }

    [Fact]
    public void A_hero_who_came_another_way_is_not_on_offer()
    {
        // Unlocked before the stall opens and not bought there, so the offer is left out, whereas
        // one bought at the stall stays with a tick.
        Profile.UnLockCharacter(1);
        Design.listPumkinShopData[0].reward = new Item(TypeResources.Hero, 1, 1);
        game.Play($"{OpenStall}; wait offer1; gone offer0");
    }

    /// <summary>
    /// The same hero is put on both stalls at different prices: of 50 pumpkins the fair's price of
    /// 50 leaves 0, the other's 40 leaves 10.
    /// </summary>
    [Theory, InlineData(false), InlineData(true)]
    public void A_hero_is_paid_for_at_either_stall(bool atTheFair)
    {
        var forSale = Design.inAppPurchaseHero.purchaseHeroDatas.Last(static row => !Profile.IsUnlockedHero(row.heroId));
        var hero = new Item(TypeResources.Hero, forSale.heroId, 1);
        Design.listPumkinShopData[0].reward = Design.dataNoelEvent.shopData[0].reward = hero;
        var open = atTheFair ? "click buttonNoel; click tabShop; run .4" : OpenStall;
        game.Play($"give EventCoin 50; {open}; click offer0/buyButton; wait offer0/tickObj");
        Restart();
        Assert.Equal((true, atTheFair ? 0 : 10), (Profile.IsUnlockedHero(hero.id), Pumpkins));
    }
}
