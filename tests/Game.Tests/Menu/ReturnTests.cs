using System.Text.Json.Nodes;

using static Tavro.Core.TypeWindowInMainMenu;
using static Tavro.Tests.Visit;

namespace Tavro.Tests;

/// <summary>Between the menu and the campaign.</summary>
public sealed class ReturnTests
{
    [Theory]
    [InlineData(1, "Amberwood 1-1", true), InlineData(19, "Sunken Court 2-4", false), InlineData(91, "Frostgate Pass 3-5 Hard", false)]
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

    /// <summary>At level 91 Hard is neither too easy nor too hard from 3-5 on. Two stars do not open it.</summary>
    [Fact]
    public void Who_has_won_all_but_lacks_stars_goes_where_the_third_one_opens_a_harder_stage()
    {
        using var visit = new Visit(91, static () =>
        {
            foreach (var map in Books.Player.listDataMap)
                foreach (var stage in map.GetDataMap(TypeLevelMap.Normal)) stage.star = 2;
        });
        Assert.Equal("Frostgate Pass 3-5", UI.controlUIBottom.nextStage.Text);
    }

    /// <summary>The whole campaign is won on Normal, and the first map up to Extreme.</summary>
    [Theory]
    [InlineData(0, 3, 0, 4, TypeLevelMap.Nightmare), InlineData(2, 14, 3, 0, TypeLevelMap.Hard), InlineData(5, 14, 5, -1, TypeLevelMap.None)]
    public void After_a_stage_the_next_one_is_offered_at_its_hardest(int map, int stage, int nextMap, int nextStage, TypeLevelMap difficulty)
    {
        using var visit = new Visit(91, () =>
        {
            for (var won = 0; won < 15; won++)
                foreach (var level in new[] { TypeLevelMap.Hard, TypeLevelMap.Extreme })
                    Books.Player.listDataMap[0].UpdateDataState(level, won, 3, 70, 70, 0, 0);
            ComeFrom(map, stage);
        });
        Assert.Equal((nextMap, nextStage < 0 ? MapSelect : MapRequest), (UI.controlMapLevel!.indexMap, Window));
        if (nextStage < 0) return;
        var request = UI.controlRequestMap!;
        Assert.Equal((nextMap, nextStage, difficulty), (request.indexMap, request.stageId, request.typeMap));
        visit.Play("press Escape");
        Assert.Equal((nextMap, MapSelect), (UI.controlMapLevel.indexMap, Window));
    }

    /// <summary>The third stage of the first map, which is open on Hard. Raids are entered from their own window.</summary>
    [Theory, InlineData(TypeMode.PVEMode, MapRequest), InlineData(TypeMode.RaidMode, None)]
    public void Who_looks_after_his_gear_in_a_defeat_comes_back_to_the_difficulty_but_from_a_raid_to_no_stage(TypeMode mode, TypeWindowInMainMenu window)
    {
        using var visit = new Visit(35, () =>
        {
            ModeManager.Instance.CurrentModePlay = mode;
            var lost = DataSceneManager.Instance;
            (lost.mapId, lost.stageId, lost.typeLevelMap) = (0, 2, TypeLevelMap.Hard);
            SceneManager.Instance.eventChangeScene = TypeEventScene.OpenUpdateChar;
        });
        visit.Play("wait Update/frame; run .5; press Escape; run 1.5");
        Assert.Equal(window, Window);
        if (window == MapRequest) Assert.Equal((2, TypeLevelMap.Hard), (UI.controlRequestMap!.stageId, UI.controlRequestMap.typeMap));
    }

    /// <summary>Hard is meant for level 75 there.</summary>
    [Fact]
    public void Who_has_won_above_his_level_goes_on_as_hard()
    {
        using var visit = new Visit(46, static () =>
        {
            for (var won = 0; won < 15; won++) Books.Player.listDataMap[2].UpdateDataState(TypeLevelMap.Normal, won, 3, 70, 70, 0, 0);
            Books.Player.listDataMap[2].UpdateDataState(TypeLevelMap.Hard, 0, 3, 70, 70, 0, 0);
            var played = DataSceneManager.Instance;
            (played.mapId, played.stageId, played.typeLevelMap) = (2, 0, TypeLevelMap.Hard);
            SceneManager.Instance.eventChangeScene = TypeEventScene.OpenStage;
        });
        Assert.Equal((1, TypeLevelMap.Hard), (UI.controlRequestMap!.stageId, UI.controlRequestMap.typeMap));
    }

    /// <summary>The second map is won up to its fourth stage. Two stars on Normal do not open Hard in its first, three do.</summary>
    [Theory, InlineData(2, 4, TypeLevelMap.Normal), InlineData(3, 0, TypeLevelMap.Hard)]
    public void Who_has_won_on_hard_goes_on_to_something_that_is_not_won(int stars, int stage, TypeLevelMap difficulty)
    {
        using var visit = new Visit(20, () =>
        {
            var maps = Books.Player.listDataMap;
            foreach (var map in maps.Skip(1))
                foreach (var harder in UtilityGame.listTypeMap) map.GetDataMap(harder).Clear();
            for (var won = 0; won < 4; won++) maps[1].UpdateDataState(TypeLevelMap.Normal, won, stars, 40, 40, 0, 0);
            var played = DataSceneManager.Instance;
            (played.mapId, played.stageId, played.typeLevelMap) = (0, 14, TypeLevelMap.Hard);
            SceneManager.Instance.eventChangeScene = TypeEventScene.OpenStage;
        });
        var request = UI.controlRequestMap!;
        Assert.Equal((1, stage, difficulty), (request.indexMap, request.stageId, request.typeMap));
    }

    /// <summary>Others have mastered 2-2, so that it is open on Hard, where level 36 is asked for.</summary>
    [Fact]
    public void A_new_hero_who_has_won_goes_on_along_his_own_road_and_not_on_hard()
    {
        using var visit = new Visit(60, static () =>
        {
            Books.Player.listDataMap[1].UpdateDataState(TypeLevelMap.Normal, 1, 3, 40, 40, 0, 0);
            BeginPip(28);
            var hero = GameManager.Instance.currentDataPlayer;
            foreach (var piece in new[] { hero.itemWeapon, hero.itemArmor, hero.itemRing }) piece.level = 10;
            ManagerPVEMode.RecordWin(new WonStage { difficulty = TypeLevelMap.Normal, map = 1, stage = 0, star = 3 });
            var played = DataSceneManager.Instance;
            (played.mapId, played.stageId, played.typeLevelMap) = (1, 0, TypeLevelMap.Normal);
            SceneManager.Instance.eventChangeScene = TypeEventScene.OpenStage;
        });
        var request = UI.controlRequestMap!;
        Assert.Equal((TypeLevelMap.Normal, 1), (request.typeMap, request.indexMap));
        Assert.Equal(MapLevelManager.Instance.Road, (request.typeMap, request.indexMap, request.stageId));
    }

