namespace Tavro.HeroUI;

/// <summary>One skill of the class that is looked at, in a row of them that shares one name and one description.</summary>
public sealed class SkillInfo : Component
{
    /// <summary>The screen that the row is on.</summary>
    public CreateCharacterUI controlUI = null!;

    public int SkillIndex;
    public Label txtDes = null!;
    public Label Name = null!;
    public Sprite sprIcon = null!;

    /// <summary>Marks the chosen one.</summary>
    public SceneObject clamb = null!;

    [Live] public bool isselect { get; private set; }

    Skill? Shown => ObjectDataManager.Instance.GetSkill<Skill>(controlUI.selectedHeroId, SkillIndex);

    public void Reload()
    {
        sprIcon.Image = Shown?.Icon;
        clamb.Active = false;
    }

    public void clickSetstatus()
    {
        Name.Text = Shown?.Name ?? "";
        txtDes.Text = Shown is { } skill ? ControlSkillCreateCharacter.DescriptionOf(skill, controlUI.selectedHeroId) : "";
        controlUI.ClearSelectInfoSkill();
        isselect = clamb.Active = true;
    }

    internal void Clear() => isselect = clamb.Active = false;
}
