/*
 * Follows a costume from the store to the hero's back: prices, the question before a purchase, the
 * wardrobe, the detail window, the collection and the shop's own page. Most tests begin with Come,
 * which starts a Visit and sets two known prices, then mix scripted clicks with direct calls on
 * the controls. Ownership lives in Manager and the purse in the resources, so a test checks these
 * as well as what is drawn. The last test uses a SampleGame instead and shows the shop page by
 * itself.
 */
using static Tavro.Tests.Books;
using static Tavro.Tests.Growth;
using static Tavro.Tests.Visit;

namespace Tavro.Tests;

/// <summary>Here Rowan's costume 0 costs 20 soul and 1 costs 60; 3, 2, 6 and 7 cost more, and 4 and 5 are won.</summary>
public sealed class CostumeTests
{
    static ControlCostume Costumes => UI.controlUICostum!;
    /// <summary>
    /// The list of hero 0, Rowan, in the order in which the costumes came to him.
    /// </summary>
    static List<int> Owned => Manager.dataPlayerCreated.dataSkinHeroes.GetDataSkinHero(0).ownedSkinsId;

    /// <summary>
    /// The ids of the store's cards in the order of the page, so a test sees both what is sold and
    /// where it stands.
    /// </summary>
    static string OnSale => string.Join(' ', Costumes.store.Object.GetAll<ItemStoreCostume>().Select(static cell => cell.skinData.Id));

    static Visit Come(int level = 8, Action? before = null)
    {
        // The action goes to the Visit, while the prices are set after it was built. They
        // therefore hold whatever the action did, and are in place before a test opens the store.
        var visit = new Visit(level, before);
        (Design.GetSkinData(0, 0)!.Soul, Design.GetSkinData(0, 1)!.Soul) = (20, 60);
        return visit;
    }

    [Fact]
    public void A_costume_is_paid_once_after_a_yes_moves_to_the_wardrobe_and_is_worn_at_once()
    {
        using var visit = Come();
        SetCurrency(TypeResourcesValue.Soul, 160);
        visit.Play("open Costume; click tabWardrobe; wait wardrobe/notiNone; click tabStore; click itemStore1/buy1Obj; click \"No\"; owns Soul 160");
        // 4 and 5 are missing because they are won and not sold.
        Assert.Equal("1 0 3 2 6 7", OnSale);

        visit.Play("click itemStore1/buy1Obj");
        Assert.Equal("Buy this costume: Harvest Hand?\n-60 :soul:", Notice);
        PopupManager.Instance.controlNotification!.ClickBtnYes();
        Assert.Equal(UtilityGame.NotificationBuySkinSucces, Notice);
        // The card has not heard of the purchase yet.
        PopupManager.Instance.CloseAllPopups();
        // Called directly, since the card still shows the costume just bought. No second question
        // may appear, and the 100 soul left from 160 show that 60 were paid only once.
        Costumes.store.itemStore1.BuyGem();
        Assert.Null(Notice);

        // With costume 1 gone, Red Cape, number 0, moves up into the first card.
        visit.Play("owns Soul 100; expect wardrobe/txtName \"Harvest Hand\"; gone notiNone; click tabStore; expect itemStore1/txtName \"Red Cape\"");
        Assert.Equal([1], Owned);
        Assert.Equal((1, 1), (Manager.currentDataPlayer.activeSkinId, MainMenuController.Instance!.Figure.SkinId));
        visit.Play("run .1");
        Assert.Equal("Skin/Face1/skin_0_1", UI.controlUIPlayer.face.Image!.Name);
    }

    [Fact]
    public void Too_little_soul_buys_nothing_before_or_after_the_question()
    {
        using var visit = Come();
        // One less than the price of 60, so the click leads to the hint about the missing soul and
        // no question is asked.
        SetCurrency(TypeResourcesValue.Soul, 59);
        visit.Play("open Costume; click itemStore1/buy1Obj");
        Assert.Equal((null, "You need 1 :soul: more."), (Notice, Missing));
        // The purse holds 60 when the question opens and 30 when it is answered. The yes must
        // check the price again, or it would sell for too little.
        visit.Play("press Escape; give Soul 1; click itemStore1/buy1Obj; take Soul 30; click \"Yes\"; owns Soul 30");
        Assert.Equal((PopupType.BuyItem, 0), (PopupManager.Instance.currentPopup, Owned.Count));
    }

