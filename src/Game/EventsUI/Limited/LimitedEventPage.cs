namespace Tavro.EventsUI;

/// <summary>A tab of the hub, made when it is first chosen from the template that is named like its event.</summary>
public abstract class LimitedEventPage : Component
{
    protected static GameManager Manager => GameManager.Instance;
    protected static DataAccount Account => Manager.dataAccount;
    protected static ObjectDataManager Tables => ObjectDataManager.Instance;

    /// <summary>Fills it: whenever it is chosen, and whenever the hub comes back, as it does after every reward.</summary>
    public abstract void ShowItem();

    /// <summary>Goes to the head of a list, or as far down as the first row that can be claimed.</summary>
    protected static void ScrollToReward(CellList rows) =>
        rows.GoTo(rows.Cells<EventRow>().ToList().FindIndex(static row => row.State == EventRowState.Ready));
}
