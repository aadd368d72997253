namespace Tavro.Enemies;

/// <summary>On the hero: holds him in ice, for whole seconds. More ice meanwhile changes nothing.</summary>
[Live]
public sealed class SkillDragonBlue : Component
{
    public bool isPlay { get; private set; }

    public void StartIce(float timeDelay, SceneObject? effect = null, Action? finish = null)
    {
        if (!isPlay) StartRoutine(Ice(timeDelay, effect, finish));
    }

    IEnumerator<Wait> Ice(float time, SceneObject? effect, Action? finish)
    {
        var player = Get<PlayerController>()!;
        isPlay = true;
        player.SetFreeze();
        var eff = effect is null ? null : OnHero.Spawn(effect, player, Vector3.UnitY);
        yield return Wait.FrameEnd;
        yield return Wait.Seconds(MathF.Ceiling(time));
        player.EndFreeze();
        if (eff is not null) SmartPool.Instance.Despawn(eff);
        finish?.Invoke();
        isPlay = false;
    }
}

/// <summary>On the hero: a poison that bites at once, and a slowness with a time of its own.</summary>
public sealed class SkillDragonSmoke : GiveDamageOnTime
{
    Routine? slowing;
    Action? finish;
    float timeSlow;

    public bool isSlow { get; private set; }

    public bool isGiveDamage => isPlay;

    protected override bool BitesAtOnce => true;

    /// <summary><paramref name="slow"/> is the share of his speed that he loses; <paramref name="finish"/> is told of both ends.</summary>
    public void StartGiveDamageAndSubSpeed(DamageAttack damageAttack, float slow, float timeAttack, float timeSlow, Action? finish = null)
    {
        if (characterGetDamage.isDead) return;
        (this.timeSlow, this.finish) = (timeSlow, finish);
        characterGetDamage.ShowStatus(FighterStatus.Slowed, MathF.Ceiling(timeSlow));
        if (!isSlow) slowing = StartRoutine(Slow(slow));
        StartGiveDamage(damageAttack, timeAttack, null, finish);
    }

    public override void EndGiveDamage()
    {
        base.EndGiveDamage();
        EndSlow();
    }

    IEnumerator<Wait> Slow(float share)
    {
        isSlow = true;
        Object.GetOrAdd<SpeedFactors>().Set(this, 1 - share);
        for (; timeSlow > 0; timeSlow--) yield return Wait.Seconds(1);
        EndSlow();
        finish?.Invoke();
    }

    void EndSlow()
    {
        if (!isSlow) return;
        isSlow = false;
        slowing?.Stop();
        Get<SpeedFactors>()?.Lift(this);
    }
}

/// <summary>Curses the hero at an event of its enemy's animation: for a while his plain blows are weaker.</summary>
public sealed class SkillDragonImprecator : MonsterHabit
{
    public string e_Attack = "";

    /// <summary>The share of their damage that they keep.</summary>
    public float redureAttack = .7f;

    public float timeSkill = 2;

    /// <summary>Shown over the hero. It ends by itself.</summary>
    public SceneObject? effect;

    protected override void HandleEvent(Playing playing, string name)
    {
        if (name == e_Attack) RunSkill();
    }

    public void RunSkill()
    {
        Hero.Object.GetOrAdd<SkillEnemyRedureAtk>().Execute(timeSkill, redureAttack);
        Hero.ShowStatus(FighterStatus.Weakened, timeSkill);
        if (effect is not null) OnHero.Spawn(effect, Hero, Vector3.UnitY);
    }
}
