/*
 * Plays battles and menus with a Viewer drawing them, and listens on the content's Reading hook
 * for files that are read too late. Battle tests hand NothingIsLoaded two actions, one that leaves
 * for a new scene and one that plays it. The hook is set only after the loading scene has gone and
 * one picture is drawn, and it is cleared when the scene is left. Other tests set the hook
 * themselves to see which pages are read, or keep weak references to see which templates the
 * memory lets go.
 */
using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using Tavro.DevTools;

namespace Tavro.Tests;

/// <summary>Once the loading scene has gone, no frame of a battle reads a file or waits for a letter.</summary>
public sealed class LoadingTests : IDisposable
{
    const int BossStage = 14, StageThatOpensAHero = 3;

    /// <summary>
    /// xUnit makes a new instance for each test case, so each has a folder of its own, which
    /// Dispose deletes with all that is in it.
    /// </summary>
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("tavro-loading-");

    public void Dispose() => folder.Delete(true);

    [Theory]
    [InlineData(0, 0, 35)]
    [InlineData(0, 1, 60)]
    [InlineData(1, 0, 60)]
    [InlineData(1, 1, 35)]
    [InlineData(2, 0, 60)]
    [InlineData(2, 1, 60)]
    [InlineData(3, 0, 60)]
    [InlineData(3, 1, 60)]
    [InlineData(4, 0, 60)]
    [InlineData(4, 0, 60, 7)]
    [InlineData(4, 1, 60, 7)]
    public void A_stage_with_a_boss_is_won_with_what_was_loaded(int hero, int branch, int level, int costume = -1) =>
        NothingIsLoaded(new SamplePlayer(Hero: hero, Level: level, Branch: branch), () => BossStageIn(costume), game =>
        {
            var mode = ManagerModeBase.Instance;
            game.Play("fight 15; press Escape; run 1; press Escape");
            // Level-up, the four potions and a recipe are called up by hand, so that their effects
            // and pictures are shown in each run and not by luck.
            mode.OnLevelUp();
            for (var potion = 0; potion < 4; potion++) mode.CreateBonus(potion, mode.GetPlayer().Position);
            mode.CreateAccessory(new Item(TypeResources.Recipes, 20, 1), mode.GetPlayer().Position);
            // Clears the waves only until the boss stands there, so that his fight is seen too.
            Campaign.Clear(game.World, () => mode.listEnemies.Exists(static enemy => enemy is EnemyController { isBoss: true, isSpecial: false }));
            // The base value has to rise before the recovery, which fills health up to it. The
            // hero then outlasts the 15 seconds of fighting below.
            mode.GetPlayer().stat.health.BaseValue = 1e6f;
            mode.GetPlayer().RecoveryFullHP();
            game.Play("run 12; fight 15");
            Campaign.Clear(game.World, () => mode.isWinGame);
            game.Play("run 15");
            Assert.True(mode.controlUI.controlUIWinLose!.Object.ActiveInTree);
        });

    [Theory]
    [InlineData(0, true), InlineData(1, false), InlineData(2, true)]
    public void A_raid_is_fought_with_what_was_loaded(int raid, bool isWon) => NothingIsLoaded(new SamplePlayer(Level: 18), () =>
    {
        (DataSceneManager.Instance.idModeRaid, ModeManager.Instance.CurrentModePlay) = (raid, TypeMode.RaidMode);
        // The raid's number and the play mode are set above, before the level starts.
        MapLevelManager.Instance.StartRaidLevel(TypeLevelMap.Normal, raid, 0);
    }, game =>
    {
        var mode = ManagerModeBase.Instance;
        game.Play("fight 20; press Escape; run 1; press Escape");
        // A raid is lost by the clock: setting the time played to the time allowed ends it without
        // a death.
        if (isWon) Campaign.Clear(game.World, () => mode.isWinGame);
        else mode.TotalTimePlay = mode.timeToFinish;
        game.Play("run 15");
        Assert.True(mode.controlUI.controlUIWinLose!.Object.ActiveInTree);
    });

