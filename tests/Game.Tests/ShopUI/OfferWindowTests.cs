/*
 * Checks when the windows and buttons for packs, the first purchase, the advert-free game and the
 * gift for staying appear, and when they refuse to sell. Each test that needs a menu makes its own
 * Visit, often with a setup action, and Again starts the game anew, with hours to move the clock.
 * What the store was asked is read from StandInDialog.Current: null means that no purchase was
 * begun.
 */
using Tavro.DevTools;
using static Tavro.Core.TypeWindowInMainMenu;
using static Tavro.Tests.Books;
using static Tavro.Tests.Visit;

namespace Tavro.Tests;

public sealed class OfferWindowTests
{
    /// <summary>
    /// Serves as the setup of a Visit, or as a part of it, so that both kinds of pack may be
    /// offered from the first menu on.
    /// </summary>
    static void EarnPacks()
    {
        SamplePlayer.AllowOffers();
        Account.starterPackData.wasActiveNext = true;
    }

    [Fact]
    public void After_a_battle_the_packs_are_there_behind_the_map_and_show_themselves_one_a_day_once_it_is_closed()
    {
        using var visit = new Visit(91, static () =>
        {
            // The scene event makes the menu open with the map, as on the way back from a battle.
            EarnPacks();
            SceneManager.Instance.eventChangeScene = TypeEventScene.OpenMap;
        });
        visit.Play("run 3");
        Assert.Equal((MapSelect, true, true), (Window, Right.buttonStarterPack.Object.Active, Right.buttonAdvancePack.Object.Active));
        // One window comes by itself per day: the starter pack first, the limited offer a day
        // later and the advance pack on the third day. After the first two, three more seconds
        // must bring nothing else.
        visit.Play("""press Escape; expect StarterPackage/featuredName "Night Watch"; press Escape; run 3""");
        Assert.Equal(None, Window);
        visit.Again(hours: 24);
        visit.Play("run 3; wait LimitedOffer/btnBuy; press Escape; run 3");
        Assert.Equal(None, Window);
        visit.Again(hours: 24);
        visit.Play("""expect AdvancePackage/featuredName "Pip" """);
    }

    [Fact]
    public void Packs_that_a_clock_has_begun_while_it_was_ahead_are_on_offer_once_it_is_put_right()
    {
        using var visit = new Visit(91, EarnPacks);
        visit.Play("run 3; press Escape; run 1; press Escape; run 1");
        (Account.starterPackData.timeStartStarterPack, Account.advancePackData.dayShow) =
            (new TimeInGame(UtilityGame.TimeServerNow.AddYears(1)), new TimeInGame(UtilityGame.TimeServerNow.AddDays(10)));
        // Both dates now lie in the future, the starter pack's by a year and the other's by ten
        // days. The next start has to offer the packs all the same instead of waiting for those
        // dates.
        visit.Again();
        visit.Play("run 3");
        Assert.Equal((true, true), (Right.buttonStarterPack.Object.Active, Right.buttonAdvancePack.Object.Active));
    }

    /// <summary>
    /// A costume counts for its own hero: costume 3 of hero 0 marks the starter pack as owned, the
    /// same number with hero 1 does not.
    /// </summary>
    [Theory]
    [InlineData(0, 3, "StarterPackage", true), InlineData(1, 3, "StarterPackage", false), InlineData(2, 1, "AdvancePackage", true)]
    public void A_pack_tells_whoever_has_its_costume_already(int owner, int costume, string window, bool isTold)
    {
        using var visit = new Visit(16, () =>
        {
            EarnPacks();
            Manager.SetSkinOwned(owner, costume);
        });
        visit.Play($"wait StarterPackage/buyButton; press Escape; run 1; open {window}; {(isTold ? "wait" : "gone")} \"[8DD070]Already yours[-]\"");
    }

    [Fact]
    public void A_pack_whose_time_runs_out_under_its_window_is_not_sold()
    {
        using var visit = new Visit(6, EarnPacks);
        // 1430 of the day's 1440 minutes are gone, so a little under ten minutes remain. Ten more
        // end the pack with its window still open, and the click must not reach the store.
        visit.Play("wait StarterPackage/buyButton; later 1430 minutes; run 2");
        Assert.Matches(@"^Ends in \[\w+\]00:09:5", UI.controlStarterPackage!.timeText.Text);
        visit.Play("later 10 minutes; run 2; click buyButton; run 1");
        Assert.Null(StandInDialog.Current);
    }

    [Fact]
    public void A_late_answer_of_the_store_is_told_in_a_menu_that_has_never_shown_the_offer_and_closes_nothing()
    {
        using var visit = new Visit(91, EarnPacks);
        (DeskStore.Current.StandIn.Answer, DeskStore.Current.StandIn.Delay) = (StandInAnswer.Agreed, 8);
        // The store answers after eight seconds, and the restart falls in between. The goods
        // therefore arrive in a run where the pack's window was not opened, and the window that is
        // open then has to stay.
        visit.Play("click StarterPackage/buyButton");
        visit.Again();
        visit.Play("""wait buttonStarterPack; click buttonPremiumUser; click "OK"; expect ShowItems/ribbon "Starter Pack"; gone buttonStarterPack""");
        Assert.Equal(PremiumUser, UI.controllerPanel.originWindow);
    }

