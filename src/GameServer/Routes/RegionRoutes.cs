namespace Tavro.GameServer;

/// <summary>This server has no map of the net. It takes its players for neighbours: of the country that its keeper has set, or else of its machine's.</summary>
static class RegionRoutes
{
    public static void Add(Router router, KeeperSettings settings)
    {
        var own = SystemLanguage.Find().Split('-') is [_, .., { Length: 2 } country] ? country : null;
        router.TellByHttp.Add(Config.RouterRegion);
        router.Get(Config.RouterRegion, _ => new IpInfo
        {
            country_code = settings.Text(KeeperSettings.Country) ?? own
            ?? throw new Refusal(ErrorCode.Normal_Error)
        });
    }
}
