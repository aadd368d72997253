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

    /// <summary>An offer of a pack that has gone by in the meantime leaves the running one as it is.</summary>
    public void NoteBought(LimitedOfferData offer)
    {
        if (offer.idPack == idPackCurrent && !idsBought.Contains(offer.id)) idsBought.Add(offer.id);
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
