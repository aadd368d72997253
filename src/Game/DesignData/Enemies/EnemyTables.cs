namespace Tavro.DesignData;

/// <summary>An enemy's strength by level.</summary>
public sealed class DataLevelEnemy
{
    public int id;
    public DataLevelConfig dataLevel = new();
}

/// <summary>The enemies on one page of the bestiary.</summary>
public sealed class EnemyMapCollection
{
    public List<int> enemyIds = [];
}

/// <summary>What makes a special enemy special: factors on its own numbers.</summary>
public sealed class CSVDataSpecialEnemy
{
    public float specialAttack;
    public float specialDef;
    public float specialHp;
    public float specialCritRate;
    public float specialCritDamage;
    public float specialMoveSpeed;
    public float specialAttackSpeed;
    public float specialMagicResistance;
    public float specialExp;
    public float specialSize;
    public float specialGold;
    public float specialScore;

    public void LoadDataSpecialEnemy(TextAsset csv) => CSVReader.FirstRow(csv).Fill(this);
}

/// <summary>What each round of the trick mode adds to an enemy.</summary>
public sealed class StatEnemyRoundData
{
    public List<ItemStatEnemyRoundData> data = [];

    public ItemStatEnemyRoundData? GetEnemyDataById(int id) => data.Find(row => row.id == id);
}

public sealed class ItemStatEnemyRoundData
{
    public int id;
    public int atk;
    public int def;
    public int hp;

    public ItemStatEnemyRoundData() { }

    public ItemStatEnemyRoundData(TableRow row) => row.Fill(this);
}

/// <summary>When an enemy comes in survival, how many, and how it grows: every so many seconds, so much more.</summary>
public sealed class SurvivalEnemy
{
    public int id;
    public int firstSpawn;
    public int spawnFrequency;
    public int numberMonster;
    public int timeIncreaseLevel;
    public int levelIncrease;
    public int timeIncreaseAtk;
    public int atkIncrease;
    public int timeIncreaseDef;
    public int defIncrease;
    public int timeIncreaseHp;
    public int hpIncrease;
    public int timeIncreaseGold;
    public int goldIncrease;
    public int timeIncreaseExp;
    public int expIncrease;

    public SurvivalEnemy() { }

    public SurvivalEnemy(
        int id, int firstSpawn, int spawnFrequency, int numberMonster, int timeIncreaseLevel, int levelIncrease,
        int timeIncreaseAtk, int atkIncrease, int timeIncreaseDef, int defIncrease, int timeIncreaseHp, int hpIncrease,
        int timeIncreaseGold, int goldIncrease, int timeIncreaseExp, int expIncrease)
    {
        this.id = id;
        this.firstSpawn = firstSpawn;
        this.spawnFrequency = spawnFrequency;
        this.numberMonster = numberMonster;
        this.timeIncreaseLevel = timeIncreaseLevel;
        this.levelIncrease = levelIncrease;
        this.timeIncreaseAtk = timeIncreaseAtk;
        this.atkIncrease = atkIncrease;
        this.timeIncreaseDef = timeIncreaseDef;
        this.defIncrease = defIncrease;
        this.timeIncreaseHp = timeIncreaseHp;
        this.hpIncrease = hpIncrease;
        this.timeIncreaseGold = timeIncreaseGold;
        this.goldIncrease = goldIncrease;
        this.timeIncreaseExp = timeIncreaseExp;
        this.expIncrease = expIncrease;
    }
}

/// <summary>From a moment of survival on, all enemies are this much stronger and pay this much more.</summary>
public sealed class UpgradeMonsterByTime
{
    public int id;
    public int time;
    public float multiStats;
    public float multiPrize;

    public UpgradeMonsterByTime() { }

    public UpgradeMonsterByTime(TableRow row) => row.Fill(this);
}
