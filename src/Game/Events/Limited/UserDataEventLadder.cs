namespace Tavro.Events;

/// <summary>The event that rewards wins on the ladder.</summary>
public sealed class UserDataEventLadder
{
    public int currentLadderSeason;

    /// <summary>Wins by season, the current one last.</summary>
    public List<int> winLadder = [];

    public List<int> allRewardLadderReceived = [];
    public TimeEvent timeEvent = new();

    public UserDataEventLadder() { }

    public UserDataEventLadder(ShortUserDataEventLadder form)
    {
        currentLadderSeason = form.cls;
        winLadder = form.wl;
        allRewardLadderReceived = form.rlr;
        timeEvent = ShortTimeEvent.Full(form.te);
    }

    public int CurrentWinLadderWeek => winLadder.Sum();

    /// <summary>A new window may have emptied the list after the season was noted.</summary>
    public void AddWin()
    {
        if (winLadder.Count == 0) winLadder.Add(0);
        winLadder[^1]++;
    }
}

/// <summary><see cref="UserDataEventLadder"/> in the cloud backup.</summary>
public sealed class ShortUserDataEventLadder
{
    public int cls;
    public List<int> wl = [];
    public List<int> rlr = [];
    public ShortTimeEvent? te;

    public ShortUserDataEventLadder() { }

    public ShortUserDataEventLadder(UserDataEventLadder data)
    {
        cls = data.currentLadderSeason;
        wl = data.winLadder;
        rlr = data.allRewardLadderReceived;
        te = ShortTimeEvent.Of(data.timeEvent);
    }
}