    /// <summary>Another has won three maps, and the first one with three stars each, which opens Hard there.</summary>
    [Theory]
    [InlineData(1, "Amberwood 1-2"), InlineData(10, "Amberwood 1-13"), InlineData(36, "Windspire 4-1")]
    public void A_new_hero_goes_on_where_he_can_win(int level, string stage)
    {
        using var visit = new Visit(46, () => GameManager.Instance.UpdateLevelPlayer(level - 1, 0));
        Assert.Equal(stage, UI.controlUIBottom.nextStage.Text);
        StandsInTheLandOf(stage, visit);
        visit.Play($"click startPve; run 1; shot map; expect MapSelect/nextStage \"{stage.Split(' ')[^1]}\"; click goOn; wait play; run .5; shot road");
        Assert.EndsWith(stage, UI.controlRequestMap!.txttitleMap!.Text);
        Assert.Equal(TypeLevelMap.Normal, UI.controlRequestMap.typeMap);
        Assert.Contains("For heroes of level", UI.controlRequestMap.heroLevel.Text);
    }

    /// <summary>Tickets take him from level 1 to 10 without a battle.</summary>
    [Fact]
    public void A_road_that_opens_in_the_menu_is_shown_at_once()
    {
        using var visit = new Visit(46, static () => GameManager.Instance.UpdateLevelPlayer(0, 0));
        visit.Play("click startPve; run 1; expect MapSelect/nextStage \"1-2\"; click goOn; wait play");
        GameManager.Instance.UpdateLevelPlayer(9, 0);
        Assert.Equal("Amberwood 1-13", UI.controlUIBottom.nextStage.Text);
        Assert.Contains("For heroes of level", UI.controlRequestMap!.heroLevel.Text);
        visit.Play("press Escape; run .5; expect MapSelect/nextStage \"1-13\"");
    }

    /// <summary>A second hero, whom tickets have raised to this level. On level 1 he still brings them.</summary>
    static void BeginPip(int level)
    {
        if (level > 1) Preferences.SetInt("WELCOMED2", UtilityGame.MAX_HERO_LEVEL);
        GameManager.Instance.CreateHero(2, "Pip");
        GameManager.Instance.SelectPlayerStartGame(1);
        GameManager.Instance.UpdateLevelPlayer(level - 1, 0);
    }

    /// <summary>Tickets brought him to level 15 without a skill, and 3-1 is for level 31.</summary>
    [Fact]
    public void A_new_hero_reads_what_he_lacks_where_he_would_only_be_warned()
    {
        using var visit = new Visit(46, static () =>
        {
            BeginPip(15);
            SetCurrency(TypeResourcesValue.Gold, 3000);
            SetCurrency(TypeResourcesValue.Skip, 0);
        });
        visit.Play("run 3; open MapRequest; run .5");
        var request = UI.controlRequestMap!;
        request.RequestSelectMap(TypeLevelMap.Normal, 2, 0);
        Assert.StartsWith("Raise skills: ", request.growthAdvice.Text);
        Assert.Contains("Level 31", request.meantFor.Text);
        // A boot from the bag would help him less than what he lacks.
        ResourcesUtil.Instance.AddResource([new Item("Accessory:6:1")]);
        request.RequestSelectMap(TypeLevelMap.Normal, 0, 13);
        Assert.StartsWith("Put this on", request.growthAdvice.Text);
        // After a defeat there is no stage to say what he lacks, but a new button in battles is worth more, too.
        Assert.Equal((true, TypeWindowInMainMenu.Skill), (SpareAccessories.FinerThanWorn is not null, HeroGrowth.Advice));
    }

    /// <summary>Whoever learns something from a stage's window sees the map again without opening it anew.</summary>
    [Theory, InlineData(TypeResourcesValue.Gold), InlineData(TypeResourcesValue.Soul)]
    public void The_map_names_the_way_on_that_a_new_skill_has_opened(TypeResourcesValue price)
    {
        using var visit = new Visit(46, static () => BeginPip(31));
        visit.Play("run 3; press Enter; run 2; open MapSelect; run .5");
        var before = UI.controlMapLevel!.nextStage.Text;
        MainMenuController.Instance!.ListSkillPlayer[3].Level.IncreaseCurrentLevel();
        ResourcesUtil.Instance.SubResource(Item.Of(price, 1), true);
        visit.Play("run .1");
        Assert.NotEqual(before, UI.controlMapLevel.nextStage.Text);
        Assert.Equal(LevelMapSelect.NameOf(MapLevelManager.Instance.Road), UI.controlMapLevel.nextStage.Text);
    }

    /// <summary>
    /// Two tickets come with him, and 21 of the 30 levels. Who leaves a ticket unused there is not asked again, and neither is who has fought.
    /// </summary>
    [Fact]
    public void Play_leads_a_new_hero_to_the_stage_that_teaches_him_most()
    {
        using var visit = new Visit(30, static () => BeginPip(1));
        visit.Play("""take Skip 5; run 3; owns Skip 2; owns Stamina 140; press Enter; run 2; expect nextStage "Catch up"; click startPve; run 1""");
        Assert.EndsWith("2-14", UI.controlRequestMap!.txttitleMap!.Text);
        visit.Play("press Enter; run 3; owns Skip 1; repeat 3; press Escape; run 1; end");
        Assert.EndsWith(LevelMapSelect.NameOf(MapLevelManager.Instance.Road), UI.controlUIBottom.nextStage.Text);
    }

    /// <summary>The other hero may have used up the stamina.</summary>
    [Fact]
    public void A_new_hero_who_cannot_pay_for_his_lesson_is_led_to_it_again()
    {
        using var visit = new Visit(30, static () => BeginPip(1));
        visit.Play("take Skip 5; take Stamina 97; run 3; take Stamina 40; press Enter; run 2; click startPve; run 1; press Enter");
        visit.Play("wait suggestion/frame; run 1; repeat 4; press Escape; run 1; end; expect nextStage \"Catch up\"");
    }

    /// <summary>The first hero found on the way what lies in the bag.</summary>
    [Fact]
    public void Play_leads_a_hero_of_tickets_to_a_stage_that_names_what_he_could_wear()
    {
        using var visit = new Visit(46, static () => BeginPip(11));
        visit.Play("take Skip 5; run 1.5; press Enter; run 2; click startPve; click goOn; run .5");
        Assert.StartsWith("Put this on", UI.controlRequestMap!.growthAdvice.Text);
        visit.Play("click growthAdvice; wait justPutOn; press Escape; wait MapRequest/play");
    }

    /// <summary>Where he wins all the same he goes on, to what is meant for more levels than his 34.</summary>
    [Fact]
    public void No_stage_is_said_to_suit_a_hero_that_asks_for_more_levels_than_he_has()
    {
        using var visit = new Visit(60, static () =>
        {
            EmptyBag();
            BeginPip(34);
        });
        var maps = MapLevelManager.Instance;
        visit.Play("take Skip 5; run 1.5; press Enter; run 2; click startPve; wait suits");
        var last = Enumerable.Range(0, 45).Last(place => maps.LevelFor(TypeLevelMap.Normal, place / 15, place % 15) <= 34);
        ManagerPVEMode.RecordWin(new WonStage { difficulty = TypeLevelMap.Normal, map = last / 15, stage = last % 15, star = 3 });
        visit.Play("press Escape; run .5; click startPve; wait goOn; run .5; gone suits");
        Assert.Equal((TypeLevelMap.Normal, (last + 1) / 15, (last + 1) % 15), maps.Road);
    }

