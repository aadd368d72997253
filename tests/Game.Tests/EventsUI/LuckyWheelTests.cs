/*
 * Plays the prize wheel window inside a whole sample game and checks its draws, payouts, luck
 * points and prize changes. Scripts handed to game.Play click, wait and check in the menu, while
 * Luck reaches the rules beneath the window directly. Both sides work on the same prize rows and
 * the same Profile, so a test first weighs the rows, usually with OnlySlot, and then opens the
 * window or draws. Where Restart is called, the checks after it read what was saved.
 */
using Tavro.DevTools;

namespace Tavro.Tests;

public sealed class LuckyWheelTests : WheelTestBase
{
    const string OpenLuck = "click buttonLuckyWheel; click peasant; run .3", OpenFate = "click buttonLuckyWheel; click royal; run .3";

    /// <summary>Its button comes with 4-8.</summary>
    public LuckyWheelTests()
    {
        // The stages have to be won before CheckButton runs, because the scripts below click the
        // button that it brings up.
        SamplePlayer.WinStages(53);
        Visit.Right.CheckButton();
    }

    static ControlUILuckyPrizeWheel Window => UI.controlLuckyPrizeWheel!;
    /// <summary>
    /// A new object on each use, yet a change to its listPrizes is seen by the next one and by the
    /// open window. The tests rely on that: the rows are shared, not held by the wheel object.
    /// </summary>
    static LuckyWheel Luck => new(TypeLuckyPrize.Peasant, 10);
    static int EventRolls => GameManager.Instance.dataAccount.dataEventWheel.roll;

    /// <summary>
    /// Sets lucky to 0 along with the rate, so that collected luck points cannot pull a draw to
    /// another slot.
    /// </summary>
    static void OnlySlot(int slot) => Weigh(Luck.listPrizes, slot, static (row, rate) => (row.rate, row.lucky) = (rate, 0));

    /// <summary>
    /// A row holds one entry for each of three prize sets. With the same costume in all three it
    /// makes no difference which set is current.
    /// </summary>
    static void PutCostume(int row) => Luck.listPrizes[row].SetListResources(["Skin:1:4", "Skin:1:4", "Skin:1:4"]);

    /// <summary>A slot's prize grows with the level of the player, who is at 35.</summary>
    static int AmountOf(int slot)
    {
        // Reads the set that is current now, so the result changes after a prize change. With a
        // first value of 100 and a second of 4 it would be 100 + 35 * 4 = 240.
        var worth = Luck.listPrizes[slot].listResouces[Profile.IdSpinNormal].valueGrowup;
        return worth.firstValue + 35 * worth.secondValue;
    }

    [Theory, InlineData(0), InlineData(3), InlineData(5), InlineData(9)]
    public void One_draw_stops_at_the_slot_that_it_has_paid(int slot)
    {
        OnlySlot(slot);
        var amount = AmountOf(slot);
        var due = Luck.PrizeOf(slot);
        var before = Owned(due);
        // All the clicks after the first btnOne fall into the running spin and must do nothing:
        // the window stays open and one of the two coins is left.
        game.Play($"give CoinNormal 2; {OpenLuck}; click btnOne; run 1; press Escape; click LuckyPrizeWheel/close; click btnOne; click btnTen; click btnReset");
        Assert.Equal((TypeWindowInMainMenu.LuckyPrizeWheel, "1"), (Visit.Window, Window.lbCoin.Text));
        game.Play("wait ShowOneItem; owns CoinNormal 1");
        Assert.Equal((slot, before + amount, 5, 1), (SlotAtTheTop(Window.face.spin), Owned(due), Profile.LuckyPointNormal, EventRolls));
        Assert.Equal(amount, Assert.Single(UI.rewardOneItem!.dataPost!.data.allItem).value);
        // The second draw is started from the reveal. The claim button has to vanish and come
        // back, which proves that a new reveal has opened and not that the old one is still there.
        game.Play("run 2; click spin1; gone ShowOneItem/claim; wait ShowOneItem/claim; owns CoinNormal 0");
        Assert.Equal((slot, before + 2 * amount, "Luck: 10"), (SlotAtTheTop(Window.face.spin), Owned(due), Window.lbLuckyPoint.Text));
        game.Play("run 2");
        // Both coins are spent by now, so neither button may invite to another draw.
        Assert.True(UI.rewardOneItem.btnSpin1!.LooksOff && UI.rewardOneItem.btnSpin10!.LooksOff);
    }

