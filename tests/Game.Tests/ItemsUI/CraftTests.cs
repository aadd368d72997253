/*
 * Plays the accessory bench of a sample game through scripts and clicks, and checks what the
 * player sees, pays and gets. A typical test puts goods in the bag, opens the page, chooses a
 * recipe by its id, presses a price button, says Yes and waits for btnClaim. ChooseBoot and Make
 * bundle these steps, and Wear dresses the hero beforehand. Results are read back from the cells
 * in the scene and from the player's stock. Where materials arrive while a recipe is chosen, the
 * test leaves the tab and returns before it presses the button again.
 */
using Tavro.DevTools;
using static Tavro.Tests.WorkshopGame;

namespace Tavro.Tests;

public sealed class CraftTests : IDisposable
{
    /// <summary>
    /// Neither piece ends in a semicolon, so a script that goes on after one has to add it.
    /// </summary>
    const string Page = "open Accessories; click tabCraft", Yes = "click \"Yes\"";

    /// <summary>
    /// xUnit builds a new instance for each case of a theory too, so each case begins a game of its
    /// own and Dispose ends it.
    /// </summary>
    readonly SampleGame game = Begin();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Turns the colour marks of a count into words: color1 becomes "short " and color2 vanishes,
    /// so a lacking material reads "Oak Resin short 1/2". Without cells the result is "", which the
    /// tests take as the sign that no recipe is chosen.
    /// </summary>
    string Requirements => string.Join(", ", game.World.Scene.GetAll<ItemFeatherUI>().Select(static cell =>
        cell.txtName.Text + " " + cell.txtCount.Text.Replace(cell.color1, "short ").Replace(cell.color2, "")));

    /// <summary>
    /// Recipe 37 comes along so that something is left in the list once recipe 6 is used up. The
    /// Boot asks for 2 of Materials:0 and 3 of Materials:1 unless a test changes that, so smaller
    /// numbers make a lack.
    /// </summary>
    void ChooseBoot(int resin, int wool)
    {
        game.Play($"give Recipes:6 1; give Recipes:37 1; give Materials:0 {resin}; give Materials:1 {wool}; {Page}");
        game.Click<ItemRecipeUI>(static cell => cell.data.id == 6);
    }

    /// <summary>
    /// The sample player starts with 10000 gold and 500 soul. Only the currency of the pressed
    /// button may fall: 10000 - 100 = 9900, or 500 - 7 = 493.
    /// </summary>
    [Theory, InlineData("btnGold", "gold 9900, soul 500"), InlineData("btnGem", "gold 10000, soul 493")]
    public void A_craft_takes_recipe_materials_and_one_price_and_counts_for_the_quest(string button, string money)
    {
        Boot.craftPriceSoul = 7;
        // Of 120 wool 3 are used, and the 117 left fill one cell of 99 and one of 18. The bench
        // still shows 3/3, since it counts no more than is needed.
        ChooseBoot(2, 120);
        Assert.Equal("Oak Resin 2/2, Moss Wool 3/3", Requirements);
        var bench = game.Page<CraftAccessorySpineController>();
        Assert.Equal((true, false), (bench.audioCraftIdle.IsPlaying, bench.audioCraft.IsPlaying));
        // Escape and the click on a bare point come one second into the show. The checks below
        // demand that neither closes the page, chooses a recipe nor stops the animation.
        game.Play($"click {button}; {Yes}; run 1; press Escape; click -528 220");
        Assert.Equal((false, "craft_2"), (bench.audioCraftIdle.IsPlaying, bench.anim.On(0)!.Name));
        // The goods have changed hands already, although btnClaim is not there yet.
        Assert.Equal($"{money}, Accessory 6, Recipes 37, Materials 1x117", Goods());
        Assert.Equal((TypeWindowInMainMenu.Accessories, "", false), (Front, Requirements, game.Shows("btnClaim") || game.Shows("btnGold")));
        Assert.Equal([37], game.World.Scene.GetAll<ItemRecipeUI>().Select(static cell => cell.data.id));
        Assert.Equal(["99", "18"], game.World.Scene.GetAll<ItemMaterialUI>().Select(static cell => cell.txtCount.Text));

        // The first Escape closes the claim popup and the second the page. The goods must be the
        // same as during the show, so claiming hands out nothing more.
        game.Play("wait btnClaim; expect popupClaim/txtName \"Old Boot\"; press Escape; run .6; wait hint; press Escape");
        Assert.Equal((TypeWindowInMainMenu.None, $"{money}, Accessory 6, Recipes 37, Materials 1x117"), (Front, Goods()));
        // Single also fails if the account has no craft quest or two of them; the value 1 shows
        // that one craft counts once.
        Assert.Equal(1, GameManager.Instance.dataAccount.questData.allQuestState.Single(static quest => quest.Row?.type == QuestType.Craft).value);
        Assert.Empty(game.Faults);
    }

