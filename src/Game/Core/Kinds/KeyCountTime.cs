namespace Tavro.Core;

/// <summary>The named countdowns of the main menu.</summary>
public enum KeyCountTime
{
    StarterPack, LimitedOffer, OnlineGift, Event_Viral, Event_Ladder, Event_Login, Event_ContinuousSpend,
    Event_Stage, Event_Wheel, EndOfDay, Event_Exchange, Event_LevelChallenges, AdvancePackage,
}

/// <summary>The clock that a countdown follows: the game server's in UTC, or the device's.</summary>
public enum TypeCountTime { Server_GMT_0, LocalTime }
