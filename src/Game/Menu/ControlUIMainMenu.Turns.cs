using static Tavro.Core.TypeWindowInMainMenu;

namespace Tavro.Menu;

/// <summary>Rewards that come by themselves.</summary>
public sealed partial class ControlUIMainMenu
{
    bool isBringing;

    /// <summary>News or rewards have the screen.</summary>
    internal bool IsTelling => controllerPanel.currentWindow is NewFeed or GiftRetention or ShowItems;

    /// <summary>They do, or an offer.</summary>
    internal bool IsReading => IsTelling || controllerPanel.originWindow == ShowItems && !IsAllPopupClose
        || controllerPanel.currentWindow is StarterPackage or AdvancePackage or TypeWindowInMainMenu.LimitedOffer or InvestmentDailyMultiPackage;

    /// <summary>For several at once: of those that are posted while the window is open, it keeps only the latest.</summary>
    public void TellInTurn(Turn turn, ItemDataPost rewards) => Popups.InTurn(turn, this, () => rewardItems?.Open(rewards));

    /// <summary>Whatever rewards this brings come by themselves, and wait until the player has closed the windows.</summary>
    public void TellLater(Action change)
    {
        isBringing = true;
        try
        {
            change();
        }
        finally
        {
            isBringing = false;
        }
    }

    void TellRewards(ItemDataPost rewards)
    {
        if (isBringing) TellInTurn(Turn.RewardOfDay, rewards);
        else if (controllerPanel.currentWindow is NewFeed or GiftRetention) TellInTurn(Turn.Reward, rewards);
        else rewardItems?.Open(rewards);
    }
}
