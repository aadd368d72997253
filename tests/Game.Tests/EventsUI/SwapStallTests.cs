/*
 * Checks the stall where things are swapped for rewards: paying, picking, the question before a
 * swap, and the order of the rows. SetNumbers gives the first rows known prices, and a test opens
 * the tab with Open(EventExchange) after it has put the needed things in the bag. Pick fills a
 * price of the player's choice, buttonClaim raises the question, and its "Yes" carries out the
 * swap. States gives one letter for each row as it is shown: R can be swapped, W lacks something,
 * C is used up.
 */
using static Tavro.Events.LimitedEventTab;

namespace Tavro.Tests;

/// <summary>Here the first row asks for 20 of two materials, the chosen one for three basic accessories and 2,000 gold, and the next for three keys.</summary>
public sealed class SwapStallTests : InEventHub
{
    const string Question = "Give these away for the reward? You will not get them back.";

    /// <summary>The first row that takes things of the player's choice.</summary>
    const int Chosen = 2;

    protected override void SetNumbers()
    {
        var rows = ObjectDataManager.Instance.allDataEventExchange[0].allDataExchange;
        (rows[0].rewards.allItem, rows[0].prices.allItem) = ([new("KeyItem:0:2")], [new("Materials:0:20"), new("Materials:1:20")]);
        (rows[Chosen].rewards.allItem, rows[Chosen].prices.allItem) = ([new("Cards:0:1")], [new("RarityItem:0:3"), Item.Gold(2000)]);
        rows[Chosen].numberItemRequired = 3;
        rows[Chosen + 1].prices.allItem = [new("KeyItem:0:3")];
    }

    /// <summary>
    /// Looked up anew on each use and in the order shown. Used-up rows move to the end, so an index
    /// matches the data row only while none is used up.
    /// </summary>
    static List<EventExchangeElement> Rows => All<EventExchangeElement>();
    static List<ItemAccessories> Basics => ResourcesUtil.Instance.GetItemsByRarityItem(TypeResources.Accessory, RarityType.BASIC);

    static string Prices(int row) => string.Join(' ', Rows[row].controlShowPriceData.listItems.Select(static cell => cell.txtValue.Text));

    void Pick(int row, int price = 0)
    {
        // The cell of the price opens the choice, quickFill takes as many fitting things as it
        // asks for, and nothing is held as picked until the confirmation.
        Click(Rows[row].controlShowPriceData.listItems[price]);
        Play("click quickFill; click buttonConfirm; run .5");
    }

    [Fact]
    public void A_swap_takes_its_prices_counts_and_refreshes_every_row()
    {
        Play("give Materials:0 45; give Materials:1 40");
        Open(EventExchange);
        Assert.Equal(("RWWWWWWWWWW", "45/20 40/20"), (States, Prices(0)));
        Click(Rows[0].buttonClaim);
        Assert.Equal(Question, Visit.Notice);
        // Declining must leave all 45, so nothing is taken when the question opens.
        Play("""click "No"; run .5; owns Materials:0 45""");

        // Each swap takes 20 of both materials and gives two keys. After the second, 0/20 closes
        // row 0, while the four keys now cover the three that row 3 asks for, so its letter turns
        // to R in the same refresh.
        foreach (var after in new[] { ("RWWWWWWWWWW", "25/20 20/20", "1/10"), ("WWWRWWWWWWW", "5/20 0/20", "2/10") })
        {
            Click(Rows[0].buttonClaim);
            Play("""click "Yes" """);
            Assert.Equal("Swap Stall: KeyItem:0:2", TakeReward());
            Assert.Equal(after, (States, Prices(0), Rows[0].numberRewarded.Text));
        }
        Restart();
        Play("owns KeyItem:0 4; owns Materials:0 5; owns Materials:1 0");
        Open(EventExchange);
        Assert.Equal(("2/10", true), (Rows[0].numberRewarded.Text, ((ItemViewEventExchange)Rows[0].controlShowPriceData.listItems[0]).fade.Active));
        // After 17 days the count starts again at 0/10.
        Restart(TimeSpan.FromDays(17));
        Open(EventExchange);
        Assert.Equal("0/10", Rows[0].numberRewarded.Text);
    }

    /// <summary>The jar takes eight of the 25 Moss Wool, of which five would be left. The tooth takes one.</summary>
    [Theory, InlineData(21, "\nNeeded for: Firefly Jar"), InlineData(2, "")]
    public void The_question_tells_what_the_materials_are_needed_for(int recipe, string told)
    {
        Play($"give Materials:0 25; give Materials:1 25; give Recipes:{recipe} 1");
        Open(EventExchange);
        Click(Rows[0].buttonClaim);
        Assert.Equal(Question + told, Visit.Notice);
    }

