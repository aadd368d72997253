namespace Tavro.RewardsUI;

/// <summary>Which total a row of tiers is measured by: all that was ever spent, or what was during the winter event.</summary>
public enum TypeSpend { Normal, EventNoel }

/// <summary>What the cards, markers and the pop-up of the spending tiers share.</summary>
static class Spending
{
    const int Presents = 6;

    static DataCreatePlayer Profile => GameManager.Instance.dataPlayerCreated;

    public static string Money(float amount) => $"{IAPManager.Instance.IsoCurrencyCode}{amount:0.00}";

    public static string ThresholdOf(AccumulateSpendData tier) => IAPManager.Instance.IsoCurrencyCode + tier.requireLocal;

    public static List<AccumulateSpendData> TiersOf(TypeSpend type) =>
        type == TypeSpend.Normal ? ObjectDataManager.Instance.listAccumulateSpendData : ObjectDataManager.Instance.dataNoelEvent.spendDataEvent;

    public static float SpentOf(TypeSpend type) => type == TypeSpend.Normal ? Profile.accumulateSpendLocal : Profile.accumulateSpendLocalEvent;

    /// <summary>The higher the tier, the finer the wrapping.</summary>
    public static SpriteImage PresentOf(AccumulateSpendData tier) =>
        Claiming.Picture($"thanks/present-{Math.Clamp(Enum.GetValues<TypeSpend>().Max(type => TiersOf(type).IndexOf(tier)), 0, Presents - 1)}");

    /// <summary>Gives the tier and tells the player and every view of it. False when it is not reached, or was taken before.</summary>
    public static bool Claim(Component sender, AccumulateSpendData tier, float spent)
    {
        if (!tier.Claim(spent)) return false;
        Claiming.Tell(sender, tier, "accumulate_spend", false);
        sender.PostEvent(EventID.SpendMoney, 0f);
        sender.PostEvent(EventID.UpdateNotiEvent);
        return true;
    }
}
