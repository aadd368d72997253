namespace Tavro.DesignData;

public sealed class CSVDataSurvivalMechanic
{
    public float rateDropSoul;

    /// <summary>With so many enemies on the map the run is lost.</summary>
    public int enemyOverNumber;
    public float rateSpecialMonster;
    public int timeChangeDifficult;

    public CSVDataSurvivalMechanic() { }

    public CSVDataSurvivalMechanic(TableRow row) => row.Fill(this);
}

/// <summary>What a run of survival costs.</summary>
public sealed class SurvivalPlayCondition
{
    public int staminaCost;
    public int freeTicket;
    public int soulRatioTicket;

    public SurvivalPlayCondition() { }

    public SurvivalPlayCondition(int staminaCost, int freeTicket, int soulRatioTicket)
    {
        this.staminaCost = staminaCost;
        this.freeTicket = freeTicket;
        this.soulRatioTicket = soulRatioTicket;
    }
}

/// <summary>What a run of the trick mode costs and asks for.</summary>
public sealed class TrickModePlayCondition
{
    public int staminaCost;
    public int freeTicket;
    public int soulRatioTicket;
    public float rateDropSoul;
    public int levelCondition;

    public TrickModePlayCondition() { }

    public TrickModePlayCondition(int staminaCost, int freeTicket, int soulRatioTicket, float rateDropSoul, int levelCondition)
    {
        this.staminaCost = staminaCost;
        this.freeTicket = freeTicket;
        this.soulRatioTicket = soulRatioTicket;
        this.rateDropSoul = rateDropSoul;
        this.levelCondition = levelCondition;
    }
}

/// <summary>Gold and soul for the time survived: a first prize, more with every step, and a last one.</summary>
public sealed class ServivalPrize
{
    public int minTime;
    public Vector2 minPrize;
    public int stepTime;
    public Vector2 stepPrize;
    public int maxTime;
    public Vector2 maxPrize;

    public ServivalPrize() { }

    public ServivalPrize(int minTime, float minX, float minY, int stepTime, float stepX, float stepY, int maxTime, float maxX, float maxY)
    {
        this.minTime = minTime;
        minPrize = new Vector2(minX, minY);
        this.stepTime = stepTime;
        stepPrize = new Vector2(stepX, stepY);
        this.maxTime = maxTime;
        maxPrize = new Vector2(maxX, maxY);
    }
}

/// <summary>From a moment of survival on, the difficulty is this one.</summary>
public struct DifficultSurvivalLevel
{
    public TypeLevelMap typeMap;
    public int time;
}

/// <summary>A gift for a video after a run; its range grows with every round.</summary>
public class CSVDataTrickModeVideoReward
{
    [NoColumn] public TypeResources prize;
    [NoColumn] public int id;
    public Vector2 value;
    public Vector2 valueIncrease;

    /// <summary>Its chance together with those before it.</summary>
    public float rate;

    public CSVDataTrickModeVideoReward() { }

    public CSVDataTrickModeVideoReward(TableRow row)
    {
        row.Fill(this);
        var kind = row.Text("prize").Split(':');
        if (kind.Length < 2) throw row.Wrong("prize", "it needs a kind and an id, like Resources:0");
        prize = XMathf.ParseEnum<TypeResources>(kind[0]);
        id = row.Read("prize", _ => Cells.Int(kind[1]));
        value = row.Read("value", static text => UtilityGame.ReadValVector2(text, '~'));
        valueIncrease = row.Read("valueIncrease", static text => UtilityGame.ReadValVector2(text, '~'));
    }
}

/// <summary>The same for survival, where it grows with time.</summary>
public sealed class CSVDataSurvivalVideoReward : CSVDataTrickModeVideoReward
{
    /// <summary>Seconds for one step.</summary>
    public int timeIncrease;

    public CSVDataSurvivalVideoReward() { }

    public CSVDataSurvivalVideoReward(TableRow row) : base(row) => timeIncrease = row.Int("timeIncrease");
}