    [Fact]
    public void An_accessory_that_is_still_too_heavy_says_from_which_level_it_can_be_worn()
    {
        OnlySlot(4);
        var prize = AccessoriesHelper.GetAccessoryData(Luck.PrizeOf(4).id);
        // One level above the player's 35, the smallest gap that has to bring the note.
        prize.levelRequired = 36;
        game.Play($"give CoinNormal 1; {OpenLuck}; click btnOne; wait ShowOneItem; wait \"Wear it from level 36\"");
    }

    /// <summary>
    /// Ten draws cost nine coins. For btnTen that leaves 10 - 9 = 1 coin, ten times the prize, 5 *
    /// 10 = 50 luck points and 10 rolls. The short times cut into the spin, the long ones into the
    /// reveal.
    /// </summary>
    [Theory, InlineData("btnOne", .1, 1, 1), InlineData("btnOne", 5.2, 1, 1), InlineData("btnTen", .1, 9, 10), InlineData("btnTen", 4, 9, 10)]
    public void Cut_off_in_the_spin_or_the_reveal_the_prize_is_there_once(string button, double seconds, int coins, int draws)
    {
        OnlySlot(7);
        var (soul, prize) = (ResourcesUtil.Instance.GetResourceSoul(), AmountOf(7));
        game.Play($"give CoinNormal 10; {OpenLuck}; click {button}; run {seconds}");
        Restart();
        // Six seconds after the restart leave room for a second payout to show up, if there were
        // one.
        game.Play($"run 6; owns CoinNormal {10 - coins}; owns Soul {soul + prize * draws}");
        Assert.Equal((5 * draws, draws), (Profile.LuckyPointNormal, EventRolls));
    }

    [Theory, InlineData(TypeLuckyPrize.Peasant, false), InlineData(TypeLuckyPrize.Royal, false), InlineData(TypeLuckyPrize.Peasant, true)]
    public void Without_luck_the_draws_agree_with_the_odds_that_are_shown(TypeLuckyPrize type, bool ownsCostumes)
    {
        // At this number the standard error is at most 100 * sqrt(.25 / 40000) = .25 percentage
        // points, which leaves the tolerance of .7 below well clear of chance.
        const int draws = 40_000;
        if (ownsCostumes)
        {
            PutCostume(0);
            PutCostume(4);
            // Owning the costume changes what rows 0 and 4 pay, and the list of odds must follow.
            // It has to be owned before the window and the list are opened.
            GameManager.Instance.SetSkinOwned(1, 4);
        }
        game.Play($"{(type == TypeLuckyPrize.Peasant ? OpenLuck : OpenFate)}; click odds; run .3");
        game.Play("expect note \"Luck is not counted in. It makes special prizes likelier.\"");
        var lines = UI.controlUIPopupPercent!.grid.Cells<ItemPercent>().ToList();
        Assert.All(lines, static line => Assert.Equal(line.item.Text, NameOf(line.example.ItemData!)));
        // ToDictionary throws on a name that comes twice, so this also requires that prizes of one
        // name are added up in one line.
        var shown = lines.ToDictionary(static line => line.item.Text, static line => line.percent.Text);
        var wheel = Window.face.Rules;
        // Goes the way of a real draw without paying: a slot is drawn, RowOf turns it into the row
        // that pays, and PrizeOf gives the prize of that row.
        var drawn = Enumerable.Range(0, draws).Select(_ => wheel.PrizeOf(wheel.RowOf(wheel.GetRandomReward()))).CountBy(NameOf).ToDictionary();
        // Must come before the comparison of shares, which looks up each shown name in drawn and
        // would throw on a missing one.
        Assert.Equal(shown.Keys.Order(), drawn.Keys.Order());
        Assert.All(shown, line => Assert.Equal(double.Parse(line.Value.TrimEnd('%')), 100.0 * drawn[line.Key] / draws, .7));

        static string NameOf(Item prize) => ResourcesUtil.GetNameLocalizeFromType(prize.type, prize.id);
    }