    /// <summary>
    /// The conditions are 5, 20 and 35. From stage 5 the offer comes back at 20 and from 20 at 35;
    /// from 35 there is no later one, so the stage stays and the heroes remain skipped. A stage of
    /// -1 stays as it is.
    /// </summary>
    [Theory]
    [InlineData(5, 20, true), InlineData(20, 35, true), InlineData(35, 35, false), InlineData(-1, -1, false)]
    public void Heroes_that_were_all_passed_over_are_offered_again_from_the_next_stage_while_there_is_one(int stage, int next, bool comeAgain)
    {
        using var visit = new Visit();
        var packs = ObjectDataManager.Instance.advancePackageData;
        packs[0].stageConditions = [5, 20, 35];
        // Every hero of the table is in the skip list, so NextPack finds nobody left to offer and
        // has to choose between starting over and giving up.
        var chain = new UserAdvancePackData { indexPackCurrent = 0, stageSet = stage, heroSkip = packs.ConvertAll(static pack => pack.hero!.id) };
        chain.NextPack();
        Assert.Equal((-1, next, comeAgain, comeAgain), (chain.indexPackCurrent, chain.stageSet, chain.isAutoShow, chain.heroSkip.Count == 0));
    }

    [Fact]
    public void The_first_purchase_asks_for_a_look_once_a_day_and_is_not_sold_to_somebody_who_has_paid()
    {
        using var visit = new Visit(91);
        Assert.True(HasDot(Right.buttonFirstPurchase));
        visit.Play("""click buttonFirstPurchase; expect nameItem "Firefly Jar" """);
        visit.Again(hours: 1);
        Assert.False(HasDot(Right.buttonFirstPurchase));
        visit.Again(hours: 24);
        Assert.True(HasDot(Right.buttonFirstPurchase));

        visit.Play("click buttonFirstPurchase; run .5");
        // The money is booked while the window is already open. The click then has to close the
        // window without asking the store, and opening it again shows the goods without a buy
        // button.
        Player.accumulateSpendLocal = .01f;
        visit.Play("click buttonBuy; run 1");
        Assert.Equal((None, null), (Window, StandInDialog.Current));
        visit.Play("open FirstPurchase; wait nameItem; gone buttonBuy");
    }

    [Fact]
    public void Peace_from_adverts_makes_nobody_a_member_and_leaves_the_first_purchase()
    {
        using var visit = new Visit(91, static () => AdvertisementManager.Instance.IsLoadedInterstitial = true);
        visit.Play("""
            click buttonRemoveAds; expect Store/product "No ads"; click Store/buy
            expect notice/text "No more advertisements. Thank you for keeping the lamps lit."; click "OK"; gone buttonRemoveAds
            open Event; click buttonAccumualteSpend; wait currentMoneyText; press Escape
            """);
        visit.Again();
        // Paying for the game without adverts must leave both sums and the tier untouched, because
        // the first purchase is withheld from whoever has spent something.
        Assert.Equal((0, 0, TypePremiumUser.None), (Player.accumulateSpendLocal, GameCounter.Instance.SpentMoney, GameCounter.Instance.LastPremiumUser));
        visit.Play("click buttonFirstPurchase; wait buttonBuy");
    }

    [Theory]
    [InlineData("true", true), InlineData("false", false)]
    public void The_gift_for_staying_has_a_button_while_it_is_switched_on(string value, bool isSeen)
    {
        using var visit = new Visit(91);
        // The switch is changed after the menu was built, so it takes a new start to show its
        // effect.
        Switches[RemoteConfigKey.KeyFeatureOnlineGift] = value;
        visit.Again();
        Assert.Equal(isSeen, Seen(Right.buttonOnlineGift));
    }

    [Fact]
    public void The_button_for_a_video_lights_up_only_after_the_wait()
    {
        using var visit = new Visit();
        var button = Templates.Current.Make("Menu/AdButton", UI.Object)!.Get<ControlButtonUIMM>()!;
        for (var gift = 0; gift < 6; gift++) Manager.ClaimGift();
        // The button is made from its template outside the menu, so its routine is started by
        // hand.
        button.StartRoutine(button.CheckAds());
        visit.Play("run 5");
        Assert.False(button.notification.Active);
        // Clearing the flag stands for the end of the wait. The routine is still running and has
        // to notice it within two seconds.
        Manager.cdGift = false;
        visit.Play("run 2");
        Assert.True(button.notification.Active && button.btn!.Usable);
    }
}
