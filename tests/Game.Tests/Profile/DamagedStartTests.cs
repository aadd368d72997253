/*
 * Damages the files or the stored texts of a played game and starts the game on them again. The
 * constructor plays once in a temporary folder of its own and remembers the result as goods; a
 * test then spoils whole files with Harm or single texts with Edit and Spoil, and calls Begin.
 * After that it compares Goods with what was remembered, and Notice with the sentence the player
 * should see. Most damage is done while no game is open on the folder, and a second start often
 * follows to show that the mending lasted.
 */
using System.Text.Json.Nodes;
using Microsoft.Data.Sqlite;
using Tavro.DevTools;

namespace Tavro.Tests;

/// <summary>The real game is started on saves that were damaged since it last ran.</summary>
public sealed class DamagedStartTests : IDisposable
{
    const string Profile = "dataCreatePlayerObscured", Account = "dataAccountObscured", Hero = "dataPlayerObscured0";
    /// <summary>
    /// The unit of damage: SQLite reads and writes its files in pages, and the tests step through
    /// them by this size.
    /// </summary>
    const int Page = 4096;

    readonly string folder = Directory.CreateTempSubdirectory("tavro-damaged-").FullName;
    readonly string goods;

    public DamagedStartTests()
    {
        // Disposed of at the end of the constructor, so the files are closed before a test touches
        // them.
        using var game = new Start(folder);
        game.Load();
        new SamplePlayer().Enter();
        Manager.CreateHero(2, "Pip");
        PurchaseJournal.Confirm(IAPManager.kProductIDNonConsumableNoAds, "a");
        // Loaded once more, so that goods holds what a load gives and can be compared with later
        // loads.
        Manager.LoadPlayerCreated();
        goods = Goods();
    }

    static GameManager Manager => GameManager.Instance;

    static string Notice => Desk.Notice;

    public void Dispose() => Directory.Delete(folder, true);

    /// <summary>
    /// Puts into one text what a player would miss: the bought removal of ads, the bag, the map and
    /// the heroes with their records. The account is not in it, so tests that harm the account also
    /// look at the notice or at the stored text.
    /// </summary>
    static string Goods() => string.Join('\n',
        [$"{Manager.removeAds}", Json.Write(Manager.dataPlayerCreated.Inventory), Json.Write(Manager.dataPlayerCreated.listDataMap),
            .. Manager.dataPlayerCreated.listPlayerCreated.Select(static hero => Json.Write(hero) + Json.Write(hero.dataPlayer!))]);

    /// <summary>
    /// The caller has to dispose of the result before the files are changed or another game is
    /// begun on them.
    /// </summary>
    Start Begin()
    {
        var game = new Start(folder);
        game.Load();
        return game;
    }

    /// <summary>Changes stored texts behind the game's back, in files that stay sound.</summary>
    void Edit(Action edit)
    {
        // Opens the store without loading a game, so nothing is checked, mended or saved besides
        // the edit.
        using var world = new World();
        DataFolder.Open(folder);
        edit();
    }

    static string Spoil(string key, string right, string wrong)
    {
        var text = Preferences.GetString(key);
        // Without this check a renamed field would leave the text untouched and the test would
        // prove nothing. Replace then changes every occurrence, not just the first.
        Assert.Contains(right, text);
        Preferences.SetString(key, text.Replace(right, wrong));
        return Preferences.GetString(key);
    }

    [Fact]
    public void Whichever_page_is_zeroed_or_has_a_bit_flipped_the_heroes_and_their_goods_are_there()
    {
        var files = Directory.GetFiles(folder, "preferences*").ToDictionary(static path => path, File.ReadAllBytes);
        // The fixed seed makes each run flip the same bits, so a failure can be repeated.
        var (random, told, starts) = (new Random(1), 0, 0);
        foreach (var (path, sound) in files)
            for (var place = 0; place < sound.Length; place += Page)
                foreach (var isZeroed in new[] { true, false })
                {
                    var damaged = sound.ToArray();
                    if (isZeroed) Array.Clear(damaged, place, Page);
                    else damaged[place + random.Next(Page)] ^= (byte)(1 << random.Next(8));
                    // All files are written anew each time, which undoes the damage and the
                    // mending of the round before and leaves a single page wrong.
                    foreach (var (other, bytes) in files) File.WriteAllBytes(other, other == path ? damaged : bytes);

                    using var game = Begin();

                    Assert.Equal(goods, Goods());
                    starts++;
                    if (Notice == Localize.GetLocalizedString("save_damaged")) told++;
                    // Files put aside stay in the folder from round to round, so their number must
                    // match the starts that told of damage: one file for each.
                    Assert.Equal(told, Directory.GetFiles(folder, "*.damaged-*.db").Length);
                }
        // Damage in a page without live data may pass unnoticed, so not every start has to tell.
        // Fewer than a third would mean that damage is being overlooked.
        Assert.InRange(told, starts / 3, starts);
    }

