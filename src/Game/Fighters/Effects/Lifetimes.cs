namespace Tavro.Fighters;

/// <summary>Gives an effect back to the pool when one animation of its figure has been played.</summary>
public sealed class DespawnPoolOnEndAnim : Component
{
    public Skeleton animation = null!;
    public SceneObject poolObject = null!;
    public string animNames = "";

    Action<Playing>? listener;

    protected override void OnEnabled() => animation.AnimationCompleted += listener ??= OnComplete;

    protected override void OnDisabled() => animation.AnimationCompleted -= listener;

    void OnComplete(Playing playing)
    {
        if (playing.Name == animNames) SmartPool.Instance.Despawn(poolObject);
    }
}

/// <summary>Takes its object away after a time, or when an animation says so.</summary>
public sealed class DestroyObjectInTime : Component
{
    public float time;

    /// <summary>No clock runs: the animation calls <see cref="Despawn"/>.</summary>
    public bool isAnim;

    /// <summary>For good, not back to the pool.</summary>
    public bool isDestroy;

    float age;

    public void Despawn()
    {
        if (isDestroy) Object.Destroy();
        else if (Object.Alive()) SmartPool.Instance.Despawn(Object);
    }

    protected override void OnEnabled() => age = 0;

    protected override void OnFrame()
    {
        if (!isAnim && (age += Clock.Delta) >= time) Despawn();
    }
}
