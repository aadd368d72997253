namespace Tavro.Core;

/// <summary>
/// Tells whoever listens that something happened, at once and in the order in which they came. It belongs to the
/// scene, and so do all its listeners. What a component has registered ends with it.
/// </summary>
public sealed class EventDispatcher : SingletonMono<EventDispatcher>
{
    /// <param name="Owner">Whose listener it is; null for one that ends only with the scene.</param>
    /// <param name="Callback">Null in the place of one that was removed during a post.</param>
    readonly record struct Listener(Component? Owner, Action<Component?, object?>? Callback)
    {
        public bool IsOver => Callback is null || Owner is not null && !Owner.Alive();
    }

    // An id is in here only while somebody listens to it.
    readonly Dictionary<EventID, List<Listener>> _listenersDict = [];
    /// <summary>Posts that are under way, one within the other. Places in the lists must not move under them.</summary>
    int posts;
    /// <summary>Events that nobody heard. Some come with every kill or coin, and once in a scene is enough for the log.</summary>
    readonly HashSet<EventID> unheard = [];

    public void RegisterListener(EventID eventID, Action<Component?, object?> callback) => RegisterListener(eventID, callback, null);

    internal void RegisterListener(EventID eventID, Action<Component?, object?> callback, Component? owner)
    {
        if (!_listenersDict.TryGetValue(eventID, out var listeners)) _listenersDict[eventID] = listeners = [];
        listeners.Add(new Listener(owner, callback));
    }

    public void RemoveListener(EventID eventID, Action<Component?, object?> callback)
    {
        if (_listenersDict.TryGetValue(eventID, out var listeners)) Remove(eventID, listeners, listeners.FindIndex(listener => listener.Callback == callback));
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
        var listeners = _listenersDict.GetValueOrDefault(eventID);
        if (posts == 0 && listeners?.RemoveAll(static listener => listener.IsOver) > 0 && listeners.Count == 0) _listenersDict.Remove(eventID);
        if (listeners is not { Count: > 0 })
        {
            if (unheard.Add(eventID)) Common.LogWarning(this, "PostEvent, event : {0}, no listener for this event", eventID);
            return;
        }
        posts++;
        var count = listeners.Count;
        for (var i = 0; i < count; i++)
        {
            var listener = listeners[i];
            if (listener.IsOver) continue;
            try
            {
                listener.Callback!(sender, param);
            }
            catch (Exception failure)
            {
                Journal.Write(failure, this);
                Common.LogWarning(this, "Error when PostEvent : {0}, message : {1}", eventID, failure.Message);
                Log.Info(UtilityGame.Format("Remove listener at {0} that cause the exception, message: {1}", eventID, failure.Message));
                Remove(eventID, listeners, i);
            }
        }
        posts--;
    }

    void Remove(EventID eventID, List<Listener> listeners, int place)
    {
        if (place < 0) return;
        if (posts > 0) listeners[place] = default;
        else listeners.RemoveAt(place);
        if (listeners.TrueForAll(static listener => listener.IsOver) && _listenersDict.GetValueOrDefault(eventID) == listeners) _listenersDict.Remove(eventID);
    }
}

/// <summary>What every component says to the scene's dispatcher.</summary>
public static class EventDispatcherExtension
{
    public static void RegisterListener(this Component sender, EventID eventID, Action<Component?, object?> callback) =>
        EventDispatcher.Instance.RegisterListener(eventID, callback, sender);

    /// <summary>For what outlives scenes: listens in this one and in every one that follows.</summary>
    public static void RegisterInEveryScene(this Component sender, EventID eventID, Action<Component?, object?> callback)
    {
        SceneObject? last = null;
        sender.World.SceneLoaded += Register;
        Register(sender.World.Scene);

        void Register(SceneObject scene)
        {
            if (scene == last || !sender.Alive()) return; // Whoever wakes with a scene is told of it as well.
            last = scene;
            sender.RegisterListener(eventID, callback);
        }
    }

    public static void PostEvent(this Component sender, EventID eventID, object? param = null) =>
        EventDispatcher.Instance.PostEvent(eventID, sender, param);
}