    [Fact]
    public void With_a_page_lost_in_each_file_only_what_both_have_lost_is_gone()
    {
        // Sorted by path, so preferences.db comes first and its spare second.
        var files = Directory.GetFiles(folder, "preferences*").Order().Select(static path => (path, sound: File.ReadAllBytes(path))).ToArray();
        var gone = new List<(int, int)>();
        for (var first = 0; first < files[0].sound.Length; first += Page)
            for (var spare = 0; spare < files[1].sound.Length; spare += Page)
            {
                foreach (var ((path, sound), place) in files.Zip([first, spare]))
                    File.WriteAllBytes(path, [.. sound[..place], .. new byte[Page], .. sound[(place + Page)..]]);
                // Pairs are collected and not asserted one by one, so that a failure lists every
                // pair of pages that costs goods.
                using (Begin())
                    if (Goods() != goods) gone.Add((first, spare));
                if (first != spare) continue;
                // The mended files are sound, and nothing is told or put aside again.
                var aside = Directory.GetFiles(folder, "*.damaged-*.db").Length;
                using (Begin()) Assert.Equal(("", aside), (Notice, Directory.GetFiles(folder, "*.damaged-*.db").Length));
            }
        // Not one pair may cost goods, not even the same page lost in both files.
        Assert.Empty(gone);
    }

    [Fact]
    public void When_neither_file_can_be_read_the_player_is_told_and_both_are_kept()
    {
        var files = Directory.GetFiles(folder, "preferences*").ToDictionary(static path => path, File.ReadAllBytes);
        foreach (var (path, bytes) in files)
        {
            // Leaves only the first page of each file. The arrays in the dictionary are changed in
            // place, so they hold the damaged bytes that the files put aside are compared with at
            // the end.
            Array.Clear(bytes, Page, bytes.Length - Page);
            File.WriteAllBytes(path, bytes);
        }

        using var game = Begin();
        game.Play("run 2");

        Assert.Equal((Localize.GetLocalizedString("saves_damaged"), PopupType.Notification), (Notice, PopupManager.Instance.currentPopup));
        // With the notice closed, the game goes on as for a new player, who is asked for a
        // language first.
        game.Play("press Escape; run 1");
        Assert.Equal(PopupType.Language, PopupManager.Instance.currentPopup);
        Assert.Empty(Manager.dataPlayerCreated.listPlayerCreated);
        Assert.Equal(files.OrderBy(static file => file.Key).Select(static file => file.Value),
            Directory.GetFiles(folder, "*.damaged-*.db").Order().Select(File.ReadAllBytes));
    }

    [Theory]
    [InlineData("bit", "bit")]
    [InlineData("bit", "page")]
    [InlineData("half", "bit")]
    [InlineData("bit", "gone")]
    public void One_wrong_bit_costs_nothing_even_where_the_other_file_is_no_help(string first, string spare)
    {
        // The harm called "bit" touches the profile record but not its copy, so each file still
        // holds what is needed to mend it, even if the other is cut, torn or gone.
        Harm("preferences.db", first);
        Harm("preferences.spare.db", spare);

        using (var game = Begin())
        {
            Assert.Equal((goods, Localize.GetLocalizedString("save_damaged")), (Goods(), Notice));
            game.Play("run 1; press Escape; run 1");
            Assert.Equal("", Notice);
        }
        // The count is taken after the first start, so the second must neither tell anything nor
        // put another file aside.
        var aside = Directory.GetFiles(folder, "*.damaged-*.db").Length;
        using (Begin()) Assert.Equal(("", aside), (Notice, Directory.GetFiles(folder, "*.damaged-*.db").Length));
        // Both files are whole again, and each can do without the other.
        foreach (var file in new[] { "preferences.db", "preferences.spare.db", "preferences.db" })
        {
            Harm(file, "page");
            using (Begin()) Assert.Equal(goods, Goods());
        }
    }

