/*
 * Checks that preferences survive closing, damage, swapped files, a full disk, power cuts and a
 * killed process. Most tests open a world on a temporary folder through Start, change values
 * through Preferences, dispose the world to close the files, then alter those files by hand and
 * start again to see what is read and which StorageProblem is told. Values live in preferences.db
 * and in preferences.spare.db, and much of what is tested is how one makes up for the other. A
 * world must be disposed before its files are altered or opened again, since a folder admits one
 * running game at a time. Some tests go below Preferences and use PreferenceFile or DatabaseFile
 * directly.
 */
using System.Diagnostics;
using System.Numerics;
using System.Text.Json;
using Microsoft.Data.Sqlite;
using R3;

namespace Tavro.Engine.Tests;

/// <summary>
/// xUnit makes a new instance for each test case, so each has a folder of its own, which Dispose
/// removes with all that was put into it.
/// </summary>
public sealed class StorageTests : IDisposable
{
    /// <summary>
    /// Name of the environment variable by which the killed process learns which folder to save in.
    /// </summary>
    const string FolderForChild = "TAVRO_TEST_SAVES";

    readonly string folder = Directory.CreateTempSubdirectory("tavro-saves-").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    /// <summary>
    /// The world has to come first, because DataFolder.Open opens the folder for the current world.
    /// The caller disposes the world, which also writes changes that were not yet saved.
    /// </summary>
    World Start()
    {
        var world = new World();
        DataFolder.Open(folder);
        return world;
    }

    [Fact]
    public void Preferences_outlive_the_game_with_their_kinds()
    {
        using (Start())
        {
            Preferences.SetInt("hero", -3);
            Preferences.SetFloat("music", .1f);
            Preferences.SetString("name", "Nguyễn 'Lantern' 灯");
            Preferences.SetInt("gone", 1);
            // Nothing that comes back from the file a little changed may look like damage.
            Preferences.SetString("odd", $"half \ud83d a letter, and \0 none{new string('x', 600)}");
            Preferences.SetFloat("zero", -0f);
            Preferences.SetFloat("endless", float.PositiveInfinity);
            Preferences.SetString("empty", "");
            Assert.True(Preferences.Save());
            // Comes after Save, so only the closing of the world can carry it into the file.
            Preferences.DeleteKey("gone");
        }
        using (Start())
        {
            Assert.Equal(-3, Preferences.GetInt("hero"));
            Assert.Equal(.1f, Preferences.GetFloat("music"));
            Assert.Equal("Nguyễn 'Lantern' 灯", Preferences.GetString("name"));
            Assert.False(Preferences.HasKey("gone"));
            // A key that holds a value of another kind counts as missing, and the given default
            // comes back.
            Assert.Equal(7, Preferences.GetInt("name", 7));
            Assert.Equal(StorageProblem.None, Preferences.Problem.CurrentValue);
            Preferences.DeleteAll();
        }
        using (Start()) Assert.Equal("none", Preferences.GetString("name", "none"));
    }

    [Fact]
    public void What_is_no_number_is_refused_and_everything_else_is_saved()
    {
        using (Start())
        {
            Preferences.SetInt("gold", 7);
            // The refusal must leave gold alone, which is then written when the world closes.
            Assert.Throws<ArgumentException>(() => Preferences.SetFloat("share", float.NaN));
        }
        using (Start()) Assert.Equal((7, false), (Preferences.GetInt("gold"), Preferences.HasKey("share")));
    }

    [Fact]
    public void A_file_that_could_not_be_begun_is_not_taken_for_a_damaged_one()
    {
        var file = Path.Combine(folder, "new.db");
        // The failed attempt may leave a file behind; opening it again with a sound command must
        // not report damage.
        Assert.Throws<StorageError>(() => DatabaseFile.Open(file, "no such command", out _));
        using var opened = DatabaseFile.Open(file, "create table if not exists a (b)", out var isDamaged);
        Assert.False(isDamaged);
    }

