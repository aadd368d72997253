namespace Tavro.Enemies;

/// <summary>What a hit does to an enemy, apart from its health: flinches, pushes and falls.</summary>
public partial class EnemyController
{
    /// <summary>In an attack a flinch is only a jolt, so that the wind-up can still be read.</summary>
    const float JoltPace = 2.5f, JoltMelt = .04f;

    const float FallPush = 2, PushLift = 1;

    /// <summary>So many enemies flash as one alone does; each of a full crowd only this much of it.</summary>
    const int FullFlashes = 10;

    const float LeastOfCrowd = .4f;

    /// <summary>A box that meets another limb within these seconds is still the same blow.</summary>
    const float SameBlow = .15f;

    public string a_getHurt = "hurt";
    public string a_fall = "fall";
    public bool isCanFall;

    /// <summary>The least chance that a hit fells it. Each one that doesn't adds the enemy's critical rate.</summary>
    public float fallRate = .1f;

    /// <summary>It gets up where its fall has carried it.</summary>
    public bool isFallWithX;

    public bool isEventAfterFall;
    public bool useVelocityPushBack = true;

    /// <summary>The most that a hit pushes it, as a velocity.</summary>
    public Vector2 throwOut;

    /// <summary>No hit drives it nearer to a gate, nor does it back off further, so that a hero who dashes through it has room there.</summary>
    public float roomBehind = EnemyAIMain.Margin;

    /// <summary>With both it is hit only through its <see cref="ColliderChildEnemy"/>s.</summary>
    public bool haveColliderChild, useColliderChild;

    public bool notUseEffect;

    /// <summary>It counts hits for its AI's second mode.</summary>
    public bool conToChangeMode2;

    /// <summary>Every <see cref="maxHurtToSpawn"/> plain hits it loses a <see cref="droppedItem"/>, out of which a child may hatch.</summary>
    public bool useVatRoiRa, useChildSpawn;

    public SceneObject? droppedItem;
    public int maxHurtToSpawn = 5;
    public SpawnChildEnemy childSpawn = new();

    [Live] public bool isFall;
    [Live] public float cumFallRate;
    [Live] public Vector2 dump_ThrowOut;
    [Live] public int countHit;
    [Live] public int countHurt;
    [Live] public Action? onGetHurt;
    [Live] public Action? eventAfterFall;

    /// <summary>A flinch of this name hits back, and no further hit cuts it short.</summary>
    [Live] public string a_counter = "";

    /// <summary>Where and when each hit box last struck, for one with several limbs.</summary>
    Dictionary<Collider, (SceneObject Limb, double Time)>? limbsStruck;

    /// <summary>It is down or hitting back, and can begin nothing.</summary>
    public bool IsReeling => isFall || a_counter != "" && skeletonAnimation.IsPlaying(a_counter, EnemyTrack.Hurt);

    /// <summary>No attack comes of it now.</summary>
    public bool IsHelpless => isStun || IsReeling;

    /// <summary>One skill may hit a whole crowd, which would turn half the screen white.</summary>
    protected override float FlashStrength => Math.Clamp(FullFlashes / (float)ManagerModeBase.Instance.listEnemies.Count, LeastOfCrowd, 1);

    bool CanBePushed => !isFly && !isBoss;

    void ForgetHurts()
    {
        (isFall, cumFallRate, dump_ThrowOut, countHit, countHurt) = (false, 0, Vector2.Zero, 0, 0);
        EndStun();
        EndBonusAttack();
        EndBonusSpeed();
        animGetHurt?.Object.Active = false;
    }

    // ---- contacts ----

    /// <summary>Its body hears of what touches its weapons too, which is no hit.</summary>
    protected override void OnContactBegin(Contact contact)
    {
        if (contact.Own.Object != Object) return;
        CheckBuff(contact.Other);
        if (!(haveColliderChild && useColliderChild)) AttackTrigger(contact.Other, Object);
    }

    protected override void OnContactEnd(Contact contact)
    {
        if (contact.Own.Object == Object) LeaveAura(contact.Other);
    }

    public virtual void AttackTrigger(Collider other, SceneObject objGetDamage)
    {
        if (isDead || haveColliderChild && HasJustStruck(other, objGetDamage)) return;
        if (!CanHurt)
        {
            if (other.Object.Tag == Tags.PlayerAttack) this.ShowMoment(StatusMoment.Ward);
            return;
        }
        if (other.Object.Tag is Tags.PlayerAttack or Tags.PetAttack) TakeBlow(other);
        else if (other.Object.Tag == Tags.BulletSlow && other.Get<ShooterSlowController>() is { } slow)
            ChangeSpeedInDuration(slow.RatioSpeed, slow.DurationSlow);
    }

    bool HasJustStruck(Collider box, SceneObject limb)
    {
        limbsStruck ??= [];
        if (limbsStruck.TryGetValue(box, out var last) && last.Limb != limb && Clock.GameTime < last.Time + SameBlow) return true;
        limbsStruck[box] = (limb, Clock.GameTime);
        return false;
    }

