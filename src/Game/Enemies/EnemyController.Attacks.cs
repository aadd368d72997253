namespace Tavro.Enemies;

/// <summary>How an enemy attacks. Its AI says when and with what; the animation's events open the boxes and let the shots go.</summary>
public partial class EnemyController
{
    /// <summary>However quick an enemy is made, a player has this long to see a blow coming.</summary>
    public const float ShortestWindUp = .4f;

    /// <summary>What is worth so many usual blows is a hard one: it asks to be dodged, and gives more time for it.</summary>
    public const float HardBlow = 1.5f;

    const float LaterBlow = .5f;

    /// <summary>The blows of a boss cost the most, and so they leave more time.</summary>
    const float HardWindUpOfMost = .85f, HardWindUpOfBoss = 1.05f;

    const float LobExtra = 15, FlattestLob = 15, SteepestLob = 85;

    public RangeAttackEnemy[] list_a_attack = [];

    /// <summary>Its patterns once it has been hit too often.</summary>
    public RangeAttackEnemy[] list_a_attack2 = [];

    public List<SceneObject> listObjSkill = [];
    public float initRangeAttack;
    public float initRangeSee = 7;
    public int trackIndexAttack = EnemyTrack.Attack;
    public string e_strike = "strike";

    [Live] public TypeModeChar typeMode;
    [Live] public bool isLoopAnim;
    [Live] public Vector3 targetShoot;
    [Live] public Action? beginAttack;
    [Live] public Action? eventAttackFinish;
    [Live] public Action? eventAnimFinish;

    /// <summary>Stands over its head while it winds up for a hard blow.</summary>
    public PerilSign? peril;

    /// <summary>The hit boxes that it carries.</summary>
    readonly List<DamageController> weapons = [];

    /// <summary>How many usual blows the attack is worth that began last.</summary>
    public float Power
    {
        get;
        set
        {
            field = value;
            foreach (var weapon in weapons) weapon.power = value;
        }
    } = 1;

    /// <summary>Above its head, where it is seen what it is about to do.</summary>
    public virtual Vector3 Overhead => Get<Stature>()?.Overhead ?? posShowLostHp.Position;

    /// <summary>The place that the sign of a hard lob or dive has marked. Whoever stands beside it is spared.</summary>
    Vector3? marked
    {
        get;
        set
        {
            field = value;
            foreach (var weapon in weapons) weapon.mark = value?.X;
        }
    }

    /// <summary>When its last blow, run or dive began.</summary>
    public double BlowBegan { get; private set; } = double.NegativeInfinity;

    /// <summary>The attack that has begun and not struck yet.</summary>
    public Playing? WindingUp { get; private set; }

    /// <summary>A hard attack that is on its way, from the beginning of its wind-up to its end.</summary>
    public Playing? HardAttack => Power < HardBlow ? null
        : skeletonAnimation.On(EnemyTrack.Named) is { Played: false } named ? named
        : skeletonAnimation.On(trackIndexAttack) is { Played: false } attack ? attack : null;

    public float HardWindUp => isBoss ? HardWindUpOfBoss : HardWindUpOfMost;

    /// <summary>The patterns that are in force.</summary>
    public RangeAttackEnemy[] Patterns => typeMode == TypeModeChar.Mode2 ? list_a_attack2 : list_a_attack;

    /// <summary>The boxes that it carries are its own, and those that are blows open by themselves.</summary>
    void ArmBlows()
    {
        foreach (var hitbox in Object.GetAll<DamageController>(true))
        {
            if (hitbox.GetInParents<EnemyController>() != this) continue;
            Own(hitbox.Object);
            weapons.Add(hitbox);
            if (hitbox.Get<BlowTiming>() is not { } blow) continue;
            cues!.cues.AddRange(blow.Cues());
            hitbox.StrikeEachOnce(); // A flinch may jerk it out of the hero and back in.
        }
    }

    void PrepareAttacks()
    {
        (list_a_attack, list_a_attack2) = (RangeAttackEnemy.WrittenOut(list_a_attack), RangeAttackEnemy.WrittenOut(list_a_attack2));
        if (typeAttack == TypeAttack.Shoot) SmartPool.Instance.Preload(bullet!, maxInitBullet);
        foreach (var skill in listObjSkill) SmartPool.Instance.Preload(skill, 1);
    }

    void ForgetAttacks()
    {
        (isAttack, isLoopAnim, typeMode, Power, WindingUp) = (false, false, TypeModeChar.Mode1, 1, null);
        (eventAttackFinish, eventAnimFinish, eventShowTimeFinish) = (null, null, null);
        SetSpeed(SpeedType.DefaultSpeed);
    }

