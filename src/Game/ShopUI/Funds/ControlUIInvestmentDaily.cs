namespace Tavro.ShopUI;

/// <summary>Pays a plan's first soul, right after its purchase. Whoever closes it finds the payout in the list.</summary>
public sealed class ControlUIInvestmentDaily : AnimatorPanel
{
    public InvestmentPayout payout = null!;

    [Live] public int investmentIndex = -1;

    public void Init(int index)
    {
        if (GameManager.Instance.GetInvestmentPref(index) is not { } bought) return;
        investmentIndex = index;
        payout.Show(bought);
    }

    public void OnClickClaimButton()
    {
        if (Leave()) InvestmentPayout.Collect(investmentIndex, OnClaimComplete);
    }

    public static void OnClaimComplete() => SceneMainMenu.controls?.controlsUI.SetButtonInvestmentProfit(true);
}
