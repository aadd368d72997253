/*
 * Plays the chest page through clicks and checks what an opening costs, what it gives and when it
 * is free, asked about or refused. Each test gets its own game from Begin, and the constructor
 * then sets prices and free openings for the first two chests. Most scripts open the page with
 * Page, press a button and leave the show with Through. The results are read as text, with Offers
 * for the buttons of a chest and Paid for gold, soul and keys, so that one comparison covers
 * everything that might have been taken. Some tests replace the contents of a chest to make its
 * draw certain.
 */
using Tavro.DevTools;
using static Tavro.Tests.WorkshopGame;

namespace Tavro.Tests;

/// <summary>Here the first chest costs 900 or 8,100 gold and is free every ten minutes, three times a day; the second costs 15 or 135 soul.</summary>
public sealed class ChestTests : IDisposable
{
    /// <summary>
    /// Through also waits until the continue button is gone, so that the next click meets the page
    /// and not the show.
    /// </summary>
    const string Page = "open Accessories; click tabChest; run .2", Through = "click continue; gone continue";

    /// <summary>From 40 soul on a price is asked about.</summary>
    const string Agreed = "; run .5; click \"Yes\"";

    /// <summary>
    /// An initialiser runs before the body of the constructor, so the prices below are written
    /// after Begin.
    /// </summary>
    readonly SampleGame game = Begin();

