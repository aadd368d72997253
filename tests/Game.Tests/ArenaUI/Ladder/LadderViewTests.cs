/*
 * Checks what the ladder shows beside the fights: the shop with its prices, limits and locks, the
 * table of prizes, the leader boards and the rules text. Tests change the offers or the server's
 * group before they enter, since the windows are built from them, and then read the visible cells
 * and labels. Purchases go through Buy, which needs the shop to be open and no notice in the way.
 */
namespace Tavro.Tests;

/// <summary>The shop, the boards and the prizes.</summary>
public sealed class LadderViewTests : OnLadder
{
    static List<ItemShopLadder> Offers => ObjectDataManager.Instance.listDataLadderShop;

    /// <summary>
    /// Runs before every test, as xUnit builds a new instance for each, and after the base
    /// constructor has signed the player in.
    /// </summary>
    public LadderViewTests() => Numbers.SetLadder();

    /// <summary>
    /// Finds the cell by its reward, not by its position, and looks it up anew at each call. It
    /// throws unless exactly one visible cell holds that reward, so the shop must be open.
    /// </summary>
    static LadderShopItem Offer(int index) =>
        Ladder.Object.GetAll<LadderShopItem>().Single(cell => cell.Object.ActiveInTree && cell.item.ItemData == Offers[index].reward);

    void Buy(int index)
    {
        // The buttons of all cells share a name, so this one gets its own for the script to click.
        Offer(index).buttonBuy.Object.Name = $"buy{index}";
        game.Play($"click buy{index}; run .3");
    }

    [Fact]
    public void An_offer_takes_its_price_and_is_sold_as_often_as_the_season_allows()
    {
        // Must be set before the visit, so that the shop shows two in stock.
        Offers[3].quantity = 2;
        Enter();
        game.Play("give LadderPoint 139; click shopLadder; expect ladderPoint \"139\"");
        Buy(0);
        Assert.Equal("You received: 2500 Gold.", Notice);
        game.Play("press Escape; run .2");
        Assert.True(Visit.GoldPurse.Object.Active);
        for (var bought = 0; bought < 2; bought++)
        {
            Buy(3);
            // The notice of the second purchase is left open, because the next assertion reads it.
            if (bought == 0) game.Play("press Escape");
        }
        Assert.Equal(("You received: Anchor Card.", "In stock: [4AFF44FF]0", false), (Notice, Offer(3).quantity.Text, Offer(3).buttonBuy.Usable));
        game.Play("press Escape; expect ladderPoint \"19\"");
        var gold = ResourcesUtil.Instance.GetResourceGold();
        Buy(0);
        // 139 points less the three purchases leave 19, which is below the price of offer 0. The
        // refusal must take nothing, as the gold and the counts after the restart confirm.
        Assert.Equal("Not enough: :ladderpoint:", Notice);

        Restart();
        game.Play($"owns LadderPoint 19; owns Cards:0 2; owns Gold {gold}");
        Assert.Equal([1, 0, 0, 2], Hero.countDataBuyShopLadder[..4]);
    }

    /// <summary>Three tickets for 5 points each, and then 50 stamina for 15.</summary>
    [Fact]
    public void Whoever_begins_reads_what_his_next_wins_bring()
    {
        Enter();
        // With 0 points and 5 for a win, a ticket for 5 is one win away; with 15 it can be bought
        // already.
        game.Play("expect stays \"Wins until :skip:: 1\"; give LadderPoint 15; expect stays \"Waiting in the shop: :skip:\"; click shopLadder; run .2");
        for (var bought = 0; bought < 3; bought++)
        {
            Buy(1);
            game.Play("press Escape; run .2");
        }
        // The three tickets have used up the 15 points, so the stamina for 15 needs 15 / 5 = 3
        // wins.
        game.Play("press Escape; expect stays \"Wins until :stamina: 50: 3\"");
    }

