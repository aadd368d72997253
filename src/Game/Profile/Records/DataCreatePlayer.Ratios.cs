namespace Tavro.Profile;

/// <summary>What rewards, bets and videos are multiplied by.</summary>
public sealed partial class DataCreatePlayer
{
    /// <summary>What experience is multiplied by now: the lasting multiplier or a better one for a time. Setting raises the lasting one.</summary>
    public int RatioExp
    {
        get => Math.Max(1, Math.Max(ratioExp, LimitedRatioExp));
        set => ratioExp = Math.Max(ratioExp, value);
    }

    public int RatioGold
    {
        get => Math.Max(1, Math.Max(ratioGold, LimitedRatioGold));
        set => ratioGold = Math.Max(ratioGold, value);
    }

    public int LimitedRatioExp => StillRunning(ref limitedRatioExp, UtilityGame.ExpiryDateLimitedExpRatio);

    public int LimitedRatioGold => StillRunning(ref limitedRatioGold, UtilityGame.ExpiryDateLimitedGoldRatio);

    /// <summary>
    /// Grants a multiplier for some days. Days that are left of a running one are paid for, so the new ones follow
    /// them, at the better of the two multipliers.
    /// </summary>
    public void GrantLimitedRatioExp(int ratio, int days) =>
        Grant(ref limitedRatioExp, UtilityGame.ExpiryDateLimitedExpRatio, ratio, days);

    public void GrantLimitedRatioGold(int ratio, int days) =>
        Grant(ref limitedRatioGold, UtilityGame.ExpiryDateLimitedGoldRatio, ratio, days);

    /// <summary>Arena bets, at least 1.</summary>
    public float RatioBetLimit
    {
        get => Math.Max(ratioBetLimit / 100f, 1);
        set => SetHundredths(ref ratioBetLimit, value);
    }

    public float RatioBetLose
    {
        get => ratioBetLose / 100f;
        set => SetHundredths(ref ratioBetLose, value);
    }

    public int MultiRewardVideo
    {
        get => Math.Clamp(_multiRewardVideo, 1, 10);
        set => SetAbove(0, ref _multiRewardVideo, value);
    }

    public int LuckyPointNormal
    {
        get => _luckyPointNormal;
        set => SetAbove(-1, ref _luckyPointNormal, value);
    }

    public int LuckyPointVip
    {
        get => _luckyPointVip;
        set => SetAbove(-1, ref _luckyPointVip, value);
    }

    public int IdSpinNormal
    {
        get => _idSpinNormal;
        set => SetAbove(-1, ref _idSpinNormal, value);
    }

    public int IdSpinVip
    {
        get => _idSpinVip;
        set => SetAbove(-1, ref _idSpinVip, value);
    }

    static void SetAbove(int limit, ref int field, int value)
    {
        if (value > limit) field = value;
    }

    static void SetHundredths(ref int field, float value)
    {
        if (value > 0) field = (int)(value * 100);
    }

    /// <summary>The multiplier, which ends here when its time is over. One without an end stays.</summary>
    static int StillRunning(ref int ratio, string expiryKey)
    {
        if (ratio < 2 || ExpiryOf(expiryKey) is not { } end || UtilityGame.TimeDeviceNow <= end) return ratio;
        ratio = 1;
        Preferences.DeleteKey(expiryKey);
        GameManager.Instance.SaveDataPlayerCreated();
        return ratio;
    }

    static void Grant(ref int ratio, string expiryKey, int granted, int days)
    {
        var running = StillRunning(ref ratio, expiryKey);
        var end = ExpiryOf(expiryKey);
        ratio = Math.Max(running, granted);
        if (running >= 2 && end is null) return;
        var begin = running >= 2 ? end!.Value : UtilityGame.TimeDeviceNow;
        Preferences.SetString(expiryKey, Json.Write(new TimeInGame(begin.AddDays(days))));
    }

    static DateTime? ExpiryOf(string key) => RecordStore.Read<TimeInGame>(key)?.DateTime;
}
