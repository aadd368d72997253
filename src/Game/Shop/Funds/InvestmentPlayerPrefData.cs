namespace Tavro.Shop;

/// <summary>A bought investment and its payouts: one at once, then one a day, on days of the player's choice.</summary>
public sealed class InvestmentPlayerPrefData
{
    public int id;
    public int packageId;

    /// <summary>The number of the last payout taken, -1 before the first.</summary>
    public int claimedDay = -1;

    /// <summary>Server time of that payout, or of the purchase.</summary>
    public TimeInGame claimedDate = new();

    public InvestmentPlayerPrefData() { }

    public InvestmentPlayerPrefData(ShortInvestmentPlayerPrefData form)
    {
        id = form.id;
        packageId = form.p;
        claimedDay = form.c;
        claimedDate = new TimeInGame(form.cd);
    }

    public InvestmentPlayerPrefData(int id, int packageId, int claimedDay, TimeInGame claimedDate)
    {
        this.id = id;
        this.packageId = packageId;
        this.claimedDay = claimedDay;
        this.claimedDate = claimedDate;
    }

    /// <summary>The fund as the shop sells it, or null when it no longer does.</summary>
    public InvestmentData? Data
    {
        get
        {
            var fund = ObjectDataManager.Instance.listInvestmentData.Find(fund => fund.Id == id);
            if (fund is null) Log.Error($"Can't find investment: {this}");
            return fund;
        }
    }

    public int TotalDay => Data?.GetTotalDay(packageId) ?? -2;

    public bool IsComplete => claimedDay >= TotalDay;

    /// <summary>The first payout is due at once, each other on a new day, until the last.</summary>
    public bool IsCanClaim => claimedDay == -1 || !IsComplete && Now is { } now && !claimedDate.IsSameDay(now);

    /// <summary>False while nobody can tell the day: the same day would pay again.</summary>
    public bool Claim()
    {
        if (Now is not { } now) return false;
        claimedDay++;
        claimedDate = new TimeInGame(now);
        return true;
    }

    /// <summary>The server's time, unknown while no server has told it; in the test mode the device's.</summary>
    static DateTime? Now =>
        GameManager.Instance.isTest ? UtilityGame.TimeDeviceNow
        : UtilityGame.haveTimeServer ? UtilityGame.TimeServerNow
        : null;

    public override string ToString() => $"{id} {packageId} {claimedDay}";
}

/// <summary><see cref="InvestmentPlayerPrefData"/> in the cloud backup.</summary>
public sealed class ShortInvestmentPlayerPrefData
{
    public int id;
    public int p;
    public int c;
    public ShortTimeInGame? cd;

    public ShortInvestmentPlayerPrefData() { }

    public ShortInvestmentPlayerPrefData(InvestmentPlayerPrefData data)
    {
        id = data.id;
        p = data.packageId;
        c = data.claimedDay;
        cd = new ShortTimeInGame(data.claimedDate);
    }
}
