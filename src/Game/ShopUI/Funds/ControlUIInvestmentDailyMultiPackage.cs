namespace Tavro.ShopUI;

/// <summary>All plans that the player has bought, each with its next payout.</summary>
public sealed class ControlUIInvestmentDailyMultiPackage : AnimatorPanel
{
    /// <summary>What the window is higher than its rows, and at most.</summary>
    const float AroundRows = 200, MostHeight = 620;

    public CellList itemGrid = null!;
    public ScrollView scrollView = null!;
    public Widget board = null!;

    bool knewDay;

    public IEnumerable<UiItemInvestmentClaim> listItem => itemGrid.Cells<UiItemInvestmentClaim>();

    protected override void OnStart() => CallEvery(WatchDay, 1, 1);

    public override void OpenPanelOnly()
    {
        base.OpenPanelOnly();
        Show();
        scrollView.ResetPosition();
    }

    public void Show()
    {
        knewDay = UtilityGame.haveTimeServer;
        var plans = GameManager.Instance.dataPlayerCreated.listInvestmentPlayerPrefData;
        var height = AroundRows + plans.Count * itemGrid.Get<Grid>()!.CellHeight;
        scrollView.LeaveForBar(height > MostHeight);
        board.Size = board.Size with { Y = Math.Min(MostHeight, height) };
        itemGrid.Show(plans, static (UiItemInvestmentClaim row, InvestmentPlayerPrefData bought) => row.Init(bought));
    }

    /// <summary>The server's day may end, or its time arrive, while the list is open.</summary>
    void WatchDay()
    {
        if (!IsOpened) return;
        if (knewDay != UtilityGame.haveTimeServer || listItem.Any(static row => !row.claimButton.Usable && row.payout.dataPref!.IsCanClaim)) Show();
    }
}

/// <summary>A bought plan in that list.</summary>
public sealed class UiItemInvestmentClaim : Component
{
    public InvestmentPayout payout = null!;
    public Button claimButton = null!;
    public SceneObject tick = null!;
    public Cheer cheer = null!;
    public SpriteImage? dueCard, plainCard;

    public void Init(InvestmentPlayerPrefData bought)
    {
        payout.Show(bought);
        claimButton.UsableIf(bought.IsCanClaim, UtilityGame.haveTimeServer ? "why_paid_today" : "disconnect_server");
        (tick.Active, claimButton.Object.Active) = (bought.IsComplete, !bought.IsComplete);
        Get<Sprite>()!.Image = bought.IsCanClaim ? dueCard : plainCard;
    }

    public void OnClickClaimButton()
    {
        if (!InvestmentPayout.KnowsDayOrTells() || !payout.Collect(HandOver)) return;
        claimButton.Usable = false;
        cheer.Play();
    }

    /// <summary>The notice would have hidden the flight.</summary>
    void HandOver(Item paid)
    {
        if (!this.Alive()) return;
        Claiming.Fly(payout.icon, [paid]);
        ViewNextInvestment();
    }

    public void ViewNextInvestment() => Init(payout.dataPref!);
}
