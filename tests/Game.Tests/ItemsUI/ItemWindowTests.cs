/*
 * Opens the windows that explain a thing and reads their labels and buttons back: its details, the
 * list of its sources, the short card and the panel for a new accessory. Tests either walk there
 * from the bag as a player would, or open a window and call its Init directly, which must leave
 * nothing of the thing before. Sources come from the game's own tables unless ResinComesFrom has
 * replaced them, and that has to happen before the list is filled. Maps and stages count from zero
 * in the data and from one in the text.
 */
using Tavro.DevTools;
using static Tavro.Core.TypeWindowInMainMenu;

namespace Tavro.Tests;

/// <summary>The windows that only tell: details, where a thing is found, what is missing.</summary>
public sealed class ItemWindowTests : BagTestBase
{
    static ControlUIOptain Sources => UI.controlUIOptain!;

    /// <summary>All that can be read on it, in the template's order and without the title.</summary>
    static string Reading(SceneObject part) =>
        string.Join('|', part.GetAll<Label>().Where(static label => label.Object.Name != "title" && label.Text != "").Select(static label => label.Text));

    /// <summary>
    /// Empties the whole table of materials and leaves one entry at index 0, so material 0 has just
    /// these stages and material 1 none. The entry is returned for the caller to add chests, shop
    /// or market before the window is filled.
    /// </summary>
    static AccessoryCollection ResinComesFrom(params (TypeLevelMap Difficulty, int Map, int Stage)[] stages)
    {
        var table = ObjectDataManager.Instance.CollectionAccessoryData.materialCollection;
        table.Clear();
        var places = stages.Select(static at => new InfoMapContainItem(at.Difficulty, at.Map, at.Stage));
        table.Add(new AccessoryCollection { dropAccessoryCollectionMap = [.. places] });
        return table[0];
    }

    /// <summary>
    /// Takes the player's way: one resin in the bag, its details, then the button. The half second
    /// lets the window come up before it is read.
    /// </summary>
    void AskWhereResinIsFound()
    {
        Give("Materials:0:1");
        OpenBag("pageMaterial");
        Click(0);
        Play("click btnOptain; run .5");
    }

    [Fact]
    public void The_details_show_what_the_kind_has_and_nothing_of_the_thing_before()
    {
        // Joins the names of the parts that are seen, in the order of this list, and adds the
        // number of stars seen. With nothing to see it gives " 0".
        string Shown() => string.Join(' ', new Component?[]
            {
                Details.txtStat, Details.txtRarity, Details.txtTier, Details.txtNotiCanNotEquip, Details.slider, Details.btnOptain, Details.btnSell,
                Details.btnEquip, Details.btnCraftRandom, Details.btnOpenCheat,
            }.Where(static part => part!.Object.ActiveInTree).Select(static part => part!.Object.Name))
            + $" {Details.star.Object.Children.Count(static star => star.ActiveInTree)}";
        Give("Accessory:59:1 Recipes:21:1 Materials:0:3 FragmentRarityAccessory:1:3 ChestItem:0:1");
        OpenBag();
        // The same window serves these five in turn, so a part left on by the one before would
        // show up as an extra name, or as stars on the fragment that follows the accessory with
        // six.
        foreach (var (page, place, expected) in new[]
                 {
                     ("Accessory", 0, "txtStat txtRarity txtTier txtNotiCanNotEquip btnOptain btnSell btnEquip 6"),
                     ("Other", 0, "slider btnSell btnCraftRandom 0"),
                     ("Other", 1, "slider btnSell btnOpenCheat 0"),
                     ("Material", 0, "txtStat txtRarity btnOptain btnSell 4"),
                     ("Material", 1, "slider btnOptain btnSell 0"),
                 })
        {
            Play($"click page{page}");
            Click(place);
            Assert.Equal(expected, Shown());
            Play("press Escape; run .4");
        }

        Play("open PopupInfoItemInventory; run .4");
        Details.InitIAccessory(AccessoriesHelper.GetAccessoryData(57));
        Assert.Equal(("txtStat txtRarity txtNotiCanNotEquip btnOptain 5", "Only for Rowan"), (Shown(), Details.txtNotiCanNotEquip!.Text));
        Details.InitMaterial(AccessoriesHelper.GetMaterialsData(2), false);
        Assert.Equal(" 0", Shown());
        Details.InitFragmentAccessoryRandomInfo(AccessoriesHelper.GetFragmentRarityData(2));
        Assert.Equal(("txtRarity txtTier 3", "20 fragments make a surprise. Its rarity: Elite."), (Shown(), Details.txtDescript.Text));
        Details.InitFragmentAccessoryInfo(AccessoriesHelper.GetFragmentAccessoryData(37));
        Assert.Equal(("txtStat txtRarity txtTier 3", "20 fragments make one Pot Lid."), (Shown(), Details.txtDescript.Text));
    }

