namespace Tavro.Heroes;

/// <summary>A hero's skill tree, its nodes in order.</summary>
public sealed class SkillsConnection
{
    public List<SkillData> listSkills = [];
}

/// <summary>One node: its skill, the nodes that lead to it and those that it opens.</summary>
public sealed class SkillData
{
    public string name = "";
    public SkillTypeName typeName;
    public int skillIndex;
    public int skillId;
    public int[] connectSkillIndex = [];
    public int[] preConnectSkillIndex = [];
}

/// <summary>The strength of a skill that works on the hero all the time.</summary>
public sealed class SkillPassEquip(float rate, float value, float valuePercent)
{
    public SkillPassEquip(DataSkillLevel level) : this(level.rateChange, level.enumPassive, level.enumPassivePer) { }

    public float Rate { get; set; } = rate;
    public float Value { get; set; } = value;
    public float ValuePercent { get; set; } = valuePercent;
}
