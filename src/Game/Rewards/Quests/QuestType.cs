namespace Tavro.Rewards;

/// <summary>What a daily quest asks for.</summary>
public enum QuestType { None, KillMonster, UpgardeItem, Craft, WatchAds, WinPVP, CompleteAll, PlayRaid, UseSkip }
