namespace Tavro.Rewards;

/// <summary>Counts what is played, spent and paid.</summary>
public sealed class GameCounter : SingletonMonoDontDestroy<GameCounter>
{
    const string KeySpentMoney = "SpentMoneyCounterData";
    const string KeyLastPremiumLevel = "LastPremiumLevel";

    static GameManager Manager => GameManager.Instance;

    /// <summary>Starts the clock that runs as long as the game.</summary>
    public override void Init() => Object.GetOrAdd<CountTimeOnlineGame>().Init();

    /// <summary>By the device's own clock; now, where nobody has noted it yet.</summary>
    public DateTime FirstPlayTime
    {
        get
        {
            if (DateTime.TryParse(Preferences.GetString(UtilityGame.FirstPlayGameTime), out var time)) return time;
            return FirstPlayTime = UtilityGame.TimeDeviceNow;
        }
        set => Preferences.SetString(UtilityGame.FirstPlayGameTime, value.ToString());
    }

    /// <summary>A hero on trial has counters that nobody keeps.</summary>
    public AllTimeCounterData allTimeCounterData =>
        Manager.isTryingHero ? new AllTimeCounterData() : Manager.dataAccount.achievementData.allTimeCounterData;

    /// <summary>Dollars by the list prices of what was bought.</summary>
    public float SpentMoney
    {
        get => RecordStore.Read<SpentMoneyCounter>(KeySpentMoney)?.spentMoney ?? 0;
        set => Preferences.SetString(KeySpentMoney, Json.Write(new SpentMoneyCounter { spentMoney = value }));
    }

    /// <summary>The highest tier of membership that was announced.</summary>
    public TypePremiumUser LastPremiumUser
    {
        get => (TypePremiumUser)Preferences.GetInt(KeyLastPremiumLevel);
        set => Preferences.SetInt(KeyLastPremiumLevel, (int)value);
    }

    public void AddUsedResourceAmount(TypeResourcesValue type, int amount)
    {
        if (type == TypeResourcesValue.Soul)
        {
            var counters = allTimeCounterData;
            counters.SpenedSoul = ValueChecking.CheckedAdd(counters.SpenedSoul, amount);
            Manager.SaveDataAccount();
        }
        this.PostEvent(EventID.UpdateAchievementProcess);
    }

    public void AddSpendMoney(float value) => SpentMoney = Math.Min(SpentMoney + value, float.MaxValue);

    /// <summary>Adds what the store took, in the player's own money; the membership follows from it.</summary>
    public void AddSpendLocalMoney(float value)
    {
        Manager.dataPlayerCreated.accumulateSpendLocal += value;
        Manager.dataAccount.firstpurchaseData.IsShow = false;
        Manager.SaveDataPlayerCreated();
        this.PostEvent(EventID.SpendMoney, value);
    }

    public int GetAccumulateSpentLevel() => GetAccumulateSpentLevel(Manager.dataPlayerCreated.accumulateSpendLocal);

    /// <summary>How many thresholds of spending are reached; each has its price in the player's money once the store has told it.</summary>
    public int GetAccumulateSpentLevel(float accumulateSpendLocal) =>
        1 + ObjectDataManager.Instance.listAccumulateSpendData.FindLastIndex(
            row => Preferences.GetFloat(row.keyIap, row.require) <= accumulateSpendLocal);

    sealed class SpentMoneyCounter
    {
        public float spentMoney;
    }
}
