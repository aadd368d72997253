namespace Tavro.Enemies;

public enum TypeChildBoss4 { Red, Blue, Green1, Green2, Green3 }

public enum StateChildBoss4 { Idle, Attack, Crazy, GetHurt, Die }

/// <summary>A head or an arm of the dragon. It has a track of its own, plays what it is told and says once when that is over.</summary>
public abstract class Boss4Part : Component
{
    public int trackId;
    public string a_idle = "";

    /// <summary>The nearest one above.</summary>
    [Live] public Skeleton skeleton = null!;

    [Live] public Action? finishAnim;

    protected override void OnWake() => skeleton ??= GetInParents<Skeleton>()!;

    public void EndAnimation(Playing entry)
    {
        if (entry.Track != trackId || finishAnim is not { } finish) return;
        finishAnim = null;
        finish();
    }

    /// <summary>The end of what is replaced here must not be taken for the end of the new animation.</summary>
    protected void Play(string animation, bool loop, Action? finish)
    {
        if (finish is not null) finishAnim = null;
        skeleton.Play(trackId, animation, loop);
        if (finish is not null) finishAnim = finish;
    }

    /// <summary>Each box lies in a holder of its own, and opens at its event only while that is on.</summary>
    protected static void Arm(DamageController? box) => box?.Object.Parent!.Active = true;
}

public sealed class Boss4Child : Boss4Part
{
    public TypeChildBoss4 typeChild;
    public string a_get_hurt = "", a_die = "", a_after_die = "";
    public string a_attack_bite = "", a_attack_range = "", a_smoke = "";
    public string a_crazy = "", a_effect_crazy = "";
    public DamageController? damageRange, damageBite;

    /// <summary>How many usual blows its bite is worth.</summary>
    public float bitePower = 1;

    /// <summary>The head's hurt box; that of its neck lies below it.</summary>
    public ColliderChildEnemy colliderGetHurt = null!;

    public SceneObject? pointSpawnSmoke;

    [Live] public StateChildBoss4 state;
    [Live] public bool attacking;

    public int trackIdEffectCrazy => trackId * 10;

    protected override void OnWake()
    {
        base.OnWake();
        skeleton.AnimationEnded += EndAnimation;
    }

    /// <summary>Bites are hard: each head has a sign of its own, and the ground shows which of them comes where.</summary>
    public void AttackBite(Action? finish = null)
    {
        Attack(a_attack_bite, damageBite, finish);
        damageBite!.power = bitePower;
        RestartRoutine(nameof(WarnOfBite), WarnOfBite(skeleton.On(trackId)!, damageBite.Get<BlowTiming>()!));
    }

    IEnumerator<Wait> WarnOfBite(Playing bite, BlowTiming blow)
    {
        var dragon = GetInParents<EnemyController>()!;
        var comes = skeleton.Figure!.Find(bite.Name)!.Events.First(mark => mark.Name == blow.opensAt).Time;
        while (!bite.Over && bite.Time < comes - dragon.HardWindUp) yield return Wait.Frame;
        var aim = skeleton.Bone(blow.Get<BoneFollower>()!.Bone)!.Position;
        if (!bite.Over) dragon.RaiseSign(bite, comes, colliderGetHurt.Object, aim);
    }

    public void AttackRangle(Action? finish = null) => Attack(a_attack_range, damageRange, finish);

    public void AttackSmoke(Action? finish = null) => Attack(a_smoke, null, finish);

    public void Idle(Action? finish = null) => Enter(StateChildBoss4.Idle, a_idle, true, finish);

    public void Crazy(Action? finish = null) => Enter(StateChildBoss4.Crazy, a_crazy, true, finish);

    public void GetHurt(Action? finish = null)
    {
        state = StateChildBoss4.GetHurt;
        Play(a_get_hurt, false, finish);
    }

    public void CrazyEffect(Action? finish = null)
    {
        finishAnim = finish ?? finishAnim;
        skeleton.Play(trackIdEffectCrazy, a_effect_crazy, true);
    }

    public void IdleAfterDie(Action? finish = null) => Play(a_after_die, true, finish);

    public void Die(Action? finish = null)
    {
        colliderGetHurt.Object.Active = false;
        skeleton.Clear(trackIdEffectCrazy);
        Enter(StateChildBoss4.Die, a_die, false, () => finish?.Invoke());
    }

    void Attack(string animation, DamageController? box, Action? finish)
    {
        Arm(box);
        Enter(StateChildBoss4.Attack, animation, false, finish);
    }

    void Enter(StateChildBoss4 next, string animation, bool loop, Action? finish)
    {
        (state, attacking) = (next, next == StateChildBoss4.Attack);
        Play(animation, loop, finish);
    }
}

public sealed class Boss4Arm : Boss4Part
{
    public string a_attack = "", a_apear = "";
    public DamageController damageController = null!;

    /// <summary>The event at which <see cref="clipAttack"/> sounds.</summary>
    public string e_attack = "";

    public SoundClip? clipAttack;

    /// <summary>How many usual blows its own is worth. A hard one has its sign from the start, and the ground shows where it will land.</summary>
    public float power = 1;

    /// <summary>From where to where before the dragon.</summary>
    public Vector2 ground;

    protected override void OnWake()
    {
        base.OnWake();
        skeleton.EventReached += HandleEvent;
    }

    protected override void OnEnabled() => skeleton.AnimationCompleted += EndAnimation;

    protected override void OnDisabled() => skeleton.AnimationCompleted -= EndAnimation;

    public void Apear(Action? finish = null) => Play(a_apear, false, finish);

    public void Idle(Action? finish = null) => Play(a_idle, true, finish);

    public void Attack(Action? finish = null)
    {
        Arm(damageController);
        Play(a_attack, false, finish);
        damageController.power = power;
        if (power >= EnemyController.HardBlow) Warn(skeleton.On(trackId)!);
    }

    void Warn(Playing attack)
    {
        var dragon = GetInParents<EnemyController>()!;
        var comes = skeleton.Figure!.Find(attack.Name)!.Events.First(mark => mark.Name == e_attack).Time;
        var middle = dragon.positionX + dragon.Object.Rotation.Right.X * (ground.X + ground.Y) / 2;
        dragon.RaiseSign(attack, comes, dragon.posShowLostHp, dragon.Position with { X = middle }, ground);
    }

    public void HandleEvent(Playing entry, string e)
    {
        if (e == e_attack) SoundManager.Instance.PlayAudioFile(clipAttack);
    }
}
