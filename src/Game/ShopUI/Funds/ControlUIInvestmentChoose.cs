/*
 * Shows one savings plan on two cards, one for each length, and starts the purchase of the length
 * that is clicked. Init has to run before a buy button is used, because both handlers read the
 * plan it stored.
 */
namespace Tavro.ShopUI;

/// <summary>The two lengths of a plan, side by side at one price.</summary>
public sealed class ControlUIInvestmentChoose : AnimatorPanel
{
    public Label heading = null!;
    public InvestmentPackageCard package1 = null!, package2 = null!;

    [Live] public InvestmentData data = null!;

    public void Init(InvestmentData plan)
    {
        data = plan;
        heading.Text = plan.Name;
        package1.Show(plan, 0);
        package2.Show(plan, 1);
    }

    /// <summary>
    /// The length goes to the store as its number of days, not as the card's index 0 or 1.
    /// </summary>
    public void OnClickPackage1BuyButton() => IAPManager.Instance.BuyIAP(data, data.package1TotalDay);

    public void OnClickPackage2BuyButton() => IAPManager.Instance.BuyIAP(data, data.package2TotalDay);
}

public sealed class InvestmentPackageCard : Component
{
    public Sprite icon = null!;
    public Label days = null!, firstDayValue = null!, nextDayValue = null!, total = null!, price = null!;

    public void Show(InvestmentData plan, int packageId)
    {
        icon.Image = plan.LargePicture;
        days.Text = packageId == 0 ? plan.Package1Title : plan.Package2Title;
        firstDayValue.Text = $"{plan.GetDayValue(packageId, 0):N0}";
        // The value of day 1 is written as the daily rate, so the caption is only right while
        // later days pay the same.
        nextDayValue.Text = $"{plan.GetDayValue(packageId, 1):N0}/{Localize.GetLocalizedString("day")}";
        total.Text = $"{(packageId == 0 ? plan.TotalValueP1 : plan.TotalValueP2):N0}";
        price.Text = plan.PriceString;
    }
}
