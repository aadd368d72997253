namespace Tavro.Battle;

/// <summary>A stage that is won.</summary>
public partial class ManagerPVEMode
{
    const int MostStars = 3;
    const string UnlockHero = "UI/GamePlay/PopupUnlockHero";

    ControlUIUnlockHero? heroNews;

    public int GetStar() => (timeToFinish - TotalTimePlay) switch
    {
        var left when left > timeTo3Star => 3,
        var left when left > timeTo2Star => 2,
        _ => 1,
    };

    /// <summary>How the analytics call this stage.</summary>
    string StageName => $"{typeMap}{stageId + mapId * 1000}";

    /// <summary>The last enemy may fall in the very frame in which time ran out; then the hero has won.</summary>
    public override void CheckToWin()
    {
        if (isSettled) return;
        if (isReviveOffered) controlUI.controlUIContinue.Close();
        (isWinGame, isReviveOffered, canBackToMenu) = (true, false, false);
        base.CheckToWin();
    }

    public void UpdateBestTime()
    {
        if (bestTime == 0 || bestTime > TotalTimePlay) bestTime = TotalTimePlay;
    }

    public override void WinGame()
    {
        var (manager, star) = (GameManager.Instance, GetStar());
        isSettled = true;
        bonusEXP /= MostStars + 1 - star;
        bonusGold /= MostStars + 1 - star;
        UtilityGame.PauseGame();
        UpdateBestTime();
        // The lesson goes by the wins before this one.
        if (!manager.isTryingHero) tutorialWinGame.IfAlive()?.Active();
        manager.InOneSave(() =>
        {
            SubAutoTime();
            PendingPay.Forfeit<LostStage>();
            if (!manager.isTryingHero) RecordWin(star);
            manager.managerFeatureMain.CheckEventStage(typeMap, mapId, stageId);
            SaveBonusPlayer();
            GameCounter.Instance.AddPassBattle(1, TypeMode.PVEMode);
            GameCounter.Instance.AddWinBattle(1, TypeMode.PVEMode);
            manager.currentDataPlayer.stageIdLose = -1;
            manager.SaveDataToLocal();
        });
        ShowResult(new DataWinLosePVE(true, star, TotalTimePlay, bestTime));
        if (!manager.isTryingHero) RankingPVEOut.SendClearTime(StageKey, TotalTimePlay);
        ShowRate(stageId, mapId);
        manager.CheckLevelUp(() => StartRoutine(CheckUnlockHero()));
        ShowAdmod();
    }

    void RecordWin(int star)
    {
        var maps = MapLevelManager.Instance;
        var isFirst = !maps.IsCompletedStage(typeMap, mapId, stageId);
        if (isFirst) ClearFirstTime();
        AnalyticManager.LogEventFacebook(FacebookManager.EvenPlayGame, $"{typeMap}_{mapId}_{stageId}", isFirst ? "First Open" : "Come Back");
        maps.DoneLevelStateGame(typeMap, mapId, stageId, star, TotalTimePlay, bestTime, goldEndGame, expEndGame);
        AnalyticManager.LogEventUserBehaviour(FireBaseManager.EventWinPVE, StageName, star);
        if (stageId == UtilityGame.MAX_STAGE_ID || StageIndex == 0)
            AnalyticManager.LogEventUserBehaviour(UtilityGame.Format(FireBaseManager.EventCompleteMap, mapId, stageId));
    }

    void ClearFirstTime()
    {
        var starter = GameManager.Instance.dataAccount.starterPackData;
        if (typeMap == TypeLevelMap.Normal && !starter.wasActive && StageIndex >= ObjectDataManager.Instance.starterPackageData.stageShow)
            starter.wasActiveNext = true;
        AnalyticManager.LogUnLockPVEMap(typeMap, mapId, stageId, GameCounter.Instance.allTimeCounterData.TotalPlayedTimeMinutes);
    }

    /// <summary>Announces the hero that this stage opens, as soon as the screen is free.</summary>
    IEnumerator<Wait> CheckUnlockHero()
    {
        yield return Wait.Frame;
        yield return Wait.Until(static () => PopupManager.Instance.IsAllPopupClose && !TutorialUiManager.Instance.isPlaying);
        if (HeroOpenedBy(mapId, stageId) is not { } hero) yield break;
        GameManager.Instance.listLockHero.Remove(hero);
        heroNews = Templates.Current.Make(UnlockHero, controlUI.Object)!.Get<ControlUIUnlockHero>()!;
        heroNews.Init(hero);
    }

    static int? HeroOpenedBy(int map, int stage)
    {
        var manager = GameManager.Instance;
        return ObjectDataManager.Instance.inAppPurchaseHero.purchaseHeroDatas.Find(hero =>
            (map, stage) != (0, 0) && hero.idMapUnlock == map && hero.idStageUnlock == stage
            && manager.listLockHero.Contains(hero.heroId) && !manager.dataPlayerCreated.IsUnlockedHero(hero.heroId))?.heroId;
    }
}
