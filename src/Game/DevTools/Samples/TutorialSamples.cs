/*
 * Starts single lessons on demand, though tutorials are otherwise turned off for the sample
 * player. The flag isTurnOffTutorial has to be false while a lesson starts; Give sets it back to
 * true afterwards, while the first battle leaves it false.
 */
namespace Tavro.DevTools;

/// <summary>Lessons, for a sample player who would have outgrown them.</summary>
static class TutorialSamples
{
    [Sample("Tutorial/FirstBattle", InMenu = false)]
    static void FirstBattle()
    {
        TutorialUiManager.Instance.isTurnOffTutorial = false;
        BattleSamples.FirstBattle();
    }

    [Sample("Tutorial/FirstGame")]
    static void FirstGame() => Give("FirstGame");

    [Sample("Tutorial/Collection")]
    static void Collection() => Give("Collection");

    [Sample("Tutorial/PlaySurvival")]
    static void PlaySurvival() => Give("PlaySurvival");

    [Sample("Tutorial/PowerUp")]
    static void PowerUp()
    {
        // Clicks play in the mode window first, so the lesson starts over whatever that click
        // brings up.
        SampleMenu.Window<ControlUIMode>(TypeWindowInMainMenu.Mode).ButtonPlayOnClick();
        Give("PowerUp");
    }

    /// <summary>A copy that asks no questions, and is not removed for being complete.</summary>
    static void Give(string name)
    {
        // The name must match a template under Tutorial/ that carries a TutorialController, or
        // this fails on null.
        var (overlay, lesson) = (TutorialUiManager.Instance, Templates.Current.Make("Tutorial/" + name, World.Current.Scene)!.Get<TutorialController>()!);
        (lesson.Enabled, overlay.isTurnOffTutorial) = (false, false);
        overlay.StartTutorial(lesson);
        lesson.startTutorialPoint.ShowClickHere();
        overlay.isTurnOffTutorial = true;
    }
}
