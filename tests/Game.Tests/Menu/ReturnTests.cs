/*
 * Checks where the campaign takes the player after a battle, from the menu, or with a weaker
 * second hero. A test prepares the books in the callback given to Visit, which runs before the
 * menu opens, because the menu reads the scene event and the progress while opening. It then plays
 * short scripts and compares the open window, the chosen map and stage, and the texts. Maps and
 * stages count from 0 in the code but from 1 in the texts, so map 1 with stage 3 reads "2-4".
 * Disposing the visit also fails the test if the game has logged a fault.
 */
using System.Text.Json.Nodes;

using static Tavro.Core.TypeWindowInMainMenu;
using static Tavro.Tests.Visit;

namespace Tavro.Tests;

/// <summary>Between the menu and the campaign.</summary>
public sealed class ReturnTests
{
    /// <summary>
    /// A hero of level 19 has won 18 stages, the 15 of the first map and three of the second, so
    /// 2-4 comes next. At level 91 all 90 are won on Normal, and the menu goes on with a harder
    /// stage. The last value tells whether the invitation plays, which it does for the newcomer
    /// alone.
    /// </summary>
    [Theory]
    [InlineData(1, "Amberwood 1-1", true), InlineData(19, "Sunken Court 2-4", false), InlineData(91, "Frostgate Pass 3-9 Hard", false)]
    public void Play_names_the_next_stage_and_leads_to_its_map(int level, string stage, bool invites)
    {
        using var visit = new Visit(level);
        Assert.Equal((stage, invites), (UI.controlUIBottom.nextStage.Text, UI.controlUIBottom.invitation.Playing));
        StandsInTheLandOf(stage, visit);
        UI.controlUIBottom.invitation.Stop();
        visit.Play("click startPve");
        Assert.Equal(MapSelect, Window);
    }

    /// <param name="stage">As the menu names it.</param>
    /// <param name="visit">To that menu.</param>
    static void StandsInTheLandOf(string stage, Visit visit) => visit.Play($"wait controlUIBg/Map{stage.First(char.IsDigit) - '1'}");

    /// <summary>Hard is told for level 91 from 3-9 on. Two stars do not open it.</summary>
    [Fact]
    public void Who_has_won_all_but_lacks_stars_goes_where_the_third_one_opens_a_harder_stage()
    {
        using var visit = new Visit(91, static () =>
        {
            // Two stars replace whatever the sample player has earned on Normal, before the menu
            // works out its next stage. The expected text is then the same stage as for level 91
            // above, but without "Hard".
            foreach (var map in Books.Player.listDataMap)
                foreach (var stage in map.GetDataMap(TypeLevelMap.Normal)) stage.star = 2;
        });
        Assert.Equal("Frostgate Pass 3-9", UI.controlUIBottom.nextStage.Text);
    }

    /// <summary>The whole campaign is won on Normal, and the first map up to Extreme.</summary>
    [Theory]
    [InlineData(0, 3, 0, 4, TypeLevelMap.Nightmare), InlineData(2, 14, 3, 0, TypeLevelMap.Hard), InlineData(5, 14, 5, -1, TypeLevelMap.None)]
    public void After_a_stage_the_next_one_is_offered_at_its_hardest(int map, int stage, int nextMap, int nextStage, TypeLevelMap difficulty)
    {
        // The callback wins the first map on Hard and Extreme as well, so after stage 3 there the
        // next one is offered on Nightmare. After the last stage of map 2 comes the first of map
        // 3, won on Normal alone and therefore offered on Hard.
        using var visit = new Visit(91, () =>
        {
            for (var won = 0; won < 15; won++)
                foreach (var level in new[] { TypeLevelMap.Hard, TypeLevelMap.Extreme })
                    Books.Player.listDataMap[0].UpdateDataState(level, won, 3, 70, 70, 0, 0);
            ComeFrom(map, stage);
        });
        // A nextStage of -1 stands for the end of the campaign: after the last stage of map 5 the
        // map stays in front and no stage opens.
        Assert.Equal((nextMap, nextStage < 0 ? MapSelect : MapRequest), (UI.controlMapLevel!.indexMap, Window));
        if (nextStage < 0) return;
        var request = UI.controlRequestMap!;
        Assert.Equal((nextMap, nextStage, difficulty), (request.indexMap, request.stageId, request.typeMap));
        // Closing the stage has to leave the player on the map of the offered stage, which after
        // 2-14 is map 3 and not the one he came from.
        visit.Play("press Escape");
        Assert.Equal((nextMap, MapSelect), (UI.controlMapLevel.indexMap, Window));
    }

