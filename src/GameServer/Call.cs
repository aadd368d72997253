using System.Globalization;
using System.Text.Json;

namespace Tavro.GameServer;

/// <summary>One request, as a route reads it. Whatever is missing or unfit ends it with a <see cref="Refusal"/> that names the field.</summary>
public sealed class Call(IReadOnlyDictionary<string, string> form, IReadOnlyDictionary<string, string> headers, string body = "")
{
    const int UsualLength = 256;

    /// <summary>What was sent in the place of a form.</summary>
    public string Body => body;

    /// <summary>Null where none came along.</summary>
    public string? Ticket => Header(Server.Ticket.Header) is { Length: Server.Ticket.Digits } ticket ? ticket : null;

    /// <summary>As much of it as tells a hero's fights apart; empty where none came along.</summary>
    public string FightTicket => Ticket?[..8] ?? "";

    public bool Has(string field) => form.ContainsKey(field);

    public string Text(string field, int longest = UsualLength) =>
        !form.TryGetValue(field, out var text) ? throw Refusal.Of($"The field '{field}' is missing.")
        : text.Length <= longest ? text : throw Refusal.Of($"The field '{field}' has {text.Length} letters and may have {longest}.");

    public int Number(string field, int least = 0, int most = int.MaxValue) =>
        int.TryParse(Text(field), out var number) && number >= least && number <= most ? number
        : throw Refusal.Of($"The field '{field}' should be a whole number from {least}{(most == int.MaxValue ? " up" : $" to {most}")}.");

    public bool Flag(string field) => bool.TryParse(Text(field), out var flag) ? flag : throw Refusal.Of($"The field '{field}' should be true or false.");

    public DateTime Time(string field) =>
        DateTime.TryParseExact(Text(field), Period.Form, CultureInfo.InvariantCulture, DateTimeStyles.None, out var time) ? time
        : throw Refusal.Of($"The field '{field}' should be a time like {Period.Form}.");

    /// <summary>A field that holds a record as JSON.</summary>
    public T Record<T>(string field, int longest) where T : class
    {
        try
        {
            if (Json.Read<T>(Text(field, longest)) is { } record) return record;
        }
        catch (JsonException)
        {
            // Told below, as "null" is.
        }
        throw Refusal.Of($"The field '{field}' is no {typeof(T).Name} as JSON.");
    }

    /// <summary>Empty where there is none.</summary>
    public string Header(string name) => headers.GetValueOrDefault(name, "");
}

/// <summary>Ends a request with this status; nothing that it has written stays.</summary>
public sealed class Refusal(ErrorCode status, string? why = null) : Exception(why ?? status.ToString())
{
    public ErrorCode Status => status;

    /// <summary>What is wrong with the request itself, for whoever writes the other side of it. Players never cause one.</summary>
    public string? Why => why;

    public static Refusal Of(string why) => new(ErrorCode.Normal_Error, why);

    /// <summary>Somebody else's secret, or a text that is not the one that was signed.</summary>
    public static Refusal Stranger => new(ErrorCode.Server_Error_Owner);

    /// <summary>The player's settings have another one than the server's. Each has to be found out by itself, so both sides may know which.</summary>
    public static Refusal OtherPassword => new(ErrorCode.Server_Error_Pass, "the \"Password\" that came with it is not this server's.");

    /// <inheritdoc cref="OtherPassword"/>
    public static Refusal OtherPhrase => new(ErrorCode.Server_Error_Phrase, "it was signed with another \"PasswordCrypt\" than this server's.");
}
