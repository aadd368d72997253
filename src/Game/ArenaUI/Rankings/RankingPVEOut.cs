namespace Tavro.ArenaUI;

/// <summary>The three fastest players of a stage. A board that was seen once shows at once, until the server sends a fresh one.</summary>
public sealed class RankingPVEOut : Component
{
    static readonly WorldSlot<Dictionary<int, RankResultData>> boards = new(static () => []);
    static readonly WorldSlot<int> shown = new();

    /// <summary>From the first place down.</summary>
    public TopRankView[] viewTopPVE = [];

    /// <summary>Shown where the server knows of no winner.</summary>
    public SceneObject beFirst = null!;

    /// <summary>Beside the names of a board.</summary>
    public SceneObject madeUp = null!;

    /// <summary>The boards that have come, by <see cref="MapLevelManager.StageKey"/>.</summary>
    public static Dictionary<int, RankResultData> dataRank => boards.Value;

    /// <summary>The stage that was shown last.</summary>
    public static int key => shown.Value;

    public void GetRankPVE(TypeLevelMap type, int mapId, int stageId)
    {
        var asked = shown.Value = MapLevelManager.StageKey(type, mapId, stageId);
        ShowBoard();
        ServerManager.Instance?.GetTime(time =>
        {
            if (time == "" || !this.Alive()) return;
            var query = new RankPostData { type = RankType.Campaign, limit = viewTopPVE.Length, mapId = asked };
            RankHelper.GetRankData(query, board => FillTopUserData(asked, board));
        });
    }

    /// <summary>The player may have turned to another stage while the answer was on its way.</summary>
    void FillTopUserData(int asked, RankResultData board)
    {
        // A board with a free place takes any time.
        if (board.minPoint == 0) board.minPoint = int.MaxValue;
        dataRank[asked] = board;
        if (this.Alive()) ShowBoard();
    }

    void ShowBoard()
    {
        var users = dataRank.GetValueOrDefault(key)?.users;
        beFirst.Active = users is [];
        madeUp.Active = users is [_, ..];
        foreach (var (place, row) in viewTopPVE.Index())
            if (users?.Find(user => user.Rank == place) is { } user) row.ShowTime(user);
            else row.Clear();
    }

    /// <summary>Tells the server of a win, unless the board is known to have no place for it.</summary>
    public static void SendClearTime(int stageKey, int seconds)
    {
        if (dataRank.GetValueOrDefault(stageKey) is not { } board || seconds < board.minPoint)
            RankHelper.SentRankPointToServer(RankType.Campaign, seconds, stageKey);
    }
}
