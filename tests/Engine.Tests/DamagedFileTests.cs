/*
 * Damages copies of the two preference files, opens them through a new World and checks that the
 * values survive. Saves makes the sound files once, Harms lists ways to spoil one of them, and
 * Held turns the stored values into text that can be compared. DataFolder.Open has to come before
 * Preferences are used, and disposing the World closes the files so that they can be copied or
 * deleted. Further tests spoil the logs of a game that is still running and start from a single
 * older file.
 */
using System.Collections.Concurrent;
using Microsoft.Data.Sqlite;

namespace Tavro.Engine.Tests;

/// <summary>Files that were really damaged on the disk, and the start after it.</summary>
public sealed class DamagedFileTests : IDisposable
{
    const int Page = 4096;
    const string First = "preferences.db", Spare = "preferences.spare.db";

    readonly string root = Directory.CreateTempSubdirectory("tavro-damage-").FullName;

    public void Dispose() => Directory.Delete(root, true);

    /// <summary>
    /// Reads each key as text, int and float, so a value that changed its type shows up too. The
    /// ordinal order makes two results comparable whatever order Keys has.
    /// </summary>
    static string Held() => string.Join('\n', Preferences.Keys.Order(StringComparer.Ordinal)
        .Select(static key => $"{key} {Preferences.GetString(key)} {Preferences.GetInt(key)} {Preferences.GetFloat(key)}"));

    /// <summary>
    /// Each round gives every key but the empty hero 0 a new value, so Held tells the rounds apart.
    /// The profile shrinks from 2200 numbers in round 1 to 1300 in round 4, and the hero texts run
    /// from 0 to 440 characters.
    /// </summary>
    static void Play(int round)
    {
        Preferences.SetString("profile", string.Join(',', Enumerable.Range(round, 2500 - 300 * round)));
        for (var i = 0; i < 12; i++) Preferences.SetString($"hero {i}", new string((char)('a' + round), 40 * i));
        Preferences.SetInt("gold", 1000 * round);
        Preferences.SetFloat("music", round / 7f);
        Assert.True(Preferences.Save());
    }

    /// <summary>The files after three saves, and what they hold.</summary>
    (Dictionary<string, byte[]> Files, string Held) Saves()
    {
        var folder = Path.Combine(root, "sound");
        string held;
        using (new World())
        {
            DataFolder.Open(folder);
            for (var round = 1; round <= 3; round++) Play(round);
            held = Held();
        }
        // Read after the World is disposed, when its files are closed and complete.
        return (Directory.GetFiles(folder).ToDictionary(static path => Path.GetFileName(path), File.ReadAllBytes), held);
    }

    /// <summary>Every page zeroed; every bit of the file's head and of the table's description flipped, and a bit of every 31st byte elsewhere.</summary>
    static IEnumerable<(string Name, Action<byte[]> Do)> Harms(byte[] file)
    {
        foreach (var page in Enumerable.Range(0, file.Length / Page)) yield return ($"page {page}", bytes => Array.Clear(bytes, page * Page, Page));
        // SQLite's file header and the first page's own header end within 112 bytes, and each
        // further page starts with a header of up to 12, where every third bit is taken. Steps of
        // 249 bits are 31 bytes and one bit, so the bit moves along too: bit 0 of byte 0, bit 1 of
        // byte 31, bit 2 of byte 62.
        foreach (var bit in Enumerable.Range(0, file.Length * 8))
            if (bit / 8 is < 112 or >= Page - 120 and < Page || bit / 8 % Page < 12 && bit % 3 == 0 || bit % (31 * 8 + 1) == 0)
                yield return ($"bit {bit % 8} of byte {bit / 8}", bytes => bytes[bit / 8] ^= (byte)(1 << bit % 8));
    }

