namespace Tavro.Core;

/// <summary>Begins an animation anew whenever its object is switched on.</summary>
public sealed class PlayAnimOnEnable : Component
{
    public string a_showTime = "";
    public Skeleton? skeletonAnimation;
    public bool loop;

    protected override void OnEnabled() => skeletonAnimation?.Play(0, a_showTime, loop);
}

/// <summary>Particles for a moment that an animation marks.</summary>
public sealed class PaticleEventData
{
    public string e_Spine = "";
    public Particles? particle;
}

/// <summary>Holds the particles of a skeleton's moments for whoever plays them.</summary>
public sealed class PlayPaticleOnEvenSpine : Component
{
    public Skeleton? skeletonAnimation;
    public List<PaticleEventData> paticleEventData = [];
}