    [Fact]
    public void A_rarity_is_written_in_the_colour_of_its_frame_and_only_a_recipe_spells_it_out()
    {
        var info = UI.popupInfoItem!;
        info.ShowInfoItem(AccessoriesHelper.GetRecipesData(21));
        var violet = UtilityGame.HexToColor("cfa4ff");
        Assert.Equal(("Unique", 4, violet, violet), (info.rarity.Text, info.starGroup.Count, info.rarity.Ink, info.nameLabel.Ink));
        Assert.Equal(("Firefly Jar", violet, true), (info.madeName.Text, info.madeName.Ink, info.product.ActiveInTree));
        Assert.Same(Templates.Current.Assets.Get<SpriteImage>("interface/kit/frame-unique"), info.frame.Get<Sprite>()!.Image);
        // Following the recipe, the accessory has to clear its product, rarity and stars, and the
        // ink of the name goes back to null.
        info.ShowInfoItem(AccessoriesHelper.GetAccessoryData(4));
        Assert.False(info.product.Active);
        Assert.Equal(("", false, null, Growth.GrantOf(4).GetText(0)), (info.rarity.Text, info.starGroup.Object.Active, info.nameLabel.Ink, info.statText.Text));

        Play("press Escape; open ChoseItemSell");
        // The first three tiles are passed over; from the fourth on there must be one for each
        // RarityType, in the order of the enum, or the two sequences differ.
        Assert.Equal(Enum.GetValues<RarityType>().Select(static rarity => (Colour?)UtilityGame.GetColorRarity(rarity)),
            game.Find("ChoseItemSell").GetAll<ItemButtonChoseSell>(true)[3..].Select(static tile => tile.GetInChildren<Label>(true)!.Ink));
    }

    [Fact]
    public void Sources_are_listed_once_each_and_a_thing_without_any_keeps_none_of_the_one_before()
    {
        // Stage 1-4 is named twice and must make one row. The chests come from two lists and still
        // share one section.
        var resin = ResinComesFrom((TypeLevelMap.Normal, 0, 3), (TypeLevelMap.Hell, 5, 0), (TypeLevelMap.Normal, 0, 3));
        (resin.cratesSingle, resin.cratesMulti, resin.onBlackMarket) = ([0, 3], [2], true);
        AskWhereResinIsFound();
        Assert.Equal("In chests|Wayside Crate|Forge Strongbox|Moon Casket|For sale|Night Market|"
            + "From enemies|Stage 1-4, Normal|100%|Stage 6-1, Hell",
            Reading(Sources.sections.Object).Replace("|Go there", ""));
        Assert.Equal([true, false], Sources.itemDropLocation.Select(static row => row.btnGoTo.Usable));
        Sources.GetRow(1).btnGoTo.WhyNot!();
        Assert.Equal("After Stage 6-1, Nightmare", PopupManager.Instance.whyNot!.words.Text);
        var rows = Sources.sections.Object.GetAll<Label>().Where(static label => label.Text is not ("Go there" or "100%" or "")).Select(
            static label => label.Object.Position.Y);
        // Heights must fall from label to label. Distinct makes two labels at one height fail as
        // well, which is why words that can stand beside a row's name were left out above.
        Assert.Equal(rows.Distinct().OrderDescending(), rows);
        Assert.False(Sources.commingSoon.Active);

        foreach (var (kind, id) in new[] { (TypeResources.Materials, 1), (TypeResources.Cards, 0) })
        {
            // Resin fills the list first, so that a row or chest that is not cleared would be read
            // under the next thing.
            Sources.Init(TypeResources.Materials, 0);
            Sources.Init(kind, id);
            Assert.Equal(("", true), (Reading(Sources.sections.Object), Sources.commingSoon.Active));
        }
    }

    /// <summary>Some recipes come from nowhere else until the last difficulties.</summary>
    [Fact]
    public void Every_chest_that_the_bag_sells_is_named_by_what_it_holds()
    {
        var design = ObjectDataManager.Instance.accessoriesData;
        Play("open Optain");
        foreach (var recipe in design.listRecipesData)
        {
            Sources.Init(TypeResources.Recipes, recipe.id);
            var holders = design.CratesDataDict.Values.Where(chest => chest.singleRateRecipes.Exists(entry => entry.idItem == recipe.id));
            // Splitting an empty reading yields one empty string, which the filter drops together
            // with the heading and the button, so a recipe in no chest compares as two empty
            // lists.
            Assert.Equal(holders.Select(static chest => Localize.GetLocalizedString(chest.name)),
                Reading(Sources.chest).Split('|').Where(static line => line is not ("" or "In chests" or "Go there")));
        }
    }

