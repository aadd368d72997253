namespace Tavro.GameServer;

/// <summary>
/// Accounts that may not compete, with any of their heroes. Their results are moved out of the boards' tables, so that no board has to
/// look for them, and come back with the pardon.
/// </summary>
sealed class Bans
{
    const string OfAccount = "substr(ltrim(id, 'b'), 1, 16) = ?1";

    static readonly string[] boards = ["weeks", "ladder", "rankings"];

    readonly ServerData data;
    HashSet<string>? known;

    public Bans(ServerData data)
    {
        this.data = data;
        data.Run("create table if not exists bans (account text primary key) without rowid");
    }

    /// <summary>Ends the request of a banned player or hero.</summary>
    public void Check(string id)
    {
        known ??= [.. data.Rows("select account from bans", static row => row.GetString(0))];
        if (known.Count > 0 && AccountId.OwnerOf(id) is { } account && known.Contains(account)) throw new Refusal(ErrorCode.Banned);
    }

    public void Set(string account, bool isBanned)
    {
        data.Run(isBanned ? "insert or ignore into bans values (?1)" : "delete from bans where account = ?1", account);
        foreach (var board in boards)
        {
            var (from, to) = isBanned ? (board, Aside(board)) : (Aside(board), board);
            data.Run($"insert into {to} select * from {from} where {OfAccount}", account);
            data.Run($"delete from {from} where {OfAccount}", account);
        }
        Reload();
    }

    /// <summary>Everybody's results go, also those that wait for a pardon.</summary>
    public void ClearBoards()
    {
        foreach (var board in boards) data.Run($"delete from {board}; delete from {Aside(board)}");
    }

    public void Reload() => known = null;

    string Aside(string board)
    {
        data.Run($"create table if not exists banned_{board} as select * from {board} where false");
        return $"banned_{board}";
    }
}
