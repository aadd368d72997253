/*
 * Shows the ladder window and its reward window with made-up standings. Ladder prepares the hero
 * first and leaves the rest to a routine that waits for the sign-in. The two reward samples differ
 * just in the numbers they hand to Reward.
 */
namespace Tavro.DevTools;

/// <summary>The ladder on the game's own server, for a hero who has a name there.</summary>
static class LadderSamples
{
    [Sample("UI/Ladder")]
    static void Ladder()
    {
        var hero = GameManager.Instance.currentDataPlayer;
        hero.namePVP = hero.Name;
        ResourcesUtil.Instance.AddResource(Item.Of(TypeResourcesValue.LadderPoint, 245), true);
        SceneMainMenu.controls!.StartRoutine(OnceSignedIn());
    }

    /// <summary>
    /// Looks once a frame and has no time limit: without a sign-in the ladder is never calculated.
    /// </summary>
    static IEnumerator<Wait> OnceSignedIn()
    {
        while (!GameManager.Instance.dataPlayerCreated.isLoggedGoogle) yield return Wait.FrameEnd;
        SampleMenu.Window<ControlUILadder>(TypeWindowInMainMenu.Ladder).Calculator();
    }

    [Sample("UI/LadderReward")]
    static void Risen() => Reward(new PlayerRewardLadder { lp = 110, lrr = 2, cr = 3, lw = 42, lsr = 7 });

    [Sample("UI/LadderReward/Fallen")]
    static void Fallen() => Reward(new PlayerRewardLadder { lp = 40, lrr = 2, cr = 1, lw = 6, lsr = 7 });

    static void Reward(PlayerRewardLadder reward)
    {
        SampleMenu.Windows.OpenPopupAndKeepParent(TypeWindowInMainMenu.LadderReward);
        // The second argument is one above the reward's own lsr, so 8 for both samples.
        SampleMenu.Window<ControlUILadderReward>(TypeWindowInMainMenu.LadderReward).UpdateInfo(reward, reward.lsr + 1, UtilityGame.TimeDeviceNow);
    }
}
