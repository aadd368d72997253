namespace Tavro.ArenaUI;

/// <summary>The ten who came furthest behind the Trick Door. The last board shows at once, until the server sends a fresh one.</summary>
public sealed class RankingTrickOut : Component
{
    static readonly WorldSlot<RankResultData> board = new(static () => new RankResultData());

    public SceneObject gridParent = null!;

    /// <summary>Stands in the place of the rows while the server cannot be reached.</summary>
    public Label textStory = null!;

    public static RankResultData dataRank => board.Value;

    /// <summary>From the first place down.</summary>
    List<TopRankView> viewTopTrick => field ??= gridParent.GetAll<TopRankView>(true);

    public void GetRank() => GetRankTrickMode();

    public void GetRankTrickMode()
    {
        ShowBoard();
        ServerManager.Instance?.GetTime(time =>
        {
            if (!this.Alive()) return;
            ShowRows(time != "");
            if (time != "") RankHelper.GetRankData(new RankPostData { type = RankType.TrickMode, limit = viewTopTrick.Count }, FillTopUserData);
        });
    }

    void FillTopUserData(RankResultData fresh)
    {
        if (fresh.users.Count == 0) return;
        board.Value = fresh;
        if (this.Alive()) ShowBoard();
    }

    void ShowBoard()
    {
        if (dataRank.users.Count > 0) ShowRows(true);
        foreach (var (place, row) in viewTopTrick.Index())
        {
            if (dataRank.users.Find(user => user.Rank == place) is { } user) row.ShowRound(user);
            else row.Clear();
            row.ShowPlace(place);
        }
    }

    void ShowRows(bool shown) => (gridParent.Active, textStory.Object.Active) = (shown, !shown);

    /// <summary>Tells the server of a run, unless the board is known to have no place for it.</summary>
    public static void SendRun(int points)
    {
        if (points > dataRank.minPoint) RankHelper.SentRankPointToServer(RankType.TrickMode, points, 0);
    }
}

/// <summary>The parts of a row of that board, which its <see cref="TopRankView"/> fills.</summary>
public sealed class RankTrickModeElement : Component
{
    public SceneObject normalRankObj = null!;
    public Sprite specialRank = null!;
    public Label rank = null!, nameUser = null!, levelRound = null!;
}
