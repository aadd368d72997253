/*
 * Checks the community window, the friends list and the questions the menu raises by itself:
 * ratings, rewards for likes, shares and invitations, sign-in, and country. Nothing leaves the
 * machine, since the constructor and Publish replace copying and browsing with recorders, and
 * ScriptedServer answers web calls where a test needs them. The menu signs in by itself shortly
 * after it opens, so tests that need a stranger call SignOut first. Rewards are tied to notices:
 * scripts click OK and then compare the balance, which starts at 950 souls.
 */
using Tavro.DevTools;

namespace Tavro.Tests;

/// <summary>The community and the friends over the social network that only pretends, and what the menu asks by itself.</summary>
public sealed class CommunityTests : InMainMenu
{
    const string Ok = "click \"OK\"", Send = "click Letter/send; gone Letter";

    readonly List<string> opened = [], copied = [];

    protected override void SetNumbers()
    {
        // Small, distinct rewards, so that a balance tells which of them was paid. An invitation
        // pays 1 soul for each friend, but no more than 10 at once.
        var pay = ObjectDataManager.Instance.facebookData;
        (pay.likeReward.reward, pay.joinGroupReward.reward) = (Item.Soul(20), Item.Soul(20));
        (pay.inviteReward.reward, pay.maxRewardInOneInvite) = (Item.Soul(1), 10);
        pay.shareRewards = [new(Item.Soul(5)), new(Item.Of(TypeResourcesValue.Stamina, 10)), new(Item.Gold(500)), new(Item.Gold(200))];
    }

    public CommunityTests()
    {
        GoFar();
        // Stands in for the clipboard: true tells the game that the letter was copied, which is
        // what a reward depends on.
        Device.Copier = text =>
        {
            copied.Add(text);
            return true;
        };
    }

    static ControlUIFacebook Window => (ControlUIFacebook)UI.controllerPanel.GetControllerUI(TypeWindowInMainMenu.Facebook)!;

    /// <summary>The menu has signed in by itself.</summary>
    void SignOut()
    {
        // Gives the menu time for its own sign-in; signing out earlier would be undone by it.
        game.Play("run 1");
        SocialManager.Instance.IsLogin = false;
    }

    void Publish()
    {
        CommunitySamples.FillAddresses();
        // Keeps the path of each page instead of opening it; true reports success.
        Device.Browser = page =>
        {
            opened.Add(page.AbsolutePath);
            return true;
        };
    }

    void LookAwayAndBack()
    {
        // The game pays when it regains the focus after a page was opened, so both changes need
        // time to be noticed.
        Host.HasFocus = false;
        game.Play("run .5");
        Host.HasFocus = true;
        game.Play("run .3");
    }

    [Fact]
    public void The_page_and_the_group_pay_once_when_the_player_comes_back()
    {
        Publish();
        // Opening the page pays nothing yet; the 20 souls come with the return.
        game.Play("click buttonFacebookCommunity; click likeBgButton; run 1; owns Soul 950");
        LookAwayAndBack();
        // A second return must not pay again, and neither does the later click, although it opens
        // the page once more.
        LookAwayAndBack();
        game.Play($"""expect notice/text "Thank you for the like. You received 20 :soul:."; {Ok}; wait likeReceivedObj; owns Soul 970; click likeBgButton""");
        LookAwayAndBack();
        Assert.Null(Visit.Notice);

        // The group depends on the country at the moment of the click, so the two clicks lead to
        // different groups.
        UtilityGame.country_code = "de";
        game.Play("click joinGroupBgButton");
        UtilityGame.country_code = "FR";
        game.Play("click joinGroupBgButton; click pictures; click links/news; click forum; click films");
        Assert.Equal(["/page", "/page", "/groups/tavro.wanderer", "/groups/tavro.travellers", "/pictures", "/news", "/forum", "/films"], opened);
        // Restarting takes the place of coming back: the group's reward is still owed and is paid
        // at the next start, then never again.
        Restart();
        game.Play($"""expect notice/text "Welcome to the group. You received 20 :soul:."; {Ok}; owns Soul 990""");
        Restart();
        Assert.Equal((null, true), (Visit.Notice, FBManager.Instance.IsJoinGroup));
    }

