namespace Tavro.ShopUI;

/// <summary>The Lantern Circle: a page for each tier of the membership, and below them the road from one lantern to the next.</summary>
public sealed class ControlUIPremiumUser : AnimatorPanel, IShowsDay
{
    const float ChosenLanternScale = 1.3f;

    /// <summary>As a share of the way between two lanterns.</summary>
    const float RoadBeforeFirst = .15f;

    /// <summary>From tier 1 on, as are the lanterns.</summary>
    public List<UiItemPremiumUser> allPremiumUser = [];

    public List<Sprite> lanterns = [];
    public ControlUIPage pages = null!;
    public Bar spent = null!;
    public Colour unlitTint = Colour.White;

    bool isBuilt;

    static int Tier => (int)GameManager.Instance.GetMaxPremiumUser();

    IEnumerable<UiItemPremiumUser> Rows => allPremiumUser.Take(ObjectDataManager.Instance.premiumUserDatas.Count - 1);

    protected override void OnWake()
    {
        this.RegisterListener(EventID.SpendMoney, (_, _) => ShowDay());
        pages.controlCenterChildren.Changed += _ => ShowRoad();
    }

    public override void OpenPanelOnly()
    {
        base.OpenPanelOnly();
        if (!isBuilt) Build();
        ShowDay();
        pages.OpenLast();
        GameManager.Instance.isNewPremiumUser = false;
    }

    /// <summary>A member begins on their own page.</summary>
    void Build()
    {
        isBuilt = true;
        foreach (var (place, row) in Rows.Index()) row.UpdateUI(place + 1);
        TurnTo(Tier - 1);
    }

    public void TurnTo(int page) => pages.CenterIndex(page);

    /// <summary>The packages count down to midnight, so the day has to turn here and not only when the menu is next entered.</summary>
    public void ShowDay()
    {
        if (!IsOpened) return;
        GameManager.Instance.managerFeatureMain.CheckNewDay();
        foreach (var row in Rows) row.CheckStatus();
        ShowRoad();
    }

    void ShowRoad()
    {
        var tier = Tier;
        foreach (var (place, lantern) in lanterns.Index())
        {
            var isChosen = allPremiumUser[place].Object == pages.controlCenterChildren.Centred;
            lantern.Colour = isChosen || place < tier ? Colour.White : unlitTint;
            lantern.Object.Parent!.LocalScale = new Vector2(isChosen ? ChosenLanternScale : 1);
        }
        spent.Jump(Math.Max(0, (tier - 1 + RoadBeforeFirst) / (lanterns.Count - 1 + RoadBeforeFirst)));
    }
}
