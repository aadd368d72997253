/*
 * Plays the lessons of the main menu through short scripts and checks which one begins, how it
 * ends and what the player owns afterwards. Begin makes the game, so it comes before any script:
 * it evens out the purse, sets prices and skips the lessons that were not named. Scripts then
 * switch tutorials on, go where WayTo points and follow a lesson for some steps or to its end.
 * GoOnAfterThirdStage reloads the menu as if a battle had just ended. Dispose checks for faults,
 * so a test can fail after its own checks have passed.
 */
using Tavro.DevTools;

namespace Tavro.Tests;

/// <summary>The lessons of gear, skills and the bag: who is offered them, and where they lead a player who lacks something.</summary>
public sealed class GrowthLessonTests : IDisposable
{
    /// <summary>
    /// These are the names of the lessons' scene objects, which Begin compares and scripts follow.
    /// In lower case with underscores they are also the preference keys, as "Tutorial Accessory
    /// Craft" becomes "tutorial_accessory_craft". The bag's page lessons start with the name of Bag
    /// and a space, which one test uses to tell them apart.
    /// </summary>
    const string Gear = "Tutorial Upgrade Item", Skill = "Tutorial Upgrade Skill", Bag = "Tutorial Accessory", Inventory = "Tutorial Accessory Inventory",
        Equip = "Tutorial Accessory Equip", Craft = "Tutorial Accessory Craft", Combine = "Tutorial Accessory Combine";

    /// <summary>The Tin Whistle, which here costs two Oak Resin and 100 gold.</summary>
    const string Whistle = "give Recipes:0 1; give Materials:0 2";

    /// <summary>
    /// Null until Begin has run, and replaced when a test begins again or restarts the program.
    /// Dispose relies on it being set.
    /// </summary>
    SampleGame game = null!;

    static GameManager Manager => GameManager.Instance;
    static TutorialUiManager Overlay => TutorialUiManager.Instance;
    static List<ItemDistinc> Accessories => ResourcesUtil.Instance.GetResourceAccessory();
    /// <summary>
    /// A hero's places hold idOnInventory, which marks one owned piece, while idItem is its kind.
    /// Twins share the kind but not the mark, so the way from worn to kind leads through the owned
    /// list.
    /// </summary>
    static IEnumerable<int> Worn => Accessories.Where(static owned => Places.Contains(owned.idOnInventory)).Select(static owned => owned.idItem);
    static List<int> Places => Manager.GetCurrDataPlayerCreated().IdAccessory;

    /// <summary>A hero of this displayed level with plain gear, no skill, an empty bag, 1,000 gold and 10 soul, who has had all lessons but these.</summary>
    void Begin(int level, params string[] lessons)
    {
        // The skills and the bag are emptied before the main menu opens, so that the menu never
        // sees what the sample player came with.
        game = new SampleGame(new SamplePlayer(Level: level) { Gear = 0 }, scene: static () =>
        {
            Manager.currentDataPlayer.skillData.Clear();
            Accessories.Clear();
            SceneManager.Open(NameScene.mainMenu);
        });
        // The amounts are read while the script is being put together. Taking all gold and then
        // giving 1,000, and taking all soul but 10, leaves the same purse whatever the sample
        // player had.
        game.Play($"run .5; take Gold {ResourcesUtil.Instance.GetResourceGold()}; take Soul {ResourcesUtil.Instance.GetResourceSoul() - 10}; give Gold 1000");
        // Fixed prices keep the sums in the tests independent of the game's tables: the recipe
        // takes 100 gold and two of material 0, and the gear price set here is 80 gold or 4 soul.
        var whistle = AccessoriesHelper.GetRecipesData(0);
        (whistle.craftPriceGold, whistle.materialsRequired) = (100, [new("0:2")]);
        (Growth.Gear(0).PriceGold, Growth.Gear(0).PriceSoul) = (80, 4);
        // Whatever a test did not name is skipped, so a lesson that begins later can only be one
        // of those named.
        foreach (var other in game.World.Scene.GetAll<TutorialController>(true).FindAll(lesson => !lessons.Contains(lesson.Object.Name))) other.Skip();
    }

    /// <summary>
    /// Gear, Skill and Bag begin on the bare menu and need no way; the others wait for their page
    /// of the bag.
    /// </summary>
    static string WayTo(string lesson) => lesson switch
    {
        Inventory or Equip => "open Accessories",
        Craft => "open Accessories; click tabCraft",
        Combine => "open Accessories; click tabCombine",
        _ => "",
    };

