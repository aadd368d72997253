/*
 * Holds the tuning numbers of the shooting skills, one class for each. The inherited LoadData
 * fills settable properties from the first row of a table, while those written with an arrow are
 * fixed in code and have no setter for a row to reach.
 */
namespace Tavro.Heroes;

public sealed class StatsSkillComboShoot : StatsSkill
{
    [field: Column("time")] public float Duration { get; set; }
    public float Speed { get; set; }
    public int NumberBullet { get; set; }
}

public sealed class StatsSkillFlameThrower : StatsSkill
{
    [field: Column("time")] public float Duration { get; set; }
    public float Speed { get; set; }
}

/// <summary>Rockets that circle, choose and dive.</summary>
public sealed class StatsSkillMegaBomb : StatsSkill
{
    public int NumberBullet => 3;
    public float TimeDelayToFindEnemy { get; set; }
    public float TimeDelayToExplode { get; set; }
    public float TimeMoveToCircle { get; set; }
    public float TimeMoveToTarget { get; set; }
    public float CircleSpeed { get; set; }
}

public sealed class StatsSkillChargeShot : StatsSkill
{
    public int NumberBullet => 1;
    /// <summary>
    /// Not read from the table, so it stays 0 until other code sets it.
    /// </summary>
    [field: NoColumn] public float DistancePushBack { get; set; }
}

public sealed class StatsSkillMultiShot : StatsSkill
{
    public int NumberTurn => 3;
    public int NumberBullet => 7;
}

public sealed class StatsSkillSlideCombo : StatsSkill
{
    public float RateLastShot => 0.75f;
    public float SlideDamage => 2;
}
