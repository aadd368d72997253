/*
 * Draws one daily quest and claims its reward. ShowQuest must run first: it stores the quest's id
 * and the reward group that Claim uses later, then fills the texts, the bar and the state. LockOf
 * supplies the reason to show while the quest's mode is locked. Claim asks the quest manager to
 * pay, and after a success lets the row settle and posts the event by which the open panel
 * refreshes its dots.
 */
namespace Tavro.RewardsUI;

/// <summary>One of today's quests.</summary>
public sealed class UIItemQuest : DeedRow
{
    const string White = "FFFFFF", Orange = "FFB16BFF";

    public Label txtQuestName = null!, txtQuestProgress = null!;
    public Sprite progressImage = null!;
    public SpriteImage? barOnTheWay, barFull;
    public UIShowItemsData showItems = null!;

    [Live] public int id;

    ItemGroup reward = new();

    static GameManager Manager => GameManager.Instance;
    static ModeManager Modes => ModeManager.Instance;

    public void ShowQuest(QuestElement quest, UserQuestState userQuestState)
    {
        // Progress past the goal is cut off, so 12 of 10 reads 10/10.
        var (done, required) = (Math.Min(userQuestState.value, quest.Required), quest.Required);
        id = quest.id;
        emblem.Image = Claiming.Picture($"quests/{quest.type}");
        txtQuestName.Text = GetQuestName(quest, userQuestState.target);
        txtQuestProgress.Text = $"{Coloured(White, UtilityGame.ConvertKMT(done))}/{Coloured(White, UtilityGame.ConvertKMT(required))}";
        progressImage.Object.Active = done > 0;
        progressImage.Image = userQuestState.isComplete ? barFull : barOnTheWay;
        // A goal of 0 would make this 0 / 0; with a divisor of at least 1 the bar is empty
        // instead.
        progressImage.Amount = (float)done / Math.Max(required, 1);
        showItems.GenerateItems(reward = quest.GetReward(Manager.dataAccount.questData.levelRewardQuest));
        // Without a lock the reason is null, and ShowState falls back to its general text.
        ShowState(userQuestState.IsCanClaim, userQuestState.wasClaim, LockOf(quest.type) is { } part
            ? UtilityGame.Format(Localize.GetLocalizedString("deed_after_stage"), LevelMapSelect.NameOf(part.mapId, part.stageRequired))
            : null);
    }

    /// <summary>The part of the game that a quest needs, while it is locked.</summary>
    static DataUnlock? LockOf(QuestType type) => type switch
    {
        QuestType.Craft when !Modes.CanUnlockAccessory => Modes.dataUnlockAccessory,
        // The ladder comes before the arena.
        QuestType.WinPVP when !Modes.CanUnlockLadder && !Modes.CanUnlockPVPMode => Modes.dataUnlockLadder,
        QuestType.PlayRaid when !Modes.CanUnlockRaidMode => Modes.dataUnlockRaid,
        _ => null,
    };

    static string GetQuestName(QuestElement quest, int target)
    {
        // Given as the second argument where a name comes first. The upgrade quest fills that
        // first place with an empty text, which keeps the count in its position.
        var count = Coloured(White, quest.Required);
        return quest.type switch
        {
            QuestType.KillMonster =>
                UtilityGame.Text("quest_kill_monster_description", Coloured(Orange, ObjectDataManager.Instance.GetEnemyNameById(target)), count),
            QuestType.UpgardeItem => UtilityGame.Text("quest_upgarde_item_description", Coloured(Orange, ""), count),
            QuestType.Craft => UtilityGame.Text("quest_craft", count),
            QuestType.WatchAds => UtilityGame.Text("quest_watch_ads_description", count),
            QuestType.WinPVP => UtilityGame.Text("quest_win_pvp_description", count),
            QuestType.CompleteAll => Localize.GetLocalizedString("clear_all_quest"),
            QuestType.PlayRaid => UtilityGame.Text("quest_play_raid", count),
            QuestType.UseSkip => UtilityGame.Text("quest_use_skips", count),
            _ => "",
        };
    }

    public void Claim()
    {
        // False leaves the row as it is: no effects, no settling, no event.
        if (!Manager.questManager.ReceiveQuestReward(id)) return;
        Claiming.Collect(showItems, reward);
        Lift(showItems.Get<Widget>()!);
        ShowClaimed();
        this.PostEvent(EventID.UpdateQuestProcess);
    }
}
