namespace Tavro.Heroes;

/// <summary>What shapes a skill beyond its levels: how many arrows fall, how long a spell lasts.</summary>
public abstract class StatsSkill
{
    /// <summary>Takes the first row of a table.</summary>
    public abstract void LoadData(TextAsset _textAsset);
}

public sealed class StatsSkillChaos : StatsSkill
{
    public override void LoadData(TextAsset _textAsset) { }
}

public sealed class StatsSkillUltraTechnology : StatsSkill
{
    public override void LoadData(TextAsset _textAsset) { }
}

public sealed class StatsSkillVoidCreature : StatsSkill
{
    public override void LoadData(TextAsset _textAsset) { }
}
