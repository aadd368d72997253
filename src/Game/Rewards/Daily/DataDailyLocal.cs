namespace Tavro.Rewards;

/// <summary>Which tabs were looked at today. Until then each wears a red dot, whether it has something to give or not.</summary>
public sealed class DataDailyLocal
{
    public bool wasNotiLimitedEventSale;
    public bool wasNotiLimitedEventLadder;
    public bool wasNotiLimitedEventViral;
    public bool wasNotiLimitedEventStage;
    public bool wasNotiLimitedEventLogin;
    public bool wasNotiLimitedEventWheel;
    public bool wasNotiLimitedEventExchange;
    public bool wasNotiLimitedEventLevelChallenges;
    public bool wasNotiFirstPurchase;

    public void ResetForNewDayLocal()
    {
        wasNotiLimitedEventSale = wasNotiLimitedEventLadder = wasNotiLimitedEventViral = wasNotiLimitedEventStage = false;
        wasNotiLimitedEventLogin = wasNotiLimitedEventWheel = wasNotiLimitedEventExchange = wasNotiLimitedEventLevelChallenges = false;
        wasNotiFirstPurchase = false;
    }
}