    [Fact]
    public void Luck_counts_in_fives_until_a_special_prize_ends_it()
    {
        OnlySlot(0);
        Luck.listPrizes[4].lucky = 1;
        // Whole fives of points multiply the lucky weight of 1, against the rate of slot 0. 4
        // points give 0 steps and no share, 5 give 1 / (1 + 1) = .5, and 19 give 3 steps, so 3 /
        // (1 + 3) = .75.
        foreach (var (points, share) in ((int, double)[])[(4, 0), (5, .5), (19, .75)])
        {
            Profile.LuckyPointNormal = points;
            Assert.Equal(share, Enumerable.Range(0, 4000).Count(static _ => Luck.GetRandomReward() == 4) / 4000.0, .03);
        }
        OnlySlot(4);
        Luck.Draw(1, 0);
        // The loop left 19 points behind, so the zero can only come from the draw that hit slot 4.
        Assert.Equal(0, Profile.LuckyPointNormal);
    }

    [Fact]
    public void Ten_draws_bring_a_special_prize_or_a_costume_once_and_always_end()
    {
        // Row 10 is what a draw pays when its slot has nothing more to give.
        int[] onceThenSubstitute = [.. Enumerable.Repeat(10, 9)];
        OnlySlot(4);
        Assert.Equal([4, .. onceThenSubstitute], Luck.Draw(10, 0).Rows);
        Luck.listPrizes[1].rate = .2f;
        // The special prize may fall at any of the ten draws, hence the sorting. Once it is out,
        // the other weighted row takes the rest and no substitute is needed.
        Assert.Equal([.. Enumerable.Repeat(1, 9), 4], Luck.Draw(10, 0).Rows.Order());
        OnlySlot(2);
        PutCostume(2);
        Assert.Equal([2, .. onceThenSubstitute], Luck.Draw(10, 0).Rows);
        Assert.True(GameManager.Instance.IsOwnedSkin(1, 4));
        // Even with a rate, row 10 is no place for the wheel to stop. The costume in slot 2 is
        // owned by now, so the draw stops at slot 2 and pays row 10.
        Luck.listPrizes[10].rate = 1;
        var (rows, slot) = Luck.Draw(1, 0);
        Assert.Equal((10, 2), (rows[0], slot));
    }

    [Fact]
    public void Nothing_is_spent_without_coins_room_or_a_server()
    {
        game.Play($"{OpenLuck}; click btnOne; run .3");
        Assert.Equal(PopupType.BuyTurn, PopupManager.Instance.currentPopup);
        var soul = ResourcesUtil.Instance.GetResourceSoul();
        PopupManager.Instance.controlUiBuyTurn!.Inc();
        PopupManager.Instance.controlUiBuyTurn.Buy();
        // One Inc makes it two coins for 40 Soul. They stay at two through both refusals that
        // follow, first for the missing server and then for the full bag.
        game.Play($"owns Soul {soul - 40}; expect lbCoin \"2\"; server off; click btnOne; run 1");
        Assert.Equal(Localize.GetLocalizedString("internet_required"), Visit.Notice);
        FillBag(TypeResources.Accessory);
        game.Play("press Escape; server on; click btnOne; wait PopupFullSlot; owns CoinNormal 2");
        Assert.Equal(0, EventRolls);
    }

    [Fact]
    public void Clicks_that_wait_for_the_server_together_are_one_draw()
    {
        OnlySlot(7);
        game.Play($"give CoinNormal 9; {OpenLuck}");
        // The calls follow each other with no game time between, so the second comes while the
        // first still waits. Nine coins would pay for either; 9 - 1 = 8 shows that the first one
        // counted.
        Window.DrawOne();
        Window.DrawTen();
        game.Play("run 1; owns CoinNormal 8");
        Assert.Equal(1, EventRolls);
    }