    void TakeBlow(Collider other)
    {
        try
        {
            var hitbox = other.Get<DamageControllerBase>();
            if (hitbox?.Strikes(this) == false) return;
            CheckPushBack(other);
            if (hitbox?.GetDamage() is { } hit) takeDamage.Execute(hit);
        }
        catch (Exception failure)
        {
            Log.Error("Err Catch Attack Enemy: " + failure.Message);
            throw;
        }
    }

    /// <summary>Draws the push of a hit: away from whoever struck, since the box of a shot may have come out behind its victim.</summary>
    public void CheckPushBack(Collider other)
    {
        var from = other.Get<DamageControllerBase>()?.characterController?.positionX ?? other.Position.X;
        dump_ThrowOut = !useVelocityPushBack ? Vector2.Zero : new Vector2(
            RandNumber.Random(throwOut.X / 2, throwOut.X) * (from > positionX ? -1 : 1), RandNumber.Random(throwOut.Y / 2, throwOut.Y));
    }

    // ---- reactions ----

    public void SetAnimatorGetHurt()
    {
        ChildPart?.GetHurtColor();
        if (animGetHurt is not null && !useColliderChild && !notUseEffect)
        {
            animGetHurt.Object.Active = true;
            animGetHurt.Play("Hurt");
        }
        onGetHurt?.Invoke();
    }

    /// <summary>A hit that does not ask for a fall may still cause one. Light ones raise its chance less, or quick blows would leave nobody standing.</summary>
    public void SetFall(float weight)
    {
        cumFallRate = Math.Max(cumFallRate, fallRate);
        if (isCanFall && !isFall)
        {
            if (Math.Max(fallRate, cumFallRate * weight) > RandNumber.Random01())
            {
                cumFallRate = 0;
                CheckFall();
                if (useVelocityPushBack) Push(dump_ThrowOut * FallPush);
                return;
            }
            cumFallRate += stat.criticalRate.GetFinal() * weight;
        }
        Flinch();
        Push(dump_ThrowOut);
    }

    public void SetFallAndPushBack(DamageAttack damageValue)
    {
        var way = dump_ThrowOut.X > 0 ? 1 : -1;
        if (isCanFall && !isFall)
        {
            CheckFall();
            if (useVelocityPushBack) Push(new Vector2(FallPush * way, 0));
            return;
        }
        Flinch();
        Push(damageValue.isPushBack ? new Vector2(damageValue.distancePushBack * way, PushLift) : dump_ThrowOut);
    }

    void Push(Vector2 velocity)
    {
        if (!CanBePushed) return;
        rigitBody.Velocity = velocity;
        StopAtGate();
    }

    void StopAtGate()
    {
        if (rigitBody.Velocity is { X: not 0 and var way } velocity && EnemyAIMain.IsAtGate(positionX, way < 0, roomBehind))
            rigitBody.Velocity = velocity with { X = 0 };
    }

    /// <summary>A boss lets nothing disturb its attacks, nor a charge or a flight. Whoever winds up for a hard blow hits back with that.</summary>
    void Flinch()
    {
        var step = skeletonAnimation.On(trackIndexAttack);
        var attacking = step is { Played: false, Loops: false };
        if (IsReeling || a_getHurt == a_counter && HardAttack is not null || isBoss && (attacking || step is { Loops: true } && step.Name != a_idle)) return;
        skeletonAnimation.Play(EnemyTrack.Hurt, a_getHurt);
        if (IsReeling) BreakOffAttack();
        else if (attacking) HurryFlinch();
    }

    void HurryFlinch()
    {
        if (!IsReeling) skeletonAnimation.On(EnemyTrack.Hurt)?.Pace = JoltPace;
    }

    void DropFlinch()
    {
        if (!IsReeling) skeletonAnimation.Clear(EnemyTrack.Hurt, JoltMelt);
    }

    public override void Stun(float timeStun)
    {
        base.Stun(timeStun);
        if (isStun) BreakOffAttack();
    }

    public void CheckFall()
    {
        if (isFall || isStun) return;
        Face(ManagerModeBase.Instance.GetPlayer().transformPosAnim.Position.X);
        isFall = true;
        MoveDir = Vector2.Zero;
        BreakOffAttack();
        if (a_idle != "") skeletonAnimation.Play(EnemyTrack.Gait, a_idle, true);
        skeletonAnimation.Play(EnemyTrack.Hurt, a_fall);
        if (!useVelocityPushBack) rigitBody.Velocity = Vector2.Zero;
    }

    /// <summary>A flinch or a fall has been played through.</summary>
    public void CheckFallSpine()
    {
        if (!isFall) return;
        isFall = false;
        if (isFallWithX) skeletonAnimation.Arrive();
        if (isEventAfterFall) eventAfterFall?.Invoke();
    }

    // ---- what is knocked out of it ----

    public void DropItemBoss3()
    {
        if (++countHurt < maxHurtToSpawn) return;
        countHurt = 0;
        if (useVatRoiRa) SmartPool.Instance.Spawn(droppedItem!, Position).Get<VatRoiRaTuEnemy>()!.enemyControler = this;
    }

    public void SpawnChildEnemy(Vector3 posSpawn)
    {
        var child = childSpawn.GetObjectWithTarget(targetTransform, Level.Lv).Get<EnemyController>()!;
        child.Position = posSpawn with { Z = child.Position.Z };
        child.PostEvent(EventID.SpawnEnemy, child);
    }
}
