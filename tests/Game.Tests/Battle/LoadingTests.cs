using System.Collections.Concurrent;
using Tavro.DevTools;

namespace Tavro.Tests;

/// <summary>Once the loading scene has gone, no frame of a battle reads a file or waits for a letter.</summary>
public sealed class LoadingTests
{
    const int BossStage = 14;

    [Theory]
    [InlineData(0, 0, 35)]
    [InlineData(0, 1, 60)]
    [InlineData(1, 0, 60)]
    [InlineData(1, 1, 35)]
    public void A_stage_with_a_boss_is_won_with_what_was_loaded(int hero, int branch, int level) =>
        NothingIsLoaded(new SamplePlayer(Hero: hero, Level: level, Branch: branch), () => Stage(BossStage), game =>
        {
            var mode = ManagerModeBase.Instance;
            game.Play("fight 15; press Escape; run 1; press Escape");
            mode.OnLevelUp();
            for (var potion = 0; potion < 4; potion++) mode.CreateBonus(potion, mode.GetPlayer().Position);
            mode.CreateAccessory(new Item(TypeResources.Recipes, 20, 1), mode.GetPlayer().Position);
            Campaign.Clear(game.World, () => mode.listEnemies.Exists(static enemy => enemy is EnemyController { isBoss: true, isSpecial: false }));
            mode.GetPlayer().stat.health.BaseValue = 1e6f;
            mode.GetPlayer().RecoveryFullHP();
            game.Play("run 12; fight 15");
            Campaign.Clear(game.World, () => mode.isWinGame);
            game.Play("run 15");
            Assert.True(mode.controlUI.controlUIWinLose.Object.ActiveInTree);
        });

    [Fact]
    public void A_stage_is_lost_with_what_was_loaded() => NothingIsLoaded(new SamplePlayer(Level: 1), () => Stage(4), game =>
    {
        var mode = (ManagerPVEMode)ManagerModeBase.Instance;
        game.Play("fight 5");
        game.World.Until(() => mode.GetPlayer().CanHurt);
        mode.GetPlayer().ReduceHealth(1e7f, false);
        game.Play("run 6; press Escape; run 8");
        Assert.True(mode.controlUI.controlUIWinLose.Object.ActiveInTree);
    });

    [Fact]
    public void The_first_battle_is_fought_with_what_was_loaded() => NothingIsLoaded(new SamplePlayer(), static () =>
    {
        DataSceneManager.Instance.SaveDataHeroTryingTutorial();
        (GameManager.Instance.isTryingHero, DataSceneManager.Instance.isTutorialTryHero) = (true, true);
        SceneManager.Instance.LoadScence(NameScene.gameplayHeroTryingMode, true);
    }, static game => game.Play("fight 60"));

    static void Stage(int stage)
    {
        BattleSamples.Stage(0, stage);
        SceneManager.Instance.LoadScence(NameScene.gameplayPVEMode, true);
    }

    static void NothingIsLoaded(SamplePlayer player, Action leave, Action<SampleGame> play)
    {
        using var game = new SampleGame(player);
        game.World.Run(1);
        using var viewer = new Viewer(game.World);
        leave();
        game.World.Until(static () => ManagerModeBase.Instance is not null);
        viewer.Draw();

        var (read, glyphs) = (new ConcurrentQueue<string>(), viewer.AwaitedGlyphs);
        Templates.Current.Assets.Reading = read.Enqueue;
        play(game);
        Assert.True(read.IsEmpty, string.Join('\n', read));
        Assert.Equal(glyphs, viewer.AwaitedGlyphs);
    }
}
