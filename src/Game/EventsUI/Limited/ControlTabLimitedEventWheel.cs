/*
 * Shows two kinds of gifts: free coins once a day by membership tier, and prizes for the number of
 * turns made on the wheel. ShowItem fills both lists, then UpdateUI sets the button for the coins.
 * That button leads to OnClaimFreeTurn, which is guarded by the claimedFreeTurn flag, while each
 * ItemRollPrize pays itself through ClaimOnce and the list of claimed ids.
 */
namespace Tavro.EventsUI;

/// <summary>Gifts for many turns of the Wheel of Luck, and a member's free coins of the day.</summary>
public sealed class ControlTabLimitedEventWheel : LimitedEventPage
{
    public CellList gridFreeTurn = null!, gridRollPrize = null!;
    public Button btnClaim = null!;
    public Label lbClaim = null!;

    static EventWheelData data => Tables.eventWheelData;
    static UserDataEventWheel Wheel => Account.dataEventWheel;
    static bool HasFreeTurn => !Wheel.claimedFreeTurn && Manager.GetMaxPremiumUser() != TypePremiumUser.None;

    protected override void OnStart()
    {
        // The end of the day is reckoned from the server's clock. Without it no countdown is
        // registered, and the button changes only through ShowItem or a claim.
        if (!UtilityGame.haveTimeServer) return;
        var countdown = new CountTimeData(TypeCountTime.Server_GMT_0, UtilityGame.TimeServerNow.Date.AddDays(1), _ => UpdateUI());
        SceneMainMenu.controls?.controlsTimes.RegisterOrAddCallBack(KeyCountTime.EndOfDay, countdown, true);
    }

    public override void ShowItem()
    {
        // The first row of the table gets no cell here, though GetFreeTurn still searches it.
        gridFreeTurn.Show(data.listFreeTurnData.Skip(1), static (ItemFreeTurn cell, EventWheelFreeTurnData row) => cell.UpdateUI(row));
        // A cell receives only the prize's place in the table, because that place is also the id
        // under which the claim is stored.
        gridRollPrize.Show(Enumerable.Range(0, data.listRollPrizeData.Count), static (ItemRollPrize cell, int id) => cell.UpdateUI(id));
        ScrollToReward(gridRollPrize);
        UpdateUI();
    }

    void UpdateUI()
    {
        // If the coins are not claimed yet, only a missing membership can make HasFreeTurn false,
        // so the second reason fits.
        btnClaim.UsableIf(HasFreeTurn, Wheel.claimedFreeTurn ? "free_tomorrow" : "wheel_event_lanterns");
        // The countdown only ticks: it has ended by the time of the next day's coins, where the menu stands open over midnight.
        var restOfDay = TimeSpan.FromDays(1) - UtilityGame.TimeServerNow.TimeOfDay;
        // At 21:30 server time a claimed button shows the 2 hours and 30 minutes left.
        lbClaim.Text = Wheel.claimedFreeTurn ? UtilityGame.TimeSpanToString(restOfDay) : Localize.GetLocalizedString("claim");
    }

    /// <summary>
    /// A tier without a row in the table yields 0 coins.
    /// </summary>
    static int GetFreeTurn() => data.listFreeTurnData.Find(static row => row.type == Manager.GetMaxPremiumUser())?.freeTurn ?? 0;

    public void OnClaimFreeTurn()
    {
        if (!HasFreeTurn) return;
        var coins = new ItemGroup { allItem = [Item.Of(TypeResourcesValue.CoinNormal, GetFreeTurn())] };
        // The flag is set in the grant's callback, as ClaimOnce does with its ids, and it is what
        // bars a second claim that day.
        LimitedEventTab.EventWheel.Grant(coins, static () => Wheel.claimedFreeTurn = true);
        Claiming.Collect(btnClaim, coins);
        UpdateUI();
    }
}

/// <summary>What one tier of the membership gets every day.</summary>
public sealed class ItemFreeTurn : Component
{
    public Label lbType = null!, lbValue = null!;
    public SceneObject sprSelected = null!;

    public void UpdateUI(EventWheelFreeTurnData data)
    {
        lbType.Text = UtilityGame.GetLocalizeMember(data.type);
        lbValue.Text = data.freeTurn.ToString();
        sprSelected.Active = data.type == GameManager.Instance.GetMaxPremiumUser();
    }
}

public sealed class ItemRollPrize : EventRow
{
    /// <summary>The prize's place in its table.</summary>
    int id;

    static UserDataEventWheel Wheel => Account.dataEventWheel;

    protected override string WhatItWaitsFor => ModeManager.Instance.dataUnlockWheel.Hindrance ?? base.WhatItWaitsFor;

    Label lbRoll => buttonClaim.GetInChildren<Label>(true)!;

    EventWheelRollPrize eventWheelRollPrize => ObjectDataManager.Instance.eventWheelData.listRollPrizeData[id];

    bool IsValidClaim => Wheel.roll >= eventWheelRollPrize.roll;

    bool IsClaimed => Wheel.ClaimedRollPrize(id);

    /// <summary>
    /// Builds a new group with its own list on each read, so a change to that list does not reach
    /// the table.
    /// </summary>
    ItemGroup Prize => new() { allItem = [.. eventWheelRollPrize.listItems] };

    public void UpdateUI(int id)
    {
        // The id has to be set first, since the prize, its goal and the claimed check are all
        // looked up through it. With 30 turns of 50 the button reads 30/50 and the row waits.
        this.id = id;
        lbRoll.Text = $"{Wheel.roll}/{eventWheelRollPrize.roll}";
        Show(Prize, StateOf(IsClaimed, IsValidClaim));
    }

    public override void Claim()
    {
        if (ClaimOnce(LimitedEventTab.EventWheel, Wheel.listIdReward, id, Prize)) AnalyticManager.LogClick(FireBaseManager.ParamClaimSpinEvent + id);
    }
}
