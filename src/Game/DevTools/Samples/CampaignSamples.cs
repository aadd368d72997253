namespace Tavro.DevTools;

static class CampaignSamples
{
    static MapLevelManager Maps => MapLevelManager.Instance;

    [Sample("UI/MapSelect")]
    static void Map() => SampleMenu.Windows.OpenPopupAndKeepParent(TypeWindowInMainMenu.MapSelect);

    /// <summary>The sample player's next stage.</summary>
    [Sample("UI/MapRequest")]
    static void Request()
    {
        Map();
        SampleMenu.Window<ControlMapLevel>(TypeWindowInMainMenu.MapSelect).GoOn();
    }

    [Sample("UI/MapRequest/GearBehind")]
    static void GearBehind()
    {
        var hero = GameManager.Instance.currentDataPlayer;
        (hero.itemWeapon.level, hero.itemArmor.level, hero.itemRing.level, hero.itemVong.level) = (1, 0, 0, 0);
        Request();
    }

    /// <summary>Every stage is won, at all difficulties in turn.</summary>
    [Sample("Menu/CampaignWon")]
    static void AllWon()
    {
        for (var map = 0; map < Maps.NumberMap; map++)
            for (var stage = 0; stage < UtilityGame.MAX_STAGE_IN_MAP; stage++)
                foreach (var (step, difficulty) in UtilityGame.listTypeMap.Take(1 + stage % 5).Index())
                    Maps.DoneLevelStateGame(difficulty, map, stage, step < stage % 5 ? 3 : 3 - stage % 3, 70, 70, 0, 0);
        Map();
    }

    [Sample("Menu/PowerUps")]
    static void PowerUps()
    {
        ModeManager.Instance.CurrentModePlay = TypeMode.SurvivalMode;
        var board = Templates.Current.Make("Parts/Popup", SampleMenu.Windows.Object)!;
        board.Get<Panel>()!.BringToFront();
        board.Find("frame")!.Active = false;
        Templates.Current.Make("UI/Campaign/PowerUpBox", board)!.Get<BoxPowerUp>()!
            .UpdateInfoListPowerUp(Maps.mapProcessing * UtilityGame.MAX_STAGE_IN_MAP + Maps.stageProcessing);
    }
}
