namespace Tavro.Battle;

/// <summary>A run on one field that cannot be won: its clock counts upwards, its enemies leave soul, and a later run may go on where it ended.</summary>
public abstract class EndlessMode : ManagerModeBase
{
    /// <summary>A member of <see cref="TypeLevelMap"/>, or 0 until the run has set one.</summary>
    [Live] public int difficult;

    protected abstract TypeMode Mode { get; }

    /// <summary>The chance that a beaten enemy leaves a soul.</summary>
    protected abstract float RateDropSoul { get; }

    /// <summary>What a video may bring, grown with the run.</summary>
    protected abstract IEnumerable<ItemRangeAndRate> Gifts { get; }

    protected static ObjectDataManager Design => ObjectDataManager.Instance;

    protected static DataPlayer Record => GameManager.Instance.currentDataPlayer;

    public override int GetDifficultId() => difficult;

    protected override void OnWake()
    {
        ModeManager.Instance.CurrentModePlay = Mode;
        typeGameOver = TypeGameOver.HealthOver;
        base.OnWake();
        secondsCharged = TotalTimePlay;
    }

    protected override void LoadSceneData()
    {
        var handOver = DataSceneManager.Instance;
        SetRatioResources(handOver.ratioGold, handOver.ratioExp);
        (rateDropEventCoin, dataPowerUp) = (handOver.rateDropEventCoin, handOver.dataPowerUp);
        handOver.SetDataPlayer();
        dataHero = handOver.dataPlayer!;
    }

    protected override void InitPlayer()
    {
        base.InitPlayer();
        mController.Position = ManagerMapBase.Instance.posStartPlayer.Position;
        mController.autoController.CheckAutoPlayer();
        mController.GamePlayStart();
    }

    public override void UpdateUI()
    {
        SetAutoStateMode();
        controlUI.UpdateUI();
    }

    protected override void OnStart()
    {
        base.OnStart();
        UtilityGame.UnPauseGame();
        ManagerMapBase.Instance.SetPosCamera();
        this.RegisterListener(EventID.KillEnemy, (_, enemy) => DropSoul((EnemyController)enemy!));
    }

    /// <summary>The experience of the run that is continued; the hero's own bonus is in it already.</summary>
    public void InitAddExpToPlayer(int valueExp)
    {
        mController.Level.ModifyExp(valueExp);
        SetEXPPlayer(mController.Level.GetPercentExp(), false);
        getEXP = valueExp;
    }

    public override void DropSoul(EnemyController enemy)
    {
        if (RateDropSoul > RandNumber.Random01()) base.DropSoul(enemy);
    }

    protected static DataGameDifficult DifficultyRow(int row)
    {
        if (Design.listDataGameDifficult.ElementAtOrDefault(row) is { } found) return found;
        Log.Error($"Data null: the table of difficulties has no row {row}");
        return new DataGameDifficult();
    }

    // ---- the end ----

    protected void ShowResult(DataWinLose result)
    {
        controlUI.SetValueWinLose(result);
        controlUI.OpenWinLoseDialog();
        GameManager.Instance.CheckLevelUp(null);
        ShowAdmod();
    }

    public override void OnClickGift() => OfferGift([.. Gifts]);

    protected static ItemRangeAndRate Grown(CSVDataTrickModeVideoReward gift, int steps)
    {
        var range = gift.value + gift.valueIncrease * steps;
        return new(new ItemRange { type = gift.prize, id = gift.id, valueRange = new ValueDuo((int)range.X, (int)range.Y) }, gift.rate);
    }
}