    [Fact]
    public void A_damaged_file_stays_where_it_is_until_there_is_room_for_a_new_one()
    {
        var file = Path.Combine(folder, "old.db");
        File.WriteAllText(file, new string('x', 5000));
        // 13 is SQLite's code for a full disk, thrown while the new file is being filled.
        // Afterwards the old file is the only one in the folder, with no half-made one beside it.
        var refusal = Assert.Throws<StorageError>(() => DatabaseFile.Replace(file, "create table a (b)", static _ => throw new SqliteException("", 13)));
        Assert.EndsWith("the disk is full.", refusal.Message);
        Assert.Equal([file], Directory.GetFiles(folder));
    }

    /// <summary>Both would mend the saves, and one of them then play for nothing.</summary>
    [Fact]
    public async Task Two_games_that_begin_at_once_on_damaged_files_never_both_have_them()
    {
        // So long that the last byte of the file belongs to it.
        using (Start()) Preferences.SetString("gold", new string('5', 5000));
        using var together = new Barrier(2);
        for (var round = 0; round < 10; round++)
        {
            // Cutting off the last byte damages the files anew in every round, since the winner of
            // the round before has mended them.
            foreach (var path in Directory.GetFiles(folder, "preferences*")) File.WriteAllBytes(path, File.ReadAllBytes(path)[..^1]);
            var refusals = await Task.WhenAll(Enumerable.Range(0, 2).Select(_ => Task.Run(() =>
            {
                using var world = new World();
                // The first meeting lets both open at the same moment. The second keeps both
                // worlds alive until both have tried, or one could close early and let the other
                // in.
                together.SignalAndWait();
                // The exception is caught here so that the second meeting is reached; a task that
                // left early would keep the other waiting for ever.
                var refusal = Record.Exception(() => DataFolder.Open(folder));
                together.SignalAndWait();
                return refusal;
            })));
            Assert.IsType<StorageError>(Assert.Single(refusals, static refusal => refusal is not null));
        }
    }

    [Fact]
    public void Two_worlds_never_meet()
    {
        var other = Directory.CreateTempSubdirectory("tavro-saves-").FullName;
        using (var first = Start())
        using (var second = new World())
        {
            // The newest world is the current one, so this opens the other folder for second.
            // Enter then switches which world the static Preferences work on.
            DataFolder.Open(other);
            Preferences.SetInt("gold", 2);
            first.Enter();
            Assert.False(Preferences.HasKey("gone"));
            Preferences.SetInt("gold", 1);
            second.Enter();
            Assert.Equal(2, Preferences.GetInt("gold"));
        }
        // Only possible here, after both worlds have closed their files.
        Directory.Delete(other, true);
    }

    /// <summary>
    /// The numbers are how many of the 200 keys must come back. A spoilt header costs none; the
    /// torn file loses 30000 bytes, which at a little over 500 bytes a row is some 40 to 60 keys;
    /// the last two have nothing left to read.
    /// </summary>
    [Theory]
    [InlineData("header", 200, 200)]
    [InlineData("torn", 140, 160)]
    [InlineData("nonsense", 0, 0)]
    [InlineData("empty", 0, 0)]
    public void Two_damaged_files_are_kept_aside_the_player_told_and_what_they_still_hold_is_read(string damage, int least, int most)
    {
        var path = Path.Combine(folder, "preferences.db");
        using (Start())
            for (var i = 0; i < 200; i++) Preferences.SetString($"key {i}", new string('x', 500));
        var bytes = File.ReadAllBytes(path);
        if (damage == "header") Random.Shared.NextBytes(bytes.AsSpan(0, 2000));
        if (damage == "torn") Array.Clear(bytes, 4096, 30000);
        if (damage == "nonsense") Random.Shared.NextBytes(bytes);
        if (damage == "empty") bytes = [];
        File.WriteAllBytes(path, bytes);
        // The spare file gets the same damage, so it cannot help and the rows must be read out of
        // the damaged bytes.
        File.WriteAllBytes(Path.Combine(folder, "preferences.spare.db"), bytes);

        using (Start())
        {
            var told = StorageProblem.None;
            // Subscribing hands over the current value at once, so a problem found while opening
            // is still heard.
            using var listener = Preferences.Problem.Subscribe(problem => told = problem);
            Assert.Equal(most > 0 ? StorageProblem.Mended : StorageProblem.Damaged, told);
            Assert.InRange(Preferences.Keys.Count(), least, most);
            Preferences.SetInt("new", 1);
            Assert.True(Preferences.Save());
            // The damaged file is kept byte for byte, even after a new save.
            Assert.Equal(bytes, File.ReadAllBytes(Assert.Single(Directory.GetFiles(folder, "preferences.damaged-*.db"))));
        }
        using (Start()) Assert.Equal((1, StorageProblem.None), (Preferences.GetInt("new"), Preferences.Problem.CurrentValue));
    }

