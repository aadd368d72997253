using static Tavro.Core.TypeWindowInMainMenu;
using static Tavro.Tests.Visit;

namespace Tavro.Tests;

/// <summary>
/// Somebody comes at noon from the 15th of December (day 0) to the 23rd of January, but not from the 4th to the 10th, and ends each visit
/// by pulling the plug. They win on the ladder every day, buy something on every other, spin their coins and pumpkins, and claim whatever can be.
/// </summary>
public sealed class FortyDaysTests : InEventHub
{
    const int DaysOfRound = 14, EndOfFair = 36;

    static readonly int[] days = [.. Enumerable.Range(0, 40).Where(static day => day is < 20 or > 26)];
    static readonly string[] claimButtons = ["buttonClaim", "btnClaim", "btnToday", "btnCanClaim", "claimButton", "buttonOpenSingle"];

    readonly List<(string Source, int Day, string Gain)> ledger = [];
    readonly List<int> daysOfWheelGifts = [];
    int today, spinsOfRound;

    [Fact]
    public void Each_reward_comes_once_each_event_begins_anew_and_dots_tell_the_truth()
    {
        GoFar();
        // The funds wear a dot until they were looked at.
        Play("click buttonEvent; click buttonLevelUpPackage; click buttonLevelUpPackageSkip; press Escape; run .5");
        // The sample hero is too far along to set out, and has begun the climb before.
        Account.dataEventLevelChallenges.ChallengesLevel(0, Manager.selectedSlotId);
        Manager.currentDataPlayer.namePVP = "Marlow";
        Manager.SaveDataToLocal();
        foreach (var day in days)
        {
            ComeBack(TimeSpan.FromDays(day - today), day);
            DoDeeds();
            ClaimEverything();
            if (Owned("Resources:5") > 0 && today % 2 == 1) SpinAndBeCutOff();
            if (today % 4 == 2 && today < EndOfFair) SpinWreathAndBeCutOff();
            if (today % 8 == 0) ComeBack(TimeSpan.Zero, day);
            ClaimEverything();
        }

        Assert.Equal([0, 1, 2, 3, 4, 5, 6, 14, 15, 16, 17, 18, 19, 27, 28, 29, 30, 31, 32, 33, 34], DaysOf("EventLogin"));
        Assert.Equal([0, 2, 4, 6, 8, 10, 12, 14, 16, 18, 28, 30, 32, 34, 36, 38], DaysOf("EventSale"));
        Assert.Equal([2, 5, 9, 16, 19, 30, 33, 37], DaysOf("EventLadder"));
        Assert.Equal([1, 29], DaysOf("EventStage"));
        Assert.Equal([0, 0, 0], DaysOf("EventLevelChallenges"));
        Assert.Equal([27], DaysOf("GiftRetention"));
        Assert.Equal([1, 2, 3, 4, 5, 6], DaysOf("buttonNewPlayerGift"));
        Assert.Equal([1, 29], DaysOf("btnQuest"));
        Assert.Equal(daysOfWheelGifts, DaysOf("EventWheel"));
        Assert.Contains(daysOfWheelGifts, static day => day >= DaysOfRound);

        // At 99 cents a time: the first purchase, the sixth and the eleventh. The seventh brings keys of the fair.
        Assert.Equal([0, 28], DaysOf("buttonAccumualteSpend"));
        Assert.Equal([0, 10, 28], DaysOf("tabAccumulateSpend"));
        var keys = GiftOf(Events.LimitedEventTab.EventSale, 6).Single(static item => item.type == TypeResources.KeyItem).value;
        Assert.Equal(Enumerable.Repeat(12, keys), DaysOf("tabChest"));
        Assert.Equal(days.Where(static day => day % 2 == 0 && day < EndOfFair), DaysOf("tabBank"));
        Assert.All(["EventViral", "free coins", "buttonStarterGift", "buttonOnlineGift"], source => Assert.Equal(days, DaysOf(source)));

        // Each round of an event pays what the first did, from its beginning.
        foreach (var source in (string[])["EventLogin", "EventSale", "EventLadder", "EventStage"])
            for (var round = 1; round <= 2; round++)
            {
                var gains = GainsOf(source, day => day / DaysOfRound == round);
                Assert.Equal(GainsOf(source, static day => day < DaysOfRound).Take(gains.Length), gains);
            }
        var design = ObjectDataManager.Instance;
        Assert.Equal(design.allDataEventLogin.Select(static day => GainOf(day.rewardItems.allItem)), GainsOf("EventLogin", static day => day < DaysOfRound));
        var (daily, calendar) = (GainsOf("buttonStarterGift"), design.listItemDaily.ConvertAll(static day => day.reward));
        Assert.Equal([GainOf([calendar[19]]), GainOf([calendar[20]])], daily[19..21]); // The gap loses none.
        Assert.Equal(GainOf([calendar[0], calendar[0]]), daily[30]); // The second round comes doubled.
        Assert.Equal([GainOf(design.listNotificationData[1].rewards)], GainsOf("GiftRetention"));
    }

