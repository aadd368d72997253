using System.Text.Json.Nodes;

namespace Tavro.Tests;

public enum BadReply
{
    /// <summary>The server has done its part, but nothing comes back.</summary>
    None,

    /// <summary>The true reply, just before the game gives up waiting.</summary>
    Late,

    Empty,
    Cut,
    OtherShape,

    /// <summary>Good, with every text a million letters long.</summary>
    Huge,

    /// <summary>Good, with every number but the status out of all bounds, also within packed records.</summary>
    Impossible,

    /// <summary>Good, with nothing but the status.</summary>
    Bare,

    /// <summary>The status of a server that has failed.</summary>
    Refused,
}

/// <summary>Until it is disposed, the real server's replies to one route are spoilt on their way. All others arrive as they are.</summary>
sealed class Spoilt : IDisposable
{
    /// <summary>After so many seconds every request has ended, one way or the other.</summary>
    public const double Patience = ServerRequest.MostSeconds + 1;

    public Spoilt(string route, BadReply how) : this(route, text => Spoil(text, how), how switch
    {
        BadReply.None => ServerRequest.MostSeconds,
        BadReply.Late => ServerRequest.MostSeconds - 1,
        _ => 0,
    })
    { }

    /// <param name="route">As in <see cref="Config"/>.</param>
    /// <param name="change">Makes another text of the true one; null for no reply.</param>
    /// <param name="seconds">How long it takes.</param>
    public Spoilt(string route, Func<string, string?> change, double seconds = 0) => Web.Mischief = (address, text) =>
    {
        if (!address.EndsWith(route, StringComparison.Ordinal)) return (text, 0);
        Times++;
        return (change(text), seconds);
    };

    /// <summary>How often the route was asked.</summary>
    public int Times { get; private set; }

    public void Dispose() => Web.Mischief = null;

    static string? Spoil(string text, BadReply how) => how switch
    {
        BadReply.None => null,
        BadReply.Empty => "",
        BadReply.Cut => text[..(text.Length / 2)],
        BadReply.OtherShape => """[{"er":"fine"}]""",
        BadReply.Huge => Change(text, static _ => new string('W', 1 << 20), static number => number),
        BadReply.Impossible => Impossible(text),
        BadReply.Bare => """{"er":200}""",
        BadReply.Refused => """{"er":504}""",
        _ => text,
    };

    static string Impossible(string json)
    {
        var count = 0;
        return Change(json, Within, _ => count++ % 2 == 0 ? int.MaxValue : -1_000_000);

        static string Within(string text) =>
            text.StartsWith('{') ? Impossible(text)
            : text.Contains("H4sI") || text.Contains("+LCA") ? StringCompressor.CompressString(Impossible(StringCompressor.DecompressString(text)))
            : text;
    }

    static string Change(string json, Func<string, string> text, Func<double, double> number)
    {
        return Changed(JsonNode.Parse(json))!.ToJsonString();

        JsonNode? Changed(JsonNode? node) => node switch
        {
            JsonObject record => new JsonObject(record.Select(field =>
                KeyValuePair.Create(field.Key, field.Key == nameof(Error.er) ? field.Value!.DeepClone() : Changed(field.Value)))),
            JsonArray list => new JsonArray([.. list.Select(Changed)]),
            JsonValue value when value.TryGetValue(out string? words) => text(words),
            JsonValue value when value.TryGetValue(out double figure) => number(figure),
            _ => node?.DeepClone(),
        };
    }
}