    /// <summary>With these dice some bytes look like rows.</summary>
    [Theory, InlineData(5), InlineData(66), InlineData(790), InlineData(2644)]
    public void Nothing_is_read_out_of_nonsense(int dice)
    {
        // 126976 bytes are 31 pages of 4096, so the length alone does not give the nonsense away.
        var (path, bytes) = (Path.Combine(folder, "nonsense"), new byte[126976]);
        new Random(dice).NextBytes(bytes);
        File.WriteAllBytes(path, bytes);
        Assert.Empty(DamagedFile.Read(path));
    }

    [Fact]
    public void An_older_file_that_was_put_in_the_first_one_s_place_is_kept()
    {
        var (path, older) = (Path.Combine(folder, "preferences.db"), Path.Combine(folder, "older"));
        for (var gold = 1; gold < 5; gold++)
        {
            using (Start()) Preferences.SetInt("gold", gold);
            // Copied once the world is closed, so the file is complete without its log.
            if (gold == 1) File.Copy(path, older);
        }
        File.Copy(older, path, true);
        // The spare file still holds 4 and wins over the older 1, and the swap is not told as a
        // problem.
        using (Start()) Assert.Equal((4, StorageProblem.None), (Preferences.GetInt("gold"), Preferences.Problem.CurrentValue));
        using var world = new World();
        using var kept = new PreferenceFile(Assert.Single(Directory.GetFiles(folder, "preferences.replaced-*.db")));
        // Whole numbers are stored as 64 bits, hence 1L.
        Assert.Equal(1L, kept.Found["gold"]);
    }

    /// <summary>SQLite would write the log of the one into the other.</summary>
    [Theory, InlineData("closed"), InlineData("copied aside")]
    public void A_kept_save_that_is_put_beside_the_logs_of_a_crashed_game_is_the_one_that_is_played(string kept)
    {
        var path = Path.Combine(folder, "preferences.db");
        using (Start()) Preferences.SetString("gold", new string('1', 9000));
        var closed = File.ReadAllBytes(path);
        Dictionary<string, byte[]> crashed;
        using (Start())
        {
            // Taken while gold is still all ones; the two saves after it go on to twos and threes,
            // which must not show up later.
            Assert.True(Preferences.CopyAside("kept"));
            foreach (var gold in "23")
            {
                Preferences.SetString("gold", new string(gold, 9000));
                Assert.True(Preferences.Save());
            }
            // Read before the world closes, while the logs are still there.
            crashed = FilesOfRunningGame();
        }
        // Order matters: first everything the crashed game left, logs included, then the kept save
        // over the main file alone. That leaves it beside a log that belongs to another state.
        foreach (var (file, bytes) in crashed) File.WriteAllBytes(file, bytes);
        File.WriteAllBytes(path, kept == "closed" ? closed : File.ReadAllBytes(Assert.Single(Directory.GetFiles(folder, "*.kept-*.db"))));
        // Without the spare file, the answer cannot come from there.
        File.Delete(Path.Combine(folder, "preferences.spare.db"));
        using (Start()) Assert.Equal((new string('1', 9000), StorageProblem.None), (Preferences.GetString("gold"), Preferences.Problem.CurrentValue));
    }

