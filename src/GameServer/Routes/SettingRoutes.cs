namespace Tavro.GameServer;

/// <summary>Tells what the server's keeper has set. One that came with the game knows of no newer version and locks nothing.</summary>
static class SettingRoutes
{
    const string Tables = """
        create table if not exists settings (name text primary key, value text not null) without rowid;
        create table if not exists exchange_rates (country text primary key, rate real not null) without rowid;
        create table if not exists gift_code_players (id text primary key) without rowid;
        insert or ignore into exchange_rates values ('US', 1)
        """;

    public static void Add(Router router)
    {
        var data = router.Data;
        data.Run(Tables);
        router.Get(Config.RouterGetVersionAndroid, _ => new VersionData { ve = Text("version") ?? typeof(Router).Assembly.GetName().Version!.ToString(3) });
        router.Post(Config.RouterGetVersion, _ => new VersionRequiredData { fv = Number("forced_version"), cv = Number("current_version") });
        router.Get(Config.RouterGetRewarded, _ => new RewardedData { rw = Text("rewarded") ?? "" });
        router.Get(Config.RouterGetLockIos, _ => new GetLockIosData { lo = Number("lock_ios") != 0 });
        router.Post(Config.RouterGetExchangeRate, call => ExchangeRate(data, call.Text("cd")));
        router.Post(Config.RouterCheckGiftCode, call => CheckGiftCode(data, call.Text("id")));

        string? Text(string name) => Setting(data, name);

        int Number(string name) => SettingNumber(data, name);
    }

    /// <param name="data">The server's.</param>
    /// <param name="version">Of a game, like 1.2.3.</param>
    public static bool IsTooOld(ServerData data, string version)
    {
        var number = Version.TryParse(version, out var read) ? read.Major * 10_000L + read.Minor * 100L + Math.Max(read.Build, 0) : 0;
        return number < SettingNumber(data, "forced_version");
    }

    static string? Setting(ServerData data, string name) =>
        data.Rows("select value from settings where name = ?1", static row => row.GetString(0), name).FirstOrDefault();

    static int SettingNumber(ServerData data, string name) => int.TryParse(Setting(data, name), out var number) ? number : 0;

    /// <summary>For a country without a row the game goes on with the rate that it came with.</summary>
    static ExchangeRateResult ExchangeRate(ServerData data, string country) =>
        data.Rows("select rate from exchange_rates where country = ?1", static row => row.GetFloat(0), country) is [var rate]
            ? new ExchangeRateResult { cd = country, ex = rate }
            : throw new Refusal(ErrorCode.Normal_Error);

    /// <summary>Some codes are only for the heroes whom the keeper has named.</summary>
    static Error CheckGiftCode(ServerData data, string id) =>
        data.Rows("select 1 from gift_code_players where id = ?1", static _ => true, id) is [_]
            ? new Error()
            : throw new Refusal(ErrorCode.Server_User_Not_Exist);
}
