/*
 * Steps a world frame by frame, pulls the mixed samples out of SoundMixer and judges them by
 * loudness and by jumps between neighbouring samples, so no loudspeaker is needed. Tone makes
 * clips of known strength, a SoundPlayer plays them, and Listen steps and mixes in turn and
 * returns the peaks. Expected lengths follow from sixty steps a second. The field last carries the
 * final sample from one Listen to the next, so a click between two calls is caught too.
 */
namespace Tavro.Engine.Tests;

/// <summary>Listens to what the mixer would send to the loudspeakers.</summary>
public sealed class SoundTests : IDisposable
{
    /// <summary>
    /// Samples for one side in one step of the world; buffers are twice as long because left and
    /// right alternate.
    /// </summary>
    const int PerFrame = SoundMixer.Rate / Clock.StepsPerSecond;

    readonly World world = new();
    readonly SoundPlayer player;

    public SoundTests() => player = world.Scene.Add("speaker").Add<SoundPlayer>();

    public void Dispose() => world.Dispose();

    /// <summary>An even tone of half the full strength.</summary>
    static SoundClip Tone(double seconds, string name = "tone", int hertz = 440)
    {
        var samples = new short[(int)(seconds * SoundMixer.Rate)];
        // 16384 is half of the 16-bit range, hence the .5 expected throughout. Tones of .3 seconds
        // hold whole waves, 132 at 440 hertz and 189 at 630, so they loop without a click of their
        // own.
        for (var i = 0; i < samples.Length; i++) samples[i] = (short)(16384 * Math.Sin(2 * Math.PI * hertz * i / SoundMixer.Rate));
        var data = new SoundData(samples, 1, SoundMixer.Rate);
        return new SoundClip(name, seconds, () => data);
    }

    /// <summary>Steps the world and hears it: the loudest of the left, the right, and the greatest jump between two samples.</summary>
    (float Left, float Right, float Jump) Listen(int frames = 6)
    {
        float left = 0, right = 0, jump = 0;
        var heard = new float[PerFrame * 2];
        for (var frame = 0; frame < frames; frame++)
        {
            world.Step();
            // One step is followed by exactly one step's worth of samples, which keeps the world's
            // time and the mixer's together.
            SoundMixer.Current.Mix(heard);
            for (var i = 0; i < heard.Length; i += 2)
            {
                (left, right) = (Math.Max(left, Math.Abs(heard[i])), Math.Max(right, Math.Abs(heard[i + 1])));
                // Only the left side is checked for jumps.
                jump = Math.Max(jump, Math.Abs(heard[i] - last));
                last = heard[i];
            }
        }
        return (left, right, jump);
    }

    /// <summary>
    /// Must outlive a call of Listen, or the first sample of the next call would be compared with
    /// silence.
    /// </summary>
    float last;

    [Fact]
    public void A_sound_whose_numbers_are_none_leaves_the_others_alone()
    {
        var broken = world.Scene.Add("broken").Add(new SoundPlayer { Pitch = float.NaN, Volume = float.NaN, Pan = float.NaN });
        // The clip is far shorter than one frame, so it has to loop many times within a single
        // mix.
        broken.Play(Tone(.001, "click"), true);
        Listen();
        broken.Pitch = float.PositiveInfinity;
        Listen();
        player.Play(Tone(1));
        // Math.Max passes NaN on, so one bad sample in the mix would make this NaN and fail.
        Assert.Equal(.5f, Listen().Left, 1);
    }

    /// <summary>
    /// Nothing calls Mix here, so the end must come from the world's steps: .5 seconds are 30
    /// steps, or 15 at double pitch. The sound still plays one step before that and is over one
    /// step after; the looping one is followed for about 1000 steps.
    /// </summary>
    [Theory]
    [InlineData(1, false, 30)]
    [InlineData(2, false, 15)]
    [InlineData(1, true, int.MaxValue)]
    public void Without_a_device_a_sound_ends_in_its_own_time(float pitch, bool loops, int frames)
    {
        player.Pitch = pitch;
        player.Play(Tone(.5), loops);
        world.Step(Math.Min(frames, 1000) - 1);
        Assert.True(player.IsPlaying);
        world.Step(2);
        Assert.Equal(loops, player.IsPlaying);
        player.Stop();
        Assert.False(player.IsPlaying);
    }

