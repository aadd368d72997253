namespace Tavro.Battle;

/// <summary>From the call to fight to the decision: the clock, and the loss of health that hurries both sides.</summary>
public partial class ManagerPVPMode
{
    const float AttackWeight = 40, DefenceWeight = 20;

    /// <summary>The share of health that hurrying leaves.</summary>
    const float LastShare = .01f;

    /// <summary>Less is not worth a word, which would round it up.</summary>
    const float LeastShown = .005f;

    /// <summary>So much room two heroes have side by side. In one place nobody could see who strikes, so both give way.</summary>
    const float Elbowroom = 1.1f, GivesWay = 1.5f;

    const float LeavesAfterWin = 3.8f, LeavesAfterLoss = 2.3f, FadeSeconds = .3f;

    /// <summary>The fight is decided, once and for all.</summary>
    [Live] public bool isGameFinished;

    [Live] public PlayerController stronger = null!, weaker = null!;

    RulesPVPData ruleStronger = null!, ruleWeaker = null!;

    public void PlayReadyFight()
    {
        controlUIReadyFight.onFinishAnim = StartBattle;
        controlUIReadyFight.PlayReadyFight();
    }

    public void StartBattle()
    {
        // One can give up before it has begun.
        if (isGameFinished) return;
        InitRulesPvp();
        StrengthOfHeroes();
        stronger.isControl = weaker.isControl = true;
        if (!GameManager.Instance.isTest)
        {
            CallEvery(UpdateHpWeaker, ruleWeaker.timeStepLostHp, ruleWeaker.timeStepLostHp);
            CallEvery(UpdateHpStronger, ruleStronger.timeStepLostHp, ruleStronger.timeStepLostHp);
        }
        CallEvery(TimeCountOver, 1, 1);
    }

    void KeepApart(PlayerController one, PlayerController other)
    {
        if (!StandsFirmly(one) || !StandsFirmly(other) || other.positionX - one.positionX is var gap && Math.Abs(gap) >= Elbowroom) return;
        var side = gap != 0 ? Math.Sign(gap) : one.flipChar ? -1 : 1;
        var step = Math.Min(GivesWay * Clock.StepLength, (Elbowroom - Math.Abs(gap)) / 2);
        GiveWay(one, -side * step);
        GiveWay(other, side * step);
    }

    static bool StandsFirmly(PlayerController hero) => hero is { isDead: false, inAir: false, inputHandler.isDash: false };

    static void GiveWay(PlayerController hero, float way)
    {
        if (ManagerStateCamera.Instance.IsOutOfGate(hero.positionX + way) == 0) hero.Position += Vector3.UnitX * way;
    }

    // ---- hurrying ----

    public void InitRulesPvp()
    {
        var rules = ObjectDataManager.Instance.managerPvpData.listRulesPvpData;
        (ruleStronger, ruleWeaker) = (rules[0], rules[1]);
    }

    public static float GetPointPlayer(PlayerController p) =>
        p.statPlayer.health.GetFinal() + p.statPlayer.physicalDamage.GetFinal() * AttackWeight + p.statPlayer.physicalDefense.GetFinal() * DefenceWeight;

    public bool IsPlayerStronger() => GetPointPlayer(mController) >= GetPointPlayer(eController!);

    public void StrengthOfHeroes() => (stronger, weaker) = IsPlayerStronger() ? (mController, eController!) : (eController!, mController);

    public void UpdateHpWeaker() => MinusHealth(weaker, ruleWeaker.valueLostHpFirst);

    public void UpdateHpStronger() => MinusHealth(stronger, ruleStronger.valueLostHpFirst);

    /// <summary>It never kills.</summary>
    public static void MinusHealth(PlayerController fighter, float share)
    {
        var health = fighter.statPlayer.health;
        var taken = Math.Min(ShareOf(fighter) - LastShare, share);
        if (fighter.IsInvincialTime || health.Hp <= 1 || taken <= 0) return;
        health.MinusPercent(taken);
        if (taken >= LeastShown) fighter.stat.ShowTimesShare(taken, fighter.posShowLostHp);
    }

    /// <summary>Not as its bar shows it, which rounds up.</summary>
    static float ShareOf(PlayerController fighter) => fighter.stat.health.Hp / fighter.stat.health.GetFinal();

    // ---- the clock ----

    public void TimeCountOver()
    {
        var left = TimeGameOver - ++TotalTimePlay;
        controlUIPVP.ShowTimeLeft(left);
        if (left > 0) return;
        Log.Info("TimeOver");
        TimeOver();
    }

    public void TimeOver() => GameOver(ShareOf(mController) > ShareOf(eController!));

    // ---- the decision ----

    /// <param name="isEnemy">It is the opponent who has lost.</param>
    public override void GameOver(bool isEnemy)
    {
        if (isGameFinished) return;
        (isGameFinished, isWinGame) = (true, isEnemy);
        CancelCalls(nameof(TimeCountOver));
        CancelCalls(nameof(UpdateHpWeaker));
        CancelCalls(nameof(UpdateHpStronger));
        foreach (var fighter in (PlayerController[])[mController, eController!])
        {
            fighter.FinishGamePlay();
            fighter.DisableTag();
        }
        var hasFallen = (isEnemy ? eController! : mController).isDead;
        controlUIPVP.ShowVerdict(hasFallen ? "hud_knock_out" : TotalTimePlay >= TimeGameOver ? "time_over" : "hud_given_up");
        // The result is seconds away, and the game may end before it.
        UpdateWinLose(isEnemy);
        Finish(isEnemy);
    }

    protected override IEnumerator<Wait> EffectFinishGame(bool isWin)
    {
        StartRoutine(base.EffectFinishGame(isWin));
        if (!isWin) eController!.Cheer();
        var leaves = Clock.GameTime + (isWin ? LeavesAfterWin : LeavesAfterLoss);
        yield return ResultOr(leaves - FadeSeconds);
        var figure = eController!.skeletonAnimation;
        eController.Object.TweenNumber(1, 0, FadeSeconds, alpha => figure.Alpha = alpha);
        yield return ResultOr(leaves);
        DismissOpponent();
    }

    /// <summary>A press may bring the result sooner, and time stands still behind it.</summary>
    Wait ResultOr(double time) => Wait.Until(() => canBackToMenu || Clock.GameTime >= time);

    /// <summary>Its companions go with it: they cannot think without their hero.</summary>
    void DismissOpponent()
    {
        foreach (var pet in listPets.OfType<PetController>().Where(pet => pet.playerController == eController).ToArray())
        {
            RemovePet(pet);
            pet.Object.Active = false;
        }
        RemoveEnemy(eController!);
        eController!.Object.Destroy();
        eController = null;
    }

    // ---- giving up ----

    public override void CheckEscape()
    {
        if (isFinishGame || controlUI.dialogSetting.IsOpen) base.CheckEscape();
        else OnClickGetLost();
    }

    public override void OnClickGetLost()
    {
        if (!isGameFinished) PopupManager.Instance.OpenNotification(UtilityGame.QuitPVP, () => GameOver(false));
    }

    public override void ReplayGame() => BackTo(TypeEventScene.OpenPVP);

    /// <summary>To the main menu, and on to this window unless its server is being repaired.</summary>
    protected void BackTo(TypeEventScene window)
    {
        if (ServerManager.isMaintain) BackMenu();
        else BackMenu(window);
    }
}
