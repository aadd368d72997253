/*
 * Tests how the saves are packed into an envelope, kept on the server and fetched back, by the
 * player's clicks or by the game itself. Household lets a test sit down at named machines, each
 * with its own saves, with days passing in between. Every copy has a version that grows by one
 * with each accepted backup, so most tests count versions through Held to see whether a backup was
 * taken. The first seconds in the menu make such a copy too, which is why "run 2" often accounts
 * for version 1.
 */
using Envelope = Tavro.Server.SaveCloudManager.AllDataSaving;

namespace Tavro.Tests;

/// <summary>The copy of the saves on the server, from the account's window and by itself.</summary>
public sealed class CloudBackupTests : IDisposable
{
    /// <summary>
    /// The space after "OK" is needed, since a raw string in three quotes cannot end with a quote.
    /// A test that goes on puts the semicolon itself.
    /// </summary>
    const string BackUp = """click buttonSaveGame; click btnBackUp; click "OK" """;
    const string Fetch = """click buttonSaveGame; click btnRestore; wait notice/text; click "OK" """;

    readonly Household home = new();

    static GameManager Manager => GameManager.Instance;

    static DataCreatePlayer Profile => Manager.dataPlayerCreated;

    /// <summary>
    /// Looks the text up by its key, so that the tests do not depend on the wording.
    /// </summary>
    static string Says(string key) => $"expect notice/text \"{Desk.Text(key)}\"";

    public void Dispose() => home.Dispose();

    /// <summary>Answers the question whether to fetch the server's copy, which tells how old that is.</summary>
    void Answer(string key, string age, string answer)
    {
        Play("wait notice/text");
        Assert.StartsWith($"{Desk.Text(key)}\nThis copy is {age} old. It was made on 202", Desk.Notice);
        Assert.EndsWith($" on {Device.Model}.", Desk.Notice);
        Play($"click \"{answer}\"");
    }

    void FetchOffered(string age)
    {
        // The same age has to be told twice: first in the menu's offer, then when the copy has
        // arrived and is about to replace the saves.
        Answer("id_has_data_ask", age, "Yes");
        Answer("noti_get_data_success_to_restore", age, "OK");
        Play("wait loadingMenu; gone waiting");
    }

    void Play(string script) => home.Game.Play(script);

    /// <summary>What the server holds now.</summary>
    BackupData Held()
    {
        BackupData? held = null;
        // Asks as whoever is signed in now, with the profile's id. The reply comes while the world
        // runs, hence the step; with no reply at all the result would be null.
        ServerManager.Instance!.RestoreData(Profile.GetSocialId(), false, (_, reply, _) => held = reply);
        home.Game.World.Step(3);
        return held!;
    }

    static string Skills(DataPlayer hero) => string.Concat(
        from skill in hero.skillData where skill.isEquip select (skill.indexSkill, skill.level, skill.indexSelectLineSkill, skill.IsSelectIndex));

    /// <summary>
    /// A key does not tell its type, so it is read as text, int and float. Sorting makes two
    /// snapshots comparable whatever the order of the keys.
    /// </summary>
    static SortedDictionary<string, string> Stored() => new(Preferences.Keys.ToDictionary(
        static key => key, static key => $"{Preferences.GetString(key)} {Preferences.GetInt(key)} {Preferences.GetFloat(key)}"));

    /// <summary>What a player would miss, read from the full records and not from their short forms.</summary>
    static List<string> Everything() =>
    [
        .. Profile.listPlayerCreated.Select(static hero =>
            $"{hero.indexCreate} {hero.idPlayer} {hero.LvPlayer} {hero.LvWeapon} week {Preferences.GetInt($"SESSION{hero.indexCreate}")} " +
            $"{hero.dataPlayer!.Name} {hero.dataPlayer.EloWeek} {hero.dataPlayer.activeSkinId} {Skills(hero.dataPlayer)}"),
        Json.Write(Profile.listDataMap), Json.Write(Profile.dataSkinHeroes), Json.Write(Profile.listInvestmentPlayerPrefData),
        Json.Write(Manager.dataAccount.questData), Json.Write(Manager.dataAccount.betData),
        string.Join(' ', from kind in new[] { TypeResources.Resources, TypeResources.Accessory, TypeResources.Materials, TypeResources.KeyItem }
            from id in Enumerable.Range(0, 4).Where(id => kind != TypeResources.Resources || id != (int)TypeResourcesValue.Stamina)
            select ResourcesUtil.Instance.GetCountItemByIdItem(kind, id)),
        $"{Profile.accumulateSpendLocal} {GameCounter.Instance.LastPremiumUser} {Profile.timeAutoTotal} {FBManager.Instance.IsLike}",
        string.Concat(Tiers.Select(static tier => Preferences.GetInt($"AccumulateSpendRewarded{tier.keyRewarded}"))),
        $"starter pack {Preferences.HasKey("IsBoughtStarterPackage")}",
        $"the wheel {ResourcesUtil.Instance.GetResourceCoinNormal()} {new FreeRefreshes(TypeLuckyPrize.Peasant).turnFreeReset}",
        $"the market {Preferences.GetString("KeyBlackMarketDataUser")}, letters {Preferences.GetString("AllSlotDailyCounterData")}",
    ];