    [Fact]
    public void The_stages_that_drop_most_come_first_and_none_is_listed_that_never_drops_it()
    {
        // Reckons how many pieces a battle on the row's stage brings on average, leaving out the
        // groups that are sure. Rates within a group add up, so a reward's own share is its rate
        // less the one before: with rates .2 and .5 and a value of 2, the second brings (.5 - .2)
        // × 2 = .6. A thing found just in sure groups passes the check and yields 0.
        static float Yield(ItemDropLocation row, TypeResources kind, int id)
        {
            var (sum, groups) = (0f, Loot.GroupsDue(row.mapId * UtilityGame.MAX_STAGE_IN_MAP + row.stageId, row.typeMap).ToList());
            Assert.Contains(groups.SelectMany(static group => group.reward), reward => (reward.type, reward.id) == (kind, id));
            foreach (var group in groups.Where(static group => !Loot.IsSure(group)))
                for (var i = 0; i < group.reward.Count; i++)
                    if ((group.reward[i].type, group.reward[i].id) == (kind, id))
                        sum += (group.reward[i].rate - (i == 0 ? 0 : group.reward[i - 1].rate)) * group.reward[i].value;
            return sum;
        }
        Play("open Optain");
        foreach (var (kind, id) in new[] { (TypeResources.Materials, 0), (TypeResources.Materials, 1), (TypeResources.Recipes, 21) })
        {
            Sources.Init(kind, id);
            var (first, rows) = (Sources.GetRow(0), Sources.itemDropLocation.ToList());
            var yields = rows.ConvertAll(row => Yield(row, kind, id));
            var best = yields.Where((_, i) => rows[i].typeMap == first.typeMap).Max();
            // The first row need not be the very best of its difficulty, but must bring at least
            // half as much.
            Assert.InRange(yields[0], best / 2, best);
            // False sorts before true and the sort is stable, so this holds when the rows yielding
            // 0 come last, whatever the order of the others.
            Assert.Equal(yields.OrderBy(static yield => yield == 0), yields);
            if (kind == TypeResources.Materials) Assert.All(rows.Take(4), static row => Assert.Equal(TypeLevelMap.Normal, row.typeMap));
        }
    }

    [Fact]
    public void A_stages_button_leads_to_that_stage_at_that_difficulty_and_back()
    {
        ResinComesFrom((TypeLevelMap.Hard, 0, 0));
        AskWhereResinIsFound();
        Play("click btnGoTo; wait play");
        var request = UI.controlRequestMap!;
        Assert.Equal((MapRequest, TypeLevelMap.Hard, 0, 0), (InFront, request.typeMap, request.indexMap, request.stageId));
        // Each press closes one window, so they come to the front in the reverse of the order in
        // which they were opened.
        foreach (var back in (TypeWindowInMainMenu[])[MapSelect, Optain, Accessories, None])
        {
            Play("press Escape; run .4");
            Assert.Equal(back, InFront);
        }
    }

    /// <summary>There are scales in half of the battles, and in nine of ten.</summary>
    [Fact]
    public void The_way_from_a_thing_leads_to_the_map_and_the_stage_that_its_first_row_names()
    {
        Give("Materials:3:1");
        OpenBag("pageMaterial");
        Click(0);
        Play("click btnOptain; run .5");
        Assert.Equal((AccessoriesHelper.GetMaterialsData(3).NameLocalize, "Stage 2-2, Normal"), (Sources.txtName.Text, Sources.GetRow(0).textMap.Text));
        // Two groups hold scales, and a battle misses both in .5 × .1 = .05 of cases, which leaves
        // 95%.
        Assert.Equal("95%", Sources.GetRow(0).chance.Text);
        Play("click btnGoTo; wait play");
        var request = UI.controlRequestMap!;
        Assert.Equal((MapRequest, TypeLevelMap.Normal, 1, 1), (InFront, request.typeMap, request.indexMap, request.stageId));
    }

    /// <summary>Stage 1-4 gives resin once for sure, and then in nine of ten battles.</summary>
    [Fact]
    public void What_is_found_only_once_counts_until_then()
    {
        ResinComesFrom((TypeLevelMap.Normal, 0, 3));
        AskWhereResinIsFound();
        Assert.Equal("100%", Sources.GetRow(0).chance.Text);
        // Notes the sure groups of stage 1-4, number 3 from zero, as already dropped, so they no
        // longer count towards the chance. ToList ends the query before AddRange begins to change
        // the list.
        Loot.DroppedGroups(3).AddRange(Loot.GroupsDue(3, TypeLevelMap.Normal).Where(Loot.IsSure).Select(static group => group.group).ToList());
        Sources.Init(TypeResources.Materials, 0);
        Assert.Equal("90%", Sources.GetRow(0).chance.Text);
    }

