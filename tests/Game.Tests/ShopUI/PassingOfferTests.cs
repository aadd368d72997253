/*
 * Checks the chain of limited offers: which pack follows which, when it begins, and what its
 * window sells before, during and after its time. Some tests call the chain directly with chosen
 * hours; the others put a pack in place with Begin and let the game's clock run. Chain holds the
 * current pack, its start and the purchases made in it, and the window's cells are compared with
 * it. Two last tests look at the value of the offers and at the older fixed timetable.
 */
using static Tavro.Tests.Visit;

namespace Tavro.Tests;

/// <summary>A pack runs for a day. Unbought, 0 leads to 1, 1 and 2 to 0, and 3 to 2; a purchase leads from 2 to 3, and from the others to 2.</summary>
public sealed class PassingOfferTests : InMainMenu
{
    /// <summary>
    /// Read from the profile at each use, so after a restart it gives the chain that was loaded and
    /// not the one from before.
    /// </summary>
    static UserLimitedOffer Chain => Profile.UserLimitedOffer;
    static List<ItemUILimitedOffer> Cells => [.. UI.controlUILimitedOffer!.itemUILimitedOffers.Cells<ItemUILimitedOffer>()];

    /// <summary>A pack runs from now on, and has shown itself already.</summary>
    internal static void Begin(int pack)
    {
        // NextPack changes the chain alone. The state is then saved, and the running countdown is
        // set to the chain's new end, which can be read only after the start was set.
        Chain.NextPack(UtilityGame.TimeServerNow, pack);
        Chain.isAutoShow = false;
        GameManager.Instance.SaveDataPlayerCreated();
        Hub.controlsTimes.OverrideTimeEnd(KeyCountTime.LimitedOffer, Chain.GetTimeEnd());
    }

    public PassingOfferTests() => game.World.Run(.5);

    /// <summary>
    /// At 23 hours pack 0 still runs. At 25 it gives way to pack 1, which begins at 72, even though
    /// the list allows just 0. After 500 hours the list decides and the pack begins at once: pack
    /// 2, bought, leads to 3; if only 2 is allowed, the way goes on from 3 back to 2.
    /// </summary>
    [Theory]
    [InlineData(0, -1, 23, "0~1~2~3", 0, 0)]
    [InlineData(0, -1, 25, "0", 1, 72)]
    [InlineData(0, 1, 25, "0", 2, 72)]
    [InlineData(3, 9, 100, "0", 2, 120)]
    [InlineData(3, -1, 100, "0~1~2~3", 2, 100)]
    [InlineData(2, 7, 500, "3", 3, 500)]
    [InlineData(0, 1, 500, "1~3", 0, 500)]
    [InlineData(2, 7, 500, "2", 2, 500)]
    [InlineData(0, -1, 500, "", 0, 500)]
    public void The_next_pack_follows_the_links_and_after_an_absence_the_allowed_ones(int pack, int bought, int hours, string allowed, int next, int begins)
    {
        var noon = SampleGame.Noon.UtcDateTime;
        Switches[RemoteConfigKey.KeyLimitedOffer] = allowed;
        Chain.NextPack(noon, pack);
        if (bought >= 0) Chain.idsBought.Add(bought);
        Chain.CheckNextPack(noon.AddHours(hours));
        // The purchases belong to the pack that was current, so they are empty once the next one
        // is set.
        Assert.Equal((next, noon.AddHours(begins), 0), (Chain.idPackCurrent, Chain.timeStart!.DateTime, Chain.idsBought.Count));
    }

    [Theory]
    [InlineData(3), InlineData(77)]
    public void Links_that_go_round_or_lead_nowhere_end_at_the_first_pack(int link)
    {
        Switches[RemoteConfigKey.KeyLimitedOffer] = "1~77";
        // Pack 3 leads to 2 when not bought, and neither is allowed. A link of 3 closes a circle;
        // 77 is on the list but has no pack. Both have to end at 0 instead of searching on.
        ObjectDataHelper.GetPackLimitedOffer(2)[0].idPackNextNotBuy = link;
        Assert.Equal(0, Chain.GetIdPackNext(3));
    }

    [Fact]
    public void The_first_pack_comes_a_day_after_the_first_visit()
    {
        Chain.idPackCurrent = -1;
        SceneManager.Open(NameScene.mainMenu);
        // Nothing comes after 23 hours, and the pack is there once the 24th is over.
        Play("run 2; gone buttonLimitedOffer; later 23 hours; run 2; gone buttonLimitedOffer; later 1 hour; wait buttonLimitedOffer");
        Assert.Equal(0, Chain.idPackCurrent);
    }

    /// <summary>No wait is longer than four days.</summary>
    [Theory]
    [InlineData(400, true), InlineData(5, true), InlineData(4, false)]
    public void A_clock_that_was_ahead_and_is_put_right_keeps_no_pack_away(int daysAhead, bool comesNow)
    {
        // The start of pack 1 is put days ahead. Four days can be a real wait and are kept; five
        // or more cannot, so the pack comes now. Its number stays 1 either way.
        Chain.NextPack(UtilityGame.TimeServerNow.AddDays(daysAhead), 1);
        Restart();
        Play($"run 2; {(comesNow ? "wait LimitedOffer/btnBuy" : "gone buttonLimitedOffer")}");
        Assert.Equal(1, Chain.idPackCurrent);
    }

