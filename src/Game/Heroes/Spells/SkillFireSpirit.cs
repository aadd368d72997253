namespace Tavro.Heroes;

public sealed class SkillFireSpiritDamageMagic : SkillDamageMagic
{
    /// <summary>How many it keeps under fire.</summary>
    public int targetAttack;
}

/// <summary>The Fire Sprites, who stay where they were called and throw at the first who came near, until those are dead.</summary>
public sealed class SkillFireSpirit : Spell
{
    public CircleCollider circleCollider2D = null!;
    public SceneObject effectShoot = null!;
    public SceneObject mageBullet = null!;
    public SceneObject mageBulletGod = null!;

    readonly SkillFireSpiritDamageMagic damage = new();
    readonly List<BaseCharacterController> enemyTargeted = [];
    bool canShot;
    float timeCoolDown;

    static StatsSkillFireSpirit Tuning => Design.statsSkillFireSpirit;

    public override void Init(BaseCharacterController characterController)
    {
        base.Init(characterController);
        var hero = (PlayerController)characterController;
        (damage.MagicDamage, damage.targetAttack) = (hero.attackMagic, hero.skillController.GetSkill(hero.skillIndexUsed)!.DataLevel.targetAttack);
        (circleCollider2D.Radius, canShot, timeCoolDown) = (Tuning.distance, true, 0);
        enemyTargeted.Clear();
        CallLater(End, Tuning.duration);
    }

    public override void End()
    {
        canShot = false;
        base.End();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (!canShot) return;
        timeCoolDown -= Clock.Delta;
        if (timeCoolDown > 0 || characterController.isDead) return;
        LockTargets();
        if (enemyTargeted.Count > 0) Volley();
    }

    void LockTargets()
    {
        enemyTargeted.RemoveAll(static target => !target.Alive() || target.isDead);
        foreach (var fighter in circleCollider2D.Get<SpellZone>()!.Fighters)
            if (enemyTargeted.Count < damage.targetAttack && CanAttack(fighter) && !SpellZone.IsPassingBoss(fighter) && !enemyTargeted.Contains(fighter))
                enemyTargeted.Add(fighter);
    }

    /// <summary>Not who is under the ground.</summary>
    static bool CanAttack(BaseCharacterController target) =>
        target.Alive() && !target.isDead && target.PosTargetAttack.Position.Y > ManagerMapBase.Instance.posStartPlayer.Position.Y;

    void Volley()
    {
        timeCoolDown = Tuning.timeStep;
        var delay = 0f;
        foreach (var target in enemyTargeted)
        {
            this.StartDelayMethod(delay, () => Shoot(target));
            delay += RandNumber.Random(Tuning.deltaTime.X, Tuning.deltaTime.Y);
        }
    }

    void Shoot(BaseCharacterController target)
    {
        if (!CanAttack(target)) return;
        OneShot.Show(effectShoot, Position);
        var bolt = SmartPool.Instance.Spawn(IsSkinGod ? mageBulletGod : mageBullet, Position).Get<SpriteBolt>()!;
        Arm(bolt.Get<ShooterDamageController>()!, damage.MagicDamage);
        bolt.target = target.PosTargetAttack;
    }
}

/// <summary>What a fire sprite throws. It flies to its target and bursts at the first fighter that it touches.</summary>
public sealed class SpriteBolt : Component
{
    const float Speed = 11;

    public SceneObject effectExpo = null!;

    [Live] public SceneObject? target;

    protected override void OnFrame()
    {
        var way = target.Alive() ? new Vector2(target.Position.X - Position.X, target.Position.Y - Position.Y) : Vector2.Zero;
        if (way.Length() <= Speed * Clock.Delta)
        {
            Burst();
            return;
        }
        Object.Rotation = Rotation.Towards(way);
        Object.MoveAlong(Speed * Clock.Delta);
    }

    protected override void OnContactBegin(Contact contact)
    {
        if (contact.Other.Get<BaseCharacterController>() is { CanHurt: true } fighter && fighter != Get<ShooterDamageController>()!.characterController)
            Burst();
    }

    void Burst()
    {
        if (!Object.Active) return;
        OneShot.Show(effectExpo, Position);
        SmartPool.Instance.Despawn(Object);
    }
}
