namespace Tavro.Tests;

/// <summary>The ways into the shop and back, and what its pages show.</summary>
public sealed class ShopTests : InMainMenu
{
    const TypeWindowInMainMenu TheShop = TypeWindowInMainMenu.Shop;

    /// <summary>Ten resin cost 600 gold, a card 15 soul, and the first bundle holds 600 gold.</summary>
    protected override void SetNumbers()
    {
        // The test of the full bag clicks the cells at these same indices, 1 and 7. Its 599 gold
        // and 14 soul are each one short of the prices set here.
        var design = ObjectDataManager.Instance;
        (design.listItemShopAccessories[1].price, design.listItemShopAccessories[7].price) = (Item.Gold(600), Item.Soul(15));
        // Two purchases of this bundle must therefore bring exactly 600 and then 1200 gold.
        design.listPackageData[0].allItem[0] = Item.Gold(600);
        Numbers.SetPacks();
        // Dearer than the 150 soul that the test of too little soul grants, so that pack-4 cannot
        // be paid at first.
        design.listItemShopTabStamina[4].price = 200;
    }

    static ControlUIShop Shop => UI.controlShop!;
    /// <summary>
    /// Single also fails when two pages are switched on at once, so each use checks that only one
    /// is seen.
    /// </summary>
    static TypeTabShop Page => Assert.Single(Wares.Shown<ContentTabShop>()).typeTabShop;
    static ControlUIBuyItems Suggestion => PopupManager.Instance.controlBuyItems!;

    /// <summary>
    /// Each row names the window to start from, the button in it and the tab it must lead to. An
    /// empty window means the bare main menu.
    /// </summary>
    [Theory]
    [InlineData("", "txtGem/plus", TypeTabShop.Soul), InlineData("", "txtSkip/plus", TypeTabShop.Skip)]
    [InlineData("", "txtStamina/plus", TypeTabShop.Stamina), InlineData("", "txtCoin/plus", TypeTabShop.Package)]
    [InlineData("Accessories", "Accessories/soul/plus", TypeTabShop.Soul), InlineData("Costume", "Costume/gold/plus", TypeTabShop.Package)]
    [InlineData("MapSelect", "MapSelect/stamina/plus", TypeTabShop.Stamina), InlineData("Update", "Update/gold/plus", TypeTabShop.Package)]
    [InlineData("Skill", "Skill/soul/plus", TypeTabShop.Soul), InlineData("PopupEnoughMaterial", "PopupEnoughMaterial/shop/button", TypeTabShop.Accessories)]
    public void A_way_leads_to_its_tab_and_back_and_the_tab_is_remembered(string window, string button, TypeTabShop tab)
    {
        // Leaves the shop on the investment tab, which no row expects. A way that merely opened
        // the last page would fail.
        Play("click shop; click tabInvesment; click Shop/close; run .5");
        if (window != "") Play($"open {window}");
        Play($"click {button}; run .5");
        Assert.Equal((TheShop, tab), (Visit.Window, Page));

        Play("click Shop/close; run .5");
        // Closing the shop gives back the window the player came from. PopupEnoughMaterial is the
        // exception: it does not return, and the menu is left bare.
        Assert.Equal(window is "" or "PopupEnoughMaterial" ? "None" : window, $"{Visit.Window}");
        // Opened without naming a tab, the shop must choose the last one by itself.
        Play("open Shop; run .5");
        Assert.Equal(tab, Page);
    }

    [Fact]
    public void A_window_that_was_opened_from_the_shop_leads_into_it_again_and_back()
    {
        // The way is shop, Accessories, and the shop again on the soul page. The cancelled order
        // in between must not disturb the way back.
        Play("click shop; click tabAccessories; open Accessories; click Accessories/soul/plus; click pack-0/buy; click Store/cancel; gone Store");
        Assert.Equal((TheShop, TypeTabShop.Soul), (Visit.Window, Page));
        // The first close uncovers Accessories and the second uncovers the shop, where tabSkip can
        // be clicked again.
        Play("click Shop/close; click Accessories/close; click tabSkip");
        Assert.Equal((TheShop, TypeTabShop.Skip), (Visit.Window, Page));
        // The two windows have opened each other, so this last close must end at the bare menu and
        // not go round once more.
        Play("click Shop/close; gone Shop/close");
        Assert.Equal(TypeWindowInMainMenu.None, Visit.Window);
    }