    /// <summary>
    /// Level 38 and all gold in gear: players were sent to 3-1 so, and fell five times in a row. What they learn leads them on, also from the window of the
    /// stage that they had chosen before.
    /// </summary>
    [Fact]
    public void A_new_hero_without_skills_is_sent_to_easier_stages_until_he_learns_some()
    {
        using var visit = new Visit(60, static () =>
        {
            EmptyBag();
            BeginPip(38);
            SetCurrency(TypeResourcesValue.Gold, 5000);
        });
        var (maps, request) = (MapLevelManager.Instance, UI.controlRequestMap!);
        var road = maps.Road;
        Assert.InRange(maps.LevelFor(road.Difficulty, road.Map, road.Stage), 25, 30);
        visit.Play("take Skip 5; run 1.5; press Enter; run 2; click startPve; run .5; click goOn; wait growthAdvice; run .5");
        Assert.Equal(road, (request.typeMap, request.indexMap, request.stageId));
        Assert.StartsWith("Raise skills", request.growthAdvice.Text);
        visit.Play("click growthAdvice; run .5; click btnGoldButton; run .5; press Enter; run 1; repeat 4; click btnGoldButton; run .5; end");
        visit.Play("press Escape; wait MapRequest/play; run .5");
        Assert.True((request.indexMap, request.stageId).CompareTo((road.Map, road.Stage)) > 0, request.txttitleMap!.Text);
        var (difficulty, map, stage) = maps.Road;
        Assert.Equal((difficulty, map, stage), (request.typeMap, request.indexMap, request.stageId));
        // What getting up costs there goes by the stage that he fights in.
        visit.Play("click MapRequest/play; wait gameplayPVEMode");
        Assert.Equal(map * UtilityGame.MAX_STAGE_IN_MAP + stage, maps.GetLevelMap());
    }

    /// <summary>Others have won there long ago. He does not know his new skills yet.</summary>
    [Fact]
    public void No_new_hero_meets_a_boss_first()
    {
        using var visit = new Visit(46, static () => BeginPip(22));
        var places = Enumerable.Range(10, 30).Select(static level =>
        {
            GameManager.Instance.UpdateLevelPlayer(level, 0);
            return MapLevelManager.Instance.Road;
        }).ToList();
        Assert.DoesNotContain(places, static place => place.Stage == UtilityGame.MAX_STAGE_ID);
        Assert.Contains(places, static place => place.Map == 1);
    }

    /// <summary>Level 11 would lead another to 1-10. With the first skill alone he is a match for four fifths of it.</summary>
    [Fact]
    public void A_new_hero_whom_tickets_have_raised_begins_somewhat_before_his_level()
    {
        using var visit = new Visit(46, static () =>
        {
            EmptyBag();
            BeginPip(11);
        });
        Assert.Equal(0, MapLevelManager.Instance.Road.Map);
        var first = MapLevelManager.Instance.Road.Stage;
        Assert.InRange(first, 6, 8);

        // He has won there all the same, and the next stage, too. Then he fetches something from the very first.
        foreach (var stage in new[] { first, first + 1, 0 })
            ManagerPVEMode.RecordWin(new WonStage { difficulty = TypeLevelMap.Normal, stage = stage, star = 3 });
        var next = MapLevelManager.Instance.Road.Stage;
        Assert.InRange(next, first + 2, 9);

        // Where he falls he tries again, though the experience of it would lead him on. Ten levels by tickets do.
        MapLevelManager.Instance.FallAt(TypeLevelMap.Normal, 0, next);
        GameManager.Instance.currentDataPlayer.stageIdLose = MapLevelManager.StageKey(TypeLevelMap.Normal, 0, next);
        GameManager.Instance.UpdateLevelPlayer(12, 0);
        Assert.Equal(next, MapLevelManager.Instance.Road.Stage);
        GameManager.Instance.UpdateLevelPlayer(24, 0);
        Assert.NotEqual((0, next), (MapLevelManager.Instance.Road.Map, MapLevelManager.Instance.Road.Stage));
    }

    /// <summary>A hero of an older save has won before, though nobody has noted where.</summary>
    [Theory, InlineData(0, -1), InlineData(DataPlayer.Unnoted, 0)]
    public void Who_loses_his_very_first_battle_wins_an_easier_one_before_he_tries_it_again(int reached, int further)
    {
        using var visit = new Visit(46, static () =>
        {
            EmptyBag();
            BeginPip(11);
        });
        var (maps, hero) = (MapLevelManager.Instance, GameManager.Instance.currentDataPlayer);
        hero.reached = reached;
        var road = maps.Road;
        maps.FallAt(road.Difficulty, road.Map, road.Stage);
        hero.stageIdLose = MapLevelManager.StageKey(road.Difficulty, road.Map, road.Stage);
        Assert.Equal((road.Map, road.Stage + further), (maps.Road.Map, maps.Road.Stage));
    }

    /// <summary>Only his first battle is an easier one: the next day his player knows him.</summary>
    [Fact]
    public void A_new_hero_who_has_won_goes_on_after_the_game_was_closed()
    {
        using var visit = new Visit(46, static () =>
        {
            EmptyBag();
            BeginPip(11);
        });
        var road = MapLevelManager.Instance.Road;
        ManagerPVEMode.RecordWin(new WonStage { difficulty = TypeLevelMap.Normal, map = road.Map, stage = road.Stage, star = 3 });
        GameManager.Instance.SaveDataToLocal();
        road = MapLevelManager.Instance.Road;

        using var later = visit.Game.Restart();
        GameManager.Instance.SelectPlayerStartGame(1);
        Assert.Equal(road, MapLevelManager.Instance.Road);
    }

    /// <summary>He has won his way to where he is, and would be sent back by a quarter of it.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void A_hero_of_an_older_save_or_backup_is_no_beginner(bool isBackup)
    {
        using var visit = new Visit(46, static () => BeginPip(31));
        var (entry, beginners) = (Books.Player.listPlayerCreated[1], MapLevelManager.Instance.Road);
        entry.dataPlayer = isBackup ? new DataPlayer(Older(new ShortDataPlayer(entry.dataPlayer!), "rch")) : Older(entry.dataPlayer!, "reached");
        var road = MapLevelManager.Instance.Road;
        Assert.True((road.Map, road.Stage).CompareTo((beginners.Map, beginners.Stage)) > 0, $"{road} after {beginners}");
        // He fetches something from the very first stage.
        ManagerPVEMode.RecordWin(new WonStage { difficulty = TypeLevelMap.Normal, star = 3 });
        Assert.Equal(road, MapLevelManager.Instance.Road);

        static T Older<T>(T record, string newField) where T : class
        {
            var fields = JsonNode.Parse(Json.Write(record))!.AsObject();
            Assert.True(fields.Remove(newField));
            return Json.Read<T>(fields.ToJsonString())!;
        }
    }

