namespace Tavro.Rewards;

/// <summary>Gold that the player has earned and only has to fetch: whoever lacks some hears of it before all else.</summary>
public static class WaitingGold
{
    static UserQuestData Today => GameManager.Instance.dataAccount.questData;

    /// <summary>Where most of it lies, as the buttons at home are called; null where there is none.</summary>
    public static string? Told => new[] { ("menu_quests", Quests), ("menu_gifts", DayGift), ("menu_events", Events) }
        .Select(static place => (Button: place.Item1, Gold: place.Item2.SelectMany(static reward => reward.allItem)
            .Where(static item => item is { type: TypeResources.Resources, id: (int)TypeResourcesValue.Gold }).Sum(static item => (long)item.value)))
        .MaxBy(static place => place.Gold) is { Gold: > 0 } most
            ? UtilityGame.Text("waits_at_home", $"{UtilityGame.ConvertKMT(most.Gold)} {UtilityGame.GoldSymbol}", Localize.GetLocalizedString(most.Button))
            : null;

    static IEnumerable<ItemGroup> Quests =>
        Today.allQuestState.Where(static quest => quest.IsCanClaim).Select(static quest => quest.Row!.GetReward(Today.levelRewardQuest));

    static IEnumerable<ItemGroup> DayGift => DailyGifts.IsDue ? [DailyGifts.RewardOf(DailyGifts.Rows[DailyGifts.Collected])] : [];

    static IEnumerable<ItemGroup> Events => Enum.GetValues<LimitedEventTab>().SelectMany(static tab => tab.Owed);
}
