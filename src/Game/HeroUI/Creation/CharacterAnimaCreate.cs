namespace Tavro.HeroUI;

/// <summary>A class as it presents itself to whoever makes a hero: it comes in, shows a strike, and strikes again when it is touched.</summary>
public sealed class CharacterAnimaCreate : Component, IPreloads
{
    /// <summary>From one strike to the next, if nobody asks for one.</summary>
    const float Patience = 6;

    public int weaponLv;
    public int armorLv;
    public bool isActiveSkin;
    public int activeSkinId;
    public string idle = "idle";
    public string swing = "attack-1";
    public SkinPlayer skinPlayer = null!;
    public Skeleton skeletonAnimation = null!;

    /// <summary>Flies up where the hero lands.</summary>
    public AnimatedSprite? dust;

    public FrameAnimation? landing;

    protected override void OnWake() => skeletonAnimation.EventReached += (_, name) =>
    {
        if (name == "land" && landing is not null) dust?.Play(landing);
    };

    protected override void OnStart() => Dress(skinPlayer);

    public void Preload(Preloader ahead) => SkinPlayer.Preload(ahead, skinPlayer.HeroId, Dress);

    void Dress(SkinPlayer figure) => figure.UpdateInfoSkin(weaponLv, armorLv, isActiveSkin, activeSkinId);

    protected override void OnEnabled()
    {
        skeletonAnimation.Play(0, skinPlayer.show);
        skeletonAnimation.Queue(0, swing);
        skeletonAnimation.Queue(0, idle, true);
        CallEvery(Swing, Patience, Patience);
    }

    public void Swing()
    {
        if (!skeletonAnimation.IsPlaying(idle)) return;
        skeletonAnimation.Play(0, swing);
        skeletonAnimation.Queue(0, idle, true);
    }
}
