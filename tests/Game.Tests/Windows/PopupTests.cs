/*
 * Tests the pop-ups that PopupManager opens over the game: notices and questions, the waiting
 * panel, purchase suggestions, turns, the language chooser and the level reward. Each test gets a
 * fresh Menu, opens pop-ups through Popups, answers them by calling the buttons' methods or
 * pressing Escape, and compares currentPopup, the texts and the callbacks in menu.Heard. Most
 * cases are about order: which pop-up comes next, which is dropped, and whose callbacks run. Those
 * that depend on time run the menu's world for so many seconds.
 */
namespace Tavro.Tests;

public sealed class PopupTests : IDisposable
{
    const int Soul = (int)TypeResourcesValue.Soul;

    readonly Menu menu = new();

    /// <summary>
    /// Asks for Instance on each use, so it follows whichever manager is current and not one from
    /// an earlier test.
    /// </summary>
    static PopupManager Popups => PopupManager.Instance;

    static ControlUINotification Notice => Popups.controlNotification!;

    public void Dispose() => menu.Dispose();

    [Fact]
    public void Buttons_answer_a_question_and_the_next_one_may_come_from_the_answer()
    {
        Popups.OpenNotification("first", () => Popups.OpenNotification("second", menu.Hear("second yes"), true), true, menu.Hear("first closed"));
        // A plain OpenNotification while another is open is dropped together with its callback;
        // OpenNotificationNext is the call that queues.
        Popups.OpenNotification("ignored", menu.Hear("ignored"));
        Notice.ClickNo = menu.Hear("first no");
        Assert.True(Notice.btnYesNo.Active);

        Notice.ClickBtnYes();
        // The answer opens the second question from inside the first one's callback, so closing
        // the first must not take the new one with it.
        Assert.Equal("second", Notice.txtDes.Text);
        Assert.True(Popups.IsNotificationOpening);
        Notice.ClickBtnNo(); // The first question's "no" was for that one.
        Assert.False(Popups.IsNotificationOpening);
        // Neither "first no" nor "second yes" is heard: the first was answered with yes, the
        // second with no, and the second has no closing callback.
        Assert.Equal(["first closed"], menu.Heard);
    }

    [Fact]
    public void A_notice_from_a_closing_callback_keeps_its_own_callbacks()
    {
        Popups.OpenNotification("first", null, false, () => Popups.OpenNotification("second", null, false, menu.Hear("second closed")));
        Notice.ClickBtnYes();
        // The first notice cleans up after itself around this callback; were that to happen
        // afterwards, it would wipe the second's text or its "second closed".
        Assert.Equal(("second", true), (Notice.txtDes.Text, Notice.btnNormal.Active));
        Notice.ClickBtnYes();
        Assert.Equal(["second closed"], menu.Heard);
        Assert.True(Popups.IsAllPopupClose);
    }

    [Fact]
    public void What_must_be_read_waits_for_its_turn()
    {
        Popups.OpenNotification("first");
        Popups.OpenNotificationNext("second");
        Popups.OpenNotificationNext("third");
        var read = new List<string>();
        // Each click closes the notice just read, and the queue must put up the next before the
        // condition is checked again, or the loop would end early.
        for (; Popups.IsNotificationOpening; Notice.ClickBtnYes()) read.Add(Notice.txtDes.Text);
        Assert.Equal(["first", "second", "third"], read);
    }

    [Fact]
    public void A_title_is_for_its_own_notice_alone()
    {
        Popups.OpenNotification("Title", "text", null, true, null);
        Popups.OpenNotification("Other title", "ignored", null, true, null);
        Assert.Equal("Title", Notice.txtLabel.Text);
        Notice.ClickBtnYes();
        Popups.OpenNotification("more text");
        // A notice without a title falls back to the standard heading and does not keep "Title"
        // from the one before.
        Assert.Equal(("A word with you", "more text"), (Notice.txtLabel.Text, Notice.txtDes.Text));
    }

