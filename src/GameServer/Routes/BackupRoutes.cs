namespace Tavro.GameServer;

/// <summary>Keeps one copy of each player's saves, for their eyes only. A device replaces no copy but the one that it knows.</summary>
static class BackupRoutes
{
    /// <summary>Letters of a packed backup; the fullest profile takes a small part of that.</summary>
    const int LongestBackup = 2 << 20;

    // 'known' is the version that the sender knew when it sent this one, 'sender' its ticket.
    const string Tables = """
        create table if not exists backups (
            id text primary key, version integer not null, known integer not null, sender text not null, device text not null,
            time integer not null, data text not null)
        """;

    sealed record Kept(int Version, int Known, string Sender, string Device, DateTime Time, bool IsSame);

    public static void Add(Router router)
    {
        router.Data.Run(Tables);
        // Some letters of Base64 take three bytes in a form.
        router.Post(Config.RouterBackupData, call => Keep(router, call), LongestBackup + LongestBackup / 4);
        router.Post(Config.RouterRestoreData, call => Hand(router, call));
    }

    static BackupResult Keep(Router router, Call call)
    {
        var (id, data, known, ticket) = (PlayerOf(call), call.Text("dt", LongestBackup), call.Number("vd", BackupResult.AnyVersion), call.Ticket ?? "");
        router.Door.CheckSignature(call, data);
        router.Door.CheckOwner(call, id);
        if (data == "") throw Refusal.Of("The backup is empty.");

        var kept = router.Data.Rows("select version, known, sender, device, time, data = ?2 from backups where id = ?1", static row =>
            new Kept(row.GetInt32(0), row.GetInt32(1), row.GetString(2), row.GetString(3), TimeOf(row.GetInt64(4)), row.GetBoolean(5)), id, data)
            .FirstOrDefault();
        // One request may arrive twice.
        if (kept is { IsSame: true } && kept.Sender == ticket) return new BackupResult { vd = kept.Version };
        if (kept is not null && !MayReplace(kept, known, ticket) && !(known > kept.Version && IsOfCopy(router, kept.Time)))
            return new BackupResult { er = (int)ErrorCode.Version_Old, ti = Period.Text(kept.Time), dv = kept.Device };

        // A server that has lost its data counts on from what the device knows, and after the highest number from the first.
        var version = Math.Max(kept?.Version ?? 0, known) % int.MaxValue + 1;
        router.Data.Run("insert or replace into backups values (?1, ?2, ?3, ?4, ?5, ?6, ?7)",
            id, version, known, ticket, call.Text("dv"), router.Now.ToUnixTimeSeconds(), data);
        return new BackupResult { vd = version };
    }

    /// <summary>The server's data went back to a copy that had this one. A device that knows a later version has it from before.</summary>
    static bool IsOfCopy(Router router, DateTime made) => made <= router.Data.WentBackTo?.UtcDateTime;

    /// <summary>Whoever has missed the reply to its last backup may go on, unless its saves have gone back behind that one.</summary>
    static bool MayReplace(Kept kept, int known, string ticket) =>
        known == kept.Version || known == BackupResult.AnyVersion
        || known >= kept.Known && ticket != "" && (ticket == kept.Sender || Ticket.IsAfter(ticket, kept.Sender));

    static BackupData Hand(Router router, Call call)
    {
        var id = PlayerOf(call);
        router.Door.CheckSignature(call, id);
        router.Door.CheckOwner(call, id);
        return router.Data.Rows("select version, data, time, device from backups where id = ?1", row =>
        {
            var made = TimeOf(row.GetInt64(2));
            return new BackupData { vd = row.GetInt32(0), dt = row.GetString(1), ti = Period.Text(made), dv = row.GetString(3), cp = IsOfCopy(router, made) };
        }, id).FirstOrDefault() ?? throw new Refusal(ErrorCode.Server_User_Not_Exist);
    }

    static DateTime TimeOf(long seconds) => DateTimeOffset.FromUnixTimeSeconds(seconds).UtcDateTime;

    /// <summary>With a hero's slot behind it, one account could fill the disk with copies.</summary>
    static string PlayerOf(Call call) => call.Text("id") is var id && AccountId.OwnerOf(id) == id.TrimStart('b') ? id
        : throw Refusal.Of("That is no account's id.");
}
