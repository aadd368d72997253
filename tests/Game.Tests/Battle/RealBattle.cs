using Tavro.DevTools;

namespace Tavro.Tests;

/// <summary>A battle of the real game with the sample hero in control, and ways to end it that take no skill.</summary>
abstract class RealBattle<TMode> : IDisposable where TMode : ManagerModeBase
{
    protected const float Deadly = 1e12f;

    protected RealBattle(SamplePlayer? player, Action enter)
    {
        Game = new SampleGame(player, scene: enter);
        AwaitControl();
    }

    public SampleGame Game { get; private set; }
    public World World => Game.World;
    public TMode Mode => (TMode)ManagerModeBase.Instance;
    public PlayerController Hero => Mode.GetPlayer();

    public void AwaitControl() => World.Until(static () => ManagerModeBase.Instance?.GetPlayer().isControl == true);

    public void Die()
    {
        World.Until(() => Hero.CanHurt);
        Hero.ReduceHealth(Deadly, false);
    }

    /// <summary>What was not saved is gone afterwards.</summary>
    public void Restart()
    {
        Assert.Empty(Game.Faults);
        Game = Game.Restart();
    }

    public void Dispose() => Game.Dispose();
}
