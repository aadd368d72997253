namespace Tavro.Services;

/// <summary>Lets a button tell others about the game.</summary>
public sealed class NativeShare : Component
{
    public string subject = "TAVRO";

    /// <summary>The game's page follows it, where it has one.</summary>
    public string message = "Let's play Tavro - The best of action game";

    public void ShareText() => Device.Share(subject, Addresses.Current.store is { Length: > 0 } page ? $"{message}: {page}" : message);
}
