/*
 * Plays the page where one accessory is used up for a chance to raise another with the same id,
 * from laying them out through price, question and server reply to the show and its verdict. Many
 * tests start with Lay, which stocks the inventory, opens the page and fills the places, then
 * click on by script and compare the text of Goods(). Where the outcome matters they first write
 * the chance into the shared upgrade table, 1 to succeed and 0 to fail, so that it does not hang
 * on the draw.
 */
using Tavro.DevTools;
using static Tavro.Tests.WorkshopGame;

namespace Tavro.Tests;

/// <summary>Here a first level costs 150 gold and the third 450 gold or 15 soul.</summary>
public sealed class CombineTests : IDisposable
{
    /// <summary>
    /// Script pieces put into longer lines. Page must run after the goods are given and the table
    /// is changed, as the tests do, so that the page opens on them.
    /// </summary>
    const string Page = "open Accessories; click tabCombine", Yes = "click \"Yes\"";

    readonly SampleGame game = Begin();

    /// <summary>
    /// Prices are indexed by the level the accessory has before it is raised: entry 0 pays for +0
    /// to +1, entry 2 for +2 to +3. Starting from 10000 gold and 500 soul, a try at +2 therefore
    /// leaves 9550 gold or 485 soul.
    /// </summary>
    public CombineTests()
    {
        var basic = AccessoriesHelper.GetUpgradeAccessoryData(RarityType.BASIC);
        (basic.goldPrices[0].value, basic.goldPrices[2].value, basic.soulPrices[2].value) = (150, 450, 15);
    }

    public void Dispose() => game.Dispose();

    CombineAccessoryController Altar => game.Page<CombineAccessoryController>();

    string Listed => string.Join(' ', Altar.dataAccessory.Select(static entry => $"{entry.idItem}+{entry.level}"));

    /// <summary>
    /// Returns the table's own entry and not a copy, so setting its rate changes the chance the
    /// altar uses. The index is the level before raising.
    /// </summary>
    static RateItem RateOfLevel(int level) => AccessoriesHelper.GetUpgradeAccessoryData(RarityType.BASIC).combineRate[level];

    /// <summary>
    /// Takes the last accessory in the inventory as the one just added, so it relies on new ones
    /// going to the end. The object returned is the inventory's own, which lets a test read its
    /// level after the combining.
    /// </summary>
    static ItemDistinc Give(int id, int level)
    {
        Owned.AddResource(TypeResources.Accessory, id, 1, false);
        Owned.GetResourceAccessory()[^1].level = level;
        return Owned.GetResourceAccessory()[^1];
    }

    /// <summary>
    /// Compares by reference, since the tests hold several accessories with the same id.
    /// </summary>
    void Choose(ItemAccessories accessory) => game.Click<ItemAccessoryUI>(cell => cell.item == accessory);

    (ItemDistinc Main, ItemDistinc Copy) Lay(int level, int levelOfCopy, string help = "")
    {
        // The order of clicks decides the roles: the first accessory chosen is the one to be
        // raised, the second the one used up. The help, a card or crystal such as "Cards:0", is
        // given before the page opens and laid last.
        var (main, copy) = (Give(6, level), Give(6, levelOfCopy));
        game.Play(help == "" ? Page : $"give {help} 1; {Page}");
        Choose(main);
        Choose(copy);
        if (help != "") game.Click<ItemStackUI>(static _ => true);
        return (main, copy);
    }

