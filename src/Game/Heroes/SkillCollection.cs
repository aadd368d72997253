/*
 * Keeps the designed skills as a list and looks them up through a dictionary that is built from it
 * on first use. A later change to the list shows only after InitSkillDict or, for types still
 * absent, ConfigureSkills.
 */
namespace Tavro.Heroes;

/// <summary>Every skill of every hero, found by its name.</summary>
public sealed class SkillCollection
{
    [Authored] List<Skill> _listSkill = [];
    [Live] Dictionary<SkillTypeName, Skill>? _skillDict;

    public List<Skill> ListSkill => _listSkill;

    public Dictionary<SkillTypeName, Skill> SkillDict
    {
        get
        {
            if (_skillDict is null) InitSkillDict(_listSkill);
            return _skillDict!;
        }
        set => _skillDict = value;
    }

    public void InitSkillDict(List<Skill> listSkill)
    {
        _listSkill = listSkill;
        // Has to be set before ConfigureSkills, which reads SkillDict: on null the getter would
        // call this method again without end.
        _skillDict = [];
        ConfigureSkills();
    }

    public void ConfigureSkills()
    {
        foreach (var type in Enum.GetValues<SkillTypeName>())
        {
            if (type == SkillTypeName.None || SkillDict.ContainsKey(type)) continue;
            // Of two skills with one type the first in the list wins.
            if (_listSkill.Find(skill => skill.TypeName == type) is { } found) SkillDict.Add(type, found);
            else Log.Error("Skill is not exist man");
        }
    }

    public bool Contains(SkillTypeName type) => SkillDict.ContainsKey(type);

    public Skill GetSkill(SkillTypeName type)
    {
        if (SkillDict.TryGetValue(type, out var skill)) return skill;
        Log.Error("Can't find type Skill");
        return new Skill();
    }

    public T? GetSkill<T>(SkillTypeName type) where T : Skill => GetSkill(type) as T;
}
