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

    public override void LoadData(TextAsset _textAsset) => Load(CSVReader.FirstRow(_textAsset));

    protected virtual void Load(TableRow row)
    {
        NumberBullet = row.Int("numberBullet");
        SkillArea = row.Int("skillArea");
        PosBulletRain = row.Float("posBulletRain");
        DistanceHero = row.Float("distanceHero");
        StepDistance = row.Float("stepDistance");
        TimeFirstShoot = row.Float("timeFirstShoot");
        TimeStepShoot = row.Float("timeStepShoot");
    }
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
    public float RatioSpeed { get; set; }
    public float DurationSlow { get; set; }

    protected override void Load(TableRow row)
    {
        base.Load(row);
        RatioSpeed = row.Float("slow");
        DurationSlow = row.Float("slowDuration");
    }
}