    void Play(string script) => game.Play(script);

    public void Dispose()
    {
        // Also called between the rounds of a test that plays several games, so each of them is
        // checked for faults and not just the last.
        game.Dispose();
        Assert.Empty(game.Faults);
    }

    // Rules count levels from 0: "2 to 19" is what players read as 3 to 20.
    [Theory]
    [InlineData(Bag, 2, "", false)]
    [InlineData(Bag, 4, "", true)]
    [InlineData(Bag, 30, "", true)]
    [InlineData(Bag, 31, "", false)]
    [InlineData(Bag, 9, "open Skill", false)]
    [InlineData(Inventory, 2, "open Accessories", false)]
    [InlineData(Inventory, 3, "open Accessories", true)]
    [InlineData(Inventory, 20, "open Accessories", true)]
    [InlineData(Inventory, 21, "open Accessories", false)]
    [InlineData(Equip, 9, "open Accessories", false)]
    [InlineData(Equip, 9, "give Accessory:0 1; open Accessories", true)]
    [InlineData(Craft, 9, "open Accessories; click tabCraft", false)]
    [InlineData(Craft, 9, "give Recipes:0 1; open Accessories", false)]
    [InlineData(Craft, 9, "give Recipes:0 1; open Accessories; click tabCraft", true)]
    [InlineData(Combine, 9, "open Accessories; click tabCombine", false)]
    [InlineData(Combine, 9, "give Accessory:0 1; give Accessory:1 1; open Accessories; click tabCombine", false)]
    [InlineData(Combine, 9, "give Accessory:0 2; open Accessories; click tabCombine", true)]
    [InlineData(Combine, 9, "give Accessory:0 2; take Gold 1000; open Accessories; click tabCombine", false)]
    [InlineData(Gear, 1, "", false)]
    [InlineData(Gear, 2, "", true)]
    [InlineData(Gear, 21, "", true)]
    [InlineData(Gear, 22, "", false)]
    [InlineData(Gear, 9, "take Gold 1000; take Soul 10", false)]
    [InlineData(Gear, 9, "open Update; click ring/btnUpdateGold; press Escape", false)]
    [InlineData(Skill, 4, "", false)]
    [InlineData(Skill, 5, "", true)]
    [InlineData(Skill, 22, "", false)]
    [InlineData(Skill, 9, "take Gold 1000", false)]
    [InlineData(Skill, 9, "open Skill; click btnGoldButton; press Escape", false)]
    public void A_lesson_comes_to_those_who_have_a_use_for_it(string lesson, int level, string before, bool begins)
    {
        // The purse from Begin decides some cases: "take Gold 1000; take Soul 10" empties it, and
        // the gear lesson stays away because neither price can be paid.
        Begin(level, lesson);
        // The menu's own lessons must not begin while the player is still being prepared; those of the bag are offered only as a page appears.
        Play(lesson.StartsWith(Bag + " ", StringComparison.Ordinal) ? $"tutorials on; {before}; run 2" : $"{before}; tutorials on; run 3");
        // Comparing the name, with null for no lesson, also catches a wrong lesson that begins in
        // place of the expected one.
        Assert.Equal(begins ? lesson : null, Overlay.playingTutorial?.Object.Name);
    }

    [Fact]
    public void Who_goes_straight_on_has_one_lesson_first_and_is_then_led_to_the_stage_once()
    {
        // Both lessons are open to this hero, so the order in which they come is part of what is
        // tested.
        Begin(9, Gear, Skill);
        GoOnAfterThirdStage();
        // The gear's window is the player's for as long as there is gold to spend.
        Play($"follow {Gear} 1; click screen/skipButton; run 1; gone MapRequest/play; click armor/btnUpdateGold");
        Play($"""click "{Desk.Text("sign_to_fight")}"; wait MapRequest/play; run 2""");
        // Stages count from 0: the third one, just won, is 2, so the map has to offer 3.
        Assert.Equal((3, false), (Visit.UI.controlRequestMap!.stageId, Overlay.isPlaying));
        // The next one comes on the bare menu, as to anybody.
        Play($"press Escape; run .5; press Escape; follow {Skill} 0");

        GoOnAfterThirdStage();
        Play($"follow {Skill} 0");
        // Breaking the lesson off must not cost the player the way to the stage: the map request
        // still comes. Once it is closed, no lesson starts again and the turn for offers is free.
        Overlay.BreakOff(Overlay.playingTutorial!);
        Play("wait MapRequest/play; press Escape; run .5; press Escape; run 3");
        Assert.Equal((TypeWindowInMainMenu.None, false, true), (Visit.Window, Overlay.isPlaying, PopupManager.Instance.IsFreeFor(Turn.Offer)));

        // Marks the skill lesson as done. With no lesson left to come first, the third return
        // opens the map almost at once.
        Preferences.SetInt("tutorial_upgrade_skill", 1);
        GoOnAfterThirdStage();
        Play("run .1");
        Assert.Equal((TypeWindowInMainMenu.MapRequest, false), (Visit.Window, Overlay.isPlaying));
    }