    /// <summary>Two levels of a weapon of level 7 cost about 1,800 gold, and four 4,420.</summary>
    [Fact]
    public void Who_only_goes_on_is_told_that_his_gold_lies_idle_and_led_to_what_it_can_buy()
    {
        using var visit = new Visit(35, static () =>
        {
            var hero = GameManager.Instance.currentDataPlayer;
            foreach (var piece in new[] { hero.itemWeapon, hero.itemArmor, hero.itemRing, hero.itemVong }) piece.level = 7;
            ResourcesUtil.Instance.GetResourceAccessory().Clear();
            SetCurrency(TypeResourcesValue.Gold, 4500);
            SetCurrency(TypeResourcesValue.Soul, 0);
            ComeFrom(2, 3);
        });
        visit.Play("run .5; expect growthAdvice \"Raise gear: 4500 :gold: to spend\"; click growthAdvice; run .5");
        visit.Play("repeat 4; click weapon/btnUpdateGold; run .3; end; press Escape; wait MapRequest/play; run .5; gone growthAdvice");
    }

    /// <summary>There is gold for a lot of both.</summary>
    [Fact]
    public void Who_comes_from_his_skills_is_led_to_his_gear_and_back_again()
    {
        using var visit = new Visit(35, static () =>
        {
            EmptyBag();
            foreach (var skill in GameManager.Instance.currentDataPlayer.skillData) skill.level = 1;
            SetCurrency(TypeResourcesValue.Gold, 50_000);
            SetCurrency(TypeResourcesValue.Soul, 0);
            ComeFrom(2, 2);
        });
        visit.Play("run .5; click growthAdvice; wait node0; press Escape; wait MapRequest/play; run .5; click growthAdvice; wait weapon/txtLevel");
        visit.Play("press Escape; wait MapRequest/play; run .5; click growthAdvice; wait node0");
    }

    /// <summary>He has won 1-2 on Hard, and "Next" leads to 1-3 there. His road goes on in the second land.</summary>
    [Theory, InlineData(TypeLevelMap.Hard, true), InlineData(TypeLevelMap.Normal, false)]
    public void Who_has_made_a_detour_to_a_harder_stage_finds_back_to_his_road(TypeLevelMap wonOn, bool isTold)
    {
        using var visit = new Visit(21, () =>
        {
            EmptyBag();
            SetCurrency(TypeResourcesValue.Gold, 0);
            Books.Player.listDataMap[0].UpdateDataState(wonOn, 1, 3, 40, 40, 0, 0);
            (DataSceneManager.Instance.mapId, DataSceneManager.Instance.stageId, DataSceneManager.Instance.typeLevelMap) = (0, 1, wonOn);
            SceneManager.Instance.eventChangeScene = TypeEventScene.OpenStage;
        });
        visit.Play("run .5");
        var request = UI.controlRequestMap!;
        Assert.Equal(isTold, request.growthAdvice.Text.StartsWith("On with the story: Stage 2-"));
        if (!isTold) return;
        visit.Play("click growthAdvice; run .5; gone \"On with the story\"");
        Assert.Equal(MapLevelManager.Instance.Road, (request.typeMap, request.indexMap, request.stageId));
    }

    /// <summary>He has won 1-13 on Hard, and 1-14 is for level 29 there, which is a challenge from level 27 on. Who had not been led there stays.</summary>
    [Theory, InlineData(28, true, true), InlineData(24, true, false), InlineData(24, false, true)]
    public void Who_has_won_a_challenge_goes_on_with_the_story_unless_the_next_one_suits_him(int level, bool wasLed, bool goesOnWithHard)
    {
        using var visit = new Visit(level, () =>
        {
            Books.Player.listDataMap[0].UpdateDataState(TypeLevelMap.Hard, 12, 3, 40, 40, 0, 0);
            ComeFrom(0, 12);
            if (wasLed) DataSceneManager.Instance.challenge = (TypeLevelMap.Hard, 0, 12);
            DataSceneManager.Instance.typeLevelMap = TypeLevelMap.Hard;
        });
        visit.Play("run .5");
        var request = UI.controlRequestMap!;
        Assert.Equal(goesOnWithHard ? (TypeLevelMap.Hard, 0, 13) : MapLevelManager.Instance.Road, (request.typeMap, request.indexMap, request.stageId));
        if (goesOnWithHard) return;

        // The next time he has chosen it himself.
        GoOnFrom(visit, 0, 12);
        Assert.Equal((TypeLevelMap.Hard, 0, 13), (request.typeMap, request.indexMap, request.stageId));
    }

    /// <summary>
    /// Else his soul would be offered a new hero, while this one needs help. Without soul there is nothing to tell, nor before another stage while he has gold.
    /// </summary>
    [Theory, InlineData(500, 0, 13, "Soul raises gear, too"), InlineData(0, 0, 13, ""), InlineData(0, 1, 11, "")]
    public void Who_has_fallen_and_spent_all_his_gold_is_told_that_soul_raises_gear(int soul, int levelsOfGold, int fallenAt, string advice)
    {
        using var visit = new Visit(30, () =>
        {
            EmptyBag();
            SetCurrency(TypeResourcesValue.Gold, levelsOfGold * EquipmentStat.GoldAt((int)HeroGrowth.GearLevel));
            SetCurrency(TypeResourcesValue.Soul, soul);
            GameManager.Instance.currentDataPlayer.stageIdLose = MapLevelManager.StageKey(TypeLevelMap.Normal, 1, fallenAt);
            ComeFrom(1, 12);
        });
        visit.Play("run .5");
        Assert.Equal(advice, UI.controlRequestMap!.growthAdvice.Text);
        if (advice != "") visit.Play("click growthAdvice; wait weapon/btnUpdateGem");
    }

    /// <summary>Its first step costs 92 gold, which is less than he would be told of for gear.</summary>
    [Theory, InlineData(92, "Raise skills: Groundshaker"), InlineData(91, "")]
    public void Who_can_pay_a_new_skill_for_battles_is_told_of_it(int gold, string advice)
    {
        using var visit = new Visit(9, () =>
        {
            EmptyBag();
            GameManager.Instance.currentDataPlayer.skillData = [];
            SetCurrency(TypeResourcesValue.Gold, gold);
            SetCurrency(TypeResourcesValue.Soul, 0);
            ComeFrom(0, 6);
        });
        visit.Play("run .5");
        Assert.Equal(advice, UI.controlRequestMap!.growthAdvice.Text);
    }

