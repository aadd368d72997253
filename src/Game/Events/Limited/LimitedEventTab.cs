namespace Tavro.Events;

/// <summary>The events for a time, each with a tab, a remote switch and a record in the account.</summary>
public enum LimitedEventTab
{
    EventSale, EventLadder, EventWheel, EventViral, EventStage, EventLogin, EventExchange, EventLevelChallenges,
}
