using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Tavro.GameServer;

/// <summary>Who may: each check returns, or ends the request with a <see cref="Refusal"/>.</summary>
public sealed class Doorkeeper
{
    readonly ServerData data;
    readonly ConfigServer security;
    readonly SecurityHelper.AesEncryption cipher;

    public Doorkeeper(ServerData data, ConfigServer security)
    {
        (this.data, this.security) = (data, security);
        cipher = new SecurityHelper.AesEncryption(security.PasswordCrypt);
        data.Run("create table if not exists accounts (id text primary key, secret_hash text not null) without rowid");
    }

    public void CheckPassword(Call call)
    {
        if (!call.Has("pa") || !Same(call.Text("pa"), security.PasswordServer)) throw Refusal.OtherPassword;
    }

    /// <summary>Where the server has no secret, nobody is its keeper.</summary>
    public static void CheckKeeper(Call call, AdminSecret secret)
    {
        if (!call.Has("pa") || secret.Text is not { } known || !Same(call.Text("pa", AdminSecret.Longest), known))
            throw new Refusal(ErrorCode.Server_Error_Pass);
    }

    public void CheckSignature(Call call, string signed)
    {
        if (FaultOf(call, signed) is { } fault) throw fault;
    }

    public bool IsSigned(Call call, string signed) => FaultOf(call, signed) is null;

    /// <summary>The signed header has to hold the password and fit this very text.</summary>
    Refusal? FaultOf(Call call, string signed)
    {
        var data = call.Header(HeaderRequest.DataField);
        if (data == "") return Refusal.Stranger;
        if (cipher.Decrypt(data) is not { } text || !Same(SecurityHelper.MD5Hash(text), call.Header(HeaderRequest.DigestField))) return Refusal.OtherPhrase;
        if (Read(text) is not { } header || !Same(header.pa, security.PasswordServer)) return Refusal.OtherPassword;
        return header.tr == call.Header(HeaderRequest.TimeField) && header.hdt == SecurityHelper.MD5Hash(signed) ? null : Refusal.Stranger;
    }

    /// <summary>For every write under a player's or hero's id, and for reading a backup. The first secret that comes with an account is its own.</summary>
    /// <param name="mayClaim">Off for a route without the password, through which anybody could otherwise take ids and fill the disk with them.</param>
    public void CheckOwner(Call call, string id, bool mayClaim = true)
    {
        var account = AccountId.OwnerOf(id) ?? throw Refusal.Of("That is nobody's id.");
        var secret = call.Header(AccountId.SecretHeader);
        Demand(secret.Length == AccountId.SecretDigits);
        // The secret is long and random, so a plain hash is as hard to undo as a slow one.
        var hash = Convert.ToHexStringLower(Hash(secret));
        if (data.Rows("select secret_hash from accounts where id = ?1", static row => row.GetString(0), account) is [var known]) Demand(Same(hash, known));
        else if (mayClaim) data.Run("insert into accounts values (?1, ?2)", account, hash);
    }

    static HeaderRequest? Read(string text)
    {
        try
        {
            return Json.Read<HeaderRequest>(text);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    static void Demand(bool isRight)
    {
        if (!isRight) throw Refusal.Stranger;
    }

    /// <summary>Takes as long for a near guess as for a far one.</summary>
    static bool Same(string given, string known) => CryptographicOperations.FixedTimeEquals(Hash(given), Hash(known));

    static byte[] Hash(string text) => SHA256.HashData(Encoding.UTF8.GetBytes(text));
}
