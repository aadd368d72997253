namespace Tavro.Battle;

/// <summary>A stage that is lost, unless the player pays to go on: once after a death, and once after time has run out.</summary>
public partial class ManagerPVEMode
{
    /// <summary>The clock goes on while he falls, and would soon end the battle that he has just paid for.</summary>
    const int SecondsToFightOn = 10;

    /// <summary>How many of each have been used. No video revives anybody, so those two never grow.</summary>
    [Live] public int reviveGemTime, reviveGemOver, reviveVideoTime, reviveVideoOver;

    /// <summary>The battle stands still and waits for the player's answer.</summary>
    bool isReviveOffered;

    public bool canReviveGemTime => reviveGemTime == 0;
    public bool canReviveGemOver => reviveGemOver == 0;
    public bool canReviveVideoTime => reviveVideoTime == 0 && AdsManager.Instance.HaveAds();
    public bool canReviveVideoOver => reviveVideoOver == 0 && AdsManager.Instance.HaveAds();

    /// <summary>What getting up has put back on the clock.</summary>
    int secondsGiven;

    /// <summary>How long the battle really was: bought time buys no record.</summary>
    protected int SecondsTaken => TotalTimePlay + secondsGiven;

    bool IsTimeOver => typeGameOver == TypeGameOver.TimeOver;

    static CSVDataRevivePrice RevivePrices => ObjectDataManager.Instance.GetDataRevive(MapLevelManager.Instance.GetLevelMap());

    public int GetValueRevive() => IsTimeOver ? GetValueReviveTimeOver() : GetValuelReviveGameOver();

    public static int GetValueReviveTimeOver() => RevivePrices.timeOverRevive;

    public static int GetValuelReviveGameOver() => RevivePrices.gameOverRevive;

    public override void GameOver(bool isEnemy)
    {
        if (isReviveOffered || isSettled) return;
        typeGameOver = TypeGameOver.HealthOver;
        base.GameOver(isEnemy);
    }

    public override void LoseGame()
    {
        var manager = GameManager.Instance;
        isWinGame = false;
        UtilityGame.PauseGame();
        manager.InOneSave(() =>
        {
            KeepOutcome();
            manager.currentDataPlayer.stageIdLose = StageKey;
            manager.SaveDataPlayer();
        });
        if (!manager.isTryingHero)
        {
            AnalyticManager.LogLosePVE(typeGameOver, typeMap, mapId, stageId);
            AnalyticManager.LogEventUserBehaviour(FireBaseManager.EventLosePVE, NameOf(typeMap, mapId, stageId), typeGameOver);
        }
        isReviveOffered = IsTimeOver ? canReviveGemTime : canReviveGemOver;
        if (isReviveOffered) ShowContinue();
        else ShowLoseGame();
        ShowAdmod();
    }

    /// <summary>The loss is final: the pickups and the whole gold bonus are paid, but no bonus of experience.</summary>
    protected void ShowLoseGame()
    {
        (isReviveOffered, canBackToMenu) = (false, true);
        SaveBonusPlayer();
        ShowResult(new DataWinLosePVE(false, 0, SecondsTaken, bestTime));
        GameManager.Instance.CheckLevelUp(null);
    }

    void ShowContinue()
    {
        if (!isReviveOffered) return;
        controlUI.controlUIContinue.Open();
        controlUI.controlUIContinue.Init(Localize.GetLocalizedString(IsTimeOver ? "revive_time_over" : "revive_game_over"), true, false, GetValueRevive());
    }

    public override void CheckEscape()
    {
        if (isReviveOffered)
        {
            controlUI.controlUIContinue.Close();
            NoRevive();
        }
        else if (heroNews is { Object.Active: true }) heroNews.Close();
        else base.CheckEscape();
    }

    public override void NoRevive()
    {
        if (isReviveOffered) ShowLoseGame();
    }

    public override void RevivePlayer()
    {
        if (!isReviveOffered) return;
        controlUI.CheckAuto();
        var price = GetValueRevive();
        if (!ResourcesUtil.Instance.CheckResource(TypeResources.Resources, (int)TypeResourcesValue.Soul, price))
        {
            BuySoulRevival(price);
            return;
        }
        AnalyticManager.LogRevivePVE(typeGameOver, mapId, stageId);
        UtilityGame.UnPauseGame();
        PendingPay.Forfeit(); // In the save that takes the price.
        var given = ObjectDataManager.Instance.dataReviveValue;
        if (IsTimeOver)
        {
            GiveTime(given.timeOverTimeRevive);
            RevivePlayerTimeOver(price);
            reviveGemTime++;
        }
        else
        {
            GiveTime(Math.Max(given.gameOverTimeRevive, SecondsToFightOn - SecondsLeft));
            mController.Position = managerMapBase.posStartPlayer.Position with { X = mController.Position.X };
            RevivePlayerGameOver(price);
            reviveGemOver++;
        }
        secondsCharged = TotalTimePlay;
        typeGameOver = TypeGameOver.HealthOver;
        isFinishGame = canBackToMenu = isReviveOffered = false;
        HideHurt();
        ShowTime();
    }

    void GiveTime(int seconds)
    {
        secondsGiven += Math.Min(seconds, TotalTimePlay);
        TotalTimePlay -= seconds;
    }

    /// <summary>The offer comes back when the shop closes.</summary>
    void BuySoulRevival(int price)
    {
        var missing = GameManager.Instance.deltaSoul = ResourcesUtil.Instance.Missing(Item.Soul(price));
        PopupManager.Instance.UpdateBuyItems(missing, UtilityGame.NotificationRevival, TypeTabShop.Soul);
        PopupManager.Instance.OpenBuyItems(ShowContinue);
    }
}
