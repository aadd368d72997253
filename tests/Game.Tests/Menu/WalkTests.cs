using Tavro.DevTools;
using static Tavro.Core.TypeWindowInMainMenu;
using static Tavro.Tests.Visit;

namespace Tavro.Tests;

/// <summary>Every button of the four bars, with the real windows behind it.</summary>
public sealed class WalkTests
{
    static readonly (string Button, TypeWindowInMainMenu Window)[] doors =
    [
        ("controlUITop/setting", Setting), ("controlUITop/news", NewFeed), ("controlUIPlayer/record", PersonalRecord),
        ("upgrade", Update), ("skill", TypeWindowInMainMenu.Skill), ("shop", TypeWindowInMainMenu.Shop), ("survival", Mode), ("pvp", ArenaMode),
        ("startPve", MapSelect), ("buttonPremiumUser", PremiumUser), ("buttonCollections", Collection), ("buttonSaveGame", Login),
        ("buttonDailyQuestAchievement", DailyQuestAchievement), ("buttonAccessory", Accessories), ("buttonEvent", Event), ("buttonCostume", Costume),
        ("buttonLuckyWheel", LuckyPrize), ("buttonBlackMarket", BlackMarket), ("buttonLimitedEvent", LimitedEvent), ("buttonDailyVideoReward", AdsRewardMain),
        ("buttonInvestmentProfit", InvestmentDailyMultiPackage), ("buttonFacebookCommunity", Facebook), ("buttonHaloween", HaloweenPopup),
        ("buttonNoel", NoelEvent), ("buttonNewPlayerGift", NewPlayerGift), ("buttonOnlineGift", OnlineGift), ("buttonFirstPurchase", FirstPurchase),
        ("buttonStarterPack", StarterPackage), ("buttonAdvancePack", AdvancePackage), ("buttonLimitedOffer", TypeWindowInMainMenu.LimitedOffer),
    ];

    [Theory, InlineData("1280x720"), InlineData("1024x768"), InlineData("1680x720")]
    public void Every_button_of_the_fullest_menu_opens_its_window_and_makes_way_for_it_until_escape_leads_back(string shape)
    {
        using var game = new SampleGame();
        game.Play($"size {shape}; show Menu/AllButtons; run 3");
        foreach (var (button, window) in doors)
        {
            Assert.True(PanelController.HasTemplate(window), $"{window}");
            game.Play($"click {button}; run .3");
            Assert.Equal((button, window, true), (button, Window, UI.controllerPanel.GetControllerUI(window)?.IsOpened));
            Assert.Equal((button, 0, false), Look(button));
            Assert.True(Right.Object.ActiveInTree);
            game.Play("press Escape; run .3");
            Assert.Equal((button, None), (button, Window));
            if (World.Current.Scene.FindActive(button) is not null) Assert.Equal((button, 1, true), Look(button));
        }
        Assert.Empty(game.Faults);
    }

    /// <summary>How well it can be seen, and whether a finger would touch it.</summary>
    static (string Button, float Alpha, bool Touched) Look(string name)
    {
        var button = World.Current.Scene.Find(name)!;
        var touched = Pointing.Current!.Find<IPressTarget>(Drive.PlaceOf(button), out _)!;
        return (name, button.Get<Widget>()!.AlphaInTree, touched.Object == button || touched.GetInParents<LeadsTo>()?.Object == button);
    }

    [Theory, InlineData(Update, "weapon"), InlineData(TypeWindowInMainMenu.Skill, "txtNameSkill"), InlineData(MapSelect, "goOn")]
    public void Full_screens_make_way_for_the_shop_and_are_seen_again_when_it_closes(TypeWindowInMainMenu screen, string part)
    {
        using var visit = new Visit();
        float Seen() => UI.controllerPanel.GetControllerUI(screen)!.Object.Find(part)!.Get<Widget>()!.AlphaInTree;
        visit.Play($"open {screen}; run .6; click {screen}/soul/plus; run .3");
        Assert.Equal((TypeWindowInMainMenu.Shop, 0), (Window, Seen()));
        visit.Play("press Escape; run .3");
        Assert.Equal((screen, 1), (Window, Seen()));
    }

    [Theory]
    [InlineData("txtStamina", "stamina"), InlineData("txtCoin", "package"), InlineData("txtGem", "soul"), InlineData("txtSkip", "skip")]
    public void A_purse_leads_to_its_own_shelf(string purse, string tab)
    {
        using var visit = new Visit(9);
        visit.Play($"click controlUITop/{purse}/{visit.Game.Find(purse).GetInChildren<LeadsTo>()!.Object.Name}; run .3");
        Assert.Equal((TypeWindowInMainMenu.Shop, tab), (Window, UI.controlShop!.GetInChildren<TabHost>()!.Current));
    }