    /// <summary>The disk has all of the spare file, and of the other what it had when its log was last emptied.</summary>
    [Fact]
    public void After_a_power_cut_all_is_there_and_nobody_is_told_of_damage()
    {
        // Whether SQLite has the disk finish each write shows in no file.
        using (var files = new PreferenceFiles(folder)) Assert.Equal([1L, 2L], files.Both.Select(static file => file.Connection.Run("pragma synchronous")));
        // The second round repeats it on files that already have a past.
        foreach (var isFirstGame in new[] { true, false })
        {
            Dictionary<string, byte[]> onDisk;
            using (Start())
            {
                for (var save = 1; save < 10; save++)
                {
                    Preferences.SetString("gold", $"{isFirstGame} {Math.Min(save, 8)}"); // The spare file may be one save behind.
                    // Changes with every save, so the ninth has something to write although gold
                    // stays the same.
                    Preferences.SetInt("seen", save);
                    Assert.True(Preferences.Save());
                }
                onDisk = FilesOfRunningGame();
            }
            // Emptying the main file's log takes away what the disk had not been made to finish,
            // while the spare file keeps its own.
            foreach (var (file, bytes) in onDisk) File.WriteAllBytes(file, file.EndsWith("preferences.db-wal", StringComparison.Ordinal) ? [] : bytes);
            using (Start()) Assert.Equal(($"{isFirstGame} 8", StorageProblem.None), (Preferences.GetString("gold"), Preferences.Problem.CurrentValue));
            // A main file that is merely behind must not be taken for an older one somebody put
            // there.
            Assert.Empty(Directory.GetFiles(folder, "*.replaced-*.db"));
        }
    }

    Dictionary<string, byte[]> FilesOfRunningGame() => Directory.GetFiles(folder, "preferences*").ToDictionary(static path => path, static path =>
    {
        // The game still has these files open for writing, so sharing must allow that;
        // File.ReadAllBytes would be refused on Windows.
        using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
        var bytes = new byte[file.Length];
        file.ReadExactly(bytes);
        return bytes;
    });

    /// <summary>The game was cut off between the two files, and then each has lost a page.</summary>
    [Theory]
    [InlineData("map", "purse", 2)]
    [InlineData("purse", "map", 1)]
    [InlineData("map", "bag", 2)]
    [InlineData("map", "none", 2)]
    public void What_was_saved_together_comes_back_together(string lostInFirst, string lostInSpare, int save)
    {
        string[] paths = [Path.Combine(folder, "preferences.db"), Path.Combine(folder, "preferences.spare.db")];
        foreach (var path in paths)
        {
            using var world = new World();
            using var file = new PreferenceFile(path);
            // Save 1 is in both files and save 2 only in the first, without the map, which did not
            // change. If the first loses its map, the spare's still fits save 2. If it loses its
            // purse, the spare has only that of save 1, so the bag must go back to save 1 as well.
            Assert.True(file.Write(1, [("map", Text("map", 0)), ("purse", Text("purse", 1)), ("bag", Text("bag", 1)), ("seen", 1L)]));
            if (path == paths[0]) Assert.True(file.Write(2, [("purse", Text("purse", 2)), ("bag", Text("bag", 2))]));
        }
        Lose(paths[0], lostInFirst);
        // "none" occurs in no value, so that case leaves the spare file whole.
        Lose(paths[1], lostInSpare);

        using (Start())
            Assert.Equal((Text("map", 0), Text("purse", save), Text("bag", save), 1),
                (Preferences.GetString("map"), Preferences.GetString("purse"), Preferences.GetString("bag"), Preferences.GetInt("seen")));
    }

