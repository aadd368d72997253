namespace Tavro.Heroes;

/// <summary>A skill that a hero has brought into battle.</summary>
public sealed class SkillDataInGame(int skillIndex, int skillId, SkillTypeName typeName, DataSkillLevel dataLevel)
{
    /// <summary>Its node in the hero's tree.</summary>
    public int SkillIndex { get; set; } = skillIndex;

    public int SkillId { get; set; } = skillId;
    public SkillTypeName TypeName { get; set; } = typeName;
    public DataSkillLevel DataLevel { get; set; } = dataLevel;

    /// <summary>This and what follows belong to skills on buttons.</summary>
    public int Level { get; set; }

    public SkillActive SkillBase { get; set; } = null!;
    public double UsedTime { get; set; }

    public bool IsReadyAt(double time) => UsedTime + DataLevel.timeCoolDown < time;

    public override string ToString() => $"[{SkillIndex} {SkillId} {TypeName}]";
}

/// <summary>The damage of one cast, for the shots and spells that outlast it.</summary>
public class SkillDamageMagic
{
    public float MagicDamage { get; set; }
}
