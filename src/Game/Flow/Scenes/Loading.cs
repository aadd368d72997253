namespace Tavro.Flow;

/// <summary>Runs the loading scene: the old one is let go, the next one made ready, and its music comes up.</summary>
public sealed class Loading : Component
{
    const int WaitFrames = 100;

    static readonly WorldSlot<NameScene> sceneName = new();
    static readonly WorldSlot<float> progress = new();

    public static void SetSceneName(NameScene scene) => (sceneName.Value, progress.Value) = (scene, 0);

    /// <summary>How far the way to the next scene is, 0 to 1.</summary>
    public static float Progress => progress.Value;

    protected override void OnStart()
    {
        (Templates.Current.Assets as Content)?.ReleasePages();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Optimized, blocking: false);
        StartRoutine(ChangeScence(sceneName.Value));
    }

    static IEnumerator<Wait> ChangeScence(NameScene scene)
    {
        SoundManager.Instance.AudioFadeOut();
        for (var frame = 0; frame <= WaitFrames; frame++)
        {
            progress.Value = (float)frame / WaitFrames;
            yield return Wait.Frame;
        }
        // Another fade may have refused this one, as for a tap right after the start.
        if (SoundManager.Instance.audioPlayBgm.Clip != SoundManager.bgmAudio) SoundManager.Instance.PlayAudioBGM();
        SceneManager.Open(scene);
    }

    protected override void OnDestroyed()
    {
        SoundManager.Instance?.AudioFadeIn();
        if (SceneManager.Instance is { } manager) manager.CurrentScene = sceneName.Value;
    }
}
