namespace Tavro.Enemies;

/// <summary>A trap that the hero's blows reach.</summary>
public abstract class StruckTrap : Trap
{
    const float FlashSeconds = .08f, FlashShare = .75f;

    public string a_getHurt = "hurt";
    public FrameAnimator? animGetHurt;
    public SoundClip? s_getHurt;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        animGetHurt?.Object.Active = false;
        EndFlash();
    }

    protected void ShowHit()
    {
        animGetHurt?.Object.Active = true;
        animGetHurt?.Play("Hurt");
        SoundManager.Instance.PlayAudioFile(s_getHurt);
        skeletonAnimation.Fill = new Fill(Colour.White, FlashShare);
        RestartRoutine(nameof(EndFlash), Extensions.Delay(FlashSeconds, EndFlash));
    }

    void EndFlash() => skeletonAnimation.Fill = Fill.None;
}

/// <summary>Something to be broken for the potion in it, before it falls apart by itself.</summary>
public sealed class TrapControl : StruckTrap
{
    const float SecondsSpared = 2, SecondsToBlink = 2, BlinkSeconds = .2f;

    /// <summary>Below this share of his health a hero needs the remedy.</summary>
    const float Hurt = .7f;

    /// <summary>How much is seen of it while blows pass through, and as it blinks. So faint it also goes.</summary>
    const float Absence = .5f, Faint = .15f;

    /// <summary>The hits that it withstands; the next one breaks it.</summary>
    public int countDestroy = 3;

    public float timeDestroy = 10;
    public bool canHurt = true;

    /// <summary>What is in it: a <see cref="BonusInGame"/>.</summary>
    public SceneObject? objChild;

    /// <summary>What is in it instead for a hero who has lost much of his health.</summary>
    public SceneObject? objRemedy;

    /// <summary>A bubble with its picture: who did not know that there was help fell beside it.</summary>
    public SceneObject inside = null!;

    public SpriteRenderer sign = null!;

    /// <summary>Where that comes out, and the gold that an accessory shakes loose.</summary>
    public SceneObject posShow = null!;

    int countAttack;
    bool canAttack;

    public bool isDead { get; private set; }

    protected override void OnWake()
    {
        base.OnWake();
        if (objChild is not null) SmartPool.Instance.Preload(objChild, 1);
        if (objRemedy is not null) SmartPool.Instance.Preload(objRemedy, 1);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        (isDead, canAttack, countAttack) = (false, false, 0);
        CallLater(FallApart, timeDestroy);
        CallLater(CanAttackTrap, SecondsSpared);
        skeletonAnimation.Colour = Colour.White.WithAlpha(Absence);
        inside.Active = false;
        RestartRoutine(nameof(Blink), Blink());
    }

    protected override void OnFrame()
    {
        if (inside.Active) sign.Image = GiftFor(ManagerModeBase.Instance.GetPlayer())!.Get<BonusInGame>()!.imageCoin;
    }

    SceneObject? GiftFor(PlayerController? hero) =>
        hero?.stat.health is { } health && health.Hp < Hurt * health.GetFinal() ? objRemedy ?? objChild : objChild;

    void CanAttackTrap()
    {
        canAttack = true;
        skeletonAnimation.Colour = Colour.White;
        inside.Active = canHurt && objChild is not null;
        if (canHurt) Hint.Tell();
    }

    /// <summary>Nobody shall think that its end was his doing.</summary>
    IEnumerator<Wait> Blink()
    {
        yield return Wait.Seconds(timeDestroy - SecondsToBlink);
        for (var isFaint = true; !isDead; isFaint = !isFaint)
        {
            skeletonAnimation.Colour = Colour.White.WithAlpha(isFaint ? Faint : 1);
            yield return Wait.Seconds(BlinkSeconds);
        }
    }

    void DestroyObject(bool isBroken)
    {
        if (isDead) return;
        isDead = true;
        inside.Active = false;
        if (isBroken) Hint.Learn();
        else Hint.Hide();
        skeletonAnimation.Colour = Colour.White.WithAlpha(isBroken ? 1 : Faint);
        Leave();
    }

    void FallApart() => DestroyObject(isBroken: false);

    protected override void OnContactBegin(Contact contact)
    {
        if (contact.Tag == Tags.PlayerAttack && canAttack && canHurt) TakeDamge(contact.Other);
    }

    public void TakeDamge(Collider other)
    {
        if (isDead) return;
        ShowHit();
        var hero = other.Get<DamageControllerBase>()?.characterController as PlayerController;
        if (++countAttack <= countDestroy) PlayOnce(a_getHurt);
        else
        {
            if (GiftFor(hero) is { } gift) SmartPool.Instance.Spawn(gift, posShow.Position).Get<BonusInGame>()!.ThrowTraps();
            DestroyObject(isBroken: true);
        }
        if (hero is not null) ManagerModeBase.Instance.DropGoldAccessory(hero, posShow.Position);
    }
}
