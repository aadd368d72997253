using R3;

namespace Tavro.Battle;

/// <summary>What the hero has gathered. It is the battle's until <see cref="SaveBonusPlayer"/>.</summary>
public abstract partial class ManagerModeBase
{
    /// <summary>What the end of the battle pays on top.</summary>
    [Live] public int bonusGold, bonusSoul, bonusEXP;

    [Live] public int ratioGold = 1, ratioExp = 1;
    [Live] public float getEXP;

    /// <summary>How many of which thing, in the order in which they were found.</summary>
    public readonly Dictionary<TypeResources, Dictionary<int, int>> resourceAccessory = [];

    protected PendingPay? paid;

    /// <summary>The part of a point that the next enemy makes whole.</summary>
    float restOfExp;

    public Dictionary<TypeResourcesValue, ReactiveProperty<int>> ResourcesCommon { get; } = [];

    public int goldEndGame => GetValueResourcesCommon(TypeResourcesValue.Gold);
    public int gemEndGame => GetValueResourcesCommon(TypeResourcesValue.Soul);
    public int expEndGame => (int)getEXP;

    /// <summary>The bonus as it stands now.</summary>
    protected virtual (int Gold, int Soul, int Exp) Bonus => (bonusGold, bonusSoul, bonusEXP);

    /// <summary>All that the battle pays if it ends now.</summary>
    protected List<Item> Gains =>
    [
        .. Findings, Item.Gold(ValueChecking.CheckedAdd(goldEndGame, Bonus.Gold)), Item.Soul(ValueChecking.CheckedAdd(gemEndGame, Bonus.Soul)),
    ];

    /// <summary>All but gold and soul. The hero's own bonus counts on the one of experience, too.</summary>
    protected List<Item> Findings =>
    [
        .. Loot.Items(resourceAccessory), Item.Of(TypeResourcesValue.EventCoin, GetValueResourcesCommon(TypeResourcesValue.EventCoin)),
        Item.Of(TypeResourcesValue.EXP, WholePoints(Bonus.Exp)),
    ];

    public void SetRatioResources(int ratioGold, int ratioExp) => (this.ratioGold, this.ratioExp) = (ratioGold, ratioExp);

    // ---- gathering ----

    public int GetValueResourcesCommon(TypeResourcesValue type) => ResourcesCommon.GetValueOrDefault(type)?.Value ?? 0;

    public void AddValueResourcesCommon(TypeResourcesValue type, int value)
    {
        if (isSettled) return;
        if (!ResourcesCommon.TryGetValue(type, out var amount))
        {
            ResourcesCommon[type] = amount = new ReactiveProperty<int>().AddTo(this);
            if (type == TypeResourcesValue.EventCoin) amount.Subscribe(SetEventCoin);
        }
        amount.Value = ValueChecking.CheckedAdd(amount.Value, value);
        KeepLateFinds();
    }

    public void AddAccessory(TypeResources typeResource, int itemId, int quantity)
    {
        if (isSettled) return;
        Loot.Add(resourceAccessory, typeResource, itemId, quantity);
        KeepLateFinds();
    }

    /// <summary>The hero goes on gathering through the ending.</summary>
    void KeepLateFinds()
    {
        if (isFinishGame) KeepOutcome();
    }

    /// <param name="valueExp">Before the hero's own bonus.</param>
    /// <param name="growExp">Whether it counts as gathered in the result.</param>
    /// <returns>The whole points that the hero got.</returns>
    public int AddExpToPlayer(float valueExp, bool growExp)
    {
        if (isSettled) return 0;
        var exp = WholePoints(valueExp);
        restOfExp += WithOwnBonus(valueExp) - exp;
        mController.Level.ModifyExp(exp);
        SetEXPPlayer(mController.Level.GetPercentExp(), mController.isEnemy);
        if (growExp) GrowEXPGet(exp);
        KeepLateFinds();
        return exp;
    }

    float WithOwnBonus(float exp) => exp + HeroStat.addExpRecieve.GetFinalExp(exp);

    /// <summary>The sum of many shares may lack a hair of the whole point.</summary>
    int WholePoints(float valueExp) => (int)(restOfExp + WithOwnBonus(valueExp) + .001f);

    public void GrowEXPGet(float value) => getEXP = ValueChecking.CheckedAdd(getEXP, value);

    public int GetScoreEnemy(int score)
    {
        var (rows, row) = (ObjectDataManager.Instance.listDataGameDifficult, GetDifficultId());
        if (row >= rows.Count)
        {
            Log.Error("Rate is not valid: " + row);
            row = 0;
        }
        return (int)(score * rows[row].score);
    }

    StatPlayerController HeroStat => (StatPlayerController)mController.stat;

    // ---- paying ----

    /// <summary>The battle is over. What it pays is kept once more, and just that becomes the player's and stands in the result.</summary>
    public void SaveBonusPlayer()
    {
        StopClock();
        if (!GameManager.Instance.isTryingHero) GameManager.Instance.InOneSave(PayOutcome);
        var (gold, soul, bonus) = Bonus;
        (bonusGold, bonusSoul, bonusEXP) = (gold, soul, WholePoints(bonus));
        isSettled = true;
    }

    void PayOutcome()
    {
        KeepOutcome();
        paid = PendingPay.PayAll().FirstOrDefault();
        // What the battle saves from now on would take the points away again.
        mController.Level.ModifyExp(paid?.items.Find(static item => item is { type: TypeResources.Resources, id: (int)TypeResourcesValue.EXP })?.value ?? 0);
    }

    public static void AddResourceNoAds() => Pay(TypeResourcesValue.Gold, ObjectDataManager.Instance.goldNoAds);

    static void Pay(TypeResourcesValue currency, int amount) => ResourcesUtil.Instance.AddResource(TypeResources.Resources, (int)currency, amount, true);
}