    /// <summary>
    /// Beside nine recipes a player could not tell which was worth it. Compass and Umbrella are common, Beads and Lid elite; nobody wears two Lids, and only
    /// Brunna the legendary Anvil.
    /// </summary>
    [Theory, InlineData(36, "[8DD070]Finer than your Bent Compass[-]"), InlineData(28, "[D8CBE8]Wear it from level 18[-]"),
     InlineData(37, "[D8CBE8]Wear it from level 21[-]"), InlineData(53, "[D8CBE8]Wear it from level 30[-]")]
    public void A_recipe_tells_who_has_no_place_left_what_it_outshines(int recipe, string told)
    {
        // Fixes the number that the case of recipe 53 expects to read; the other cases don't
        // depend on it.
        AccessoriesHelper.GetAccessoryData(53).levelRequired = 30;
        game.Play($"give Accessory:20 1; give Accessory:37 1; give Recipes:{recipe} 1");
        // IdAccessory holds the idOnInventory of owned things, not their catalogue ids, so the two
        // must be looked up in the stock first. The list is replaced whole and has no free place
        // afterwards.
        var owned = ResourcesUtil.Instance.GetResourceAccessory().Where(static thing => thing.idItem is 20 or 37);
        GameManager.Instance.GetCurrDataPlayerCreated().IdAccessory = [.. owned.Select(static thing => thing.idOnInventory)];
        game.Play($"{Page}; run .5");
        game.Click<ItemRecipeUI>(cell => cell.data.id == recipe);
        game.Play($"wait btnGold; expect neededLevel \"{told}\"");
    }

    /// <summary>The sample player is of level 35.</summary>
    [Theory, InlineData(6, "D8CBE8", ""), InlineData(32, "FF9A8A", "[FF9A8A]Wear it from level 36[-]\n")]
    public void A_recipe_tells_the_level_that_its_accessory_asks_for_before_it_is_paid(int recipe, string colour, string warning)
    {
        // Recipe and accessory have separate records, so the level is reached through idAccessory.
        // For recipe 32 it is 36, one above the hero's 35, which turns the colour and adds the
        // warning.
        var level = AccessoriesHelper.GetAccessoryData(AccessoriesHelper.GetRecipesData(recipe).idAccessory).levelRequired;
        // Before a recipe is chosen there must be neither a price nor a level on the page.
        game.Play($"give Recipes:{recipe} 1; {Page}; run .5; gone btnGold; expect neededLevel \"\"");
        game.Click<ItemRecipeUI>(cell => cell.data.id == recipe);
        game.Play($"wait btnGold; expect neededLevel \"[{colour}]Wear it from level {level}[-]\"; click btnGold; run .5");
        Assert.Equal(warning + "Some materials are still missing. Touch one at the anvil to read where it is found.",
            SampleMenu.Window<PopupEnoughMaterialController>(Front).textLack.Text);
        // The button only looks off: the click above still worked and opened the popup that
        // explains the lack.
        Assert.True(game.Find("btnGold").Get<Button>()!.LooksOff);
        foreach (var material in AccessoriesHelper.GetRecipesData(recipe).materialsRequired) game.Play($"give Materials:{material.idMat} {material.count}");
        // btnGold is pressed without choosing again, so the choice has to survive the change of
        // tab while the button takes in the new materials.
        game.Play("press Escape; click tabCombine; click tabCraft; click btnGold; run .3");
        // With the materials there the button looks on for both recipes, but a recipe above the
        // hero's level doesn't count as ready. He may craft it and is warned in the question.
        Assert.Equal((false, warning == ""), (game.Find("btnGold").Get<Button>()!.LooksOff, ReadyRecipes.Any));
        var (name, price) = (AccessoriesHelper.GetRecipesData(recipe).NameLocalize, AccessoriesHelper.GetRecipesData(recipe).craftPriceGold);
        Assert.True(PopupManager.Instance.IsTelling($"{warning}Craft this? It uses up the {name} and the materials.\n-{price} :gold:"));
    }

