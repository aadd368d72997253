/*
 * Holds which event stages were completed and which have paid out, and maps both to a backup form
 * and back.
 */
namespace Tavro.Events;

/// <summary>The event that rewards certain campaign stages.</summary>
public sealed class UserDataEventStage
{
    public List<int> allRewardStageReceived = [];
    /// <summary>
    /// A reward is owed for an id that is here but not in allRewardStageReceived: with 4 and 7 here
    /// and 4 received, only 7.
    /// </summary>
    public List<int> allIdEventStageComplete = [];
    public TimeEvent timeEvent = new();

    public UserDataEventStage() { }

    public UserDataEventStage(ShortUserDataEventStage form)
    {
        allRewardStageReceived = form.rsr;
        allIdEventStageComplete = form.esc;
        timeEvent = ShortTimeEvent.Full(form.te);
    }
}

/// <summary><see cref="UserDataEventStage"/> in the cloud backup.</summary>
public sealed class ShortUserDataEventStage
{
    public ShortTimeEvent? te;
    public List<int> rsr = [];
    public List<int> esc = [];

    public ShortUserDataEventStage() { }

    public ShortUserDataEventStage(UserDataEventStage data)
    {
        te = ShortTimeEvent.Of(data.timeEvent);
        // The form gets the record's own lists, so later additions to the record show in it too.
        rsr = data.allRewardStageReceived;
        esc = data.allIdEventStageComplete;
    }
}
