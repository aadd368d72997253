using Tavro.DevTools;
using static Tavro.Core.TypeLevelMap;

namespace Tavro.Tests;

public sealed class CampaignMapTests
{
    static MapLevelManager Maps => MapLevelManager.Instance;
    static ControlMapLevel Map => SampleMenu.Window<ControlMapLevel>(TypeWindowInMainMenu.MapSelect);
    static ControlRequestMap Request => SampleMenu.Window<ControlRequestMap>(TypeWindowInMainMenu.MapRequest);

    static int[] Stages(Func<LevelMapSelect, bool> which) => [.. Map.itemLevel.Where(which).Select(static stage => stage.stageId)];

    static string Short(Sprite sprite) => sprite.Image!.Name.Split('/')[^1];

    [Fact]
    public void A_new_player_can_open_the_first_stage_only_and_look_at_every_map()
    {
        using var game = new SampleGame(new SamplePlayer(Level: 1));
        game.Play("click startPve; wait stage1; expect txtNameMap \"Amberwood\"; gone btnBackMap");
        game.Play("click stage2; expect why-not/bubble \"After Stage 1-1, Normal\"; run .5; gone play");
        Assert.Equal([0], Stages(static stage => stage.isUnlock));
        Assert.Equal([0], Stages(static stage => stage.lbPoint.Active));
        Map.itemLevel[1].ClickStart();
        Map.BackMap();
        Assert.Equal((TypeWindowInMainMenu.MapSelect, 0), (SampleMenu.Windows.currentWindow, Map.indexMap));

        game.Play("repeat 3; click btnNextMap; end; expect txtNameMap \"Windspire\"; expect stage5/txtNameState \"4-5\"");
        Assert.Empty(Stages(static stage => stage.isUnlock || stage.lbPoint.Active));
        Assert.Equal("icon_boss4_deactive", Short(Map.itemLevel[14].sprBoss));
        // The Mire Idol fights in the eighth; who only passes by in the seventh is no danger to be marked.
        Assert.Equal([7], Stages(static stage => stage.boss.Active));
        game.Play("click btnNextMap; click btnNextMap; gone btnNextMap; click roadEnds; wait notice/text; press Escape; gone notice/text");
        game.Play("click goOn; expect MapRequest/ribbon \"Amberwood 1-1\"");
        Assert.Empty(game.Faults);
    }

    [Fact]
    public void A_stage_shows_and_opens_the_hardest_difficulty_won_there()
    {
        using var game = new SampleGame(new SamplePlayer(Level: 18));
        Maps.DoneLevelStateGame(Hard, 1, 1, 2, 70, 70, 0, 0);
        ModeManager.Instance.CurrentModePlay = TypeMode.SurvivalMode;
        game.Play("click startPve; expect txtNameMap \"Sunken Court\"");
        Assert.Equal([0, 1, 2], Stages(static stage => stage.isUnlock));
        Assert.Equal([0, 1], Stages(static stage => stage.activeLine.Object.Active));
        Assert.Equal([2], Stages(static stage => stage.lbPoint.Active));
        Assert.Equal(["star1", "star1", "star2"], Map.itemLevel[1].starsSprite!.Select(Short));

        game.Play("click stage2; expect MapRequest/ribbon \"Sunken Court 2-2\"");
        Assert.Equal((Hard, 1, 1), (Request.typeMap, Maps.mapIdSelected, Maps.stageIdSelected));
        Assert.Empty(game.Faults);
    }

    [Theory, InlineData("press Escape"), InlineData("click MapSelect/close")]
    public void The_menus_scenery_rests_behind_the_map_and_comes_back(string leave)
    {
        using var game = new SampleGame();
        game.Play("click startPve; run 1.5");
        var scenery = SceneMainMenu.controls!.controlsUI.controlUIBg.bg!;
        Assert.False(scenery.Active);
        game.Play($"{leave}; gone goOn; click startPve; run .4; {leave}; run 1.5");
        Assert.True(scenery.Active);
    }

    [Fact]
    public void After_the_very_last_stage_the_last_map_is_shown_and_its_pages_turn()
    {
        using var game = new SampleGame(new SamplePlayer(Level: 91));
        var next = Enumerable.Range(0, 90).First(static place => LevelAt(Hard, place) >= GameManager.Instance.HeroLv.UILevel);
        var name = LevelMapSelect.NameOf(next / 15, next % 15);
        game.Play($"click startPve; expect goOn/nextStage \"{name} Hard\"; click goOn");
        game.Play($"expect MapRequest/ribbon \"{Map.txtNameMap.Text} {name}\"");
        Assert.Equal(Hard, Request.typeMap);
        game.Play("run 1; press Escape; gone play");
        Map.LoadMap(6);
        game.Play("click btnBackMap; expect txtNameMap \"Emberworks\"");
        Assert.Empty(game.Faults);
    }

