/*
 * Checks the calendar of thirty daily gifts through the event window of the main menu.
 * Profile.dayCollectR, the number of gifts taken, decides which cell is today's; tests set it
 * directly or reach it by claiming and letting time pass. Days and Dots sum up what the window and
 * its buttons show, while gold and items prove what was really paid. The rewards used here are
 * fixed in SetNumbers.
 */
using static Tavro.Tests.Books;
using static Tavro.Tests.WorkshopGame;

namespace Tavro.Tests;

public sealed class DailyGiftTests : InMainMenu
{
    /// <summary>
    /// Waiting until the claim button is gone makes sure the dialog has closed before the script's
    /// next step.
    /// </summary>
    const string Take = "click btnToday; click ShowItems/claim; gone ShowItems/claim";

    static ControlUIDailyReward Gifts => UI.controlDailyReward!;
    static ControlTabStarterGift Page => Gifts.buttonStarterGift.content!.Get<ControlTabStarterGift>()!;

    /// <summary>A letter for each of the first days: taken, glowing, or still to come.</summary>
    static string Days => string.Concat(Page.listItems.Take(5).Select(static day => day.objColleted.Active ? 'x' : day.objEffect is null ? '.' : 'o'));

    static (bool Menu, bool Tab) Dots => (Visit.HasDot(Visit.Right.buttonEvent), Gifts.notiDailyReward.ActiveInTree);

    /// <summary>The days that these tests come to. What is special stays as it is.</summary>
    protected override void SetNumbers()
    {
        (int Day, string Gift)[] days =
        [
            (1, "KeyItem:0:1"), (2, "Resources:3:20"), (3, "Resources:0:750"), (4, "Resources:0:1000"), (7, "Resources:1:30"), (11, "Materials:2:10"),
            (14, "Accessory:39:1"), (30, "KeyItem:2:1"),
        ];
        // Days are counted from 1 here but the list from 0, as are the cell ids in the tests.
        foreach (var (day, gift) in days) ObjectDataManager.Instance.listItemDaily[day - 1].reward = new Item(gift);
    }

    /// <summary>The funds have a dot until they were looked at.</summary>
    public DailyGiftTests()
    {
        // Marks both funds as seen, so that their dots do not light buttonEvent and spoil what
        // Dots reads.
        Preferences.SetInt(UtilityGame.KeyIsSeenGrowUpPackage, 1);
        Preferences.SetInt(UtilityGame.KeyIsSeenGrowUpPackageSkip, 1);
    }

    [Fact]
    public void Only_todays_cell_gives_and_only_once_whatever_is_clicked_or_cut_off()
    {
        // Three gifts taken make day 4 today's, worth 1000 gold.
        Profile.dayCollectR = 3;
        var gold = Gold;
        game.Play("run 1; click buttonEvent; run 1");
        Assert.Equal(("xxxo.", (true, true)), (Days, Dots));
        Assert.Equal("[9FE08A]Day 4[-]\nGold × 1000", Page.todayName.Text);
        Page.listItems[4].btnItem.Click();
        Assert.Equal(gold, Gold);

        // The cell with id 3 is day 4. The direct second claim must add nothing, and the gold is
        // there although the dialog was not confirmed.
        game.Click<ItemDailyReward>(static cell => cell.id == 3);
        Page.ClaimToday();
        Assert.Equal(("xxxx.", (false, false), 1000, false), (Days, Dots, Gold - gold, Page.btnToday.Usable));

        // Restarts with the dialog still unconfirmed: the gift must be neither lost nor paid
        // again.
        Restart();
        game.Play("click buttonEvent; run 1; gone btnToday");
        Page.ClaimToday();
        Assert.Equal(("xxxx.", (false, false), 1000), (Days, Dots, Gold - gold));
    }

