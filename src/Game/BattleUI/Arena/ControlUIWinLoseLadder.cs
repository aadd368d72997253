namespace Tavro.BattleUI;

/// <summary>The result of a fight on the ladder: its points, and after a loss another try.</summary>
public sealed class ControlUIWinLoseLadder : Component
{
    public SceneObject content = null!, headerWin = null!, headerLose = null!, particle = null!;
    public SceneObject winBg = null!, loseBg = null!, buttonNext = null!, buttonBack = null!;
    public Arranger gridButton = null!;
    public Label valueLadderPoint = null!;

    /// <summary>The large green button leads into the fight again, unless something would make the hero stronger.</summary>
    public Button retryAlone = null!, retryBeside = null!;

    public SceneObject buttonGrow = null!;
    public Label lbAdvice = null!, lbMeans = null!;

    /// <summary>That of the two which is shown after this loss.</summary>
    [Live] public Button buttonRetry = null!;

    [Live] public Label retryLabel = null!;

    /// <summary>Of the hero's rank; the mode knows which.</summary>
    public Sprite emblem = null!;

    public void UpdateWinLose(bool isWin, int ladderPoint)
    {
        Object.Active = content.Active = true;
        headerWin.Active = winBg.Active = particle.Active = buttonNext.Active = isWin;
        headerLose.Active = loseBg.Active = buttonBack.Active = !isWin;
        ShowWaysOn(isWin, isWin ? TypeWindowInMainMenu.None : HeroGrowth.First);
        gridButton.Reposition();
        valueLadderPoint.Text = ladderPoint.ToString("+0;-0");
    }

    void ShowWaysOn(bool isWin, TypeWindowInMainMenu advice)
    {
        buttonGrow.Active = advice != TypeWindowInMainMenu.None;
        if (buttonGrow.Active) (lbAdvice.Text, lbMeans.Text) = BattleTexts.AdviceOf(advice);
        buttonRetry = buttonGrow.Active ? retryBeside : retryAlone;
        foreach (var button in (Button[])[retryAlone, retryBeside]) button.Object.Active = !isWin && button == buttonRetry;
        var turns = GameManager.Instance.currentDataPlayer.NumberTurnLadderAvailable;
        retryLabel = buttonRetry.GetInChildren<Label>(true)!;
        retryLabel.Text = $"{Localize.GetLocalizedString("replay")}({turns})".ToUpperInvariant();
        buttonRetry.UsableUnless(BattleTexts.HindranceOfTurns(turns));
    }

    public static void Grow() => (ManagerModeBase.Instance as ManagerLadderMode)?.GrowFirst();

    public static void Retry() => (ManagerModeBase.Instance as ManagerLadderMode)?.Retry();
}
