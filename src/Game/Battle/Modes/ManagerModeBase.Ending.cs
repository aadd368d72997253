namespace Tavro.Battle;

/// <summary>From the last blow to the way out.</summary>
public abstract partial class ManagerModeBase
{
    const float SlowMotion = .2f, SlowSeconds = .5f, PauseAfterWin = 4, PauseAfterLoss = 2;

    /// <summary>By then the loot has reached the hero, and whoever has seen him cheer a hundred times may go on.</summary>
    const float ShortestCheer = 1.2f;

    const int SoulForAdvert = 5;

    /// <summary>The ending has begun.</summary>
    [Live] public bool isFinishGame;

    /// <summary>The ending is over.</summary>
    [Live] public bool canBackToMenu;

    /// <summary>The way to another scene has begun.</summary>
    [Live] public bool isLockChange;

    /// <summary>The battle is paid for, one way or the other. Nothing more is gathered, though time may go on behind the result.</summary>
    protected bool isSettled;

    [Live] public bool isWinGame;
    [Live] public bool isShowedRate;
    [Live] public TypeGameOver typeGameOver;

    /// <summary>The part of <see cref="TotalTimePlay"/> that auto-play's time has paid for already.</summary>
    protected int secondsCharged;

    protected int SecondsDue => TotalTimePlay - secondsCharged;

    /// <summary>What the clock of the battle says.</summary>
    protected virtual int SecondsShown => TotalTimePlay;

    public bool IsCanShowAds => !GameManager.Instance.removeAds && GameManager.Instance.remoteConfigvalue?.EnableIntensityAds() == true;

    /// <summary>In game time; a clock that stands still through the ending has no last second.</summary>
    double resultDue, lastSecond = double.MaxValue;

    /// <summary>What the battle would pay if it were settled now; null where it is settled as it is decided, or pays nothing.</summary>
    protected virtual PendingPay? Outcome => null;

    protected void ShowTime()
    {
        controlUI.SetTimeOverState(SecondsShown / 60, SecondsShown % 60);
        controlUI.ShowAutoRemainingTime(SecondsDue);
    }

    // ---- the ending ----

    public virtual void CheckToWin() => Finish(true);

    public virtual void GameOver(bool isEnemy)
    {
        mController.FinishGamePlay();
        Finish(false);
    }

    /// <summary>Begins the ending, or begins it anew.</summary>
    protected void Finish(bool isWin)
    {
        StopRoutines();
        StartRoutine(EffectFinishGame(isWin));
        resultDue = Clock.GameTime + SlowSeconds + (isWin ? SecondsOfFarewell + PauseAfterWin : PauseAfterLoss);
        GameManager.Instance.InOneSave(KeepOutcome);
    }

    /// <summary>For a clock that goes on until the result.</summary>
    protected void CountSecond()
    {
        TotalTimePlay++;
        lastSecond = Clock.GameTime;
    }

    protected void StopClock() => lastSecond = double.MaxValue;

    /// <summary>The result is seconds away, and the game may end before it. What is kept has the time that the result would show.</summary>
    protected void KeepOutcome()
    {
        if (isSettled || GameManager.Instance.isTryingHero) return;
        var left = (int)Math.Max(resultDue - lastSecond, 0);
        TotalTimePlay += left;
        var outcome = Outcome;
        TotalTimePlay -= left;
        if (outcome is null) return;
        GameManager.Instance.SavedWithThisFrame(() =>
        {
            SubAutoTime();
            SaveDataPlayerInGamePlay();
            PendingPay.Forfeit(); // A loss may yet become a win.
            outcome.Keep();
        });
    }

    protected virtual IEnumerator<Wait> EffectFinishGame(bool isWin)
    {
        PopupManager.Instance.CloseAllPopups();
        controlUI.CloseSetting();
        controlUI.lockMoveTouch.Enabled = controlUI.lowHealth.Active = false;
        isFinishGame = true;
        UtilityGame.SetTimeScale(SlowMotion);
        var hasWon = isWin || IsCleared; // A trial that is won goes the way of a loss.
        ManagerStateCamera.Instance?.ComeNear(hasWon);
        if (hasWon) StartRoutine(FetchPickups(SlowSeconds));
        // The first half may still be meant for the enemy who has just fallen.
        yield return Wait.Seconds(SlowSeconds / 2);
        var (begun, isHurried) = (Clock.GameTime, false);
        while (Clock.GameTime < begun + SlowSeconds / 2) yield return Watch();

        UtilityGame.SetTimeScale(1);
        controlUI.lockMoveTouch.Enabled = true;
        if (isWin && SecondsOfFarewell is > 0 and var farewell)
        {
            (begun, isHurried) = (Clock.GameTime, false);
            while (Clock.GameTime < begun + (isHurried ? ShortestCheer : farewell)) yield return Watch();
            isHurried = false; // Whoever has read that has not seen the rest yet.
        }
        var pause = isWin ? PauseAfterWin : PauseAfterLoss;
        // The music rests until the result has brought its own; if there is none, as for who may rise again, it comes back.
        SoundManager.Instance.PlayFanfare(hasWon ? TypeSoundSE.Victory : TypeSoundSE.Defeat, pause + 1);
        if (hasWon) Celebrate();
        ManagerStateCamera.Instance?.ComeNear(false);
        begun = Clock.GameTime;
        while (Clock.GameTime < begun + (isHurried ? ShortestCheer : pause)) yield return Watch();

        if (isWin) WinGame();
        else LoseGame();
        mController.FinishGamePlay();
        canBackToMenu = true;

        Wait Watch()
        {
            isHurried |= hasWon && IsPressingOn;
            return Wait.Frame;
        }
    }

