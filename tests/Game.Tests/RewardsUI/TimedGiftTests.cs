/*
 * Tests two series of gifts that ripen with time: the lanterns for staying in the game, and the
 * welcome gifts for a new player. The lanterns count seconds in the game and begin anew with a
 * day, while the welcome gifts count from the last claim by the server's time, also while the game
 * is closed. SetNumbers fixes waits and gifts, and the tests put the counters just before or after
 * a limit. Two tests check that the message about missing stamina or tickets mentions a lantern
 * that is ready.
 */
using static Tavro.Tests.Books;

namespace Tavro.Tests;

public sealed class TimedGiftTests : InMainMenu
{
    static UserDataOnlineGift Stay => Account.dataOnlineGift;
    static ControlUIOnlineGift Lanterns => UI.controllerPanel.GetPanelControl<ControlUIOnlineGift>(TypeWindowInMainMenu.OnlineGift)!;

    public TimedGiftTests() => game.Play("run 1");

    protected override void SetNumbers()
    {
        var design = ObjectDataManager.Instance;
        (int Seconds, Item Gift)[] stays =
        [
            (120, Item.Of(TypeResourcesValue.Stamina, 40)), (240, Item.Of(TypeResourcesValue.Skip, 2)), (1200, Item.Of(TypeResourcesValue.Stamina, 60)),
            (1800, Item.Of(TypeResourcesValue.CoinNormal, 3)), (2700, Item.Soul(15)), (3600, new Item("Cards:0:1")),
        ];
        // Zip stops at the shorter list, so rows beyond these six would keep their own numbers.
        foreach (var (row, (seconds, gift)) in design.listDataOnlineGift.Zip(stays)) (row.timeRequired, row.reward) = (seconds, gift);
        (design.newPlayGiftData[0].timeRequired, design.newPlayGiftData[1].timeRequired) = (900, 600);
    }

    [Fact]
    public void The_gifts_for_staying_come_in_their_order_each_when_its_time_is_up()
    {
        var stamina = ResourcesUtil.Instance.GetResourceStamina();
        // The first lantern takes 120 seconds. From 116 on, opening the window uses up about two,
        // which leaves the expected 00:00:02.
        Stay.timeInGameFromLastReceive = 116;
        game.Play("open OnlineGift; expect description \"00:00:02\"; gone buttonClaim");
        // Two seconds too early: the stamina must stay as it was.
        Lanterns.Claim(0);
        game.Play($"owns Stamina {stamina}; wait buttonClaim; run 1");
        Assert.True(Visit.Right.buttonOnlineGift.notification.Active);
        // The second lantern may not be claimed while the first is still waiting.
        Lanterns.Claim(1);
        game.Play("click buttonClaim");
        Assert.False(Visit.Right.buttonOnlineGift.notification.Active);
        Stay.timeInGameFromLastReceive = 200;
        // The first lantern again, after its claim. The restart has to show its 40 stamina once.
        Lanterns.Claim(0);

        Restart();
        // The second lantern takes 240 seconds, and 00:03:55 leaves 235: the count runs from the
        // claim and not from the 200 set above. The third shows its whole wait, 1200 seconds or 20
        // minutes.
        game.Play($"owns Stamina {stamina + 40}; open OnlineGift; wait tick; expect description \"00:03:55\"; expect wait \"20 min\"");
    }

    [Fact]
    public void A_new_day_begins_the_lanterns_anew_in_the_open_window()
    {
        (Stay.idOnlineGiftCurent, Stay.timeInGameFromLastReceive) = (5, 36);
        // The last lantern takes 3600 seconds, but 36 have to be enough in test mode. The mode is
        // switched off again before the new day, whose first wait is the full 120 seconds.
        Manager.isTest = true;
        game.Play("open OnlineGift; click buttonClaim; click ShowItems/claim; owns Cards:0 1; run 2; gone buttonClaim; gone description");
        Assert.All(Lanterns.allListItem, static lantern => Assert.True(lantern.tick.ActiveInTree));
        Manager.isTest = false;
        game.Play("later 1 day");
        Manager.managerFeatureMain.CheckNewDay();
        game.Play("expect description \"00:01:59\"; gone OnlineGift/tick");
    }

