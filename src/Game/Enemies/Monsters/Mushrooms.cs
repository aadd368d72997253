/*
 * Two mushrooms that poison the hero, each in its own way. The small one dies on his touch, and an
 * event of its animation releases the cloud and starts the countdown to its removal. The big one
 * counts its hits and swaps the name of its flinch animation; its skill collider poisons whoever
 * of the heroes touches it while he can be hurt.
 */
namespace Tavro.Enemies;

/// <summary>Dies when the hero touches it. However it dies, it leaves a poisonous cloud.</summary>
public sealed class MiniMushroom : MonsterHabit
{
    const float timeRedure = 5, SecondsLeftLying = 3;

    public SceneObject colliderCheckPlayer = null!;
    public string e_EffectPoision = "";
    public EffectSmokePoision effect = null!;

    protected override void OnWake()
    {
        base.OnWake();
        HeroSensor.On(colliderCheckPlayer).entered = Burst;
        SmartPool.Instance.Preload(effect.Object, 1);
    }

    protected override void OnEnabled() => colliderCheckPlayer.Active = true;

    void Burst(PlayerController hero)
    {
        // The sensor stays active when blows have killed the mushroom, so the hero can still touch
        // it as it lies there.
        if (controller.isDead) return;
        controller.stat.health.Hp = 0;
        controller.OnDead();
        colliderCheckPlayer.Active = false;
    }

    protected override void HandleEvent(Playing playing, string name)
    {
        if (name != e_EffectPoision) return;
        var cloud = SmartPool.Instance.Spawn(effect.Object, Position).Get<EffectSmokePoision>()!;
        cloud.Init<SkillMiniMushroom>(timeRedure, GiveDamageOnTime.MildPoison(Hero, controller));
        // Nothing else here takes the body away, so without the event it would stay.
        this.StartDelayMethod(SecondsLeftLying, controller.SetDeactive);
    }
}

/// <summary>After four hits its next flinch is a burst of poisonous spores.</summary>
public sealed class BigMushroomPassive : MonsterHabit
{
    const float timeRedure = 5;
    const int HitsBorne = 3;

    /// <summary>A hit is counted after its own flinch has begun.</summary>
    const float CountDelay = .1f;

    public DamageController colliderSkill = null!;
    public string a_Passive = "";
    public string a_GetHurt = "hurt";

    int count;

    protected override void OnWake()
    {
        base.OnWake();
        (controller.onGetHurt, controller.a_counter) = (CheckGetHurt, a_Passive);
        controller.GetInChildren<Skeleton>(true)!.AnimationStarted += HandleStart;
        HeroSensor.On(colliderSkill.Object).entered = Poison;
    }

    protected override void OnEnabled() => CalmDown();

    public void CheckGetHurt() => this.StartDelayMethod(CountDelay, Count);

    void Count()
    {
        // Hits one to three change nothing; the fourth makes count 4 and swaps the name, so the
        // fifth hit is the one that plays a_Passive.
        if (++count > HitsBorne) controller.a_getHurt = a_Passive;
    }

    void HandleStart(Playing playing)
    {
        // Counting begins anew once the burst has started, not when it ends.
        if (playing.Name == a_Passive) CalmDown();
    }

    /// <summary>
    /// Runs on enabling too, so that a reused mushroom does not inherit hits or a waiting burst
    /// from its last life.
    /// </summary>
    void CalmDown() => (count, controller.a_getHurt) = (0, a_GetHurt);

    void Poison(PlayerController hero)
    {
        if (!hero.CanHurt) return;
        var tick = new NormalDamage(colliderSkill).GetDamage();
        tick.isSkill = true;
        hero.Object.GetOrAdd<SkillBigMushroom>().StartGiveDamage(tick, timeRedure);
    }
}
