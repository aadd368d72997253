namespace Tavro.Flow;

/// <summary>A scene that the game can go to, and its music.</summary>
public sealed class SceneData
{
    public NameScene nameScene;
    public SoundClip? bgmAudio;
}

/// <summary>Takes the game from one scene to another. Each is a template of its own, named like its member of <see cref="NameScene"/>.</summary>
public sealed class SceneManager : SingletonMonoDontDestroy<SceneManager>
{
    /// <summary>What the main menu opens when the game comes back to it.</summary>
    public TypeEventScene eventChangeScene;

    public List<SceneData> listScene = [];

    /// <summary>The loading scene as long as that runs, and then the one behind it.</summary>
    public NameScene CurrentScene { get; set; } = NameScene.loadingMenu;

    /// <summary>The first scene opened without anybody's help.</summary>
    protected override void OnWake() => SoundManager.bgmAudio ??= MusicOf(CurrentScene);

    /// <param name="nameScene">Where to go; a scene that the table lacks changes nothing.</param>
    /// <param name="SysnScene">Through the loading scene.</param>
    public void LoadScence(NameScene nameScene, bool SysnScene)
    {
        if (Find(nameScene) is not { } scene)
        {
            Log.Info("Don't have same scence to load!");
            return;
        }
        GameManager.Instance.StopRoutines();
        SoundManager.bgmAudio = scene.bgmAudio;
        if (!SysnScene)
        {
            Open(nameScene);
            return;
        }
        Loading.SetSceneName(nameScene);
        Open(NameScene.loadingScene);
        CurrentScene = NameScene.loadingScene;
    }

    public SoundClip? MusicOf(NameScene scene) => Find(scene)?.bgmAudio;

    SceneData? Find(NameScene scene) => listScene.Find(data => data.nameScene == scene);

    /// <summary>Replaces what runs at the end of this step.</summary>
    public static void Open(NameScene scene) => Open(PathOf(scene), scene.ToString());

    /// <summary>A scene that cannot be read fails here, while the running one is still whole.</summary>
    internal static void Open(string template, string name)
    {
        var scene = Templates.Current.Get(template);
        World.Current.ChangeScene(() =>
        {
            var copy = scene.CopyAsleep();
            copy.Name = name;
            return copy;
        });
    }

    internal static string PathOf(NameScene scene) => $"Scenes/{scene}";
}