    [Fact]
    public void A_page_is_made_once_when_it_is_first_chosen_and_each_change_is_reported()
    {
        Play("click txtStamina/plus; click tabStamina; click tabSkip; click tabStamina; click Shop/close; click shop; run .3");
        // The argument true takes in pages that are switched off. Stamina was chosen several times
        // but is listed once, and the pages stand in the order in which they were first chosen.
        Assert.Equal([TypeTabShop.Stamina, TypeTabShop.Skip], Shop.Object.GetAll<ContentTabShop>(true).Select(static page => page.typeTabShop));
        var reports = File.ReadLines(Path.Combine(DataFolder.Path!, "events.log")).Where(static line => line.Contains("\"OpenShop\""));
        // The lines are compared in the order of the log. A line without "Skip" reads as Stamina
        // here, so a script with a third tab would need a finer test.
        Assert.Equal(["Stamina suggested", "Stamina", "Skip suggested", "Stamina suggested", "Stamina"],
            reports.Select(static line => (line.Contains("Skip") ? "Skip" : "Stamina") + (line.Contains("SuggestShop") ? " suggested" : "")));
    }

    [Fact]
    public void The_first_purchase_of_a_tab_ends_its_promise_and_the_keeper_thanks()
    {
        // One word for each pack shown. The first badge that is on wins, in the order x2, liked,
        // best, and a pack that lacks one of the last two objects counts as not having it.
        string Badges() => string.Join(' ', Wares.Shown<ItemUIShop>().Select(static pack =>
            pack.firstPurchaseObj.Active ? "x2" : pack.mostPopularObj is { Active: true } ? "liked" : pack.bestChoiceObj is { Active: true } ? "best" : "-"));
        Play("""click shop; expect pack-2/txtBonus "Bonus 15%" """);
        Play("""expect pack-2/txtValueBonus "+50"; expect pack-0/txtValueNobonus "60"; gone pack-0/txtBonus; gone pack-0/txtValue; run 2""");
        // The promise covers the bonus as well: (330 + 50) × 2 = 760.
        Play("""expect pack-2/firstPurchaseObj "First pack ×2: 760" """);
        Assert.Equal("x2 x2 x2 x2 x2 x2 x2", Badges());

        // The notice would cover the flight.
        Play("click pack-2/buy; click Store/buy; wait Shop/soul/sky/icon; patience 0; gone notice/text; run .6; gone notice/text; patience 1");
        Play("""expect notice/text "You bought: 760 :soul:."; gone Shop/soul/sky/icon; expect notice/frame/title "A fine choice" """);
        // One purchase takes x2 from all seven packs of the page, not only from the one bought,
        // and uncovers the badges beneath.
        Assert.Equal(("thank", "- - liked - - - best"), (Shop.stall.keeper.On(0)!.Name, Badges()));
        // The player had 950 soul, and 950 + 760 = 1710.
        Play("""expect Shop/soul/amount "1710"; expect words "All of this glows on the road, too. Here it only comes sooner." """);
        Play("""click "OK"; click "OK"; click "Go on"; click tabSkip; expect pack-1/txtName "A bundle" """);
        // The promise is kept for each currency apart: soul has used its own up, tickets have not.
        Assert.Equal("x2 x2 x2 x2 x2 x2 x2", Badges());
        Play("click tabStamina");
        // Nothing has been bought here, yet no x2 appears: stamina packs carry no such promise.
        Assert.Equal("- - liked - - - best", Badges());
    }