    [Fact]
    public void Midnight_lights_the_next_day_in_the_open_window_and_a_gap_loses_nothing()
    {
        var (gold, stamina) = (Gold, ResourcesUtil.Instance.GetResourceStamina());
        // From noon, 719 minutes stay within the first day, and the next minute lights day 2 in
        // the window that is still open.
        game.Play($"run 1; click buttonEvent; {Take}; later 719 minutes; run 2");
        Assert.Equal(("x....", (false, false)), (Days, Dots));
        game.Play("later 1 minute; run 2");
        Assert.Equal(("xo...", (true, true)), (Days, Dots));
        game.Play($"{Take}; owns KeyItem:0 1; owns Stamina {stamina + 20}");

        Restart(TimeSpan.FromHours(1));
        game.Play("click buttonEvent; run 1");
        Assert.Equal(("xx...", (false, false)), (Days, Dots));

        // Two days pass, but only one cell moves on: day 3 with its 750 gold is offered, and no
        // day is skipped.
        Restart(TimeSpan.FromDays(2));
        game.Play($"click buttonEvent; {Take}; owns Gold {gold + 750}");
        Assert.Equal("xxx..", Days);
    }

    [Fact]
    public void After_its_last_gift_the_calendar_rests_without_a_dot_until_the_new_day_begins_it_anew()
    {
        game.Play("run 1");
        // With 29 taken, today's gift is the last one.
        Profile.dayCollectR = 29;
        game.Play($"click buttonEvent; {Take}; owns KeyItem:2 1; click Event/close; server off");
        // The date has changed but the server has not confirmed it, so the finished calendar stays
        // hidden and without dots. Only the server's return starts it again at day 1.
        game.Play("later 1 day; run 2; click buttonEvent; wait btnCanClaim");
        Assert.Equal((false, (false, false)), (Gifts.buttonStarterGift.Object.Active, Dots));
        game.Play("server on; run 11; click buttonStarterGift; run 1");
        Assert.Equal(("o....", (true, true)), (Days, Dots));
    }

    /// <summary>
    /// With none taken the switch hides the calendar and a direct claim yields null. With three
    /// taken it stays, and day 4 still pays its 1000.
    /// </summary>
    [Theory, InlineData(0, false), InlineData(3, true)]
    public void Who_has_begun_the_calendar_gets_the_rest_of_it_when_it_is_switched_off(int collected, bool isOffered)
    {
        Visit.Switches[RemoteConfigKey.KeyEnableStarterGift] = "false";
        Profile.dayCollectR = collected;
        var gold = Gold;
        game.Play("run 1; click buttonEvent; run 1");
        Assert.Equal(isOffered, Gifts.buttonStarterGift.Object.Active);
        if (isOffered) game.Play($"{Take}; owns Gold {gold + 1000}");
        else Assert.Null(DailyGifts.Claim());
    }

    /// <summary>
    /// The first number is the gifts taken, so 6 means day 7, where 30 soul become 60. The
    /// accessory is not doubled and shows no ratio. On day 11 the special gift announced is the
    /// next one, day 14.
    /// </summary>
    [Theory]
    [InlineData(6, "Soul", 60, true, "Day 7", "Soul × 30"), InlineData(13, "Accessory:39", 1, false, "Day 14", "Patchwork Heart")]
    [InlineData(10, "Materials:2", 20, true, "Day 14", "Patchwork Heart")]
    public void A_member_gets_twice_as_much_of_what_can_be_doubled(int day, string thing, int amount, bool saysSo, string special, string name)
    {
        game.Play("run 1");
        (Profile.dayCollectR, Profile.accumulateSpendLocal, Profile.lastPremiumUser) = (day, 10, TypePremiumUser.Platium);
        game.Play($"click buttonEvent; expect daySpecial \"{special}\"; expect nameItem \"{name}\"");
        Assert.Equal(saysSo, Page.listItems[day].txtRatio!.Object.Active);
        // 950 is the soul the player holds before claiming, so 1010 are expected in the end.
        game.Play($"{Take}; owns {thing} {amount + (thing == "Soul" ? 950 : 0)}");
    }

    [Fact]
    public void Without_the_servers_time_the_window_stays_shut()
    {
        // The notice about the dead line has to be confirmed first. The click on buttonEvent then
        // brings only a message, and no window opens.
        game = game.Restart(line: WebLine.Dead);
        game.Play("click \"OK\"; click buttonEvent");
        Assert.Equal((TypeWindowInMainMenu.None, Localize.GetLocalizedString("notification_daily_gift_require_network")), (Visit.Window, Visit.Notice));
    }
}