    /// <summary>
    /// On success the main one gains a level, whatever the copy's level, and the copy and the help
    /// are gone. On failure it drops a level, though not below 0, unless a card holds it. Cards:1
    /// also pays materials, more for a higher copy, and with Cards:5 both accessories remain. The
    /// price follows the main one's level, so 0 with a +4 copy costs 150. The crystal's row has a
    /// rate below zero because a crystal adds to it.
    /// </summary>
    [Theory]
    [InlineData(2, 0, "", 1f, "gold 9550, soul 500, Accessory 6+3")]
    [InlineData(2, 0, "Cards:2", 1f, "gold 9550, soul 500, Accessory 6+3")]
    [InlineData(2, 5, "Cards:1", 1f, "gold 9550, soul 500, Accessory 6+3")]
    [InlineData(2, 0, "", 0f, "gold 9550, soul 500, Accessory 6+1")]
    [InlineData(0, 4, "", 0f, "gold 9850, soul 500, Accessory 6")]
    [InlineData(2, 0, "Crystals:0", -.05f, "gold 9550, soul 500, Accessory 6+1")]
    [InlineData(2, 0, "Cards:0", 0f, "gold 9550, soul 500, Accessory 6+2")]
    [InlineData(2, 0, "Cards:1", 0f, "gold 9550, soul 500, Accessory 6+2, Materials 0x1, Materials 1x1")]
    [InlineData(2, 2, "Cards:1", 0f, "gold 9550, soul 500, Accessory 6+2, Materials 0x3, Materials 1x4")]
    [InlineData(2, 1, "Cards:5", 0f, "gold 9550, soul 500, Accessory 6+1, Accessory 6+2")]
    public void Each_outcome_takes_and_gives_its_due_and_tells_it_no_sooner_than_the_altar(int level, int levelOfCopy, string help, float rate, string goods)
    {
        RateOfLevel(level).rate = rate;
        var (main, _) = Lay(level, levelOfCopy, help);
        var (stats, told) = (Altar.txtStatBeforeCombine.Text, 0);
        // Registered after Lay, so that told counts what the combining itself announces and
        // nothing from laying things out.
        Altar.RegisterListener(EventID.ChangeAccessoryEquipped, (_, _) => told++);
        game.Play($"click btnGold; {Yes}; run 2.5; press Escape; click -528 220");
        // Part way through the show the goods have already changed, while the page still shows the
        // old stats and no verdict. Escape and the click elsewhere must neither close the page nor
        // cut the show short.
        Assert.Equal((TypeWindowInMainMenu.Accessories, goods), (Front, Goods()));
        Assert.Equal((stats, false), (Altar.txtStatBeforeCombine.Text, game.Shows("verdict") || game.Shows("iconBottom")));
        Assert.Equal((1, help == "" ? "combine_2" : "combine_3"), (told, Altar.combineAccessorySpineController.anim.On(0)!.Name));
        // The expected verdict comes from the level before and after: a failure at 0 counts as
        // held, since there is no level to lose.
        var verdict = main.level > level ? "combine_succeeded" : main.level < level ? "combine_fell" : "combine_held";
        game.Play($"expect verdict \"{UtilityGame.Format(Localize.GetLocalizedString(verdict), "Old Boot", main.level)}\"; gone block; run .5");

        // Materials open a window of their own over the page, so the Escape below closes that one
        // and leaves Accessories in front; without materials it closes the page.
        Assert.Equal(goods.Contains("Materials") ? TypeWindowInMainMenu.ShowItems : TypeWindowInMainMenu.Accessories, Front);
        Assert.Equal((true, false), (Altar.tabAccessory.isSelect, game.Shows("iconTop") || game.Shows("btnGold")));
        Assert.Equal(Player.Inventory.accessories, Altar.dataAccessory);
        game.Play("press Escape; run .5");
        Assert.Equal((goods.Contains("Materials") ? TypeWindowInMainMenu.Accessories : TypeWindowInMainMenu.None, goods), (Front, Goods()));
        Assert.Empty(game.Faults);
    }

    [Fact]
    public void A_crystal_adds_its_share_to_the_chance_that_is_shown_and_rolled()
    {
        RateOfLevel(2).rate = .539f;
        var (main, _) = Lay(2, 0, "Crystals:2");
        game.Play("expect txtSuccessRate \"Chance: 53% [08ff00]+ 20%[-]\"");
        // A second generator with the same seed foretells each roll: .539 plus the crystal's .2
        // makes .739, shown as 53% because the fraction is cut off. This holds as long as each
        // Combine draws exactly one number, so the seed is set after the page has been laid out.
        var draws = new Random(7);
        RandNumber.Seed(7);
        for (var turn = 0; turn < 60; turn++)
        {
            (main.level, Altar.item2) = (2, Give(6, 0));
            // Called directly, past the button and the question. The level and the copy are
            // renewed each turn, while the crystal stays laid from the start.
            Altar.Combine();
            Assert.Equal(draws.NextDouble() <= .739 ? 3 : 1, main.level);
        }
    }

    [Fact]
    public void Cut_off_the_player_has_the_price_or_the_outcome()
    {
        RateOfLevel(2).rate = 1;
        Lay(2, 0, "Crystals:1");
        // The price of 15 soul and the raised level must be found together, with the copy and the
        // crystal gone, even though the game is cut off after the yes.
        Assert.Equal("gold 10000, soul 485, Accessory 6+3", game.CutOff($"click btnGem; {Yes}"));
    }

    [Fact]
    public void A_window_that_is_taken_away_in_the_show_comes_back_free()
    {
        RateOfLevel(2).rate = 1;
        Lay(2, 0);
        game.Play($"click btnGold; {Yes}; run 1");
        // Closes the page in the middle of the show. The later steps succeed only if nothing of it
        // lingers: the raised accessory can be laid again, and Escape closes the page.
        SceneMainMenu.controls!.controlsUI.controllerPanel.CloseToNonePopup();
        game.Play("run 1; open Accessories; click \"+3\"; wait iconTop; run 5; press Escape");
        Assert.Equal((TypeWindowInMainMenu.None, "gold 9550, soul 500, Accessory 6+3"), (Front, Goods()));
    }

