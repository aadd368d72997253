/*
 * Looks up campaign stars and serves the raid lists at the length that the map data asks for. The
 * list getters go through Padded, which lengthens the stored list itself, so reading can change
 * the record, and MapLevelManager.Instance has to be loaded first.
 */
namespace Tavro.Profile;

/// <summary>Stars, raid turns and the best times of the raids.</summary>
public sealed partial class DataCreatePlayer
{
    /// <summary>
    /// A map or stage without a record counts as 0 stars. The mapId must not be negative, as the
    /// check covers the upper end.
    /// </summary>
    public int GetStarStage(TypeLevelMap typeMap, int mapId, int stageId) =>
        mapId < listDataMap.Count ? listDataMap[mapId].GetStageById(typeMap, stageId)?.star ?? 0 : 0;

    /// <summary>The turns left today, raid by raid.</summary>
    public List<int> TurnRaid => Padded(turnRaid, MapLevelManager.Instance.listRaidMap.Count, UtilityGame.TURN_RAID_FREE);

    /// <summary>The turns bought today, raid by raid.</summary>
    public List<int> TurnRaidBuy => Padded(turnRaidBuy, MapLevelManager.Instance.listRaidMap.Count, 0);

    public List<int> listBestTimeGold => BestTimes(0, _listBestTimeGold);
    public List<int> listBestTimeExp => BestTimes(1, _listBestTimeExp);
    public List<int> listBestTimeItem => BestTimes(2, _listBestTimeItem);

    public List<int> GetBestTimeRaid(int raidId) => raidId switch
    {
        0 => listBestTimeGold,
        1 => listBestTimeExp,
        2 => listBestTimeItem,
        _ => [],
    };

    static List<int> BestTimes(int raidId, List<int> times)
    {
        var raids = MapLevelManager.Instance.listRaidMap;
        return Padded(times, raidId < raids.Count ? raids[raidId].listMapState.Count : 0, 0);
    }

    /// <summary>
    /// Returns the list it was given, so writes to the result reach the record. [2] padded to
    /// length 3 with 0 becomes [2, 0, 0]; a longer list is not cut.
    /// </summary>
    static List<int> Padded(List<int> list, int length, int value)
    {
        while (list.Count < length) list.Add(value);
        return list;
    }
}
