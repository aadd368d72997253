namespace Tavro.Enemies;

/// <summary>
/// A poison on the hero: a tick each second, which never takes his last point. He carries one of each kind, so a new dose of the same
/// kind only makes the running one last.
/// </summary>
[Live]
public abstract class GiveDamageOnTime : Component
{
    /// <summary>The share of the hero's health that a tick of a mild poison takes.</summary>
    const float damageRedure = .015f;

    Routine? ticking;
    SceneObject? eff;
    Action? finish;

    public bool isPlay { get; private set; }

    /// <summary>The seconds that it still has to run.</summary>
    public float time { get; private set; }

    protected PlayerController characterGetDamage => field ??= Get<PlayerController>()!;

    /// <summary>What is seen of it if it brings no effect of its own.</summary>
    protected virtual FighterStatus Look => FighterStatus.Poisoned;

    /// <summary>Its ticks come at the beginning of each second, not at the end.</summary>
    protected virtual bool BitesAtOnce => false;

    /// <param name="from">Null for a trap's.</param>
    public static DamageAttack MildPoison(PlayerController hero, EnemyController? from = null) =>
        new() { damage = damageRedure * hero.stat.health.FinalValue, canHurt = true, isSkill = true, characterController = from };

    public void StartGiveDamage(DamageAttack damageAttack, float timePercent, SceneObject? effect = null, Action? finish = null)
    {
        (time, this.finish) = (timePercent, finish);
        if (effect is null) characterGetDamage.ShowStatus(Look, MathF.Ceiling(timePercent));
        if (!isPlay) ticking = StartRoutine(Tick(damageAttack.Clone(), effect));
    }

    /// <summary>Ends it at once; nobody is told.</summary>
    public virtual void EndGiveDamage() => EndTicks();

    void EndTicks()
    {
        if (!isPlay) return;
        (time, isPlay) = (0, false);
        ticking?.Stop();
        if (eff.Alive() && !SmartPool.IsNull) SmartPool.Instance.Despawn(eff);
        eff = null;
        End();
    }

    protected virtual void Begin(DamageAttack tick) { }

    protected virtual void End() { }

    protected override void OnFrame()
    {
        if (characterGetDamage.isDead || ManagerModeBase.Instance.IsCalm) EndGiveDamage();
    }

    protected override void OnDisabled() => EndGiveDamage();

    IEnumerator<Wait> Tick(DamageAttack tick, SceneObject? effect)
    {
        var (hero, startDamage) = (characterGetDamage, tick.damage);
        isPlay = true;
        if (effect is not null) eff = OnHero.Spawn(effect, hero, Vector3.UnitY);
        Begin(tick);
        while (time > 0)
        {
            if (BitesAtOnce) Bite(tick, startDamage);
            yield return Wait.Seconds(1);
            time--;
            if (!BitesAtOnce) Bite(tick, startDamage);
        }
        EndTicks();
        finish?.Invoke();
    }

    void Bite(DamageAttack tick, float startDamage)
    {
        var hero = characterGetDamage;
        tick.damage = Math.Min(startDamage, hero.stat.health.Hp - 1);
        if (hero.isDead || tick.damage <= 0) return;
        hero.TickStatus(Look);
        hero.takeDamage.Execute(tick);
    }
}

public sealed class SkillMiniMushroom : GiveDamageOnTime;

public sealed class SkillBigMushroom : GiveDamageOnTime;

public sealed class DamagePoisonSnake : GiveDamageOnTime;

public sealed class DamagePosionMap6 : GiveDamageOnTime;

public sealed class SkillDragonRed : GiveDamageOnTime
{
    protected override FighterStatus Look => FighterStatus.Burning;
}

/// <summary>A poison that slows.</summary>
public sealed class SkillVenomSwamp : GiveDamageOnTime
{
    const float redureSpeed = .7f;

    protected override FighterStatus Look => FighterStatus.Envenomed;

    protected override void Begin(DamageAttack tick)
    {
        tick.isSkill = true;
        Object.GetOrAdd<SpeedFactors>().Set(this, redureSpeed);
    }

    protected override void End() => Get<SpeedFactors>()?.Lift(this);
}