    [Fact]
    public void Two_fingers_on_both_prices_are_asked_for_one()
    {
        Lay(2, 0, "Cards:0");
        // Each finger has its own number. Both are down for a few steps before either is lifted,
        // so both buttons are held at once, and a single question, for gold, must result.
        Input.Current.Press(Drive.PlaceOf(Altar.gridButton.btnGold.Object), 1);
        Input.Current.Press(Drive.PlaceOf(Altar.gridButton.btnGem.Object), 2);
        game.World.Step(3);
        Input.Current.Release(1);
        Input.Current.Release(2);
        game.World.Step(3);
        Assert.Equal("Use up Old Boot to improve Old Boot +2?\n-450 :gold:", PopupManager.Instance.controlNotification!.txtDes.Text);
    }

    /// <summary>A card keeps the level, and a new accessory has none to lose.</summary>
    [Theory]
    [InlineData(2, "", "Use up Old Boot to improve Old Boot +2?\nIf it fails, Old Boot +2 loses a level. A card would keep it.\n-450 :gold:")]
    [InlineData(2, "Cards:0", "Use up Old Boot to improve Old Boot +2?\n-450 :gold:")]
    [InlineData(0, "", "Use up one Old Boot to improve the other?\n-150 :gold:")]
    public void The_question_warns_of_a_level_only_where_one_can_be_lost(int level, string help, string question)
    {
        // The copy is +0. When the main one is too, both bear the same name, so the question says
        // "one" and "the other" and leaves out the warning.
        Lay(level, 0, help);
        game.Play("click btnGold; run .3");
        Assert.True(PopupManager.Instance.IsTelling(question));
    }

    [Fact]
    public void Nothing_is_taken_after_a_no_without_money_or_without_a_server()
    {
        Lay(2, 1, "Cards:0");
        var before = Goods();
        game.Play("click btnGold; run .3");
        Assert.True(PopupManager.Instance.IsTelling("Use up Old Boot +1 to improve Old Boot +2?\n-450 :gold:"));
        // Taking 9551 of 10000 gold leaves 449, one short of the price. The same sum is given back
        // below, so that the goods can be compared with those before.
        game.Play("click \"No\"; take Gold 9551; click btnGold; run .3");
        Assert.True(PopupManager.Instance.IsTelling(UtilityGame.AskForBundles));
        game.Play("press Escape; give Gold 9551");
        foreach (var line in new[] { "off", "silent" })
        {
            // The run of 21 outlasts the wait for a reply, which matters for the silent server,
            // and the 30 after it is back gives a leftover request time to show up in the goods.
            game.Play($"server {line}; click btnGold; {Yes}; run 21");
            Assert.True(IsTold("internet_required"));
            game.Play("click \"OK\"; server on; run 30");
        }
        Assert.Equal((before, true), (Goods(), game.Shows("iconRight")));

        // With isTest set, the combining goes through and is paid for although the server is off.
        GameManager.Instance.isTest = true;
        game.Play($"server off; click btnGold; {Yes}; owns Gold 9550");
    }

    [Theory, InlineData("sold"), InlineData("worn"), InlineData("raised"), InlineData("card"), InlineData("choice"), InlineData("money"), InlineData("left")]
    public void A_late_reply_takes_nothing_once_anything_has_changed(string change)
    {
        var (main, copy) = Lay(2, 1, "Cards:0");
        game.Play("click btnGold; run .3");
        // Pressed directly rather than by script, so that the reply is still outstanding when the
        // case below changes one thing the question rested on.
        PopupManager.Instance.controlNotification!.ClickBtnYes();
        switch (change)
        {
            case "sold": Owned.SubResource(TypeResources.Accessory, copy.idOnInventory, 1, true); break;
            case "worn": Player.listPlayerCreated[0].IdAccessory[0] = copy.idOnInventory; break;
            case "raised": main.level++; break;
            case "card": game.Play("take Cards:0 1"); break;
            case "choice": Altar.OnUnEquipItem3(); break;
            case "money": game.Play("take Gold 9551"); break;
            default: SceneMainMenu.controls!.controlsUI.controlAccessory!.OnClickTabChest(); break;
        }
        // Taken after the change, so that a difference can come only from the reply. For "money"
        // 449 gold is left, less than the price of 450.
        var before = Goods();
        game.Play("run 1");
        Assert.Equal((before, false), (Goods(), game.Shows("block")));
        Assert.Empty(game.Faults);
    }

