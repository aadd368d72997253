namespace Tavro.BattleUI;

/// <summary>Offers to fight on for soul. There is no button for a video, since no mode revives for one.</summary>
public sealed class ControlUIContinue : BattlePanel
{
    /// <summary>Whoever still strikes when he falls, or has just pressed the button that lay here before, shall not pay by it.</summary>
    const float Pause = .5f;

    public Label title = null!, notification = null!, txtGem = null!;
    public Button btnGem = null!;
    public Arranger grid = null!;
    public Counter purse = null!;

    /// <summary>Before he pays, too: to get up helps little against what he did not see.</summary>
    public CulpritWinLose culprit = null!;

    /// <summary>How near he was: whoever pays shall know whether a blow is missing or half a fight.</summary>
    public Label left = null!;

    [Live] public int gem;

    /// <param name="noti">Has places for the price, its symbol and the seconds that it buys.</param>
    /// <param name="continueByGem">Whether soul is taken.</param>
    /// <param name="continueByVideo">Changes nothing.</param>
    /// <param name="gem">The price.</param>
    public void Init(string noti, bool continueByGem, bool continueByVideo, int gem)
    {
        this.gem = gem;
        title.Text = Localize.GetLocalizedString(Mode.typeGameOver == TypeGameOver.TimeOver ? "time_over" : "game_over");
        notification.Text = UtilityGame.Format(noti, gem, UtilityGame.SoulSymbol, ObjectDataManager.Instance.dataReviveValue.timeOverTimeRevive);
        culprit.Show(Mode.Culprit);
        left.Text = Left;
        btnGem.Object.Active = continueByGem;
        txtGem.Text = $"{gem} {UtilityGame.SoulSymbol}";
        Costs.Show(txtGem, Item.Soul(gem));
        purse.Jump(ResourcesUtil.Instance.GetResourceSoul());
        grid.Reposition();
        btnGem.Usable = false;
        CallLaterInRealTime(Wake, Pause);
    }

    static string Left
    {
        get
        {
            var boss = Mode.listEnemies.OfType<EnemyController>()
                .FirstOrDefault(static enemy => enemy is { isBoss: true, IsPassingBoss: false, isDead: false });
            return boss is not null ? UtilityGame.Text("boss_left", ObjectDataManager.Instance.GetEnemyNameById(boss.id), Math.Ceiling(boss.HealthLeft * 100))
                : Mode is StageMode stage ? UtilityGame.Text("enemies_left", stage.TotalEnemyRemaining)
                : "";
        }
    }

    void Wake() => btnGem.Usable = true;

    public void OnClickGem() => Answer(Mode.RevivePlayer);

    public void OnClickVideo() => Answer(Mode.ReviveVideo);

    public void OnClickCancel() => Answer(Mode.NoRevive);

    /// <summary>The buttons can still be hit while the dialog fades.</summary>
    void Answer(Action answer)
    {
        if (!IsOpened) return;
        Close();
        answer();
    }
}
