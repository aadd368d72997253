/*
 * Holds hazards that poison, throw or burn the hero. The traps build on Trap: OnEnabled starts
 * each life from the pool by clearing its state and setting a timer for its end. The plant and the
 * whirl can also end sooner through a contact, and a flag (isDie, isUsed) lets whichever comes
 * first win. The flame has no life of its own and only answers contacts.
 */
namespace Tavro.Enemies;

/// <summary>A plant that breathes out poison until it is cut down or withers.</summary>
public sealed class Trap6Controller : StruckTrap
{
    const float timeRedure = 5, SecondsOfLife = 15, SecondsLeftLying = 3;
    const int HitsToFell = 5;

    public string e_EffectPoision = "poison";
    public EffectSmokePoision effect = null!;

    int indexAttack;

    public bool isDie { get; private set; }

    static PlayerController Hero => ManagerModeBase.Instance.GetPlayer();

    protected override void OnWake()
    {
        base.OnWake();
        // Added here because OnEnabled runs for each life and would add the handler again.
        skeletonAnimation.EventReached += HandleEvent;
        SmartPool.Instance.Preload(effect.Object, 1);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        (isDie, indexAttack) = (false, 0);
        Hint.Tell();
        CallLater(AutoDespawn, SecondsOfLife);
    }

    void HandleEvent(Playing playing, string name)
    {
        // The animation's cue sets the moment of each cloud, so an animation cut short before it
        // gives none.
        if (name != e_EffectPoision) return;
        SmartPool.Instance.Spawn(effect.Object, Position).Get<EffectSmokePoision>()!.Init<DamagePosionMap6>(timeRedure, GiveDamageOnTime.MildPoison(Hero));
    }

    protected override void OnContactBegin(Contact contact)
    {
        if (contact.Tag != Tags.PlayerAttack || isDie || Hero.inputHandler.isDash) return;
        ShowHit();
        // Hits one to four only make it flinch, and only out of idle, so other animations play on;
        // the fifth fells it.
        if (++indexAttack >= HitsToFell)
        {
            Hint.Learn();
            skeletonAnimation.Play(0, a_die);
            Despawn();
        }
        else if (skeletonAnimation.IsPlaying(a_idle)) PlayOnce(a_getHurt);
    }

    void AutoDespawn()
    {
        // The timer still runs after a felling. Felled at 14 seconds, it goes back at 17; without
        // this check the timer would restart that wait at 15 and replay its end.
        if (isDie) return;
        Hint.Hide();
        skeletonAnimation.Play(0, a_getHurt);
        skeletonAnimation.Queue(0, a_die);
        Despawn();
    }

    void Despawn()
    {
        isDie = true;
        GoBackIn(SecondsLeftLying);
    }
}

/// <summary>A whirl of wind that throws the hero up, once.</summary>
public sealed class TrapWind : Trap
{
    const float SecondsAfterUse = 1;

    public float timeDestroy = 3;
    public Vector2 posFly = new(0, 10);
    public string a_throw = "throw";

    bool isUsed;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        isUsed = false;
        Hint.Tell();
        // Starts the end early enough to be over at timeDestroy: with an end of half a second, at
        // 2.5 of 3 seconds.
        CallLater(DestroyObject, timeDestroy - skeletonAnimation.LengthOf(a_die));
    }

    /// <summary>What is hardly seen any more throws nobody.</summary>
    void DestroyObject()
    {
        if (isUsed) return;
        isUsed = true;
        Hint.Hide();
        Leave();
    }

    protected override void OnContactBegin(Contact contact)
    {
        if (contact.Tag != Tags.Player || isUsed) return;
        isUsed = true;
        Hint.Learn();
        contact.Other.GetInParents<PlayerController>()!.AddThrowPlayer(posFly);
        skeletonAnimation.Play(0, a_throw);
        // Leave would play a_die at once on the same track and cut off the throw.
        GoBackIn(SecondsAfterUse);
    }
}

/// <summary>A vent in the floor that flares a few times and closes again. Its cues open its <see cref="DamageControllerTrapMap5"/>.</summary>
public sealed class TrapVent : Trap
{
    public float timeDestroy = 12;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // The end begins only now, so the vent stays for timeDestroy plus the length of a_die.
        CallLater(Leave, timeDestroy);
    }
}

/// <summary>A flame that takes a share of the hero's health each time he comes into it.</summary>
public sealed class DamageControllerTrapMap5 : Component
{
    /// <summary>
    /// Taken from FinalValue and not from what is left: at 200, each entry deals 10.
    /// </summary>
    const float Share = .05f;

    protected override void OnContactBegin(Contact contact)
    {
        if (contact.Tag == Tags.Player && contact.Other.GetInParents<PlayerController>() is { isControl: true, isDead: false } hero)
            hero.TakeDamageCharacter(new DamageAttack { damage = Share * hero.stat.health.FinalValue, canHurt = true, isSkill = true });
    }
}
