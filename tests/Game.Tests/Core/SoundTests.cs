namespace Tavro.Tests;

public sealed class SoundTests : IDisposable
{
    readonly Run run = new();
    readonly SoundManager sounds;
    readonly SoundClip click = Clip("click"), title = Clip("title"), battle = Clip("battle");

    public SoundTests()
    {
        var thing = new SceneObject("sounds");
        sounds = new SoundManager
        {
            listAudio = [new() { typeSound = TypeSoundSE.ClickButton, audio = [click] }, new() { typeSound = TypeSoundSE.Unlock }],
            audioPlayBgm = thing.Add<SoundPlayer>(),
            audioPlaySE = thing.Add("effects").Add<SoundPlayer>(),
        };
        thing.Add(sounds);
        run.World.Kept.Add(thing);
    }

    public void Dispose() => run.Dispose();

    static SoundClip Clip(string name) => new(name, 10, static () => new SoundData(new short[100], 1, 10));

    [Fact]
    public void Sliders_set_volumes_that_are_kept()
    {
        sounds.SetSoundBGMUI(.5f);
        sounds.SetSoundSEUI(0);
        Assert.Equal((-40f, -80f), (sounds.GetAudioBGM(), sounds.GetAudioSE()));
        Assert.Equal((.5f, 0f), (sounds.GetValueSliderBGM(), sounds.GetValueSliderSE()));

        sounds.SetMinVolume();
        Assert.Equal(-80, sounds.GetAudioBGM());
        sounds.SetCurrentVolume();
        Assert.Equal(-40, sounds.GetAudioBGM());
        Assert.Equal((-40f, -80f), (Preferences.GetFloat("soungBgm"), Preferences.GetFloat("soungSe")));
        sounds.Init(); // As in every main menu.
        Assert.Equal((-40f, -80f), (sounds.GetAudioBGM(), sounds.GetAudioSE()));
    }

    [Fact]
    public void Sounds_play_by_kind_and_a_missing_one_stops_nobody()
    {
        run.Add<Button>().Click();
        Assert.True(sounds.audioPlaySE.IsPlaying);
        sounds.audioPlaySE.Stop();
        var tab = run.Add<Toggle>();
        tab.Group = "tabs";
        tab.PressEnds(null!, true);
        Assert.True(sounds.audioPlaySE.IsPlaying);
        sounds.audioPlaySE.Stop();
        tab.PressEnds(null!, true); // It is chosen already.
        Assert.False(sounds.audioPlaySE.IsPlaying);
        Assert.Empty(run.Lines);
        sounds.PlayAudioSE(TypeSoundSE.OpenChest);
        sounds.PlayAudioSE(TypeSoundSE.Unlock);
        Assert.Equal(["Error : Không có âm thanh nào có typeSound =  OpenChest", "Error : null sound: Unlock"], run.Lines);
    }

    [Fact]
    public void An_effect_sounds_again_whenever_it_comes_out_of_its_pool()
    {
        var burst = new SceneObject("burst");
        burst.Add(new PlaysOneOf { clips = [click] });
        for (var life = 0; life < 2; life++)
        {
            var shown = SmartPool.Instance.Spawn(burst, default);
            Assert.True(sounds.audioPlaySE.IsPlaying || shown.Get<SoundPlayer>()?.IsPlaying == true);
            sounds.audioPlaySE.Stop();
            SmartPool.Instance.Despawn(shown);
        }
    }

    [Theory, InlineData(false), InlineData(true)]
    public void An_interlude_gives_the_scene_its_music_back_unless_the_scene_has_changed(bool hasChanged)
    {
        SoundManager.bgmAudio = title;
        sounds.Init();
        var sting = new SoundClip("sting", 2, static () => new SoundData(new short[20], 1, 10));
        sounds.PlayInterlude(sting);
        run.World.Step(60);
        Assert.Equal((sting, false), (sounds.audioPlayBgm.Clip, sounds.audioPlayBgm.Loops));
        if (hasChanged)
        {
            SoundManager.bgmAudio = battle;
            sounds.PlayAudioBGM();
        }
        run.World.Step(90);
        Assert.Equal((hasChanged ? battle : title, true), (sounds.audioPlayBgm.Clip, sounds.audioPlayBgm.Loops));
    }

    [Fact]
    public void Music_rests_for_a_fanfare_and_a_fade_takes_no_interlude_with_it()
    {
        SoundManager.bgmAudio = title;
        sounds.listAudio[0].typeSound = TypeSoundSE.Victory;
        sounds.Init();
        run.World.Step(30);
        sounds.PlayFanfare(TypeSoundSE.Victory, 2);
        run.World.Step(60);
        Assert.Equal((true, false), (sounds.audioPlaySE.IsPlaying, sounds.audioPlayBgm.IsPlaying));
        run.World.Step(90);
        Assert.Equal((title, true, true), (sounds.audioPlayBgm.Clip, sounds.audioPlayBgm.IsPlaying, sounds.audioPlayBgm.Loops));

        sounds.AudioFadeOut(); // As when a run of the trick mode is lost.
        run.World.Step(5);
        sounds.PlayInterlude(battle);
        run.World.Step(120);
        Assert.Equal((battle, 0f), (sounds.audioPlayBgm.Clip, sounds.GetAudioTransVal()));
        sounds.AudioFadeOut();
        run.World.Step(5);
        Assert.True(sounds.GetAudioTransVal() < 0);

        sounds.PlayFanfare(TypeSoundSE.Victory, .5f);
        sounds.audioPlayBgm.Play(battle); // The next scene's own.
        run.World.Step(60);
        Assert.Equal(battle, sounds.audioPlayBgm.Clip);
    }

    [Fact]
    public void Music_fades_in_and_changes_through_silence()
    {
        SoundManager.bgmAudio = title;
        sounds.Init();
        Assert.Same(title, sounds.audioPlayBgm.Clip);
        run.World.Step(10);
        Assert.InRange(sounds.GetAudioTransVal(), -41, -30);
        sounds.AudioFadeOut(); // Not while it fades in.
        run.World.Step(11);
        Assert.Equal(0, sounds.GetAudioTransVal());

        sounds.AudioFadeChange(battle);
        run.World.Step(79);
        Assert.Same(title, sounds.audioPlayBgm.Clip);
        run.World.Step(1);
        Assert.Same(battle, sounds.audioPlayBgm.Clip);
        Assert.True(sounds.audioPlayBgm.Loops);
        run.World.Step(20);
        Assert.Equal(0, sounds.GetAudioTransVal());
    }
}
