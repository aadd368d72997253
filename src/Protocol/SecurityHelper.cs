using System.Security.Cryptography;
using System.Text;

namespace Tavro.Server;

/// <summary>The digest and the cipher of the signed header. Servers rely on both just as they are; what keeps a line private is https.</summary>
public static class SecurityHelper
{
    public static string MD5Hash(string input) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(input)));

    /// <summary>AES-128-CBC with the pass phrase as key and as vector, so equal texts come out equal.</summary>
    public sealed class AesEncryption
    {
        public const int PhraseBytes = 16;

        readonly byte[] phrase;

        public AesEncryption(string passPhrase)
        {
            phrase = Encoding.UTF8.GetBytes(passPhrase);
            if (phrase.Length != PhraseBytes) throw new ArgumentException($"A pass phrase has {PhraseBytes} bytes.");
        }

        public string Encrypt(string plainText)
        {
            using var cipher = Cipher();
            return Convert.ToBase64String(cipher.EncryptCbc(Encoding.UTF8.GetBytes(plainText), phrase));
        }

        /// <summary>Null for what was not encrypted with this phrase.</summary>
        public string? Decrypt(string cipherText)
        {
            try
            {
                using var cipher = Cipher();
                return Encoding.UTF8.GetString(cipher.DecryptCbc(Convert.FromBase64String(cipherText), phrase));
            }
            catch (Exception foreign) when (foreign is FormatException or CryptographicException)
            {
                return null;
            }
        }

        Aes Cipher()
        {
            var cipher = Aes.Create();
            cipher.Key = phrase;
            return cipher;
        }
    }
}

/// <summary>What the signed header carries.</summary>
public sealed class HeaderRequest
{
    /// <summary>The header fields: the time in plain, this record encrypted, and this record's digest.</summary>
    public const string TimeField = "tr", DataField = "dt", DigestField = "hs";

    /// <summary>The game's version and the application's id.</summary>
    public string gv = "", bid = "";

    /// <summary>The device's time, its numbers joined without zeros before them.</summary>
    public string tr = "";

    /// <summary>The server's password.</summary>
    public string pa = "";

    /// <summary>The digest of the text that is signed.</summary>
    public string hdt = "";

    /// <summary>The three headers that sign a text, which itself goes into the form.</summary>
    public (string Name, string Value)[] Sign(string text, ConfigServer security)
    {
        (pa, hdt) = (security.PasswordServer, SecurityHelper.MD5Hash(text));
        var plain = Json.Write(this);
        return [(TimeField, tr), (DataField, new SecurityHelper.AesEncryption(security.PasswordCrypt).Encrypt(plain)),
            (DigestField, SecurityHelper.MD5Hash(plain))];
    }
}