    /// <summary>Before anybody cheers, for what the last enemy has to say.</summary>
    protected virtual float SecondsOfFarewell => 0;

    /// <summary>Between the last blow of a won battle and its result.</summary>
    protected virtual void Celebrate() => mController.Cheer();

    /// <summary>What lies about when this frame is over, also what the last enemy has left, is the hero's and comes to him after so many seconds.</summary>
    protected IEnumerator<Wait> FetchPickups(float after)
    {
        yield return Wait.FrameEnd;
        foreach (var pickup in World.Scene.GetAll<Pickup>()) pickup.FlyTo(mController, after);
    }

    static bool IsPressingOn => Input.Current.IsPressed(Key.Enter) || Input.Current.IsPressed(Key.Space)
        || Input.Current.Pointers.Any(static pointer => pointer.Pressed);

    public virtual void WinGame() => SubAutoTime();

    public virtual void LoseGame() => SubAutoTime();

    public virtual void SubAutoTime()
    {
        var resources = ResourcesUtil.Instance;
        resources.TotalTimeAuto = Math.Max(resources.TotalTimeAuto - SecondsDue, 0);
        secondsCharged = TotalTimePlay;
    }

    public virtual void ShowAdmod()
    {
        if (!IsCanShowAds || !AdsManager.Instance.ShowAdmod()) return;
        PopupManager.Instance.isNotiReceiveSoulAds = true;
        Pay(TypeResourcesValue.Soul, SoulForAdvert);
    }

    /// <summary>Who has not rated the game is asked after the fourth and the last stage, whichever the map.</summary>
    public void ShowRate(int stageId, int mapId)
    {
        isShowedRate = !Preferences.HasKey(UtilityGame.RatedGame) && stageId is 3 or UtilityGame.MAX_STAGE_ID;
        if (isShowedRate) GameManager.Instance.isShowRate = true;
    }

    // ---- the buttons of the dialogs ----

    public abstract void ReplayGame();

    /// <summary>What the button for it takes. One that leads to a window takes nothing: the window says what it asks.</summary>
    public virtual IEnumerable<Item> PriceOfReplay => [];

    public virtual void RevivePlayer() { }

    public virtual void ReviveVideo() { }

    public virtual void NoRevive() { }

    public virtual void OpenSpin() { }

    public virtual void OpenStronger() { }

    /// <summary>The text that tells what giving up costs, where it costs more than one stage.</summary>
    protected virtual string? SurrenderQuestion => null;

    protected virtual void GiveUp() => BackMenu();

    /// <summary>The white flag of the pause dialog. What cannot be had again at once shall not be lost by a slip of the finger.</summary>
    public virtual void OnClickGetLost()
    {
        if (SurrenderQuestion is not { } question)
        {
            GiveUp();
            return;
        }
        if (isFinishGame) return;
        controlUI.CloseSetting();
        UtilityGame.PauseGame();
        PopupManager.Instance.OpenNotification(
            Localize.GetLocalizedString("surrender"), Localize.GetLocalizedString(question), GiveUp, true, UtilityGame.UnPauseGame);
    }

    public virtual void OnClickGift()
    {
        if (!isLockChange) controlUI.controlUIBonus.Open();
    }

    protected void OfferGift(List<ItemRangeAndRate> offer)
    {
        if (isLockChange) return;
        var gift = controlUI.controlUIBonus;
        gift.Open();
        gift.Init(offer);
        gift.closeBonus = () =>
        {
            var button = controlUI.controlUIWinLose!.btnGift!;
            button.UsableIf(false, "why_gift_gone");
            button.GetInChildren<ClipPlayer>()?.Jump(toEnd: false); // Its picture beckons no more.
        };
    }

    public virtual void CheckEscape()
    {
        if (!isFinishGame) controlUI.BackWindow();
        else if (controlUI.controlUIBonus.IsOpened) controlUI.controlUIBonus.PutAside();
        else if (canBackToMenu) BackMenu();
    }

    /// <summary>Who leaves before the end keeps the experience and loses the loot.</summary>
    public virtual void BackMenu()
    {
        if (isLockChange) return;
        Click();
        isLockChange = true;
        if (!isFinishGame) SubAutoTime();
        SceneManager.Instance.LoadScence(NameScene.mainMenu, true);
        mController.autoController.RemoveAI();
        SaveDataPlayerInGamePlay();
        controlUI.TurnOnLoading();
    }

    /// <summary>The main menu opens on this window.</summary>
    protected void BackMenu(TypeEventScene window)
    {
        SceneManager.Instance.eventChangeScene = window;
        BackMenu();
    }

    /// <summary>The same battle from its beginning, with the hero as it is now and without power-ups.</summary>
    protected void Replay(NameScene scene)
    {
        SubAutoTime();
        dataPowerUp?.Clear();
        SaveDataPlayerInGamePlay();
        DataSceneManager.Instance.dataPlayer = GameManager.Instance.GetDataPlayerInGamePlay();
        Leave(scene);
    }

    protected void Leave(NameScene to)
    {
        isLockChange = true;
        SceneManager.Instance.LoadScence(to, true);
        controlUI.TurnOnLoading();
    }
}
