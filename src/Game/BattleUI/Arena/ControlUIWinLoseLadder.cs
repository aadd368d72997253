namespace Tavro.BattleUI;

/// <summary>The result of a fight on the ladder: its points, and after a loss another try.</summary>
public sealed class ControlUIWinLoseLadder : Component
{
    public SceneObject content = null!, headerWin = null!, headerLose = null!, particle = null!;
    public SceneObject winBg = null!, loseBg = null!, buttonNext = null!, buttonBack = null!;
    public Arranger gridButton = null!;
    public Button buttonRetry = null!;
    public Label retryLabel = null!, valueLadderPoint = null!;

    /// <summary>Of the hero's rank; the mode knows which.</summary>
    public Sprite emblem = null!;

    public void UpdateWinLose(bool isWin, int ladderPoint)
    {
        Object.Active = content.Active = true;
        headerWin.Active = winBg.Active = particle.Active = buttonNext.Active = isWin;
        headerLose.Active = loseBg.Active = buttonRetry.Object.Active = buttonBack.Active = !isWin;
        var turns = GameManager.Instance.currentDataPlayer.NumberTurnLadderAvailable;
        (buttonRetry.Usable, retryLabel.Text) = (turns > 0, $"{Localize.GetLocalizedString("replay")}({turns})".ToUpperInvariant());
        gridButton.Reposition();
        valueLadderPoint.Text = ladderPoint.ToString("+0;-0");
        GameCounter.Instance.allTimeCounterData.JoinedBattesArena++;
    }

    public static void Retry() => (ManagerModeBase.Instance as ManagerLadderMode)?.Retry();
}
