/*
 * Copies the starter pack's state, flags and start time into the form for the cloud backup and
 * back, through one constructor in each class, so a value survives only if both constructors carry
 * it.
 */
namespace Tavro.Profile;

/// <summary>The starter pack and the time in which it is offered.</summary>
public sealed class UserStarterPackData : StateEventAndFeature
{
    public bool isCanBought;
    public TimeInGame? timeStartStarterPack;
    public bool isAutoShow;
    public bool wasActiveNext;
    public bool wasActive;

    public UserStarterPackData() { }

    public UserStarterPackData(ShortUserStarterPackData form)
    {
        // Set directly, since SetState can only bring VALID and would lose INVALID.
        state = form.st;
        isCanBought = form.icb;
        timeStartStarterPack = ShortTimeInGame.Full(form.ts);
        isAutoShow = form.isa;
        wasActiveNext = form.wan;
        wasActive = form.wa;
    }
}

/// <summary><see cref="UserStarterPackData"/> in the cloud backup.</summary>
public sealed class ShortUserStarterPackData
{
    public StateFeatureAndEvent st;
    public bool icb;
    public bool isa;
    public ShortTimeInGame? ts;
    public bool wan;
    public bool wa;

    public ShortUserStarterPackData() { }

    public ShortUserStarterPackData(UserStarterPackData data)
    {
        st = data.state;
        icb = data.isCanBought;
        isa = data.isAutoShow;
        // Without a start time this is all zeros; on the way back Full sees year 0 and gives null
        // again.
        ts = new ShortTimeInGame(data.timeStartStarterPack);
        wan = data.wasActiveNext;
        wa = data.wasActive;
    }
}
