using System.Net;
using System.Text;

namespace Tavro.Engine;

/// <summary>How far requests get. Anything but an open line is for tests and scripts.</summary>
public enum WebLine
{
    Open,

    /// <summary>For a world stepped by hand, where minutes would pass during a request: this machine answers with the next step, nobody else does.</summary>
    ByHand,

    /// <summary>Every request fails with the next step.</summary>
    Dead,

    /// <summary>Every request waits out its limit, in the world's own time.</summary>
    Silent,
}

/// <summary>Asks servers for something without ever holding up a frame. Every call ends within its time limit.</summary>
public static class Web
{
    public const double UsualLimit = 15;

    /// <summary>No reply to a game is longer; one that is was not meant for it.</summary>
    const int LongestReply = 16 << 20;

    static readonly WorldSlot<WebLine> line = new();

    public static WebLine Line
    {
        get => line.Value;
        set => line.Value = value;
    }

    static readonly WorldSlot<Func<string, string, (string? Text, double Seconds)>?> mischief = new();

    /// <summary>
    /// For tests on the line <see cref="WebLine.ByHand"/>: from an address and its reply, what arrives instead (null for nothing) and how late.
    /// </summary>
    public static Func<string, string, (string? Text, double Seconds)>? Mischief
    {
        get => mischief.Value;
        set => mischief.Value = value;
    }

    static readonly HttpClient client = new(new SocketsHttpHandler
    {
        AutomaticDecompression = DecompressionMethods.All,
        RequestHeaderEncodingSelector = static (_, _) => Encoding.UTF8,
        PooledConnectionLifetime = TimeSpan.FromMinutes(5),
    })
    {
        Timeout = Timeout.InfiniteTimeSpan,
        MaxResponseContentBufferSize = LongestReply,
    };

    /// <param name="address">Where to ask.</param>
    /// <param name="headers">Names and values to send along.</param>
    /// <param name="seconds">The longest that it may take from start to end.</param>
    public static WebCall Get(string address, IEnumerable<(string Name, string Value)>? headers = null, double seconds = UsualLimit) =>
        Start(HttpMethod.Get, address, null, headers, seconds);

    /// <summary>Sends the fields as a form, in their order.</summary>
    public static WebCall Post(
        string address,
        IEnumerable<(string Name, string Value)> fields,
        IEnumerable<(string Name, string Value)>? headers = null,
        double seconds = UsualLimit) =>
        Start(HttpMethod.Post, address,
            new FormUrlEncodedContent(fields.Select(static field => KeyValuePair.Create(field.Name, field.Value))), headers, seconds);

    /// <summary>Sends a text as it is, in UTF-8 and without a content type.</summary>
    public static WebCall PostText(string address, string text, IEnumerable<(string Name, string Value)>? headers = null, double seconds = UsualLimit) =>
        Start(HttpMethod.Post, address, new ByteArrayContent(Encoding.UTF8.GetBytes(text)), headers, seconds);

    static WebCall Start(
        HttpMethod method, string address, HttpContent? body, IEnumerable<(string, string)>? headers, double seconds)
    {
        var call = new WebCall();
        var world = World.Current;
        if (!Reaches(address))
        {
            Deliver(call, world, Silence, world.Clock.RealTime + (Line == WebLine.Silent ? seconds : 0));
            return call;
        }
        (string, string)[] sent = [.. headers ?? []];
        var asking = Task.Run(() => Ask(method, address, body, sent, seconds));
        if (Line != WebLine.ByHand) asking.ContinueWith(asked => Deliver(call, world, asked.Result, 0), TaskScheduler.Default);
        else if (Mischief?.Invoke(address, Encoding.UTF8.GetString(asking.Result.Data)) is var (text, late))
            Deliver(call, world, text is null ? Silence : asking.Result with { Data = Encoding.UTF8.GetBytes(text) }, world.Clock.RealTime + late);
        else Deliver(call, world, asking.Result, 0);
        return call;
    }

    static bool Reaches(string address) =>
        Line == WebLine.Open || Line == WebLine.ByHand && Uri.TryCreate(address, UriKind.Absolute, out var place) && place.IsLoopback;

    static WebReply Silence => new(0, [], new Dictionary<string, string>(), "Nobody answers.");

    static void Deliver(WebCall call, World world, WebReply reply, double moment) => world.Post(() =>
    {
        if (world.Clock.RealTime < moment) Deliver(call, world, reply, moment);
        else call.Finish(reply);
    });

    /// <summary>Never throws: whatever goes wrong (a bad address, a lost line, a header that cannot be sent) is a call without a reply.</summary>
    internal static async Task<WebReply> Ask(
        HttpMethod method, string address, HttpContent? body, (string Name, string Value)[] headers, double seconds)
    {
        using var limit = new CancellationTokenSource(TimeSpan.FromSeconds(seconds));
        var found = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        try
        {
            using var request = new HttpRequestMessage(method, address) { Content = body };
            foreach (var (name, value) in headers) request.Headers.Add(name, value);
            using var reply = await client.SendAsync(request, limit.Token).ConfigureAwait(false);
            var data = await reply.Content.ReadAsByteArrayAsync(limit.Token).ConfigureAwait(false);
            foreach (var (name, values) in reply.Headers.Concat(reply.Content.Headers)) found[name] = string.Join(", ", values);
            return new WebReply((int)reply.StatusCode, data, found, "");
        }
        catch (OperationCanceledException)
        {
            return new WebReply(0, [], found, $"No reply within {seconds} seconds.");
        }
        catch (Exception failure)
        {
            return new WebReply(0, [], found, failure.GetBaseException().Message);
        }
    }
}
