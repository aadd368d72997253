namespace Tavro.Server;

/// <summary>Tells the log server of failures and purchases. Nothing is tried twice, and nothing in the game depends on it.</summary>
public sealed class ServerModuleLog : Component
{
    /// <summary>Which store and sign-in an id comes from: 0 on Android, 1 elsewhere.</summary>
    public static int Provider => OperatingSystem.IsAndroid() ? 0 : 1;

    /// <summary>What fails in every frame is told once in so many seconds.</summary>
    const double Pause = 3;

    const int LongestText = 12_000;

    double timeLastLog = -100;
    string error1 = "", error2 = "", error3 = "";

    /// <summary>The player's id; empty until the profile is loaded.</summary>
    public static string Token => GameManager.Instance is { IsLoaded: true } manager ? manager.dataPlayerCreated.GetSocialId() : "";

    public void Init()
    {
        Journal.Written -= Hear;
        Journal.Written += Hear;
    }

    protected override void OnDestroyed() => Journal.Written -= Hear;

    /// <summary>A failure may be written in the midst of anything, so it is looked at between two steps.</summary>
    void Hear(JournalLine line)
    {
        if (line.Level != JournalLevel.Exception) return;
        World.Post(() => OnLogExeption(line.Failure?.Message ?? line.Text, line.Failure?.StackTrace ?? "", line.Level));
    }

    public void OnLogExeption(string condition, string stackTrace, JournalLevel type, bool force = false)
    {
        if (type == JournalLevel.Exception && (force || Clock.RealTime - timeLastLog > Pause)) LogError($"{condition} \n {stackTrace}", Provider, Token, type);
    }

    public void LogError(string text, int provider, string token, JournalLevel type)
    {
        (error1, error2, error3) = (text, error1, error2);
        timeLastLog = Clock.RealTime;
        Send(Config.RouterLogException, text[..Math.Min(text.Length, LongestText)],
            [("game_version", UtilityGame.GetVersion()), ("device_model", Device.Model), ("type", $"{type}"),
             ("auth_provider", $"{provider}"), ("auth_token", token)]);
    }

    public void LogIAP(int provider, string token, string transactionId, string receipt, string productMetadata, string productDefinition) =>
        Send(Config.RouterLogIAP, receipt,
        [
            ("transaction_id", transactionId), ("product_metadata", productMetadata), ("product_definition", productDefinition),
            ("game_version", UtilityGame.GetVersion()), ("device_model", Device.Model), ("auth_token", token), ("auth_provider", $"{provider}"),
        ]);

    /// <summary>Whether it is one of the last three that were sent.</summary>
    public bool isOldError(string text) => text == error1 || text == error2 || text == error3;

    void Send(string route, string body, (string, string)[] headers) =>
        StartRoutine(Sending(new ServerRequest(Config.Instance.LogHost, route) { Body = body, Headers = headers, IsOwners = true }));

    /// <summary>Neither the reply nor its absence is a fault of the game's, so it is only noted.</summary>
    static IEnumerator<Wait> Sending(ServerRequest request)
    {
        var call = request.Send();
        yield return call.Done;
        Log.Info($"{request.Route}: {(call.Error == "" ? call.Text : call.Error)}");
    }
}
