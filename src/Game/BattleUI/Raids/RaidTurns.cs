/*
 * Keeps two counters per raid in the profile, turns left and turns bought, and reads the price and
 * the purchase limit from the player's premium row.
 */
namespace Tavro.BattleUI;

/// <summary>Today's turns of each raid. They belong to the profile, which is saved with every change.</summary>
public static class RaidTurns
{
    static DataCreatePlayer Profile => GameManager.Instance.dataPlayerCreated;

    /// <summary>
    /// The higher of the two tiers picks the row: with 1 and 3 it is row 3.
    /// </summary>
    static PremiumUserData Membership =>
        ObjectDataManager.Instance.premiumUserDatas[Math.Max((int)GameManager.Instance.GetMaxPremiumUser(), (int)GameCounter.Instance.LastPremiumUser)];

    /// <summary>In souls.</summary>
    public static int Price => Membership.priceTurn;

    public static bool AnyLeft => Profile.TurnRaid.Exists(static turns => turns > 0);

    public static int Left(int raid) => Profile.TurnRaid[raid];

    public static int Bought(int raid) => Profile.TurnRaidBuy[raid];

    public static int ForSale(int raid) => Membership.turnRaid - Bought(raid);

    /// <summary>
    /// Raises both counters, so ForSale falls by what Left gains. Use lowers only Left, so a spent
    /// turn does not go back on sale.
    /// </summary>
    public static void AddBought(int raid, int count)
    {
        Profile.TurnRaidBuy[raid] += count;
        Profile.TurnRaid[raid] += count;
        GameManager.Instance.SaveDataToLocal();
    }

    public static void Use(int raid)
    {
        Profile.TurnRaid[raid]--;
        GameManager.Instance.SaveDataToLocal();
    }
}
