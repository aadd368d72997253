namespace Tavro.Heroes;

/// <summary>A skill as it was designed: its texts, its picture and its strength by level.</summary>
public class Skill
{
    string name = "";
    string description = "";
    List<DataSkillLevel>? dataLevel;

    /// <summary>The key of its texts.</summary>
    public int Id { get; set; }

    public SkillTypeName TypeName { get; set; }
    public string SpriteName { get; set; } = "";
    public SkillType Type { get; set; }

    /// <summary>The picture on the battle button.</summary>
    public SpriteImage? Icon => SpriteName.Length == 0 ? null : Art.Of(SpriteName);

    public string Name
    {
        get => Localize.GetLocalizedString(UtilityGame.Format("skill_name_pre_{0}", TextId), name);
        set => name = value;
    }

    public string Description
    {
        get => Localize.GetLocalizedString(description.Length > 0 ? description : "skill_description_pre_" + TextId);
        set => description = value;
    }

    public List<DataSkillLevel> DataLevel
    {
        get => dataLevel ??= [];
        set => dataLevel = value;
    }

    /// <summary>How far a hero of this level, as players count it, can have raised it: 0 before it can be learnt.</summary>
    /// <remarks>Each row names the level that the step beyond it asks for.</remarks>
    public int HighestAt(int heroLevel) => Math.Min(DataLevel.Count(row => row.nextlv <= heroLevel), DataLevel.Count - 1);

    /// <summary>The first skill of each hero. They share one text.</summary>
    public bool IsBasicAttack => Id is 0 or 20 or 27 or 34 or 41;

    int TextId => IsBasicAttack ? 0 : Id;

    /// <summary>The strength of a lasting effect as descriptions show it.</summary>
    public string GetInfoEnumPass(DataSkillLevel dataLevel, bool isPercent) =>
        dataLevel.enumPassive > 0 ? Number(isPercent ? dataLevel.enumPassive * 100 : dataLevel.enumPassive)
        : dataLevel.enumPassivePer > 0 ? Number(dataLevel.enumPassivePer * 100)
        : "";

    static string Number(float value) => value.ToString("G7");
}

/// <summary>A skill on a button: how the hero moves while it runs.</summary>
public sealed class SkillActive : Skill
{
    /// <summary>The name of the sound at its start.</summary>
    public string Audio { get; set; } = "";

    public SoundClip? Sound => Audio.Length == 0 ? null : Templates.Current.Assets.Find<SoundClip>(Audio);

    /// <summary>Its hits knock down.</summary>
    public bool IsFallAll { get; set; }

    /// <summary>It is one animation, not a start, a loop and an end.</summary>
    public bool IsAnimChar { get; set; }

    public bool IsUseSpeed { get; set; }
    public bool IsUseGhost { get; set; }
    public bool IsAttackInAir { get; set; }
    public Colour GhostColor { get; set; } = Colour.White;

    /// <summary>It makes an object that does the work.</summary>
    public bool IsUseObj { get; set; }
    public int ObjectId { get; set; }

    public string NameAnimChar { get; set; } = "";
    public string NameAnimCharStart { get; set; } = "";
    public string NameAnimCharLoop { get; set; } = "";
    public string NameAnimCharEnd { get; set; } = "";

    /// <summary>Seconds that it loops or lasts.</summary>
    public float Time { get; set; }
    public float Speed { get; set; }
}

public sealed class SkillPassive : Skill;
