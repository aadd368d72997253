/*
 * Bakes short sounds from text and listens to them as the game would. The constructor writes one
 * effect and one looping piece; `Bake` runs the sound step alone, and `Listen` plays a baked file
 * through a `SoundPlayer` and the shared `SoundMixer`. The tests look at the samples heard, at the
 * jobs that ran, at the complaints, and at whether a stopped piece lets go of its file. A sound
 * must be baked before it can be registered and played.
 */
using Tavro.Baker.Sound;

namespace Tavro.Baker.Tests;

public sealed class SoundStepTests : IDisposable
{
    const string Instruments = """
        organ
          sine env=.01,0,1,.05
        bell
          ring modes=bell decay=.3
        horn
          saw low=3x>13x/.05>9x env=.025,.25,.75,.12
        drum note=60
          sine pitch=2.2>1/.05 env=.001,.55,0,.1
          noise low=3000 env=.001,.04,0,.03 gain=-9
        """;

    readonly Bench bench = new();

    public SoundStepTests()
    {
        bench.Write("sound/instruments.txt", Instruments);
        bench.Write("sound/effects/ding.txt", "0 bell 880 .2");
        // One note that fills the whole loop and sounds on across its seam.
        bench.Write("sound/music/drone.txt", """
            loud -17
            tempo 120
            key C major
            part tune organ from=a4

            section A
            chords | C |
            tune | 6 - - - |
            play A
            """);
    }

    public void Dispose() => bench.Dispose();

    bool Bake() => bench.Bake(new SoundStep());

    /// <summary>
    /// Plays a baked sound in a world, a sixtieth of a second at a time. Music begins only when its first seconds are read.
    /// </summary>
    float[] Listen(string name, double seconds, bool loops)
    {
        var assets = new AssetSource();
        SoundFiles.Register(assets, Path.Combine(bench.Output, "sound"));
        using var world = new World();
        var player = world.Scene.Add("player").Add<SoundPlayer>();
        player.Play(assets.Find<SoundClip>(name), loops);
        // Left and right take turns, hence the factor 2: one moment holds a sixtieth of a second
        // for both ears.
        var moment = new float[SoundMixer.Rate / Clock.StepsPerSecond * 2];
        world.Step();
        // Waits up to about ten seconds for the first sound. Silent moments are mixed into the
        // same buffer and lost, so what is heard begins with the first moment that is not silent.
        for (var tries = 0; moment.Max() == 0 && tries < 1000; tries++)
        {
            Thread.Sleep(10);
            SoundMixer.Current.Mix(moment);
        }
        var heard = new List<float>(moment);
        while (heard.Count < seconds * SoundMixer.Rate * 2)
        {
            world.Step();
            SoundMixer.Current.Mix(moment);
            heard.AddRange(moment);
        }
        return [.. heard];
    }

    [Fact]
    public void Music_loops_without_a_seam_and_effects_are_heard_and_end()
    {
        Assert.True(Bake(), bench.Complaints);
        var drone = Listen("music/drone", 5, true);
        var jump = 0f;
        // Steps of two stay within one ear; neighbours in the array belong to different ears.
        for (var i = 2; i < drone.Length; i++) jump = Math.Max(jump, Math.Abs(drone[i] - drone[i - 2]));
        var loudest = drone.Max();
        Assert.InRange(loudest, .05, 1);
        // A tone of 880 Hz changes by an eighth of its height from one sample to the next.
        Assert.True(jump < loudest * .16, $"A jump of {jump} in a tone as high as {loudest}.");

        // Two seconds are one round, and longer than the ring that it is decoded into.
        Assert.Equal(drone[20_000..60_000], drone[(20_000 + 4 * SoundMixer.Rate)..(60_000 + 4 * SoundMixer.Rate)]);

        var ding = Listen("ding", 2, false);
        // The note lasts .2 seconds and the bell fades after it, so the end of the two seconds
        // must be silent.
        Assert.InRange(ding.Max(), .05, 1);
        Assert.Equal(0, ding[^2000..].Max());
    }