    [Fact]
    public void Escape_closes_the_foremost_pop_up_only()
    {
        Popups.UpdateBigInfo("Rules", "All of them.", 4);
        Popups.OpenBigInfo();
        Assert.Equal(("Rules", "All of them."), (Popups.controlBigInfo!.txtLabel.Text, Popups.controlBigInfo.txtDes.Text));
        Popups.OpenInfo();
        Popups.OpenNotification("above all");
        var seen = new List<PopupType>();
        while (!Popups.IsAllPopupClose)
        {
            // Noted before each Escape, so the list gives the order from the foremost down, the
            // reverse of the order of opening.
            seen.Add(Popups.currentPopup);
            menu.Press(Key.Escape);
        }
        Assert.Equal([PopupType.Notification, PopupType.Info, PopupType.BigInfo], seen);

        Popups.OpenInfo();
        Popups.OpenWaiting("wait");
        menu.Press(Key.Escape);
        // Escape while the waiting panel is up must not reach through to the Info pop-up beneath
        // it.
        Assert.Equal(PopupType.Info, Popups.currentPopup);
    }

    /// <summary>When the panel is asked to close after it was opened, and when it goes; both in seconds of real time.</summary>
    [Theory]
    [InlineData(.2, 1, true)]
    [InlineData(10, 10, true)]
    [InlineData(0, 45, false)]
    public void The_waiting_panel_stays_a_second_at_least_and_45_at_most(double asked, double gone, bool calls)
    {
        // A stopped game clock shows that the panel counts real time.
        menu.World.Clock.Scale = 0;
        Popups.OpenWaiting("wait");
        if (asked > 0)
        {
            menu.World.Run(asked);
            // Asked after .2 seconds, the panel still stays until 1 and then calls back; asked
            // after 10, it goes at once. If nobody asks, it goes after 45 and calls nothing.
            Popups.CloseWaiting(menu.Hear("done"));
        }
        while (Popups.panelWaiting!.Active) menu.World.Step();
        // The two frames are those Menu ran in its constructor, before the panel was opened.
        Assert.Equal(gone, menu.World.Clock.RealTime - 2 / 60.0, .05);
        Assert.Equal(calls ? 1 : 0, menu.Heard.Count);
    }

    [Fact]
    public void The_waiting_panel_goes_at_once_when_asked_twice_and_counts_anew_when_opened_again()
    {
        Popups.OpenWaiting("wait");
        Popups.CloseWaiting(menu.Hear("first"));
        Popups.CloseWaiting(menu.Hear("second"));
        Assert.False(Popups.panelWaiting!.Active);
        // The second request replaces the first one's callback, so only one of them runs.
        Assert.Equal(["second"], menu.Heard);

        menu.World.Run(40);
        Popups.OpenWaiting("again");
        // 44 seconds after reopening, 84 have passed since the first opening. A limit still
        // counting from then would have closed the panel; the new one ends between 44 and 45.1.
        menu.World.Run(44);
        Assert.True(Popups.panelWaiting.Active);
        menu.World.Run(1.1);
        Assert.False(Popups.panelWaiting.Active);
    }

    [Fact]
    public void What_is_missing_opens_the_shop_s_page_and_gold_the_menu_s_own_question()
    {
        Popups.OpenBuyItems(TypeResources.Materials, 0, 5);
        // Missing materials have no pack to suggest, so nothing opens.
        Assert.True(Popups.IsAllPopupClose);
        Popups.OpenBuyItems(TypeResources.Resources, (int)TypeResourcesValue.Gold, 5, menu.Hear("no gold"));
        Assert.Equal(PopupType.Notification, Popups.currentPopup);
        Notice.ClickBtnNo();
        Popups.OpenBuyItems(TypeResources.Resources, (int)TypeResourcesValue.Gold, 5, menu.Hear("no gold"));
        menu.Press(Key.Escape);
        // "No" and Escape both count as declining the gold question, and each runs the callback
        // once.
        Assert.Equal(["no gold", "no gold"], menu.Heard);

        Numbers.SetPacks();
        Popups.OpenBuyItems(TypeResources.Resources, Soul, 200);
        Assert.Equal((PopupType.BuyItem, TypeTabShop.Soul), (Popups.currentPopup, Popups.controlBuyItems!.typeTabShop));
        Assert.Equal(["330", "470", "680"], Popups.controlBuyItems.listItems.Select(static card => card.txtValue.Text));
        // The line under the packs depends on what the player has already earned: a general word
        // at first, and the waiting amount once bonusLevelUp is set to 10 below.
        Assert.StartsWith("No hurry", Popups.controlBuyItems.earned.Text);
        Popups.CloseBuyItems();
        GameManager.Instance.dataPlayerCreated.bonusLevelUp = 10;
        Popups.OpenBuyItems(TypeResources.Resources, Soul, 200);
        Assert.Equal($"Deeds: {Books.SoulFor(AchievementType.Level)} :soul: lie ready for you there.", Popups.controlBuyItems.earned.Text);
        foreach (var (currency, tab) in new[] { (TypeResourcesValue.Skip, TypeTabShop.Skip), (TypeResourcesValue.Stamina, TypeTabShop.Stamina) })
        {
            // Closed before each turn of the loop, so that every currency opens a suggestion of
            // its own and its tab is not left over from the one before.
            Popups.CloseBuyItems();
            Popups.OpenBuyItems(TypeResources.Resources, (int)currency, 1);
            Assert.Equal(tab, Popups.controlBuyItems.typeTabShop);
        }
    }

