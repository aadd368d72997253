namespace Tavro.Enemies;

/// <summary>All that slows the hero on its object. However they overlap, he is as fast as before when the last has ended.</summary>
[Live]
public sealed class SpeedFactors : Component
{
    readonly Dictionary<Component, float> factors = [];
    float ownSpeed;

    Stat.MoveSpeed Speed => Get<BaseCharacterController>()!.stat.moveSpeed;

    public void Set(Component cause, float factor)
    {
        if (factors.Count == 0) ownSpeed = Speed.BaseValue;
        factors[cause] = factor;
        Apply();
    }

    public void Lift(Component cause)
    {
        if (factors.Remove(cause) && Object.Alive()) Apply();
    }

    void Apply() => Speed.BaseValue = factors.Values.Aggregate(ownSpeed, static (speed, factor) => speed * factor);
}

static class OnHero
{
    /// <summary>An effect out of the pool that goes wherever the hero goes.</summary>
    public static SceneObject Spawn(SceneObject template, PlayerController hero, Vector3 offset)
    {
        var effect = SmartPool.Instance.Spawn(template, hero.transformPosAnim.Position);
        effect.MoveTo(hero.transformPosAnim);
        effect.LocalPosition = offset;
        return effect;
    }
}

/// <summary>A curse: the hero's plain blows keep only a share of their damage. Its percent is that share.</summary>
public sealed class SkillEnemyRedureAtk : Buff
{
    public SceneObject? effect;

    public override IEnumerator<Wait> AddEffect() => Last(percent, time);

    public override void Add(float bonus)
    {
        effect?.Active = true;
        control.redureAttack = bonus;
    }

    public override void Remove()
    {
        control.redureAttack = 1;
        ClearEffect();
    }

    public override void ClearEffect() => effect?.Active = false;
}