    /// <summary>
    /// The level is not plain decibels: the expected values fit the square of (80 + level) / 80, so
    /// -40 gives .25 * .5 = .125 and -64 gives .04 * .5 = .02. Pan only turns the far side down, in
    /// a straight line, and leaves the near side as it was.
    /// </summary>
    [Theory]
    [InlineData(0, false, 0, .5f, .5f)]
    [InlineData(-40, false, 0, .125f, .125f)]
    [InlineData(-64, false, 0, .02f, .02f)]
    [InlineData(-80, false, 0, 0, 0)]
    [InlineData(0, true, 0, 0, 0)]
    [InlineData(0, false, 1, 0, .5f)]
    [InlineData(0, false, -.5f, .5f, .25f)]
    public void Channels_and_sides_are_as_loud_as_they_are_set(float level, bool mute, float pan, float left, float right)
    {
        SoundMixer.Current.Effects.Level = level;
        SoundMixer.Current.Effects.Mute = mute;
        player.Pan = pan;
        player.Play(Tone(1));
        var heard = Listen();
        Assert.Equal(left, heard.Left, .002f);
        Assert.Equal(right, heard.Right, .002f);
    }

    [Fact]
    public void Music_goes_over_into_other_music_without_a_gap_or_a_click()
    {
        player.IsMusic = true;
        player.FadeTo(Tone(.3, "one"), .2f);
        // One frame is a twelfth of the .2 second fade, so the tone is still faint.
        Assert.True(Listen(1).Left < .1);
        Assert.Equal(.5f, Listen(60).Left, .01f);
        player.FadeTo(Tone(.3, "two", 630), .5f);
        // Ten times three frames cover the whole .5 second fade. The two tones differ in pitch,
        // and together they may neither dip below .45 nor jump.
        for (var i = 0; i < 10; i++)
        {
            var (left, _, jump) = Listen(3);
            Assert.InRange(left, .45, .75);
            Assert.True(jump < .07);
        }
        player.FadeTo(null, .1f);
        Listen(8);
        Assert.Equal(0, Listen().Left);
        Assert.False(player.IsPlaying);
    }

    [Fact]
    public void A_sting_keeps_its_first_note_and_does_not_begin_again_while_other_music_comes_back()
    {
        player.FadeTo(Tone(.3, "sting"), .5f, loops: false);
        // Full strength in the first frame although a fade of .5 seconds was asked for: music that
        // does not loop starts at once.
        Assert.Equal(.5f, Listen(1).Left, .01f);
        Listen(17);
        // One frame and 17 more are the whole .3 seconds, so the sting is over. Fading it out for
        // 2 seconds must not start it again.
        player.FadeTo(null, 2);
        Assert.Equal(0, Listen(30).Left, .01f);
    }

    [Fact]
    public void Music_steps_back_behind_a_blast_and_comes_back()
    {
        // Music goes wholly to the left and the blast wholly to the right, so Left measures the
        // music alone.
        var music = world.Scene.Add("music").Add(new SoundPlayer { IsMusic = true, Pan = -1 });
        music.Play(Tone(10, "music"), true);
        var alone = Listen().Left;
        player.Pan = 1;
        player.Play(Tone(.3, "blast"));
        Listen(12);
        // These are frames 13 to 18, the last of the 18 that the blast lasts.
        Assert.InRange(Listen().Left / alone, .5, .7);
        Listen(120);
        Assert.Equal(alone, Listen().Left, .01f);
    }

    [Fact]
    public void A_sound_ends_softly_with_its_object()
    {
        player.Play(Tone(1), true);
        Listen();
        player.Object.Active = false;
        // The sound has this one frame to fade; cutting it at once would show as a jump.
        Assert.True(Listen(1).Jump < .05);
        Assert.Equal(0, Listen().Left);
    }

