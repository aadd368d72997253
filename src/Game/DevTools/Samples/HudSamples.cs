namespace Tavro.DevTools;

/// <summary>HUDs and their dialogs, over a real stage.</summary>
static class HudSamples
{
    const string Folder = "UI/GamePlay/";

    static ManagerPVEMode Mode => (ManagerPVEMode)ManagerModeBase.Instance;

    [Sample(Folder + "Dialogs/Pause", InMenu = false)]
    static void Pause() => InBattle(static () => Mode.PauseGame());

    [Sample(Folder + "Dialogs/Revive", InMenu = false)]
    static void Revive() => InBattle(Die);

    [Sample(Folder + "Result/Campaign", InMenu = false)]
    static void Won() => InBattle(Win);

    /// <summary>With all that a win can have to tell.</summary>
    [Sample(Folder + "Result/Boss", InMenu = false)]
    static void BossFallen() => InBattle(static () =>
    {
        (Mode.mapId, Mode.stageId) = (0, UtilityGame.MAX_STAGE_ID);
        Mode.AddAccessory(TypeResources.Accessory, 37, 1);
        for (var material = 4; material < 9; material++) Mode.AddAccessory(TypeResources.Materials, material, 2);
        Win();
    });

    [Sample(Folder + "Result/Raid", InMenu = false)]
    static void RaidWon()
    {
        BattleSamples.Raid(2, 4);
        Soon(Win);
    }

    [Sample(Folder + "Result/NewLevel", InMenu = false)]
    static void NewLevel() => InBattle(static () =>
    {
        Mode.mController.Level.SetLevel(Mode.mController.Level.Lv + 1);
        Win();
    });

    [Sample(Folder + "Result/Lost", InMenu = false)]
    static void Lost() => InBattle(static () =>
    {
        Gather();
        Die();
        Mode.controlUI.controlUIContinue.OnClickCancel();
    });

    static void Die()
    {
        const int LongestName = 22;
        Mode.toll.Add(new DamageAttack { characterController = ObjectDataManager.Instance.GetEnemy(LongestName), isHard = true }, 48);
        Mode.toll.Add(new DamageAttack(), 52);
        Mode.mController.isDead = true;
        Fall();
    }

    [Sample(Folder + "PopupUnlockHero", InMenu = false)]
    static void NewHero() => InBattle(static () =>
    {
        UtilityGame.PauseGame();
        Templates.Current.Make(Folder + "PopupUnlockHero", Mode.controlUI.Object)!.Get<ControlUIUnlockHero>()!.Init(2);
    });

    [Sample(Folder + "Dialogs/Gift", InMenu = false)]
    static void Gift() => InBattle(OpenGift);

    [Sample(Folder + "Dialogs/Gift/Claimed", InMenu = false)]
    static void GiftClaimed() => InBattle(static () =>
    {
        OpenGift();
        Mode.controlUI.controlUIBonus.ClaimData();
    });

    [Sample(Folder + "Dialogs/Stronger", InMenu = false)]
    static void Stronger() => InBattle(static () =>
    {
        UtilityGame.PauseGame();
        var advice = Templates.Current.Get(Folder + "Dialogs/Stronger").CopyAsleep();
        var panel = Mode.controlUI.Object.Add(advice).Get<ControlUIStronger>()!;
        panel.Open();
        panel.Get<Panel>()?.BringToFront();
        panel.InitLosePVE();
    });

    [Sample(Folder + "Dialogs/TrialEnd", InMenu = false)]
    static void TrialEnd()
    {
        BattleSamples.Trial();
        Soon(static () => ManagerModeBase.Instance.LoseGame());
    }

    [Sample(Folder + "Dialogs/LevelUp")]
    static void LevelUp()
    {
        var reached = GameManager.Instance.dataPlayerCreated.bonusLevelUp;
        PopupManager.Instance.OpenBonusLevelUp(reached, reached + 1);
    }

    [Sample(Folder + "Dialogs/PowerUpVideo")]
    static void PowerUpVideo() => PopupManager.Instance.OpenPoweUpVideo(null, null, null, null);

    [Sample(Folder + "HudCampaign", InMenu = false)]
    static void EverythingOn() => InBattle(static () =>
    {
        var hud = Mode.controlUI;
        (ResourcesUtil.Instance.TotalTimeAuto, GameManager.Instance.isActivedAutoSkill) = (245, true);
        (Mode.dataPowerUp, Mode.dataHero.al) = ([0, 1, 2, 3], [16, 0, 37, 0]);
        Mode.SetRatioResources(3, 2);
        hud.InitIcons();
        hud.EnableAutoMode();
        hud.OnOffBonusUI(TypeBonusInMap.Atk, true, false);
        hud.OnComboHited(127);
        hud.SetEventCoin(14);
    });

    static void InBattle(Action then)
    {
        BattleSamples.Stage(0, 7);
        Soon(then);
    }

    internal static void Soon(Action then) => World.Current.Kept.Add("sample").Add<Stagehand>().CallLaterInRealTime(then, .25f);

    sealed class Stagehand : Component;

    internal static void Gather(int seconds = 48)
    {
        var mode = ManagerModeBase.Instance;
        mode.AddValueResourcesCommon(TypeResourcesValue.EventCoin, 3);
        mode.TotalTimePlay = seconds;
        mode.AddValueResourcesCommon(TypeResourcesValue.Gold, 1240);
        mode.AddValueResourcesCommon(TypeResourcesValue.Soul, 3);
        mode.AddExpToPlayer(120, true);
        mode.AddAccessory(TypeResources.Recipes, 30, 1);
        for (var material = 0; material < 4; material++) mode.AddAccessory(TypeResources.Materials, material, 7 - material);
    }

    static void Win()
    {
        Gather();
        Mode.isFinishGame = Mode.isWinGame = Mode.canBackToMenu = true;
        Mode.WinGame();
    }

    static void Fall()
    {
        Mode.isFinishGame = true;
        Mode.LoseGame();
    }

    static void OpenGift()
    {
        Win();
        Mode.OnClickGift();
    }
}
