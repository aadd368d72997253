namespace Tavro.Heroes;

/// <summary>What shapes a skill beyond its levels: how many arrows fall, how long a spell lasts.</summary>
public abstract class StatsSkill
{
    /// <summary>Takes the first row of a table.</summary>
    public void LoadData(TextAsset _textAsset) => CSVReader.FirstRow(_textAsset).Fill(this);
}

public sealed class StatsSkillChaos : StatsSkill;

public sealed class StatsSkillUltraTechnology : StatsSkill;

public sealed class StatsSkillVoidCreature : StatsSkill;
