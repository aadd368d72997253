namespace Tavro.Fighters;

/// <summary>What one fighter shows at the moment, and the row of signs over its head.</summary>
[Live]
sealed class StatusBoard : Component
{
    const int MostSigns = 3;
    const float SignGap = .5f, SignLift = .15f, SignHeight = .5f, OverStars = .45f, OverHat = .7f, OverMarker = .75f, UsualHeight = 1.8f, Waist = 1;

    static readonly int StatusCount = Enum.GetValues<FighterStatus>().Length, MomentCount = Enum.GetValues<StatusMoment>().Length;

    readonly StatusEffect?[] shown = new StatusEffect?[StatusCount];
    readonly double[] restsUntil = new double[MomentCount];
    readonly List<StatusEffect> signs = [];
    readonly List<StatusEffect> hats = [];
    double signRisesUntil;

    public BaseCharacterController Fighter => field ??= Get<BaseCharacterController>()!;

    /// <summary>Where the fighter is seen, which for a hero who dashes, or leaps in a skill, is not where its object stands.</summary>
    public Vector3 Feet
    {
        get
        {
            if (Fighter is not PlayerController { transformPosAnim.Position: var root }) return Position;
            return new Vector3(root.X, Math.Max(root.Y, Head.Tip.Y - Height), Position.Z);
        }
    }

    /// <summary>Of a hero.</summary>
    public Bone Head => Fighter.skeletonAnimation.Bone("head")!;

    public float Height => (Fighter.posStun ?? Fighter.posShowLostHp) is { } top ? top.Position.Y - Position.Y : UsualHeight;

    /// <summary>How high stars, signs and the marker of a duel reach above its head.</summary>
    public float Headroom => UnderSigns + (signs.Count > 0 || Clock.GameTime < signRisesUntil ? SignHeight : 0);

    float UnderSigns => IsMarked ? OverMarker : hats.Count > 0 ? OverHat : Fighter.isStun ? OverStars : 0;

    bool IsMarked => Fighter is PlayerController { playerTag.ActiveInTree: true };

    public static StatusBoard Of(BaseCharacterController fighter) => fighter.Object.GetOrAdd<StatusBoard>();

    public Vector3 PointOf(StatusPlace place) => Feet + Vector3.UnitY * place switch
    {
        StatusPlace.Feet => 0,
        StatusPlace.Middle => Height / 2,
        StatusPlace.Head => Height,
        _ => Waist,
    };

    /// <summary>One that has gone back to the pool may be on somebody else by now.</summary>
    public StatusEffect? Find(FighterStatus status) => shown[(int)status] is { } effect && effect.Board == this ? effect : null;

    public void Show(FighterStatus status, float seconds)
    {
        if (!Fighter.isDead) (shown[(int)status] = Find(status) ?? Spawn(Statuses.PathOf(status)))?.Hold(seconds);
    }

    public void Show(StatusMoment moment, in Statuses.Moment look)
    {
        if (Clock.GameTime < restsUntil[(int)moment]) return;
        restsUntil[(int)moment] = Clock.GameTime + look.Rest;
        if (look.Sign != "") signRisesUntil = Clock.GameTime + look.Rest;
        Spawn(look.Path)?.PlayOnce(look.Animation, look.Sign);
    }

    public void Join(StatusEffect effect)
    {
        if (effect.HasSign) signs.Add(effect);
        if (effect.overhead) hats.Add(effect);
    }

    public void Leave(StatusEffect effect)
    {
        signs.Remove(effect);
        hats.Remove(effect);
        if (Array.IndexOf(shown, effect) is >= 0 and var place) shown[place] = null;
    }

    /// <summary>Where an effect's sign stands, from the feet; null while the row is full without it.</summary>
    public Vector2? PlaceOfSign(StatusEffect effect)
    {
        var place = signs.IndexOf(effect);
        if (place is < 0 or >= MostSigns) return null;
        var middle = (Math.Min(signs.Count, MostSigns) - 1) / 2f;
        return new Vector2((place - middle) * SignGap, Height + SignLift + UnderSigns);
    }

    /// <summary>The fighter's next life, which may begin in this very frame, must not wear what this one did.</summary>
    protected override void OnDisabled()
    {
        foreach (var effect in shown)
            if (effect.Alive())
                effect.Vanish();
    }

    StatusEffect? Spawn(string path)
    {
        if (!Object.ActiveInTree || Templates.Current.Find(path) is not { } template) return null;
        // At its place from the beginning, where its first particles are left.
        var effect = SmartPool.Instance.Spawn(template, PointOf(template.Get<StatusEffect>()!.place)).Get<StatusEffect>()!;
        effect.Follow(this);
        return effect;
    }
}
