using Tavro.DevTools;

namespace Tavro.Tests;

/// <summary>The six maps in the real battle. Maps, stages and levels are as the player reads them.</summary>
/// <remarks>These are the longest tests of all. The tests of one class wait for each other, so each map has its own.</remarks>
public abstract class MapPlayTests(int map)
{
    /// <summary>A late stage, where most of its enemies meet, and the one with its boss.</summary>
    public static TheoryData<int> Stages => [14, 15];

    /// <summary>The hero is healed: whether he is strong enough is a matter of balance, whether he can reach everybody is not.</summary>
    [Theory, MemberData(nameof(Stages))]
    public void A_stage_is_won_by_running_and_striking_and_reads_no_file(int stage) =>
        LoadingTests.NothingIsLoaded(new SamplePlayer(Level: LevelFor(stage)), () => LoadingTests.Stage(stage - 1, map - 1), game =>
        {
            var mode = ManagerModeBase.Instance;
            mode.CallEvery(mode.GetPlayer().RecoveryFullHP, .5f, .5f);
            game.Play($"seed {stage}; patience 300; fight");
            Assert.True(mode.isWinGame);
            Assert.Equal(0, ManagerMapBase.numEnemy);
            Assert.Empty(game.Faults);
        });

    [Theory, MemberData(nameof(Stages))]
    public void Auto_play_gets_stuck_on_nobody(int stage)
    {
        using var game = new SampleGame(new SamplePlayer(Yard.Brunna, LevelFor(stage)), scene: () => BattleSamples.Stage(map - 1, stage - 1));
        RandNumber.Seed(stage);
        game.World.Run(1);
        var mode = ManagerModeBase.Instance;
        mode.CallEvery(mode.GetPlayer().RecoveryFullHP, .5f, .5f);
        mode.GetPlayer().autoController.SetAutoPlayer(true);
        List<string> said = [];
        var speech = ((ControlUIPVE)mode.controlUI).bossSpeech;
        mode.CallEvery(() => said.Add(speech.plate.Active ? speech.words.Text : ""), 0, .1f);
        game.World.Until(() => mode.isFinishGame, 600);
        Assert.True(mode.isWinGame);
        game.World.Run(.5);
        var words = Enumerable.Range(0, stage == UtilityGame.MAX_STAGE_IN_MAP ? 3 : 0).Select(i => Localize.GetLocalizedString($"boss_says_{map - 1}_{i}"));
        Assert.Equal(words, said.Distinct().Where(static heard => heard != ""));
        Assert.Empty(game.Faults);
    }

    int LevelFor(int stage) => (map - 1) * UtilityGame.MAX_STAGE_IN_MAP + stage + 5;

    public sealed class Amberwood() : MapPlayTests(1);

    public sealed class SunkenCourt() : MapPlayTests(2);

    public sealed class FrostgatePass() : MapPlayTests(3);

    public sealed class Windspire() : MapPlayTests(4);

    public sealed class Emberworks() : MapPlayTests(5);

    public sealed class Silkhollow() : MapPlayTests(6);
}
