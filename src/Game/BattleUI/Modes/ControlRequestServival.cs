/*
 * Shows the survival turns that are left today, sells more of them, and starts a run that is
 * either fought or skipped. CalculatorAblePlay redraws turns, price, best run and both buttons.
 * PlayGame and PlaySkipGame set ManagerSurvivalMode.isUsedSkip and end in the inherited StartGame,
 * the former by way of RequestStart and its checks. StartGame takes the stamina and calls Enter,
 * which counts the turn and starts the mode.
 */
namespace Tavro.BattleUI;

/// <summary>The way into survival, which has three turns a day and sells members some more.</summary>
public sealed class ControlRequestServival : ControlRequestEndless
{
    const int FreeTurns = ManagerFeatureMain.NUMBER_TURN_FREE_SURVIVAL;

    public Button buttonPlay = null!;
    public Label numberTurnRemaining = null!, turnPrice = null!;

    /// <summary>Draws the eye to the price of a turn while only that leads on.</summary>
    public SceneObject onlyWay = null!;

    static SurvivalPlayCondition survivalPlayCondition => ObjectDataManager.Instance.survivalPlayCondition;
    static PremiumUserData Membership => ObjectDataManager.Instance.premiumUserDatas[(int)GameCounter.Instance.LastPremiumUser];
    /// <summary>
    /// Falls below zero when more was bought than the present membership allows, say 5 at a limit
    /// of 3, so callers compare by less or greater and not with zero alone.
    /// </summary>
    static int TurnsForSale => Membership.turnSurvivalBuy - Hero.turnSurvivalBuy;
    /// <summary>
    /// With three free turns, 2 bought and 4 played, 2 - 4 + 3 leaves 1.
    /// </summary>
    public static int TurnsLeft => Hero.turnSurvivalBuy - Hero.turnSurvivalWasPlay + FreeTurns;

    public override void ClickStart() => Prepare(survivalPlayCondition.staminaCost, 0, 0);

    // ---- turns ----

    public override void CalculatorAblePlay()
    {
        var hindrance = BattleTexts.HindranceOfTurns(TurnsLeft);
        AllowSkip(Hero.skipTime >= 1);
        buttonPlay.UsableUnless(hindrance);
        // AllowSkip has just set this button by whether there is a run to skip, so it must come
        // first. A lack of turns then overrides it, and without one the earlier reason stands.
        if (hindrance is not null) btnSkipBattle!.UsableUnless(hindrance);
        FillTurn();
        onlyWay.Active = TurnsLeft < 1 && TurnsForSale > 0;
        turnPrice.Text = Membership.turnSurvivalPrice.ToString();
        ShowBest(BattleTexts.Best(Hero.skipTime), Hero.skipGold, Hero.skipExp);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        Costs.Show(turnPrice, TypeResourcesValue.Soul, Membership.turnSurvivalPrice, TurnsForSale < 1);
    }

    public void FillTurn() => ShowTurns(numberTurnRemaining);

    public static void ShowTurns(Label label) => (label.Text, label.Ink) = ($"{TurnsLeft}/{FreeTurns}", BattleTexts.InkOfTurns(TurnsLeft));

    public void ClickBuyTurnSurvival() => Menu.OfferTurns(TurnsForSale, Membership.turnSurvivalPrice, count =>
    {
        Hero.turnSurvivalBuy += count;
        GameManager.Instance.SaveDataPlayer();
        CalculatorAblePlay();
    });

    // ---- playing ----

    public override void PlayGame()
    {
        if (isClickedStart) return;
        ManagerSurvivalMode.isUsedSkip = false;
        StartGameSurvivalRequest(stamina, 0);
    }

    public void StartGameSurvivalRequest(int valStamina, int valSoul) => RequestStart(valStamina, valSoul);

    /// <summary>
    /// The flag and the run's yield are handed over before StartGame, since Enter chooses the event
    /// to log by the flag. Gold or experience below zero counts as 0.
    /// </summary>
    public override void PlaySkipGame()
    {
        (ManagerSurvivalMode.isUsedSkip, ManagerSurvivalMode.skipTime, ManagerSurvivalMode.skipSoul) = (true, Hero.skipTime, 0);
        (ManagerSurvivalMode.skipGold, ManagerSurvivalMode.skipExp) = (Math.Max(Hero.skipGold, 0), Math.Max(Hero.skipExp, 0));
        StartGame();
    }

    protected override void Enter(bool[] powerUps)
    {
        if (ManagerSurvivalMode.isUsedSkip) AnalyticManager.LogEventUserBehaviour(FireBaseManager.EventPlaySurvivalSkip, Hero.skipTime / 60);
        else AnalyticManager.LogEventUserBehaviour(FireBaseManager.EventPlaySurvivalNormal);
        Hero.turnSurvivalWasPlay++;
        GameManager.Instance.UpdatePlaySurvival();
        MapLevelManager.Instance.StartSurvival(powerUps);
        // Names the chosen power-ups by their place counted from 1: true, false, true is logged as
        // "1.True3.True".
        AnalyticManager.LogEventUserBehaviour(FireBaseManager.EventSurvivalPowerUpUse,
            string.Concat(powerUps.Select(static (isOn, index) => isOn ? $"{index + 1}.True" : "")));
    }

    public void SkipButtonOnClick() => Manager?.OpenPopupAndCloseParent(TypeWindowInMainMenu.SkipSurvival);

    public void OpenNoticeSkipSurvival() => ExplainSkip(Localize.GetLocalizedString("notification_skipsurvival"));
}
