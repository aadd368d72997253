/*
 * Tests that stored lives survive a killed process and a move to another machine. For the first,
 * the test starts its own assembly as a child process that runs only Play_until_the_end, waits for
 * the word "playing", kills it at a random moment and checks every life from this process. The
 * child learns the shared folder through an environment variable. Four kills hit the same folders,
 * so each run goes on from what the last one left. Each test gets its own temporary folder,
 * deleted by Dispose.
 */
using System.Diagnostics;

namespace Tavro.Tests;

public sealed class RandomPlayerTests : IDisposable
{
    const string FolderForChild = "TAVRO_TEST_LIVES";
    const int Lives = 50, Kills = 4;

    readonly string folder = Directory.CreateTempSubdirectory("tavro-lives-").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    /// <summary>Lives side by side until somebody ends the process; only the next test runs it, in a process of its own.</summary>
    [Fact(Explicit = true)]
    public void Play_until_the_end()
    {
        var root = Environment.GetEnvironmentVariable(FolderForChild)!;
        using var started = new CountdownEvent(Lives);
        // Each life is opened and played within its own thread, in a folder named by its number,
        // so the checking process can find it again.
        var threads = Enumerable.Range(0, Lives).Select(number => new Thread(() =>
        {
            using var player = new RandomPlayer(Path.Combine(root, $"{number}"), Random.Shared.Next());
            // Earning before the signal guarantees that each life has something new to show,
            // however soon the kill comes.
            player.Earn(1);
            started.Signal();
            while (true) player.Act();
        })
        { IsBackground = true }).ToList();
        threads.ForEach(static thread => thread.Start());
        started.Wait(TestContext.Current.CancellationToken);
        // Writes straight to the process's standard output, where the parent is reading, and
        // flushes each line, because a buffered word would keep the parent waiting.
        using var output = new StreamWriter(Console.OpenStandardOutput()) { AutoFlush = true };
        output.WriteLine("playing");
        // The lives never end by themselves, so this holds the test, and with it the process,
        // until the kill.
        threads[0].Join();
    }

    [Fact]
    public void A_life_that_is_cut_off_at_any_moment_goes_on_with_nothing_lost_doubled_or_swapped()
    {
        var earnings = new int[Lives];
        for (var kill = 0; kill < Kills; kill++)
        {
            // The option "-explicit only" is needed because the test is marked explicit and would
            // otherwise be left out.
            var start = new ProcessStartInfo("dotnet", [GetType().Assembly.Location, "-explicit", "only", "-method", $"*{nameof(Play_until_the_end)}"])
            {
                RedirectStandardOutput = true,
                Environment = { [FolderForChild] = folder },
            };
            using var game = Process.Start(start)!;
            // Skips whatever the runner prints first. A null line means that the child has ended,
            // so the loop cannot hang on a failed start.
            while (game.StandardOutput.ReadLine() is { } line && line != "playing") { }
            Thread.Sleep(Random.Shared.Next(100, 300));
            game.Kill();
            // The folders may be opened only once the child is really gone, as Kill does not wait
            // for the end.
            game.WaitForExit();

            for (var number = 0; number < Lives; number++)
            {
                // The seed is of no account here, since this player never acts and only reads what
                // was stored.
                using var player = new RandomPlayer(Path.Combine(folder, $"{number}"), 0);
                player.Check();
                // Each has earned something since the last time, and that was saved.
                Assert.True(player.Earnings > earnings[number], $"Life {number} has lost all of its run {kill}.");
                earnings[number] = player.Earnings;
            }
        }
    }

    [Fact]
    public void A_backup_brings_everything_to_an_empty_machine()
    {
        string profile, account, others, before;
        Dictionary<int, string> heroes;
        using (var player = new RandomPlayer(Path.Combine(folder, "old"), 7))
        {
            for (var i = 0; i < 400; i++) player.Act();
            var manager = player.Manager;
            // Doubles the experience for 5 days, so that an effect with an end is in the backup
            // too.
            manager.SetRatioExp(2, 5);
            // Loose settings outside the records, with a different value for each slot so that a
            // mix-up would show.
            foreach (var hero in manager.dataPlayerCreated.listPlayerCreated) Preferences.SetInt($"SESSION{hero.indexCreate}", 70 + hero.indexCreate);
            profile = Json.Write(new ShortDataCreatePlayer(manager.dataPlayerCreated));
            account = Json.Write(new ShortDataAccount(manager.dataAccount));
            heroes = manager.dataPlayerCreated.listPlayerCreated.ToDictionary(
                hero => hero.indexCreate, hero => Json.Write(new ShortDataPlayer(hero.dataPlayer!)));
            var loose = new ShortDataOthers();
            loose.SetData();
            others = Json.Write(loose);
            // Taken last, because Story saves and loads the profile again, while the backup texts
            // should hold the state as it was played.
            before = player.Story();
        }
        using (var player = new RandomPlayer(Path.Combine(folder, "new"), 8))
        {
            // This machine is given heroes and goods of its own first. Restore has to replace them
            // all, and Check would find any slot left over.
            for (var i = 0; i < 100; i++) player.Act();
            player.Manager.Restore(() =>
            {
                RecordStore.SaveUserData(new DataCreatePlayer(Json.Read<ShortDataCreatePlayer>(profile)!));
                RecordStore.SaveDataAccount(new DataAccount(Json.Read<ShortDataAccount>(account)!));
                foreach (var (slot, hero) in heroes) RecordStore.SaveSlotData(slot, new DataPlayer(Json.Read<ShortDataPlayer>(hero)!));
                Json.Read<ShortDataOthers>(others)!.GetData();
            });
        }
        // A new player on the same folder sees only what reached the storage, not what the
        // restoring one still had in memory.
        using (var player = new RandomPlayer(Path.Combine(folder, "new"), 9))
        {
            player.Check();
            Assert.Equal(before, player.Story());
            Assert.All(heroes.Keys, static slot => Assert.Equal(70 + slot, Preferences.GetInt($"SESSION{slot}")));
            Assert.Equal(2, player.Manager.dataPlayerCreated.RatioExp);
            // Six days are past the 5 that the bonus lasts, so the ratio falls from 2 back to 1.
            player.Sleep(6);
            Assert.Equal(1, player.Manager.dataPlayerCreated.RatioExp);
        }
    }
}
