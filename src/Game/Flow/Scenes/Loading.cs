namespace Tavro.Flow;

/// <summary>Runs the loading scene: the old one is let go, the next one made ready, and its music comes up.</summary>
public sealed class Loading : Component
{
    const int WaitFrames = 100;

    /// <summary>What then takes long is caught up with before the next scene comes.</summary>
    const int LastOfWork = 90;

    /// <summary>So many letters of a script other than the Latin one are painted ahead.</summary>
    const int Letters = 200;

    /// <summary>Half of each frame is left for the lamps.</summary>
    static readonly TimeSpan workOfFrame = TimeSpan.FromMilliseconds(8);

    static readonly WorldSlot<NameScene> sceneName = new();
    static readonly WorldSlot<float> progress = new();

    public static void SetSceneName(NameScene scene) => (sceneName.Value, progress.Value) = (scene, 0);

    /// <summary>How far the way to the next scene is, 0 to 1.</summary>
    public static float Progress
    {
        get => progress.Value;
        set => progress.Value = value;
    }

    /// <summary>Before anything is drawn: this scene's picture and the place that was left need not lie in memory together.</summary>
    protected override void OnWake() => Preloader.Release();

    protected override void OnStart() => StartRoutine(ChangeScence(sceneName.Value));

    static IEnumerator<Wait> ChangeScence(NameScene scene)
    {
        SoundManager.Instance.AudioFadeOut();
        var ahead = new Preloader { Letters = Localize.CommonLetters(Letters) };
        ahead.Template(SceneManager.PathOf(scene), atOnce: true);
        // The way out of it, too.
        ahead.Template(SceneManager.PathOf(NameScene.loadingScene));
        for (var frame = 1; frame <= WaitFrames; frame++)
        {
            yield return Wait.Frame;
            Progress = (float)frame / WaitFrames;
            if (frame == LastOfWork) ahead.Finish();
            else if (frame < LastOfWork && !Host.IsCatchingUp) ahead.Work(workOfFrame);
        }
        // Another fade may have refused this one, as for a tap right after the start.
        if (SoundManager.Instance.audioPlayBgm.Clip != SoundManager.bgmAudio) SoundManager.Instance.PlayAudioBGM();
        FinishOnArrival(ahead);
        SceneManager.Open(scene);
    }

    /// <summary>Only the scene that is awake shows what the hero wears and which skills it has brought.</summary>
    static void FinishOnArrival(Preloader ahead)
    {
        var world = World.Current;
        world.SceneLoaded += Finish;

        void Finish(SceneObject scene)
        {
            world.SceneLoaded -= Finish;
            ahead.Finish(scene);
        }
    }

    protected override void OnDestroyed()
    {
        SoundManager.Instance?.AudioFadeIn();
        if (SceneManager.Instance is { } manager) manager.CurrentScene = sceneName.Value;
    }
}
