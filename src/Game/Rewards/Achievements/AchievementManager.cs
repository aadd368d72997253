namespace Tavro.Rewards;

/// <summary>What the player has achieved, and what of it is still to be claimed.</summary>
public sealed class AchievementManager : SingletonMonoDontDestroy<AchievementManager>;
