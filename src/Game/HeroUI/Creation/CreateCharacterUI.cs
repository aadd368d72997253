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

/// <summary>A tab of that screen: its button, what it shows, and the mark that it is the chosen one.</summary>
public sealed class TabPlayerData
{
    public SceneObject btnObj = null!;
    public SceneObject objTab = null!;
    public SceneObject selectionActiveup = null!;
}
