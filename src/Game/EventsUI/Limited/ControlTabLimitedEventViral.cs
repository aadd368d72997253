namespace Tavro.EventsUI;

/// <summary>Gifts for looking in at certain hours of the day.</summary>
public sealed class ControlTabLimitedEventViral : LimitedEventPage
{
    public CellList grid = null!;

    DateTime shownDay;

    static TimeSpan Now => UtilityGame.TimeServerNow.TimeOfDay;

    public override void ShowItem()
    {
        shownDay = UtilityGame.TimeServerNow.Date;
        var rows = GetDataEventViralSortByDay(Account.dataEventViral.allRewardViralReceived);
        grid.Show(rows, static (ViralEventRow cell, EventViralData row) => cell.GeneralReward(row));
        ScrollToReward(grid);
    }

    static IEnumerable<EventViralData> GetDataEventViralSortByDay(List<int> idsRewarded) => LimitedEventRules.HoursOfToday
        .OrderBy(row => idsRewarded.Contains(row.idDefine) || Now >= row.timeEnd.GetTime())
        .ThenBy(static row => row.timeStart.GetTime());

    protected override void OnEnabled() => CallEvery(WatchClock, 1, 1);

    /// <summary>Who waits here for the hour sees it come. A button that has lit up is not taken away again that day.</summary>
    void WatchClock()
    {
        var hasCome = grid.Cells<ViralEventRow>().Any(static row => row.State == EventRowState.Waiting && row.dataViral.IsInTime(Now));
        if (hasCome || shownDay != UtilityGame.TimeServerNow.Date) ShowItem();
    }
}

public sealed class ViralEventRow : EventRow
{
    const int Dawn = 5, Noon = 11, Dusk = 17;

    public Label nameEvent = null!;
    public Sprite hour = null!;
    public SpriteImage morning = null!, noon = null!, evening = null!;

    [Live] public EventViralData dataViral = new();

    /// <summary>Only its hour: nothing that the player does brings it nearer.</summary>
    protected override string WhatItWaitsFor => nameEvent.Text;

    static List<int> Claimed => Account.dataEventViral.allRewardViralReceived;

    public void GeneralReward(EventViralData data)
    {
        dataViral = data;
        var (start, end) = (OnDevice(data.timeStart), OnDevice(data.timeEnd));
        nameEvent.Text = UtilityGame.Format(Localize.GetLocalizedString("play_game_viral"), $"{start:hh:mm:ss\u00a0tt}", $"{end:hh:mm:ss\u00a0tt}");
        hour.Image = start.Hour switch
        {
            >= Dawn and < Noon => morning,
            >= Noon and < Dusk => noon,
            _ => evening,
        };
        var (now, wasClaim) = (UtilityGame.TimeServerNow.TimeOfDay, Claimed.Contains(data.idDefine));
        Show(data.rewardItems, !wasClaim && now > data.timeEnd.GetTime() ? EventRowState.Missed : StateOf(wasClaim, now > data.timeStart.GetTime()));
    }

    DateTime OnDevice(TimeOnDay time) => TimeZoneInfo.ConvertTimeFromUtc(
        DateTime.SpecifyKind(UtilityGame.TimeServerNow.Date + time.GetTime(), DateTimeKind.Utc), World.Calendar.LocalTimeZone);

    public override void Claim()
    {
        // Where the menu has stood open since yesterday, the day's renewal is still to come and would forget this claim.
        GameManager.Instance.managerFeatureMain.CheckNewDay();
        if (ClaimOnce(LimitedEventTab.EventViral, Claimed, dataViral.idDefine, dataViral.rewardItems))
            AnalyticManager.LogClick($"{FireBaseManager.ParamClaimViralEvent}{dataViral.idDefine + 1}");
    }
}
