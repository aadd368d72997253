/*
 * Collects what the menu gives away and makes a few small purchases on the side. TakeGifts goes
 * from door to door; TakeBehind opens a door only if it shows its dot, and Claim then presses one
 * offer after another until OfferIn finds none. Chests, videos, wheel, fair and market have
 * methods of their own, most of them held back by the diary so that they come once a day or just
 * once.
 */
namespace Tavro.Bench;

/// <summary>Whatever is free: the player follows the red dots.</summary>
sealed partial class Visit
{
    const int VideosInDay = 2, CoinsForWreath = 50;

    /// <summary>
    /// Compared with the whole name of a button. The order here decides nothing, as OfferIn takes
    /// the first match on the page.
    /// </summary>
    static readonly string[] claims =
    [
        "buttonClaim", "btnClaim", "btnToday", "btnCanClaim", "claimButton", "btnReceiveAll", "buttonFree", "buttonOpenMultiByKey", "buttonOpenOneByKey",
    ];

    void TakeGifts()
    {
        Clear();
        var right = Menu.controlPanelRight;
        TakeBehind(right.buttonEvent, "buttonStarterGift");
        TakeBehind(right.buttonOnlineGift);
        TakeBehind(right.buttonNewPlayerGift);
        TakeForDeeds();
        var events = Enum.GetValues<LimitedEventTab>().Where(static tab => tab.IsRunning && tab != LimitedEventTab.EventExchange);
        TakeBehind(right.buttonLimitedEvent, [.. events.Select(static tab => $"button{tab}")]);
        if (right.buttonAccessory.Object.ActiveInTree) OpenChests();
        if (right.buttonDailyVideoReward.Object.ActiveInTree && diary.IsFirstToday("videos")) WatchVideos();
        // The soul that is kept stays untouched even if the coin has to be bought, since its price
        // is asked for on top.
        if (right.buttonLuckyWheel.Object.ActiveInTree && !diary.Knows("lucky wheel") && Soul >= SoulKept + LuckyWheel.Design.normalCoinPrice) SpinWheel();
        if (right.buttonNoel.Object.ActiveInTree && Owned(TypeResourcesValue.EventCoin) >= CoinsForWreath && diary.IsFirstToday("fair")) SpinWreath();
        if (right.buttonBlackMarket.Object.ActiveInTree && diary.IsFirstToday("market")) VisitMarket();
    }

    /// <summary>Tasks and achievements, whenever their dot is seen.</summary>
    void TakeForDeeds() => TakeBehind(Menu.controlPanelRight.buttonDailyQuestAchievement, "btnQuest", "btnAchievement");

    /// <summary>As many as a task of the day asks for.</summary>
    void WatchVideos()
    {
        // Each video starts again from the bare menu. If no reward can be pressed, the method ends
        // without a note in the diary.
        for (var video = 0; video < VideosInDay; video++)
        {
            Go("buttonDailyVideoReward");
            if (Menu.Object.GetAll<RewardAdsMainView>().Find(static view => view.button is { Usable: true, Object.ActiveInTree: true }) is not { } next) return;
            if (!Click(next.button)) return;
            Play("wait Video; gone Video; run 3");
        }
        diary.Meet("videos");
    }

    static long Owned(TypeResourcesValue currency) => ResourcesUtil.Instance.GetCountItemByIdItem(TypeResources.Resources, (int)currency);

    /// <summary>Once, to see what it is like: coins that no gift held cost soul.</summary>
    void SpinWheel()
    {
        string[] wheel = ["buttonLuckyWheel", "peasant", "btnOne"];
        // Without a coin the first btnOne leads to an offer to buy one, so the path goes on
        // through "Buy" and presses btnOne again.
        Go(Owned(TypeResourcesValue.CoinNormal) > 0 ? wheel : [.. wheel, "\"Buy\"", "btnOne"]);
        Play("run 8");
        diary.Meet("lucky wheel");
    }

    void SpinWreath()
    {
        Go("buttonNoel", "tabSpin", "btnRotate");
        Play("run 8");
        diary.Meet("midwinter fair");
    }

    /// <summary>The dearest ware that takes no more than a quarter of the gold.</summary>
    void VisitMarket()
    {
        Go("buttonBlackMarket");
        Play("run 1");
        diary.Meet("night market");
        var wares = Menu.Object.GetAll<ItemBlackMarketView>().Where(static ware => ware.buttonBuyBySoul.ActiveInTree);
        // The button is named after soul, but only wares priced in gold pass here. With 10000 gold
        // the limit is 2500, so of wares at 900, 2400 and 3000 the one at 2400 is bought.
        var payable = wares.Where(static ware => ware.itemData.dataItem.price is { id: (int)TypeResourcesValue.Gold } price && price.value <= Gold / 4);
        if (payable.MaxBy(static ware => ware.itemData.dataItem.price.value) is { } chosen) Click(chosen.buttonBuyBySoul.Get<Button>()!);
    }

    /// <summary>
    /// Without tabs the page behind the door is claimed at once. With tabs each is opened in turn,
    /// and one whose click is covered is passed over.
    /// </summary>
    void TakeBehind(ButtonWithNotification door, params string[] tabs)
    {
        Play("run 1.1");
        if (!door.Object.ActiveInTree || !door.notification.ActiveInTree) return;
        Go(door.Object.Name);
        if (tabs.Length == 0) Claim();
        foreach (var tab in tabs)
            if (Click(tab))
                Claim();
    }

    /// <summary>Everything that the open page offers.</summary>
    /// <param name="isEnough">Ends it early.</param>
    void Claim(Func<bool>? isEnough = null)
    {
        var window = Window;
        // The offers are looked up anew each turn, because a claim can change the page. BackTo may
        // end at the bare menu, which ends the loop as well.
        for (var turn = 0; Window == window && isEnough?.Invoke() != true && OfferIn(window) is { } offer; turn++)
        {
            if (turn > MostInterruptions) throw new InvalidOperationException($"{window}: {offer.Object.Name} does nothing.");
            Click(offer);
            BackTo(window);
        }
    }

    /// <summary>
    /// The bare menu has no page of its own, so it offers nothing.
    /// </summary>
    static Button? OfferIn(TypeWindowInMainMenu window) => window == TypeWindowInMainMenu.None
        ? null
        : Menu.controllerPanel.GetControllerUI(window)!.Object.GetAll<Button>().Find(static button => button.Usable && claims.Contains(button.Object.Name));
}
