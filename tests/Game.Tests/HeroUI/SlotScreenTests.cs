/*
 * Plays the screen on which heroes are chosen, made and deleted. `With` starts a game that has
 * Marlow and any further heroes and then lays out the slots; scripts click through it, and the
 * tests read the hero list and the game's singletons to see what was really kept. Slots, classes
 * and skills are numbered from zero in the scripts. Some tests call the scene or the window
 * directly, to act twice at one moment or to reach what no script clicks.
 */
using Tavro.DevTools;
using Tavro.Stat;

namespace Tavro.Tests;

public sealed class SlotScreenTests
{
    /// <summary>
    /// The list the selection screen itself works with, so a test sees a hero added or removed
    /// without starting again.
    /// </summary>
    static List<DataCreatePlayerInfo> Heroes => SelectCharacterManager.dataCreatePlayerInfos;

    static string Names => string.Join(',', Heroes.Select(static hero => hero.Name));

    /// <summary>Marlow of level 35, and a hammer for each name.</summary>
    static SampleGame With(params string[] others) => new(scene: () =>
    {
        // Heroes are made before the slots are laid out, so the screen finds them when it is
        // built. The 1 is the class that the tests know as Brunna.
        foreach (var name in others) GameManager.Instance.CreateHero(1, name);
        LayoutSamples.HeroSlots();
    });

    /// <summary>
    /// Walks through the refusals first and then makes one hero, so the final list also proves that
    /// the refused tries left nothing behind.
    /// </summary>
    [Fact]
    public void A_hero_needs_a_name_and_a_class_that_is_had_and_is_made_once_and_started()
    {
        using var game = With();
        // A name of blanks only counts as no name.
        game.Play("click btnCreate; click naming/name; type \"  \"; click next");
        Assert.Equal((UtilityGame.NotificationInputName, "Marlow"), (Desk.Notice, Names));
        // Class 2 cannot be had, so the click on it must leave Brunna, class 1, chosen.
        game.Play("run .5; press Escape; run .5; click class-1; click class-2; click skill-1; expect class-name \"Brunna\"");
        // The blank after "Ada" is typed on purpose: the stored name has to come out without it.
        game.Play($"expect skill-name \"{ObjectDataManager.Instance.GetSkill<Skill>(1, 1)!.Name}\"; click naming/name; type \"Ada \"");
        var window = game.World.Scene.GetInChildren<CreateCharacterUI>()!;
        Assert.Equal((.8f, .4f), (window.sdCritDame.Value, window.sdMoveSpeed.Value));
        var create = game.Find("next").Get<Button>()!;
        create.Click();
        // A second click and a trial follow before any time passes. Only the first may count, or
        // there would be two Adas or a hero on trial.
        create.Click();
        window.TryHero();
        game.Play("wait mainMenu");
        Assert.Equal(("Ada", 1, false), (GameManager.Instance.currentDataPlayer.Name, GameManager.Instance.selectedHeroId, GameManager.Instance.isTryingHero));
        // Reads the heroes back from the store, which shows that the new one was saved.
        using var again = game.Restart();
        Assert.Equal("Marlow,Ada", Names);
    }

    [Fact]
    public void Five_heroes_fill_the_row_and_only_a_yes_makes_room()
    {
        using var game = With("B", "C", "D", "E");
        // Marlow and four others fill slots 0 to 4, so the place after them is locked and nothing
        // can be created. Slot 2 is the third hero, C.
        game.Play("wait slot-5/btnUnlock; gone btnCreate; click slot-2/btnSelect; expect txtNameChar2 \"C\"; run .3");
        game.Play("click delete; click \"No\"; run .5");
        Assert.Equal("Marlow,B,C,D,E", Names);
        // The later heroes move up, the freed place offers creation again, and the choice falls
        // back to the first hero.
        game.Play("click delete; click \"Yes\"; wait slot-4/btnCreate; gone slot-5; wait slot-0/bgSelected; expect slot-0/txtLevel \"Lv.35:\"; run .5");
        Assert.Equal("Marlow,B,D,E", Names);
        // Slot 2 now holds D. Starting it shows that the slots follow the shortened list and not
        // the old places.
        game.Play("click slot-2/btnSelect; click play; wait mainMenu");
        Assert.Equal("D", GameManager.Instance.currentDataPlayer.Name);
        Assert.Empty(game.Faults);
    }

