namespace Tavro.HeroUI;

/// <summary>The skills of any hero on a wheel, with the name and the description of the chosen one.</summary>
public sealed class ControlUISkillCharacter : Component
{
    /// <summary>How much of the way that is left the wheel turns in a frame.</summary>
    public float timeRotate = .1f;

    /// <summary>The wheel.</summary>
    public SceneObject content = null!;

    public Label nameSkill = null!;
    public Label descriptSkill = null!;

    /// <summary>Those on the wheel unless set.</summary>
    public ItemSkillCharacter[] itemSkill = [];

    [Live] public int currentIndex { get; private set; }

    public void Init(int heroId)
    {
        if (itemSkill.Length == 0)
        {
            itemSkill = [.. content.GetAll<ItemSkillCharacter>(true)];
            foreach (var icon in itemSkill) icon.onClickSelect = SelectSkill;
        }
        foreach (var icon in itemSkill) icon.Init(heroId);
        ResetSkillTree();
        SelectSkill(0);
    }

    public void ResetSkillTree()
    {
        StopRoutines();
        SkillWheel.Reset(content, itemSkill);
    }

    public void SelectSkill(int index)
    {
        if (index < itemSkill.Length) SelectSkill(itemSkill[index]);
    }

    public void SelectSkill(ItemSkillCharacter item)
    {
        foreach (var icon in itemSkill)
            if (icon != item)
                icon.UnSelect();
        item.Select();
        currentIndex = Array.IndexOf(itemSkill, item);
        ChangeSkill();
    }

    public void ChangeSkill()
    {
        if (currentIndex == 0)
        {
            UpdateInfo();
            return;
        }
        StopRoutines();
        StartRoutine(SkillWheel.Turn(content, itemSkill, currentIndex, timeRotate, UpdateInfo));
    }

    public void UpdateInfo()
    {
        if (itemSkill[currentIndex].SkillActive is not { } skill) return;
        nameSkill.Text = skill.Name;
        descriptSkill.Text = skill.Description;
    }
}

/// <summary>One icon of the wheel.</summary>
public sealed class ItemSkillCharacter : Component
{
    public Sprite avata = null!;
    public SceneObject? effectSelect;

    /// <summary>Which place of the skill tree it shows.</summary>
    public int skillIndex;

    public Action<ItemSkillCharacter>? onClickSelect;

    [Live] public Skill? SkillActive { get; private set; }

    public void Init(int heroId) => Init(ObjectDataManager.Instance.GetSkill<Skill>(heroId, skillIndex));

    public void Init(Skill? skill)
    {
        SkillActive = skill;
        if (skill?.Icon is { } icon) avata.Image = icon;
    }

    public void OnClickSelect() => onClickSelect?.Invoke(this);

    public void Select() => Mark(true);

    public void UnSelect() => Mark(false);

    void Mark(bool chosen)
    {
        if (effectSelect.Alive()) effectSelect.Active = chosen;
    }
}
