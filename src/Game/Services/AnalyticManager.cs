namespace Tavro.Services;

/// <summary>Tells how the game is played. At a desk the log is all that listens.</summary>
public static class AnalyticManager
{
    public static void LogEventUserBehaviour(string name, params object[] values) =>
        Log.Info($"Analytics: {name} {string.Join(' ', values)}");

    public static void LogScenceTitle(string name) => LogEventUserBehaviour(name);

    public static void LogOpenShop(TypeTabShop type, string shopOpenType) => LogEventUserBehaviour("OpenShop", type, shopOpenType);

    public static void LogLevelUp(int oldLevel) => LogEventUserBehaviour("LevelUp", oldLevel);
}