    static List<AccumulateSpendData> Tiers => ObjectDataManager.Instance.listAccumulateSpendData;

    [Fact]
    public void A_rich_journey_is_saved_on_one_machine_and_found_whole_on_an_empty_one()
    {
        home.SitAt("old", 60);
        foreach (var name in new[] { "Gone", "Berta" }) Manager.CreateHero(1, name);
        Manager.RemovePlayer(1);
        // Every hero gets a week of his own under his indexCreate, so heroes that were mixed up
        // after the removal above would show.
        foreach (var hero in Profile.listPlayerCreated) Preferences.SetInt($"SESSION{hero.indexCreate}", 70 + hero.indexCreate);
        (Manager.currentDataPlayer.EloWeek, Manager.dataAccount.betData.totalSoulBetWin, Profile.timeAutoTotal) = (1234, 77, 900);
        FBManager.Instance.IsLike = true;
        GameCounter.Instance.AddSpendLocalMoney(Tiers[1].require);
        foreach (var once in new[] { $"AccumulateSpendRewarded{Tiers[1].keyRewarded}", "IsBoughtStarterPackage" }) Preferences.SetInt(once, 1);
        Play("""give Skin:0 3; give Materials:2 40; give KeyItem:1 5; wait notice/text; click "OK"; gone notice/text; run 1""");
        Visit.UI.controllerPanel.CloseToNonePopup();
        Manager.SetEquipSkin(3);
        GameCounter.Instance.AddShareNumber(1);
        Assert.True(new FreeRefreshes(TypeLuckyPrize.Peasant).TryTake());
        Play("run 1; owns CoinNormal 1; open BlackMarket; run .5; press Escape; run .5");
        // The second click on the same day has to be refused.
        Play($"""{BackUp}; {Says("noti_backup_success")}; click "OK"; gone btnRestore; click btnBackUp; {Says("you_just_can_backup_one_time_per_day")}""");
        // Stamina is left out of this list, because it refills with time and would differ after
        // the fetch.
        var before = Everything();

        home.SitAt("new");
        // A fetched copy replaces the folder as a whole, so this key must be gone afterwards.
        Preferences.SetInt("left over", 1);
        TutorialUiManager.Instance.isTurnOffTutorial = false;
        FetchOffered("0h 00m");
        Assert.Equal((false, 1, 2), (Preferences.HasKey("left over"), Preferences.GetInt("KeyEnableRestore"), Preferences.GetInt("KeyVersionData")));
        Assert.True(TutorialUiManager.Instance.isTurnOffTutorial);
        Play("""click "Go on"; click tap; wait SelectCharacter""");
        Assert.Equal(before, Everything());

        // Sitting down again loads the saves from the folder, which shows that the fetched copy
        // was written and not merely held in memory.
        home.SitAt("new");
        Play("run 3");
        Assert.Equal(before, Everything());
        // The version is still 2 and there is no notice: the new machine neither asks again nor
        // sends a copy of its own that day.
        Assert.Equal(("", 2), (Desk.Notice, Held().vd));
    }

    static string Changed(string packed, Action<List<SaveCloudManager.DataSaving>> change)
    {
        var envelope = Envelope.Unpack(packed);
        change(envelope.listDataSaving);
        // Packed again in the proper way, so that the damage shows only when the entries
        // themselves are examined.
        return StringCompressor.CompressString(Json.Write(envelope));
    }