    /// <summary>
    /// Spoils one file directly. "page" zeroes the second page, bytes 4096 to 8191, and any name
    /// without a case of its own does what "bit" does.
    /// </summary>
    void Harm(string file, string harm)
    {
        var path = Path.Combine(folder, file);
        var bytes = File.ReadAllBytes(path);
        switch (harm)
        {
            case "gone": File.Delete(path); break;
            case "half": File.WriteAllBytes(path, bytes[..(bytes.Length / 2)]); break;
            case "page": File.WriteAllBytes(path, [.. bytes[..Page], .. new byte[Page], .. bytes[(2 * Page)..]]); break;
            default:
                // Through SQLite, since the first such text in the file may lie in a page that is no longer used.
                using (var database = new SqliteConnection($"Data Source={path};Pooling=false"))
                {
                    database.Open();
                    using var flip = new SqliteCommand($"update preferences set value = replace(value, '_gold', '_golf') where key = '{Profile}'", database);
                    flip.ExecuteNonQuery();
                }
                break;
        }
    }

    [Theory]
    [InlineData("ConfirmedPurchases", "\"forGood\"", "\"forGoof\"")]
    [InlineData(Profile, "\"_gold\"", "\"_golf\"")]
    [InlineData(Profile, "listPlayerCreated", "listPlayerCreatee")]
    [InlineData(Profile, "\"listPlayerCreated\":[", "\"listPlayerCreated\":[null,")]
    [InlineData(Profile, "\"indexCreate\":1", "\"indexCreate\":2147483647")]
    [InlineData("(copy)" + Profile, "\"_gold\":2", "\"_gold\":3")]
    [InlineData(Hero, "Marlow", "Marlov")]
    [InlineData(Account, "{\"betData\"", "{\"betDatb\"")]
    public void A_record_that_is_wrong_and_still_reads_gives_way_to_its_copy(string key, string right, string wrong)
    {
        // The damaged texts are still valid JSON, so reading alone does not give them away. One
        // case spoils the copy, and there the record has to win; either way the wrong text is set
        // aside under its own key.
        var damaged = "";
        Edit(() => damaged = Spoil(key, right, wrong));

        using (Begin())
        {
            Assert.Equal((goods, Localize.GetLocalizedString("save_damaged")), (Goods(), Notice));
            Assert.Equal(damaged, Preferences.GetString(key + "_unreadable1"));
        }
        using (Begin()) Assert.Equal((goods, ""), (Goods(), Notice));
    }

    [Fact]
    public void A_copy_that_an_older_version_has_made_still_helps()
    {
        Edit(() =>
        {
            // Moves the copy to the key with _lastGood, so that this is the only sound text left
            // once the record is spoilt.
            Preferences.SetString(Profile + "_lastGood", Preferences.GetString("(copy)" + Profile));
            Preferences.DeleteKey("(copy)" + Profile);
            Spoil(Profile, "\"_gold\"", "\"_golf\"");
        });
        using (Begin()) Assert.Equal((goods, Localize.GetLocalizedString("save_damaged")), (Goods(), Notice));
        // After the mending the old key must be gone.
        Edit(() => Assert.False(Preferences.HasKey(Profile + "_lastGood")));
    }

    [Fact]
    public void Saves_of_a_later_version_are_kept_as_they_were_before_this_one_plays_them()
    {
        var account = "";
        Edit(() =>
        {
            Preferences.SetInt("SavedByVersion", 990000);
            // The same text goes into the copy and its checksum is stored with it, so the unknown
            // field looks like the work of a later version and not like damage.
            account = Spoil(Account, "{", "{\"madeTomorrow\":7,");
            Preferences.SetString("(copy)" + Account, account);
            Preferences.SetInt(Account + "_checksum", (int)Checksum.Of(account));
        });
        for (var start = 0; start < 2; start++)
            using (Begin()) Assert.Equal((goods, ""), (Goods(), Notice));
        // Two starts must leave just one kept file. It is put in place of preferences.db without a
        // spare, so the text read next can come only from there.
        File.Move(Assert.Single(Directory.GetFiles(folder, "preferences.later-*.db")), Path.Combine(folder, "preferences.db"), true);
        File.Delete(Path.Combine(folder, "preferences.spare.db"));
        Edit(() => Assert.Equal(account, Preferences.GetString(Account)));
    }

