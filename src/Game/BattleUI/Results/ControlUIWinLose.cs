namespace Tavro.BattleUI;

/// <summary>A mode's result. It is filled while hidden, and its parts begin to move when it opens.</summary>
public abstract class ControlUIWinLose : Component
{
    public const string WIN = "stage_clear", LOSE = "glorious_death";

    /// <summary>The stars, the loot and the bar come to rest while the buttons rise.</summary>
    const float UnfoldSeconds = .6f;

    public Label lbTitle = null!;
    public Button? btnGift;
    public Arranger? grid;

    public CulpritWinLose culprit = null!;

    /// <summary>The loot's window, which leaves room for the gift.</summary>
    public Panel sheet = null!;

    /// <summary>They rise from below the screen when they are switched on.</summary>
    public SceneObject buttons = null!;

    public static ManagerModeBase control => ManagerModeBase.Instance;

    /// <summary>Nobody writes the hand-over's mode, so it is the switch of mode None that counts everywhere.</summary>
    public static bool canShowGift =>
        GameManager.Instance.remoteConfigvalue?.EnableVideoAdsEndGame(DataSceneManager.Instance.typeMode) == true && AdsManager.Instance.HaveAds();

    public abstract void UpdateUI(DataWinLose data);

    /// <summary>A new level comes before the buttons, or whoever leaves at once would miss it.</summary>
    protected override void OnEnabled()
    {
        buttons.Active = false;
        PopupManager.Instance.InTurn(Turn.Buttons, this, () => buttons.Active = true, UnfoldSeconds);
    }

    public void SetTitle(bool isWin)
    {
        lbTitle.Text = Localize.GetLocalizedString(isWin ? WIN : LOSE);
        btnGift?.Object.Active = canShowGift;
        sheet.Margin = sheet.Margin with { Z = btnGift is { Object.Active: true } ? btnGift.Get<Widget>()!.Size.X : 0 };
        grid?.Reposition();
        culprit.Show(control.Culprit);
    }
}

/// <summary>Nobody wins a run, but one that has gone further than all before it ends in the evening of a win.</summary>
public abstract class ControlUIRunWinLose : ControlUIWinLose
{
    public WingWinLose wing = null!;
    public SceneObject newRecord = null!;

    protected void ShowEnd(bool isRecord)
    {
        wing.UpdateUI(isRecord);
        newRecord.Active = isRecord;
        SetTitle(false);
    }
}

public sealed class ControlUISurvivalWinLose : ControlUIRunWinLose
{
    public TimeWinLose time = null!;

    /// <summary>On the button that leads to the next one.</summary>
    public Label turns = null!;

    public override void UpdateUI(DataWinLose data)
    {
        var result = (DataWinLoseSurvival)data;
        time.UpdateUI(result.playTime, result.bestTime);
        time.record.Active = result.isRecord;
        ControlRequestServival.ShowTurns(turns);
        ShowEnd(result.isRecord);
    }
}

public sealed class ControlUITrickModeWinLose : ControlUIRunWinLose
{
    public RoundWinLose round = null!;
    public ControlUIAccessoryWinLose loot = null!;
    public Button btnSpin = null!;

    /// <summary>Says what the wheel does, where its outcome is going to stand.</summary>
    public SceneObject wager = null!;

    public override void UpdateUI(DataWinLose data)
    {
        var result = (DataWinLoseTrickMode)data;
        round.UpdateUI(result.round, result.bestRound);
        ShowEnd(result.isRecord);
    }

    /// <summary>The wheel has added to the loot, or taken from it.</summary>
    public void ShowSpun(int copies)
    {
        wager.Active = false;
        btnSpin.UsableIf(false, "why_wheel_turned");
        loot.copies = copies;
        loot.InitAndUpdateItems();
    }
}