    [Fact]
    public void A_double_click_buys_one_pack()
    {
        // Bare positions hit whatever lies there at that moment, as a hasty finger does. Of three
        // clicks only the first may pay: 950 soul less 10 is 940.
        Play("click txtStamina/plus; run .5; click -160 0; click -160 0; run .4; click -160 0; owns Soul 940; owns Stamina 120");
        // Once the notice is gone the next click must buy again, so the block may not outlast the
        // purchase.
        Play("""click "OK"; gone notice/text; click pack-0/buy; owns Soul 930""");
    }

    /// <summary>Soul comes as 60, 130, 330, 470, 680, 890 and 1030; tickets as 10, 22, 58, 82 and more.</summary>
    [Theory]
    [InlineData(TypeResourcesValue.Soul, 50, 7, "60 140 330", 0), InlineData(TypeResourcesValue.Soul, 60, 7, "140 330 470", 0)]
    [InlineData(TypeResourcesValue.Soul, 800, 7, "470 680 890", 2), InlineData(TypeResourcesValue.Soul, 1000, 7, "470 680 890", null)]
    [InlineData(TypeResourcesValue.Soul, 1200, 7, "60 140 330", null), InlineData(TypeResourcesValue.Soul, 100, 2, "60 140 140", 1)]
    [InlineData(TypeResourcesValue.Skip, 11, 7, "22 58 82", 0), InlineData(TypeResourcesValue.Stamina, 6, 7, "20 50 100", 0)]
    public void The_suggestion_begins_with_the_first_pack_that_is_more_than_enough(TypeResourcesValue currency, int missing, int rows, string shown, int? lit)
    {
        // Keeps the first packs only: with 7 nothing is removed, with 2 the last five go.
        ObjectDataManager.Instance.listItemShopTabSoul.RemoveRange(rows, 7 - rows);
        PopupManager.Instance.OpenBuyItems(TypeResources.Resources, (int)currency, missing);
        var cells = Suggestion.listItems;
        // For 50 the 60 is enough and comes first; for exactly 60 it is not more than enough, so
        // 140 leads. For 800 the 890 fits, but three cells must be filled, so the row starts at
        // 470. For 1200 nothing suffices and it starts from the beginning.
        Assert.Equal(shown, string.Join(' ', cells.Select(static cell => cell.txtValue.Text)));
        // The frame is found by its position. Null means that it is off, while a frame that is on
        // but lies on no cell gives -1 and fails.
        Assert.Equal(lit, Suggestion.edge.Active ? cells.FindIndex(static cell => cell.Object.LocalPosition == Suggestion.edge.LocalPosition) : null);
    }

    [Fact]
    public void Too_little_soul_suggests_packs_and_too_little_gold_the_bundles()
    {
        Visit.SetCurrency(TypeResourcesValue.Soul, 150);
        Visit.SetCurrency(TypeResourcesValue.Gold, 0);
        Play("click txtStamina/plus; click pack-4/buy; wait suggestion/small");
        // The suggestion is told the whole price of 200, not the 50 that are missing.
        Assert.Equal((TypeTabShop.Soul, 200, "sorry"), (Suggestion.typeTabShop, Suggestion.requireValue, Shop.stall.keeper.On(0)!.Name));
        // The small cell holds the first pack above 200, which is 330 + 50, doubled as the first
        // purchase. So 150 + 760 − 200 = 710.
        Play("""click small/buy; click Store/buy; click "OK"; click "OK"; click "Go on"; click pack-4/buy; owns Soul 710; click "OK" """);

        Play("""click tabAccessories; click buttonBuyByIngameMoney; click "Yes"; run .5""");
        Assert.Equal((TheShop, TypeTabShop.Package), (Visit.Window, Page));
        Play("click Shop/close; gone Shop/close");
    }