    [Fact]
    public void Two_prices_of_one_row_are_not_paid_with_the_same_things()
    {
        var rows = ObjectDataManager.Instance.allDataEventExchange[0].allDataExchange;
        rows[0].prices.allItem = [new("Materials:0:20"), new("Materials:0:20")];
        rows[Chosen].prices.allItem = [new("RarityItem:0:1"), new("RarityItem:0:1")];
        // 39 covers either price of 20 alone but not both, 40 together, so row 0 must stay at W.
        Play("give Materials:0 39");
        Open(EventExchange);
        Click(Rows[Chosen].buttonClaim);
        Play("expect why-not/bubble \"Choose what you want to give.\"");
        Pick(Chosen);
        Click(Rows[Chosen].controlShowPriceData.listItems[1]);
        // In the choice for the second price, the thing picked for the first is still listed but
        // marked, and a click on it gives the reason.
        Click(Wares.Shown<ChooseItemInventoryView>().Find(static view => view.cannotChoose.Active)!);
        Play("expect why-not/bubble \"You are giving this one already.\"; press Escape; run .5");
        Pick(Chosen, 1);
        // The second quickFill has to pass over the thing already taken: two prices, two different
        // things, and the row is ready.
        Assert.Equal(("WWR", 2), (States[..(Chosen + 1)], rows[Chosen].CurrentAllItemChoose().Distinct().Count()));
    }

    [Theory, InlineData(4, "4"), InlineData(10, "Max")]
    public void Picked_things_pay_and_the_question_warns_of_a_raised_one(int level, string told)
    {
        Open(EventExchange);
        var (owned, gold) = (Basics.Count, Books.Gold);
        Assert.True(((ItemViewEventExchange)Rows[Chosen].controlShowPriceData.listItems[0]).notiChoseItem.Active);
        Pick(Chosen);
        var picked = Rows[Chosen].dataExchange.CurrentChoose(0);
        // Raised after the pick, so the choice itself cannot depend on it. The question must read
        // the level as it is when claim is clicked.
        picked[1].level = level;
        Click(Rows[Chosen].buttonClaim);
        Assert.Equal($"{Question}\nCareful: one of them is at level {told}.", Visit.Notice);
        Play("""click "Yes" """);
        Assert.Equal("Swap Stall: Cards:0:1", TakeReward());
        Assert.Equal((owned - 3, gold - 2000, 'W'), (Basics.Count, Books.Gold, States[Chosen]));
        // The things that left the bag are the picked ones, not just any three of the same rarity.
        Assert.Empty(Basics.Intersect(picked));
    }

    [Theory]
    [InlineData("gold", false, "Gold")]
    [InlineData("gold", true, "Gold")]
    [InlineData("sold", true, "items")]
    [InlineData("worn", false, "items")]
    public void What_went_missing_before_or_during_the_question_stops_the_swap(string loss, bool duringQuestion, string named)
    {
        Open(EventExchange);
        Pick(Chosen);
        if (duringQuestion) Click(Rows[Chosen].buttonClaim);
        var thing = Rows[Chosen].dataExchange.CurrentChoose(0)[0];
        // One gold below the price of 2000.
        if (loss == "gold") Visit.SetCurrency(TypeResourcesValue.Gold, 1999);
        else if (loss == "sold") ResourcesUtil.Instance.GiveItem([thing]);
        else Manager.GetCurrDataPlayerCreated().IdAccessory.Add(thing.idOnInventory);
        // Taken after the loss, so the sold thing is already missing from it and any further
        // change would be the swap's doing.
        var before = (Basics.Count, Books.Gold);

        // Here the loss came after the question had opened, so the prices have to be checked once
        // more on "Yes".
        if (duringQuestion) Play("""click "Yes"; run .5""");
        else Click(Rows[Chosen].buttonClaim);
        Assert.Equal(($"Not enough: {named}", before, 0L, 'W'), (Visit.Notice, (Basics.Count, Books.Gold), Owned("Cards:0"), States[Chosen]));
    }

    [Fact]
    public void Rows_that_are_used_up_go_last_and_a_costume_is_not_sold_twice()
    {
        // Ten swaps of ten for row 0. This and the owned costume are set before the tab opens, so
        // its first build must already sort them.
        Account.dataEventExchange.rewardedEvent = [new RewardedExchange(0, 10)];
        Manager.SetSkinOwned(0, 5);
        Play("give Materials:0 20; give Materials:1 20; give FragmentRarityAccessory:3 60");
        Open(EventExchange);
        // Row 0 now stands at index 9. Its prices show the bare amounts without what is owned,
        // although 20 of both materials are in the bag.
        Assert.Equal(("WWWWWWWWWCC", "20 20", "10/10"), (States, Prices(9), Rows[9].numberRewarded.Text));
    }
}
