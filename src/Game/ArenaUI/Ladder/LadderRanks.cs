namespace Tavro.ArenaUI;

/// <summary>How a standing on the ladder looks, wherever it is shown.</summary>
public static class LadderRanks
{
    /// <summary>Stands in each label of a row that nobody has.</summary>
    public const string Vacant = "...";

    const int LastEmblem = 6;

    public static List<LadderRank> All => ObjectDataManager.Instance.listRankLadder;

    public static string Name(int rank) => ObjectDataHelper.GetLadderRankByRank(Math.Clamp(rank, 0, All.Count - 1)).NameLocalize;

    public static SpriteImage Emblem(int rank) => Art.Of($"arena/rank-{Math.Clamp(rank, 0, LastEmblem)}");

    public static void Show(int rank, Label name, Sprite emblem) => (name.Text, emblem.Image) = (Name(rank), Emblem(rank));

    public static void ShowLosses(Label marks, int losses)
    {
        if (losses is >= 0 and <= 2) marks.Text = new string('X', losses);
    }

    /// <summary>The places of a list, with vacant ones after the last row where the view would be left half empty.</summary>
    public static int[] Places(int rows, int inView) => [.. Enumerable.Range(0, rows == 0 ? 0 : Math.Max(rows, inView))];
}
