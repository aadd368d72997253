/*
 * Checks which windows and popups the main menu opens by itself, and in which order. A test first
 * sets up reasons for them, such as a won raid, money spent or days away, and then compares the
 * string from WhatComes. That method opens the menu, lets Watch name what appears, closes it with
 * Escape and goes on until three seconds pass with nothing. Opening the menu a second time shows
 * whether something is told again.
 */
using Tavro.DevTools;
using static Tavro.Tests.Books;

namespace Tavro.Tests;

public sealed class MenuTurnTests : InMainMenu
{
    public MenuTurnTests() => game.Play("run 1");

    /// <summary>Opens the menu anew and closes whatever comes, until nothing does. No two things may be open at any time.</summary>
    string WhatComes(int daysAway)
    {
        game.Calendar.Advance(TimeSpan.FromDays(daysAway));
        Manager.isCheckedRetention = false;
        Manager.SaveDataToLocal();
        SceneManager.Open(NameScene.mainMenu);
        var seen = new List<string>();
        // Watch runs before the count is looked at. The limit of 12 ends the loop if something
        // keeps coming back, so that the test fails on the string and does not hang.
        while (Watch() is { } thing && seen.Count < 12)
        {
            seen.Add(thing);
            game.Play("press Escape");
        }
        return string.Join(" ", seen);
    }

    /// <summary>What is there after three seconds, or has come and gone by itself.</summary>
    string? Watch()
    {
        string? last = null;
        // Thirty looks of a tenth of a second make up the three seconds, and the rule of one open
        // thing is checked at each of them.
        for (var look = 0; look < 30; look++)
        {
            game.World.Run(.1);
            var windows = UI.controllerPanel.allController.Values.Where(static window => window.IsOpened);
            List<string> open = [.. windows.Select(static window => $"{window.windowType}")];
            if (!PopupManager.Instance.IsAllPopupClose) open.Add($"{PopupManager.Instance.currentPopup}");
            Assert.True(open.Count < 2, string.Join(" and ", open));
            // An empty look keeps the former name, so what closed by itself is still reported. Of
            // two that come and go within one watch the later is returned.
            last = open.SingleOrDefault() ?? last;
        }
        return last;
    }

    static void WinRaid() => (DataSceneManager.Instance.idModeRaid, DataSceneManager.Instance.idStageRaid, DataSceneManager.Instance.isWinRaid) = (0, 1, true);

    [Fact]
    public void A_new_player_is_left_in_peace()
    {
        // The constructor has already run a game with the usual player, which has to be disposed
        // before another takes its place.
        game.Dispose();
        game = new SampleGame(new SamplePlayer(Level: 1));
        SamplePlayer.AllowOffers();
        Assert.Equal("", WhatComes(0));
    }

    [Fact]
    public void Who_comes_back_after_an_update_is_shown_everything_one_after_the_other()
    {
        Preferences.DeleteKey("newVersion" + UtilityGame.GetVersion());
        SamplePlayer.AllowOffers();
        SamplePlayer.WinStages(90);
        Profile.accumulateSpendLocal = 1;
        WinRaid();
        // The raid's prize is the first ShowItems; the Notification tells of the new tier and the
        // second ShowItems holds the daily reward.
        Assert.Equal("NewFeed ShowItems GiftRetention Notification ShowItems AdvancePackage", WhatComes(8));
    }

    [Fact]
    public void Every_reward_that_comes_behind_the_news_is_told_before_any_offer()
    {
        game.Play("click news");
        // Both rewards arrive while the news are open and have to queue. "Second" is still waiting
        // when "First" is claimed, which is why an offer may not come yet.
        foreach (var title in (string[])["First", "Second"]) UI.PostEvent(EventID.ReceiveItemData, new ItemDataPost { title = title });
        game.Play("click btnShowed; wait \"First\"; click ShowItems/claim");
        Assert.False(PopupManager.Instance.IsFreeFor(Turn.Offer));
        game.Play("wait \"Second\"; click ShowItems/claim; run 1");
        Assert.True(PopupManager.Instance.IsFreeFor(Turn.Offer));
    }

    [Fact]
    public void A_raids_prize_a_new_tier_its_daily_reward_and_what_an_event_still_owes_are_each_told()
    {
        WinRaid();
        Profile.accumulateSpendLocal = 1;
        // Two days are complete while the pack index is still 0, and the start lies years back, so
        // the event owes something. That adds the last ShowItems.
        var spending = Manager.dataAccount.dataEventContinuousSpend;
        (spending.isEnable, spending.indexPackReward, spending.numberDaycomplete, spending.timeEvent.timeStart) = (true, 0, 2, "2020-01-01 00:00:00");
        Assert.Equal("ShowItems Notification ShowItems ShowItems", WhatComes(0));
    }

    [Fact]
    public void After_a_raid_the_new_level_waits_for_the_prize_and_the_rating_for_another_visit()
    {
        CommunitySamples.FillAddresses();
        Manager.isShowRate = true;
        Manager.currentDataPlayer.bonusLevelUp--;
        WinRaid();
        Assert.Equal("ShowItems BonusLevelUp", WhatComes(0));
        Assert.Equal("Notification", WhatComes(0));
    }

    [Fact]
    public void A_new_level_is_rewarded_though_the_last_game_ended_before_it_told_of_it()
    {
        var soul = Soul;
        // The level is lowered in the hero's record and in the profile's, then saved, so the
        // restarted game finds one level that was not rewarded.
        Manager.currentDataPlayer.bonusLevelUp--;
        Profile.bonusLevelUp--;
        Manager.SaveDataToLocal();
        Restart();
        Assert.Equal("BonusLevelUp", WhatComes(0));
        Assert.True(Soul > soul);
        Assert.Equal("", WhatComes(0));
    }

    [Fact]
    public void The_gift_for_coming_back_is_given_once_and_flies_to_its_purse()
    {
        var gold = Gold;
        Restart(TimeSpan.FromDays(8));
        game.Play("wait GiftRetention/cat; run 1");
        UI.controlUIGiftRetention!.OnClickReceiveAll();
        // A second claim right after the first must not pay again: the sum below allows for one
        // gift.
        UI.controlUIGiftRetention.ReceiveItem();
        var purse = Visit.GoldPurse;
        // The gold is given at once, but the purse shows the old number until the coins have
        // arrived a second later.
        Assert.Equal(gold, purse.Value);
        game.Play("run 1");
        var due = gold + GoldIn(ObjectDataManager.Instance.listNotificationData[1].rewards);
        Assert.Equal((due, due), (Gold, purse.Value));
        game.Play("run 1");
        Assert.False(purse.Object.Active);
        Assert.Equal("", WhatComes(0));
    }
}
