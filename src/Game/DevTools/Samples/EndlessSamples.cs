using static Tavro.DevTools.HudSamples;

namespace Tavro.DevTools;

/// <summary>Survival and the trick mode, and what comes at their ends.</summary>
public static class EndlessSamples
{
    const string Folder = "UI/GamePlay/";

    static ManagerModeBase Mode => ManagerModeBase.Instance;

    [Sample("Battle/Survival", InMenu = false)]
    [Sample(Folder + "HudSurvival", InMenu = false)]
    public static void Survival()
    {
        DataSceneManager.Instance.SaveDataSurvival([], 1, 1, 0);
        SceneManager.Open(NameScene.gameplayServivalMode);
    }

    /// <summary>One short of the limit, of all kinds that survival has. Nobody is beaten, and who bursts is replaced.</summary>
    [Sample("Battle/Survival/Crowd", InMenu = false)]
    public static void Crowd()
    {
        Survival();
        Soon(static () =>
        {
            var mode = (ManagerSurvivalMode)Mode;
            mode.StopRoutines();
            mode.enemyOverNumber = int.MaxValue;
            mode.CallEvery(nameof(Crowd), () =>
            {
                for (var i = mode.CountEnemiesInMap; i < BattleSamples.CrowdSize; i++)
                    mode.PostEvent(EventID.SpawnEnemySurvival, mode.listEnemiesData[i % mode.listEnemiesData.Count]);
                foreach (var fighter in mode.listEnemies.Append(mode.GetPlayer())) BattleSamples.Harden(fighter);
            }, 0, 2);
        });
    }

    [Sample("Battle/Trick", InMenu = false)]
    [Sample(Folder + "HudTrickMode", InMenu = false)]
    public static void Trick()
    {
        DataSceneManager.Instance.SaveDataTrickMode([], 1, 1, 0);
        SceneManager.Open(NameScene.gameplayTrickGameMode);
    }

    [Sample(Folder + "Result/Survival", InMenu = false)]
    static void SurvivalResult() => Ended(Survival);

    [Sample(Folder + "Result/TrickMode", InMenu = false)]
    static void TrickResult() => Ended(Trick);

    [Sample(Folder + "Wheel/Lucky", InMenu = false)]
    static void Wheel() => Ended(Trick, static mode => mode.OpenSpin());

    [Sample(Folder + "Wheel/Prize", InMenu = false)]
    static void Lucky() => Spun(static mode => mode.RewardSpin(3));

    [Sample(Folder + "Wheel/Prize/Unlucky", InMenu = false)]
    static void Unlucky() => Spun(static mode => mode.UnLuckySpin());

    static void Spun(Action<ManagerTrickMode> outcome) => Ended(Trick, mode =>
    {
        outcome((ManagerTrickMode)mode);
        ((ControlUITrickMode)mode.controlUI).OpenPanelSpinReward();
    });

    static void Ended(Action begin, Action<ManagerModeBase>? then = null)
    {
        begin();
        Soon(() =>
        {
            Gather(452);
            Mode.isFinishGame = Mode.canBackToMenu = true;
            Mode.LoseGame();
            then?.Invoke(Mode);
        });
    }
}
