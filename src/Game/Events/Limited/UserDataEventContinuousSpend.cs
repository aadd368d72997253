namespace Tavro.Events;

/// <summary>The event that rewards days with a purchase.</summary>
public sealed class UserDataEventContinuousSpend
{
    /// <summary>The list of rewards chosen for this window, -1 for none.</summary>
    public int indexPackReward = -1;

    /// <summary>The last day counted, from the window's first; -1 for none.</summary>
    public int indexLastDayComplete = -1;

    public int numberDaycomplete;

    /// <summary>The window that this progress belongs to; empty until one is adopted.</summary>
    public TimeEvent timeEvent = new();

    public List<int> allRewardHasReceived = [];

    /// <summary>The event was on when the window was adopted.</summary>
    public bool isEnable = true;

    public UserDataEventContinuousSpend() { }

    public UserDataEventContinuousSpend(UserDataEventSaleShort form)
    {
        indexPackReward = form.ip;
        indexLastDayComplete = form.ild;
        numberDaycomplete = form.ndc;
        allRewardHasReceived = form.ahr;
        timeEvent = ShortTimeEvent.Full(form.te);
    }
}

/// <summary><see cref="UserDataEventContinuousSpend"/> in the cloud backup.</summary>
public sealed class UserDataEventSaleShort
{
    public int ip;
    public int ndc;
    public List<int> ahr = [];
    public ShortTimeEvent? te;
    public int ild = -1;

    public UserDataEventSaleShort() { }

    public UserDataEventSaleShort(UserDataEventContinuousSpend data)
    {
        ip = data.indexPackReward;
        ndc = data.numberDaycomplete;
        ahr = data.allRewardHasReceived;
        te = ShortTimeEvent.Of(data.timeEvent);
        ild = data.indexLastDayComplete;
    }
}
