namespace Tavro.Rewards;

/// <summary>The gifts for time spent in the game today.</summary>
public sealed class UserDataOnlineGift
{
    /// <summary>The place in the table of the next gift; past its end when the day's last is claimed.</summary>
    public int idOnlineGiftCurent;

    /// <summary>Seconds played since the last gift.</summary>
    public int timeInGameFromLastReceive;

    public UserDataOnlineGift() { }

    public UserDataOnlineGift(ShortUserDataOnlineGift form)
    {
        idOnlineGiftCurent = form.ioc;
        timeInGameFromLastReceive = form.tlr;
    }
}

/// <summary><see cref="UserDataOnlineGift"/> in the cloud backup.</summary>
public sealed class ShortUserDataOnlineGift
{
    public int ioc;
    public int tlr;

    public ShortUserDataOnlineGift() { }

    public ShortUserDataOnlineGift(UserDataOnlineGift data)
    {
        ioc = data.idOnlineGiftCurent;
        tlr = data.timeInGameFromLastReceive;
    }
}