    /// <summary>
    /// "cut" keeps about half, rounded down to whole groups of four characters: of 100 it keeps 48.
    /// Entry 0 is the profile and entry 2 the first hero's record; "empty" falls to the last case.
    /// </summary>
    static string Spoil(string packed, string how) => how switch
    {
        "cut" => packed[..(packed.Length / 8 * 4)],
        "foreign" => Changed(packed, static entries => entries[0].value = entries[0].value.Replace("1111222233334444", "5555666677778888")),
        "oversized" => Changed(packed, static entries => entries.Add(new() { key = "more", value = new string('x', StringCompressor.MostBytes) })),
        "no hero" => Changed(packed, static entries =>
            entries[0].value = Json.Write(new ShortDataCreatePlayer(new DataCreatePlayer { idGoogle = "1111222233334444" }))),
        "no record of the hero" => Changed(packed, static entries => entries.RemoveAt(2)),
        "last entry damaged" => Changed(packed, static entries => entries[^1].value = "{\"ls\":7"),
        _ => "",
    };

    [Fact]
    public void A_backup_that_is_unfit_leaves_every_key_and_says_so()
    {
        home.SitAt("desk", 35).Play("run 2; give Soul 7");
        Preferences.SetInt("KeyEnableRestore", 0);
        Play("click buttonSaveGame");
        foreach (var how in new[] { "cut", "foreign", "oversized", "no hero", "no record of the hero", "last entry damaged", "empty" })
        {
            // The reply claims success and a higher version, so that a refusal can rest on the
            // contents alone.
            using var spoilt = new Spoilt(Config.RouterRestoreData, text =>
                Json.Write(new BackupData { er = 200, vd = 9, dt = Spoil(Json.Read<BackupData>(text)!.dt, how) }));
            Play($"click btnRestore; {Says("noti_get_data_success_to_restore")}");
            var (before, profile) = (Stored(), Profile);
            // Called directly because a script would let time pass, and the game might write keys
            // of its own between the two snapshots.
            PopupManager.Instance.controlNotification!.ClickBtnYes();
            // The case's name stands on both sides so that a failure tells which one it was.
            Assert.Equal((how, Desk.Text("noti_restore_not_success")), (how, Desk.Notice));
            Assert.Equal(before, Stored());
            // The profile in memory has to be the same object, so nothing was loaded in between.
            Assert.Same(profile, Profile);
            Play("""click "Cancel"; owns Soul 957""");
        }
        // The line is whole again, and the copy is offered as usual. Cancelling must leave the
        // souls as they were.
        Play("click btnRestore");
        Answer("noti_get_data_success_to_restore", "0h 00m", "Cancel");
        Play("run 1; owns Soul 957; wait mainMenu");
    }

    [Theory]
    [InlineData("another", "sixteen letters!", "server_other_password"), InlineData("sesame", "another sixteen!", "server_other_phrase")]
    public void Whose_settings_do_not_fit_the_server_reads_which_word_it_is(string password, string phrase, string why)
    {
        home.SitAt("desk", 35);
        // Changed after the machine was set up. A wrong password and a wrong phrase each have
        // their own message, for backing up as for fetching.
        Config.Instance.Security = new ConfigServer(password, phrase);
        foreach (var button in new[] { """btnBackUp; click "OK" """, "btnRestore" })
            Play($"""click buttonSaveGame; click {button}; gone waiting; run 1; {Says(why)}; click "OK"; run 1; press Escape; run 1""");
    }

    [Fact]
    public void A_stranger_neither_reads_nor_replaces_a_backup()
    {
        home.SitAt("own", 35).Play("run 2");
        home.LetInStranger();
        home.SitAt("other").Play("""wait notice/text; click "OK" """);
        Assert.Equal((505, ""), (Held().er, Held().dt));
        Manager.isTest = true;
        Play($"{BackUp}; {Says("noti_backup_not_success")}");
        home.SitAt("own");
        // Version 1 is the copy that the owner's first seconds in the menu made, so the other
        // player's attempt did not replace it.
        Assert.Equal(1, Held().vd);
    }

