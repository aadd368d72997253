namespace Tavro.GameServer;

/// <summary>The game was free once, and players of the bought one have ids of their own. Whoever has played before keeps names, places and backup.</summary>
static class BoughtGame
{
    static readonly string[] tables = ["heroes", "weeks", "ladder", "rankings", "backups"];

    /// <summary>Only once, so that whoever begins the free game later stays himself.</summary>
    public static void Receive(ServerData data)
    {
        if (data.Run("insert or ignore into moments select 'bought', time from moments where name = 'opened'") == 0) return;
        foreach (var table in tables) data.Run($"update or ignore {table} set id = 'b' || id where id glob '[0-9]*'");
    }
}
