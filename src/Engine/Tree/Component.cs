using System.Numerics;

namespace Tavro.Engine;

/// <summary>
/// What a <see cref="SceneObject"/> can do. Override the moments you need: the engine calls no others,
/// so an object that overrides none costs nothing.
/// </summary>
public abstract partial class Component
{
    SceneObject? owner;
    bool enabled = true;

    protected Component() => Moments = Life.MomentsOf(GetType());

    /// <summary>The object that carries this; stays readable after its end.</summary>
    public SceneObject Object => owner ?? throw OnNoObject();

    // Apart, since a property that makes up a text is too long for the compiler to put it where it is used.
    InvalidOperationException OnNoObject() => new($"{GetType().Name} is on no object.");

    public World World => Object.World;
    public Clock Clock => World.Clock;

    internal bool HasObject => owner is not null;
    internal Moments Moments { get; }
    internal bool Awake { get; private set; }
    internal bool Running { get; private set; }
    internal bool Started { get; set; }
    internal bool Gone { get; private set; }

    /// <summary>Switches this component alone off and on.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value) return;
            enabled = value;
            if (Awake) Refresh();
        }
    }

    /// <summary>Once, parents first, as soon as the object is active in a running tree.</summary>
    protected internal virtual void OnWake() { }

    protected internal virtual void OnEnabled() { }

    /// <summary>Once, before the first frame.</summary>
    protected internal virtual void OnStart() { }

    /// <summary>Each physics step; <see cref="Clock.StepLength"/> game seconds apart.</summary>
    protected internal virtual void OnStep() { }

    /// <summary>Each frame; <see cref="Clock.Delta"/> game seconds after the last.</summary>
    protected internal virtual void OnFrame() { }

    /// <summary>After every frame call and routine.</summary>
    protected internal virtual void OnLateFrame() { }

    /// <summary>The player has turned to another program, or come back.</summary>
    protected internal virtual void OnFocusChanged(bool hasFocus) { }

    protected internal virtual void OnDisabled() { }

    protected internal virtual void OnDestroyed() { }

    public T? Get<T>() where T : class => Object.Get<T>();

    public T? GetInParents<T>() where T : class => Object.GetInParents<T>();

    public T? GetInChildren<T>(bool inactiveToo = false) where T : class => Object.GetInChildren<T>(inactiveToo);

    /// <summary>Removes this component alone.</summary>
    public void Remove() => Object.Remove(this);

    public Vector3 Position
    {
        get => Object.Position;
        set => Object.Position = value;
    }

    internal void Attach(SceneObject to) => owner = to;

    internal void Wake()
    {
        if (Awake || Gone) return;
        Awake = true;
        Failures.Guard(static component => component.OnWake(), this);
    }

    /// <summary>Brings the running state in line with the switches above it.</summary>
    internal void Refresh()
    {
        var shouldRun = enabled && !Gone && Awake && Object.ActiveInTree;
        if (shouldRun == Running) return;
        Running = shouldRun;
        if (shouldRun)
        {
            World.Life.Add(this);
            Failures.Guard(static component => component.OnEnabled(), this);
        }
        else
        {
            World.Life.Remove(this);
            Failures.Guard(static component => component.OnDisabled(), this);
        }
    }

    internal void End()
    {
        if (Gone) return;
        Gone = true;
        Refresh();
        StopEverything();
        if (Awake) Failures.Guard(static component => component.OnDestroyed(), this);
        DisposeOwned();
    }
}
