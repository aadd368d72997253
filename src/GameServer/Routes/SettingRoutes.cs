namespace Tavro.GameServer;

/// <summary>Tells what the server's keeper has set. One that came with the game knows of no newer version and locks nothing.</summary>
static class SettingRoutes
{
    const string Tables = """
        create table if not exists exchange_rates (country text primary key, rate real not null) without rowid;
        create table if not exists gift_code_players (id text primary key) without rowid;
        insert or ignore into exchange_rates values ('US', 1)
        """;

    public static void Add(Router router, KeeperSettings settings)
    {
        var (data, own) = (router.Data, typeof(Router).Assembly.GetName().Version!.ToString(3));
        data.Run(Tables);
        router.Get(Config.RouterGetVersionAndroid, _ => new VersionData { ve = settings.Text(KeeperSettings.Version) ?? own });
        router.Get(Config.RouterGetVersionIos, _ => new VersionData { ve = settings.Text(KeeperSettings.VersionIos) ?? own });
        router.Post(Config.RouterGetVersion, call => new VersionRequiredData
        {
            fv = settings.Number(KeeperSettings.ForcedVersion, call.Number("pf")), cv = settings.Number(KeeperSettings.CurrentVersion, call.Number("pf")),
        });
        router.Get(Config.RouterGetRewarded, _ => new RewardedData { rw = settings.Text(KeeperSettings.Rewarded) ?? "" });
        router.Get(Config.RouterGetLockIos, _ => new GetLockIosData { lo = settings.Number(KeeperSettings.OffersLocked) != 0 });
        router.Post(Config.RouterGetExchangeRate, call => ExchangeRate(data, call.Text("cd")));
        router.Post(Config.RouterCheckGiftCode, call => CheckGiftCode(data, call.Text("id")));
    }

    /// <summary>Of a game at the arena's door, which numbers the two kinds of phones in another way than the question for the versions does.</summary>
    public static bool IsTooOld(KeeperSettings settings, Call call)
    {
        var number = Version.TryParse(call.Text("vs"), out var read) ? read.Major * 10_000L + read.Minor * 100L + Math.Max(read.Build, 0) : 0;
        var platform = (call.Has("pf") ? call.Text("pf") : "") switch { "11" => 1, "8" => 2, _ => 0 };
        return number < settings.Number(KeeperSettings.ForcedVersion, platform);
    }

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
