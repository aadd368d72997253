namespace Tavro.Engine;

/// <summary>
/// What happens when a component throws: the failure is reported and the rest of the step goes on.
/// A test world leaves <see cref="Reported"/> empty, and then the exception travels to the test.
/// </summary>
public static class Failures
{
    static readonly WorldSlot<Action<Exception>?> reported = new();

    /// <summary>Receives every failure inside the tree; may be null.</summary>
    public static Action<Exception>? Reported
    {
        get => reported.Value;
        set => reported.Value = value;
    }

    internal static void Guard(Action action)
    {
        try
        {
            action();
        }
        catch (Exception failure) when (Reported is not null)
        {
            Reported(failure);
        }
    }
}
