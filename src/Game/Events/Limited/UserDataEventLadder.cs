namespace Tavro.Events;

/// <summary>The event that rewards wins on the ladder.</summary>
public sealed class UserDataEventLadder
{
    const int MostWinsOfSeason = 50;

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

    /// <summary>Counts for the season that was noted last, or for one that a new window has not heard of yet.</summary>
    public void AddWin()
    {
        GameManager.Instance.managerFeatureMain.KeepUp(LimitedEventTab.EventLadder);
        if (winLadder.Count == 0) winLadder.Add(0);
        winLadder[^1] = Math.Clamp(winLadder[^1] + 1, 0, MostWinsOfSeason);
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
