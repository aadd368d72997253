/*
 * Holds the count of login days and the ids of the rewards taken, and maps both to a backup form
 * and back.
 */
namespace Tavro.Events;

/// <summary>The event that rewards coming back each day.</summary>
public sealed class UserDataEventLogin
{
    public List<int> allRewardLoginReceived = [];
    /// <summary>
    /// A row is owed while its id is below this: at 3, rows 0, 1 and 2, unless already received.
    /// </summary>
    public int numberDayLogin;
    public TimeEvent timeEvent = new();

    public UserDataEventLogin() { }

    public UserDataEventLogin(ShortUserDataEventLogin form)
    {
        // The list is handed over, not copied, so form and record share it.
        allRewardLoginReceived = form.rlr;
        numberDayLogin = form.ndl;
        timeEvent = ShortTimeEvent.Full(form.te);
    }
}

/// <summary><see cref="UserDataEventLogin"/> in the cloud backup.</summary>
public sealed class ShortUserDataEventLogin
{
    public List<int> rlr = [];
    public int ndl;
    public ShortTimeEvent? te;

    public ShortUserDataEventLogin() { }

    public ShortUserDataEventLogin(UserDataEventLogin data)
    {
        rlr = data.allRewardLoginReceived;
        ndl = data.numberDayLogin;
        te = ShortTimeEvent.Of(data.timeEvent);
    }
}