    [Fact]
    public void The_server_takes_and_gives_nothing_that_is_unsigned_too_long_or_under_a_heros_id()
    {
        home.SitAt("desk").Play("run 2");
        var (id, kept, tooLong) = (Profile.GetSocialId(), Held().dt, new string('x', (2 << 20) + 1));
        // Sends a request made by hand. The header signs the last argument, so a request is badly
        // signed when that differs from the data.
        int Status(string route, string player, string data, string signed)
        {
            var status = 0;
            var request = new ServerRequest(Config.Instance.BackupHost, route, ("id", player), ("dt", data), ("vd", 1), ("dv", "desk"))
            { Headers = ServerManager.GetDataHeader(signed), IsOwners = true };
            ServerManager.Instance!.Ask<Error>(request, reply => status = reply.er, static _ => { });
            home.Game.World.Step(3);
            return status;
        }
        var (there, back) = (Config.RouterBackupData, Config.RouterRestoreData);
        // Two requests with a signature for other data get 505. Data one character above 2 << 20
        // gets 404, and so does an id with a hero's number after it, although both are properly
        // signed.
        Assert.Equal([505, 505, 404, 404],
            [Status(there, id, "a", "b"), Status(back, id, "", "b"), Status(there, id, tooLong, tooLong), Status(there, id + "0", "a", "a")]);
        Assert.Equal(kept, Held().dt);
    }

    [Fact]
    public void The_envelope_has_its_order_and_what_it_does_not_know_is_passed_over()
    {
        home.SitAt("desk", 35);
        var envelope = new Envelope();
        envelope.InitData();
        // Restoring and the tests above find entries by their place, so this order has to stay.
        Assert.Equal(["dataCreatePlayerObscured", "dataAccountObscured", "dataPlayerObscured0", "SESSION"], envelope.listDataSaving.Select(static e => e.key));
        envelope.AddData("unknown", "1");
        envelope.AddData("SESSION", "no record");
        // A key that is added twice is reported as a fault. It is expected here and taken off the
        // list afterwards.
        Assert.Contains("Key is existed!!!", Assert.Single(home.Game.Faults));
        home.Game.Faults.Clear();
        // With every key gone, what is read below can only come from the envelope.
        Preferences.DeleteAll();
        SaveCloudManager.WriteDataToLocal(envelope);
        Assert.Equal((false, "Marlow", "1111222233334444"),
            (Preferences.HasKey("unknown"), RecordStore.LoadDataPlayer(0)!.Name, Preferences.GetString("KeyIdUser")));
    }

    [Theory]
    [InlineData(BadReply.None), InlineData(BadReply.Cut), InlineData(BadReply.Refused)]
    public void A_backup_whose_reply_is_lost_does_not_use_up_the_day_or_lock_the_device_out(BadReply how)
    {
        home.SitAt("desk", 35).Play("run 2");
        using (new Spoilt(Config.RouterBackupData, how)) Play($"patience 25; {BackUp}; wait notice/text; gone waiting");
        // The day counts as used only once the reply has been read, so the player may try again at
        // once.
        Assert.Null(Profile.timeBackupData);
        home.Game.Faults.RemoveAll(static fault => fault.Contains("cannot be read"));
        // After a long silence the lost line is told in the place of the question.
        Play(how == BadReply.None ? """click "OK"; click btnBackUp; click "OK" """ : """click "OK" """);
        Play(Says("noti_backup_success"));
        // Version 3 follows the first copy and the attempt whose reply was lost. Had the device
        // gone back to an older number, it would be locked out.
        Assert.Equal((1, 3), (Preferences.GetInt("KeyEnableRestore"), Preferences.GetInt("KeyVersionData")));
        var copy = Json.Read<ShortDataCreatePlayer>(Envelope.Unpack(Held().dt).listDataSaving[0].value)!;
        // The copy carries its own date, so a machine that fetches it also knows that today's
        // backup is used up.
        Assert.Equal(SampleGame.Noon.Date, new DataCreatePlayer(copy).timeBackupData!.DateTime.Date);
    }

    [Fact]
    public void A_copy_that_the_game_made_by_itself_brings_the_latest_days_hero_into_an_empty_folder()
    {
        home.SitAt("desk").Play("run 2");
        Manager.UpdateLevelPlayer(9, 0);
        // The days add up from one visit to the next. The restore button is missing because the
        // player has not yet made a backup by hand.
        home.SitAt("desk", daysLater: 1).Play("wait LevelUp/close; press Escape; gone LevelUp/close; click buttonSaveGame; wait btnBackUp; gone btnRestore");
        home.SitAt("desk", daysLater: 1).Play("run 2");
        // One copy for each of the three days.
        Assert.Equal(3, Held().vd);
        var events = Manager.dataAccount.dataEventLogin.timeEvent.timeStart;

        home.SitAt("new", daysLater: 2.5);
        FetchOffered("2d 12h");
        Assert.Equal(9, Profile.listPlayerCreated[0].LvPlayer);
        home.SitAt("new").Play("run 2");
        // The event goes on from the fetched copy: three days on the old machine and this one make
        // four.
        Assert.Equal((events, 4), (Manager.dataAccount.dataEventLogin.timeEvent.timeStart, Manager.dataAccount.dataEventLogin.numberDayLogin));
    }

