/*
 * Checks that savings plans and grow-up funds pay the right sum once, to the right owner, also
 * across restarts, a dead server line and a change of hero. Plans are put into the profile with
 * Have, received as goods or bought in the shop, and claimed through the daily window. Funds are
 * opened by spending money and claimed level by level on the event pages. The soul of the sample
 * player starts at 950, so the sums in the scripts are 950 plus what was paid so far.
 */
using Tavro.DevTools;

namespace Tavro.Tests;

/// <summary>Savings plans and grow-up funds, where the stories do not lead.</summary>
public sealed class PayoutTests : InMainMenu
{
    /// <summary>
    /// A test that restarts through game.Restart itself, and needs these numbers afterwards, has to
    /// call this again.
    /// </summary>
    protected override void SetNumbers()
    {
        Numbers.SetPacks();
        Numbers.SetFunds();
        Numbers.SetSavings();
    }

    static List<InvestmentPlayerPrefData> Plans => Profile.listInvestmentPlayerPrefData;
    static bool HasDot => Visit.HasDot(Visit.Right.buttonInvestmentProfit);

    /// <summary>Of seven days, last claimed yesterday.</summary>
    static void Have(int plan, int claimed) =>
        GameManager.Instance.AddInvestment(new InvestmentPlayerPrefData(plan, 0, claimed, new TimeInGame(SampleGame.Noon.UtcDateTime.AddDays(-1))));

    /// <summary>
    /// Works only for a sum that reaches a new tier: it clicks away the notice and then the gift
    /// that follow such a rise.
    /// </summary>
    void Spend(float dollars)
    {
        GameCounter.Instance.AddSpendLocalMoney(dollars);
        Play("""click "OK"; click "Go on"; run .5""");
    }

    [Fact]
    public void A_first_payout_that_is_passed_by_waits_in_the_list_and_a_double_click_takes_it_once()
    {
        Play("run .5");
        ResourcesUtil.Instance.ReceiveItem(TypeTabShop.Invesment, 1, 1);
        // Closing the window unclaimed costs nothing: the soul is still 950, and the dot points to
        // the waiting payout.
        Play("""expect contentTitle "0/30 days"; expect later/value "360"; click InvestmentDaily/close; run .5; owns Soul 950""");
        Assert.True(HasDot);
        // The first claim pays 60. It also lowers what is still to come from 360 to 348, by one of
        // thirty parts of 12.
        Play("""click buttonInvestmentProfit; click claimButton; owns Soul 1010; click "OK" """);
        Play("""expect contentTitle "1/30 days"; expect otherValue "348"; press Escape; run .5""");

        ResourcesUtil.Instance.ReceiveItem(TypeTabShop.Invesment, 0, 0);
        // Two calls in the same moment, with no frame between them. The restart then shows 1070
        // and not 1130, so one payout of 60 was made and saved.
        UI.controlUIInvestmentDaily!.OnClickClaimButton();
        UI.controlUIInvestmentDaily.OnClickClaimButton();
        Assert.False(HasDot);
        Restart();
        Play("owns Soul 1070");
        // The first claim leaves claimedDay at 0, so a plan that has paid nothing stands at -1.
        Assert.Equal([0, 0], Plans.Select(static plan => plan.claimedDay));
    }

    [Fact]
    public void Each_row_pays_its_own_plan_also_after_a_finished_one_has_left()
    {
        // Plan 0 takes its last payout with the first click, 950 + 12 = 962, and is then removed
        // while its row is still on the screen. Rows and list no longer match by position, yet the
        // second row has to pay plan 1 its 25.
        Have(0, 6);
        Have(1, 2);
        Have(2, 3);
        Play("""wait InvestmentDailyMultiPackage/claimButton; click claimButton; owns Soul 962; click "OK"; wait tick""");
        GameManager.Instance.RemoveAllCompletedInvestment();
        Play("""click claimButton; owns Soul 987; click "OK" """);
        // Plan 1 went from 2 to 3, and plan 2 stands at 3 because it has not been claimed yet.
        // That open claim is why the dot stays.
        Assert.Equal([3, 3], Plans.Select(static plan => plan.claimedDay));
        Assert.True(HasDot);
    }

