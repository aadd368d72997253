/*
 * Plays the bag window as a player would, by clicks, drags and keys, and reads the result from
 * cells, details and the lists behind them. A test usually fills the stock with Give, sets levels
 * or worn places, and only then opens the bag. Worn holds, for the two places of the hero, the
 * idOnInventory of what lies there, or -1 for an empty one. Restart begins the game anew to prove
 * that a change was saved, after which the window has to be opened again.
 */
using Tavro.Developer;
using static Tavro.Core.TypeWindowInMainMenu;

namespace Tavro.Tests;

public sealed class BagPageTests : BagTestBase
{
    /// <summary>
    /// One sign for each place, so that a row of four reads like "xxoo": a thing, an open place, a
    /// locked one, or nothing at all. The label is asked before the lock, so a place that shows its
    /// unlock level reads as that level even if its lock is active.
    /// </summary>
    static string Look(InventoryPlace place) => place.GetInChildren<ItemSlotInventoryUI>() switch
    {
        null => place.GetInChildren<ItemInventoryUI>() is null ? "." : "x",
        { txtUnlock: { Object.Active: true } level } => $"[{level.Text}]",
        { lockIcon.Active: true } => "#",
        _ => "o",
    };

    [Fact]
    public void Things_lie_on_their_pages_in_the_order_of_the_stock_with_one_cell_for_a_stack()
    {
        // Each entry is kind, id and amount. The FragmentAccessory is given to show that it lies
        // on none of the three pages.
        Give("Accessory:1:2 Accessory:21:1 Accessory:37:1 Materials:3:2 Materials:0:150 Recipes:2:1 Recipes:21:1 ChestItem:0:1 FragmentAccessory:3:5 "
             + "FragmentRarityAccessory:1:4 FragmentRarityAccessory:3:2 KeyItem:1:6 Crystals:0:3 Cards:2:1");
        Stock.accessories[^1].level = 2;
        GameManager.Instance.SaveDataPlayerCreated();
        // Adds the first two characters of the counter, which hold the count and the slash as long
        // as there are fewer than ten things.
        string Shown() => string.Join(' ', Cells<ItemInventoryUI>().Select(static cell => $"{cell.typeResources}:{cell.item!.idItem}"))
                          + " " + Page.txtSlotInventory.Text[..2];

        Play("click buttonAccessory; run .5");
        Assert.Equal("Accessory:21 Accessory:37 Accessory:1 Accessory:1 4/", Shown());
        // The one raised to level 2 is an Accessory:1, and it has to lie before its twin of level
        // 0.
        Assert.Equal([0, 0, 2, 0], Cells<ItemAccessoryUI>().Select(static cell => cell.item!.level));
        Assert.Same(Cells<ItemAccessoryUI>()[0], Page.firstAccessory);
        Play("click pageOther");
        Assert.Equal("Cards:2 Crystals:0 KeyItem:1 FragmentRarityAccessory:3 FragmentRarityAccessory:1 ChestItem:0 6/", Shown());
        Play("click pageMaterial");
        Assert.Equal("Recipes:21 Recipes:2 Materials:0 Materials:3 4/", Shown());
        // All 150 share one cell and are told by its number, while two equal accessories take a
        // cell each.
        Assert.Equal("150", Cells<ItemMaterialUI>()[0].txtCount.Text);
    }

