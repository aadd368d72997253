/*
 * Plays the singletons that carry a choice from one scene into the next, and checks what they
 * keep, replace or drop. The constructor starts a real game on a fresh folder and steps it until
 * the player may tap, so the managers exist before a test asks for them. Tests then call the
 * managers directly and step the world themselves, since nothing moves on between calls. xUnit
 * makes a new instance for each test, so none sees another's battle or hero.
 */
namespace Tavro.Tests;

public sealed class HandOverTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("tavro-hand-over-").FullName;
    readonly Start game;

    public HandOverTests()
    {
        game = new Start(folder);
        game.Load();
    }

    public void Dispose()
    {
        // The game and its server work in the folder, so they are closed before it is deleted.
        game.Dispose();
        Directory.Delete(folder, true);
    }

    static DataSceneManager HandOver => DataSceneManager.Instance;

    [Fact]
    public void Power_ups_of_one_battle_never_reach_the_next()
    {
        GameManager.Instance.CreateHero(0, "Marlow");
        GameManager.Instance.SelectPlayerStartGame(0);
        HandOver.SaveDataPVE(TypeLevelMap.Hard, 2, 5, true, 3, 4, .5f);
        Assert.Equal([0, 1, 2, 3], HandOver.dataPowerUp);
        Assert.Equal((2, 5, TypeLevelMap.Hard), (HandOver.mapId, HandOver.stageId, HandOver.typeLevelMap));
        // An empty list after this shows that the four of the battle before were cleared and not
        // kept.
        HandOver.SaveDataRaid(TypeLevelMap.Normal, 1, 0, 1, 1, 0);
        Assert.Empty(HandOver.dataPowerUp);
        // The positions of the true flags are kept, so the second and the fourth give 1 and 3.
        HandOver.SetPowerUps([false, true, false, true]);
        Assert.Equal([1, 3], HandOver.dataPowerUp);
    }

    [Fact]
    public void A_trial_is_fought_by_the_hero_that_was_made_ready_for_it()
    {
        HandOver.SaveDataHeroTrying(3);
        var sylas = HandOver.dataPlayerObject;
        Assert.Equal((3, 0, 8), (sylas!.heroId, HandOver.mapId, HandOver.stageId));
        HandOver.SaveDataHeroTrying(1); // The first two classes have no preset of their own.
        Assert.Same(sylas, HandOver.dataPlayerObject);

        HandOver.SetDataPlayer();
        Assert.Null(HandOver.dataPlayer);
        GameManager.Instance.isTryingHero = true;
        HandOver.SetDataPlayer();
        // The hero is the one last asked for, 1, while the level is that of the object left by the
        // call for 3.
        Assert.Equal((1, sylas.heroLevel), (HandOver.dataPlayer!.h, HandOver.dataPlayer.l));
        Assert.NotNull(HandOver.dataEnemy);
    }

    [Fact]
    public void A_map_without_a_template_is_handed_over_as_none()
    {
        HandOver.LoadMapPVE(3);
        Assert.NotNull(HandOver.map);
        HandOver.LoadMapPVE(99);
        // The number is taken over even so, and the map of the call before is cleared.
        Assert.Equal((99, null), (HandOver.currentMapId, HandOver.map));
        HandOver.LoadMapRaid(1);
        Assert.NotNull(HandOver.map);
        HandOver.LoadMapRaid(98);
        Assert.Equal((98, null), (HandOver.currentMapId, HandOver.map));
    }

    [Fact]
    public void A_scene_that_the_table_lacks_changes_nothing()
    {
        SceneManager.Instance.LoadScence(NameScene.loadingScene, true);
        // A load takes effect with a step, so only after one does an unchanged scene prove
        // anything.
        game.World.Step();
        Assert.Equal("loadingMenu", game.Scene);
        Assert.Contains("Info : Don't have same scence to load!", game.Lines);
    }

    [Fact]
    public void What_was_to_come_in_one_scene_does_not_come_in_the_next()
    {
        var came = false;
        GameManager.Instance.DelayTimeCallback(() => came = true, .5f);
        SceneManager.Instance.LoadScence(NameScene.SelectCharacter, true);
        // Twice the delay, so the callback would have come if it outlived its scene.
        game.World.Run(1);
        Assert.False(came);
    }

    [Fact]
    public void The_cover_fades_from_where_the_last_call_leads_and_keeps_its_tip_for_the_next_scene()
    {
        var cover = game.World.Scene.GetInChildren<ControlUILoading>()!;
        Loading.Progress = 1;
        cover.TurnOnLoading();
        Assert.Equal(.2f, cover.panelLoading.Alpha, .001f);
        Assert.Equal(0, Loading.Progress);
        var tip = cover.lbTip.Text;
        Assert.NotEqual("", tip);
        cover.TurnOffLoading();
        // Turning on has led to 1 though only .2 was shown, and the first fifth of the way back is
        // taken at once: 1 - .2 = .8.
        Assert.Equal(.8f, cover.panelLoading.Alpha, .001f);
        game.World.Step(6);
        Assert.Equal(0, cover.panelLoading.Alpha, .001f);
        Assert.False(cover.backGround.Active);

        UtilityGame.PauseGame();
        SceneManager.Instance.LoadScence(NameScene.mainMenu, true);
        game.World.Step();
        Assert.Equal((tip, 1f), (game.World.Scene.GetInChildren<ControlUILoading>()!.lbTip.Text, game.World.Clock.Scale));

        GameManager.Instance.isFirstGame = true;
        game.World.Scene.GetInChildren<ControlUILoading>()!.TurnOnLoading();
        Assert.False(game.Find("tip").ActiveInTree);
    }

    [Fact]
    public void Modes_open_with_a_star_and_a_level()
    {
        GameManager.Instance.CreateHero(0, "Marlow");
        GameManager.Instance.SelectPlayerStartGame(0);
        var modes = ModeManager.Instance;
        GameManager.Instance.HeroLv.SetLevel(modes.RequireLevelToUnlockPVP - 1);
        Assert.True(modes.CanPlaySurvivalMode);
        Assert.False(modes.CanPlayPVPMode);
        ObjectDataManager.Instance.dictionaryDataUnlock.Clear();
        // No entry is left to read, yet the requirements must still be there: level 30 and stage
        // 2.
        Assert.Equal((30, 2), (modes.RequireLevelToUnlockPVP, modes.dataUnlockPVP.stageRequired));
    }
}