    [Fact]
    public void A_new_level_and_a_new_hero_are_announced_with_what_was_loaded() =>
        NothingIsLoaded(new SamplePlayer(Level: 2), () => Stage(StageThatOpensAHero), game =>
        {
            var mode = ManagerModeBase.Instance;
            Campaign.Clear(game.World, () => mode.isWinGame);
            game.Play("patience 20; wait LevelUp/close; run 3; click LevelUp/close; wait figures; run 3");
            mode.OnClickGift();
            game.Play("run 1");
            mode.controlUI.controlUIBonus.ClaimData();
            game.Play("run 2");
        });

    [Fact]
    public void A_stage_is_lost_and_played_again_with_what_was_loaded()
    {
        using var game = new SampleGame(new SamplePlayer(Level: 1), ownContent: true);
        using var viewer = new Viewer(game);
        // Both passes share one game and one viewer, so the replay is measured on what the first
        // pass left in memory.
        NothingIsLoaded(game, viewer, () => Stage(4), () => Lose(game));
        NothingIsLoaded(game, viewer, () => ManagerModeBase.Instance.ReplayGame(), () => Lose(game));
    }

    /// <summary>With too few gems for the revival, which a pop-up says.</summary>
    static void Lose(SampleGame game)
    {
        var mode = (ManagerPVEMode)ManagerModeBase.Instance;
        game.Play("fight 5");
        // A blow that falls while the hero cannot be hurt would not kill, and the script would
        // wait in vain for the end.
        game.World.Until(() => mode.GetPlayer().CanHurt);
        mode.GetPlayer().ReduceHealth(1e7f, false);
        // Takes exactly what is owned, which leaves nothing to pay the revival with.
        game.Play($"take Soul {Campaign.Soul}; run 6");
        mode.RevivePlayer();
        game.Play("wait suggestion/frame; run 1; press Escape; run 1; press Escape; run 8");
        Assert.True(mode.controlUI.controlUIWinLose!.Object.ActiveInTree);
    }

    [Fact]
    public void The_first_battle_is_fought_with_what_was_loaded()
    {
        using var game = new Start(folder.FullName, ownContent: true);
        using var viewer = new Viewer(game);
        game.Play("wait \"Go on\"; run 0.5; click \"Go on\"; gone \"Go on\"");
        // The tap leaves for the battle, and the script plays it until the next loading scene
        // comes up.
        NothingIsLoaded(game, viewer, () => game.Play("click tap"), () => game.Play("follow Tutorial First Battle; patience 300; fight; wait loadingScene"));
    }

    /// <summary>With no more room than a window has. Until the first picture is whole the loading scene's last one stays, and the battle runs unseen.</summary>
    [Theory]
    [InlineData(NameScene.mainMenu), InlineData(NameScene.gameplayPVEMode)]
    [InlineData(NameScene.gameplayServivalMode), InlineData(NameScene.gameplayTrickGameMode)]
    public void A_scene_has_its_place_and_its_hero_at_hand_when_it_comes(NameScene scene)
    {
        using var game = new SampleGame(new SamplePlayer(Level: 60), ownContent: true);
        using var viewer = new Viewer(game, 15);
        if (scene == NameScene.gameplayPVEMode) BattleSamples.Stage(5, BossStage);
        if (scene == NameScene.gameplayServivalMode) EndlessSamples.Survival();
        if (scene == NameScene.gameplayTrickGameMode) EndlessSamples.Trick();
        SceneManager.Instance.LoadScence(scene, true);
        game.World.Until(() => game.Scene == nameof(NameScene.loadingScene));
        // What the loading scene asks for is read to the end before the hook is set, so that only
        // late reads are counted.
        game.World.Step(95);
        viewer.DrawUntilAllIsRead();
        var read = new ConcurrentQueue<string>();
        // Backslashes become slashes, so that the folder names below match on Windows too.
        game.OwnContent.Reading = file => read.Enqueue(file.Replace('\\', '/'));
        game.World.Until(() => game.Scene == $"{scene}");
        // Draws at least once, then until a picture is whole, since a page may be asked for only
        // when it is drawn.
        do viewer.Draw();
        while (!viewer.IsComplete);
        // Only pages of scenery and heroes count. Other files may still come late here.
        Assert.DoesNotContain(read, static file => file.EndsWith(".page") && (file.Contains("/scenery/") || file.Contains("/heroes/")));
    }

    static void BossStageIn(int costume)
    {
        // The costume has to be on before the stage loads, or the loading scene would prepare
        // another one.
        GameManager.Instance.SetEquipSkin(costume);
        Stage(BossStage);
    }

