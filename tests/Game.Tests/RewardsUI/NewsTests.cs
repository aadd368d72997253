/*
 * Tests the news window: how it gives way to a notice, and what its page about the other game
 * offers. That page depends on whether the community addresses are filled in, whether a bundle id
 * is set and whether that program is on the device.
 */
using Tavro.DevTools;
using static Tavro.Tests.Books;

namespace Tavro.Tests;

public sealed class NewsTests : InMainMenu
{
    static ControlUINewFeed News => UI.controlNewFeed!;

    /// <summary>
    /// A notice is no window of the panel and is counted separately, so 1 means that either the
    /// news or a notice is open, but not both.
    /// </summary>
    static int OpenWindows => UI.controllerPanel.allController.Values.Count(static window => window.IsOpened) + (Visit.Notice is null ? 0 : 1);

    void AfterAnUpdate(WebLine line)
    {
        Preferences.DeleteKey("newVersion" + UtilityGame.GetVersion());
        Web.Line = line;
        SceneManager.Open(NameScene.mainMenu);
    }

    public NewsTests() => game.Play("run 1");

    [Fact]
    public void The_news_make_room_for_a_notice_and_come_back_on_their_page()
    {
        AfterAnUpdate(WebLine.Dead);
        game.Play("run 2");
        Assert.Equal((UtilityGame.DisconnectServer, 1), (Visit.Notice, OpenWindows));
        // The news return as soon as the notice is answered, with no further click.
        game.Play($"click \"OK\"; expect labelVersion \"v{UtilityGame.GetVersion()}\"; click btnShowed; gone newUpdate");
        CommunitySamples.FillAddresses();
        game.Play("open NewFeed; wait moreGame; click NewFeed/close; click news; wait newUpdate");
    }

    [Fact]
    public void Nothing_is_promised_for_a_game_that_cannot_be_found()
    {
        game.Play("open NewFeed; wait newUpdate; gone btnMoreGame; click NewFeed/close; gone newUpdate");
        // With the addresses alone the page has its install button; without a bundle id it must
        // not mention a gift.
        CommunitySamples.FillAddresses();
        game.Play("open NewFeed; wait installAppBtn; gone labelGem; gone btnClaimInstall");
        Assert.DoesNotContain("gift", News.labelOtherGame.Text);
    }

    [Fact]
    public void The_other_games_gift_comes_once_and_only_where_that_is_installed()
    {
        var soul = Soul;
        CommunitySamples.FillAddresses();
        News.androidBundleId = "game.harrowmere";
        game.Play($"click news; click btnMoreGame; click btnClaimInstall; click \"No\"; owns Soul {soul}");
        Device.Programs.Add("game.harrowmere");
        game.Play("click btnClaimInstall; click \"OK\"; wait installAppBtn");
        // A second claim straight after the first. The final sum of 50 souls shows that it paid
        // nothing.
        News.ClaimHMInstall();
        Restart();
        CommunitySamples.FillAddresses();
        // Set again because the restart builds the window anew.
        News.androidBundleId = "game.harrowmere";
        game.Play($"click news; click btnMoreGame; wait installAppBtn; gone btnClaimInstall; owns Soul {soul + 50}");
    }
}
