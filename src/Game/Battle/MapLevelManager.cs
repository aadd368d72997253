namespace Tavro.Battle;

/// <summary>The maps of the campaign and of the raids, and how far the player has come.</summary>
public sealed class MapLevelManager : SingletonMonoDontDestroy<MapLevelManager>
{
    public List<MapTotalLevel> listAllMap = [];
    public List<RaidTotalLevel> listRaidMap = [];

    /// <summary>The profile's own list.</summary>
    public List<MapDataLevel> listDataMapLevel = [];
}