    [Fact]
    public void Without_addresses_there_are_no_buttons_for_them_and_no_question()
    {
        // The rating is due, but without a store address the question must not come up.
        GameManager.Instance.isShowRate = true;
        Addresses.Current.share = "";
        game.Play("run 1; click buttonFacebookCommunity; wait inviteButton; gone shareButton; gone likeBgButton; gone joinGroupBgButton; gone followUs");
        game.Play("open NewFeed; gone btnInstall; gone btnChangelog; wait btnShowed; gone btnFanpage");
        Assert.Null(Visit.Notice);
    }

    [Fact]
    public void Four_shares_a_day_pay_their_four_rewards()
    {
        SignOut();
        // The first click leads through the sign-in to the letter; cancelling that uses up none of
        // the day's shares.
        game.Play("click buttonFacebookCommunity; click shareButton; click SignIn/enter; gone loginButton; click Letter/cancel");
        game.Play($"""expect notice/text "Nothing was shared."; {Ok}; owns Soul 950""");
        string[] lines =
            ["First share today +5 :soul:", "Second share today +10 :stamina:", "Third share today +500 :gold:", "Another share today +200 :gold:"];
        var gold = ResourcesUtil.Instance.GetCountItemByIdItem(TypeResources.Resources, 0);
        foreach (var line in lines) game.Play($"""expect share/description "{line}"; click shareButton; {Send}; {Ok}""");
        game.Play($"owns Soul 955; owns Gold {gold + 700}");
        // The fourth reward is followed by a second notice, and the button stays off until the
        // next day.
        Assert.Equal((Desk.Text("noti_run_out_share"), false), (Visit.Notice, Window.shareButton.Usable));
        Restart(TimeSpan.FromDays(1));
        game.Play($"""click buttonFacebookCommunity; expect share/description "{lines[0]}" """);
        Assert.True(Window.shareButton.Usable);
    }

    [Fact]
    public void Invitations_pay_for_each_friend_up_to_the_cap_also_behind_another_notice()
    {
        SignOut();
        game.Play("click buttonFacebookCommunity; click loginButton; click SignIn/enter; gone loginButton");
        // The reward's notice waits behind this one: the first OK leaves 950 souls, the second
        // pays the 4.
        PopupManager.Instance.OpenNotification("Something else.");
        FBManager.Instance.OnInviteSuccess(4);
        game.Play($"{Ok}; owns Soul 950; {Ok}; owns Soul 954");
        // Forty friends are worth 40 souls, but the cap cuts that to 10, so 954 becomes 964.
        FBManager.Instance.OnInviteSuccess(40);
        // The number of friends invited by the letter is not fixed here, so anything from 1 to 10
        // souls is accepted.
        game.Play($"{Ok}; owns Soul 964; click inviteButton; {Send}; {Ok}; owns Soul 965..974");
        Assert.Equal((Desk.Text("noti_run_out_invite"), false), (Visit.Notice, Window.inviteButton.Usable));
        Assert.EndsWith("Come and play Tavro.", Assert.Single(copied));
    }

    [Fact]
    public void A_letter_that_could_not_be_copied_pays_nothing()
    {
        SignOut();
        Device.Copier = static _ => false;
        game.Play($"click buttonFacebookCommunity; click inviteButton; click SignIn/enter; {Send}");
        game.Play($"""expect notice/text "{Desk.Text("noti_invite_facebook_error")}"; {Ok}; owns Soul 950""");
    }

    [Fact]
    public void Friends_are_listed_after_a_sign_in()
    {
        SignOut();
        game.Play("click buttonFacebookCommunity; click doors/friends; click btnLogin; click SignIn/cancel");
        game.Play($"""expect notice/text "Login is not success"; {Ok}; click btnLogin; click SignIn/enter; gone waiting; gone btnLogin""");
        game.Play("""expect countInstalledFriends "11"; expect countFriends "23"; expect txtName "Alda Thorne"; press Escape""");
        game.Play("wait shareButton; gone loginButton; click doors/friends");
        game.Play("wait countFriends; gone FriendsLeaderboard/empty");
        var cells = World.Current.Scene.GetAll<ItemFriendFacebook>();
        // The friends who have the game make up the rows, so the last row is number 11, not 23.
        Assert.Equal(("11", "community/avatar-4", true), (cells[^1].txtId.Text, cells[^1].imgPic.Image!.Name, Profile.isLoggedFacebook));
    }

    [Fact]
    public void Whoever_is_signed_in_to_the_account_is_not_told_to_sign_in()
    {
        // No SignOut here: the second lets the menu sign in by itself.
        game.Play("run 1; click buttonFacebookCommunity; wait shareButton; gone loginButton; gone whySignIn");
        game.Play("click doors/friends; expect countFriends \"23\"; gone btnLogin");
    }

