namespace Tavro.ShopUI;

/// <summary>Pays a plan's first soul, right after its purchase. Whoever closes it finds the payout in the list.</summary>
public sealed class ControlUIInvestmentDaily : AnimatorPanel
{
    public InvestmentPayout payout = null!;

    public void Init(int investmentIndex)
    {
        if (GameManager.Instance.GetInvestmentPref(investmentIndex) is { } bought) payout.Show(bought);
    }

    public void OnClickClaimButton()
    {
        if (InvestmentPayout.KnowsDayOrTells() && Leave()) payout.Collect(static _ => OnClaimComplete());
    }

    public static void OnClaimComplete() => SceneMainMenu.controls?.controlsUI.SetButtonInvestmentProfit(true);
}
