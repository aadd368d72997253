namespace Tavro.BattleUI;

/// <summary>The HUD of a survival run: how many enemies stand, against the number that ends it.</summary>
public sealed class ControlUISurvival : ControlUIModeBase
{
    /// <summary>The mode counts an enemy in or out after it has been told of.</summary>
    const float CountAfter = .5f;

    /// <summary>The share of the limit from which on the bar warns.</summary>
    const float Alarming = .8f;

    public Bar SliderCountEnemies = null!;
    public Label txtCountEnemies = null!, txtLimit = null!;
    public SceneObject danger = null!;
    public RankingSurvivalIn rankingSurvival = null!;
    public int enemyOverNumber = 75;

    int countShown = -1;

    protected override void OnStart()
    {
        enemyOverNumber = ObjectDataManager.Instance.dataSurvivalMechanic.enemyOverNumber;
        txtLimit.Text = UtilityGame.Format(Localize.GetLocalizedString("hud_survival_limit"), enemyOverNumber);
        base.OnStart();
        this.RegisterListener(EventID.SpawnEnemy, (_, _) => SetCountEnemies());
        this.RegisterListener(EventID.KillEnemy, (_, _) => SetCountEnemies());
        SetCountEnemies();
    }

    public override void UpdateUI()
    {
        Uncover();
        if (GameManager.Instance.IsActiveAutoMode) EnableAutoMode();
    }

    public override void SetValueWinLose(DataWinLose data) => FillResult(data);

    public void SetCountEnemies() => CallLater(ShowCount, CountAfter);

    void ShowCount()
    {
        SetValueCountEnemiesProcess((float)Mode.CountEnemiesInMap / enemyOverNumber);
        SetValueLableCountEnemies(Mode.CountEnemiesInMap);
    }

    public void SetValueCountEnemiesProcess(float persent) => (SliderCountEnemies.Value, danger.Active) = (persent, persent >= Alarming);

    public void SetValueLableCountEnemies(int value)
    {
        if (value != countShown) txtCountEnemies.Text = $"{value} {Localize.GetLocalizedString(value == 1 ? "string_monster" : "string_monsters")}";
        countShown = value;
    }
}