    /// <summary>Who always goes straight on sees no menu, where both would catch his eye. The first chest is free after ten minutes.</summary>
    [Fact]
    public void A_first_hero_for_soul_and_a_free_chest_are_told_of_before_the_next_stage()
    {
        using var visit = new Visit(30, static () =>
        {
            EmptyBag();
            SetCurrency(TypeResourcesValue.Gold, 0);
            SetCurrency(TypeResourcesValue.Soul, 139);
            ComeFrom(1, 12);
        });
        visit.Play("run .5; gone growthAdvice; later 11 minutes; run 2; press Escape; press Escape; run .5");
        GoOn();
        visit.Play("expect growthAdvice \"A free chest waits for you\"; click growthAdvice; run .5; click chest0/buttonFree; wait continue; run .5");
        visit.Play("click continue; run 1; press Escape; wait MapRequest/play; run .5; gone growthAdvice; press Escape; press Escape; run .5");
        SetCurrency(TypeResourcesValue.Soul, 140);
        visit.Play("click startPve; run .5; click goOn; run .5; gone growthAdvice; press Escape; press Escape; run .5");
        GoOn();
        visit.Play("expect growthAdvice \"You can play as Pip for :soul:140\"; click growthAdvice; wait SelectCharacter");
        visit.Play("wait purchase/gem; run .5; expect class/title \"Pip\"");

        void GoOn()
        {
            SceneManager.Instance.eventChangeScene = TypeEventScene.OpenStage;
            SceneMainMenu.controls!.EventChange();
            visit.Play("run .5");
        }
    }

    /// <summary>
    /// Hard asks for more strength with each stage: for 1.799 * (1 + 0.15 * 13) at the fourteenth, which is level 29, and for level 32 at the next. A
    /// challenge is meant for a ninth more than the hero's level at most: for 30. The stage opens with three stars on Normal, and who has won there is not
    /// sent back. Before the first boss only who is six levels ahead is led there; 2-5 is for level 20. A new hero has his own way to go. Nobody is
    /// called away from a boss who still waits.
    /// </summary>
    [Theory, InlineData(27, 3, 0, 14), InlineData(27, 2, 0, 13), InlineData(27, 3, 1, null), InlineData(23, 3, 0, null),
     InlineData(25, 3, 0, null, 14), InlineData(27, 3, 0, 14, 14), InlineData(27, 3, 0, null, 15, true), InlineData(27, 3, 0, null, 14, false, 0, 13)]
    public void Who_is_far_ahead_of_a_stage_is_led_to_one_that_is_hard_enough(
        int level, int stars, int starsOnHard, int? harder, int wins = 15, bool joinedLater = false, int map = 1, int stage = 4)
    {
        using var visit = new Visit(level, () =>
        {
            if (joinedLater) BeginPip(level);
            EmptyBag();
            SetCurrency(TypeResourcesValue.Gold, 0);
            SetCurrency(TypeResourcesValue.Soul, 0);
            var amberwood = GameManager.Instance.dataPlayerCreated.listDataMap[0];
            amberwood.GetDataMap(TypeLevelMap.Normal).Clear();
            amberwood.GetDataMap(TypeLevelMap.Hard).Clear();
            for (var won = 0; won < wins; won++) amberwood.UpdateDataState(TypeLevelMap.Normal, won, won == 13 ? stars : 3, 40, 40, 0, 0);
            if (starsOnHard > 0) amberwood.UpdateDataState(TypeLevelMap.Hard, 14, starsOnHard, 40, 40, 0, 0);
            ComeFrom(map, stage);
        });
        visit.Play("run .5");
        if (harder is null)
        {
            Assert.DoesNotContain("challenge", UI.controlRequestMap!.growthAdvice.Text);
            return;
        }
        Assert.Contains("Level 2", UI.controlRequestMap!.meantFor.Text);
        visit.Play($"expect growthAdvice \"Want a challenge? Stage 1-{harder}, Hard\"; click growthAdvice; run .5; gone growthAdvice");
        var request = UI.controlRequestMap!;
        Assert.Equal((0, harder - 1, TypeLevelMap.Hard), (request.indexMap, request.stageId, request.typeMap));

        // It was a detour.
        Books.Player.listDataMap[0].UpdateDataState(TypeLevelMap.Hard, harder.Value - 1, 3, 40, 40, 0, 0);
        DataSceneManager.Instance.typeLevelMap = TypeLevelMap.Hard;
        GoOnFrom(visit, 0, harder.Value - 1);
        Assert.Equal(MapLevelManager.Instance.Road, (request.typeMap, request.indexMap, request.stageId));
    }

    /// <summary>
    /// He has won 2-8, and 2-9 is for level 24 as he is. A challenge is for a sixth more than he has then, up to 27, as 1-13 on Hard, and after four more
    /// such wins up to 30. One hard win, or a fall, and he has enough to do. In Amberwood nobody would be hurt at his level. Whom nothing hurts needs no
    /// gear, whatever he has to spend. Eight hard wins in a row are a reason as well, for a stage up to level 25.
    /// Nobody is warned of where he has been led.
    /// </summary>
    [Theory, InlineData("70 90 100 80", 1, false, true), InlineData("100 100 59 100", 1, false, false), InlineData("100 100 100 100", 1, true, false),
     InlineData("100 100 100", 1, false, false), InlineData("100 100 100 100", 0, false, false), InlineData("100 100 100 100", 1, false, true, 50000),
     InlineData("100 100 100 100", 1, false, true, 0, 22, 3, 12), InlineData("100 60 100 100 100 100 100 100", 1, false, true, 0, 24, 7, 14),
     InlineData("20 20 20 20 20 20 20 20", 1, false, true, 0, 24, 7, 12), InlineData("20 20 20 20 20 20 20", 1, false, false),
     InlineData("20 20 20 20 20 20 20 20", 1, true, false)]
    public void Who_is_hardly_hurt_is_led_to_something_harder_whatever_his_level(
        string healthLeft, int map, bool falls, bool isLed, int gold = 0, int level = 24, int stage = 7, int harder = 13)
    {
        using var visit = new Visit(level, () =>
        {
            EmptyBag();
            SetCurrency(TypeResourcesValue.Gold, gold);
            SetCurrency(TypeResourcesValue.Soul, 0);
            Books.Player.listDataMap[0].GetDataMap(TypeLevelMap.Hard).Clear();
            for (var won = 0; won < 15; won++) Books.Player.listDataMap[0].UpdateDataState(TypeLevelMap.Normal, won, 3, 40, 40, 0, 0);
            foreach (var share in healthLeft.Split(' ')) MapLevelManager.Instance.WinWith(float.Parse(share) / 100, TypeLevelMap.Normal, map, 6);
            if (falls) MapLevelManager.Instance.FallAt(TypeLevelMap.Normal, 0, 3);
            for (var wins = 0; wins < 4; wins++) MapLevelManager.Instance.LeadOnFrom(0, 4);
            ComeFrom(1, stage);
        });
        visit.Play("run .5");
        Assert.Equal(isLed ? $"Want a challenge? Stage 1-{harder}, Hard" : "", UI.controlRequestMap!.growthAdvice.Text);
        if (!isLed) return;
        visit.Play("click growthAdvice; run .5");
        Assert.DoesNotContain("fairer", UI.controlRequestMap!.growthAdvice.Text);
        Assert.DoesNotContain("dodge everything", UI.controlRequestMap!.heroLevel.Text);
    }

