namespace Tavro.HeroUI;

/// <summary>
/// All but the last steps that the other heroes have made are the selected one's for nothing. Nobody wanted to pay for the same again with each hero, or was
/// strong enough without them for anything but stages that were won long ago.
/// </summary>
public sealed partial class MainMenuController
{
    /// <summary>Of the most that any hero has.</summary>
    const float Shared = .95f;

    /// <summary>Whenever he comes, has a new level or has learnt something.</summary>
    public void CatchUp()
    {
        foreach (var (type, piece) in EquipmentStatDict)
        {
            var level = Math.Min((int)(Shared * AchievementManager.GetLevelMaxEquipment(type)) - 1, Manager.HeroLv.Lv);
            if (piece.LevelEquip.Lv < level) piece.LevelEquip.SetLevel(level);
        }
        foreach (var node in ListSkillPlayer)
            if (node.IsEquip || IsTaughtWhole(node)) node.Teach((int)(Shared * MostOf(node.SkillIndex)));
    }

    /// <summary>The player chooses the ways. All that lies between was the same many clicks for each hero.</summary>
    static bool IsTaughtWhole(SkillPlayer node) => node.CheckIsActive() && node.WayClosedByLearning is null;

    /// <summary>Trees are alike: what stands in the same place was learnt at the same time, and is taught from one to the next.</summary>
    static int MostOf(int skillIndex) => Manager.dataPlayerCreated.listPlayerCreated
        .Max(hero => hero.dataPlayer?.skillData.Find(skill => skill.indexSkill == skillIndex)?.level ?? 0);
}
