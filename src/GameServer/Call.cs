using System.Globalization;
using System.Text.Json;

namespace Tavro.GameServer;

/// <summary>One request, as a route reads it. Whatever is missing or unfit ends it with a <see cref="Refusal"/>.</summary>
public sealed class Call(IReadOnlyDictionary<string, string> form, IReadOnlyDictionary<string, string> headers, string body = "")
{
    const int UsualLength = 256;

    /// <summary>What was sent in the place of a form.</summary>
    public string Body => body;

    /// <summary>Null where none came along.</summary>
    public string? Ticket => Header(Server.Ticket.Header) is { Length: Server.Ticket.Digits } ticket ? ticket : null;

    public bool Has(string field) => form.ContainsKey(field);

    public string Text(string field, int longest = UsualLength) =>
        form.TryGetValue(field, out var text) && text.Length <= longest ? text : throw Refusal.Nonsense;

    public int Number(string field, int least = 0, int most = int.MaxValue) =>
        int.TryParse(Text(field), out var number) && number >= least && number <= most ? number : throw Refusal.Nonsense;

    public bool Flag(string field) => bool.TryParse(Text(field), out var flag) ? flag : throw Refusal.Nonsense;

    public DateTime Time(string field) =>
        DateTime.TryParseExact(Text(field), Period.Form, CultureInfo.InvariantCulture, DateTimeStyles.None, out var time) ? time : throw Refusal.Nonsense;

    /// <summary>A field that holds a record as JSON.</summary>
    public T Record<T>(string field, int longest) where T : class
    {
        try
        {
            return Json.Read<T>(Text(field, longest)) ?? throw Refusal.Nonsense;
        }
        catch (JsonException)
        {
            throw Refusal.Nonsense;
        }
    }

    /// <summary>Empty where there is none.</summary>
    public string Header(string name) => headers.GetValueOrDefault(name, "");
}

/// <summary>Ends a request with this status; nothing that it has written stays.</summary>
public sealed class Refusal(ErrorCode status) : Exception(status.ToString())
{
    public ErrorCode Status => status;

    public static Refusal Nonsense => new(ErrorCode.Normal_Error);

    /// <summary>Which of password, signature and secret was wrong is not told.</summary>
    public static Refusal Stranger => new(ErrorCode.Server_Error_Pass);
}
