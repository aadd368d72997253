/*
 * Tests which offers the menu opens by itself, which buttons stand for them, and how their time
 * runs across visits. The account is prepared before the menu opens or between two visits, then
 * Again lets hours pass and the script waits to see which window comes. Two rules return in
 * several tests: an offer's time starts when its window was seen, and an open window or a lesson
 * holds it back. Window tells what is open, Seen and HasDot what a button shows.
 */
using Tavro.DevTools;
using static Tavro.Core.TypeWindowInMainMenu;
using static Tavro.Tests.Books;
using static Tavro.Tests.Visit;

namespace Tavro.Tests;

public sealed class OfferTests
{
    /// <summary>
    /// Makes the starter pack due by putting a fresh record in place of the old one. It must run
    /// before the visit that is to show the pack.
    /// </summary>
    static void EarnStarterPack() => Account.starterPackData = new UserStarterPackData { wasActiveNext = true };

    [Fact]
    public void The_starter_pack_opens_once_and_its_day_begins_only_when_it_was_seen()
    {
        using var visit = new Visit(6, EarnStarterPack);
        // The open settings keep the pack from appearing, so its day must not begin. That is why
        // it still comes 72 hours later.
        visit.Play("open Setting; run 3");
        Assert.Equal(Setting, Window);
        visit.Again(hours: 72);
        visit.Play("wait StarterPackage; press Escape; run 3");
        Assert.Equal(None, Window);

        visit.Again(hours: 23);
        visit.Play("run 2");
        Assert.Equal((None, true), (Window, Seen(Right.buttonStarterPack)));
        // Of 24 hours 23 have passed since the window was seen, which leaves just under one. The
        // hour that follows uses it up, and the button has to stay away on the next visit too.
        Assert.StartsWith("00:59:", Right.buttonStarterPack.timeRemainingText.Text);
        visit.Play("later 1 hour; gone buttonStarterPack");
        visit.Again();
        visit.Play("run 2");
        Assert.False(Seen(Right.buttonStarterPack));
    }

    /// <summary>All three kinds are due at once. A passing one was begun on the second day.</summary>
    [Fact]
    public void No_offer_comes_before_the_first_boss_has_fallen_and_then_one_a_day()
    {
        using var visit = new Visit(15, static () => Account.advancePackData = new UserAdvancePackData());
        PassingOfferTests.Begin(0);
        Player.UserLimitedOffer.isAutoShow = true;
        visit.Play("run 3; gone buttonLimitedOffer; gone buttonStarterPack; gone buttonAdvancePack");
        Assert.Equal(None, Window);

        // With the first 15 stages won, the condition that held back all three kinds is met. The
        // starter pack is made due only now, and comes first.
        SamplePlayer.WinStages(15);
        EarnStarterPack();
        // The query is lazy: the four visits take place while the comparison below reads it, so it
        // must be read only once. Every pair holds the window that came by itself and what is open
        // 3 seconds after Escape; None there means that no second offer follows on the same day.
        var opened = Enumerable.Range(0, 4).Select(_ =>
        {
            visit.Again(hours: 24);
            visit.Play("run 3");
            var first = Window;
            visit.Play("press Escape; run 3");
            return (first, Window);
        });
        Assert.Equal([(StarterPackage, None), (AdvancePackage, None), (TypeWindowInMainMenu.LimitedOffer, None), (None, None)], opened);
    }

    [Fact]
    public void No_offer_interrupts_a_lesson_or_covers_the_buttons_that_were_just_opened()
    {
        // The pack is due from the start, and two things hold it back in turn: first the running
        // lesson, then the buttons unfolded by "rewards". Folding them with the second click sets
        // it free.
        using var visit = new Visit(12, EarnStarterPack);
        TutorialUiManager.Instance.isPlaying = true;
        visit.Play("run 3");
        Assert.Equal(None, Window);
        visit.Play("click rewards");
        TutorialUiManager.Instance.isPlaying = false;
        visit.Play("run 3");
        Assert.Equal(None, Window);
        visit.Play("click rewards; wait StarterPackage");
    }

