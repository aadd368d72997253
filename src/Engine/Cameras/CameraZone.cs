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
        for (var i = inside.Count - 1; i >= 0; i--)
            if (!here.Contains(inside[i]))
                Leave(i);
        foreach (var thing in here)
            if (!inside.Contains(thing))
                Enter(thing);
    }

    void Enter(SceneObject thing)
    {
        inside.Add(thing);
        Entered?.Invoke(thing);
        OnEnter.Invoke();
    }

    void Leave(int place)
    {
        var thing = inside[place];
        inside.RemoveAt(place);
        Left?.Invoke(thing);
        OnLeave.Invoke();
    }

    protected internal override void OnDisabled() => inside.Clear();
}
