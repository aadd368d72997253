namespace Tavro.BattleUI;

/// <summary>The shield and swords that call two heroes to fight.</summary>
public sealed class ControlUIReadyFight : Component
{
    const int Track = 1;
    const float CallAfter = .8f, MusicAfter = 1, WordStays = .8f;

    public Skeleton skeletonAnimation = null!;
    public Label word = null!;

    /// <summary>They stand where the emblem covers them, so they wait until it has gone. Over later fights they would only cover blows.</summary>
    public ToldOnce rules = null!;

    public string a_ready = "ready", e_fight = "fight";

    /// <summary>Runs once, when the animation ends.</summary>
    [Live] public Action? onFinishAnim;

    protected override void OnStart()
    {
        skeletonAnimation.AnimationCompleted += EndAnimation;
        skeletonAnimation.EventReached += HandleEvent;
    }

    public void PlayReadyFight()
    {
        skeletonAnimation.TimeScale = 1;
        skeletonAnimation.Play(Track, a_ready);
        SoundManager.Instance.PlayAudioSE(TypeSoundSE.PVPReady);
        Say("hud_ready");
        CallLater(PlayAudioFight, CallAfter);
    }

    public void PlayAudioFight()
    {
        SoundManager.Instance.PlayAudioSE(TypeSoundSE.PVPFight);
        CallLater(EnableAudioBG, MusicAfter);
    }

    /// <summary>The arena's gate has turned the music down.</summary>
    public static void EnableAudioBG() => SoundManager.Instance?.SetCurrentVolume();

    /// <summary>Who gives up at once leaves before the music is back.</summary>
    protected override void OnDisabled() => EnableAudioBG();

    public void HandleEvent(Playing state, string e)
    {
        if (e != e_fight) return;
        SoundManager.Instance.PlayAudioSE(TypeSoundSE.PVPFight);
        ManagerStateCamera.Instance.AttackShake();
        Say("button_fight");
        CallLater(nameof(word), () => word.Object.Active = false, WordStays);
    }

    public void EndAnimation(Playing state)
    {
        if (state.Track != Track) return;
        skeletonAnimation.Clear(Track, 0);
        rules.Tell();
        var begin = onFinishAnim;
        onFinishAnim = null;
        begin?.Invoke();
    }

    void Say(string key)
    {
        word.Text = Localize.GetLocalizedString(key);
        word.Get<ClipPlayer>()!.Replay();
    }
}
