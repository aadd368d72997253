namespace Tavro.Battle;

/// <summary>
/// Carries a battle from the screen that prepares it to the scene where it is fought, and a few answers back. Whoever
/// prepares a battle calls one of the saving operations right before the change of scene.
/// </summary>
public sealed partial class DataSceneManager : SingletonMonoDontDestroy<DataSceneManager>
{
    // Set by the manager's template.
    public SceneObject? mapTryHero;

    /// <summary>The way to fight is <see cref="ModeManager"/>'s to know; this stays as it is.</summary>
    public TypeMode typeMode = TypeMode.None;

    // ---- where and how ----

    public TypeLevelMap typeLevelMap;
    public int mapId;
    public int stageId;

    /// <summary>Where the player wants to fight next, if he has not just gone on. The main menu forgets it when it has led him there.</summary>
    public (TypeLevelMap Difficulty, int Map, int Stage)? chosenStage;

    /// <summary>The map that <see cref="map"/> is of.</summary>
    public int currentMapId = -1;

    /// <summary>Null where the map has no template.</summary>
    public SceneObject? map;

    public int typeMap;
    public bool isSkipTrickMode;

    // ---- who ----

    public DataPlayerInGamePlay? dataPlayer;
    public string namePlayer = "";

    /// <summary>In seconds.</summary>
    public int bestTimeSurvival;

    public DataPlayerInGamePlay? dataEnemy;
    public string nameEnemy = "";
    public int levelEnemy;
    public int goldBet, soulBet;

    // ---- with what, and for what ----

    /// <summary>The power-ups taken along, by their places in the list of all.</summary>
    public List<int> dataPowerUp = [];

    public bool isPowerUpVideo;
    public int ratioExp;
    public int ratioGold;
    public float rateDropEventCoin;

    protected override void OnWake()
    {
        className = "SceneDataManager";
        trials = DesignStore.Load<TrialHeroes>();
    }

    // ---- preparing ----

    public void SaveDataPVE(TypeLevelMap typeLevelMap, int mapId, int stageId, bool watchedVideo, int ratioGold, int ratioExp, float rateDropEventCoin)
    {
        SaveStage(typeLevelMap, mapId, stageId);
        SaveReward(ratioGold, ratioExp, rateDropEventCoin);
        SetPowerUps([.. UtilityGame.listNamePowerUp.Select(_ => watchedVideo)]);
        LoadMapPVE(mapId);
        TrackingAccessories();
    }

    public void SaveDataRaid(TypeLevelMap typeLevelMap, int mapId, int stageId, int ratioGold, int ratioExp, float rateDropEventCoin)
    {
        SaveStage(typeLevelMap, mapId, stageId);
        SaveReward(ratioGold, ratioExp, rateDropEventCoin);
        SetPowerUps([]);
        LoadMapRaid(mapId);
    }

    public void SaveDataSurvival(bool[] powerUps, int ratioGold, int ratioExp, float rateDropEventCoin)
    {
        SaveReward(ratioGold, ratioExp, rateDropEventCoin);
        bestTimeSurvival = UtilityGame.ConvertSecond(GameManager.Instance.currentDataPlayer.timeBestSurvival);
        SetPowerUps(powerUps);
    }

    public void SaveDataTrickMode(bool[] powerUps, int ratioGold, int ratioExp, float rateDropEventCoin)
    {
        SaveReward(ratioGold, ratioExp, rateDropEventCoin);
        SetPowerUps(powerUps);
    }

    /// <summary>For the arena and the ladder.</summary>
    public void SaveDataPVP(int typeMap, DataPlayerInGamePlay dataEnemy)
    {
        mapId = typeMap;
        this.dataEnemy = dataEnemy;
        namePlayer = GameManager.Instance.currentDataPlayer.namePVP;
        dataPlayer = GameManager.Instance.GetDataPlayerInGamePlay();
        TrackingAccessories();
    }

    void SaveStage(TypeLevelMap difficulty, int map, int stage) => (typeLevelMap, mapId, stageId) = (difficulty, map, stage);

    void SaveReward(int gold, int exp, float eventCoin)
    {
        (ratioGold, ratioExp, rateDropEventCoin) = (gold, exp, eventCoin);
        dataPlayer = GameManager.Instance.GetDataPlayerInGamePlay();
    }

    public void SetPowerUps(bool[] powerUps)
    {
        dataPowerUp.Clear();
        for (var i = 0; i < powerUps.Length; i++)
            if (powerUps[i])
                dataPowerUp.Add(i);
    }

    static string PathOfMap(int mapId) => "Map/PVE/Map" + mapId;

    public static SceneObject FindMapPVE(int mapId) => Templates.Current.Get(PathOfMap(mapId));

    public void LoadMapPVE(int mapId) => (currentMapId, map) = (mapId, Templates.Current.Find(PathOfMap(mapId)));

    public void LoadMapRaid(int mapId) => (currentMapId, map) = (mapId, Templates.Current.Find("Map/Raid/Map" + mapId));

    /// <summary>Tells which accessories are taken into which kind of battle.</summary>
    void TrackingAccessories()
    {
        if (dataPlayer is not { al: var worn }) return;
        for (var i = 0; i + 1 < worn.Count; i += 2)
            if (worn[i] >= 0)
                AnalyticManager.LogEventUserBehaviour(
                    FireBaseManager.EventUseAccessoriesByMode, ModeManager.Instance.CurrentModePlay, worn[i], worn[i + 1]);
    }
}