    public ChestTests()
    {
        var (crate, trunk) = (Catalogue.CratesDataDict[0], Catalogue.CratesDataDict[1]);
        (crate.priceSingle, crate.priceMulti, crate.freeTime, crate.freePerDay) = (Item.Gold(900), Item.Gold(8100), 600, 3);
        (trunk.priceSingle, trunk.priceMulti) = (Item.Soul(15), Item.Soul(135));
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Turns the names of the buttons into a short text: buttonOpenOneByGem becomes OneByGem,
    /// buttonFree becomes Free, and one that cannot be used gets (off). The odds button is left out
    /// because it opens nothing.
    /// </summary>
    string Offers(int chest) => string.Join(' ', game.Find($"chest{chest}").GetAll<Button>().Where(static button => button.Object.Name != "buttonOdds")
        .Select(static button => button.Object.Name.Replace("button", "").Replace("Open", "") + (button.Usable ? "" : "(off)")));

    /// <summary>
    /// The time passes on another tab, so the page has to work out its waits anew when it comes
    /// back.
    /// </summary>
    void Later(string time) => game.Play($"click tabInventory; later {time}; click tabChest; run .2");

    /// <summary>
    /// Gold, soul and the keys of all chests together. The scripts start from "10000 500 0" unless
    /// they give or take something.
    /// </summary>
    static string Paid => $"{Owned.GetResourceGold()} {Owned.GetResourceSoul()} {Owned.GetResourceKey().Sum(static stack => stack.count)}";

    /// <summary>
    /// With nine keys the large button asks for soul and leaves the keys alone, 500 - 135 = 365.
    /// With ten or more it takes ten keys, 105 - 10 = 95.
    /// </summary>
    [Theory]
    [InlineData(0, 0, "OneByGem MultiByGem", "OneByGem", "9100 500 0", 1)]
    [InlineData(1, 9, "OneByKey MultiByGem", "OneByKey", "10000 500 8", 1)]
    [InlineData(1, 9, "OneByKey MultiByGem", "MultiByGem" + Agreed, "10000 365 9", 10)]
    [InlineData(2, 10, "OneByKey MultiByKey", "MultiByKey", "10000 500 0", 10)]
    [InlineData(3, 105, "OneByKey MultiByKey", "MultiByKey", "10000 500 95", 10)]
    public void An_opening_is_paid_once_and_gives_what_it_shows(int chest, int keys, string offers, string button, string left, int finds)
    {
        var spent = GameCounter.Instance.allTimeCounterData.SpenedSoul;
        game.Play($"give KeyItem:{chest} {keys}; {Page}");
        Assert.Equal(offers, Offers(chest));
        // Escape and a click follow while the show is still running. They must neither close it
        // nor take the price a second time.
        game.Play($"click chest{chest}/buttonOpen{button}; run 1; press Escape; click 0 0");
        Assert.Equal((TypeWindowInMainMenu.PopupOpenChest, left), (Front, Paid));
        Assert.Empty(game.World.Scene.GetAll<ItemInChestUI>());
        game.Play("wait continue; run 1");

        var cells = game.World.Scene.GetAll<ItemInChestUI>();
        // Several cells of ten may hold the same thing, so they are added up by name. The first
        // character of a number label is a sign and is cut off before parsing.
        var shown = cells.GroupBy(static cell => cell.nameItem.Text)
            .Select(static same => (same.Key, same.Sum(static cell => int.Parse(cell.numberLabel.Text[1..]))));
        // Everything in the inventory counts as found, which works because the player has no
        // materials or recipes before. Materials are counted by the size of their stack, recipes
        // by their entries.
        var got = Player.Inventory.materials.Select(static stack => (AccessoriesHelper.GetMaterialsData(stack.idItem).NameLocalize, stack.count))
            .Concat(Player.Inventory.recipes.CountBy(static entry => AccessoriesHelper.GetRecipesData(entry.idItem).NameLocalize)
                .Select(static same => (same.Key, same.Value)));
        Assert.Equal(finds, cells.Count);
        Assert.Equal(got.Order(), shown.Order());
        game.Play($"{Through}; expect chest{chest}/keyNumber \"x{left.Split(' ')[2]}\"");
        Assert.Equal((TypeWindowInMainMenu.Accessories, left), (Front, Paid));
        // The counter of spent soul must rise by just what is missing from the 500, by 135 for the
        // large button and by 0 for gold or keys.
        Assert.Equal(500 - Owned.GetResourceSoul(), GameCounter.Instance.allTimeCounterData.SpenedSoul - spent);
        Assert.Empty(game.Faults);
    }

    /// <summary>From ten keys on they open ten at once, as the large button does.</summary>
    [Theory, InlineData(8, "Open 7 more", 7, "10000 500 0"), InlineData(12, "Open 10 more", 10, "10000 500 1")]
    public void The_keys_that_are_left_open_the_rest_in_one_go(int keys, string offer, int finds, string left)
    {
        // The small button takes the first key. Of 8 keys 7 are left and are offered together; of
        // 12 there are 11 left, but no more than ten are offered.
        game.Play($"give KeyItem:0 {keys}; {Page}; click chest0/buttonOpenOneByKey; wait continue; run 1; expect lbRest \"{offer}\"");
        var before = Brought;
        game.Play("click openRest; run .5; wait continue; run 1");
        Assert.Equal((finds, left), (game.World.Scene.GetAll<ItemInChestUI>().Count, Paid));
        Assert.Equal(game.World.Scene.GetAll<ItemInChestUI>().Sum(static cell => int.Parse(cell.numberLabel.Text[1..])), Brought - before);
        // The offer comes back only if a key remains: 12 - 1 - 10 = 1, but 8 - 1 - 7 = 0.
        Assert.Equal(keys > 10, game.Shows("openRest"));
        Assert.Empty(game.Faults);
    }

    /// <summary>The small button took a key before, however many went the last time.</summary>
    [Theory, InlineData(3), InlineData(11)]
    public void Gold_is_asked_for_after_the_last_keys_have_opened_the_rest(int keys)
    {
        // Three keys go as 1 + 2 and eleven as 1 + 10. Either way none is left, and the small
        // button has turned to gold.
        game.Play($"give KeyItem:0 {keys}; {Page}; click chest0/buttonOpenOneByKey; wait continue; run 1; click openRest; run .5; wait continue; run 1");
        game.Play($"{Through}; run .5; click chest0/buttonOpenOneByGem; run .5");
        Assert.Equal(("Open Wayside Crate?\n-900 :gold:", "10000 500 0"), (Visit.Notice, Paid));
    }

    /// <summary>The last key of eleven goes into the small button, after the large one has taken ten.</summary>
    [Fact]
    public void The_large_button_that_took_keys_asks_for_gold_whatever_the_small_one_took_since()
    {
        // Eleven keys go as 10 + 1, so the large button now asks for gold where it took keys the
        // last time.
        game.Play($"give KeyItem:0 11; {Page}; click chest0/buttonOpenMultiByKey; {Through}; run .5; click chest0/buttonOpenOneByKey; {Through}; run .5");
        var before = Paid;
        game.Play("click chest0/buttonOpenMultiByGem; run .5");
        Assert.StartsWith("Open 10 × Wayside Crate?", Visit.Notice);
        Assert.Equal(before, Paid);
    }

    [Fact]
    public void A_key_for_one_chest_brings_no_question_at_another()
    {
        // Chest 1 costs 15 soul, below the 40 from which a price is always asked about. A question
        // here could only come from the key that was used at chest 0.
        game.Play($"give KeyItem:0 1; {Page}; click chest0/buttonOpenOneByKey; {Through}; run .5; click chest1/buttonOpenOneByGem; wait openChest");
        Assert.Null(Visit.Notice);
    }

    /// <summary>
    /// Counts pieces of materials and single recipes, as the number labels of the finds do.
    /// </summary>
    static long Brought => Player.Inventory.materials.Sum(static stack => (long)stack.count) + Player.Inventory.recipes.Count;

    [Theory, InlineData("chest0/buttonOpenOneByGem"), InlineData("chest1/buttonOpenMultiByGem" + Agreed), InlineData("chest2/buttonOpenOneByKey")]
    public void Cut_off_the_player_has_the_price_or_the_finds(string button)
    {
        game.Play($"give KeyItem:2 1; {Page}");
        Assert.Matches("Materials|Recipes", game.CutOff($"click {button}"));
    }

    [Fact]
    public void Nothing_is_taken_without_a_server_room_money_or_an_opening()
    {
        game.Play($"give KeyItem:1 1; take Gold 2000; {Page}");
        var before = Goods();
        // One line fails and the other never answers. The 21 seconds are long enough for the page
        // to give up waiting in both cases.
        foreach (var line in new[] { "off", "silent" })
        {
            game.Play($"server {line}; click chest1/buttonOpenOneByKey; run 21");
            Assert.True(IsTold("internet_required"));
            game.Play("click \"OK\"; server on; run 30");
        }
        // 10000 - 2000 = 8000 gold is short of the 8100 that ten openings cost.
        game.Play("click chest0/buttonOpenMultiByGem; run .5");
        Assert.Matches("^You need .* more", Visit.Notice);
        game.Play("press Escape; run .5");
        Assert.Equal(before, Goods());

        // As many recipes as the page of materials has places, so nothing more fits in. The
        // snapshot is taken again because the gift itself changed the goods.
        game.Play($"give Recipes:0 {Player.totalSlotMaterialUnlock}");
        before = Goods();
        game.Play("click chest1/buttonOpenOneByKey; run .5");
        Assert.Equal((TypeWindowInMainMenu.PopupFullSlot, before), (Front, Goods()));
        // Room is made again, so that the next refusal cannot be due to a full bag.
        game.Play("press Escape; run .5; take Recipes:0 5");

        before = Goods();
        (Catalogue.CratesDataDict[1].singleRateMaterials, Catalogue.CratesDataDict[1].singleRateRecipes) = ([], []);
        // With both lists empty there is nothing to draw. The script fails at the click, and the
        // key must still be there.
        Assert.Contains("did not open", Assert.Throws<SourceError>(() => game.Play("click chest1/buttonOpenOneByKey; run .5")).Message);
        Assert.Equal(before, Goods());
    }

    [Fact]
    public void The_wait_ends_before_the_players_eyes_and_a_free_chest_is_free_once()
    {
        game.Play($"give KeyItem:0 1; {Page}; expect chest0/timeToFree \"Free in 00:09:58\"; expect chest1/timeToFree \"Free in 23:59:58\"");
        // Five seconds short of the ten minutes the key is still offered. The run of 6 seconds
        // below crosses the end of the wait with the page open.
        Later("595 seconds");
        Assert.Equal(("OneByKey MultiByGem", false), (Offers(0), game.Shows("chestDot")));
        game.Play("run 6");
        Assert.Equal(("Free MultiByGem", true), (Offers(0), game.Shows("chestDot")));

        // The line drops right after the opening.
        game.Page<TabUiChest>().RegisterListener(EventID.OpenChest, static (_, _) => Web.Line = WebLine.Silent);
        // The listener silences the server during the opening, so the free opening has to be
        // recorded without another reply.
        game.Play($"click chest0/buttonFree; {Through}");
        Assert.Equal(("OneByKey MultiByGem", "10000 500 1"), (Offers(0), Paid));
        using var next = game.Restart(TimeSpan.FromMinutes(4));
        next.Play(Page);
        // Four of the ten minutes passed while the game was closed: 600 - 240 = 360, less the few
        // seconds since.
        Assert.InRange(next.Page<TabUiChest>().chestItems[0].totalTimeNeedToFree, 350, 360);
        Assert.Equal(1, Player.chestFreeOnday[0]);
    }

    [Fact]
    public void A_button_that_said_free_takes_nothing_whatever_is_heard_meanwhile()
    {
        game.Play($"give KeyItem:0 1; later 5 hours; {Page}");
        var page = game.Page<TabUiChest>();
        // The press is made while the chest is free. Then the page loses its connection and is
        // built anew, and the press must still count as free: the key stays and one free opening
        // is recorded.
        page.chestItems[0].buttonFree.Click();
        page.isHasConnections = false;
        page.InitData();
        game.Play(Through);
        Assert.Equal(("10000 500 1", 1), (Paid, Player.chestFreeOnday[0]));
    }

    /// <summary>
    /// In the case of the single key, a second opening would have to cost gold, so the amounts
    /// reveal it as well as the count of events does.
    /// </summary>
    [Theory]
    [InlineData("buttonFree", 1, 5, "10000 500 1"), InlineData("buttonOpenOneByKey", 1, 0, "10000 500 0")]
    [InlineData("buttonOpenMultiByKey", 10, 0, "10000 500 0"), InlineData("buttonOpenOneByGem", 0, 0, "9100 500 0")]
    public void A_button_that_is_pressed_twice_before_the_server_answers_opens_one_chest(string button, int keys, int hours, string left)
    {
        game.Play($"give KeyItem:0 {keys}; later {hours} hours; {Page}");
        var (page, openings) = (game.Page<TabUiChest>(), 0);
        page.RegisterListener(EventID.OpenChest, (_, _) => openings++);
        var pressed = page.chestItems[0].Object.Find(button)!.Get<Button>()!;
        // Both presses come without a step of the world between them, so no answer can arrive
        // before the second.
        pressed.Click();
        pressed.Click();
        game.Play(Through);
        Assert.Equal((1, left), (openings, Paid));
    }

    /// <summary>The button for gold comes where the one for the key or the free opening was, also for who has fought in between.</summary>
    [Theory, InlineData(1, 0, "buttonOpenOneByKey"), InlineData(0, 5, "buttonFree")]
    public void The_first_gold_after_openings_without_is_asked_for(int keys, int hours, string button)
    {
        game.Play($"give KeyItem:0 {keys}; later {hours} hours; {Page}; click chest0/{button}; {Through}; run .5");
        // The menu is opened anew, and the question must still come although the page that saw the
        // free opening or the key is gone.
        SampleMenu.Open(static () => { });
        game.Play($"run .5; {Page}; click chest0/buttonOpenOneByGem; run .5");
        Assert.Equal(("Open Wayside Crate?\n-900 :gold:", "10000 500 0"), (Visit.Notice, Paid));
        // A refusal does not count as consent, so the same question comes again. Only after a Yes
        // does the next opening go through unasked, from 9100 to 8200.
        game.Play("click \"No\"; run .5; click chest0/buttonOpenOneByGem; run .5; click \"Yes\"; wait openChest");
        Assert.Equal("9100 500 0", Paid);
        game.Play($"{Through}; run .5; click chest0/buttonOpenOneByGem; wait openChest");
        Assert.Equal("8200 500 0", Paid);
    }

    /// <summary>A wrong click cost a beginner 150 soul for something that he could wear a hundred levels later.</summary>
    [Fact]
    public void A_chest_for_later_says_so_before_soul_is_paid()
    {
        game.Play($"{Page}; click chest3/buttonOpenOneByGem; run .5");
        Assert.Contains("For about level 1", Visit.Notice);
    }

    [Fact]
    public void Much_soul_is_asked_for_each_time()
    {
        game.Play($"{Page}; click chest1/buttonOpenMultiByGem; run .5");
        Assert.Equal(("Open 10 × Snowed-in Trunk?\n-135 :soul:", "10000 500 0"), (Visit.Notice, Paid));
        game.Play("click \"No\"; run .5");
        Assert.Equal("10000 500 0", Paid);
        // Here a Yes does not last: the second large opening is asked about again, and the No
        // leaves 500 - 135 = 365.
        game.Play($"click chest1/buttonOpenMultiByGem{Agreed}; {Through}; run .5; click chest1/buttonOpenMultiByGem; run .5; click \"No\"; run .5");
        Assert.Equal("10000 365 0", Paid);
        // 15 soul is below the limit of 40, so this opens without a question: 365 - 15 = 350.
        game.Play("click chest1/buttonOpenOneByGem; wait openChest");
        Assert.Equal("10000 350 0", Paid);
    }

    [Fact]
    public void A_chest_says_when_it_is_free_again()
    {
        // Two of the three free openings of the day are used up, so the next one is the last and
        // the page must name tomorrow instead of a wait.
        Player.chestFreeOnday = [2];
        game.Play($"later 5 hours; {Page}; gone freeTomorrow; click chest0/buttonFree; {Through}; wait chest0/freeTomorrow; gone chest0/timeToFree");
        game.Play("later 1 day; gone freeTomorrow; wait chest0/buttonFree");
    }

    [Fact]
    public void The_wait_goes_on_while_the_page_is_away_and_its_reply_is_late()
    {
        // The server falls silent before the tab is shown again, so the free button has to come
        // from the time that was known earlier.
        game.Play($"later 14395 seconds; {Page}; click tabInventory; run 8; server silent; click tabChest");
        Assert.Equal("Free MultiByGem", Offers(0));
    }

    [Fact]
    public void The_dots_of_an_idle_menu_leave_no_garbage()
    {
        game.Play("give Recipes:6 1; give Recipes:37 1; run 1.1");
        // This first call also does any work that is done only once, so that the measured call
        // below shows the usual cost.
        Assert.False(WorkshopDots.IsAnyDue);
        var before = GC.GetAllocatedBytesForCurrentThread();
        _ = WorkshopDots.IsAnyDue;
        // The counter covers this thread alone, so work on other threads does not disturb the
        // result.
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    /// <summary>
    /// With 0 the chest is never free. With -1 there is no limit, and the 5 is where the loop
    /// stops.
    /// </summary>
    [Theory, InlineData(3, 3), InlineData(0, 0), InlineData(-1, 5)]
    public void A_day_has_so_many_free_openings(int perDay, int openings)
    {
        (Catalogue.CratesDataDict[2].freeTime, Catalogue.CratesDataDict[2].freePerDay) = (60, perDay);
        Player.chestFreeOnday = [0];
        game.Play(Page);
        var opened = 0;
        // Each round waits 61 seconds, one more than the chest needs, before the offer is looked
        // at again. The amounts afterwards show that every opening was free.
        for (Later("61 seconds"); opened < 5 && Offers(2).StartsWith("Free"); Later("61 seconds"), opened++) game.Play($"click chest2/buttonFree; {Through}");
        Assert.Equal((openings, "10000 500 0"), (opened, Paid));
    }

    /// <summary>The machine sleeps while the page is open, for some hours or into the next day.</summary>
    [Theory, InlineData(3, 13, "Free MultiByGem"), InlineData(3, 3, "OneByGem MultiByGem"), InlineData(1, 3, "Free MultiByGem")]
    public void A_page_that_stands_open_takes_no_money_for_what_is_free_by_then(int opened, int hours, string offers)
    {
        Player.chestFreeOnday = [opened];
        game.Play(Page);
        Assert.Equal("OneByGem MultiByGem", Offers(0));
        // Only the clock leaps and the page gets no steps meanwhile, as on a machine that sleeps.
        // After 13 hours a new day has begun and the three used openings no longer count; after 3
        // hours they still do.
        game.Calendar.Advance(TimeSpan.FromHours(hours));
        game.Play("run 3");
        Assert.Equal(offers, Offers(0));
    }

    [Fact]
    public void Free_openings_wait_for_the_server_which_is_asked_again()
    {
        // After five hours the chest would be free, but without the time of the server the page
        // shows neither a free button nor a wait.
        game.Play($"later 5 hours; server off; {Page}");
        Assert.Equal(("OneByGem MultiByGem", false), (Offers(0), game.Shows("timeToFree")));
        // The page does not notice the return of the line at once. It asks again between 9 and
        // 10.5 seconds later, which the two runs enclose.
        game.Play("server on; run 9");
        Assert.Equal("OneByGem MultiByGem", Offers(0));
        game.Play("run 1.5");
        Assert.Equal("Free MultiByGem", Offers(0));
    }

    [Fact]
    public void A_chest_without_prices_opens_with_keys_alone_and_each_tells_its_chances()
    {
        var chest = Catalogue.CratesDataDict[3];
        (chest.priceSingle, chest.priceMulti) = (new Item(), new Item());
        (chest.singleRateMaterials, chest.singleRateRecipes) = ([new(0, 50), new(1, 20)], [new(0, 10), new(37, 5), new(1, 15)]);
        game.Play(Page);
        // Without a price the buttons for money are gone, and without keys those for keys are
        // shown but cannot be used.
        Assert.Equal("OneByKey(off) MultiByKey(off)", Offers(3));
        game.Play("expect chest3/levelLabel \"For about level 2\""); // Five of its thirty recipes wait for level 64.
        game.Play("click chest3/buttonOdds; run 1");
        var lines = game.World.Scene.GetAll<ItemPercent>();
        // The rates add up to 100: materials 50 + 20, basic recipes 10 + 15, and 5 for the elite
        // one. The bars are measured against the largest share, so 25 / 70 gives 0.36 and 5 / 70
        // gives 0.07.
        Assert.Equal(["Materials 70.00% 1.00", "Basic Recipe 25.00% 0.36", "Elite Recipe 5.00% 0.07"],
            lines.Select(static line => $"{line.item.Text} {line.percent.Text} {line.bar.Amount:0.00}"));
        // The example in each line is its heaviest entry: material 0 with 50 against 20, and
        // recipe 1 with 15 against 10.
        Assert.Equal(["Materials:0", "Recipes:1", "Recipes:37"], lines.Select(static line => $"{line.example.ItemData?.type}:{line.example.ItemData?.id}"));
    }

    [Theory, InlineData(RarityType.ELITE, ""), InlineData(RarityType.UNIQUE, "skin-glow-unique"), InlineData(RarityType.RELIC, "skin-glow-relic")]
    public void The_show_has_the_chest_that_was_chosen_and_the_glow_of_its_find(RarityType rarity, string glow)
    {
        var (chest, recipe) = (Catalogue.CratesDataDict[2], AccessoriesHelper.GetItemsWithRarity(TypeResources.Recipes, rarity)[0]);
        (chest.singleRateMaterials, chest.singleRateRecipes) = ([], [new(recipe, 1)]);
        game.Play($"{Page}; click chest2/buttonOpenOneByGem{Agreed}; wait continue; owns Recipes:{recipe} 1");
        var shine = game.Page<ItemInChestUI>().skeletonSpecialItem;
        // A glow that is switched off may still carry a look, so it is read as empty unless its
        // object is active.
        Assert.Equal(("skin-chest-2", glow), (game.Page<OpenChestAnimController>().figure.Look, shine.Object.Active ? shine.Look : ""));
        // Single also proves that the opening was logged only once. The text ends with the number
        // of the chest, followed by the kind, id and rarity of the find.
        Assert.EndsWith($$"""OpenChestSingle_2","Param0":"Recipes","Param1":{{recipe}},"Param2":"{{rarity}}"}""",
            File.ReadLines(Path.Combine(DataFolder.Path!, "events.log")).Single(static line => line.Contains("OpenChest")));
    }

    /// <summary>The Old Boot asks for 2 Oak Resin and 3 Moss Wool.</summary>
    [Fact]
    public void A_find_says_what_it_lacks_and_is_made_and_worn_as_soon_as_it_can_be()
    {
        Hold(2, 6);
        // Three keys for three openings. One resin and nine wool leave the boot short of one resin
        // only.
        game.Play($"give KeyItem:2 3; give Recipes:37 7; give Materials:0 1; give Materials:1 9; {Page}");
        Open("Old Boot Recipe", "+15% move speed", "Still missing: Oak Resin 1/2", false);
        // Against the recipe's weight of 1 this makes resin all but certain. One piece is enough
        // to reach the 2 that the boot needs.
        Catalogue.CratesDataDict[2].singleRateMaterials = [new(0, 1_000_000)];
        Open("Oak Resin", "Needed for: Old Boot", "You can make it now.", true);
        game.Play("click makeIt; run .5; click btnGold; click \"Yes\"; wait btnWear; click btnWear; run .5");
        var made = Player.Inventory.accessories.Single();
        Assert.Equal((6, TypeWindowInMainMenu.Accessories), (made.idItem, Front));
        Assert.Contains(made.idOnInventory, GameManager.Instance.GetCurrDataPlayerCreated().IdAccessory);

        // The first boot used up 3 of the 9 wool, which leaves enough for another, so only resin
        // has to be given.
        game.Play("give Materials:0 2; click tabChest");
        Hold(2, 6);
        Open("Old Boot Recipe", "[8DD070]Combined with yours: +18% move speed[-]", "You have one. Two of a kind combine into a stronger one.", true);

        void Open(string name, string gain, string state, bool canMake)
        {
            game.Play($"click chest2/buttonOpenOneByKey; wait continue; run .4; expect nameItem \"{name}\"; expect gain \"{gain}\"; expect state \"{state}\"");
            Assert.Equal(canMake, game.Shows("makeIt"));
            // If the thing can be made the show stays open, because the caller goes on with a
            // click on makeIt.
            if (!canMake) game.Play(Through);
        }
    }

    /// <summary>The Bent Compass does two things.</summary>
    [Fact]
    public void A_recipe_tells_all_that_it_gives()
    {
        Hold(2, 20);
        game.Play($"{Page}; click chest2/buttonOpenOneByGem{Agreed}; wait continue; run .4");
        // The expected lines come from the properties of the accessory itself, so a recipe that
        // tells only its first gain fails.
        var gains = AccessoriesHelper.GetAccessoryData(20).listIdsPropertype.Select(static id => AccessoriesHelper.GetPropertyData(id).GetText(0));
        Assert.Equal(string.Join('\n', gains), game.Page<ControlUIOpenChest>().worth.gain.Text);
    }

    /// <summary>The Wolf Tooth is for level 1, the Old Boot for level 5, and what number 37 takes is not there.</summary>
    [Theory, InlineData(false, "Old Boot Recipe"), InlineData(true, "Wolf Tooth Recipe")]
    public void Of_ten_finds_the_best_that_can_be_made_is_laid_on_the_anvil_or_the_one_that_is_looked_at(bool looksAtTooth, string made)
    {
        var chest = Catalogue.CratesDataDict[2];
        (chest.multiRateMaterials, chest.multiRateRecipes) = ([], [new(2, 1), new(6, 1), new(37, 1)]);
        game.Play($"seed 7; give KeyItem:2 10; give Materials:0 9; give Materials:1 9; {Page}; click chest2/buttonOpenMultiByKey; wait continue; run 1");
        // Makes sure that the seed brought all three recipes. Without the tooth or the boot among
        // the finds the choice would prove nothing.
        Assert.Equal([2, 6, 37], Player.Inventory.recipes.Select(static entry => entry.idItem).Distinct().Order());
        var tooth = game.Page<ControlUIOpenChest>().multiItemData.FindIndex(static find => find.item.id == 2);
        // The finds lie in rows of five, 200 apart across and 184 down, beginning at -400 and 232.
        // Index 7 is the third in the second row, at 0 and 48.
        if (looksAtTooth) game.Play($"click {tooth % 5 * 200 - 400} {232 - tooth / 5 * 184}; run 1");
        game.Play("click makeIt; run .5");
        Assert.Equal(made, game.Page<CraftAccessoriesController>().txtName.Text);
    }

    /// <summary>The Old Boot asks for 2 Oak Resin and 3 Moss Wool.</summary>
    [Fact]
    public void Of_ten_finds_the_one_that_is_looked_at_says_what_it_lacks()
    {
        var chest = Catalogue.CratesDataDict[2];
        (chest.multiRateMaterials, chest.multiRateRecipes) = ([], [new(6, 1)]);
        game.Play($"give KeyItem:2 10; give Materials:0 1; give Materials:1 9; {Page}; click chest2/buttonOpenMultiByKey; wait continue; run 1");
        // All ten finds are the same recipe, so any cell will do, and the click at 200 and 48
        // meets the ninth. It makes the text take in the resin that was given while the show was
        // open.
        game.Play("expect state \"Still missing: Oak Resin 1/2\"; give Materials:0 1; click 200 48; run .1; expect state \"You can make it now.\"");
    }

    /// <summary>The way to the anvil appears where the page has a button that opens ten, and a finger may still be tapping there.</summary>
    [Fact]
    public void A_click_that_was_to_hurry_the_chest_does_not_take_its_finds_from_sight()
    {
        Hold(2, 6);
        // The first click comes as soon as the button appears and must be ignored. Half a second
        // later the same click counts.
        game.Play($"give KeyItem:2 1; give Materials:0 9; give Materials:1 9; {Page}; click chest2/buttonOpenOneByKey; wait makeIt; click makeIt; run .5");
        Assert.Equal(TypeWindowInMainMenu.PopupOpenChest, Front);
        game.Play("click makeIt; run .5");
        Assert.Equal(TypeWindowInMainMenu.Accessories, Front);
    }

    /// <summary>
    /// Only the lists for single openings are replaced. A tenfold opening draws from the multi
    /// lists and is not affected.
    /// </summary>
    static void Hold(int chest, int recipe) =>
        (Catalogue.CratesDataDict[chest].singleRateMaterials, Catalogue.CratesDataDict[chest].singleRateRecipes) = ([], [new(recipe, 1)]);

    /// <summary>Left alone it takes nearly three seconds, and ten take longer.</summary>
    [Theory]
    [InlineData("click 0 -200", "buttonOpenOneByGem"), InlineData("click 0 -200", "buttonOpenMultiByGem"), InlineData("press Escape", "buttonOpenOneByGem")]
    public void A_click_or_Escape_hurries_a_chest_and_shows_all_of_it(string haste, string button)
    {
        // The added gold pays for either button, so no case fails for want of money. That continue
        // is still gone shows that the chest was not finished before the haste.
        game.Play($"give Gold 50000; {Page}; click chest0/{button}; wait openChest; run .2; gone continue");
        var before = game.World.Clock.RealTime;
        game.Play($"{haste}; wait continue");
        Assert.InRange(game.World.Clock.RealTime - before, 0, .8);
        game.Play("run .2");
        // Haste shortens the show but must not drop finds: one cell for the small button, ten for
        // the large one.
        Assert.Equal(button.Contains("One") ? 1 : 10, game.World.Scene.GetAll<ItemInChestUI>().Count);
    }

    /// <summary>Two presses of a resting finger to a chest. The whole show takes nearly three seconds, and comes again only for what glows.</summary>
    [Theory, InlineData(RarityType.BASIC, 1.6), InlineData(RarityType.RELIC, 4)]
    public void Later_chests_are_quicker_and_open_and_close_in_one_place(RarityType rarity, double seconds)
    {
        var chest = Catalogue.CratesDataDict[1];
        (chest.singleRateMaterials, chest.singleRateRecipes) = ([], [new(AccessoriesHelper.GetItemsWithRarity(TypeResources.Recipes, rarity)[0], 1)]);
        game.Play($"give KeyItem:1 3; {Page}");
        // The place is looked up once and used for all presses, because the test is about a finger
        // that never moves from opening a chest to closing it.
        var place = Drive.PlaceOf(game.Find("chest1/buttonOpenOneByKey"));
        List<double> shows = [];
        for (var opened = 1; opened <= 3; opened++)
        {
            Tap("wait openChest");
            var begun = game.World.Clock.RealTime;
            game.Play("wait continue; run .1");
            shows.Add(game.World.Clock.RealTime - begun);
            // Too early to have been meant: it was to hurry the chest.
            Tap("run .4; wait continue");
            Tap("gone continue; run .3");
            Assert.Equal((TypeWindowInMainMenu.Accessories, $"10000 500 {3 - opened}"), (Front, Paid));
        }
        Assert.InRange(shows[0], 2.5, 4);
        // The bounds follow from the rarity: .8 to 1.6 seconds for a basic recipe, and 2 to 4 for
        // a relic, whose full show is played each time.
        Assert.All(shows.Skip(1), show => Assert.InRange(show, seconds / 2, seconds));

        void Tap(string then)
        {
            // Presses a point on the screen and not a named button, so that whatever lies there
            // receives it. The run in between lets the game see the press before the release.
            Input.Current.Press(place);
            game.Play("run .1");
            Input.Current.Release();
            game.Play(then);
        }
    }

    [Fact]
    public void Every_key_has_its_chest_on_the_page()
    {
        game.Play(Page);
        // Compares the names in order, so a key without a chest, a chest too many or a changed
        // order fails.
        Assert.Equal(Catalogue.DataKeyItemDataDict.Keys.Order().Select(static id => Localize.GetLocalizedString(Catalogue.CratesDataDict[id].name)),
            game.Page<TabUiChest>().chestItems.Select(static cell => cell.nameLabel.Text));

        game.Page<TabUiChest>().allIdIgnore = [0];
        // The cells are numbered by their place on the page. With crate 0 left out, chest0 is the
        // cell of the next crate.
        game.Play("click tabInventory; click tabChest; expect chest0/nameLabel \"Snowed-in Trunk\"");
    }

    /// <summary>"Open 1" beside "900" must not read as 1900.</summary>
    [Fact]
    public void In_every_language_the_sign_of_the_currency_parts_the_number_of_openings_from_the_price()
    {
        foreach (var language in LanguageManager.LanguageSupported)
        {
            game.Play($"language {language}; {Page}");
            var buttons = game.Page<TabUiChest>().chestItems.SelectMany(static cell => cell.Object.GetAll<Button>());
            Assert.All(buttons.Where(static button => button.Object.Name.EndsWith("Gem")), static button =>
            {
                // The last three labels of such a button are, in order, the words, the sign of the
                // currency and the price.
                var labels = button.Object.GetAll<Label>()[^3..];
                float X(int label) => button.Object.ToLocal(labels[label].Object.ToWorld(labels[label].Box.Centre)).X;
                // The box of the label may be wider than its text, so the end of the words is the
                // left edge of the box plus the width of the text.
                var endOfWords = X(0) - labels[0].Size.X / 2 + labels[0].TextSize.X;
                // The gap runs from there to the left edge of the sign, which is centred in its
                // box. Words that end at -30 and a sign 20 wide around 0 leave a gap of 20.
                Assert.InRange(X(1) - labels[1].TextSize.X / 2 - endOfWords, 6, 100);
                Assert.True(X(1) < X(2) && labels[1].Text.StartsWith(':'));
            });
            // Closes the page, so that the next round opens and lays it out in its own language.
            game.Play("press Escape; run .5");
        }
    }
}
