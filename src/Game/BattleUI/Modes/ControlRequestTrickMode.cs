namespace Tavro.BattleUI;

/// <summary>The way into the trick mode: the first runs of a day are free, and each further one costs more souls.</summary>
public sealed class ControlRequestTrickMode : ControlRequestEndless
{
    public Label lbFareValue = null!, freeRuns = null!;

    /// <summary>Runs today.</summary>
    [Live] public int numPlayed;

    static TrickModePlayCondition trickModePlayCondition => ObjectDataManager.Instance.trickModePlayCondition;

    /// <summary>The day is the device's; the count of an earlier one is forgotten.</summary>
    public static int CountPlaysToday() =>
        Hero.timePlayTrickMode?.IsSameDay(UtilityGame.TimeDeviceNow) == true ? Hero.countPlayTrickMode : Hero.countPlayTrickMode = 0;

    public static int PriceAfter(int plays) => plays < trickModePlayCondition.freeTicket ? 0 : trickModePlayCondition.soulRatioTicket * (plays + 1);

    public override void ClickStart()
    {
        var plays = CountPlaysToday();
        Prepare(trickModePlayCondition.staminaCost, PriceAfter(plays), plays);
    }

    public override void SetInfoRequest(int vstamina, int vsoul, int numPlayed)
    {
        base.SetInfoRequest(vstamina, vsoul, numPlayed);
        (soul, this.numPlayed) = (vsoul, numPlayed);
        lbFareValue.Text = numPlayed == 0 ? Localize.GetLocalizedString("free") : numPlayed < trickModePlayCondition.freeTicket ? "0" : soul.ToString();
        lbFareValue.Ink = soul == 0 ? BattleTexts.InkOfTurns(1) : null;
        var left = Math.Max(trickModePlayCondition.freeTicket - numPlayed, 0);
        // The price of a later free run is a bare number.
        freeRuns.Text = (left > 0 ? "[8DD070]" : "") + UtilityGame.Text("free_runs_left", left);
    }

    public override void ShowDay()
    {
        var plays = CountPlaysToday();
        SetInfoRequest(stamina, PriceAfter(plays), plays);
        base.ShowDay();
    }

    public override void CalculatorAblePlay()
    {
        AllowSkip(Hero.skipRoundTrickMode >= 1);
        ShowBest(Hero.skipRoundTrickMode.ToString(), Hero.skipGoldTrickMode, Hero.skipExpTrickMode);
    }

    public override void PlayGame()
    {
        if (isClickedStart) return;
        DataSceneManager.Instance.isSkipTrickMode = false;
        StartGameTrickModeRequest(stamina, soul);
    }

    /// <summary>The large button names the stamina alone, and answers a hasty Enter.</summary>
    public void StartGameTrickModeRequest(int valStamina, int valSoul)
    {
        var price = Item.Soul(valSoul);
        if (!Costs.IsDear(price) || !ResourcesUtil.Instance.CheckResource(price)) RequestStart(valStamina, valSoul);
        else
            PopupManager.Instance.OpenNotification(
                Costs.Question("chest_ask", Localize.GetLocalizedString("title_trick_door"), price), () => RequestStart(valStamina, valSoul), true);
    }

    public override void PlaySkipGame()
    {
        DataSceneManager.Instance.isSkipTrickMode = true;
        StartGame();
    }

    protected override void Enter(bool[] powerUps)
    {
        Hero.isPlayedTrickMode = true;
        ResourcesUtil.Instance.SubResource(TypeResources.Resources, (int)TypeResourcesValue.Soul, soul, true);
        // In the first second after midnight, yesterday's runs must not count on.
        CountPlaysToday();
        GameManager.Instance.UpdatePlayTrickMode(1);
        MapLevelManager.Instance.StartTrickMode(powerUps);
    }

    public void SkipButtonOnClick() => Manager?.OpenPopupAndCloseParent(TypeWindowInMainMenu.SkipTrickMode);

    public void OpenNoticeSkip() => ExplainSkip(UtilityGame.Format(Localize.GetLocalizedString("skip_trick_mode"), ControlUISkipTrickMode.RoundsOfTicket));
}
