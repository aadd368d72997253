/*
 * Sells things from the bag in two ways and checks the purse: one thing through the button in its
 * details, or many at once by marking cells after btnSell and then using btnConfirm. Both ways ask
 * first, and nothing may be paid before the answer. The player begins with 1000 gold, so the sums
 * expected are 1000 plus the price, or event coins at about a tenth of it while the event runs.
 * Restart serves to read the goods from the save and not from memory.
 */
namespace Tavro.Tests;

/// <summary>An accessory sells for as much again with each level.</summary>
public sealed class SellingTests : BagTestBase
{
    static IEnumerable<bool> Ticks => Cells<ItemInventoryUI>().Select(static cell => cell.tickSell!.Active);

    [Fact]
    public void An_accessory_is_paid_once_by_its_level_and_not_before_the_answer()
    {
        Give("Accessory:37:2 Accessory:0:1");
        Stock.accessories[0].level = 2;
        Worn[0] = Accessory(0).idOnInventory;
        GameManager.Instance.SaveDataPlayerCreated();
        OpenBag();
        Click(0);
        // Answers no once, then leaves the second question open over the restart; neither may cost
        // the accessory. Level 2 makes 3 × 140 = 420.
        Play("click PopupInfoItemInventory/btnSell; click \"No\"; click PopupInfoItemInventory/btnSell; wait \"Sell Pot Lid? (420 :gold:)\"");
        Restart();
        Play("owns Gold 1000; owns Accessory:37 2");

        GameManager.Instance.isEndNoelEvent = true;
        OpenBag();
        Click(0);
        DoubleClick(Details.btnSell!);
        DoubleClickYes();
        Assert.Equal($"You got: {UtilityGame.ConvertKMT(420)} :gold:.", Notice);
        Assert.Equal((2, "2/"), (Cells<ItemAccessoryUI>().Count, Page.txtSlotInventory.Text[..2]));
        Restart();
        Play("owns Gold 1420; owns Accessory:37 1");
        // The copy left has level 0, so the one clicked was sold and not its twin; the worn
        // accessory has kept its place.
        Assert.Equal((0, Accessory(0).idOnInventory), (Accessory(37).level, Worn[0]));
    }

    /// <summary>
    /// At 0 the slider still sells one piece. At .5 six of twelve go for 60 gold, which makes 1060
    /// and leaves 6 in the cell.
    /// </summary>
    [Theory, InlineData(0, 1), InlineData(.5, 6), InlineData(1, 12)]
    public void The_slider_runs_from_one_to_the_whole_stack(float value, int sold)
    {
        Give("Materials:0:12");
        OpenBag("pageMaterial");
        Click(0);
        Details.slider!.Value = value;
        Play($"expect txtSlider \"{sold}/12\"; expect txtSell \"Sell: {sold * 10} :gold:\"; click PopupInfoItemInventory/btnSell");
        Play($"wait \"Sell {sold} × Oak Resin? ({sold * 10} :gold:)\"; click \"Yes\"; owns Gold {1000 + sold * 10}; owns Materials:0 {12 - sold}");
        // A stack sold to the last piece loses its cell instead of showing 0.
        Assert.Equal(sold == 12 ? [] : [$"{12 - sold}"], Cells<ItemMaterialUI>().Select(static cell => cell.txtCount.Text));
    }