    [Fact]
    public void Hero_packs_follow_one_another_as_they_run_out_or_their_heroes_are_won()
    {
        using var visit = new Visit(15, static () => Account.advancePackData = new UserAdvancePackData());
        var offer = Account.advancePackData;
        visit.Play("run 2");
        Assert.Equal((None, false), (Window, Seen(Right.buttonAdvancePack))); // The first boss still stands.

        SamplePlayer.WinStages(90);
        visit.Again();
        visit.Play("wait AdvancePackage; press Escape");
        // Stages count from zero here, so 14 is the fifteenth, the first boss, even though 90
        // stages are won.
        Assert.Equal((0, 14, Picture("menu/icon_pack_nv3")), (offer.indexPackCurrent, offer.stageSet, Right.buttonAdvancePack.buttonSprite.Image));

        // One hour more than the day that began with the window. The first pack has run out, its
        // hero 2 is noted as passed over, and the next pack takes its place.
        visit.Again(hours: 25);
        Assert.Equal([2], offer.heroSkip);
        Assert.Equal(1, offer.indexPackCurrent);

        // Hero 3 belongs to the second pack. Owning him ends that pack without its time running
        // out, and the third one follows at the same stage.
        Player.UnLockCharacter(3);
        visit.Again();
        visit.Again();
        visit.Play("wait AdvancePackage");
        Assert.Equal((2, 14, Picture("menu/icon_pack_nv5")), (offer.indexPackCurrent, offer.stageSet, Right.buttonAdvancePack.buttonSprite.Image));
    }

    /// <summary>Two visits a day for seventy days. What is passed over comes again after the next of the stages that they have here, 5-15 and 6-15.</summary>
    [Theory]
    [InlineData(75, -1, "012"), InlineData(90, -1, "012 012")]
    [InlineData(90, 71, "012 012")] // The chain had ended there before all packs had the same stages.
    public void Hero_packs_come_in_turns_once_for_each_stage(int won, int endedAt, string packs)
    {
        using var visit = new Visit(won + 1, () =>
        {
            // All packs get the same two conditions, 74 and 89, counted from zero: with 15 stages
            // to a map these are 5-15 and 6-15. With 75 wins only the first is reached, which
            // gives one turn of the three packs; with 90 both are, which gives two.
            ObjectDataManager.Instance.advancePackageData.ForEach(static pack => pack.stageConditions = [74, 89]);
            // The third case begins with all three heroes passed over at stage 71. Both conditions
            // lie beyond it, so two full turns are still to come.
            Account.advancePackData = endedAt < 0 ? new UserAdvancePackData() : new UserAdvancePackData { stageSet = endedAt, heroSkip = [2, 3, 4] };
        });
        var seen = "";
        // 140 visits at 12 hours make the seventy days. Visits without the window add nothing, so
        // the string lists the packs in the order in which they opened, and a pack that opened
        // twice in its day would show as a doubled digit.
        for (var half = 0; half < 140; half++)
        {
            visit.Again(hours: 12);
            visit.Play("run 1.5");
            if (Window != AdvancePackage) continue;
            seen += Account.advancePackData.indexPackCurrent;
            Assert.True(Seen(Right.buttonAdvancePack));
        }
        Assert.Equal(packs.Replace(" ", ""), seen);
    }

    [Fact]
    public void A_hero_pack_waits_until_its_window_could_be_shown()
    {
        using var visit = new Visit(91, static () => Account.advancePackData = new UserAdvancePackData());
        visit.Play("open Setting; run 3");
        visit.Again(hours: 72);
        visit.Play("wait AdvancePackage; press Escape; run 1");
        // Three days behind an open window have neither used up the first pack nor passed over its
        // hero. The countdown beneath begins with nearly the full 24 hours.
        Assert.Equal((0, 0), (Account.advancePackData.indexPackCurrent, Account.advancePackData.heroSkip.Count));
        Assert.StartsWith("23:59:", Right.buttonAdvancePack.timeRemainingText.Text);
    }

    static SpriteImage? Picture(string name) => Templates.Current.Assets.Get<SpriteImage>(name);

    [Fact]
    public void The_first_purchase_is_offered_from_its_stage_on_until_anything_is_paid()
    {
        using var visit = new Visit(3);
        Assert.False(Seen(Right.buttonFirstPurchase));
        SamplePlayer.WinStages(3);
        Switches[RemoteConfigKey.KeyEnableFirstPurchaseGift] = "false"; // Once on, it stays on for this account.
        visit.Again();
        Assert.True(Seen(Right.buttonFirstPurchase));

        // The sum is raised by hand because the event only tells of a payment. The button has to
        // go at once, and stay away after the next entry, when only the stored sum can tell.
        Player.accumulateSpendLocal = .5f;
        Hub.PostEvent(EventID.SpendMoney, .5f);
        Assert.False(Seen(Right.buttonFirstPurchase));
        visit.Again();
        Assert.False(Seen(Right.buttonFirstPurchase));
    }

