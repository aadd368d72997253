namespace Tavro.Enemies;

/// <summary>How strong an enemy is in this life, and what it pays.</summary>
public partial class EnemyController
{
    const int BossScore = 3, SpecialGrowth = 3;

    /// <summary>What marks a special enemy.</summary>
    public SceneObject? effectSpec;

    [Live] public SceneObject? animSpec;
    [Live] public int coin_drop;

    /// <summary>So many have been beaten before this one: a rider fights on where his mount has fallen.</summary>
    [Live] public int shapesLost;

    /// <summary>He stands at the end of the very first battle.</summary>
    public bool IsFirstBoss => isBoss && !isSpecial && DataSceneManager.Instance.isTutorialTryHero;

    /// <summary>So often he has to be beaten.</summary>
    public int Shapes => Math.Max(dataLevelConfig?.dataState.Count ?? 1, 1);

    public StatEnemyController statEnemy => (StatEnemyController)stat;

    public override void InitLevel() => _level = new EnemyLevel(dataLevel);

    public override void UpdateInfo()
    {
        if (isChild && controlerParent is { } whole)
        {
            stat = new StatEnemyController(this);
            statEnemy.InitStats(whole);
            coin_drop = whole.coin_drop;
            return;
        }
        var (mode, row, way) = (ManagerModeBase.Instance, RowOf(Level.Lv), ModeManager.Instance.CurrentModePlay);
        var difficulty = mode.GetGameDifficult();
        if (IsFirstBoss) TakeTutorialConfig();
        stat = new StatEnemyController(this);
        // He pays for his own level, and fights like those of a later stage.
        statEnemy.InitStats(way == TypeMode.PVEMode ? RowOf(Math.Max(Level.Lv, difficulty.leastLevel)) : row, difficulty);
        if (way is TypeMode.PVEMode or TypeMode.SurvivalMode) statEnemy.NeftStats(mode.BuffMultiStatsEnemy);
        var exp = row.NextExp * difficulty.exp;
        coin_drop = (int)(RandNumber.Random(row.coinDrop.X, row.coinDrop.Y) * mode.GetGameDifficultReward().gold);
        if (isSpecial)
        {
            var special = ObjectDataManager.Instance.dataSpecialEnemy;
            exp *= special.specialExp;
            coin_drop = (int)((int)(coin_drop * special.specialGold) * special.specialGold); // Twice, and the table counts on it.
        }
        LookLikeGiant(isSpecial && !isBoss);
        ChildPart?.UpdateInfo();
        coin_drop = (int)(coin_drop * mode.RewardMultiEnemy);
        Level.SetCurrentExp(exp * mode.RewardMultiEnemy);
    }

    /// <summary>What survival has added by now.</summary>
    public void UpdateSurvivalInfo(float atkIncrease, float defIncrease, float hpIncrease, int gold, int exp)
    {
        var ratio = isSpecial ? SpecialGrowth : 1;
        coin_drop += ratio * gold;
        Level.SetCurrentExp(Level.ExpCurrent + ratio * exp);
        statEnemy.UpdateSurvivalInfo(atkIncrease, defIncrease, hpIncrease, ratio);
    }

    public int GetScore() => ManagerModeBase.Instance.GetScoreEnemy(ObjectDataManager.Instance.listEnemiesScore[id]) * (isBoss ? BossScore : 1);

    /// <summary>Into how many coins its gold is split.</summary>
    public Vector2 GetRangeDropCoin() => isBoss ? new(10, 20) : isSpecial ? new(5, 10) : new(3, 5);

    DataLevel RowOf(int level)
    {
        if (level < dataLevel.Count) return dataLevel[level];
        Log.Warning($"Enemy {id} has no level {level} and fights with its last one.");
        return dataLevel[^1];
    }

    /// <summary>Its present table stays; a second shape takes its own from here.</summary>
    void TakeTutorialConfig()
    {
        var configs = ObjectDataManager.Instance.dataBossTutorials;
        var chosen = GameManager.Instance.remoteConfigvalue?.IndexMapTutorials ?? 0;
        if (configs.Count > 0) dataLevelConfig = configs[Math.Clamp(chosen, 0, configs.Count - 1)];
    }

    void LookLikeGiant(bool giant)
    {
        Object.LocalScale = rootScale * (giant ? ObjectDataManager.Instance.dataSpecialEnemy.specialSize : 1);
        if (giant) animSpec ??= effectSpec?.Copy(transRoot ?? Object);
        animSpec?.Active = giant;
    }
}
