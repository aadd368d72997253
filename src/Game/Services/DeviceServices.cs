namespace Tavro.Services;

/// <summary>Where messages of the system would come from. A game at a desk sends none.</summary>
public abstract class NotificationNativeManager : Component
{
    public static NotificationNativeManager? Instance => LastingService<NotificationNativeService>.Get("NotificationManager");

    protected override void OnDestroyed() => LastingService<NotificationNativeService>.IsQuit = true;
}

public sealed class NotificationNativeService : NotificationNativeManager;

/// <summary>Where the screen would be recorded. A desk has programs of its own for that.</summary>
public abstract class VideoRecordingManager : Component
{
    public Action? onStartRecordVideo, onPauseRecordVideo, onResumeRecordVideo, onStopRecordVideo;

    public static VideoRecordingManager? Instance => LastingService<VideoRecordingService>.Get("VideoRecordingManager");

    public virtual void ShowRecordVideo() => Journal.Write(JournalLevel.Information, "VideoRecordingManager");

    public virtual bool CheckCapabilities() => false;

    protected override void OnDestroyed() => LastingService<VideoRecordingService>.IsQuit = true;
}

public sealed class VideoRecordingService : VideoRecordingManager;

/// <summary>The door to a second service of analytics, which the game does not have.</summary>
public class GoogleAnalyticManager : Component
{
    public static GoogleAnalyticManager? Instance => LastingService<GoogleAnalyticService>.Get("GoogleAnalyticManager");

    public virtual void LogScreen(string screen) { }

    public virtual void LogEvent(string category, string action, string campaign, string label, long eventValue) { }

    protected override void OnDestroyed() => LastingService<GoogleAnalyticService>.IsQuit = true;
}

public sealed class GoogleAnalyticService : GoogleAnalyticManager;

public sealed class GoogleAnalytic : GoogleAnalyticManager;

/// <summary>A service that needs no template: found in the tree or made at the first request, and never again once the game ends.</summary>
static class LastingService<T> where T : Component, new()
{
    static readonly WorldSlot<bool> isQuit = new();

    public static bool IsQuit
    {
        get => isQuit.Value;
        set => isQuit.Value = value;
    }

    public static T? Get(string name) =>
        World.Current.Scene.GetInChildren<T>() ?? World.Current.Kept.GetInChildren<T>() ?? (IsQuit ? null : World.Current.Kept.Add(name).Add<T>());
}