    [Theory, InlineData("", 1, MapRequest), InlineData("click btnBackMap", 0, MapSelect)]
    public void A_new_land_is_seen_before_its_first_stage_opens_by_itself(string meanwhile, int map, TypeWindowInMainMenu window)
    {
        // Level 16 means 15 stages won, so the first map is just complete and its last stage,
        // index 14, leads over to map 1.
        using var visit = new Visit(16, static () => ComeFrom(0, 14));
        Assert.Equal((1, MapSelect), (UI.controlMapLevel!.indexMap, Window));
        // The stage opens by itself some time after the first second. Going back to the old map in
        // between has to call that off, so the second row still sees the map after two more
        // seconds.
        visit.Play($"run 1; {meanwhile}; run 2");
        Assert.Equal((map, window), (UI.controlMapLevel.indexMap, Window));
        if (window == MapRequest) visit.Play("expect MapRequest/ribbon \"Sunken Court 2-1\"");
    }

    /// <summary>The third stage of the first map, which is open on Hard. Raids are entered from their own window.</summary>
    [Theory, InlineData(TypeMode.PVEMode, MapRequest), InlineData(TypeMode.RaidMode, None)]
    public void Who_looks_after_his_gear_in_a_defeat_comes_back_to_the_difficulty_but_from_a_raid_to_no_stage(TypeMode mode, TypeWindowInMainMenu window)
    {
        using var visit = new Visit(35, () =>
        {
            ModeManager.Instance.CurrentModePlay = mode;
            // The ids of the lost battle are what the menu returns to: index 2 is the third stage.
            // The event sends the player to his gear first, and Escape from there has to find the
            // way back.
            var lost = DataSceneManager.Instance;
            (lost.mapId, lost.stageId, lost.typeLevelMap) = (0, 2, TypeLevelMap.Hard);
            SceneManager.Instance.eventChangeScene = TypeEventScene.OpenUpdateChar;
        });
        visit.Play("wait Update/frame; run .5; press Escape; run 1.5");
        // After a raid the same ids are set, yet the bare menu is expected, so the mode decides
        // and not the ids alone.
        Assert.Equal(window, Window);
        if (window == MapRequest) Assert.Equal((2, TypeLevelMap.Hard), (UI.controlRequestMap!.stageId, UI.controlRequestMap.typeMap));
    }

    /// <summary>Another has won three maps, and the first one with three stars each, which opens Hard there.</summary>
    [Theory]
    [InlineData(1, "Amberwood 1-2"), InlineData(10, "Amberwood 1-13"), InlineData(36, "Windspire 4-1")]
    public void A_new_hero_goes_on_where_he_can_win(int level, string stage)
    {
        // Levels are stored from 0, hence level - 1. The 45 stages won belong to the account and
        // stay, while the hero himself is made weaker before the menu opens. At level 36 he is
        // strong enough to go on behind the three finished maps, at 4-1.
        using var visit = new Visit(46, () => GameManager.Instance.UpdateLevelPlayer(level - 1, 0));
        Assert.Equal(stage, UI.controlUIBottom.nextStage.Text);
        StandsInTheLandOf(stage, visit);
        // The map shows just the last word of the name, so "Amberwood 1-13" is cut to "1-13".
        visit.Play($"click startPve; run 1; shot map; expect MapSelect/nextStage \"{stage.Split(' ')[^1]}\"; click goOn; wait play; run .5; shot road");
        Assert.EndsWith(stage, UI.controlRequestMap!.txttitleMap!.Text);
        // Hard is open on the first map, but a hero who is still catching up is offered Normal.
        Assert.Equal(TypeLevelMap.Normal, UI.controlRequestMap.typeMap);
        Assert.Contains("For heroes of level", UI.controlRequestMap.heroLevel.Text);
    }

    /// <summary>Tickets take him from level 1 to 10 without a battle.</summary>
    [Fact]
    public void A_road_that_opens_in_the_menu_is_shown_at_once()
    {
        using var visit = new Visit(46, static () => GameManager.Instance.UpdateLevelPlayer(0, 0));
        visit.Play("click startPve; run 1; expect MapSelect/nextStage \"1-2\"; click goOn; wait play");
        // The level rises to 10 while the stage's window is open. No time is played before the
        // next check, so the menu's text has to change within this call.
        GameManager.Instance.UpdateLevelPlayer(9, 0);
        Assert.Equal("Amberwood 1-13", UI.controlUIBottom.nextStage.Text);
        Assert.Contains("For heroes of level", UI.controlRequestMap!.heroLevel.Text);
        visit.Play("press Escape; run .5; expect MapSelect/nextStage \"1-13\"");
    }

    /// <summary>A second hero, whom tickets have raised to this level.</summary>
    static void BeginPip(int level)
    {
        // The order matters: UpdateLevelPlayer takes no hero and works on the selected one, so Pip
        // has to be created and then selected by his index 1 in the list before his level is set.
        GameManager.Instance.CreateHero(2, "Pip");
        GameManager.Instance.SelectPlayerStartGame(1);
        GameManager.Instance.UpdateLevelPlayer(level - 1, 0);
    }