    [Fact]
    public void What_is_worn_can_be_raised_but_is_never_used_up()
    {
        var (worn, spare, last) = (Give(6, 3), Give(6, 1), Give(6, 10));
        Give(5, 9);
        GameManager.Instance.CreateHero(0, "Other");
        Player.listPlayerCreated[1].IdAccessory[0] = worn.idOnInventory;
        game.Play(Page);
        // The +10 one is missing because it is at its last level and cannot be raised, while the
        // worn +3 is listed, since wearing does not bar raising.
        Assert.Equal("6+3 6+1 5+9", Listed);
        Choose(spare);
        // With the spare laid, the list turns to what could be used up for it: the +10 one
        // qualifies, the worn +3 does not. The button stays unusable until a copy is laid.
        Assert.Equal(("6+10", false), (Listed, Altar.gridButton.btnGold.Usable));
        game.Play("click iconTop");
        Choose(worn);
        Assert.Equal(("6+10 6+1", "+24% move speed", "+27% move speed"), (Listed, Altar.txtStatBeforeCombine.Text, Altar.txtStatAfterCombine.Text));
        Choose(last);
        Assert.Equal(("6+1", true, true), (Listed, Altar.gridButton.btnGold.Usable, Altar.tabOther.isSelect));

        game.Play("click tabInventory");
        // The copy becomes worn while another tab is open, so the page must check its places again
        // on return and drop it.
        Player.listPlayerCreated[0].IdAccessory[0] = last.idOnInventory;
        game.Play("click tabCombine");
        Assert.Equal((null, false), (Altar.item2, Altar.gridButton.btnGold.Usable));

        // The test mode raises things in the inventory.
        game.Play("click tabInventory");
        // At 10 the main one has no level left to gain, so it loses its place and leaves the list.
        worn.level = 10;
        game.Play("click tabCombine");
        Assert.Equal((null, "6+1 5+9"), (Altar.item1, Listed));
        Assert.Empty(game.Faults);
    }

    [Fact]
    public void A_worn_thing_that_was_raised_does_more_in_the_next_battle()
    {
        // The Candle Stub gives back a share of the hero's health every few seconds, and more with each level.
        var share = Growth.GrantOf(3).valuePerLevel![3];
        RateOfLevel(2).rate = 1;
        var (worn, copy) = (Give(3, 2), Give(3, 0));
        Player.listPlayerCreated[0].IdAccessory[0] = worn.idOnInventory;
        game.Play(Page);
        Choose(worn);
        Choose(copy);
        // The figure in the next line needs the player's health, which is there to be read once
        // the battle runs, so the two scripts cannot be joined. The share used is that of level 3,
        // the one reached here from 2.
        game.Play($"click btnGold; {Yes}; wait verdict; gone block; show Battle/1-1; wait Mend_pool/figure");
        game.Play($"patience .2; wait \"{Math.Ceiling(ManagerModeBase.Instance.GetPlayer().stat.health.GetFinal() * share)}\"");
    }

    [Fact]
    public void A_card_and_a_crystal_take_each_others_place()
    {
        game.Play($"give Cards:1 2; give Crystals:0 1; {Page}; click tabOther");
        string Chosen() => $"{Altar.itemCard?.idItem}/{Altar.itemCrystal?.idItem} {Altar.combineAccessorySpineController.anim.On(0)!.Name}";
        game.Click<ItemCardUI>(static _ => true);
        // The second click leaves card 1 laid. A crystal then pushes the card out, and taking the
        // crystal from the inventory while another tab is open empties the place on return.
        game.Click<ItemCardUI>(static _ => true);
        Assert.Equal("1/ idle_before_combine_4", Chosen());
        game.Click<ItemCrystalUI>(static _ => true);
        Assert.Equal("/0 idle_before_combine_4", Chosen());
        game.Play("click tabInventory; take Crystals:0 1; click tabCombine");
        Assert.Equal("/ idle_without_items", Chosen());
    }

    [Fact]
    public void Every_level_that_can_be_raised_has_a_price_and_a_chance() => Assert.All(Catalogue._accessoriesData, static accessory =>
    {
        var table = AccessoriesHelper.GetUpgradeAccessoryData(accessory.rarity);
        // The tables are indexed by the level before raising, so a top level of 10 needs entries 0
        // to 9, that is, at least ten.
        Assert.All([table.combineRate.Count, table.goldPrices.Count, table.soulPrices.Count], levels => Assert.True(levels >= accessory.TopLevel));
        Assert.All(table.combineRate, static level => Assert.InRange(level.rate, .01, 1));
    });
}
