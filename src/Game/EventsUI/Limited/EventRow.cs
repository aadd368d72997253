namespace Tavro.EventsUI;

public enum EventRowState { Waiting, Ready, Claimed, Missed }

/// <summary>A reward of a limited event with its button, which gives way to a tick or a cross.</summary>
public abstract class EventRow : Component
{
    public UIShowItemsData controlShowItemData = null!;
    public Button buttonClaim = null!;
    public SceneObject tick = null!;
    public SceneObject? failed;

    /// <summary>The bright plate of a row that can be claimed.</summary>
    public SceneObject lit = null!;

    /// <summary>Stands in the button's place while the row waits; without it the button is only grey.</summary>
    public SceneObject? buttonNotClaim;

    [Live] public EventRowState State { get; private set; }

    /// <summary>Why its button is grey.</summary>
    protected virtual string WhatItWaitsFor => Localize.GetLocalizedString("why_goal_not_reached");

    protected static DataAccount Account => GameManager.Instance.dataAccount;

    protected override void OnWake() => buttonClaim.OnClick.Add(Claim);

    public abstract void Claim();

    protected static EventRowState StateOf(bool wasClaim, bool isEarned) =>
        wasClaim ? EventRowState.Claimed : isEarned ? EventRowState.Ready : EventRowState.Waiting;

    protected void Show(ItemGroup rewards, EventRowState state)
    {
        controlShowItemData.GenerateItems(rewards);
        Show(state);
    }

    protected void Show(EventRowState state)
    {
        State = state;
        lit.Active = state == EventRowState.Ready;
        buttonClaim.UsableUnless(lit.Active ? null : WhatItWaitsFor);
        buttonClaim.Object.Active = state == EventRowState.Ready || state == EventRowState.Waiting && buttonNotClaim is null;
        buttonNotClaim?.Active = state == EventRowState.Waiting;
        tick.Active = state == EventRowState.Claimed;
        failed?.Active = state == EventRowState.Missed;
    }

    /// <summary>Pays a row that is ready, unless its id is among those claimed, where it then goes.</summary>
    /// <returns>Whether it paid.</returns>
    protected bool ClaimOnce(LimitedEventTab tab, List<int> claimed, int id, ItemGroup rewards, Action? noteToo = null)
    {
        if (State != EventRowState.Ready || claimed.Contains(id)) return false;
        Show(EventRowState.Claimed);
        tab.Grant(rewards, () =>
        {
            claimed.Add(id);
            noteToo?.Invoke();
        });
        Claiming.Collect(controlShowItemData, rewards);
        return true;
    }
}

/// <summary>A row with a bar that tells how far the player has come.</summary>
public abstract class EventProgressRow : EventRow
{
    public Label nameEvent = null!, progressText = null!;
    public Sprite progressImage = null!;

    protected void ShowProgress(int reached, int required)
    {
        progressImage.Amount = Math.Clamp((float)reached / required, 0, 1);
        progressText.Text = $"{reached}/{required}";
    }
}
