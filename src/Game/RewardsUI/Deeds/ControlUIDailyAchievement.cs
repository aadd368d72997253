/*
 * Lists the current achievements in sorted order, above a tally of rewarded ones. Opening rebuilds
 * the rows and then scrolls to the top. A refresh after a change rebuilds them two frames later,
 * without that scroll.
 */
namespace Tavro.RewardsUI;

/// <summary>The page of the achievements, one of each kind.</summary>
public sealed class ControlUIDailyAchievement : DeedPage
{
    public KavrelWrapContentInfo wrap = null!;
    public Label earned = null!;
    public SceneObject btnPlatform = null!;

    readonly KavrelWrap<UIItemAchievement> list = new();

    /// <summary>The rows that are shown; null before the first.</summary>
    List<AchievementCsv>? achievements;

    /// <summary>Only now does the list know its height, and so how many cells it needs.</summary>
    protected override void OnStart() => OnOpen();

    protected override void OnEnabled()
    {
        // The first enabling comes before OnStart, which does the first fill; only later ones
        // refill here.
        if (achievements is not null) OnOpen();
    }

    public override void OnOpen()
    {
        SceneMainMenu.controls?.tutorialAchievement.IfAlive()?.FindOut();
        ShowRows();
        list.ResetScroll();
        btnPlatform.Active = SocialManager.Instance.HasLeaderboards;
    }

    void ShowRows()
    {
        achievements = AchievementManager.Instance.GetListAchievementCurrent();
        achievements.Sort();
        list.Show(wrap, achievements, static (cell, row) => cell.SetAchievement(row));
        // The tally covers each table row of the kinds shown, not just the visible ones: two kinds
        // of five rows each, three of them rewarded, give "3/10".
        var offered = ObjectDataManager.Instance.listAchievement.FindAll(row => achievements.Exists(shown => shown.type == row.type));
        earned.Text = $"{offered.Count(static row => row.IsRewarded)}/{offered.Count}";
    }

    public void ClaimFirstAchievement()
    {
        OnOpen();
        wrap.GetInChildren<UIItemAchievement>()?.OnClickClaimButton();
    }

    /// <summary>
    /// Restarted by name, so that a burst of calls ends in one rebuild.
    /// </summary>
    public void RefreshAllAchievement() => RestartRoutine(nameof(Refresh), Refresh());

    IEnumerator<Wait> Refresh()
    {
        yield return Wait.FrameEnd;
        yield return Wait.FrameEnd;
        ShowRows();
    }

    public void TryOpenAchievementUi() => SocialManager.Instance.AfterLogin(AchievementManager.Instance.achievementServer.ShowAchievementUI);
}
