namespace Tavro.Engine;

/// <summary>
/// What happens when a component or a listener throws: the failure is reported and the rest of the step goes on.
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

    internal static void Guard(Action action) => Guard(static action => action(), action);

    internal static void Guard<T>(Action<T> action, T with)
    {
        try
        {
            action(with);
        }
        catch (Exception failure) when (Reported is not null)
        {
            Reported(failure);
        }
    }

    /// <summary>Tells every listener of an event, also those behind one that fails.</summary>
    internal static void TellAll(Action? listeners)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners)) Guard(listener);
    }

    internal static void TellAll<T>(Action<T>? listeners, T about)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners)) Guard(listener, about);
    }

    internal static void TellAll<T, TMore>(Action<T, TMore>? listeners, T about, TMore more)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            Guard(static told => told.listener(told.about, told.more), (listener, about, more));
    }
}
