/*
 * Sells one of two grow-up funds, the one that pays soul or the one that pays skips, and hands out
 * its milestones. Init picks the fund and builds the rows once; showing the page or completing a
 * purchase only refreshes them. What is owned, due or claimed is always asked of the fund, so page
 * and rows keep no copy that could go stale. A claim is paid through the fund first and shown
 * afterwards.
 */
namespace Tavro.ShopUI;

/// <summary>A page of the gifts' window that sells a grow-up fund and pays its milestones.</summary>
public sealed class UiTabGrowUp : ContentUIEvent
{
    public CellList itemGrid = null!;
    public ScrollView scrollView = null!;
    public Button buyButton = null!;
    public Label priceText = null!, descriptionText = null!;
    public SceneObject buyNowText = null!, boughtText = null!;

    /// <summary>The lantern of the tier that may buy it.</summary>
    public SceneObject required = null!;

    [Live] public GrowUpData growUpData = null!;

    public IEnumerable<UiItemGrowUp> listItem => itemGrid.Cells<UiItemGrowUp>();

    public override void Init()
    {
        // Every tab but LevelUpPackage gets the skip fund.
        growUpData = typeTabEvent == EventTab.LevelUpPackage ? ObjectDataManager.Instance.growUpData : ObjectDataManager.Instance.growUpDataSkip;
        this.RegisterListener(EventID.BuyGrowUpSuccess, (_, id) => OnBuyComplete((int)id!));
        // Whether the fund may be bought hangs on a member tier, so the button is judged again
        // after money is spent.
        this.RegisterListener(EventID.SpendMoney, (_, _) => ViewBuyButton());
        priceText.Text = growUpData.PriceString;
        itemGrid.Show(growUpData.ListRewardData, (UiItemGrowUp row, GrowUpRewardData milestone) => row.Init(growUpData, milestone));
        descriptionText.Text = Description();
    }

    protected override void OnEnabled()
    {
        // Marked as seen before Refresh posts its event, so listeners already find the new value.
        // Each fund has its own key.
        Preferences.SetInt(growUpData.PaysSoul ? UtilityGame.KeyIsSeenGrowUpPackage : UtilityGame.KeyIsSeenGrowUpPackageSkip, 1);
        Refresh();
        ShowFirstOpen();
    }

    public void Refresh()
    {
        ViewBuyButton();
        foreach (var row in listItem) row.Refresh();
        this.PostEvent(EventID.UpdateNotiEvent);
    }

    /// <summary>The late milestones lie below the list's edge, behind those that were collected long ago.</summary>
    void ShowFirstOpen()
    {
        // Counts only the unbroken run from the top; a milestone left unclaimed ends it, even if
        // later ones were collected.
        var collected = listItem.TakeWhile(static row => row.isClaimed).Count();
        // The divisor is the number of rows that can scroll out of view. With 20 rows, a quarter
        // of them visible and 4 collected, this is 3 / 15 = 0.2, which leaves one collected row
        // above the first open one. Max keeps the divisor at 1 or more when all rows fit.
        scrollView.Reached = (collected - 1) / Math.Max(1, itemGrid.Count * (1 - scrollView.VisibleShare));
    }

    public void ViewBuyButton()
    {
        // A null reason makes the button usable. Ownership is tested before the tier, so an owner
        // is not told to become a member.
        buyButton.UsableUnless(growUpData.IsCanBuy ? null
            : growUpData.IsBought ? Localize.GetLocalizedString("you_already_owned")
            : UtilityGame.Format(Localize.GetLocalizedString("why_members_only"), UtilityGame.GetMemberStringAndColor(growUpData.MemberRequired)));
        boughtText.Active = growUpData.IsBought;
        required.Active = buyNowText.Active = priceText.Object.Active = !growUpData.IsBought;
    }