    /// <summary>Since the bag is gone from both, no choice of rows makes a whole save, and each has to be known to be sound by itself.</summary>
    [Fact]
    public void What_is_spoilt_in_one_file_comes_from_the_other_though_something_is_lost_in_both()
    {
        string[] keys = ["map", "purse", "bag"];
        using (Start())
            foreach (var key in keys) Preferences.SetString(key, Text(key, 1));
        foreach (var (file, spoilt) in new[] { ("preferences.db", "purse"), ("preferences.spare.db", "map") })
        {
            Lose(Path.Combine(folder, file), "bag");
            // One changed bit leaves the database readable for SQLite, so the wrong value has to
            // be noticed by other means. The purse must then come from the spare file and the map
            // from the first.
            Harm(Path.Combine(folder, file), spoilt, static (bytes, end) => bytes[end] ^= 1);
        }
        using (Start()) Assert.Equal([Text("map", 1), Text("purse", 1), ""], keys.Select(static key => Preferences.GetString(key)));
    }

    /// <summary>
    /// 6000 characters are more than a page of 4096, so the end of a value lies on another page
    /// than its start. The digit tells which save it comes from.
    /// </summary>
    static string Text(string key, int save) => $"{new string((char)('0' + save), 6000)} the {key}'s end";

    /// <summary>
    /// Clears the whole page that holds the end of the value: for end 10000 that is 10000 / 4096 *
    /// 4096 = 8192 up to 12287.
    /// </summary>
    static void Lose(string path, string key) => Harm(path, key, static (bytes, end) => Array.Clear(bytes, end / 4096 * 4096, 4096));

    /// <summary>
    /// Finds every copy of the value's end, since a database may hold stale ones too, and harms
    /// each in turn. The search goes on from the same place and not behind it, so harm must change
    /// the text found there or the loop does not end.
    /// </summary>
    static void Harm(string path, string key, Action<byte[], int> harm)
    {
        var bytes = File.ReadAllBytes(path);
        for (var end = 0; bytes.AsSpan(end).IndexOf(System.Text.Encoding.UTF8.GetBytes($"the {key}'s end")) is >= 0 and var more;)
        {
            end += more;
            harm(bytes, end);
        }
        File.WriteAllBytes(path, bytes);
    }

    [Fact]
    public void A_second_copy_of_the_game_is_refused_in_plain_words()
    {
        using var first = Start();
        using var second = new World();
        var refusal = Assert.Throws<StorageError>(() => DataFolder.Open(folder));
        Assert.Equal($"The game is already running with the saves in {folder}.", refusal.Message);
    }

    [Fact]
    public void Whoever_clears_the_saves_away_under_a_running_game_loses_nothing()
    {
        // The first turn deletes only the main file, the second the whole folder.
        string[] files = [Path.Combine(folder, "preferences.db"), folder];
        for (var turn = 0; turn < files.Length; turn++)
            using (Start())
            {
                Preferences.SetInt("gold", 5);
                Preferences.SetInt("key", 1);
                Assert.True(Preferences.Save());
                if (turn == 0) File.Delete(files[turn]);
                else Directory.Delete(files[turn], true);
                Preferences.SetString("name", $"Rowan {turn}");
                Preferences.DeleteKey("key");
                // The new files need everything, not just the latest change: gold was saved before
                // the deletion and must be there in the end, while key must stay gone.
                Assert.True(Preferences.Save());
                Preferences.SetInt("soul", turn);
                Assert.True(Preferences.Save());
            }
        using (Start())
        {
            Assert.Equal((5, "Rowan 1", 1), (Preferences.GetInt("gold"), Preferences.GetString("name"), Preferences.GetInt("soul")));
            Assert.False(Preferences.HasKey("key"));
            Directory.Delete(folder, true);
            // A file under the folder's name keeps the folder from being made again, so saving
            // must fail.
            File.WriteAllText(folder, "in the way");
            Preferences.SetInt("gold", 6);
            Assert.False(Preferences.Save());
            Assert.Equal(StorageProblem.NotSaved, Preferences.Problem.CurrentValue);
            File.Delete(folder);
            // Nothing was changed since the failed save, so it must have kept gold 6 waiting, and
            // success clears the problem.
            Assert.True(Preferences.Save());
            Assert.Equal(StorageProblem.None, Preferences.Problem.CurrentValue);
        }
        using (Start()) Assert.Equal((6, "Rowan 1"), (Preferences.GetInt("gold"), Preferences.GetString("name")));
    }

