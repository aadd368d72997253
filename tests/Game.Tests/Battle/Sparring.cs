using Tavro.DevTools;

namespace Tavro.Tests;

/// <summary>
/// The sample hero alone between two shut gates at ±7.8, at x = -1.5, facing right and already in control. Everything is real
/// but the ending: there is none. <c>Play("hold J 1")</c> gives it keys.
/// </summary>
sealed class Sparring : IDisposable
{
    public Sparring(SamplePlayer? player = null, int map = 0, TypeLevelMap difficulty = TypeLevelMap.Normal)
    {
        Game = new SampleGame(player, scene: () => SparringMode.Open(map, difficulty));
        Until(() => Hero.isControl, 5);
    }

    public SampleGame Game { get; }
    public World World => Game.World;
    public SparringMode Mode => (SparringMode)ManagerModeBase.Instance;
    public PlayerController Hero => Mode.GetPlayer();

    /// <summary>By its id in the bestiary; its level counts from 0. Without a place it comes where a wave would bring it.</summary>
    public EnemyController Spawn(int id, int level = 0, float? x = null, bool isSpecial = false) => Mode.Spawn(id, level, isSpecial, x);

    public void Play(string script) => Game.Play(script);

    /// <inheritdoc cref="Waiting.Until"/>
    public double Until(Func<bool> condition, double most = 10) => World.Until(condition, most);

    public void Dispose() => Game.Dispose();
}

static class Waiting
{
    /// <summary>Steps until it holds, and tells how many seconds that took; fails if it does not come.</summary>
    public static double Until(this World world, Func<bool> condition, double most = 10)
    {
        var from = world.Clock.RealTime;
        while (!condition())
        {
            Assert.True(world.Clock.RealTime - from < most, $"It did not happen within {most} s.");
            world.Step();
        }
        return world.Clock.RealTime - from;
    }

    /// <summary>Takes one step, and tells how many bytes it allocated.</summary>
    public static long GarbageOfStep(this World world)
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        world.Step();
        return GC.GetAllocatedBytesForCurrentThread() - before;
    }
}
