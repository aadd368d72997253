namespace Tavro.Enemies;

/// <summary>A figure that comes, stays for a while and goes back to its pool: a web, a cocoon, a pool of acid.</summary>
public abstract class PassingFigure : Component
{
    /// <summary>The one on or below this object unless set.</summary>
    public Skeleton skeletonAnimation = null!;

    public string a_start = "start";
    public string a_idle = "idle";
    public string a_end = "end";

    protected override void OnWake() => skeletonAnimation ??= GetInChildren<Skeleton>(true)!;

    protected override void OnEnabled()
    {
        skeletonAnimation.Play(0, a_start);
        skeletonAnimation.Queue(0, a_idle, true);
    }

    protected void EndIn(float seconds, float secondsToGo, Action? then = null) => RestartRoutine(nameof(Undo), Undo(seconds, secondsToGo, then));

    IEnumerator<Wait> Undo(float seconds, float secondsToGo, Action? then)
    {
        if (seconds > 0) yield return Wait.Seconds(seconds);
        skeletonAnimation.Play(0, a_end);
        yield return Wait.Seconds(secondsToGo);
        then?.Invoke();
        SmartPool.Instance.Despawn(Object);
    }
}

/// <summary>A web on the ground. It wraps the hero who steps on it.</summary>
public sealed class EffectSpiderSilk : PassingFigure
{
    const float SecondsToGo = 2;

    public List<SceneObject> collider = [];
    public EffectSilk effectSilkPrefab = null!;
    public float timeLife = 3;

    protected override void OnWake()
    {
        base.OnWake();
        foreach (var area in collider) HeroSensor.On(area).entered = Catch;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        EndIn(timeLife, SecondsToGo);
    }

    /// <summary>One that has come undone is no longer seen, and holds nobody.</summary>
    void Catch(PlayerController hero)
    {
        if (!hero.CanHurt || skeletonAnimation.IsPlaying(a_end)) return;
        hero.Object.GetOrAdd<SkillSpiderSilk>().StartSilk(effectSilkPrefab, hero);
        if (skeletonAnimation.IsPlaying(a_idle)) EndIn(0, SecondsToGo);
    }
}

/// <summary>The cocoon around the hero.</summary>
public sealed class EffectSilk : PassingFigure
{
    const float timeLife = 3, SecondsToGo = .9f;

    [Live] public Action? finish;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        EndIn(timeLife, SecondsToGo, Release);
    }

    /// <summary>Nobody is left in it when the hero has died.</summary>
    protected override void OnFrame()
    {
        if (GetInParents<PlayerController>() is not { isFreeze: false }) return;
        Release();
        SmartPool.Instance.Despawn(Object);
    }

    void Release() => finish?.Invoke();
}

/// <summary>On the hero: holds him for as long as his cocoon lasts. A second web does not make that longer.</summary>
[Live]
public sealed class SkillSpiderSilk : Component
{
    Action? finish;

    public bool isPlay { get; private set; }

    public void StartSilk(EffectSilk effectPrefab, PlayerController player, Action? finish = null)
    {
        this.finish = finish;
        if (isPlay) return;
        isPlay = true;
        player.SetFreeze(inIce: false);
        OnHero.Spawn(effectPrefab.Object, player, Vector3.Zero).Get<EffectSilk>()!.finish = () =>
        {
            player.EndFreeze();
            isPlay = false;
            this.finish?.Invoke();
        };
    }
}
