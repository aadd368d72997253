namespace Tavro.Core;

public static partial class UtilityGame
{
    public static void PauseGame() => SetTimeScale(0);

    public static void UnPauseGame() => SetTimeScale(1);

    public static void SetTimeScale(float value) => World.Current.Clock.Scale = value;

    public static void SetFrameRate(int frameRate) => Host.FrameRate = frameRate;

    public static void QuitGame() => Host.Quit();

    public static string GetVersion() => typeof(UtilityGame).Assembly.GetName().Version!.ToString(3);

    public static bool IsLoadedSceneMainMenu() => World.Current.Scene.Name == nameof(NameScene.mainMenu);

    /// <summary>Asks for a rating, and remembers that nobody needs to ask again.</summary>
    public static void RatingGame()
    {
        Preferences.SetInt(RatedGame, TRUE);
        GameManager.Instance.managerFeatureMain.OpenMarket();
    }

    public static void SaveSoundBGM(float value) => Preferences.SetFloat(SoundBgm, value);

    public static float GetSoundBGM(float defauteValue) => Preferences.GetFloat(SoundBgm, defauteValue);

    public static void SaveSoundSE(float value) => Preferences.SetFloat(SoundSe, value);

    public static float GetSoundSE(float defauteValue) => Preferences.GetFloat(SoundSe, defauteValue);

    /// <summary>One of several clips; null where there is none.</summary>
    public static SoundClip? RandomAudio(IReadOnlyList<SoundClip> listAudio) => listAudio.Count switch
    {
        0 => null,
        1 => listAudio[0],
        _ => listAudio[RandNumber.Random(0, listAudio.Count)],
    };

    /// <summary>Shrinks a sprite into a box, never beyond its picture's own size; -1 leaves one side of the box open.</summary>
    public static void FixSprite(Sprite spr, int fixWidth, int fixHeight) =>
        spr.SetNativeSizeUi(fixWidth < 0 ? int.MaxValue : fixWidth, fixHeight < 0 ? int.MaxValue : fixHeight, false);
}
