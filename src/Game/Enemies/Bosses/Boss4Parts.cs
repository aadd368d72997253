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

    protected float TimeOf(string mark, Playing attack) => skeleton.Figure!.Find(attack.Name)!.Events.First(found => found.Name == mark).Time;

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

    public void AttackBite(Action? finish = null)
    {
        Attack(a_attack_bite, damageBite, finish);
        RestartRoutine(nameof(Aim), Aim(skeleton.On(trackId)!, damageBite!));
    }

    /// <summary>Whether its bite is a hard one shows when its sign would have to rise.</summary>
    IEnumerator<Wait> Aim(Playing bite, DamageController box)
    {
        var dragon = GetInParents<Boss4Controller>()!;
        var comes = TimeOf(box.Get<BlowTiming>()!.opensAt, bite);
        while (!bite.Over && bite.Time < comes - dragon.HardWindUp) yield return Wait.Frame;
        if (bite.Over) yield break;
        var (middle, half) = (dragon.positionX - skeleton.Bone(box.Get<BoneFollower>()!.Bone)!.Position.X, box.Get<BoxCollider>()!.Size.X / 2);
        dragon.Threaten(box, bite, comes, colliderGetHurt.Object, new Vector2(middle - half, middle + half));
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

    /// <summary>From where to where before the dragon its paw lands.</summary>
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
        var (dragon, attack) = (GetInParents<Boss4Controller>()!, skeleton.On(trackId)!);
        dragon.Threaten(damageController, attack, TimeOf(e_attack, attack), dragon.pointSign, ground);
    }

    public void HandleEvent(Playing entry, string e)
    {
        if (e == e_attack) SoundManager.Instance.PlayAudioFile(clipAttack);
    }
}
