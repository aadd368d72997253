/*
 * Tests what the main menu does by itself: stamina over time, the top bar, lacks and purchases,
 * debts of past battles, the way back to a window, and lessons. A Visit brings the sample player
 * into the menu, after an optional step that prepares the account; Play drives it by script and
 * Again enters the menu anew, later if hours are given. What a battle or an earlier session leaves
 * behind is therefore set before Again and read after it. Window, Notice, Gold and the like are
 * read live, so tests take them before and after a step.
 */
using static Tavro.Core.TypeWindowInMainMenu;
using static Tavro.Tests.Books;
using static Tavro.Tests.Visit;

namespace Tavro.Tests;

public sealed class HubTests
{
    /// <summary>
    /// Of the first two minutes about 8 seconds are left after the 110, so 5 more seconds still
    /// show 96 and the next 5 bring 97, although the focus is gone. Four minutes then add two
    /// points, 99. Five hours would be worth 150 points, but the sum stops at 100.
    /// </summary>
    [Fact]
    public void Stamina_comes_back_a_point_every_two_minutes_and_while_the_player_is_away()
    {
        using var visit = new Visit();
        Assert.False(UI.controlUITop.isOpenPanelStamina);
        Manager.SubStatmina(4);
        visit.Play("expect txtTimeCDStamina \"01:58\"; expect txtStamina \"96/100\"; later 110 seconds");
        Host.HasFocus = false;
        visit.Play("run 5; owns Stamina 96; run 5; owns Stamina 97; expect txtTimeCDStamina \"01:55\"; later 4 minutes");
        Host.HasFocus = true;
        visit.Play("owns Stamina 99");
        visit.Again(hours: 5);
        visit.Play("owns Stamina 100; expect txtStamina \"100/100\"");
        Assert.False(UI.controlUITop.isOpenPanelStamina);
    }

    /// <summary>
    /// From 100 the player drops to 40. One hour at a point every two minutes is worth 30, hence
    /// 70, and 120 running seconds add just one more; a second payment for the same hour would show
    /// as a far higher number.
    /// </summary>
    [Fact]
    public void A_machine_that_has_slept_without_losing_the_focus_owes_nothing()
    {
        using var visit = new Visit();
        Manager.SubStatmina(60);
        visit.Play("later 1 hours; run 1.5; owns Stamina 70; run 120; owns Stamina 71");
    }

    [Theory]
    [InlineData(10, "Further down the road", 10, "Survival"), InlineData(80, "All along the road", 12, "Bag")]
    public void What_the_road_opens_is_described_also_when_nothing_is_locked_any_more(int level, string title, int listed, string first)
    {
        using var visit = new Visit(level);
        visit.Play($"open UnlockMode; run .5; expect UnlockMode/title \"{title}\"; expect shownName \"{first}\"");
        var cells = visit.Game.World.Scene.GetAll<ItemModeUnlock>();
        // The number of cells also decides the second check: with 12 listed all must show their
        // opened mark, while with 10 at least one must not.
        Assert.Equal((listed, listed == 12), (cells.Count, cells.TrueForAll(static cell => cell.opened.Active)));
    }

    [Fact]
    public void The_top_bar_begins_with_what_is_owned_and_follows_it()
    {
        using var visit = new Visit();
        visit.Play("patience 0; expect txtCoin \"200\"; expect txtGem \"50\"; expect txtSkip \"2\"; patience 1");
        // The purse begins with 200, 50 and 2, so the gifts make 12400, 57 and 0. From the
        // thousands on the bar shortens the number, and pointing at the icon brings the full one.
        visit.Play("give Gold 12200; give Soul 7; take Skip 2; expect txtCoin \"12.4K\"; expect txtGem \"57\"; expect txtSkip \"0\"");
        visit.Play("point txtCoin/icon; expect txtCoin \"12400\"");
    }