    int[] DaysOf(string source) => [.. ledger.Where(entry => entry.Source == source).Select(static entry => entry.Day)];

    string[] GainsOf(string source, Func<int, bool>? when = null) =>
        [.. ledger.Where(entry => entry.Source == source && when?.Invoke(entry.Day) != false).Select(static entry => entry.Gain)];

    // ---- a day ----

    void ComeBack(TimeSpan later, int day)
    {
        var before = Wallet();
        if (today / DaysOfRound != day / DaysOfRound) spinsOfRound = 0;
        today = day;
        Restart(later);
        Assert.DoesNotContain('-', GainSince(before));
        if (later == TimeSpan.Zero) Assert.Equal("", GainSince(before));
        Play("run 2.5");
        if (Window == GiftRetention) Note("GiftRetention", () => Play("click btnReceiveAll"));
        BackTo(None);
        Assert.Equal((today, today < EndOfFair), (today, Seen(Right.buttonNoel)));
    }

    void DoDeeds()
    {
        WinOnLadder();
        // Two minutes are sat out on the first day and after the gap; on all days they would be most of this test.
        if (today is 0 or 27) Play("run 120");
        else Account.dataOnlineGift.timeInGameFromLastReceive = 120;
        if (today % 2 == 0)
        {
            IAPManager.Instance.BuyIAP(ObjectDataManager.Instance.listItemShopTabSoul[0]);
            Play("click Store/buy; gone Store; run 2");
        }
        if (today is 1 or 29)
        {
            UI.controlUISkipBattle!.SetInfoBasePVE(TypeLevelMap.Normal, 0, 14);
            Play("give Skip 2; open SkipBattlePVE; click skipOne; run 1; click skipOne; run 1");
        }
        BackTo(None);
    }

    void WinOnLadder()
    {
        Play("open ArenaMode; click ladderPage/play; run 1");
        BackTo(Ladder);
        Play("run 1");
        int? status = null;
        ServerManager.Instance!.ModuleLadder.ReportFight(UI.controlUiLadder!.AllGroupDataLadder!.ldtu[today].dtl.id, code => status = code);
        game.World.Until(() => status is not null);
        BackTo(None);
    }

    /// <summary>While the wheel turns or its prizes are revealed, on each day at another moment.</summary>
    void SpinAndBeCutOff()
    {
        var (before, spun, isTen) = (Wallet(), spinsOfRound, Owned("Resources:5") >= 10);
        spinsOfRound += isTen ? 10 : 1;
        daysOfWheelGifts.AddRange(from gift in (int[])[10, 30, 60] where spun < gift && gift <= spinsOfRound select today);
        Play($"click buttonLuckyWheel; click peasant; click {(isTen ? "btnTen" : "btnOne")}; run {today % 5 + .5}");
        var gain = GainSince(before);
        Restart();
        Assert.Equal((gain, spinsOfRound), (GainSince(before), Account.dataEventWheel.roll));
        Assert.Contains('+', gain);
        Play("run 2.5");
        BackTo(None);
    }

    /// <summary>A day's first spin is the cheapest again. Its prize is set to gold, since a key would light a dot of its own.</summary>
    void SpinWreathAndBeCutOff()
    {
        MidwinterTests.OnlyBauble(0);
        var (before, prize) = (Wallet(), ObjectDataManager.Instance.dataNoelEvent.dataSpin[0]);
        Play($"click buttonNoel; click tabSpin; run .4; click btnRotate; run {today % 5 + .5}");
        Restart();
        Play("run 2.5");
        Assert.Equal((today, $"EventCoin-50 Gold+{prize.reward.value + prize.increase * Manager.currentDataPlayer.Level}"), (today, GainSince(before)));
        BackTo(None);
    }

    // ---- following the dots ----

    void ClaimEverything()
    {
        ClaimInHub();
        ClaimBehind(Right.buttonEvent, DailyGifts.IsOffered ? ["buttonStarterGift", "buttonAccumualteSpend"] : ["buttonAccumualteSpend"]);
        ClaimBehind(Right.buttonOnlineGift);
        ClaimBehind(Right.buttonNewPlayerGift);
        ClaimBehind(Right.buttonNoel, "tabAccumulateSpend", "tabBank", "tabChest");
        ClaimBehind(Right.buttonDailyQuestAchievement, "btnQuest", "btnAchievement");
    }

