namespace Tavro.DevTools;

/// <summary>Shows developers which preferences there are and what they hold.</summary>
public sealed class PlayerPrefManager : SingletonMonoDontDestroy<PlayerPrefManager>;