    /// <summary>No level is above 10.</summary>
    [Theory, InlineData(2, "[8DD070]Combined with yours: +24% move speed[-]", true), InlineData(10, "[FF9A8A]One of this kind is enough.[-]", false)]
    public void Whoever_has_a_thing_reads_what_a_second_does_for_it_before_he_pays(int level, string told, bool isOnPage)
    {
        // The owned Boot must exist before its level can be set, and it is the only one of its
        // kind, hence [0].
        Wear(6);
        Owned.GetItemsByIdItem(TypeResources.Accessory, 6)[0].level = level;
        ChooseBoot(2, 3);
        // Only a gain is written on the page. At level 10 the label stays empty, and the player
        // first reads that one is enough in the question before he pays.
        Assert.Equal(isOnPage ? told : "", game.Page<CraftAccessoriesController>().twinGain.Text);
        game.Play("click btnGold; run .3");
        Assert.Equal($"{told}\nCraft this? It uses up the Old Boot Recipe and the materials.\n-100 :gold:", Visit.Notice);
    }

    /// <summary>Number 32 is for level 36, and nobody wears two of a kind.</summary>
    [Theory, InlineData(6, 12, true), InlineData(6, 6, false), InlineData(32, 12, false)]
    public void What_was_made_can_be_put_on_at_once_if_the_hero_may_wear_it(int recipe, int worn, bool isOffered)
    {
        // Each case leaves one thing to decide: 12 is another kind and doesn't hinder the Boot, a
        // worn 6 does, and recipe 32 fails by its level alone.
        Wear(worn);
        Make(recipe);
        Assert.Equal(isOffered, game.Shows("btnWear"));
    }

    [Fact]
    public void Where_no_place_is_free_a_new_accessory_asks_whose_it_shall_take()
    {
        // Fills each place the hero has, with accessories 10, 11 and so on. The array is complete
        // before Wear writes into the same list, which may not change while it is being
        // enumerated.
        Wear([.. Worn.Select(static (_, place) => 10 + place)]);
        Make(6);
        game.Play("click btnWear; run .5");
        // The Blunt Quill is accessory 10; the Boot must take its place and leave it in the bag.
        game.Click<WornCell>(static cell => cell.name.Text == "Blunt Quill");
        Assert.Equal((false, true), (Worn.Contains(InBag(10)), Worn.Contains(InBag(6))));
    }

    /// <summary>
    /// Finds the id by which an owned thing is worn. Single throws if the bag has none of the kind
    /// or more than one, so it suits only kinds that were given once.
    /// </summary>
    static int InBag(int accessory) => Player.Inventory.accessories.Single(owned => owned.idItem == accessory).idOnInventory;

    static List<int> Worn => GameManager.Instance.GetCurrDataPlayerCreated().IdAccessory;

    /// <summary>
    /// Overwrites the places from the first one on and leaves the rest as they are. More ids than
    /// places would throw at the index.
    /// </summary>
    void Wear(params int[] accessories)
    {
        foreach (var (place, id) in accessories.Index())
        {
            game.Play($"give Accessory:{id} 1");
            Worn[place] = InBag(id);
        }
    }

    /// <summary>
    /// Crafts with exactly the materials needed and pays in gold. The recipe is clicked only after
    /// the materials have come, and the claim popup is still open on return, so that callers can
    /// look for btnWear.
    /// </summary>
    void Make(int recipe)
    {
        game.Play($"give Recipes:{recipe} 1; {Page}");
        foreach (var part in AccessoriesHelper.GetRecipesData(recipe).materialsRequired) game.Play($"give Materials:{part.idMat} {part.count}");
        game.Click<ItemRecipeUI>(cell => cell.data.id == recipe);
        game.Play($"click btnGold; {Yes}; wait btnClaim; run .3");
    }