    [Fact]
    public void A_folder_that_takes_no_saves_is_told_of_in_plain_words()
    {
        // A folder under the name of the database file makes it impossible to open.
        Directory.CreateDirectory(Path.Combine(folder, "preferences.db"));
        using var world = new World();
        var refusal = Assert.Throws<StorageError>(() => DataFolder.Open(folder));
        Assert.Equal($"The saves in {folder} cannot be opened: nothing can be written there.", refusal.Message);
    }

    [Fact]
    public void A_full_disk_is_reported_and_leaves_what_was_saved()
    {
        using (var world = new World())
        {
            using var file = new PreferenceFile(Path.Combine(folder, "preferences.db"));
            Assert.True(file.Write(1, [("gold", 5L), ("name", "Rowan")]));
            // SQLite does not go below the present size, so a limit of 1 means that the file may
            // not grow at all.
            Limit(file, 1);
            // The long name needs many new pages. The write fails as a whole, so gold stays 5
            // although its new value would have fitted.
            Assert.False(file.Write(2, [("gold", 6L), ("name", new string('x', 100_000)), ("lamps", 3L)]));
            Assert.Equal(5L, file.Connection.Run("select value from preferences where key = 'gold'"));
            Limit(file, 1_000_000);
            // The number 2 is used again because the refused save does not count. Lamps is not
            // given here, yet it is expected below.
            Assert.True(file.Write(2, [("gold", 7L), ("name", "Rowan")]));
        }
        // What was refused comes with the next: the spare file is not given everything again.
        using (Start())
            Assert.Equal((7, "Rowan", 3, StorageProblem.None),
                (Preferences.GetInt("gold"), Preferences.GetString("name"), Preferences.GetInt("lamps"), Preferences.Problem.CurrentValue));

        static void Limit(PreferenceFile file, int pages)
        {
            using var command = new SqliteCommand($"pragma max_page_count = {pages}", file.Connection);
            command.ExecuteNonQuery();
        }
    }

    [Fact]
    public void However_long_a_game_lasts_its_logs_stay_short()
    {
        using var world = Start();
        for (var save = 0; save < 40; save++)
        {
            Preferences.SetString("bag", new string((char)('a' + save % 26), 500_000));
            Assert.True(Preferences.Save());
        }
        // 40 saves of 500,000 characters are 20 million bytes, so a log under 8 million must have
        // been reused on the way. The lower bound shows that it was in use.
        foreach (var log in Directory.GetFiles(folder, "*-wal")) Assert.InRange(new FileInfo(log).Length, 1, 8_000_000);
    }

    /// <summary>Saves until somebody ends the process; only the next test runs it, in a process of its own.</summary>
    [Fact(Explicit = true)]
    public void Saves_for_ever()
    {
        // A round writes twenty parts and last with one number, so a half-finished save would show
        // as parts that disagree. The line goes out only once Save has returned and is flushed at
        // once, which makes it a promise the parent process can hold the saves to. Counting goes
        // on from the stored number, so rounds keep rising from one kill to the next.
        using var world = new World();
        DataFolder.Open(Environment.GetEnvironmentVariable(FolderForChild)!);
        using var output = new StreamWriter(Console.OpenStandardOutput()) { AutoFlush = true };
        for (var round = Preferences.GetInt("last") + 1; ; round++)
        {
            for (var part = 0; part < 20; part++) Preferences.SetString($"part {part}", $"{round} {new string('x', 5000)}");
            Preferences.SetInt("last", round);
            Preferences.Save();
            output.WriteLine($"saved {round}");
        }
    }

