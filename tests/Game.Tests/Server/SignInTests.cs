/*
 * Checks how the desk's pretend social account signs in, binds itself to the saves, and governs
 * ranking results and backups, along with the letter dialogs and the preference list. A test
 * arranges whatever the sign-in should meet, then OpenMenu adds the login service and steps the
 * world so that the sign-in runs. The assertions read static managers, Preferences and the files
 * in the desk's folder. A restart puts a new desk into the shared field, since the old one has
 * ended but has left its folder to its successor.
 */
namespace Tavro.Tests;

/// <summary>The desk's account, and the social network that only pretends.</summary>
public sealed class SignInTests : IDisposable
{
    /// <summary>
    /// Not readonly, because tests replace it with the result of Restart. Only the desk held at the
    /// end deletes the folder; the ones before it were told to keep it.
    /// </summary>
    Desk desk = new();

    /// <summary>
    /// Looked up at each use, so that after a restart it is the profile of the manager then in
    /// charge.
    /// </summary>
    static DataCreatePlayer Profile => GameManager.Instance.dataPlayerCreated;

    static StandIn Platform => ((SocialService)SocialManager.Instance).StandIn;

    string AccountFile => Path.Combine(desk.Folder, "account.json");

    public void Dispose() => desk.Dispose();

    /// <summary>
    /// With no delay set on Platform, two steps are enough for the sign-in to be complete, so
    /// callers read the profile straight afterwards.
    /// </summary>
    LoginGameService OpenMenu()
    {
        var login = desk.Add<LoginGameService>();
        desk.World.Step(2);
        return login;
    }

    [Fact]
    public void The_account_is_the_same_at_every_start_and_wherever_its_file_is_copied()
    {
        var signIns = 0;
        // Subscribed before the menu opens, because the sign-in already happens inside OpenMenu.
        LoginGameService.loginSucceededEvent += () => signIns++;
        OpenMenu();
        // The file's text is taken now because the first folder is deleted further down, before
        // the copy is written elsewhere.
        var (id, file) = (Profile.idGoogle!, File.ReadAllText(AccountFile));
        Assert.Matches("^[0-9]{16}$", id);
        Assert.Equal((1, id, $"{id}0", 0), (signIns, Preferences.GetString("KeyIdUser"), DataPlayer.GetPVPId(), Preferences.GetInt("NoticeRestore")));
        Assert.DoesNotContain(DeskAccount.Current!.secret, File.ReadAllText(Path.Combine(desk.Folder, "events.log")) + string.Concat(desk.Lines));
        // The account holds a secret, so only its owner may read or write it. Windows has no such
        // mode, and asking for it there throws.
        if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(AccountFile));

        desk = desk.Restart();
        OpenMenu();
        Assert.Equal((id, 1, ""), (Profile.idGoogle, Preferences.GetInt("NoticeRestore"), Desk.Notice));