    [Fact]
    public void Cut_off_the_player_has_the_makings_or_the_accessory()
    {
        ChooseBoot(2, 3);
        // btnClaim is never pressed here, yet the accessory is in the stock and the price is paid.
        // Resin and wool are missing from the list because 2 and 3 are just what the Boot uses.
        Assert.Equal("gold 9900, soul 500, Accessory 6, Recipes 37", game.CutOff($"click btnGold; {Yes}"));
    }

    [Fact]
    public void A_window_that_is_taken_away_in_the_show_comes_back_free()
    {
        ChooseBoot(2, 3);
        game.Play($"click btnGold; {Yes}; run 1");
        // Closes the panel from outside one second into the show, so the page gets no chance to
        // finish it.
        SceneMainMenu.controls!.controlsUI.controllerPanel.CloseToNonePopup();
        game.Play("run 1; open Accessories; run .5");
        // Recipe 6 is used up, so 37 is the one to try. Requirements that aren't empty prove that
        // the bench takes a choice again.
        game.Click<ItemRecipeUI>(static cell => cell.data.id == 37);
        Assert.NotEqual("", Requirements);
    }

    [Fact]
    public void Each_lack_is_told_in_its_turn_and_takes_nothing()
    {
        // The same material in two sockets needs 6 in all. Stock is shared out in order, so 5 give
        // 3/3 to the first socket and leave 2/3 for the second.
        Boot.materialsRequired = [new("0:3"), new("0:3")];
        // Sets up the other two lacks at once: 10000 - 9901 leaves 99 gold, one below the price,
        // and the accessory slots are full. The refusals must then come in the order materials,
        // room, money.
        game.Play($"take Gold 9901; give Accessory:0 {Player.totalSlotAccessoryUnlock}");
        ChooseBoot(5, 0);
        Assert.Equal(("Oak Resin 3/3, Oak Resin short 2/3", false), (Requirements, ReadyRecipes.Any));
        Refused(static () => Front == TypeWindowInMainMenu.PopupEnoughMaterial);
        game.Play("give Materials:0 1; click tabCombine; click tabCraft");
        Refused(static () => Front == TypeWindowInMainMenu.PopupFullSlot);
        Player.Inventory.accessories.Clear();
        Refused(static () => PopupManager.Instance.IsTelling(UtilityGame.AskForBundles));
        game.Play("give Gold 1");
        // Nothing is lacking any more, so this is the question itself; Escape must count as a no
        // and take nothing.
        Refused(static () => PopupManager.Instance.IsTelling("Craft this? It uses up the Old Boot Recipe and the materials.\n-100 :gold:"));
        game.Play($"click btnGold; {Yes}");
        Assert.Equal("gold 0, soul 500, Accessory 6, Recipes 37", Goods());

        // isTold is asked while the answer is still on the screen. Escape then clears it, so that
        // the next call finds the page in front, and the goods are compared after that.
        void Refused(Func<bool> isTold)
        {
            var before = Goods();
            game.Play("click btnGold; run .5");
            Assert.True(isTold());
            game.Play("press Escape; run .5");
            Assert.Equal(before, Goods());
        }
    }

    [Fact]
    public void Who_makes_something_from_the_end_of_the_list_goes_on_there()
    {
        for (var recipe = 6; recipe < 36; recipe++) game.Play($"give Recipes:{recipe} 1");
        game.Play($"give Materials:0 9; give Materials:1 9; {Page}");
        // The list is the live stock, so swapping two ids moves recipe 6 to the last place but
        // one. Both entries of the swap are found before either is written.
        var (bench, recipes) = (game.Page<CraftAccessoriesController>(), ResourcesUtil.Instance.GetResourceRecipes());
        (recipes[^2].idItem, recipes.Find(static entry => entry.idItem == 6)!.idItem) = (6, recipes[^2].idItem);
        // Chooses through the page itself, so no cell of recipe 6 has to be in the scene.
        bench.ChooseRecipe(6);
        game.Play($"click btnGold; {Yes}; wait btnClaim; click btnClaim; run .5");
        Assert.Contains(recipes[^1].idItem, game.World.Scene.GetAll<ItemRecipeUI>().Select(static cell => cell.data.id));
        // Recipes 6 to 35 are 30, and the craft used up one.
        Assert.Equal(29, recipes.Count);
    }

