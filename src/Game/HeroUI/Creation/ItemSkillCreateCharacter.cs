/*
 * Shows one skill of the class that the surrounding ControlUICreateCharacter looks at. It shares
 * that window's two indexes: skillDataIndex decides whether this entry is the chosen one, and a
 * change of playerDataIndex makes it load its picture again.
 */
namespace Tavro.HeroUI;

/// <summary>One skill on the wheel of the class that is looked at.</summary>
public sealed class ItemSkillCreateCharacter : ItemEquip
{
    const float GrowSeconds = .2f;

    public Sprite avata = null!;
    public SceneObject? effectSelect;

    /// <summary>Which place of the skill tree it shows.</summary>
    public int skillIndex;

    public float scaleSelect = 1;
    public float scaleUnselect = .7f;

    ControlUICreateCharacter window = null!;

    protected override void OnStart()
    {
        // Must come first, since both the registration and LoadSkill read the window.
        window = GetInParents<ControlUICreateCharacter>()!;
        InitEquip(window.skillDataIndex, Object.Index);
        window.playerDataIndex.changeIndex.Add(LoadSkill);
        LoadSkill();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // The window is still null if this is destroyed before OnStart has run.
        window?.playerDataIndex.changeIndex.Remove(LoadSkill);
    }

    public void LoadSkill()
    {
        // If the skill or its icon is missing, the former picture stays and an error is logged.
        if (ObjectDataManager.Instance.GetSkill<Skill>(window.heroId, skillIndex)?.Icon is { } icon) avata.Image = icon;
        else Log.Error($"Class {window.heroId} has no skill {skillIndex} to show");
    }

    public override void Normal() => Show(false);

    public override void Equip() => Show(true);

    public override void UnEquip() => Show(false);

    void Show(bool chosen)
    {
        if (effectSelect.Alive()) effectSelect.Active = chosen;
        avata.Object.TweenScale(new Vector2(chosen ? scaleSelect : scaleUnselect), GrowSeconds).Ease(Easing.OutBack).InRealTime();
    }
}