    [Theory]
    [InlineData(800, "\nThe Ladder's shop has some for your points there."), InlineData(1200, "\n60 more wait at home, for free: Stay a while.")]
    public void Who_lacks_stamina_reads_when_the_next_comes_and_what_waits_where_he_finds_it(int secondsStayed, string free)
    {
        Account.dataOnlineGift = new UserDataOnlineGift { idOnlineGiftCurent = 2, timeInGameFromLastReceive = secondsStayed };
        game.Play("take Stamina 99; run 1; click startPve; run 1; click stage3; click MapRequest/play; run 1");
        // The pattern leaves ten seconds of play for the countdown, because the steps before it
        // take time.
        Assert.Matches($"^Not enough :stamina:. The next one comes in 01:5[0-9].{free}$", PopupManager.Instance.controlBuyItems!.lbNotification.Text);
    }

    /// <summary>
    /// The second lantern holds 2 tickets and is ready at 240 seconds, so 200 adds nothing to the
    /// message.
    /// </summary>
    [Theory, InlineData(200, ""), InlineData(240, "\n2 more wait at home, for free: Stay a while.")]
    public void Who_lacks_tickets_reads_what_waits_for_free(int secondsStayed, string free)
    {
        GoFar();
        Account.dataOnlineGift = new UserDataOnlineGift { idOnlineGiftCurent = 1, timeInGameFromLastReceive = secondsStayed };
        game.Play("take Skip 5; click startPve; run 1; click stage3; click btnSkipBattle; click skipOne; run .5");
        Assert.Equal($"Not enough :skip:{free}", PopupManager.Instance.controlBuyItems!.lbNotification.Text);
    }

    [Fact]
    public void Each_welcome_waits_from_the_claim_of_the_one_before()
    {
        var gold = Gold;
        game.Play("click buttonNewPlayerGift; wait labelTime; click buttonClaim");
        // The first welcome takes 900 seconds, so neither the click nor this call may pay.
        UI.controlNewPlayGift!.Claim();
        game.Play($"owns Gold {gold}; later 1 hour; gone labelTime; click buttonClaim");
        // The gift was claimed a moment ago; the gold below allows for a single payment.
        UI.controlNewPlayGift.Claim();
        Assert.False(Visit.HasDot(Visit.Right.buttonNewPlayerGift));
        game.Play("click ShowItems/claim; expect labelTime \"Ready in [F0F19BFF]00:09:55\"");

        gold += GoldIn(ObjectDataManager.Instance.newPlayGiftData[0].data.allItem);
        // Nine minutes with the game closed and one in it make up the 600 seconds of the second
        // gift.
        Restart(TimeSpan.FromMinutes(9));
        game.Play($"owns Gold {gold}; owns Accessory:6 2; click buttonNewPlayerGift; wait labelTime; later 1 minute; gone labelTime");
        Assert.True(Visit.HasDot(Visit.Right.buttonNewPlayerGift));

        // A last claim in the future, as after a clock was put back, must not make the player wait
        // a year: the wait starts again at ten minutes. It is saved first, since the restart reads
        // it from there.
        Profile.lastTimeClaimPlayGift = new TimeInGame(UtilityGame.TimeServerNow.AddYears(1));
        Manager.SaveDataPlayerCreated();
        Restart();
        game.Play("run 1; click buttonNewPlayerGift; wait labelTime");
        Assert.StartsWith("Ready in [F0F19BFF]00:09:", UI.controlNewPlayGift!.labelTime.Text);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Switched_off_the_welcome_goes_on_only_for_whom_it_has_begun(bool hasBegun)
    {
        if (!hasBegun) Account.playGiftData = new UserPlayGiftData();
        Visit.Switches[RemoteConfigKey.KeyEnablePlayGift] = "false";
        // The switch is read when the button is reckoned anew, hence this call.
        UI.CalculatorNewPlayerGift();
        Assert.Equal(hasBegun, Visit.Seen(Visit.Right.buttonNewPlayerGift));
    }

    [Fact]
    public void The_last_welcome_fits_into_a_full_bag_and_takes_window_and_button_away()
    {
        Account.playGiftData.currentGift = 5;
        // These 300 accessories fill the bag, and the gift's accessory still has to find room.
        game.Play("give Accessory:1 300");
        Manager.SaveDataPlayerCreated();
        Restart(TimeSpan.FromDays(2));
        var cards = ObjectDataManager.Instance.newPlayGiftData[5].data.allItem.Single(static item => item.type == TypeResources.Cards).value;
        game.Play($"click buttonNewPlayerGift; click buttonClaim; click ShowItems/claim; gone buttonNewPlayerGift; owns Accessory:41 1; owns Cards:0 {cards}");
        Assert.Equal(TypeWindowInMainMenu.None, Visit.Window);
    }
}
