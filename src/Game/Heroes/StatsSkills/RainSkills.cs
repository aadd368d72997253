namespace Tavro.Heroes;

/// <summary>A skill that lets something rain down in front of the hero.</summary>
public abstract class StatsSkillRain : StatsSkill
{
    public int NumberBullet { get; set; }
    public int SkillArea { get; set; }
    public float PosBulletRain { get; set; }
    public float DistanceHero { get; set; }
    public float StepDistance { get; set; }
    public float TimeFirstShoot { get; set; }
    public float TimeStepShoot { get; set; }
}

public sealed class StatsSkillArrowRain : StatsSkillRain
{
    public int NumberTurn => 3;
}

public sealed class StatsSkillTyphoonBlow : StatsSkillRain
{
    public int NumberTurn => 3;
}

public sealed class StatsSkillGodOfWind : StatsSkillRain
{
    public int NumberTurn => 3;
}

/// <summary>Bullets that also slow whoever they hit.</summary>
public sealed class StatsSkillBigBang : StatsSkillRain
{
    [field: Column("slow")] public float RatioSpeed { get; set; }
    [field: Column("slowDuration")] public float DurationSlow { get; set; }
}
