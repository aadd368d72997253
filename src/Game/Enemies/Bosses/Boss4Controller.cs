namespace Tavro.Enemies;

/// <summary>
/// The Five-Throated. It sits at the right gate and has a bar of health for each head. This file has its coming and its attacks.
/// </summary>
public sealed partial class Boss4Controller : EnemyController
{
    /// <summary>Its place in the bestiary.</summary>
    public const int Id = 31;

    /// <summary>The fewest heads of a volley, while it has as many.</summary>
    const int countRandom = 2;

    /// <summary>With no more heads than this they rage.</summary>
    const int RagingHeads = 2;

    const float SecondsUnplaced = .1f, SecondsAppearing = 4, SecondsPassing = 21, SecondsOfVolley = 4.5f;

    /// <summary>While it comes down, the wind of its wings drives the hero out of the place where it will sit.</summary>
    const float Berth = 3.2f, WindOfWings = 9;

    /// <summary>Afterwards he gets as far as its chest: behind that its heads would never find him, nor a player among their necks.</summary>
    const float RoomAtChest = .8f;

    /// <summary>From the landing of a hard blow to the sign of the next: the hero's dash is back by then.</summary>
    const float Breather = 2;

    const float OverHeads = .5f;

    /// <summary>A hero further away than this is breathed at, a nearer one bitten.</summary>
    public SceneObject pointRange = null!;

    /// <summary>The sign of a paw stands over this, and not over the hero at its chest.</summary>
    public SceneObject pointSign = null!;

    /// <summary>How many usual blows one is worth that has a sign.</summary>
    public float hardPower = 1;

    /// <summary>This comes to lie on the gate.</summary>
    public SceneObject pointPivot = null!;

    public string a_apear = "appear", a_hide = "hide";

    /// <summary>Events of its animations, and in the same order what is heard at them.</summary>
    public List<string> e_sound = [];

    public List<SoundClip> clips = [];

    /// <summary>The triggers below it poison and slow.</summary>
    public SceneObject attackSmokeCollder = null!;

    /// <summary>Shown on the hero. Without them he freezes and burns as he does anywhere.</summary>
    public SceneObject? effectIce, effectFire;

    /// <summary>Told once, when the next of its animations ends.</summary>
    [Live] public Action? finishAnim;

    [Live] public List<Boss4Child> boss4ChildLife = [];
    [Live] public Boss4Child? currentChildAttack;
    [Live] public bool canAttack;

    /// <summary>Until then it begins no hard blow.</summary>
    [Live] public double calmUntil;

    public override bool HasEntrance => true;
    public override int BarsLeft => boss4ChildLife.Count;
    protected override int MostBars => boss4Child.Length;

    /// <summary>Its seat is empty when it only passes by and has flown off.</summary>
    public override Vector3 Overhead => isSpecial ? skeletonAnimation.Bone("head-storm")!.Position + Vector3.UnitY * OverHeads : base.Overhead;

    public Boss4Child[] boss4Child { get; private set; } = [];
    public Boss4Arm[] boss4Arm { get; private set; } = [];
    public Boss4Child dragonRed => boss4Child[0];
    public Boss4Child dragonBlue => boss4Child[1];
    public Boss4Child dragonSmoke => boss4Child[2];

    static Boss4SkillConfig boss4SkillConfig => ObjectDataManager.Instance.boss4SkillConfig;
    static PlayerController player => ManagerModeBase.Instance.GetPlayer();
    Skeleton skeletonDragon => skeletonAnimation;

    protected override void OnWake()
    {
        (boss4Child, boss4Arm) = ([.. Object.GetAll<Boss4Child>(true)], [.. Object.GetAll<Boss4Arm>(true)]);
        base.OnWake();
        boss4ChildLife = [.. boss4Child];
        posAttacks = [.. boss4Child.Select(static head => head.colliderGetHurt.Object)];
        foreach (var head in boss4Child) NoteHitsOn(head);
        dragonRed.damageRange!.onGiveDamage = Burn;
        dragonBlue.damageRange!.onGiveDamage = Freeze;
        foreach (var part in attackSmokeCollder.GetAll<Collider>(true)) HeroSensor.On(part.Object).entered = Poison;
    }

    protected override void OnEnabled()
    {
        StopRoutines();
        StartRoutine(Apear());
        skeletonDragon.AnimationEnded += EndAnimationBoss;
    }

    protected override void OnDisabled() => skeletonDragon.AnimationEnded -= EndAnimationBoss;

    void EndAnimationBoss(Playing entry)
    {
        var finish = finishAnim;
        finishAnim = null;
        finish?.Invoke();
    }

    IEnumerator<Wait> Apear()
    {
        (CanHurt, dontCountDie, canAttack) = (false, true, false);
        yield return Wait.Seconds(SecondsUnplaced);
        FlipAsDefault();
        Position += (ManagerSpawnEnemyBase.controls.posGateRight.Position - pointPivot.Position) with { Z = 0 };
        skeletonDragon.Play(EnemyTrack.Gait, a_apear);
        foreach (var arm in boss4Arm) arm.Object.Active = !isSpecial;
        foreach (var limb in Object.GetAll<ColliderChildEnemy>(true)) limb.Object.Active = !isSpecial;
        Get<BoxCollider>()!.Enabled = !isSpecial; // It would stop shots long after the dragon has flown.
        if (isSpecial)
        {
            skeletonDragon.Queue(EnemyTrack.Gait, a_hide);
            yield return Wait.Seconds(SecondsPassing);
            BossDie();
            yield break;
        }
        for (var left = SecondsAppearing; left > 0; left -= Clock.Delta)
        {
            DriveBack(player, Berth);
            yield return Wait.Frame;
        }
        skeletonDragon.Play(EnemyTrack.Gait, a_idle, true);
        foreach (var head in boss4Child) head.Idle();
        CanHurt = canAttack = true;
    }

