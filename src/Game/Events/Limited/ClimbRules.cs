namespace Tavro.Events;

/// <summary>Who may take the level challenge, how far they have come, and what it gives them.</summary>
public static class ClimbRules
{
    static GameManager Manager => GameManager.Instance;
    static UserDataEventLevelChallenges Challenges => Manager.dataAccount.dataEventLevelChallenges;

    public static List<EventLevelChallengesRewardData> StepsOf(int heroId) =>
        ObjectDataManager.Instance.allDataEventLevelChallenges.ElementAtOrDefault(heroId)?.dataEvent ?? [];

    /// <summary>The hero who is being played stands below the first step of their class.</summary>
    public static bool IsHeroNew => StepsOf(Manager.selectedHeroId) is [var first, ..] && Manager.HeroLv.UILevel < first.levelRequired;

    /// <summary>A step can be claimed, or the hero who is being played could set out now: a chance that passes with their first levels.</summary>
    public static bool Gives => IsHeroNew && CanChallenge(Manager.selectedHeroId)
        || Challenges.GetCurrentData() is { } climb && Manager.GetDataCreatePlayerInfo(climb.createIndexSlot) is not null
        && StepsOf(climb.heroId).Exists(step => step.levelRequired <= GetLevelCurrentChalenge(climb) && !climb.rewarded.Contains(step.id));

    /// <summary>As the player reads it. What a deleted hero has reached stays; a climb that is over counts for nothing.</summary>
    public static int GetLevelCurrentChalenge(ChallengesEventSelected? entry) => entry is { isEnd: false }
        ? Math.Max(Manager.GetDataCreatePlayerInfo(entry.createIndexSlot)?.dataPlayer is { } hero ? LevelBase.Displayed(hero.Level) : 0, entry.levelMaxReach)
        : 0;

    /// <summary>A class that has not climbed yet, while no other does; or the one that climbs, if its hero was deleted.</summary>
    public static bool CanChallenge(int heroId) => Challenges.GetCurrentData() is { } running
        ? running.heroId == heroId && Manager.GetDataCreatePlayerInfo(running.createIndexSlot) is null
        : Challenges.GetEventData(heroId) is null;

    /// <summary>What a step of the climb shows and gives: something else in the place of a costume that the player has from elsewhere.</summary>
    public static ItemGroup Rewards(this EventLevelChallengesRewardData step, ChallengesEventSelected? dataUser) =>
        step.overrideSkin is not { } instead || dataUser?.rewardedSkinIds.Contains(step.id) == true
            ? step.rewards
            : new ItemGroup { allItem = step.rewards.allItem.ConvertAll(item => item.IsOwnedCostume() ? instead : item) };
}
