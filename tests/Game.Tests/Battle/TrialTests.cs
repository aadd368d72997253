/*
 * Plays the trial battles from start to end and checks what they leave behind, how they sound and
 * how they give way to SelectCharacter. The tests go through Begin, which returns only once the
 * hero can be controlled, and then fell him or his enemies by huge losses of health. From there
 * they wait in game time on the mode's own flags, isFinishGame and canBackToMenu. The mode is read
 * from a static instance, so it has to be fetched after Begin has built the game.
 */
using Tavro.DevTools;

namespace Tavro.Tests;

public sealed class TrialTests
{
    static SampleGame Begin(Action trial)
    {
        var game = new SampleGame(new SamplePlayer(Level: 3), scene: trial);
        game.World.Until(static () => ManagerModeBase.Instance.GetPlayer().isControl);
        return game;
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void A_trial_ends_alike_won_or_lost_and_leaves_nothing_behind(bool wins)
    {
        using var game = Begin(BattleSamples.Trial);
        var mode = (ManagerHeroTryingMode)ManagerModeBase.Instance;
        // Taken before the 500 gold are added, so that the comparison after the replay shows that
        // nothing of the trial reached the campaign.
        var before = (Campaign.Gold, Campaign.Experience);
        // The trial lends a hero of level 40, though the sample player is of level 3.
        Assert.Equal((40, TypeMode.TryingHero), (mode.GetPlayer().Level.Lv, ModeManager.Instance.CurrentModePlay));
        mode.AddValueResourcesCommon(TypeResourcesValue.Gold, 500);
        game.Play("press D1; run 2");
        Assert.True(mode.GetPlayer().skillController.GetSkill(0)!.UsedTime > 0);
        game.World.Run(31);
        if (wins) Campaign.Clear(game.World, () => mode.isFinishGame);
        else mode.GetPlayer().ReduceHealth(1e7f, false);
        // Until gives back how long it waited, so a victory and a defeat are held to the same 4.5
        // seconds.
        Assert.Equal(4.5, game.World.Until(() => mode.canBackToMenu), .1);
        Assert.True(mode.controlUI.dialogWinLose.IsOpen);

        mode.ReplayGame();
        game.Play("wait SelectCharacter");
        Assert.Equal(before, (Campaign.Gold, Campaign.Experience));
        Assert.Empty(GameCounter.Instance.dailyUsedSkillsTime);
        Assert.Equal((false, TypeMode.PVEMode), (GameManager.Instance.isTryingHero, ModeManager.Instance.CurrentModePlay));
        Assert.False(MapLevelManager.Instance.IsCompletedStage(TypeLevelMap.Normal, 0, 8));
        Assert.Empty(game.Faults);
    }

    [Theory]
    [InlineData(TypeSoundSE.Victory), InlineData(TypeSoundSE.Defeat)]
    public void The_first_battle_sounds_as_it_went(TypeSoundSE sound)
    {
        using var game = Begin(BattleSamples.FirstBattle);
        var mode = ManagerModeBase.Instance;
        // A sound that is missing is named in the log.
        SoundManager.Instance.listAudio.RemoveAll(static kind => kind.typeSound is TypeSoundSE.Victory or TypeSoundSE.Defeat);
        if (sound == TypeSoundSE.Victory) Campaign.Clear(game.World, () => mode.isFinishGame);
        else mode.GetPlayer().ReduceHealth(1e7f, false);
        game.World.Until(() => mode.canBackToMenu);
        // With both clips taken away, the sound that was asked for is the only fault. Single also
        // fails if both were asked for.
        Assert.EndsWith($" {sound}", Assert.Single(game.Faults));
    }

    /// <summary>Not even by walking on without a blow; and then he is struck as hard as can be.</summary>
    [Fact]
    public void Nobody_loses_the_first_battle_and_its_boss_is_a_fight_whoever_strikes_him()
    {
        using var game = Begin(BattleSamples.FirstBattle);
        var (mode, first) = ((ManagerHeroTryingMode)ManagerModeBase.Instance, 0.0);
        game.Play("down D");
        for (var frame = 0; !mode.isFinishGame; frame++, game.World.Step())
        {
            // Makes a battle that never finishes fail after 7200 steps instead of looping for
            // ever.
            Assert.InRange(frame, 0, 120 * 60);
            if (mode.listEnemies.Find(static enemy => enemy is EnemyController { isBoss: true, CanHurt: true }) is not { } boss) continue;
            if (first == 0) first = game.World.Clock.GameTime;
            boss.ReduceHealth(1e6f, false);
        }
        Assert.True(mode.IsCleared && !mode.GetPlayer().isDead);
        // The boss is offered 1e6 of damage on each frame in which he can be hurt, and must still
        // last at least 14 seconds from the first blow.
        Assert.InRange(game.World.Clock.GameTime - first, 14, 25);
        Assert.False(mode.lastWord.Active);
        game.World.Until(() => mode.lastWord.Active);
        Assert.False(mode.effectTryHeroTutorial.Object.Active);
        game.Play("up D; wait SelectCharacter");
        Assert.Empty(game.Faults);
    }

    [Fact]
    public void The_first_battle_fades_out_by_itself_whoever_falls_meanwhile()
    {
        using var game = Begin(BattleSamples.FirstBattle);
        var mode = ManagerModeBase.Instance;
        mode.GetPlayer().ReduceHealth(1e7f, false);
        game.World.Until(() => mode.canBackToMenu);
        // The win is checked only after the hero has fallen, and the mode must still be gone 3
        // seconds later without a click.
        mode.CheckToWin();
        Assert.Equal(3, game.World.Until(() => !mode.Alive()), .1);
        game.Play("wait SelectCharacter; wait notice/text");
        Assert.Empty(game.Faults);
    }
}