    [Fact]
    public void A_pack_from_the_suggestion_is_handed_over_and_closes_it()
    {
        GameManager.Instance.LoadPlayerCreated();
        IAPManager.Instance.Init();
        DeskStore.Current.StandIn.Answer = StandInAnswer.Agreed;
        var before = ResourcesUtil.Instance.GetResourceSoul();
        Popups.OpenBuyItems(TypeResources.Resources, Soul, 200);
        Popups.controlBuyItems!.listItems[0].ClickBuyItem();
        // Read against the amount before the purchase, since the loaded player may own some
        // already.
        Assert.True(ResourcesUtil.Instance.GetResourceSoul() >= before + 380);
        Assert.Equal(PopupType.Notification, Popups.currentPopup);
        Notice.ClickBtnYes();
        // Only the thanks is answered here; that nothing else is open shows that the suggestion
        // closed by itself after the purchase.
        Assert.True(Popups.IsAllPopupClose);
    }

    [Fact]
    public void Turns_are_paid_only_when_somebody_hands_them_out_and_the_money_is_there()
    {
        GameManager.Instance.LoadPlayerCreated();
        var purse = ResourcesUtil.Instance;
        // Empties the purse first, so that the sums below start from exactly 50.
        purse.SubResource(TypeResources.Resources, Soul, (int)purse.GetResourceSoul(), false);
        purse.AddResource(TypeResources.Resources, Soul, 50, false);
        var turns = Popups.controlUiBuyTurn!;
        var bought = 0;
        Popups.OpenBuyTurn(TypeResources.Resources, Soul, 20, 1, 3, count => bought = count);
        turns.Dec();
        // Going below one turn is refused, and the button for it is marked as unusable.
        Assert.Equal(("1", "20:soul:", false, true), (turns.numberBuy.Text, turns.price.Text, turns.dec.Usable, turns.inc.Usable));
        bool LooksOff()
        {
            // The look of the button follows the price only in the next frame, so a step is needed
            // before it is read.
            menu.World.Step();
            return turns.price.GetInParents<Button>()!.LooksOff;
        }
        Assert.False(LooksOff());
        for (var i = 0; i < 5; i++) turns.Inc();
        // Five steps up stop at the limit of 3, which costs 60 with only 50 in the purse.
        Assert.True(LooksOff());
        Assert.Equal(("3", "60:soul:", true, false), (turns.numberBuy.Text, turns.price.Text, turns.dec.Usable, turns.inc.Usable));
        turns.inc.Click();
        Assert.Equal("No more than 3 for now.", Popups.whyNot!.words.Text);

        turns.Buy();
        Assert.Equal((50, 0, PopupType.BuyItem), (purse.GetResourceSoul(), bought, Popups.currentPopup));
        // The suggestion asks for the difference only: 60 - 50 = 10.
        Assert.Equal(10, menu.World.Kept.GetInChildren<ControlUIBuyItems>(true)!.requireValue);
        Popups.CloseBuyItems();
        Assert.Equal(PopupType.BuyTurn, Popups.currentPopup);

        purse.AddResource(TypeResources.Resources, Soul, 10, false);
        turns.Buy();
        // The 10 make the price exactly payable: the purse ends at 0, three turns are handed over
        // and the pop-up closes.
        Assert.Equal((0, 3, true), (purse.GetResourceSoul(), bought, Popups.IsAllPopupClose));

        purse.AddResource(TypeResources.Resources, Soul, 25, false);
        Popups.OpenBuyTurn(TypeResources.Resources, Soul, 20, 1, 3, null);
        turns.Buy();
        // 25 would pay for a turn, but without a callback nobody would hand it out, so nothing is
        // taken and the pop-up stays.
        Assert.Equal((25, PopupType.BuyTurn), (purse.GetResourceSoul(), Popups.currentPopup));
    }