    /// <summary>The first stages are gentle to everybody, but ten wins in a row lead beyond them.</summary>
    [Theory, InlineData(9, false), InlineData(10, true)]
    public void Whom_nothing_hurts_need_not_wait_for_the_first_boss(int wins, bool isLed)
    {
        using var visit = new Visit(13, () =>
        {
            EmptyBag();
            SetCurrency(TypeResourcesValue.Gold, 0);
            SetCurrency(TypeResourcesValue.Soul, 0);
            Books.Player.listDataMap[0].GetDataMap(TypeLevelMap.Hard).Clear();
            for (var won = 0; won < wins; won++) MapLevelManager.Instance.WinWith(1, TypeLevelMap.Normal, 0, 11);
            ComeFrom(0, 11);
        });
        visit.Play("run .5");
        Assert.Equal(isLed, UI.controlRequestMap!.growthAdvice.Text.StartsWith("Want a challenge?"));
    }

    /// <summary>At level 24, gear of 14 is worth six levels. A stage on Normal that asks for more levels than he has still warns him.</summary>
    [Theory, InlineData(8, true), InlineData(14, false)]
    public void Who_wears_more_than_others_of_his_level_is_not_warned_of_a_harder_stage(int gear, bool isWarned)
    {
        using var visit = new Visit(24);
        UI.SetLevelItems(gear);
        var maps = MapLevelManager.Instance;
        Assert.Equal((isWarned, true), (IsFarAbove(TypeLevelMap.Hard), IsFarAbove(TypeLevelMap.Normal)));

        bool IsFarAbove(TypeLevelMap difficulty)
        {
            var place = Enumerable.Range(0, 90).First(place => maps.LevelFor(difficulty, place / 15, place % 15) >= 34);
            return maps.IsFarAbove(difficulty, place / 15, place % 15);
        }
    }

    /// <summary>Level 60 is far ahead of 2-3, which is for 19. On his road he shall hear of something harder; back for a material, not.</summary>
    [Theory, InlineData(false, true), InlineData(true, false)]
    public void Easy_wins_count_on_his_road_however_far_ahead_he_is(bool hasWonBefore, bool counts)
    {
        using var visit = new Visit(60);
        var maps = MapLevelManager.Instance;
        if (!hasWonBefore) Books.Player.listDataMap[1].GetDataMap(TypeLevelMap.Normal).Clear();
        for (var wins = 0; wins < 4; wins++) maps.WinWith(1, TypeLevelMap.Normal, 1, 2);
        Assert.Equal(counts, maps.IsHardlyHurt);
    }

    /// <summary>At level 27 he is far ahead of 2-5, and has gold for a step or two, which is no reason to advise anybody who has not fallen.</summary>
    [Theory, InlineData(true, "Raise gear: Armour · Level 4"), InlineData(false, "Want a challenge?")]
    public void Who_has_just_fallen_is_told_what_helps_and_not_to_go_somewhere_harder(bool hasFallen, string advice)
    {
        using var visit = new Visit(27, () =>
        {
            var hero = GameManager.Instance.currentDataPlayer;
            (hero.itemWeapon.level, hero.itemArmor.level, hero.itemRing.level) = (20, 3, 15);
            ResourcesUtil.Instance.GetResourceAccessory().Clear();
            SetCurrency(TypeResourcesValue.Gold, EquipmentStat.GoldAt((int)HeroGrowth.GearLevel));
            SetCurrency(TypeResourcesValue.Soul, 0);
            foreach (var skill in hero.skillData) skill.level = 10;
            hero.stageIdLose = hasFallen ? MapLevelManager.StageKey(TypeLevelMap.Normal, 1, 4) : -1;
            for (var won = 0; won < 15; won++) Books.Player.listDataMap[0].UpdateDataState(TypeLevelMap.Normal, won, 3, 40, 40, 0, 0);
            ComeFrom(1, 3);
        });
        visit.Play("run .5");
        Assert.StartsWith(advice, UI.controlRequestMap!.growthAdvice.Text);
    }

    /// <summary>After one battle it is the challenge's turn, before gold for two levels of gear, but not for four.</summary>
    [Theory, InlineData(2, "Want a challenge?"), InlineData(4, "Raise gear")]
    public void Nobody_with_much_idle_gold_is_sent_somewhere_harder(int levels, string advice)
    {
        using var visit = new Visit(27, () =>
        {
            EmptyBag();
            SetCurrency(TypeResourcesValue.Gold, levels * EquipmentStat.GoldAt((int)HeroGrowth.GearLevel));
            SetCurrency(TypeResourcesValue.Soul, 0);
            foreach (var skill in GameManager.Instance.currentDataPlayer.skillData) skill.level = 10;
            for (var won = 0; won < 15; won++) Books.Player.listDataMap[0].UpdateDataState(TypeLevelMap.Normal, won, 3, 40, 40, 0, 0);
        });
        MapLevelManager.Instance.StartMapLevel(TypeLevelMap.Normal, 1, 3, false);
        visit.Play("wait gameplayPVEMode; run 1");
        SceneManager.Instance.eventChangeScene = TypeEventScene.OpenStage;
        SceneManager.Open(NameScene.mainMenu);
        visit.Play("wait mainMenu; wait MapRequest/play; run .5");
        Assert.StartsWith(advice, UI.controlRequestMap!.growthAdvice.Text);
    }

    /// <summary>An elite Dragonfly Brooch lies in the bag, while the hero wears two common things, or one of them is elite. His gold lies idle.</summary>
    [Theory, InlineData(18, true, "Put this on: Dragonfly Brooch"), InlineData(18, false, "Put this on: Dragonfly Brooch"), InlineData(30, true, "Raise")]
    public void Something_finer_in_the_bag_is_told_of_before_anything_that_costs_gold(int worn, bool hasFallen, string advice)
    {
        using var visit = new Visit(16, () =>
        {
            Wear(worn, 20, 31);
            if (hasFallen) GameManager.Instance.currentDataPlayer.stageIdLose = MapLevelManager.StageKey(TypeLevelMap.Normal, 0, 13);
            ComeFrom(0, 12);
        });
        visit.Play("run .5");
        Assert.StartsWith(advice, UI.controlRequestMap!.growthAdvice.Text);
        if (worn != 18) return;

        // Whoever looks at it and keeps what he has is not asked again.
        visit.Play("click growthAdvice; run .5; press Escape; run .5; press Escape; run 1");
        Assert.StartsWith("Raise", UI.controlRequestMap.growthAdvice.Text);
    }

