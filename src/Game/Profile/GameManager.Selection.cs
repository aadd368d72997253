namespace Tavro.Profile;

public sealed partial class GameManager
{
    /// <summary>The class of the hero that plays.</summary>
    public int selectedHeroId;

    public Services.RemoteConfigValue? remoteConfigvalue;
}