    /// <summary>The table opens 20 places at first, 26 at level 10, and 94 at the most.</summary>
    [Theory]
    [InlineData(20, 0, 18, "xxoo [Unlock\nLv.10]###", "18/[8DD070FF]20")]
    [InlineData(20, 1, 18, "xxoo o[Unlock\nLv.10]##", "18/[8DD070FF]21")]
    [InlineData(20, 0, 20, "xxxx [Unlock\nLv.10]###", "20/[8DD070FF]20")]
    [InlineData(20, 0, 22, "xxxx xx[Unlock\nLv.10]#", "[FF7A6EFF]22[-]/[8DD070FF]20")]
    [InlineData(94, -74, 21, "xxxx x...", "[FF7A6EFF]21[-]/[8DD070FF]20")]
    public void Behind_the_things_come_open_places_and_then_locked_ones(int free, int ofMembership, int things, string fifthAndSixthRow, string counter)
    {
        // What is open is the sum of both numbers: 20 and 1 give 21 places, and 94 with -74 gives
        // 20 again. In that last case the table has no further level to offer, so neither an
        // unlock label nor locks follow the things.
        Give($"Accessory:0:{things}");
        (Profile.slotInventoryUnlockFree, Profile.slotVipUnlock) = (free, ofMembership);
        OpenBag();
        Play("drag -280 -150 to -280 170; run 1");
        // Finds a row by where it lies and not by its order among the objects: rows are 108 high,
        // so one at -432 gets the key 4 and is the fifth.
        var rows = Page.wrapAccessory.Object.GetAll<InventoryRow>().ToDictionary(static row => (int)MathF.Round(-row.Object.LocalPosition.Y / 108));
        // Things beyond the open places are still shown: with 22 on 20 places the sixth row begins
        // with two things, and the label follows them.
        Assert.Equal(fifthAndSixthRow, $"{string.Concat(rows[4].places.Select(Look))} {string.Concat(rows[5].places.Select(Look))}");
        Assert.Equal(counter, Page.txtSlotInventory.Text);
    }

    /// <summary>Four lie in a row and four rows in sight: the fifth thing is there, and only the last of twenty needs a scroll.</summary>
    [Theory, InlineData(5, 0), InlineData(20, 1)]
    public void What_is_put_on_as_it_comes_hides_no_other_row_without_need(int things, int hidden)
    {
        Give($"Accessory:1:{things - 1} Accessory:0:1");
        Play("open Accessories; run .5");
        Visit.UI.controlAccessory!.Wear(0);
        Play("run .5");
        // The scroll view may lie above or below the wrap, so both directions are tried.
        var view = Page.wrapAccessory.GetInParents<ScrollView>() ?? Page.wrapAccessory.GetInChildren<ScrollView>()!;
        Assert.Equal(hidden > 0, view.Reached > 0);
    }

    [Fact]
    public void An_empty_page_says_what_will_lie_there_and_an_empty_bag_offers_no_sale()
    {
        Play("open Accessories; wait inventory/noAccessories; click pageMaterial; wait inventory/noMaterials; click pageOther; wait inventory/noOthers");
        Assert.False(Page.btnSell.Usable);
        // The window is closed before the stock changes, so that opening it again shows the new
        // thing.
        Play("press Escape; run .4");
        Give("KeyItem:1:1");
        OpenBag("pageOther");
        Play("gone inventory/noOthers; click pageMaterial; wait inventory/noMaterials; click pageOther");
        Assert.True(Page.btnSell.Usable);
        Click(0);
        // Selling the only thing empties the bag, which must bring back the notice and disable the
        // sale without opening the window again.
        Play("click PopupInfoItemInventory/btnSell; click \"Yes\"; click \"OK\"; wait inventory/noOthers");
        Assert.False(Page.btnSell.Usable);
    }

    [Fact]
    public void A_cell_tells_the_level_the_top_level_and_who_wears_it()
    {
        Give("Accessory:4:1 Accessory:3:1 Accessory:2:1 Accessory:1:1");
        (Accessory(3).level, Accessory(2).level, Accessory(1).level) = (1, 9, 10);
        Worn[1] = Accessory(3).idOnInventory;
        LetAnotherHeroWear(Accessory(2));
        OpenBag();
        // A cell of level 0 that nobody wears has no text; level 10 reads "Max" in place of a
        // number, and a wearer is named after the level.
        Assert.Equal(["", "+1 Worn", "+9 In use", "Max"],
            Cells<ItemAccessoryUI>().Select(static cell => string.Join(' ', cell.Object.GetAll<Label>().Select(static label => label.Text))));
    }

