namespace Tavro.Battle;

/// <summary>The maps of the campaign and of the raids, and how far the player has come.</summary>
public sealed class MapLevelManager : SingletonMonoDontDestroy<MapLevelManager>
{
    public List<MapTotalLevel> listAllMap = [];
    public List<RaidTotalLevel> listRaidMap = [];

    /// <summary>One for each map that the first battle may be fought on.</summary>
    public List<MapLevel> mapTryHeroTutorials = [];

    /// <summary>The profile's own list.</summary>
    public List<MapDataLevel> listDataMapLevel = [];

    protected override void OnWake()
    {
        var stages = DesignStore.Load<StageMaps>();
        (listAllMap, listRaidMap, mapTryHeroTutorials) = (stages.listAllMap, stages.listRaidMap, stages.mapTryHeroTutorials);
    }
}
