namespace Tavro.Battle;

/// <summary>The end of a run. What was found is the player's at once, but gold and soul are at stake until the lucky wheel has had its chance.</summary>
public sealed partial class ManagerTrickMode
{
    public const int PointsOfRound = 1_000_000, PointsOfHaste = 100_000;

    /// <summary>The result has covered the stage by then.</summary>
    const float CoveredAfter = .3f;

    /// <summary>The hero has never got as far as in this run.</summary>
    bool isRecord;

    /// <summary>What the run has gathered by its end.</summary>
    int stakeGold, stakeSoul;

    /// <summary>Its gold and soul are still due.</summary>
    [Live] public bool IsAddBonus { get; private set; }

    public int RankPoint => Outcome.Points;

    protected override TrickRun Outcome => new()
    {
        items = IsAddBonus ? Findings : Gains, round = Round, seconds = timeTrickMode, gold = goldEndGame, soul = gemEndGame, exp = expEndGame,
    };

    public override void GameOver(bool isEnemy)
    {
        if (isFinishGame) return;
        StopWheels();
        base.GameOver(isEnemy);
    }

    protected override string SurrenderQuestion => "do_you_want_to_surrender";

    /// <summary>Time runs again by now, as the lucky wheel needs it to; so the clock is stopped by hand.</summary>
    protected override void GiveUp()
    {
        managerMapBase.DebugTrickMode();
        isFinishGame = true;
        StopRoutines();
        StopWheels();
        LoseGame();
        mController.FinishGamePlay();
        mController.isDead = true;
        mController.stat.Dead();
    }

    void StopWheels()
    {
        spinMap.spin.StopSpin();
        spinReward.spin.StopSpin();
    }

    public override void LoseGame()
    {
        IsAddBonus = canBackToMenu = true;
        (stakeGold, stakeSoul) = (goldEndGame, gemEndGame);
        GameManager.Instance.InOneSave(() =>
        {
            KeepBestRound();
            SaveBonusPlayer();
            KeepStake(1);
        });
        SoundManager.Instance.AudioFadeOut();
        managerMapBase.SpawnPoint.StopSpawn();
        CallLater(ClearStage, CoveredAfter);
        AnalyticManager.LogEventUserBehaviour(FireBaseManager.EventLoseTrickMode, Round, mController.Level.Lv);
        ShowResult(new DataWinLoseTrickMode(Round, Record.roundBestTrickMode, isRecord));
    }

    /// <summary>Time goes on behind the result, where nobody shall be heard fighting, and nothing more be picked up.</summary>
    void ClearStage()
    {
        foreach (var fighter in (BaseCharacterController[])[.. listEnemies, .. listPets]) fighter.Object.Active = false;
        listEnemies.Clear();
        listPets.Clear();
        SmartPool.Instance.ReturnPoolAll();
    }

    // ---- the lucky wheel ----

    public override void OpenSpin()
    {
        if (isLockChange || isClaimSpin) return;
        Hud.OpenPanelSpin();
        AnalyticManager.LogClick("Spin_Trick");
    }

    /// <summary>Gold and soul so many times. The things are the player's already, so only further copies of them are due.</summary>
    void KeepStake(int times)
    {
        var copies =
            from kind in (TypeResources[])[TypeResources.Recipes, TypeResources.Materials]
            from thing in resourceAccessory.GetValueOrDefault(kind) ?? []
            select new Item(kind, thing.Key, Times(thing.Value, times - 1));
        new TrickStake { items = [.. copies, Item.Gold(Times(stakeGold, times)), Item.Soul(Times(stakeSoul, times))] }.Keep();
    }

    static int Times(int amount, int times) => (int)Math.Min((long)amount * times, int.MaxValue);

    /// <summary>The wheel has drawn this, and is going to show it.</summary>
    public void RewardSpin(int bonus)
    {
        isClaimSpin = true;
        KeepStake(bonus);
        (bonusGold, bonusSoul) = (Times(stakeGold, bonus - 1), Times(stakeSoul, bonus - 1));
        Hud.spinRewardController.Init(stakeGold, stakeSoul, bonus, true);
        AnalyticManager.LogEventUserBehaviour(FireBaseManager.EventSpinTrickModeResult, bonus);
    }

    public void UnLuckySpin()
    {
        (isClaimSpin, IsAddBonus) = (true, false);
        ResourcesCommon.Remove(TypeResourcesValue.Gold);
        ResourcesCommon.Remove(TypeResourcesValue.Soul);
        PendingPay.Forfeit();
        Hud.spinRewardController.Init(0, 0, 0, false);
        AnalyticManager.LogEventUserBehaviour(FireBaseManager.EventSpinTrickModeResult, 0);
    }

    /// <summary>From the wheel's prize back to the result, which tells of it now.</summary>
    public void SpinBackGameOver()
    {
        Hud.spinRewardController.Close();
        ((ControlUITrickModeWinLose)controlUI.controlUIWinLose!).ShowSpun(Hud.spinRewardController.Copies);
    }

    protected override void UpdateMode(long time)
    {
        if (!Hud.dialogSpin.IsOpen || Hud.dialogSpinReward.IsOpen) base.UpdateMode(time);
        else if (!Hud.controlSpinTrickMode.IsSpinning) Hud.ClosePanelSpin();
    }

    // ---- leaving ----

    /// <summary>A wheel that turns is waited for.</summary>
    public override void CheckEscape()
    {
        if (Hud.spinRewardController.IsOpened) SpinBackGameOver();
        else if (!Hud.controlSpinTrickMode.IsOpened) base.CheckEscape();
        else Hud.controlSpinTrickMode.GoBack();
    }

    public void CheckAddBonus()
    {
        if (IsAddBonus) PendingPay.PayAll();
        IsAddBonus = false;
    }

    /// <summary>Whoever wants to go home with what he has need not say that he does not gamble.</summary>
    public override void BackMenu() => BackMainMenu();

    public void BackMainMenu()
    {
        CheckAddBonus();
        base.BackMenu();
    }

    /// <summary>The usual key leads past the wheel, which cannot be had again.</summary>
    public override void ReplayGame()
    {
        if (!IsAddBonus || isClaimSpin || isLockChange || (stakeGold, stakeSoul, resourceAccessory.Count) is (0, 0, 0)) PlayAgain();
        else
            PopupManager.Instance.OpenNotification(
                Localize.GetLocalizedString("lucky_wheel"), Localize.GetLocalizedString("lucky_wheel_waits"), PlayAgain, true, null);

        void PlayAgain()
        {
            SceneManager.Instance.eventChangeScene = TypeEventScene.OpenTrickMode;
            BackMainMenu();
        }
    }
}
