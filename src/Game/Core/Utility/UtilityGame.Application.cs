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
}