    [Fact]
    public void Two_deeds_while_the_server_is_slow_lock_nobody_out_however_the_game_ends()
    {
        home.SitAt("desk", 35).Play("run 2");
        using (var slow = new Spoilt(Config.RouterBackupData, static text => text, 6))
        {
            SaveCloudManager.BackUpIfOwn();
            Play("run 4");
            // The first backup is still on its way, for its reply takes six seconds. These three
            // must wait and then go out as one.
            for (var deed = 0; deed < 3; deed++) SaveCloudManager.BackUpIfOwn();
            Assert.Equal(1, slow.Times);
            // After 7.5 seconds in all the first reply has come and the waiting backup has
            // started. It has to hold the souls given meanwhile and not the state at the time of
            // the deeds.
            Play("give Soul 7; run 3.5");
            Assert.Equal(2, slow.Times);
            var newest = new Envelope();
            newest.InitData();
            Assert.Equal(newest.listDataSaving[0].value, Envelope.Unpack(Held().dt).listDataSaving[0].value);
        }
        home.SitAt("desk").Play($"run 2; {BackUp}; {Says("noti_backup_success")}");
        // The start, the two slow ones and the one by hand make 4.
        Assert.Equal(4, Held().vd);
    }

    [Theory, InlineData(7), InlineData(11)]
    public void A_deed_while_an_older_copy_is_fetched_locks_nobody_out(float secondsToRead)
    {
        home.SitAt("desk", 35);
        using (new Spoilt(Config.RouterBackupData, static text => text, 4))
        {
            Play("run 2");
            SaveCloudManager.BackUpIfOwn();
            // The older copy is fetched while the deed's backup is under way. Whether the player
            // confirms early or late, the next start must still be able to back up.
            Play($"""click buttonSaveGame; click btnRestore; wait notice/text; run {secondsToRead}; click "OK"; wait loadingMenu""");
        }
        home.SitAt("desk").Play($"run 2; {BackUp}; {Says("noti_backup_success")}");
    }

    [Fact]
    public void A_server_that_went_back_to_an_older_copy_of_this_device_gets_the_newest_and_offers_nothing()
    {
        home.SitAt("desk", 35).Play($"run 2; {BackUp}; {Says("noti_backup_success")}");
        home.SitAt("desk", daysLater: 1);
        // The reply is changed to version 1 while this device already knows of 2. The menu then
        // sends its own saves as version 3 and does not offer the older copy.
        using (new Spoilt(Config.RouterRestoreData, static text => text.Replace("\"vd\":2", "\"vd\":1").Replace("\"cp\":false", "\"cp\":true"))) Play("run 3");
        Assert.Equal((3, ""), (Held().vd, Desk.Notice));
    }

    [Fact]
    public void A_lost_reply_to_the_first_backup_does_not_lock_out_the_next_start()
    {
        home.SitAt("desk", 35);
        using (new Spoilt(Config.RouterBackupData, BadReply.Refused)) Play("run 2");
        home.SitAt("desk").Play($"run 2; {BackUp}; {Says("noti_backup_success")}");
        // The refused backup, the one at the next start and the one by hand make 3.
        Assert.Equal(3, Held().vd);
    }

    [Fact]
    public void Saves_from_before_the_copy_do_not_replace_it_even_with_its_ticket()
    {
        home.SitAt("desk", 35).Play("run 2");
        SaveCloudManager.BackUpIfOwn();
        Play("run .2");
        // Version 0 marks the saves as older than the copy, so the backup that follows must not go
        // through and the server stays at 2.
        Preferences.SetInt("KeyVersionData", 0);
        SaveCloudManager.BackUpIfOwn();
        Assert.Equal(2, Held().vd);
    }

