/*
 * Fills the campaign, raid and tutorial stages from design texts. LoadLevelBonusData writes times,
 * star limits, pay and costs into stages that exist, and skips rows that have none. The spawn
 * loaders hand each stage its wave text and, except for the tutorial, have its power worked out.
 * LoadAllRaidDataSpawn is the one that adds missing raid stages, while the maps and raids
 * themselves must be in their lists beforehand.
 */
namespace Tavro.DesignData;

/// <summary>How the stages come from their texts. The build does this; the running game only reads the result.</summary>
public sealed partial class StageMaps
{
    /// <summary>Gives the stages that are there already what their rows say.</summary>
    public void LoadLevelBonusData(TextAsset dataAssetBonus, TextAsset dataAssetBonusRaid, IReadOnlyCollection<string> listAudioMap)
    {
        // Campaign rows are matched by their order alone, so taking out or inserting a row moves
        // the values of all later stages. Lines that CSVReader skips don't count.
        var index = 0;
        foreach (var row in CSVReader.Read(dataAssetBonus))
            EditDataBonusMap(index++, row.Int("timeOfLevel"), row.Int("time3Stars"), row.Int("time2Stars"),
                row.Float("goldBonus"), row.Float("expBonus"), row.Int("staminaCost"));
        foreach (var row in CSVReader.Read(dataAssetBonusRaid))
            EditDataBonusRaid(row.Int("id"), row.Int("idStage"), row.Int("timeOfLevel"), row.Int("time3Stars"), row.Int("time2Stars"),
                row.Member<TypeLevelMap>("typeMap"), row.Int("idMap"), GetAudioMap(listAudioMap, row.Text("sound")),
                row.Int("levelRequier"), row.Int("battlePoint"), row.Items("reward"));
    }

    /// <param name="index">The place of the stage in running order.</param>
    public void EditDataBonusMap(int index, int timeInMap, int bstar3, int bstar2, float bonusGold, float bonusExp, int staminaCost)
    {
        // If a map had ten stages, index 23 would be map 2, stage 3, both counted from 0.
        var (map, stage) = (index / UtilityGame.MAX_STAGE_IN_MAP, index % UtilityGame.MAX_STAGE_IN_MAP);
        if (map >= listAllMap.Count || stage >= listAllMap[map].listMapState.Count) return;
        var level = listAllMap[map].listMapState[stage];
        level.stageId = stage;
        // Names count from 1 and stageId from 0, so stage 0 is called "Stage1".
        level.name = "Stage" + (stage + 1);
        level.timeInMap = timeInMap;
        level.time3Star = bstar3;
        level.time2Star = bstar2;
        level.rwExp = bonusExp;
        level.rwGold = bonusGold;
        level.stamina = staminaCost;
        // The last place of a map is its boss stage; no column says so.
        level.isBoss = stage == UtilityGame.MAX_STAGE_IN_MAP - 1;
    }

    public void EditDataBonusRaid(
        int id, int idStage, int timeInMap, int bstar3, int bstar2, TypeLevelMap typeMap, int idMap, string bgAudio,
        int levelRequier, int battlePoint, List<Item> reward)
    {
        // Raid rows name their place themselves, by id and idStage from 0, so unlike campaign rows
        // they may stand in any order.
        if (id >= listRaidMap.Count || idStage >= listRaidMap[id].listMapState.Count) return;
        var level = listRaidMap[id].listMapState[idStage];
        level.idStage = idStage;
        level.timeInMap = timeInMap;
        level.time3Star = bstar3;
        level.time2Star = bstar2;
        level.typeMap = typeMap;
        level.idMap = idMap;
        level.bgAudio = bgAudio;
        level.levelRequier = levelRequier;
        level.battleP = battlePoint;
        level.reward = reward;
    }

    static string GetAudioMap(IReadOnlyCollection<string> listAudioClip, string name)
    {
        // An unknown sound is logged and becomes an empty name, so one wrong cell doesn't stop the
        // import.
        if (listAudioClip.Contains(name)) return name;
        Log.Error("Name can't be found: " + name);
        return "";
    }

    /// <summary>One text of waves for each stage, by map.</summary>
    public void LoadAllMapDataSpawn(IReadOnlyList<SCVList> dataAllmap, ObjectDataManager objectDataManager)
    {
        // Nothing is added here: a text without a map and stage in listAllMap ends in an
        // out-of-range exception.
        for (var map = 0; map < dataAllmap.Count; map++)
            for (var stage = 0; stage < dataAllmap[map].data.Count; stage++)
                Load(listAllMap[map].listMapState[stage], dataAllmap[map].data[stage], objectDataManager);
    }

    /// <summary>The raids have as many stages as texts.</summary>
    public void LoadAllRaidDataSpawn(IReadOnlyList<SCVList> dataAllmap, ObjectDataManager objectDataManager)
    {
        for (var raid = 0; raid < dataAllmap.Count; raid++)
        {
            var stages = listRaidMap[raid].listMapState;
            while (stages.Count < dataAllmap[raid].data.Count) stages.Add(new RaidLevel());
            for (var stage = 0; stage < dataAllmap[raid].data.Count; stage++)
            {
                // The power is worked out with the typeMap that the stage has at this moment,
                // which is Normal for one just added.
                Load(stages[stage], dataAllmap[raid].data[stage], objectDataManager);
                Log.Info(UtilityGame.Format("Power_{0}{1}_{2}", listRaidMap[raid].nameMap, stage + 1, stages[stage].power));
            }
        }
    }

    public void LoadMapDataSpawnTryHeroTutorial(IReadOnlyList<TextAsset> dataMaps)
    {
        mapTryHeroTutorials = [.. dataMaps.Select(static _ => new MapLevel())];
        // There is no ObjectDataManager here, and LoadDataPower isn't called as it is in Load.
        for (var map = 0; map < dataMaps.Count; map++) mapTryHeroTutorials[map].LoadDataSpawnPoint(dataMaps[map], null);
    }

    /// <summary>
    /// Both calls are virtual: a MapLevel is rated for Normal, a RaidLevel for its own typeMap.
    /// </summary>
    static void Load(SpawnPoint stage, TextAsset waves, ObjectDataManager objectDataManager)
    {
        stage.LoadDataSpawnPoint(waves, objectDataManager);
        stage.LoadDataPower(objectDataManager);
    }
}