    [Theory, InlineData(false, 9), InlineData(true, 10)]
    public void Only_the_test_mode_raises_a_level_by_a_click_and_not_beyond_the_top(bool isTest, int level)
    {
        Give("Accessory:4:1");
        // Installed in both cases, so that isTest alone makes the difference.
        DeveloperBuild.Install();
        (Accessory(4).level, GameManager.Instance.isTest) = (9, isTest);
        OpenBag();
        Click(0);
        // Two clicks from level 9: in the test mode the first reaches 10 and the second must
        // change nothing.
        Play($"click -186 176; click -186 176; expect txtTier \"Level {level}\"");
        Assert.Equal((level, isTest), (Accessory(4).level, UI.controlAccessory!.cheat!.Active));
    }

    [Fact]
    public void What_is_put_on_stays_on_until_it_is_taken_off_and_a_double_click_does_it_once()
    {
        Give("Accessory:4:1 Accessory:2:1");
        var (button, tooth, changes) = (Accessory(4).idOnInventory, Accessory(2).idOnInventory, 0);
        // Counts the events, since the list of worn things alone would not show that the second
        // click had equipped again.
        UI.RegisterListener(EventID.ChangeAccessoryEquipped, (_, _) => changes++);
        OpenBag();
        foreach (var place in (int[])[0, 1])
        {
            Click(place);
            DoubleClick(Details.btnEquip!);
        }
        // The places are filled in the order of wearing: the first thing clicked goes to the first
        // place.
        Assert.Equal([button, tooth], Worn);
        Assert.Equal((2, Accessories), (changes, InFront));
        Assert.All(Cells<ItemAccessoryUI>(), static cell => Assert.True(cell.isEquipCurentSlot));
        Play($"expect firstPlace/txtName \"Coat Button\"; expect firstPlace/txtDescription \"{Growth.GrantOf(4).GetText(0)}\"");

        Restart();
        Assert.Equal([button, tooth], Worn);
        OpenBag();
        Play("click firstPlace/takeOff; wait firstPlace/emptyIcon");
        // The tooth is already in the second place. Equipping it once more must not put it into
        // the free first one, too.
        Page.EquipItem(Accessory(2));
        Assert.Equal([-1, tooth], Worn);
        Click(1);
        // What is worn cannot be sold.
        Assert.False(Details.btnSell!.Usable);
        Play("click btnUnEquip; wait secondPlace/emptyIcon");
        Restart();
        Assert.Equal([-1, -1], Worn);
    }

    [Fact]
    public void A_worn_accessory_counts_in_battle()
    {
        // Goes through a whole visit to the battle and comes back to the menu by surrender, so
        // that it can be called again once something is worn.
        float HealthInBattle()
        {
            Play("show Battle/1-1; wait gameplayPVEMode; run 1");
            var health = ManagerModeBase.Instance.GetPlayer().stat.health.GetFinal();
            Play("click pause; click Pause/surrender; wait mainMenu; run .5");
            return health;
        }
        var bare = HealthInBattle();
        Give("Accessory:4:1");
        Accessory(4).level = 10;
        OpenBag();
        Click(0);
        Play("click btnEquip");
        // A share of what the hero has before other bonuses.
        var share = Growth.GrantOf(4).valuePerLevel![10];
        // A share of .1 must give between 1.08 and 1.101 times the health. There is more room
        // below, because other bonuses make the share count for less of the whole.
        Assert.InRange(HealthInBattle() / bare, .98f + share, 1.001f + share);
    }

    [Fact]
    public void The_details_say_how_much_less_each_hit_does()
    {
        static int Defence() => GameManager.Instance.GetHeroStat()[Stat.StatType.PhysicalDefense];
        Give("Accessory:1:1");
        var bare = Defence();
        OpenBag();
        Click(0);
        // Read before the thing is worn: the text is a forecast, which the real difference has to
        // confirm.
        var told = Details.txtStat.Text;
        Play("click btnEquip; run .5");
        Assert.True(Defence() > bare);
        Assert.Equal($"{Defence()}", UI.controlUIPlayer.txtDefPlayer.Text);
        // If the defence goes from 40 to 52, the forecast must have ended with 12 less damage.
        Assert.EndsWith($"Every hit on you does {Defence() - bare} less damage", told);
    }

