using static Tavro.Core.TypeWindowInMainMenu;

namespace Tavro.Menu;

/// <summary>Rewards that come by themselves.</summary>
public sealed partial class ControlUIMainMenu
{
    /// <summary>When to tell of the rewards that are posted now.</summary>
    Turn? bringing;

    /// <summary>News or rewards have the screen.</summary>
    internal bool IsTelling => controllerPanel.currentWindow is NewFeed or GiftRetention or ShowItems;

    /// <summary>They do, or an offer.</summary>
    internal bool IsReading => IsTelling || controllerPanel.originWindow == ShowItems && !IsAllPopupClose
        || controllerPanel.currentWindow is StarterPackage or AdvancePackage or TypeWindowInMainMenu.LimitedOffer or InvestmentDailyMultiPackage;

    /// <summary>
    /// For several at once: of those that are posted while the window is open, it keeps only the latest. Who leaves before the turn
    /// has come is told in the next menu.
    /// </summary>
    public static void TellInTurn(Turn turn, ItemDataPost rewards) =>
        Popups.InTurn(turn, Popups, () => SceneMainMenu.controls!.controlsUI.rewardItems?.Open(rewards));

    /// <summary>Whatever rewards this brings come by themselves.</summary>
    public void Bring(Turn turn, Action change)
    {
        bringing = turn;
        try
        {
            change();
        }
        finally
        {
            bringing = null;
        }
    }

    void TellRewards(ItemDataPost rewards)
    {
        if (bringing is { } turn) TellInTurn(turn, rewards);
        else if (controllerPanel.currentWindow is NewFeed or GiftRetention) TellInTurn(Turn.Reward, rewards);
        else rewardItems?.Open(rewards);
    }
}
