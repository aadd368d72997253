namespace Tavro.Rewards;

/// <summary>
/// Real money, counted twice: in dollars by the list prices, and in the player's own money by what the store took.
/// The second decides the membership. Nothing here is held in memory, so a backup that was brought back counts at once.
/// </summary>
public sealed partial class GameCounter
{
    const string KeySpentMoney = "SpentMoneyCounterData";
    const string KeyLastPremiumLevel = "LastPremiumLevel";
    const string KeyBoughtToday = "BuyItemPremiumUser";

    static List<AccumulateSpendData> Tiers => ObjectDataManager.Instance.listAccumulateSpendData;

    // ---- dollars ----

    [Live]
    public float SpentMoney
    {
        get => RecordStore.Read<SpentMoneyCounter>(KeySpentMoney)?.spentMoney ?? 0;
        set => Store(KeySpentMoney, new SpentMoneyCounter { spentMoney = value });
    }

    public void AddSpendMoney(float value) => SpentMoney = Math.Min(SpentMoney + value, float.MaxValue);

    /// <summary>
    /// Earlier versions counted dollars only. They become the player's own money by the price of the highest tier that
    /// they reach; while the store has not told that price, this is left for the next time.
    /// </summary>
    public void LoadSpentMoneyCounterData()
    {
        var dollars = SpentMoney;
        if (dollars <= 0 || Manager.dataPlayerCreated.accumulateSpendLocal != 0) return;
        if (Tiers.FindLast(tier => tier.require <= dollars) is not { require: > 0 } reached) return;
        Manager.dataPlayerCreated.accumulateSpendLocal = reached.StorePrice * (dollars / reached.require);
        Manager.SaveDataPlayerCreated();
    }

    // ---- the player's own money ----

    /// <summary>Adds what the store took for a purchase.</summary>
    public void AddSpendLocalMoney(float value)
    {
        Manager.dataAccount.firstpurchaseData.IsShow = false;
        // Heroes are sold before the first menu of a run has looked at the calendar, and what was paid last time is handed over.
        if (!Manager.isEndNoelEvent || !ObjectDataManager.Instance.seasonNoel.IsOver) Manager.dataPlayerCreated.accumulateSpendLocalEvent += value;
        AddLocal(value);
    }

    /// <summary>A gift code may count as spending, measured in the product that costs about a dollar. It is no first purchase.</summary>
    public void AddSpendLocalMoneyWithGifeCode(float value) =>
        AddLocal((float)IAPManager.Instance.GetPriceById(IAPManager.kProductIDNonConsumableNoAds) * value);

    void AddLocal(float amount) => Manager.InOneSave(() =>
    {
        Manager.dataPlayerCreated.accumulateSpendLocal += amount;
        Manager.SaveDataPlayerCreated();
        this.PostEvent(EventID.SpendMoney, amount);
    });

    // ---- membership ----

    public int GetAccumulateSpentLevel() => GetAccumulateSpentLevel(Manager.dataPlayerCreated.accumulateSpendLocal);

    /// <summary>The number of the highest tier that this much reaches, from 1; 0 for none.</summary>
    public int GetAccumulateSpentLevel(float accumulateSpendLocal) => 1 + Tiers.FindLastIndex(tier => tier.IsReachedBy(accumulateSpendLocal));

    /// <summary>The highest tier of membership that was announced.</summary>
    [Live]
    public TypePremiumUser LastPremiumUser
    {
        get => (TypePremiumUser)Preferences.GetInt(KeyLastPremiumLevel);
        set => Preferences.SetInt(KeyLastPremiumLevel, (int)value);
    }

    /// <summary>The ids of the members' daily packages that were bought today.</summary>
    [Live]
    public List<int> BoughtToday
    {
        get => RecordStore.Read<BuyItemPremiumUserData>(KeyBoughtToday)?.listId ?? [];
        set => Store(KeyBoughtToday, new BuyItemPremiumUserData { listId = value });
    }

    public void AddBuyItemPremiumUserData(int id) => BoughtToday = [.. BoughtToday, id];

    /// <summary>Whether this package may still be bought today.</summary>
    public bool IsValidBuyItemPremiumUserData(int id) => !BoughtToday.Contains(id);

    public void ResetBuyItemPremiumUser() => BoughtToday = [];
}
