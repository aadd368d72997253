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

public sealed class UserQuestState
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