    [Fact]
    public void The_last_of_many_plans_can_be_reached_and_what_it_pays_flies_to_the_purse()
    {
        for (var plan = 0; plan < 5; plan++) Have(plan, 2);
        Play("wait InvestmentDailyMultiPackage/claimButton");
        var button = Wares.Shown<UiItemInvestmentClaim>()[^1].claimButton.Object;
        // The last row lies furthest down the list. The click has to bring it into view, and its
        // place is checked against the screen afterwards.
        game.Click(button);
        Assert.InRange(Drive.PlaceOf(button).Y, 0, Screen.Size.Y);
        Play("""click "OK" """);
        var purse = Visit.PurseOf(TypeResourcesValue.Soul);
        // The purse still shows the old 950 although the claim is made; the number catches up when
        // the coins have arrived, within 1.2 seconds.
        Assert.Equal((true, 950), (purse.Object.Active, purse.Value));
        Play("run 1.2");
        Assert.Equal(ResourcesUtil.Instance.GetResourceSoul(), purse.Value);
        Assert.Equal([2, 2, 2, 2, 3], Plans.Select(static plan => plan.claimedDay));
    }

    [Fact]
    public void Nothing_is_paid_without_the_server_s_time()
    {
        Have(0, -1);
        Have(1, 2);
        // Three days pass with the line to the server dead. The plan without a payout keeps a live
        // button but is refused with a notice; the other's button is dead and gives the same
        // reason when clicked.
        game = game.Restart(TimeSpan.FromDays(3), WebLine.Dead);
        Play($"""click "OK"; click claimButton; expect notice/text "{UtilityGame.DisconnectServer}"; owns Soul 950""");
        var rows = Wares.Shown<UiItemInvestmentClaim>();
        Assert.Equal([true, false], rows.Select(static row => row.claimButton.Usable));
        rows[1].claimButton.Click();
        Assert.Equal(UtilityGame.DisconnectServer, PopupManager.Instance.whyNot!.words.Text);
    }

    [Fact]
    public void A_plan_bought_while_the_server_is_away_pays_once_on_the_day_that_it_comes_back()
    {
        game = game.Restart(line: WebLine.Dead);
        // The restart went past the base class, so the numbers are set again before the shop is
        // opened.
        SetNumbers();
        Play("""click "OK"; click shop; click tabInvesment; run 1; click 468 -206; click package1/buy; click Store/buy; click "OK"; owns Soul 950""");
        Play($"""click claimButton; expect notice/text "{UtilityGame.DisconnectServer}"; click "OK"; owns Soul 950""");
        Play("""server on; patience 12; click "Go on"; run .5""");
        // The refused claim must not have used up the day: once the server is back it pays 330,
        // from 950 to 1280. In the menu's own window the same plan then has nothing left to claim.
        Play("""click claimButton; click "OK"; owns Soul 1280; run .5; click Shop/close; click buttonInvestmentProfit; run 1""");
        Assert.False(Wares.Shown<UiItemInvestmentClaim>()[0].claimButton.Usable);
    }

    [Fact]
    public void The_membership_decides_who_may_buy_which_fund()
    {
        // Looks at both fund pages in one visit and closes the window again, so that it can be
        // called after each rise. The first word is for the soul fund, the second for the tickets.
        string Offered()
        {
            Play("click buttonEvent; click buttonLevelUpPackage");
            var soul = Wares.Shown<UiTabGrowUp>()[0].buyButton.Usable;
            Play("click buttonLevelUpPackageSkip");
            var tickets = Wares.Shown<UiTabGrowUp>()[0].buyButton.Usable;
            Play("press Escape; run .5");
            return $"{soul} {tickets}";
        }
        var tiers = ObjectDataManager.Instance.listAccumulateSpendData;
        Assert.Equal("False False", Offered());
        Spend(tiers[0].require);
        Assert.Equal("True False", Offered());
        // Spending adds up, so the difference alone reaches the second tier, which opens the
        // ticket fund as well.
        Spend(tiers[1].require - tiers[0].require);
        Assert.Equal("True True", Offered());
    }

    [Fact]
    public void A_fund_from_a_gift_code_pays_also_who_has_never_spent_money()
    {
        Play("run .5");
        // The fund arrives as goods with no money booked, so membership decides who may buy a
        // fund, not whom it pays. The first payout is 80.
        ResourcesUtil.Instance.ReceiveItem(TypeTabShop.GrowUp, 0, 0);
        Restart();
        Play("click buttonEvent; click buttonLevelUpPackage; click claimButton; owns Soul 1030");
    }

