using Tavro.DevTools;

namespace Tavro.Tests;

/// <summary>What the fullest battle may cost. Its time is measured in the bench, since tests share their machine.</summary>
public sealed class CrowdTests : IDisposable
{
    const int Steps = 600;

    readonly SampleGame game = new(scene: BattleSamples.Crowd, ownContent: true);

    /// <summary>Long enough for the pools to fill.</summary>
    public CrowdTests() => game.World.Run(20);

    static ManagerModeBase Mode => ManagerModeBase.Instance;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_melee_leaves_little_garbage_and_takes_few_draw_calls()
    {
        Assert.Equal(BattleSamples.CrowdSize, Mode.listEnemies.Count);
        Assert.InRange(Garbage().Average(), 1, 2000);
        var content = game.OwnContent;
        for (var picture = 0; picture < 5; picture++)
        {
            game.World.Run(1);
            Assert.InRange(Darkroom.Only.Take(game.World, content, 1280, 720).Calls, 10, 149);
        }
    }

    [Fact]
    public void Signs_of_hard_blows_stand_over_a_melee_and_cost_little()
    {
        foreach (var enemy in Mode.listEnemies) enemy.stat.physicalDamage.BaseValue = 1.5e8f;
        List<long> garbage = [];
        List<int> signs = [];
        for (var step = 0; step < Steps; step++)
        {
            Mode.GetPlayer().RecoveryFullHP();
            garbage.Add(game.World.GarbageOfStep());
            signs.Add(game.World.Scene.GetAll<BlowWarning>().Count(static warning => warning.sign.ActiveInTree));
        }
        Assert.InRange(garbage.Average(), 1, 2000);
        Assert.InRange(signs.Max(), 1, 30);
        Assert.InRange(Darkroom.Only.Take(game.World, game.OwnContent, 1280, 720).Calls, 10, 149);
    }

    [Fact]
    public void Steps_in_which_nothing_begins_leave_no_garbage()
    {
        Mode.CancelCalls();
        foreach (var enemy in Mode.listEnemies) enemy.Get<EnemyAIMain>()!.Enabled = false;
        game.World.Run(40);
        // What is left comes by the second: the play time is saved, the server is asked.
        Assert.InRange(Garbage().Count(static bytes => bytes > 0), 0, Steps / 30);
    }

    List<long> Garbage() => [.. Enumerable.Range(0, Steps).Select(_ => game.World.GarbageOfStep())];
}

/// <summary>The same for survival, whose crowd is of all six maps.</summary>
public sealed class SurvivalCrowdTests
{
    [Fact]
    public void Twenty_kinds_in_one_melee_stay_within_the_budget()
    {
        using var game = new SampleGame(scene: EndlessSamples.Crowd, ownContent: true);
        game.World.Run(20);
        var (enemies, hero) = (ManagerModeBase.Instance.listEnemies, ManagerModeBase.Instance.GetPlayer());
        Assert.InRange(enemies.Count, BattleSamples.CrowdSize - 4, BattleSamples.CrowdSize);
        Assert.All(enemies, enemy => Assert.True(enemy.skeletonAnimation.Behind > hero.skeletonAnimation.Behind));
        var garbage = Enumerable.Range(0, 600).Select(_ => game.World.GarbageOfStep()).Order().ToList();
        Assert.InRange(garbage[garbage.Count / 2], 1, 1200);
        // Some pools are still growing by now, in a few steps of some thirty kilobytes each.
        Assert.InRange(garbage.Average(), 1, 4000);
        Assert.InRange(Darkroom.Only.Take(game.World, game.OwnContent, 1280, 720).Calls, 10, 149);
        Assert.Empty(game.Faults);
    }
}