    /// <summary>
    /// A fragment is worth 5 gold, whose tenth would round down to nothing, and still brings 1
    /// coin; the recipe's 1200 gold make 120.
    /// </summary>
    [Theory]
    [InlineData("Recipes:21:1", "pageMaterial", true, "Gold 2200")]
    [InlineData("KeyItem:1:1", "pageOther", true, "Gold 1100")]
    [InlineData("Recipes:21:1", "pageMaterial", false, "EventCoin 120")]
    [InlineData("FragmentRarityAccessory:0:1", "pageOther", false, "EventCoin 1")]
    public void The_winter_event_pays_a_tenth_in_its_coins_but_never_nothing(string thing, string page, bool isEventOver, string purse)
    {
        Give(thing);
        OpenBag(page);
        GameManager.Instance.isEndNoelEvent = isEventOver;
        Click(0);
        Play("click PopupInfoItemInventory/btnSell");
        Assert.Equal(!isEventOver, Notice!.Contains("1 :pumpkin: for every 10 :gold:"));
        // Cuts off the last two characters, the count of one, so "Recipes:21:1" is asked for as
        // "Recipes:21".
        Play($"click \"Yes\"; owns {purse}; owns {thing[..^2]} 0");
        Assert.Equal(isEventOver, Gold > 1000);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void What_has_gone_while_the_question_stood_is_not_paid_for(bool isOneOfMany)
    {
        Give("Materials:0:1");
        OpenBag("pageMaterial");
        // Has to come before the click on the cell, which then marks it instead of opening its
        // details.
        if (isOneOfMany) Play("click btnSell");
        Click(0);
        Play($"click {(isOneOfMany ? "btnConfirm" : "PopupInfoItemInventory/btnSell")}; take Materials:0 1; click \"Yes\"; run 1; owns Gold 1000");
    }

    [Theory, InlineData("Ember Egg", 52, true), InlineData("Patient Heron", 49, false)]
    public void Whoever_sells_something_legendary_is_warned(string name, int id, bool isLegendary)
    {
        Give($"Accessory:{id}:1");
        OpenBag();
        Click(0);
        Play("click PopupInfoItemInventory/btnSell");
        Assert.Equal((true, isLegendary), (Notice!.StartsWith($"Sell {name}? ("), Notice.Contains("Careful")));
    }

    [Fact]
    public void A_sale_that_fails_halfway_pays_nothing()
    {
        // The failure has to reach the caller, and the 500 may be neither in memory nor, after the
        // restart, in the save.
        Assert.Throws<IOException>(static () => new Proceeds(500).PayFor(static () => throw new IOException()));
        Assert.Equal(1000, Gold);
        Restart();
        Assert.Equal(1000, Gold);
    }

    /// <summary>30 for the whistle, 7 × 10, 20 for the recipe and 3 × 5 for the scraps; the event rounds each of them down.</summary>
    [Theory, InlineData(true, "Gold 1135", "135 :gold:"), InlineData(false, "EventCoin 13", "13 :pumpkin:")]
    public void Many_things_of_all_pages_go_in_one_sale(bool isEventOver, string purse, string sum)
    {
        Give("Accessory:1:1 Accessory:0:1 Recipes:3:1 Materials:0:7 Materials:1:2 FragmentRarityAccessory:0:3");
        Accessory(0).level = 2;
        OpenBag();
        GameManager.Instance.isEndNoelEvent = isEventOver;
        Play("click btnSell");
        // The second click on place 0 takes the mark away and with it the use of btnConfirm. Place
        // 1 then holds what is sold, accessory 0.
        foreach (var (place, canSell) in new[] { (0, true), (0, false), (1, true) })
        {
            Click(place);
            Assert.Equal(canSell, Page.btnConfirm.Usable);
        }
        Play("click pageMaterial");
        Click(0);
        Click(1);
        Play("click pageOther");
        Click(0);
        Play("click btnConfirm; click \"No\"; owns Gold 1000; click btnConfirm");
        Assert.Equal(($"Sell all of this for {sum}?", !isEventOver), (Notice!.Split('\n')[0], Notice.Contains("Midwinter Fair")));
        DoubleClickYes();
        // The count is that of the page in front, where the fragments were; accessory 1 is still
        // owned.
        Assert.Equal(($"You got: {sum}.", false, "0/"), (Notice, Page.isClickSell, Page.txtSlotInventory.Text[..2]));
        Restart();
        Play($"owns {purse}; owns Accessory:0 0; owns Accessory:1 1; owns Recipes:3 0; owns Materials:0 0; owns Materials:1 2");
        Play("owns FragmentRarityAccessory:0 0");
    }

    [Theory]
    [InlineData("Accessory:37:1", "pageAccessory", "Pot Lid"), InlineData("Accessory:28:1", "pageAccessory", null)]
    [InlineData("Recipes:21:1", "pageMaterial", "Firefly Jar Recipe"), InlineData("Materials:11:1", "pageMaterial", null)]
    [InlineData("FragmentRarityAccessory:2:1", "pageOther", "Elite Fragment"), InlineData("FragmentRarityAccessory:1:1", "pageOther", null)]
    public void The_question_warns_of_what_is_elite_or_better(string thing, string page, string? named)
    {
        Give(thing);
        OpenBag(page);
        Play("click btnSell");
        Click(0);
        Play("click btnConfirm");
        // Without the warning Split gives one part, and ElementAtOrDefault turns that into null.
        Assert.Equal(named, Notice!.Split("\nCareful, elite or better: ").ElementAtOrDefault(1));
    }

    /// <summary>Relic, legendary and unique; two elite ones are left.</summary>
    [Fact]
    public void Of_many_precious_things_the_question_names_the_rarest()
    {
        Give("Accessory:37:1 Accessory:37:1 Accessory:43:1 Accessory:59:1 Accessory:52:1");
        OpenBag();
        Play("click btnSell");
        for (var place = 4; place >= 0; place--) Click(place);
        Play("click btnConfirm");
        // Three names are told and the dots take the place of the rest. They go by rarity: the
        // order of giving would have put the drum before the lamp.
        Assert.EndsWith(": The First Lamp, Ember Egg, Marching Drum …", Notice);
    }

    [Fact]
    public void Kinds_and_rarities_are_marked_at_once_but_nothing_that_anybody_wears()
    {
        Give("Accessory:37:1 Accessory:2:1 Accessory:1:1 Accessory:0:1 Recipes:37:1 Recipes:0:1 Materials:9:4");
        Worn[0] = Accessory(2).idOnInventory;
        LetAnotherHeroWear(Accessory(1));
        OpenBag();
        Play("click btnSell; wait \"Click on everything that may go.\"");
        Click(1);
        Click(2);
        Play("click btnChoose; click elite; click confirm; run .5");
        // A rarity without a kind marks nothing, though accessory 37 is elite, and the clicks on
        // the two worn ones marked nothing either.
        Assert.False(Page.btnConfirm.Usable);

        Play("click btnChoose; click ChoseItemSell/accessory; click basic; click confirm; run .5");
        // Place 0 is elite, and the elite chosen before no longer counts; places 1 and 2 are worn,
        // by this hero and another.
        Assert.Equal([false, false, false, true], Ticks);
        Play("click pageMaterial; click btnChoose; click ChoseItemSell/recipe; click ChoseItemSell/material; click elite; click confirm; run .5");
        Assert.Equal([true, false, true], Ticks);
        Play("click btnConfirm; click \"Yes\"");
        // Gone are accessory 0, recipe 37 and the material; the last 0 here is the recipe.
        Assert.Equal([37, 2, 1, 0], Stock.accessories.Concat(Stock.recipes).Select(static item => item.idItem));
    }

    [Fact]
    public void Of_recipes_that_are_alike_one_stays()
    {
        Give("Recipes:37:3 Recipes:3:1 Recipes:0:2 Materials:0:7");
        OpenBag();
        Play("click btnSell; click pageMaterial");
        Click(0);
        // Choosing twins leads from the accessories to the page of the recipes. A recipe marked by
        // hand beforehand must not make its last copy go too.
        Play("click pageAccessory; click btnChoose; click twins; run .5; wait scrollViewMaterial; click btnConfirm; click \"Yes\"");
        Play("owns Recipes:37 1; owns Recipes:3 1; owns Recipes:0 1; owns Materials:0 7");
    }

    [Fact]
    public void What_is_marked_by_hand_and_again_by_kind_is_paid_once()
    {
        Give("Materials:0:7");
        OpenBag("pageMaterial");
        Play("click btnSell");
        Click(0);
        // Seven pieces pay 70 once; counted for both marks they would pay 140.
        Play("click btnChoose; click ChoseItemSell/material; click confirm; run .5; click btnConfirm; click \"Yes\"; owns Gold 1070");
    }

    [Fact]
    public void The_next_stack_begins_at_one_again_and_the_page_shows_what_is_left()
    {
        Give("KeyItem:0:5 KeyItem:1:9");
        OpenBag("pageOther");
        Click(0);
        Details.slider!.Value = 1;
        Play("click PopupInfoItemInventory/btnSell; click \"Yes\"; click \"OK\"; run .4");
        Assert.Equal(["9"], Cells<ItemOtherUI>().Select(static cell => cell.txtCount.Text));
        Click(0);
        // The first stack was sold with the slider at its end, which must not carry over to the
        // next.
        Play("expect txtSlider \"1/9\"");
    }

    [Theory]
    [InlineData("click btnCancel"), InlineData("press Escape"), InlineData("click tabChest; click tabInventory")]
    [InlineData("click Accessories/close; run .5; click buttonAccessory")]
    public void Marks_do_not_outlive_their_sale(string leaving)
    {
        Give("Accessory:0:1");
        OpenBag();
        Play("click btnSell");
        Click(0);
        Play($"{leaving}; click btnSell");
        // Sale mode has been entered again after leaving, since a tick kept from before would show
        // there.
        Assert.Equal((false, false), (Ticks.Single(), Page.btnConfirm.Usable));
    }
}
