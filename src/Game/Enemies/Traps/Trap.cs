namespace Tavro.Enemies;

/// <summary>What a spawner drops on the field. It comes out of sight, shows up, stands for a while and goes back to its pool.</summary>
public abstract class Trap : Component
{
    const float SecondsOutOfSight = .1f;

    public string a_showTime = "show-up";
    public string a_idle = "idle";
    public string a_die = "die";

    protected Skeleton skeletonAnimation { get; private set; } = null!;

    /// <summary>Of those that players would not understand at once.</summary>
    protected TrapHint Hint => Get<TrapHint>()!;

    protected override void OnWake() => skeletonAnimation = GetInChildren<Skeleton>(true)!;

    /// <summary>It holds its first pose until it can be seen, or the beginning would be lost.</summary>
    protected override void OnEnabled()
    {
        skeletonAnimation.Reset();
        PlayOnce(a_showTime == "" ? a_idle : a_showTime).Pace = 0;
        CallLater(ShowTrap, SecondsOutOfSight);
    }

    void ShowTrap()
    {
        Position = Position with { Z = 0 };
        skeletonAnimation.On(0)?.Pace = 1;
    }

    /// <summary>It stands as before afterwards.</summary>
    protected Playing PlayOnce(string animation)
    {
        var playing = skeletonAnimation.Play(0, animation);
        skeletonAnimation.Queue(0, a_idle, true);
        return playing;
    }

    /// <summary>Plays its end, and is back in its pool when that is over.</summary>
    protected void Leave() => GoBackIn(skeletonAnimation.Play(0, a_die).Length);

    protected void GoBackIn(float seconds) => RestartRoutine(nameof(GoBackIn), Extensions.Delay(seconds, () => SmartPool.Instance.Despawn(Object)));
}
