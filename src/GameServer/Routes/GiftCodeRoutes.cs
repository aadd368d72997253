namespace Tavro.GameServer;

/// <summary>The keeper's gift codes, and who has used which. Capitals and small letters are the same in a code.</summary>
static class GiftCodeRoutes
{
    const int Day = 24 * 60 * 60, LongestCode = 64, DeviceDigits = 32;

    // 'gift' is a GiftCode as JSON. Each player gets a code once, or again after 'every_days'; 0 in the other two is no limit.
    const string Tables = """
        create table gift_codes (
            code text primary key collate nocase, gift text not null,
            most_players integer not null default 0, every_days integer not null default 0, until integer not null default 0) without rowid;
        create table gift_claims (
            code text not null collate nocase, player text not null, time integer not null, ticket text not null, primary key (code, player)) without rowid
        """;

    /// <summary>What a new server begins with; ?1 is the moment at which it has been open for thirty days.</summary>
    const string Samples = """
        insert into gift_codes values
            ('LANTERN', '{"gold":5000,"soul":50,"accessories_1":160001,"itemkeys_1":10002}', 0, 0, 0),
            ('SNAILPOST', '{"stamina":30,"skip":3}', 0, 7, 0),
            ('FIRSTLIGHT', '{"coin_normal":5,"pu_full":2,"materials_1":10}', 100, 0, 0),
            ('HOUSEWARMING', '{"soul":30,"itemkeys_1":3}', 0, 0, ?1),
            ('LAMPLIGHTER', '{"soul":200,"check_server":1}', 0, 0, 0),
            ('NEWNAME', '{"change_name":1}', 0, 0, 0)
        """;

    /// <summary>Anybody can make up installations, and also accounts that have never come with the password.</summary>
    const string ClaimsOfKnown = "select count(*) from gift_claims join accounts on accounts.id = player where code = ?1";

    sealed record Row(string Gift, long MostPlayers, long EveryDays, long Until);

    sealed record Claim(long Time, string Ticket);

    public static void Add(Router router)
    {
        var data = router.Data;
        // Samples that the keeper has deleted must not come back.
        if (data.Rows("select 1 from sqlite_master where name = 'gift_codes'", static _ => true) is [])
        {
            data.Run(Tables);
            data.Run(Samples, data.Opened.AddDays(30).ToUnixTimeSeconds());
        }
        router.TellByHttp.UnionWith([Config.RouterGiftCodeCheck, Config.RouterGiftCodeClaim]);
        router.Post(Config.RouterGiftCodeCheck, call => Check(router, call.Text("code", LongestCode), PlayerOf(router, call), call.Ticket));
        router.Post(Config.RouterGiftCodeClaim, call =>
        {
            var (code, player) = (call.Text("code", LongestCode), PlayerOf(router, call));
            Check(router, code, player, call.Ticket);
            data.Run("insert or replace into gift_claims values (?1, ?2, ?3, ?4)", code, player, router.Now.ToUnixTimeSeconds(), call.Ticket ?? "");
            return new Error();
        });
    }

    static GiftCode Check(Router router, string code, string player, string? ticket)
    {
        var (data, now) = (router.Data, router.Now.ToUnixTimeSeconds());
        if (data.Rows("select gift, most_players, every_days, until from gift_codes where code = ?1",
                static row => new Row(row.GetString(0), row.GetInt64(1), row.GetInt64(2), row.GetInt64(3)), code) is not [var row]) throw NotValid;
        var gift = Json.Read<GiftCode>(row.Gift) ?? new GiftCode();
        var last = data.Rows("select time, ticket from gift_claims where code = ?1 and player = ?2",
            static row => new Claim(row.GetInt64(0), row.GetString(1)), code, player).FirstOrDefault();
        // The game gives its ticket up when it pays, so the reply to this claim has never reached it.
        if (last is not null && last.Ticket == ticket) return gift;
        if (row.Until > 0 && now >= row.Until) throw NotValid;

        var isUsed = last is not null
            ? row.EveryDays <= 0 || now - last.Time < row.EveryDays * Day
            : row.MostPlayers > 0 && data.Rows(ClaimsOfKnown, static row => row.GetInt64(0), code)[0] >= row.MostPlayers;
        return isUsed ? throw new Refusal((ErrorCode)GiftCode.Used) : gift;
    }

    static Refusal NotValid => new((ErrorCode)GiftCode.NotValid);

    /// <summary>An account, whose codes no stranger may use up, or the installation of somebody who has never signed in.</summary>
    static string PlayerOf(Router router, Call call)
    {
        call.Number("game_id", GiftCode.Game, GiftCode.Game);
        var id = call.Text("user_id");
        if (call.Number("login_provider", 0, 1) == 0) return id.Length == DeviceDigits && id.All(char.IsAsciiHexDigitLower) ? id
            : throw Refusal.Of("That is no installation's id.");
        router.Door.CheckOwner(call, id, mayClaim: router.Door.IsSigned(call, id));
        return AccountId.OwnerOf(id)!;
    }
}
