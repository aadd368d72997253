namespace Tavro.Enemies;

/// <summary>
/// Warns of a blow or a shot: by a glint on what is about to strike and, in a crowd, where nobody sees an arm go up, by a sign over
/// its owner's head. Both are larger the more the blow will cost the hero.
/// </summary>
public sealed class BlowWarning : Component
{
    /// <summary>So many enemies within this distance hide what each of them does.</summary>
    const int Crowd = 5;

    const float Near = 1.5f;

    /// <summary>Shares of the hero's health that a blow costs: a usual one, one that always gets its sign, and the least that may.</summary>
    const float UsualCost = .08f, HardCost = .1f, LeastCost = .015f;

    /// <summary>In between it takes somebody who strikes so much harder than those around.</summary>
    const float Harder = 1.2f;

    const float Smallest = .9f, Largest = 1.6f, Lift = .4f;

    public SceneObject sign = null!;

    EnemyController? striker;
    bool isNew;

    protected override void OnEnabled() => (isNew, sign.Active) = (true, false);

    protected override void OnLateFrame()
    {
        if (isNew) Weigh();
        isNew = false;
        if (sign.Active && (striker!.isDead || striker.isStun || striker.IsReeling)) sign.Active = false;
        if (sign.Active) sign.Position = striker!.posShowLostHp.Position + Vector3.UnitY * Lift;
    }

    void Weigh()
    {
        striker = Get<BoneFollower>()!.Skeleton?.GetInParents<EnemyController>();
        if (striker is null) return;
        var hero = ManagerModeBase.Instance.GetPlayer().stat;
        var damage = striker.stat.physicalDamage.GetFinal();
        var cost = Math.Max(0, hero.physicalDefense.GetFinal(damage)) / hero.health.GetFinal();
        Object.LocalScale = new Vector2(Math.Clamp(MathF.Sqrt(cost / UsualCost), Smallest, Largest));
        sign.Active = cost >= LeastCost && StandsOut(damage, cost >= HardCost);
    }

    bool StandsOut(float damage, bool isHard)
    {
        var (near, together) = (0, 0f);
        foreach (var other in ManagerModeBase.Instance.listEnemies)
        {
            if (Math.Abs(other.positionX - striker!.positionX) >= Near) continue;
            near++;
            together += other.stat.physicalDamage.GetFinal();
        }
        return near > Crowd && (isHard || damage * near >= together * Harder);
    }
}