    /// <summary>An elite Dragonfly Brooch could be made, while he wears two common things, or one of them is elite. Soul may be kept.</summary>
    [Theory, InlineData(18, "Make this: Dragonfly Brooch"), InlineData(30, "Raise"), InlineData(18, "", 0)]
    public void Something_finer_that_can_be_made_is_told_of_and_made(int worn, string advice, int gold = 100_000)
    {
        using var visit = new Visit(16, () =>
        {
            CouldMakeBrooch(worn);
            SetCurrency(TypeResourcesValue.Gold, gold);
        });
        visit.Play("click startPve; run .5");
        UI.controlRequestMap!.RequestSelectMap(TypeLevelMap.Normal, 0, 14);
        Assert.StartsWith(advice, UI.controlRequestMap.growthAdvice.Text);
        Assert.Equal(advice.StartsWith("Make") ? 31 : null, HeroGrowth.ToWear?.Recipe?.idAccessory);
        if (!advice.StartsWith("Make")) return;

        visit.Play("click growthAdvice; run .5; click btnGold; click \"Yes\"; run 1; owns Accessory:31 1");
        visit.Play("run 3; press Enter; run 1; press Escape; wait MapRequest/play");
        Assert.Equal([31], UI.controlRequestMap.listItemsRecipes.Where(static thing => thing.owned.Active).Select(static thing => thing.itemDataOfView!.id));
    }

    static void CouldMakeBrooch(int worn)
    {
        Wear(worn, 20);
        var recipe = ObjectDataManager.Instance.accessoriesData.RecipesDataDict.Values.Single(static one => one.idAccessory == 31);
        var parts = recipe.materialsRequired.Select(static part => new Item(TypeResources.Materials, part.idMat, part.count));
        ResourcesUtil.Instance.AddResource([new Item(TypeResources.Recipes, recipe.id, 1), .. parts]);
    }

    [Fact]
    public void What_a_hero_has_changed_for_something_plainer_is_no_advice_to_him()
    {
        using var visit = new Visit(16, static () => Wear(31, 20, 18));
        visit.Play("run 1; open Accessories; run .5");
        visit.Game.Click<Button>(static button => button.GetInParents<SlotEquipAccessoryUI>() is { item.idItem: 31 });
        UI.controlAccessory!.Wear(18);
        Assert.Equal((false, null), (SpareAccessories.HasFreePlace, SpareAccessories.FinerThanWorn));
        GameManager.Instance.GetCurrDataPlayerCreated().IdAccessory[0] = -1;
        Assert.Equal(18, SpareAccessories.ToPutOn?.id);
    }

    /// <summary>The player has won there and pressed "Next".</summary>
    static void ComeFrom(int map, int stage)
    {
        (DataSceneManager.Instance.mapId, DataSceneManager.Instance.stageId) = (map, stage);
        SceneManager.Instance.eventChangeScene = TypeEventScene.OpenStage;
    }

    /// <summary>As after one more win, from the menu that is there.</summary>
    static void GoOnFrom(Visit visit, int map, int stage)
    {
        visit.Play("press Escape; press Escape; run .5");
        ComeFrom(map, stage);
        SceneMainMenu.controls!.EventChange();
        visit.Play("wait MapRequest/play; run .5");
    }

    static void EmptyBag() => ResourcesUtil.Instance.GetResourceAccessory().Clear();

    /// <summary>Owns nothing but these, and wears the first two.</summary>
    static void Wear(params int[] things)
    {
        var owned = ResourcesUtil.Instance;
        EmptyBag();
        foreach (var id in things) owned.AddResource(new Item(TypeResources.Accessory, id, 1), true);
        var places = GameManager.Instance.GetCurrDataPlayerCreated().IdAccessory;
        (places[0], places[1]) = (Place(things[0]), Place(things[1]));

        int Place(int id) => owned.GetResourceAccessory().Find(thing => thing.idItem == id)!.idOnInventory;
    }

    /// <summary>The Bramble Knight has left a Dragonfly Brooch, elite and for level 15. Both places are taken by common things, or one by an elite.</summary>
    [Theory, InlineData(14, 18, true), InlineData(14, 30, false), InlineData(3, 18, true)]
    public void Before_any_stage_the_way_leads_past_the_bag_where_a_boss_left_his_prize(int won, int worn, bool isTold)
    {
        using var visit = new Visit(16, () =>
        {
            SetCurrency(TypeResourcesValue.Gold, 0);
            SetCurrency(TypeResourcesValue.Soul, 0);
            Wear(worn, 20, 31);
            ComeFrom(0, won);
        });
        visit.Play("run .5");
        // A new land is shown first.
        Assert.Equal(won == 14 ? TypeWindowInMainMenu.MapSelect : TypeWindowInMainMenu.MapRequest, Visit.Window);
        visit.Play("run 2");
        Assert.Equal(isTold, UI.controlRequestMap!.growthAdvice.Text == "Put this on: Dragonfly Brooch");
        if (isTold) visit.Play("click growthAdvice; run .5; wait \"Dragonfly Brooch\"; wait tabInventory");
    }

    /// <summary>He owns it, or could make it. Before a stage that is far above him, he reads only that.</summary>
    [Theory, InlineData(0, 14, false), InlineData(3, 0, true), InlineData(0, 14, false, true)]
    public void Who_has_twice_been_told_of_his_prize_and_fights_on_without_it_hears_no_more(int map, int stage, bool isStillTold, bool isToMake = false)
    {
        using var visit = new Visit(16, () =>
        {
            if (isToMake) CouldMakeBrooch(18);
            else Wear(18, 20, 31);
        });
        visit.Play("click startPve; run .5");
        var request = UI.controlRequestMap!;
        for (var battle = 0; battle < 2; battle++)
        {
            Assert.True((SpareAccessories.FinerThanWorn is not null, SpareAccessories.FinerToMake is not null) == (!isToMake, isToMake));
            request.RequestSelectMap(TypeLevelMap.Normal, map, stage);
            request.StartGame();
            request.CancelCalls();
        }
        Assert.Equal(isStillTold, (SpareAccessories.FinerThanWorn ?? SpareAccessories.FinerToMake?.Accessory()) is not null);
        if (!isToMake) return;

        // To keep one's gold and materials is not to want none.
        ResourcesUtil.Instance.AddResource(new Item(TypeResources.Accessory, 31, 1), true);
        Assert.Equal(31, SpareAccessories.FinerThanWorn?.id);
    }

