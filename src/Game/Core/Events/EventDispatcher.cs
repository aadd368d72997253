namespace Tavro.Core;

/// <summary>
/// Tells whoever listens that something happened, at once and in the order in which they came. It belongs to the
/// scene, and so do all its listeners: what outlives scenes registers again after each change.
/// </summary>
public sealed class EventDispatcher : SingletonMono<EventDispatcher>
{
    // An id is in here only while somebody listens to it.
    readonly Dictionary<EventID, List<Action<Component?, object?>>> _listenersDict = [];

    public void RegisterListener(EventID eventID, Action<Component?, object?> callback)
    {
        if (!_listenersDict.TryGetValue(eventID, out var listeners)) _listenersDict[eventID] = listeners = [];
        listeners.Add(callback);
    }

    public void RemoveListener(EventID eventID, Action<Component?, object?> callback)
    {
        if (_listenersDict.TryGetValue(eventID, out var listeners)) Remove(eventID, listeners, listeners.IndexOf(callback));
        else Common.LogWarning(this, "RemoveListener, event : {0}, no listener found", eventID);
    }

    public void ClearAllListener() => _listenersDict.Clear();

    /// <summary>How many events somebody listens to.</summary>
    public int ListenerCount() => _listenersDict.Count;

    /// <summary>
    /// A listener that fails is reported and never called again; the others don't notice. Those who register
    /// meanwhile hear of the next event.
    /// </summary>
    public void PostEvent(EventID eventID, Component? sender, object? param = null)
    {
        if (!_listenersDict.TryGetValue(eventID, out var listeners))
        {
            Common.LogWarning(this, "PostEvent, event : {0}, no listener for this event", eventID);
            return;
        }
        var count = listeners.Count;
        for (var i = 0; i < count && i < listeners.Count; i++)
        {
            var callback = listeners[i];
            try
            {
                callback(sender, param);
            }
            catch (Exception failure)
            {
                Journal.Write(failure, this);
                Common.LogWarning(this, "Error when PostEvent : {0}, message : {1}", eventID, failure.Message);
                Log.Info(UtilityGame.Format("Remove listener at {0} that cause the exception, message: {1}", eventID, failure.Message));
                // Posts within the callback may have moved it, or removed it already.
                Remove(eventID, listeners, i < listeners.Count && listeners[i] == callback ? i : listeners.IndexOf(callback));
                i--;
                count--;
            }
        }
    }

    void Remove(EventID eventID, List<Action<Component?, object?>> listeners, int place)
    {
        if (place < 0) return;
        listeners.RemoveAt(place);
        if (listeners.Count == 0) _listenersDict.Remove(eventID);
    }
}

/// <summary>What every component says to the scene's dispatcher.</summary>
public static class EventDispatcherExtension
{
    public static void RegisterListener(this Component sender, EventID eventID, Action<Component?, object?> callback) =>
        EventDispatcher.Instance.RegisterListener(eventID, callback);

    public static void PostEvent(this Component sender, EventID eventID, object? param = null) =>
        EventDispatcher.Instance.PostEvent(eventID, sender, param);
}