    [Theory]
    [InlineData(First, 1)]
    [InlineData(Spare, 9)]
    public void No_zeroed_page_and_no_flipped_bit_costs_anything(string name, int everyNth)
    {
        var (files, held) = Saves();
        var (faults, noticed) = (new ConcurrentBag<string>(), 0);
        // A step of 1 keeps each harm. For the spare file one in nine is enough, but zeroed pages
        // are kept whatever their place.
        var harms = Harms(files[name]).Where((harm, place) => place % everyNth == 0 || harm.Name.StartsWith("page", StringComparison.Ordinal)).ToList();
        // Up to four Worlds are open at once behind the static Preferences and DataFolder, so the
        // test relies on each thread seeing its own. Failures are collected instead of thrown, so
        // that one bad harm doesn't hide the others.
        Parallel.ForEach(harms, new ParallelOptions { MaxDegreeOfParallelism = 4 }, harm =>
        {
            var folder = Directory.CreateDirectory(Path.Combine(root, harm.Name)).FullName;
            // A copy, because the harm writes into the array it is given and other threads read
            // the same original.
            var damaged = files[name].ToArray();
            harm.Do(damaged);
            foreach (var (file, bytes) in files) File.WriteAllBytes(Path.Combine(folder, file), file == name ? damaged : bytes);
            try
            {
                string later;
                using (new World())
                {
                    DataFolder.Open(folder);
                    Assert.Equal(held, Held());
                    // Harm to bytes that don't matter may go unnoticed. Once it is reported as
                    // mended, though, exactly one damaged file must have been put aside.
                    var isTold = Preferences.Problem.CurrentValue == StorageProblem.Mended;
                    Assert.Equal(isTold, Directory.GetFiles(folder, "*.damaged-*.db").Length == 1);
                    if (isTold) Interlocked.Increment(ref noticed);
                    Play(4);
                    later = Held();
                }
                // The file is whole again, and can do without the other.
                File.Delete(Path.Combine(folder, name == First ? Spare : First));
                // Only the file that had been damaged is left, so round 4 must have reached it as
                // well.
                using (new World())
                {
                    DataFolder.Open(folder);
                    Assert.Equal(later, Held());
                }
            }
            catch (Exception failure)
            {
                faults.Add($"{harm.Name}: {failure.Message}");
            }
            Directory.Delete(folder, true);
        });
        Assert.True(faults.IsEmpty, $"{faults.Count} of {harms.Count}:\n{string.Join('\n', faults.Order().Take(12))}");
        // At least a third must be noticed, or the test could pass without the damaged file ever
        // being looked at.
        Assert.InRange(noticed, harms.Count / 3, harms.Count);
    }

    [Fact]
    public void Damage_to_the_log_of_a_game_that_crashed_costs_one_save_at_most()
    {
        var (running, crashed) = (Path.Combine(root, "running"), Path.Combine(root, "crashed"));
        var states = new List<string>();
        Dictionary<string, byte[]> files;
        using (new World())
        {
            DataFolder.Open(running);
            for (var round = 1; round <= 4; round++)
            {
                Play(round);
                states.Add(Held());
            }
            // Copied while the World is still open, as a crash would leave the files, with saves
            // still in the logs.
            files = Directory.GetFiles(running).ToDictionary(static path => Path.GetFileName(path), ReadWhileOpen);
        }
        foreach (var log in new[] { First + "-wal", Spare + "-wal" })
            for (var place = 0; place < files[log].Length; place += Page)
            {
                Directory.CreateDirectory(crashed);
                var damaged = files[log].ToArray();
                // Flips one bit in every 4096 bytes. A frame of SQLite's log is a page and 24
                // bytes more, so the hits wander through the frames, and the first one strikes the
                // log's own header.
                damaged[place] ^= 4;
                foreach (var (file, bytes) in files) File.WriteAllBytes(Path.Combine(crashed, file), file == log ? damaged : bytes);
                using (new World())
                {
                    DataFolder.Open(crashed);
                    // Either the last save or the one before it must come back whole; a mixture of
                    // both matches neither.
                    Assert.Contains(Held(), states[^2..]);
                }
                Directory.Delete(crashed, true);
            }

        static byte[] ReadWhileOpen(string path)
        {
            // Shares the file for writing, since the running game still holds it open for that.
            using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
            var bytes = new byte[file.Length];
            file.ReadExactly(bytes);
            return bytes;
        }
    }

    [Fact]
    public void A_file_from_before_there_were_two_is_taken_up()
    {
        // Without pooling, disposing the connection really closes the file.
        using (var old = new SqliteConnection($"Data Source={Path.Combine(root, First)};Pooling=false"))
        {
            old.Open();
            old.Run("create table preferences (key text primary key, value) without rowid; insert into preferences values ('gold', 7)");
        }
        // The first start finds only the old file and must report no problem. Then that file is
        // overwritten with text, so in the second start the 7 can only come from the spare the
        // first one made.
        foreach (var problem in new[] { StorageProblem.None, StorageProblem.Mended })
        {
            using (new World())
            {
                DataFolder.Open(root);
                Assert.Equal((7, problem), (Preferences.GetInt("gold"), Preferences.Problem.CurrentValue));
            }
            File.WriteAllText(Path.Combine(root, First), "no database");
        }
    }
}
