/*
 * Runs a battle in which a hero is only tried, as the tutorial or on a chosen stage;
 * isTutorialTryHero on DataSceneManager tells which. Loading and preloading pick stage and map by
 * that flag, and in the tutorial a repeating call looks after the hero. GameOver ends the battle
 * through CheckToWin whatever its argument, LoseGame shows the ending, and BackMenu leads out to
 * the choice of characters. The tutorial's ending clears the flag as soon as its fade starts, so
 * code that depends on it has to read it earlier.
 */
namespace Tavro.Battle;

/// <summary>The very first battle, and the trial of a hero: no clock, nothing is kept, and winning ends it just as dying does.</summary>
public sealed partial class ManagerHeroTryingMode : StageMode
{
    const float FadeSeconds = 3;

    public TutorialFirstGameGameplay? tutorialFirstGameGameplay;

    /// <summary>What the first battle fades into.</summary>
    public Sprite effectTryHeroTutorial = null!;

    public override int GetDifficultId() => 0;

    protected override void OnWake()
    {
        // Set before the base wakes, so that its waking already finds this mode. ModeManager
        // outlives the scene, which is why OnDestroyed puts PVEMode back.
        ModeManager.Instance.CurrentModePlay = TypeMode.TryingHero;
        base.OnWake();
        tutorialFirstGameGameplay.IfAlive()?.Active();
    }

    protected override void LoadSceneData()
    {
        base.LoadSceneData();
        var (stage, map) = FindStage();
        LoadStage(stage, stage.bgAudio, map);
    }

    /// <summary>
    /// Finds the stage just as LoadSceneData does, so that what is made ready is what gets loaded.
    /// </summary>
    public override void Preload(Preloader ahead)
    {
        base.Preload(ahead);
        var (stage, map) = FindStage();
        Preload(ahead, stage, map);
    }

    static (MapLevel Stage, SceneObject? Map) FindStage()
    {
        var (handOver, maps) = (DataSceneManager.Instance, MapLevelManager.Instance);
        return handOver.isTutorialTryHero
            ? (maps.mapTryHeroTutorials[handOver.TutorialMap], DataSceneManager.FindMapPVE(handOver.TutorialMap))
            : (maps.GetDataStageRaw(handOver.mapId, handOver.stageId), handOver.mapTryHero);
    }

    public override void UpdateUI() => controlUI.UpdateUI();

    protected override void OnStart()
    {
        base.OnStart();
        AnalyticManager.LogScenceTitle("Trying Hero " + dataHero.h);
        // LookAfterHero counts its calls as seconds: with another interval than 1, both its
        // healing per second and its 12 seconds of patience would change.
        if (DataSceneManager.Instance.isTutorialTryHero) CallEvery(LookAfterHero, 1, 1);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        ModeManager.Instance?.CurrentModePlay = TypeMode.PVEMode;
    }

    // ---- the ending ----

    /// <summary>The fight goes on behind an ending that is over, and must not begin another.</summary>
    public override void CheckToWin()
    {
        if (canBackToMenu) return;
        if (DataSceneManager.Instance.isTutorialTryHero) EndLesson();
        Finish(false);
    }

    public override void GameOver(bool isEnemy) => CheckToWin();

    public override void LoseGame() => OpenNotiFinishTryHero();

    void OpenNotiFinishTryHero()
    {
        var handOver = DataSceneManager.Instance;
        if (!handOver.isTutorialTryHero)
        {
            controlUI.OpenWinLoseDialog();
            return;
        }
        StartRoutine(PlayEffectFinishTutorial());
        (handOver.finishTutorialTryHero, handOver.isTutorialTryHero) = (true, false);
        AnalyticManager.LogEventUserBehaviour(FireBaseManager.EventCompleteFirstTutorials);
    }

    IEnumerator<Wait> PlayEffectFinishTutorial()
    {
        effectTryHeroTutorial.Object.Active = true;
        // Halfway, at 1.5 of 3 seconds, the alpha is .5; the loop ends at 3, so the last value set
        // is just short of 1.
        for (var seconds = 0f; seconds < FadeSeconds; seconds += Clock.Delta)
        {
            effectTryHeroTutorial.Alpha = seconds / FadeSeconds;
            yield return Wait.Frame;
        }
        BackMenu();
    }

    public void BuyHero()
    {
        DataSceneManager.Instance.buyTryHero = true;
        BackMenu();
    }

    public override void ReplayGame() => BackMenu();

    public override void BackMenu()
    {
        // The end of the fade, a purchase and a replay all come here, and only the first call may
        // load the next scene.
        if (isLockChange) return;
        isLockChange = true;
        // The scene lives to the end of this step, in which the borrowed level must not be saved as the player's.
        CancelCalls();
        GameManager.Instance.isTryingHero = false;
        UtilityGame.UnPauseGame();
        controlUI.TurnOnLoading();
        controlUI.CloseWinLoseDialog();
        var handOver = DataSceneManager.Instance;
        (handOver.finishTryHero, handOver.isTutorialTryHero) = (true, false);
        SceneManager.Instance.LoadScence(NameScene.SelectCharacter, true);
    }
}