    /// <summary>Rowan, the hero, is class 0; the hatpin (57) is his and the anvil (53) Brunna's, both from level 175.</summary>
    [Theory]
    [InlineData(4, "", true, null)]
    [InlineData(30, "", true, null)]
    [InlineData(32, "", false, "Wear it from level 36")]
    [InlineData(57, "", false, "Wear it from level 175")]
    [InlineData(53, "", false, "Only for Brunna")]
    [InlineData(4, "another hero", false, "Worn by Bree")]
    [InlineData(4, "another hero, both places", false, "Worn by Bree")]
    [InlineData(4, "a copy", false, "One of this kind is enough.")]
    [InlineData(4, "a copy, both places", false, "One of this kind is enough.")]
    [InlineData(32, "both places", false, null)]
    [InlineData(53, "both places", false, "Only for Brunna")]
    public void The_details_say_why_something_cannot_be_worn(int id, string taken, bool canWear, string? note)
    {
        // Two of the kind in question, so that one can be worn as the copy, and two others to fill
        // the places with.
        Give($"Accessory:{id}:2 Accessory:0:1 Accessory:1:1");
        var byAnother = taken.StartsWith("another hero");
        if (byAnother) LetAnotherHeroWear(Stock.accessories[0]);
        // Holds for both texts that begin with "a copy"; the next line then fills the second place
        // for the longer one only.
        if (taken.StartsWith("a copy")) Worn[0] = Stock.accessories[1].idOnInventory;
        if (taken == "a copy, both places") Worn[1] = Accessory(1).idOnInventory;
        if (taken is "both places" or "another hero, both places") (Worn[0], Worn[1]) = (Accessory(0).idOnInventory, Accessory(1).idOnInventory);
        OpenBag();
        Click(0);
        // A label that is missing or hidden counts as no note, which is what null in the table
        // asks for.
        Assert.Equal((canWear, note), (Details.btnEquip!.Usable, Details.txtNotiCanNotEquip is { Object.Active: true } shown ? shown.Text : null));
        // Only when the places are full and the hero is too young does the level move to this
        // second label; with a free place it stands in the note above.
        Assert.Equal((id, taken) is (32, "both places") ? "Wear it from level 36" : "", Details.tooYoung!.Text);
        Assert.Equal(!byAnother, Details.btnSell!.Usable);
        if (!Details.btnSell.Usable) Play("click PopupInfoItemInventory/btnSell; expect why-not/bubble \"Worn by Bree\"");
        if (canWear) return;
        Play("click btnEquip; run .3");
        // The button is clicked although it is not usable: nothing may be worn by that, and the
        // bubble has to give the same reason as the details.
        Assert.DoesNotContain(Stock.accessories[0].idOnInventory, Worn);
        Assert.Equal(note ?? Details.tooYoung.Text, PopupManager.Instance.whyNot!.words.Text);
    }

    [Fact]
    public void With_both_places_taken_one_click_chooses_what_gives_way()
    {
        Give("Accessory:4:1 Accessory:0:1 Accessory:1:1");
        (Worn[0], Worn[1]) = (Accessory(0).idOnInventory, Accessory(1).idOnInventory);
        OpenBag();
        // Looks for the cell by its id, so the test does not depend on how the three are sorted.
        Click(Cells<ItemAccessoryUI>().FindIndex(static cell => cell.data.id == 4));
        Assert.Equal((false, false), (Details.btnEquip!.Usable, Details.tooYoung!.Text != ""));
        Play("click worn/cell; run .5");
        // Clicking the first worn thing replaces just that one; the second stays, and the window
        // remains in front.
        Assert.Equal([Accessory(4).idOnInventory, Accessory(1).idOnInventory], Worn);
        Assert.Equal(Accessories, InFront);
    }