    /// <summary>Makes the hit box of something that it has thrown or raised deal its damage, for as long as that is about.</summary>
    public void Own(SceneObject thing)
    {
        if (thing.GetInChildren<DamageController>(true) is { } hitbox)
            (hitbox.typePlayer, hitbox.characterController, hitbox.power, hitbox.mark) = (TypeCharacter.Enemy, this, Power, marked?.X);
    }

    // ---- steps ----

    public void AttackTarget(int index, int istep, bool isLoop)
    {
        if (isAttack) return;
        var step = Patterns[index].stepAttack[istep];
        (Power, BlowBegan) = (step.power, Clock.GameTime);
        beginAttack?.Invoke();
        SetSpeed(SpeedType.AttackSpeed, bonusSpeedAtk);
        if (!step.isSkillObject)
        {
            if (step.useChild) controlerParent!.AttackTarget(step.indexSkillChild, 0, false);
            isAttack = true;
        }
        var playing = Play(step, isLoop);
        HurryFlinch();
        if (isSpecial && !isBoss) RestartRoutine(nameof(StepIntoBlow), StepIntoBlow(step, playing));
    }

    /// <summary>Of the wind-up: no haste makes it too short to be answered, and a hard blow is drawn out as far as it takes.</summary>
    float PaceOf(StepAttack step)
    {
        var (windUp, haste) = (step.WindUp(this), skeletonAnimation.TimeScale);
        return Math.Min(1, (step.IsHard ? windUp / HardWindUp : Math.Max(1, windUp / ShortestWindUp)) / haste);
    }

    /// <summary>A giant begins a blow from further away than its arm has grown, and makes up for the rest while it winds up.</summary>
    IEnumerator<Wait> StepIntoBlow(StepAttack step, Playing attack)
    {
        var gap = targetTransform is null ? 0 : Math.Abs(targetTransform.Position.X - positionX);
        var way = Math.Clamp(gap - step.rangeAttack.Y * Object.LocalScale.X / rootScale.X, 0, EnemyAIMain.SpecialReach);
        for (var gone = 0f; gone < way;)
        {
            yield return Wait.Frame;
            if (skeletonAnimation.On(trackIndexAttack) != attack) yield break;
            var due = way * Math.Min(1, MathF.Pow(attack.Time / ShortestWindUp, 2));
            Object.MoveAlong(due - gone, 0);
            gone = due;
        }
    }

    public void StepPlayAnim(int index, int istep, bool attack)
    {
        var step = Patterns[index].stepAttack[istep];
        if (attack)
        {
            rootCollider?.Active = true;
            BlowBegan = Clock.GameTime;
        }
        Play(step, step.loopAnim);
    }

    Playing Play(StepAttack step, bool loop)
    {
        (isLoopAnim, Power) = (loop, step.power);
        if (!step.IsRush) marked = null;
        if (step.isSkillObject && step.indexObjectSkill < listObjSkill.Count)
        {
            var skill = SmartPool.Instance.Spawn(listObjSkill[step.indexObjectSkill], Position).Get<SkillObjectController>()!;
            skill.characterController = this;
            skill.RunEvent();
        }
        soundController.PlayAudioFileSpecial(step.anim_sound, step.loopAudio);
        WindingUp = skeletonAnimation.Play(trackIndexAttack, step.nameAnim, loop);
        WindingUp.Pace = PaceOf(step);
        RaiseSign(step);
        return WindingUp;
    }

    /// <summary>For a hard attack that has just begun.</summary>
    public void RaiseSign(StepAttack step)
    {
        if (!step.IsHard) return;
        if (!step.IsRush && (Lobs(step) || Get<EnemyAIMain>()?.attackAnimE?.Next is { typeStep: TypeStep.AttackToPlayerPosGround }))
            marked = targetTransform!.Position with { Y = ManagerModeBase.Instance.groundY };
        var (attack, delay) = (WindingUp!, step.IsRush ? 0 : Get<EnemyAIMain>()?.SignDelay ?? 0);
        if (delay == 0) Raise();
        else this.StartDelayMethod(delay, Raise);

        void Raise()
        {
            if (WindingUp == attack) RaiseSign(attack, step.WindUp(this), aim: marked, reach: step.ground);
        }
    }

    bool Lobs(StepAttack step) => typeAttack == TypeAttack.Shoot && bullet!.Get<ArrowController>() is { isPrabon: true }
        && skeletonAnimation.Figure!.Find(step.nameAnim)!.Events.Any(mark => mark.Name == e_shoot);

