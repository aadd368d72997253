namespace Tavro.Core;

/// <summary>What the game tells its developers.</summary>
public static class Log
{
    public static void Info(object? message) => Journal.Write(JournalLevel.Information, "Info : " + Text(message));

    public static void Warning(object? message) => Journal.Write(JournalLevel.Warning, "Warning : " + Text(message));

    public static void Error(object? message) => Journal.Write(JournalLevel.Error, "Error : " + Text(message));

    /// <summary>Does something that is no reason to stop whoever asked for it: a failure is told, and that is all.</summary>
    public static void Try(Action action)
    {
        try
        {
            action();
        }
        catch (Exception failure)
        {
            Error(failure);
        }
    }

    static string? Text(object? message) => Convert.ToString(message);
}

/// <summary>The log of the singletons and the event dispatcher.</summary>
public static class Common
{
    public static void LogWarning(Component? context, string format, params object?[] args) =>
        Journal.Write(JournalLevel.Warning, UtilityGame.Format(format, args), context);
}
