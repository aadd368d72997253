namespace Tavro.Services;

/// <summary>Lets a button tell others about the game.</summary>
public sealed class NativeShare : Component
{
    public string subject = "TAVRO";
    public string message = "Let's play Tavro - The best of action game: https://example.com/tavro";

    public void ShareText() => Device.Share(subject, message);
}
