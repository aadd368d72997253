namespace Tavro.Rewards;

/// <summary>The day's quests and how far they are.</summary>
public sealed class UserQuestData
{
    /// <summary>The player's level when the day began; the rewards follow it.</summary>
    public int levelRewardQuest;

    public List<UserQuestState> allQuestState = [];

    public UserQuestData() { }

    public UserQuestData(ShortUserQuestData form)
    {
        levelRewardQuest = form.lrq;
        allQuestState = form.qs.ConvertAll(static quest => new UserQuestState(quest));
    }

    public UserQuestState? GetQuest(int id) => allQuestState.Find(quest => quest.id == id);

    public void ClaimQuest(int id)
    {
        if (GetQuest(id) is { } quest) quest.wasClaim = true;
    }
}

public sealed class UserQuestState : IComparable<UserQuestState>
{
    public int id;

    /// <summary>Goes on beyond what is required.</summary>
    public int value;

    /// <summary>The enemy to defeat; 0 for other quests.</summary>
    public int target;

    public bool wasClaim;

    public UserQuestState() { }

    public UserQuestState(ShortUserQuestState form)
    {
        id = form.id;
        value = form.vl;
        target = form.tg;
        wasClaim = form.wc;
    }

    /// <summary>Null when the table has lost it during the day; such a quest stands still.</summary>
    public QuestElement? Row => ObjectDataManager.Instance.questData.GetQuestById(id);

    public bool isComplete => value >= Row?.Required;

    public bool IsCanClaim => isComplete && !wasClaim;

    /// <summary>What can be claimed comes first, what was claimed last.</summary>
    public int CompareTo(UserQuestState? other) => other is null ? 1 : (wasClaim, !IsCanClaim, id).CompareTo((other.wasClaim, !other.IsCanClaim, other.id));
}

/// <summary><see cref="UserQuestData"/> in the cloud backup.</summary>
public sealed class ShortUserQuestData
{
    public int lrq;
    public List<ShortUserQuestState> qs = [];

    public ShortUserQuestData() { }

    public ShortUserQuestData(UserQuestData data)
    {
        lrq = data.levelRewardQuest;
        qs = data.allQuestState.ConvertAll(static quest => new ShortUserQuestState(quest));
    }
}

/// <summary><see cref="UserQuestState"/> in the cloud backup.</summary>
public sealed class ShortUserQuestState
{
    public int id;
    public int vl;
    public int tg;
    public bool wc;

    public ShortUserQuestState() { }

    public ShortUserQuestState(UserQuestState data)
    {
        id = data.id;
        vl = data.value;
        tg = data.target;
        wc = data.wasClaim;
    }
}
