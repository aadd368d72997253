using System.Security.Cryptography;

namespace Tavro.Server;

/// <summary>A random word that goes with a request and is kept until its reply has come. By it the server knows whoever has missed that reply.</summary>
public static class Ticket
{
    public const string Header = "ticket";

    public const int Digits = 32;

    public static string Make() => RandomNumberGenerator.GetHexString(Digits, lowercase: true);
}