    [Theory, InlineData("upgrade", "menu/equipment"), InlineData("skill", "menu/skill-tree")]
    public void A_windows_pictures_are_read_while_the_pointer_rests_on_its_button(string button, string pictures)
    {
        using var game = new SampleGame(ownContent: true);
        using var viewer = new Viewer(game);
        game.World.Run(1);
        var read = new ConcurrentQueue<string>();
        game.OwnContent.Reading = file => read.Enqueue(file.Replace('\\', '/'));
        // Points without a click. The last assertion makes sure that no window was opened, so the
        // reading came from the pointer alone.
        game.Play($"point {button}");
        game.World.Until(() => read.Any(file => file.Contains(pictures) && file.EndsWith(".page")));
        Assert.Equal(TypeWindowInMainMenu.None, SampleMenu.Windows.currentWindow);
    }

    /// <summary>Else a long evening fills the memory with every place and window that it has seen.</summary>
    [Fact]
    public void Neither_an_open_window_nor_a_place_that_was_left_keeps_its_template()
    {
        using var game = new SampleGame(ownContent: true);
        using var viewer = new Viewer(game);
        game.World.Run(1);
        // Weak references do not keep the templates alive, so after a collection they tell whether
        // anything else does.
        var (shop, menu) = (Remember("UI/Shop"), Remember(SceneManager.PathOf(NameScene.mainMenu)));
        game.Play("open Shop; run 1");
        GC.Collect();
        // Asked while the shop is still open, since it is the open window that must not hold its
        // template.
        var shopStays = shop.TryGetTarget(out _);
        Stage(4);
        // The menu can be let go only once its scene has been left.
        game.World.Until(() => game.Scene == nameof(NameScene.loadingScene));
        viewer.Draw();
        GC.Collect();
        Assert.Equal((false, false), (shopStays, menu.TryGetTarget(out _)));

        // In a method of its own, or this one's frame would hold it.
        [MethodImpl(MethodImplOptions.NoInlining)]
        static WeakReference<SceneObject> Remember(string path) => new(Templates.Current.Get(path));
    }

    internal static void Stage(int stage, int map = 0)
    {
        // Stage and drop rate are set before the scene is loaded.
        BattleSamples.Stage(map, stage);
        DataSceneManager.Instance.rateDropEventCoin = 1;
        SceneManager.Instance.LoadScence(NameScene.gameplayPVEMode, true);
    }

    internal static void NothingIsLoaded(SamplePlayer player, Action leave, Action<SampleGame> play)
    {
        // The game is declared before the viewer and so disposed after it, since the viewer draws
        // from it.
        using var game = new SampleGame(player, ownContent: true);
        game.World.Run(1);
        using var viewer = new Viewer(game);
        NothingIsLoaded(game, viewer, leave, () => play(game));
    }

    /// <summary>
    /// Runs leave, waits for the new scene, then plays it while each file read is noted. Glyphs
    /// that the viewer had to wait for are noted as well, and the test fails with the list of both.
    /// </summary>
    static void NothingIsLoaded(Start game, Viewer viewer, Action leave, Action play)
    {
        leave();
        // Both waits are needed. Just after leave the old scene is still there, and the second
        // wait alone would end at once.
        game.World.Until(() => game.Scene == nameof(NameScene.loadingScene));
        game.World.Until(() => game.Scene != nameof(NameScene.loadingScene));
        viewer.Draw();

        // The viewer's count runs on from before, so only its growth matters: from 12 to 15 is
        // noted as "3 glyphs".
        var (read, glyphs, assets) = (new ConcurrentQueue<string>(), viewer.AwaitedGlyphs, game.OwnContent);
        assets.Reading = read.Enqueue;
        // Listening ends as the battle's scene is left, or the files of the next scene would be
        // counted against it.
        game.World.SceneLeaving += Stop;
        play();
        Stop();
        Assert.True(read.IsEmpty, string.Join('\n', read));

        // May run twice, by the event and after the play. The cleared hook marks the first time,
        // so that glyphs are not counted again from the next scene.
        void Stop()
        {
            game.World.SceneLeaving -= Stop;
            if (assets.Reading is not null && viewer.AwaitedGlyphs > glyphs) read.Enqueue($"{viewer.AwaitedGlyphs - glyphs} glyphs");
            assets.Reading = null;
        }
    }
}
