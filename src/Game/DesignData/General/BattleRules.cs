namespace Tavro.DesignData;

/// <summary>What a new player starts with.</summary>
public sealed class CSVDataCreateplayer
{
    public int gold;
    public int soul;
    public int skip;
    public int stamina;
    public int betUnlockLevel;

    /// <summary>The chance that a beaten enemy leaves a potion.</summary>
    [Column("rateDropSoulSurvival")] public float rateDropPotion;

    public CSVDataCreateplayer() { }

    public CSVDataCreateplayer(TableRow row) => row.Fill(this);
}

/// <summary>How much stronger enemies are at a difficulty, and how much more they pay.</summary>
public sealed class DataGameDifficult
{
    public string difficult = "";

    /// <summary>In the campaign no enemy is weaker than one of this level, counted from 0.</summary>
    public int leastLevel;
    public float damage;

    /// <summary>A hard blow costs at most so many times what its power says.</summary>
    public float hardBlow = 1;
    public float def;
    public float hp;

    /// <summary>Added, not multiplied.</summary>
    public float moveSpeed;
    public float attackSpeed;
    public float critDamage;
    public float critRate;
    public float gold;
    public float exp;
    public float score;
    public float bonusGold;
    public float bonusExp;

    public DataGameDifficult() { }

    public DataGameDifficult(TableRow row) => row.Fill(this);
}

public sealed class CSVDataPotionInGame
{
    public string type = "";
    public int id;
    public float percent;

    /// <summary>In seconds.</summary>
    public int duration;

    /// <summary>Its chance together with those before it.</summary>
    public float rateDrop;

    public CSVDataPotionInGame() { }

    public CSVDataPotionInGame(TableRow row) => row.Fill(this);
}

/// <summary>The strength and the price of each power-up on one stage.</summary>
public sealed class CSVDataPowerUp
{
    public int levelMap;
    public float percentHP;
    public float percentDamage;
    public float percentDef;
    public float percentSpeed;
    public int priceHP;
    public int priceDamage;
    public int priceDef;
    public int priceSpeed;

    public CSVDataPowerUp() { }

    public CSVDataPowerUp(TableRow row) => row.Fill(this);
}

/// <summary>What getting up again costs on one stage, and in which currency.</summary>
public sealed class CSVDataRevivePrice
{
    public int level;
    public int gameOverRevive;
    public string valueGameOver = "";
    public int timeOverRevive;
    public string valueTimeOver = "";

    public CSVDataRevivePrice() { }

    public CSVDataRevivePrice(TableRow row) => row.Fill(this);
}

/// <summary>The health and the seconds that getting up again brings.</summary>
public sealed class CSVDataReviveValue
{
    public float gameOverPercentHpRevive;
    public int gameOverTimeRevive;
    public float timeOverPercentHpRevive;
    public int timeOverTimeRevive;

    public CSVDataReviveValue() { }

    public CSVDataReviveValue(TableRow row) => row.Fill(this);
}

/// <summary>The gift for a video after a stage: gold, soul or stamina.</summary>
public sealed class CSVDataVideoRewardInGame
{
    public int level;
    public List<ItemRangeAndRate> itemRangeAndRates = [];

    public CSVDataVideoRewardInGame() { }

    public CSVDataVideoRewardInGame(TableRow row)
    {
        row.Fill(this);
        Add(row, "gold", TypeResourcesValue.Gold);
        Add(row, "soul", TypeResourcesValue.Soul);
        Add(row, "stamina", TypeResourcesValue.Stamina);
        RateItem.AddUp(itemRangeAndRates, static entry => entry.rate, static (entry, share) => entry.rate = share);
    }

    void Add(TableRow row, string word, TypeResourcesValue currency)
    {
        var range = new ItemRange { id = (int)currency, valueRange = new ValueDuo(row.Int(word + "RewardMin"), row.Int(word + "RewardMax")) };
        itemRangeAndRates.Add(new ItemRangeAndRate(range, row.Float(word + "RewardRate")));
    }
}