    [Fact]
    public void The_wheel_of_fate_offers_only_what_its_coins_pay_for()
    {
        game.Play($"give CoinNormal 20; {OpenFate}; gone addCoin");
        Assert.Equal((false, false), (Window.btnOne.Usable, Window.btnTen.Usable));
        // 14 - 9 = 5 coins are enough for one more draw but not for ten, so spin10 is gone. The 20
        // normal coins stay untouched, and draws here add neither rolls nor luck points.
        game.Play("give CoinVip 14; click btnTen; wait ShowTenItems; run 4; owns CoinVip 5; owns CoinNormal 20; wait spin1; gone spin10");
        Assert.Equal((10, 0, 0), (UI.rewardTenItems!.dataPost!.data.allItem.Count, EventRolls, Profile.LuckyPointNormal));
        Assert.Equal((true, false), (Window.btnOne.Usable, Window.btnTen.Usable));
    }

    [Fact]
    public void Other_prizes_are_free_three_times_then_cost_soul_and_come_back_every_four_hours()
    {
        var soul = ResourcesUtil.Instance.GetResourceSoul();
        game.Play($"{OpenLuck}; gone lbTime");
        // The label tells what the next change costs. Three clicks are free and the fourth takes
        // 10 Soul, which is the whole loss checked after the restart.
        foreach (var next in (string[])["Free (2)", "Free (1)", "10:soul:", "10:soul:"])
        {
            var package = Profile.IdSpinNormal;
            game.Play($"click btnReset; run 1.3; expect lbReset \"{next}\"; later 10 minutes");
            Assert.NotEqual(package, Profile.IdSpinNormal);
            Assert.Equal($"{AmountOf(0)}", Window.face.listItems[0].txtValue.Text);
        }
        var last = Profile.IdSpinNormal;
        // Two and a half periods after the first was taken.
        Restart(TimeSpan.FromHours(10) - TimeSpan.FromMinutes(40));
        game.Play($"owns Soul {soul - 10}; {OpenLuck}; run 2.1; expect lbReset \"Free (2)\"");
        // Ten hours hold two full periods of four, so two turns are back. The third is due after
        // 12 hours, just under 120 minutes away, since the clicks took a few seconds. The other
        // wheel keeps a count of its own, still at 3.
        Assert.Equal((last, "119:", 3), (Profile.IdSpinNormal, Window.lbTime.Text[..4], new FreeRefreshes(TypeLuckyPrize.Royal).turnFreeReset));
        game.Play("later 9 hours; expect lbReset \"Free (3)\"; gone lbTime");
    }

    [Fact]
    public void Without_free_turns_or_soul_the_prizes_stay()
    {
        Luck.Refreshes.turnFreeReset = 0;
        // Nine Soul is one short of the price of 10. The prize set must stay and a popup must be
        // open.
        game.Play($"take Soul {ResourcesUtil.Instance.GetResourceSoul() - 9}; {OpenLuck}; click btnReset; run 1.3; owns Soul 9");
        Assert.Equal((0, false), (Profile.IdSpinNormal, PopupManager.Instance.IsAllPopupClose));
    }

    [Fact]
    public void A_free_change_without_the_servers_time_or_a_second_set_still_comes_back()
    {
        // Leaves one set of the three, so a change has nothing else to turn to and the set number
        // stays 0.
        foreach (var row in Luck.listPrizes) row.listResouces.RemoveRange(1, 2);
        game.Play(OpenLuck);
        UtilityGame.haveTimeServer = false;
        game.Play("click btnReset; run 1.3; expect lbTime \"--:--\"");
        // The time is known again for a moment before the four hours pass, because a turn taken
        // without it has no moment from which to count.
        UtilityGame.haveTimeServer = true;
        game.Play("run 1.1; later 4 hours; expect lbReset \"Free (3)\"");
        Assert.Equal(0, Profile.IdSpinNormal);
    }
}
