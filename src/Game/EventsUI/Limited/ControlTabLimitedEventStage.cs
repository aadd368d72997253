/*
 * Lists the stage gifts, each with a claim button that works once its stage is complete. ShowItem
 * reads the completed and the claimed ids from the account, sorts the table and tells each
 * EventStageRow how it stands. The row keeps its data, so that Claim can pay it through ClaimOnce,
 * which extends the same claimed list.
 */
namespace Tavro.EventsUI;

/// <summary>Gifts for certain stages of the campaign, and one for all of them.</summary>
public sealed class ControlTabLimitedEventStage : LimitedEventPage
{
    public CellList grid = null!;

    public override void ShowItem()
    {
        var (done, claimed) = (Account.dataEventStage.allIdEventStageComplete, Account.dataEventStage.allRewardStageReceived);
        var rows = GetDataEventViralSortByDay(claimed);
        grid.Show(rows, (EventStageRow cell, EventStageData row) => cell.GeneralReward(row, done.Contains(row.id), claimed.Contains(row.id)));
        ScrollToReward(grid);
    }

    /// <summary>
    /// Claimed rows sink to the end, and within both groups the rows follow the value of
    /// GetIdStage.
    /// </summary>
    static IEnumerable<EventStageData> GetDataEventViralSortByDay(List<int> idsRewarded) =>
        Tables.allDataEventStage.OrderBy(row => idsRewarded.Contains(row.id)).ThenBy(static row => row.GetIdStage());
}

public sealed class EventStageRow : EventRow
{
    public Label nameEvent = null!;
    public SceneObject milestone = null!, trophy = null!;

    EventStageData dataStage = new();

    public void GeneralReward(EventStageData data, bool isComplete, bool wasClaim)
    {
        dataStage = data;
        // A row without a map type stands for the whole campaign, so it shows the trophy and a
        // text without numbers. For the others map and stage count from 0: map 0, stage 4 is shown
        // as 1 and 5.
        var isFinal = data.typeMap == TypeLevelMap.None;
        (milestone.Active, trophy.Active) = (!isFinal, isFinal);
        nameEvent.Text = isFinal
            ? Localize.GetLocalizedString("pass_all_stage")
            : UtilityGame.Format(
                Localize.GetLocalizedString("pass_stage_to_unlock"), data.map + 1, data.stage + 1, UtilityGame.GetLocalizeTypeLevelMap(data.typeMap));
        Show(data.rewardItems, StateOf(wasClaim, isComplete));
    }

    public override void Claim()
    {
        if (ClaimOnce(LimitedEventTab.EventStage, Account.dataEventStage.allRewardStageReceived, dataStage.id, dataStage.rewardItems))
            AnalyticManager.LogClick(FireBaseManager.ParamClaimStageEvent + dataStage.id);
    }
}
