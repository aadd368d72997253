/*
 * Tests the rewards for money spent, which can be claimed on a card or on a marker of the progress
 * bar. SetNumbers fixes some rewards so that sums can be foretold, and Open sets the amount spent
 * before it opens the page. The tests then compare bar, cards, dot and purse.
 */
using Tavro.DevTools;
using static Tavro.Tests.Books;

namespace Tavro.Tests;

public sealed class ThankYouTests : InMainMenu
{
    protected override void SetNumbers()
    {
        var tiers = ObjectDataManager.Instance.listAccumulateSpendData;
        (tiers[0].allItem[0], tiers[1].allItem[0], tiers[1].allItem[2]) = (Item.Soul(50), Item.Soul(150), new Item("Cards:0:3"));
    }

    static ControlUIDailyReward Gifts => UI.controlDailyReward!;
    static UIAccumulateSpend Bar => Gifts.GetInChildren<UIAccumulateSpend>(true)!;
    static List<ClaimAccumulateSpend> Cards => [.. Gifts.spend!.allSpendStep];

    /// <summary>The membership that comes with the money is old news.</summary>
    void Open(float spent)
    {
        game.Play("run 1");
        (Profile.accumulateSpendLocal, Counts.LastPremiumUser) = (spent, TypePremiumUser.BigBoss);
        // The time of the VIP gift is set to now, before the window is opened, so that this gift
        // counts as just taken.
        Profile.timeGiftDailyRewardVip = new TimeInGame(UtilityGame.TimeServerNow);
        game.Play("click buttonEvent; click buttonAccumualteSpend; run 1");
    }

    /// <summary>
    /// The bar moves in steps and not in proportion: 40 lies below the tier of 49.99 and stops at
    /// the mark before it, 244. Beyond the last tier no next price is named.
    /// </summary>
    [Theory]
    [InlineData(0, 0, "USD 0.99"), InlineData(.99f, 20, "USD 9.99"), InlineData(40, 244, "USD 49.99"), InlineData(600, 580, "")]
    public void The_bar_reaches_the_last_tier_that_was_paid_for(float spent, int width, string next)
    {
        Open(spent);
        // A hidden bar counts as 0, whatever width it has.
        Assert.Equal((width, next), (Bar.progressBar.Object.Active ? (int)Bar.progressBar.Size.X : 0, Bar.stepText.Text));
        Assert.Equal((spent > 0, spent > 0), (Gifts.notiAccumulateSpend.Active, Cards[0].btnCanClaim.Usable));
    }

    [Fact]
    public void A_tier_is_given_once_by_its_card_or_its_marker_in_any_order()
    {
        // Ten pays for the tiers of 0.99 and 9.99, but not for the third.
        Open(10);
        var soul = Soul;
        game.Play("click step1; click btnReceive");
        UI.controlUIAccumulateSpend!.Receive();
        // Tier 1 has just been given and tier 2 is not paid for, so neither card may add anything
        // to the reward window.
        Cards[1].ButtonClaim();
        Cards[2].ButtonClaim();
        Assert.Equal(7, UI.rewardItems!.items.indexCurrent);
        game.Play($"owns Soul {soul + 150}; owns Cards:0 3; click ShowItems/claim; wait step1/tickObj");
        // The dot stays lit because tier 0 is still to be claimed.
        Assert.Equal((TypeWindowInMainMenu.Event, true, true), (Visit.Window, Cards[1].tick.Active, Gifts.notiAccumulateSpend.Active));

        game.Play("click btnCanClaim; click ShowItems/claim; wait step0/tickObj");
        Assert.False(Gifts.notiAccumulateSpend.Active);
        Restart();
        // Both tiers together give 50 + 150 = 200 souls, read from the saves.
        game.Play($"click buttonEvent; click buttonAccumualteSpend; wait step0/tickObj; wait step1/tickObj; owns Soul {soul + 200}");
    }

    [Fact]
    public void A_marker_shows_its_power_ups_while_held_and_turns_to_its_card()
    {
        Open(0);
        game.Play("gone backbtn");
        // The press is held across the next step, since the box is to vanish on release.
        Input.Current.Press(Drive.PlaceOf(Bar.accumulateSpendSteps[5].Object));
        game.Play("expect rewardBox/number \"x10\"");
        Input.Current.Release();
        game.Play("gone rewardBox; gone nextBtn; wait backbtn; run 1");
        Assert.Equal(Gifts.spend!.Position.X, Cards[5].Position.X, 1);
        game.Click(Cards[5].btnCanClaim.Object);
        game.Play($"expect why-not/bubble \"A thank-you for {Cards[5].price!.Text}\"");

        // The window stays open here: bar, card and dot have to follow the payment by themselves,
        // and 1.00 is enough for the first tier.
        Counts.AddSpendLocalMoney(1);
        Assert.Equal(("USD 1.00", true, true), (Bar.currentMoneyText.Text, Cards[0].btnCanClaim.Usable, Gifts.notiAccumulateSpend.Active));
    }
}