    [Fact]
    public void The_menu_sends_nothing_of_another_accounts_saves()
    {
        home.SitAt("desk", 35);
        Preferences.SetString("KeyIdUser", "5555666677778888");
        Play("run 3");
        // Version 0 means here that the server holds no copy.
        Assert.Equal(0, Held().vd);
    }

    [Fact]
    public void A_copied_folder_is_another_device()
    {
        home.SitAt("old", 35).Play("run 2");
        home.Copy("old", "new");
        foreach (var desk in new[] { "new", "old" })
        {
            home.SitAt(desk).Play("run 2");
            SaveCloudManager.BackUpIfOwn();
            // The copied folder comes first and raises the version from 1 to 2. From then on the
            // old folder is the other device, and its backup must leave the 2 alone.
            Assert.Equal(2, Held().vd);
        }
    }

    [Theory, InlineData("dataCreatePlayerObscured"), InlineData("dataAccountObscured"), InlineData("dataPlayerObscured0")]
    public void After_a_record_was_lost_only_the_player_replaces_the_copy(string record)
    {
        home.SitAt("desk", 35).Play($"run 2; {BackUp}; {Says("noti_backup_success")}");
        // The record's second copy goes too, or the game could load that and nothing would be
        // lost.
        foreach (var key in new[] { record, "(copy)" + record }) Preferences.DeleteKey(key);
        Manager.LoadPlayerCreated();
        home.SitAt("desk", daysLater: 1).Play("run 3");
        // Only without the profile does the menu take the folder for an empty one and offer the
        // server's copy.
        if (record == "dataCreatePlayerObscured") Answer("id_has_data_ask", "1d 00h", "No");
        SaveCloudManager.BackUpIfOwn();
        // Neither the new day's start nor the call above may replace a whole copy with damaged
        // saves.
        Assert.Equal(2, Held().vd);
        Visit.UI.controllerPanel.CloseToNonePopup();
        Play($"""run 1; click buttonSaveGame; wait btnRestore; click btnBackUp; click "OK"; {Says("noti_backup_success")}""");
        SaveCloudManager.BackUpIfOwn();
        // The player's own click makes version 3 and settles the matter, so the game's own backup
        // may follow with 4.
        Assert.Equal(4, Held().vd);
    }

    /// <summary>Whoever loses this machine loses both, and nothing may let him believe otherwise.</summary>
    [Fact]
    public void A_copy_that_the_games_own_server_keeps_is_said_to_lie_beside_the_saves()
    {
        using var visit = new Visit();
        visit.Play($"click buttonSaveGame; wait \"{Desk.Text("account_copy_beside_saves")}\"; click btnBackUp; click \"OK\"; wait notice/text; run 1");
        Assert.Equal(UtilityGame.Format(Desk.Text("noti_backup_beside_saves"), DataFolder.Path), Visit.Notice);
    }

    [Fact]
    public void A_silent_backup_ends_nobodys_waiting()
    {
        home.SitAt("desk");
        // The panel belongs to something else, and the backup that the menu makes during these
        // seconds must not close it.
        PopupManager.Instance.OpenWaiting("For something else");
        Play("run 4");
        Assert.Equal((1, true), (Held().vd, PopupManager.Instance.panelWaiting!.Active));
    }

    [Fact]
    public void Who_is_signed_out_is_asked_to_sign_in_and_keeps_the_days_backup()
    {
        home.SitAt("desk", 35).Play("run 2");
        SocialManager.Instance.Logout();
        Play($"""{BackUp}; {Says("you_need_login_to_backup_and_restore_data")}; click "OK"; click signIn; click SignIn/enter; gone waiting; gone signIn""");
        // The attempt without a sign-in did not count, so the same day still allows this one.
        Play($"""click btnBackUp; click "OK"; {Says("noti_backup_success")}""");
    }