    [Fact]
    public void A_game_that_is_killed_while_saving_loses_no_finished_save_and_keeps_no_half_one()
    {
        for (var kill = 0; kill < 3; kill++)
        {
            // The test assembly is started as a program of its own and told to run only the
            // explicit test, with the folder in its environment.
            var start = new ProcessStartInfo("dotnet", [GetType().Assembly.Location, "-explicit", "only", "-method", $"*{nameof(Saves_for_ever)}"])
            {
                RedirectStandardOutput = true,
                Environment = { [FolderForChild] = folder },
            };
            using var game = Process.Start(start)!;
            var promised = 0;
            // Waits for 40, 80 and then 120 finished saves. Should the process end early, ReadLine
            // returns null and the check on promised below fails.
            while (promised < (kill + 1) * 40 && game.StandardOutput.ReadLine() is { } line)
                if (line.StartsWith("saved ", StringComparison.Ordinal)) promised = int.Parse(line[6..]);
            game.Kill();
            // Lines written before the kill may still be in the pipe and count as promises too.
            // The last may be cut short, hence TryParse.
            while (game.StandardOutput.ReadLine() is { } line)
                if (line.StartsWith("saved ", StringComparison.Ordinal) && int.TryParse(line[6..], out var late)) promised = late;
            // The process must be gone before the folder is opened, or it would be refused as
            // already in use.
            game.WaitForExit();

            using var world = Start();
            var last = Preferences.GetInt("last");
            Assert.True(promised >= (kill + 1) * 40);
            // One save may have been finished without its line getting out, but no more than one.
            Assert.InRange(last, promised, promised + 1);
            for (var part = 0; part < 20; part++) Assert.StartsWith($"{last} ", Preferences.GetString($"part {part}"));
            Assert.Equal(StorageProblem.None, Preferences.Problem.CurrentValue);
        }
    }

    /// <summary>
    /// Written as a number, so Knight becomes 1; changing the order of the names would change what
    /// old records mean.
    /// </summary>
    enum Rank { Squire, Knight }

    class Creature
    {
        public string name = "nobody";
        /// <summary>
        /// Private, but written all the same because of the attribute; secret in Hero has none and
        /// is left out.
        /// </summary>
        [Authored] int _age = 3;
        public int Age => _age;
    }

    sealed class Hero : Creature
    {
        public Rank rank = Rank.Knight;
        public float speed = 1.5f;
        public List<int> items = [7];
        public Creature? pet;
        /// <summary>
        /// Left out when written, and still at its default of 9 after reading.
        /// </summary>
        [Live] public int target = 9;
        int secret = 1;
        public Vector2 best = new(1, 2.5f);
        public int Secret { get => secret; set => secret = value; }
    }

    [Fact]
    public void Records_are_written_field_by_field_and_read_over_their_defaults()
    {
        // Fields of the base class come first. The pet is null and is left out altogether, as is
        // the property Secret.
        Assert.Equal("""{"name":"Brünhild","_age":3,"rank":1,"speed":1.5,"items":[7],"best":{"x":1,"y":2.5}}""",
            Json.Write(new Hero { name = "Brünhild", target = 1 }));

        // Unknown names and the property Secret are passed over, and null leaves the default name
        // in place. The list replaces the default [7] and is not added to it.
        var hero = Json.Read<Hero>("""{"rank":0,"_age":40,"items":[1,2],"name":null,"Secret":5,"shoeSize":44,"pet":{"name":"Ember"},"best":{"y":4}}""")!;
        Assert.Equal(("nobody", 40, Rank.Squire, 1.5f, 9, 1), (hero.name, hero.Age, hero.rank, hero.speed, hero.target, hero.Secret));
        Assert.Equal([1, 2], hero.items);
        // A vector is read as a whole: the missing x becomes 0, not the default 1.
        Assert.Equal(new Vector2(0, 4), hero.best);
        Assert.Equal(("Ember", 3), (hero.pet!.name, hero.pet.Age));
        // An empty text counts as no record and gives null, while one that breaks off in the
        // middle throws.
        Assert.Null(Json.Read<Hero>(""));
        Assert.Throws<JsonException>(() => Json.Read<Hero>("{\"rank\":"));
    }
}