    [Fact]
    public void The_detail_steps_through_the_store_and_closes_when_its_costume_is_bought()
    {
        using var visit = Come();
        // The first costume has no way back. From Red Cape the steps follow the store's order 1 0
        // 3 2, so two clicks on next reach number 2, Wyrm Hunter.
        visit.Play("""
            open Costume; click closer; gone SkinEquip/btnBack; press Escape; click "Red Cape"; click btnNext; click btnNext
            expect SkinEquip/txtName "Wyrm Hunter"; click SkinEquip/forMoney; click Store/buy; click "OK"; run 1
            """);
        visit.Play("click \"OK\"; click \"Go on\"; run 1"); // A first purchase begins the membership, with its gift.
        Assert.Equal((TypeWindowInMainMenu.Costume, "1 0 3 6 7", "skin-0-2"), (Window, OnSale, UI.controlUIEquip!.character.Shown!.anim!.Look));
        Assert.Equal([2], Owned);

        // A late click on the window that still shows it.
        UI.controlUIEquip.BuyIap();
        visit.Play("run 1; gone Store/buy");
    }

    [Theory]
    [InlineData(0, 0, "Info", null)]
    [InlineData(0, 900, ":soul: 900", null)]
    [InlineData(3.99f, 900, null, ":soul: 900")]
    public void A_costume_offers_the_prices_that_it_has(float dollars, int soul, string? only, string? ofTwo)
    {
        using var visit = Come();
        (Design.GetSkinData(0, 1)!.Price, Design.GetSkinData(0, 1)!.Soul) = (dollars, soul);
        visit.Play("open Costume");
        var prices = Costumes.store.itemStore1.prices;
        // With a single price only the first button is seen, with both prices the pair for two.
        // Without a price the first button says "Info" and its click tells how the costume is won.
        Assert.Equal((only, ofTwo), (Seen(prices.txtBuy1Price) ? prices.txtBuy1Price.Text : null, Seen(prices.txtBuy2Soul) ? prices.txtBuy2Soul.Text : null));
        visit.Play(only is null ? "click itemStore1/forSoul" : "click itemStore1/buy1Obj");
        Assert.Equal(soul == 0 ? UtilityGame.NotiRequireLevelGetSkin : "Buy this costume: Harvest Hand?\n-900 :soul:", Notice);
    }

    /// <summary>The detail steps from costume to costume with the same buttons.</summary>
    [Fact]
    public void Only_a_price_above_the_purse_greys_its_button()
    {
        using var visit = Come();
        var (dear, given) = (Design.GetSkinData(0, 1)!, Design.GetSkinData(0, 2)!);
        (dear.Price, dear.Soul, given.Price, given.Soul) = (0, 900, 0, 0);
        SetCurrency(TypeResourcesValue.Soul, 50);
        visit.Play("open Costume");
        var prices = Costumes.store.itemStore1.prices;
        bool IsGrey() => prices.txtBuy1Price.GetInParents<Button>()!.LooksOff;
        Assert.True(IsGrey());
        prices.Show(given);
        Assert.False(IsGrey());
        prices.Show(dear);
        Assert.True(IsGrey());
        // Now 950 soul are there for a price of 900, and the button must notice without another
        // call of Show.
        visit.Play("give Soul 900; run .1");
        Assert.False(IsGrey());
    }

    [Fact]
    public void The_wardrobe_dresses_the_hero_in_its_own_costumes_only()
    {
        using var visit = Come(before: static () =>
        {
            Manager.SetSkinOwned(1, 0);
            // Given in falling order, so that the sorted wardrobe cannot come from the order of
            // purchase. Number 5 stays out, and with all the others owned the store is empty.
            foreach (var id in new[] { 7, 6, 4, 3, 2, 1, 0 }) Manager.SetSkinOwned(0, id);
        });
        // The first click dresses Rowan in costume 0, whose button then changes, so the second
        // click lands on costume 1.
        visit.Play("open Costume; wait store/notiNone; gone itemStore1; click tabWardrobe; click equipButton; click equipButton");
        var cells = Costumes.wardrobe.content.Cells<ItemWardrobeCostume>().ToList();
        // Hero and costume in one number: 10 is costume 0 of hero 1, Brunna, and stands after
        // Rowan's own.
        Assert.Equal("0 1 2 3 4 6 7 10", string.Join(' ', cells.Select(static cell => 10 * cell.skinData.PlayerId + cell.skinData.Id)));
        Assert.Equal([cells[1]], cells.Where(static cell => cell.unEquipButton.Active));
        Assert.Equal((false, "Only for Brunna", 1), (cells[^1].equipButton.Active, cells[^1].owner.Text, MainMenuController.Instance!.Figure.SkinId));
        visit.Play("click tabStore; run .1");
        Assert.Equal("skin-0-1", Assert.Single(Costumes.store.owner.Object.GetAll<Skeleton>()).Look);
        visit.Play("click tabWardrobe; click unEquipButton; gone unEquipButton");
        // Eight cells, but Brunna's offers no button to Rowan, which leaves seven. -1 means that
        // no costume is worn.
        Assert.Equal((-1, 7), (Manager.currentDataPlayer.activeSkinId, cells.Count(static cell => cell.equipButton.Active)));
    }

