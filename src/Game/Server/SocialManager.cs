namespace Tavro.Server;

/// <summary>The platform's game service, where players sign in.</summary>
public sealed class SocialManager : SingletonMonoDontDestroy<SocialManager>;
