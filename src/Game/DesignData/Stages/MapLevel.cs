namespace Tavro.DesignData;

/// <summary>One stage of the campaign: its enemies, its time limit and what it pays.</summary>
public sealed class MapLevel : SpawnPoint
{
    public string name = "";

    /// <summary>The place within the map, from 0; the key of the stage's saved state.</summary>
    public int stageId;

    public string nameTitleMap = "";
    public bool isBoss;

    /// <summary>An enemy of unusual strength waits here that is no boss.</summary>
    public bool isSpecial;

    public string desMap = "";
    public float rwGold;
    public float rwExp;
    public FacebookReward? shareScreenshotReward;
    public bool isCommingSoon;
    public int timeInMap;

    /// <summary>More seconds than this left earn three stars, and two below.</summary>
    public int time3Star;
    public int time2Star;

    /// <summary>The name of the music.</summary>
    public string bgAudio = "";

    public int stamina;

    /// <summary>The hero level, as players count it, that suits the stage on each difficulty, from the easiest on.</summary>
    public List<int> heroLevels = [];

    public override void LoadDataSpawnPoint(TextAsset dataMap, ObjectDataManager? objectDataManager)
    {
        onLoadSpawnPoint = () => isSpecial = true;
        base.LoadDataSpawnPoint(dataMap, objectDataManager);
    }

    public override void LoadDataPower(ObjectDataManager? objectDataManager) => LoadDataPower(TypeLevelMap.Normal, objectDataManager);
}

/// <summary>A map of the campaign with its stages in order.</summary>
public sealed class MapTotalLevel
{
    public string name = "";
    public string nameMap = "";
    public int maxStageIdUnlocked;
    public List<MapLevel> listMapState = [];
}

/// <summary>One stage of a raid.</summary>
public sealed class RaidLevel : SpawnPoint
{
    public TypeLevelMap typeMap = TypeLevelMap.Normal;
    public int timeInMap;
    public int time3Star;
    public int time2Star;

    /// <summary>The furthest map of the campaign that its enemies come from.</summary>
    public int idMap;
    public int idStage;
    public List<Item> reward = [];
    public int levelRequier;
    public int battleP;
    public string bgAudio = "";

    public override void LoadDataPower(ObjectDataManager? objectDataManager) => LoadDataPower(typeMap, objectDataManager);
}

public sealed class RaidTotalLevel
{
    public string nameMap = "";
    public List<RaidLevel> listMapState = [];
}
