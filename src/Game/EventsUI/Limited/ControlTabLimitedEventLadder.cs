/*
 * Lists the gifts for ladder wins, measured against the wins of the current week. ShowItem sorts
 * the table and gives each row to a LadderEventRow, which keeps it for a later Claim. Page and
 * rows read the same list of claimed ids in the account, and ClaimOnce adds to it when a claim
 * pays.
 */
namespace Tavro.EventsUI;

/// <summary>Gifts for wins on the ladder.</summary>
public sealed class ControlTabLimitedEventLadder : LimitedEventPage
{
    public CellList grid = null!;

    public override void ShowItem()
    {
        var ladder = Account.dataEventLadder;
        var rows = GetDataEventLadderSort(Tables.allDataEventLadder, ladder.allRewardLadderReceived);
        grid.Show(rows, (LadderEventRow cell, EventLadderData row) => cell.GeneralReward(row, ladder.CurrentWinLadderWeek));
        ScrollToReward(grid);
    }

    /// <summary>
    /// False sorts before true, so open rows come first and claimed ones sink to the end. With rows
    /// for 3, 5 and 10 wins and the first claimed, the order is 5, 10, 3.
    /// </summary>
    static IEnumerable<EventLadderData> GetDataEventLadderSort(List<EventLadderData> listData, List<int> idsRewarded) =>
        listData.OrderBy(row => idsRewarded.Contains(row.id)).ThenBy(static row => row.winRequired);
}

public sealed class LadderEventRow : EventProgressRow
{
    EventLadderData dataladder = new();

    /// <summary>The event runs from the first evening on, and the ladder opens later.</summary>
    protected override string WhatItWaitsFor => ModeManager.Instance.dataUnlockLadder.Hindrance ?? base.WhatItWaitsFor;

    static List<int> Claimed => Account.dataEventLadder.allRewardLadderReceived;

    public void GeneralReward(EventLadderData data, int totalWinWeek)
    {
        dataladder = data;
        nameEvent.Text = UtilityGame.Format(Localize.GetLocalizedString("ladder_event_wins"), data.winRequired);
        ShowProgress(totalWinWeek, data.winRequired);
        Show(data.rewards, StateOf(Claimed.Contains(data.id), totalWinWeek >= data.winRequired));
    }

    public override void Claim()
    {
        // A second click finds the row claimed and gets false, so only a claim that paid is
        // logged.
        if (ClaimOnce(LimitedEventTab.EventLadder, Claimed, dataladder.id, dataladder.rewards))
            AnalyticManager.LogClick(FireBaseManager.ParamClaimLadderEvent + dataladder.id);
    }
}