    /// <param name="until">The moment of the attack's animation at which it comes.</param>
    /// <param name="head">What the sign stands over, if not over the whole enemy.</param>
    /// <param name="aim">Where it will strike, if it does not come from where the enemy stands.</param>
    /// <param name="reach">From where to where before the enemy, if that is to be seen.</param>
    public void RaiseSign(Playing attack, float until, SceneObject? head = null, Vector3? aim = null, Vector2 reach = default) =>
        NewSign?.StandOver(this, attack, until, head, aim, reach: reach);

    PerilSign? NewSign => peril is null ? null : SmartPool.Instance.Spawn(peril.Object, Position).Get<PerilSign>()!;

    public void PlayNameAnim(string nameAnim, bool attack = false, SoundClip? audioP = null, bool loopAudio = false)
    {
        isLoopAnim = false;
        if (attack) rootCollider?.Active = true;
        WindingUp = skeletonAnimation.Play(EnemyTrack.Named, nameAnim);
        soundController.PlayAudioFileSpecial(audioP, loopAudio);
    }

    public void ClearStepAnim()
    {
        rootCollider?.Active = false;
        skeletonAnimation.Clear(EnemyTrack.Attack);
    }

    public void PlayAudioAttackIndex(int index) => soundController.PlayAudioFileGeneral(Patterns[index].anim_sound, false);

    public void ControlFinishAllSound() => soundController.FinishAllSound();

    /// <summary>
    /// The wind-up is over: the blow is as quick as the enemy, and no flinch hides it. Of several only the first can be hard, since the sign has
    /// gone with it, and the others cost half a usual blow: a volley of three would else be as hard as what has a sign. What answers a hit is one blow.
    /// </summary>
    internal void Strike(Playing attack)
    {
        if (WindingUp is null && !attack.Loops) Power = Math.Min(Power, attack.Track == EnemyTrack.Hurt ? 1 : LaterBlow);
        else if (Power >= HardBlow && weapons.Find(weapon => weapon.Get<BlowTiming>()?.Travels(attack.Name) == true) is { } blow)
            NewSign?.GoWith(this, attack, blow);
        attack.Pace = 1;
        WindingUp = null;
        if (attack.Track == trackIndexAttack) DropFlinch();
    }

    /// <summary>The animation of a step has been played through.</summary>
    public void CheckLoopSpine()
    {
        if (isLoopAnim) return;
        skeletonAnimation.Arrive();
        SetSpeed(SpeedType.DefaultSpeed);
        isAttack = false;
        eventAttackFinish?.Invoke();
    }

    internal void EndNamedAnim()
    {
        isAttack = false;
        rootCollider?.Active = false;
        eventAnimFinish?.Invoke();
    }

    /// <summary>Whoever is stunned or knocked off their feet strikes no blow. The pattern goes on with its next step.</summary>
    void BreakOffAttack()
    {
        cues!.CloseAll();
        rootCollider?.Active = false;
        if (skeletonAnimation.On(EnemyTrack.Named) is { Played: false })
        {
            skeletonAnimation.Clear(EnemyTrack.Named);
            EndNamedAnim();
        }
        else if (skeletonAnimation.On(EnemyTrack.Attack) is { Played: false, Loops: false })
        {
            skeletonAnimation.Clear(EnemyTrack.Attack);
            CheckLoopSpine();
        }
    }

    // ---- shots ----

    public void ShootAction()
    {
        targetShoot = marked ?? targetTransform!.Position;
        if (!isChild) Face(targetShoot.X);
        ShootAttackEleva(targetShoot);
    }

    public override void ShootAttackEleva(Vector3 target)
    {
        if (typeAttack != TypeAttack.Shoot) return;
        var shot = SmartPool.Instance.Spawn(bullet!, posToShoot!.Position, posToShoot.Rotation).Get<ArrowController>()!;
        Own(shot.Object);
        shot.ShootRange(target, Math.Clamp(ElevationAngle(target) + LobExtra, FlattestLob, SteepestLob));
        if (HardAttack is { } attack) NewSign?.StandOver(this, attack, float.PositiveInfinity, null, marked, shot);
    }

    /// <summary>By how many degrees a place lies below the muzzle.</summary>
    public float ElevationAngle(Vector3 target)
    {
        var way = posToShoot!.Position - target;
        return float.RadiansToDegrees(MathF.Atan2(way.Y, Math.Abs(way.X)));
    }

    // ---- damage ----

    public override DamageAttack GetDamage(float bonusDamge)
    {
        if (isUseDamageParent) return controlerParent!.GetDamage(0);
        var hit = base.GetDamage(bonusAttack);
        (hit.reduceDamage, hit.characterController) = (1, this);
        return hit;
    }

    public override void SetCritDamage(DamageAttack attackValue) => SetIsCrit(attackValue);
}
