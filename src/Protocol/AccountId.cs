using System.Text.RegularExpressions;

namespace Tavro.Server;

/// <summary>
/// Boards show ids to everybody and all players know the server's password, so neither says whose data it is: a secret
/// that travels in a header of its own does.
/// </summary>
public static partial class AccountId
{
    public const string SecretHeader = "account-secret";

    /// <summary>All ids are equally long, so that a hero's slot behind one cannot make it another player's.</summary>
    public const int Digits = 16;

    public const int SecretDigits = 64;

    /// <summary>
    /// The account behind a player's or a hero's id: without the paid edition's "b" and the slot. The players whom developers make up
    /// are each an account by themselves. Null for anything else.
    /// </summary>
    public static string? OwnerOf(string id) => Form().Match(id) is { Success: true } found ? found.Groups["account"].Value : null;

    [GeneratedRegex(@"\A(?:b?(?<account>[0-9]{16})[0-9]{0,10}|(?<account>(?:Tavro|tavro_|Test_Id)[0-9]{1,6}))\z")]
    private static partial Regex Form();
}