    [Fact]
    public void The_language_changes_at_once_and_the_menu_asks_first_and_begins_anew()
    {
        new DevTools.SamplePlayer().Enter();
        // The chooser goes by the scene's name: in the main menu it asks before changing, and
        // under the other name further down it changes at once.
        menu.World.Scene.Name = nameof(NameScene.mainMenu);
        var chooser = Popups.controlUISelectLanguage!;
        Popups.OpenSelectLanguagePopup();
        Assert.Equal(15, chooser.grid.Object.Children.Count);
        chooser.SetLanguage(LanguageType.German);
        Assert.Equal((PopupType.Notification, LanguageType.English), (Popups.currentPopup, LanguageManager.Instance.selectedLanguage));
        Notice.ClickBtnNo();
        // Declining leads back to the chooser with the language unchanged, so another choice can
        // be made.
        Assert.Equal(PopupType.Language, Popups.currentPopup);
        chooser.SetLanguage(LanguageType.German);
        Notice.ClickBtnYes();
        Assert.Equal(LanguageType.German, LanguageManager.Instance.selectedLanguage);
        // The change restarts the menu by way of the loading scene, which is seen two frames later
        // and gives way to the menu within three seconds.
        menu.World.Step(2);
        Assert.Equal(nameof(NameScene.loadingScene), menu.World.Scene.Name);
        menu.World.Run(3);
        Assert.Equal(nameof(NameScene.mainMenu), menu.World.Scene.Name);

        menu.World.Scene.Name = "somewhere else";
        Popups.OpenSelectLanguagePopup();
        chooser.SetLanguage(LanguageType.Thai);
        Assert.Equal((PopupType.Language, LanguageType.Thai), (Popups.currentPopup, LanguageManager.Instance.selectedLanguage));
    }

    [Fact]
    public void Purchases_are_told_in_every_scene()
    {
        // The scene is replaced first, so the message has to come from something that outlives the
        // menu's scene.
        menu.World.ChangeScene(static () => new SceneObject("battle"));
        menu.World.Step(2);
        Popups.PostEvent(EventID.BuyMoneySuccess, new Item(TypeResources.Resources, Soul, 330));
        Assert.Equal("You bought: 330 :soul:.", Notice.txtDes.Text);
    }

    [Fact]
    public void The_reward_for_a_level_waits_until_what_is_open_has_been_read()
    {
        new DevTools.SamplePlayer().Enter();
        // One less leaves a level's reward due, which CheckLevelUp then has to show.
        GameManager.Instance.currentDataPlayer.bonusLevelUp--;
        Popups.OpenNotification("first");
        GameManager.Instance.CheckLevelUp(menu.Hear("shown"));
        menu.World.Run(3);
        // Three seconds are plenty for the reward to appear, so it is the open notice that holds
        // it back, and its callback too.
        Assert.Equal((PopupType.Notification, 0), (Popups.currentPopup, menu.Heard.Count));
        Notice.ClickBtnYes();
        menu.World.Run(.1);
        Assert.Equal((PopupType.BonusLevelUp, 1), (Popups.currentPopup, menu.Heard.Count));
    }

    [Fact]
    public void Soul_for_an_advert_in_battle_is_told_in_the_next_scene()
    {
        GameManager.Instance.LoadPlayerCreated();
        Popups.isNotiReceiveSoulAds = true;
        // The loading scene must neither tell the news nor use it up; it has to be there still for
        // the scene that follows.
        foreach (var (scene, isTold) in new[] { (nameof(NameScene.loadingScene), false), ("menu", true) })
        {
            menu.World.ChangeScene(() => new SceneObject(scene));
            menu.World.Run(1);
            Assert.Equal(isTold, Popups.IsTelling(Localize.GetLocalizedString("receive_soul_for_the_ads")));
        }
    }

    [Fact]
    public void A_window_that_hid_for_a_notice_is_seen_again_after_it()
    {
        menu.Windows.OpenPopupAndKeepParent(TypeWindowInMainMenu.Mail);
        menu.Windows.HideCurrentPanel();
        Popups.OpenNotification("A word.");
        menu.World.Run(1);
        // The notice is open and the window stays hidden beneath it; nobody opens Mail again
        // below, so answering the notice is what brings it back.
        Assert.Equal("", menu.Seen);

        Notice.ClickBtnYes();
        menu.World.Run(1);
        Assert.Equal("Mail", menu.Seen);
    }
}