    /// <summary>Whoever can make nothing yet is not held up, and hears of the bag in the bare menu.</summary>
    [Theory, InlineData("", false), InlineData("give Recipes:0 1", false), InlineData(Whistle, true)]
    public void Who_goes_straight_on_is_shown_the_bag_as_soon_as_an_accessory_can_be_made(string found, bool isShown)
    {
        Begin(9, Bag, Inventory, Craft, Equip);
        if (found != "") Play(found);
        GoOnAfterThirdStage();
        // Equip is allowed but not followed, because the crafting lesson itself ends with the new
        // accessory being worn.
        if (isShown) Play($"follow {Bag}; follow {Inventory}; follow {Craft}; run 1; gone MapRequest/play; press Escape");
        Play("wait MapRequest/play; run 2");
        Assert.Equal(3, Visit.UI.controlRequestMap!.stageId);
        // A recipe without its materials counts as little as no recipe: only the case that has
        // both ends with accessory 0 on the hero.
        Assert.Equal(isShown ? [0] : [], Worn);
    }

    /// <summary>A hero of level 5 has won four stages, one of level 9 eight.</summary>
    [Theory, InlineData(5, false), InlineData(9, true)]
    public void A_beginner_has_one_lesson_between_two_battles(int level, bool hasAnother)
    {
        Begin(level, Gear, Skill, Bag);
        Play($"{Whistle}; tutorials on; follow {Gear}; run 1; press Escape; run 3");
        Assert.Equal(hasAnother ? Skill : null, Overlay.playingTutorial?.Object.Name);
        if (hasAnother) return;
        // Reloading the menu stands for coming back from a battle, after which the beginner gets
        // the lesson that was held back.
        SceneMainMenu.controls!.Reload();
        Play($"wait loadingScene; wait mainMenu; follow {Skill} 0");
    }

    [Fact]
    public void After_a_defeat_the_skills_are_taught_first_and_the_same_stage_comes_again()
    {
        Begin(9, Gear, Skill);
        // The stage is set to 2 here as after a victory; only the event differs. The map must then
        // offer 2 again, where OpenStage leads on to 3.
        GoOnAfterThirdStage(TypeEventScene.GrowFirst);
        Play($"follow {Skill}; run 1; gone MapRequest/play; press Escape; wait MapRequest/play");
        Assert.Equal(2, Visit.UI.controlRequestMap!.stageId);
    }

    /// <summary>The result has a large button for the best advice, and a small one for each window. The bag is left from another page than its first.</summary>
    [Theory]
    [InlineData(TypeEventScene.GrowFirst, "wait Accessories/frame; run .5; click tabCraft")]
    [InlineData(TypeEventScene.OpenAccessories, "wait Accessories/frame; run .5; click tabChest")]
    [InlineData(TypeEventScene.OpenUpdateChar, "wait Update/frame"), InlineData(TypeEventScene.OpenUpgradeSkill, "wait facts")]
    public void After_a_defeat_every_window_leads_back_to_the_stage(TypeEventScene way, string visit)
    {
        Begin(9);
        // With the gold gone and one accessory in the bag, the general advice leads to the bag,
        // which is where the GrowFirst case waits.
        Play("take Gold 1000; give Accessory:0 1");
        GoOnAfterThirdStage(way);
        Play($"{visit}; run 1; gone MapRequest/play; press Escape; wait MapRequest/play");
        Assert.Equal(2, Visit.UI.controlRequestMap!.stageId);
    }

