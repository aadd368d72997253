namespace Tavro.BattleUI;

/// <summary>A mode's result. It is filled while hidden, and its parts begin to move when it opens.</summary>
public abstract class ControlUIWinLose : Component
{
    public const string WIN = "stage_clear", LOSE = "glorious_death";

    public Label lbTitle = null!;
    public Button? btnGift;
    public Arranger? grid;

    /// <summary>The loot's window, which leaves room for the gift.</summary>
    public Panel sheet = null!;

    public static ManagerModeBase control => ManagerModeBase.Instance;

    /// <summary>Nobody writes the hand-over's mode, so it is the switch of mode None that counts everywhere.</summary>
    public static bool canShowGift =>
        GameManager.Instance.remoteConfigvalue?.EnableVideoAdsEndGame(DataSceneManager.Instance.typeMode) == true && AdsManager.Instance.HaveAds();

    public abstract void UpdateUI(DataWinLose data);

    public void SetTitle(bool isWin)
    {
        lbTitle.Text = Localize.GetLocalizedString(isWin ? WIN : LOSE);
        btnGift?.Object.Active = canShowGift;
        sheet.Margin = sheet.Margin with { Z = btnGift is { Object.Active: true } ? btnGift.Get<Widget>()!.Size.X : 0 };
        grid?.Reposition();
    }
}

public sealed class ControlUIPVEWinLose : ControlUIWinLose
{
    public const string NEXT = "next", BACK = "back";

    public TimeWinLose time = null!;
    public StarWinLose star = null!;
    public WingWinLose wing = null!;
    [Live] public Label lbNextBack = null!;

    /// <summary>The large green button leads on after a win, and into the stage again after a loss.</summary>
    public SceneObject buttonsWon = null!, buttonsLost = null!;

    public override void UpdateUI(DataWinLose data)
    {
        var result = (DataWinLosePVE)data;
        time.UpdateUI(result.playTime, result.bestTime);
        time.record.Active = result.isWin && result.playTime == result.bestTime;
        star.UpdateUI(result.numberStar);
        wing.UpdateUI(result.isWin);
        SetTitle(result.isWin);
        SetNextBack(result.isWin);
    }

    public void SetNextBack(bool isWin)
    {
        (buttonsWon.Active, buttonsLost.Active) = (isWin, !isWin);
        lbNextBack = (isWin ? buttonsWon : buttonsLost).Find("next")!.GetInChildren<Label>(true)!;
        lbNextBack.Text = Localize.GetLocalizedString(isWin ? NEXT : BACK);
    }
}

public sealed class ControlUISurvivalWinLose : ControlUIWinLose
{
    public TimeWinLose time = null!;

    public override void UpdateUI(DataWinLose data)
    {
        var result = (DataWinLoseSurvival)data;
        time.UpdateUI(result.playTime, result.bestTime);
        time.record.Active = result.playTime >= result.bestTime;
        SetTitle(false);
    }
}

public sealed class ControlUITrickModeWinLose : ControlUIWinLose
{
    public RoundWinLose round = null!;

    public override void UpdateUI(DataWinLose data)
    {
        var result = (DataWinLoseTrickMode)data;
        round.UpdateUI(result.round, result.bestRound);
        SetTitle(false);
    }
}
