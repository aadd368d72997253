/*
 * Lists the savings plans and compares each of their two lengths with the soul pack that costs the
 * same. The rows are built once, when the page wakes. A row's buy button buys nothing yet: it
 * hands its plan to the choosing window, where the length is picked.
 */
namespace Tavro.ShopUI;

/// <summary>The shop's page of savings plans.</summary>
public sealed class UITabInvestment : ContentTabShop
{
    public CellList grid = null!;
    public ScrollView scrollView = null!;

    public override void Init() =>
        grid.Show(ObjectDataManager.Instance.listInvestmentData, static (UiItemInvestment row, InvestmentData plan) => row.Init(plan));

    /// <summary>
    /// The rows outlive a change of tab, so the list is sent back to its top at each showing.
    /// </summary>
    protected override void OnEnabled() => scrollView.ResetPosition();

    public void OnClickInfoInvestmentButton() =>
        SceneMainMenu.controls!.controlsUI.OpenInfoPopup(UtilityGame.InvestmentInfomationTitle, UtilityGame.InvestmentInfomation, 0);
}

/// <summary>A plan: what its two lengths pay, and how much more that is than the pack of the same price.</summary>
public sealed class UiItemInvestment : Component
{
    public Sprite icon = null!;
    public Label title = null!, price = null!;
    public Label package1Title = null!, package1MoreThan = null!, package1Total = null!;
    public Label package2Title = null!, package2MoreThan = null!, package2Total = null!;

    [Live] public InvestmentData data = null!;

    public void Init(InvestmentData plan)
    {
        data = plan;
        icon.Image = plan.SmallPicture;
        (title.Text, price.Text) = (plan.Name, plan.PriceString);
        (package1Title.Text, package2Title.Text) = (plan.Package1Title, plan.Package2Title);
        // The prices must be equal. Without such a pack the row keeps its name, price and working
        // button, but its totals are not written.
        if (ObjectDataManager.Instance.listItemShopTabSoul.Find(pack => pack.price == plan.Price) is not { } same)
        {
            Log.Error("Không tìm thấy gói Soul tương ứng nào có giá: " + plan.Price);
            return;
        }
        (package1Total.Text, package1MoreThan.Text) = Worth(plan.TotalValueP1, same);
        (package2Total.Text, package2MoreThan.Text) = Worth(plan.TotalValueP2, same);
    }

    /// <summary>
    /// A total of 1,500 against a pack value of 500 reads "+1,000"; the pack's own bonus is not
    /// counted.
    /// </summary>
    static (string Total, string More) Worth(int total, ShopItemValue pack) =>
        ($"{total:N0} {UtilityGame.SoulSymbol}", $"{Localize.GetLocalizedString("bonus")} +{total - pack.value:N0}");

    public void OnClickBuyButton()
    {
        var menu = SceneMainMenu.controls!.controlsUI;
        // Filled before it opens, so that it shows this row's plan.
        menu.controlUIInvestmentChoose?.Init(data);
        menu.TryOpen(TypeWindowInMainMenu.InvestmentChoose);
    }
}
