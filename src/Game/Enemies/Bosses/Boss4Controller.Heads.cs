/*
 * Gives the dragon one health bar after another: each time one is emptied, OnDead takes a head
 * from the living, loads the numbers of the next bar and lets a scale fall, until the last head
 * brings the whole body down. NoteHitsOn and AttackTrigger record which head was struck, so that
 * the right one dies. HeadsLost is counted from boss4ChildLife and picks the level data, the
 * scale's picture and its gift, so a head must be removed before any of these is chosen. Grant
 * passes a gift on to the hero's buffs when a scale is touched, and Fall takes the gifts back.
 */
namespace Tavro.Enemies;

/// <summary>How the dragon loses its heads, and what falls with them.</summary>
public sealed partial class Boss4Controller
{
    const float SecondsLying = 5;

    /// <summary>Its <see cref="FrameAnimator"/> has a state for each scale, in the order in which they fall.</summary>
    public SceneObject itemDropOnChildDie = null!;

    public float timeLifeItemDrop = 5;
    public SoundClip? s_scale;

    [Live] public Boss4Child? lastHit;

    /// <summary>Which scales the hero has taken.</summary>
    [Live] public bool dropAtk, dropMoveSpeed, dropAtkSpeed;

    /// <summary>While a blow is being dealt: the head that it has met.</summary>
    Boss4Child? beingHit;

    static Boss4DropConfig boss4DropConfig => ObjectDataManager.Instance.boss4DropConfig;

    int HeadsLost => boss4Child.Length - boss4ChildLife.Count;

    void NoteHitsOn(Boss4Child head)
    {
        // A limb of a head that is already dead leaves lastHit as it was, because Living gives
        // null for it.
        foreach (var limb in head.colliderGetHurt.Object.GetAll<ColliderChildEnemy>(true))
            limb.getHurt = () => lastHit = Living(head) ?? lastHit;
    }

    Boss4Child? Living(Boss4Child? head) => head is not null && boss4ChildLife.Contains(head) ? head : null;

    public override void AttackTrigger(Collider other, SceneObject objGetDamage)
    {
        // Set only around the base call, so that a bar emptied later by something else is not put
        // down to this head.
        beingHit = objGetDamage.GetInParents<Boss4Child>();
        base.AttackTrigger(other, objGetDamage);
        beingHit = null;
    }

    public override void OnDead()
    {
        stat.Dead();
        EnemyChildDie();
    }

    /// <summary>Every empty bar costs a head, also where a spell or a blow at the chest has emptied it.</summary>
    void EnemyChildDie()
    {
        if (boss4ChildLife.Count == 0) return;
        // lastHit is not cleared when its head dies, so Living has to filter it: a stale one falls
        // through to beingHit, and then to any head left.
        var head = Living(lastHit) ?? Living(beingHit) ?? AnyOf(boss4ChildLife);
        // A head that dies in the middle of its attack gives the turn back here. For the last head
        // SetStatEnemy turns it off again.
        canAttack |= head.attacking;
        boss4ChildLife.Remove(head);
        posAttacks.Remove(head.colliderGetHurt.Object);
        head.Die(() => head.IdleAfterDie());
        SetStatEnemy();
        if (boss4ChildLife.Count == 0)
        {
            Fall();
            return;
        }
        this.PostEvent(EventID.ShowHealthBoss, this);
        stat.health.OnChange?.Invoke(stat.health.GetPercent());
        DropScale(head);
        // The count falls by one at a time, so equality holds for just one death.
        if (boss4ChildLife.Count == RagingHeads) boss4ChildLife.ForEach(static left => left.CrazyEffect());
        dontCountDie = boss4ChildLife.Count > 1;
    }

    /// <summary>The numbers of the next bar.</summary>
    public void SetStatEnemy()
    {
        if (boss4ChildLife.Count == 0)
        {
            canAttack = false;
            return;
        }
        // The first bar lost reads dataState[1]; once the list is too short, the level is set from
        // the count instead.
        if (dataLevelConfig!.dataState.Count > HeadsLost) dataLevel = dataLevelConfig.dataState[HeadsLost].dataLevel;
        else Level.SetLevel(HeadsLost);
        UpdateInfo();
        RecoveryFullHP();
    }

    void Fall()
    {
        if (dropAtk) player.buffController.buffAttack!.Remove();
        // Both speed gifts go into the same buff, so one Remove covers them.
        if (dropMoveSpeed || dropAtkSpeed) player.buffController.buffSpeed!.Remove();
        foreach (var head in boss4Child) head.finishAnim = null;
        foreach (var arm in boss4Arm)
        {
            arm.Object.Active = false;
            skeletonDragon.Clear(arm.trackId);
        }
        EndStun();
        soundController.PlayDie();
        skeletonDragon.Play(EnemyTrack.Gait, a_die);
        this.PostEvent(EventID.KillEnemy, this);
        DelayDespawm();
    }

    public void DelayDespawm() => this.StartDelayMethod(SecondsLying, SetDeactive);

    // ---- the scales ----

    void DropScale(Boss4Child head)
    {
        // The count is kept in a local, so a scale picked up after further heads have died still
        // gives its own gift. With 5 heads and 3 left, lost is 2: the picture is States[1] and the
        // gift is attack speed.
        var (scale, lost) = (SmartPool.Instance.Spawn(itemDropOnChildDie, head.colliderGetHurt.Position).Get<ItemDropInGame>()!, HeadsLost);
        var picture = scale.GetInChildren<FrameAnimator>()!;
        picture.Play(picture.States[lost - 1].Name);
        scale.onTriggerPlayer = _ => Grant(lost);
        scale.SetTimeDeActive(timeLifeItemDrop);
    }

    /// <summary>One that is taken after the dragon's death gives nothing: nobody would take its gift away again.</summary>
    void Grant(int scale)
    {
        if (isDead) return;
        var (config, attack, speed) = (boss4DropConfig, player.buffController.buffAttack!, player.buffController.buffSpeed!);
        SoundManager.Instance.PlayAudioFile(s_scale);
        switch (scale)
        {
            case 1:
                speed.AddBonusItemFromBoss4(config.moveSpeed);
                dropMoveSpeed = true;
                break;
            case 2:
                speed.AddBonusItemFromBoss4(config.atkSpeed);
                dropAtkSpeed = true;
                break;
            case 3:
                attack.AddBonusItemFromBoss4(config.damage);
                dropAtk = true;
                break;
            default:
                // From the fourth scale on, only buffs of which the hero has already taken a scale
                // are raised.
                if (dropAtk) attack.AddBonusItemFromBoss4(config.multiRate * config.damage);
                if (dropMoveSpeed || dropAtkSpeed) speed.AddBonusItemFromBoss4(config.multiRate * config.moveSpeed);
                break;
        }
    }
}
