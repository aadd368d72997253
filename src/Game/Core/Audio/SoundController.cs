/*
 * Plays the sounds of objects and fighters. A SoundController passes clips to two players; where
 * one is null, requests to it do nothing. CharacterSoundController adds a fighter's clips and
 * picks the player: single sounds go to playAudio, loops to either one, depending on the method
 * called. LoopAudio and PlaysOneOf work by themselves, set off when their object starts or
 * appears.
 */
namespace Tavro.Core;

/// <summary>The voices of one object.</summary>
public class SoundController : Component
{
    public SoundPlayer? playAudio;

    /// <summary>For what sounds on beneath the rest: steps, a whirring skill.</summary>
    public SoundPlayer? playAudioCommon;

    public void PlayAudioOneShotFile(SoundClip? clip) => playAudio?.PlayOnce(clip);

    public void PlayAudioFile(SoundClip? clip, bool loop) => playAudio?.Play(clip, loop);

    public void PlayAudioCommonFile(SoundClip? clip, bool loop) => playAudioCommon?.Play(clip, loop);

    public void FinishAllSound()
    {
        Finish(playAudio);
        Finish(playAudioCommon);
    }

    static void Finish(SoundPlayer? player)
    {
        if (player is null) return;
        // The player is left with looping off, not merely stopped.
        player.Loops = false;
        player.Stop();
    }
}

/// <summary>The voices of a fighter.</summary>
public class CharacterSoundController : SoundController
{
    public SoundClip? s_begin;
    public SoundClip? s_die;
    public List<SoundClip> s_gethurt = [];
    public List<SoundClip> s_damge = [];
    public List<SoundClip> s_damge_crit = [];

    /// <summary>
    /// Differs from PlayAudioFileGeneral only for a loop, which here takes playAudio.
    /// </summary>
    public void PlayAudioFileSpecial(SoundClip? clip, bool loop)
    {
        if (loop) PlayAudioFile(clip, true);
        else PlayAudioOneShotFile(clip);
    }

    /// <summary>
    /// A loop runs on playAudioCommon, apart from the single sounds on playAudio.
    /// </summary>
    public void PlayAudioFileGeneral(SoundClip? clip, bool loop)
    {
        if (loop) PlayAudioCommonFile(clip, true);
        else PlayAudioOneShotFile(clip);
    }

    public void PlayShow() => PlayAudioOneShotFile(s_begin);

    public void PlayDie() => PlayAudioOneShotFile(s_die);

    public void PlayGetHurt() => PlayAudioOneShotFile(UtilityGame.RandomAudio(s_gethurt));

    public void PlayDamage() => PlayAudioOneShotFile(UtilityGame.RandomAudio(s_damge));

    public void PlayCritDamage() => PlayAudioOneShotFile(UtilityGame.RandomAudio(s_damge_crit));
}

/// <summary>Plays its object's sound again and again.</summary>
public sealed class LoopAudio : Component
{
    /// <summary>Seconds from one beginning to the next.</summary>
    public float timeLoop = 5;

    protected override void OnStart()
    {
        // On an object without a SoundPlayer nothing is scheduled.
        if (Get<SoundPlayer>() is { } player) CallEvery(player.Play, timeLoop, timeLoop);
    }
}

/// <summary>Plays one of several sounds whenever its object appears.</summary>
public sealed class PlaysOneOf : Component
{
    public List<SoundClip> clips = [];

    /// <summary>
    /// Goes through the SoundManager's player for effects, so the object needs none of its own.
    /// </summary>
    protected override void OnEnabled() => SoundManager.Instance.PlayAudioFile(UtilityGame.RandomAudio(clips));
}
