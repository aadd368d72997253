namespace Tavro.Server;

/// <summary>What is asked of a server: a form with these fields, in their order, or a plain GET where there are none.</summary>
public sealed class ServerRequest(string host, string route, params (string Name, object Value)[] fields)
{
    /// <summary>The longest that anybody waits for a reply.</summary>
    public const double MostSeconds = 20;

    /// <summary>Sent in the place of a form.</summary>
    public string? Body { get; init; }

    /// <summary>Those of <see cref="ServerManager.GetDataHeader"/>, for one.</summary>
    public IEnumerable<(string Name, string Value)> Headers { get; init; } = [];

    /// <summary>It writes under the player's id, or reads what is theirs alone: the account's secret goes along.</summary>
    public bool IsOwners { get; init; }

    public string Route => route;

    internal WebCall Send()
    {
        var headers = IsOwners && DeskAccount.Current is { } account ? Headers.Append((AccountId.SecretHeader, account.secret)) : Headers;
        return Body is not null ? Web.PostText(host + route, Body, headers, MostSeconds)
            : fields.Length == 0 ? Web.Get(host + route, headers, MostSeconds)
            : Web.Post(host + route, fields.Select(static field => (field.Name, $"{field.Value}")), headers, MostSeconds);
    }
}

/// <summary>Why a request has ended without a record.</summary>
public enum NoReply
{
    /// <summary>Nothing came in time, or what came has no text.</summary>
    Empty,

    Unreadable,
}
