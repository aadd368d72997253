/*
 * Gives the hero best runs and raid times, then walks through the mode window as a player would,
 * by calling its button handlers. Choice is the base: Survival, Trick and Raid start from it, and
 * the two skip samples go one window further. BuyTurn and SkipStage stand apart and open their
 * windows directly.
 */
namespace Tavro.DevTools;

/// <summary>The windows before a battle, for somebody who has a best run in each mode and has won the first raids.</summary>
static class ModeSamples
{
    static ControlUIMode Modes => SampleMenu.Window<ControlUIMode>(TypeWindowInMainMenu.Mode);

    [Sample("UI/Mode")]
    static void Choice()
    {
        var hero = GameManager.Instance.currentDataPlayer;
        (hero.timeBestSurvival, hero.skipTime, hero.skipGold, hero.skipExp) = (new Vector2(12, 40), 760, 8400, 2100);
        (hero.roundBestTrickMode, hero.skipRoundTrickMode, hero.skipGoldTrickMode, hero.skipExpTrickMode) = (17, 17, 8400, 2100);
        // Every raid gets a time in the first place of its list, so none of them looks unplayed.
        for (var raid = 0; raid < MapLevelManager.Instance.NumberRaid; raid++) GameManager.Instance.dataPlayerCreated.GetBestTimeRaid(raid)[0] = 64;
        SampleMenu.Windows.OpenPopupAndKeepParent(TypeWindowInMainMenu.Mode);
    }

    [Sample("UI/Survival")]
    static void Survival()
    {
        Choice();
        Modes.ButtonPlayOnClick();
    }

    [Sample("UI/SkipSurvival")]
    static void SkipSurvival()
    {
        Survival();
        SampleMenu.Window<ControlRequestServival>(TypeWindowInMainMenu.Survival).SkipButtonOnClick();
    }

    /// <summary>The day's free runs are used up.</summary>
    [Sample("UI/TrickGame")]
    static void Trick()
    {
        // Passes on what today's count lacks to reach two: 2 after no plays, 1 after one, 0 after
        // two. Running the sample again on the same day therefore does not pile up plays.
        GameManager.Instance.UpdatePlayTrickMode(2 - ControlRequestTrickMode.CountPlaysToday());
        Choice();
        // The mode has to be selected before its play button is pressed.
        Modes.SelectTrickMode();
        Modes.ButtonPlayOnClickTrickMode();
    }

    [Sample("UI/SkipTrickMode")]
    static void SkipTrick()
    {
        Trick();
        SampleMenu.Window<ControlRequestTrickMode>(TypeWindowInMainMenu.TrickGame).SkipButtonOnClick();
    }

    [Sample("UI/PopupRaidInfo")]
    static void Raid()
    {
        Choice();
        Modes.SelectRaidMode();
        Modes.ButtonPlayOnClickRaidItem();
    }

    [Sample("UI/BuyTurnRaid")]
    static void BuyTurn()
    {
        SampleMenu.Windows.OpenPopupAndKeepParent(TypeWindowInMainMenu.BuyTurnRaid);
        SampleMenu.Window<ControlUIBuyTurnRaid>(TypeWindowInMainMenu.BuyTurnRaid).Init(0, null);
    }

    [Sample("UI/SkipBattlePVE")]
    static void SkipStage()
    {
        // The stage is recorded as won first, because the request below is for the same stage
        // (Normal, 0, 9) and goes straight on to skipping it.
        MapLevelManager.Instance.DoneLevelStateGame(TypeLevelMap.Normal, 0, 9, 3, 84, 69, 1240, 140);
        var request = SampleMenu.Window<ControlRequestMap>(TypeWindowInMainMenu.MapRequest);
        request.RequestSelectMap(TypeLevelMap.Normal, 0, 9);
        request.SkipButtonOnClick();
    }
}