    [Fact]
    public void The_new_players_gift_counts_down_across_visits_even_on_a_31st()
    {
        // The calendar starts on a 15th, so 16 days lead to a 31st, where adding to the day number
        // would leave the month.
        using var visit = new Visit(before: static () => ((HandCalendar)World.Current.Calendar).Advance(TimeSpan.FromDays(16)));
        var button = Right.buttonNewPlayerGift;
        var gift = ObjectDataManager.Instance.newPlayGiftData[0];
        Assert.Equal((true, false, Picture(gift.spriteIconName)), (Seen(button), HasDot(button), button.buttonSprite.Image));

        // The table gives seconds and Again takes hours, so the division must not be one of whole
        // numbers. Eight seconds are left over, which the text shows as 00:00:0 and one more
        // digit; the 10 seconds run below pass the end.
        visit.Again(hours: (gift.timeRequired - 8) / 3600.0);
        Assert.StartsWith("00:00:0", Right.buttonNewPlayerGift.timeRemainingText.Text);
        Assert.False(UI.isActiveClaimNewPlayerGift);
        visit.Play("run 10; expect buttonNewPlayerGift/timeRemainingText \"Claim\"; expect buttonNewPlayerGift/caption \"Welcome\"");
        Assert.True(UI.isActiveClaimNewPlayerGift && HasDot(Right.buttonNewPlayerGift));

        // With the counter at 6 no gift is left to wait for, and the button must not return.
        Account.playGiftData.currentGift = 6;
        visit.Again();
        Assert.False(Seen(Right.buttonNewPlayerGift));
    }

    [Fact]
    public void A_fund_brings_its_button_and_opens_its_window_while_a_payout_is_due()
    {
        using var visit = new Visit();
        Assert.False(Seen(Right.buttonInvestmentProfit));
        var fund = ObjectDataManager.Instance.listInvestmentData[0];
        // The fund starts now, so the first payout is a day away: the button is there, but without
        // a dot and without a window. After 24 hours the dot appears in the running menu, while
        // the window opens only with the next entry.
        Manager.AddInvestment(new InvestmentPlayerPrefData(fund.Id, 0, 0, new TimeInGame(UtilityGame.TimeServerNow)));
        visit.Again();
        visit.Play("run 3");
        Assert.Equal((true, false, None), (Seen(Right.buttonInvestmentProfit), HasDot(Right.buttonInvestmentProfit), Window));
        visit.Play("later 24 hours; run 1.5");
        Assert.True(HasDot(Right.buttonInvestmentProfit));
        visit.Again();
        Assert.True(HasDot(Right.buttonInvestmentProfit));
        visit.Play("wait InvestmentDailyMultiPackage");
    }

    /// <summary>
    /// Four kinds of damage: text that breaks off, a list instead of an object, a word instead of a
    /// number, and a month that does not exist although the text itself is well formed.
    /// </summary>
    [Theory]
    [InlineData("{\"Year\":20"), InlineData("[]"), InlineData("{\"Year\":\"soon\"}"), InlineData("{\"Year\":2026,\"Month\":13,\"Day\":1}")]
    public void A_chest_s_time_that_cannot_be_read_is_written_anew_and_the_menu_goes_on(string damaged)
    {
        using var visit = new Visit(before: () =>
        {
            // Without this key the news are due. Their window is then the sign that the start went
            // on past the damaged time.
            Preferences.DeleteKey("newVersion" + UtilityGame.GetVersion());
            Preferences.SetString("TimeToFreeChest_0", damaged);
        });
        Assert.Equal(NewFeed, Window);
        var chest = ObjectDataManager.Instance.accessoriesData.CratesDataDict[0];
        // The chest must wait its full time again, less at most the 60 seconds that the start may
        // have taken.
        Assert.InRange(FreeChest.SecondsLeft(chest, UtilityGame.TimeServerNow), chest.freeTime - 60, chest.freeTime);
        Assert.Equal(15, Json.Read<TimeInGame>(Preferences.GetString("TimeToFreeChest_0"))!.Day);
    }

    [Theory]
    [InlineData(false, NewFeed), InlineData(true, None)]
    public void The_news_open_once_after_an_update_and_never_for_a_new_player(bool isFirstGame, TypeWindowInMainMenu opened)
    {
        using var visit = new Visit(before: () =>
        {
            Preferences.DeleteKey("newVersion" + UtilityGame.GetVersion());
            Manager.isFirstGame = isFirstGame;
        });
        Assert.Equal((opened, !isFirstGame), (Window, UI.controlNewFeed!.btnChangelog.content!.ActiveInTree && UI.controlNewFeed.IsOpened));
        // Now the player counts as an old one, and still no news may open: the version has been
        // noted in the first visit, also for the new player who was not shown them.
        Manager.isFirstGame = false;
        visit.Again();
        Assert.Equal(None, Window);
    }
}
