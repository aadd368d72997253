namespace Tavro.BattleUI;

/// <summary>What every battle shows over the fight. The mode drives it; it decides nothing itself.</summary>
public abstract partial class ControlUIModeBase : Component
{
    /// <summary>The share of health below which the screen's edges beat like a heart.</summary>
    const float LowHealth = .25f;

    static readonly WorldSlot<ControlUIModeBase?> running = new();

    public ControlUILoading controlUILoading = null!;
    public Bar SliderHpPlayer = null!, SliderEXPPlayer = null!;
    public Label txtTime = null!, txtLevel = null!, txtCombo = null!, txtHits = null!;
    public EventCoinUIController? eventCoinUI;

    /// <summary>Says what the bar below the health is, or it is taken for the power that skills use up.</summary>
    public ToldOnce expNews = null!;

    public SceneObject bloodHurt = null!, lowHealth = null!, warningSpecial = null!;
    public UIAniamtionOnOff comboHit = new();
    public TouchControls lockMoveTouch = null!;
    public Sprite imgWind = null!;

    LabelLook? lastFont;
    int secondsShown = -1;

    /// <summary>Null outside a battle.</summary>
    public static ControlUIModeBase? controls => running.Value.IfAlive();

    /// <summary>Words over the fight that are there to be read.</summary>
    public virtual Widget? Headline => null;

    protected static ManagerModeBase Mode => ManagerModeBase.Instance;

    protected override void OnWake()
    {
        running.Value = this;
        foreach (var dialog in (UIAniamtionOnOff[])[dialogSetting, dialogWinLose, dialogFinishTutorialTryHero]) dialog.Hide();
    }

    protected override void OnStart()
    {
        lastFont = txtCombo.Look;
        this.RegisterListener(EventID.ChangeHP, (hero, health) => OnChangeHP((PlayerController)hero!, (Stat.PlayerHealth)health!));
        this.RegisterListener(EventID.SpawnEnemy, (_, enemy) => Announce((EnemyController)enemy!));
        this.RegisterListener(EventID.ComboHit, (_, total) => OnComboHited((int)total!));
    }

    void Announce(EnemyController enemy)
    {
        if (enemy.HasEntrance) ShowWarning(enemy);
    }

    /// <summary>Once, when the map and the hero exist.</summary>
    public abstract void UpdateUI();

    /// <summary>What the modes against waves of enemies begin with.</summary>
    protected void Uncover()
    {
        InitIcons();
        lockMoveTouch.Enabled = true;
        TurnOffLoading();
        LoadIconPlayerInGame();
    }

    public void TurnOnLoading() => controlUILoading.TurnOnLoading();

    public void TurnOffLoading() => controlUILoading.TurnOffLoading();

    // ---- bars and numbers ----

    public virtual void OnChangeHP(PlayerController p, Stat.PlayerHealth health)
    {
        var share = SliderHpPlayer.Value = health.GetPercent();
        lowHealth.Active = share is > 0 and < LowHealth && !Mode.isFinishGame;
    }

    public virtual void SetValueEXPProcess(float persent, bool isEnemy)
    {
        if (SliderEXPPlayer.Value > 0 && persent > SliderEXPPlayer.Value) expNews.Tell();
        SliderEXPPlayer.Value = persent;
    }

    public virtual void SetTextLevel(int val, bool isEnemy) => txtLevel.Text = val.ToString();

    public void SetEventCoin(int eventCoin) => eventCoinUI?.UpdateCoin(eventCoin);

    public void SetTimeOverState(int m, int s)
    {
        if (secondsShown == m * 60 + s) return;
        secondsShown = m * 60 + s;
        txtTime.Text = BattleTexts.Duration(secondsShown);
    }

    /// <summary>A warning goes away by its own clip.</summary>
    public virtual void ShowWarning(EnemyController e)
    {
        if (e is { isSpecial: true, isBoss: false }) warningSpecial.Active = true;
    }

    public void ShowWind() => imgWind.Object.Active = true;

    public void ChangeWind(bool isLeft) => imgWind.Flip = !isLeft;

    // ---- the combo ----

    public void OnComboHited(int total)
    {
        if (total < 1) CloseComboBox();
        else SetComboText(total);
    }

    public void OpenComboBox() => comboHit.bgLayer!.Active = comboHit.IsOpen = true;

    public void CloseComboBox() => comboHit.bgLayer!.Active = comboHit.IsOpen = false;

    public void SetComboText(int combo)
    {
        OpenComboBox();
        var records = GameCounter.Instance.allTimeCounterData;
        records.HighestCombo = Math.Max(records.HighestCombo, combo);
        txtCombo.Text = combo.ToString();
        txtCombo.Look = lastFont;
        txtHits.Text = Localize.GetLocalizedString(combo == 1 ? "hud_combo_first" : "hud_combo");
        txtCombo.Get<ClipPlayer>()?.Replay();
    }
}
