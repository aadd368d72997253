using System.Numerics;

namespace Tavro.Engine;

/// <summary>A place in the world that tells when something that a camera follows comes in and when it leaves.</summary>
public sealed class CameraZone : Component
{
    readonly List<SceneObject> inside = [];
    readonly List<SceneObject> here = [];

    public Vector2 Size { get; set; } = Vector2.One;

    public Signal OnEnter { get; set; } = new();
    public Signal OnLeave { get; set; } = new();

    public event Action<SceneObject>? Entered;
    public event Action<SceneObject>? Left;

    protected internal override void OnFrame()
    {
        here.Clear();
        var area = Box.Around(default, Size).Through(Object.Matrix);
        for (var i = 0; i < Camera.All.Count; i++)
            Camera.All[i].Get<CameraFollow>()?.AddFollowed(area, here);
        // Whoever hears of one may switch the zone off, and then nobody is inside any more.
        for (var i = inside.Count - 1; i >= 0; i--)
            if (i < inside.Count && !here.Contains(inside[i]))
                Leave(i);
        foreach (var thing in here)
            if (Running && !inside.Contains(thing))
                Enter(thing);
    }

    void Enter(SceneObject thing)
    {
        inside.Add(thing);
        Failures.TellAll(Entered, thing);
        OnEnter.Invoke();
    }

    void Leave(int place)
    {
        var thing = inside[place];
        inside.RemoveAt(place);
        Failures.TellAll(Left, thing);
        OnLeave.Invoke();
    }

    protected internal override void OnDisabled() => inside.Clear();
}