    [Theory]
    [InlineData(2, "", "Clear stage 1-3"), InlineData(3, "bag", "Clear stage 1-5"), InlineData(7, "bag", "Clear stage 1-10")]
    [InlineData(18, "bag", "Clear stage 2-4"), InlineData(19, "bag market", "Clear stage 2-11"), InlineData(30, "bag market", "Clear stage 3-3")]
    public void A_button_comes_with_the_very_stage_that_was_announced(int stagesWon, string seen, string next)
    {
        using var visit = new Visit(stagesWon + 1);
        visit.Play($"expect levelUnlockNext \"{next}\"");
        Assert.Equal(seen, $"{(Seen(Right.buttonAccessory) ? "bag" : "")} {(Seen(Right.buttonBlackMarket) ? "market" : "")}".Trim());
    }

    /// <summary>Two of a kind stand behind one button, so that the bag stays where it is.</summary>
    [Theory]
    [InlineData(0, "rewards")]
    [InlineData(7, "rewards buttonAccessory buttonCostume")]
    [InlineData(19, "rewards buttonAccessory buttonCostume buttonBlackMarket buttonFirstPurchase")]
    [InlineData(90, "rewards buttonAccessory buttonCostume town buttonFirstPurchase")]
    public void Home_has_one_short_column_of_buttons(int stagesWon, string column)
    {
        using var visit = new Visit(stagesWon + 1);
        Assert.Equal(column, string.Join(' ', Right.dock.Column.Select(static one => one.Name)));
        Assert.Single(Right.dock.Column.Select(static one => one.Position.X).Distinct());
    }

    [Fact]
    public void What_opens_on_the_way_comes_behind_its_like()
    {
        string[] Groups(int stagesWon)
        {
            using var visit = new Visit(stagesWon + 1);
            return [.. Right.dock.Object.GetAll<DockGroup>().Select(static group => string.Concat(group.Buttons.Select(static one => one.Name + ' ')))];
        }

        string[] come =
        [
            "buttonDailyQuestAchievement buttonEvent buttonNewPlayerGift buttonNoel buttonLimitedEvent buttonOnlineGift ",
            "buttonAccessory buttonCostume ", "buttonBlackMarket buttonLuckyWheel buttonFacebookCommunity buttonDailyVideoReward ", "buttonFirstPurchase ",
        ];
        Assert.Equal(come, Groups(90));
        foreach (var stagesWon in (int[])[75, 68, 53, 45, 38, 33, 26, 19, 12, 10, 7, 3, 0])
        {
            var before = Groups(stagesWon);
            Assert.All(before.Zip(come), static group => Assert.StartsWith(group.First, group.Second));
            come = before;
        }
    }

    [Fact]
    public void An_open_group_is_still_open_behind_its_window_and_closes_with_escape_or_a_click_elsewhere()
    {
        using var visit = new Visit(91);
        void Expect(string group) => Assert.Equal((group, None), (Right.dock.Open?.Object.Name ?? "", Window));

        visit.Play("click rewards; run .3; click buttonEvent; run .5; press Escape; run .5");
        Expect("gifts");
        visit.Play("press Escape; run .3");
        Expect("");
        visit.Play("click town; run .3; click rewards; run .3");
        Expect("gifts");
        visit.Play("click rewards; run .3");
        Expect("");
        visit.Play("click town; run .3; click -300 0; run .3");
        Expect("");

        // What has come out by itself is not closed by who wants to see it.
        DockGroup.Reveal(Right.buttonEvent.Object);
        visit.Play("run .3; click rewards; run .3");
        Expect("gifts");
        visit.Play("click rewards; run .3");
        Expect("");
        DockGroup.Reveal(Right.buttonEvent.Object);
        visit.Play("run .3; click buttonEvent; run .5; press Escape; run .5; click rewards; run .3");
        Expect("");
    }

    [Fact]
    public void Whoever_reaches_for_the_next_gift_before_the_window_has_faded_still_finds_the_group_open()
    {
        using var visit = new Visit(91);
        visit.Play("click rewards; run .3; click buttonEvent; run .5; click Event/close; click 360 -20; run .5");
        Assert.Equal(("gifts", None), (Right.dock.Open?.Object.Name, Window));
    }

    /// <summary>It stands there for eight seconds, and a window after two covers it.</summary>
    [Fact]
    public void Where_buttons_have_gone_is_told_again_to_who_had_no_time_to_read_it()
    {
        using var visit = new Visit(91);
        Right.dock.Open = null;
        visit.Play("run 2; expect rewards/moved \"Deeds and gifts are in here.\"; open Shop; run 2; gone rewards/moved");
        visit.Play("press Escape; run 4; expect rewards/moved \"Deeds and gifts are in here.\"; open Shop; run 2; press Escape; run 1");
        Assert.False(Right.dock.Object.GetAll<DockGroup>()[0].moved!.Object.Active);
    }

    /// <summary>
    /// Whoever has taken a gift on an older version's first day keeps it. The thanks for a purchase stand in the same window, from the first day on.
    /// </summary>
    [Theory, InlineData(0, 0), InlineData(1, 0), InlineData(0, 5)]
    public void The_calendar_is_for_whoever_comes_back_on_another_day(int taken, int spent)
    {
        using var visit = new Visit(5, () =>
        {
            var player = GameManager.Instance.dataPlayerCreated;
            (player.firstTimeEnterGame, player.dayCollectR, player.accumulateSpendLocal) = (new TimeInGame(UtilityGame.TimeUtcNow), taken, spent);
        });
        Assert.Equal((taken + spent > 0, taken > 0), (Right.buttonEvent.Object.ActiveInTree, DailyGifts.IsDue));
        visit.Play("later 1 day");
        visit.Again();
        Assert.Equal((true, true), (Right.buttonEvent.Object.ActiveInTree, DailyGifts.IsDue));
    }