    /// <summary>
    /// At level 27 the trick door is open; five runs a day are free. Gold for a step of gear is no reason to keep it from anybody, but gold for ten is, and a
    /// boss.
    /// </summary>
    [Theory]
    [InlineData(6, 0, 3, "Something else? Trick Door"), InlineData(6, 0, 3, "Something else? Trick Door", 400)]
    [InlineData(6, 0, 3, "Raise gear: 50K :gold: to spend", 50000)]
    [InlineData(5, 0, 3, ""), InlineData(7, 0, 3, ""), InlineData(6, 0, 3, "", 0, 15)]
    [InlineData(6, 5, 3, "Something else? Raids"), InlineData(6, 5, 0, "Something else? Survival")]
    public void After_six_stages_in_a_row_another_mode_is_offered_that_is_free(
        int stages, int runs, int turnsOfRaids, string advice, int gold = 0, int next = 11)
    {
        using var visit = new Visit(next == 15 ? 30 : 27, () =>
        {
            EmptyBag();
            SetCurrency(TypeResourcesValue.Gold, gold);
            SetCurrency(TypeResourcesValue.Soul, 0);
            var hero = GameManager.Instance.currentDataPlayer;
            (hero.timePlayTrickMode, hero.countPlayTrickMode) = (new TimeInGame(UtilityGame.TimeDeviceNow), runs);
            var raids = Books.Player.TurnRaid;
            for (var raid = 0; raid < raids.Count; raid++) raids[raid] = turnsOfRaids;
            for (var stage = 0; stage < stages; stage++) MapLevelManager.Instance.StartMapLevel(TypeLevelMap.Normal, 1, 9, false);
            ComeFrom(1, next - 2);
        });
        visit.Play("run .5");
        Assert.Equal(advice, UI.controlRequestMap!.growthAdvice.Text);
        if (!advice.StartsWith("Something")) return;
        visit.Play("click growthAdvice; run .5; wait trickMode; press Escape; run .5; wait MapRequest/play; gone trickMode");
    }

    [Fact]
    public void What_another_hero_wears_is_left_to_him()
    {
        using var visit = new Visit(20, static () =>
        {
            var owned = ResourcesUtil.Instance;
            owned.GetResourceAccessory().Clear();
            for (var copy = 0; copy < 2; copy++) owned.AddResource(new Item(TypeResources.Accessory, 20, 1), true);
            var newest = owned.GetResourceAccessory().Max(static thing => thing.idOnInventory);
            GameManager.Instance.GetCurrDataPlayerCreated().IdAccessory = [newest, -1];
            BeginPip(20);
        });
        visit.Play("run 1; open Accessories; run .5");
        UI.controlAccessory!.Wear(20);
        var worn = GameManager.Instance.dataPlayerCreated.listPlayerCreated.SelectMany(static hero => hero.IdAccessory).Where(static id => id >= 0).ToList();
        Assert.Equal((2, 2), (worn.Count, worn.Distinct().Count()));
    }

    /// <summary>He got up again and won 2-5, but 2-6 is no place to call too easy after that, wherever he fell; 2-9 is.</summary>
    [Theory, InlineData(TypeLevelMap.Normal, 4, false), InlineData(TypeLevelMap.Normal, 7, true), InlineData(TypeLevelMap.Hard, 4, false)]
    public void Who_has_fallen_shortly_before_is_not_sent_to_somewhere_harder(TypeLevelMap difficulty, int won, bool isSent)
    {
        using var visit = new Visit(32, () =>
        {
            EmptyBag();
            SetCurrency(TypeResourcesValue.Gold, 0);
            SetCurrency(TypeResourcesValue.Soul, 0);
            GameManager.Instance.dataPlayerCreated.listDataMap[0].GetDataMap(TypeLevelMap.Hard).Clear();
            for (var stage = 0; stage < 15; stage++) Books.Player.listDataMap[0].UpdateDataState(TypeLevelMap.Normal, stage, 3, 40, 40, 0, 0);
            MapLevelManager.Instance.FallAt(difficulty, 1, 4);
            for (var stage = 4; stage <= won; stage++) MapLevelManager.Instance.LeadOnFrom(1, stage);
            ComeFrom(1, won);
        });
        visit.Play("run .5");
        Assert.Equal(isSent, UI.controlRequestMap!.growthAdvice.Text.StartsWith("Want a challenge?"));
    }

    /// <summary>Stage 3-3 is meant for level 33, which has gear of 0.235 * 32 = 7 levels by then; four fifths of that are 5.6.</summary>
    [Theory, InlineData(5, 850, true), InlineData(6, 700, false), InlineData(5, 100, false)]
    public void Who_lags_behind_in_gear_with_a_full_purse_is_led_from_the_stage_to_the_anvil_and_back(int gear, int gold, bool isTold)
    {
        using var visit = new Visit(35, () =>
        {
            EmptyBag();
            var hero = GameManager.Instance.currentDataPlayer;
            foreach (var piece in new[] { hero.itemWeapon, hero.itemArmor, hero.itemRing, hero.itemVong }) piece.level = gear;
            SetCurrency(TypeResourcesValue.Gold, gold);
            SetCurrency(TypeResourcesValue.Soul, 0);
            ComeFrom(2, 1);
        });
        visit.Play("run .5");
        Assert.Equal(isTold, UI.controlRequestMap!.growthAdvice.Object.ActiveInTree);
        if (!isTold) return;
        visit.Play("expect growthAdvice \"Raise gear: 850 :gold: to spend\"; click growthAdvice; click armor/btnUpdateGold; run .5");
        visit.Play("press Escape; wait MapRequest/play; run .5; gone growthAdvice; press Escape; run .5");
        Assert.Equal(MapSelect, Window);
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
        Assert.Equal((1, TypeLevelMap.Normal), (request.stageId, request.typeMap));
        // A hero of Hard should be 2.2 times as strong, in its gentle second stage 1 + 1.2 * 0.64 times: 1.77 * 1.15 = 1 + 0.15 * 6.9 levels.
        visit.Play("click hard/button; run .5");
        Assert.Contains("Meant for level 6. At level 2, dodge everything!", request.heroLevel.Text);
        Assert.True(request.heroLevel.Object.ActiveInTree);
    }

    /// <summary>Level 46 is 93 % of 49. Who has won there looks for the next one himself.</summary>
    [Theory, InlineData(0, true), InlineData(1, false)]
    public void Who_looks_far_ahead_on_hard_is_led_to_where_he_is_a_match(int starsThere, bool isLed)
    {
        var place = 0;
        using var visit = new Visit(46, () =>
        {
            foreach (var map in Books.Player.listDataMap.Take(3))
            {
                map.GetDataMap(TypeLevelMap.Hard).Clear();
                for (var won = 0; won < 15; won++) map.UpdateDataState(TypeLevelMap.Normal, won, 3, 70, 70, 0, 0);
            }
            while (MapLevelManager.Instance.LevelFor(TypeLevelMap.Hard, (place + 1) / 15, (place + 1) % 15) <= 49) place++;
            if (starsThere > 0) Books.Player.listDataMap[place / 15].UpdateDataState(TypeLevelMap.Hard, place % 15, starsThere, 70, 70, 0, 0);
            ComeFrom(2, 13);
        });
        visit.Play("click hard/button; run .5");
        var request = UI.controlRequestMap!;
        Assert.Equal((2, 14, isLed), (request.indexMap, request.stageId, request.growthAdvice.Object.ActiveInTree));
        if (!isLed) return;
        visit.Play($"expect growthAdvice \"A fairer fight: Stage {place / 15 + 1}-{place % 15 + 1}, Hard\"; click growthAdvice; run .5");
        Assert.Equal((TypeLevelMap.Hard, place / 15, place % 15), (request.typeMap, request.indexMap, request.stageId));
    }
}
