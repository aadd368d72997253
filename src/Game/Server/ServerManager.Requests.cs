using System.Text.Json;

namespace Tavro.Server;

/// <summary>What all routes have in common.</summary>
public sealed partial class ServerManager
{
    /// <summary>Some routes are asked every other second, and what comes instead of their replies is worth one line.</summary>
    static readonly WorldSlot<HashSet<string>> complaints = new(static () => []);

    /// <summary>The last request came back without any reply of a server's own.</summary>
    [Live] public bool IsSilent { get; private set; }

    /// <summary>Sends a request, once. Exactly one of the two callbacks runs, in a later frame and within the request's limit.</summary>
    public void Ask<T>(ServerRequest request, Action<T> answered, Action<NoReply> failed) where T : Error =>
        StartRoutine(Asking(request, answered, failed));

    /// <summary>For routes whose status <see cref="GetErrorCode"/> hears before their caller does; no reply counts as a lost line.</summary>
    public void AskAndTell<T>(ServerRequest request, Action<T> answered, Action? failed = null) where T : Error => Ask<T>(request,
        reply =>
        {
            GetErrorCode(reply.er);
            answered(reply);
        },
        _ =>
        {
            GetErrorCode(Disconnected);
            failed?.Invoke();
        });

    IEnumerator<Wait> Asking<T>(ServerRequest request, Action<T> answered, Action<NoReply> failed) where T : Error
    {
        var call = request.Send();
        yield return call.Done;
        IsSilent = call.Status == 0 || IsPage(call.Text);
        if (string.IsNullOrWhiteSpace(call.Text)) failed(NoReply.Empty);
        else if (Read<T>(call.Text, request.Route) is { } reply) answered(reply);
        else failed(NoReply.Unreadable);
    }

    /// <summary>Null for a text that holds no such record.</summary>
    internal static T? Read<T>(string text, string route) where T : class
    {
        try
        {
            return Json.Read<T>(text);
        }
        catch (JsonException failure)
        {
            if (complaints.Value.Add(IsPage(text) ? "page" : route)) Log.Error(Complaint(text, route, failure));
            return null;
        }
    }

    /// <summary>Hotels and trains put their sign-in page in the place of whatever is asked for.</summary>
    static bool IsPage(string text) => text.AsSpan().TrimStart().StartsWith('<');

    static string Complaint(string text, string route, JsonException failure) =>
        IsPage(text) ? $"The reply to {route} cannot be read: it is a web page. If this network wants you to sign in, do so in a browser."
        : route == Config.RouterTime ? "Cannot load server time! exception = " + failure.Message
        : $"The reply to {route} cannot be read: {failure.Message}";

    public static string MD5Hash(string input) => SecurityHelper.MD5Hash(input);

    /// <summary>The three headers that sign a text, which itself goes into the form.</summary>
    public static (string Name, string Value)[] GetDataHeader(string data)
    {
        var now = UtilityGame.TimeDeviceNow;
        var time = $"{now.Year}{now.Month}{now.Day}{now.Hour}{now.Minute}{now.Second}";
        return new HeaderRequest { gv = UtilityGame.GetVersion(), bid = IAPManager.ApplicationId, tr = time }.Sign(data, configSercurity);
    }
}