    /// <summary>
    /// With 3 owned and 10 asked for, the suggestion has to name the missing 7, not the price. The
    /// window below is closed meanwhile and must come back with Escape, or the player would lose
    /// his place.
    /// </summary>
    [Theory]
    [InlineData(TypeTabShop.Stamina, TypeResourcesValue.Stamina), InlineData(TypeTabShop.Soul, TypeResourcesValue.Soul)]
    [InlineData(TypeTabShop.Skip, TypeResourcesValue.Skip)]
    public void A_lack_is_told_by_what_is_missing_in_the_place_of_the_window(TypeTabShop tab, TypeResourcesValue currency)
    {
        using var visit = new Visit();
        SetCurrency(currency, 3);
        visit.Play("open Setting");
        UI.OpenNotificationLackResource(tab, 10);
        var (suggestion, window) = (PopupManager.Instance.controlBuyItems!, UI.controllerPanel.GetControllerUI(Setting)!);
        Assert.Equal((7, tab, false), (suggestion.requireValue, suggestion.typeTabShop, window.IsOpened));
        visit.Play("press Escape");
        Assert.True(window.IsOpened);
    }

    /// <summary>
    /// The callback belongs to the refusal: "No" runs it once and leaves Setting open, while "Yes"
    /// goes to the shop without it. In both cases the notice is gone and isNeedWatchAds is set.
    /// </summary>
    [Theory, InlineData("Yes", TypeWindowInMainMenu.Shop, 0), InlineData("No", Setting, 1)]
    public void Too_little_gold_leads_to_the_shop_or_back(string answer, TypeWindowInMainMenu window, int calledBack)
    {
        using var visit = new Visit();
        var calls = 0;
        visit.Play("open Setting");
        Hub.PostEvent(EventID.SuggestBuyGold, () => { calls++; });
        visit.Play($"click \"{answer}\"");
        Assert.Equal((window, calledBack, null, true), (Window, calls, Notice, Manager.isNeedWatchAds));
    }

    [Fact]
    public void A_broken_skill_tree_is_told_of_and_paid_back_once()
    {
        var gold = 0L;
        using var visit = new Visit(before: () =>
        {
            Manager.currentDataPlayer.skillData = [new(0, 1, 1, true, true), new(2, 0, 0, true, false)];
            // Worked out before the reset, while the purse is still untouched: what is owned plus
            // the upgrade price of tier (0, 0), which is the refund to expect.
            gold = Gold + ObjectDataManager.Instance.GetTier(0, 0).goldUpgrade;
            Manager.ResetListSkillData();
        });
        Assert.StartsWith("Your skill tree", Notice);
        visit.Play("press Escape");
        Assert.Equal((TypeWindowInMainMenu.Skill, gold), (Window, Gold));
        // A second entry must find nothing left to repair. A new notice or a higher sum of gold
        // would mean that the refund is paid repeatedly.
        visit.Again();
        Assert.Equal((null, gold), (Notice, Gold));
    }

    /// <summary>
    /// A battle that ends in a pause leaves the time scale at 0, and the menu would stand still
    /// with it. Both values are set by hand here, and entering the menu has to put them back.
    /// </summary>
    [Fact]
    public void What_a_battle_left_behind_ends_in_the_menu()
    {
        using var visit = new Visit();
        DataSceneManager.Instance.isPowerUpVideo = true;
        UtilityGame.SetTimeScale(0);
        visit.Again();
        Assert.Equal((false, 1), (DataSceneManager.Instance.isPowerUpVideo, visit.Game.World.Clock.Scale));
    }

    /// <summary>
    /// The success events are posted directly, without a payment, so this covers only the answer of
    /// the menu: a notice with the amount for a limited offer, the fund's own window for an
    /// investment, and the list of items for a package.
    /// </summary>
    [Fact]
    public void A_purchase_is_answered_with_what_it_has_brought()
    {
        using var visit = new Visit();
        Hub.PostEvent(EventID.BuyLimitedOfferSuccess, new LimitedOfferData { reward = new Item(TypeResources.Resources, (int)TypeResourcesValue.Soul, 70) });
        Assert.Contains(" 70 ", Notice);
        visit.Play("press Escape; open Shop");
        ResourcesUtil.Instance.ReceiveItem(TypeTabShop.Invesment, 0, 0);
        // With originWindow at None, closing the fund's window has no earlier window to return to,
        // even though the shop was open before.
        Assert.Equal((InvestmentDaily, None), (Window, UI.controllerPanel.originWindow));
        Hub.PostEvent(EventID.BuyPackageSuccess, ObjectDataHelper.GetPackageData(0));
        Assert.Equal(ShowItems, Window);
    }