    [Fact]
    public void Escape_leads_back_to_the_heroes_until_the_last_is_gone()
    {
        using var game = With();
        // Escape leaves creation for the heroes as long as one exists. Deleting Marlow, the only
        // one, leads back to creation.
        game.Play("click btnCreate; wait figures; click storyTab; wait tale; gone figures; press Escape; run .3; click delete; click \"Yes\"");
        // With no hero left there is nowhere to return to, so there is no back button and Escape
        // asks about quitting instead.
        game.Play("wait figures; gone tale; gone create/back; run .5; press Escape");
        Assert.Equal(UtilityGame.NotiQuitGame, Desk.Notice);
        game.Play("click \"No\"; run .5; click class-1; click try; wait gameplayHeroTryingMode");
        // Trying a class starts the game with it but adds no hero to the list.
        Assert.Equal((1, ""), (DataSceneManager.Instance.heroId, Names));
        Assert.Empty(game.Faults);
    }

    [Fact]
    public void Only_the_chosen_hero_steps_out_and_is_shown_with_its_own_numbers()
    {
        using var game = With("B");
        game.Play("run .5; click slot-1/btnSelect; run .5");
        // The chosen slot is moved 36 to the side, and the other has to stand at 0 again.
        Assert.Equal((0f, 36f), (game.Find("slot-0/btnSelect").LocalPosition.X, game.Find("slot-1/btnSelect").LocalPosition.X));
        // Just one figure may be in the scene; a second would be left over from the hero chosen
        // before.
        Assert.Equal(1, Assert.Single(game.World.Scene.GetAll<SkinPlayer>()).HeroId);
        // Worked out from this hero's own data and equipment, so numbers that still belong to
        // Marlow would not match.
        var stats = GameManager.GetHeroStat(1, GameManager.Instance.GetDataPlayer(1), GameManager.Instance.GetAccessoryIdAndLevelEquipped(1))!;
        foreach (var (row, stat) in new[] { ("attack", StatType.PhysicalDamage), ("defence", StatType.PhysicalDefense), ("health", StatType.Health) })
            game.Play($"expect {row}/value \"{stats[stat]}\"");
    }

    [Fact]
    public void The_bar_shows_the_share_of_the_level_that_is_done()
    {
        using var game = new SampleGame(scene: static () =>
        {
            // A quarter of what the level requires must fill a quarter of the bar. It is set
            // before the slots are built and compared to two decimals, which leaves room for
            // rounding to whole points.
            GameManager.Instance.HeroLv.SetCurrentExp(GameManager.Instance.HeroLv.ExpRequired / 4);
            LayoutSamples.HeroSlots();
        });
        game.Play("wait slideExpChar");
        Assert.Equal(.25, game.Find("slideExpChar").Get<Bar>()!.Value, 2);
    }

    [Theory]
    [InlineData(">>>", "C"), InlineData("<>", "B"), InlineData(">>><", "B")]
    public void Stepping_through_the_heroes_stops_at_both_ends(string steps, string started)
    {
        using var game = With("B", "C");
        var scene = game.World.Scene.Get<SceneLoadCharacter>()!;
        // The cast gives both methods one delegate type, so the chosen one can be called on the
        // spot. From Marlow, "<>" stays and then goes to B; a list that ran round would end at
        // Marlow again.
        foreach (var step in steps) (step == '>' ? (Action)scene.ClickNextSelect : scene.ClickBackSelect)();
        scene.StartGame();
        Assert.Equal(started, GameManager.Instance.currentDataPlayer.Name);
    }

    [Fact]
    public void One_skill_is_marked_and_one_tab_is_open_whichever_way_they_are_chosen()
    {
        using var game = With();
        game.Play("click btnCreate; click skill-3");
        var window = game.World.Scene.GetInChildren<CreateCharacterUI>()!;
        // One sign for each skill: '*' is selected, 'o' has only its `clamb` showing, '-' has
        // neither. Comparing the whole string also catches a second mark.
        string Marks() => string.Concat(window.initlistSkillPlayer.Select(static skill => skill.isselect ? '*' : skill.clamb.Active ? 'o' : '-'));
        Assert.Equal("---*-", Marks());
        // Choosing from the other list takes the selection away from skill 3 but leaves its
        // `clamb` on.
        window.listIdChar[0].ClickSelectSkill();
        Assert.Equal("---o-", Marks());
        // A change of class starts over at the first skill and clears what was left of the old
        // marks.
        game.Play("click class-1");
        Assert.Equal("*----", Marks());

        window.ClearSelectTab(TypeTabplayer.Info);
        game.Play("wait tale; gone figures");
        // The open tab's button cannot be pressed again, while the other one can.
        Assert.Equal((false, true), (window.tabinfo.btnObj.Usable, window.tabstats.btnObj.Usable));
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void The_store_is_erased_in_the_test_mode_only(bool isTest)
    {
        using var game = With();
        GameManager.Instance.isTest = isTest;
        game.World.Scene.Get<SceneLoadCharacter>()!.ClearData();
        // Outside the test mode the keys must survive, which also shows that there was something
        // to erase.
        Assert.Equal(!isTest, Preferences.Keys.Any());
    }
}