    /// <summary>As the result's large green button does.</summary>
    void GoOnAfterThirdStage(TypeEventScene way = TypeEventScene.OpenStage)
    {
        (DataSceneManager.Instance.mapId, DataSceneManager.Instance.stageId) = (0, 2);
        // Set before the reload, so that the menu finds it as it loads. Tutorials are switched on
        // before the waits, so a lesson may begin as soon as the new menu is there.
        SceneManager.Instance.eventChangeScene = way;
        SceneMainMenu.controls!.Reload();
        Play("tutorials on; wait loadingScene; wait mainMenu");
    }

    [Fact]
    public void The_bag_is_not_shown_to_a_hero_who_has_its_level_but_not_its_stage()
    {
        Begin(1, Bag);
        // Begin gives a hero the stages that go with the level. Raising the level only afterwards
        // parts the two: enough level for the bag, but not the stages.
        Manager.UpdateLevelPlayer(9, 0);
        Play("tutorials on; run 3");
        Assert.False(Overlay.isPlaying);
    }

    [Fact]
    public void Of_twins_the_one_that_is_worn_is_raised()
    {
        Begin(9, Combine);
        Play("give Accessory:0 2");
        // The second twin is put on, so that simply taking the first in the list would pick the
        // wrong one.
        Places[0] = Accessories[1].idOnInventory;
        Play($"tutorials on; {WayTo(Combine)}; follow {Combine}");
        Assert.EndsWith(" chance", game.Lines.Last(static line => line.Contains("Complete TUT", StringComparison.Ordinal)));
    }

    /// <summary>A player was led to use up her hero's purse for that of another. In a full bag the twins lie out of sight, and his own thing first.</summary>
    [Theory, InlineData(2, 0, false), InlineData(3, 0, true), InlineData(2, 30, true)]
    public void What_another_hero_wears_is_no_twin(int count, int otherKinds, bool begins)
    {
        Begin(9, Combine);
        Play($"give Accessory:0 {count}");
        for (var kind = 1; kind <= otherKinds; kind++) Play($"give Accessory:{kind} 1");
        GameManager.Instance.CreateHero(1, "Marlow");
        // The hero just created is the last in the list and now wears the first piece. With no
        // other kinds in the bag, two pieces leave one free and no lesson begins, while three
        // leave a pair.
        Manager.dataPlayerCreated.listPlayerCreated[^1].IdAccessory[0] = Accessories[0].idOnInventory;
        Play($"tutorials on; {WayTo(Combine)}; run 1");
        Assert.Equal((begins, false), (Overlay.isPlaying, BagPages.ToRaise!.isEquip));
    }

    [Fact]
    public void Who_has_worn_or_raised_an_accessory_is_not_shown_how()
    {
        Begin(9, Equip, Combine);
        // One of these is then put on and another gets level 1, all before tutorials are switched
        // on and the pages appear.
        Play("give Accessory:0 1; give Accessory:1 1; give Accessory:2 1");
        (Places[1], Accessories[1].level) = (Accessories[0].idOnInventory, 1);
        Play("tutorials on; open Accessories; run 1; click tabCombine; run 1");
        Assert.False(Overlay.isPlaying);
    }

    [Theory]
    [InlineData(Gear, "", "armour", "owns Gold 900..999; owns Soul 10; expect weapon/txtLevel \"Lv.2\"")]
    [InlineData(Gear, "take Gold 1000", "armour", "owns Soul 6; expect weapon/txtLevel \"Lv.2\"")]
    [InlineData(Skill, "", "learn", "owns Gold 1..999; expect node1/txtRank \"1\"")]
    [InlineData(Inventory, "", "chests", "wait inventory")]
    [InlineData(Inventory, "give Accessory:0 1", "closer", "wait PopupInfoItemInventory")]
    [InlineData(Equip, "give Accessory:18 1", "later", "wait txtNotiCanNotEquip")]
    [InlineData(Craft, "give Recipes:0 1; give Materials:0 1", "missing", "wait Optain; owns Gold 1000")]
    [InlineData(Craft, Whistle + "; take Gold 901", "dear", "owns Gold 99; owns Soul 10; owns Recipes:0 1")]
    [InlineData(Craft, Whistle + "; take Gold 1000; take Soul 10", "dear", "owns Recipes:0 1")]
    [InlineData(Craft, Whistle + "; give Accessory:1 40", "full", "owns Gold 1000; owns Recipes:0 1")]
    [InlineData(Craft, Whistle + "; take Gold 900; give Recipes:7 1", "wear", "owns Gold 0; owns Accessory:0 1; owns Recipes:7 1")]
    [InlineData(Craft, Whistle + "; give Recipes:7 1; give Materials:0 2", "wear", "owns Gold 900; owns Accessory:0 1")]
    [InlineData(Combine, "give Accessory:0 2; give Accessory:1 1", "chance", "owns Gold 1000; owns Accessory:0 2")]
    public void A_lesson_asks_only_for_what_the_player_has(string lesson, string before, string lastStep, string after)
    {
        // The last step depends on the purse. Gear costs 80 of 1,000 gold, which leaves 920, or 4
        // of 10 soul, which leaves 6. For the recipe at 100 gold, taking 901 leaves 99 and the
        // lesson ends at "dear", while taking 900 leaves exactly enough and it ends at "wear".
        Begin(9, lesson);
        Play($"{before}; tutorials on; {WayTo(lesson)}; follow {lesson}; run 1; {after}");
        // A finished lesson writes a line that ends with the name of its last step, which shows
        // the branch it took. Last throws if no lesson was finished.
        Assert.EndsWith($"Complete {Overlay.type} {lastStep}", game.Lines.Last(static line => line.Contains("Complete TUT", StringComparison.Ordinal)));
        Assert.True(PopupManager.Instance.IsAllPopupClose);
    }

