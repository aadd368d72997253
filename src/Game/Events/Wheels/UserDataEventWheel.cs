namespace Tavro.Events;

/// <summary>The event that rewards turns of the prize wheel.</summary>
public sealed class UserDataEventWheel
{
    /// <summary>Today's free turn is used.</summary>
    public bool claimedFreeTurn;

    public int roll;

    /// <summary>The prizes claimed, by their place in the table.</summary>
    public List<int> listIdReward = [];

    public TimeEvent timeEvent = new();

    public UserDataEventWheel() { }

    public UserDataEventWheel(ShortUserDataEventWheel form)
    {
        claimedFreeTurn = form.cf;
        roll = form.ro;
        listIdReward = form.ir;
        timeEvent = ShortTimeEvent.Full(form.te);
    }

    public void IncreaseEventWheelRoll(int count)
    {
        GameManager.Instance.managerFeatureMain.KeepUp(LimitedEventTab.EventWheel);
        roll += count;
        GameManager.Instance.PostEvent(EventID.UpdateNotiEvent);
    }

    public bool ClaimedRollPrize(int id) => listIdReward.Contains(id);
}

/// <summary><see cref="UserDataEventWheel"/> in the cloud backup.</summary>
public sealed class ShortUserDataEventWheel
{
    public bool cf;
    public int ro;
    public List<int> ir = [];
    public ShortTimeEvent? te;

    public ShortUserDataEventWheel() { }

    public ShortUserDataEventWheel(UserDataEventWheel data)
    {
        cf = data.claimedFreeTurn;
        ro = data.roll;
        ir = data.listIdReward;
        te = ShortTimeEvent.Of(data.timeEvent);
    }
}
