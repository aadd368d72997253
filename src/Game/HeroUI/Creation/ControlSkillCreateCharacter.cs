namespace Tavro.HeroUI;

/// <summary>The skills of the class that is looked at, on a wheel; the chosen one tells what it does.</summary>
public sealed class ControlSkillCreateCharacter : Component
{
    /// <summary>The wheel.</summary>
    public SceneObject conten = null!;

    public Label skillName = null!;
    public Label skillDescription = null!;

    /// <summary>How much of the way that is left the wheel turns in a frame.</summary>
    public float timeRotate = 1;

    List<ItemSkillCreateCharacter> skills = [];
    ControlUICreateCharacter window = null!;

    int currentIndex => window.skillDataIndex.Index;

    protected override void OnWake()
    {
        skills = conten.GetAll<ItemSkillCreateCharacter>(true);
        window = GetInParents<ControlUICreateCharacter>()!;
        window.skillDataIndex.changeIndex.Add(ChangeSkill);
        window.playerDataIndex.changeIndex.Add(ResetSkill);
    }

    protected override void OnStart() => UpdateInfo();

    protected override void OnDestroyed()
    {
        window.skillDataIndex.changeIndex.Remove(ChangeSkill);
        window.playerDataIndex.changeIndex.Remove(ResetSkill);
    }

    public void UpdateInfo()
    {
        var heroId = window.heroId;
        if (currentIndex < 0 || currentIndex >= skills.Count
            || ObjectDataManager.Instance.GetSkill<Skill>(heroId, skills[currentIndex].skillIndex) is not { } skill)
        {
            Log.Error($"Skill null man: {heroId} {currentIndex}");
            return;
        }
        skillName.Text = skill.Name;
        skillDescription.Text = DescriptionOf(skill, heroId);
    }

    /// <summary>All heroes share the words for their first skill, so each class has a sentence of its own.</summary>
    internal static string DescriptionOf(Skill skill, int heroId)
    {
        var own = skill.IsBasicAttack ? Localize.GetLocalizedString($"basic_attack_{heroId}", "") : "";
        return own.Length > 0 ? own : skill.Description;
    }

    /// <summary>Another class has other skills: the wheel stands as at the beginning.</summary>
    public void ResetSkill()
    {
        StopRoutines();
        window.skillDataIndex.Index = 0;
        SkillWheel.Reset(conten, skills);
        UpdateInfo();
    }

    public void ChangeSkill()
    {
        if (currentIndex == 0)
        {
            UpdateInfo();
            return;
        }
        if (World.Scene.Name != nameof(NameScene.SelectCharacter)) return;
        StopRoutines();
        StartRoutine(SkillWheel.Turn(conten, skills, currentIndex, timeRotate, UpdateInfo));
    }
}