    [Fact]
    public void All_costumes_can_be_looked_at_but_not_bought_there()
    {
        using var visit = Come();
        visit.Play("open Costume; click tabCollection; run .5");
        // Scrolled to the end, because the costume clicked next is the last one and has no next
        // button.
        Costumes.collecttion.GetInChildren<ScrollView>()!.Reached = 1;
        visit.Play("""
            click "Lady of the Moon"; expect heroName "Ondine"; gone SkinEquip/btnNext; gone SkinEquip/buy1Obj; gone SkinEquip/buy2Obj
            repeat 8; click btnBack; end; expect heroName "Sylas"
            """);
        // Eight steps back cross from Ondine to the hero before her: skin-3-7 is costume 7 of hero
        // 3. A single skeleton shows that no earlier figure was left standing.
        Assert.Equal("skin-3-7", Assert.Single(UI.controlUIEquip!.character.Object.GetAll<Skeleton>()).Look);
        visit.Play("press Escape; wait \"Lady of the Moon\"");
    }

    /// <summary>The fair's stall sells costume 4, whoever the hero is.</summary>
    [Fact]
    public void Who_looks_at_a_costume_is_led_to_where_it_can_be_had()
    {
        using var visit = Come(69, static () => Manager.SetSkinOwned(0, 2));
        // An end far ahead keeps the fair running, and CheckSeasons must follow for the hub to
        // take it in. Harvest Night is left alone, so its button only leads to a notice.
        Design.seasonNoel.end = "99990101000000";
        Hub.CheckSeasons();
        visit.Play("""
            open Costume; click tabCollection; click "Snow Day"; expect source/place "Midwinter Fair"; click btnNext; expect source/place "Harvest Night"
            click source/go; run .3; wait "This festival is not on now."; click btnBack; click source/go; run 1; wait Shop/wrapContent; press Escape; run 1
            repeat 2; click btnBack; end; expect source/place "Wardrobe"; click source/go; run 1; expect wardrobe/txtName "Wyrm Hunter"
            click tabCollection; click "Red Cape"; expect source/place "Shop"; click source/go; click SkinEquip/buy1Obj; run .3
            """);
        Assert.Equal("Buy this costume: Red Cape?\n-20 :soul:", Notice);
    }

    [Fact]
    public void The_shops_page_marks_only_what_was_really_bought()
    {
        using var game = new SampleGame(new(Level: 8));
        game.Play("show UI/Shop/Skin; run 1; expect tried \"Harvest Hand\"");
        var cells = UI.Object.GetInChildren<TabSkinController>()!.skinsItem.ToList();
        string Ticked() => string.Join(' ', cells.Where(static cell => cell.tickObj.Active).Select(static cell => cell.skinData.Id));
        // What is not owned yet comes first; 2, 4 and 5 are owned and stand at the end.
        Assert.Equal([1, 0, 3, 6, 7, 2, 4, 5], cells.Select(static cell => cell.skinData.Id));

        // A purchase for money is begun and given up; another one, for soul, must not complete it.
        cells[3].prices.ClickMoney();
        game.Play("wait Store/buy; press Escape; gone Store; run 1");
        PopupManager.Instance.CloseAllPopups();
        game.Play("click \"Night Watch\"; click buy1Obj; click \"Yes\"; expect tried \"Harvest Hand\"; click \"OK\"");
        // The buy button that is clicked belongs to the first card, so Harvest Hand, number 1, is
        // bought although Night Watch was chosen before. Number 6, whose purchase for money was
        // given up, must not be ticked.
        Assert.Equal("1 2 4 5", Ticked());

        game.Play("click unequipButton; click equipButton; click \"Night Watch\"; expect tried \"Night Watch\"");
        Assert.Equal([cells[0]], cells.Where(static cell => cell.unequipButton.Active));
        // Trying on Night Watch changes the figure on the page, but not what the hero wears.
        Assert.Equal(1, Manager.currentDataPlayer.activeSkinId);

        Owned.Remove(4);
        cells[0].GetInParents<TabSkinController>()!.ReloadUIBuyCompleted(4);
        // No longer owned, number 4 disappears from the page, while the other seven cells stay.
        Assert.Equal([4], cells.Where(static cell => !Seen(cell)).Select(static cell => cell.skinData.Id));
        Assert.Empty(game.Faults);
    }
}
