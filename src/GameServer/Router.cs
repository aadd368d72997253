using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;

namespace Tavro.GameServer;

/// <summary>
/// Finds the route of a request and sends what that returns. A route only says no by a <see cref="Refusal"/>, so its
/// reply gets the good status here; whatever comes in, what goes out is a record with a status.
/// </summary>
public sealed class Router(ServerData data, ConfigServer security, TimeProvider calendar)
{
    /// <summary>Bytes of a request, unless its route allows more.</summary>
    public const int UsualSize = 64 << 10;

    readonly Dictionary<(string Method, string Path), (Func<Call, Error> Answer, int MostBytes)> routes = [];

    /// <summary>The game that the server runs for, whose log has its lines as well. By itself it writes to the error stream.</summary>
    readonly World? game = World.CurrentOrNull;

    public ServerData Data => data;

    public Doorkeeper Door { get; } = new(data, security);

    public DateTimeOffset Now => calendar.GetUtcNow();

    public void Get(string route, Func<Call, Error> answer) => routes.Add((HttpMethods.Get, route), (answer, 0));

    public void Post(string route, Func<Call, Error> answer, int mostBytes = UsualSize) => routes.Add((HttpMethods.Post, route), (answer, mostBytes));

    /// <summary>Puts a check before routes that are there already.</summary>
    public void Guard(string[] guarded, Action check)
    {
        foreach (var (key, (answer, mostBytes)) in routes.Where(route => guarded.Contains(route.Key.Path)).ToList())
        {
            routes[key] = (Checked, mostBytes);

            Error Checked(Call call)
            {
                check();
                return answer(call);
            }
        }
    }

    /// <summary>Routes whose callers read the status of HTTP, and not the one in the record.</summary>
    public HashSet<string> TellByHttp { get; } = [];

    internal async Task Serve(HttpContext context)
    {
        Error reply;
        try
        {
            if (!routes.TryGetValue((context.Request.Method, context.Request.Path.Value ?? ""), out var route)) throw Lost(context.Request.Path.Value ?? "");
            var call = await Read(context, route.MostBytes);
            reply = data.Together(() => route.Answer(call));
            if (reply.er == 0) reply.er = (int)ErrorCode.Success;
        }
        catch (Refusal refusal)
        {
            reply = refusal.Why is { } why ? Unfit(context.Request, refusal.Status, why) : new Error { er = (int)refusal.Status };
        }
        catch (Exception failure)
        {
            Log(() => Journal.Write(failure));
            reply = new Error { er = (int)ErrorCode.Server_Normal_Error };
        }
        if (TellByHttp.Contains(context.Request.Path.Value ?? "")) context.Response.StatusCode = reply.er;
        context.Response.ContentType = "application/json; charset=utf-8";
        await context.Response.WriteAsync(Json.Write(reply));
    }

    /// <summary>The status is the same for all that is wrong with a request; the game needs no more than that.</summary>
    Error Unfit(HttpRequest request, ErrorCode status, string why)
    {
        // A path can hold line breaks, and is written as it was sent.
        var line = $"The server refused {request.Method} {request.Path.ToUriComponent()}: {why}";
        Log(() => Journal.Write(JournalLevel.Warning, line));
        return new Reason { er = (int)status, why = why };
    }

    void Log(Action write)
    {
        if (game is null) write();
        else game.Post(write);
    }

    Refusal Lost(string path) => Refusal.Of(routes.Keys.FirstOrDefault(route => route.Path == path).Method is { } method
        ? $"This route is asked by {method}." : "There is no such route.");

    static async Task<Call> Read(HttpContext context, int mostBytes)
    {
        var request = context.Request;
        context.Features.GetRequiredFeature<IHttpMaxRequestBodySizeFeature>().MaxRequestBodySize = mostBytes;
        var headers = request.Headers.ToDictionary(static header => header.Key, static header => $"{header.Value}", StringComparer.OrdinalIgnoreCase);
        try
        {
            if (request.ContentType is null)
            {
                using var body = new StreamReader(request.Body);
                return new Call(new Dictionary<string, string>(), headers, await body.ReadToEndAsync(context.RequestAborted));
            }
            // Forms with files would be kept on the disk while they are read.
            if (!request.ContentType.StartsWith("application/x-www-form-urlencoded", StringComparison.OrdinalIgnoreCase))
                throw Refusal.Of("Fields are sent as application/x-www-form-urlencoded.");
            var form = await request.ReadFormAsync(new FormOptions { ValueLengthLimit = mostBytes }, context.RequestAborted);
            return new Call(form.ToDictionary(static field => field.Key, static field => field.Value[0] ?? ""), headers);
        }
        catch (Exception unreadable) when (unreadable is not Refusal)
        {
            throw Refusal.Of($"The request cannot be read, or has more than {mostBytes} bytes.");
        }
    }

    sealed class Reason : Error
    {
        public string why = "";
    }
}