    [Fact]
    public void A_level_that_is_gained_in_the_menu_brings_its_reward_there()
    {
        using var visit = new Visit(8);
        var soul = Soul;
        Manager.HeroLv.SetLevel(8);
        visit.Play("run 1");
        // The gem value of the table is paid out as soul. The difference is compared exactly, so a
        // reward paid twice would fail as well.
        Assert.Equal((PopupType.BonusLevelUp, ObjectDataManager.Instance.bonusLevelUp.gem), (PopupManager.Instance.currentPopup, Soul - soul));
    }

    [Fact]
    public void A_won_raid_pays_once()
    {
        using var visit = new Visit();
        var reward = MapLevelManager.Instance.listRaidMap[0].listMapState[1].reward[0];
        long Owned() => ResourcesUtil.Instance.GetCountItemByIdItem(reward.type, reward.id);
        var before = Owned();
        (DataSceneManager.Instance.idModeRaid, DataSceneManager.Instance.idStageRaid, DataSceneManager.Instance.isWinRaid) = (0, 1, true);
        visit.Again();
        Assert.Equal(ShowItems, Window);
        // The first entry has paid and shown the prize. This one must open no window, and the
        // total gain since the beginning must still be a single reward.
        visit.Again();
        Assert.Equal((None, reward.value), (Window, Owned() - before));
    }

    [Fact]
    public void All_that_several_battles_owe_is_paid_and_told_at_one_start()
    {
        using var visit = new Visit();
        var (gold, soul) = (Gold, Soul);
        // Only the gold among the raid's prizes is picked out, because the final sum adds it to
        // the gold of the two kept debts.
        var prize = MapLevelManager.Instance.listRaidMap[0].listMapState[1].reward.Where(static item => item is { type: TypeResources.Resources, id: 0 });
        new TrickStake { items = [Item.Gold(700), Item.Soul(5)] }.Keep();
        new LostStage { items = [Item.Gold(90)], map = 1, stage = 3 }.Keep();
        (DataSceneManager.Instance.idModeRaid, DataSceneManager.Instance.idStageRaid, DataSceneManager.Instance.isWinRaid) = (0, 1, true);
        visit.Again();
        // The three debts are told one after another, and each has to be claimed before the next
        // title is awaited. Map 1 and stage 3 count from zero, which is why the lost stage is
        // called 2-4.
        foreach (var title in (string[])["Trick Door", "Sunken Court 2-4", "What a haul"]) visit.Play($"wait \"{title}\"; click ShowItems/claim");
        visit.Again();
        visit.Play("run 2; gone ShowItems/claim");
        // 700 from the trick door and 90 from the lost stage make 790, plus the raid's gold; the
        // soul grows by 5. The entry just before would have raised these sums if a debt had been
        // kept after its payment.
        Assert.Equal((gold + 790 + prize.Sum(static item => item.value), soul + 5), (Gold, Soul));
    }

    [Fact]
    public void A_battle_leads_back_to_its_window_once_and_pop_ups_wait_for_it()
    {
        using var visit = new Visit(35);
        (TypeEventScene, TypeWindowInMainMenu)[] ways =
        [
            (TypeEventScene.OpenMap, MapSelect), (TypeEventScene.OpenSurvival, Survival), (TypeEventScene.OpenTrickMode, TrickGame),
            (TypeEventScene.OpenPVP, PVPMainMenu), (TypeEventScene.OpenLadder, Ladder), (TypeEventScene.OpenRaid, PopupRaidInfo),
            (TypeEventScene.OpenAccessories, Accessories), (TypeEventScene.OpenUpdateChar, Update),
            (TypeEventScene.OpenUpgradeSkill, TypeWindowInMainMenu.Skill),
        ];
        // Fetched once and read after every later entry, so the test counts on the pop-up manager
        // outliving the menu. The cover belongs to the menu and is looked up anew each time.
        var popups = PopupManager.Instance.Get<Widget>()!;
        JoinCheck.TakeName("Marlow");
        foreach (var (request, window) in ways)
        {
            SceneManager.Instance.eventChangeScene = request;
            visit.Again();
            // Arena and ladder come late, and nobody should click anything before.
            var cover = UI.controlUILoading!.backGround;
            // Right after the entry the pop-ups are still invisible, and only arena and ladder
            // have the cover up. The .4 seconds that follow must be enough to open the window,
            // show the pop-ups again and lift the cover.
            Assert.Equal((0, window is PVPMainMenu or Ladder), (popups.Alpha, cover.Active));
            visit.Play("run .4");
            Assert.Equal((window, 1, false), (Window, popups.Alpha, cover.Active));
        }

        // Whoever leaves at once must not take the pop-ups' silence along.
        SceneManager.Instance.eventChangeScene = TypeEventScene.OpenUpdateChar;
        // Nothing runs between the two entries, so the first is left before its window could
        // settle. The second must neither repeat the request nor inherit the alpha of 0.
        visit.Again();
        visit.Again();
        Assert.Equal((None, 1), (Window, popups.Alpha));
    }

