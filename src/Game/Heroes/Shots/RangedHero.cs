namespace Tavro.Heroes;

/// <summary>What the gunner and the archer have in common: the events of their animations fire shots that fly straight.</summary>
public abstract class RangedHero : PlayerController, IShoots
{
    protected const string ShootNormalEvent = "shoot_normal";

    /// <summary>Where a plain shot begins, and the point that it flies through.</summary>
    public SceneObject posToShotNormal = null!, targetPosition = null!;

    /// <summary>Every flash, puff and blast of the hero is a copy of this.</summary>
    public SceneObject effectBullet = null!;

    public SceneObject normalBullet = null!;

    /// <summary>The one that was fired last.</summary>
    [Live] public NormalBulletMovement? bulletController;

    [Live] public bool isCanMove = true;

    protected static ObjectDataManager Design => ObjectDataManager.Instance;

    protected Rotation Facing => flipChar ? Rotation.HalfTurn : Rotation.None;

    public abstract void ShootEvent(string animName, string eventName);

    public abstract void SoundEvent(string animName, string eventName);

    public abstract IEnumerable<(SceneObject Template, int Count)> Shots();

    /// <summary>A shot gets what the lasting skills add when it lands, not when it is fired.</summary>
    public override void UpdateDamagePassive(DamageAttack damageTake) => damageTake.canHurt = !inputHandler.isDash;

    /// <summary>Answers its hit box, which is still to be loaded.</summary>
    protected ShooterDamageController Fire(Vector3 from, Vector3 target, TypeNormalBullet kind)
    {
        bulletController = BulletMovement.Fire<NormalBulletMovement>(normalBullet, this, from, target);
        bulletController.typeNormalBullet = kind;
        return bulletController.damageController;
    }

    /// <summary>Draws the x of a place where something of a rain comes down, from where the hero stood at its beginning.</summary>
    protected static float Lane(StatsSkillRain rain, float from, bool toTheLeft) =>
        from + (toTheLeft ? -1 : 1) * (rain.DistanceHero + rain.StepDistance * RandNumber.Random(0, rain.SkillArea));
}

public abstract class RangedSpineController(RangedHero hero, ISpineModel? model, ISpineView view) : PlayerSpineController(hero, model, view)
{
    public override void HandleEvent(Playing state, string e)
    {
        base.HandleEvent(state, e);
        hero.ShootEvent(state.Name, e);
        hero.SoundEvent(state.Name, e);
    }
}
