namespace Tavro.Heroes;

/// <summary>Flames that stay with their victims.</summary>
public sealed class StatsSkillFireSpirit : StatsSkill
{
    public float duration = 5;
    public float distance = 8;
    public float timeStep = 1;

    /// <summary>How much of the passive magic damage goes into the spell.</summary>
    public float reduceDamage = 0.1f;

    /// <summary>The shortest and the longest wait between two flames.</summary>
    public Vector2 deltaTime = new(0.03f, 0.07f);
}

public sealed class StatsSkillEarthSpirit : StatsSkill
{
    public float timeStun = 3;
}

/// <summary>A hole that pulls enemies in.</summary>
public sealed class StatsSkillBlackHole : StatsSkill
{
    public float speedPull;
    public float duration;
    [Column("timeStep")] public float timeCoolDownGiveDamage = 0.5f;
    public float reduceDamage = 0.2f;
}

/// <summary>A patch of storm that slows enemies and hurries its caster.</summary>
public sealed class StatsSkillWindSpirit : StatsSkill
{
    public float duration = 5;
    [Column("bonusSpeed")] public float bonusMoveSpeed = 0.3f;
    [Column("timeBonus")] public float timeBonusSpeed = 10;
    public float slow = 0.5f;
    [Column("timeStep")] public float timeCoolDownGiveDamage = 0.5f;
    public float reduceDamage = 0.3f;
}