    /// <summary>The thanks for spending are behind the same button, and midnight finds many at home.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void The_calendar_comes_to_an_open_menu_with_a_purchase_or_the_new_day(bool buys)
    {
        using var visit = new Visit(5, static () => GameManager.Instance.dataPlayerCreated.firstTimeEnterGame = new TimeInGame(UtilityGame.TimeUtcNow));
        visit.Play("run 1");
        Assert.False(Right.buttonEvent.Object.ActiveInTree);
        if (buys) GameCounter.Instance.AddSpendLocalMoney(1);
        else visit.Play("later 1 day");
        visit.Play("run 3");
        Assert.True(Right.buttonEvent.Object.ActiveInTree);
    }

    /// <summary>They opened with 3-4 once, and whoever had them then keeps them.</summary>
    [Fact]
    public void What_has_come_home_stays_though_it_opens_later_by_now()
    {
        using var visit = new Visit(35, static () => UnlockButtonControl.SetUnlockFeature(11));
        visit.Play("click rewards; run .3; click buttonLimitedEvent; wait LimitedEvent");
    }

    /// <summary>The fair, whose coins a sale would bring, comes with 5-8, and the lantern with 5-15.</summary>
    [Theory, InlineData(68, false, false), InlineData(69, false, true), InlineData(76, true, true)]
    public void Nobody_is_paid_or_pointed_to_what_has_not_come_home_yet(int level, bool hasLantern, bool hasFair)
    {
        using var visit = new Visit(level);
        var player = GameManager.Instance;
        player.dataAccount.dataOnlineGift = new UserDataOnlineGift { timeInGameFromLastReceive = 300 };
        Assert.Equal((hasLantern, hasFair), (player.NotEnoughStamina.Contains("Stay a while"), !player.isEndNoelEvent));
    }

    [Theory]
    [InlineData(19, "New!", BlackMarket, ""), InlineData(17, "New: Raids", Mode, "raid"), InlineData(26, "New: Trick Door", Mode, "trick")]
    [InlineData(15, "New: Ladder", ArenaMode, "ladder")]
    public void What_has_just_opened_is_named_at_its_button_until_the_player_has_looked(int stagesWon, string words, TypeWindowInMainMenu window, string tab)
    {
        using var visit = new Visit(stagesWon + 1);
        visit.Play($"click \"{words}\"; run .3");
        Assert.Equal((window, tab), (Window, UI.controllerPanel.GetControllerUI(window)!.GetInChildren<TabHost>()?.Current ?? ""));
        visit.Play($"press Escape; run .3; gone \"{words}\"");
        visit.Again();
        visit.Play($"gone \"{words}\"");
    }

    /// <summary>A stage's window may send him there before the bare menu has had time to call it new.</summary>
    [Fact]
    public void Who_has_already_been_sent_to_a_mode_is_not_told_that_it_is_new()
    {
        using var visit = new Visit(27, static () => SceneManager.Instance.eventChangeScene = TypeEventScene.OpenStage);
        UI.OpenTab(Mode, "trick", isCloseParent: true);
        visit.Play("run .5; repeat 3; press Escape; run .5; end; run 2; wait \"New: Raids\"; gone \"New: Trick Door\"");
        Assert.Equal((None, true), (Window, UI.controlUIBottom.notiSurvival!.GetInParents<StepsBack>()!.isNew));
    }

    /// <summary>It opens with 4-8.</summary>
    [Fact]
    public void The_wheel_brings_the_coin_for_its_first_turn_and_only_that_one()
    {
        using var visit = new Visit(54);
        visit.Play("click \"New!\"; click peasant; run .3; owns CoinNormal 1; click btnOne; wait ShowOneItem; owns CoinNormal 0");
        visit.Again();
        visit.Play("run 1; owns CoinNormal 0");
    }

    [Fact]
    public void A_mode_that_the_hero_is_too_young_for_says_so_with_its_news()
    {
        using var visit = new Visit(9, static () => SamplePlayer.WinStages(15));
        visit.Play("wait \"New: Ladder (Level 15)\"");
    }

    /// <summary>From the menu into a battle without the mouse. A notice in front has a button of its own, and one press is one click.</summary>
    [Fact]
    public void Enter_clicks_the_main_button_of_what_stands_in_front()
    {
        using var visit = new Visit(5);
        PopupManager.Instance.OpenNotification("hello");
        visit.Play("run .5; press Enter; gone notice/text; run .5; gone goOn; press Enter; wait goOn; run 1");
        visit.Play("press Enter; wait MapRequest/play; run 1; press Enter; wait gameplayPVEMode");
    }
}
