/*
 * Walks through the main menu as a player would and checks that buttons lead to their windows,
 * that what lies behind gives way, and that Escape leads back. Most tests open a Visit whose level
 * sets how many stages are won, play a script of clicks and waits, and then compare Visit.Window
 * with the expected one. The others look at groups of buttons, at the news of what has just
 * opened, and at the Enter key. The scripts wait a few tenths of a second after a click, since
 * windows fade in and out.
 */
using Tavro.DevTools;
using static Tavro.Core.TypeWindowInMainMenu;
using static Tavro.Tests.Visit;

namespace Tavro.Tests;

/// <summary>Every button of the four bars, with the real windows behind it.</summary>
public sealed class WalkTests
{
    /// <summary>
    /// Pairs each button with the window it has to open. A slash leads from a parent to a button
    /// inside it. A new button of the bars needs a row here to be walked.
    /// </summary>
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
        // Uses the game without a Visit, so the faults have to be checked by hand at the end.
        using var game = new SampleGame();
        game.Play($"size {shape}; show Menu/AllButtons; run 3");
        foreach (var (button, window) in doors)
        {
            Assert.True(PanelController.HasTemplate(window), $"{window}");
            game.Play($"click {button}; run .3");
            // The button's name stands in the compared values so that a failure tells which of the
            // doors it was.
            Assert.Equal((button, window, true), (button, Window, UI.controllerPanel.GetControllerUI(window)?.IsOpened));
            // Behind the window the button must be invisible and out of reach, while the panel
            // itself stays active: it is hidden by its alpha and not switched off.
            Assert.Equal((button, 0, false), Look(button));
            Assert.True(Right.Object.ActiveInTree);
            game.Play("press Escape; run .3");
            Assert.Equal((button, None), (button, Window));
            // A button may be gone once its window has been seen, so just those still active have
            // to be back in full.
            if (World.Current.Scene.FindActive(button) is not null) Assert.Equal((button, 1, true), Look(button));
        }
        Assert.Empty(game.Faults);
    }

    /// <summary>How well it can be seen, and whether a finger would touch it.</summary>
    static (string Button, float Alpha, bool Touched) Look(string name)
    {
        var button = World.Current.Scene.Find(name)!;
        // Asks what a press at the button's place would really hit. That may be the button itself
        // or something inside it, so the parents are searched for the LeadsTo that belongs to the
        // button.
        var touched = Pointing.Current!.Find<IPressTarget>(Drive.PlaceOf(button), out _)!;
        return (name, button.Get<Widget>()!.AlphaInTree, touched.Object == button || touched.GetInParents<LeadsTo>()?.Object == button);
    }

    [Theory, InlineData(Update, "weapon"), InlineData(TypeWindowInMainMenu.Skill, "txtNameSkill"), InlineData(MapSelect, "goOn")]
    public void Full_screens_make_way_for_the_shop_and_are_seen_again_when_it_closes(TypeWindowInMainMenu screen, string part)
    {
        using var visit = new Visit();
        // Measures a part inside the screen with the alpha of its parents included, so a screen
        // that is still there but faded out counts as 0.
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
        // The part of the purse that takes the click is found by its LeadsTo component, so the
        // test does not depend on that part's name.
        visit.Play($"click controlUITop/{purse}/{visit.Game.Find(purse).GetInChildren<LeadsTo>()!.Object.Name}; run .3");
        Assert.Equal((TypeWindowInMainMenu.Shop, tab), (Window, UI.controlShop!.GetInChildren<TabHost>()!.Current));
    }

    [Theory]
    [InlineData(2, "", "Clear stage 1-3"), InlineData(3, "bag", "Clear stage 1-5"), InlineData(7, "bag", "Clear stage 1-10")]
    [InlineData(18, "bag", "Clear stage 2-4"), InlineData(19, "bag market", "Clear stage 2-11"), InlineData(30, "bag market", "Clear stage 3-3")]
    public void A_button_comes_with_the_very_stage_that_was_announced(int stagesWon, string seen, string next)
    {
        // A hero's level is one more than the stages he has won. With 18 won the menu announces
        // 2-4, the nineteenth stage, and the row with 19 then has the market.
        using var visit = new Visit(stagesWon + 1);
        visit.Play($"expect levelUnlockNext \"{next}\"");
        // Trim removes the space that remains when one or both buttons are missing, so that
        // nothing seen equals the empty text.
        Assert.Equal(seen, $"{(Seen(Right.buttonAccessory) ? "bag" : "")} {(Seen(Right.buttonBlackMarket) ? "market" : "")}".Trim());
    }

    [Fact]
    public void An_open_group_is_still_open_behind_its_window_and_closes_with_escape_or_a_click_elsewhere()
    {
        using var visit = new Visit(91);
        Right.SetStarterPackage(true); // Or the first offer would stand there alone.
        // In these steps the window is closed again, so what tells the states apart is the open
        // group.
        void Expect(string group) => Assert.Equal((group, None), (OpenGroup, Window));

        visit.Play("click rewards; run .3; click buttonEvent; run .5; press Escape; run .5");
        Expect("gifts");
        visit.Play("press Escape; run .3");
        Expect("");
        // Opening one group closes the other. OpenGroup joins the names of all open ones, so two
        // at once would not read "gifts".
        visit.Play("click stall; run .3; click rewards; run .3");
        Expect("gifts");
        visit.Play("click rewards; run .3");
        Expect("");
        visit.Play("click stall; run .3; click -300 0; run .3");
        Expect("");
    }

    [Fact]
    public void Whoever_reaches_for_the_next_gift_before_the_window_has_faded_still_finds_the_group_open()
    {
        using var visit = new Visit(91);
        // There is no pause between closing the window and the next click, so that click arrives
        // while the window is still fading. It must not count as one elsewhere, which would close
        // the group.
        visit.Play("click rewards; run .3; click buttonEvent; run .5; click Event/close; click 360 -20; run .5");
        Assert.Equal(("gifts", None), (OpenGroup, Window));
    }

    /// <summary>
    /// A dock without an open group adds nothing, so the text is empty when all are closed.
    /// </summary>
    static string OpenGroup => string.Concat(Right.Object.GetAll<ButtonDock>().Select(static dock => dock.Open?.Object.Name));

    [Theory]
    [InlineData(19, "New!", BlackMarket, ""), InlineData(17, "New: Raids", Mode, "raid"), InlineData(26, "New: Trick Door", Mode, "trick")]
    [InlineData(15, "New: Ladder", ArenaMode, "ladder")]
    public void What_has_just_opened_is_named_at_its_button_until_the_player_has_looked(int stagesWon, string words, TypeWindowInMainMenu window, string tab)
    {
        // The stage that opens the feature is the last one won, as with 19 stages for the market.
        using var visit = new Visit(stagesWon + 1);
        visit.Play($"click \"{words}\"; run .3");
        // The news leads to the right tab as well as the window. A window without tabs gives the
        // empty text.
        Assert.Equal((window, tab), (Window, UI.controllerPanel.GetControllerUI(window)!.GetInChildren<TabHost>()?.Current ?? ""));
        visit.Play($"press Escape; run .3; gone \"{words}\"");
        // Having looked is remembered beyond this menu: opened anew, it must not call the feature
        // new again.
        visit.Again();
        visit.Play($"gone \"{words}\"");
    }

    /// <summary>A stage's window may send him there before the bare menu has had time to call it new.</summary>
    [Fact]
    public void Who_has_already_been_sent_to_a_mode_is_not_told_that_it_is_new()
    {
        using var visit = new Visit(27, static () => SceneManager.Instance.eventChangeScene = TypeEventScene.OpenStage);
        // Goes to the trick door directly, past the news at its button, which has to count as
        // having looked.
        UI.OpenTab(Mode, "trick", isCloseParent: true);
        // Escape is pressed three times to get out of the windows lying over each other. The
        // raids, open since 17 stages but not looked at, are still announced, which shows that the
        // news works and just the trick door is left out.
        visit.Play("run .5; repeat 3; press Escape; run .5; end; run 2; wait \"New: Raids\"; gone \"New: Trick Door\"");
        Assert.Equal(None, Window);
    }

    /// <summary>It opens with 4-8.</summary>
    [Fact]
    public void The_wheel_brings_the_coin_for_its_first_turn_and_only_that_one()
    {
        // 53 stages won are three maps of 15 and eight more, so 4-8 is the last of them.
        using var visit = new Visit(54);
        visit.Play("click \"New!\"; click peasant; run .3; owns CoinNormal 1; click btnOne; wait ShowOneItem; owns CoinNormal 0");
        // A menu opened anew must not take the wheel for new and bring a second coin.
        visit.Again();
        visit.Play("run 1; owns CoinNormal 0");
    }

    [Fact]
    public void A_mode_that_the_hero_is_too_young_for_says_so_with_its_news()
    {
        // Winning 15 stages opens the ladder, but the hero stays at level 9, so the news has to
        // name the level he still lacks.
        using var visit = new Visit(9, static () => SamplePlayer.WinStages(15));
        visit.Play("wait \"New: Ladder (Level 15)\"");
    }

    /// <summary>From the menu into a battle without the mouse. A notice in front has a button of its own, and one press is one click.</summary>
    [Fact]
    public void Enter_clicks_the_main_button_of_what_stands_in_front()
    {
        using var visit = new Visit(5);
        PopupManager.Instance.OpenNotification("hello");
        // The first Enter closes the notice and must not reach the menu behind it, which is why
        // goOn still has to be absent half a second later. The second one opens the map.
        visit.Play("run .5; press Enter; gone notice/text; run .5; gone goOn; press Enter; wait goOn; run 1");
        // The third Enter opens the stage from the map and the fourth begins the battle. The
        // second of running before each lets the new window settle in front.
        visit.Play("press Enter; wait MapRequest/play; run 1; press Enter; wait gameplayPVEMode");
    }
}