    [Fact]
    public void A_gap_in_a_list_is_closed_where_no_copy_is_better()
    {
        // Both texts get the gap, for otherwise the sound copy would simply replace the record.
        Edit(static () => Array.ForEach([Profile, "(copy)" + Profile], static key => Spoil(key, "\"accessories\":[{", "\"accessories\":[null,{")));

        using (Begin()) Assert.Equal((goods, Localize.GetLocalizedString("save_damaged")), (Goods(), Notice));
    }

    [Theory]
    [InlineData(Profile, "saves_damaged", 0)]
    [InlineData(Hero, "save_part_lost", 2)]
    public void What_is_lost_with_its_copy_is_told_and_no_new_hero_takes_an_old_one_s_record(string key, string notice, int heroes)
    {
        var pip = "";
        Edit(() =>
        {
            // Every opening brace is replaced, so neither the record nor its copy can be parsed.
            Array.ForEach([key, "(copy)" + key], static place => Spoil(place, "{", "("));
            pip = Preferences.GetString("dataPlayerObscured1");
        });

        using var game = Begin();
        Assert.Equal((Localize.GetLocalizedString(notice), heroes), (Notice, Manager.dataPlayerCreated.NumberSlotCreated));
        // Two heroes are made because Pip has number 1: if counting began again at 0 after the
        // loss of the profile, the second new hero would write over his record.
        Manager.CreateHero(0, "New");
        Manager.CreateHero(0, "Newer");

        Assert.Equal(pip, Preferences.GetString("dataPlayerObscured1"));
        Assert.Contains("Marlow", Preferences.GetString(key + "_unreadable1"));
    }

    /// <summary>As where both files have lost the page on which a record and its copy lay side by side.</summary>
    [Theory]
    [InlineData(Profile, "saves_damaged")]
    [InlineData(Hero, "save_part_lost")]
    [InlineData(Account, "save_part_lost")]
    public void What_damaged_files_have_lost_without_a_trace_is_not_told_of_as_mended(string key, string notice)
    {
        Edit(() => Array.ForEach([key, "(copy)" + key, key + "_checksum"], Preferences.DeleteKey));
        // The deleted keys leave nothing to notice, so a damaged page gives the start its reason
        // to look for a loss.
        Harm("preferences.db", "page");

        using (var game = Begin())
        {
            Assert.Equal(Localize.GetLocalizedString(notice), Notice);
            game.Play("run 1; press Escape; run 1");
            Assert.Equal("", Notice);
        }
        using (Begin()) Assert.Equal("", Notice);
    }

    [Fact]
    public void A_load_that_throws_ends_in_a_sentence_and_leaves_the_saves_alone()
    {
        // Begin is not used here, as the null has to be set between the start and the load for the
        // load to throw.
        using (var game = new Start(folder))
        {
            ObjectDataManager.Instance.inAppPurchaseHero = null!;
            game.Load();
            Assert.StartsWith("Your saved games cannot be opened.", Notice);
        }
        using (Begin()) Assert.Equal(goods, Goods());
    }

