namespace Tavro.Heroes;

/// <summary>
/// What is seen of a skill or of a companion's attack, out of the pool. The events <c>hit</c> and <c>hit-end</c> of its figure
/// switch its hit box; when the figure has played and the last spark is out, it goes back.
/// </summary>
public class SkillEffect : Component
{
    const string Hit = "hit", HitEnd = "hit-end", Quake = "quake";
    const string Start = "start", Lasting = "idle", Ending = "end";

    /// <summary>How the names of the particles end that belong to the costume of the gods.</summary>
    const string GodSuffix = "-god";

    public Skeleton figure = null!;
    public DamageControllerBase? hitbox;

    /// <summary>It goes and turns with its owner.</summary>
    public bool follows;

    [Live] public BaseCharacterController characterController = null!;

    List<Skeleton> figures = [];
    List<Particles> particles = [];
    bool isOver;

    protected bool IsSkinGod => figure.Look == MageController.skinGod;

    /// <summary>Spawns one at a fighter's feet, or so far ahead and above.</summary>
    public static SkillEffect Show(SceneObject template, BaseCharacterController owner, Vector2 offset = default) =>
        ShowAt(template, owner, new Vector3(owner.Object.ToWorld(offset), 0), owner.Object.Rotation);

    public static SkillEffect ShowAt(SceneObject template, BaseCharacterController owner, Vector3 place, Rotation facing = default)
    {
        var effect = SmartPool.Instance.Spawn(template, place with { Z = 0 }, facing).Get<SkillEffect>()!;
        effect.Init(owner);
        return effect;
    }

    public virtual void Init(BaseCharacterController characterController)
    {
        this.characterController = characterController;
        isOver = false;
        Dress();
        foreach (var part in figures)
        {
            (part.Enabled, part.TimeScale) = (true, characterController.skeletonAnimation.TimeScale);
            part.Reset();
            part.Play(0, part.Animation, part.Loops);
        }
        if (figure.Animation == Start) figure.Queue(0, Lasting, true);
        if (hitbox is not null) Arm(hitbox, MagicDamage);
    }

    /// <summary>A skill's damage is fixed at its cast; any other hit box asks its owner at the touch.</summary>
    protected void Arm(DamageControllerBase box, float magicDamage)
    {
        (box.characterController, box.typePlayer) = (characterController, characterController.typePlayer);
        box.StrikeEachOnce();
        (box as ShooterDamageController)?.SetSkillDamage(magicDamage, KnocksDown);
    }

    protected virtual bool KnocksDown => characterController.isDamageFall;

    protected virtual float MagicDamage => characterController.attackMagic;

    void WearSkin() =>
        MageController.SetSkin(figure, (characterController is PetController pet ? pet.playerController : characterController) as MageController);

    void Dress()
    {
        WearSkin();
        foreach (var source in particles)
        {
            source.Emitting = true;
            if (!source.Object.Name.EndsWith(GodSuffix, StringComparison.Ordinal)) continue;
            source.Object.Active = IsSkinGod;
            Object.Find(source.Object.Name.AsSpan()[..^GodSuffix.Length])?.Active = !IsSkinGod;
        }
    }

    public virtual void End()
    {
        if (isOver || figure.IsPlaying(Ending)) return;
        Quench();
        if (figure.Has(Ending)) figure.Play(0, Ending);
        else Finish();
    }

    protected override void OnWake()
    {
        (figures, particles) = (Object.GetAll<Skeleton>(true), Object.GetAll<Particles>(true));
        figure.EventReached += Hear;
    }

    protected override void OnDisabled() => hitbox?.Object.Active = false;

    protected override void OnFrame()
    {
        if (!isOver && characterController is PlayerController { isSkill: true, HurriesBy: > 0 and var seconds })
            foreach (var part in figures)
                part.Advance(seconds);
        if (follows && !characterController.Object.ActiveInTree) SmartPool.Instance.Despawn(Object);
        else if (!isOver && figure.On(0) is null or { Played: true }) Finish();
        else if (isOver && !particles.Exists(static source => source.Count > 0 && source.Object.Active)) SmartPool.Instance.Despawn(Object);
    }

    protected override void OnLateFrame()
    {
        if (!follows) return;
        (Position, Object.Rotation) = (characterController.Position with { Z = 0 }, characterController.Object.Rotation);
        WearSkin(); // A companion appears before it learns whose it is.
    }

    void Hear(Playing playing, string name)
    {
        if (name is Hit or HitEnd) hitbox?.Object.Active = name == Hit;
        else if (name == Quake) ManagerStateCamera.Instance?.Shake();
    }

    void Quench()
    {
        hitbox?.Object.Active = false;
        foreach (var source in particles) source.Emitting = false;
    }

    void Finish()
    {
        Quench();
        isOver = true;
        foreach (var part in figures) part.Enabled = false;
    }
}
