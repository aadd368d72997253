namespace Tavro.Fighters;

/// <summary>What one fighter shows at the moment, and the row of signs over its head.</summary>
[Live]
sealed class StatusBoard : Component
{
    const int MostSigns = 3;
    const float SignGap = .5f, SignLift = .15f, OverStars = .45f, UsualHeight = 1.8f;

    static readonly int Statuses = Enum.GetValues<FighterStatus>().Length, Moments = Enum.GetValues<StatusMoment>().Length;

    readonly StatusEffect?[] shown = new StatusEffect?[Statuses];
    readonly double[] restsUntil = new double[Moments];
    readonly List<StatusEffect> signs = [];
    readonly List<StatusEffect> hats = [];

    public BaseCharacterController Fighter => field ??= Get<BaseCharacterController>()!;

    /// <summary>Where the fighter is seen, which for a dashing hero is not where its object stands.</summary>
    public Vector3 Feet => Fighter is PlayerController { transformPosAnim: { } root } ? root.Position with { Z = Position.Z } : Position;

    public float Height => (Fighter.posStun ?? Fighter.posShowLostHp) is { } top ? top.Position.Y - Position.Y : UsualHeight;

    public bool HasSigns => signs.Count > 0;

    public static StatusBoard Of(BaseCharacterController fighter) => fighter.Object.GetOrAdd<StatusBoard>();

    /// <summary>One that has gone back to the pool may be on somebody else by now.</summary>
    public StatusEffect? Find(FighterStatus status) => shown[(int)status] is { } effect && effect.Board == this ? effect : null;

    public void Show(FighterStatus status, float seconds)
    {
        if (!Fighter.isDead) (shown[(int)status] = Find(status) ?? Spawn(Fighters.Statuses.PathOf(status)))?.Hold(seconds);
    }

    public void Show(StatusMoment moment, in Statuses.Moment look)
    {
        if (Clock.GameTime < restsUntil[(int)moment]) return;
        restsUntil[(int)moment] = Clock.GameTime + look.Rest;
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
        return new Vector2((place - middle) * SignGap, Height + SignLift + (Fighter.isStun || hats.Count > 0 ? OverStars : 0));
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
        var effect = SmartPool.Instance.Spawn(template, Feet).Get<StatusEffect>()!;
        effect.Follow(this);
        return effect;
    }
}