    [Fact]
    public void Ranks_and_what_is_owned_lock_offers_and_a_table_may_grow_within_a_season()
    {
        Enter();
        game.Play("click Ladder/close; click ArenaMode/close; later 1 hours");
        // The list of purchases is shorter than the table of offers, as when offers are added
        // during a season. The missing entries have to count as 0.
        Hero.countDataBuyShopLadder = [10];
        (Offers[1].reward, Offers[2].reward) = (new Item(TypeResources.Skin, 0, 2), new Item(TypeResources.Skin, 0, 3));
        Offers[3].reward = new Item(TypeResources.Hero, 2, 1);
        GameManager.Instance.SetSkinOwned(0, 2);
        Profile.UnLockCharacter(2);
        using (Changed(static group => group.pdt.rk = 1)) Enter();
        game.Play("click shopLadder; run .2");
        // Offer 0 is bought out, 1 and 3 are owned and 7 needs a higher rank. Offer 2 is open
        // though the hero has no points: the purse is only checked on buying.
        Assert.Equal([false, false, true, false, true, false], ((int[])[0, 1, 2, 3, 6, 7]).Select(static index => Offer(index).buttonBuy.Usable));
        Assert.Equal(("Already yours", "From rank Torch", true), (Offer(1).quantity.Text, Offer(7).unlockText.Text, Offer(7).unlockText.Object.Active));

        game.Play("click prizeLadder; run .2");
        var own = Assert.Single(Ladder.Object.GetAll<LadderPrizeRow>(), static row => row.focusObj.ActiveInTree);
        Assert.Equal(("Candle", $"+{ObjectDataManager.Instance.listRankLadder[1].rankReward}:ladderpoint:"), (own.prizeRank.Text, own.prizeValue.Text));
        // Sorted by height on the screen, since the order of the objects need not be that of the
        // rows.
        var rows = Ladder.Object.GetAll<LadderPrizeRow>().Where(static row => row.Object.ActiveInTree);
        Assert.Equal(["Sun", "Star", "Beacon", "Lantern", "Torch", "Candle", "Glimmer"],
            rows.OrderByDescending(static row => row.Object.LocalPosition.Y).Select(static row => row.prizeRank.Text));
    }

    [Fact]
    public void Each_board_has_its_own_values_and_the_hero_is_listed_guessed_or_missing()
    {
        using (Changed(static group => (group.pdt.tw, group.pdt.poch, group.pdt.poh) = (7, 100, 12_345))) Enter();
        // The hero is missing from the first board, listed second on the next under an old name,
        // and on the third only given beside the list.
        using var boards = Repacked<DataLeaderBoardTabResult>(Config.RouterGetLeaderBoardLadder, static boards =>
        {
            var best = new LadderDataJsonLadder { na = "[b]Best", lv = 9, rk = 2, poh = 55_000, tw = 44, poch = 330 };
            boards.bpl = new() { dt = [best] };
            boards.wll = new() { dt = [best, new() { id = DataPlayer.GetPVPId(), na = "Old name" }] };
            boards.bpcl = new() { dt = [best], dtl = new() { poch = 120 } };
        });
        // Stored levels count from 0, so 9 is shown as 10. Without any word of the hero the place
        // stays "...".
        game.Play("click leaderBoard; expect point \"55K\"; expect board/nameUser \"[b]Best\"; expect board/level \"10\"; expect myRankNumber \"...\"");
        game.Play("click byWins; expect point \"44\"; gone \"Old name\"; expect titlePointLeader \"Wins\"");
        // The place comes from the list, but level and wins are the hero's own, and the old name
        // must not appear.
        game.Play("expect myRankNumber \"2\"; expect myLevel \"35\"; expect myPoint \"7\"");
        game.Play("click byGrowth; expect point \"330\"; expect myRankNumber \"71\"; expect myPoint \"100\"; press Escape; click leaderBoard; run 1");
        // Changing tabs and opening the board again within a short time must not ask the server
        // again.
        Assert.Equal(1, boards.Times);
    }

    /// <summary>
    /// The rank gap sets the size of the guess, about 10,000 places for one rank and 20,000 for
    /// two. Points only shift it slightly: even 200 million behind gives 10,048 instead of 10,050.
    /// A gap of 40, beyond the seven ranks there are, still ends near 300,000.
    /// </summary>
    [Theory]
    [InlineData(LeaderBoardTab.BattlePoint, 1, 3000, 10_050), InlineData(LeaderBoardTab.BattlePoint, 2, -95_000, 20_041)]
    [InlineData(LeaderBoardTab.BattlePoint, 1, -200_000_000, 10_048), InlineData(LeaderBoardTab.Win, 40, 20_000, 300_052)]
    public void A_place_below_the_board_is_guessed_by_the_ranks_between(LeaderBoardTab tab, int ranks, int ahead, long place)
    {
        var last = tab == LeaderBoardTab.Win ? new LadderDataJsonLadder { rk = ranks, wi = ahead } : new() { rk = ranks, poh = ahead };
        Assert.Equal(place, ControlLadderLeaderBoard.Estimate(tab, last, new DataLadderOfPlayer()));
    }

    [Fact]
    public void The_rules_tell_what_a_fight_brings()
    {
        Enter();
        game.Play("click Ladder/rules; run .4");
        Assert.Contains("A win brings 5 :ladderpoint:, a loss 2.", PopupManager.Instance.controlInfo!.txtDes.Text);
    }

    [Fact]
    public void Far_places_are_told_roughly() =>
        Assert.Equal(["1", "999", "1K+", "9K+", "10K+", "10K+"], ((long[])[0, 998, 999, 9998, 9999, 10_000]).Select(ControlLadderLeaderBoard.PlaceText));
}