    /// <summary>
    /// Arena and ladder cover the menu while they wait for the server. With a silent line no answer
    /// ends that wait, so the cover has to go by itself within 5 seconds.
    /// </summary>
    [Theory, InlineData(TypeEventScene.OpenPVP), InlineData(TypeEventScene.OpenLadder)]
    public void A_server_that_never_answers_leaves_nobody_before_a_covered_menu(TypeEventScene request)
    {
        using var visit = new Visit(35);
        JoinCheck.TakeName("Marlow");
        Web.Line = WebLine.Silent;
        SceneManager.Instance.eventChangeScene = request;
        visit.Again();
        var cover = UI.controlUILoading!.backGround;
        Assert.True(cover.Active);
        visit.Play("run 5");
        Assert.False(cover.Active);
    }

    [Fact]
    public void The_start_notes_the_chests_time_once_and_stands_the_hero_where_his_road_goes_on()
    {
        using var visit = new Visit(50, static () => Player.listDataMap[2].UpdateDataState(TypeLevelMap.Hard, 0, 3, 70, 70, 0, 0));
        var key = "TimeToFreeChest_" + ObjectDataManager.Instance.accessoriesData.CratesDataDict.Keys.Last();
        visit.Again(hours: 5);
        // Entering again five hours later must leave the stored noon of the first start as it is.
        // Writing it anew would push the free chest back with each visit.
        Assert.Equal(new DateTime(2026, 12, 15, 12, 0, 0), Json.Read<TimeInGame>(Preferences.GetString(key))!.DateTime);
        UI.SetLayerBg();
        // The background was already set when the menu opened. The extra call above must not stack
        // a second one, hence the single child.
        Assert.Equal((2, 1), (UI.controlUIBg.id, UI.controlUIBg.Object.Children.Count));
        visit.Play("expect nextStage \"Windspire 4-5\"; wait controlUIBg/Map3");
    }

    [Fact]
    public void Whoever_lacks_soul_in_a_window_fetches_it_from_the_deeds_and_is_back_there()
    {
        // Soul is emptied before the menu opens, so that the attempt to buy speed ends in the lack
        // window and its way to the deeds.
        using var visit = new Visit(60, static () => SetCurrency(TypeResourcesValue.Soul, 0));
        visit.Play("open Mode; click trickMode; click playTrick; run .5; click speed/btnBuy; run .5; click wayToSoul; run .5");
        Assert.Equal(TypeWindowInMainMenu.DailyQuestAchievement, Visit.Window);
        visit.Play("press Escape; run .5; wait speed/btnBuy");
        Assert.Equal((TypeWindowInMainMenu.TrickGame, true), (Visit.Window, PopupManager.Instance.IsAllPopupClose));
    }

    /// <summary>The gear that comes with the levels is part of it.</summary>
    [Fact]
    public void New_levels_show_a_hero_grow_from_what_his_card_said()
    {
        using var visit = new Visit(30);
        var best = GameManager.Instance.GetCurrDataPlayerCreated();
        best.LvWeapon = best.LvArmor = best.LvRing = 28;
        ControlUICreateCharacter.CreatePlayer(1, "Hild");
        GameManager.Instance.SelectPlayerStartGame(1);
        visit.Again();
        visit.Play("run 3; press Enter; run 1");
        // Taken before the levels are added, since GetHeroStat reads the current hero. The same
        // call further down, after the change, gives the values for the other side of the card.
        var before = Manager.GetHeroStat();
        GameManager.Instance.UpdateLevelPlayer(24, 0);
        visit.Play($"expect LevelUp/atk/before \"{before[Stat.StatType.PhysicalDamage]}\"; expect LevelUp/hp/before \"{before[Stat.StatType.Health]}\"");
        visit.Play($"expect LevelUp/hp/after \"{Manager.GetHeroStat()[Stat.StatType.Health]}\"");
    }