    /// <summary>4.99 buys 302 soul or 50 tickets in the smallest packs.</summary>
    [Theory]
    [InlineData("LevelUpPackage", "3000 :soul:", TypePremiumUser.Gold), InlineData("LevelUpPackageSkip", "480 :skip:", TypePremiumUser.Platium)]
    public void A_fund_tells_its_worth_and_has_a_dot_until_it_was_seen(string tab, string sum, TypePremiumUser tier)
    {
        // Looking at one page clears its own dot and leaves the other's. The other name is made by
        // adding Skip or by cutting those four letters off. The factor of 10 is rounded: 3000 /
        // 302 is about 9.9 and 480 / 50 is 9.6.
        Play($"click buttonEvent; wait noti{tab}; click button{tab}; gone noti{tab}; wait noti{(tier == TypePremiumUser.Gold ? tab + "Skip" : tab[..^4])}");
        Assert.Equal($"Level up and collect {sum} in all. That is up to 10 times what the same money buys in small packs.\n"
            + $"Open to {UtilityGame.GetMemberStringAndColor(tier)} and above.", Wares.Shown<UiTabGrowUp>()[0].descriptionText.Text);
    }

    [Theory, InlineData("LevelUpPackage", "Soul"), InlineData("LevelUpPackageSkip", "Skip")]
    public void A_fund_pays_each_level_once_from_the_moment_it_is_reached_and_only_to_its_hero(string tab, string currency)
    {
        var pays = currency == "Soul" ? Numbers.FundOfSoul : Numbers.FundOfTickets;
        // Enough for both funds, so that what follows depends on the purchase and the level and
        // not on the membership.
        Spend(10_000);
        // Both pages are opened first, so both exist when one fund is bought. The other page must
        // not open a second thank-you window.
        Play("click buttonEvent; click buttonLevelUpPackage; click buttonLevelUpPackageSkip");
        Play($"""click button{tab}; click claimButton; expect why-not/bubble "You have to buy this first." """);
        Play("""click buyButton; click Store/buy; click "OK"; wait boughtText; gone priceText""");
        Assert.True(PopupManager.Instance.IsAllPopupClose, "The other fund's page thanks, too.");
        Assert.False(Wares.Shown<UiTabGrowUp>()[0].buyButton.Usable);
        // With the purse at 0, the amount owned at each step is the sum of the payouts before it.
        // In the third round that is pays[0] + pays[1].
        Visit.SetCurrency(Enum.Parse<TypeResourcesValue>(currency), 0);
        int[] levels = [5, 10, 20, 35, 50, 70, 100, 140, 200, 300];
        for (var step = 0; step < levels.Length; step++)
        {
            // One level below the step nothing may be claimable, and the total also shows whether
            // the step before was paid twice.
            Reach(levels[step] - 1);
            Play($"gone noti{tab}; owns {currency} {pays[..step].Sum()}");
            Assert.DoesNotContain(Wares.Shown<UiItemGrowUp>(), static row => row.claimButton.Usable);

            Reach(levels[step]);
            var row = Wares.Shown<UiItemGrowUp>()[step];
            Play($"wait noti{tab}");
            game.Click(row.claimButton.Object);
            // The same row is claimed again at once, past its hidden button. The notice has to
            // name a single payout.
            row.OnClickClaimButton();
            Play($"""expect notice/text "You received: {pays[step]} :{currency.ToLowerInvariant()}:."; click "OK"; gone noti{tab}""");
            Assert.Equal((true, false), (row.tickObj.Active, row.claimButton.Object.Active));
        }
        Restart();
        Play($"owns {currency} {pays.Sum()}; click buttonEvent; click button{tab}; wait boughtText; gone claimButton");

        // The second hero shares the account but not the fund: the page offers it for sale and has
        // no ticks.
        GameManager.Instance.CreateHero(1, "Bess");
        GameManager.Instance.SelectPlayerStartGame(1);
        SceneManager.Open(NameScene.mainMenu);
        Play($"run 1; open Event; click button{tab}; wait priceText; gone tickObj");

        // Closes the window first and opens it anew, so that the page is filled for the new level.
        // The level counts from 1 here, while UpdateLevelPlayer is given one less; bonusLevelUp is
        // set in the current data and in the profile alike.
        void Reach(int level)
        {
            Play("press Escape; run .3");
            GameManager.Instance.currentDataPlayer.bonusLevelUp = Profile.bonusLevelUp = level;
            GameManager.Instance.UpdateLevelPlayer(level - 1, 0);
            Play($"click buttonEvent; click button{tab}");
        }
    }
}
