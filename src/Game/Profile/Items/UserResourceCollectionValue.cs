namespace Tavro.Profile;

/// <summary>The power-ups of the selected hero: a list for each way to fight that has its own.</summary>
public sealed class UserResourceCollectionValue : UserResource
{
    Dictionary<TypeMode, List<DataPowerUp>> powerUpDict = [];

    public void SetValue(Dictionary<TypeMode, List<DataPowerUp>> lists)
    {
        powerUpDict = lists;
        foreach (var list in lists.Values)
            while (list.Count < UtilityGame.listNamePowerUp.Length)
                list.Add(new DataPowerUp());
    }

    /// <summary>The list of the mode being played; a mode without one uses the campaign's.</summary>
    public List<DataPowerUp> CollectionsValue
    {
        get
        {
            if (powerUpDict.TryGetValue(ModeManager.Instance.CurrentModePlay, out var list)) return list;
            if (powerUpDict.TryGetValue(TypeMode.PVEMode, out list)) return list;
            return powerUpDict[TypeMode.PVEMode] = [];
        }
    }

    public override long GetValue(int id) => Find(id)?.total ?? 0;

    public override void AddValue(int id, long amount)
    {
        if (Find(id) is { } powerUp) powerUp.total += (int)amount;
    }

    public override void SubValue(int id, long amount)
    {
        if (Find(id) is { } powerUp) powerUp.total = (int)Math.Max(powerUp.total - amount, 0);
    }

    DataPowerUp? Find(int id) => CollectionsValue.ElementAtOrDefault(id);

    public void AddAll(TypeMode mode, long amount)
    {
        foreach (var powerUp in powerUpDict[mode]) powerUp.total += (int)amount;
    }
}