    [Theory]
    [InlineData(Gear, 2, "armor/btnUpdateGold", "expect armor/txtLevel \"Lv.2\"; owns Gold 800..900")]
    [InlineData(Inventory, 0, "Accessories/tabChest", "wait chest0; gone inventory/list")]
    public void A_button_that_is_lit_while_wick_talks_does_what_it_says(string lesson, int steps, string button, string after)
    {
        Begin(9, lesson);
        Play($"tutorials on; {WayTo(lesson)}; follow {lesson} {steps}");
        // The click goes to a place on the screen, past the lesson's own script. In the gear case
        // the weapon has already taken 80 gold, so a purse of 900 or less shows that the armour
        // was paid for too.
        Play($"{ClickOn(button)}; {after}");
        Assert.False(Overlay.isPlaying);
    }

    [Fact]
    public void Whoever_clicks_what_is_being_lit_before_wick_has_spoken_is_answered_too()
    {
        Begin(9, Gear);
        // The lit button is clicked without following the lesson. The loop below then stops at the
        // first moment the overlay is shown, so the next click comes as early as it can.
        Play($"tutorials on; follow {Gear} 1; click clickHereObj/clickButton");
        while (!Overlay.isShow) game.World.Step();
        Play($"{ClickOn("armor/btnUpdateGold")}; run .5; expect armor/txtLevel \"Lv.2\"");
        Assert.False(Overlay.isPlaying);
    }

    /// <summary>Where it lies, whatever lies over it.</summary>
    string ClickOn(string button)
    {
        // A script counts from the middle of the screen with y upwards, while PlaceOf counts from
        // a corner with y downwards. On a screen of 1000 by 600, a place of (700, 200) is (200,
        // -100) from the middle and becomes "click 200 100".
        var place = Drive.PlaceOf(game.World.Scene.FindActive(button)!) - Screen.Size / 2;
        return $"click {place.X} {-place.Y}";
    }