    [Fact]
    public void The_window_keeps_its_tab_and_page_and_cannot_be_left_during_a_show()
    {
        OpenBag("pageOther");
        var window = UI.controlAccessory!;
        // The chest's content does not exist until its tab is opened for the first time.
        Assert.Null(window.tabChest!.content);
        Play("click tabChest; press Escape; run .5; click buttonAccessory; run .5");
        // The button of the open tab is the one that cannot be used, so this shows that the chest
        // came back after closing.
        Assert.Equal((false, true), (window.tabChest.button!.Usable, window.tabInventory!.button!.Usable));
        Assert.False(Page.Object.Active);

        // Asking for a tab by name goes before the remembered one, but the page inside it is still
        // the one left last.
        UI.OpenTab(Accessories, "inventory");
        Play("wait wrapOther; click pageAccessory; gone wrapOther");
        // While this is set, neither Escape nor the close button may shut the window; once it is
        // cleared, a single Escape does.
        window.isComining = true;
        Play("press Escape; click Accessories/close");
        Assert.Equal(Accessories, InFront);
        window.isComining = false;
        Play("press Escape");
        Assert.Equal(None, InFront);
    }

    [Fact]
    public void The_guide_always_begins_with_crafting()
    {
        OpenBag();
        Play("click guide; click GuiAccessory/chest; wait chestPicture; gone craftPicture");
        var guide = game.Find("GuiAccessory").Get<ControlUIGuiAccessory>()!;
        Assert.StartsWith("Each chest opens", guide.text.Text);
        // The guide was left at the chest, so opening it again must go back to crafting and not to
        // the last page.
        Play("press Escape; run .5; click guide; wait craftPicture; gone chestPicture");
        Assert.StartsWith("A recipe and its materials", guide.text.Text);
        Assert.Equal((false, true), (guide.craft.button!.Usable, guide.chest.button!.Usable));
    }

    [Theory, InlineData("pageAccessory"), InlineData("pageMaterial")]
    public void Two_thousand_things_take_a_few_cells_and_scroll_without_garbage(string page)
    {
        Tavro.DevTools.ItemSamples.Hoard(2000);
        OpenBag(page);
        Play("click btnSell");
        Page.OnClickConfirminPopup([TypeResources.Accessory, TypeResources.Recipes], [RarityType.RELIC, RarityType.ELITE]);
        var view = Cells<InventoryRow>()[0].GetInParents<ScrollView>()!;
        // Hidden labels are included, and Scroll reads this variable at each call, so setting it
        // anew below changes what is measured.
        var labels = Page.Object.GetAll<Label>(true);
        (long OfScrolling, long OfStep) Scroll(float way)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            view.Shift(new(0, way));
            foreach (var label in labels) _ = label.TextSize; // As drawing would.
            // The first number is taken before GarbageOfStep runs, so what the step allocates is
            // not charged to the scrolling.
            return (GC.GetAllocatedBytesForCurrentThread() - before, game.World.GarbageOfStep());
        }

        // There and back once, so that each place has met each kind of cell.
        foreach (var way in (float[])[90, -90])
            for (var step = 0; step < 295; step++)
                Scroll(way);
        // Scrolling may have made more cells, whose labels are missing from the first list.
        labels = Page.Object.GetAll<Label>(true);
        // One turn without movement lets the new labels be measured before the counting starts.
        Scroll(0);
        // ToList does the 295 scrolls here, once. Without it, each count below would run through
        // them again from a place further down.
        var garbage = Enumerable.Range(0, 295).Select(_ => Scroll(90)).ToList();

        // A label may still meet a longer text than it ever held, and the menu has its clocks and dots, which look by the second.
        Assert.InRange(garbage.Count(static bytes => bytes.OfScrolling > 0), 0, 3);
        Assert.InRange(garbage.Count(static bytes => bytes.OfStep > 0), 0, 50);
        // The 295 steps of 90 must have come to the last tenth of the page, or the counts would
        // speak only for its beginning.
        Assert.InRange(view.Reached, .9f, 1);
        // At least the four rows of four in sight, and far fewer than the two thousand things:
        // places are used again as they scroll.
        Assert.InRange(Page.Object.GetAll<InventoryPlace>(true).Count, 16, 64);
    }
}
