namespace Tavro.Engine;

/// <summary>Nothing can be shown here; the message is for the player.</summary>
public sealed class NoDisplayException(Exception cause) : Exception(
    "No window can be opened: there is no screen, or it cannot draw (" + cause.GetBaseException().Message.TrimEnd('.') + ").", cause)
{
    /// <summary>Tells what opening a window throws where there is no screen.</summary>
    public static T Guard<T>(Func<T> open)
    {
        try
        {
            return open();
        }
        catch (Exception failure) when (failure is not NoDisplayException)
        {
            throw new NoDisplayException(failure);
        }
    }
}
