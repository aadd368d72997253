using System.Security.Cryptography;

namespace Tavro.Server;

/// <summary>
/// Who plays at this desk. It lies beside the saves and is no part of them: it outlives a restore, and copied to another
/// machine it is the same account there.
/// </summary>
public sealed class DeskAccount
{
    public const string FileName = "account.json";

    static readonly WorldSlot<DeskAccount?> current = new();

    public string id = "";

    /// <summary>Proves the id to servers. It belongs in no log and no backup.</summary>
    public string secret = "";

    /// <summary>Made at the first request. Null while it can be neither read nor kept: an id that is gone at the next start is worse than none.</summary>
    public static DeskAccount? Current
    {
        get
        {
            // The saves come back after somebody has cleared up their folder, and would be another account's without this.
            if (current.Value is { } known && DeskFile.IsMissing(FileName)) DeskFile.Write(FileName, known);
            return current.Value ??= Open();
        }
    }

    /// <summary>The last digits, which are enough to tell two accounts apart at a glance.</summary>
    public string Number => id[^4..];

    bool IsWhole => AccountId.OwnerOf(id) == id && secret.Length == AccountId.SecretDigits && secret.All(char.IsAsciiHexDigit);

    static DeskAccount? Open()
    {
        if (!DeskFile.TryRead<DeskAccount>(FileName, static account => account.IsWhole, out var known)) return null;
        if (known is not null) return known;
        var made = new DeskAccount
        {
            id = RandomNumberGenerator.GetString("0123456789", AccountId.Digits),
            secret = RandomNumberGenerator.GetHexString(AccountId.SecretDigits, lowercase: true),
        };
        return DeskFile.Write(FileName, made) ? made : null;
    }
}