    static string Worn => GameManager.Instance.currentDataPlayer is { } hero
        ? $"{hero.itemWeapon.level} {hero.itemArmor.level} {hero.itemRing.level} {hero.itemVong.level}"
        : "";

    /// <summary>
    /// Walks through the conditions one by one. A called lesson stays active, so the string only
    /// grows, and a step that calls nothing new repeats the string before it.
    /// </summary>
    [Fact]
    public void Lessons_are_called_when_they_are_of_use_and_the_first_one_comes_first()
    {
        using var visit = new Visit(before: static () =>
        {
            DevTools.SamplePlayer.WinStages(7);
            foreach (var known in (int[])[2, 9]) UnlockButtonControl.SetUnlockFeature(known);
        });
        // Created inactive, so that an active object later on proves that the menu has called the
        // lesson.
        TutorialController Lesson(string name) => Hub.Object.Add(new SceneObject(name) { Active = false }).Add<EagerLesson>();
        Hub.tutorialFirstGameMainMenu = Lesson("first");
        TutorialController[] lessons =
            [Hub.tutorialUpgradeItem = Lesson("gear"), Hub.tutorialUpgradeSkill = Lesson("skill"), Hub.tutorialClickAds = Lesson("video")];
        // Makes one change, lets the menu run long enough to notice it, and lists the active
        // lessons in the order of the array, not in the order of their calls.
        string Called(Action change)
        {
            change();
            visit.Play("run .7");
            return string.Join(' ', lessons.Where(static lesson => lesson.Object.Active).Select(static lesson => lesson.Object.Name));
        }

        Manager.currentDataPlayer.bonusLevelUp = 99;
        SetCurrency(TypeResourcesValue.Gold, 100_000);
        // Level and gold would do for the gear lesson, but the first lesson still exists and holds
        // it back. Destroying that one in the next step is what releases it.
        Assert.Equal("", Called(static () => Manager.HeroLv.SetLevel(3)));
        Assert.Equal("gear", Called(Hub.tutorialFirstGameMainMenu.Object.Destroy));
        Assert.Equal("gear skill", Called(static () => Manager.HeroLv.SetLevel(4)));
        // An open window holds back the video lesson although its condition is met. Leaving the
        // window with the back button lets it come.
        visit.Play("open Setting");
        Assert.Equal("gear skill", Called(static () => Manager.isNeedWatchAds = true));
        Assert.Equal("gear skill video", Called(Hub.BackButton));
    }

    /// <summary>It would use a ticket there, and pay a win that never was.</summary>
    [Fact]
    public void Skipping_is_not_taught_at_a_difficulty_that_was_never_won()
    {
        using var visit = new Visit(8);
        var lesson = AwaitSkipping();
        visit.Play("click startPve; run 1");
        UI.controlMapLevel!.itemLevel[0].ClickStart();
        UI.controlRequestMap!.ClickLevelMap(TypeLevelMap.Hard);
        visit.Play("run .2");
        // Only the difficulty differs between the two halves: the same stage without a win on Hard
        // calls nothing, and on Normal, where it was won, the lesson starts.
        Assert.False(lesson.Object.Active);
        UI.controlRequestMap.ClickLevelMap(TypeLevelMap.Normal);
        visit.Play("run .2");
        Assert.True(lesson.Object.Active);
    }

    /// <summary>
    /// Has to run before the map is opened, because the menu reaches the lesson through the hub's
    /// field, which is replaced here.
    /// </summary>
    static EagerLesson AwaitSkipping()
    {
        var lesson = Hub.Object.Add(new SceneObject("skip") { Active = false }).Add<EagerLesson>();
        Hub.tutorialSkipBattle = lesson;
        return lesson;
    }

    /// <summary>
    /// Being called only switches the object on. No step of a lesson runs, so nothing blocks the
    /// script and the tests can read the call from Object.Active.
    /// </summary>
    sealed class EagerLesson : TutorialController
    {
        public override void Active() => Object.Active = true;
    }
}
