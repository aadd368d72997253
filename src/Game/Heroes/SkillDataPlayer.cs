using System.Text.Json.Serialization;

namespace Tavro.Heroes;

/// <summary>A node of the skill tree as a hero's record keeps it.</summary>
public sealed class SkillDataPlayer
{
    public int indexSkill;
    public int level;

    /// <summary>The node that was chosen to follow this one.</summary>
    public int indexSelectLineSkill;

    /// <summary>The skill is learnt and goes into battle.</summary>
    public bool isEquip;

    [JsonInclude] bool isSelectIndex;

    public SkillDataPlayer() { }

    public SkillDataPlayer(int indexSkill, int level, int indexSelect, bool isEquip, bool isSelect)
    {
        this.indexSkill = indexSkill;
        this.level = level;
        indexSelectLineSkill = indexSelect;
        this.isEquip = isEquip;
        isSelectIndex = isSelect;
    }

    /// <summary>A follower has been chosen; node 0 follows nobody.</summary>
    [JsonIgnore]
    public bool IsSelectIndex
    {
        get => isSelectIndex && indexSelectLineSkill != 0;
        set => isSelectIndex = value;
    }
}
