namespace Tavro.Core;

/// <summary>
/// The base of the managers that live for the whole run: found in the running tree, or made from the template
/// "Managers/" plus the type's name at the first request.
/// </summary>
public abstract class SingletonMonoDontDestroy<T> : Component where T : SingletonMonoDontDestroy<T>
{
    static readonly WorldSlot<T?> _instance = new();
    static readonly WorldSlot<bool> applicationIsQuitting = new();

    /// <summary>A name for the developers.</summary>
    protected string className = typeof(T).Name;

    /// <summary>
    /// The manager. A whole game has a template for each, so callers need no test; without one this is null,
    /// as it is for the rest of the run once a manager has been destroyed.
    /// </summary>
    public static T Instance
    {
        get
        {
            if (applicationIsQuitting.Value) return null!;
            return _instance.Value.IfAlive() ?? (_instance.Value = Find() ?? Make())!;
        }
    }

    public string GetClassName() => className;

    /// <summary>The manager's step of the start-up. Most have nothing to do but to exist by then.</summary>
    public virtual void Init() { }

    static T? Find() => World.Current.Scene.GetInChildren<T>() ?? World.Current.Kept.GetInChildren<T>();

    static T? Make()
    {
        var copy = Templates.CurrentOrNull?.Find("Managers/" + typeof(T).Name)?.CopyAsleep();
        if (copy?.Get<T>() is not { } manager) return null;
        copy.Name = "(singleton) " + typeof(T).Name;
        _instance.Value = manager; // Whoever it asks while it wakes may ask it back.
        World.Current.Kept.Add(copy);
        return manager;
    }

    protected override void OnDestroyed() => applicationIsQuitting.Value = true;
}