    /// <summary>The player has won there and pressed "Next".</summary>
    static void ComeFrom(int map, int stage)
    {
        (DataSceneManager.Instance.mapId, DataSceneManager.Instance.stageId) = (map, stage);
        // The menu looks at this event when it opens, so ComeFrom belongs in the callback of a
        // Visit and would come too late after it.
        SceneManager.Instance.eventChangeScene = TypeEventScene.OpenStage;
    }

    [Fact]
    public void What_another_hero_wears_is_left_to_him()
    {
        using var visit = new Visit(20, static () =>
        {
            var owned = ResourcesUtil.Instance;
            owned.GetResourceAccessory().Clear();
            // Two copies of the same accessory are owned, and the first hero wears the one with
            // the highest inventory id. The -1 marks his empty place.
            for (var copy = 0; copy < 2; copy++) owned.AddResource(new Item(TypeResources.Accessory, 20, 1), true);
            var newest = owned.GetResourceAccessory().Max(static thing => thing.idOnInventory);
            GameManager.Instance.GetCurrDataPlayerCreated().IdAccessory = [newest, -1];
            BeginPip(20);
        });
        visit.Play("run 1; open Accessories; run .5");
        UI.controlAccessory!.Wear(20);
        var worn = GameManager.Instance.dataPlayerCreated.listPlayerCreated.SelectMany(static hero => hero.IdAccessory).Where(static id => id >= 0).ToList();
        // Two worn ids that differ mean that Pip took the free copy. Sharing one copy would give
        // two ids but one distinct, and taking it from the first hero would leave one id.
        Assert.Equal((2, 2), (worn.Count, worn.Distinct().Count()));
    }

    [Fact]
    public void A_stage_far_above_the_hero_says_so_and_next_does_not_choose_it()
    {
        using var visit = new Visit(46, static () =>
        {
            GameManager.Instance.UpdateLevelPlayer(1, 0);
            ComeFrom(0, 0);
        });
        var request = UI.controlRequestMap!;
        // The hero is of level 2 and comes from stage 0. Although Hard is open here, the next
        // stage is offered on Normal, and Hard has to be clicked to be seen.
        Assert.Equal((1, TypeLevelMap.Normal), (request.stageId, request.typeMap));
        // A hero of Hard should be 2.2 times as strong, in its gentle second stage 1 + 1.2 * 0.64 times: 1.77 * 1.15 = 1 + 0.15 * 6.9 levels.
        visit.Play("click hard/button; run .5");
        Assert.Equal(("For heroes of level 6", Colour.Parse("#ff8a8a")), (request.heroLevel.Text, request.heroLevel.Ink));
    }

    [Theory, InlineData("toGear", Update), InlineData("toSkills", TypeWindowInMainMenu.Skill), InlineData("toBag", Accessories)]
    public void From_a_stage_one_looks_after_the_hero_and_is_back_before_the_same_stage(string button, TypeWindowInMainMenu window)
    {
        // With 19 stages won the next is 2-5, which is map 1 and stage 4 in the last check.
        using var visit = new Visit(20);
        visit.Play($"click startPve; click goOn; wait play; run .5; click {button}; run 1");
        Assert.Equal(window, Window);
        visit.Play("press Escape; wait MapRequest/play; run .5");
        Assert.Equal((1, 4), (UI.controlRequestMap!.indexMap, UI.controlRequestMap.stageId));
    }

    /// <summary>What the first one has learnt and paid for stays his.</summary>
    [Fact]
    public void A_second_hero_begins_at_level_1_with_nothing_of_the_first_ones()
    {
        using var visit = new Visit(46, static () =>
        {
            BeginPip(1);
            SetCurrency(TypeResourcesValue.Skip, 3);
        });
        visit.Play("run 3; owns Skip 3");
        var (first, second) = (Books.Player.listPlayerCreated[0].dataPlayer!, GameManager.Instance.currentDataPlayer);
        // Makes sure that the first hero has a raised weapon and more than one skill, since
        // otherwise there would be nothing that the second could wrongly inherit.
        Assert.True(first.itemWeapon.level > 0 && first.skillData.Count > 1);
        Assert.Equal((0, 0, 0, 0, 0), (second.Level, second.itemWeapon.level, second.itemArmor.level, second.itemRing.level, second.itemVong.level));
        // Stored levels begin at 0 for hero and gear, but a skill's at 1: the newcomer may have
        // the skill of index 0 at its first level and no more.
        Assert.DoesNotContain(second.skillData, static skill => skill.indexSkill > 0 || skill.level > 1);
    }
}
