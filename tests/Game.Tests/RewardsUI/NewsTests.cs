using static Tavro.Core.TypeWindowInMainMenu;
using static Tavro.Tests.Books;

namespace Tavro.Tests;

public sealed class NewsTests : InMainMenu
{
    static ControlUINewFeed News => UI.controlNewFeed!;

    static int OpenWindows => UI.controllerPanel.allController.Values.Count(static window => window.IsOpened) + (Visit.Notice is null ? 0 : 1);

    void AfterAnUpdate(TimeSpan away, WebLine line = WebLine.ByHand)
    {
        Preferences.DeleteKey("newVersion" + UtilityGame.GetVersion());
        game.Calendar.Advance(away);
        (Manager.isCheckedRetention, Web.Line) = (false, line);
        SceneManager.Open(NameScene.mainMenu);
    }

    public NewsTests() => game.Play("run 1");

    [Fact]
    public void A_member_who_comes_back_after_an_update_is_shown_one_thing_after_the_other()
    {
        (Profile.accumulateSpendLocal, Counts.LastPremiumUser) = (1, TypePremiumUser.Gold);
        Manager.SaveDataPlayerCreated();
        var gold = Gold;
        AfterAnUpdate(TimeSpan.FromDays(8));
        var seen = new List<TypeWindowInMainMenu>();
        for (game.Play("run 3"); Visit.Window != None && seen.Count < 9; game.Play("press Escape; run 2"))
        {
            seen.Add(Visit.Window);
            Assert.Equal(1, OpenWindows);
        }
        Assert.Equal([NewFeed, GiftRetention, ShowItems], seen.Take(3));
        Assert.Equal(5000, Gold - gold);
    }

    [Fact]
    public void The_news_make_room_for_a_notice_and_come_back_on_their_page()
    {
        AfterAnUpdate(default, WebLine.Dead);
        game.Play("run 2");
        Assert.Equal((UtilityGame.DisconnectServer, 1), (Visit.Notice, OpenWindows));
        game.Play($"click \"OK\"; expect labelVersion \"v{UtilityGame.GetVersion()}\"; click btnShowed; gone newUpdate");
        game.Play("open NewFeed; wait moreGame; click NewFeed/close; click news; wait newUpdate");
    }

    [Fact]
    public void The_other_games_gift_comes_once_and_only_where_that_is_installed()
    {
        DevTools.CommunitySamples.FillAddresses();
        var soul = Soul;
        News.androidBundleId = "game.harrowmere";
        game.Play($"click news; click btnMoreGame; click btnClaimInstall; click \"No\"; owns Soul {soul}");
        Device.Programs.Add("game.harrowmere");
        game.Play("click btnClaimInstall; click \"OK\"; wait installAppBtn");
        News.ClaimHMInstall();
        Restart();
        DevTools.CommunitySamples.FillAddresses();
        game.Play($"click news; click btnMoreGame; wait installAppBtn; gone btnClaimInstall; owns Soul {soul + 50}");
    }
}
