namespace Tavro.Events;

/// <summary>The event that rewards a new hero's first levels. Each kind of hero can be challenged once.</summary>
public sealed class UserDataEventLevelChallenges
{
    public TimeEvent timeEvent = new();
    public List<ChallengesEventSelected> historyChallenges = [];

    public UserDataEventLevelChallenges() { }

    public UserDataEventLevelChallenges(ShortUserDataEventLevelChallenges form)
    {
        timeEvent = ShortTimeEvent.Full(form.te);
        historyChallenges = form.hc.ConvertAll(static challenge => new ChallengesEventSelected(challenge));
    }

    /// <summary>Lets the created hero take the challenge of its kind; one that has ended stays ended.</summary>
    public void ChallengesLevel(int heroId, int createIndexSlot)
    {
        if (GetEventData(heroId) is { } challenge) challenge.createIndexSlot = createIndexSlot;
        else historyChallenges.Add(new ChallengesEventSelected { heroId = heroId, createIndexSlot = createIndexSlot });
    }

    /// <summary>The challenge that still runs, if any.</summary>
    public ChallengesEventSelected? GetCurrentData() => historyChallenges.Find(challenge => !challenge.isEnd);

    public ChallengesEventSelected? GetEventData(int currentHeroID) =>
        historyChallenges.Find(challenge => challenge.heroId == currentHeroID);

    public void EndAllChallenges()
    {
        foreach (var challenge in historyChallenges) challenge.isEnd = true;
    }
}

public sealed class ChallengesEventSelected
{
    public bool isEnd;
    public int heroId;

    /// <summary>The slot id of the hero that takes it.</summary>
    public int createIndexSlot;

    /// <summary>As the player reads it, from 1.</summary>
    public int levelMaxReach;

    public List<int> rewarded = [];
    public List<int> rewardedSkinIds = [];

    public ChallengesEventSelected() { }

    public ChallengesEventSelected(ShortChallengesEventSelected form)
    {
        isEnd = form.ie;
        heroId = form.hi;
        createIndexSlot = form.ids;
        levelMaxReach = form.lv;
        rewarded = form.rw;
        rewardedSkinIds = form.rsi;
    }
}

/// <summary><see cref="UserDataEventLevelChallenges"/> in the cloud backup.</summary>
public sealed class ShortUserDataEventLevelChallenges
{
    public ShortTimeEvent? te;
    public List<ShortChallengesEventSelected> hc = [];

    public ShortUserDataEventLevelChallenges() { }

    public ShortUserDataEventLevelChallenges(UserDataEventLevelChallenges data)
    {
        te = ShortTimeEvent.Of(data.timeEvent);
        hc = data.historyChallenges.ConvertAll(static challenge => new ShortChallengesEventSelected(challenge));
    }
}

/// <summary><see cref="ChallengesEventSelected"/> in the cloud backup.</summary>
public sealed class ShortChallengesEventSelected
{
    public bool ie;
    public int hi;
    public int ids;
    public int lv;
    public List<int> rw = [];
    public List<int> rsi = [];

    public ShortChallengesEventSelected() { }

    public ShortChallengesEventSelected(ChallengesEventSelected data)
    {
        ie = data.isEnd;
        hi = data.heroId;
        ids = data.createIndexSlot;
        lv = data.levelMaxReach;
        rw = data.rewarded;
        rsi = data.rewardedSkinIds;
    }
}