    [Fact]
    public void The_choice_outlasts_a_look_elsewhere_but_not_its_recipe()
    {
        // Without a price in gold only btnGem is offered.
        Boot.craftPriceGold = 0;
        ChooseBoot(1, 3);
        Assert.Equal((false, true), (game.Shows("btnGold"), game.Shows("btnGem")));
        game.Click<ItemFeatherUI>(static cell => !cell.canCraft);
        Assert.Equal(TypeWindowInMainMenu.Optain, Front);
        game.Play("wait \"Oak Resin\"; press Escape; run .5");
        Assert.Equal("Oak Resin short 1/2, Moss Wool 3/3", Requirements);
        // After the look elsewhere the first click on the chosen recipe must keep it; only the
        // second lets it go.
        game.Click<ItemRecipeUI>(static cell => cell.IsSelect);
        Assert.Equal("Oak Resin short 1/2, Moss Wool 3/3", Requirements);
        game.Click<ItemRecipeUI>(static cell => cell.IsSelect);
        Assert.Equal(("", false), (Requirements, game.Shows("btnGem")));

        game.Click<ItemRecipeUI>(static cell => cell.data.id == 6);
        // The recipe goes while another tab is open, and the choice must be gone on return.
        game.Play("click tabChest; take Recipes:6 1; click tabCraft");
        Assert.Equal(("", false), (Requirements, game.Shows("btnGem")));
    }

    [Fact]
    public void Dots_lead_from_the_menu_to_a_recipe_that_can_be_crafted()
    {
        var dot = SceneMainMenu.controls!.controlsUI.controlPanelRight.buttonAccessory.notification;
        // Two wool are one too few. The next step completes the materials but takes the gold and
        // soul, so the dot has to stay dark for each reason by itself.
        game.Play("give Recipes:6 1; give Recipes:37 1; give Materials:0 2; give Materials:1 2; run 1.1");
        Assert.False(dot.Active);
        game.Play("take Gold 10000; take Soul 500; give Materials:1 1; run 1.1");
        Assert.False(dot.Active);
        game.Play("give Gold 10000; give Soul 500; run 1.1; open Accessories; run .1");
        Assert.Equal((true, true), (dot.Active, game.Shows("craftDot")));
        game.Play("click tabCraft; run 1.1");
        Assert.Equal("6", News());

        // Whoever has seen it and keeps it for later is not called again, but for what has come to it.
        game.Play("click tabInventory; run 1.1; click tabCraft; run .1");
        Assert.Equal((false, false, ""), (dot.Active, game.Shows("craftDot"), News()));
        // Recipe 6 has been seen and stays silent; the dots come back for recipe 0 alone, as News
        // shows.
        game.Play("click tabInventory; give Recipes:0 1; give Materials:0 2; run 1.1");
        Assert.Equal((true, true), (dot.Active, game.Shows("craftDot")));
        game.Play("click tabCraft; run .1");
        Assert.Equal("0", News());
        game.Click<ItemRecipeUI>(static cell => cell.data.id == 0);
        Assert.Equal("", News());
        game.Click<ItemRecipeUI>(static cell => cell.data.id == 6);
        game.Play($"click btnGold; {Yes}; run 1.1");
        Assert.Equal((false, false), (dot.Active, game.Shows("craftDot")));
        // Nothing is given in between, so the passing of time alone must light the dot again.
        game.Play("later 5 hours; run 1.1");
        Assert.True(dot.Active);

        string News() => string.Join(' ', game.World.Scene.GetAll<ItemRecipeUI>().Where(static cell => cell.Object.Find("new")!.Active)
            .Select(static cell => cell.data.id));
    }

    [Fact]
    public void Among_many_copies_the_first_of_each_kind_that_was_never_there_before_says_so()
    {
        // What the bag holds when the page is first opened isn't marked as a stranger.
        game.Play($"give Recipes:36 2; {Page}; run .5");
        Assert.Equal("", Strangers());
        game.Play("click tabChest; give Recipes:36 2; give Recipes:37 2; click tabCraft; run .5");
        Assert.Equal("37", Strangers());
        game.Click<ItemRecipeUI>(static cell => cell.data.id == 37);
        Assert.Equal("", Strangers());
        // A kind stays known even after the page was open without a copy of it, so its return
        // isn't marked.
        game.Play("take Recipes:37 2; click tabChest; click tabCraft; run .5; click tabChest; give Recipes:37 1; click tabCraft; run .5");
        Assert.Equal("", Strangers());

        string Strangers() => string.Join(' ', game.World.Scene.GetAll<ItemRecipeUI>().Where(static cell => cell.Object.Find("stranger")!.Active)
            .Select(static cell => cell.data.id));
    }

