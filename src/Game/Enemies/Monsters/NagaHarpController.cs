namespace Tavro.Enemies;

/// <summary>Within the sound of its harp the hero's left and right are exchanged.</summary>
public sealed class NagaHarpController : Component
{
    public SceneObject collider = null!;

    protected override void OnWake()
    {
        var sensor = HeroSensor.On(collider);
        sensor.entered = hero => hero.Object.GetOrAdd<HarpSpell>().Enter(this);
        sensor.left = hero => hero.Get<HarpSpell>()?.Leave(this);
    }
}

/// <summary>On the hero, and so gone with the battle: the harps that he hears now. The spell outlasts the last of them a little.</summary>
[Live]
public sealed class HarpSpell : Component
{
    const float timeEffect = 2;

    readonly List<NagaHarpController> nagaHarpControllerStun = [];

    public void Enter(NagaHarpController harp)
    {
        CancelCalls();
        Get<BuffStuning>()?.Add(0);
        if (!nagaHarpControllerStun.Contains(harp)) nagaHarpControllerStun.Add(harp);
    }

    public void Leave(NagaHarpController harp)
    {
        if (nagaHarpControllerStun.Remove(harp) && nagaHarpControllerStun.Count == 0) CallLater(Release, timeEffect);
    }

    void Release() => Get<BuffStuning>()?.Remove();
}