    [Fact]
    public void Only_sounds_that_ask_for_it_stand_still_with_the_game()
    {
        var menu = world.Scene.Add("menu").Add<SoundPlayer>();
        player.PausesWithGame = true;
        player.Play(Tone(.5));
        menu.Play(Tone(.5, "menu"));
        Listen(3);
        world.Clock.Scale = 0;
        // The world is still stepped with its clock at scale 0. The menu's 30 frames run out
        // meanwhile, while the player keeps the 27 it has left and goes on with them later.
        Listen(60);
        Assert.True(player.IsPlaying);
        Assert.False(menu.IsPlaying);
        Assert.Equal(0, Listen().Left);
        world.Clock.Scale = 1;
        Assert.Equal(.5f, Listen().Left, .002f);
    }

    [Fact]
    public void Blows_in_a_row_differ_in_pitch_but_a_single_one_and_notes_have_their_own()
    {
        var blow = Tone(.2);
        int[] wavesOfBlows = [.. Enumerable.Range(0, 4).Select(_ => Waves())];
        // A second of rest ends the row, so the next blow has its own pitch again.
        world.Step(60);
        Assert.Equal(73, wavesOfBlows[0], 1f);
        Assert.All(wavesOfBlows.Zip(wavesOfBlows.Skip(1)), pair => Assert.NotEqual(pair.First, pair.Second));
        Assert.Equal(wavesOfBlows[0], Waves());
        // This blow follows another directly and would be varied, had no pitch been given.
        Assert.Equal(wavesOfBlows[0], Waves(pitch: 1));
        Assert.Equal(wavesOfBlows[0] / 2f, Waves(pitch: .5f), 1f);

        // Counts rises through zero in the first 10 frames: 440 hertz for a sixth of a second
        // gives about 73. The other 10 frames let the .2 second blow run out before the next.
        int Waves(float? pitch = null)
        {
            player.PlayOnce(blow, pitch: pitch);
            var heard = new float[PerFrame * 2];
            var (waves, before) = (0, 0f);
            for (var frame = 0; frame < 20; frame++)
            {
                world.Step();
                SoundMixer.Current.Mix(heard);
                for (var i = 0; i < heard.Length && frame < 10; i += 2)
                {
                    if (before < 0 && heard[i] >= 0) waves++;
                    before = heard[i];
                }
            }
            return waves;
        }
    }

    [Fact]
    public void A_crowd_is_neither_deafening_nor_torn()
    {
        var blow = Tone(1);
        for (var i = 0; i < 10; i++)
        {
            // Four blows begin in one step and six in the next, yet the loudness stays that of
            // one: the same sound begun so close together does not add up.
            if (i == 4) Listen(1);
            player.PlayOnce(blow);
        }
        Assert.Equal(.5f, Listen().Left, .002f);
        for (var i = 0; i < 10; i++)
        {
            player.PlayOnce(Tone(1, $"other {i}"));
            // Sounds of other names do add up, and eleven at .5 would pass 1 by far; the mixer has
            // to hold the sum below it.
            Assert.InRange(Listen(2).Left, .4, .99);
        }
        Assert.True(Listen(20).Jump < .12);
        Listen(60);
        Assert.False(player.IsPlaying);
    }

    /// <summary>There is no time to turn them down first.</summary>
    [Fact]
    public void Blows_that_begin_at_their_loudest_are_not_cut_off()
    {
        // A wave of 8 samples reaches its peak at the third, and four of them add up to 2, so the
        // limit must already hold within the first few samples.
        for (var i = 0; i < 4; i++) player.PlayOnce(Tone(1, $"blow {i}", SoundMixer.Rate / 8));
        Assert.InRange(Listen(1).Left, .9, .9999);
        Assert.InRange(Listen().Left, .85, .91);
    }

    /// <summary>Quietly, or the limit for all would hide it, and of one level throughout, so that what is heard adds up.</summary>
    [Fact]
    public void Of_one_sound_only_the_last_four_are_heard()
    {
        var samples = new short[2 * SoundMixer.Rate];
        samples.AsSpan().Fill(1000);
        var blow = new SoundClip("blow", 2, () => new SoundData(samples, 1, SoundMixer.Rate));
        player.PlayOnce(blow);
        var one = Listen().Left;
        for (var i = 0; i < 6; i++)
        {
            // The pause of six frames keeps the blows apart, so they count separately. All seven
            // last 120 frames, so none has ended by itself when the sum is taken.
            player.PlayOnce(blow);
            Listen();
        }
        Assert.Equal(4, Listen().Left / one, .05f);
    }
}