    void DriveBack(PlayerController hero, float berth)
    {
        var edge = positionX - berth;
        if (hero.positionX > edge) hero.Position = hero.Position with { X = Math.Max(edge, hero.positionX - WindOfWings * Clock.Delta) };
    }

    /// <summary>It never moves.</summary>
    public override void UpdateCharacter(float deltaTime)
    {
        if (!CanHurt || boss4ChildLife.Count == 0) return;
        DriveBack(player, RoomAtChest);
        if (canAttack) Attack();
    }

    // ---- attacks ----

    void Attack()
    {
        (currentChildAttack, canAttack) = (AnyOf(boss4ChildLife), false);
        StopRoutine(nameof(Volley));
        if (player.positionX >= pointRange.Position.X)
        {
            AnyOf(boss4Arm).Attack();
            MultiAttackBite();
        }
        else if (currentChildAttack == dragonSmoke) dragonSmoke.AttackSmoke(FinishAttack);
        else MultiAttackRange();
    }

    public void MultiAttackRange() => RestartRoutine(nameof(Volley), Volley(static (head, finish) => head.AttackRangle(finish)));

    public void MultiAttackBite() => RestartRoutine(nameof(Volley), Volley(static (head, finish) => head.AttackBite(finish)));

    /// <summary>Of three heads or more, at least one sits out.</summary>
    IEnumerator<Wait> Volley(Action<Boss4Child, Action> attack)
    {
        var heads = boss4ChildLife.ToList();
        var count = heads.Count > countRandom ? RandNumber.Random(countRandom, heads.Count) : heads.Count;
        while (heads.Count > count) heads.Remove(AnyOf(heads));
        foreach (var head in heads) attack(head, () => Rest(head));
        yield return Wait.Seconds(SecondsOfVolley);
        canAttack = boss4ChildLife.Count > 0;
    }

    /// <summary>The smoke has rolled away.</summary>
    public void FinishAttack()
    {
        Rest(dragonSmoke);
        canAttack = true;
    }

    void Rest(Boss4Child head)
    {
        if (!boss4ChildLife.Contains(head)) return;
        if (boss4ChildLife.Count > RagingHeads) head.Idle();
        else head.Crazy();
    }

    /// <summary>Only what would hit the hero where he stands is a hard blow with a sign, and one at a time. All others cost little.</summary>
    /// <param name="comes">When its animation lets it land.</param>
    /// <param name="ground">From where to where before the dragon.</param>
    public void Threaten(DamageController blow, Playing attack, float comes, SceneObject head, Vector2 ground)
    {
        var way = positionX - player.positionX;
        var isHard = Clock.GameTime >= calmUntil && way >= ground.X && way <= ground.Y;
        blow.power = isHard ? hardPower : 1;
        if (!isHard) return;
        calmUntil = Clock.GameTime + comes - attack.Time + Breather;
        RaiseSign(attack, comes, head, Position with { X = positionX - (ground.X + ground.Y) / 2 }, ground);
    }

    static T AnyOf<T>(IReadOnlyList<T> parts) => parts[RandNumber.Random(0, parts.Count)];

    // ---- what its breath leaves on the hero ----

    void Burn()
    {
        if (!player.CanHurt) return;
        var config = boss4SkillConfig;
        player.Object.GetOrAdd<SkillDragonRed>().StartGiveDamage(TickOf(dragonRed, config.fireDamage), config.durationFire, effectFire);
    }

    /// <summary>A dash does not get him through the ice.</summary>
    void Freeze()
    {
        if (!player.isDead && !player.isSkill) player.Object.GetOrAdd<SkillDragonBlue>().StartIce(boss4SkillConfig.durationFrozen, effectIce);
    }

    void Poison(PlayerController hero)
    {
        if (!hero.CanHurt) return;
        var config = boss4SkillConfig;
        hero.Object.GetOrAdd<SkillDragonSmoke>()
            .StartGiveDamageAndSubSpeed(TickOf(dragonSmoke, config.poisonDamage), config.slow, config.durationPoison, config.durationSlow);
    }

    static DamageAttack TickOf(Boss4Child head, float share)
    {
        var tick = new NormalDamage(head.damageRange!).GetDamage();
        (tick.damage, tick.isSkill) = (tick.damage * share, true);
        return tick;
    }
}

/// <summary>The dragon's heads shoot and die by themselves: to the whole, an event is only a sound or a quake.</summary>
public sealed class Boss4SpineController(BaseCharacterController control, ISpineModel? model, ISpineView? view) : EnemySpineController(control, model, view)
{
    public override void HandleEvent(Playing state, string e)
    {
        var boss = (Boss4Controller)control;
        if (e == boss.e_equake) ManagerStateCamera.Instance.Shake();
        for (var i = 0; i < Math.Min(boss.e_sound.Count, boss.clips.Count); i++)
            if (boss.e_sound[i] == e)
                SoundManager.Instance.PlayAudioFile(boss.clips[i]);
    }
}

/// <summary>Stands where other enemies have their AI, and knows who fights whom. The dragon decides for itself.</summary>
public sealed class Boss4AI : Component
{
    public const float rangle = 10;

    [Live] public PlayerController? playerControler;
    [Live] public EnemyController? controller;

    protected override void OnWake() => (playerControler, controller) = (ManagerModeBase.Instance?.GetPlayer(), Get<EnemyController>());
}
