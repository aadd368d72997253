using System.Text.Json;

namespace Tavro.Server;

/// <summary>
/// The game's line to its own server. It lies in the first scene and goes on through all others; a second one, when
/// that scene opens again, is not needed.
/// </summary>
public sealed class ServerManager : Component
{
    public const int Good = 200;

    static readonly WorldSlot<ServerManager?> instance = new();

    /// <summary>Null before the first scene is awake.</summary>
    public static ServerManager? Instance => instance.Value.IfAlive();

    /// <summary>The last request came back without any reply.</summary>
    [Live] public bool IsSilent { get; private set; }

    protected override void OnWake()
    {
        if (Instance is null) instance.Value = this;
        else Object.Destroy();
    }

    protected override void OnStart() => Object.MoveTo(World.Kept);

    /// <summary>Nothing to do but to exist.</summary>
    public void Init() { }

    /// <summary>Tells the server's time, or an empty text.</summary>
    public void GetTime(Action<string> callback) =>
        StartRoutine(Ask<TimeData>(Web.Get(Config.Instance.PvpHost + Config.Instance.RouterTime), reply => callback(reply?.ti ?? "")));

    /// <summary>Tells which versions are still good, or nothing.</summary>
    public void SendGetVersion(Action<VersionRequiredData?> callback)
    {
        var platform = OperatingSystem.IsAndroid() ? "1" : OperatingSystem.IsIOS() ? "2" : "0";
        StartRoutine(Ask(Web.Post(Config.Instance.RankingHost + Config.Instance.RouterGetVersion, [("pf", platform)]), callback));
    }

    IEnumerator<Wait> Ask<T>(WebCall call, Action<T?> callback) where T : class
    {
        yield return call.Done;
        IsSilent = call.Status == 0;
        T? reply = null;
        try
        {
            reply = Json.Read<T>(call.Text);
        }
        catch (JsonException failure)
        {
            Log.Error($"The server said something strange: {failure.Message}");
        }
        callback(reply);
    }
}
