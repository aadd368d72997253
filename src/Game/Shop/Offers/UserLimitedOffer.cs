namespace Tavro.Shop;

/// <summary>Where the player stands in the chain of packs that are offered for a time.</summary>
public sealed class UserLimitedOffer
{
    /// <summary>Negative for none.</summary>
    public int idPackCurrent = -2;

    /// <summary>May lie ahead.</summary>
    public TimeInGame? timeStart;

    /// <summary>The offers bought from the current pack, in this order.</summary>
    public List<int> idsBought = [];

    public bool isAutoShow;

    public UserLimitedOffer() { }

    public UserLimitedOffer(ShortUserLimitedOffer form)
    {
        idPackCurrent = form.ipc;
        timeStart = form.ts;
        idsBought = form.ibs;
        isAutoShow = form.ias;
    }

    public bool CanBuy => Rows.Exists(offer => !idsBought.Contains(offer.id));

    List<LimitedOfferData> Rows => ObjectDataHelper.GetPackLimitedOffer(idPackCurrent);

    LimitedOfferData? LastBought => idsBought is [.., var last] ? ObjectDataHelper.GetLimitedOfferData(last) : null;

    /// <summary>In seconds.</summary>
    public int GetDuration() => Rows is [var first, ..] ? first.duration : 0;

    public DateTime GetTimeEnd() => Rows is [var first, ..] && timeStart is { IsSet: true } ? timeStart.DateTime.AddSeconds(first.duration) : DateTime.MinValue;

    public bool IsRunning(DateTime now) => now < GetTimeEnd() && now >= timeStart!.DateTime;

    /// <summary>Never while the time is unknown.</summary>
    public bool IsOnOffer(LimitedOfferData offer) => offer.idPack == idPackCurrent && !idsBought.Contains(offer.id) && IsRunning(UtilityGame.TimeServerNow);

    /// <summary>The last offer ends its pack. One of a pack that has gone by in the meantime leaves the running one as it is.</summary>
    public void NoteBought(LimitedOfferData offer)
    {
        if (offer.idPack != idPackCurrent || idsBought.Contains(offer.id)) return;
        idsBought.Add(offer.id);
        isAutoShow = false;
        if (!CanBuy && IsRunning(UtilityGame.TimeServerNow)) EndImidiately(UtilityGame.TimeServerNow);
    }

    public void EndImidiately(DateTime dateTimeNow) => timeStart = new TimeInGame(dateTimeNow.AddSeconds(-GetDuration()));

    /// <summary>After a pack has ended, the next one is set for the end of the wait; for somebody who has stayed away longer it begins now.</summary>
    public void CheckNextPack(DateTime currentTime)
    {
        if (Rows is not [var first, ..]) return;
        var (end, wait) = (GetTimeEnd(), idsBought.Count > 0 ? first.timeNextBuy : first.timeNextNotBuy);
        if (end.AddSeconds(wait) < currentTime) NextPack(currentTime, GetIdPackNext(idPackCurrent));
        else if (end < currentTime) NextPack(timeStart!.DateTime.AddSeconds(wait + (LastBought ?? first).duration), FollowUp(first));
    }

    /// <summary>A pack that would wait longer than any does begins now.</summary>
    public void EndWaitOfFastClock(DateTime now)
    {
        var waits = ObjectDataManager.Instance.listLimitedOfferData.Select(static offer => Math.Max(offer.timeNextBuy, offer.timeNextNotBuy));
        var longest = TimeSpan.FromSeconds(waits.Prepend(0).Max());
        if (timeStart is { IsSet: true } start && UtilityGame.IsFromFastClock(start.DateTime, now, longest)) timeStart = new TimeInGame(now);
    }

    public void StartPackImidiateNow(DateTime dateTimeNow)
    {
        if (Rows is [var first, ..]) NextPack(dateTimeNow, FollowUp(first));
    }

    int FollowUp(LimitedOfferData first) => LastBought?.idPackNextBuy ?? first.idPackNextNotBuy;

    /// <summary>Follows the links to a pack that may be started. Where they break off or go round, the chain begins anew with pack 0.</summary>
    public int GetIdPackNext(int currentId)
    {
        var allowed = GameManager.Instance.remoteConfigvalue!.ListLimitedOfferPackAvailable;
        for (var visited = new HashSet<int>(); visited.Add(currentId) && ObjectDataHelper.GetPackLimitedOffer(currentId) is [var first, ..];)
        {
            currentId = currentId == idPackCurrent ? FollowUp(first) : first.idPackNextNotBuy;
            if (currentId == 0 || allowed.Contains(currentId) && ObjectDataHelper.GetPackLimitedOffer(currentId).Count > 0) return currentId;
        }
        return 0;
    }

    public void NextPack(DateTime timeStart, int idPackNext)
    {
        idPackCurrent = idPackNext;
        this.timeStart = new TimeInGame(timeStart);
        idsBought.Clear();
        isAutoShow = true;
        GameManager.Instance.SaveDataPlayerCreated();
    }
}

/// <summary><see cref="UserLimitedOffer"/> in the cloud backup.</summary>
public sealed class ShortUserLimitedOffer
{
    public int ipc;
    public TimeInGame? ts;
    public List<int> ibs = [];
    public bool ias;

    public ShortUserLimitedOffer() { }

    public ShortUserLimitedOffer(UserLimitedOffer data)
    {
        ipc = data.idPackCurrent;
        ts = data.timeStart;
        ibs = data.idsBought;
        ias = data.isAutoShow;
    }
}
