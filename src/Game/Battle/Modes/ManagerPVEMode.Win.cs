namespace Tavro.Battle;

/// <summary>A stage that is won.</summary>
public partial class ManagerPVEMode
{
    public const int MostStars = 3;

    /// <summary>The boss's loot flies to the hero first, and would cross what is told.</summary>
    const float SecondsOfLoot = .5f;

    /// <summary>What a boss says as he falls is the story, and was gone among the lamps and the coins. Later wins wait for nobody.</summary>
    const float SecondsOfStory = 3.5f;

    const string UnlockHero = "UI/GamePlay/PopupUnlockHero";

    ControlUIUnlockHero? heroNews;

    /// <summary>What the stage had before this win, whoever has fought for it.</summary>
    [Live] public int starsBefore;

    int SecondsLeft => timeToFinish - TotalTimePlay;

    public int GetStar() => SecondsLeft > timeTo3Star ? 3 : SecondsLeft > timeTo2Star ? 2 : 1;

    /// <summary>For how long a win still earns as many stars as now; 0 for the last one, which stays.</summary>
    public int SecondsOfStar => GetStar() switch
    {
        3 => SecondsLeft - timeTo3Star,
        2 => SecondsLeft - timeTo2Star,
        _ => 0,
    };

    /// <summary>A loss pays the whole gold, and no experience.</summary>
    protected override (int Gold, int Soul, int Exp) Bonus => isWinGame ? (ByStars(bonusGold), bonusSoul, ByStars(bonusEXP)) : (bonusGold, bonusSoul, 0);

    WonStage Win => new()
    {
        items = Gains, groups = [.. SureGroups],
        difficulty = typeMap, map = mapId, stage = stageId, star = GetStar(),
        clearTime = SecondsTaken, gold = goldEndGame, exp = expEndGame,
    };

    LostStage Loss => new() { items = Gains, groups = [.. SureGroups], difficulty = typeMap, map = mapId, stage = stageId };

    protected override PendingPay Outcome => isWinGame ? Win : Loss;

    int ByStars(int bonus) => bonus / (MostStars + 1 - GetStar());

    /// <summary>How the analytics call a stage.</summary>
    public static string NameOf(TypeLevelMap difficulty, int map, int stage) => $"{difficulty}{stage + map * 1000}";

    /// <summary>The last enemy may fall in the very frame in which time ran out; then the hero has won.</summary>
    public override void CheckToWin()
    {
        if (isSettled) return;
        if (isReviveOffered) controlUI.controlUIContinue.Close();
        StopClock();
        (isWinGame, isReviveOffered, canBackToMenu) = (true, false, false);
        base.CheckToWin();
    }

    public void UpdateBestTime() => bestTime = Better(bestTime, SecondsTaken);

    /// <param name="best">In seconds; 0 if there is none.</param>
    /// <param name="seconds">Of another win.</param>
    public static int Better(int best, int seconds) => best == 0 ? seconds : Math.Min(best, seconds);

    public static int BestTimeOf(TypeLevelMap difficulty, int map, int stage) =>
        MapLevelManager.Instance.GetmapDataState(difficulty, map, stage) is { } won ? UtilityGame.ConvertSecond(won.bestTime) : 0;

    protected override float SecondsOfFarewell => IsLandsEnd && !MapLevelManager.Instance.IsWon(StageIndex) ? SecondsOfStory : 0;

    protected override void Celebrate()
    {
        base.Celebrate();
        if (!IsLandsEnd) return;
        managerMapBase.LightUp();
        CallLater(TellOfLand, SecondsOfLoot);
    }

    void TellOfLand() => ((ControlUIPVE)controlUI).ShowChapter(
        UtilityGame.Text("land_lit_again", ControlMapLevel.NameOf(mapId)), Localize.GetLocalizedString($"land_freed_{mapId}"));

    public override void WinGame()
    {
        var manager = GameManager.Instance;
        UtilityGame.PauseGame();
        UpdateBestTime();
        starsBefore = MapLevelManager.Instance.GetMapStar(mapId, stageId, typeMap);
        // The lesson goes by the wins before this one.
        if (!manager.isTryingHero) tutorialWinGame.IfAlive()?.Active();
        SaveBonusPlayer();
        ShowResult(new DataWinLosePVE(true, GetStar(), SecondsTaken, bestTime));
        ShowRate(stageId, mapId);
        manager.CheckLevelUp(() => PopupManager.Instance.InTurn(Turn.Question, this, CheckUnlockHero));
        ShowAdmod();
    }

    /// <summary>Announces the hero that this stage opens.</summary>
    void CheckUnlockHero()
    {
        if (HeroOpenedBy(mapId, stageId) is not { } hero) return;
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