    [Fact]
    public void A_pack_that_ends_under_the_open_window_is_no_longer_sold_and_the_next_opening_shows_the_next()
    {
        Begin(0);
        game.Play("""click buttonLimitedOffer; expect offPercentage "50% Off"; later 25 hours; run 3; expect LimitedOffer/time "00:00:00" """);
        // The call goes past the button, which shows that the purchase itself is refused and not
        // just the click.
        Cells[0].ClickBuyItem();
        Assert.Null(StandInDialog.Current);
        Assert.All(Cells, static cell => Assert.False(cell.btnBuy.Usable));

        game.Play("press Escape; run 1; gone buttonLimitedOffer; open LimitedOffer; run 1");
        Assert.All(Cells, static cell => Assert.False(cell.btnBuy.Usable)); // Not before its time, either.

        // 25 hours and two days make 73, just past the 72 at which pack 1 begins.
        game.Play("press Escape; run 1; later 2 days; wait LimitedOffer/btnBuy");
        Assert.Equal(ObjectDataHelper.GetPackLimitedOffer(1).Select(static offer => $"{offer.reward.value}"), Cells.Select(static cell => cell.lbSoul.Text));
        Assert.Equal(["gem_1", "skip_1", "gem_3"], Cells.Select(static cell => cell.icon.Image!.Name.Split('/')[^1]));
        Assert.All(Cells, static cell => Assert.True(cell.btnBuy.Usable));
    }

    [Fact]
    public void What_is_paid_after_its_pack_has_gone_comes_but_does_not_steer_the_chain()
    {
        Begin(0);
        var soul = ResourcesUtil.Instance.GetResourceSoul() + ObjectDataHelper.GetPackLimitedOffer(0)[0].reward.value;
        // The store's dialog is opened in time and confirmed an hour after the pack has ended. The
        // soul is paid out, but the purchase is not noted under pack 1, which is current by then
        // and would otherwise lead to another successor.
        game.Play($"click buttonLimitedOffer; click btnBuy; later 25 hours; run 3; click Store/buy; run 2; owns Soul {soul}");
        Assert.Equal((1, 0), (Chain.idPackCurrent, Chain.idsBought.Count));
    }

    [Fact]
    public void A_pack_that_could_not_show_itself_waits_and_begins_anew()
    {
        Begin(1);
        // The tutorial keeps the window from opening while the pack still wants to show itself.
        // Its day runs out meanwhile, and the pack starts again with almost 24 hours instead of
        // giving way to the next.
        Chain.isAutoShow = TutorialUiManager.Instance.isPlaying = true;
        game.Play("later 25 hours; run 3; open PremiumUser");
        TutorialUiManager.Instance.isPlaying = false;
        game.Play("run 3; gone LimitedOffer/btnBuy; press Escape; wait LimitedOffer/btnBuy");
        Assert.Equal(1, Chain.idPackCurrent);
        Assert.StartsWith("23:59:", Right.buttonLimitedOffer.timeRemainingText.Text);
        Assert.False(RecordStore.LoadDataCreatePlayer()!.UserLimitedOffer.isAutoShow);
    }

    [Theory]
    [InlineData(999, "999"), InlineData(1005, "1.005"), InlineData(2500, "2.500")]
    public void Thousands_are_set_apart(int amount, string text) => Assert.Equal(text, ItemUILimitedOffer.FormatValue(amount));

    /// <summary>Else the price that is crossed out would be a lie.</summary>
    [Fact]
    public void An_offer_holds_at_least_what_the_shop_sells_for_its_former_price()
    {
        var design = ObjectDataManager.Instance;
        var compared = 0;
        foreach (var offer in design.listLimitedOfferData)
        {
            var packs = offer.reward.id == (int)TypeResourcesValue.Skip ? design.listItemShopTabSkip : design.listItemShopTabSoul;
            // An offer whose former price matches no shop pack has nothing to be measured by and
            // is passed over. The count of 12 at the end makes sure that the loop did not skip its
            // way to success.
            if (packs.Find(pack => pack.price == offer.originalPrice) is not { } same) continue;
            compared++;
            Assert.True(offer.reward.value >= same.value + same.bonus, $"Offer {offer.id} has {offer.reward.value}, the shop {same.value + same.bonus}.");
        }
        Assert.Equal(12, compared);
    }

    [Fact]
    public void The_fixed_timetable_renews_its_offers_every_second_day()
    {
        var first = GameCounter.Instance.FirstPlayTime = SampleGame.Noon.DateTime;
        var timetable = new LimitedOffer { isBought = [true], isCanAutoShow = false };
        // The offer was bought, so 47 hours, still within two days, leave it closed. At 47 + 43 =
        // 90 hours, in the fourth day, it is for sale again; that offer ends after four days and
        // the reset follows at five.
        game.Play("later 47 hours");
        timetable.Init();
        Assert.False(timetable.CanBuy);
        game.Play("later 43 hours");
        timetable.Init();
        Assert.Equal((true, true, first.AddDays(5)), (timetable.CanBuy, timetable.isCanAutoShow, timetable.timeResetOffer.DateTime));
        Assert.Equal(first.AddDays(4), LimitedOffer.TimeFinishOfferNear);
    }
}