    [Fact]
    public void A_thing_tells_of_itself_and_is_not_sold_into_a_full_bag()
    {
        Play("click shop; click tabAccessories; click buttonIcon");
        Assert.Equal((TypeWindowInMainMenu.PopupInfoItem, "Lamplighter's Key"), (Visit.Window, UI.popupInfoItem!.nameLabel.Text));
        Play("press Escape");
        var cells = Wares.Shown<ItemUIShopAccessories>();
        var (resin, recipe) = (cells[1], cells[16]);
        // A thing sold in a number shows the number, and a recipe shows the small icon in its
        // place.
        Assert.Equal(("x10", false), (resin.countLabel.Text, resin.iconAccessory.Object.Active));
        Assert.Equal((false, true), (recipe.countLabel.Object.Active, recipe.iconAccessory.Object.Active));

        while (!Profile.Inventory.isFullMaterial) Play("give Materials:7 99");
        // One button asks for gold and the other for real money. Both must stop at the full bag.
        foreach (var button in new[] { resin.buttonBuyByIngameMoney, recipe.buttonBuyByMoney })
        {
            var gold = ResourcesUtil.Instance.GetResourceGold();
            game.Click(button);
            // No dialog of the store may be open: the bag is looked at before any money is asked
            // for.
            Assert.Equal((TypeWindowInMainMenu.PopupFullSlot, null), (Visit.Window, StandInDialog.Current));
            Play($"owns Gold {gold}; owns Materials:0 0; press Escape");
        }
        // One gold short, with the bag still full. The question about bundles shows that missing
        // gold is noticed before missing room.
        Visit.SetCurrency(TypeResourcesValue.Gold, 599);
        game.Click(resin.buttonBuyByIngameMoney);
        Assert.Equal((TheShop, UtilityGame.AskForBundles), (Visit.Window, Visit.Notice));

        Play("""click "No" """);
        // The card needs no room among the materials, so it is sold although the bag is full.
        game.Click(cells[7].buttonBuyByIngameMoney);
        Assert.Equal(UtilityGame.BuyPackageComplete, Visit.Notice);

        Play("""click "OK" """);
        Visit.SetCurrency(TypeResourcesValue.Soul, 14);
        game.Click(cells[7].buttonBuyByIngameMoney);
        // As with the stamina pack, the whole price is handed on: 15, and not the one soul that is
        // missing.
        Assert.Equal((PopupType.BuyItem, 15), (PopupManager.Instance.currentPopup, Suggestion.requireValue));
    }

    [Fact]
    public void Without_the_store_s_prices_the_designed_ones_are_shown()
    {
        IAPManager.Instance.localPrices.Clear();
        // Each page writes the designed price in its own way, with the dollar sign before it,
        // after it or left out.
        Play("""click shop; expect pack-2/buy "$4.99"; click tabPackage; expect rightGroup/buy "$1.99"; click tabInvesment; expect buyButton "0.99" """);
        Play("""click tabAccessories; expect buttonBuyByMoney "6.99$" """);
    }

    [Theory]
    [InlineData("drag 300 0 to 150 0", 1), InlineData("drag 300 0 to 220 0", 0), InlineData("drag 150 0 to 400 0", 0)]
    [InlineData("click btnRight; click btnRight; run 1; drag 0 0 to 150 0", 1), InlineData("click btnRight; drag 300 0 to -200 0", 1)]
    [InlineData("repeat 5; drag 400 50 to 200 50; run .5; end", 4), InlineData("click btnRight; click btnLeft", 0)]
    public void The_bundles_turn_by_one_page_and_come_to_rest(string hand, int page)
    {
        // A pull of 150 turns the page and one of 80 springs back. Five pulls from page 0 still
        // end at 4, the last page.
        Play($"click txtCoin/plus; run .5; {hand}; run 1");
        var (strip, cells) = (Wares.Shown<PackageUIController>()[0], Wares.Shown<ItemUIPackage>());
        // A page is 868 wide, so page 1 rests at -868 and page 4 at -3472.
        Assert.Equal((TheShop, page, -868f * page), (Visit.Window, strip.pointSelect.Chosen, strip.conten.LocalPosition.X));
        Assert.Equal((page > 0, page < 4), (strip.btnLeft.Active, strip.btnRight.Active));
        // Only the bundle at rest shows its price side. Its neighbours must have theirs switched
        // off.
        Assert.Equal([page], cells.Where(static cell => cell.rightGroup.Active).Select(static cell => cell.data!.id));
        // The last bundle is filled in only when the strip gets there, not when the page opens.
        Assert.Equal(page == 4, cells[4].isInit);
    }

