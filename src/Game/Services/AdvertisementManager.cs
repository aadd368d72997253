namespace Tavro.Services;

/// <summary>The door to the networks that adverts come from.</summary>
public sealed class AdvertisementManager : SingletonMonoDontDestroy<AdvertisementManager>;