    /// <summary>Opens a window of the menu whether its dot is lit or not, to see that the dot was right.</summary>
    void ClaimBehind(ButtonWithNotification door, params string[] tabs)
    {
        if (!Seen(door)) return;
        Play("run 1.1");
        var (name, wasLit, claims) = (door.Object.Name, HasDot(door), 0);
        Play($"click {name}; run .5");
        if (tabs.Length == 0) claims = ClaimAll(name);
        foreach (var tab in tabs)
        {
            Play($"click {tab}; run .2");
            claims += ClaimAll(tab);
        }
        BackTo(None);
        Play("run 1.1");
        Assert.Equal((today, name, claims > 0, false), (today, name, wasLit, HasDot(door)));
    }

    void ClaimInHub()
    {
        Play("run 1.1");
        var (wasLit, isFirstLook) = (HasDot(Right.buttonLimitedEvent), !Manager.managerFeatureMain.dataDaiLyResetOnDay.wasNotiLimitedEventExchange);
        var claims = 0;
        Play("click buttonLimitedEvent");
        if (isFirstLook) Assert.Contains("EventLadder EventWheel EventViral EventLogin EventStage EventExchange EventLevelChallenges", Dotted);
        foreach (var tab in Enum.GetValues<LimitedEventTab>())
        {
            Open(tab);
            var (hadDot, before) = (Dotted.Contains(tab.ToString()), claims);
            if (tab != LimitedEventTab.EventExchange) claims += ClaimAll(tab.ToString());
            Assert.Equal((today, tab, claims > before), (today, tab, hadDot));
        }
        Assert.Equal("", Dotted);
        BackTo(None);
        Assert.Equal((today, isFirstLook || claims > 0, false), (today, wasLit, HasDot(Right.buttonLimitedEvent)));
    }

    /// <summary>Clicks every claim that the open window offers.</summary>
    int ClaimAll(string source)
    {
        var (window, claims) = (Window, 0);
        while (Window == window && UI.controllerPanel.GetControllerUI(window)!.Object.GetAll<Button>()
                   .Find(static button => button.Usable && claimButtons.Contains(button.Object.Name)) is { } claim)
        {
            Note(claim.Object.Name == "btnClaim" ? "free coins" : source, claim.Click);
            BackTo(window);
            Assert.True(++claims < 30, $"{source} gives for ever on day {today}.");
        }
        return claims;
    }

    void Note(string source, Action claim)
    {
        var before = Wallet();
        claim();
        Play("run .5"); // The next step of an achievement takes the place of the last one's tick.
        ledger.Add((source, today, GainSince(before)));
        Assert.True(GainSince(before).Contains('+'), $"{source} gave nothing on day {today}.");
    }

    /// <summary>Leaves whatever lies over this window.</summary>
    void BackTo(TypeWindowInMainMenu window)
    {
        for (var tries = 0; Window != window && Window != None || !PopupManager.Instance.IsAllPopupClose; tries++)
        {
            Assert.True(tries < 30, $"{Window} cannot be left on day {today}.");
            Play("press Escape; run .4");
        }
    }

    // ---- what is owned ----

    static Dictionary<string, long> Wallet()
    {
        var wallet = new Dictionary<string, long>();
        foreach (var currency in Enum.GetValues<TypeResourcesValue>().Where(static currency => currency is >= 0 and < TypeResourcesValue.EXP))
            wallet[currency.ToString()] = ResourcesUtil.Instance.GetCountItemByIdItem(TypeResources.Resources, (int)currency);
        foreach (var kind in Enum.GetValues<TypeResources>().Where(static kind => kind != TypeResources.RarityItem && UtilityGame.IsItemInventory(kind)))
            for (var id = 0; id < 100; id++)
                wallet[$"{kind}:{id}"] = ResourcesUtil.Instance.GetCountItemByIdItem(kind, id);
        return wallet;
    }

    /// <summary>These gifts as <see cref="GainSince"/> tells of them.</summary>
    static string GainOf(IEnumerable<Item> gifts) => string.Join(' ',
        from item in gifts
        group item.value by item.type == TypeResources.Resources ? $"{(TypeResourcesValue)item.id}" : $"{item.type}:{item.id}" into same
        orderby same.Key
        select $"{same.Key}+{same.Sum()}");

    static string GainSince(Dictionary<string, long> before) => string.Join(' ',
        from now in Wallet() where now.Value != before[now.Key] orderby now.Key select $"{now.Key}{now.Value - before[now.Key]:+0;-0}");
}
