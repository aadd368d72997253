namespace Tavro.GameServer;

/// <summary>The few of the game's tables that the server goes by. They are built into it, since it may run where no content is.</summary>
static class GameTables
{
    public static readonly string[] FirstNames = Column("names.csv", "firstName"), LastNames = Column("names.csv", "lastName");

    /// <summary>The ladder points that each rank pays, lowest first.</summary>
    public static readonly int[] RankPrizes = [.. Column("ranks.csv", "rankReward").Select(int.Parse)];

    public static readonly int RatingWon = int.Parse(Column("rating.csv", "eloWin")[0]), RatingLost = int.Parse(Column("rating.csv", "eloLose")[0]);

    static string[] Column(string table, string name)
    {
        using var file = new StreamReader(typeof(GameTables).Assembly.GetManifestResourceStream(table)!);
        var lines = file.ReadToEnd().Split(['\r', '\n'], StringSplitOptions.RemoveEmptyEntries);
        string[][] rows = [.. from line in lines where line[0] != '#' select line.Split(',')];
        var column = Array.IndexOf(rows[0], name);
        return [.. rows.Skip(1).Select(row => row[column])];
    }
}
