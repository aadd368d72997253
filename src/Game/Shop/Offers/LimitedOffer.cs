namespace Tavro.Shop;

/// <summary>A fixed timetable for offers by the device's clock: every second day, from the day after the first play.</summary>
public sealed class LimitedOffer
{
    public static readonly TimeSpan DelayFirstOffer = TimeSpan.FromDays(1), DeltaNextOffer = TimeSpan.FromDays(2), DeltaActiveOffer = TimeSpan.FromDays(1);

    /// <summary>One for each row of the offers' table.</summary>
    public List<bool> isBought = [false, false, false, false];

    public TimeInGame timeResetOffer = new(UtilityGame.TimeDeviceNow + DeltaNextOffer);
    public bool isCanAutoShow = true;

    public static DateTime TimeStartOffer => GameCounter.Instance.FirstPlayTime + DelayFirstOffer;
    public static TimeSpan TimeSpanNowWithStartOffer => UtilityGame.TimeDeviceNow - TimeStartOffer;
    public static DateTime TimeStartOfferNearest => TimeStartOffer + DeltaNextOffer * (int)(TimeSpanNowWithStartOffer / DeltaNextOffer);
    public static DateTime TimeFinishOfferNear => TimeStartOfferNearest + DeltaActiveOffer;

    public bool CanBuy => isBought.Contains(false);

    public void Init() => TryReset();

    public void TryReset()
    {
        if (UtilityGame.TimeDeviceNow > timeResetOffer.DateTime) ResetOffer();
    }

    public void ResetOffer()
    {
        isBought = [.. new bool[ObjectDataManager.Instance.listLimitedOfferData.Count]];
        timeResetOffer = new TimeInGame(TimeStartOfferNearest + DeltaNextOffer);
        isCanAutoShow = true;
    }
}