    [Fact]
    public void No_swipe_begins_right_after_a_click_on_an_arrow()
    {
        Play("click txtCoin/plus; click btnRight");
        var strip = Wares.Shown<PackageUIController>()[0];
        // No time has run since the click, so the strip is still turning by the arrow. After .3
        // more it takes a swipe again.
        Assert.False(strip.WantsDrag(new(100, 0)));
        Play("run .3");
        Assert.True(strip.WantsDrag(new(100, 0)));
    }

    [Theory]
    [InlineData("English"), InlineData("German"), InlineData("Spanish")]
    public void The_tabs_fill_their_row_and_no_caption_gets_small(string language)
    {
        Play($"language {language}; click shop; run .5");
        var tabs = Wares.Shown<TabShopData>();
        // The tabs share the 868 of the row whatever the language, with half a unit allowed for
        // rounding.
        Assert.Equal(868, tabs.Sum(static tab => tab.Get<Widget>()!.Size.X), .5);
        // Width of the button over the width its caption would like: at .85 a caption of 100 has
        // 85 to fit in, and above 1.3 the tab would look empty.
        Assert.All(tabs, static tab => Assert.InRange(tab.btnName.Size.X / tab.CaptionWidth, .85, 1.3));
    }

    [Fact]
    public void A_bundle_is_sold_again_and_again_also_in_its_own_window()
    {
        // So much spent brings its own notices and gifts. They are cleared away, and the gold set
        // to 0, before the bundles are counted.
        GameCounter.Instance.AddSpendLocalMoney(10_000);
        Play("""click "OK"; click "Go on"; run .5""");
        Visit.SetCurrency(TypeResourcesValue.Gold, 0);
        Play("""click txtCoin/plus; expect leftGroup/txtName "First-Day Bundle"; expect goods/txtValue "600"; click rightGroup/buy; click Store/buy""");
        // The first is bought on the strip, the second in the window that opens from the left side
        // of the same bundle.
        Play("""click "Go on"; owns Gold 600; click leftGroup; click PackageInfo/buy; click Store/buy; click "Go on"; owns Gold 1200; run .5""");

        var window = UI.controlPackageInfo!;
        window.SetSkin("1:1~0:2:3");
        Assert.Equal([2, 3], window.grid.Cells<ItemGiftCode>().Select(static cell => cell.ItemData!.value));
        // Turns the window from an offer into a receipt. Its button then only closes, so no order
        // may reach the store.
        window.UpdateState(false);
        Play("""expect txtLabel "You received:"; expect PackageInfo/buy "OK"; click PackageInfo/buy; run .5""");
        Assert.Equal((TheShop, null), (Visit.Window, StandInDialog.Current));
    }

    [Fact]
    public void Side_tabs_show_one_page_at_a_time()
    {
        var tabs = Templates.Current.Find("Gallery/SideShop")!.Copy(UI.Object).GetAll<ItemTabLeftShop>();
        // The scale of each tab, with a star where its content is switched on. One string thus
        // shows both that one tab stands out and that it is the one with the page.
        string Look() => string.Join(' ', tabs.Select(static tab => $"{tab.Object.LocalScale.X}{(tab.conten.Active ? "*" : "")}"));
        Play("run .1");
        Assert.Equal("1.06* 0.95 0.95 0.95", Look());
        ShopController.Instance.controller.Select("stamina");
        // No time runs after Select: the old page goes and the new one comes within the same call.
        Assert.Equal("0.95 1.06* 0.95 0.95", Look());
    }
}