    [Fact]
    public void No_stage_is_said_to_be_for_a_lower_level_than_the_one_before_it_or_than_itself_where_it_is_easier()
    {
        using var game = new SampleGame();
        foreach (var difficulty in UtilityGame.listTypeMap)
            for (var place = 0; place < 90; place++)
            {
                var (level, name) = (LevelAt(difficulty, place), $"{difficulty} {LevelMapSelect.NameOf(place / 15, place % 15)}");
                // From Extreme on the first ten are as hard as each other.
                if (place > 0) Assert.True(LevelAt(difficulty, place - 1) < level + (difficulty > Hard && place < 10 ? 1 : 0), name);
                if (difficulty != Normal) Assert.True(LevelAt(difficulty - 1, place) <= level, name);
            }
    }

    static int LevelAt(TypeLevelMap difficulty, int place) => Maps.LevelFor(difficulty, place / 15, place % 15);

    /// <summary>A lantern with its name and stars is as high as 130 units and nearly 90 wide.</summary>
    [Fact]
    public void Each_road_has_its_own_course_with_room_for_every_stage_beside_the_buttons()
    {
        using var game = new SampleGame();
        game.Play("click startPve; run 1.5");
        Vector2[] lantern = [new(0, 68), new(-33, 0), new(33, 0), new(-38, -44), new(38, -44), new(0, -58)];
        var courses = new HashSet<string>();
        for (var map = 0; map < Maps.NumberMap; map++)
        {
            Map.LoadMapSelect(map);
            var places = Map.itemLevel.Select(static stage => stage.Position.AsVector2()).ToList();
            Assert.Equal(15, places.Count);
            Assert.True(courses.Add(string.Join(' ', places)));
            var unit = Map.itemLevel[0].Object.ToWorld(Vector2.UnitX).X - places[0].X;
            foreach (var (stage, place) in places.Index())
            {
                // The last footprint is near the next stage; the boss's large face is held above the road.
                if (stage < 14)
                    Assert.InRange(Vector2.Distance(place + Map.itemLevel[stage].activeLine.Steps[^1] * unit, places[stage + 1]) / unit, 20, 105);
                Assert.All(places.Skip(stage + 1), other => Assert.InRange(Vector2.Distance(place, other) / unit, 100, 1280));
                foreach (var button in Map.controls.Object.GetAll<Button>())
                    Assert.DoesNotContain(lantern, point => button.Object.ActiveInTree && button.Get<Widget>()!.Covers(place + point * unit));
            }
        }
    }

    /// <summary>Two maps are won on Normal and none on Hard.</summary>
    [Theory, InlineData(Normal, 4, 2), InlineData(Normal, 1, 1), InlineData(Hard, 4, 0), InlineData(Extreme, 4, 4)]
    public void Asking_for_a_map_stops_at_the_first_that_is_open_and_not_won(TypeLevelMap difficulty, int asked, int shown)
    {
        using var game = new SampleGame(new SamplePlayer(Level: 33));
        Map.LoadAndCheckCanPlayMap(difficulty, asked);
        Assert.Equal(shown, Map.indexMap);
    }

    /// <summary>The stage after 1-3 has two stars, which do not open Hard; the one after 1-1 has three.</summary>
    [Theory, InlineData(2, Normal), InlineData(0, Hard)]
    public void A_won_battle_leads_to_the_next_stage_at_its_hardest_open_difficulty(int won, TypeLevelMap difficulty)
    {
        using var game = new SampleGame(new SamplePlayer(Level: 8), scene: () =>
        {
            (DataSceneManager.Instance.mapId, DataSceneManager.Instance.stageId) = (0, won);
            SceneManager.Instance.eventChangeScene = TypeEventScene.OpenStage;
            SceneManager.Open(NameScene.mainMenu);
        });
        game.Play("wait play");
        Assert.Equal((difficulty, won + 1), (Request.typeMap, Request.stageId));
        game.Play("run 1; press Escape; gone play; click goOn; expect MapRequest/ribbon \"Amberwood 1-8\"");
    }
}
