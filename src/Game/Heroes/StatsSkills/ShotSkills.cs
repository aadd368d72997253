namespace Tavro.Heroes;

public sealed class StatsSkillComboShoot : StatsSkill
{
    public float Duration { get; set; }
    public float Speed { get; set; }
    public int NumberBullet { get; set; }

    public override void LoadData(TextAsset _textAsset)
    {
        var row = CSVReader.FirstRow(_textAsset);
        Duration = row.Float("time");
        Speed = row.Float("speed");
        NumberBullet = row.Int("numberBullet");
    }
}

public sealed class StatsSkillFlameThrower : StatsSkill
{
    public float Duration { get; set; }
    public float Speed { get; set; }

    public override void LoadData(TextAsset _textAsset)
    {
        var row = CSVReader.FirstRow(_textAsset);
        Duration = row.Float("time");
        Speed = row.Float("speed");
    }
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

    public override void LoadData(TextAsset _textAsset)
    {
        var row = CSVReader.FirstRow(_textAsset);
        TimeDelayToFindEnemy = row.Float("timeDelayToFindEnemy");
        TimeDelayToExplode = row.Float("timeDelayToExplode");
        TimeMoveToCircle = row.Float("timeMoveToCircle");
        TimeMoveToTarget = row.Float("timeMoveToTarget");
        CircleSpeed = row.Float("circleSpeed");
    }
}

public sealed class StatsSkillChargeShot : StatsSkill
{
    public int NumberBullet => 1;
    public float DistancePushBack { get; set; }

    public override void LoadData(TextAsset _textAsset) { }
}

public sealed class StatsSkillMultiShot : StatsSkill
{
    public int NumberTurn => 3;
    public int NumberBullet => 7;

    public override void LoadData(TextAsset _textAsset) { }
}

public sealed class StatsSkillSlideCombo : StatsSkill
{
    public float RateLastShot => 0.75f;
    public float SlideDamage => 2;

    public override void LoadData(TextAsset _textAsset) { }
}
