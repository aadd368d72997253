namespace Tavro.BattleUI;

/// <summary>The last window before a battle without an end: power-ups to take along, and a best run to go on from.</summary>
public abstract class ControlRequestEndless : ControlRequestMapBase, IShowsDay
{
    const int HintSpacing = 80;

    /// <summary>How far the best run came, and what it brought.</summary>
    public Label best = null!, bestGold = null!, bestExp = null!;

    /// <summary>That of the best run, and what stands in its place before there is one.</summary>
    public SceneObject bestRun = null!, firstRun = null!;

    /// <summary>What the prepared battle costs beside stamina.</summary>
    [Live] public int soul;

    /// <summary>Whoever has paid gets the battle.</summary>
    public override bool CanClose => !isClickedStart;

    protected static DataPlayer Hero => GameManager.Instance.currentDataPlayer;

    /// <summary>Prepares a battle; the window is opened afterwards.</summary>
    public abstract void ClickStart();

    public abstract void CalculatorAblePlay();

    /// <summary>The skip's dialog has checked all that is needed, and taken its tickets.</summary>
    public abstract void PlaySkipGame();

    /// <summary>Takes what the mode asks beside stamina, and leaves for its scene.</summary>
    protected abstract void Enter(bool[] powerUps);

    public override void OpenPanelOnly()
    {
        base.OpenPanelOnly();
        ShowDay();
    }

    public virtual void ShowDay() => CalculatorAblePlay();

    protected void Prepare(int staminaCost, int soulCost, int played)
    {
        SoundManager.Instance.PlayAudioSE(TypeSoundSE.ClickButton);
        SetInfoRequest(staminaCost, soulCost, played);
        SetInfoPowerUp();
    }

    public override void SetInfoRequest(int vstamina, int vsoul, int numPlayed) => txtNumStatmina?.Text = (-(stamina = vstamina)).ToString();

    public override void SetInfoPowerUp()
    {
        var maps = MapLevelManager.Instance;
        boxPowerUp!.UpdateInfoListPowerUp(maps.mapProcessing * UtilityGame.MAX_STAGE_IN_MAP + maps.stageProcessing);
    }

    protected void ShowBest(string reached, int gold, int exp) =>
        (best.Text, bestGold.Text, bestExp.Text) = (reached, UtilityGame.ConvertKMT(Math.Max(gold, 0)), UtilityGame.ConvertKMT(Math.Max(exp, 0)));

    protected void AllowSkip(bool hasRun)
    {
        btnSkipBattle!.UsableIf(hasRun, "why_no_run");
        notiSkip!.Active = firstRun.Active = !hasRun;
        bestRun.Active = hasRun;
    }

    protected static void ExplainSkip(string text) => Menu.OpenInfoPopup(Localize.GetLocalizedString("notification_skip_battle_info"), text, HintSpacing);

    /// <summary>Starts if the player can pay; a full bag is asked about first.</summary>
    protected void RequestStart(int valStamina, int valSoul)
    {
        if (!Menu.CheckOrTell(TypeTabShop.Stamina, valStamina) || !Menu.CheckOrTell(TypeTabShop.Soul, valSoul)) return;
        if (GameManager.Instance.dataPlayerCreated.Inventory.IsDropInGame) StartGame();
        else this.PostEvent(EventID.ShowFullSlotPopup, new FullSlotOutbound { callBackPlay = StartGame, typeSlot = TypeResources.Materials });
    }

    public override void StartGame()
    {
        if (isClickedStart) return;
        SoundManager.Instance.PlayAudioSE(TypeSoundSE.StartGame);
        GameManager.Instance.Together(() =>
        {
            GameManager.Instance.SubStatmina(stamina);
            Enter(boxPowerUp!.GetListPowerUp());
        });
        isClickedStart = true;
        Menu.TurnOnLoading();
    }
}
