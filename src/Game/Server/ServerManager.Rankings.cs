namespace Tavro.Server;

/// <summary>The boards, and the rates of exchange that the same host keeps.</summary>
public sealed partial class ServerManager
{
    /// <param name="data">A <see cref="UserRanking"/> as JSON.</param>
    /// <param name="callback">Told whether the server has taken it.</param>
    public void UpdateRanking(string data, Action<bool>? callback) => Ask<Error>(
        new ServerRequest(Config.Instance.RankingHost, Config.RouterUpdateRankingData, ("data", data), ("pa", configSercurity.PasswordServer))
        { IsOwners = true },
        reply => callback?.Invoke(reply.IsGood), _ => callback?.Invoke(false));

    /// <summary>Tells a board with whatever status it came. Where none comes, only the waiting for it ends.</summary>
    public void GetRanking(int typeRanking, int sizeLeaderboard, int mapId, Action<ResultRequestRank>? callback) => Ask<ResultRequestData>(
        new ServerRequest(Config.Instance.RankingHost, Config.RouterGetRankingData, ("tr", typeRanking), ("sl", sizeLeaderboard), ("mp", mapId)),
        reply =>
        {
            var board = reply is { IsGood: false, data: "" } ? new RankResultData() : Read<RankResultData>(reply.data, Config.RouterGetRankingData);
            if (board is null || board.users.Contains(null!)) CloseWaiting();
            else callback?.Invoke(new ResultRequestRank { er = reply.er, data = board });
        },
        static _ => CloseWaiting());

    /// <summary>Lets local prices follow the server's rate for the player's country, where it has one.</summary>
    public void RefreshExchangeRate(string countryCode) => SendGetExchangeRate(countryCode, rate => ObjectDataHelper.cacheExchangeRate =
        new ExchangeRate { countryCode = countryCode, currency = ObjectDataHelper.GetCurrency(countryCode), exchangeRate = rate });

    /// <summary>Tells how much of a country's money one dollar is, only if the server knows.</summary>
    public void SendGetExchangeRate(string countryCode, Action<float>? callback) => StartRoutine(ISendGetExchangeRate(countryCode, callback));

    public IEnumerator<Wait> ISendGetExchangeRate(string countryCode, Action<float>? callback) => Asking<ExchangeRateResult>(
        new ServerRequest(Config.Instance.RankingHost, Config.RouterGetExchangeRate, ("cd", countryCode)),
        reply =>
        {
            if (reply.IsGood && reply.cd == countryCode && reply.ex > 0 && float.IsFinite(reply.ex)) callback?.Invoke(reply.ex);
        },
        static _ => { });
}
