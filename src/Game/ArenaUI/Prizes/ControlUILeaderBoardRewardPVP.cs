namespace Tavro.ArenaUI;

/// <summary>The table of what a week in the arena pays.</summary>
public sealed class ControlUILeaderBoardRewardPVP : AnimatorPanel
{
    public CellList grid = null!;

    public override void OpenPanelOnly()
    {
        base.OpenPanelOnly();
        OnClickLeaderBoardRewardPVP();
    }

    public void OnClickLeaderBoardRewardPVP()
    {
        if (grid.Count == 0) CreateInfoLeaderBoard();
    }

    public void CreateInfoLeaderBoard() => grid.Show(ObjectDataManager.Instance.managerPvpData.listPrizeRankWeekData,
        static (ItemUIRewardPVP row, PrizeRankWeekData prize) => row.SetInfo(prize.minRank, prize.maxRank, prize.listPrizeResources));
}

/// <summary>A row of it.</summary>
public sealed class ItemUIRewardPVP : Component
{
    /// <summary>Rows that begin up to this rank have a sign of honour.</summary>
    const int LastHonoured = 100;

    public Label lbTop = null!;
    public Sprite crown = null!;
    public ControlUIGridRewardPVP gridReward = null!;

    /// <summary>For the first ranks in their order; the last is for all others.</summary>
    public List<SpriteImage> crowns = [];

    public void SetInfo(int minRank, int maxRank, List<Item> listResources)
    {
        lbTop.Text = Localize.GetLocalizedString("top") + (minRank == maxRank ? $" {minRank}:" : $" {minRank}-{maxRank}:");
        (crown.Object.Active, crown.Image) = (minRank <= LastHonoured, crowns[Math.Clamp(minRank - 1, 0, crowns.Count - 1)]);
        gridReward.SetInfo(listResources);
    }
}
