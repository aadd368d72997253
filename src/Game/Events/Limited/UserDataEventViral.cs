namespace Tavro.Events;

/// <summary>The event that rewards being there at certain hours.</summary>
public sealed class UserDataEventViral
{
    /// <summary>Today's rewards, day × 100 + number.</summary>
    public List<int> allRewardViralReceived = [];

    public TimeEvent timeEvent = new();

    public UserDataEventViral() { }

    public UserDataEventViral(ShortUserDataEventViral form)
    {
        allRewardViralReceived = form.rvr;
        timeEvent = ShortTimeEvent.Full(form.te);
    }
}

/// <summary><see cref="UserDataEventViral"/> in the cloud backup.</summary>
public sealed class ShortUserDataEventViral
{
    public List<int> rvr = [];
    public ShortTimeEvent? te;

    public ShortUserDataEventViral() { }

    public ShortUserDataEventViral(UserDataEventViral data)
    {
        rvr = data.allRewardViralReceived;
        te = ShortTimeEvent.Of(data.timeEvent);
    }
}