    /// <summary>Compares the fund with what its price would buy of the shop's smallest pack.</summary>
    string Description()
    {
        var packs = TabShopResources.PacksOf(growUpData.PaysSoul ? TypeTabShop.Soul : TypeTabShop.Skip);
        // A fund at 10 against a pack of 100 at 2 gives 10 / 2 * 100 = 500.
        var inShop = packs is [var pack, ..] && IAPManager.Instance.GetPriceById(pack.idStore) is > 0 and var packPrice
            ? (int)(growUpData.LocalPrice / packPrice * pack.value)
            : 0;
        // Zero means no pack, no known price or less than one unit; leaving here also keeps the
        // division below from dividing by zero.
        if (inShop == 0)
        {
            Log.Error("Không tìm thấy gói Soul có giá tiền tương đương.");
            return "";
        }
        var sum = growUpData.ListRewardData.Sum(static milestone => milestone.item.value);
        // Rounds the ratio up: 2,300 against 500 gives 2,799 / 500 = 5.
        return UtilityGame.Format(UtilityGame.GrowUpDescription, growUpData.PaysSoul ? UtilityGame.SoulSymbol : UtilityGame.SkipSymbol, sum,
            (sum + inShop - 1) / inShop, UtilityGame.GetMemberStringAndColor(growUpData.MemberRequired));
    }

    public void OnClickBuyButton() => IAPManager.Instance.BuyIAP(growUpData);

    public void OnBuyComplete(int id)
    {
        // The event carries the id of the fund bought, and the other fund's page must not answer
        // it.
        if (id != growUpData.Id) return;
        PopupManager.Instance.TellBought(UtilityGame.BuyPackageComplete);
        Refresh();
    }
}

/// <summary>A milestone of such a fund, whose lamp is lit once the hero has its level.</summary>
public sealed class UiItemGrowUp : Component
{
    public Label levelText = null!, soulText = null!;
    public Sprite resourceImg = null!, lamp = null!;
    public Button claimButton = null!;
    public SceneObject tickObj = null!;

    /// <summary>On the button while there is nothing to claim, in the place of its words.</summary>
    public SceneObject locked = null!, claimWords = null!;

    public Cheer cheer = null!;

    [Live] public GrowUpRewardData data = null!;

    GrowUpData fund = null!;

    public bool isClaimed => fund.IsClaimed(data);

    bool IsSoul => data.item.id == (int)TypeResourcesValue.Soul;

    public void Init(GrowUpData fund, GrowUpRewardData data)
    {
        (this.fund, this.data) = (fund, data);
        (levelText.Text, soulText.Text) = (data.LevelString, $"{data.item.value}");
        resourceImg.Image = Art.Of(IsSoul ? "shop/gem_3" : "shop/skip_1");
        Refresh();
    }

    public void Refresh()
    {
        // The lines below build on this one: the button follows it, and the lock follows the
        // button.
        claimWords.Active = fund.IsDue(data);
        claimButton.UsableIf(claimWords.Active, fund.IsBought ? "why_goal_not_reached" : "why_fund_not_bought");
        locked.Active = !claimButton.Usable;
        (tickObj.Active, claimButton.Object.Active) = (isClaimed, !isClaimed);
        // Follows the goal alone, so it can be lit while the fund is not bought.
        lamp.Image = Art.Of(data.IsReached() ? "interface/kit/lantern-lit" : "interface/kit/lantern-dark");
        Get<Sprite>()!.Image = Art.Of(!fund.IsDue(data) ? "shop/parts/card-plain" : IsSoul ? "shop/parts/card-soul" : "shop/parts/card-skip");
    }

    public void OnClickClaimButton()
    {
        // Pay has the last word; if it refuses, nothing is announced or redrawn.
        if (!fund.Pay(data)) return;
        PopupManager.Instance.TellReceived(data.item, () => Claiming.Fly(resourceImg, [data.item]));
        // Brings out the tick, whose clip is replayed next.
        Refresh();
        tickObj.Get<ClipPlayer>()!.Replay();
        cheer.Play();
        this.PostEvent(EventID.UpdateNotiEvent);
    }
}
