/*
 * Measures the finished sound files themselves and compares them in decibels. Effect reads a WAV
 * file into numbers from -1 to 1, Loudness finds its loudest tenth of a second, and Band first
 * narrows it to one pitch where two sounds have to be told apart. Music is measured over ten
 * seconds from its middle, at the volume at which the game plays it.
 */
using System.Runtime.InteropServices;
using NVorbis;

namespace Tavro.Tests;

/// <summary>What the recipes do not tell: whether the baked effects begin and end without a click, and everything is as loud as its moment.</summary>
public sealed class BakedSoundTests
{
    static readonly string folder = Path.Combine(Content.DefaultFolder, "sound");

    /// <summary>
    /// Skips a plain header of 44 bytes and reads 16-bit samples, so 16384 becomes 0.5. With a
    /// longer header the rest of it would be taken for sound.
    /// </summary>
    static float[] Effect(string name) =>
        [.. MemoryMarshal.Cast<byte, short>(File.ReadAllBytes(Path.Combine(folder, name + ".wav")).AsSpan(44)).ToArray().Select(static x => x / 32768f)];

    /// <summary>A tenth of a second counts, the loudest one; in decibels.</summary>
    static double Loudness(float[] sound)
    {
        // The windows overlap by three quarters, so a short blow is not missed by being cut in two
        // at a border.
        const int Window = SoundMixer.Rate / 10, Step = Window / 4;
        var loudest = 0.0;
        // The first round always runs, so a sound shorter than the window is measured too. It is
        // still divided by the whole window: a steady tone of half the length counts 3 decibels
        // less.
        for (var from = 0; from == 0 || from + Window <= sound.Length; from += Step)
            loudest = Math.Max(loudest, sound.Skip(from).Take(Window).Sum(static x => (double)x * x) / Window);
        // The tiny addend keeps the logarithm finite; silence gives -120.
        return 10 * Math.Log10(loudest + 1e-12);
    }

    [Fact]
    public void No_effect_clicks_clips_or_is_unheard()
    {
        var names = Directory.GetFiles(folder, "*.wav").Select(static file => Path.GetFileNameWithoutExtension(file)).ToList();
        // Without this an empty folder would pass, as there would be nothing to check.
        Assert.NotEmpty(names);
        Assert.All(names, static name =>
        {
            var sound = Effect(name);
            Assert.True(Math.Abs(sound[0]) < .04 && Math.Abs(sound[^1]) < .002, "It clicks.");
            Assert.True(sound.Max(Math.Abs) < .9, "It clips.");
            Assert.True(Math.Abs(sound.Average()) < .003, "It pushes the loudspeaker to one side.");
            Assert.InRange(Loudness(sound), -38, -8);
        });
    }

    [Theory]
    [InlineData("step-earth-1", "ClickButton")]
    [InlineData("ClickButton", "sword-hit")]
    [InlineData("coin-1", "pistol-hit")]
    [InlineData("bow-hit", "bow-critical")]
    [InlineData("sword-hit", "explosion")]
    public void What_comes_often_is_softer_than_what_comes_seldom(string often, string seldom) =>
        Assert.True(Loudness(Effect(often)) + 2 < Loudness(Effect(seldom)));

    /// <summary>What lies in a narrow band of it.</summary>
    static float[] Band(float[] sound, double hertz)
    {
        const double Narrowness = 8;
        // A band-pass filter that leaves a tone at its centre as loud as it was. The band is about
        // an eighth of its centre wide, so 20 hertz at 160.
        double turn = 2 * Math.PI * hertz / SoundMixer.Rate, alpha = Math.Sin(turn) / 2 / Narrowness;
        var band = new float[sound.Length];
        // Each value needs the two before it, so the first two stay zero.
        for (var i = 2; i < sound.Length; i++)
            band[i] = (float)((alpha * (sound[i] - sound[i - 2]) + 2 * Math.Cos(turn) * band[i - 1] - (1 - alpha) * band[i - 2]) / (1 + alpha));
        return band;
    }

    [Theory]
    [InlineData("hurt-rowan", "sword-hit", "sword-hit-2")]
    [InlineData("hurt-brunna", "hammer-hit", "hammer-hit-2")]
    [InlineData("hurt-pip", "pistol-hit", "pistol-hit-2", "pistol-hit-3")]
    [InlineData("hurt-sylas", "bow-hit", "bow-hit-2", "bow-hit-3")]
    [InlineData("hurt-ondine", "staff-hit", "staff-hit-2")]
    public void A_hero_who_is_hurt_is_heard_through_his_own_blows(string cry, params string[] blows) =>
        Assert.Contains(Enumerable.Range(0, 18), third =>
        {
            // Goes up in thirds of an octave: 160, 202, 254, 320 and so on to about 8100 hertz.
            // One band in which the cry stands out is enough.
            var hertz = 160 * Math.Pow(2, third / 3.0);
            return Loudness(Band(Effect(cry), hertz)) > blows.Max(blow => Loudness(Band(Effect(blow), hertz))) + 6;
        });

    [Fact]
    public void Music_is_long_enough_and_leaves_room_for_blows()
    {
        using var game = new SampleGame();
        // A volume of 0.5 gives about -6 decibels, which are added to the loudness of the file.
        var volume = 20 * Math.Log10(SoundManager.Instance.audioPlayBgm.Volume);
        var blow = Loudness(Effect("sword-hit"));
        // These short pieces need not last or lie under blows, so they are left out.
        string[] stings = ["victory", "defeat", "level-up"];
        Assert.All(Directory.GetFiles(Path.Combine(folder, "music")).Where(file => !stings.Contains(Path.GetFileNameWithoutExtension(file))), file =>
        {
            using var music = new VorbisReader(file);
            var length = int.Parse(music.Tags.GetTagSingle("LENGTH"));
            // Also makes sure that more than 45 seconds follow the middle, so the loop below finds
            // its ten seconds.
            Assert.True(length > 90 * music.SampleRate, "It comes round too soon.");

            var middle = new float[20 * music.SampleRate]; // ten seconds of both sides
            music.SeekTo(length / 2);
            // ReadSamples may return fewer values than asked for, so it is called until the buffer
            // is full.
            for (var read = 0; read < middle.Length;) read += music.ReadSamples(middle, read, middle.Length - read);
            var loudness = 10 * Math.Log10(middle.Average(static x => x * x)) + volume;
            Assert.InRange(loudness, blow - 15, blow - 2);
        });
    }
}
