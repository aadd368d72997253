namespace Tavro.Battle;

/// <summary>Pays and takes what was staked on a fight, and keeps the week's sums of it.</summary>
public static class ArenaBets
{
    static UserBetData Week => GameManager.Instance.dataAccount.betData;

    /// <summary>What losing this stake costs; members lose less.</summary>
    public static int Cost(int stake) => (int)(stake * GameManager.Instance.dataPlayerCreated.RatioBetLose);

    public static void Win(int gold, int soul)
    {
        Week.totalGoldBetWin = ValueChecking.CheckedAdd(Week.totalGoldBetWin, gold);
        Week.totalSoulBetWin = ValueChecking.CheckedAdd(Week.totalSoulBetWin, soul);
        ResourcesUtil.Instance.AddResource(Item.Soul(soul), true);
        ResourcesUtil.Instance.AddResource(Item.Gold(gold), true);
    }

    public static void Lose(int gold, int soul)
    {
        Week.totalGoldBetLose = ValueChecking.CheckedAdd(Week.totalGoldBetLose, gold);
        Week.totalSoulBetLose = ValueChecking.CheckedAdd(Week.totalSoulBetLose, soul);
        Take(Item.Gold(Cost(gold)));
        Take(Item.Soul(Cost(soul)));
    }

    /// <summary>Who has spent some of the stake meanwhile pays all that is left.</summary>
    static void Take(Item price) => ResourcesUtil.Instance.SubResource(price.type, price.id, price.value - ResourcesUtil.Instance.Missing(price), true);
}
