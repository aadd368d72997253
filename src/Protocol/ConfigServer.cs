using System.Security.Cryptography;

namespace Tavro.Server;

/// <summary>What a server and its players share. Neither belongs in any log.</summary>
public sealed class ConfigServer(string password, string passwordCrypt)
{
    public string PasswordServer => password;

    /// <summary>The pass phrase of the signed header: <see cref="SecurityHelper.AesEncryption.PhraseBytes"/> bytes.</summary>
    public string PasswordCrypt => passwordCrypt;

    public static ConfigServer MakeUp() =>
        new(RandomNumberGenerator.GetHexString(32), Convert.ToBase64String(RandomNumberGenerator.GetBytes(12)));
}