    /// <summary>As a backup or an early version may have it: without a copy or a checksum to know better by.</summary>
    [Fact]
    public void No_odd_value_anywhere_in_a_record_keeps_the_game_from_loading_it_and_selecting_a_hero()
    {
        using var game = Begin();
        // Read before the loops, which empty the store for every value they try.
        var sound = new[] { Profile, Account, Hero }.ToDictionary(static key => key, static key => Preferences.GetString(key));
        var faults = new List<string>();
        foreach (var (key, text) in sound)
            for (var place = 0; place < Places(JsonNode.Parse(text)).Count(); place++)
                foreach (var odd in new[] { "null", "-2147483648", "2147483647", "[]", "[null]", "{}" })
                {
                    // Parsed anew each time, since ReplaceWith changes the tree. Places lists a
                    // parent before its children and in the same order on each call, so a number
                    // finds the same spot again.
                    var record = JsonNode.Parse(text)!;
                    var spoilt = Places(record).ElementAt(place);
                    // Taken before the replacement, since a node that is cut out of its tree no
                    // longer knows its path.
                    var path = spoilt.GetPath();
                    // null is tried everywhere, the others only where the kind matches: the two
                    // numbers for numbers, "[]" and "[null]" for lists, "{}" for objects.
                    if (odd != "null" && spoilt.GetValueKind() != JsonNode.Parse(odd)!.GetValueKind()) continue;
                    spoilt.ReplaceWith(JsonNode.Parse(odd));
                    Preferences.DeleteAll();
                    foreach (var (other, whole) in sound) Preferences.SetString(other, other == key ? record.ToJsonString() : whole);
                    if (Record.Exception(LoadAndSelect) is { } failure) faults.Add($"{key} {path} = {odd}: {failure.Message} {failure.StackTrace![..300]}");
                }
        Assert.True(faults.Count == 0, string.Join('\n', faults));

        static void LoadAndSelect()
        {
            Manager.LoadPlayerCreated();
            // A profile may end up without heroes, and then there is none to select.
            if (Manager.dataPlayerCreated.NumberSlotCreated == 0) return;
            Manager.SelectPlayerStartGame(0);
            Manager.GetHeroStat();
            Manager.GetBattlePoint();
            Manager.CheckStamina();
            Manager.TrySetPremiumUser();
        }

        // Of a list, the first element stands for all.
        static IEnumerable<JsonNode> Places(JsonNode? node) =>
            ((node as JsonArray)?.Take(1) ?? (node as JsonObject)?.Select(static member => member.Value) ?? [])
            .SelectMany(static part => Places(part).Prepend(part!));
    }

    [Theory]
    [InlineData("""{"er":500}""")]
    [InlineData("""{"listPlayerCreated":[{"indexCreate":2147483647}]}""")]
    [InlineData("""{"listPlayerCreated":[{"indexCreate":1},{"indexCreate":1}]}""")]
    [InlineData("""{"listPlayerCreated":[{"idPlayer":5}]}""")]
    [InlineData("""{"listPlayerCreated":[null,{}]}""")]
    [InlineData("")]
    public void A_backup_that_is_no_profile_is_refused_and_the_game_goes_on(string backup)
    {
        using (Begin())
        {
            // A hero is selected first, to show that a refused backup also leaves the running game
            // as it was.
            Manager.SelectPlayerStartGame(0);
            // Restore is handed the step that writes the backup, and must return false and bring
            // back the profile that this step wrote over.
            Assert.False(Manager.Restore(() => Preferences.SetString(Profile, backup)));
            Assert.Equal((goods, "Marlow"), (Goods(), Manager.currentDataPlayer.Name));
        }
        using (Begin()) Assert.Equal((goods, ""), (Goods(), Notice));
    }

    [Fact]
    public void An_older_backup_keeps_what_was_bought_for_good_and_what_it_replaces_is_kept_aside()
    {
        using (Begin())
        {
            var classes = ObjectDataManager.Instance.inAppPurchaseHero.purchaseHeroDatas;
            // Confirmed in the journal, so this class must outlast the older profile; the one
            // bought for soul below must not.
            PurchaseJournal.Confirm(classes.Find(static hero => hero.heroId == 4)!.keyIap, "b");
            Manager.BuyHeroComplete(3); // For soul, which the backup still has.
            Preferences.SetString(Account + "_unreadable1", "{torn");
            var older = new DataCreatePlayer { listPlayerCreated = [new DataCreatePlayerInfo(0, 0, "Old")] };

            Assert.True(Manager.Restore(() => RecordStore.SaveUserData(older)));
        }
        using (Begin())
        {
            var profile = Manager.dataPlayerCreated;
            Assert.Equal("Old", profile.listPlayerCreated[0].Name);
            Assert.Equal((true, true, false), (Manager.removeAds, profile.IsUnlockedHero(4), profile.IsUnlockedHero(3)));
            Assert.Equal("{torn", Preferences.GetString(Account + "_unreadable1"));
        }
        File.Delete(Path.Combine(folder, "preferences.spare.db"));
        // The replaced save takes the place of preferences.db with no spare beside it, which shows
        // that it is complete enough to start from, including the text set aside earlier.
        File.Move(Assert.Single(Directory.GetFiles(folder, "preferences.replaced-*.db")), Path.Combine(folder, "preferences.db"), true);
        using (Begin()) Assert.Equal((goods, "{torn"), (Goods(), Preferences.GetString(Account + "_unreadable1")));
    }
}
