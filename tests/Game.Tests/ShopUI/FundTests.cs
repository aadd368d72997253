/*
 * Checks that the investment button shows its dot while a payout is waiting, loses it after the
 * claim, and cannot be used once the fund is paid out.
 */
namespace Tavro.Tests;

public sealed class FundTests
{
    [Fact]
    public void The_menu_s_button_has_its_dot_while_a_payout_is_due_and_rests_once_the_fund_is_paid_out()
    {
        using var game = new SampleGame();
        game.World.Run(1);
        var (manager, button) = (GameManager.Instance, SceneMainMenu.controls!.controlsUI.controlPanelRight.buttonInvestmentProfit);
        ResourcesUtil.Instance.ReceiveItem(TypeTabShop.Invesment, 0, 0);
        var fund = manager.GetInvestmentPref(0)!;

        Assert.Equal((true, true), Shown());
        manager.ClaimInvestment(0);
        Assert.Equal((true, false), Shown());
        // A claimed day far beyond the fund's length stands for a fund that has paid everything,
        // without claiming day by day.
        fund.claimedDay = 1000;
        Assert.Equal((false, false), Shown());

        (bool Usable, bool Dot) Shown()
        {
            manager.TryShowInvestmentDailyNewDay();
            return (button.button.Usable, button.notification.Active);
        }
    }
}
