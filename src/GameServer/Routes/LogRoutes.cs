namespace Tavro.GameServer;

/// <summary>Keeps the latest failures and purchases that games tell of. These come without a password, so the room for them is fixed.</summary>
static class LogRoutes
{
    const int Kept = 2000, LongestHeader = 2048;

    const string Tables = """
        create table if not exists logs (
            number integer primary key, route text not null, time integer not null, player text not null, details text not null, body text not null);
        create index if not exists logs_by_route on logs (route, number)
        """;

    const string Forget =
        "delete from logs where route = ?1 and number <= (select number from logs where route = ?1 order by number desc limit 1 offset ?2)";

    public static void Add(Router router)
    {
        router.Data.Run(Tables);
        Add(router, Config.RouterLogException, "type");
        Add(router, Config.RouterLogIAP, "transaction_id", "product_metadata", "product_definition");
    }

    /// <summary>Writes all that is kept into server.log, each entry as JSON: what a stranger has sent cannot pass for a line of its own.</summary>
    public static void WriteFile(ServerData data, string folder) => File.WriteAllLines(Path.Combine(folder, "server.log"), data.Rows("""
        select json_object('time', datetime(time, 'unixepoch'), 'route', route, 'player', player, 'details', json(details), 'body', body)
        from logs order by number
        """, static row => row.GetString(0)));

    static void Add(Router router, string route, params string[] ownHeaders) => router.Post(route, call =>
    {
        var details = ownHeaders.Concat(["game_version", "device_model", "auth_provider"]).ToDictionary(static name => name, call.Header);
        if (call.Body == "" || details.Values.Any(static value => value.Length > LongestHeader))
            throw Refusal.Of($"A log needs a text, and headers of {LongestHeader} letters at most.");
        // Before the first sign-in there is no id, or only the paid edition's letter.
        var player = call.Header("auth_token") is var id and not "b" ? id : "";
        if (player != "") router.Door.CheckOwner(call, player, mayClaim: false);
        router.Data.Run("insert into logs values (null, ?1, ?2, ?3, ?4, ?5)", route, router.Now.ToUnixTimeSeconds(), player, Json.Write(details), call.Body);
        router.Data.Run(Forget, route, Kept);
        return new Error();
    });
}
