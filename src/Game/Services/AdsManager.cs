namespace Tavro.Services;

/// <summary>Decides whether and when a video or an advert is shown.</summary>
public sealed class AdsManager : SingletonMonoDontDestroy<AdsManager>;