    /// <summary>At a higher quality the coder tears single moments out of loud music: it crackles.</summary>
    [Fact]
    public void Music_is_heard_as_it_was_played()
    {
        const string March = "sound/music/march.txt";
        bench.Write(March, """
            loud -15
            tempo 126
            key G dorian
            part tune horn from=g3
            part drum drum

            section A
            chords | Gm C | F Gm |
            tune | 5, [1 2] 4 [3 4] | 3 1 2 . |
            drum | X . x [x x] | X x x [x x x x] |
            play A A
            """);
        Assert.True(Bake(), bench.Complaints);
        // The parent of `content/sound` is the content folder itself, from which the piece is read
        // once more to be rendered without the coder.
        var content = new SourceFolder(Path.GetDirectoryName(bench.PathOf("sound"))!);
        using var march = new Mixer(new Sound.Piece(content, March, Instrument.Read(content, "sound/instruments.txt")), true).Render();
        var played = march.Left.ToArray();
        // Without the cast the division would drop the last part of a second, and the comparison
        // below would run past the end of what was heard.
        var heard = Listen("music/march", (double)played.Length / SoundMixer.Rate, true);
        // `played` has one number for each sample and `heard` has two, so sample 100 on the left
        // is `heard[200]`. This needs both to begin together, which they do because the horn
        // sounds from the first beat.
        Assert.InRange(played.Index().Max(sample => Math.Abs(sample.Item - heard[2 * sample.Index])), 0, .15);
    }

    /// <summary>Every change of scene begins another piece.</summary>
    [Fact]
    public void Music_that_is_over_leaves_its_file_alone()
    {
        Assert.True(Bake(), bench.Complaints);
        var assets = new AssetSource();
        SoundFiles.Register(assets, Path.Combine(bench.Output, "sound"));
        using var world = new World();
        var player = world.Scene.Add("player").Add<SoundPlayer>();
        player.Play(assets.Find<SoundClip>("music/drone"), true);
        world.Step();
        // Two numbers are a single sample for both ears, enough to have the mixer ask for the
        // music.
        SoundMixer.Current.Mix(new float[2]);
        Assert.True(SpinWait.SpinUntil(IsOpen, 10_000));
        player.Stop();
        world.Run(1);
        // The file must be free within two seconds of the world having run on after the stop.
        Assert.True(SpinWait.SpinUntil(() => !IsOpen(), 2000));

        // Seldom: what the asking itself leaves behind would have the garbage collector close the file.
        bool IsOpen()
        {
            Thread.Sleep(50);
            try
            {
                // Asking for the file without sharing fails as long as a player still holds it.
                using var alone = new FileStream(Path.Combine(bench.Output, "sound/music/drone.ogg"), FileMode.Open, FileAccess.ReadWrite, FileShare.None);
                return false;
            }
            catch (IOException)
            {
                return true;
            }
        }
    }

    [Fact]
    public void An_instrument_renders_only_the_sounds_that_use_it()
    {
        Assert.True(Bake());
        Assert.Equal("sound/ding sound/music/drone", bench.Ran);
        bench.Write("sound/instruments.txt", Instruments.Replace("decay=.3", "decay=.4"));
        Assert.True(Bake());
        // Just the bell has changed. `ding` uses it, while `drone` is played on the organ and
        // stays as it was baked.
        Assert.Equal("sound/ding", bench.Ran);
    }

    [Fact]
    public void A_mistake_is_named_by_file_and_line()
    {
        bench.Write("sound/effects/ding.txt", "loud -1\n0 trumpet 880 .2");
        Assert.False(Bake());
        // The effect stands on the second line, after `loud`, and the count begins at 1.
        Assert.Equal("content/sound/effects/ding.txt:2: unknown instrument \"trumpet\"", bench.Complaints);
    }
}