    /// <summary>The chances are those of the stages' own tables.</summary>
    [Fact]
    public void No_chance_is_named_while_enemies_leave_things_by_another_rule()
    {
        Visit.Switches[RemoteConfigKey.KeyEnableOldDropRate] = "true";
        Play("open Optain");
        Sources.Init(TypeResources.Materials, 3);
        // Needed because Assert.All passes on an empty list; the rows must stay and lose just
        // their chance.
        Assert.NotEmpty(Sources.itemDropLocation);
        Assert.All(Sources.itemDropLocation, static row => Assert.Equal("", row.chance.Text));
    }

    [Theory, InlineData(true), InlineData(false)]
    public void The_ways_to_the_chests_and_the_market_each_wait_for_their_own_stage(bool areChestsLocked)
    {
        Visit.Lock(areChestsLocked ? ModeManager.Instance.dataUnlockAccessory : ModeManager.Instance.dataUnlockBlackMarket);
        Play("open Optain");
        Sources.Init(TypeResources.Materials, 0);
        // One of the two is locked in a run, so the usable button is the other one: with the
        // chests locked the market stays open, and the other way round.
        Assert.Equal((!areChestsLocked, areChestsLocked), (Sources.btnGoChest.Usable, Sources.btnGoBlackMarket.Usable));
        Play("press Escape; open PopupEnoughMaterial");
        Assert.Equal(areChestsLocked, SampleMenu.Window<PopupEnoughMaterialController>(PopupEnoughMaterial).btnGoBlackMarket.Usable);
    }

    /// <summary>
    /// The sample hero can wear 4, is one level short of the 36 that 32 asks for, and is not the
    /// one whom 53 is made for.
    /// </summary>
    [Theory, InlineData(4, null), InlineData(32, "Wear it from level 36"), InlineData(53, "Only for Brunna")]
    public void A_recipe_warns_of_what_the_hero_could_not_wear(int id, string? note)
    {
        Give($"Recipes:{id}:1");
        OpenBag("pageMaterial");
        Click(0);
        Assert.Equal(note, Details.txtNotiCanNotEquip is { Object.Active: true } shown ? shown.Text : null);
    }

    [Fact]
    public void The_chests_button_leads_to_the_chests_in_a_bag_that_closes_at_once()
    {
        ResinComesFrom().cratesSingle = [1];
        AskWhereResinIsFound();
        Play("click btnGoChest; run .5");
        Assert.Equal((Accessories, true), (InFront, UI.controlAccessory!.tabChest!.isSelect));
        // One press has to be enough: the details and the list that led here must not wait behind
        // the chests.
        Play("press Escape");
        Assert.Equal(None, InFront);
    }

    [Theory]
    [InlineData("Optain", "btnGoShop", TypeWindowInMainMenu.Shop), InlineData("Optain", "btnGoBlackMarket", BlackMarket)]
    [InlineData("PopupEnoughMaterial", "shop/button", TypeWindowInMainMenu.Shop), InlineData("PopupEnoughMaterial", "blackMarket/button", BlackMarket)]
    [InlineData("PopupEnoughMaterial", "map/button", MapSelect)]
    public void The_ways_to_more_take_the_place_of_the_bag(string window, string button, TypeWindowInMainMenu goal)
    {
        var resin = ResinComesFrom();
        resin.onShop = resin.onBlackMarket = true;
        OpenBag();
        Play($"open {window}");
        Sources.Init(TypeResources.Materials, 0);
        Play($"click {window}/{button}");
        // The bag was open underneath, so it is not enough that the goal is in front; the bag must
        // be closed too.
        Assert.Equal((goal, false), (InFront, UI.controlAccessory!.IsOpened));
        if (goal == TypeWindowInMainMenu.Shop) Assert.Equal("accessories", UI.controlShop!.GetInChildren<TabHost>()!.Current);
    }

    [Fact]
    public void A_new_accessory_holds_the_window_until_half_a_second_after_it_was_claimed()
    {
        OpenBag();
        var window = UI.controlAccessory!;
        var claim = Templates.Current.Make("UI/Items/ClaimPanel", Page.Object)!.Get<PopupClaimAccessoryController>()!;
        claim.Init(AccessoriesHelper.GetAccessoryData(4));
        // Init by itself already keeps the window from closing, though no word can be read until
        // the calls below have run.
        Assert.Equal(("", false), (Reading(claim.Object), window.CanClose));
        claim.ShowIcon();
        claim.ShowCliam();
        Assert.StartsWith($"Coat Button|{Growth.GrantOf(4).GetText(0)}|", Reading(claim.Object));
        claim.HidePopup();
        Play("run .4");
        // After .4 seconds the words are gone but the block still stands; the next .2 bring it to
        // .6, past the half second, and the window is free.
        Assert.Equal(("", false, true), (Reading(claim.Object), window.CanClose, claim.block.Active));
        Play("run .2");
        Assert.Equal((true, false), (window.CanClose, claim.block.Active));
    }
}
