namespace Tavro.DesignData;

/// <summary>An enemy's strength by level, one table for each of its states: a rider thrown off his mount has a second one.</summary>
public sealed class DataLevelConfig
{
    public string name = "";
    public List<DataStateConfig> dataState = [];

    public float GetPower(int level, bool isSpecial, TypeLevelMap typeMap, ObjectDataManager objectDataManager)
    {
        if (dataState.Count > 0 && level < dataState[0].dataLevel.Count)
            return dataState.Sum(state => state.dataLevel[level].GetPower(isSpecial, typeMap, objectDataManager));
        Log.Error(UtilityGame.Format("null Level {0} 0n data {1}", level, name));
        return 0;
    }
}

public sealed class DataStateConfig
{
    public List<DataLevel> dataLevel = [];
}