    [Fact]
    public void Whoever_signed_in_for_a_letter_sees_his_friends_at_once()
    {
        SignOut();
        game.Play("click buttonFacebookCommunity; click loginButton; click SignIn/enter; gone loginButton");
        game.Play("click doors/friends; expect countFriends \"23\"; gone btnLogin; gone waiting");
    }

    [Fact]
    public void The_players_picture_is_kept_and_a_friends_that_never_comes_is_asked_for_three_times()
    {
        SignOut();
        var (content, file) = (Run.SharedContent, Path.Combine(DataFolder.Path!, "userpic.jpg"));
        using var pixels = new PagePixels(24, 16, 1);
        // Puts a picture of an unusual size where the player's own is kept, so that the size
        // proves which one the window shows.
        content.KeepPhoto(content.AddPhoto(file + " from the web", pixels), file);
        game.Play("run 2; open FriendsLeaderboard; click btnLogin; click SignIn/enter; gone waiting");
        var window = SampleMenu.Window<ControlUIFriendsLeaderBoard>(TypeWindowInMainMenu.FriendsLeaderboard);
        Assert.Equal(new Vector2(24, 16), window.avatar.Image!.Size);

        using var server = new ScriptedServer("no picture");
        var cell = window.userFriendsParent.Cells<ItemFriendFacebook>().First();
        cell.picUrl = Config.Instance.PvpHost + "/face";
        window.StartRoutine(ControlUIFriendsLeaderBoard.LoadFPicRoutine(cell));
        var begun = game.World.Clock.RealTime;
        // Pictures come in the machine's time, not in the world's.
        for (var step = 0; cell.imgPic.Image != Portrait.Nobody && step < 20_000; step++, Thread.Sleep(1)) game.World.Step();
        // Three requests with pauses between them: at least 6 seconds of the game's real time must
        // pass before it gives up.
        Assert.Equal((3, true), (server.Asked.Count(static call => call.Line == "GET /face"), game.World.Clock.RealTime - begun >= 6));
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_sign_in_leads_on_to_the_arena_only_if_that_has_just_asked_for_it(bool stays)
    {
        game.Play("run 2");
        SocialManager.Instance.Logout();
        // Both marks of a sign-in are cleared, as the arena asks only a player whom it takes for a
        // stranger.
        Profile.isLoggedGoogle = false;
        UI.controlUIPvpMainMenu!.CalculatorPanelPvpMainMenu();
        game.Play($"{Ok}; wait signIn");
        // Leaving the question drops the wish for the arena, so signing in from the save window
        // must end there.
        if (!stays) game.Play("press Escape; gone signIn; click buttonSaveGame");
        game.Play("click signIn; click SignIn/enter; run 4");
        Assert.Equal(stays ? TypeWindowInMainMenu.InputNamePVP : TypeWindowInMainMenu.Login, Visit.Window);
    }

    [Fact]
    public void The_rating_is_asked_for_once_and_leads_to_the_store()
    {
        Publish();
        GameManager.Instance.isShowRate = true;
        game.Play($"""expect notice/text "{Desk.Text("notification_rating_content")}"; click "Yes" """);
        // The flag is cleared with the answer, which is what keeps the question from coming back.
        Assert.Equal(("/store", false), (Assert.Single(opened), GameManager.Instance.isShowRate));
    }

    [Fact]
    public void The_country_is_asked_for_once_and_its_rate_at_every_opening()
    {
        game.Play("run 2");
        // A country kept from an earlier start would spare the question that is counted here.
        Preferences.DeleteKey("KeyCountryUser");
        using (var server = new ScriptedServer("""{"er":200,"country_code":"de","cd":"DE","ex":0.5,"ti":"20261215120000"}"""))
        {
            game.Play("sample; run .5; sample; run .5");
            // Two openings ask for the region once, as the answer is kept, but for the rate both
            // times.
            Assert.Equal((1, 2), (server.Asked.Count(static call => call.Line.Contains("region")), server.Asked.Count(static call => call.Body == "cd=DE")));
        }
        // The server is gone by now, so both come from what was kept: a price of 4 at the rate of
        // 0.5 is 2.
        Assert.Equal(("DE", 2f), (Preferences.GetString("KeyCountryUser"), ObjectDataHelper.GetValuePriceLocal(4, null)));
    }
}