    /// <summary>The Tin Whistle is basic, like accessories 1 and 2; 20 and 21 are finer.</summary>
    [Theory, InlineData(true, 1), InlineData(true, 1, 2), InlineData(false, 0), InlineData(false, 20, 21)]
    public void No_dot_leads_to_what_is_worn_already_or_plainer_than_all_that_is(bool isDue, params int[] worn)
    {
        // Recipe 0 makes the Tin Whistle and can be crafted in all four cases, so Any stays true
        // and only AnyNew depends on what is worn.
        game.Play("give Recipes:0 1; give Materials:0 9; give Materials:1 9");
        foreach (var (place, id) in worn.Index())
        {
            ResourcesUtil.Instance.AddResource(TypeResources.Accessory, id, 1, false);
            var thing = ResourcesUtil.Instance.GetResourceAccessory().Last(thing => thing.idItem == id);
            GameManager.Instance.GetCurrDataPlayerCreated().IdAccessory[place] = thing.idOnInventory;
        }
        Assert.Equal((true, isDue), (ReadyRecipes.Any, ReadyRecipes.AnyNew));
    }

    /// <summary>The Old Boot can be worn from level 5 on.</summary>
    [Fact]
    public void A_recipe_is_no_news_again_after_a_look_with_a_hero_who_is_too_young_for_it()
    {
        // Opening the page here is the look by the first hero that has to be remembered.
        game.Play($"give Recipes:6 1; give Materials:0 9; give Materials:1 9; {Page}; run .5");
        GameManager.Instance.CreateHero(1, "Wren");
        Preferences.SetInt("WELCOMED1", UtilityGame.MAX_HERO_LEVEL); // Or she would be taught levels.
        // The new hero comes first. She can't wear the Boot, so nothing is ready for her, and she
        // opens the page too. Back in slot 0 the recipe is ready again but must not be new.
        foreach (var slot in new[] { Player.listPlayerCreated.Count - 1, 0 })
        {
            GameManager.Instance.SelectPlayerStartGame(slot);
            SampleMenu.Open(static () => { });
            game.Play("run .5");
            Assert.Equal((slot == 0, false), (ReadyRecipes.Any, ReadyRecipes.AnyNew));
            game.Play($"{Page}; run .5");
        }
    }

    [Fact]
    public void Every_recipe_fits_the_bench_and_each_rarity_has_its_show()
    {
        game.Play($"give Gold 9000000; {Page}");
        var sockets = game.Page<CraftAccessoriesController>().itemFeatherUI.Count;
        // The bench has a fixed number of sockets, and a recipe with more materials than that
        // could not be shown in full.
        Assert.All(Catalogue._recipesData, recipe => Assert.InRange(recipe.materialsRequired.Count, 0, sockets));
        foreach (var rarity in Enum.GetValues<RarityType>())
        {
            var recipe = AccessoriesHelper.GetRecipesData(AccessoriesHelper.GetItemsWithRarity(TypeResources.Recipes, rarity)[0]);
            recipe.materialsRequired.ForEach(needed => game.Play($"give Materials:{needed.idMat} {needed.count}"));
            game.Play($"give Recipes:{recipe.id} 1; click tabChest; click tabCraft");
            // Any cell will do, because each round uses up its recipe and only the one just given
            // is listed.
            game.Click<ItemRecipeUI>(static _ => true);
            game.Play($"click btnGold; {Yes}; wait btnClaim; run .5");
            // The looks are named after the rarities in small letters, except that the enum spells
            // LENGENDARY differently from its look.
            var look = rarity == RarityType.LENGENDARY ? "legendary" : $"{rarity}".ToLowerInvariant();
            Assert.Equal($"skin-bench-{look}", game.Page<CraftAccessorySpineController>().anim.Look);
            Assert.Equal(rarity != RarityType.BASIC, game.Find("effectItemidle").Active);
            game.Play($"click btnClaim; run .6; owns Accessory:{recipe.idAccessory} 1");
        }
        Assert.Empty(game.Faults);
    }
}