        // This desk was not restarted, so disposing it removes its folder. The next one gets a new
        // folder with nothing but the copied account, put there before the managers come up.
        desk.Dispose();
        desk = new Desk(() => File.WriteAllText(Path.Combine(DataFolder.Path!, "account.json"), file));
        OpenMenu();
        Assert.Equal(id, Profile.idGoogle);
    }

    [Fact]
    public void Results_are_sent_only_for_the_account_that_the_saves_belong_to()
    {
        using var server = new ScriptedServer("{}");
        // Three results with different points: 10 before any sign-in, 20 while account and saves
        // agree, 30 after the saves name another owner. Only the 20 may reach the server, and the
        // points show which one did.
        RankHelper.SentRankPointToServer(RankType.Survival, 10, 0);
        OpenMenu();
        GameManager.Instance.currentDataPlayer.namePVP = "Molly";
        RankHelper.SentRankPointToServer(RankType.Survival, 20, 0);
        Preferences.SetString("KeyIdUser", "1111222233334444");
        RankHelper.SentRankPointToServer(RankType.Survival, 30, 0);
        var form = System.Web.HttpUtility.ParseQueryString(Assert.Single(server.Asked).Body);
        var result = Json.Read<UserRanking>(form["data"]!)!;
        Assert.Equal((20, $"{DeskAccount.Current!.id}0", "Molly"), (result.rp, result.id, result.na));
    }

    [Theory]
    [InlineData("{\"id\":\"11112222"), InlineData("""{"id":"","secret":""}""")]
    public void A_damaged_account_is_kept_aside_and_the_new_one_does_not_take_over_the_saves(string text)
    {
        // The first start makes the saves belong to an account. The address is saved as well,
        // because the later notice has to name it.
        OpenMenu();
        var owner = Profile.idGoogle;
        Profile.emailGoogle = "ann@lantern.road";
        GameManager.Instance.SaveDataPlayerCreated();
        desk = desk.Restart(_ => File.WriteAllText(AccountFile, text));
        var login = OpenMenu();

        // The unreadable text must survive word for word under another name, whether it was cut
        // off or was proper JSON with an empty id.
        Assert.Equal(text, File.ReadAllText(Assert.Single(Directory.GetFiles(desk.Folder, "account.damaged*"))));
        // The two ids differ on purpose: the saves keep their old owner while the profile already
        // carries the new account.
        Assert.Equal((owner, DeskAccount.Current!.id), (Preferences.GetString("KeyIdUser"), Profile.idGoogle));
        Assert.Equal(Desk.Text("login_with_diffirent_account") + "\nEmail correct : ann@lantern.road", Desk.Notice);
        // Without the server's time a backup can end in the notice about the connection, which
        // would hide the refusal wanted here.
        UtilityGame.haveTimeServer = true;
        Assert.Equal(Desk.Text("backup_diffirent_account"), AnswerToBackUp(login));
    }

    [Fact]
    public void Whoever_clears_the_folder_up_under_the_game_stays_the_same_account()
    {
        OpenMenu();
        var owner = Profile.idGoogle;
        // The file vanishes while the game runs. Reading the account must still give the old id,
        // and so must the next start, without treating the saves as foreign.
        File.Delete(AccountFile);
        Assert.Equal(owner, DeskAccount.Current!.id);
        desk = desk.Restart();
        OpenMenu();
        Assert.Equal((owner, false), (DeskAccount.Current!.id, LoginGameService.IsForeign));
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void A_failed_sign_in_stores_nothing_and_is_told_only_at_the_start(bool cannotKeepAccount)
    {
        // A directory with this name blocks the file that the account is written through, so
        // keeping it fails. The other case fails at the platform after two seconds, which the runs
        // of three seconds outlast.
        if (cannotKeepAccount) Directory.CreateDirectory(AccountFile + ".new");
        else (Platform.Answer, Platform.Delay) = (StandInAnswer.Failed, 2);
        var login = OpenMenu();
        desk.World.Run(3);
        Assert.Equal(Desk.Text("noti_login_fail"), Desk.Notice);

        // The first notice has to go, or the empty notice expected below could not show that a
        // later failure stays silent.
        PopupManager.Instance.CloseNotificationPopUp(true);
        login.Login();
        Assert.True(PopupManager.Instance.panelWaiting!.Active);
        desk.World.Run(3);
        Assert.Equal(("", false), (Desk.Notice, PopupManager.Instance.panelWaiting.Active));
        Assert.Equal((false, false, false), (Preferences.HasKey("KeyIdUser"), Profile.isLoggedGoogle, SocialManager.Instance.IsLogin));
    }

    [Fact]
    public void Who_is_not_the_profiles_player_is_signed_out_and_asked()
    {
        var login = OpenMenu();
        // Makes the profile belong to somebody else, so that Login signs out and opens the
        // question. Entering there hands the profile to the desk's account.
        Profile.idGoogle = "1111222233334444";
        login.Login();
        Assert.False(SocialManager.Instance.IsLogin);
        desk.Play("click SignIn/enter; gone SignIn; run 1");
        Assert.Equal((true, DeskAccount.Current!.id), (SocialManager.Instance.IsLogin, Profile.idGoogle));
    }

    /// <summary>
    /// Closes any older notice first, so that the text returned is the answer to this backup. It is
    /// read before the click on yes, which can already start the upload.
    /// </summary>
    static string AnswerToBackUp(LoginGameService login)
    {
        PopupManager.Instance.CloseNotificationPopUp(true);
        login.BackUp();
        var notice = Desk.Notice;
        PopupManager.Instance.controlNotification!.ClickBtnYes();
        return notice;
    }

    [Fact]
    public void A_backup_takes_the_servers_time_and_a_day_without_one()
    {
        var login = OpenMenu();
        using var server = new ScriptedServer("{}");
        Assert.Equal(Desk.Text("disconnect_server"), AnswerToBackUp(login));
        (UtilityGame.currentTimeServerTimeZoneZero, UtilityGame.haveTimeServer) = (new DateTime(2026, 12, 15, 23, 0, 0), true);
        // Midnight and 23:00 of the same date: 23 hours apart, but still one day, so the backup is
        // refused.
        Profile.timeBackupData = new TimeInGame(new DateTime(2026, 12, 15));
        Assert.Equal(Desk.Text("you_just_can_backup_one_time_per_day"), AnswerToBackUp(login));
        // The same day of another month. A check of the day's number alone would refuse this one
        // too.
        Profile.timeBackupData = new TimeInGame(new DateTime(2026, 11, 15));
        // The tuple is evaluated from left to right, so the requests are counted after yes was
        // clicked. The count of one also shows that the two refusals sent nothing.
        Assert.Equal((Desk.Text("restore_rule"), 1), (AnswerToBackUp(login), server.Asked.Count));
    }

    [Theory]
    [InlineData("send", "sent"), InlineData("cancel", "cancelled"), InlineData("fail", "failed")]
    public void A_letter_is_sent_only_by_its_button_and_outlives_its_scene(string button, string outcome)
    {
        List<string> told = [];
        GameManager.Instance.isTest = button == "fail";
        Device.Copier = static _ => true;
        FacebookManager.Instance.ShareLink("", () => told.Add("sent"), () => told.Add("cancelled"), () => told.Add("failed"));
        // The scene changes while the letter is open, and its buttons must still reach the
        // callbacks given before.
        SceneManager.Open(NameScene.SelectCharacter);
        desk.Play($"wait SelectCharacter; click Letter/{button}; gone Letter; run .1");
        FacebookManager.Instance.InviteFriend("Come", "along",
            count => told.Add(count > 0 ? "sent" : "nobody"), () => told.Add("cancelled"), () => told.Add("failed"));
        desk.Play($"""expect Letter/subject "Come"; click Letter/{button}; gone Letter; run .1""");
        Assert.Equal([outcome, outcome], told);
    }

    [Fact]
    public void The_list_of_preferences_has_each_stored_key_once()
    {
        var list = DevTools.PlayerPrefManager.Instance;
        Preferences.SetString("player_0_name", "Ann");
        Preferences.SetFloat("volume", .5f);
        // The parts are joined to player_0_name. The loop then offers that key again, one that is
        // not stored, and volume; only volume is added, and the ids run on without a gap.
        list.AddKey(DevTools.TypeValue.String, true, "player_", 0, "_name");
        foreach (var key in new[] { "player_0_name", "missing", "volume" }) list.AddKey(DevTools.TypeValue.Float, false, key);
        Assert.Equal([(0, "player_0_name", "Ann"), (1, "volume", "0.5")], list.listKeys.Select(static entry => (entry.id, entry.key, entry.data)));
    }
}