    [Theory, InlineData(Gear, 3), InlineData(Skill, 3), InlineData(Bag, 1), InlineData(Inventory, 1), InlineData(Equip, 2), InlineData(Craft, 4)]
    [InlineData(Combine, 3)]
    public void A_lesson_that_is_skipped_or_left_at_any_step_lets_the_player_go(string lesson, int steps)
    {
        // The key under which the game remembers that this lesson is over.
        var key = lesson.ToLowerInvariant().Replace(' ', '_');
        for (var step = 0; step < steps; step++)
            foreach (var way in (string[])["skip", "scene", "program"])
            {
                // The first round has no game to dispose of yet. Later rounds close the one
                // before, and the last is left to the test runner.
                if ((step, way) is not (0, "skip")) Dispose();
                Begin(9, lesson);
                Play($"{Whistle}; give Accessory:1 2; tutorials on; {WayTo(lesson)}; follow {lesson} {step}");
                Assert.True(Overlay.isPlaying);
                // Plain numbers, taken before the player leaves, so they can be compared after the
                // scene or the whole program has been replaced.
                var owned = (ResourcesUtil.Instance.GetResourceGold(), Accessories.Count);

                // Tutorials go off again, so that no lesson begins anew while the state is being
                // checked.
                if (way == "skip") Play("click screen/skipButton; tutorials off; run 1");
                else if (way == "program") game = game.Restart();
                else
                {
                    SceneMainMenu.controls!.Reload();
                    Play("tutorials off; wait loadingScene; wait mainMenu");
                }
                Play("run 1");
                // A lesson that is left must also give the clock back its normal speed.
                Assert.Equal((false, 1), (Overlay.isPlaying, game.World.Clock.Scale));
                // Leaving must neither spend nor give anything. Only skipping marks a lesson as
                // done; one that is cut short by a change of scene or a restart may come again.
                Assert.Equal(owned, (ResourcesUtil.Instance.GetResourceGold(), Accessories.Count));
                // The weapon that was raised makes its lesson needless.
                Assert.Equal(way == "skip" || (lesson, step) is (Gear, 2) ? 1 : 0, Preferences.GetInt(key));

                // At this step the accessory is already made, and its prize window has to be
                // claimed before the menu is free.
                if (way == "skip" && (lesson, step) is (Craft, 3)) Play("click btnClaim; run 1");
                // Up to three windows may lie over the menu. The click that follows proves that it
                // answers again.
                for (var open = 0; open < 3 && !(Visit.UI.IsAllPopupClose && PopupManager.Instance.IsAllPopupClose); open++) Play("press Escape; run .5");
                Play("click controlUIBottom/skill; wait facts");
            }
    }

    [Fact]
    public void Who_has_found_the_bag_alone_is_not_shown_the_way_there()
    {
        Begin(9, Bag);
        // The bag is opened while tutorials are off, so no lesson has led there; the visit alone
        // makes the lesson needless.
        Play($"{Whistle}; tutorials off; click buttonAccessory; wait inventory; press Escape; run 1; tutorials on; run 3");
        Assert.False(Overlay.isPlaying);
    }

    [Fact]
    public void The_lessons_of_the_bag_lead_one_into_the_next()
    {
        Begin(9, Bag, Inventory, Craft, Equip, Combine);
        // The Bandage Rolls lie first in the bag, and are for heroes of level 10.
        Play($"{Whistle}; give Accessory:11 2; tutorials on; follow {Bag}; follow {Inventory}; follow {Craft}; follow {Combine}");
        // The recipe took 100 gold and both materials, so 900 gold also shows that the lesson of
        // combining spent nothing.
        Play("owns Gold 900; owns Materials:0 0; owns Accessory:0 1; press Escape; gone tabCombine");
        Assert.Equal([0], Worn);
    }

    [Fact]
    public void Equipping_waits_for_the_next_opening_and_finds_its_way_from_another_page()
    {
        Begin(9, Inventory, Equip);
        // Skipping the first lesson must not bring on the next one at once, although there is an
        // accessory to wear. It comes after the player has gone through other pages and back.
        Play($"give Accessory:0 1; tutorials on; open Accessories; follow {Inventory} 0; click skipButton; run 2");
        Assert.False(Overlay.isPlaying);
        Play($"click pageMaterial; click tabChest; click tabInventory; follow {Equip}");
        Assert.Equal([0], Worn);
    }

    [Fact]
    public void A_page_keeps_its_lesson_back_while_something_lies_over_the_bag()
    {
        Begin(9, Equip);
        Play("tutorials on; open Accessories; run 1; give Accessory:0 1; click guide; wait GuiAccessory");
        // The event of a bought slot is posted by hand, without a purchase. Even then the lesson
        // has to stay away until Escape closes the guide.
        SceneMainMenu.controls!.PostEvent(EventID.BuySlotInventorySuccess);
        Play("run 6");
        Assert.False(Overlay.isPlaying);
        Play($"press Escape; follow {Equip}");
    }

    [Fact]
    public void Who_backs_out_of_the_smiths_question_pays_nothing_and_is_let_go()
    {
        Begin(9, Craft);
        Play($"{Whistle}; tutorials on; open Accessories; click tabCraft; follow {Craft} 2; press Escape; run 1; owns Gold 1000; owns Recipes:0 1");
        Play("click tabInventory; wait inventory");
        // Backing out counts as done, just as skipping does, so the lesson is not offered again.
        Assert.Equal((false, 1), (Overlay.isPlaying, Preferences.GetInt("tutorial_accessory_craft")));
    }
}
