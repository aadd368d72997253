/*
 * Brings the shop's offers into a state worth showing and opens their windows. Most samples write
 * to the account or player data first and open the window last. MarketForMoney goes the other way
 * round: it opens the market, rewrites the stored stock and has the panel open again.
 */
using static Tavro.Core.TypeWindowInMainMenu;

namespace Tavro.DevTools;

static class OfferSamples
{
    static SceneMainMenu Menu => SceneMainMenu.controls!;
    static GameManager Manager => GameManager.Instance;

    [Sample("UI/BlackMarket/ForMoney")]
    static void MarketForMoney()
    {
        SampleMenu.Windows.OpenPopupAndKeepParent(BlackMarket);
        // Read after the market has been opened, and taken to exist: a missing record would fail
        // on the next line.
        var stock = RecordStore.Read<DataBlackMarketUser>(UtilityGame.KeyBlackMarketUserData)!;
        // Up to five random goods come first, then five fixed ones, so the fixed part is the same
        // on each run.
        stock.itemsIdCurrent = [.. Menu.controlsUI.controlBlackMarket!.GetRandomItemReview().Take(5), 23, 24, 26, 29, 13];
        (stock.itemsHaveBuy, stock.numberResetOnday, stock.timeLastReset) = ([9], 1, new TimeInGame(UtilityGame.TimeServerNow.AddHours(-2)));
        // The panel works from the record, so the changed stock is saved before it opens again.
        stock.Save();
        Menu.controlsUI.controlBlackMarket.OpenPanelOnly();
    }

    [Sample("UI/StarterPackage")]
    static void Starter()
    {
        Manager.dataAccount.starterPackData.isCanBought = true;
        Menu.controlsUI.TryShowStarterPackage();
        SampleMenu.Windows.OpenPopupAndKeepParent(StarterPackage);
    }

    [Sample("UI/AdvancePackage")]
    static void HeroPack()
    {
        // One stage more than the pack's first condition: a condition of 10 gives 11 won stages.
        SamplePlayer.WinStages(ObjectDataManager.Instance.advancePackageData[0].stageConditions[0] + 1);
        Manager.dataAccount.advancePackData = new UserAdvancePackData { indexPackCurrent = 0, isAutoShow = false };
        Menu.controlsUI.TryShowAdvancePack();
        SampleMenu.Windows.OpenPopupAndKeepParent(AdvancePackage);
    }

    [Sample("UI/LimitedOffer")]
    static void PassingOffer()
    {
        var chain = Manager.dataPlayerCreated.UserLimitedOffer;
        // Moving on to a pack needs the server's time; without it the chain stays where it was.
        if (UtilityGame.haveTimeServer) chain.NextPack(UtilityGame.TimeServerNow, 0);
        chain.isAutoShow = false;
        // Asked for after the step above, so that the countdown ends with the pack now on offer.
        Menu.controlsTimes.OverrideTimeEnd(KeyCountTime.LimitedOffer, chain.GetTimeEnd());
        SampleMenu.Windows.OpenPopupAndKeepParent(TypeWindowInMainMenu.LimitedOffer);
    }

    /// <summary>On an account that has bets and may skip videos, which new ones do not.</summary>
    [Sample("UI/PremiumUser/Member/Bets")]
    static void MemberWithBets()
    {
        // Both flags are set before Member opens the window.
        Manager.dataAccount.betData.IsEnable = Manager.dataAccount.rewardAdsMain.isEnableVipSkip = true;
        Member();
    }

    /// <summary>Of the second tier.</summary>
    [Sample("UI/PremiumUser/Member")]
    static void Member()
    {
        Manager.dataPlayerCreated.accumulateSpendLocal = ObjectDataManager.Instance.listAccumulateSpendData[1].requireLocal;
        SampleMenu.Windows.OpenPopupAndKeepParent(PremiumUser);
    }

    [Sample("Menu/AdButton")]
    static void AdButton()
    {
        var button = Templates.Current.Make("Menu/AdButton", Menu.controlsUI.Object)!.Get<ControlButtonUIMM>()!;
        // The check is a routine and runs on the button itself, which was just made under the
        // menu.
        button.StartRoutine(button.CheckAds());
    }
}
