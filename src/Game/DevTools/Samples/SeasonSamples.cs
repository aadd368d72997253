/*
 * Opens the prize wheels and the windows of the two festivals with enough currency to use them.
 * Wheel and During do the shared work; the samples choose the type, coin, season or window. During
 * may move the menu's clock, and that change stays after the window is open.
 */
namespace Tavro.DevTools;

/// <summary>The wheels with coins in the purse, and the two festivals some days before their end.</summary>
static class SeasonSamples
{
    static ObjectDataManager Design => ObjectDataManager.Instance;

    [Sample("UI/LuckyPrizeWheel")]
    static void WheelOfLuck() => Wheel(TypeLuckyPrize.Peasant, TypeResourcesValue.CoinNormal);

    [Sample("UI/LuckyPrizeWheel/Fate")]
    static void WheelOfFate() => Wheel(TypeLuckyPrize.Royal, TypeResourcesValue.CoinVip);

    [Sample("UI/NoelEvent")]
    static void Midwinter()
    {
        ResourcesUtil.Instance.AddResource(new Item(TypeResources.KeyItem, MidwinterFair.IdChest, 12), true);
        // Half as much again as the second step requires: a step of 100 gives 150, so it is passed
        // and not just met.
        GameManager.Instance.dataPlayerCreated.accumulateSpendLocalEvent = Design.dataNoelEvent.spendDataEvent[1].requireLocal * 1.5f;
        During(Design.seasonNoel, TypeWindowInMainMenu.NoelEvent);
    }

    [Sample("UI/HaloweenPopup")]
    static void Harvest() => During(Design.seasonHaloween, TypeWindowInMainMenu.HaloweenPopup);

    [Sample("UI/HaloweenTrickOrTreat")]
    static void PumpkinWheel() => During(Design.seasonHaloween, TypeWindowInMainMenu.HaloweenTrickOrTreat);

    [Sample("UI/HaloweenPumkinShop")]
    static void PumpkinStall() => During(Design.seasonHaloween, TypeWindowInMainMenu.HaloweenPumkinShop);

    static void Wheel(TypeLuckyPrize type, TypeResourcesValue coin)
    {
        ResourcesUtil.Instance.AddResource(Item.Of(coin, 12), true);
        // The window is made but still closed here, so the type is in place by the time it opens.
        SampleMenu.Window<ControlUILuckyPrizeWheel>(TypeWindowInMainMenu.LuckyPrizeWheel).type = type;
        SampleMenu.Windows.OpenPopupAndKeepParent(TypeWindowInMainMenu.LuckyPrizeWheel);
    }

    /// <summary>A festival that is over is reached by putting the menu's clock back.</summary>
    static void During(Season season, TypeWindowInMainMenu window)
    {
        // Eight and a half days before the end: a season that ends on the 31st at midnight is
        // shown at noon on the 22nd. One that is not over keeps the current time.
        if (season.IsOver) (UtilityGame.currentTimeServerTimeZoneZero, UtilityGame.haveTimeServer) = (season.endDate.AddDays(-8.5), true);
        // Has to follow the change of clock, so that the menu judges the seasons by the new time.
        SceneMainMenu.controls!.CheckSeasons();
        ResourcesUtil.Instance.AddResource(Item.Of(TypeResourcesValue.EventCoin, 1240), true);
        SampleMenu.Windows.OpenPopupAndKeepParent(window);
    }
}
