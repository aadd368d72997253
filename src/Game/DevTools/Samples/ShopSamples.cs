/*
 * Shows the shop tabs, the fund tabs of the event window and the package and investment windows by
 * way of the main menu's own controls. Where a window shows particular data, that data is loaded
 * or granted first and the window opened afterwards. Some samples really change the player's data:
 * they receive items or add investments.
 */
namespace Tavro.DevTools;

static class ShopSamples
{
    /// <summary>
    /// Looked up anew at each use, so it follows the current main menu; without one the samples
    /// here fail.
    /// </summary>
    static ControlUIMainMenu Menu => SceneMainMenu.controls!.controlsUI;

    [Sample("UI/Shop/Soul")]
    static void Soul() => Menu.OpenShop(TypeTabShop.Soul);

    [Sample("UI/Shop/Skip")]
    static void Tickets() => Menu.OpenShop(TypeTabShop.Skip);

    [Sample("UI/Shop/Stamina")]
    static void Stamina() => Menu.OpenShop(TypeTabShop.Stamina);

    [Sample("UI/Shop/Package")]
    static void Bundles() => Menu.OpenShop(TypeTabShop.Package);

    [Sample("UI/Shop/Invesment")]
    static void Plans() => Menu.OpenShop(TypeTabShop.Invesment);

    [Sample("UI/Shop/Accessories")]
    static void Things() => Menu.OpenShop(TypeTabShop.Accessories);

    [Sample("Gallery/SideShop")]
    static void SideTabs() => SampleMenu.OpenPage("Gallery/SideShop", "title_shop");

    [Sample("UI/Event/LevelUpPackage")]
    static void SoulFund()
    {
        // The fund is received before its tab opens, so the tab opens for a player who already has
        // it. The ticket fund below is shown without this step.
        ResourcesUtil.Instance.ReceiveItem(TypeTabShop.GrowUp, 0, 0);
        Menu.OpenTab(TypeWindowInMainMenu.Event, "leveluppackage");
    }

    [Sample("UI/Event/LevelUpPackageSkip")]
    static void TicketFund() => Menu.OpenTab(TypeWindowInMainMenu.Event, "leveluppackageskip");

    [Sample("UI/PackageInfo")]
    static void Bundle()
    {
        Menu.controlPackageInfo!.LoadInfo(4);
        Menu.TryOpen(TypeWindowInMainMenu.PackageInfo);
    }

    [Sample("UI/InvestmentChoose")]
    static void Plan()
    {
        Menu.controlUIInvestmentChoose!.Init(ObjectDataManager.Instance.listInvestmentData[2]);
        Menu.TryOpen(TypeWindowInMainMenu.InvestmentChoose);
    }

    /// <summary>
    /// Only receives the plan and opens no window by itself.
    /// </summary>
    [Sample("UI/InvestmentDaily")]
    static void FirstPayout() => ResourcesUtil.Instance.ReceiveItem(TypeTabShop.Invesment, 2, 0);

    /// <summary>One is due, two have paid today, and one has paid for the last time.</summary>
    [Sample("UI/InvestmentDailyMultiPackage")]
    static void Payouts()
    {
        // The last number sets the date: the first plan is dated one day back by the server's
        // clock and so is due, while the other three are dated now and count as paid today.
        foreach (var (plan, package, claimed, daysAgo) in new[] { (5, 0, 2, 1), (3, 1, 11, 0), (0, 0, 7, 0), (1, 0, 1, 0) })
            GameManager.Instance.AddInvestment(
                new InvestmentPlayerPrefData(plan, package, claimed, new TimeInGame(UtilityGame.TimeServerNow.AddDays(-daysAgo))));
        Menu.TryOpen(TypeWindowInMainMenu.InvestmentDailyMultiPackage);
    }
}
