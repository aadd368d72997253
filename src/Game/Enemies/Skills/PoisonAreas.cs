namespace Tavro.Enemies;

/// <summary>A cloud that poisons the hero each time he walks into it. Its template ends it, with a <see cref="OneShot"/>.</summary>
public sealed class EffectSmokePoision : Component
{
    public SceneObject collider = null!;

    /// <summary>Says which poison it is this time.</summary>
    public void Init<T>(float timeRedure, DamageAttack damageAttackSkill) where T : GiveDamageOnTime, new() =>
        HeroSensor.On(collider).entered = hero =>
        {
            if (hero.CanHurt) hero.Object.GetOrAdd<T>().StartGiveDamage(damageAttackSkill, timeRedure);
        };
}

/// <summary>Leaves something at its own place, at an event of its enemy's animation: a splash of poison, a web.</summary>
public sealed class SnakePosionController : MonsterHabit
{
    public string e_Posion = "";
    public SceneObject effectPosion = null!;

    protected override void HandleEvent(Playing playing, string name)
    {
        if (name != e_Posion) return;
        var place = Position with { Z = 0 };
        var left = effectPosion.Get<EffectSpiderSilk>() is null
            ? OneShot.Show(effectPosion, place, Object.Rotation)
            : SmartPool.Instance.Spawn(effectPosion, place, Object.Rotation); // A web knows its own end.
        left.LocalScale = Object.LocalScale;
        left.Get<EffectSnakePosion>()?.owner = controller;
    }
}

/// <summary>A splash of poison.</summary>
public sealed class EffectSnakePosion : Component
{
    const float timeRedure = 3;

    public SceneObject colliderPosion = null!;

    [Live] public EnemyController owner = null!;

    protected override void OnWake() => HeroSensor.On(colliderPosion).entered = hero =>
    {
        if (hero.CanHurt) hero.Object.GetOrAdd<DamagePoisonSnake>().StartGiveDamage(GiveDamageOnTime.MildPoison(hero, owner), timeRedure);
    };
}

/// <summary>A hit box that does something to the hero when he comes in, and again each second that he stays.</summary>
public abstract class LastingDamageController : DamageController
{
    /// <summary>He is inside.</summary>
    protected bool isGiveDamagePlayer { get; private set; }

    public abstract void GiveDamagePlayer();

    protected override void OnContactBegin(Contact contact)
    {
        if (contact.Tag != Tags.Player) return;
        isGiveDamagePlayer = true;
        CancelCalls();
        CallEvery(GiveDamagePlayer, 0, 1);
    }

    protected override void OnContactEnd(Contact contact)
    {
        if (contact.Tag != Tags.Player) return;
        isGiveDamagePlayer = false;
        CancelCalls();
    }
}

/// <summary>The hit box of a swamp, whose venom begins anew each time.</summary>
public sealed class VenomSwampDamageController : LastingDamageController
{
    const float timePercent = 5;

    public override void GiveDamagePlayer()
    {
        if (isGiveDamagePlayer) ManagerModeBase.Instance.GetPlayer().Object.GetOrAdd<SkillVenomSwamp>().StartGiveDamage(GetDamage(), timePercent);
    }
}