    [Fact]
    public void The_menu_renews_its_own_copy_once_a_day_and_never_another_devices()
    {
        home.SitAt("old", 35).Play($"run 2; {BackUp}; {Says("noti_backup_success")}");
        // The start and the click have made version 2. The same day adds nothing, the next day
        // adds one, and another start on that day adds nothing again.
        foreach (var (days, version) in new[] { (0, 2), (1, 3), (0, 3) })
        {
            home.SitAt("old", daysLater: days).Play("run 2");
            Assert.Equal(version, Held().vd);
        }

        // The same day of the month, a month later.
        home.SitAt("new", daysLater: 30).Play("""click "Yes"; click "OK"; wait loadingMenu""");
        home.SitAt("new").Play($"give Soul 100; run 2; {BackUp}; {Says("noti_backup_success")}");
        var theirs = Held().dt;

        home.SitAt("old", daysLater: 2);
        Answer("id_has_data_ask", "2d 00h", "No");
        Play($"{BackUp}; wait notice/text");
        // The game starts on 15 December 2026; one day and then thirty more lead to 15 January,
        // when the new machine made its backup.
        Assert.StartsWith("The server holds another save, made on 2027-01-15 12:0", Desk.Notice);
        Play("""click "OK"; run 1""");
        // The silent backup is held back as well, and without a notice.
        SaveCloudManager.BackUpIfOwn();
        Assert.Equal((theirs, ""), (Held().dt, Desk.Notice));
        home.SitAt("old").Play("run 3");
        Assert.Equal("", Desk.Notice);
        // The copy from the new machine has the 100 souls given there on top of the player's 950.
        Play($"{Fetch}; wait loadingMenu; owns Soul 1050");
    }

    [Theory]
    [InlineData("""{"er":502}""", 1), InlineData("""{"er":401}""", 0), InlineData("", 0)]
    public void The_first_copy_is_made_only_when_the_server_says_that_it_has_none(string reply, int version)
    {
        home.SitAt("desk");
        using (new Spoilt(Config.RouterRestoreData, _ => reply)) Play("run 2");
        // Code 502 says that there is no copy. With maintenance or an empty reply one might exist,
        // so none is sent. The stored 15 is the day of the month on which the copy was made.
        Assert.Equal((version, version * 15), (Held().vd, Preferences.GetInt("KeyTimeAutoBackup")));
    }

    [Theory]
    [InlineData("own", 2), InlineData("foreign", 1), InlineData("signed out", 1), InlineData("test mode", 1)]
    public void A_skipped_stage_is_backed_up_at_once_for_the_saves_owner(string who, int version)
    {
        home.SitAt("desk", 35).Play("run 2; give Skip 1");
        if (who == "foreign") Preferences.SetString("KeyIdUser", "5555666677778888");
        if (who == "signed out") SocialManager.Instance.Logout();
        Manager.isTest = who == "test mode";
        var skip = Visit.UI.controlUISkipBattle!;
        skip.SetInfoBasePVE(TypeLevelMap.Normal, 0, 1);
        Play("open SkipBattlePVE");
        skip.SkipExecute(1);
        Play("run .2");
        // Version 2 means that the skip sent a copy at once. In the other cases the copy from the
        // start stays, and the player is not told.
        Assert.Equal((version, ""), (Held().vd, Desk.Notice));
    }

    [Theory]
    [InlineData("give KeyItem:1 1; open Accessories; click tabChest; run .2; click chest1/buttonOpenOneByKey")]
    [InlineData("give FragmentRarityAccessory:2 20; open Accessories; click pageOther; click OtherCell; click btnCraftRandom")]
    [InlineData("give FragmentRarityAccessory:2 1; open Accessories; click pageOther; click OtherCell; click btnCraftRandom")]
    [InlineData("""give Accessory:3 1; open Accessories; click tabCombine; click -406 -13; click wrapAccessory/first; click btnGold; click "Yes" """)]
    [InlineData("give CoinNormal 1; click buttonLuckyWheel; click peasant; run .3; click btnOne")]
    public void What_luck_has_decided_is_on_the_server_at_once(string deed)
    {
        home.SitAt("desk", 54).Play($"run 2; {deed}; run .5");
        var saved = new Envelope();
        saved.InitData();
        // The server's profile has to equal one packed now, after the draw, so that going back to
        // the copy cannot undo what was drawn.
        Assert.Equal((2, saved.listDataSaving[0].value), (Held().vd, Envelope.Unpack(Held().dt).listDataSaving[0].value));
    }

    [Fact]
    public void Whoever_plays_with_the_games_own_server_reads_in_which_folder_the_copy_lies()
    {
        using var alone = new SampleGame();
        alone.Play($"run 1; {BackUp}; run 1");
        Assert.Equal($"Saved. The copy lies beside your saves, on this machine:\n{DataFolder.Path}", Desk.Notice);
        // The game's own server keeps its database in the same folder as the saves, which is why
        // the message names that folder.
        Assert.True(File.Exists(Path.Combine(DataFolder.Path!, "server.db")));
    }
}
