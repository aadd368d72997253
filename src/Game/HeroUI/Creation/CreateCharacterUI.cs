namespace Tavro.HeroUI;

/// <summary>The other way to make heroes, slot by slot. So far it only knows its skills.</summary>
public sealed class CreateCharacterUI : Component
{
    public SkillInfo[] listSkill = [];

    public void ClearSelectInfoSkill()
    {
        foreach (var skill in listSkill) skill.Clear();
    }
}
