namespace Tavro.BattleUI;

/// <summary>Lets an endless battle begin where the best run ended. It takes the tickets; the battle's own price is taken by its request.</summary>
public abstract class ControlUISkipRun : ControlUISkipBase
{
    const int LeastStamina = 20;

    public Label txtSubSoul = null!;

    /// <summary>What must be in hand.</summary>
    public int soulRequire;

    [Live] public int staminaRequire, skipRequire;

    protected static DataPlayer Hero => GameManager.Instance.currentDataPlayer;

    protected abstract ControlRequestEndless Request { get; }

    /// <summary>Spending stops at nothing, so less than the request is going to take would do otherwise.</summary>
    protected int StaminaOfRequest => Math.Max(LeastStamina, Request.stamina);

    /// <summary>Whoever has paid gets the battle.</summary>
    public override bool CanClose => !Request.isClickedStart;

    protected void ShowRun(int tickets, int gold, long exp, int soul, int stamina)
    {
        (skipRequire, soulRequire, staminaRequire) = (tickets, soul, stamina);
        txtGold.Text = BattleTexts.Gain(gold);
        txtEXP.Text = "+" + UtilityGame.ConvertKMT((float)exp);
        txtStamina.Text = $"{UtilityGame.StaminaSymbol}-{stamina}";
        txtSubSoul.Text = soul < 1 ? "" : $"{UtilityGame.SoulSymbol}-{soul}";
        txtSkip.Text = $"{UtilityGame.SkipSymbol}-{tickets}";
    }

    protected override void ShowCosts()
    {
        Costs.Show(txtSkip, TypeResourcesValue.Skip, skipRequire);
        Costs.Show(txtSubSoul, TypeResourcesValue.Soul, soulRequire);
        Costs.Show(txtStamina, TypeResourcesValue.Stamina, staminaRequire);
    }

    public void OnClickSkip()
    {
        if (Request.isClickedStart || !Menu.CheckOrTell(TypeTabShop.Skip, skipRequire) || !Menu.CheckOrTell(TypeTabShop.Soul, soulRequire)) return;
        if (Menu.CheckOrTell(TypeTabShop.Stamina, staminaRequire)) this.IfLootFits(SkipExecute);
        else SoundManager.Instance.PlayAudioSE(TypeSoundSE.SkipBattle);
    }

    public void SkipExecute()
    {
        if (Request.isClickedStart) return;
        UpdateEffect();
        GameManager.Instance.Together(() =>
        {
            GameManager.Instance.questManager.AddValueToQuest(QuestType.UseSkip, 1);
            SpendTickets(skipRequire);
            Request.PlaySkipGame();
        });
    }

    public void UpdateEffect()
    {
        foreach (var cost in (Label[])[txtStamina, txtSubSoul, txtSkip]) ClaimEffect(cost);
    }
}

public sealed class ControlUISkipSurvival : ControlUISkipRun
{
    const int SecondsOfTicket = 600;

    public Label txtTime = null!;

    protected override ControlRequestEndless Request => Menu.controlRequestServival!;

    public override void OpenPanelOnly()
    {
        UpdateSkipBattleInfoSurvival();
        base.OpenPanelOnly();
    }

    public void UpdateSkipBattleInfoSurvival() => SetValueDialog(Hero.skipTime, Hero.skipGold, Hero.skipExp, soulRequire, StaminaOfRequest);

    public void SetValueDialog(int timeOver, int vGold, long vExp, int soulRequire, int staminaRequire)
    {
        txtTime.Text = BattleTexts.Duration(timeOver);
        ShowRun((timeOver + SecondsOfTicket - 1) / SecondsOfTicket, vGold, vExp, soulRequire, staminaRequire);
    }

    /// <summary>Changes what must be in hand, and nothing that is shown.</summary>
    public void UpdateInfor(int soulRequire, int staminaRequire) => (this.soulRequire, this.staminaRequire) = (soulRequire, staminaRequire);
}

public sealed class ControlUISkipTrickMode : ControlUISkipRun, IShowsDay
{
    public const int RoundsOfTicket = 10;

    public Label txtRound = null!;

    protected override ControlRequestEndless Request => Menu.controlRequestTrickMode!;

    public override void OpenPanelOnly()
    {
        ShowDay();
        base.OpenPanelOnly();
    }

    public void ShowDay()
    {
        Request.ShowDay();
        UpdateSkipBattleInfo();
    }

    public void UpdateSkipBattleInfo() =>
        SetValueDialog(Hero.skipRoundTrickMode, Hero.skipGoldTrickMode, Hero.skipExpTrickMode, Request.soul, StaminaOfRequest);

    public void SetValueDialog(int round, int vGold, long vExp, int soulRequire, int staminaRequire)
    {
        txtRound.Text = round.ToString();
        ShowRun(round / RoundsOfTicket + 1, vGold, vExp, soulRequire, staminaRequire);
    }
}
