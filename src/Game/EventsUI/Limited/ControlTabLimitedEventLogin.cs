/*
 * Shows one element for each login day and lets the player claim the days already reached.
 * ShowItem works out today's row once and hands it to each EventLoginElement, which keeps its own
 * row for Claim. ClaimOnce then adds the row's id to the list that ShowItem reads.
 */
namespace Tavro.EventsUI;

/// <summary>A gift for each day on which the player has come. One that was not claimed on its day waits.</summary>
public sealed class ControlTabLimitedEventLogin : LimitedEventPage
{
    public CellList grid = null!;

    public override void ShowItem()
    {
        // Row ids count from 0, the login days from 1. With numberDayLogin at 3, today is 2: rows
        // 0 to 2 are reached, and row 2 has the focus and reads as day 3.
        var (today, claimed) = (Account.dataEventLogin.numberDayLogin - 1, Account.dataEventLogin.allRewardLoginReceived);
        grid.Show(Tables.allDataEventLogin, (EventLoginElement cell, EventLoginData row) => cell.GeneralReward(row, today, claimed.Contains(row.id)));
    }
}

public sealed class EventLoginElement : EventRow
{
    public Label dayLabel = null!;
    public SceneObject focus = null!, lanternLit = null!, lanternDark = null!;

    EventLoginData dataLogin = new();

    /// <param name="currentId">The row of today.</param>
    public void GeneralReward(EventLoginData data, int currentId, bool isWasClaim)
    {
        dataLogin = data;
        var isReached = data.id <= currentId;
        (focus.Active, lanternLit.Active, lanternDark.Active) = (data.id == currentId, isReached, !isReached);
        dayLabel.Text = UtilityGame.Format(Localize.GetLocalizedString("day_number"), data.id + 1);
        Show(data.rewardItems, StateOf(isWasClaim, isReached));
    }

    public override void Claim()
    {
        if (ClaimOnce(LimitedEventTab.EventLogin, Account.dataEventLogin.allRewardLoginReceived, dataLogin.id, dataLogin.rewardItems))
            AnalyticManager.LogClick(FireBaseManager.ParamClaimLoginEvent + dataLogin.id);
    }
}
