namespace Tavro.Core;

/// <summary>The base of what a scene has one of: found in it or added to it at the first request, and gone with it.</summary>
public abstract class SingletonMono<T> : Component where T : SingletonMono<T>, new()
{
    static readonly WorldSlot<T?> instance = new();

    public static T Instance => instance.Value.IfAlive() ?? (instance.Value = Find() ?? Make());

    /// <summary>Whether there is none yet; asking makes none.</summary>
    public static bool IsNull => !instance.Value.Alive();

    /// <summary>The first to wake stays, later ones go with their objects. A class with a waking of its own replaces this.</summary>
    protected override void OnWake()
    {
        if (instance.Value.IfAlive() is { } first && first != this)
        {
            Object.Destroy();
            return;
        }
        instance.Value = (T)this;
    }

    static T? Find() => World.Current.Scene.GetInChildren<T>().IfAlive();

    static T Make() => World.Current.Scene.Add(typeof(T).Name).Add<T>();
}
