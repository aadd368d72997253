namespace Tavro.Battle;

/// <summary>Who comes when, how they grow, and how many stand.</summary>
public sealed partial class ManagerSurvivalMode
{
    /// <summary>Seconds between two who come out of the queue.</summary>
    public float DelayTime = .5f;

    /// <summary>What has become of each kind, in the table's order.</summary>
    public readonly List<EnemySurvivalData> listEnemiesData = [];

    public IEnumerable<int> listIdEnemies => listEnemiesData.Select(static kind => kind.id);

    /// <summary>Who is due, by their places in that list.</summary>
    public readonly Queue<int> listEnemiesInQueue = [];

    [Live] public int enemyOverNumber;
    [Live] public float rateSpecialMonster;

    int indexNextUpgradeMonster;

    static List<SurvivalEnemy> listSurvivalEnemies => Design.listSurvivalEnemies;

    /// <summary>Each kind gets its pool when the first of it comes.</summary>
    public void SetListSpawns() => listSpawnEnemy.Clear();

    /// <summary>Nobody waits on the field when a run begins.</summary>
    public void SpawnBeforeInBattle() { }

    public void InitListIdEnemies()
    {
        listEnemiesData.Clear();
        listEnemiesData.AddRange(listSurvivalEnemies.Select(static kind => new EnemySurvivalData(kind.id)));
    }

    public void InitSkipBattle()
    {
        if (!isUsedSkip) return;
        foreach (var (state, kind) in listEnemiesData.Zip(listSurvivalEnemies)) state.CatchUp(kind, TotalTimePlay);
    }

    // ---- every second ----

    public void TimeCountOver()
    {
        CountSecond();
        ShowTime();
        UpdateEnemiesData(1);
        UpdateDifficult();
        UpdateMonterMultiStatAndRewardbyTime(TotalTimePlay);
    }

    public void UpdateEnemiesData(int deltaTime)
    {
        for (var i = 0; i < listEnemiesData.Count; i++)
            for (var due = listEnemiesData[i].Age(listSurvivalEnemies[i], deltaTime); due > 0; due--)
                listEnemiesInQueue.Enqueue(i);
    }

    public void UpdateDifficult()
    {
        foreach (var level in Design.listDataDifficultSurvivalLevel)
            if (level.time < TotalTimePlay)
                difficult = (int)level.typeMap;
    }

    /// <summary>One row a second at most, so a run that is continued late takes a few to catch up.</summary>
    public void UpdateMonterMultiStatAndRewardbyTime(int totalsecond)
    {
        if (Design.upgradeMonsterByTimeSurvival.ElementAtOrDefault(indexNextUpgradeMonster) is not { } next || next.time >= totalsecond) return;
        (BuffMultiStatsEnemy, RewardMultiEnemy) = (next.multiStats - 1, next.multiPrize);
        indexNextUpgradeMonster++;
    }

    // ---- coming and going ----

    IEnumerator<Wait> SpawnEnemies()
    {
        while (true)
        {
            if (listEnemiesInQueue.TryDequeue(out var kind)) StartRoutine(SpawnEnemy(listEnemiesData[kind]));
            yield return Wait.Seconds(DelayTime);
        }
    }

    IEnumerator<Wait> SpawnEnemy(EnemySurvivalData data)
    {
        yield return Wait.Frame;
        data.isSpecial = rateSpecialMonster > RandNumber.Random01();
        this.PostEvent(EventID.SpawnEnemySurvival, data);
    }

    public void IncreaseCountEnemies()
    {
        CountEnemiesInMap++;
        CheckLoseGame();
    }

    public void DecreaseCountEnemies() => CountEnemiesInMap--;

    public void CheckLoseGame()
    {
        if (CountEnemiesInMap < enemyOverNumber || isFinishGame) return;
        typeGameOver = TypeGameOver.EnemiesOver;
        GameOver(false);
    }
}
