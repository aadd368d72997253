namespace Tavro.Rewards;

/// <summary>Makes the day's quests, counts what is done for them and pays them. Sits beside the profile manager.</summary>
public sealed class QuestManager : Component
{
    /// <summary>The enemy to defeat for a player who has defeated none yet.</summary>
    const int FirstTarget = 2;

    /// <summary>In so many battles the enemies that a quest asks for should be met.</summary>
    const int MostBattles = 10;

    /// <summary>The levels of all four pieces of equipment together, when none can be raised any more.</summary>
    const int MostEquipmentLevels = 600;

    /// <summary>Some quest is done and not yet claimed.</summary>
    [Live] public bool IsCanRewardDailyQuest { get; set; }

    static GameManager Manager => GameManager.Instance;

    static UserQuestData Today => Manager.dataAccount.questData;

    public void Init() => IsCanRewardDailyQuest = CheckCanClamQuest();

    public bool CheckCanClamQuest() => Today.allQuestState.Exists(static quest => quest.IsCanClaim);

    /// <summary>Every quest of the table begins anew; what was not claimed is gone.</summary>
    public void NewQuest() => Manager.InOneSave(() =>
    {
        var rows = ObjectDataManager.Instance.questData.listQuest;
        Today.levelRewardQuest = Manager.dataPlayerCreated.bonusLevelUp;
        Today.allQuestState = rows.ConvertAll(static row =>
            new UserQuestState { id = row.id, target = row.type == QuestType.KillMonster ? Target(row.required) : 0 });

        // Who has too few upgrades left to do is not kept from the last quest by that.
        var upgrades = rows.FindLast(static row => row.type == QuestType.UpgardeItem)?.required ?? 0;
        if (AchievementManager.LevelsOfEquipment.Sum() > MostEquipmentLevels - upgrades) AddValueToQuest(QuestType.UpgardeItem, upgrades, 0);
        IsCanRewardDailyQuest = CheckCanClamQuest();
        Manager.SaveDataPlayerCreated();
    });

    /// <summary>The newest kind of enemy that the player has defeated, but rather one that open stages bring in numbers.</summary>
    static int Target(int required)
    {
        var known = GameCounter.Instance.allTimeCounterData.killedEnemies
            .Select(static enemy => int.TryParse(enemy.enemyId, out var id) ? id : -1)
            .Where(static id => id >= 0 && !ObjectDataManager.Instance.listBossCollection.Contains(id))
            .Reverse().DefaultIfEmpty(FirstTarget).ToList();
        var stages = MapLevelManager.Instance.OpenStages.Select(static stage => stage.listEnemyId).ToList();
        return known.OrderByDescending(id => stages.Exists(stage => stage.GetValueOrDefault(id) * MostBattles >= required)).First();
    }

    /// <param name="type">What was done.</param>
    /// <param name="valueAdd">How often.</param>
    /// <param name="target">The id of the enemy that was defeated; 0 for everything else.</param>
    public void AddValueToQuest(QuestType type, int valueAdd, int target = 0)
    {
        var quests = Today.allQuestState;
        foreach (var quest in quests)
            if (quest.Row?.type == type && quest.target == target)
                quest.value += valueAdd;
        if (quests.FindLast(static quest => quest.Row?.type == QuestType.CompleteAll) is { } all)
            all.value = quests.Count(quest => quest != all && quest.isComplete);
        IsCanRewardDailyQuest = CheckCanClamQuest();
        this.PostEvent(EventID.UpdateQuestProcess);
        Manager.SaveDataPlayerCreated();
    }

    /// <summary>Claims a quest that is done and gives its reward, both in one save. False when there is nothing to give.</summary>
    public bool ReceiveQuestReward(int id)
    {
        if (Today.GetQuest(id) is not { IsCanClaim: true, Row: { } row }) return false;
        Manager.Together(() =>
        {
            ClaimQuest(id);
            ResourcesUtil.Instance.ReceiveItem(row.GetReward(Today.levelRewardQuest));
        });
        return true;
    }

    /// <summary>Only notes the claim; <see cref="ReceiveQuestReward"/> also pays.</summary>
    public void ClaimQuest(int id)
    {
        Today.ClaimQuest(id);
        IsCanRewardDailyQuest = CheckCanClamQuest();
        Manager.SaveDataPlayerCreated();
        AnalyticManager.LogEventUserBehaviour(FireBaseManager.EventQuestComplete, id.ToString());
    }
}
