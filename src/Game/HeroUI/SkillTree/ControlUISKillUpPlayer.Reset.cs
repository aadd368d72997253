namespace Tavro.HeroUI;

/// <summary>Unlearning: only the last node of the path can go, for soul, and most of its gold comes back.</summary>
public sealed partial class ControlUISKillUpPlayer
{
    const float RefundShare = .8f, ResetDelay = .3f, Faded = .4f;

    /// <summary>What lies below the facts of a skill. Only one that is learnt can be unlearnt, and what the others do has more room for its words.</summary>
    const float WithReset = 85, WithoutReset = 38;

    /// <summary>What the player has said yes to. Until it is done, whatever else is chosen, nothing can be bought.</summary>
    (int Index, int Price)? agreedReset;

    static List<SkillDataPlayer> Records => Game.currentDataPlayer.skillData;

    void ShowReset(int skillIndex)
    {
        btnResetButton.Object.Active = Nodes[skillIndex].IsEquip;
        var room = facts.Get<Widget>()!;
        room.Margin = room.Margin with { Y = btnResetButton.Object.Active ? WithReset : WithoutReset };
        btnResetButton.UsableIf(CanResetSkill(skillIndex), "string_only_last_skill");
        btnResetButton.Get<Widget>()!.Alpha = btnResetButton.Usable ? 1 : Faded;
        txtResetPrice.Text = UtilityGame.ConvertKMT(GetSoulResetSkill(skillIndex));
    }

    public static bool CanResetSkill(int id)
    {
        Game.currentDataPlayer.SortSkillData();
        return Records.FindLast(static record => record.isEquip) is { level: > 0 } last && last.indexSkill == id;
    }

    public static int GetSoulResetSkill(int skillIndex)
    {
        if (Nodes.ElementAtOrDefault(skillIndex) is { } node) return ObjectDataManager.Instance.GetTier(skillIndex, node.Level.Lv).resetPrice;
        Log.Error("Skill cant find: " + skillIndex);
        return 0;
    }

    public void ClickResetSkill()
    {
        var (index, price) = (selectedSkillIndex, GetSoulResetSkill(selectedSkillIndex));
        if (agreedReset is not null || !Costs.Check(Item.Soul(price))) return;
        // The window stays: it fills the screen, and shows which skill the question is about.
        var question = UtilityGame.Format(UtilityGame.NotificationRemoveSkill, UtilityGame.SoulSymbol, UtilityGame.ConvertKMT(price));
        PopupManager.Instance.OpenNotification(question, Agree, true);

        void Agree()
        {
            agreedReset = (index, price);
            CallLater(ResetSkillSuccess, ResetDelay);
        }
    }

    public void ResetSkillSuccess()
    {
        if (agreedReset is not var (index, soul)) return;
        agreedReset = null;
        var price = Item.Soul(soul);
        if (!CanResetSkill(index) || !Costs.Check(price)) return;
        var refund = (int)(Game.GetGoldRefundForSkill(index) * RefundShare);
        Game.Together(() =>
        {
            ResetSkill(index);
            ResourcesUtil.Instance.AddResource(TypeResources.Resources, GrowthPrice.Gold, refund, true);
            ResourcesUtil.Instance.SubResource(price, true);
        });
        PopupManager.Instance.OpenNotificationNext(
            UtilityGame.Format(UtilityGame.NotificationRemoveSkillSuccess, UtilityGame.ConvertKMT(refund), UtilityGame.GoldSymbol),
            static () => Manager?.OpenPopupAndKeepParent(TypeWindowInMainMenu.Skill));
        SetInfoSelectedSkill(index);
        controlTreeSkill.SetInfo();
    }

    public static void ResetSkill(int id)
    {
        if (!Records.Exists(record => record.indexSkill == id && record.isEquip))
        {
            Log.Error("Skill is not exist man. Can't reset");
            return;
        }
        var (node, oldLevel) = (Nodes[id], Nodes[id].Level.Lv);
        node.Unlearn();
        AnalyticManager.LogEventUserBehaviour(FireBaseManager.EventResetSkill, node.Data.name, oldLevel, nameof(TypeResourcesValue.Soul));
    }
}
