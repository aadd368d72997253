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

    public override void LoadData(TextAsset _textAsset)
    {
        var row = CSVReader.FirstRow(_textAsset);
        duration = row.Float("duration");
        distance = row.Float("distance");
        timeStep = row.Float("timeStep");
        reduceDamage = row.Float("reduceDamage");
    }
}

public sealed class StatsSkillEarthSpirit : StatsSkill
{
    public float timeStun = 3;

    public override void LoadData(TextAsset _textAsset) => timeStun = CSVReader.FirstRow(_textAsset).Float("timeStun");
}

/// <summary>A hole that pulls enemies in.</summary>
public sealed class StatsSkillBlackHole : StatsSkill
{
    public float speedPull;
    public float duration;
    public float timeCoolDownGiveDamage = 0.5f;
    public float reduceDamage = 0.2f;

    public override void LoadData(TextAsset _textAsset)
    {
        var row = CSVReader.FirstRow(_textAsset);
        speedPull = row.Float("speedPull");
        duration = row.Float("duration");
        timeCoolDownGiveDamage = row.Float("timeStep");
        reduceDamage = row.Float("reduceDamage");
    }
}

/// <summary>A patch of storm that slows enemies and hurries its caster.</summary>
public sealed class StatsSkillWindSpirit : StatsSkill
{
    public float duration = 5;
    public float bonusMoveSpeed = 0.3f;
    public float timeBonusSpeed = 10;
    public float slow = 0.5f;
    public float timeCoolDownGiveDamage = 0.5f;
    public float reduceDamage = 0.3f;

    public override void LoadData(TextAsset _textAsset)
    {
        var row = CSVReader.FirstRow(_textAsset);
        duration = row.Float("duration");
        bonusMoveSpeed = row.Float("bonusSpeed");
        timeBonusSpeed = row.Float("timeBonus");
        slow = row.Float("slow");
        timeCoolDownGiveDamage = row.Float("timeStep");
        reduceDamage = row.Float("reduceDamage");
    }
}
