/*
 * Sends volleys of bolts at a limited set of locked targets while the spell lasts. Init resets the
 * state and schedules End. Until then OnFrame runs down timeCoolDown, lets LockTargets refresh
 * enemyTargeted from the circle's SpellZone, and calls Volley if anyone is held. Volley schedules
 * one Shoot per target, which arms and launches the bolt.
 */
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
    public MageBulletController mageBullet = null!;
    public MageBulletController mageBulletGod = null!;

    readonly List<BaseCharacterController> enemyTargeted = [];
    bool canShot;
    float timeCoolDown;

    static StatsSkillFireSpirit Tuning => Design.statsSkillFireSpirit;

    SkillFireSpiritDamageMagic Record => Skills.damageSkillFireSpirit;

    public override void Init(BaseCharacterController characterController)
    {
        base.Init(characterController);
        (circleCollider2D.Radius, canShot, timeCoolDown) = (Tuning.distance, true, 0);
        // Init undoes what an earlier cast leaves behind: these targets, and the false canShot set
        // by End.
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
        // Only a volley starts a new wait, so with nobody locked the search repeats every frame.
        if (timeCoolDown > 0 || characterController.isDead) return;
        LockTargets();
        if (enemyTargeted.Count > 0) Volley();
    }

    void LockTargets()
    {
        // Removing the dead first frees their places: with targetAttack at 3 and one of three
        // dead, one newcomer fits. The living stay locked even outside the circle.
        enemyTargeted.RemoveAll(static target => !target.Alive() || target.isDead);
        foreach (var fighter in circleCollider2D.Get<SpellZone>()!.Fighters)
            if (enemyTargeted.Count < Record.targetAttack && CanAttack(fighter) && !SpellZone.IsPassingBoss(fighter) && !enemyTargeted.Contains(fighter))
                enemyTargeted.Add(fighter);
    }

    static bool CanAttack(BaseCharacterController target) => target.Alive() && !target.isDead && MageController.CanAttackEnemy(target);

    void Volley()
    {
        timeCoolDown = Tuning.timeStep;
        var delay = 0f;
        foreach (var target in enemyTargeted)
        {
            this.StartDelayMethod(delay, () => Shoot(target));
            // Waits add up: at the default 0.03 to 0.07, the third shot's delay is 0.06 to 0.14.
            delay += RandNumber.Random(Tuning.deltaTime.X, Tuning.deltaTime.Y);
        }
    }

    void Shoot(BaseCharacterController target)
    {
        // The target may have died during its delay, and then this shot is dropped.
        if (!CanAttack(target)) return;
        ShowAt(effectShoot, Mage, Position);
        var bolt = SmartPool.Instance.Spawn((IsSkinGod ? mageBulletGod : mageBullet).Object, Position).Get<MageBulletController>()!;
        Arm(bolt.damageController, Record.MagicDamage);
        bolt.damageController.target = target;
        bolt.SetTarget(Mage, target, null, TypeBulletMage.Curve);
    }
}
